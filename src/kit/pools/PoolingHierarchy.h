#pragma once

#include "engine/Enumeration.h"
#include "engine/OrderedMap.h"
#include "engine/Ref.h"

#include <array>
#include <cstdint>
#include <string_view>
#include <unordered_map>

namespace engine {

class RecordType;
class SceneObject;

}

// Files spawned objects in one folder of the scene per group of kinds, for whoever inspects it. The pool service owns
// it.
class PoolingHierarchy
{
public:
    static constexpr std::string_view HIERARCHY_PREFIX = "PoolingHierarchy_";

    ENGINE_NESTED_ENUM(EHierarchyGroup, std::int32_t, "PoolingHierarchy+EHierarchyGroup", ETC, Environment, Projectile,
                       Actor, Effect, Sound, Item, ChainLink);

    using Objects = engine::OrderedMap<std::int32_t, engine::Ref<engine::SceneObject>>; // by instance ID

    struct PoolingList
    {
        engine::Ref<engine::SceneObject> folder;
        Objects objects;           // moved into the folder
        Objects objectsWithParent; // left under a parent of their own
    };

    PoolingHierarchy();

    void Add(const engine::RecordType& type, engine::SceneObject& object, bool hasParent);
    void Remove(const engine::SceneObject& object);
    // Forgets all that is destroyed or inactive.
    void Clear();

    const PoolingList& ListOf(EHierarchyGroup group) const { return m_lists[static_cast<std::size_t>(group)]; }

private:
    struct Filed
    {
        engine::Ref<engine::SceneObject> object;
        EHierarchyGroup group; // the first that it was filed under
    };

    std::array<PoolingList, 8> m_lists;
    std::unordered_map<std::int32_t, Filed> m_filed; // by instance ID
};
