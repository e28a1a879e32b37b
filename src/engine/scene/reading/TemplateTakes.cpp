/*
 * Keeps a table of short names per object and turns a name or path into the members it stands for.
 * Inherit lets copied trees share the tables of their originals, so a table is never changed once
 * stored: Add builds a new one and puts it in place of the old.
 */
#include "engine/scene/reading/TemplateTakes.h"

#include "engine/scene/ComponentRegister.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/reading/TemplatePaths.h"

namespace engine {

SceneObject& TakeTarget::ObjectFrom(SceneObject& owner) const
{
    SceneObject* object = &owner;
    for (const std::size_t index : place)
        object = &object->Child(index);
    return *object;
}

TemplateTakes::Targets TemplateTakes::Resolve(SceneObject& owner, std::string_view path) const
{
    SceneObject* object = &owner;
    const RecordType* component = nullptr;
    for (std::size_t slash = 0; component == nullptr && (slash = path.find('/')) != std::string_view::npos;) {
        const std::string_view name = path.substr(0, slash);
        path.remove_prefix(slash + 1);
        component = ComponentRegister::Find(name);
        if (component == nullptr && (object = FindByPath(*object, name)) == nullptr)
            return {};
    }

    Targets targets{{{}, component, std::string(path)}};
    if (const auto table = m_tables.find(object); component == nullptr && table != m_tables.end()) {
        if (const auto taken = table->second->find(path); taken != table->second->end())
            targets = taken->second;
    }
    // Targets are placed from the object the path led to, so the indices up to the owner go in
    // front: place {2} below the owner's child 1 becomes {1, 2}.
    for (; object != &owner; object = object->Parent()) {
        for (TakeTarget& target : targets)
            target.place.insert(target.place.begin(), object->SiblingIndex());
    }
    return targets;
}

void TemplateTakes::Add(const SceneObject& owner, Table added)
{
    std::shared_ptr<const Table>& table = m_tables[&owner];
    // Inserting skips names that `added` already has, so the new entries win.
    if (table)
        added.insert(table->begin(), table->end());
    table = std::make_shared<const Table>(std::move(added));
}

void TemplateTakes::Inherit(const TemplateTakes& other, const SceneObject& original, const SceneObject& copy)
{
    if (const auto table = other.m_tables.find(&original); table != other.m_tables.end())
        m_tables[&copy] = table->second;
    // Both trees must have the same shape, as children are paired by index.
    for (std::size_t index = 0; index < original.ChildCount(); ++index)
        Inherit(other, original.Child(index), copy.Child(index));
}

}
