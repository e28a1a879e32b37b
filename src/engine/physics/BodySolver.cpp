/*
 * Moves bodies through one physics step using offsets in m_movers, which are indexed like the
 * bodies, while footprints are indexed by the proxies' places. Velocity is applied first, in
 * pieces short enough that walls can stop each one. Then repeated passes push bodies apart, limit
 * the pushes and put everybody back outside the walls. The transforms are written only at the end,
 * so the proxies describe the start of the step throughout. Pushing happens on the ground plane
 * alone; height only decides which colliders meet.
 */
#include "engine/physics/BodySolver.h"

#include "engine/physics/RigidBody.h"
#include "engine/scene/Transform.h"

#include <algorithm>
#include <limits>

namespace engine {

namespace {

constexpr int Passes = 8;
constexpr int MostPieces = 256;         // of one body's move; only beyond them can it pass through a wall
constexpr float SmallestRadius = 0.01f; // units, for the length of a piece
constexpr float SmallestMass = 1e-6f;   // stands in for none
constexpr float Near = 0.1f;            // units: bodies further apart are taken not to be pushed together in this step
constexpr float Level = 1e-4f;          // units: what overlaps no more in height stands on the other

// The frozen axes are bit flags, so several can be set at once.
bool IsFrozen(const RigidBody& body, EFrozenAxes axis)
{
    return (static_cast<int>(body.FrozenAxes()) & static_cast<int>(axis)) != 0;
}

}

void BodySolver::Step(std::span<RigidBody* const> bodies, std::span<ColliderProxy* const> proxies, float seconds)
{
    PrepareMovers(bodies, seconds);
    PrepareColliders(proxies);
    FindWalls();
    MoveInPieces();
    OutlineCrowd();
    FindNeighbours();
    // Freeing one pair may press a body into the next, so the pushes are repeated. The walls come
    // last in each pass, so that they have the final word over the crowd.
    for (int pass = 0; pass < Passes; ++pass) {
        PushApart();
        LimitPushes();
        for (const Pair& wall : m_walls)
            PushOutOf(wall);
    }
    for (std::size_t index = 0; index < bodies.size(); ++index) {
        const Mover& mover = m_movers[index];
        const Vector3 offset = mover.Moved();
        // A body that has not moved leaves its transform untouched.
        if (offset.SquaredLength() > 0)
            bodies[index]->GetTransform().Move(offset);
    }
}

void BodySolver::PrepareMovers(std::span<RigidBody* const> bodies, float seconds)
{
    m_movers.clear();
    for (const RigidBody* body : bodies) {
        const auto freedom = [body](EFrozenAxes axis) { return IsFrozen(*body, axis) ? 0.0f : 1.0f; };
        const Vector3 free{freedom(EFrozenAxes::X), freedom(EFrozenAxes::Y), freedom(EFrozenAxes::Z)};
        const Vector3 way = Scale(body->Velocity(), free) * seconds;
        // Mass 2 gives a yield of 0.5 on a free axis. The radius starts at infinity so that
        // PrepareColliders can take minimums; a body without solid colliders keeps it, moves in
        // one piece and is never limited. A way that is not finite, or whose square overflows, is
        // dropped so that it cannot spread to other bodies.
        m_movers.push_back({.yield = free.XZ() / std::max(SmallestMass, body->Mass()),
                            .radius = std::numeric_limits<float>::infinity(),
                            .way = std::isfinite(way.SquaredLength()) ? way : Vector3()});
    }
}

void BodySolver::PrepareColliders(std::span<ColliderProxy* const> proxies)
{
    // Places of skipped proxies may keep footprints of an earlier step. Nothing reads them, since
    // those proxies enter neither list.
    m_footprints.resize(proxies.size());
    m_moving.clear();
    m_fixed.clear();
    for (const ColliderProxy* proxy : proxies) {
        if (proxy->isTrigger || proxy->MetLayers() == 0)
            continue;
        const Footprint& footprint = m_footprints[proxy->place] = Footprint::Of(proxy->shape);
        if (proxy->body == ColliderProxy::NoBody) {
            m_fixed.push_back(proxy);
            continue;
        }
        m_moving.push_back(proxy);
        // Half the narrower side as seen from above: a box of half sizes 0.5 and 2 without
        // rounding gives 0.5. The lower bound keeps the division in MoveInPieces away from zero.
        const float radius = footprint.radius + std::min(footprint.halfSize.x, footprint.halfSize.y);
        Mover& mover = m_movers[proxy->body];
        mover.radius = std::min(mover.radius, std::max(SmallestRadius, radius));
    }
}

bool BodySolver::HeightsOverlap(const ColliderProxy& first, const ColliderProxy& second) const
{
    // Both are compared at the heights where the step ends, by moving the first by the difference
    // of the ways. The first must belong to a body; the second may be a wall, which does not rise.
    // A body from 2 to 3 on one from 0 to 2 does not overlap, as 2 is not above 2.0001.
    const float rise =
        m_movers[first.body].way.y - (second.body != ColliderProxy::NoBody ? m_movers[second.body].way.y : 0);
    return first.max.y + rise > second.min.y + Level && second.max.y > first.min.y + rise + Level;
}

// All that a body can reach by its way, by being pushed and by sliding along other walls. A stage has few walls.
void BodySolver::FindWalls()
{
    m_walls.clear();
    for (const ColliderProxy* proxy : m_moving) {
        const Mover& mover = m_movers[proxy->body];
        const Bounds reached = proxy->GetBounds().Grown(mover.way.Length() + 2 * mover.radius);
        const Vector3 min = reached.Min();
        const Vector3 max = reached.Max();
        const std::uint32_t metLayers = proxy->MetLayers();
        for (const ColliderProxy* wall : m_fixed) {
            if (wall->min.x <= max.x && wall->max.x >= min.x && wall->min.z <= max.z && wall->max.z >= min.z &&
                wall->min.y <= max.y && wall->max.y >= min.y && Layers::Has(metLayers, wall->layer) &&
                proxy->Meets(*wall) && HeightsOverlap(*proxy, *wall))
                m_walls.push_back({proxy->place, wall->place, proxy->body, wall->body});
        }
    }
}

// After each piece a body leaves the walls, so its centre never gets behind a wall's face.
void BodySolver::MoveInPieces()
{
    const auto piecesOf = [](const Mover& mover) {
        // No piece is longer than the radius while the limit holds: a way of 1.2 with radius 0.5
        // makes 3 pieces of 0.4. Clamping comes before the conversion, as a float too large for
        // int has no defined result. A body at rest still gets one piece, and so leaves walls it
        // already overlaps.
        const float pieces = std::ceil(mover.way.XZ().Length() / mover.radius);
        return static_cast<int>(std::clamp<float>(pieces, 1, MostPieces));
    };
    int mostPieces = 1;
    for (int piece = 0; piece < mostPieces; ++piece) {
        for (Mover& mover : m_movers) {
            const int pieces = piecesOf(mover);
            // The first round visits every body, so the count is final after it. Bodies with fewer
            // pieces then stand still.
            mostPieces = std::max(mostPieces, pieces);
            if (piece < pieces)
                mover.offset += mover.way.XZ() / static_cast<float>(pieces);
        }
        for (const Pair& wall : m_walls) {
            if (piece < piecesOf(m_movers[wall.firstBody]))
                PushOutOf(wall);
        }
    }
    for (Mover& mover : m_movers)
        mover.unpushed = mover.offset;
}

// The proxies still have everybody where the step found them.
void BodySolver::OutlineCrowd()
{
    Vector3 furthest;
    // The largest offset on each axis over all bodies. Grown by it, a body's moved outline still
    // reaches the starting outline of any body that ends within Near of it, however far that one
    // came.
    for (const ColliderProxy* proxy : m_moving)
        furthest = Max(furthest, Abs(m_movers[proxy->body].Moved()));
    const Vector2 margin = furthest.XZ() + Vector2{Near, Near};
    m_crowd.clear();
    for (const ColliderProxy* proxy : m_moving) {
        const GroundPairs::Rectangle outline{proxy->min.XZ(), proxy->max.XZ()};
        const Vector2 offset = m_movers[proxy->body].offset;
        m_crowd.push_back({outline, {outline.min + offset - margin, outline.max + offset + margin}});
    }
}

void BodySolver::FindNeighbours()
{
    m_unsorted.clear();
    m_turns.assign(m_movers.size(), 0);
    std::int32_t turns = 0;
    // The indices fit m_moving because OutlineCrowd added one outline for each of its entries, in
    // the same order.
    for (const auto& [lower, higher] : m_nearby.Find(m_crowd)) {
        const ColliderProxy& first = *m_moving[lower];
        const ColliderProxy& second = *m_moving[higher];
        if (!Layers::Has(first.MetLayers(), second.layer) || !first.Meets(second) || !HeightsOverlap(first, second))
            continue;
        Pair pair{first.place, second.place, first.body, second.body};
        const Footprint& one = m_footprints[first.place];
        const Footprint& other = m_footprints[second.place];
        const float reach = one.radius + other.radius + Near;
        // Rectangles touch at their corners long before circles do, so pairs of circles are also
        // checked by the distance of their centres.
        if (one.isCircle && other.isCircle && OffsetOf(pair).SquaredLength() > reach * reach)
            continue;
        // A pair goes one turn after the latest pair of either body. Pairs AB, CD and BC get turns
        // 0, 0 and 1: the first two share nobody, the third must see what both did.
        pair.turn = std::max(m_turns[first.body], m_turns[second.body]);
        m_turns[first.body] = m_turns[second.body] = pair.turn + 1;
        turns = std::max(turns, pair.turn + 1);
        m_unsorted.push_back(pair);
    }
    m_turnSort.Sort(std::span<const Pair>(m_unsorted), m_neighbours, turns, [](const Pair& pair) { return pair.turn; });
}

// From the centre of the second to that of the first, both bodies'.
Vector2 BodySolver::OffsetOf(const Pair& pair) const
{
    return m_footprints[pair.firstPlace].center - m_footprints[pair.secondPlace].center +
           (m_movers[pair.firstBody].offset - m_movers[pair.secondBody].offset);
}

void BodySolver::PushApart()
{
    for (const Pair& pair : m_neighbours) {
        Mover& first = m_movers[pair.firstBody];
        Mover& second = m_movers[pair.secondBody];
        const Vector2 wayOut = WayOut(m_footprints[pair.firstPlace], m_footprints[pair.secondPlace], OffsetOf(pair));
        const Vector2 both = first.yield + second.yield;
        // The way out is shared in proportion to the yields. Masses 1 and 3 yield 1 and 1/3, so an
        // overlap of 0.4 moves them 0.3 and 0.1. Where both are frozen the sum is 0, and the test
        // avoids dividing by it.
        const Vector2 push{both.x > 0 ? wayOut.x / both.x : 0, both.y > 0 ? wayOut.y / both.y : 0};
        first.offset += Scale(push, first.yield);
        second.offset -= Scale(push, second.yield);
    }
}

// Nobody is pushed further than its radius in one step: a boss that lands on somebody would press it through a wall.
void BodySolver::LimitPushes()
{
    for (Mover& mover : m_movers) {
        // Measured from where velocity and walls left the body, so the limit holds for all passes
        // together and not for each one.
        const Vector2 pushed = mover.offset - mover.unpushed;
        if (pushed.SquaredLength() > mover.radius * mover.radius)
            mover.offset = mover.unpushed + pushed.Normalized() * mover.radius;
    }
}

void BodySolver::PushOutOf(const Pair& wall)
{
    Mover& mover = m_movers[wall.firstBody];
    const Footprint& own = m_footprints[wall.firstPlace];
    const Footprint& other = m_footprints[wall.secondPlace];
    // OffsetOf cannot serve here: a wall has no mover to look up. It never gives way, so the body
    // takes the whole way out whatever its mass, except on a frozen axis.
    const Vector2 wayOut = WayOut(own, other, own.center - other.center + mover.offset);
    mover.offset += {mover.yield.x > 0 ? wayOut.x : 0, mover.yield.y > 0 ? wayOut.y : 0};
}

}
