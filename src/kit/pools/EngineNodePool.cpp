/*
 * Lends out instances of one template and takes them back for reuse. m_instances owns the records,
 * while m_idle only points into them; that works because an unordered_map keeps its elements in
 * place as it grows, and an erased record must not be left in m_idle.
 */
#include "kit/pools/EngineNodePool.h"

#include "engine/Log.h"
#include "engine/scene/SceneObject.h"
#include "kit/pools/Holdable.h"
#include "kit/pools/NativeObjectPool.h"
#include "kit/util/AssetLoader.h"

#include <algorithm>

namespace CorvexSDK {

namespace {

// Performance is 1 | 2, so it tests true for both flags and an object coming back is neither
// deactivated nor moved.
bool Has(EngineNodePool::EOption options, EngineNodePool::EOption flag)
{
    return (static_cast<std::int32_t>(options) & static_cast<std::int32_t>(flag)) != 0;
}

void Release(engine::SceneObject& object)
{
    AssetLoader::ReleaseInstance(object);
    object.DestroyNow();
}

}

// The node is named after the last part of the address; without a slash, rfind gives npos, which
// plus 1 wraps to 0 and keeps the whole address.
EngineNodePool::EngineNodePool(engine::SceneObject& folder, const engine::RecordType& type, std::string address,
                               std::int32_t capacity, EOption option)
    : m_type(type),
      m_address(std::move(address)),
      m_option(option),
      m_node(engine::SceneObject::Create("EnginePool (" + m_address.substr(m_address.rfind('/') + 1) + ")", &folder))
{
    // A negative capacity would otherwise turn into a huge unsigned size.
    m_idle.reserve(static_cast<std::size_t>(std::max(capacity, 0)));
}

engine::Component* EngineNodePool::Spawn()
{
    Instance* instance = TakeIdle();
    // After a failure no new instance is tried until an idle one can be taken, which resets the
    // flag.
    if (instance == nullptr && !m_isBroken)
        instance = OnCreate();
    m_isBroken = instance == nullptr;
    if (instance == nullptr)
        return nullptr;
    instance->isOut = true;
    if (instance->holdable != nullptr)
        instance->holdable->m_holdState->isReturned = false;
    instance->component->EndReferences();
    instance->object->SetActive(true);
    return instance->component;
}

EngineNodePool::Instance* EngineNodePool::TakeIdle()
{
    // A use count of 1 means that only the holdable itself still shares its hold state. While
    // others do, the instance is passed over and stays idle.
    const auto found = std::find_if(m_idle.rbegin(), m_idle.rend(), [](const Instance* idle) {
        return idle->object && (idle->holdable == nullptr || idle->holdable->m_holdState.use_count() == 1);
    });
    if (found == m_idle.rend())
        return nullptr;
    Instance* instance = *found;
    // base() points one element past its reverse iterator, so stepping on by one first names the
    // element that was found.
    m_idle.erase(std::next(found).base());
    return instance;
}

EngineNodePool::Instance* EngineNodePool::OnCreate()
{
    engine::SceneObject* object = AssetLoader::Instantiate(m_address);
    if (object == nullptr)
        return nullptr;
    for (engine::Component* component : object->Components()) {
        // The first matching component identifies the instance, and its ID is the key that Despawn
        // looks up.
        if (component->Type().DerivesFrom(m_type))
            return &(m_instances[component->InstanceID()] = {object, component, dynamic_cast<Holdable*>(component)});
    }
    engine::Log::Error("The template " + m_address + " has no " + std::string(m_type.Name()));
    Release(*object);
    return nullptr;
}

bool EngineNodePool::Despawn(engine::Component& component)
{
    const auto found = m_instances.find(component.InstanceID());
    // A second return of the same instance ends here, so it cannot enter the idle list twice.
    if (found == m_instances.end() || !found->second.isOut)
        return false;
    Instance& instance = found->second;
    instance.isOut = false;
    // The object ended while it was out; it counts as returned but is not kept for reuse.
    if (!instance.object)
        return true;
    if (instance.holdable != nullptr)
        instance.holdable->m_holdState->isReturned = true;
    OnDespawn(*instance.object);
    component.EndReferences();
    if (m_idle.size() < MaxIdleObjects) {
        m_idle.push_back(&instance);
    } else {
        Release(*instance.object);
        m_instances.erase(component.InstanceID());
    }
    return true;
}

void EngineNodePool::OnDespawn(engine::SceneObject& object) const
{
    if (!Has(m_option, EOption::DontInactivateOnDespawn))
        object.SetActive(false);
    if (!Has(m_option, EOption::DontSetParentOnDespawn))
        object.SetParent(m_node.Get(), false);
}

void EngineNodePool::Dispose()
{
    m_idle.clear();
    // The map is emptied before anything is released, so a Despawn reached during a release finds
    // no record and cannot disturb the loop.
    for (const auto& [id, instance] : std::exchange(m_instances, {})) {
        if (instance.object)
            Release(*instance.object);
    }
    if (m_node)
        m_node->DestroyNow();
}

}
