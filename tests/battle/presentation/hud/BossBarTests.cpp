#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/presentation/HudBench.h"
#include "battle/presentation/hud/widgets/BossHPUI.h"
#include "engine/ui/Slider.h"

namespace {

using Tarnwick::UI::DuplicatedSliderUI;

class BossBar : public HudBench<SampleBattle>
{
protected:
    BossBar()
    {
        battle.stage.SetCells("StatusTable/Sample", 2, {{"lineCount", "5"}});
        battle.stage.SetCells("DefaultStatusTable", 2, {{"maxHP", "2500"}}); // its rate doubles that
        battle.StartQuiet();
    }

    // Far away, with 5 lines of 1000. It makes its entrance only when the test tells the HUD so.
    MonsterActor& Boss() { return battle.Spawn(SampleBattle::Boss, {20, 0, 20}); }
    // The HUD's time alone passes.
    void Wait(int steps)
    {
        battle.Logic().Pause(true);
        battle.Step(steps);
    }
    void Hurt(MonsterActor& boss, std::int32_t hp)
    {
        boss.Status().SetHP(hp);
        Hud().SetBossHP(boss);
    }
    DuplicatedSliderUI& Line(const char* name) const
    {
        return Get<DuplicatedSliderUI>(std::string("m_normalBossBar/") + name);
    }
    std::string Label() const
    {
        return IsShown("m_normalBossBar/HPGaugeLineText") ? Text("m_normalBossBar/HPGaugeLineText") : "none";
    }
};

TEST_F(BossBar, RisesAndThenShowsTheLinesThatAreLeft)
{
    MonsterActor& boss = Boss();
    Hud().PlayRiseBossHP(boss, 1);
    Hud().AssignBossHP(boss);
    Wait(30);
    EXPECT_FALSE(IsShown("m_expGroup"));
    EXPECT_NEAR(Line("HPFore").OriginValue(), 0.5f, 0.02f);
    EXPECT_EQ(Label(), "");
    Wait(32);
    EXPECT_EQ(Label(), "x5");

    struct Case
    {
        std::int32_t hp;
        const char* label;
        float front, back, trail;
    };
    for (const Case& expected : {Case{2500, "x3", 0.5f, 1, 1},
                                 {2000, "x2", 1, 1, 1},
                                 {2200, "x3", 0.2f, 1, 0.2f},
                                 {2100, "x3", 0.1f, 1, 0.2f},
                                 {400, "x1", 0.4f, 0, 1},
                                 {0, "none", 0, 0, 1}}) {
        SCOPED_TRACE(expected.hp);
        Hurt(boss, expected.hp);
        EXPECT_EQ(Label(), expected.label);
        EXPECT_FLOAT_EQ(Line("HPFore").OriginValue(), expected.front);
        EXPECT_FLOAT_EQ(Line("HPBack").OriginValue(), expected.back);
        EXPECT_FLOAT_EQ(Line("HPFore").SliderFollow()->Value(), expected.trail);
    }
    auto& bar = Get<Tarnwick::BossHPUI>("m_normalBossBar");
    EXPECT_NE(bar.GetSprite(10, 10), bar.GetSprite(9, 10));
    EXPECT_EQ(bar.GetSprite(10, 10), bar.GetSprite(7, 10));

    Hud().OnDead(boss);
    EXPECT_FALSE(IsShown("m_normalBossBar"));
    EXPECT_TRUE(IsShown("m_expGroup"));
}

TEST_F(BossBar, FollowsWhoWasHitLastAndOutlivesOneOfTwo)
{
    MonsterActor& first = Boss();
    MonsterActor& second = Boss();
    Hud().AssignBossHP(first);
    Wait(1);
    Hurt(first, 3500);
    Hud().AssignBossHP(second);
    EXPECT_EQ(Label(), "x4");
    Hurt(second, 1500);
    Hud().SetBossHP(first);
    EXPECT_EQ(Label(), "x2") << "who has not changed does not take the bar";
    Hud().OnDead(second);
    EXPECT_EQ(Label(), "x4");
}

TEST_F(BossBar, GoesToANewcomerWhoseEntranceOutlastedTheOther)
{
    MonsterActor& first = Boss();
    MonsterActor& newcomer = Boss();
    newcomer.Status().SetHP(1500);
    Hud().AssignBossHP(first);
    Wait(1);
    Hud().PlayRiseBossHP(newcomer, 1);
    Hud().OnDead(first);
    Wait(61);
    Hud().AssignBossHP(newcomer);
    Wait(1);
    EXPECT_EQ(Label(), "x2");
    EXPECT_FLOAT_EQ(Line("HPFore").OriginValue(), 0.5f);
}

TEST_F(BossBar, ARiseThatWasCutShortDoesNotBlockTheNext)
{
    MonsterActor& first = Boss();
    Hud().PlayRiseBossHP(first, 0.5f);
    Hud().OnDead(first);
    Wait(60);
    EXPECT_TRUE(IsShown("m_expGroup"));
    Hud().PlayRiseBossHP(Boss(), 0.5f);
    EXPECT_TRUE(IsShown("m_normalBossBar"));
}

using ChallengeBar = HudBench<ShippedBattle>;

TEST_F(ChallengeBar, CountsLevelsFromOneInEveryBattle)
{
    battle.UseRealScreens({EUIType::MainUI, EUIType::EntityUI}); // the latter tells the bar of hits
    const auto label = [this] { return Text("m_challengeBossBar/HPGaugeLineText"); };
    for (const bool levelsUp : {false, true}) {
        battle.Begin({.stageID = 30101, .usesPad = false});
        for (int step = 0; step < 600 && (label().empty() || label() == "LV.0"); ++step)
            battle.PlayStep();
        ASSERT_EQ(label(), "LV.1");
        for (int step = 0; levelsUp && step < 3600 && label() == "LV.1"; ++step)
            battle.PlayStep();
        EXPECT_EQ(label(), levelsUp ? "LV.2" : "LV.1");
        battle.Leave();
    }
}

}
