#include "battle/flow/director/LevelDesign.h"
#include "battle/presentation/HudBench.h"
#include "engine/text/Format.h"
#include "engine/world/Renderer.h"
#include "support/game/LongestTexts.h"

namespace {

using HudLook = HudBench<ShippedBattle>;

// One battle after the other in the same HUD, each some seconds into a wave.
TEST_F(HudLook, IsFaultlessInEveryKindOfStageTallAndWide)
{
    for (const auto& [stageID, wave] :
         {std::pair{80101, 1}, {30101, 1}, {40101, 2}, {60101, 1}, {70101, 1}, {20101, 1}, {10101, 3}}) {
        battle.Begin({.stageID = stageID, .usesPad = false});
        for (int steps = 0; steps < 420 && battle.master.reports.empty();) {
            battle.PlayStep();
            steps += battle.Director().CurrentWave() >= wave && !battle.Logic().IsPause() ? 1 : 0;
        }
        for (const float height : {960.0f, 1280.0f}) {
            engine::Screen::SetWindow({720, height});
            battle.Step(2);
            Look(engine::Format("stage-{0}", stageID));
            const LongestTexts longest;
            battle.Step(2);
            Look(engine::Format("stage-{0}-longest", stageID));
        }
        EXPECT_EQ(IsShown("m_defenceLife"), stageID == 40101);
        EXPECT_EQ(IsShown("m_challengeBossBar"), stageID == 30101);
        battle.Leave();
        EXPECT_FALSE(IsShown("."));
        battle.master.reports.clear();
    }
}

TEST_F(HudLook, TheShieldComesWithTheHeroAndOnlyBesideASword)
{
    for (const std::int32_t weapon : {ShippedBattle::Sword, ShippedBattle::Bow}) {
        battle.Begin({.weaponID = weapon, .usesPad = false});
        battle.RunUntil([this] { return battle.Logic().FindPlayer() != nullptr; });
        const auto isDrawn = [this](std::string_view part) {
            return PartOf(battle.Player().Object(), part).GetComponent<engine::Renderer>()->IsEnabled();
        };
        for (int step = 0; step < 200; ++step) {
            battle.PlayStep();
            ASSERT_EQ(isDrawn("OffHand"), isDrawn("Head") && weapon == ShippedBattle::Sword) << weapon << ' ' << step;
        }
        EXPECT_TRUE(isDrawn("Head"));
        battle.Leave();
    }
}

TEST_F(HudLook, IsFaultlessWithAllThatMayShowTogether)
{
    battle.Begin({.stageID = 40101, .usesPad = false});
    Play(900);
    Tap("m_damageMeter/Toggle");
    Tap("m_autoBtn");
    for (const std::int32_t moduleID : {501, 502, 502, 503, 504, 505, 506, 507})
        Hud().AddPassiveSlot(*ModuleTable::FindGroup(moduleID).front());
    Hud().ShowWaveDescription("[UI_HUD_HURRY_TEXT]", 2);
    Hud().ShowAttackGuideIcon(true);
    Hud().AddGameTime(30);
    Hud().PlayAttackEffectAnim();
    Model().HitCount = 120;
    Model().DefenceModeLifeCount = 2;
    Model().HitDirty = Model().DefenseModeLifeCountDirty = true;
    battle.Step(16);
    Look("busy");

    Tap("m_damageMeter/Toggle");
    Play(240);
    Hud().PlayPhase(battle.Director());
    Hud().PlayPointUp();
    battle.Step(25);
    Look("banner");

    Play(200);
    Hud().OnStageEnd();
    Hud().ShowTimeOut();
    battle.Step(25);
    Look("finish");
}

}
