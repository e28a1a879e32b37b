/*
 * Holds the loaded scenes in one global state, with the surviving objects in a scene apart, and
 * fills, searches and ends them. Load and Unload first wait for the next frame, so the list of
 * scenes does not change under the caller. Load then gets the template, puts the new scene in
 * place, ends the replaced ones and has Fill copy the template's tree and run its hooks. Searches
 * walk the roots of the loaded scenes in order, then the survivors.
 */
#include "engine/scene/SceneManager.h"

#include "engine/Error.h"
#include "engine/Global.h"
#include "engine/Loop.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneCopy.h"
#include "engine/scene/SceneUpdates.h"

#include <algorithm>

namespace engine {

namespace {

struct Scenes
{
    // In the order of loading. There always is one, for what is created before any is loaded.
    std::vector<std::unique_ptr<Scene>> loaded;
    // Kept out of the list, because replacing scenes swaps out that whole list.
    Scene survivors;
    std::vector<std::string> names;
    TemplateLoader loader;
    Event<const std::string&> sceneLoaded;

    Scenes() { loaded.push_back(std::make_unique<Scene>()); }
};

Global<Scenes> s_scenes;

template <class Matches>
SceneObject* FindActive(Matches matches)
{
    SceneObject* found = nullptr;
    SceneManager::Visit(ESearch::Active, [&](SceneObject& object) {
        // Visiting goes on while the answer is true, so it stops at the first match; after a
        // mismatch the result is null again.
        found = matches(object) ? &object : nullptr;
        return found == nullptr;
    });
    return found;
}

}

Scene& SceneManager::Present()
{
    // Loading beside others appends, so this stays the oldest loaded scene.
    return *s_scenes->loaded.front();
}

Scene& SceneManager::Survivors()
{
    return s_scenes->survivors;
}

void SceneManager::SetScenes(std::vector<std::string> names)
{
    s_scenes->names = std::move(names);
}

void SceneManager::SetLoader(TemplateLoader loader)
{
    s_scenes->loader = std::move(loader);
}

Task<> SceneManager::Load(std::size_t index, ESceneLoad load)
{
    if (index >= s_scenes->names.size())
        throw Error("There is no scene " + std::to_string(index));
    co_await Load(s_scenes->names[index], load);
}

// The name is taken by value, as it must outlast the wait for the next frame.
Task<> SceneManager::Load(std::string name, ESceneLoad load)
{
    co_await NextFrame();
    Scenes& scenes = *s_scenes;
    if (!scenes.loader)
        throw Error("No loader is set that could load the scene " + name);
    // The loader runs before the list is touched, so an exception from it leaves the present
    // scenes in place.
    const std::shared_ptr<const Template> authored = scenes.loader(name);

    std::vector<std::unique_ptr<Scene>> ended;
    if (load == ESceneLoad::Replace)
        ended.swap(scenes.loaded);
    // The new scene is in the list before the former ones end, so their hooks still have a present
    // scene to create objects in.
    Scene& scene = *scenes.loaded.emplace_back(std::make_unique<Scene>());
    scene.name = name;
    for (const std::unique_ptr<Scene>& former : ended)
        SceneObject::EndRoots(*former);
    Fill(scene, *authored);
    scenes.sceneLoaded.Raise(name);
}

void SceneManager::Fill(Scene& scene, const Template& authored)
{
    // One component is the transform, which the root always has; more than that were authored by
    // hand.
    if (authored.m_root->m_components.size() > 1)
        Log::Warning("Scene " + scene.name + ": its own components do nothing; give them to an object in it");
    const std::unique_ptr<SceneObject> tree(SceneCopy().Copy(*authored.m_root));
    std::vector<Component*> activated;
    // Emptying the list takes the children from the copied root, which is deleted on return and
    // would delete them with it.
    const std::vector<SceneObject*> roots = std::exchange(tree->m_children, {});
    for (SceneObject* root : roots)
        root->Enter(nullptr, &scene);
    // All roots have entered and are marked active before the first hook runs, so a hook can find
    // objects under any of them.
    for (SceneObject* root : roots) {
        if (root->m_isActive)
            root->SetActiveInHierarchy(true, activated);
    }
    SceneObject::RunActivationHooks(activated);
}

Task<> SceneManager::Unload(std::string name)
{
    co_await NextFrame();
    std::vector<std::unique_ptr<Scene>>& scenes = s_scenes->loaded;
    const auto found = std::ranges::find(scenes, name, [](const auto& scene) { return scene->name; });
    if (found == scenes.end())
        co_return;
    const std::unique_ptr<Scene> ended = std::move(*found);
    // The scene leaves the list before its objects end, so what their hooks create goes into
    // another one.
    scenes.erase(found);
    if (scenes.empty())
        scenes.push_back(std::make_unique<Scene>());
    SceneObject::EndRoots(*ended);
}

void SceneManager::EndAll()
{
    while (!Roots().empty()) { // hooks may create more
        for (const std::unique_ptr<Scene>& scene : s_scenes->loaded)
            SceneObject::EndRoots(*scene);
        SceneObject::EndRoots(s_scenes->survivors);
    }
    Loop::Instance().EndAllTasks();
    // EndRoots only hands the objects over for destruction; this carries it out without waiting
    // for the end of a frame.
    SceneUpdates::Instance().CarryOutDestruction();
}

void EndAllScenes()
{
    if (s_scenes.Exists())
        SceneManager::EndAll();
}

bool SceneManager::IsLoaded(std::string_view name)
{
    return std::ranges::any_of(s_scenes->loaded, [&](const auto& scene) { return scene->name == name; });
}

Event<const std::string&>& SceneManager::SceneLoaded()
{
    return s_scenes->sceneLoaded;
}

SceneObject* SceneManager::Find(std::string_view name)
{
    return FindActive([name](const SceneObject& object) { return object.Name() == name; });
}

SceneObject* SceneManager::FindWithTag(std::string_view tag)
{
    return FindActive([tag](const SceneObject& object) { return object.Tag() == tag; });
}

std::vector<SceneObject*> SceneManager::FindAllWithTag(std::string_view tag)
{
    std::vector<SceneObject*> found;
    Visit(ESearch::Active, [&](SceneObject& object) {
        if (object.Tag() == tag)
            found.push_back(&object);
        return true;
    });
    return found;
}

std::vector<SceneObject*> SceneManager::Roots()
{
    std::vector<SceneObject*> roots;
    for (const std::unique_ptr<Scene>& scene : s_scenes->loaded)
        roots.insert(roots.end(), scene->roots.begin(), scene->roots.end());
    roots.insert(roots.end(), s_scenes->survivors.roots.begin(), s_scenes->survivors.roots.end());
    return roots;
}

bool SceneManager::Visit(ESearch search, FunctionRef<bool(SceneObject&)> visit)
{
    // Stops at the first root whose visit answers false, which is how a visitor's answer deep in a
    // tree ends the whole walk.
    return std::ranges::all_of(Roots(), [&](const SceneObject* root) { return root->Visit(search, visit); });
}

}
