/*
 * Checks two duties of a cut scene: telling its owner that the played timeline has ended, and
 * switching on the battle's main light. The first test runs on a manual clock without a battle;
 * the second calls the cut scene before and after a battle starts.
 */
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/animation/TimelinePlayer.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/scene/Template.h"
#include "engine/world/Light.h"
#include "features/heroes/arrival/CutSceneObject.h"
#include "support/game/battle/SampleBattle.h"

namespace {

using Tarnwick::UI::CutSceneObject;

TEST(CutScene, TellsItsLatestOwnerOnce)
{
    ManualClock clock;
    engine::ComponentRegister::Add<CutSceneObject, engine::TimelinePlayer>();
    engine::SceneObject& object = engine::Template(R"({"components": [
        {"engine.TimelinePlayer": {"duration": 0.1}}, {"Tarnwick.UI.CutSceneObject": {"m_playable": "."}}]})",
                                                   "Test")
                                      .Instantiate();
    auto& scene = *object.GetComponent<CutSceneObject>();
    std::string told;
    scene.Init([&told] { told += "first"; });
    scene.Init([&told] { told += "second"; });
    scene.Play();
    // The timeline lasts 0.1 seconds, so these ten frames have to outlast it for the callback to
    // come.
    clock.RunFrames(10);
    EXPECT_EQ(told, "second");
}

TEST(CutScene, SwitchesTheMainLightOnWhereThereIsOne)
{
    SampleBattle battle;
    // No battle has started yet, so this call has to get by without a main light.
    engine::SceneObject::Create("Early").AddComponent<CutSceneObject>().ActivateMainLight();

    battle.Start(); // which switches it off
    const engine::SceneObject& light = battle.Logic().MainLight()->Object();
    ASSERT_FALSE(light.IsActive());
    engine::SceneObject::Create("Scene").AddComponent<CutSceneObject>().ActivateMainLight();
    EXPECT_TRUE(light.IsActive());
}

}
