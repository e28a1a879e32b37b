/*
 * Builds action IDs once and keeps them in a nested map, and checks skill levels against a range.
 * References to the IDs stay valid as the map grows, because std::map does not move its elements.
 */
#include "kit/util/ActorHelper.h"

#include "engine/Global.h"

#include <algorithm>
#include <functional>
#include <map>

namespace ActorHelper {

namespace {

template <class Value>
using ByName = std::map<std::string, Value, std::less<>>;

engine::Global<ByName<ByName<std::string>>> g_actionIDs; // by action name, then by key

template <class Value>
Value& FindOrAdd(ByName<Value>& map, std::string_view name)
{
    const auto found = map.find(name);
    return found != map.end() ? found->second : map[std::string(name)];
}

}

const std::string& MakeActionID(std::string_view actionName, std::string_view key)
{
    std::string& id = FindOrAdd(FindOrAdd(*g_actionIDs, actionName), key);
    // Empty means just added, since a finished ID holds at least the underscore.
    if (id.empty())
        id.append(actionName).append("_").append(key);
    return id;
}

bool CheckSkillInfo(std::int32_t level, std::int32_t lowest, std::int32_t highest)
{
    return level >= lowest && level <= std::max(lowest, highest);
}

}
