#pragma once

#include "engine/Task.h"

#include <functional>
#include <memory>

namespace engine {

// The main loop. All game logic runs on its thread, one frame at a time, always in the order of EPhase.
enum class EPhase : std::uint8_t
{
    WindowEvents,
    Clocks,
    FixedSteps,
    PostedJobs,
    Waits,
    Update,
    Animation, // clips and tweens
    LateUpdate,
    Destruction,
    Drawing,
    EndOfFrame,
};

enum class EPace : std::uint8_t
{
    Requested, // the frame rate that was asked of the device
    Fastest,
};

class Loop
{
public:
    Loop();
    ~Loop();
    static Loop& Instance();

    // One frame. Tests call it by hand.
    void RunFrame();
    // Frames until the application quits.
    void Run(EPace pace = EPace::Requested);

    // From any thread: the job runs in phase PostedJobs of the next frame, in order of arrival.
    static void Post(std::function<void()> job);

    // What engine parts do in a phase, in the order in which they were added. They stay until ResetGlobals.
    void AddPhaseStep(EPhase phase, std::function<void()> step);

    // Unwinds stopped tasks now instead of in the next phase Waits. Not for use inside a task.
    void EndStoppedTasks();
    // Destroys the coroutines of all waits, and those that await a TaskCompletion.
    void EndAllTasks();
    // How many tasks wait for a frame, a time or a condition. Not for use inside a task.
    std::size_t WaitCount() const;

private:
    friend class FixedSteps;
    friend class Wait;
    friend void detail::WatchCompletion(std::weak_ptr<detail::TaskStateBase> completion);
    struct State;
    std::unique_ptr<State> m_state;

    void RunFixedStep();
    void BeginWait(Wait& wait, std::coroutine_handle<> waiting, detail::TaskStateBase* state);
    void ResumeDueWaits(EPhase phase);
};

}
