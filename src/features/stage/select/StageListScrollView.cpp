/*
 * Holds the stages as list entries and turns the movement of the list into two events. OnUpdate
 * asks the watch for changes: a beginning is passed on at once, a rest goes through ReportMiddle,
 * which names the stage nearest to the middle.
 */
#include "features/stage/select/StageListScrollView.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(StageListScrollView, "Tarnwick.UI.StageListScrollView")
{
    record.Base<ListAdapter>();
}

void StageListScrollView::SetItems(std::vector<UserDungeonInfo> stages)
{
    UpdateModel(std::move(stages));
    // A fresh watch, so that movement of the former list is not carried over.
    m_watch = DragWatch();
}

std::int32_t StageListScrollView::GetDataIndex(std::int32_t groupLv, std::int32_t stepLv) const
{
    return IndexOf([=](const UserDungeonInfo& stage) {
        return !stage.IsEmpty() && stage.GroupLv() == groupLv && stage.StepLv() == stepLv;
    });
}

void StageListScrollView::SetFocusDungeon(std::int32_t groupLv, std::int32_t stepLv)
{
    View().ScrollToGroup(GetDataIndex(groupLv, stepLv), {.viewport = 0.5f, .point = 0.5f});
}

void StageListScrollView::OnUpdate()
{
    const DragWatch::EChange change = m_watch ? m_watch->Update(View()) : DragWatch::EChange::None;
    if (change == DragWatch::EChange::Began)
        ScrollingStarted.Raise();
    else if (change == DragWatch::EChange::CameToRest)
        ReportMiddle();
}

void StageListScrollView::ReportMiddle()
{
    const engine::ListHolder* middle = View().NearestToMiddle();
    if (middle == nullptr)
        return;
    std::int32_t index = middle->Entry();
    // Steps off the padding: of 5 entries, 0 becomes 1 and 4 becomes 3. If that entry is empty
    // too, nothing is raised.
    if (At(index).IsEmpty() && Count() > 2)
        index = std::clamp(index, 1, Count() - 2);
    if (const UserDungeonInfo& stage = At(index); !stage.IsEmpty())
        ScrollingEnded.Raise(stage.GroupLv(), stage.StepLv());
}

}
