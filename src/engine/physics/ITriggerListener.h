#pragma once

#include <cstdint>

namespace engine {

class Collider;

// For a component that wants to know of triggers. When a trigger and another collider begin or cease to overlap, the
// end of the fixed step tells the components on the objects of both, enabled or not, in the order of the colliders'
// IDs. Their layers must meet, and one of the two must belong to a body. Listeners may switch, hide and destroy
// anything.
class ITriggerListener
{
public:
    virtual void OnTriggerEnter(Collider& other) = 0;
    // Once for each entry. Switching off, hiding or destroying either side is leaving, too; one that is back by the
    // next step leaves and enters anew. Only the ID is given, since the other collider may be gone.
    virtual void OnTriggerExit([[maybe_unused]] std::int32_t otherID) {}

protected:
    ~ITriggerListener() = default;
};

}
