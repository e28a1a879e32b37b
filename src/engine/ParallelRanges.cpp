/*
 * Splits a count of items into ranges that the pool's threads and the caller draw from a shared
 * counter. The caller queues a batch, works on it as well, waits until its last range is done and
 * then rethrows the failure of the lowest range that threw. Shared ownership keeps the batch alive
 * for a pool thread that still holds it after the caller has returned.
 */
#include "engine/ParallelRanges.h"

#include "engine/Global.h"

#include <algorithm>
#include <atomic>
#include <condition_variable>
#include <deque>
#include <exception>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

namespace engine {

namespace {

struct Batch
{
    std::size_t count;
    std::size_t rangeSize;
    FunctionRef<void(std::size_t, std::size_t)> work;
    // Rounded up: 10 items in ranges of 4 make 3 ranges, the last with 2 items. rangeSize must not
    // be 0, which ParallelRanges sees to.
    std::size_t rangeCount = (count + rangeSize - 1) / rangeSize;
    std::atomic<std::size_t> next = 0;

    std::mutex mutex;
    std::condition_variable finished;
    std::size_t done = 0;
    // Starts one past the last range, so the first failure is always lower.
    std::size_t failedRange = rangeCount;
    std::exception_ptr failure;

    // False means that no range is left to take, not that the batch is finished: other threads may
    // still be working on theirs.
    bool WorkOneRange()
    {
        const std::size_t range = next.fetch_add(1);
        if (range >= rangeCount)
            return false;
        std::exception_ptr thrown;
        try {
            work(range * rangeSize, std::min(count, (range + 1) * rangeSize));
        } catch (...) {
            thrown = std::current_exception();
        }
        const std::lock_guard lock(mutex);
        if (thrown && range < failedRange) {
            failedRange = range;
            failure = thrown;
        }
        if (++done == rangeCount)
            finished.notify_all();
        return true;
    }
};

class ThreadPool
{
public:
    ThreadPool()
    {
        // The calling thread works too.
        const unsigned count = std::max(std::thread::hardware_concurrency(), 2u) - 1;
        for (unsigned index = 0; index < count; ++index)
            m_threads.emplace_back([this] { Work(); });
    }
    ~ThreadPool()
    {
        {
            const std::lock_guard lock(m_mutex);
            // Set under the lock, so that a thread between its check and its sleep cannot miss the
            // wake-up.
            m_ending = true;
        }
        m_wake.notify_all();
        for (std::thread& thread : m_threads)
            thread.join();
    }

    void Run(const std::shared_ptr<Batch>& batch)
    {
        {
            const std::lock_guard lock(m_mutex);
            m_batches.push_back(batch);
        }
        m_wake.notify_all();
        while (batch->WorkOneRange()) {
        }
        std::unique_lock lock(batch->mutex);
        batch->finished.wait(lock, [&] { return batch->done == batch->rangeCount; });
    }

private:
    void Work()
    {
        std::unique_lock lock(m_mutex);
        while (true) {
            m_wake.wait(lock, [this] { return m_ending || !m_batches.empty(); });
            if (m_ending)
                return;
            const std::shared_ptr<Batch> batch = m_batches.front();
            lock.unlock();
            while (batch->WorkOneRange()) {
            }
            lock.lock();
            // Erased by value, since another thread may have removed the batch already and a
            // different one may be in front.
            std::erase(m_batches, batch);
        }
    }

    std::mutex m_mutex;
    std::condition_variable m_wake;
    std::deque<std::shared_ptr<Batch>> m_batches;
    bool m_ending = false;
    std::vector<std::thread> m_threads;
};

Global<ThreadPool> s_pool;

}

void ParallelRanges(std::size_t count, std::size_t rangeSize, FunctionRef<void(std::size_t, std::size_t)> work)
{
    if (count == 0)
        return;
    const auto batch = std::make_shared<Batch>(count, std::max<std::size_t>(rangeSize, 1), work);
    s_pool->Run(batch);
    // Read without the lock: Run returns only after all ranges are done, and nothing writes the
    // failure after that.
    if (batch->failure)
        std::rethrow_exception(batch->failure);
}

}
