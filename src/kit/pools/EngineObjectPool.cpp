/*
 * Routes each address to a node pool of its own, made at first use below the folder, so Init must
 * come before the first Spawn. m_origins leads from a component back to its pool; its pointers
 * stay valid because a std::map does not move its elements.
 */
#include "kit/pools/EngineObjectPool.h"

#include "engine/Log.h"
#include "engine/scene/SceneObject.h"

namespace CorvexSDK {

void EngineObjectPool::Init(engine::SceneObject& parent, std::string_view category, EngineNodePool::EOption option)
{
    if (!m_folder) {
        // The category Unit gives UnitPool; an empty one gives EngineObjectPoolPool.
        const std::string name = std::string(category.empty() ? "EngineObjectPool" : category) + "Pool";
        engine::SceneObject* shared = parent.FindBelow(name);
        m_folder = shared != nullptr ? shared : &engine::SceneObject::Create(name);
    }
    m_folder->SetParent(&parent);
    m_option = option;
}

engine::Component* EngineObjectPool::Spawn(std::string_view address, std::int32_t capacity)
{
    auto found = m_poolDict.find(address);
    if (found == m_poolDict.end()) {
        const std::string key(address);
        found = m_poolDict.try_emplace(key, *m_folder, m_type, key, capacity, m_option).first;
    }
    engine::Component* component = found->second.Spawn();
    // A reused component is already listed, and try_emplace leaves its entry alone.
    if (component != nullptr)
        m_origins.try_emplace(component->InstanceID(), &found->second);
    return component;
}

void EngineObjectPool::Despawn(engine::Component& component)
{
    const auto origin = m_origins.find(component.InstanceID());
    // Fails for a component that was not made here and for one that is already back.
    if (origin == m_origins.end() || !origin->second->Despawn(component))
        engine::Log::Error("Pool에서 생성하지 않은 객체를 넣으려고 합니다. : " + component.Object().Name());
}

std::vector<engine::Component*> EngineObjectPool::Preload(std::string_view address, std::int32_t count)
{
    std::vector<engine::Component*> spawned;
    // All are taken out before any goes back; returning each at once would let the next Spawn
    // reuse it.
    for (std::int32_t index = 0; index < count; ++index) {
        if (engine::Component* component = Spawn(address, DefaultCapacity))
            spawned.push_back(component);
    }
    for (engine::Component* component : spawned)
        Despawn(*component);
    return spawned;
}

void EngineObjectPool::Dispose()
{
    // Clearing the map alone would not end the instances, as EngineNodePool does that only in
    // Dispose.
    for (auto& [address, pool] : m_poolDict)
        pool.Dispose();
    m_origins.clear();
    m_poolDict.clear();
}

}
