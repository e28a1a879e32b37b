/*
 * Checks how the game master sends, repeats, gives up and ends its orders, with no server behind
 * it. A test sets orders.line to choose what a send does, shoots orders, moves the manual clock
 * and hands in answers through orders.Answer. Orders are told apart by pointer, so the sent and
 * askedFor lists show which one went out and how often. An answer ends the current order at once,
 * but the next one leaves with a later frame, which is why tests run a frame between two answers.
 */
#include "engine/audio/AudioVolumes.h"
#include "engine/scene/SceneManager.h"
#include "lobby/system/TempAdPopupUI.h"
#include "master/ScriptedGame.h"
#include "net/orders/AccountResults.h"
#include "net/orders/ItemResults.h"
#include "net/orders/StageOrders.h"
#include "net/orders/StageResults.h"
#include "support/TestLog.h"

using namespace Tarnwick;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

using EUIType = UIManager::EUIType;
using ELine = ScriptedOrders::ELine;
using Notice = Network::OrderSend::CGiveUpStageNoticeRequest;
using NoticeAnswer = Listen::CGiveUpStageNoticeResponse;

// Ends an order that the server has not carried out.
struct Nothing : Network::IOrderData
{
    Network::EOrderID ID() const override { return Network::EOrderID::None; }
    // Matches whatever order is waiting, so handing this in ends it without a result of its own
    // kind.
    bool CheckMatchedOrder(Network::EOrderID) const override { return true; }
};

struct Orders : testing::Test, ScriptedGame
{
    void Begin()
    {
        // The master exists from Launch on, so the subscription has to follow it; overlay changes
        // during the launch are not in events.
        Launch();
        m_overlays = Master().OnNetStateUIOpen().Subscribe(
            [this](bool isOpen) { events.emplace_back(isOpen ? "open" : "close"); });
    }

    ScriptedOrders::Order Shoot()
    {
        const auto order = std::make_shared<Notice>();
        Master().ShotOrder(order);
        return order;
    }

    std::ptrdiff_t SendsOf(const ScriptedOrders::Order& order) const { return std::ranges::count(orders.sent, order); }

    std::vector<std::string> events;

private:
    engine::Subscription m_overlays;
};

TEST_F(Orders, AreSentEverySecondUntilThePlayerIsAskedAndAgainWhenHeRetries)
{
    // The retry button is looked up in the scene by its name, so this screen has to be the real
    // one.
    realScreens = {EUIType::NetStateUI};
    Begin();
    orders.line = ELine::Down;
    const auto order = Shoot();
    const auto offersRetry = [] { return engine::SceneManager::Find("m_btnRetry") != nullptr; };
    // Sends come at 0, 1 and so on up to 15 seconds, 16 in all. Looking at 0.75 of each second
    // keeps clear of the frame on which the next send falls; the last quarter of the sixteenth
    // second brings the question.
    for (int second = 0; second <= 15; ++second) {
        RunSeconds(0.75);
        ASSERT_EQ(SendsOf(order), second + 1);
        ASSERT_FALSE(offersRetry());
        RunSeconds(0.25);
    }
    EXPECT_TRUE(offersRetry());
    RunSeconds(5);
    EXPECT_EQ(SendsOf(order), 16);

    orders.line = ELine::Up;
    Master().RetryOrder();
    Master().RetryOrder(); // a second finger
    EXPECT_FALSE(offersRetry());
    orders.Answer(std::make_shared<NoticeAnswer>());
    EXPECT_EQ(Master().EndedOrder(), order.get());
    // Sixteen sends before the question and one for both retries together.
    EXPECT_EQ(SendsOf(order), 17);
    EXPECT_THAT(events, ElementsAre("open", "close"));
}

TEST_F(Orders, ThatWereGivenUpAreAskedForBeforeAnythingElseIsSent)
{
    Begin();
    for (const bool wasCarriedOut : {true, false}) {
        SCOPED_TRACE(wasCarriedOut);
        orders.askedFor.clear();
        orders.line = ELine::Down;
        const auto first = Shoot();
        RunSeconds(5);
        Master().ClearOrder();
        RunSeconds(20); // quietly
        EXPECT_FALSE(Master().IsBusy());
        EXPECT_FALSE(View(EUIType::NetStateUI).IsOpen());
        const auto second = Shoot();
        RunSeconds(5);
        // Sent at 0 to 5 seconds, six times; once given up it is asked for and no longer sent.
        EXPECT_EQ(SendsOf(first), 6);
        EXPECT_EQ(SendsOf(second), 0);
        EXPECT_TRUE(View(EUIType::NetStateUI).IsOpen());
        EXPECT_THAT(orders.askedFor, SizeIs(testing::Ge(25u)));
        EXPECT_THAT(orders.askedFor, testing::Each(first));

        orders.line = ELine::Up;
        if (wasCarriedOut)
            orders.Answer(std::make_shared<NoticeAnswer>());
        else
            orders.Answer(std::make_shared<Nothing>());
        EXPECT_FALSE(Master().IsInDoubt());
        RunSeconds(1);
        // Outside a battle, a first order that was carried out drops the one behind it; if it was
        // not, the second goes out.
        EXPECT_EQ(SendsOf(second), wasCarriedOut ? 0 : 1) << "it was pressed on what has changed";
        orders.Answer(std::make_shared<NoticeAnswer>());
        Clock().RunFrame();
        EXPECT_FALSE(Master().HasOrder());
    }
}

TEST_F(Orders, ThatWereGivenUpInABattleAreAskedForThereAndDropNothing)
{
    Begin();
    EnterBattle();
    orders.line = ELine::Down;
    const auto first = Shoot();
    Master().ClearOrder();
    const auto second = Shoot();
    RunSeconds(3);
    EXPECT_THAT(orders.askedFor, testing::Contains(first));
    EXPECT_EQ(SendsOf(second), 0);
    orders.line = ELine::Up;
    orders.Answer(std::make_shared<NoticeAnswer>());
    RunSeconds(1);
    // The first order was carried out here too, but in a battle the waiting one is kept and sent.
    EXPECT_EQ(SendsOf(second), 1);
}

TEST_F(Orders, OfOneFrameLeaveOneAfterTheOther)
{
    Begin();
    const std::vector all{Shoot(), Shoot(), Shoot()};
    for (std::size_t count = 1; count <= all.size(); ++count) {
        orders.Answer(std::make_shared<Listen::CUserOftenCurrency>()); // answers no order
        EXPECT_EQ(Master().EndedOrder(), nullptr);
        EXPECT_TRUE(Master().HasOrder(Network::EOrderID::GiveUpStageNoticeRequest));
        orders.Answer(std::make_shared<NoticeAnswer>());
        // The answer ends an order, yet the next is not sent before the following frame, so the
        // count still equals the round.
        EXPECT_THAT(orders.sent, SizeIs(count));
        Clock().RunFrame();
    }
    EXPECT_EQ(orders.sent, all);
    EXPECT_FALSE(Master().HasOrder());
    EXPECT_THAT(events, ElementsAre("open", "close"));
}

TEST_F(Orders, WhoseSendThrowsIsSentAgain)
{
    Begin();
    orders.line = ELine::Broken;
    const auto order = Shoot();
    // The line is mended right after Shoot, so the one fault has to come from the send inside
    // ShotOrder itself.
    orders.line = ELine::Up;
    RunSeconds(3);

    EXPECT_EQ(SendsOf(order), 2);
    EXPECT_FAULTS("The line is broken");
}

TEST_F(Orders, ForANewDayThatAreRefusedAreToldInWords)
{
    Begin();
    Master().NoticeAfterResetTime();
    const auto refusal = std::make_shared<Listen::CNoticeAfterResetTimeResponse>();
    refusal->ResponseCode = EOrderResponse::UNDEFINED;
    orders.Answer(refusal);
    EXPECT_EQ(ToastText(), "[CODE_ORDER_REFUSED_TEXT]");
}

TEST_F(Orders, AfterAnAdGoOutOnlyIfItWasWatched)
{
    Begin();
    const auto music = [] { return engine::AudioVolumes::Volume(engine::EAudioKind::Music); };
    // Success comes last because it is the one case that sends an order, and each round begins by
    // expecting none.
    const std::pair<EAdTryResult, std::string> cases[] = {
        {EAdTryResult::NotLoadedAD, "[CODE_ADVIEW_LOADING_FAIL_TEXT]"},
        {EAdTryResult::CancelOrFail, "[CODE_ADVIEW_REWARD_FAIL_TEXT]"},
        {EAdTryResult::Success, ""}};
    for (const auto& [outcome, toast] : cases) {
        View(EUIType::ToastUI).Close();
        Master().EnterStage(DungeonTable::DungeonType::MainStage, {1, 1}, true, std::nullopt);
        Master().EnterStage(DungeonTable::DungeonType::MainStage, {1, 1}, false, std::nullopt); // a second finger
        EXPECT_THAT(orders.sent, IsEmpty());
        EXPECT_EQ(music(), 0);
        EXPECT_TRUE(View(EUIType::FullScreenBackUI).IsOpen());

        // Emptying endAd first means that a round whose ad is not started has no old callback to
        // call.
        std::exchange(orders.endAd, nullptr)(outcome);
        EXPECT_EQ(music(), 1);
        EXPECT_EQ(ToastText(), toast);
        EXPECT_FALSE(View(EUIType::FullScreenBackUI).IsOpen());
        EXPECT_EQ(View(EUIType::NetStateUI).IsOpen(), outcome == EAdTryResult::Success);
    }
    const auto entries = orders.Sent<Network::OrderSend::CEnterStageRequest>();
    ASSERT_THAT(entries, SizeIs(1));
    EXPECT_TRUE(entries[0]->isAds);
}

TEST_F(Orders, BehindAnAdAreDroppedByAReLogin)
{
    Begin();
    Master().EnterStage(DungeonTable::DungeonType::MainStage, {1, 1}, true, std::nullopt);
    Master().ActivateVoidGame(ELoginAuth::None);
    RunSeconds(2);
    // The ad ends when the re-login is already under way, so its callback may neither send the
    // entry nor open a screen.
    orders.endAd(EAdTryResult::Success);

    EXPECT_THAT(orders.sent, IsEmpty());
    EXPECT_FALSE(View(EUIType::NetStateUI).IsOpen());
    EXPECT_FALSE(View(EUIType::FullScreenBackUI).IsOpen());
}

TEST_F(Orders, NeedNoAdServiceForThePlaceholderWhichAlwaysCountsAsWatched)
{
    Begin();
    std::vector<EAdTryResult> outcomes;
    Master().TempRunAds([&](EAdTryResult outcome) { outcomes.push_back(outcome); });
    EXPECT_THAT(outcomes, IsEmpty());
    View(EUIType::TempAdPopupUI).ModelAs<UI::TempAdPopupUIModel>()->TryEnd();

    EXPECT_THAT(outcomes, ElementsAre(EAdTryResult::Success));
    EXPECT_FALSE(View(EUIType::TempAdPopupUI).IsOpen());
}

}
