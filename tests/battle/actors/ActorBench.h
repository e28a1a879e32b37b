#pragma once

#include "battle/combat/ShootingRange.h"

// The range where nobody acts, for tests that work an actor's parts by hand. Its boss has no skills either.
class ActorBench : public ShootingRange
{
protected:
    using EType = ActorStatus::EType;

    static constexpr float StepTime = 0.0166f;
    static constexpr std::size_t HeroRow = 0; // in DefaultStatusTable and StatusTable
    static constexpr std::size_t GruntRow = 1;
    static constexpr std::size_t BossRow = 2;

    ActorBench() { Tune("Boss", ""); }

    // Members of a monster's tuning as JSON, each with its comma.
    void Tune(const std::string& monster, const std::string& members)
    {
        battle.stage.Write("tuning/Monster/" + monster + "Constants.json",
                           "{" + members + R"("UseSimpleBT": true, "GraphName": "MonsterAI", "enemyDeadType": 1})");
    }
    void SetStatistics(std::size_t row, const SampleStage::Cells& cells)
    {
        battle.stage.SetCells("DefaultStatusTable", row, cells);
    }

    void AddEffect(const std::string& name)
    {
        battle.stage.Write("templates/" + name + ".json",
                           R"({"components": [
            {"CorvexSDK.Legacy.Game.EffectBehaviour": {}}, {"engine.ParticleSystem": {"duration": 100}}]})");
    }

    // After its entrance.
    MonsterActor& Enter(Vector3 position = {0, 0, -10}, std::int32_t id = SampleBattle::Grunt)
    {
        MonsterActor& monster = battle.Spawn(id, position);
        battle.RunUntil([&] { return monster.CanTarget(); });
        return monster;
    }
    MonsterActor& EnterBoss() { return Enter({0, 0, -10}, SampleBattle::Boss); }

    // Its object comes back from the pool.
    void Reincarnate(MonsterActor& monster, std::int32_t id = SampleBattle::Grunt)
    {
        monster.SetDelete(true);
        Step(2);
        ASSERT_EQ(&Enter({0, 0, -10}, id), &monster);
    }

    static void Hurt(Actor& victim, Actor* attacker, std::int32_t damage, bool isFixed = false)
    {
        FunctionContext hit = FunctionContext::Begin(true, true);
        (victim.Status().HasShield() ? hit.shieldDamage : hit.value) = damage;
        hit.fixDamageValue = isFixed;
        victim.OnHit(attacker, hit, "");
    }
};
