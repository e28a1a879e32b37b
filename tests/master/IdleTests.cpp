/*
 * Plays the idle reward orders against a scripted server: the game master is asked for an action,
 * the test supplies the answer, and toasts, sent orders and user state are compared. Time moves
 * when a test runs it, and the short runs after an answer let the master become free for the next
 * request.
 */
#include "engine/Clock.h"
#include "master/ScriptedGame.h"
#include "net/orders/StageOrders.h"
#include "net/orders/StageResults.h"
#include "services/store/ILocalDB.h"
#include "user/state/IUserCacheReader.h"

using namespace Tarnwick;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

using IdleAnswer = Listen::CUserStageIdleResponse;
using IdleOrder = Network::OrderSend::CUserStageIdleRequest;
using enum EOrderResponse;

TEST(IdleOrders, RefusalsEndInTheirToasts)
{
    ScriptedGame game;
    game.Launch();
    // The toasts are matched by a part of their text. The last code has no text of its own here,
    // so its name shows up instead.
    for (const auto& [code, toast] : {std::pair(STAGEIDLE_STACK_NOT_ENOUGH, "DELAY_TIME"),
                                      {STAGEIDLE_RAPID_COUNT_OVER, "DAILYCOUNT"},
                                      {STAGEIDLE_RAPID_NOT_ENOUGH_ADTIME, "DELAY_TIME"},
                                      {STAGEIDLE_RAPID_CONSUME_NOT_ENOUGH, "CURRENCY"},
                                      {STAGEIDLE_FAIL_LOCK, "STAGEIDLE_FAIL_LOCK"}}) {
        game.Master().TryGetStageIdle(EStageIdleAction::GetRapidConsume);
        game.orders.Answer(IdleAnswer::Fail(code));
        EXPECT_THAT(game.ToastText(), HasSubstr(toast));
        // The next round's request would be dropped if the master were still busy with this one.
        game.RunSeconds(0.25);
        EXPECT_FALSE(game.Master().IsBusy());
    }
}

TEST(IdleOrders, ASecondPressSendsNothingButARefreshWaitsItsTurn)
{
    ScriptedGame game;
    game.Launch();
    game.Master().TryGetStageIdle(EStageIdleAction::GetNormal);
    game.Master().TryGetStageIdle(EStageIdleAction::GetNormal);
    game.Master().TryOpenStageIdle();
    // While the first order is under way, the repeated press and the opening are dropped, but the
    // refresh is kept and sent after the answer. Four calls thus make two orders.
    game.Master().TryRefreshStageIdle();
    game.orders.Answer(IdleAnswer::NormalSuccess({engine::Clock::UtcNow()}, {}));
    game.RunSeconds(0.25);
    const auto sent = game.orders.Sent<IdleOrder>();
    ASSERT_EQ(sent.size(), 2u);
    EXPECT_EQ(sent[1]->StageIdleAction, EStageIdleAction::RefreshUI);
}

TEST(IdleOrders, OnlyAWatchedAdReachesTheServerAndEndsTheGuide)
{
    ScriptedGame game;
    game.Launch();
    game.Local().RegisterTutoGuide(EContentsType::TryToQuickPatrolEnergy);
    const auto watch = [&](EAdTryResult result) {
        game.Master().TryGetStageIdle(EStageIdleAction::GetRapidAdRequest);
        // Taking the callback out before calling it leaves the slot empty, so a callback found
        // there later can only come from a new ad.
        std::exchange(game.orders.endAd, nullptr)(result);
        game.RunSeconds(1);
    };
    watch(EAdTryResult::CancelOrFail);
    EXPECT_THAT(game.orders.Sent<IdleOrder>(), IsEmpty());
    watch(EAdTryResult::Success);
    EXPECT_EQ(game.orders.Sent<IdleOrder>().at(0)->StageIdleAction, EStageIdleAction::GetRapidAdSuccess);
    game.orders.Answer(IdleAnswer::RapidAdsSuccess({.LastAdsTime = engine::Clock::UtcNow()}, {}));
    EXPECT_THAT(game.Local().GetNeedTutoGuide(), IsEmpty());

    game.RunSeconds(0.25);
    // The answer has just set the time of the last ad, so this try is refused on the client: a
    // toast appears and no ad is started.
    game.Master().TryGetStageIdle(EStageIdleAction::GetRapidAdRequest);
    EXPECT_THAT(game.ToastText(), HasSubstr("DELAY_TIME"));
    EXPECT_FALSE(game.orders.endAd);
}

TEST(IdleOrders, ANoticeDuringABattleWritesBothStates)
{
    ScriptedGame game;
    game.Launch();
    game.EnterBattle();
    const auto notice = IdleAnswer::NormalSuccess({engine::Clock::UtcNow()}, {});
    // Marks the answer as a notice rather than the result of a press, so it writes the states
    // without any toast.
    notice->SuccessAction = EStageIdleAction::OftenStageIdle;
    notice->updateRapidState = {.IsNotFree = true};
    game.orders.Answer(notice);
    EXPECT_EQ(game.User().GetUserStageIdleSimpleState()->StartTime, engine::Clock::UtcNow());
    EXPECT_TRUE(game.User().GetUserStageIdleRapidState()->IsNotFree);
    EXPECT_EQ(game.ToastText(), "");
}

}
