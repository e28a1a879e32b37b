/*
 * Checks the map of the sample stage: how it turns cells into positions, where it sees rocks,
 * edges and walls, how an endless map repeats its tiles, and how tiles and walls change with the
 * waves. Each test starts the battle with StartQuiet, after first editing the stage's tables and
 * scene text where it needs to. It then asks the MapController, the physics or the scene objects
 * for the result, in most cases after moving the hero or the waves on.
 */
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/map/MapController.h"
#include "battle/flow/stage/StageTest.h"
#include "engine/navigation/NavigationObstacle.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneManager.h"
#include "engine/world/Light.h"
#include "engine/world/Material.h"
#include "engine/world/MeshRenderer.h"

namespace {

using engine::Vector2Int;
using engine::Vector3;

class Map : public StageTest
{
protected:
    MapController& Ground() const { return battle.Director().MapController(); }
    // Puts the object first among the children that follow the searched text. A comma comes after
    // it, so that list must already hold another child for the JSON to stay valid.
    void AddToTile(const std::string& object) const
    {
        battle.stage.Replace("scenes/SampleStage.json", "40}}}],\n      \"children\": [",
                             "40}}}],\n      \"children\": [" + object + ",");
    }
    static bool IsRockAt(Vector3 position)
    {
        // Room for one collider is enough, since the answer depends on whether anything was found
        // and not on how much.
        std::array<engine::Collider*, 1> room{};
        return !engine::Physics::OverlapSphere(position, 0.1f, LevelDesign::ObstacleLayerMask(), room).empty();
    }
};

TEST_F(Map, KnowsItsCellsEdgesAndRocks)
{
    battle.StartQuiet();
    // Cells are 4 wide and cell c has its middle at 4 * c - 22: cell 5 gives -2, and z 18 gives
    // cell 10.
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
    // The hero has to walk far past the old borders, so the walls are made inactive, in two rounds
    // over both axes.
    for (int wall = 0; wall < 2; ++wall) {
        battle.stage.Replace("scenes/SampleStage.json", R"("layer": "XWall")", R"("active": false)");
        battle.stage.Replace("scenes/SampleStage.json", R"("layer": "ZWall")", R"("active": false)");
    }
    battle.StartQuiet();
    for (const Vector3 goal : {Vector3{125, 0, 5}, Vector3{125, 0, -75}, Vector3{-35, 0, 45}}) {
        // The exact comparison can end the loop because MoveTowards stops on the goal and does not
        // pass it.
        while (battle.Player().MC().Position() != goal)
            MoveHero(engine::MoveTowards(battle.Player().MC().Position(), goal, 2));
        // The goals are {5, 0, 5} shifted by whole tiles of 40, such as 125 = 5 + 3 * 40, so the
        // rock at {8, 0, 8} must turn up again at the same offset.
        const Vector3 rock = goal + Vector3{3, 0, 3};
        EXPECT_TRUE(IsRockAt(rock)) << goal.x << ", " << goal.z;
        EXPECT_TRUE(Ground().IsObstacle(rock));
        EXPECT_FALSE(Ground().IsOutsideMap(goal));
    }

    // A blink passes the place that would have moved the tiles on.
    for (const float z : {15.0f, -15.0f, -25.0f})
        MoveHero({5, 0, z});
    // One tile down from the first rock: 8 - 40 = -32.
    EXPECT_TRUE(IsRockAt({8, 0, -32}));
}

TEST_F(Map, EveryTileTakesTheColoursOfItsWavesTimeOfDay)
{
    battle.stage.Write("world/materials/Grass.json", R"({"_BaseColor": "#FFFFFF"})");
    battle.stage.SetCells("DungeonTable", 0, {{"timeOfDayKey", "Meadow"}, {"infiniteType", "InfiniteHorizontal"}});
    battle.stage.Write("tuning/TimeOfDayConstants.json", R"({
        "m_timeOfDayDatas": {
            "Noon": {"MaterialDatas": {"Grass": {"r": 0, "g": 0.8, "b": 0, "a": 1}}, "ShadowStrength": 0.75},
            "Night": {"MaterialDatas": {"Grass": {"r": 0, "g": 0.2, "b": 0, "a": 1}}, "ShadowStrength": 0.25}},
        "m_timeOfDayWaveDatas": {"Meadow": [{"key": "Noon"}, {"key": "Night", "lerpTime": 0.4}]}})");
    AddToScene(R"({"name": "Sun", "tag": "Main Light", "components": [{"engine.Light": {}}]})");
    AddToTile(R"({"name": "Lawn", "tag": "Lawn",
        "components": [{"engine.MeshRenderer": {"materials": ["Materials/Grass"]}}]})");
    battle.StartQuiet();
    const auto greens = [] {
        std::vector<float> found;
        for (const engine::SceneObject* lawn : engine::SceneManager::FindAllWithTag("Lawn"))
            found.push_back(lawn->GetComponent<engine::MeshRenderer>()->SharedMaterial()->GetColor("_BaseColor").g);
        return found;
    };
    // Two values, because the tile with the lawn is laid twice on this map.
    EXPECT_THAT(greens(), testing::ElementsAre(0.8f, 0.8f));
    GoToWave(2);
    // At 60 steps a second this is 0.2 s, half of lerpTime, so green is midway between 0.8 and
    // 0.2. The next 13 steps pass the full 0.4 s.
    battle.Step(12);
    EXPECT_THAT(greens(), testing::Each(testing::FloatNear(0.5f, 0.03f)));
    battle.Step(13);
    EXPECT_THAT(greens(), testing::Each(0.2f));
    EXPECT_EQ(engine::SceneManager::Find("Sun")->GetComponent<engine::Light>()->ShadowStrength(), 0.25f);
}

TEST_F(Map, WallsStandInTheirWavesOnly)
{
    const std::string inWave2 = R"({"m_objectVisibleHandler": {"m_visibleWave": 2, "m_invisibleWave": 3}})";
    AddToTile(R"({"name": "Gate", "layer": "PortalWall", "position": {"x": -10},
        "components": [{"engine.BoxCollider": {}}, {"PortalWall": )" +
              inWave2 + "}]}");
    AddToTile(R"({"name": "Fence", "layer": "MonsterWall", "position": {"x": 10},
        "components": [{"engine.BoxCollider": {}}, {"engine.NavigationObstacle": {}}, {"MonsterWall": )" +
              inWave2 + "}]}");
    battle.StartQuiet();
    // The fence can be found before its wave has come: its collider and obstacle are switched,
    // while the object stays.
    const engine::SceneObject& fence = *engine::SceneManager::Find("Fence");
    for (const int wave : {1, 2, 3}) {
        GoToWave(wave);
        EXPECT_EQ(Ground().IsInsidePortalWall({-10, 0, 0}), wave == 2);
        EXPECT_EQ(fence.GetComponent<engine::Collider>()->IsEnabled(), wave == 2);
        EXPECT_EQ(fence.GetComponent<engine::NavigationObstacle>()->IsEnabled(), wave == 2);
        // A wall for monsters does not count as an obstacle, not even in wave 2 while its collider
        // is on.
        EXPECT_FALSE(Ground().IsObstacle({10, 0, 0}));
    }
}

}
