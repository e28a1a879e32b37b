#pragma once

#include "gamedesign/tables/EContentsType.h"
#include "lobby/home/side/EventGroupSlotUI.h"
#include "screens/core/EmbeddedViewBase.h"
#include "screens/core/UIView.h"

#include <vector>

namespace Tarnwick::UI {

struct EventGroupUIModel : IUIModelBase
{
    std::function<void(std::int32_t eventGroupID)> OpenEventUI;
    std::vector<std::int32_t> EventGroupList;
    std::function<bool(std::int32_t eventGroupID)> CheckEventGroupAlert;
    std::function<void(EContentsType)> OnRunExperienceContents;
};

// The small panel behind the home screen's event button: a button for each group with running events, which leads to
// that group's hub.
class EventGroupUI : public UIView<EventGroupUIModel, EmbeddedViewBase>
{
private:
    ENGINE_DESCRIBES_PRIVATE(EventGroupUI);

    void Bind() override;
    void InitOpenState() override;

    void MakeSlots(std::size_t count);
    void ShowGroup(EventGroupSlotUI& slot, std::int32_t eventGroupID);

    engine::Ref<EventGroupSlotUI> m_slotTemplate; // hidden
    engine::Ref<engine::Button> m_btnDimmed;
    std::vector<engine::Ref<engine::SceneObject>> m_rows; // at least one; the last takes all slots that are left

    std::vector<engine::Ref<EventGroupSlotUI>> m_slots; // kept for later openings
};
ENGINE_RECORD(EventGroupUI);

}
