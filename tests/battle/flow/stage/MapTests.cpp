#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/map/MapController.h"
#include "battle/flow/stage/StageTest.h"
#include "engine/physics/Physics.h"

namespace {

using engine::Vector2Int;
using engine::Vector3;

class Map : public StageTest
{
protected:
    MapController& Ground() const { return battle.Director().MapController(); }
    static bool IsRockAt(Vector3 position)
    {
        std::array<engine::Collider*, 1> room{};
        return !engine::Physics::OverlapSphere(position, 0.1f, LevelDesign::ObstacleLayerMask(), room).empty();
    }
};

TEST_F(Map, KnowsItsCellsEdgesAndRocks)
{
    battle.StartQuiet();
    EXPECT_EQ(Ground().ConvertWorldPosition({5, 5}, false), (Vector3{-2, 0, -2}));
    EXPECT_EQ(Ground().ConvertGridCoordinate({-2, 0, 18}), (Vector2Int{5, 10}));
    EXPECT_TRUE(Ground().IsObstacle({8.5f, 0, 7.5f}));
    EXPECT_FALSE(Ground().IsObstacle({9.5f, 0, 8}));
    EXPECT_FALSE(Ground().IsOutsideMap({19, 0, -19}));
    EXPECT_TRUE(Ground().IsOutsideMap({0, 0, 19.8f}));
    EXPECT_LT(Ground().FindSpawnableEdge({24, 0, 0}).x, 19.5f);
}

TEST_F(Map, AnEndlessOneLaysItsTilesAheadOfTheHero)
{
    battle.stage.SetCells("DungeonTable", 0, {{"infiniteType", "InfiniteAll"}});
    for (int wall = 0; wall < 2; ++wall) {
        battle.stage.Replace("scenes/SampleStage.json", R"("layer": "XWall")", R"("active": false)");
        battle.stage.Replace("scenes/SampleStage.json", R"("layer": "ZWall")", R"("active": false)");
    }
    battle.StartQuiet();
    for (const Vector3 goal : {Vector3{125, 0, 5}, Vector3{125, 0, -75}, Vector3{-35, 0, 45}}) {
        while (battle.Player().MC().Position() != goal)
            MoveHero(engine::MoveTowards(battle.Player().MC().Position(), goal, 2));
        const Vector3 rock = goal + Vector3{3, 0, 3};
        EXPECT_TRUE(IsRockAt(rock)) << goal.x << ", " << goal.z;
        EXPECT_TRUE(Ground().IsObstacle(rock));
        EXPECT_FALSE(Ground().IsOutsideMap(goal));
    }
}

}
