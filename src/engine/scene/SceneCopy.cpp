/*
 * Copies a tree of scene objects in two passes. The first builds the objects and components and
 * notes each pair of original and copy. The second copies the described members; with the pairs
 * complete, a reference to a node inside the tree becomes one to its copy, even if that node comes
 * later in the tree. Values are copied by their described kind, recursing through records,
 * optionals, owned objects and containers. The result is linked to no scene, and entering one and
 * being activated is left to the caller.
 */
#include "engine/scene/SceneCopy.h"

#include "engine/DateTime.h"
#include "engine/Error.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Decimal.h"

#include <algorithm>
#include <cstring>

namespace engine {

std::unique_ptr<Component> SceneCopy::NewComponent(const RecordType& type)
{
    if (type.IsAbstract() || !type.DerivesFrom(RecordOf<Component>()))
        throw Error(std::string(type.Name()) + " is no component class that can be created");
    std::unique_ptr<Component> component;
    ValueTypeOf<std::unique_ptr<Component>>().owned->create(&component, type);
    return component;
}

SceneObject* SceneCopy::Copy(const SceneObject& original)
{
    // Owned until the end, so an exception while members are copied frees the half-finished tree.
    std::unique_ptr<SceneObject> copy(CopyObjects(original));
    // CounterpartOf searches by bisection, so the pairs must be sorted before the first member is
    // copied.
    std::ranges::sort(m_copies);
    // The cast to void gives the address of the complete object, which the members of its concrete
    // type start from; the Component part may lie elsewhere in it.
    for (const auto& [from, to] : m_components)
        CopyMembers(from->Type(), dynamic_cast<const void*>(from), dynamic_cast<void*>(to));
    return copy.release();
}

SceneObject* SceneCopy::CopyObjects(const SceneObject& original)
{
    std::unique_ptr<SceneObject> copy(new SceneObject(original.m_name));
    copy->m_tag = original.m_tag;
    copy->m_layer = original.m_layer;
    copy->m_isActive = original.m_isActive;
    m_copies.emplace_back(&original, copy.get());
    copy->m_components.reserve(original.m_components.size());
    // PlaceTransform keeps the transform at the front of the list, so it is placed before a
    // component that requires its class.
    for (const Component* component : original.m_components) {
        Component& copied = copy->PlaceComponent(component->Type(), NewComponent(component->Type()));
        m_copies.emplace_back(component, &copied);
        m_components.emplace_back(component, &copied);
    }
    Transform& transform = *copy->m_transform;
    transform.m_localPosition = original.m_transform->m_localPosition;
    transform.m_localRotation = original.m_transform->m_localRotation;
    transform.m_localScale = original.m_transform->m_localScale;
    copy->m_children.reserve(original.m_children.size());
    // Link alone only appends to the parent's list, which keeps the order of the children; Enter
    // tells the transforms later, for the whole tree.
    for (const SceneObject* child : original.m_children)
        CopyObjects(*child)->Link(copy.get(), nullptr);
    return copy.release();
}

void SceneCopy::CopyMembers(const RecordType& type, const void* from, void* to) const
{
    for (const Member& member : type.Members())
        CopyValue(*member.type, member.In(from), member.In(to));
}

void SceneCopy::CopyValue(const ValueType& type, const void* from, void* to) const
{
    const auto assign = [&]<class T>(std::type_identity<T>) { *static_cast<T*>(to) = *static_cast<const T*>(from); };
    switch (type.kind) {
    case EValueKind::Text:
        return assign(std::type_identity<std::string>());
    case EValueKind::Bytes:
        return assign(std::type_identity<std::vector<std::uint8_t>>());
    case EValueKind::Asset:
        return assign(std::type_identity<AssetReference>());
    case EValueKind::Record:
        return CopyMembers(type.record(), from, to);
    case EValueKind::Node:
        type.node->set(to, CounterpartOf(type.node->get(from)));
        return;
    case EValueKind::Optional:
        if (const void* content = type.optional->get(from))
            CopyValue(*type.element, content, type.optional->create(to));
        else
            type.optional->reset(to);
        return;
    case EValueKind::Owned: {
        const RecordType* concrete = nullptr;
        // The object may be of a class derived from the declared one. The copy is created as that
        // concrete class, and without one it cannot be made.
        const void* object = type.owned->get(from, concrete);
        if (object == nullptr)
            return type.owned->reset(to);
        if (concrete == nullptr)
            throw Error("An object of a class that is no listed one of " + std::string(type.record().Name()) +
                        " cannot be copied");
        return CopyMembers(*concrete, object, type.owned->create(to, *concrete));
    }
    case EValueKind::List: {
        const std::size_t size = type.list->size(from);
        // The target's constructor may have filled the list already, and append would add to that.
        type.list->reset(to, size);
        for (std::size_t index = 0; index < size; ++index)
            CopyValue(*type.element, type.list->at(from, index), type.list->append(to));
        return;
    }
    case EValueKind::Set:
    case EValueKind::Map:
        type.map->reset(to);
        type.map->forEach(from, [&](const void* key, const void* value) {
            type.map->add(to, [&](void* newKey, void* newValue) {
                CopyValue(*type.key, key, newKey);
                // A set has keys only, so its value is null.
                if (value != nullptr)
                    CopyValue(*type.element, value, newValue);
            });
        });
        return;
    default:
        static_assert(std::is_trivially_copyable_v<Decimal> && std::is_trivially_copyable_v<DateTime> &&
                      std::is_trivially_copyable_v<TimeSpan>);
        // A plain copy of bytes holds only for trivially copyable kinds; one that owns memory
        // needs its own case above.
        std::memcpy(to, from, type.size);
    }
}

// What lies outside the copied tree stays the target of its references.
SceneNode* SceneCopy::CounterpartOf(SceneNode* node) const
{
    // A null reference matches no pair and stays null.
    const auto found = std::ranges::lower_bound(m_copies, node, {}, &std::pair<const SceneNode*, SceneNode*>::first);
    return found != m_copies.end() && found->first == node ? found->second : node;
}

}
