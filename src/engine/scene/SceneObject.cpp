/*
 * Keeps the tree of scene objects, their activity, their components and their end. An object that
 * enters or moves is linked to its parent or scene, the transforms are told, and UpdateActivity
 * compares the wanted state with the stored one. A change is first written down the whole branch
 * while its components are collected; only then do hooks run, since they may change the tree
 * again. Ending an object marks its branch, runs the last hooks, cuts the references and leaves
 * the memory to SceneUpdates.
 */
#include "engine/scene/SceneObject.h"

#include "engine/Error.h"
#include "engine/Global.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneCopy.h"
#include "engine/scene/SceneManager.h"
#include "engine/scene/SceneUpdates.h"

#include <algorithm>

namespace engine {

namespace {

Global<std::vector<std::vector<Component*>>> spareLists;

// Pools switch objects on and off all the time, which must not allocate; and a hook may switch further ones.
struct BorrowedList
{
    BorrowedList()
    {
        if (!spareLists->empty()) {
            // Takes the list out of the pool with its capacity, so a nested change of activity
            // gets another list or starts an empty one.
            components = std::move(spareLists->back());
            spareLists->pop_back();
        }
    }
    ~BorrowedList()
    {
        // Clearing keeps the capacity, which is what makes the list worth keeping.
        components.clear();
        spareLists->push_back(std::move(components));
    }

    std::vector<Component*> components;
};

}

SceneObject::SceneObject(std::string name) : m_name(std::move(name)) {}

SceneObject::~SceneObject()
{
    for (SceneObject* child : m_children)
        delete child;
    for (Component* component : m_components)
        delete component;
}

SceneObject& SceneObject::Create(std::string name, SceneObject* parent)
{
    if (parent != nullptr)
        parent->RequireAlive();
    auto* object = new SceneObject(std::move(name));
    // The transform must be there before Enter, which calls it. Activity comes last, so that the
    // hooks find the object in its place.
    object->PlaceComponent(RecordOf<Transform>(), std::make_unique<Transform>());
    object->Enter(parent, &SceneManager::Present());
    object->UpdateActivity();
    return *object;
}

SceneObject& SceneObject::Clone(SceneObject* parent) const
{
    return CopyInto(parent, m_isActive);
}

SceneObject& SceneObject::CopyInto(SceneObject* parent, bool active) const
{
    if (parent != nullptr)
        parent->RequireAlive();
    SceneObject* copy = SceneCopy().Copy(*this);
    copy->m_name += "(Clone)";
    // Set before the activity is worked out, so a copy that shall be inactive runs no hook on the
    // way.
    copy->m_isActive = active;
    copy->Enter(parent, &SceneManager::Present());
    copy->UpdateActivity();
    return *copy;
}

void SceneObject::SetLayer(std::int32_t layer)
{
    if (layer < 0 || layer >= Layers::Count)
        throw Error("The scene object " + m_name + " cannot lie on the layer " + std::to_string(layer));
    m_layer = layer;
    PhysicsWorld::MarkStale(*this);
}

void SceneObject::RequireAlive() const
{
    if (m_isDestroyed)
        throw Error("The scene object " + m_name + " was destroyed");
}

// The hierarchy.

Scene* SceneObject::OwnScene() const
{
    // Only a root holds its scene, as Link stores null for an object with a parent.
    const SceneObject* root = this;
    while (root->m_parent != nullptr)
        root = root->m_parent;
    return root->m_scene;
}

std::vector<SceneObject*>* SceneObject::Siblings() const
{
    if (m_parent != nullptr)
        return &m_parent->m_children;
    // Null for an object with neither parent nor scene, such as a fresh copy or a root that has
    // ended.
    return m_scene != nullptr ? &m_scene->roots : nullptr;
}

void SceneObject::Link(SceneObject* parent, Scene* scene)
{
    m_parent = parent;
    m_scene = parent == nullptr ? scene : nullptr;
    if (std::vector<SceneObject*>* siblings = Siblings())
        siblings->push_back(this);
}

void SceneObject::Unlink()
{
    if (std::vector<SceneObject*>* siblings = Siblings()) {
        // Mostly young objects leave.
        const auto found = std::find(siblings->rbegin(), siblings->rend(), this);
        // The base of a reverse iterator lies one element further on, hence the step. With the
        // siblings A, B, C and B leaving, the base of found is at C and that of its successor at
        // B. The object must be in the list.
        siblings->erase(std::next(found).base());
    }
    // Told after the erasure, so the parent sees its new list, but before the pointer to the
    // parent is cleared.
    TellParentOfChildren();
    m_parent = nullptr;
    m_scene = nullptr;
}

void SceneObject::Enter(SceneObject* parent, Scene* scene)
{
    Link(parent, scene);
    Visit(ESearch::All, [](const SceneObject& object) {
        object.m_transform->OnParentChanged();
        return true;
    });
    TellParentOfChildren();
}

void SceneObject::TellParentOfChildren() const
{
    // A parent that is ending itself is not told.
    if (m_parent != nullptr && !m_parent->m_isDestroyed)
        m_parent->m_transform->OnChildrenChanged();
}

void SceneObject::SetParent(SceneObject* parent, bool keepWorldPose)
{
    RequireAlive();
    if (parent == m_parent)
        return;
    if (parent != nullptr) {
        parent->RequireAlive();
        // IsBelow counts the object itself too, so this also refuses an object as its own parent.
        // A ring would keep the walks up to the root from ending.
        if (parent->IsBelow(*this))
            throw Error("The scene object " + m_name + " cannot become a child of itself");
    }
    // Without a parent the object becomes a root of the scene it is in now.
    MoveTo(parent, OwnScene(), keepWorldPose);
}

void SceneObject::MoveTo(SceneObject* parent, Scene* scene, bool keepWorldPose)
{
    // The world pose is read before the move, as the same local values mean another pose under a
    // new parent.
    const Vector3 position = m_transform->Position();
    const Quaternion rotation = m_transform->Rotation();
    const Vector3 scale = m_transform->Scale();
    Unlink();
    Link(parent, scene);
    m_transform->MarkChanged();
    m_transform->OnParentChanged();
    if (keepWorldPose) {
        m_transform->SetPosition(position);
        m_transform->SetRotation(rotation);
        m_transform->SetScale(scale);
    }
    TellParentOfChildren();
    UpdateActivity();
}

bool SceneObject::IsBelow(const SceneObject& ancestor) const
{
    const SceneObject* object = this;
    while (object != nullptr && object != &ancestor)
        object = object->m_parent;
    return object != nullptr;
}

SceneObject& SceneObject::Root()
{
    SceneObject* root = this;
    while (root->m_parent != nullptr)
        root = root->m_parent;
    return *root;
}

std::size_t SceneObject::SiblingIndex() const
{
    const std::vector<SceneObject*>* siblings = Siblings();
    return siblings == nullptr ? 0 : static_cast<std::size_t>(std::ranges::find(*siblings, this) - siblings->begin());
}

void SceneObject::SetSiblingIndex(std::size_t index)
{
    RequireAlive();
    std::vector<SceneObject*>* siblings = Siblings();
    if (siblings == nullptr)
        return;
    // The index counts in the list without this object. Moving A to 2 in A, B, C leaves B, C and
    // then gives B, C, A; any larger index also puts it at the end.
    siblings->erase(std::ranges::find(*siblings, this));
    siblings->insert(siblings->begin() + static_cast<std::ptrdiff_t>(std::min(index, siblings->size())), this);
    TellParentOfChildren();
}

SceneObject* SceneObject::FindBelow(std::string_view path) const
{
    const std::size_t slash = path.find('/');
    const std::string_view name = path.substr(0, slash);
    for (SceneObject* child : m_children) {
        if (child->m_name != name)
            continue;
        // Siblings may share a name. If the rest of the path is not found below one, the next is
        // tried: "Arm/Hand" finds the Hand of a second Arm when the first has none.
        SceneObject* found = slash == std::string_view::npos ? child : child->FindBelow(path.substr(slash + 1));
        if (found != nullptr)
            return found;
    }
    return nullptr;
}

bool SceneObject::Visit(ESearch search, FunctionRef<bool(SceneObject&)> visit) const
{
    // An inactive object hides its whole branch, but answers true so that the walk goes on with
    // its siblings.
    if (search == ESearch::Active && !m_isActiveInHierarchy)
        return true;
    if (!visit(const_cast<SceneObject&>(*this)))
        return false;
    return std::ranges::all_of(m_children, [&](const SceneObject* child) { return child->Visit(search, visit); });
}

void SceneObject::SurviveSceneLoads()
{
    RequireAlive();
    // The object leaves its parent as well and keeps its world pose.
    MoveTo(nullptr, &SceneManager::Survivors(), true);
}

// Activity.

void SceneObject::SetActive(bool active)
{
    if (m_isActive == active)
        return;
    m_isActive = active;
    UpdateActivity();
    TellParentOfChildren();
}

Component* SceneObject::FindComponentWith(std::string_view operation) const
{
    for (Component* component : m_components) {
        if (component->Type().FindOperation(operation) != nullptr)
            return component;
    }
    return nullptr;
}

void SceneObject::SetActiveInHierarchy(bool active, std::vector<Component*>& affected)
{
    m_isActiveInHierarchy = active;
    if (active)
        ++m_activationCount;
    // Components of an object come before those of its children, which is the order the hooks run
    // in.
    affected.insert(affected.end(), m_components.begin(), m_components.end());
    for (SceneObject* child : m_children) {
        // A child that is switched off itself is inactive before and after, and so is all below
        // it.
        if (child->m_isActive)
            child->SetActiveInHierarchy(active, affected);
    }
}

void SceneObject::UpdateActivity()
{
    // A child follows its parent; a root is active only within a scene, so a tree under
    // construction stays inactive.
    const bool isInScene = m_parent != nullptr ? m_parent->m_isActiveInHierarchy : m_scene != nullptr;
    const bool active = m_isActive && isInScene && !m_isDestroyed;
    if (active == m_isActiveInHierarchy)
        return;
    BorrowedList list;
    std::vector<Component*>& affected = list.components;
    SetActiveInHierarchy(active, affected);
    if (active)
        return RunActivationHooks(affected);
    for (Component* component : affected) {
        // A hook earlier in this loop may have switched the object on again, so its state is asked
        // anew.
        if (!component->Object().IsActiveInHierarchy())
            component->StopAllRoutines();
        component->UpdateRunning();
    }
}

void SceneObject::RunActivationHooks(const std::vector<Component*>& activated)
{
    // Two passes, so that by the first OnEnabled all components of the batch have had their turn
    // at OnCreated.
    for (Component* component : activated)
        component->Create();
    for (Component* component : activated)
        component->UpdateRunning();
}

// Components.

Component& SceneObject::AddComponent(const RecordType& type, std::unique_ptr<Component> owned)
{
    RequireAlive();
    const Transform* former = m_transform;
    Component& component = PlaceComponent(type, std::move(owned));
    // Placing a component may have brought the transform it requires. That one gets its hooks
    // first, so the new component finds it ready.
    if (m_transform != former) {
        m_transform->OnParentChanged();
        RunActivationHooks({m_transform});
    }
    RunActivationHooks({&component});
    return component;
}

Component& SceneObject::PlaceComponent(const RecordType& type, std::unique_ptr<Component> owned)
{
    // The reference outlives the move of the owner, since the component itself stays where it is.
    Component& component = *owned;
    component.m_object = this;
    component.m_type = &type;
    if (type.DerivesFrom(RecordOf<Transform>())) {
        PlaceTransform(std::move(owned));
        return component;
    }
    const RecordType* required = component.RequiredTransform();
    // The required class derives from Transform, so this call exchanges the object's transform
    // before the component joins the list.
    if (required != nullptr && !m_transform->Type().DerivesFrom(*required))
        PlaceComponent(*required, SceneCopy::NewComponent(*required));
    m_components.push_back(owned.release());
    return component;
}

void SceneObject::PlaceTransform(std::unique_ptr<Component> owned)
{
    // Only a plain Transform may be exchanged. Two components that require different special
    // classes cannot share an object unless one class derives from the other and is there first.
    if (m_transform != nullptr && &m_transform->Type() != &RecordOf<Transform>())
        throw Error("The scene object " + m_name + " has a transform of the class " +
                    std::string(m_transform->Type().Name()) + " already");
    auto* transform = static_cast<Transform*>(owned.get());
    // The object points to its new transform before the former one ends, and the local pose
    // carries over.
    Transform* former = std::exchange(m_transform, transform);
    if (former != nullptr) {
        transform->m_localPosition = former->m_localPosition;
        transform->m_localRotation = former->m_localRotation;
        transform->m_localScale = former->m_localScale;
        former->MarkChanged();
        former->DestroyNow();
    }
    m_components.insert(m_components.begin(), owned.release());
}

// The end.

void SceneObject::Destroy()
{
    SceneUpdates::Instance().Mark(*this);
}

void SceneObject::DestroyNow()
{
    if (m_isDestroyed)
        return;
    // Hooks run while the object is still linked, so they can reach its parent. Burying it last
    // keeps the memory for a caller that is one of its own hooks.
    End({this});
    Unlink();
    SceneUpdates::Instance().Bury(*this);
}

void SceneObject::End(const std::vector<SceneObject*>& tops)
{
    // Collected before any hook runs, since hooks may change the lists being walked.
    std::vector<SceneNode*> nodes;
    std::vector<Component*> components;
    for (const SceneObject* top : tops) {
        top->Visit(ESearch::All, [&](SceneObject& object) {
            nodes.push_back(&object);
            nodes.insert(nodes.end(), object.m_components.begin(), object.m_components.end());
            components.insert(components.end(), object.m_components.begin(), object.m_components.end());
            return true;
        });
    }
    // The whole group is marked first, so no hook sees one part of it as destroyed and another as
    // alive.
    for (SceneNode* node : nodes)
        node->m_isDestroyed = true;
    for (Component* component : components)
        component->UpdateRunning();
    // Starts after the whole group was updated, so OnDisabled comes before OnDestroyed across all
    // its objects.
    for (Component* component : components)
        component->End();
    // References are cut last, so the hooks above can still use them to reach one another.
    for (SceneNode* node : nodes)
        node->EndReferencesForGood();
}

void SceneObject::EndRoots(Scene& scene)
{
    // The scene's list is emptied first, so roots that hooks create meanwhile gather in it and are
    // not taken for ended ones.
    const std::vector<SceneObject*> roots = std::exchange(scene.roots, {});
    End(roots);
    for (SceneObject* root : roots) {
        // The scene may be gone before the memory of its objects is freed.
        root->m_scene = nullptr;
        SceneUpdates::Instance().Bury(*root);
    }
}

}
