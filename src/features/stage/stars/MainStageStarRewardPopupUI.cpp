/*
 * Runs the popup that lists the main stages' star rewards. Read takes the stages, the focused
 * stage and a claim check from the player; InitOpenState then completes the callbacks, hands them
 * to the list and draws. Refresh, also reachable through the model's RefreshUI, sets the claim-all
 * button's look, refills the list and scrolls to the focused stage.
 */
#include "features/stage/stars/MainStageStarRewardPopupUI.h"

#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemClicks.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(MainStageStarRewardPopupUI, "Tarnwick.UI.MainStageStarRewardPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnDimmed, m_btnClose, m_btnGetAll, m_imageGetAll, m_textGetAll, m_scrollList);
}

void MainStageStarRewardPopupUIModel::Read(const IUserHandler& player)
{
    openedDungeonUserDatas = player.User()->GetMainDungeonStates();
    NowDungeonState = FocusedMainStage(player);
    // A function and not a stored answer, so the user's state is asked anew at each refresh and
    // press.
    CheckAnyMainStageStarReward = std::bind_front(&IUserCacheReader::CheckAnyMainStageStarReward, player.User());
}

void MainStageStarRewardPopupUI::Bind()
{
    On(m_btnDimmed->Clicked(), &MainStageStarRewardPopupUIModel::TryClose);
    On(m_btnClose->Clicked(), &MainStageStarRewardPopupUIModel::TryClose);
    On(m_btnGetAll->Clicked(), &MainStageStarRewardPopupUI::OnGetAll);
}

void MainStageStarRewardPopupUI::InitOpenState()
{
    m_model->RefreshUI = [this] { Refresh(); };
    // Must come before InitResource, which takes the callbacks by value: an item click set later
    // would not reach the list.
    m_model->slotMethod.OnClickItemCell = ItemClicksOf(*this, m_model);
    m_scrollList->InitResource(m_model->slotMethod);
    Refresh();
}

void MainStageStarRewardPopupUI::Refresh()
{
    // Only the look changes here. The button still takes presses, and OnGetAll answers one that
    // has nothing to claim.
    const EUIDisplayState mode =
        m_model->CheckAnyMainStageStarReward() ? EUIDisplayState::Normal : EUIDisplayState::Disable;
    m_imageGetAll->SetMode(mode);
    m_textGetAll->SetMode(mode);
    m_scrollList->SetItems(MainStageInfos(m_model->openedDungeonUserDatas));
    // Comes after SetItems, because the row is counted from the list's own data.
    ScrollToFocus();
}

// The focused stage becomes the third row.
void MainStageStarRewardPopupUI::ScrollToFocus()
{
    const DungeonKey focus = m_model->NowDungeonState.GetDungeonKey();
    // With four stages before the focus, the list scrolls to row 2, counted from zero, and the
    // focus at row 4 is the third from there. With fewer than two before it, the result is held at
    // 0.
    const std::int32_t stagesBefore = static_cast<std::int32_t>(std::ranges::count_if(
        m_scrollList->Data(), [&](const auto& stage) { return DungeonKey(stage.GroupLv(), stage.StepLv()) < focus; }));
    m_scrollList->View().ScrollTo(std::max(stagesBefore - 2, 0));
}

void MainStageStarRewardPopupUI::OnGetAll() const
{
    if (m_model->CheckAnyMainStageStarReward())
        m_model->TryStarRewardAll();
    else
        m_model->PopupToast(Translated("[UI_TOASTPOPUP_GET_REWARD_EMPTY_TEXT]"));
}

}
