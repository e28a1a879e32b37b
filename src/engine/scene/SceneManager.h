#pragma once

#include "engine/Event.h"
#include "engine/Task.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"

#include <string>
#include <string_view>
#include <vector>

namespace engine {

enum class ESceneLoad : std::uint8_t
{
    Replace, // all other scenes end; objects marked to survive stay
    Beside,
};

// The loaded scenes: finds objects in them, loads and unloads them. A scene is a template whose root stands for the
// scene itself; the root's children become the scene's roots.
class SceneManager
{
public:
    // Scenes by index, index 0 first. A name is what the loader takes for the scene's template.
    static void SetScenes(std::vector<std::string> names);
    static void SetLoader(TemplateLoader loader);

    // The scene takes its place in the next frame; then the task ends. Throws Error when there is no such scene, and
    // then leaves the present ones as they are.
    static Task<> Load(std::size_t index, ESceneLoad load = ESceneLoad::Replace);
    static Task<> Load(std::string name, ESceneLoad load = ESceneLoad::Replace);
    // Its objects end in the next frame. Does nothing when no such scene is loaded.
    static Task<> Unload(std::string name);
    static bool IsLoaded(std::string_view name);
    // A scene finished loading; its objects are active by then.
    static Event<const std::string&>& SceneLoaded();

    // The first active object in scene order; null when there is none.
    static SceneObject* Find(std::string_view name);
    static SceneObject* FindWithTag(std::string_view tag);
    static std::vector<SceneObject*> FindAllWithTag(std::string_view tag);
    template <class T>
    static T* FindComponent(ESearch search = ESearch::Active)
    {
        T* found = nullptr;
        Visit(search, [&found](SceneObject& object) {
            found = object.GetComponent<T>();
            return found == nullptr;
        });
        return found;
    }
    template <class T>
    static std::vector<T*> FindComponents(ESearch search = ESearch::Active)
    {
        std::vector<T*> found;
        Visit(search, [&found](SceneObject& object) {
            object.AppendComponents(found);
            return true;
        });
        return found;
    }
    // All objects in scene order until visit answers false. The visitor must not change the hierarchy.
    static bool Visit(ESearch search, FunctionRef<bool(SceneObject&)> visit);
    // The roots of all scenes in scene order.
    static std::vector<SceneObject*> Roots();

private:
    friend class SceneObject;
    friend void EndAllScenes();

    // Where new roots go.
    static Scene& Present();
    static Scene& Survivors();
    static void Fill(Scene& scene, const Template& authored);
    static void EndAll();
};

}
