/*
 * Builds stage phrases from a translation key and the stage's levels, and finds a stage's highest
 * wave. The overloads that take a table row pass its group and step on to those that take numbers.
 */
#include "screens/widgets/StageTexts.h"

#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/WaveTable.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"

#include <algorithm>

namespace Tarnwick::UI {

std::string StageText(std::string_view key, std::int32_t groupLv, std::int32_t stepLv)
{
    // Group 2, step 7 fills {0} with 7, {1} with 2 and {2} with 7.
    return StringConvert::SafeStringFormat(Translated(key), stepLv, groupLv, stepLv);
}

std::string StageText(std::string_view key, const DungeonTable& stage)
{
    return StageText(key, stage.groupLevel, stage.stepLevel);
}

std::string HardStageText(std::string_view key, std::int32_t groupLv, std::int32_t stepLv)
{
    constexpr std::int32_t StepsPerHardStage = 5;
    // Integer division: step 10 gives number 2, step 7 gives 1.
    return StringConvert::SafeStringFormat(Translated(key), stepLv / StepsPerHardStage, groupLv, stepLv);
}

std::string HardStageText(std::string_view key, const DungeonTable& stage)
{
    return HardStageText(key, stage.groupLevel, stage.stepLevel);
}

std::string StageTitle(const DungeonTable& stage)
{
    return StageText("[UI_STAGE_STEP_TEXT]", stage);
}

std::int32_t WaveCount(const DungeonTable& stage)
{
    std::int32_t count = 0;
    for (const WaveTable* wave : WaveTable::FindGroup(stage.waveID))
        count = std::max<std::int32_t>(count, wave->waveStep);
    return count;
}

}
