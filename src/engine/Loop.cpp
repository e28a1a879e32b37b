/*
 * Drives the game frame by frame on one thread: registered steps run phase by phase, and in
 * between come posted jobs, fixed steps and the coroutines whose waits have come due. A coroutine
 * enters the list of waits through BeginWait and leaves it in ResumeDueWaits, once its time,
 * condition, stop or cancellation allows. Tasks that await a completion are watched apart, through
 * weak pointers, and visited here just to unwind or abandon them. The mutex guards the posted jobs
 * alone; waits, steps and counters have no lock and belong to the loop's thread.
 */
#include "engine/Loop.h"

#include "engine/Application.h"
#include "engine/Clock.h"
#include "engine/Device.h"
#include "engine/FixedSteps.h"
#include "engine/Global.h"

#include <algorithm>
#include <chrono>
#include <deque>
#include <mutex>
#include <thread>
#include <utility>
#include <vector>

namespace engine {

namespace {

Global<Loop> s_loop;

struct PostedJobs
{
    std::mutex mutex;
    std::vector<std::function<void()>> jobs;

    // A job may hold the last of what a task waits for; the locals that end with the task may post again.
    ~PostedJobs()
    {
        // The member is emptied before the old jobs are destroyed, so a job posted by one of their
        // destructors lands in a fresh vector and the loop goes round again. Clearing the member
        // in place would let it change during its own clear().
        while (!jobs.empty())
            std::exchange(jobs, {}).clear();
    }
};

Global<PostedJobs> s_posted;

}

struct Loop::State
{
    struct Waiting
    {
        // Not owned. ResumeDueWaits writes the outcome through it, so the Wait must stay alive
        // until its coroutine is resumed or destroyed.
        Wait* wait;
        std::coroutine_handle<> coroutine;
        detail::TaskStateBase* task;
        std::int64_t beganInFrame;
        double due; // on the clock of the wait's kind
    };

    struct Step
    {
        EPhase phase;
        std::function<void()> run;
    };

    std::vector<Waiting> waits;  // in the order in which they began
    std::vector<Waiting> passed; // those of the pass under way that have not been looked at or go on waiting
    std::deque<Step> steps;      // a step may add others
    std::int64_t frame = 0;      // begins with its window events
    // Time gathered but not yet used up by fixed steps; the remainder carries over to the next
    // frame.
    double fixedTime = 0;
    std::vector<std::weak_ptr<detail::TaskStateBase>> completions; // those that may be awaited

    void RunSteps(EPhase phase)
    {
        // By index, because adding a step to a deque invalidates iterators, though it leaves the
        // running function in place. A step added for the phase under way still runs in this pass.
        for (std::size_t index = 0; index < steps.size(); ++index) {
            if (steps[index].phase == phase)
                steps[index].run();
        }
    }

    void UnwindStoppedAtCompletions()
    {
        for (std::size_t index = 0; index < completions.size(); ++index) { // locals that end may add others
            // The shared pointer keeps the completion alive through resume(), even if the
            // unwinding task drops the last other reference to it.
            const auto completion = completions[index].lock();
            if (const std::coroutine_handle<> stopped = completion ? completion->TakeStoppedContinuation() : nullptr)
                stopped.resume();
        }
        std::erase_if(completions, [](const auto& watched) {
            const auto completion = watched.lock();
            return !completion || completion->IsDone();
        });
    }
};

Loop::Loop() : m_state(std::make_unique<State>()) {}

// Ends the tasks while m_state still exists, since the lists that are emptied live in it.
Loop::~Loop()
{
    EndAllTasks();
}

Loop& Loop::Instance()
{
    return *s_loop;
}

void Loop::AddPhaseStep(EPhase phase, std::function<void()> step)
{
    m_state->steps.push_back({phase, std::move(step)});
}

void Loop::Post(std::function<void()> job)
{
    const std::lock_guard lock(s_posted->mutex);
    s_posted->jobs.push_back(std::move(job));
}

void Loop::RunFrame()
{
    State& state = *m_state;
    ++state.frame;
    state.RunSteps(EPhase::WindowEvents);
    // Asked after the window events, so that a change they make counts at once. While paused,
    // clocks and waits stand still and posted jobs stay queued.
    if (Application::IsPaused())
        return;
    Time::BeginFrame();
    state.RunSteps(EPhase::Clocks);

    if (!FixedSteps::IsTaken())
        state.fixedTime += Time::Delta();
    // With a step of 0.02 and 0.05 gathered, two steps run and 0.01 stays. IsTaken is asked before
    // each step, in case the one before changed the answer.
    while (!FixedSteps::IsTaken() && state.fixedTime >= Time::FixedStep()) {
        state.fixedTime -= Time::FixedStep();
        RunFixedStep();
    }

    // Swapped out under the lock and run without it, so that a job may call Post without a
    // deadlock; what it posts runs in the next frame. The jobs, with all they captured, live until
    // RunFrame returns.
    std::vector<std::function<void()>> jobs;
    {
        const std::lock_guard lock(s_posted->mutex);
        jobs.swap(s_posted->jobs);
    }
    for (const std::function<void()>& job : jobs) {
        try {
            job();
        } catch (...) {
            Log::CurrentException("A posted job failed");
        }
    }
    state.RunSteps(EPhase::PostedJobs);

    state.UnwindStoppedAtCompletions();
    // Here and at the end of the frame the waits are resumed before the steps of their phase.
    // RunFixedStep does it the other way round, so that its tasks see what the step did.
    ResumeDueWaits(EPhase::Waits);
    for (const EPhase phase :
         {EPhase::Waits, EPhase::Update, EPhase::Animation, EPhase::LateUpdate, EPhase::Destruction, EPhase::Drawing})
        state.RunSteps(phase);
    ResumeDueWaits(EPhase::EndOfFrame);
    state.RunSteps(EPhase::EndOfFrame);
}

void Loop::RunFixedStep()
{
    m_state->RunSteps(EPhase::FixedSteps);
    // A nested pass would swap away the list that the outer pass is walking.
    if (m_state->passed.empty()) // else a task takes this step, in the middle of a pass over the waits
        ResumeDueWaits(EPhase::FixedSteps);
}

void Loop::Run(EPace pace)
{
    using namespace std::chrono;
    steady_clock::time_point due = steady_clock::now();
    while (!Application::IsQuitting()) {
        RunFrame();
        if (Application::IsPaused()) {
            // A paused RunFrame returns early, so without this sleep the loop would spin.
            std::this_thread::sleep_for(milliseconds(20));
        } else if (pace == EPace::Requested) {
            const auto length = duration_cast<steady_clock::duration>(
                duration<double>(1.0 / std::max(Device::Requests().frameRate, 1)));
            const steady_clock::time_point now = steady_clock::now();
            // The deadline moves on by whole frame lengths, which evens out small delays, but
            // stays at most one length behind. With 20 ms frames and a deadline of 100, a frame
            // that ends at 112 sleeps until 120. One that ends at 300 sets the deadline to 280,
            // not 140, so no burst of hurried frames follows.
            due = std::max(due + length, now - length);
            // A window that waits for the display keeps the time itself: sleeping then could miss the display's moment.
            if (due - now > milliseconds(2))
                std::this_thread::sleep_until(due);
        }
    }
    Application::TellOfQuitting();
}

void Loop::BeginWait(Wait& wait, std::coroutine_handle<> waiting, detail::TaskStateBase* task)
{
    // Must be the same clock that isDue compares with later. The other kinds never read the
    // deadline.
    const double now = wait.m_kind == EWaitKind::RealTime ? Time::Real() : Time::Now();
    m_state->waits.push_back({&wait, waiting, task, m_state->frame, now + wait.m_seconds});
}

// Makes one pass: due coroutines are resumed in the order in which they began to wait, the others
// are packed to the front of `passed`. No kind of wait belongs to phase Destruction, so a pass
// with that phase resumes stopped tasks alone.
void Loop::ResumeDueWaits(EPhase phase)
{
    State& state = *m_state;
    const auto phaseOf = [](EWaitKind kind) {
        return kind == EWaitKind::FixedStep    ? EPhase::FixedSteps
               : kind == EWaitKind::EndOfFrame ? EPhase::EndOfFrame
                                               : EPhase::Waits;
    };
    const auto isDue = [&](const State::Waiting& waiting) {
        Wait& wait = *waiting.wait;
        const bool isStopped = waiting.task->IsStopped();
        // A cancelled wait is resumed in a Waits pass, even if it was for a fixed step or the end
        // of the frame; in its own phase it is passed over.
        if (isStopped || wait.m_token.IsCancelled()) {
            // Whatever the wait is for.
            wait.m_cancelled = phase == EPhase::Waits || (isStopped && phase == EPhase::Destruction);
            return wait.m_cancelled;
        }
        if (phase != phaseOf(wait.m_kind))
            return false;
        // Decided before the frame is compared, so this wait can end in the frame in which it
        // began.
        if (wait.m_kind == EWaitKind::EndOfFrame)
            return true;
        if (waiting.beganInFrame == state.frame)
            return false;
        switch (wait.m_kind) {
        case EWaitKind::FrameTime:
            return Time::Now() >= waiting.due;
        case EWaitKind::RealTime:
            return Time::Real() >= waiting.due;
        case EWaitKind::Condition:
            try {
                return wait.m_condition();
            } catch (...) {
                // A condition that throws counts as met. The exception is kept in the wait, so it
                // does not break off the pass halfway.
                wait.m_failure = std::current_exception();
                return true;
            }
        default:
            return true;
        }
    };

    // What a resumed task begins to wait for goes to `waits`, and is looked at in the next pass.
    state.passed.swap(state.waits);
    std::size_t kept = 0;
    for (std::size_t index = 0; index < state.passed.size(); ++index) {
        const State::Waiting waiting = state.passed[index];
        if (!isDue(waiting)) {
            state.passed[kept++] = waiting;
            continue;
        }
        waiting.coroutine.resume();
    }
    state.passed.resize(kept);
    // Waits begun during the pass go behind the kept ones, which are older, so the list stays in
    // order of beginning.
    state.passed.insert(state.passed.end(), state.waits.begin(), state.waits.end());
    state.waits.swap(state.passed);
    // Being empty is also the sign that no pass is under way, which RunFixedStep relies on.
    state.passed.clear();
}

void Loop::EndStoppedTasks()
{
    m_state->UnwindStoppedAtCompletions();
    ResumeDueWaits(EPhase::Destruction);
}

std::size_t Loop::WaitCount() const
{
    // During a pass the older waits sit in `passed` and would not be counted.
    return m_state->waits.size();
}

void Loop::EndAllTasks()
{
    // Locals that end with their coroutine may begin new tasks.
    State& state = *m_state;
    // Newest first, and each entry is taken off its list before its coroutine ends, because ending
    // it can add entries to either list.
    while (!state.waits.empty() || !state.completions.empty()) {
        if (!state.waits.empty()) {
            const State::Waiting last = state.waits.back();
            state.waits.pop_back();
            last.coroutine.destroy();
            continue;
        }
        const auto last = state.completions.back().lock();
        state.completions.pop_back();
        if (last)
            last->Abandon();
    }
}

void detail::WatchCompletion(std::weak_ptr<TaskStateBase> completion)
{
    s_loop->m_state->completions.push_back(std::move(completion));
}

void EndAllTasks()
{
    if (s_loop.Exists())
        s_loop->EndAllTasks();
}

Wait::Wait(EWaitKind kind, double seconds, std::function<bool()> condition, CancellationToken token)
    : m_kind(kind), m_seconds(seconds), m_condition(std::move(condition)), m_token(std::move(token))
{
}

void Wait::Begin(std::coroutine_handle<> waiting, detail::TaskStateBase* task)
{
    Loop::Instance().BeginWait(*this, waiting, task);
}

Wait NextFrame(CancellationToken token)
{
    return {EWaitKind::NextFrame, 0, nullptr, std::move(token)};
}

Wait Seconds(double seconds, CancellationToken token)
{
    return {EWaitKind::FrameTime, seconds, nullptr, std::move(token)};
}

// Seconds goes by Time::Now(), this by Time::Real(). Both are looked at once a frame: a wait of
// 0.05 begun at 1.00 ends in the first later frame whose clock shows 1.05 or more.
Wait RealSeconds(double seconds, CancellationToken token)
{
    return {EWaitKind::RealTime, seconds, nullptr, std::move(token)};
}

// Called once a frame in phase Waits, from the frame after the wait began, until it returns true
// or throws.
Wait Until(std::function<bool()> condition, CancellationToken token)
{
    return {EWaitKind::Condition, 0, std::move(condition), std::move(token)};
}

Wait NextFixedStep(CancellationToken token)
{
    return {EWaitKind::FixedStep, 0, nullptr, std::move(token)};
}

Wait EndOfFrame(CancellationToken token)
{
    return {EWaitKind::EndOfFrame, 0, nullptr, std::move(token)};
}

}
