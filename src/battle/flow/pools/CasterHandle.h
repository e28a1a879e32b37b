#pragma once

#include "kit/pools/Holdable.h"

class Actor;
namespace CorvexSDK::Legacy::Game {
class EntityClock;
}

// Names the actor behind a shot, zone, chain, telegraph or passive, which may outlive it. A removed actor stays what it
// was, with its type and statistics, until the last handle lets go: drop yours in CleanUp.
class CasterHandle
{
public:
    CasterHandle() = default;
    CasterHandle(std::nullptr_t) {} // NOLINT(google-explicit-constructor)
    CasterHandle(Actor* actor);     // NOLINT(google-explicit-constructor)

    // A removed one too. Null without one, and once the mode's pools have ended.
    Actor* Get() const { return m_hold && m_hold->exists ? m_actor : nullptr; }
    explicit operator bool() const { return Get() != nullptr; }
    // These throw engine::Error when there is none.
    Actor& operator*() const;
    Actor* operator->() const { return &**this; }

    // True without one as well.
    bool IsRemoved() const { return Get() == nullptr || m_hold->isReturned; }
    // Dead or removed.
    bool IsDead() const;
    // The caster's; the stage's once it is removed.
    CorvexSDK::Legacy::Game::EntityClock& Clock() const;

    friend bool operator==(const CasterHandle& left, const CasterHandle& right) { return left.Get() == right.Get(); }
    friend bool operator==(const CasterHandle& left, const Actor* right) { return left.Get() == right; }

private:
    Actor* m_actor = nullptr;
    std::shared_ptr<const CorvexSDK::Holdable::State> m_hold;
};
