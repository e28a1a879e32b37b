#pragma once

#include "engine/FunctionRef.h"
#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"

#include <concepts>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class RigidBody;
struct ColliderProxy;
struct Scene;

// A named node of the scene that carries components. It belongs to its parent, or to its scene as one of the roots.
class SceneObject final : public SceneNode
{
public:
    // A new active object, the last child of its parent or the last root of the present scene.
    static SceneObject& Create(std::string name, SceneObject* parent = nullptr);
    // A copy with all below it. It has the name with "(Clone)" behind and the same active flag; its components have the
    // described members of the originals, and references within the copied part lead to the copies.
    SceneObject& Clone(SceneObject* parent = nullptr) const;
    ~SceneObject() override;

    const std::string& Name() const { return m_name; }
    void SetName(std::string name) { m_name = std::move(name); }
    const std::string& Tag() const { return m_tag; }
    void SetTag(std::string tag) { m_tag = std::move(tag); }
    // From 0 to 31; Layers has their names.
    std::int32_t Layer() const { return m_layer; }
    void SetLayer(std::int32_t layer);

    // The object's own switch.
    bool IsActive() const { return m_isActive; }
    void SetActive(bool active);
    // Together with those of its parents.
    bool IsActiveInHierarchy() const { return m_isActiveInHierarchy; }
    // How often that has become true: for disabled components, which no hook tells.
    std::uint32_t ActivationCount() const { return m_activationCount; }

    // Null for a root.
    SceneObject* Parent() const { return m_parent; }
    // Becomes the last child, or a root for null. Keeps the pose in the world or, if told so, the local values.
    void SetParent(SceneObject* parent, bool keepWorldPose = true);
    bool IsBelow(const SceneObject& ancestor) const; // true for itself as well
    SceneObject& Root();

    std::size_t ChildCount() const { return m_children.size(); }
    SceneObject& Child(std::size_t index) const { return *m_children.at(index); }
    // A copy of the list, which may be walked while children come and go.
    std::vector<SceneObject*> Children() const { return m_children; }
    std::size_t SiblingIndex() const;
    void SetSiblingIndex(std::size_t index); // clamped to the last place
    // By the names on the way below this object, "Panel/Button"; the first of equal names, inactive ones too. Null when
    // there is none.
    SceneObject* FindBelow(std::string_view path) const;

    // The object stays when its scene is replaced. It must be a root, and becomes one if it is none.
    void SurviveSceneLoads();

    Transform& GetTransform() const { return *m_transform; }
    template <std::derived_from<Component> T>
    T& AddComponent()
    {
        return static_cast<T&>(AddComponent(RecordOf<T>(), std::make_unique<T>()));
    }
    // A copy of the list, which may be walked while components come and go.
    std::vector<Component*> Components() const { return m_components; }
    // The first for Component::Invoke to call that operation on; null when there is none.
    Component* FindComponentWith(std::string_view operation) const;

    // T is a component class or an interface that components implement. Null when there is none.
    template <class T>
    T* GetComponent() const
    {
        for (Component* component : m_components) {
            if (T* found = dynamic_cast<T*>(component))
                return found;
        }
        return nullptr;
    }
    template <std::derived_from<Component> T>
    T& GetOrAddComponent()
    {
        T* found = GetComponent<T>();
        return found != nullptr ? *found : AddComponent<T>();
    }
    template <class T>
    std::vector<T*> GetComponents() const
    {
        std::vector<T*> found;
        AppendComponents(found);
        return found;
    }

    // The object itself first, then its children depth-first.
    template <class T>
    T* GetComponentInChildren(ESearch search = ESearch::Active) const
    {
        T* found = nullptr;
        Visit(search, [&found](const SceneObject& object) {
            found = object.GetComponent<T>();
            return found == nullptr;
        });
        return found;
    }
    template <class T>
    std::vector<T*> GetComponentsInChildren(ESearch search = ESearch::Active) const
    {
        std::vector<T*> found;
        Visit(search, [&found](const SceneObject& object) {
            object.AppendComponents(found);
            return true;
        });
        return found;
    }
    // The object itself first, then its parents upwards.
    template <class T>
    T* GetComponentInParent(ESearch search = ESearch::Active) const
    {
        for (const SceneObject* object = this; object != nullptr; object = object->m_parent) {
            if (search == ESearch::Active && !object->m_isActiveInHierarchy)
                continue;
            if (T* found = object->GetComponent<T>())
                return found;
        }
        return nullptr;
    }

    template <class T>
    void AppendComponents(std::vector<T*>& found) const
    {
        for (Component* component : m_components) {
            if (T* typed = dynamic_cast<T*>(component))
                found.push_back(typed);
        }
    }
    // This object and all below it, depth-first, until visit answers false; then the answer is false too. The visitor
    // must not change the hierarchy.
    bool Visit(ESearch search, FunctionRef<bool(SceneObject&)> visit) const;

    void Destroy() override;
    void DestroyNow() override;

private:
    friend class Component;
    friend class Transform;
    friend class SceneManager;
    friend class SceneCopy;
    friend class PhysicsWorld;
    friend class Template;
    friend class TemplateReader;

    // Without transform, parent and scene, and thus never active.
    explicit SceneObject(std::string name);

    SceneObject& CopyInto(SceneObject* parent, bool active) const;

    // The scene of the root above; null outside all scenes.
    Scene* OwnScene() const;
    std::vector<SceneObject*>* Siblings() const;
    void Link(SceneObject* parent, Scene* scene);
    void Unlink();
    // Hooks may run at its end, and may move or destroy the object.
    void MoveTo(SceneObject* parent, Scene* scene, bool keepWorldPose);
    // Links a new tree and tells its transforms.
    void Enter(SceneObject* parent, Scene* scene);
    void TellParentOfChildren() const;

    // Sets the flag here and in the active children, and adds the components of them all.
    void SetActiveInHierarchy(bool active, std::vector<Component*>& affected);
    void UpdateActivity();
    static void RunActivationHooks(const std::vector<Component*>& activated);

    Component& AddComponent(const RecordType& type, std::unique_ptr<Component> component);
    // Without hooks, as is the next.
    Component& PlaceComponent(const RecordType& type, std::unique_ptr<Component> component);
    void PlaceTransform(std::unique_ptr<Component> component);
    void RequireAlive() const;

    // Calls the last hooks of these trees and ends all references into them.
    static void End(const std::vector<SceneObject*>& tops);
    static void EndRoots(Scene& scene);

    std::string m_name;
    std::string m_tag;
    std::int32_t m_layer = 0;
    std::uint32_t m_activationCount = 0;
    bool m_isActive = true;
    bool m_isActiveInHierarchy = false;
    SceneObject* m_parent = nullptr;
    Scene* m_scene = nullptr; // of a root
    Transform* m_transform = nullptr;
    ColliderProxy* m_colliders = nullptr; // the first of those that take part in physics
    RigidBody* m_body = nullptr;          // while it takes part
    std::vector<SceneObject*> m_children;
    std::vector<Component*> m_components;
};

template <class T>
T* Component::GetComponent() const
{
    return Object().GetComponent<T>();
}
template <class T>
T* Component::GetComponentInChildren(ESearch search) const
{
    return Object().GetComponentInChildren<T>(search);
}
template <class T>
T* Component::GetComponentInParent(ESearch search) const
{
    return Object().GetComponentInParent<T>(search);
}

}
