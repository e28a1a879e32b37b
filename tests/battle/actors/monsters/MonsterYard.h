#pragma once

#include "battle/action/ActionPlayer.h"
#include "battle/actors/monsters/MonsterAI.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "support/game/battle/SampleBattle.h"

#include <gtest/gtest.h>

// A quiet sample battle whose hero stands at the origin, sees nobody and cannot be killed, and a wolf that has every
// action that a monster can play. Tests give the wolf its tuning before they start.
class MonsterYard : public testing::Test
{
protected:
    static constexpr std::int32_t Wolf = 110;
    static constexpr float StepTime = 0.0166f;
    static constexpr std::string_view ByList = R"("UseSimpleBT": true, "GraphName": "MonsterAI")";
    static constexpr std::string_view ByGraph = R"("GraphName": "GroggyMonsterAI")";

    MonsterYard();

    // Members of its tuning, as JSON.
    void Tune(std::string_view members, std::string_view drive = ByList, const std::string& name = "Wolf");
    void SetRow(const SampleStage::Cells& cells) { battle.stage.SetCells("MonsterActorTable/Sample", 2, cells); }
    void TuneBattle(std::string_view members);
    // One for "SkillDataArray": kind "Normal", "Charge" …, whose actions begin with the key.
    static std::string Skill(std::string_view kind, std::string_view key, std::string_view members);
    // The skills, and a schedule of just the one with that key, which then waits for long.
    static std::string Using(std::string_view key, std::string_view skills);

    void Start();
    // Facing the hero, after its entrance.
    MonsterActor& Enter(engine::Vector3 position, std::int32_t id = Wolf);

    // The key of its present action.
    static std::string ActionOf(const Actor& actor);
    // The keys of those that it begins until the condition holds, between spaces.
    std::string ActionsUntil(const Actor& actor, engine::FunctionRef<bool()> condition);
    void RunUntilAction(const Actor& actor, std::string_view key);
    float SecondsUntil(engine::FunctionRef<bool()> condition);

    SampleBattle battle;
};
