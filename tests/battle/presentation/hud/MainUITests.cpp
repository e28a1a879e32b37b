#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/flow/state/SkillDPSRecord.h"
#include "battle/flow/tutorial/SituationSignReceiver.h"
#include "battle/presentation/HudBench.h"
#include "battle/presentation/counters/KillCountUI.h"
#include "battle/presentation/hud/widgets/InGameTimerUI.h"
#include "battle/presentation/tutorial/TutorialBinder.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/Layout.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/LayoutOptions.h"
#include "gamedesign/tables/TutorialTable.h"

namespace {

using namespace Tarnwick;

// Counts the layouts that reach its object.
struct LayoutSpy : engine::StackGroup
{
    void Arrange(engine::EAxis) override { ++*count; }
    int* count = nullptr;
};
[[maybe_unused]] ENGINE_RECORD(LayoutSpy);

ENGINE_DESCRIBE(LayoutSpy, "LayoutSpy")
{
    record.Base<engine::StackGroup>();
}

class MainHud : public HudBench<SampleBattle>
{
protected:
    MainHud()
    {
        battle.stage.SetCells("DungeonTable", 0, {{"defenceModeLife", "5"}});
        battle.StartQuiet();
        battle.Step();
    }

    // The HUD's step alone, in tenths of a second.
    void Pass(int tenths = 1)
    {
        for (int step = 0; step < tenths; ++step)
            Hud().CustomUpdate(0.1f);
    }
    void Hit(std::int32_t count)
    {
        Model().HitCount = count;
        Model().HitDirty = true;
        Pass();
    }
    void LoseLives(std::int32_t inAll)
    {
        Model().DefenceModeLifeCount = inAll;
        Model().DefenseModeLifeCountDirty = true;
        Pass();
    }
};

TEST_F(MainHud, DrawsWhatIsMarkedAndLaysNothingOutWithoutAChange)
{
    EXPECT_EQ(Text("m_levelText"), "1");
    EXPECT_EQ(Text("m_currentWaveText"), "Wave 1");
    Model().Gold = 12345;
    Model().Exp = 3;
    Model().NeedExp = 4;
    Pass();
    EXPECT_EQ(Text("m_goldText"), "0");
    Model().GoldDirty = Model().EXPDirty = true;
    Hit(7);
    EXPECT_EQ(Text("m_goldText"), "12,345");
    EXPECT_EQ(Fill("m_expGauge"), 0.75f);
    Pass(50);

    int layouts = 0;
    for (engine::LayoutRect* rect : Hud().Object().GetComponentsInChildren<engine::LayoutRect>()) {
        engine::SceneObject& spy = engine::SceneObject::Create("Spy", &rect->Object());
        spy.AddComponent<engine::LayoutOptions>().SetIgnored(true);
        spy.AddComponent<LayoutSpy>().count = &layouts;
    }
    battle.Step();
    layouts = 0;
    battle.Step(120); // the timer runs meanwhile
    EXPECT_EQ(layouts, 0);
    Hit(10);
    engine::Layout::RebuildMarked();
    EXPECT_GT(layouts, 0);
}

TEST_F(MainHud, GoldIsNotCountedAmongTheCandies)
{
    Hud().InitCandyDropMode();
    Model().Gold = 70;
    Model().GoldDirty = true;
    Pass();
    EXPECT_EQ(Text("m_goldText"), "0");
}

TEST_F(MainHud, TheFirstCandyOfTheHarvestTrailTakesTheGoldsPlace)
{
    Hud().InitDefaultMode();
    Model().Gold = 70;
    Model().GoldDirty = true;
    Pass();
    const auto gold = Get<engine::Image>("m_goldIcon").GetSprite();
    EXPECT_EQ(Text("m_goldText"), "70");
    battle.Logic().LogicDesc().dungeonType = DungeonTable::DungeonType::EventStage;
    for (const std::int32_t itemID : {15, 16})
        battle.Logic().Cache().PlayerConsumeItemRecord.RecordConsumedItem(itemID);
    Model().CandyDropModeItemCountDirty = true;
    Pass();
    EXPECT_EQ(Text("m_goldText"), "2");
    EXPECT_NE(Get<engine::Image>("m_goldIcon").GetSprite(), gold);
}

TEST_F(MainHud, TheTimerCountsWonTimeUpAndPulsesAtTheEnd)
{
    struct Case
    {
        float time;
        bool isForced;
        const char* text;
        float scale;
    };
    auto& timer = Get<UI::InGameTimerUI>("m_timer");
    for (const Case& expected : {Case{60, true, "01:00", 1},
                                 {90, false, "01:07", 1},
                                 {90, true, "01:30", 1},
                                 {10, false, "00:10", 1.1f},
                                 {9, false, "00:09", 1.2f},
                                 {8, false, "00:08", 1.1f},
                                 {-1, false, "", 1}}) {
        timer.UpdateText(expected.time, 0.25f, expected.isForced);
        EXPECT_EQ(Text("m_timer/Time"), expected.text);
        EXPECT_FLOAT_EQ(timer.GetTransform().LocalScale().x, expected.scale);
        EXPECT_EQ(Get<engine::Label>("m_timer/Time").GetColor() == engine::Color::White(), expected.scale == 1);
    }
    battle.Leave();
    battle.Start();
    battle.Step();
    EXPECT_EQ(Text("m_timer/Time"), "1666:40") << "of the wave to come";
    EXPECT_EQ(Get<engine::Label>("m_timer/Time").GetColor(), engine::Color::White()) << "before the first wave";
}

TEST_F(MainHud, AStreaksMarksStayASecondOfBattleTime)
{
    Model().TryGetHitIntervalCountCallback = [](std::int32_t, std::int32_t& count) { return (count = 99) > 0; };
    Hit(9);
    const float oneDigit = Get<engine::LayoutOptions>("m_hitRect").Preferred().x;
    Hit(11);
    EXPECT_GT(Get<engine::LayoutOptions>("m_hitRect").Preferred().x, oneDigit);
    EXPECT_EQ(Find("m_hitCounter/Marks").GetComponentsInChildren<engine::Image>().size(), 3u);

    battle.Logic().Pause(true);
    battle.Step(100);
    EXPECT_TRUE(IsShown("m_hitImage"));
    battle.Logic().Pause(false);
    battle.Step(61);
    EXPECT_FALSE(IsShown("m_hitImage"));
    EXPECT_FALSE(IsShown("m_hitSubImages"));
}

TEST_F(MainHud, ADimmingRunsItsCourseAndIgnoresASecond)
{
    const auto alpha = [this] { return Get<engine::Image>("m_dimmer").GetColor().a; };
    Hud().Dimed(0.25f, 0.5f, 0, 0.95f);
    Hud().Dimed(9, 1, 0, 0);
    Pass(4);
    EXPECT_EQ(alpha(), 0.5f);
    Pass(7);
    EXPECT_NEAR(alpha(), 0.5f - 0.7f / 0.95f, 1e-4);
    Pass(3);
    EXPECT_EQ(alpha(), 0);
    Hud().Dimed(1, 0.8f, 0.4f, 0);
    Pass();
    EXPECT_NEAR(alpha(), 0.2f, 1e-4);
}

TEST_F(MainHud, LivesLostTogetherGoOneByOneAlsoAfterAResume)
{
    Find("m_defenceLife").SetActive(true);
    Model().DefenceModeLifeCount = 2;
    Model().UpdateDefenceModeLifeCountImmediately = true;
    Pass(5);
    EXPECT_EQ(Text("m_lifeCountText"), "3/5");
    EXPECT_FLOAT_EQ(Fill("m_heartImage"), 0.6f);

    LoseLives(9);
    EXPECT_EQ(Hud().RemainLife(), 0);
    Pass();
    EXPECT_EQ(Text("m_lifeCountText"), "2/5");
    Pass(2);
    EXPECT_EQ(Text("m_lifeCountText"), "2/5");
    Pass(2);
    EXPECT_EQ(Text("m_lifeCountText"), "1/5");

    battle.Leave();
    battle.StartQuiet();
    Pass(10);
    EXPECT_EQ(Text("m_lifeCountText"), "5/5") << "the loss that was waiting belongs to the last battle";
}

TEST_F(MainHud, SignsLeaveInTimeAndNothingReachesTheNextBattle)
{
    auto& sign = Get<engine::Animator>("m_waveDescAnimator");
    Hud().ShowWaveDescription("Hurry Up!!", 2);
    Pass(33);
    EXPECT_EQ(sign.StateName(), "Start");
    Pass();
    EXPECT_EQ(sign.StateName(), "End");

    ModuleTable module;
    module.icon = "module_ember";
    Hud().AddPassiveSlot(module);
    EXPECT_EQ(Text("m_passiveRow/PassiveCount"), "");
    Hud().AddPassiveSlot(module);
    EXPECT_EQ(Text("m_passiveRow/PassiveCount"), "2");

    const auto record = std::make_shared<SkillDPSRecord>();
    Hud().RegisterDPSUI(record);
    record->accCriticalDamage = 30;
    record->accNoneCriticalDamage = 10;
    record->IsDirty.Raise();
    EXPECT_EQ(Find("m_dpsUI").Children().back()->FindBelow("m_criticalText")->GetComponent<engine::Label>()->Text(),
              "75%");

    Hud().ShowWaveDescription("Hurry Up!!", 20);
    Hud().ShowTimeOut();
    Hud().ShowAttackGuideIcon(true);
    Hud().SetSkillBlocker(true);
    Hud().OnStageEnd();
    Hud().SetVisible(false);
    battle.Leave();
    battle.StartQuiet();
    record->IsDirty.Raise();
    EXPECT_TRUE(Hud().Visible());
    EXPECT_EQ(sign.StateName(), "Rest");
    EXPECT_EQ(Get<engine::Animator>("m_modeFinishAnimator").StateName(), "Rest");
    EXPECT_EQ(Find("m_passiveRow").ChildCount(), 0u);
    for (const char* path : {"m_timeOut", "m_attackGuideIcon", "m_skillBlocker", "m_touchBlocker"})
        EXPECT_FALSE(IsShown(path)) << path;
}

TEST_F(MainHud, ACheatNeedsADoubleClick)
{
    Find("m_cheatButton").SetActive(true);
    battle.Step();
    Tap("ClearStage");
    battle.Step(30);
    Tap("ClearStage");
    EXPECT_EQ(battle.Director().State(), LevelDesign::EState::Battle);
    Tap("ClearStage");
    battle.Step(5);
    EXPECT_EQ(battle.Director().State(), LevelDesign::EState::StageClear);
}

using FoughtWave = HudBench<SampleBattle>;

TEST_F(FoughtWave, TheHudCountsItsMonstersDownAndShowsWhatTheyBrought)
{
    battle.stage.SetCells("PlayerLevelTable", 2, {{"needEXP", "100"}});
    battle.Start();
    std::vector<std::string> counts;
    std::set<std::string> times;
    battle.RunUntil([&] {
        if (const std::string shown = Text("m_killCount/m_countText"); counts.empty() || shown != counts.back())
            counts.push_back(shown);
        times.insert(Text("m_timer/Time"));
        return battle.Director().CurrentWave() == 2;
    });
    EXPECT_THAT(counts, testing::ElementsAre("x 3", "x 2", "x 1"));

    const BattleCache& cache = battle.Logic().Cache();
    battle.RunUntil([&] { return cache.Level() == 2 && cache.Exp() > 0; });
    battle.Step();
    EXPECT_EQ(Text("m_levelText"), "2");
    EXPECT_FLOAT_EQ(Fill("m_expGauge"), cache.ExpRatio());
    EXPECT_GT(cache.Gold(), 0);
    EXPECT_EQ(Text("m_goldText"), std::to_string(cache.Gold()));
    EXPECT_GT(times.size(), 2u) << "the clock runs";
}

using ShippedHud = HudBench<ShippedBattle>;

TEST_F(ShippedHud, HasATargetForEveryStepOfTheTutorial)
{
    battle.Begin({.isTutorial = true});
    battle.Step(2);
    using enum TutorialTable::EHighLightType;
    for (const TutorialTable* row : TutorialTable::FindAll()) {
        SCOPED_TRACE(row->step);
        if (!row->UIKey.empty())
            EXPECT_TRUE(battle.Logic().SituationSignReceiver().GetCellExtraInfo(row->UIKey).CellRect);
        const engine::SceneObject* target =
            Get<UI::TutorialBinder>(".").TryFindTutorialBindedObjectCanBeNull(row->ID, row->step - 1);
        ASSERT_NE(target, nullptr);
        if (row->highLightType == HighLightSelect || row->highLightType == OnlySelect)
            EXPECT_NE(target->GetComponent<engine::Button>(), nullptr);
    }
}

TEST_F(ShippedHud, ARevivePopupThatIsLeftOpenDoesNotEndTheNextBattle)
{
    battle.Begin({});
    battle.RunUntil([this] { return battle.Logic().FindPlayer() != nullptr; });
    Hud().OpenReusrrectionUI(true);
    ASSERT_TRUE(IsShown("m_resurrectionUI"));
    battle.Leave();
    battle.Begin({});
    battle.Step(700);
    EXPECT_FALSE(IsShown("m_resurrectionUI"));
    EXPECT_THAT(battle.master.reports, testing::IsEmpty());
    Hud().OpenPauseUI();
    EXPECT_TRUE(Hud().IsOpenPauseUI());
}

TEST_F(ShippedHud, ShowsAfterAnInterruptionWhatItHadShown)
{
    const auto shown = [this] {
        for (int step = 0; step < 600; ++step) // its number follows the kills slowly
            Get<UI::KillCountUI>("m_killCount").CustomUpdate(battle.frameSeconds);
        std::map<std::string, std::string> texts;
        for (const char* part : {"m_killCount/m_countText", "m_goldText", "m_levelText", "m_timer/Time"})
            texts[part] = Text(part);
        if (battle.Director().Data().type == DungeonTable::DungeonType::Defence)
            texts.erase("m_killCount/m_countText"); // it counts who is on the field
        return texts;
    };
    for (const std::int32_t stageID : {10101, 40101, 60101, 70101, 80101}) {
        SCOPED_TRACE(stageID);
        const ShippedBattle::Match match{
            .stageID = stageID, .usesPad = false, .heroLevel = 20, .weapon = {3, 15}, .otherPieces = {{3, 15}}};
        battle.Begin(match);
        battle.Logic().ContinueGameService().SetUniqueToken("attempt");
        Play(2600); // until candies have fallen on the harvest trail too
        battle.Logic().ContinueGameService().CommitSaveData();
        const auto before = shown();
        battle.RestartProcess();
        battle.Begin(match);
        battle.Step(3);
        EXPECT_EQ(shown(), before);
        battle.Logic().ContinueGameService().ClearSaveData();
        battle.Leave();
    }
}

}
