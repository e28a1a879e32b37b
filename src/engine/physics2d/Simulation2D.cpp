/*
 * Keeps a Box2D world in line with the bodies and colliders described to it, and translates
 * between units and metres, degrees and radians. SetBody and SetCollider change only what differs
 * from the step before, so that resting bodies can sleep and contacts last. Step then removes what
 * was not described, sets the masses, forgets ended touches and lets Box2D run, which reports new
 * contacts to State. Motions and trigger overlaps are read from the world afterwards.
 */
#include "engine/physics2d/Simulation2D.h"

#include <box2d/box2d.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <set>
#include <variant>

namespace engine {

namespace {

// Box2D is made for things of about a metre, and moves nothing further than two in a step.
constexpr float UnitsPerMetre = 100;
constexpr int VelocityPasses = 8;
constexpr int PositionPasses = 3;
constexpr float SameAngle = 0.001f; // degrees
constexpr float SamePlace = 0.01f;  // units

b2Vec2 ToMetres(Vector2 units)
{
    return {units.x / UnitsPerMetre, units.y / UnitsPerMetre};
}

Vector2 ToUnits(b2Vec2 metres)
{
    return Vector2{metres.x, metres.y} * UnitsPerMetre;
}

// A piece as Box2D takes it.
class LibraryShape
{
public:
    // Polygons need a skin of one unit to rest on each other.
    explicit LibraryShape(const Shape2D& shape, float skin = b2_polygonRadius)
    {
        if (shape.IsCircle()) {
            b2CircleShape& circle = m_shape.emplace<b2CircleShape>();
            circle.m_p = ToMetres(shape.points[0]);
            circle.m_radius = shape.radius / UnitsPerMetre;
            return;
        }
        // Not by Set, which welds near points and aborts when too few remain.
        b2PolygonShape& polygon = m_shape.emplace<b2PolygonShape>();
        polygon.m_radius = skin;
        polygon.m_count = static_cast<int>(shape.count);
        for (std::size_t index = 0; index < shape.count; ++index) {
            // The outline runs counter-clockwise, so the outward normal is the edge turned to the
            // right: a bottom edge (1, 0) gives (0, -1).
            const Vector2 edge = (shape.points[(index + 1) % shape.count] - shape.points[index]).Normalized();
            polygon.m_vertices[index] = ToMetres(shape.points[index]);
            polygon.m_normals[index] = {edge.y, -edge.x};
            polygon.m_centroid += ToMetres(shape.points[index] / static_cast<float>(shape.count));
        }
    }

    const b2Shape* Get() const
    {
        // The pointer leads into this object, which must therefore outlive its use.
        return std::visit([](const b2Shape& shape) { return &shape; }, m_shape);
    }

private:
    std::variant<b2CircleShape, b2PolygonShape> m_shape;
};

bool AreOverlapping(const b2Fixture& a, const b2Fixture& b)
{
    return b2TestOverlap(a.GetShape(), 0, b.GetShape(), 0, a.GetBody()->GetTransform(), b.GetBody()->GetTransform());
}

std::int32_t NumberOf(b2Fixture& fixture)
{
    return static_cast<std::int32_t>(fixture.GetUserData().pointer);
}

Simulation2D::Pair PairOf(b2Contact& contact)
{
    // The lower number goes first whichever fixture Box2D calls A, so 7 and 3 give the same pair
    // as 3 and 7. The list form of minmax returns values, not references to the temporaries.
    return std::minmax({NumberOf(*contact.GetFixtureA()), NumberOf(*contact.GetFixtureB())});
}

bool HasTrigger(const b2Contact& contact)
{
    return contact.GetFixtureA()->IsSensor() || contact.GetFixtureB()->IsSensor();
}

void MoveIntoSpaceOf(const b2Body& body, std::vector<Shape2D>& shapes)
{
    for (Shape2D& shape : shapes) {
        // Only the points in use are moved. The others stay at zero, which AreAlike relies on, as
        // it compares all four.
        for (Vector2& point : std::span(shape.points).first(shape.count))
            point = ToUnits(body.GetLocalPoint(ToMetres(point)));
    }
}

// The mass is spread as the solid shapes are, about the body's origin.
void SetMass(b2Body& body, float mass)
{
    b2MassData shapes{};
    for (const b2Fixture* fixture = body.GetFixtureList(); fixture != nullptr; fixture = fixture->GetNext()) {
        if (fixture->IsSensor())
            continue;
        b2MassData piece;
        // With a density of 1 the mass is the area, and the inertia is already about the body's
        // origin, so the pieces can simply be added.
        fixture->GetShape()->ComputeMass(&piece, 1);
        shapes.mass += piece.mass;
        shapes.I += piece.I;
    }
    // The inertia grows in proportion to the mass: shapes of mass 4 and inertia 2 on a body of
    // mass 10 give 2 * 10 / 4 = 5. Without solid shapes it is 0, and Box2D then lets no impact
    // turn the body.
    const b2MassData data{mass, b2Vec2_zero, shapes.mass > 0 ? shapes.I * mass / shapes.mass : 0};
    body.SetMassData(&data);
}

}

// What lasts from step to step. The Box2D world owns the bodies and fixtures, and the maps hold
// plain pointers into it, so whatever is destroyed there must leave the maps as well. It is also
// the listener that Box2D calls during a step.
struct Simulation2D::State : b2ContactListener
{
    struct Body
    {
        b2Body* body = nullptr;
        float mass = 1;
        bool isDescribed = false; // since the last step
    };
    struct Collider
    {
        ColliderState state; // with its shapes in the space of the body
        std::vector<b2Fixture*> fixtures;
        bool isDescribed = false;
    };

    b2World world{b2Vec2_zero};
    std::map<std::int32_t, Body> bodies;
    std::map<std::int32_t, Collider> colliders;
    // Kept apart from Box2D's contacts, which are per piece and begin anew with every change of kind or size.
    std::set<Pair> touching;
    std::vector<Touch> begun;

    State() { world.SetContactListener(this); }

    void BeginContact(b2Contact* contact) override
    {
        const Pair pair = PairOf(*contact);
        // The insertion fails when another piece of the same two colliders has touched already, so
        // a collider of several pieces begins one touch, not one for each piece.
        if (HasTrigger(*contact) || !touching.insert(pair).second)
            return;
        b2WorldManifold manifold;
        contact->GetWorldManifold(&manifold);
        // The speed of the body as a whole; what its spin adds at the point of contact is not
        // included.
        const auto velocityOf = [this](std::int32_t collider) {
            return ToUnits(bodies.at(colliders.at(collider).state.body).body->GetLinearVelocity());
        };
        begun.push_back({pair, ToUnits(manifold.points[0]), {velocityOf(pair.first), velocityOf(pair.second)}});
    }

    static void DestroyFixtures(Collider& collider)
    {
        for (b2Fixture* fixture : std::exchange(collider.fixtures, {}))
            fixture->GetBody()->DestroyFixture(fixture);
    }

    void DropUndescribed()
    {
        // Colliders go before bodies: DestroyBody frees the fixtures that are still on a body, and
        // the pointers kept here would then lead nowhere.
        for (auto entry = colliders.begin(); entry != colliders.end();) {
            // Reading the flag also clears it, so whatever stays now has to be described again
            // before the next step.
            if (std::exchange(entry->second.isDescribed, false)) {
                ++entry;
                continue;
            }
            DestroyFixtures(entry->second);
            entry = colliders.erase(entry);
        }
        for (auto entry = bodies.begin(); entry != bodies.end();) {
            if (std::exchange(entry->second.isDescribed, false)) {
                ++entry;
                continue;
            }
            world.DestroyBody(entry->second.body);
            entry = bodies.erase(entry);
        }
    }

    bool StillTouch(Pair pair) const
    {
        if (!colliders.contains(pair.first) || !colliders.contains(pair.second))
            return false;
        // Box2D makes no contacts between two bodies of which neither is dynamic. A pair that has
        // become such is dropped even if it overlaps, and can begin a new touch once one of them
        // is dynamic again.
        const auto isDynamic = [](const b2Fixture* fixture) { return fixture->GetBody()->GetType() == b2_dynamicBody; };
        for (const b2Fixture* a : colliders.at(pair.first).fixtures) {
            for (const b2Fixture* b : colliders.at(pair.second).fixtures) {
                if ((isDynamic(a) || isDynamic(b)) && AreOverlapping(*a, *b))
                    return true;
            }
        }
        return false;
    }
};

Simulation2D::Simulation2D() : m_state(std::make_unique<State>()) {}

Simulation2D::~Simulation2D() = default;

bool Simulation2D::Overlap(std::span<const Shape2D> a, std::span<const Shape2D> b)
{
    b2Transform world;
    world.SetIdentity();
    for (const Shape2D& first : a) {
        for (const Shape2D& second : b) {
            // The skin is left out on both sides, or a polygon would be found before it is
            // reached. The shapes are in the world already, hence the identity transforms.
            if (b2TestOverlap(LibraryShape(first, 0).Get(), 0, LibraryShape(second, 0).Get(), 0, world, world))
                return true;
        }
    }
    return false;
}

void Simulation2D::SetBody(std::int32_t number, const BodyState& state)
{
    State::Body& entry = m_state->bodies[number];
    entry.isDescribed = true;
    entry.mass = state.mass;
    if (entry.body == nullptr) {
        b2BodyDef definition;
        definition.bullet = true; // or a fast ball flies through other dynamic bodies
        entry.body = m_state->world.CreateBody(&definition);
    }
    b2Body& body = *entry.body;
    // A held body is dynamic to Box2D, so that it still meets kinematic ones. That it stays in
    // place is up to World2D, which describes its pose anew and ignores where the step has moved
    // it.
    const b2BodyType type = state.kind == EBodyKind2D::Kinematic ? b2_kinematicBody : b2_dynamicBody;
    const Motion& wanted = state.motion;
    // Box2D counts full turns, while a described angle may have none. The remainder evens this
    // out: 5 wanted and 725 present differ by -720 degrees, which leaves 0.
    const Motion present = MotionOf(number);
    // Only what has changed is written, since writing wakes the body. A new pose also has its touches looked for.
    if (type != body.GetType() || Distance(wanted.position, present.position) > SamePlace ||
        std::abs(std::remainder(wanted.angle - present.angle, 360.0f)) > SameAngle) {
        body.SetType(type);
        body.SetTransform(ToMetres(wanted.position), wanted.angle * DegreesToRadians);
        // SetTransform alone does not wake a body.
        body.SetAwake(true);
    }
    // An exact comparison will do, since a velocity that MotionOf gave out and nobody changed
    // comes back as the same number.
    if (wanted.velocity != present.velocity)
        body.SetLinearVelocity(ToMetres(wanted.velocity));
    if (wanted.spin != present.spin)
        body.SetAngularVelocity(wanted.spin * DegreesToRadians);
    // A negative drag would speed the body up.
    body.SetLinearDamping(std::max(0.0f, state.linearDrag));
}

void Simulation2D::SetCollider(std::int32_t number, ColliderState state)
{
    // This throws when the body has not been described.
    b2Body& body = *m_state->bodies.at(state.body).body;
    // Uses the pose that SetBody has just written, hence the order of the calls. A point at (250,
    // 0) on a body at (200, 0) becomes (50, 0), and still does when both have moved on by 100. A
    // collider that moves with its body thus counts as unchanged and keeps its fixtures.
    MoveIntoSpaceOf(body, state.shapes);
    State::Collider& collider = m_state->colliders[number];
    collider.isDescribed = true;
    const ColliderState& former = collider.state;
    if (state.body == former.body && state.isTrigger == former.isTrigger && state.friction == former.friction &&
        state.bounciness == former.bounciness && AreAlike(state.shapes, former.shapes))
        return;

    // The collider may have changed bodies. Its former body still exists here even if it is no
    // longer described, because bodies are dropped only in Step.
    State::DestroyFixtures(collider);
    b2FixtureDef definition;
    // A negative number survives the way through the unsigned type and back in NumberOf.
    definition.userData.pointer = static_cast<std::uintptr_t>(number);
    definition.isSensor = state.isTrigger;
    definition.friction = std::max(0.0f, state.friction);
    definition.restitution = state.bounciness;
    definition.restitutionThreshold = 0; // or slow balls stick to walls
    for (const Shape2D& piece : state.shapes) {
        const LibraryShape shape(piece);
        definition.shape = shape.Get();
        // Box2D copies the shape, so the local one may go. The density stays at 0, as SetMass
        // provides the mass.
        collider.fixtures.push_back(body.CreateFixture(&definition));
    }
    body.SetAwake(true);
    collider.state = std::move(state);
}

std::vector<Simulation2D::Touch> Simulation2D::Step(float seconds)
{
    State& state = *m_state;
    state.DropUndescribed();
    // Set before every step, since a change of type has Box2D work out the mass from the fixtures
    // again.
    for (const auto& [number, entry] : state.bodies)
        SetMass(*entry.body, entry.mass);
    // This has to come before the world's step and after the new poses are in. A ball that has
    // bounced off or been moved away is forgotten here, and can begin a new touch in this very
    // step.
    std::erase_if(state.touching, [&state](Pair pair) { return !state.StillTouch(pair); });
    state.world.Step(seconds, VelocityPasses, PositionPasses);
    return std::exchange(state.begun, {});
}

Simulation2D::Motion Simulation2D::MotionOf(std::int32_t body) const
{
    const b2Body& found = *m_state->bodies.at(body).body;
    return {ToUnits(found.GetPosition()), found.GetAngle() * RadiansToDegrees, ToUnits(found.GetLinearVelocity()),
            found.GetAngularVelocity() * RadiansToDegrees};
}

bool Simulation2D::IsAsleep(std::int32_t body) const
{
    return !m_state->bodies.at(body).body->IsAwake();
}

std::vector<Simulation2D::Pair> Simulation2D::TriggerOverlaps() const
{
    // Whether a contact touches is as old as the beginning of the step.
    std::set<Pair> pairs;
    // Box2D lists a contact as soon as the bounding boxes come near each other, so the shapes are
    // tested as well, at their poses after the step. The set leaves one pair where several pieces
    // overlap.
    for (b2Contact* contact = m_state->world.GetContactList(); contact != nullptr; contact = contact->GetNext()) {
        if (HasTrigger(*contact) && AreOverlapping(*contact->GetFixtureA(), *contact->GetFixtureB()))
            pairs.insert(PairOf(*contact));
    }
    return {pairs.begin(), pairs.end()};
}

}
