/*
 * Keeps one level of the strip marked as the next and reports when scrolling starts and comes to
 * rest. OnUpdate watches the view; at rest, the entry nearest the middle becomes the target before
 * OnCompleteScroll is raised. The target is kept by index, so Show can mark a slot that comes into
 * view later.
 */
#include "features/cores/CoreLevelSlotUIList.h"

#include "engine/Log.h"
#include "engine/text/Format.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(CoreLevelSlotUIList, "Tarnwick.UI.CoreLevelSlotUIList")
{
    record.Base<ListAdapter>();
    ENGINE_MEMBERS(m_scrollDuration);
}

void CoreLevelSlotUIList::UpdateModel(std::vector<CoreLevelSlotInfo> levels)
{
    // Cleared first, so that slots filled from the new levels are not marked by the old index.
    m_target = -1;
    SlotList::UpdateModel(std::move(levels));
    m_watch = {};
}

void CoreLevelSlotUIList::ScrollToEx(std::int32_t index)
{
    // The count itself is let through and ends at the last level: of 10 levels, place 10 scrolls
    // to index 9, while 11 is refused.
    if (index < 0 || index > Count())
        return engine::Log::Error(engine::Format("A strip of {0} levels has no place {1}", Count(), index));
    View().SmoothScrollTo(std::min(index, Count() - 1), m_scrollDuration, {.viewport = 0.5f, .point = 0.5f});
}

void CoreLevelSlotUIList::SetTarget(std::int32_t index)
{
    ClearTarget();
    m_target = index;
    if (Widget* slot = WidgetAt(index))
        slot->SetActiveNextLevel(true);
}

void CoreLevelSlotUIList::ClearTarget()
{
    m_target = -1;
    ForEachShown([](Widget& slot, std::int32_t) { slot.SetActiveNextLevel(false); });
}

void CoreLevelSlotUIList::SetEvolveGuide(std::int32_t level)
{
    // Levels count from 1 and entries from 0, so level 5 is entry 4.
    if (Widget* slot = WidgetAt(level - 1))
        slot->SetActiveEvolveGuide(true);
}

void CoreLevelSlotUIList::Show(Widget& slot, const Entry& level, std::int32_t index)
{
    slot.UpdateView(level);
    slot.SetActiveNextLevel(index == m_target);
}

void CoreLevelSlotUIList::OnUpdate()
{
    const DragWatch::EChange change = m_watch.Update(View());
    if (change == DragWatch::EChange::Began)
        return OnStartScroll.Raise();
    const engine::ListHolder* middle = View().NearestToMiddle();
    if (change != DragWatch::EChange::CameToRest || middle == nullptr)
        return;
    SetTarget(middle->Entry());
    OnCompleteScroll.Raise(At(middle->Entry()));
}

}
