#pragma once

#include "engine/animation/ClipPlayer.h"
#include "screens/widgets/items/ItemSlotUI.h"

#include <cstdint>

struct RouletteSlotTable;

namespace Tarnwick::UI {

// A slice of the wheel with what it gives.
class RouletteSlot : public engine::Component
{
public:
    // In degrees, clockwise from the top.
    struct Place
    {
        float angle;
        float width;
        float itemScale;
    };

    void SetInfo(const RouletteSlotTable& row, const ItemSlotUI::ClickMethod& onClick);
    void SetPlace(const Place& place);
    void SetColor(engine::Color color) { SlotBg->SetColor(color); }
    // How often it was won, and how often it can be; only events limit that.
    void SetLimitReward(std::int32_t wins, std::int32_t limit);
    void HideLimitReward();

    std::int32_t SlotNum() const { return m_SlotNum; }
    engine::Vector3 ItemIconPos() const { return goItemIcon->GetTransform().Position(); }

    // The jackpot's light on it, and its dance.
    void SetActiveJackpotSlotEffect(bool on);
    void PlayAniJackpotEffect() { AniJackpotEffect->Play(); }
    void StopAniJackpotEffect();
    bool IsPlayingJackpotEffect() const { return AniJackpotEffect->IsPlaying(); }

private:
    ENGINE_DESCRIBES_PRIVATE(RouletteSlot);

    engine::Ref<engine::SceneObject> rtItemRoot;
    engine::Ref<ItemSlotUI> ItemSlot;
    engine::Ref<engine::SceneObject> goItemIcon;
    engine::Ref<engine::Image> SlotBg;
    engine::Ref<engine::Image> JackpotSlotEffectBg;
    engine::Ref<engine::SceneObject> EtcItemBg; // behind the jackpot's pieces
    engine::Ref<engine::ClipPlayer> AniJackpotEffect;
    engine::Ref<engine::Label> txtLimitReward;
    std::int32_t m_SlotNum = 0;
};
ENGINE_RECORD(RouletteSlot);

}
