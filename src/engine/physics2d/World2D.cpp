/*
 * Carries the scene's 2D bodies and colliders through the simulation once per fixed step. Each
 * step describes all of them afresh from their objects, measures the speed of colliders that ask
 * for it, steps the simulation and writes the results back. Listeners are told last, first of
 * touches and then of triggers, when all objects have their new poses. Sides, gathered while
 * describing, leads from the simulation's numbers back to colliders and bodies, and keeps the
 * kinds as they were before any listener could change them.
 */
#include "engine/physics2d/World2D.h"

#include "engine/Clock.h"
#include "engine/Global.h"
#include "engine/Loop.h"
#include "engine/physics2d/Collider2D.h"
#include "engine/physics2d/IContactListener2D.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneUpdates.h"

#include <cmath>

namespace engine {

namespace {

Global<World2D> s_world;

// A pose that is no number has no shapes, so where it is taken to be does not matter.
Simulation2D::Motion PoseOf(const Component& component)
{
    const Vector3 position = component.GetTransform().Position();
    const Vector3 right = component.GetTransform().Right();
    // The angle is that of the object's right axis in the plane: a right of (0, 1) gives 90
    // degrees.
    const Simulation2D::Motion pose{{position.x, position.y}, std::atan2(right.y, right.x) * RadiansToDegrees};
    // One sum tests all three numbers, since an infinity or NaN in any of them carries through to
    // it.
    return std::isfinite(pose.position.SquaredLength() + pose.angle) ? pose : Simulation2D::Motion();
}

void TellListeners(const Collider2D& collider, const Body2D* body, std::string_view hookName,
                   FunctionRef<void(IContactListener2D&)> tell)
{
    if (collider.IsDestroyed())
        return;
    // A list of its own, so that a hook may add or remove components while it is gone through.
    std::vector<Component*> components = collider.Object().Components();
    // When both are on the same object, its components are in the list already and would be told
    // twice.
    if (body != nullptr && &body->Object() != &collider.Object())
        body->Object().AppendComponents(components);
    for (Component* component : components) {
        auto* listener = dynamic_cast<IContactListener2D*>(component);
        if (listener != nullptr && !component->IsDestroyed() && component->IsActiveAndEnabled())
            CallHook(*component, hookName, [&] { tell(*listener); });
    }
}

}

World2D::World2D()
{
    SceneUpdates::Instance(); // its step, with the components' hooks and the 3D physics, comes first
    Loop::Instance().AddPhaseStep(EPhase::FixedSteps, [this] { Step(static_cast<float>(Time::FixedStep())); });
}

World2D& World2D::Instance()
{
    return *s_world;
}

void World2D::Remove(Collider2D& collider)
{
    std::erase(m_colliders, &collider);
    m_tracks.erase(collider.InstanceID());
}

void World2D::Step(float seconds)
{
    // MeasureSpeeds divides by the time that has passed.
    if (seconds <= 0)
        return;
    // Bodies come first, because a collider's shapes are placed relative to the pose of its body.
    DescribeBodies();
    const Sides sides = DescribeColliders();
    MeasureSpeeds(seconds);
    const std::vector<Simulation2D::Touch> touches = m_simulation.Step(seconds);
    MoveObjects();
    TellOfTouches(touches, sides);
    TellOfTriggers(sides);
}

void World2D::DescribeBodies()
{
    for (const Body2D* body : m_bodies) {
        Simulation2D::BodyState state{body->Kind(), PoseOf(*body), body->Mass(), body->LinearDrag()};
        // A held body is described as at rest in every step, so a push from the step before does
        // not build up.
        if (body->Kind() != EBodyKind2D::Held) {
            state.motion.velocity = body->Velocity();
            state.motion.spin = body->Spin();
        }
        m_simulation.SetBody(body->InstanceID(), state);
    }
}

World2D::Sides World2D::DescribeColliders()
{
    Sides sides;
    for (Collider2D* collider : m_colliders) {
        const std::int32_t number = collider->InstanceID();
        Body2D* body = collider->GetBody();
        // A collider without a body gets a kinematic one of its own under the collider's number.
        // Bodies and colliders share these numbers, so an instance ID must not occur twice among
        // them.
        if (body == nullptr)
            m_simulation.SetBody(number, {.motion = PoseOf(*collider)});
        m_simulation.SetCollider(number, {.body = body != nullptr ? body->InstanceID() : number,
                                          .shapes = collider->Shapes(),
                                          .isTrigger = collider->IsTrigger(),
                                          .friction = collider->Friction(),
                                          .bounciness = collider->Bounciness()});
        sides.emplace(number, Side{collider, body, body != nullptr ? body->Kind() : EBodyKind2D::Kinematic});
    }
    return sides;
}

void World2D::MeasureSpeeds(float seconds)
{
    for (const Collider2D* collider : m_colliders) {
        if (!collider->MeasuresSpeed()) {
            m_tracks.erase(collider->InstanceID());
            continue;
        }
        const Vector2 position = collider->Center();
        // A new track starts at the present position, so its first velocity is 0.
        Track& track = m_tracks.try_emplace(collider->InstanceID(), Track{position}).first->second;
        track.age += seconds;
        // The age runs on while the position stays the same. 10 units that show up after two steps
        // of 0.02 seconds make 10 / 0.04 = 250 units a second, not 500.
        track.velocity = (position - track.position) / track.age;
        if (position != track.position)
            track = {position, 0, track.velocity};
    }
}

void World2D::MoveObjects()
{
    for (Body2D* body : m_bodies) {
        body->m_isAsleep = m_simulation.IsAsleep(body->InstanceID());
        // The object leads a held body, so neither its pose nor its velocity is taken from the
        // simulation.
        if (body->Kind() == EBodyKind2D::Held)
            continue;
        const Simulation2D::Motion motion = m_simulation.MotionOf(body->InstanceID());
        // A kinematic body at rest is where it was put, and is not rounded on the way through the simulation.
        const bool hasMoved = body->Kind() == EBodyKind2D::Dynamic || motion.velocity != Vector2() || motion.spin != 0;
        body->m_velocity = motion.velocity;
        body->m_spin = motion.spin;
        if (!hasMoved || body->m_isAsleep)
            continue;
        Transform& transform = body->GetTransform();
        // The simulation knows no depth, so the object keeps its own z.
        transform.SetPosition({motion.position.x, motion.position.y, transform.Position().z});
        transform.SetRotation(Quaternion::AngleAxis(motion.angle, Vector3::Forward()));
    }
}

void World2D::TellOfTouches(const std::vector<Simulation2D::Touch>& touches, const Sides& sides) const
{
    const auto velocityOf = [tracks = m_tracks](std::int32_t collider, Vector2 ofBody) { // listeners may end tracks
        // A measured speed goes before the body's, because a collider that is moved by its pose
        // alone has a body without velocity.
        const auto track = tracks.find(collider);
        return track != tracks.end() ? track->second.velocity : ofBody;
    };
    const auto tell = [](const Side& own, const Side& other, Vector2 point, Vector2 velocity) {
        const Contact2D contact{*other.collider, own.kind, other.kind, point, velocity};
        TellListeners(*own.collider, own.body.Get(), "OnContact",
                      [&contact](IContactListener2D& listener) { listener.OnContact(contact); });
    };
    for (const Simulation2D::Touch& touch : touches) {
        const auto [first, second] = touch.colliders;
        // When the first moves at (300, 0) towards a second at rest, the first is told (-300, 0)
        // and the second (300, 0).
        const Vector2 velocity =
            velocityOf(second, touch.velocities.second) - velocityOf(first, touch.velocities.first);
        tell(sides.at(first), sides.at(second), touch.point, velocity);
        tell(sides.at(second), sides.at(first), touch.point, -velocity);
    }
}

void World2D::TellOfTriggers(const Sides& sides) const
{
    const auto tell = [](const Side& own, const Side& other) {
        TellListeners(*own.collider, own.body.Get(), "OnTriggerStay",
                      [&other](IContactListener2D& listener) { listener.OnTriggerStay(*other.collider); });
    };
    for (const auto& [first, second] : m_simulation.TriggerOverlaps()) {
        tell(sides.at(first), sides.at(second));
        tell(sides.at(second), sides.at(first));
    }
}

}
