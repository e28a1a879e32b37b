/*
 * Sets up a small physics world for tests and benchmarks and fills it with typical objects. Arena
 * loads the layer table and takes over the fixed steps, so physics advances when Step is called.
 * Its static helpers build on one another: Place makes the object, Capsule and Box add a collider,
 * and Actor adds a body to a capsule. They look layers up by name, so an Arena has to be
 * constructed before any of them, or a Crowd, is used.
 */
#pragma once

#include "engine/Files.h"
#include "engine/FixedSteps.h"
#include "engine/formats/Json.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Layers.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/SceneObject.h"
#include "support/Folders.h"
#include "support/ManualClock.h"

#include <cmath>

namespace engine {

// A fresh process with the content's layers and the fixed steps in hand, and the things that battles are made of.
class Arena
{
public:
    // In seconds. BulletCrowd steps by the same length, which keeps the two benchmarks comparable.
    static constexpr float StepLength = 0.0166f;

    Arena() { Layers::SetTable(ReadJson<LayerTable>(ReadTextFile(ContentFolder() / "builtin/Layers.json"))); }

    void Step(int count = 1, float seconds = StepLength) const
    {
        for (int step = 0; step < count; ++step)
            steps.Step(seconds);
    }

    static SceneObject& Place(std::string_view layerName, Vector3 position, SceneObject* parent = nullptr)
    {
        SceneObject& object = SceneObject::Create(std::string(layerName), parent);
        std::int32_t layer = 0;
        Layers::TryFind(layerName, layer);
        object.SetLayer(layer);
        // The position is relative to the parent, if there is one.
        object.GetTransform().SetLocalPosition(position);
        return object;
    }

    // A capsule of radius 0.5 and height 2 that stands on the position.
    static CapsuleCollider& Capsule(std::string_view layer, Vector3 position, SceneObject* parent = nullptr)
    {
        auto& capsule = Place(layer, position, parent).AddComponent<CapsuleCollider>();
        // Raised by half the height, so the lower end and not the middle is at the object's
        // position.
        capsule.SetCenter({0, 1, 0});
        return capsule;
    }

    static RigidBody& Actor(std::string_view layer, Vector3 position, float mass = 1)
    {
        auto& body = Capsule(layer, position).Object().AddComponent<RigidBody>();
        body.SetMass(mass);
        return body;
    }

    // Unlike a capsule, a box has its middle at the given position.
    static BoxCollider& Box(std::string_view layer, Vector3 center, Vector3 size)
    {
        auto& box = Place(layer, center).AddComponent<BoxCollider>();
        box.SetSize(size);
        return box;
    }

    // Spreads points evenly round the origin, the higher numbers further out.
    static Vector3 OnSpiral(int number, float spacing)
    {
        const auto turns = static_cast<float>(number);
        // Each number turns 2.4 radians further. The root lets the circle's area grow evenly with
        // the number, which keeps the density even. The 4 keeps the first points off the origin:
        // with a spacing of 0.6, number 0 lies at 0.6 * 2 = 1.2 and number 5 at 0.6 * 3 = 1.8.
        return Vector3{std::cos(turns * 2.4f), 0, std::sin(turns * 2.4f)} * (spacing * std::sqrt(turns + 4));
    }

    // Declared before steps, so it is constructed first and outlives them.
    ManualClock clock;
    Takeover steps = FixedSteps::Take();
};

// Monsters that walk towards a hero at the origin, between four walls.
struct Crowd
{
    SceneObject& root = SceneObject::Create("Crowd");
    std::vector<RigidBody*> monsters;

    Crowd(int count, float halfWidth)
    {
        // A thousand times the mass of a monster, so the crowd hardly pushes the hero away.
        SceneObject& hero = Arena::Actor("Player", {}, 1000).Object();
        Arena::Place("PlayerArea", {}, &hero).AddComponent<SphereCollider>().SetRadius(1);
        hero.SetParent(&root);
        // With a half width of 25, the walls are 50 long, stand from height 0 to 4, and have their
        // inner faces at 24.5.
        for (const float side : {-halfWidth, halfWidth}) {
            Arena::Box("XWall", {0, 2, side}, {2 * halfWidth, 4, 1}).Object().SetParent(&root);
            Arena::Box("ZWall", {side, 2, 0}, {1, 4, 2 * halfWidth}).Object().SetParent(&root);
        }
        for (int number = 0; number < count; ++number) {
            SceneObject& monster =
                monsters.emplace_back(&Arena::Actor("Monster", Arena::OnSpiral(number, 0.6f)))->Object();
            // A second capsule on a child object, in a layer of its own, so queries can look for
            // MonsterHit without meeting the capsule that belongs to the body.
            Arena::Capsule("MonsterHit", {}, &monster);
            monster.SetParent(&root);
        }
    }

    void WalkTowards(Vector3 goal) const
    {
        // The speed is 3 units a second whatever the distance to the goal.
        for (RigidBody* monster : monsters)
            monster->SetVelocity((goal - monster->GetTransform().Position()).Normalized() * 3);
    }
};

}
