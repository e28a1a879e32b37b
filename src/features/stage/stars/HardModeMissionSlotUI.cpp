/*
 * Fills one line of the star mission tooltip from a star's grade and the stage's record. SetData
 * switches the images, text and star object by the grade reached, then takes the time from the
 * stage's table row.
 */
#include "features/stage/stars/HardModeMissionSlotUI.h"

#include "features/stage/StageInfos.h"
#include "gamedesign/tables/DungeonTable.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/convert/StringKey.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(HardModeMissionSlotUI, "Tarnwick.UI.HardModeMissionSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_goStar, m_textCondition, m_imageHolders, m_textHolder);
}

void HardModeMissionSlotUI::SetData(std::int32_t grade, const UserDungeonInfo& stage)
{
    // Grades add up: a clear grade of 2 lights the lines for grades 1 and 2 and leaves 3 unlit.
    const bool isReached = stage.ClearGrade() >= grade;
    for (const auto& image : m_imageHolders)
        image->SetMode(NormalIf(isReached));
    m_textHolder->SetMode(NormalIf(isReached));
    SetShown(m_goStar, isReached);
    SetConditionText(grade, *stage.table);
}

void HardModeMissionSlotUI::SetConditionText(std::int32_t grade, const DungeonTable& stage)
{
    // Looked up by the Star value, so the table's missions may stand in any order.
    const auto mission = std::ranges::find(stage.starMissionCondition, grade, &DungeonTable::StarValue::Star);
    if (mission == stage.starMissionCondition.end())
        return;
    using namespace StringConvert;
    m_textCondition->SetText(ToTimeString(static_cast<float>(mission->Time), TimerFormat::MMSS) +
                             Translated(StringKey::HardMode::orMore));
}

}
