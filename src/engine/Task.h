#pragma once

#include "engine/Error.h"
#include "engine/Log.h"

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <utility>

// Waiting is a coroutine that returns Task<T>. It runs at once up to its first wait; the main loop resumes it.
//
// A lambda that captures must not itself be a coroutine: its captures die with the lambda. Parameters that must outlive
// the first wait are taken by value.

namespace engine {

class CancellationToken
{
public:
    CancellationToken() = default; // never cancelled
    bool IsCancelled() const { return m_cancelled && *m_cancelled; }

private:
    friend class CancellationSource;
    explicit CancellationToken(std::shared_ptr<bool> cancelled) : m_cancelled(std::move(cancelled)) {}

    std::shared_ptr<bool> m_cancelled;
};

// Cancelling only marks: the waits that hold a token wake in the loop's next pass over them. It does not end by being
// destroyed.
class CancellationSource
{
public:
    CancellationSource();
    CancellationToken Token() const { return CancellationToken(m_cancelled); }
    void Cancel() { *m_cancelled = true; }
    bool IsCancelled() const { return *m_cancelled; }
    // Cancels what holds the old token and starts anew.
    void Replace();

private:
    std::shared_ptr<bool> m_cancelled;
};

// Unwinds a coroutine whose wait was cancelled, and all that await it. Deliberately no std::exception: never catch it.
struct Cancelled
{
};

namespace detail {

// What a running task and its holders share.
class TaskStateBase
{
public:
    TaskStateBase() = default;
    TaskStateBase(const TaskStateBase&) = delete;
    TaskStateBase& operator=(const TaskStateBase&) = delete;
    ~TaskStateBase(); // logs a failure that nobody has seen

    bool IsDone() const { return m_done; }
    // True when this task, or one that awaits it, was stopped.
    bool IsStopped() const
    {
        for (const TaskStateBase* state = this; state != nullptr; state = state->m_awaiting) {
            if (state->m_stopped)
                return true;
        }
        return false;
    }
    void Stop() { m_stopped = true; }

    // The coroutine to go on with, which the caller resumes.
    std::coroutine_handle<> Finish();
    void SetException(std::exception_ptr exception) { m_exception = std::move(exception); }
    void Await(std::coroutine_handle<> continuation, TaskStateBase* awaiting);
    // The coroutine that awaits this task, once that was stopped: it awaits it no longer, and the caller resumes it.
    std::coroutine_handle<> TakeStoppedContinuation();
    // Nothing can end this task any more, so it ends as cancelled, and the coroutine that awaits it is destroyed.
    void Abandon();
    void ThrowIfFailed();

private:
    std::coroutine_handle<> m_continuation;
    TaskStateBase* m_awaiting = nullptr;
    std::exception_ptr m_exception;
    bool m_done = false;
    bool m_observed = false;
    bool m_stopped = false;
};

template <class T>
class TaskState : public TaskStateBase
{
public:
    void SetValue(T value) { m_value = std::move(value); }
    T TakeValue()
    {
        ThrowIfFailed();
        return std::move(*m_value);
    }

private:
    std::optional<T> m_value;
};

template <>
class TaskState<void> : public TaskStateBase
{
public:
    void TakeValue() { ThrowIfFailed(); }
};

// Any promise of a task: what a wait needs of the coroutine it suspends.
struct TaskPromiseBase
{
    TaskStateBase* stateBase = nullptr;
};

template <class T>
struct TaskPromise;

// Lets the main loop end what awaits a completion, as it ends what awaits a wait.
void WatchCompletion(std::weak_ptr<TaskStateBase> completion);

}

// A running or finished coroutine. Dropping the object lets the coroutine go on; a failure nobody awaits is logged.
template <class T = void>
class [[nodiscard]] Task
{
public:
    using promise_type = detail::TaskPromise<T>;

    Task() = default;
    explicit Task(std::shared_ptr<detail::TaskState<T>> state) : m_state(std::move(state)) {}

    bool IsDone() const { return !m_state || m_state->IsDone(); }
    // The task's present wait, however deep, ends as if it had been cancelled.
    void Stop()
    {
        if (m_state)
            m_state->Stop();
    }
    // Says that nobody awaits this task on purpose.
    void Forget() const {}

    // One awaiter; the result is moved out.
    auto operator co_await() const { return Awaiter{m_state}; }

private:
    struct Awaiter
    {
        std::shared_ptr<detail::TaskState<T>> state;
        detail::TaskStateBase* awaitingState = nullptr;

        bool await_ready() const { return !state || state->IsDone(); }
        template <class Promise>
        void await_suspend(std::coroutine_handle<Promise> awaiting)
        {
            awaitingState = awaiting.promise().stateBase;
            state->Await(awaiting, awaitingState);
        }
        T await_resume() const
        {
            if (awaitingState != nullptr && awaitingState->IsStopped())
                throw Cancelled();
            if (state)
                return state->TakeValue();
            if constexpr (!std::is_void_v<T>)
                throw Error("A task that never began has no result");
        }
    };

    std::shared_ptr<detail::TaskState<T>> m_state;
};

// The end of a task that something other than a coroutine completes: an answer from another thread, a closed popup.
// Use it on the main thread; what awaits it goes on within the call that completes it. Copies complete the same task;
// when the last is dropped before that, the task ends as cancelled, and so does what awaits it, now or later.
template <class T = void>
class TaskCompletion
{
public:
    Task<T> GetTask() const
    {
        detail::WatchCompletion(m_source->state);
        return Task<T>(m_source->state);
    }
    bool IsDone() const { return m_source->state->IsDone(); }

    template <class... Value>
    void SetResult(Value&&... value)
    {
        if constexpr (sizeof...(value) > 0)
            m_source->state->SetValue(std::forward<Value>(value)...);
        Finish();
    }
    void SetException(std::exception_ptr exception)
    {
        m_source->state->SetException(std::move(exception));
        Finish();
    }

private:
    struct Source
    {
        std::shared_ptr<detail::TaskState<T>> state = std::make_shared<detail::TaskState<T>>();

        ~Source() { state->Abandon(); }
    };

    void Finish()
    {
        const std::shared_ptr<Source> source = m_source; // what goes on may drop this object
        if (const std::coroutine_handle<> continuation = source->state->Finish())
            continuation.resume();
    }

    std::shared_ptr<Source> m_source = std::make_shared<Source>();
};

namespace detail {

template <class T>
struct TaskPromiseCommon : TaskPromiseBase
{
    std::shared_ptr<TaskState<T>> state = std::make_shared<TaskState<T>>();

    TaskPromiseCommon() { stateBase = state.get(); }
    ~TaskPromiseCommon() { state->Abandon(); }

    Task<T> get_return_object() { return Task<T>(state); }
    std::suspend_never initial_suspend() const noexcept { return {}; }

    struct FinalAwaiter
    {
        bool await_ready() const noexcept { return false; }
        template <class Promise>
        std::coroutine_handle<> await_suspend(std::coroutine_handle<Promise> finished) const noexcept
        {
            const std::shared_ptr<TaskState<T>> state = finished.promise().state;
            const std::coroutine_handle<> continuation = state->Finish();
            finished.destroy(); // this awaiter included
            return continuation ? continuation : std::noop_coroutine();
        }
        void await_resume() const noexcept {}
    };
    FinalAwaiter final_suspend() const noexcept { return {}; }
    void unhandled_exception() { state->SetException(std::current_exception()); }
};

template <class T>
struct TaskPromise : TaskPromiseCommon<T>
{
    template <class Value>
    void return_value(Value&& value)
    {
        this->state->SetValue(std::forward<Value>(value));
    }
};

template <>
struct TaskPromise<void> : TaskPromiseCommon<void>
{
    void return_void() const {}
};

}

// Every wait but EndOfFrame lasts into a later frame, also one of zero or less and a condition that already holds.
enum class EWaitKind : std::uint8_t
{
    NextFrame,
    FrameTime,
    RealTime,
    Condition,
    FixedStep,
    EndOfFrame
};

// A wait to be awaited in a task. A cancelled one unwinds the coroutine silently.
class [[nodiscard]] Wait
{
public:
    Wait(EWaitKind kind, double seconds, std::function<bool()> condition, CancellationToken token);

    // The form that answers false when cancelled instead of unwinding.
    class Checked;
    Checked OrCancelled() &&;

    bool await_ready() const { return false; }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> waiting)
    {
        Begin(waiting, waiting.promise().stateBase);
    }
    void await_resume() const
    {
        if (m_failure)
            std::rethrow_exception(m_failure);
        if (m_cancelled)
            throw Cancelled();
    }

private:
    friend class Loop;
    friend class Checked;

    void Begin(std::coroutine_handle<> waiting, detail::TaskStateBase* state);

    EWaitKind m_kind;
    double m_seconds;
    std::function<bool()> m_condition;
    CancellationToken m_token;
    // Written by the loop before it resumes the coroutine.
    bool m_cancelled = false;
    std::exception_ptr m_failure; // what the condition threw
};

class [[nodiscard]] Wait::Checked
{
public:
    explicit Checked(Wait wait) : m_wait(std::move(wait)) {}

    bool await_ready() const { return false; }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> waiting)
    {
        m_stateOfTask = waiting.promise().stateBase;
        m_wait.await_suspend(waiting);
    }
    // Unwinds all the same when the whole task was stopped.
    bool await_resume() const
    {
        if (m_wait.m_failure || m_stateOfTask->IsStopped())
            m_wait.await_resume();
        return !m_wait.m_cancelled;
    }

private:
    Wait m_wait;
    detail::TaskStateBase* m_stateOfTask = nullptr;
};

inline Wait::Checked Wait::OrCancelled() &&
{
    return Checked(std::move(*this));
}

Wait NextFrame(CancellationToken token = {});
// Scaled frame time; infinity is legal and ends only by cancellation.
Wait Seconds(double seconds, CancellationToken token = {});
Wait RealSeconds(double seconds, CancellationToken token = {});
// Tested once per frame.
Wait Until(std::function<bool()> condition, CancellationToken token = {});
Wait NextFixedStep(CancellationToken token = {});
Wait EndOfFrame(CancellationToken token = {});

}
