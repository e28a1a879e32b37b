#pragma once

#include "engine/Ref.h"

#include <cstdint>
#include <string>
#include <unordered_map>
#include <vector>

namespace engine {

class Component;
class RecordType;
class SceneObject;

}

namespace CorvexSDK {

class Holdable;

// The instances of one template, for the EngineObjectPool that owns it. Idle ones lie below a node of its own, and the
// one that came back last goes out first.
class EngineNodePool
{
public:
    // Flags: what is not done to an object that comes back.
    enum class EOption : std::int32_t
    {
        None = 0,
        DontInactivateOnDespawn = 1,
        DontSetParentOnDespawn = 2,
        Performance = 3,
    };

    // `type` is that of the component by which instances are known.
    EngineNodePool(engine::SceneObject& folder, const engine::RecordType& type, std::string address,
                   std::int32_t capacity, EOption option);

    // Null when the template cannot be made, which only the first try logs.
    engine::Component* Spawn();
    // False when the component is not out of this pool.
    bool Despawn(engine::Component& component);
    // Ends all instances, also those that are out, and the node.
    void Dispose();

private:
    struct Instance
    {
        engine::Ref<engine::SceneObject> object; // none once it ended with a parent
        engine::Component* component = nullptr;
        Holdable* holdable = nullptr;
        bool isOut = false;
    };

    Instance* TakeIdle();
    Instance* OnCreate();
    void OnDespawn(engine::SceneObject& object) const;

    const engine::RecordType& m_type;
    std::string m_address;
    EOption m_option;
    engine::Ref<engine::SceneObject> m_node;
    bool m_isBroken = false;
    std::unordered_map<std::int32_t, Instance> m_instances; // by the component's instance ID
    std::vector<Instance*> m_idle;
};

}
