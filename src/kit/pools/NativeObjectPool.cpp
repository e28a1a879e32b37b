/*
 * Lends out plain objects and takes them back, last in, first out. m_objects owns each one, while
 * m_idle and m_resting only point at those that are in. Spawning, despawning and disposing need
 * Init first, and after Dispose the pool needs it again. In a NextStep pool a returned object
 * waits in m_resting until BeginStep.
 */
#include "kit/pools/NativeObjectPool.h"

#include "engine/Log.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

namespace CorvexSDK {

void NativePool::Init(engine::SceneObject& parent, std::string_view typeName, std::int32_t capacity, EReuse reuse)
{
    if (!std::exchange(m_isReady, true)) {
        m_reuse = reuse;
        m_idle.reserve(static_cast<std::size_t>(std::max(capacity, 0)));
    }
    if (!m_node)
        m_node = engine::SceneObject::Create("NativePool (" + std::string(typeName) + ")");
    m_node->SetParent(&parent);
    m_node->SetActive(false);
}

PooledObject* NativePool::SpawnObject()
{
    if (!m_isReady) {
        engine::Log::Error("Cannot spawn clone before init");
        return nullptr;
    }
    if (m_node)
        m_node->SetActive(true);
    // Resting objects do not count as idle, so a NextStep pool may make a new one while others
    // rest.
    if (m_idle.empty())
        m_idle.push_back(m_objects.emplace_back(OnCreate()).get());
    PooledObject* object = m_idle.back();
    m_idle.pop_back();
    object->EndReferences();
    object->m_pool = this;
    return object;
}

void NativePool::Despawn(PooledObject& object)
{
    if (!m_isReady)
        return engine::Log::Error("Cannot despawn clone before init");
    if (object.m_pool != this)
        return;
    // Cleared first, so a second Despawn stops at the check above and cannot list the object
    // twice.
    object.m_pool = nullptr;
    object.EndReferences();
    if (m_reuse == EReuse::NextStep)
        m_resting.push_back(&object);
    else
        Store(object);
}

void NativePool::BeginStep()
{
    for (PooledObject* object : m_resting)
        Store(*object);
    m_resting.clear();
}

// Destroys the object when m_idle is full, so callers must not touch it afterwards.
void NativePool::Store(PooledObject& object)
{
    if (m_idle.size() < MaxIdleObjects)
        m_idle.push_back(&object);
    else
        std::erase_if(m_objects, [&object](const auto& owned) { return owned.get() == &object; });
}

void NativePool::Preload(std::int32_t count)
{
    // All are held out together: given back one by one, the same object could be spawned again.
    std::vector<PooledObject*> spawned;
    for (std::int32_t index = 0; index < count; ++index) {
        if (PooledObject* object = SpawnObject())
            spawned.push_back(object);
    }
    for (PooledObject* object : spawned)
        Despawn(*object);
}

void NativePool::Dispose()
{
    if (!std::exchange(m_isReady, false))
        return engine::Log::Error("Cannot dispose clone before init");
    m_idle.clear();
    m_resting.clear();
    m_objects.clear();
    if (m_node)
        m_node->DestroyNow();
}

}
