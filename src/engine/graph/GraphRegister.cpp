/*
 * Keeps task classes by name for Graph to create from. The map stores views and pointers only, so
 * each RecordType and its name must outlive it.
 */
#include "engine/graph/GraphRegister.h"

#include "engine/Global.h"
#include "engine/graph/GraphTask.h"

#include <unordered_map>

namespace engine {

namespace {

Global<std::unordered_map<std::string_view, const RecordType*>> s_tasks;

}

void GraphRegister::Add(const RecordType& type)
{
    const std::string name(type.Name());
    if (type.IsAbstract() || !(type.DerivesFrom(RecordOf<ActionTask>()) || type.DerivesFrom(RecordOf<ConditionTask>())))
        throw Error(name + " is not described as an action or condition that can be created");
    // emplace keeps an existing entry, so adding the same type again passes, while a namesake
    // throws.
    if (s_tasks->emplace(type.Name(), &type).first->second != &type)
        throw Error("Two task classes are named " + name);
}

const RecordType* GraphRegister::Find(std::string_view name)
{
    const auto found = s_tasks->find(name);
    return found != s_tasks->end() ? found->second : nullptr;
}

}
