#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace ActorHelper {

// "Name_Key", the same text object at every call. It lives as long as the process.
const std::string& MakeActionID(std::string_view actionName, std::string_view key);

// Whether the level is in the range; a highest level below the lowest counts as the lowest.
bool CheckSkillInfo(std::int32_t level, std::int32_t lowest, std::int32_t highest);

}
