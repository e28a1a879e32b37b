/*
 * Plays whole stages in the special dungeon modes and checks the final report, the HUD's counters
 * and the banners shown. Play sets the mode and runs the stage to its end, so a test makes its
 * other table changes before calling it and reads the results afterwards.
 */
#include "battle/flow/stage/StageTest.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/hud/MainUIModel.h"

namespace {

using testing::ElementsAre;
using testing::FieldsAre;
using enum DungeonTable::DungeonType;

class Modes : public StageTest
{
protected:
    const Tarnwick::CompleteDungeonDesc& Play(DungeonTable::DungeonType type)
    {
        // The mode stands both in the battle's description and in the dungeon's table row, and the
        // two have to agree.
        battle.desc.dungeonType = type;
        battle.stage.SetCells("DungeonTable", 0, {{"type", std::string(engine::EnumerationText(type))}});
        battle.Start();
        const Tarnwick::CompleteDungeonDesc& report = battle.PlayToEnd();
        EXPECT_EQ(battle.Director().State(), EState::StageEnd);
        EXPECT_EQ(battle.Hud().Count("OnStageEnd"), 1);
        EXPECT_TRUE(report.result);
        return report;
    }
};

TEST_F(Modes, AGoldRushCountsItsGoldMonstersUntilItsTimeIsUp)
{
    battle.stage.SetCells("MonsterActorTable/Sample", 0, {{"monsterType", "Gold"}});
    battle.stage.SetCells("DefaultStatusTable", 1, {{"maxHP", "1"}}); // they lose 1 with every hit
    // With no kills to reach, the wave lasts until its 34 seconds are over, which in this mode is
    // a success and not a defeat.
    battle.stage.SetCells("WaveTable/Sample", 0, {{"targetKillCount", "[0][0][0]"}, {"timeLimit", "34"}});
    EXPECT_THAT(Play(GoldRush).monsterKillInfoList, ElementsAre(FieldsAre(101, 3)));
    EXPECT_EQ(battle.Hud().mainUIModel->GoldRushModeKillCount, 3);
    EXPECT_TRUE(battle.Hud().mainUIModel->GoldRushModeKillCountDirty) << "else the HUD would not draw it";
    EXPECT_EQ(battle.Logic().Cache().GetTotalKillCountPerStage(MonsterActorTable::EMonsterType::Normal), 3);
    EXPECT_EQ(battle.Hud().Count("ShowWaveDescription"), 2) << "the wave's own, and one to hurry";
    EXPECT_FALSE(battle.Player().IsDead());
}

TEST_F(Modes, ABossChallengeRunsOutItsTimeAndItsSmallMonstersDropNothing)
{
    battle.stage.SetCells("WaveTable/Sample", 2, {{"timeLimit", "20"}});
    const Tarnwick::CompleteDungeonDesc& report = Play(BossChallenge);
    // Eight monsters with 100 life and a boss with 800 make 1600, and the damage has to exceed
    // that sum.
    EXPECT_GT(report.totalDamage, 8 * 100 + 800);
    EXPECT_EQ(report.resultGold, 0);
    EXPECT_EQ(battle.Logic().Cache().Level(), 1);
}

TEST_F(Modes, ACandyDropShowsItsKillsAndNoBanners)
{
    Play(CandyDrop);
    EXPECT_EQ(battle.Hud().mainUIModel->CandyDropModeKillCount, 8);
    EXPECT_TRUE(battle.Hud().mainUIModel->CandyDropModeKillCountDirty);
    EXPECT_EQ(battle.Hud().Count("PlayPhase"), 0);
}

}
