#include "features/quests/GuideQuestScrollView.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(GuideQuestScrollView, "Tarnwick.UI.GuideQuestScrollView")
{
    record.Base<ListAdapter>();
}

void GuideQuestScrollView::InitResource(ItemSlotUI::ClickMethod clickItemCell, std::function<void()> reward)
{
    OnClickItemCell = std::move(clickItemCell);
    OnReward = std::move(reward);
}

void GuideQuestScrollView::SetItems(std::vector<GuideQuestSlotInfo> steps)
{
    m_watch = {};
    UpdateModel(std::move(steps));
}

void GuideQuestScrollView::ScrollToStep(std::int32_t step)
{
    if (Count() > 0)
        View().ScrollTo(std::clamp(step, 1, Count()) - 1, {.viewport = 0.5f, .point = 0.5f});
}

std::int32_t GuideQuestScrollView::ConvertScrollPosToCellIdx(double position)
{
    constexpr double CellStride = 230.5; // canvas units, as in the cell's template
    const engine::Padding& padding = View().GetPadding();
    return static_cast<std::int32_t>((View().ContentLength() - padding.left - padding.right) * position / CellStride);
}

void GuideQuestScrollView::OnUpdate()
{
    const DragWatch::EChange change = m_watch.Update(View());
    if (change == DragWatch::EChange::Began) {
        ScrollingStarted.Raise();
    } else if (change == DragWatch::EChange::CameToRest) {
        if (const engine::ListHolder* middle = View().NearestToMiddle())
            ScrollingEnded.Raise(At(middle->Entry()).questId);
    }
}

}
