#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"
#include "engine/ui/Image.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/profile/DecorationImage.h"

#include <cstdint>
#include <functional>

namespace Tarnwick::UI {

// A player's portrait on its edge. It forgets both and its callback whenever it is hidden: show it first, then fill it.
class ProfilePortraitIconUI : public engine::Component
{
public:
    // The IDs of two decorations; below 1: none. The callback may be empty.
    void SetUIData(std::int32_t portraitID, std::int32_t bgID, std::function<void()> onClick);
    // A portrait or an edge alone.
    void SetUIData(const ItemProfileTable* row, std::function<void()> onClick);
    void InitUI();

private:
    ENGINE_DESCRIBES_PRIVATE(ProfilePortraitIconUI);

    void OnCreated() override;
    void OnDisabled() override { InitUI(); }
    void OnClickSlot();
    void SetPortrait(std::int32_t id, const ItemProfileTable* row = nullptr);
    void SetPortraitBG(std::int32_t id, const ItemProfileTable* row = nullptr);

    engine::Ref<engine::Image> m_sprPortrait; // each may be missing
    engine::Ref<engine::Image> m_sprPortraitBG;
    engine::Ref<engine::SceneObject> m_nobody; // whom a player without a portrait shows
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnSlot;

    std::function<void()> m_onClickCallback;
    DecorationImage m_portrait;
    DecorationImage m_portraitBG;
};
ENGINE_RECORD(ProfilePortraitIconUI);

}
