#pragma once

#include "engine/Ref.h"

namespace CorvexSDK {

class NativePool;

// The base of every plain object that comes from a NativeObjectPool: events, passives with their modules and
// conditions, options, chain pieces. The pool owns it and resets nothing but its Refs.
class PooledObject : public engine::Referable
{
public:
    PooledObject() = default;
    PooledObject(const PooledObject&) = delete;
    PooledObject& operator=(const PooledObject&) = delete;
    virtual ~PooledObject() = default;

    // Back to the pool that it came from. Does nothing when it is not out.
    void Despawn();

private:
    friend class NativePool;

    NativePool* m_pool = nullptr; // while it is out
};

}
