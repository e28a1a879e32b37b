/*
 * Checks that pooled objects are reused and that references to them end at the right moment. One
 * test drives a native pool of its own; the others use the pools of a running battle for effects,
 * events, passives and monsters. The usual path is to spawn, keep a reference, give the object
 * back and spawn again, comparing addresses to see whether the same instance returns. An address
 * staying the same does not keep a reference alive: that ends when the object changes hands.
 */
#include "battle/action/EventBase.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/combat/passives/Passive.h"
#include "battle/effects/EffectBehaviour.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/pools/CasterHandle.h"
#include "battle/flow/pools/ObjectPool.h"
#include "engine/scene/SceneManager.h"
#include "engine/world/Light.h"
#include "support/TestLog.h"
#include "support/game/battle/SampleBattle.h"

namespace {

using CorvexSDK::NativeObjectPool;
using CorvexSDK::Legacy::Game::EffectBehaviour;
using engine::Ref;
using engine::SceneObject;
using engine::Vector3;

struct Pebble : CorvexSDK::PooledObject
{
};

TEST(NativeObjectPool, HandsOutWhatCameBackLastAndEndsItsReferences)
{
    const ManualClock clock;
    auto& pool = NativeObjectPool<Pebble>::Instance();
    // Before Init the pool has nothing to copy from, so it returns null and logs a fault.
    EXPECT_EQ(pool.Spawn(), nullptr);
    EXPECT_FAULTS("Cannot spawn clone before init");

    pool.Init(SceneObject::Create("Pools"), "Pebble", 10);
    Pebble* first = pool.Spawn();
    Pebble* second = pool.Spawn();
    const Ref<Pebble> whileOut = second;
    first->Despawn();
    second->Despawn();
    // Giving the same object back twice must not file it twice, or two later spawns would share
    // one instance.
    second->Despawn();
    const Ref<Pebble> whileIdle = second;
    EXPECT_FALSE(whileOut);
    // The object returned last comes out first. Spawning it also ends whileIdle, so a reference
    // taken while it lay in the pool does not carry over to its next use.
    EXPECT_EQ(pool.Spawn(), second);
    EXPECT_FALSE(whileIdle);
    EXPECT_EQ(pool.Spawn(), first) << "what was given back twice is handed out once";

    const Ref<Pebble> stillOut = first;
    // The pool is reached through a shared instance, so it is disposed here. That ends objects
    // still handed out and removes the pool's scene object.
    pool.Dispose();
    EXPECT_FALSE(stillOut);
    EXPECT_EQ(engine::SceneManager::Find("NativePool (Pebble)"), nullptr);
}

class Pools : public testing::Test
{
protected:
    static constexpr std::string_view Effect = "FX_Common_SpawnAlert";

    Pools() { battle.StartQuiet(); }
    static Tarnwick::IObjectPool& Pool() { return GameLogicHandler::ObjectPool(); }

    SampleBattle battle;
};

TEST_F(Pools, AnInstanceIsPlacedFiledAndUsedAgain)
{
    engine::Transform& parent = SceneObject::Create("Parent").GetTransform();
    parent.SetPosition({10, 0, 0});
    EffectBehaviour* effect = Pool().Spawn<EffectBehaviour>(Effect, {1, 0, 0}, {}, &parent);
    // The given position is local to the parent: 10 + 1 = 11.
    EXPECT_EQ(effect->GetTransform().Position(), (Vector3{11, 0, 0}));

    const Ref<EffectBehaviour> component = effect;
    // References to the component and to its scene object behave differently. Despawning ends the
    // first, while the object lives on, inactive, for the next use.
    const Ref<SceneObject> object = effect->Object();
    Pool().Despawn(*effect);
    EXPECT_FALSE(component);
    EXPECT_FALSE(object->IsActive());
    // A second return is refused with a fault, and the next spawn still hands out this instance.
    Pool().Despawn(*effect);
    EXPECT_FAULTS("Pool에서 생성하지 않은 객체");

    EXPECT_EQ(Pool().Spawn<EffectBehaviour>(Effect, {1, 0, 0}), effect);
    // Without a parent the position is taken as it is. A result of 11 would mean that the instance
    // still hung under its former parent.
    EXPECT_EQ(effect->GetTransform().Position(), (Vector3{1, 0, 0}));
    EXPECT_EQ(object->Parent()->Name(), "PoolingHierarchy_Effect");
    EXPECT_TRUE(object->IsActiveInHierarchy());

    battle.Leave();
    EXPECT_FALSE(object) << "what is still out ends with the pools";
}

TEST_F(Pools, WhatCannotBeMadeIsNoneAndLoggedOnce)
{
    // Each request fails twice but may log once, so the three faults below cover six failed
    // spawns.
    for (int attempt = 0; attempt < 2; ++attempt) {
        EXPECT_EQ(Pool().Spawn<EffectBehaviour>("FX_Nowhere"), nullptr);
        EXPECT_EQ(Pool().Spawn<EffectBehaviour>("ExpOrb"), nullptr);
        EXPECT_EQ(Pool().SpawnEvent(999), nullptr);
    }
    EXPECT_FAULTS("FX_Nowhere", "ExpOrb", "SpawnArtEvent type not match");

    // The prefab exists, but not with the component asked for.
    EXPECT_EQ(Pool().Spawn<engine::Light>(Effect), nullptr);
    EXPECT_FAULTS("Pool을 찾을 수 없음", "Pool을 생성 하지 않음.");
    // The battle has already set up its pools, and a second Init has to throw.
    EXPECT_THROW(Pool().Init(), engine::Error);
}

TEST_F(Pools, EveryKindOfEventHasAPool)
{
    // Both ends are included, so 0 to 7 and 1000 to 1026 make 35 kinds. A new kind outside these
    // ranges is not covered until they are extended.
    for (const auto& [first, last] : {std::pair{0, 7}, {1000, 1026}}) {
        for (std::int32_t kind = first; kind <= last; ++kind)
            EXPECT_NE(Pool().SpawnEvent(kind), nullptr) << kind;
    }
}

TEST_F(Pools, APassiveRestsUntilTheNextStep)
{
    Passive* passive = Pool().SpawnPassive();
    Pool().DespawnPassive(*passive);
    // A passive given back is held until the battle steps, so a spawn within the same step gets
    // another instance.
    EXPECT_NE(Pool().SpawnPassive(), passive);
    battle.Step();
    EXPECT_EQ(Pool().SpawnPassive(), passive);
}

TEST_F(Pools, ARemovedCasterIsNotHandedOutWhileAHandleNamesIt)
{
    MonsterActor& grunt = battle.Spawn(SampleBattle::Grunt, {15, 0, 15});
    const Ref<Actor> reference = grunt;
    CasterHandle caster = &grunt;
    EXPECT_FALSE(caster.IsDead());
    // While the caster lives, the handle gives a clock other than the level's. After removal it
    // falls back to the level clock, so code that still holds the handle has time to run on.
    EXPECT_NE(&caster.Clock(), GameLogicHandler::Clock().LevelDesignClock());

    grunt.SetDelete(true);
    battle.Step();
    // Removal ends the plain reference, but the handle keeps the instance out of the pool. Its ID
    // can therefore still be read, and the next spawn must be a different monster.
    EXPECT_FALSE(reference);
    EXPECT_TRUE(caster.IsDead());
    EXPECT_EQ(caster->ID(), SampleBattle::Grunt);
    EXPECT_EQ(&caster.Clock(), GameLogicHandler::Clock().LevelDesignClock());
    MonsterActor& next = battle.Spawn(SampleBattle::Grunt, {15, 0, 15});
    EXPECT_NE(&next, &grunt);

    // Pointing the handle elsewhere releases the old instance, and the very next spawn gets it.
    caster = &next;
    EXPECT_EQ(&battle.Spawn(SampleBattle::Grunt, {15, 0, 15}), &grunt);
    battle.Leave();
    EXPECT_FALSE(caster);
}

}
