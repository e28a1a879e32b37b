/*
 * Sorts spawned objects into groups by class name and keeps a scene folder for each group in use.
 * Add picks the group, moves a parentless object into the folder and notes the filing in m_filed,
 * which Remove needs to find the right list from the object alone. Clear sweeps the lists and
 * m_filed by the same test.
 */
#include "kit/pools/PoolingHierarchy.h"

#include "engine/scene/SceneObject.h"

namespace {

using EGroup = PoolingHierarchy::EHierarchyGroup;
using Objects = PoolingHierarchy::Objects;

// By the names of the component classes. The folders are made in this order.
constexpr std::pair<std::string_view, EGroup> Groups[] = {
    {"IndicatorBase", EGroup::Environment},
    {"Weapon", EGroup::Actor},
    {"PlayerActor", EGroup::Actor},
    {"MonsterActor", EGroup::Actor},
    {"CorvexSDK.Legacy.Game.EffectBehaviour", EGroup::Effect},
    {"FieldDropItem", EGroup::Item},
    {"ProjectileBase", EGroup::Projectile},
    {"ChainLink", EGroup::ChainLink},
};

// The type's own, else that of its direct base.
EGroup GroupOf(const engine::RecordType& type)
{
    // Tries all names for the type before its base, so its own row wins. A class without a row
    // that derives directly from ProjectileBase lands in Projectile; one derived from that class
    // lands in ETC.
    for (const engine::RecordType* candidate : {&type, type.Base()}) {
        for (const auto& [name, group] : Groups) {
            if (candidate != nullptr && candidate->Name() == name)
                return group;
        }
    }
    return EGroup::ETC;
}

// An object that is merely switched off counts too, so Clear forgets it although it still exists.
bool IsGone(const engine::Ref<engine::SceneObject>& object)
{
    return !object || !object->IsActive();
}

void RemoveGone(Objects& objects)
{
    // After an erase the returned iterator is checked next, without a step forward.
    for (auto entry = objects.begin(); entry != objects.end();)
        entry = IsGone(entry->second) ? objects.unordered_erase(entry) : entry + 1;
}

}

PoolingHierarchy::PoolingHierarchy()
{
    engine::SceneObject& root = engine::SceneObject::Create(std::string(HIERARCHY_PREFIX) + "Root");
    root.SurviveSceneLoads();
    const auto makeFolder = [&](EGroup group) {
        engine::Ref<engine::SceneObject>& folder = m_lists[static_cast<std::size_t>(group)].folder;
        // Several rows share a group, such as the three for Actor, so an existing folder is kept.
        if (!folder)
            folder = engine::SceneObject::Create(std::string(HIERARCHY_PREFIX) + engine::EnumerationText(group), &root);
    };
    for (const auto& [name, group] : Groups)
        makeFolder(group);
    // No row names ETC, the fallback of GroupOf, so its folder is made separately.
    makeFolder(EGroup::ETC);
}

void PoolingHierarchy::Add(const engine::RecordType& type, engine::SceneObject& object, bool hasParent)
{
    const EGroup group = GroupOf(type);
    PoolingList& list = m_lists[static_cast<std::size_t>(group)];
    if (!hasParent)
        object.SetParent(list.folder.Get(), false);
    (hasParent ? list.objectsWithParent : list.objects)[object.InstanceID()] = object;
    m_filed.try_emplace(object.InstanceID(), Filed{object, group});
}

void PoolingHierarchy::Remove(const engine::SceneObject& object)
{
    const auto filed = m_filed.find(object.InstanceID());
    if (filed == m_filed.end())
        return;
    PoolingList& list = m_lists[static_cast<std::size_t>(filed->second.group)];
    // The filing does not tell whether the object had a parent, so a count of 0 sends the search
    // to the other list.
    if (list.objects.unordered_erase(object.InstanceID()) == 0)
        list.objectsWithParent.unordered_erase(object.InstanceID());
}

void PoolingHierarchy::Clear()
{
    std::erase_if(m_filed, [](const auto& entry) { return IsGone(entry.second.object); });
    for (PoolingList& list : m_lists) {
        RemoveGone(list.objects);
        RemoveGone(list.objectsWithParent);
    }
}
