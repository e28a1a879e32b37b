/*
 * Checks the lobby from start to sleep and across a new login: its fixed time steps, the back key,
 * touch blocks and the news it tells at the start. Tests that prepare local data log in first,
 * register the data and start the lobby afterwards, because the start consumes it. Time passes
 * only when a test runs frames, so limits can be checked from both sides. Several tests keep
 * objects of an old controller alive past its end and verify that these leave the new one alone.
 */
#include "battle/flow/sound/SoundInfo.h"
#include "engine/Application.h"
#include "engine/audio/Music.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Canvas.h"
#include "kit/pools/NativeObjectPool.h"
#include "lobby/core/controller/LobbyTest.h"
#include "lobby/rewards/ContentsUnlockUIModel.h"
#include "modes/SystemScreens.h"
#include "net/packets/AccountRecords.h"
#include "screens/core/SelectPopupUIModel.h"
#include "support/game/ModeServices.h"
#include "user/rules/Design.h"

namespace {

using namespace Tarnwick;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

class LifeCycle : public LobbyTest
{
protected:
    // A tween that counts seconds tells how many steps have run.
    void CountSteps()
    {
        // Counts from 0 to 100 in 100 seconds with a linear ease, so the value equals the seconds
        // passed. After two steps it is 0.0332, and Steps() gives 0.0332 / 0.0166 = 2; the
        // rounding there absorbs float errors.
        engine::Tweens::Number(
            m_counted, "seconds", [this] { return m_seconds; }, [this](float now) { m_seconds = now; }, 100, 100)
            .Ease(+[](float share, float, float, float) { return share; })
            .Start();
    }
    long Steps() const { return std::lround(m_seconds / 0.0166); }

    // Runs a frame. Only the sound's update gives a stopped sound back to its pool.
    bool UpdatesSound(double seconds)
    {
        // Spawning and returning a record tells which one the pool will hand out next, so the
        // sound played below uses this very record.
        SoundManager::SoundInfo* next = CorvexSDK::NativeObjectPool<SoundManager::SoundInfo>::Instance().Spawn();
        next->Despawn(); // the pool hands out what came back last
        SoundManager& sound = lobby.Services().sound;
        sound.StopSoundSFX(sound.PlayUISound("Coin", 0));
        // Taken while the stopped sound still holds the record; it turns empty once the pool gets
        // the record back, which is the sign that the sound was updated.
        const engine::Ref<SoundManager::SoundInfo> stopped(next);
        lobby.RunFrame(seconds);
        return !stopped;
    }

private:
    engine::Referable m_counted;
    float m_seconds = 0;
};

TEST_F(LifeCycle, StartsWithMusicAndQuitsAtTheSecondBackKey)
{
    lobby.LogIn();
    SystemScreens::OpenCurtain();
    lobby.Start();
    EXPECT_FALSE(lobby.Screen(EUIType::LoadingUI).Object().IsActive());
    EXPECT_EQ(engine::Music::ClipName(), "bgm_lobby_roop");
    ASSERT_THAT(lobby.startOrders, SizeIs(1));
    EXPECT_EQ(lobby.startOrders[0]->ID(), Network::EOrderID::GuildInfoRequest);

    lobby.PressBackKey();
    lobby.RunSeconds(1.7);
    EXPECT_FALSE(lobby.IsOpen(EUIType::ToastEscapeUI));
    // After 1.7 seconds the toast is gone, so this key opens it anew instead of quitting. The next
    // one comes 1.4 seconds later, still in time, and quits.
    lobby.PressBackKey();
    lobby.RunSeconds(1.4);
    EXPECT_THAT(lobby.master.TakeCalls(), IsEmpty());
    lobby.PressBackKey();
    EXPECT_THAT(lobby.master.TakeCalls(), ElementsAre("TryAppQuit"));

    engine::Application::SetPaused(true);
    engine::Application::SetPaused(false);
    EXPECT_THAT(lobby.master.TakeCalls(), ElementsAre("OnApplicationPause 1 0", "OnApplicationPause 0 0"));
}

TEST_F(LifeCycle, ASlowFrameRunsSeveralStepsAndKeepsTheRest)
{
    lobby.Start();
    CountSteps();
    // Two steps of 0.0166 take 0.0332 of the 0.040 seconds, and 0.0068 stay for later. The 0.005
    // below raise that to 0.0118, too little for a step, yet the sound is updated all the same.
    lobby.RunFrame(0.040);
    EXPECT_EQ(Steps(), 2);
    EXPECT_NEAR(lobby->FlowTime(), 0.0068, 1e-6);
    EXPECT_TRUE(UpdatesSound(0.005));
    EXPECT_EQ(Steps(), 2);
}

TEST_F(LifeCycle, AStepIsALittleShorterThanAFrame)
{
    lobby.Start();
    CountSteps();
    int soundUpdates = 0;
    for (int frame = 0; frame < 300; ++frame)
        soundUpdates += UpdatesSound(1.0 / 60);
    // 300 frames last 5 seconds, and 5 / 0.0166 = 301.2, so one frame runs two steps. The sound
    // still gets one update per frame.
    EXPECT_EQ(Steps(), 301);
    EXPECT_EQ(soundUpdates, 300);
}

TEST_F(LifeCycle, SleepClosesAllButTheBanAndForgetsTheQueue)
{
    lobby.standIns = {EUIType::NoticePopupUI, EUIType::QuestUI};
    lobby.Start();
    const std::vector<EUIType> initial = OpenScreens();
    lobby->RegisterOpenQueueingUI(EUIType::NoticePopupUI, AnyModel());
    // Waits behind the notice. If the sleep kept the queue, this screen would open after the next
    // start.
    lobby->RegisterOpenQueueingUI(EUIType::QuestUI, AnyModel());
    lobby->OnRejectUser({});
    CountSteps();

    lobby.Sleep();
    EXPECT_THAT(OpenScreens(), IsEmpty());
    EXPECT_FALSE(lobby.StandIn(EUIType::NoticePopupUI).IsOpen());
    // The ban stays visible, although it is not among the screens that OpenScreens reports.
    EXPECT_TRUE(lobby.Screen(EUIType::RejectUI).Object().IsActive());
    // The counting tween would run for 100 seconds, so it can be gone only because the sleep ended
    // it.
    EXPECT_EQ(engine::Tweens::Count(), 0);

    lobby.Start();
    lobby.RunFrames(2);
    EXPECT_EQ(OpenScreens(), initial);
    EXPECT_EQ(lobby.StandIn(EUIType::QuestUI).openings, 0);
}

// The block lives in the coroutine's frame. It is released when the wait ends, be it by time or by
// cancellation, without a word from the caller.
engine::Task<> HoldTouches(OutGameManager& lobby, engine::CancellationToken token)
{
    const OutGameManager::TouchBlock block = lobby.BlockTouches(90);
    co_await engine::Seconds(5, token);
}

TEST_F(LifeCycle, TouchesAreBlockedForAsLongAsSomebodyKeepsTheBlock)
{
    lobby.Start();
    const auto order = [this] {
        return lobby.Screen(EUIType::BlockUI).Object().GetComponent<engine::Canvas>()->SortingOrder();
    };
    OutGameManager::TouchBlock first = lobby->BlockTouches(50);
    engine::CancellationSource waits;
    const engine::Task<> holding = HoldTouches(*lobby, waits.Token());
    // The block's screen lies at 100 plus the requested order: 190 while the 90 is held, 150 once
    // the 50 alone is left.
    EXPECT_EQ(order(), 190);
    waits.Cancel();
    // The cancelled coroutine gets a frame to resume and drop its block.
    lobby.RunFrames();
    EXPECT_EQ(order(), 150);
    first = nullptr;
    EXPECT_FALSE(lobby.IsOpen(EUIType::BlockUI));

    first = lobby->BlockTouches(50);
    lobby.LogInAnew();
    // The new block is made before the assignment releases the old one, which belongs to the
    // earlier controller. That late release must not close the new controller's block.
    first = lobby->BlockTouches(60); // ends the old one
    EXPECT_TRUE(lobby.IsOpen(EUIType::BlockUI));
}

TEST_F(LifeCycle, WhatOutlivesANewLoginDoesNotReachTheOldController)
{
    lobby.Start();
    int answers = 0;
    lobby->PopupOnlyOk("", "", [&answers] { ++answers; }, {}, {});
    const auto question = lobby.ModelOf<UI::SelectPopupUIModel>(EUIType::SelectPopupUI);
    question->OkPopup();
    lobby->PopupToast("Goodbye");
    lobby.PressBackKey();
    lobby.RunSeconds(1.4); // both toasts are fading

    lobby.LogInAnew();
    // The second OK comes from a question of the old controller, so the count must stay at the 1
    // of the first.
    question->OkPopup();
    lobby.RunSeconds(2);
    EXPECT_EQ(answers, 1);
    // The end of the old controller must not clear the instance that the new one has set.
    EXPECT_EQ(OutGameManager::Instance(), &*lobby);
    EXPECT_FALSE(lobby.Screen(EUIType::ToastUI).Object().IsActive());
    lobby.PressBackKey();
    // The old escape toast does not count as a first key: this press opens the new lobby's toast
    // and does not quit.
    EXPECT_THAT(lobby.master.TakeCalls(), IsEmpty());
    EXPECT_TRUE(lobby.IsOpen(EUIType::ToastEscapeUI));
}

TEST_F(LifeCycle, TheBackKeyDoesNotReachALobbyThatAServiceCovers)
{
    lobby.LogIn();
    lobby.Start();
    // The covered case comes first, since the toast opened by the other would still be there
    // afterwards.
    for (const bool isCovered : {true, false}) {
        engine::Application::SetCovered(isCovered);
        lobby.PressBackKey();
        EXPECT_EQ(lobby.IsOpen(EUIType::ToastEscapeUI), !isCovered);
    }
}

TEST_F(LifeCycle, TheStartTellsItsNewsInOrderAndPassesOverWhatIsBroken)
{
    // The guide and the unlock screen appear twice: one guide each for the level and the dungeon
    // rewards, one unlock each for 3 and 4.
    const std::vector order{EUIType::AccountLevelUpUI, EUIType::ItemExperienceGuideUI, EUIType::ItemExperienceGuideUI,
                            EUIType::ContentsUnlockUI, EUIType::ContentsUnlockUI,      EUIType::ReviewNoticeUI};
    lobby.standIns = {order.begin(), order.end() - 1};
    lobby.desc.DeltaAccountLvResult =
        std::make_shared<DeltaAccountLevelResult>(DeltaAccountLevelResult{1, 2, {Currency(Gold, 5)}});
    lobby.desc.DeltaDungeonRewardRsult =
        std::make_shared<DeltaDungeonRewardResult>(DeltaDungeonRewardResult{{Currency(999, 1), Currency(5, 10)}});
    lobby.LogIn();
    lobby.Local().RegisterNoticeUnlockComplete({3, 15, 777, 4}); // 15 is not announced
    lobby.Local().RegisterRequireReview(true);
    lobby.Local().RegisterAlertShopProductInfo({888, 11});
    lobby.Start();
    EXPECT_FAULTS("unknown currency 999", "hot deal 888");
    // The unknown product is also removed from the stored list, while 11 remains.
    EXPECT_THAT(lobby.Local().GetAlertShopProductInfo(), ElementsAre(11));

    for (const EUIType type : order) {
        ASSERT_TRUE(lobby.IsOpen(type)) << engine::EnumerationText(type);
        // Closing one piece of news must open the next at once, as no extra time is run in
        // between.
        lobby.PressBackKey();
    }
    EXPECT_FALSE(lobby.IsOpen(EUIType::ReviewNoticeUI));
    EXPECT_FALSE(lobby.Local().GetRequireReview());
    EXPECT_THAT(lobby.master.TakeCalls(),
                ElementsAre("NoticeCompleteViewUnlockContents 3", "NoticeCompleteViewUnlockContents 4"));
}

TEST_F(LifeCycle, CoinsDoNotFlyInOnceTheDaysLimitIsReached)
{
    lobby.desc.DeltaDungeonRewardRsult =
        std::make_shared<DeltaDungeonRewardResult>(DeltaDungeonRewardResult{{Currency(5, 10)}});
    lobby.standIns = {EUIType::ItemExperienceGuideUI};
    lobby.LogIn();
    // Exactly the limit, not beyond it: the boundary value already keeps the guide closed, which
    // otherwise opens for the same reward of 10.
    lobby.Local().RegisterLatestHarvestCoin(
        Design().GetGlobalRuleValue(EGlobalRuleID::EVENTDUNGEONCOIN_DAILY_LIMIT_COUNT));
    lobby.Start();
    EXPECT_FALSE(lobby.IsOpen(EUIType::ItemExperienceGuideUI));
}

}
