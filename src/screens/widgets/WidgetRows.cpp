/*
 * Finds design rows for widgets and logs an error with the ids and the table when there is none.
 */
#include "screens/widgets/WidgetRows.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

void LogMissingRow(std::int32_t id, std::string_view table)
{
    engine::Log::Error(engine::Format("{0}로 {1}을 찾을 수 없습니다.", id, table));
}

const ModuleTable* FindModuleRow(std::int32_t moduleID, std::int32_t level)
{
    const ModuleTable* module = nullptr;
    if (Design().TryFindModule(moduleID, level, module))
        return module;
    // Names both id and level, because the pair selects the row.
    engine::Log::Error(engine::Format("{0}, {1}로 {2}을 찾을 수 없습니다.", moduleID, level, "ModuleTable"));
    return nullptr;
}

}
