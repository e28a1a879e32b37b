/*
 * Lets a server's handler block in Wait until another thread calls Open; the gate then stays open,
 * and later waits return at once.
 */
#pragma once

#include "engine/net/HttpServer.h"

#include <condition_variable>
#include <mutex>

// Holds a server's answer until it is opened.
class Gate
{
public:
    void Open()
    {
        const std::lock_guard lock(m_mutex);
        m_isOpen = true;
        m_changed.notify_all();
    }
    void Wait(const engine::HttpServerRequest& request)
    {
        std::unique_lock lock(m_mutex);
        // Also returns with the gate still closed once request.ending is asked to stop, so an
        // unopened gate cannot hold up a server that is ending.
        m_changed.wait(lock, request.ending, [this] { return m_isOpen; });
    }

private:
    std::mutex m_mutex;
    std::condition_variable_any m_changed;
    bool m_isOpen = false;
};
