/*
 * Keeps one global map from a component class's data name to its record type; Add fills it and
 * Find reads it.
 */
#include "engine/scene/ComponentRegister.h"

#include "engine/Error.h"
#include "engine/Global.h"
#include "engine/scene/Component.h"

#include <unordered_map>

namespace engine {

namespace {

Global<std::unordered_map<std::string_view, const RecordType*>> s_types;

}

void ComponentRegister::Add(const RecordType& type)
{
    if (!type.DerivesFrom(RecordOf<Component>()) || type.IsAbstract())
        throw Error(std::string(type.Name()) + " is no component class that can be created");
    // Adding the same class twice changes nothing, as emplace keeps the first entry and the
    // pointers match.
    const auto [entry, isNew] = s_types->emplace(type.Name(), &type);
    if (!isNew && entry->second != &type)
        throw Error("Two component classes are named " + std::string(type.Name()));
}

const RecordType* ComponentRegister::Find(std::string_view name)
{
    const auto found = s_types->find(name);
    return found != s_types->end() ? found->second : nullptr;
}

}
