/*
 * Builds the crowd of the benchmarks in Bullet, so that its time for a step can be set beside that
 * of the engine's physics. The constructor places a fixed hero and the monsters on the same spiral
 * that Arena uses. Each Step turns the monsters inwards, advances the world once and counts what
 * the shots touch. The world keeps pointers to the bodies and shapes held here, which dictates the
 * container and the order of the fields.
 */
#pragma once

#include "engine/physics/Arena.h"

#include <btBulletDynamicsCommon.h>

#include <deque>
#include <span>

// The benchmarks' measure: monsters that press towards a hero at the origin, in Bullet. It has less to do than our
// physics: one capsule for each monster, no walls and no scene.
class BulletCrowd
{
public:
    explicit BulletCrowd(int count)
    {
        // There is no ground, and nothing should fall.
        m_world.setGravity({0, 0, 0});
        m_world.getSolverInfo().m_numIterations = 8;
        m_hero.getWorldTransform().setOrigin({0, 1, 0});
        m_world.addRigidBody(&m_hero);
        for (int number = 0; number < count; ++number)
            AddMonster(engine::Arena::OnSpiral(number, 0.6f));
    }

    // One step, and one overlap query for each shot. Answers how many hits they found.
    std::size_t Step(std::span<const engine::Vector3> shots, float shotRadius)
    {
        for (btRigidBody& monster : m_monsters) {
            // Multiplies component by component: a monster at (3, 1, 4) gets (-3, 0, -4), and
            // after scaling the velocity (-1.8, 0, -2.4).
            const btVector3 inwards = monster.getWorldTransform().getOrigin() * btVector3(-1, 0, -1);
            monster.setLinearVelocity(inwards.normalized() * 3);
        }
        // With 0 as the most substeps, Bullet takes the given time as one single step instead of
        // dividing it into fixed ones.
        m_world.stepSimulation(engine::Arena::StepLength, 0);

        btSphereShape ball(shotRadius);
        btCollisionObject probe;
        probe.setCollisionShape(&ball);
        HitCounter counter;
        // Bullet files bodies without mass under the static group, so this mask leaves the hero
        // out and the monsters in.
        counter.m_collisionFilterMask = btBroadphaseProxy::DefaultFilter;
        for (const engine::Vector3 shot : shots) {
            probe.getWorldTransform().setOrigin({shot.x, shot.y, shot.z});
            m_world.contactTest(&probe, counter);
        }
        return counter.hits;
    }

private:
    struct HitCounter : btCollisionWorld::ContactResultCallback
    {
        std::size_t hits = 0;

        btScalar addSingleResult(btManifoldPoint& point, const btCollisionObjectWrapper*, int, int,
                                 const btCollisionObjectWrapper*, int, int) override
        {
            // Bullet also reports points of shapes that are close but still apart, with a positive
            // distance.
            hits += point.getDistance() <= 0 ? 1 : 0;
            return 0;
        }
    };

    void AddMonster(engine::Vector3 position)
    {
        btRigidBody& monster = m_monsters.emplace_back(1, nullptr, &m_capsule);
        monster.getWorldTransform().setOrigin({position.x, 1, position.z});
        // Movement is kept to the ground plane, and the next line rules out turning, so the
        // capsules stay upright.
        monster.setLinearFactor({1, 0, 1});
        monster.setAngularFactor(0);
        monster.setFriction(0);
        // A body that has gone to sleep would stay put although Step sets its velocity.
        monster.setActivationState(DISABLE_DEACTIVATION);
        m_world.addRigidBody(&monster);
    }

    // Bullet's height is the distance between the centres of the two round ends: 0.5 + 1 + 0.5
    // gives the height of 2 that Arena's capsules have.
    btCapsuleShape m_capsule{0.5f, 1};
    btSphereShape m_area{1};
    btRigidBody m_hero{0, nullptr, &m_area};
    // A deque leaves its elements where they are when it grows at the end, so the world's pointers
    // stay valid.
    std::deque<btRigidBody> m_monsters;
    btDefaultCollisionConfiguration m_configuration;
    btCollisionDispatcher m_dispatcher{&m_configuration};
    btDbvtBroadphase m_broadPhase;
    btSequentialImpulseConstraintSolver m_solver;
    // Declared last, so it is destroyed first, while the bodies and the parts it refers to still
    // exist.
    btDiscreteDynamicsWorld m_world{&m_dispatcher, &m_broadPhase, &m_solver, &m_configuration};
};
