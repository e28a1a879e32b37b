#pragma once

#include "engine/Global.h"
#include "kit/pools/INativePool.h"
#include "kit/pools/PooledObject.h"

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

namespace engine {

class SceneObject;

}

namespace CorvexSDK {

inline constexpr std::size_t MaxIdleObjects = 10000; // of any one pool; it drops what comes back beyond them

// The plain objects of one class. It hands out what came back last, and shows in the scene as a node of its own.
class NativePool : public INativePool
{
public:
    enum class EReuse : std::uint8_t
    {
        AtOnce,
        NextStep, // for objects that may be given back while one of their own calls still runs
    };

    // A second call keeps the objects and only moves the node.
    void Init(engine::SceneObject& parent, std::string_view typeName, std::int32_t capacity,
              EReuse reuse = EReuse::AtOnce);
    void Despawn(PooledObject& object);
    // Frees for use what came back during the last step.
    void BeginStep();
    void Preload(std::int32_t count);
    void Dispose() override;
    bool IsReady() const { return m_isReady; }

    // Null before Init.
    PooledObject* SpawnObject();

private:
    virtual std::unique_ptr<PooledObject> OnCreate() const = 0;

    void Store(PooledObject& object);

    engine::Ref<engine::SceneObject> m_node;
    bool m_isReady = false;
    EReuse m_reuse = EReuse::AtOnce;
    std::vector<std::unique_ptr<PooledObject>> m_objects; // out or not
    std::vector<PooledObject*> m_idle;
    std::vector<PooledObject*> m_resting; // until the next step
};

// The one pool of the class T, which Tarnwick::ObjectPool makes ready for each mode (see ObjectPool_Native.cpp):
//     ChainDispatcher* dispatcher = NativeObjectPool<ChainDispatcher>::Instance().Spawn();
//     dispatcher->Despawn();
template <class T>
class NativeObjectPool final : public NativePool
{
public:
    static NativeObjectPool& Instance() { return *s_instance; }

    // Null before Init.
    T* Spawn() { return static_cast<T*>(SpawnObject()); }

private:
    std::unique_ptr<PooledObject> OnCreate() const override { return std::make_unique<T>(); }

    static engine::Global<NativeObjectPool> s_instance;
};

template <class T>
constinit engine::Global<NativeObjectPool<T>> NativeObjectPool<T>::s_instance;

}
