/*
 * Shows a stage's star missions in a tooltip placed by the cell it was opened from. Opening it
 * sets the title, hands the stage to the mission slots and positions the box; a screen refresh
 * afterwards repeats the positioning alone. The model supplies the stage, the place and the close
 * callback.
 */
#include "features/stage/stars/HardModeTooltipPopupUI.h"

#include "gamedesign/tables/DungeonTable.h"
#include "screens/widgets/StageTexts.h"
#include "screens/widgets/WidgetParts.h"
#include "services/device/ScreenEventChecker.h"
#include "user/convert/StringKey.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(HardModeTooltipPopupUI, "Tarnwick.UI.HardModeTooltipPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_positionSetter, m_textTitle, m_missionSlots);
}

void HardModeTooltipPopupUI::Bind()
{
    On(m_btnClose->Clicked(), [this] { m_model->OnCloseToolTipPopup(); });
}

void HardModeTooltipPopupUI::InitOpenState()
{
    SetTitle(*m_model->DungeonInfo.table);
    SetMissionSlot();
    SetPos();
    // The handler reads m_model, so the subscription must end before the model goes; InitClear and
    // ReleaseModel both end it.
    m_screenChanged = ScreenEventChecker::Instance().OnRefresh().Subscribe([this] { SetPos(); });
}

void HardModeTooltipPopupUI::SetTitle(const DungeonTable& stage)
{
    using namespace StringKey::HardMode;
    constexpr std::string_view OfEvent = "[UI_EVENTSTAGE_MISSION_TITLE_TEXT]"; // 1-1 is a main stage
    using enum DungeonTable::DungeonType;
    // A hard stage gets its own stage text with the title appended. The others share StageText and
    // differ in the key alone.
    m_textTitle->SetText(stage.type == HardStage
                             ? HardStageText(Stage_Mission, stage) + " - " + Translated(Title)
                             : StageText(stage.type == EventStage ? OfEvent : Stage_Mission, stage));
}

void HardModeTooltipPopupUI::SetMissionSlot()
{
    // The slot's place in the list is its grade: the first shows star 1, the second star 2.
    // Reordering the slots changes which mission they show.
    for (std::int32_t grade = 1; const auto& slot : m_missionSlots)
        slot->SetData(grade++, m_model->DungeonInfo);
}

void HardModeTooltipPopupUI::SetPos()
{
    const HardModeTooltipPopupUIModel& model = *m_model;
    // The callback is asked again on each call, so a screen refresh picks up the box's current
    // position. The stored ratios and sizes stay as they were when the model was filled.
    if (model.GetCellExtra) {
        const CellExtraInfo place = model.GetCellExtra();
        m_positionSetter->SetPositionByCellDataNoRatio(place.CellPosRatioX, place.CellPosRatioY);
    } else {
        m_positionSetter->SetPositionByCellData(model.cellPosRatioX, model.cellPosRatioY, model.cellSizeX,
                                                model.cellSizeY, model.useSetPosX);
    }
}

}
