/*
 * Leads a despawn to the lending pool, which clears m_pool.
 */
#include "kit/pools/PooledObject.h"

#include "kit/pools/NativeObjectPool.h"

namespace CorvexSDK {

void PooledObject::Despawn()
{
    if (m_pool != nullptr)
        m_pool->Despawn(*this);
}

}
