/*
 * Holds the cancellation flag and the bookkeeping by which a finished, stopped or abandoned task
 * passes control to the one coroutine that awaits it. Finish hands that continuation out at most
 * once, and its caller resumes or destroys it.
 */
#include "engine/Task.h"

namespace engine {

CancellationSource::CancellationSource() : m_cancelled(std::make_shared<bool>(false)) {}

void CancellationSource::Replace()
{
    // Old tokens share the old flag, so it must be set before a new one takes its place.
    Cancel();
    m_cancelled = std::make_shared<bool>(false);
}

namespace detail {

TaskStateBase::~TaskStateBase()
{
    if (!m_exception || m_observed)
        return;
    try {
        std::rethrow_exception(m_exception);
    } catch (const Cancelled&) { // ends without a word
    } catch (...) {
        Log::CurrentException("A task failed");
    }
}

std::coroutine_handle<> TaskStateBase::Finish()
{
    m_done = true;
    m_awaiting = nullptr;
    return std::exchange(m_continuation, nullptr);
}

void TaskStateBase::Await(std::coroutine_handle<> continuation, TaskStateBase* awaiting)
{
    if (m_continuation)
        throw Error("A task can be awaited by one other only");
    m_continuation = continuation;
    m_awaiting = awaiting;
}

std::coroutine_handle<> TaskStateBase::TakeStoppedContinuation()
{
    if (m_awaiting == nullptr || !m_awaiting->IsStopped())
        return nullptr;
    m_awaiting = nullptr;
    return std::exchange(m_continuation, nullptr);
}

void TaskStateBase::Abandon()
{
    if (m_done)
        return;
    m_exception = std::make_exception_ptr(Cancelled());
    // Destroying the awaiting coroutine runs its promise's destructor, which abandons that task
    // too, and so on up the chain.
    if (const std::coroutine_handle<> continuation = Finish())
        continuation.destroy();
}

void TaskStateBase::ThrowIfFailed()
{
    m_observed = true;
    if (m_exception)
        std::rethrow_exception(m_exception);
}

}

}
