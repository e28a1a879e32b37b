/*
 * Fills the table with monsters for a turn and answers their questions about room. Spawn draws a
 * kind for each by chance and looks for a free place in a disc around this object. Later the
 * monsters come back through the pointer that Init gave them, to test a step against obstacles and
 * each other. Positions are those of the plane; CheckObstacle turns them into world ones for
 * physics.
 */
#include "features/events/billiards/PinBallMonMng.h"

#include "engine/Log.h"
#include "engine/physics2d/Physics2D.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "kit/core/Well512.h"
#include "kit/util/ELayer.h"
#include "screens/widgets/AuthoredPart.h"

#include <algorithm>
#include <cmath>
#include <numbers>

ENGINE_DESCRIBE(PinBallMonMng, "PinBallMonMng")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(moveRadius);
}

void PinBallMonMng::Spawn(const EventBilliardsConstants& constants, const EventBilliardsConstants::SpawnData& turn,
                          const PinBallMon::ScoreMethod& onScore, bool allowCollisionMon)
{
    Clear();
    for (std::int32_t count = 0; count < turn.MonSpawnCount; ++count) {
        const EventBilliardsConstants::MonData* data = DrawMonData(constants, turn);
        auto* mon = data != nullptr ? Tarnwick::UI::MakePart<PinBallMon>(data->Template.address, Object()) : nullptr;
        // An unknown kind or a template that yields no part is passed over, so a turn can have
        // fewer monsters than MonSpawnCount.
        if (mon == nullptr)
            continue;
        mon->Init(*data, onScore, allowCollisionMon, *this);
        // Init comes first, since the search needs the radius from its data; the monster joins the
        // list last, so it is not compared with itself.
        mon->SetSpawnPosition(FindSpawnPosition(*mon));
        allMonsters.emplace_back(mon);
    }
}

void PinBallMonMng::Clear()
{
    for (const engine::Ref<PinBallMon>& mon : std::exchange(allMonsters, {}))
        mon->Object().Destroy();
}

bool PinBallMonMng::IsDeadMon() const
{
    return std::ranges::any_of(allMonsters, [](const auto& mon) { return mon->IsDead(); });
}

float PinBallMonMng::AnyBetween(float from, float to)
{
    return CorvexSDK::Well512::Random().Next(from, to);
}

const EventBilliardsConstants::MonData* PinBallMonMng::DrawMonData(const EventBilliardsConstants& constants,
                                                                   const EventBilliardsConstants::SpawnData& turn)
{
    // With chances of 70 and 30, a draw of 65 falls to -5 at the first entry; 85 leaves 15 there
    // and falls to -15 at the second. Chances that add up to less than 100 leave some draws
    // without a monster.
    std::int32_t drawn = CorvexSDK::Well512::Random().Next(0, 100);
    for (const EventBilliardsConstants::MonSpawnData& entry : turn.MonSpawnDatas) {
        drawn -= entry.SpawnProbability;
        if (drawn >= 0)
            continue;
        const auto data = std::ranges::find(constants.MonDatas, entry.ID, &EventBilliardsConstants::MonData::ID);
        return data != constants.MonDatas.end() ? &*data : nullptr;
    }
    return nullptr;
}

// After many tries it may touch other monsters, and in the end even an obstacle.
engine::Vector2 PinBallMonMng::FindSpawnPosition(const PinBallMon& mon)
{
    constexpr int Tries = 60;
    constexpr int TriesApart = 30;
    engine::Vector2 place;
    for (int tried = 0; tried < Tries; ++tried) {
        const float angle = AnyBetween(0, 2 * std::numbers::pi_v<float>);
        // The root spreads the places evenly over the area: a draw of 0.25 gives half the radius,
        // within which lies a quarter of the disc. Without it they would crowd in the middle.
        place = engine::Vector2{std::cos(angle), std::sin(angle)} * std::sqrt(AnyBetween(0, 1)) * moveRadius;
        const bool isTaken = std::ranges::any_of(allMonsters, [&](const auto& other) {
            return (other->Position() - place).Length() < other->Radius() + mon.Radius();
        });
        // The first 30 tries ask for distance from obstacles and monsters, the next 30 from
        // obstacles only.
        if (!CheckObstacle(mon, place) && (!isTaken || tried >= TriesApart))
            return place;
    }
    engine::Log::Warning("Failed to find non-overlapping spawn position after maximum attempts.");
    return place;
}

bool PinBallMonMng::CheckObstacle(const PinBallMon& mon, engine::Vector2 position) const
{
    const engine::Vector3 place = GetTransform().PointToWorld({position.x, position.y, 0});
    const engine::Vector3 scale = mon.GetTransform().Scale();
    return engine::Physics2D::OverlapCircle({place.x, place.y}, mon.Radius() * std::max(scale.x, scale.y),
                                            LayerMask(ELayer::PinBallWall)) != nullptr;
}

const PinBallMon* PinBallMonMng::FindNear(const PinBallMon& mon, engine::Vector2 position) const
{
    const auto near = std::ranges::find_if(allMonsters, [&](const auto& other) {
        return other.Get() != &mon && !other->IsDead() && (other->Position() - position).Length() < mon.Radius();
    });
    return near != allMonsters.end() ? near->Get() : nullptr;
}

std::optional<engine::Vector2> PinBallMonMng::GetClearPositionIn8Directions(const PinBallMon& mon, float distance)
{
    // A new order each time, or the monsters would favour the first entries of the list.
    CorvexSDK::Well512::Random().Shuffle(directions);
    const engine::Vector2 present = mon.Position();
    for (const engine::Vector2 direction : directions) {
        const engine::Vector2 candidate = present + direction * distance;
        // One that is far enough away, or is being left behind, is enough.
        const auto leavesRoom = [&](const engine::Ref<PinBallMon>& other) {
            const float left = (other->Position() - candidate).Length();
            return other.Get() != &mon && !other->IsDead() &&
                   (left >= mon.Radius() || left > (other->Position() - present).Length());
        };
        // A monster alone on the table has no other that could leave room, and without the test of
        // the size it would never set out.
        if (!CheckObstacle(mon, candidate) && (allMonsters.size() < 2 || std::ranges::any_of(allMonsters, leavesRoom)))
            return candidate;
    }
    return {};
}
