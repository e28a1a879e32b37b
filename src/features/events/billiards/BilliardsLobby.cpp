/*
 * Carries a finished score from the billiards page to BilliardsMaster, and the answer back to the
 * page and to the list of rewards.
 */
#include "features/events/billiards/BilliardsLobby.h"

#include "features/events/billiards/BilliardsMaster.h"
#include "features/events/billiards/PinBallPopupUIModel.h"
#include "features/events/hub/EventHubLobby.h"
#include "lobby/core/OutGameManager.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick {

using UI::PinBallPopupUIModel;

void BilliardsLobby::PlayBilliardsRewardRequest(std::int32_t eventID, std::int32_t score)
{
    Master<BilliardsMaster>().PlayBilliardsRewardRequest(eventID, score);
}

void BilliardsLobby::ResultBilliardsReward(bool isPaid, const PureItemList& rewards)
{
    // The player may have left the page before the answer came; the rewards below are shown all
    // the same.
    if (const auto page = Lobby().Get<EventHubLobby>().FocusedPage<PinBallPopupUIModel>())
        UI::CallIfSet(page->BilliardsRewardResponse, isPaid);
    if (isPaid)
        Lobby().ResultRewardList(rewards, Lobby().Bind(&BilliardsLobby::CallbackResultReward));
}

void BilliardsLobby::CallbackResultReward()
{
    // Looked up anew, since the focus may have changed while the rewards were shown.
    if (const auto page = Lobby().Get<EventHubLobby>().FocusedPage<PinBallPopupUIModel>())
        UI::CallIfSet(page->CallbackResultReward);
}

}
