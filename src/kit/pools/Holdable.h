#pragma once

#include <memory>

namespace CorvexSDK {

// A second base for pooled components that others still read after they went back: actors, through CasterHandle. The
// pool does not hand one out again while somebody has its Hold.
class Holdable
{
public:
    struct State
    {
        bool exists = true;
        bool isReturned = false; // to its pool
    };

    Holdable() = default;
    Holdable(const Holdable&) = delete;
    Holdable& operator=(const Holdable&) = delete;

    std::shared_ptr<const State> Hold() const { return m_holdState; }

protected:
    ~Holdable() { m_holdState->exists = false; }

private:
    friend class EngineNodePool;

    std::shared_ptr<State> m_holdState = std::make_shared<State>();
};

}
