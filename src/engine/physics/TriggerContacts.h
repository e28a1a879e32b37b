#pragma once

#include "engine/Ref.h"
#include "engine/physics/ColliderGrid.h"

#include <span>
#include <vector>

namespace engine {

class SceneObject;

// Remembers who is in which trigger, and tells the listeners what changed, at the end of each step of the PhysicsWorld.
class TriggerContacts
{
public:
    // The proxies are numbered. Listeners may change them and the grid: neither is read once the first was told.
    void Step(std::span<ColliderProxy* const> proxies, const ColliderGrid& grid);

private:
    struct Side
    {
        std::int32_t id;
        std::uint64_t stay;
        Ref<Collider> collider;
        Ref<SceneObject> object;
    };

    struct Contact
    {
        Side first; // has the lower ID
        Side second;

        std::pair<std::int32_t, std::int32_t> IDs() const { return {first.id, second.id}; }
    };

    void Find(std::span<ColliderProxy* const> proxies, const ColliderGrid& grid);
    void Enter(const Contact& contact);
    static void Leave(const Contact& contact);

    // Each in order of IDs.
    std::vector<Contact> m_found;   // by this step
    std::vector<Contact> m_entered; // those that the listeners know of
    std::vector<Contact> m_former;  // the same before this step
};

}
