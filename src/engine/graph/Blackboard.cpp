/*
 * Stores and looks up values by string view, so replacing the value of a known name builds no
 * string; only a new name does.
 */
#include "engine/graph/Blackboard.h"

#include <utility>

namespace engine {

void Blackboard::Set(std::string_view name, std::any value)
{
    if (const auto found = m_values.find(name); found != m_values.end())
        found->second = std::move(value);
    else
        m_values.emplace(name, std::move(value));
}

const std::any* Blackboard::Find(std::string_view name) const
{
    const auto found = m_values.find(name);
    return found != m_values.end() ? &found->second : nullptr;
}

}
