#pragma once

#include "kit/pools/EngineNodePool.h"

#include <map>
#include <string_view>

namespace CorvexSDK {

// The scene objects that are known by one class of component, with an EngineNodePool for each template. The pool
// service owns it.
class EngineObjectPool
{
public:
    explicit EngineObjectPool(const engine::RecordType& type) : m_type(type) {}

    // Pools of one category share a folder below the parent.
    void Init(engine::SceneObject& parent, std::string_view category, EngineNodePool::EOption option);
    const engine::RecordType& GetGenericType() const { return m_type; }

    // The capacity counts only at the first use of an address. Null when the template cannot be made.
    engine::Component* Spawn(std::string_view address, std::int32_t capacity);
    void Despawn(engine::Component& component);
    // The components are back in the pool already.
    std::vector<engine::Component*> Preload(std::string_view address, std::int32_t count);
    // The folder stays.
    void Dispose();

    static constexpr std::int32_t DefaultCapacity = 10;

private:
    const engine::RecordType& m_type;
    engine::Ref<engine::SceneObject> m_folder;
    EngineNodePool::EOption m_option = EngineNodePool::EOption::None;
    std::map<std::string, EngineNodePool, std::less<>> m_poolDict; // by address
    std::unordered_map<std::int32_t, EngineNodePool*> m_origins;   // by the component's instance ID
};

}
