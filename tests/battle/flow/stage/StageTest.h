/*
 * Gives the stage tests a battle and the steps they share. Objects and event waves are written
 * into the stage's data before the start; after it, the running battle is moved on by wave or by
 * the hero's position. GoToWave and MoveHero step the battle themselves, so time passes in them.
 */
#pragma once

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/director/LevelDesign.h"
#include "support/TestLog.h"
#include "support/game/battle/SampleBattle.h"

// The sample stage, for tests that change its waves and its scene.
class StageTest : public testing::Test
{
protected:
    using EState = LevelDesign::EState;

    // A root of the stage's scene, as JSON.
    void AddToScene(const std::string& object) const
    {
        // The comma after the object needs at least one root to be there already.
        battle.stage.Replace("scenes/SampleStage.json", R"("children": [)", R"("children": [)" + object + ",");
    }
    void AddEventWave(const std::string& id, SampleStage::Cells cells = {})
    {
        // merge keeps entries that are already in cells, so a caller's values win over these
        // defaults.
        cells.merge(SampleStage::Cells{{"ID", id}, {"targetKillCount", ""}, {"spawnCount", "1"}, {"startDelay", "0"}});
        battle.stage.AddRowLike("WaveTable/Sample", 0, cells);
    }
    // To the beginning of its start delay.
    void GoToWave(std::int32_t wave)
    {
        // Goes wave by wave, since a wave is skipped from the Battle state and the change takes
        // some steps to arrive.
        while (battle.Director().CurrentWave() < wave) {
            const std::int32_t from = battle.Director().CurrentWave();
            battle.RunUntil([this] { return battle.Director().State() == EState::Battle; });
            battle.Director().SkipWave();
            battle.RunUntil([&] { return battle.Director().CurrentWave() > from; });
        }
    }
    std::size_t MonsterCount() const { return battle.Logic().ActiveMonsterList.size(); }
    void MoveHero(engine::Vector3 position)
    {
        battle.Player().MC().SetPosition(position);
        // Gives triggers, tiles and walls a few steps to notice the new place.
        battle.Step(3);
    }

    SampleBattle battle;
};
