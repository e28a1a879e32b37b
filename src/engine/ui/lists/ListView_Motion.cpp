/*
 * Moves the offset of the list, at once or over a time, for callers and for the player. Jumps go
 * through Jump and gradual or dragged movement through MoveTo; both clamp the offset and call
 * Refresh, which brings the holders along. A smooth scroll lives in m_glide and is advanced by
 * StepGlide in each late update until it ends in a Jump. Snapping is such a glide too, aimed at
 * the middle of a line.
 */
#include "engine/Clock.h"
#include "engine/ui/ControlEvent.h"
#include "engine/ui/lists/ListView.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

constexpr ListAim Middle{0.5f, 0.5f};
constexpr float ShortestSnap = 0.2f; // seconds
constexpr float LongestSnap = 0.7f;
constexpr float SnapSpeed = 2000;   // canvas units for each further second
constexpr double SwipePause = 0.15; // seconds without a movement, after which the next one is another swipe
constexpr float SlowestGlide = 1;   // canvas units a second: what runs is never taken for resting

// The share of its way that a glide has left: it starts fast, as what was flung does, and arrives softly.
double WayLeft(float elapsed, float seconds)
{
    // Halfway through the time, 0.5 cubed = 0.125 of the way is left. A duration of 0 gives 0
    // without dividing by it.
    return elapsed < seconds ? std::pow(1 - static_cast<double>(elapsed) / seconds, 3) : 0;
}

}

double ListView::MostOffset() const
{
    return std::max(ContentLength() - ViewportLength(), 0.0);
}

double ListView::OffsetOf(Target target) const
{
    if (m_lines.Count() == 0)
        return 0;
    // A target may outlive its line when entries are removed, so it falls back to the last one.
    // For a line from 900 to 1000 and a viewport of 600, Middle gives 950 - 300 = 650.
    const std::int32_t line = std::min(target.line, m_lines.Count() - 1);
    const double place = m_lines.Start(line) + m_lines.Size(line) * target.aim.point;
    return std::clamp(place - ViewportLength() * target.aim.viewport, 0.0, MostOffset());
}

double ListView::Position() const
{
    // The offset can exceed the end until the next Refresh clamps it. Contents that fit count as
    // being at the start.
    const double share = MostOffset() > 0 ? std::min(m_offset / MostOffset(), 1.0) : 0;
    return m_axis == EAxis::Vertical ? 1 - share : share;
}

float ListView::Speed() const
{
    return m_glide ? m_glide->speed : Scroller::Speed();
}

void ListView::MoveTo(double offset)
{
    // Otherwise Refresh would put the offset back to the target of the last jump.
    m_jumpedTo.reset();
    m_offset = std::clamp(offset, 0.0, MostOffset());
    Refresh();
}

// At once.

void ListView::SetPosition(double position)
{
    // Comes first because the offset depends on the viewport's length. Vertically, 0.25 with a
    // most offset of 800 gives 600.
    Initialize();
    Jump((m_axis == EAxis::Vertical ? 1 - position : position) * MostOffset(), std::nullopt);
}

void ListView::ScrollTo(std::int32_t entry, ListAim aim)
{
    if (entry >= 0 && entry < m_count)
        ScrollToGroup(entry / CellsPerGroup(), aim);
}

void ListView::ScrollToGroup(std::int32_t line, ListAim aim)
{
    if (line < 0 || line >= m_lines.Count())
        return;
    Initialize();
    Jump(OffsetOf({line, aim}), Target{line, aim});
}

void ListView::Jump(double offset, std::optional<Target> target)
{
    // Taken out before the move but run after it, so that the callback finds the list at its new
    // place and may start another scroll.
    const std::function<void()> done = EndMotion();
    m_offset = std::clamp(offset, 0.0, MostOffset());
    m_jumpedTo = target;
    Refresh();
    RunDone(done);
}

// Over a time.

bool ListView::SmoothScrollTo(std::int32_t entry, float seconds, ListAim aim, std::function<void()> done,
                              bool replacesRunning)
{
    if (entry < 0 || entry >= m_count || (m_glide && !replacesRunning))
        return false;
    StartGlide({entry / CellsPerGroup(), aim}, seconds, std::move(done));
    // Without a duration this step arrives at once, and `done` runs before the call returns.
    if (seconds <= 0)
        StepGlide();
    return true;
}

void ListView::StartGlide(Target target, float seconds, std::function<void()> done)
{
    // The base's Stop, not the list's own, which would run the `done` of the glide that is being
    // replaced.
    Scroller::Stop();
    const auto way = static_cast<float>(std::abs(OffsetOf(target) - m_offset));
    m_glide = {target, seconds, 0, std::max(seconds > 0 ? way / seconds : 0, SlowestGlide), std::move(done)};
}

void ListView::OnLateUpdate()
{
    if (m_glide)
        StepGlide();
    Scroller::OnLateUpdate();
}

// From where it is to where the target is now: entries and sizes may change on the way.
void ListView::StepGlide()
{
    const double before = WayLeft(m_glide->elapsed, m_glide->seconds);
    m_glide->elapsed += static_cast<float>(Time::UnscaledDelta());
    const double after = WayLeft(m_glide->elapsed, m_glide->seconds);
    const double goal = OffsetOf(m_glide->target);
    // Scales what is left instead of counting from the beginning, so a moved goal causes no leap.
    // From 0 to 800 in one second, a step to half the time leaves 800 * 0.125 = 100, so the offset
    // is 700. `before` is not 0 here, being at least `after`.
    if (after > 0)
        MoveTo(goal + (m_offset - goal) * after / before);
    else
        Jump(goal, m_glide->target);
}

// Answers the action of the smooth scroll that it ended.
std::function<void()> ListView::EndMotion()
{
    Scroller::Stop();
    std::optional<Glide> glide = std::exchange(m_glide, std::nullopt);
    return glide ? std::move(glide->done) : nullptr;
}

void ListView::RunDone(const std::function<void()>& done) const
{
    try {
        // The refresh before it may have raised events that destroyed the list. What the callback
        // throws is logged and does not reach the caller.
        if (done && !IsDestroyed())
            done();
    } catch (...) {
        LogFailedHandler(*this);
    }
}

// By the player.

void ListView::Stop()
{
    RunDone(EndMotion());
}

Vector2 ListView::MoveContents(Vector2 movement)
{
    // Answers only the part that the ends allow: at offset 30, a vertical movement of -50 moves by
    // -30.
    const double moved = std::clamp<double>(Advance(movement), -m_offset, MostOffset() - m_offset);
    MoveTo(m_offset + moved);
    const auto distance = static_cast<float>(moved);
    return m_axis == EAxis::Vertical ? Vector2{0, distance} : Vector2{-distance, 0};
}

void ListView::TurnWheel(Vector2 steps)
{
    if (!m_snaps)
        return Scroller::TurnWheel(steps);
    const float advance = Advance(-steps);
    if (advance == 0 || m_count == 0)
        return;
    // Counts from the line a running glide is heading for, so quick steps add up instead of
    // starting from the line in passing.
    const std::int32_t from = m_glide ? m_glide->target.line : m_lines.LineNearest(m_offset + ViewportLength() / 2);
    Snap(std::clamp(from + (advance > 0 ? 1 : -1), 0, std::max(m_lines.Count() - 1, 0)));
}

// A wheel turns by whole steps, a touchpad by many small ones, which turn one page together.
bool ListView::BeginsTurn(Vector2 steps)
{
    const double now = Time::Real();
    // Each small movement renews the time, so a swipe lasts until a pause. Steps of 0.3 at 1.00 s,
    // 0.4 at 1.05 s and 1 at 1.12 s are one turn; another 0.3 at 1.30 s begins the next.
    const bool isSwiped = m_swiped && now - *m_swiped < SwipePause;
    const float step = Along(steps, m_axis);
    if (!m_snaps || (!isSwiped && step == std::trunc(step)))
        return true;
    m_swiped = now;
    return !isSwiped;
}

void ListView::OnReleased(Vector2 coasting)
{
    if (!m_snaps || m_glide || m_count == 0)
        return;
    // Chooses the line by where the coasting would have ended, so a harder fling passes more
    // lines.
    const double rest = std::clamp(m_offset + Advance(coasting), 0.0, MostOffset());
    Snap(m_lines.LineNearest(rest + ViewportLength() / 2));
}

void ListView::Snap(std::int32_t line)
{
    // Runs the callback of a scroll that it ends, which may move the list; hence the way is
    // measured afterwards.
    Stop();
    const auto way = static_cast<float>(std::abs(OffsetOf({line, Middle}) - m_offset));
    // 400 units take 0.2 + 0.2 = 0.4 seconds; from 1000 on it is 0.7.
    StartGlide({line, Middle}, std::min(ShortestSnap + way / SnapSpeed, LongestSnap), {});
}

}
