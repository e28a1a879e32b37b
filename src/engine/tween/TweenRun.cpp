/*
 * Plays started sequences from one global list, which joins EPhase::Animation when it is first
 * used. StepAll moves the playing runs on; AdvanceTo goes through a run's steps up to the new
 * time, and Advance calls back or writes a value between start and target. A step that begins
 * makes older ones let go of its value through GiveUp. Callbacks may restart or kill a run midway,
 * so AdvanceTo compares m_run after each step. The steps have to be in the order of their begin.
 */
#include "engine/tween/TweenRun.h"

#include "engine/Clock.h"
#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/Loop.h"
#include "engine/Math.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace engine {

namespace {

using EKind = TweenStep::EKind;

// As a share of the strength.
float Swing(const TweenStep& punch, float share)
{
    // With 4 half swings, a share of 0.375 gives 1.5 swings: one is done, the height is (1 - 1/4)
    // * sin(Pi / 2) = 0.75, and being the second it goes below the start, as -0.75 * elasticity.
    const float swings = share * punch.halfSwings;
    const float done = std::floor(swings);
    const float height = (1 - done / punch.halfSwings) * std::sin((swings - done) * Pi);
    return std::fmod(done, 2.0f) == 0 ? height : -height * punch.elasticity;
}

TweenNumbers Between(const TweenStep& step, const TweenNumbers& from, const TweenNumbers& to, float share)
{
    const bool isPunch = step.kind == EKind::Punch;
    const float way = step.ease && !isPunch ? step.ease(share) : share;
    const float swing = isPunch ? Swing(step, share) : 0;
    TweenNumbers numbers;
    for (std::size_t index = 0; index < numbers.size(); ++index) {
        const float distance = to[index] - from[index];
        // A turn from 350 to 10 has the distance -340, whose remainder is 20, so it passes 360
        // instead of going back.
        numbers[index] = from[index] + way * (step.kind == EKind::Turn ? std::remainder(distance, 360.0f) : distance) +
                         swing * step.to[index];
    }
    return numbers;
}

template <class Call>
void Guarded(const Call& call)
{
    try {
        call();
    } catch (...) {
        Log::CurrentException("A tween");
    }
}

}

struct TweenRun::List
{
    std::vector<std::shared_ptr<TweenRun>> runs; // those that have ended stay until the end of a step
    std::uint64_t step = 0;
    FrameWork work;

    List()
    {
        Loop::Instance().AddPhaseStep(EPhase::Animation, [this] {
            if (!work.IsTaken())
                StepAll(static_cast<float>(Time::Delta()));
        });
    }
};

TweenRun::List& TweenRun::All()
{
    static Global<List> list;
    return *list;
}

FrameWork& TweenRun::Work()
{
    return All().work;
}

void TweenRun::StepAll(float seconds)
{
    List& list = All();
    ++list.step;
    // By index, with the size read anew, because a callback may add runs and move the vector's
    // storage. Those added carry the current step number and are passed over until the next one.
    for (std::size_t index = 0; index < list.runs.size(); ++index) {
        TweenRun& run = *list.runs[index];
        if (run.IsPlaying() && run.m_startedInStep != list.step)
            run.AdvanceTo(run.m_time + std::max(0.0f, seconds));
    }

    // What the callbacks hold may start other tweens when it ends: not while the list changes.
    std::vector<std::shared_ptr<TweenRun>> ended;
    for (std::shared_ptr<TweenRun>& run : list.runs) {
        run->m_isListed = run->IsUnderWay();
        if (!run->m_isListed)
            ended.push_back(std::move(run));
    }
    std::erase(list.runs, nullptr);
}

void TweenRun::KillAll()
{
    for (const std::shared_ptr<TweenRun>& run : All().runs)
        run->Kill();
}

std::size_t TweenRun::CountUnderWay()
{
    return static_cast<std::size_t>(std::ranges::count_if(All().runs, &TweenRun::IsUnderWay));
}

// m_progress takes its size from m_plan, not from the moved parameter, so m_plan has to stay
// declared before it.
TweenRun::TweenRun(Sequence plan) : m_plan(std::move(plan)), m_progress(m_plan.m_steps.size()) {}

bool TweenRun::OwnersLive() const
{
    return std::ranges::all_of(m_plan.m_owners, &Ref<const Referable>::Get);
}

void TweenRun::Restart()
{
    if (!OwnersLive())
        return;
    List& list = All();
    if (!std::exchange(m_isListed, true))
        list.runs.push_back(shared_from_this());
    ++m_run;
    m_startedInStep = list.step;
    m_time = 0;
    m_isRunning = true;
    m_isPaused = false;
    Rewind();

    // What follows a callback or a jump starts from what that leaves.
    for (std::size_t index = 0; index < m_progress.size(); ++index) {
        const TweenStep& step = m_plan.m_steps[index];
        if (step.begin > 0 || step.kind == EKind::Call)
            break;
        // Begun here and not in the next step, so that start values are read and older tweens let
        // go at once. A jump is written later, by Advance, so what follows it has to wait.
        Begin(index);
        if (step.duration == 0)
            break;
    }
}

void TweenRun::Rewind()
{
    // Backwards, so that the earliest step of a value writes last: after moves from 0 to 10 and
    // from 10 to 20, the value gets 10, then 0.
    for (std::size_t index = m_progress.size(); index-- > 0;) {
        Progress& progress = m_progress[index];
        progress.stage = EStage::Waiting;
        progress.isLost = false;
        if (progress.hasStartValue)
            Write(index, progress.from);
    }
}

void TweenRun::Complete()
{
    if (!IsUnderWay())
        return;
    // A run still marked as paused would leave AdvanceTo after its first step.
    m_isPaused = false;
    AdvanceTo(std::numeric_limits<double>::infinity());
}

void TweenRun::Kill()
{
    ++m_run;
    m_isRunning = false;
}

void TweenRun::AdvanceTo(double time)
{
    m_time = time;
    const std::uint32_t run = m_run;
    for (std::size_t index = 0; index < m_progress.size() && m_plan.m_steps[index].begin <= time; ++index) {
        if (m_progress[index].stage == EStage::Done)
            continue;
        Guarded([&] { Advance(index); });
        if (run != m_run || !OwnersLive())
            return;
        if (m_isPaused) { // by this step's callback: what follows keeps its whole time
            // A callback at 1 s that pauses in a step reaching 1.1 s sets the time back to 1, so
            // the next move does not lose 0.1 s.
            m_time = m_plan.m_steps[index].kind == EKind::Call ? m_plan.m_steps[index].begin : time;
            return;
        }
    }
    // Sums of times round: the last step may end a little after the sequence.
    if (time < m_plan.m_length ||
        std::ranges::count(m_progress, EStage::Done, &Progress::stage) < std::ssize(m_progress))
        return;
    // Before the completion action, which may restart this run: killing afterwards would end the
    // new one.
    Kill();
    if (m_plan.m_onComplete)
        Guarded(m_plan.m_onComplete);
}

void TweenRun::Advance(std::size_t index)
{
    const TweenStep& step = m_plan.m_steps[index];
    Progress& progress = m_progress[index];
    if (step.kind == EKind::Call) {
        // Set before the call, so that a callback that throws, or itself calls Complete, is not
        // run a second time.
        progress.stage = EStage::Done;
        if (step.call)
            step.call();
        return;
    }
    if (progress.stage == EStage::Waiting)
        Begin(index);
    // A duration of 0 never gets to the division, as a step is reached no earlier than its begin.
    // With begin 1 and duration 2, a time of 1.5 gives the share 0.25.
    if (m_time < step.begin + step.duration) {
        const auto share = static_cast<float>((m_time - step.begin) / step.duration);
        return Write(index, Between(step, progress.from, progress.to, share));
    }
    progress.stage = EStage::Done;
    Write(index, progress.to);
}

void TweenRun::Begin(std::size_t index)
{
    const TweenStep& step = m_plan.m_steps[index];
    Progress& progress = m_progress[index];
    const TweenNumbers now = step.value.read();
    TweenNumbers heading = now;
    // This run is in the list too, so its own older steps let go as well. The new step is still
    // Waiting and therefore does not give itself up.
    for (const std::shared_ptr<TweenRun>& run : All().runs)
        run->GiveUp(step, heading);
    if (!std::exchange(progress.hasStartValue, true)) {
        progress.from = now;
        // A punch that begins at 1.5 during a move from 1 to 2 still ends on 2. One that
        // interrupts another punch takes over its end value, so repeated punches do not drift.
        progress.to = step.kind == EKind::Punch ? heading : step.to;
    }
    progress.stage = EStage::Moving;
}

void TweenRun::GiveUp(const TweenStep& newer, TweenNumbers& heading)
{
    for (std::size_t index = 0; index < m_progress.size(); ++index) {
        const TweenedValue& value = m_plan.m_steps[index].value;
        Progress& progress = m_progress[index];
        // A killed run stays listed for a while with steps still Moving; IsUnderWay keeps its old
        // target from counting as the heading.
        if (progress.stage != EStage::Moving || progress.isLost || value.target != newer.value.target ||
            value.name != newer.value.name || !IsUnderWay())
            continue;
        heading = progress.to;
        progress.isLost = true;
    }
}

void TweenRun::Write(std::size_t index, const TweenNumbers& numbers) const
{
    if (!m_progress[index].isLost)
        m_plan.m_steps[index].value.write(numbers);
}

}
