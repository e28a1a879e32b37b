#pragma once

#include "engine/animation/ClipPlayer.h"
#include "screens/widgets/items/ItemSlotUI.h"

#include <cstdint>

struct ItemETCTable;

namespace Tarnwick::UI {

// The place of one piece of the jackpot: lit once the player has it.
class RouletteBonusSlot : public engine::Component
{
public:
    void SetInfo(const ItemETCTable& item, bool isLit, ItemSlotUI::ClickMethod onClick);
    // One that is lit later than its slot is shown sounds.
    void SetActiveSlot(bool isLit, bool isFirst);
    // The light that runs along the pieces.
    void SetActiveJackpotEffect(bool on);

    std::int32_t ItemID() const { return m_itemID; }
    engine::Vector3 IconPos() const { return imgIcon->GetTransform().Position(); }
    engine::Image& Icon() const { return *imgIcon; }

private:
    ENGINE_DESCRIBES_PRIVATE(RouletteBonusSlot);

    void OnCreated() override;
    void OnClick();

    engine::Ref<engine::Button> btnSlot;
    engine::Ref<engine::Image> imgIcon;
    engine::Ref<engine::SceneObject> goActiveEffect;
    engine::Ref<engine::ClipPlayer> AniActive;
    engine::Ref<engine::SceneObject> goJackpotEffect;
    engine::Color clrActiveSlot = engine::Color::White();
    engine::Color clrDeactiveSlot = engine::Color::White();
    std::string strSoundActive;

    std::int32_t m_itemID = 0;
    ItemSlotUI::ClickMethod m_onClick;
};
ENGINE_RECORD(RouletteBonusSlot);

}
