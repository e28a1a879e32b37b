#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"
#include "engine/ui/Image.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/profile/DecorationImage.h"
#include "screens/widgets/profile/ProfileTitleLabelUI.h"

#include <cstdint>
#include <functional>

namespace Tarnwick::UI {

// A player's title on its background, in its edge.
class ProfileTitleIconUI : public engine::Component
{
public:
    // The IDs of three decorations; below 1: none. The callback may be empty. A forced title is set again even if it is
    // the same, and so runs from the start.
    void SetUIData(std::int32_t titleID, std::int32_t titleBGID, std::int32_t titleFrameID,
                   std::function<void()> onClick, bool isTitleRefreshForce);
    // One of the three alone.
    void SetUIData(const ItemProfileTable* row, std::function<void()> onClick, bool isTitleRefreshForce);
    void InitUI();

private:
    ENGINE_DESCRIBES_PRIVATE(ProfileTitleIconUI);

    void OnCreated() override;
    void OnClickSlot();
    void SetTitle(std::int32_t id, const ItemProfileTable* row, bool force);
    void SetTitleFrame(std::int32_t id, const ItemProfileTable* row);
    void SetTitleBG(std::int32_t id, const ItemProfileTable* row);

    engine::Ref<ProfileTitleLabelUI> m_titleLabelUI; // each may be missing
    engine::Ref<engine::Image> m_sprTitleFrame;
    engine::Ref<engine::Image> m_sprTitleBG;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnSlot;

    std::function<void()> m_onClickCallback;
    std::int32_t m_titleID = -1; // that is drawn
    DecorationImage m_titleFrame;
    DecorationImage m_titleBG;
};
ENGINE_RECORD(ProfileTitleIconUI);

}
