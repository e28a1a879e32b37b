#include "engine/Global.h"

#include <mutex>
#include <vector>

namespace engine {

void EndAllTasks();
void EndAllScenes();

namespace detail {

namespace {

// The only mutable state outside a Global: the list of those that exist, in order of creation.
struct Created
{
    std::recursive_mutex mutex;
    std::vector<GlobalBase*> objects;
};

Created& AllCreated()
{
    static Created created;
    return created;
}

}

void* GlobalBase::Create()
{
    Created& created = AllCreated();
    const std::lock_guard lock(created.mutex);
    void* object = m_object.load(std::memory_order_relaxed);
    if (object == nullptr) {
        object = m_create();
        m_object.store(object, std::memory_order_release);
        created.objects.push_back(this);
    }
    return object;
}

void DestroyGlobals()
{
    Created& created = AllCreated();
    while (true) {
        GlobalBase* last = nullptr;
        {
            const std::lock_guard lock(created.mutex);
            if (created.objects.empty())
                return;
            last = created.objects.back();
            created.objects.pop_back();
        }
        // The object can still be reached while it ends; whatever its end creates anew is destroyed by the next round.
        last->m_destroy(last->m_object.load());
        last->m_object.store(nullptr);
    }
}

}

void ResetGlobals()
{
    EndAllTasks();
    EndAllScenes();
    detail::DestroyGlobals();
}

}
