#pragma once

#include "battle/flow/pools/IObjectPool.h"
#include "kit/pools/EngineObjectPool.h"
#include "kit/pools/NativeObjectPool.h"
#include "kit/pools/PoolingHierarchy.h"

#include <deque>
#include <map>
#include <typeinfo>

namespace Tarnwick {

// The one pool service. The game master owns it; each mode calls Init when it wakes and CleanUp when it goes to sleep.
class ObjectPool final : public IObjectPool
{
public:
    using EOption = CorvexSDK::EngineNodePool::EOption;

    // Its nodes survive scene loads.
    ObjectPool();

    // Throws engine::Error when the last Init has not been cleaned up.
    void Init() override;
    void CleanUp() override;
    void BeginStep() override;

    // Throws engine::Error when T has a pool already.
    template <class T>
    void CreateComponentPool(std::string_view category, EOption option = EOption::None)
    {
        CreateComponentPool(engine::RecordOf<T>(), category, option);
    }
    void Despawn(engine::Component& clone) override;

    EventBase* SpawnEvent(std::int32_t typeHash) override;
    void DespawnEvent(EventBase& clone) override;
    Passive* SpawnPassive() override;
    void DespawnPassive(Passive& clone) override;
    SubTypeBase* SpawnPassiveSubTypeModule(PassiveData::ESubType type) override;
    void DespawnPassiveSubTypeModule(SubTypeBase& clone) override;
    PassiveConditionBase* SpawnPassiveCondition(PassiveData::EConditionType type) override;
    void DespawnPassiveCondition(PassiveConditionBase& clone) override;

private:
    using NativePool = CorvexSDK::NativePool;
    using PoolsByKind = std::map<std::int32_t, NativePool*>;

    engine::Component* SpawnComponent(const engine::RecordType& type, std::string_view address,
                                      engine::Vector3 position, engine::Quaternion rotation,
                                      engine::Transform* parent) override;
    std::vector<engine::Component*> PreloadComponents(const engine::RecordType& type, std::string_view address,
                                                      std::int32_t count) override;

    void CreateComponentPools();
    void CreateComponentPool(const engine::RecordType& type, std::string_view category, EOption option);
    CorvexSDK::EngineObjectPool* FindPool(const engine::RecordType& type);
    // As FindPool, with a log line for a miss.
    CorvexSDK::EngineObjectPool* GetPool(const engine::RecordType& type);
    void AfterSpawn(const engine::RecordType& type, engine::SceneObject& object, engine::Vector3 position,
                    engine::Quaternion rotation, engine::Transform* parent);

    void CreateActionEventPools();
    void CreatePassivePools();
    void CreateOtherNativePools();
    template <class T>
    NativePool* CreateEventPool(std::string_view category, NativePool::EReuse reuse = NativePool::EReuse::AtOnce)
    {
        return &AddNativePool(CorvexSDK::NativeObjectPool<T>::Instance(), typeid(T), category, reuse);
    }
    NativePool& AddNativePool(NativePool& pool, const std::type_info& type, std::string_view category,
                              NativePool::EReuse reuse);
    // Null, with that line in the log, for a kind without a pool.
    static CorvexSDK::PooledObject* SpawnOfKind(const PoolsByKind& pools, std::int32_t kind, std::string_view failure);

    engine::Ref<engine::SceneObject> m_componentCategory;
    engine::Ref<engine::SceneObject> m_nativeCategory;
    PoolingHierarchy m_poolingHierarchy;
    std::deque<CorvexSDK::EngineObjectPool> m_componentPools;
    std::vector<NativePool*> m_nativePoolList; // in order of creation
    PoolsByKind m_eventPools;
    PoolsByKind m_modulePools;
    PoolsByKind m_conditionPools;
};

}
