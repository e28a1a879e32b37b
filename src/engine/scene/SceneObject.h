#pragma once

#include "engine/FunctionRef.h"
#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"

#include <concepts>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

enum class ESearch : std::uint8_t
{
    Active, // only objects that are active in the hierarchy
    All,
};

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
    std::int32_t Layer() const { return m_layer; }
    void SetLayer(std::int32_t layer) { m_layer = layer; }

    // The object's own switch.
    bool IsActive() const { return m_isActive; }
    void SetActive(bool active);
    // Together with those of its parents.
    bool IsActiveInHierarchy() const { return m_isActiveInHierarchy; }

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
        return static_cast<T&>(AddComponent(RecordOf<T>(), new T()));
    }
    // Of a described class that is known at run time only.
    Component& AddComponent(const RecordType& type);
    // A copy of the list, which may be walked while components come and go.
    std::vector<Component*> Components() const { return m_components; }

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
    friend class Template;

    explicit SceneObject(std::string name);

    Component& AddComponent(const RecordType& type, Component* component);

    std::string m_name;
    std::string m_tag;
    std::int32_t m_layer = 0;
    bool m_isActive = true;
    bool m_isActiveInHierarchy = false;
    SceneObject* m_parent = nullptr;
    struct Scene* m_scene = nullptr; // of a root
    Transform* m_transform = nullptr;
    std::vector<SceneObject*> m_children;
    std::vector<Component*> m_components;
};

template <class T>
T* Component::GetComponent() const
{
    return Object().GetComponent<T>();
}
template <class T>
T* Component::GetComponentInChildren() const
{
    return Object().GetComponentInChildren<T>();
}
template <class T>
T* Component::GetComponentInParent() const
{
    return Object().GetComponentInParent<T>();
}

}
