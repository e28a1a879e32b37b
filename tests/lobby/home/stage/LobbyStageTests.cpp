#include "engine/animation/Animator.h"
#include "engine/text/Format.h"
#include "engine/ui/CheckScreen.h"
#include "engine/ui/Slider.h"
#include "lobby/core/controller/LobbyTest.h"
#include "lobby/home/side/LobbySideUIModel.h"
#include "lobby/home/stage/LobbyStageUI.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/widgets/StageTexts.h"
#include "support/ScreenParts.h"

using namespace Tarnwick;
using namespace testing;
using CorvexSDK::Legacy::UI::OxButton;
using CorvexSDK::Legacy::UI::TextHolder;
using engine::DateTime;
using engine::TimeSpan;
using enum EUIDisplayState;

namespace {

class LobbyStageTests : public LobbyTest
{
protected:
    static constexpr EUIType Home = EUIType::LobbyStageUI;

    LobbyStageTests()
    {
        lobby.Clock().SetUtcNow(noon);
        lobby.notices.staminaState.LastTime = noon;
        lobby.notices.stageIdleSimpleState.StartTime = noon;
    }

    engine::SceneObject& Screen() { return lobby.Screen(Home).Object(); }
    bool Shows(std::string_view path) { return IsShown(Screen(), path); }
    std::string Shown(std::string_view path) { return TextOf(Screen(), path); }
    template <class Component>
    Component& Part(std::string_view path)
    {
        return *PartOf(Screen(), path).GetComponent<Component>();
    }
    EUIDisplayState CostLook() { return Part<TextHolder>("m_textCost").ModeType; }
    std::string_view Animation() { return Screen().GetComponent<engine::Animator>()->StateName(); }
    auto Model() { return lobby.ModelOf<UI::LobbyStageUIModel>(Home); }
    void Focus(std::int32_t group, std::int32_t step)
    {
        lobby.Local().RegisterFocusMainDungeonState(group, step);
        lobby->OpenUI(Home);
        lobby.RunSeconds(0.4);
    }
    // Stage 1-1 is cleared, and wave 2 of 1-2 was reached.
    void HavePlayed()
    {
        lobby.notices.mainStageData[{1, 1}] = {
            .groupLv = 1, .stepLv = 1, .clearCnt = 1, .clearGrade = 2, .bestPlayTime = TimeSpan::FromSeconds(95)};
        (lobby.notices.mainStageData[{1, 2}] = UserDungeonData::Open(1, 2)).nonClearWaveValue = 2;
    }
    // In frames of a second, which count as a tenth unless they are scaled.
    void Pass(int seconds)
    {
        engine::Time::OverrideSmoothed(0); // the hero stands still
        engine::Time::SetScale(10);
        lobby.Clock().RunFrames(seconds, 1);
        engine::Time::SetScale(1);
        lobby.RunFrames();
    }

    const DateTime noon{2026, 3, 2, 12, 0, 0};
};

TEST_F(LobbyStageTests, ThePanelShowsAClearedATriedAndALockedStage)
{
    HavePlayed();
    lobby.notices.accountExp = 100;
    lobby.Start();
    const auto waves = [](std::int32_t stageID) { return UI::WaveCount(*DungeonTable::Find(stageID)); };

    Focus(1, 1);
    EXPECT_EQ(Shown("m_textStageName"), "Edge of the forest");
    EXPECT_EQ(Shown("m_textBestRecord"), "1 min 35 s");
    EXPECT_EQ(Shown("m_textWave"), engine::Format("{0}/{0}", waves(10101)));
    EXPECT_TRUE(Shows("m_btnStageRewardTotal/redDot"));
    EXPECT_THAT(engine::CheckScreen(Screen()), IsEmpty());
    lobby.TakePicture("LobbyStageUI/cleared");

    Focus(1, 2);
    EXPECT_FALSE(Shows("m_goBestRecord") || Shows("m_goStageLock") || Shows("m_goStartLock"));
    EXPECT_FLOAT_EQ(Part<engine::Slider>("m_sliderWave").Value(), 2.0f / static_cast<float>(waves(10102)));
    EXPECT_EQ(CostLook(), Normal);

    ResourceHandler::Instance()->Text().SetLocale(ELaunguageType::KR);
    Focus(2, 1);
    EXPECT_TRUE(Shows("m_imgStageLock") && Shows("m_imgStartLock"));
    EXPECT_EQ(Shown("m_textWave"), engine::Format("0/{0}", waves(10201)));
    EXPECT_EQ(CostLook(), Disable);
    EXPECT_EQ(Part<OxButton>("m_btnStart").ButtonState(), Disable);
    EXPECT_THAT(engine::CheckScreen(Screen()), IsEmpty());
    lobby.TakePicture("LobbyStageUI/locked");
    lobby.Tap(Home, "m_btnStart"); // looks never block
    EXPECT_THAT(lobby.master.TakeCalls(), ElementsAre(HasSubstr(" 2 1 0 0")));
}

TEST_F(LobbyStageTests, APlayerWithoutStagesAndAStageWithoutRowsLeaveItUsable)
{
    lobby.notices.mainStageData.clear();
    lobby.content.TakeShippedTable("DungeonTable");
    lobby.content.SetCells("DungeonTable", 1, {{"waveID", "NONE"}, {"consumeID", "999"}});
    lobby.Start();
    Focus(7, 7);
    Focus(1, 2);
    EXPECT_EQ(Shown("m_textWave"), "0/0");
    EXPECT_FALSE(Shows("m_imgCost"));
    EXPECT_EQ(Part<engine::Slider>("m_sliderWave").Value(), 0);

    const auto model = Model();
    model->ActorProfileUIModel = AnyModel();
    lobby->OpenUI(Home, model);
    EXPECT_FAULTS("형식이 올바르지 않습니다.");
    model->RefereshUI();
}

TEST_F(LobbyStageTests, OnlyAFirstClearThatMovedTheFocusPlaysTheUnlockingAndOnlyOnce)
{
    HavePlayed();
    for (const auto& [isFirst, step, expected] : {std::tuple(false, 1, "OpenNormal"), std::tuple(true, 2, "OpenNormal"),
                                                  std::tuple(true, 1, "OpenUnlocking")}) {
        lobby.desc.DungeonResult = std::make_shared<DungeonResult>(DungeonResult{isFirst, {1, step}, true});
        lobby.Start();
        EXPECT_EQ(Animation(), expected);
        if (Animation() == "OpenNormal")
            lobby.Sleep();
    }
    EXPECT_TRUE(Shows("m_goStageLock") && lobby.Screen<UI::LobbyStageUI>(Home).HaveLastBattleResult());
    EXPECT_EQ(Part<OxButton>("m_btnStart").ButtonState(), Normal);
    lobby.RunSeconds(1.3);
    lobby.TakePicture("LobbyStageUI/unlocking");

    lobby->OnSideMenuUI();
    EXPECT_EQ(Animation(), "OpenNormal");
    EXPECT_FALSE(Shows("m_goStageLock"));
    EXPECT_TRUE(Shows("m_sideMenuUI"));
}

TEST_F(LobbyStageTests, AfterStaminaWasSpentThePanelWaitsUntilTheCostHasGrownBack)
{
    lobby.notices.staminaState.LastValue = 5;
    lobby.Start();
    int redraws = 0;
    Model()->CheckAnyMainStageStarReward = [&] { return ++redraws == 0; };
    lobby.User().UpdateStamina(engine::Clock::UtcNow(), 2);
    lobby->UpdateLobbyStageState();
    EXPECT_EQ(CostLook(), NonCondition);

    lobby.RunFrames(5);
    Pass(899);
    EXPECT_EQ(redraws, 1);
    Pass(1);
    EXPECT_EQ(CostLook(), Normal);
    Pass(10);
    EXPECT_EQ(redraws, 2);

    lobby.User().UpdateStamina(engine::Clock::UtcNow(), 4);
    lobby->UpdateStamina();
    lobby->CloseUI(Home);
    Pass(301);
    EXPECT_EQ(redraws, 3);
}

TEST_F(LobbyStageTests, TheIdleDotComesWithTheNextAdOrWithTheNextRedrawAfterAnHour)
{
    lobby.notices.stageIdleSimpleState.StartTime = noon.AddSeconds(-50 * 60);
    lobby.notices.stageIdleRapidState.LastAdsTime = noon.AddSeconds(-6 * 60); // ads are 10 minutes apart
    lobby.Start();
    EXPECT_TRUE(Shows("m_btnStageIdle/goLock"));
    lobby.User().UpdateAccountExp(60);
    lobby->NoticeUnlock({3});
    EXPECT_FALSE(Shows("m_btnStageIdle/goLock"));
    Pass(235);
    EXPECT_FALSE(Shows("m_btnStageIdle/redDot"));
    Pass(6);
    EXPECT_TRUE(Shows("m_btnStageIdle/redDot"));

    lobby.User().UpdateStageIdleRapidState({.LastAdsTime = noon.AddSeconds(-3600), .LastAdsDayCount = 1});
    lobby->UpdateLobbyStageState();
    Pass(600);
    EXPECT_FALSE(Shows("m_btnStageIdle/redDot"));
    Model()->RefereshUI();
    EXPECT_TRUE(Shows("m_btnStageIdle/redDot"));
}

TEST_F(LobbyStageTests, WhatUnlocksWhileHomeIsShownAppearsAtOnce)
{
    using enum EContentsType;
    UnlockAllBut({HardMode, BossChallenge, EventDungeon, StageIdle, Character, FirstBuyInAppReward});
    lobby.Start();
    const char* const locks[] = {"m_btnHardMode/goLock", "m_btnBossChallenge/goLock", "m_btnEventDungeon/goLock",
                                 "m_btnStageIdle/goLock"};
    const char* const buttons[] = {"m_btnCharacterChange", "m_btnFirstPurchase"};
    for (const char* lock : locks)
        EXPECT_TRUE(Shows(lock)) << lock;
    for (const char* button : buttons)
        EXPECT_FALSE(Shows(button)) << button;

    lobby.User().UpdateAccountExp(100'000);
    lobby->NoticeUnlock({static_cast<std::int32_t>(Character)});
    for (const char* lock : locks)
        EXPECT_FALSE(Shows(lock)) << lock;
    for (const char* button : buttons)
        EXPECT_TRUE(Shows(button)) << button;
}

TEST_F(LobbyStageTests, TheDotsOfDungeonsAndBossTellWhatIsNewOrAffordable)
{
    UnlockAllBut();
    lobby.Start();
    const auto model = Model();
    const auto dungeonDot = [&](bool canEnter, DateTime shopSeen, bool areModesSeen) {
        model->CheckCanEnterEventDungeon = [=] { return canEnter; };
        model->CheckSatisfyCondition = [=](EConditionType, std::int32_t) { return !areModesSeen; };
        lobby.Local().RegisterEventDungeonShopPrevResetTime(shopSeen);
        model->UpdateUnlockState();
        return Shows("m_btnEventDungeon/redDot");
    };
    EXPECT_FALSE(dungeonDot(false, noon, true));
    EXPECT_TRUE(dungeonDot(true, noon, true));
    EXPECT_TRUE(dungeonDot(false, {2026, 2, 28, 12, 0, 0}, true));
    EXPECT_TRUE(dungeonDot(false, noon, false));
    for (const std::int32_t modeID : {40101, 60101, 80101})
        lobby.Local().RegisterUnlockEventDungeon(modeID);
    EXPECT_FALSE(dungeonDot(false, noon, false));

    EXPECT_TRUE(Shows("m_btnBossChallenge/redDot")); // the day's keys
    UserItemKeyData key;
    key.ItemID = 7002;
    key.UpdateTime = noon;
    lobby.User().UpdateKeyItems({{7002, key}});
    model->RefereshUI();
    EXPECT_FALSE(Shows("m_btnBossChallenge/redDot"));
    lobby.RunSeconds(0.4);
    EXPECT_THAT(engine::CheckScreen(Screen()), IsEmpty());
    lobby.TakePicture("LobbyStageUI/everything");
}

TEST_F(LobbyStageTests, TheGuideQuestMarksItsButtonUntilThatIsPressed)
{
    lobby.Start();
    const auto model = Model();
    const auto follow = [&](std::int32_t questID, EQuestEachState state) {
        model->FocusGuideQuest = {questID, 1, 0, state};
        model->UpdateQuestState();
        EXPECT_EQ(model->LobbySideUIModel->FocusGuideQuest.questId, questID);
    };
    follow(32, EQuestEachState::rewardable);
    EXPECT_FALSE(Shows("m_btnStageRewardTotal/goExperienceGuide"));
    follow(32, EQuestEachState::proceeding);
    EXPECT_TRUE(Shows("m_btnStageRewardTotal/goExperienceGuide"));
    EXPECT_FALSE(Shows("m_btnStageIdle/goExperienceGuide"));

    std::vector<ELobbySideUI> opened;
    model->TryOpenLobbySideUI = [&](ELobbySideUI side) { opened.push_back(side); };
    lobby.Tap(Home, "m_btnStageRewardTotal");
    lobby.Tap(Home, "m_btnStageIdle");
    EXPECT_THAT(opened, ElementsAre(ELobbySideUI::StarReward, ELobbySideUI::StageIdle));
    EXPECT_FALSE(Shows("m_btnStageRewardTotal/goExperienceGuide"));

    follow(999, EQuestEachState::proceeding);
    EXPECT_FAULTS("퀘스트 테이블이 존재하지 않습니다.");
}

TEST_F(LobbyStageTests, SeasonsChangeTheBackgroundInTheOrderOfTheirTable)
{
    const std::string rows[][3] = {{"2026-01-01 00:00", "2026-02-01 00:00", "StarFestival"},
                                   {"2026-03-02 12:10", "2026-03-02 13:00", "StarFestival"},
                                   {"2026-03-02 12:10", "2026-03-02 14:00", "Unknown"},
                                   {"2026-03-02 15:00", "2026-03-02 16:00", "StarFestival"}};
    int id = 0;
    for (const auto& [start, end, name] : rows)
        lobby.content.AddRow(
            "MainLobbyResourceTable",
            {{"ID", std::to_string(++id)}, {"startTime", start}, {"endTime", end}, {"changeBackground", name}});
    lobby.Start();
    for (const auto& [minutes, isFestival] : {std::pair(9, false), std::pair(2, true), std::pair(48, true),
                                              std::pair(2, false), std::pair(120, true), std::pair(60, false)}) {
        lobby.Clock().Advance(minutes * 60 - 62);
        Pass(62); // it looks every 30 s
        EXPECT_EQ(Shows("StarFestival"), isFestival) << minutes;
        EXPECT_NE(Shows("m_objOriBG"), isFestival);
        if (minutes == 48)
            lobby.TakePicture("LobbyStageUI/festival");
    }
}

}
