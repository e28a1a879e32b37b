#pragma once

#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/scene/SceneManager.h"

#include <string>

namespace CorvexSDK::Legacy {

// The base of a component that exists once: `class Checker : public AnchoredSingleton<Checker>`, described with
// engine::Component as its base. The instance is made at first use, on an object of its own that survives scene loads.
template <class T>
class AnchoredSingleton : public engine::Component
{
public:
    static T& Instance()
    {
        if (!HasInstance())
            CreateInstance();
        return **s_instance;
    }
    static T& GetInstance() { return Instance(); }
    static bool HasInstance() { return *s_instance != nullptr; }

    // Replaces a living instance.
    static void CreateInstance()
    {
        const std::string name(engine::RecordOf<T>().Name());
        if (HasInstance()) {
            engine::Log::Information("already created - " + name);
            DeleteInstance();
        }
        RegisterInstance(engine::SceneObject::Create("(singleton) " + name).template AddComponent<T>());
    }
    // Makes a component of a scene the instance.
    static void RegisterInstance(T& instance)
    {
        *s_instance = instance;
        instance.Object().SurviveSceneLoads();
    }
    // Registers the first one in the scenes, if there is no instance yet.
    static void FindInstance()
    {
        T* found = HasInstance() ? nullptr : engine::SceneManager::FindComponent<T>();
        if (found != nullptr)
            RegisterInstance(*found);
    }

    // Ends the instance, the topmost object above it and all below that, at the end of the frame.
    static void DeleteInstance()
    {
        if (HasInstance())
            Instance().Object().Root().Destroy();
    }
    // The same, at once.
    static void DeleteEditorInstance()
    {
        if (HasInstance())
            Instance().Object().Root().DestroyNow();
    }

private:
    static inline engine::Global<engine::Ref<T>> s_instance;
};

}
