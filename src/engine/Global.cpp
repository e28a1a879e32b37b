#include "engine/Global.h"

#include "engine/Error.h"

#include <condition_variable>
#include <map>
#include <mutex>
#include <thread>
#include <vector>

namespace engine {

void EndAllTasks();
void EndAllScenes();

namespace detail {

namespace {

// Those that exist, in order of creation.
struct Created
{
    std::mutex mutex;
    std::vector<GlobalBase*> objects;
    std::map<const GlobalBase*, std::thread::id> underConstruction; // and by whom
    std::condition_variable constructionEnded;
};

Created& AllCreated()
{
    static Created created;
    return created;
}

// The right to construct one Global; other threads that want it wait meanwhile. It holds no lock, since a constructor
// may wait for threads that use other Globals.
class Construction
{
public:
    explicit Construction(const GlobalBase* global) : m_global(global)
    {
        std::unique_lock lock(m_created.mutex);
        while (true) {
            const auto [entry, isOurs] = m_created.underConstruction.emplace(global, std::this_thread::get_id());
            if (isOurs)
                return;
            if (entry->second == std::this_thread::get_id())
                throw Error("A Global is used by its own constructor");
            m_created.constructionEnded.wait(lock);
        }
    }
    Construction(const Construction&) = delete;
    Construction& operator=(const Construction&) = delete;
    ~Construction()
    {
        const std::lock_guard lock(m_created.mutex);
        m_created.underConstruction.erase(m_global);
        m_created.constructionEnded.notify_all();
    }

private:
    Created& m_created = AllCreated();
    const GlobalBase* m_global;
};

}

void* GlobalBase::Create()
{
    const Construction construction(this);
    if (void* madeMeanwhile = m_object.load(std::memory_order_acquire))
        return madeMeanwhile;
    void* object = m_create();
    Created& created = AllCreated();
    const std::lock_guard lock(created.mutex);
    created.objects.push_back(this);
    m_object.store(object, std::memory_order_release);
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
