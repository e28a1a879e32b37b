#pragma once

#include <cstdint>
#include <string_view>

struct ModuleTable;

// The design rows that widgets show. A missing one is an error line, and the widget stays as it was.
namespace Tarnwick::UI {

void LogMissingRow(std::int32_t id, std::string_view table);

// Null when it is missing.
const ModuleTable* FindModuleRow(std::int32_t moduleID, std::int32_t level);

}
