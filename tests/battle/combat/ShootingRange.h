/*
 * Provides a quiet battle for testing shots, with a log of every hit that the global hit event
 * reports. A test changes the stage, calls Start, places grunts, builds shot data with Make, Ball
 * or Bullet, fires it and advances with Step. HitsOn then tells in which steps an actor was
 * struck. Shots refer to their data and to the shared reaction by address, so the fixture owns
 * both.
 */
#pragma once

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/combat/hits/FunctionContext.h"
#include "battle/combat/shots/ProjectileBase.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "gamedesign/battle/combat/ReactionInfo.h"
#include "support/TestLog.h"
#include "support/game/battle/SampleBattle.h"

#include <gmock/gmock.h>

using engine::Vector3;
using testing::ElementsAre;
using testing::IsEmpty;

MATCHER_P2(IsNear, expected, tolerance, "")
{
    *result_listener << "which is (" << arg.x << ", " << arg.y << ", " << arg.z << ")";
    return Distance(arg, expected) <= tolerance;
}

inline auto IsAt(Vector3 expected, float tolerance = 0.001f)
{
    return IsNear(expected, tolerance);
}

// A battle in which nobody acts: the hero stands at the origin and faces +z, grunts stand still and take any number of
// hits. Walls begin 19.5 from the origin. Change `battle.stage` first, then Start.
class ShootingRange : public testing::Test
{
    // Members are destroyed in reverse order of declaration, so this has to stay above `battle`.
    // Each pointer to void still destroys its object as the type it was made with.
    std::vector<std::shared_ptr<void>> m_data; // outlives the battle

protected:
    using CollisionInfo = ProjectileData::CollisionInfo;
    using ECondition = ProjectileData::ProjectileOptionData::EOptionCondition;

    static constexpr std::string_view AnyEffect = "FX_Common_SpawnAlert";

    // The victim is a plain pointer and does not keep the actor alive, so follow it only while the
    // battle still has that actor.
    struct Strike
    {
        int step;
        const Actor* victim;
        std::int32_t damage;
    };

    ShootingRange()
    {
        reaction.dealDamage.IsEnabled = true;
        battle.stage.TakeShipped("world");
        battle.stage.SetCells("MonsterActorTable/Sample", 0, {{"rotateSpeed", "0"}});
        battle.stage.SetCells("DefaultStatusTable", 1, {{"maxHP", "1000000"}, {"moveSpeed", "0"}});
        battle.stage.Write("tuning/Monster/GruntConstants.json",
                           R"({"UseSimpleBT": true, "GraphName": "MonsterAI", "enemyDeadType": 1})");
        // With a sight range of 0 the hero finds no target by itself, so it neither walks off nor
        // attacks.
        battle.stage.Replace("tuning/Weapon/Sword01Constants.json", R"("sightRange": 20, "autoSightRange": 20)",
                             R"("sightRange": 0, "autoSightRange": 0)");
    }

    void Start()
    {
        battle.StartQuiet();
        Hero().MC().SetPosition({});
        Hero().MC().SetRotation({});
        // Counting begins after the quiet start, so nothing that happened during it shows up in
        // the log. This also lets a test call Start again for another round.
        steps = 0;
        strikes.clear();
        // Assigning replaces the subscription of an earlier Start; a second one kept alongside
        // would log each hit twice.
        m_listening = GlobalSkillEventManager::Instance().HitEvent.Subscribe(
            [this](Actor*, Actor& victim, const FunctionContext& hit) {
                strikes.push_back({steps, &victim, hit.value});
            });
    }

    void Step(int count = 1)
    {
        for (int i = 0; i < count; ++i) {
            // Counted before the battle moves, so hits in the first step are logged as 1 and those
            // made by Fire itself, before any step, as 0.
            ++steps;
            battle.Step();
        }
    }

    GameLogicManager& Logic() const { return battle.Logic(); }
    PlayerActor& Hero() const { return battle.Player(); }

    // It can be hit at once.
    MonsterActor& Grunt(Vector3 position)
    {
        MonsterActor& grunt = battle.Spawn(SampleBattle::Grunt, position);
        grunt.InitState();
        return grunt;
    }

    template <class Data>
    Data& Make()
    {
        // The vector holds pointers, so the reference stays valid when later calls make it grow.
        return *static_cast<Data*>(m_data.emplace_back(std::make_shared<Data>()).get());
    }

    // A ball of radius 0.5 at height 1 that lasts a minute and hits nobody twice.
    template <class Data = NormalProjectileData>
    Data& Ball()
    {
        Data& data = Make<Data>();
        data.duration = data.interval = 60;
        data.radius = 0.5f;
        data.positionOffset = Vector3::Up();
        return data;
    }

    NormalProjectileData& Bullet(float speed)
    {
        NormalProjectileData& data = Ball();
        data.moveType = NormalProjectileData::EMoveType::Fly;
        data.flySpeed = speed;
        return data;
    }

    template <class Option>
    static Option& AddOption(ProjectileData& data, ECondition condition)
    {
        const auto option = std::make_shared<Option>();
        option->optionCondition = condition;
        data.ProjectileOptions.push_back(option);
        return *option;
    }

    static CollisionInfo Blast(float range)
    {
        // The offset of -1 takes the blast from the ball's height of 1 down to the ground, from
        // where it covers a full circle.
        return {.offset = {0, -1, 0}, .angle = 360, .range = range, .height = 3};
    }

    // Its first step is skipped.
    engine::Ref<ProjectileBase> Fire(const ProjectileData& data, Actor* caster = nullptr)
    {
        // The description takes the addresses of `data` and `reaction`, so both must outlive the
        // shot. Use Make for data, not a local object.
        return Logic().CreateProjectile(
            {.caster = caster != nullptr ? caster : &Hero(), .projectileData = &data, .reactionInfo = &reaction});
    }

    // The steps in which it was hit; 0 is before the first.
    std::vector<int> HitsOn(const Actor& victim) const
    {
        std::vector<int> found;
        for (const Strike& strike : strikes) {
            if (strike.victim == &victim)
                found.push_back(strike.step);
        }
        return found;
    }

    ReactionInfo reaction; // of every shot
    SampleBattle battle;
    int steps = 0;
    std::vector<Strike> strikes;

private:
    // Declared last and so destroyed first: the callback writes to `strikes` and must be gone
    // before that is.
    engine::Subscription m_listening;
};
