#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/clocks/ClockManager.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/map/MapController.h"
#include "battle/presentation/hud/MainUIModel.h"
#include "engine/navigation/Navigation.h"
#include "gamedesign/tables/StatusTable.h"
#include "support/TestLog.h"
#include "support/game/battle/ShippedBattle.h"

using testing::AllOf;
using testing::Ge;
using testing::Le;

namespace {

constexpr std::int32_t FirstHardStage = 20101;

class ShippedStages : public testing::Test
{
protected:
    ShippedStages() { FailOnWarnings(); }

    MonsterActor* FindBoss()
    {
        const auto& bosses =
            battle.Logic().ActiveMonsterByType[static_cast<std::size_t>(MonsterActorTable::EMonsterType::Boss)];
        return bosses.empty() ? nullptr : bosses.front();
    }

    ShippedBattle battle;
};

TEST_F(ShippedStages, EachEndsOnceWithoutAFaultAndIsMostlyWonByWhoHasGrownUpToIt)
{
    // How far a player is when he reaches a stage and those after it.
    const struct
    {
        std::int32_t stageID;
        std::int32_t heroLevel;
        ShippedBattle::Gear weapon;
        std::optional<ShippedBattle::Gear> otherPieces;
    } Growth[] = {{10101, 1, {}, {}},
                  {10201, 10, {3, 10}, {{2, 10}}},
                  {10203, 13, {3, 10}, {{3, 10}}},
                  {10402, 18, {3, 15}, {{3, 10}}},
                  {10501, 31, {4, 20}, {{4, 15}}},
                  {10503, 37, {4, 20}, {{4, 20}}},
                  {10505, 43, {5, 25}, {{5, 20}}},
                  {10603, 49, {5, 30}, {{5, 30}}},
                  {FirstHardStage, 18, {3, 15}, {{3, 10}}}};
    std::int32_t wins = 0;
    std::int32_t seed = 0;
    std::set<std::string> scenes;
    for (const std::int32_t stageID : battle.StageIDs()) {
        SCOPED_TRACE(stageID);
        ++seed;
        const auto grown =
            std::ranges::upper_bound(Growth, stageID, {}, [](const auto& row) { return row.stageID; }) - 1;
        const ShippedBattle::Match match{.stageID = stageID,
                                         .heroID = 1 + seed / 2 % 2,
                                         .weaponID = seed % 2 != 0 ? ShippedBattle::Sword : ShippedBattle::Bow,
                                         .seed = seed,
                                         .heroLevel = grown->heroLevel,
                                         .weapon = grown->weapon,
                                         .otherPieces = grown->otherPieces};
        const ShippedBattle::Outcome first = battle.Play(match);
        wins += stageID < FirstHardStage && first.report.result ? 1 : 0;
        EXPECT_FALSE(first.report.monsterKillInfoList.empty() && first.report.totalDamage == 0);
        if (scenes.insert(DungeonTable::Find(stageID)->stageSceneName).second) // the others would tell nothing new
            EXPECT_EQ(battle.Play(match).hash, first.hash);
        EXPECT_NO_FAULTS();
    }
    EXPECT_GE(wins, 15) << "of 21 main stages; 18 are usual";
}

TEST_F(ShippedStages, TheFrameRateDecidesNothingAlsoWhereTriggersAddWaves)
{
    for (const std::int32_t stageID : {10102, 10103}) {
        const ShippedBattle::Match match{.stageID = stageID, .usesPad = false};
        battle.frameSeconds = Tarnwick::ClockManager::FrameTime;
        const Tarnwick::CompleteDungeonDesc first = battle.Play(match).report;
        battle.frameSeconds = 1.0 / 30;
        const Tarnwick::CompleteDungeonDesc second = battle.Play(match).report;
        EXPECT_EQ(second.totalDamage, first.totalDamage) << stageID;
        EXPECT_EQ(second.playTimeTick, first.playTimeTick) << stageID;
    }
}

TEST_F(ShippedStages, ANewPlayerWinsTheFirstWithAllStarsAndLosesTheFourth)
{
    const ShippedBattle::Outcome first = battle.Play({.stageID = 10101, .usesPad = false});
    EXPECT_TRUE(first.report.result);
    EXPECT_THAT(first.seconds, AllOf(Ge(DungeonTable::Find(10101)->starMissionCondition.back().Time), Le(180)));
    EXPECT_GT(first.level, 3);

    std::int32_t wins = 0;
    for (std::int32_t seed = 1; seed <= 3; ++seed)
        wins += battle.Play({.stageID = 10201, .seed = seed, .usesPad = false}).report.result ? 1 : 0;
    EXPECT_LE(wins, 1) << "of 3; one of ten is usual";
}

TEST_F(ShippedStages, TheBestEquipmentWinsTheFourthAndIsNotTooQuickForAStarOrReward)
{
    const ShippedBattle::Outcome outcome = battle.Play({.stageID = 10201,
                                                        .heroID = 2,
                                                        .weaponID = ShippedBattle::Bow,
                                                        .usesPad = false,
                                                        .heroLevel = 5,
                                                        .weapon = {4, 20},
                                                        .otherPieces = {{4, 20}}});
    const DungeonTable& stage = *DungeonTable::Find(10201);
    EXPECT_TRUE(outcome.report.result);
    EXPECT_GE(outcome.seconds, stage.clearRewardID.back().Time);
}

TEST_F(ShippedStages, ARevivalByAdSheltersTheHeroAndPushesMonstersAway)
{
    const auto ofRevival = {"Condition CheckResurrection", "Passive module Invincible", "Pushing zone"};
    EXPECT_THAT(battle.KindsNeverMet(), testing::IsSupersetOf(ofRevival));
    battle.Play({.stageID = 10202, .revivesOnce = true});
    EXPECT_THAT(battle.KindsNeverMet(), testing::Each(testing::Not(testing::AnyOfArray(ofRevival))));
}

TEST_F(ShippedStages, EachMonsterThatEntersThePortalCostsOneLife)
{
    battle.Begin({.stageID = 40101, .usesPad = false});
    std::set<const Actor*> entered; // who is still there
    std::int32_t lives = 0;
    while (battle.master.reports.empty()) {
        battle.PlayStep();
        std::set<const Actor*> inside;
        for (const MonsterActor* monster : battle.Logic().ActiveMonsterList) {
            if (monster->IsInsidePortal())
                inside.insert(monster);
        }
        lives += static_cast<std::int32_t>(
            std::ranges::count_if(inside, [&](const Actor* monster) { return !entered.contains(monster); }));
        entered = std::move(inside);
    }
    battle.Step(60);
    EXPECT_GT(lives, 0);
    EXPECT_EQ(battle.Hud().mainUIModel->DefenceModeLifeCount,
              std::min(lives, DungeonTable::Find(40101)->defenceModeLife))
        << "several may enter with the last one";
}

TEST_F(ShippedStages, TheWayBehindThePortalsBarrierLeadsRoundIt)
{
    battle.Begin({.stageID = 40101});
    engine::NavigationPath path;
    ASSERT_TRUE(engine::Navigation::FindPath({0, 0, -3}, {0, 0, -7}, engine::Navigation::AreaMask("Small"), path));
    EXPECT_GT(std::abs(path.Corners()[1].x), 3);
}

TEST_F(ShippedStages, TheBossOfTheLeagueComesBackOneLevelHigher)
{
    battle.desc.dungeonOverride.globalMonsterLevel = 24; // where the highest tier begins
    battle.Begin({.stageID = 30101, .usesPad = false});
    for (int step = 0; step < 1200 && FindBoss() == nullptr; ++step)
        battle.PlayStep();
    ASSERT_NE(FindBoss(), nullptr);
    ActorStatus& status = FindBoss()->Status();
    for (std::int32_t level = 24; level < 27; ++level) {
        ASSERT_EQ(status.Level(), level);
        const std::int32_t life = status.MaxHP();
        status.DealDamage(&battle.Player(), life);
        battle.Step(30);
        EXPECT_GT(status.MaxHP(), life);
    }
}

TEST_F(ShippedStages, TheBossOfTheLeagueRisesUntilTheStrongestHeroRunsOutOfTime)
{
    battle.desc.dungeonOverride.globalMonsterLevel = 24;
    battle.Begin({.stageID = 30101,
                  .weaponID = ShippedBattle::Bow,
                  .seed = 2,
                  .usesPad = false,
                  .heroLevel = 62,
                  .weapon = {5, 40},
                  .otherPieces = {{5, 40}}});
    std::int32_t level = 0;
    while (battle.master.reports.empty()) {
        battle.PlayStep();
        if (const MonsterActor* boss = FindBoss())
            level = boss->Status().Level();
    }
    EXPECT_GT(level, 50);
    EXPECT_LT(level, std::ssize(StatusTable::FindGroup("MONSTER_201")) - 15) << "cores and a guild add some levels";
}

TEST_F(ShippedStages, TheTutorialIsWonUnharmed)
{
    battle.Begin({.isTutorial = true});
    std::int32_t life = 0;
    for (int step = 0; step < 18'000 && battle.master.reports.empty(); ++step) {
        battle.PlayStep();
        if (const PlayerActor* player = battle.Logic().FindPlayer())
            ASSERT_GE(player->Status().HP(), std::exchange(life, player->Status().HP()));
    }
    ASSERT_EQ(battle.master.reports.size(), 1u);
    EXPECT_TRUE(battle.master.reports.front().result);
}

TEST_F(ShippedStages, ATriggerIsNoObstacle)
{
    battle.Begin({.stageID = 10103});
    EXPECT_FALSE(battle.Director().MapController().IsObstacle({0, 0, 0}));
    EXPECT_TRUE(battle.Director().MapController().IsObstacle({-6, 0, 9}));
}

TEST_F(ShippedStages, CanBeDrawn)
{
    for (const std::int32_t stageID : battle.StageIDs()) {
        battle.Begin({.stageID = stageID, .usesPad = false});
        for (int steps = 0; steps < 480 && battle.master.reports.empty();) {
            battle.PlayStep();
            steps += battle.Logic().IsPause() ? 0 : 1;
        }
        battle.TakePicture("stages/" + std::to_string(stageID));
        battle.Leave();
        battle.master.reports.clear();
    }
}

}
