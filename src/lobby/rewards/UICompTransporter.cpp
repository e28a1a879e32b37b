/*
 * Flies an object to a cell in two phases that run one after the other in a single routine. WindUp
 * draws it straight back from the target, then Approach brings it in along a curve. Both read
 * m_destination, which Fire sets before it starts the routine. The end action comes after both
 * phases, so a flight stopped on the way does not run it.
 */
#include "lobby/rewards/UICompTransporter.h"

#include "engine/Clock.h"
#include "engine/scene/Transform.h"
#include "kit/core/UtilRoutine.h"

#include <cmath>
#include <numbers>

namespace Tarnwick {

ENGINE_DESCRIBE(UICompTransporter, "Tarnwick.UICompTransporter")
{
    record.Base<engine::Component>();
}

namespace {

using engine::Vector3;

constexpr float WindUpSeconds = 0.3f;
constexpr float WindUpShare = 0.2f; // of the way, backwards
constexpr float MostSeconds = 4;
constexpr float BaseSpeed = 60 * 150;    // pixels a second
constexpr float ReferenceDistance = 700; // shorter flights are allowed to be faster
constexpr float ArrivalDistance = 1;

// In the plane of the screen: the direction turns and the length changes by that share.
Vector3 Slerp(Vector3 from, Vector3 to, float share)
{
    // Angles and lengths are measured from the world's origin, so the path bends around that
    // point.
    const float start = std::atan2(from.y, from.x);
    // The remainder picks the shorter way round. From 170 to -170 degrees the plain difference is
    // -340, which becomes a turn of 20.
    const float turn = std::remainder(std::atan2(to.y, to.x) - start, 2 * std::numbers::pi_v<float>);
    const float angle = start + turn * std::min(share, 1.0f);
    return Vector3{std::cos(angle), std::sin(angle), 0} * engine::Lerp(from.Length(), to.Length(), share);
}

}

void UICompTransporter::Fire(const CellContentsData& destination, std::function<void()> onEnd)
{
    const CellExtraInfo cell = destination.GetCellExtra();
    m_destination = {cell.CellPosRatioX, cell.CellPosRatioY, 0};
    UtilRoutine::PlayRoutine(m_flight, [&] { return Process(std::move(onEnd)); }, *this);
}

engine::Task<> UICompTransporter::Process(std::function<void()> onEnd)
{
    co_await WindUp();
    co_await Approach();
    if (onEnd)
        onEnd();
}

engine::Task<> UICompTransporter::WindUp()
{
    const Vector3 start = GetTransform().Position();
    for (float time = 0; time < WindUpSeconds;) {
        co_await engine::NextFrame();
        time += static_cast<float>(engine::Time::Delta());
        // Each position is worked out from the start, so frame errors do not add up. For a target
        // 500 away, the object stands about 100 behind its start after 0.3 s.
        GetTransform().SetPosition(start - (m_destination - start) * (time * WindUpShare / WindUpSeconds));
    }
}

engine::Task<> UICompTransporter::Approach()
{
    engine::Transform& place = GetTransform();
    const auto distance = [&] { return Distance(place.Position(), m_destination); };
    // Fixed once, from the distance after the wind-up. From 700 upwards it is 9000 a second, at
    // 350 it is 18000; the lower bound of the clamp prevents a division by zero.
    const float speed = BaseSpeed * ReferenceDistance / std::clamp(distance(), ArrivalDistance, ReferenceDistance);
    // When the time runs out first, the object stays where it is and the flight still counts as
    // ended.
    for (float time = 0; time < MostSeconds && distance() > ArrivalDistance;) {
        co_await engine::NextFrame();
        const auto delta = static_cast<float>(engine::Time::Delta());
        time += delta;
        // The share applies to the way that is left from the present place, not from the start: a
        // quarter of it at 1 s, half at 2 s. MoveTowards then limits the step to what the speed
        // allows in this frame.
        const Vector3 target = Slerp(place.Position(), m_destination, time / MostSeconds);
        place.SetPosition(MoveTowards(place.Position(), target, delta * speed));
    }
}

}
