/*
 * Tests the orders for idle rewards without their popups: IdleMaster is asked directly, and the
 * recorded orders, calls, toasts and the player's data are read. The server's answers are handed
 * in by lobby.master.Answer, and the end of an ad by EndAd. An order stays pending until it is
 * answered, which decides what a further request may do.
 */
#include "features/stage/idle/IdleMaster.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/StageOrders.h"
#include "net/orders/StageResults.h"
#include "user/rules/DateTimeHelper.h"

using namespace Tarnwick;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

using IdleAnswer = Network::OrderListen::CUserStageIdleResponse;
using Network::OrderSend::CUserStageIdleRequest;
using enum EOrderResponse;

class IdleOrders : public LobbyTest
{
protected:
    // The body runs after the members are set, so idle is already bound when the lobby starts.
    IdleOrders() { lobby.Start(); }

    IdleMaster& idle = lobby.master.Features().Get<IdleMaster>();
};

TEST_F(IdleOrders, RefusalsEndInTheirToasts)
{
    for (const auto& [code, toast] : {std::pair(STAGEIDLE_STACK_NOT_ENOUGH, "[UI_TOASTPOPUP_DELAY_TIME_NOTI_TEXT]"),
                                      {STAGEIDLE_RAPID_COUNT_OVER, "[UI_TOASTPOPUP_DAILYCOUNT_NOTI_TEXT]"},
                                      {STAGEIDLE_RAPID_NOT_ENOUGH_ADTIME, "[UI_TOASTPOPUP_DELAY_TIME_NOTI_TEXT]"},
                                      {STAGEIDLE_RAPID_CONSUME_NOT_ENOUGH, "[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]"}}) {
        lobby.master.Answer(IdleAnswer::Fail(code));
        EXPECT_EQ(lobby.TakeToast(), lobby.Text(toast));
    }
    // This refusal has no toast of its own and falls back to the general text.
    lobby.master.Answer(IdleAnswer::Fail(STAGEIDLE_FAIL_LOCK));
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[CODE_ORDER_REFUSED_TEXT]"));
}

TEST_F(IdleOrders, ASecondPressSendsNothingButARefreshWaitsItsTurn)
{
    idle.TryGetStageIdle(EStageIdleAction::GetNormal);
    idle.TryGetStageIdle(EStageIdleAction::GetNormal);
    idle.TryOpenStageIdle();
    idle.TryRefreshStageIdle();
    // Four requests make two orders. The first claim is still unanswered, so the second claim and
    // the opening are dropped, while the refresh is kept and comes last.
    EXPECT_THAT(lobby.master.sent, SizeIs(2));
    EXPECT_EQ(lobby.master.Sent<CUserStageIdleRequest>().StageIdleAction, EStageIdleAction::RefreshUI);
}

TEST_F(IdleOrders, OnlyAWatchedAdReachesTheServerAndEndsTheGuide)
{
    idle.TryGetStageIdle(EStageIdleAction::GetRapidAdRequest);
    lobby.master.EndAd(false);
    // An ad that was broken off sends nothing and leaves the way free for another try.
    EXPECT_THAT(lobby.master.sent, IsEmpty());
    idle.TryGetStageIdle(EStageIdleAction::GetRapidAdRequest);
    lobby.master.EndAd(true);
    EXPECT_EQ(lobby.master.Sent<CUserStageIdleRequest>().StageIdleAction, EStageIdleAction::GetRapidAdSuccess);
    // Empties the record, so that the call found below can come from the answer alone.
    lobby.master.TakeCalls();
    lobby.master.Answer(IdleAnswer::RapidAdsSuccess({.LastAdsTime = DateTimeHelper::Now()}, {}));
    EXPECT_THAT(lobby.master.TakeCalls(), testing::Contains("CompleteTutoGuideContents 107"));

    // The answer has just set the last ad to the present time, so the cool-down refuses this
    // request before an ad starts. Nothing may stay pending after the refusal.
    idle.TryGetStageIdle(EStageIdleAction::GetRapidAdRequest);
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[UI_TOASTPOPUP_DELAY_TIME_NOTI_TEXT]"));
    EXPECT_FALSE(lobby.master.IsBusy());
}

TEST_F(IdleOrders, ANoticeDuringABattleWritesBothStates)
{
    // During a battle there is no lobby to update, but the answer must still reach the player's
    // data, and without a toast.
    lobby.master.lobby = nullptr;
    const auto notice = IdleAnswer::NormalSuccess({DateTimeHelper::Now()}, {});
    // The notice is made from a normal claim: its action is replaced and the state of the quick
    // idle added, so that one answer carries both states.
    notice->SuccessAction = EStageIdleAction::OftenStageIdle;
    notice->updateRapidState = {.IsNotFree = true};
    lobby.master.Answer(notice);
    EXPECT_EQ(lobby.User().GetUserStageIdleSimpleState()->StartTime, DateTimeHelper::Now());
    EXPECT_TRUE(lobby.User().GetUserStageIdleRapidState()->IsNotFree);
    EXPECT_EQ(lobby.TakeToast(), "");
}

}
