/*
 * Runs the pools through a mode's life and hands components out and back. The constructor builds
 * the scene nodes once; Init then fills the component pools, the native pool list and the maps by
 * kind, and CleanUp empties them so that Init can run again. SpawnComponent needs a pool of
 * exactly the requested type, and AfterSpawn poses the clone and enters it in the hierarchy.
 * Despawn undoes this, but climbs the base classes to find the pool.
 */
#include "battle/flow/pools/ObjectPool.h"

#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

namespace Tarnwick {

using CorvexSDK::EngineObjectPool;

ObjectPool::ObjectPool()
{
    engine::SceneObject& root = engine::SceneObject::Create("ObjectPool");
    root.SurviveSceneLoads();
    m_componentCategory = engine::SceneObject::Create("Component", &root);
    m_nativeCategory = engine::SceneObject::Create("Native", &root);
    // AddNativePool looks these nodes up by name, so a new native category has to be added here
    // with the same spelling.
    for (const char* category :
         {"ArtEvent", "GameDesignEvent", "Passive", "ProjectileOption", "SoundInfo", "BoneOverride", "Chain"})
        engine::SceneObject::Create(category, m_nativeCategory.Get());
}

void ObjectPool::Init()
{
    CreateComponentPools();
    CreateActionEventPools();
    CreatePassivePools();
    CreateOtherNativePools();
}

void ObjectPool::CleanUp()
{
    for (EngineObjectPool& pool : m_componentPools)
        pool.Dispose();
    m_componentPools.clear();
    m_poolingHierarchy.Clear();

    // The list is emptied before the first Dispose, so a call that comes back here meanwhile finds
    // no native pools. The maps below hold bare pointers to the same pools and own nothing.
    for (CorvexSDK::INativePool* pool : std::exchange(m_nativePoolList, {}))
        pool->Dispose();
    m_eventPools.clear();
    m_modulePools.clear();
    m_conditionPools.clear();
}

void ObjectPool::BeginStep()
{
    for (NativePool* pool : m_nativePoolList)
        pool->BeginStep();
}

void ObjectPool::CreateComponentPool(const engine::RecordType& type, std::string_view category, EOption option)
{
    // A second Init without a CleanUp stops here at its first class, PlayerActor, before any
    // native pool is touched.
    if (FindPool(type) != nullptr)
        throw engine::Error(std::string(type.Name()) + " has a pool already");
    // A deque does not move its elements when it grows at the end, so pointers from FindPool stay
    // valid.
    m_componentPools.emplace_back(type).Init(*m_componentCategory, category, option);
}

EngineObjectPool* ObjectPool::FindPool(const engine::RecordType& type)
{
    const auto found = std::ranges::find_if(
        m_componentPools, [&type](const EngineObjectPool& pool) { return &pool.GetGenericType() == &type; });
    return found != m_componentPools.end() ? &*found : nullptr;
}

EngineObjectPool* ObjectPool::GetPool(const engine::RecordType& type)
{
    EngineObjectPool* pool = FindPool(type);
    if (pool == nullptr)
        engine::Log::Error(std::string(type.Name()) + " : Pool을 찾을 수 없음");
    return pool;
}

engine::Component* ObjectPool::SpawnComponent(const engine::RecordType& type, std::string_view address,
                                              engine::Vector3 position, engine::Quaternion rotation,
                                              engine::Transform* parent)
{
    EngineObjectPool* pool = GetPool(type);
    if (pool == nullptr) {
        // GetPool has already logged the type; this line adds which template was wanted.
        engine::Log::Error(std::string(address) + " : Pool을 생성 하지 않음.");
        return nullptr;
    }
    engine::Component* clone = pool->Spawn(address, EngineObjectPool::DefaultCapacity);
    if (clone != nullptr)
        AfterSpawn(type, clone->Object(), position, rotation, parent);
    return clone;
}

void ObjectPool::AfterSpawn(const engine::RecordType& type, engine::SceneObject& object, engine::Vector3 position,
                            engine::Quaternion rotation, engine::Transform* parent)
{
    // The hierarchy's folders stand at the origin, so that a local pose in one is the pose in the world.
    engine::Transform& transform = object.GetTransform();
    transform.SetLocalPosition(position);
    transform.SetLocalRotation(rotation);
    // The scale is set just for a clone with a parent; without one it is left as it is.
    if (parent != nullptr) {
        transform.SetLocalScale(engine::Vector3::One());
        object.SetParent(&parent->Object(), false);
    }
    m_poolingHierarchy.Add(type, object, parent != nullptr);
}

std::vector<engine::Component*> ObjectPool::PreloadComponents(const engine::RecordType& type, std::string_view address,
                                                              std::int32_t count)
{
    if (EngineObjectPool* pool = GetPool(type))
        return pool->Preload(address, count);
    engine::Log::Error(std::string(address) + " : Pool을 찾을 수 없음");
    return {};
}

void ObjectPool::Despawn(engine::Component& clone)
{
    // Starts at the clone's own class, so the nearest pool wins over one of a remoter base.
    for (const engine::RecordType* type = &clone.Type(); type != nullptr; type = type->Base()) {
        if (EngineObjectPool* pool = FindPool(*type)) {
            m_poolingHierarchy.Remove(clone.Object());
            return pool->Despawn(clone);
        }
    }
    engine::Log::Error(clone.Object().Name() + " : 잘못된 Despawn Type 지정.");
}

}
