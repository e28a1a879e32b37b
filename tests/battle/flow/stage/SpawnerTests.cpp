/*
 * Checks where and when spawners put monsters. Some tests ask a spawner for points through Place
 * and compare them with the configured areas. Others book monsters through Book, let time pass and
 * watch both the list of active monsters and the count in the scheduler they booked for. That
 * count is how a spawner tells the scheduler about monsters that have gone or will not come. Area
 * and delay settings are written before StartQuiet.
 */
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/clocks/ClockManager.h"
#include "battle/flow/map/MapController.h"
#include "battle/flow/spawning/Spawner.h"
#include "battle/flow/stage/StageTest.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/flow/waves/SpawnScheduler.h"
#include "gamedesign/battle/combat/FunctionData.h"
#include "gamedesign/tables/SpawnTable.h"

namespace {

using engine::Vector3;
using ESpawnType = SpawnTable::ESpawnType;

class Spawners : public StageTest
{
protected:
    // Asks for positions straight from the spawner of the given type, without booking anything.
    // The list of rings must be as long as the list of keys, so it is sized from it and filled
    // with zeros.
    std::vector<Spawner::SpawnPointInfo> Place(ESpawnType type, const std::vector<std::string>& keys, int count)
    {
        const std::vector<std::uint8_t> rings(keys.size());
        return battle.Director().GetSpawner(type).MakeSpawnPoints(
            {{}, count, WaveTable::ESpawnCountMethod::SumOrder, rings, keys, 1});
    }
    // Books monsters of the first Sample_Grunt row with the ring spawner, as wave 1 would. The
    // caller shares the scheduler with the booking and can follow its count.
    std::shared_ptr<SpawnScheduler> Book(int count)
    {
        auto scheduler = std::make_shared<SpawnScheduler>(
            SpawnScheduler{SpawnTable::FindGroup("Sample_Grunt").front(), count, count});
        const WaveTable& wave = battle.Director().GetWaveData(1);
        EXPECT_TRUE(Rings().Reserve(wave, wave, scheduler, 0, count));
        return scheduler;
    }
    Spawner& Rings() const { return battle.Director().GetSpawner(ESpawnType::CircleArea); }
};

TEST_F(Spawners, ABookingWaitsWarnsAndWaitsAgain)
{
    battle.stage.SetCells("SpawnTable/Sample", 0, {{"waitingTime", "0.5"}});
    battle.stage.Replace("tuning/InGameConstants.json", "{", R"({"SpawnDelay": 1,)");
    battle.StartQuiet();
    Book(2);
    // Draws from a copy of the battle's generator, so looking ahead does not change what the
    // battle will draw. A different value later means that the spawner has drawn numbers, which it
    // does when it places the monsters.
    const auto nextDraw = [this] { return CorvexSDK::Well512(battle.Logic().Randomizer()).NextDouble(); };
    const double before = nextDraw();
    int placedIn = 0;
    int update = 0;
    // The update is counted only while no monster is there, so the final value is the number of
    // the update that brought them. The bound of 200 ends the loop if none come.
    while (MonsterCount() == 0 && ++update < 200) {
        Rings().CustomUpdate(Tarnwick::ClockManager::FrameTime);
        if (placedIn == 0 && nextDraw() != before)
            placedIn = update;
    }
    // Waiting 0.5 s takes 30 updates of 1/60 s, and the points are drawn in the one after.
    EXPECT_EQ(placedIn, 31);
    // The SpawnDelay of 1 s adds 60 updates: 30 + 60 + 1 = 91.
    EXPECT_EQ(update, 91);
    ASSERT_EQ(MonsterCount(), 2u);
    const MonsterActor& grunt = *battle.Logic().ActiveMonsterList[0];
    EXPECT_EQ(grunt.Status().HP(), 100);
    const Vector3 toHero = battle.Player().MC().Position() - grunt.MC().Position();
    EXPECT_LT(engine::Angle(grunt.MC().Forward(), toHero), 1);
}

TEST_F(Spawners, ABookingWaitsWhileTheFieldIsFull)
{
    battle.stage.Replace("tuning/InGameConstants.json", "{", R"({"SpawnMaxCount": 2,)");
    battle.StartQuiet();
    Book(2); // both while there is room
    // The field holds two at most, so this third monster has to wait until one of the others is
    // gone.
    const auto last = Book(1);
    battle.Step(40);
    ASSERT_EQ(MonsterCount(), 2u);
    battle.Logic().ActiveMonsterList[0]->OnDelete();
    battle.Step(40);
    EXPECT_EQ(MonsterCount(), 2u) << "the third has taken its place";
    battle.Logic().ActiveMonsterList[0]->OnDelete();
    battle.Step(40);
    EXPECT_EQ(MonsterCount(), 1u);
    // The monster still alive is the one booked last, so its scheduler goes on counting it until
    // it is deleted too.
    EXPECT_EQ(last->count, 1);
    battle.Logic().ActiveMonsterList[0]->OnDelete();
    battle.Step(2);
    EXPECT_EQ(last->count, 0) << "whoever lives for the second time also makes room for another";
}

TEST_F(Spawners, ARingDrawsItsSectorsByHalves)
{
    battle.StartQuiet();
    // The expected sectors hold for this seed and for this order of draws. A further draw before
    // or between the points would change them.
    battle.Logic().Randomizer().SetSeed(7);
    const auto points = Place(ESpawnType::CircleArea, {"Ring"}, 3);
    ASSERT_EQ(points.size(), 3u);
    // The first point lies 6 from the middle, halfway through sector 31 of 37: 31.5 * 360 / 37 is
    // about 306.5 degrees clockwise from forward.
    EXPECT_LT(engine::Distance(points[0].position, {-4.824f, 0, 3.568f}), 0.002f);
    const float sector = 360.0f / 37;
    // The other two lie in sectors 16 and 24, so they are 15 and 7 sectors away from the first,
    // about 146 and 68 degrees.
    EXPECT_NEAR(engine::Angle(points[0].position, points[1].position), (31 - 16) * sector, 0.1f);
    EXPECT_NEAR(engine::Angle(points[0].position, points[2].position), (31 - 24) * sector, 0.1f);
}

TEST_F(Spawners, EveryKindKeepsToItsAreaAndOffRocks)
{
    battle.stage.Write("tuning/SpawnerAreaConstants.json", R"({
        "CircleDict": {"Ring": {"direction": 4, "intervalRange": 6}, "Upper": {"direction": 0, "intervalRange": 11}},
        "SquareDict": {"North": {"direction": 0, "distance": 8, "width": 20, "height": 4}},
        "GridAreaDict": {"Corner": {"startGrid": {"x": 7, "y": 7}, "areaSize": {"x": 2, "y": 2}}},
        "GridPointGroupDict": {"Post": {"gridPoints": [{"x": 2, "y": 2}], "gridPointColumn": 2}}})");
    battle.StartQuiet();
    // With the hero at the origin, his place and the empty centre passed by Place are the same,
    // and the areas below can be given in world coordinates.
    MoveHero({});
    const struct
    {
        ESpawnType type;
        std::string key;
        int count;
        engine::Bounds area;
    } cases[] = {{ESpawnType::CircleArea, "Upper", 12, engine::Bounds::FromMinMax({-11, 0, -1}, {11, 0, 11})},
                 {ESpawnType::SquareArea, "North", 12, engine::Bounds::FromMinMax({-10, 0, 6}, {10, 0, 12})},
                 {ESpawnType::GridArea, "Corner", 8, engine::Bounds::FromMinMax({4, 0, 4}, {16, 0, 16})},
                 {ESpawnType::GridPointGroup, "Post", 4, engine::Bounds::FromMinMax({-16, 0, -16}, {-12, 0, -12})}};
    for (const auto& [type, key, count, area] : cases) {
        const auto points = Place(type, {key}, count);
        EXPECT_EQ(std::ssize(points), count) << key;
        for (const Spawner::SpawnPointInfo& point : points) {
            // The small margin takes up rounding at the borders and gives the flat boxes some
            // height.
            EXPECT_TRUE(area.Grown(0.01f).Contains(point.position))
                << key << ": " << point.position.x << ", " << point.position.z;
            EXPECT_FALSE(battle.Director().MapController().IsObstacle(point.position)) << key;
        }
    }
}

TEST_F(Spawners, AreasGiveWayToTheHeroAndToWalls)
{
    battle.stage.Write("tuning/SpawnerAreaConstants.json", R"({
        "CircleDict": {"Ring": {"direction": 4, "intervalRange": 6}},
        "SquareDict": {"AtWall": {"direction": 3, "distance": 18, "width": 8, "height": 8, "ignoreWhenWallOverlap": true},
                       "Cut": {"direction": 4, "distance": 18, "width": 8, "height": 8}},
        "GridAreaDict": {"Edges": {"startGrid": {"x": 2, "y": 2}, "areaSize": {"x": 7, "y": 7},
            "ignoreSize": {"x": 24, "y": 24}, "ignorePlayerArea": true, "ignorePlayerRadius": 1, "split4Way": true}},
        "GridPointGroupDict": {"Beside": {"subType": 1, "gridPoints": [{"x": 4, "y": 0}, {"x": 1, "y": 1}],
            "SortByPlayerDistance": true, "lookPlayer": true, "gridPointOffset": 2},
            "Wide": {"subType": 1, "gridPoints": [{"x": 0, "y": 0}], "lookPlayer": true, "gridPointOffset": 3,
            "gridPointColumn": 9}}})");
    battle.StartQuiet();
    MoveHero({-14, 0, 2});
    // Both squares reach from 18 - 4 = 14 to 22 and so past the wall at 19.5. AtWall is dropped
    // for that, while Cut keeps the part inside, 14 to 19.5, which is 16.75 give or take 2.75.
    const auto cut = Place(ESpawnType::SquareArea, {"AtWall", "Cut"}, 4);
    EXPECT_EQ(cut.size(), 4u);
    for (const Spawner::SpawnPointInfo& point : cut)
        EXPECT_NEAR(point.position.x, 16.75f, 2.75f);

    // Cells 2 to 9 cover -16 to 16 and the inner 24 by 24 is left out, so four bands of width 4
    // remain. The hero at x -14 stands in the left one, which must stay empty.
    const auto edges = Place(ESpawnType::GridArea, {"Edges"}, 12);
    EXPECT_EQ(edges.size(), 12u);
    for (const Spawner::SpawnPointInfo& point : edges)
        EXPECT_TRUE(point.position.x >= 12 || std::abs(point.position.z) >= 12) << "the hero is in the left band";

    const auto files = Place(ESpawnType::GridPointGroup, {"Beside"}, 4);
    ASSERT_EQ(files.size(), 4u);
    // These points are counted in cells from the hero at {-14, 0, 2}: one cell each way gives
    // {-10, 0, 6}. It comes before {4, 0}, although that is listed first.
    EXPECT_LT(engine::Distance(files[0].position, {-10, 0, 6}), 0.01f) << "the nearer point comes first";
    EXPECT_LT(engine::Distance(files[2].position, {2, 0, 2}), 0.01f);
    // The second in the file stands gridPointOffset = 2 nearer to the hero than the first, at x 2
    // - 2 = 0.
    EXPECT_LT(engine::Distance(files[3].position, {0, 0, 2}), 0.01f) << "the file points at the hero";

    // Nine columns 3 apart span 8 * 3 = 24, more than there is room for between the hero and the
    // left wall.
    for (const Spawner::SpawnPointInfo& point : Place(ESpawnType::GridPointGroup, {"Wide"}, 9))
        EXPECT_LE(std::max(std::abs(point.position.x), std::abs(point.position.z)), 19)
            << "half a monster off the wall";
}

TEST_F(Spawners, ASummonedBossWithoutRoomComesBesideTheHeroWithItsCallersLife)
{
    battle.StartQuiet();
    MonsterActor& caller = battle.Spawn(SampleBattle::Grunt, {15, 0, -15});
    caller.Status().SetHPRate(0.5f);
    FunctionData::SpawnMonster order;
    order.monsterID = SampleBattle::Boss;
    order.spawnCount = 1;
    order.spawnAreaMethod = WaveTable::ESpawnCountMethod::SumOrder;
    order.spawnAreaKeys = {"Ring"};
    order.inheritanceType = FunctionData::SpawnMonster::EInheritanceType::HPRate;
    // The order's centre at x 100 is far outside the map, so the ring offers no valid place and
    // the spawner has to fall back on the hero's side.
    Rings().Spawn(&caller, order, {100, 0, 0}, 0, nullptr);
    Rings().CustomUpdate(0);
    ASSERT_EQ(MonsterCount(), 2u);
    const MonsterActor& boss = *battle.Logic().ActiveMonsterList[1];
    EXPECT_EQ(boss.MC().Position(), battle.Player().MC().Position() + Vector3::Forward());
    // Half of the boss's 800 life, after the caller's rate of 0.5.
    EXPECT_EQ(boss.Status().HP(), 400);

    battle.RunUntil([&] { return boss.Status().HP() < 400; });
    EXPECT_EQ(battle.Logic().Cache().PlayerDamageRecord.TotalDamage, 0) << "only monsters of waves count for the score";
}

TEST_F(Spawners, ThoseThatNeverComeGoBackToTheScheduler)
{
    battle.StartQuiet();
    const auto cancelled = Book(3);
    battle.Director().CancelSpawnerReservation();
    EXPECT_EQ(cancelled->count, 0);

    // Out here the ring around the hero has no place on the map, so the three are given up and the
    // scheduler gets its count back without a monster appearing.
    MoveHero({100, 0, 0});
    const auto withoutRoom = Book(3);
    battle.Step(60);
    EXPECT_EQ(withoutRoom->count, 0);
    EXPECT_EQ(MonsterCount(), 0u);
}

}
