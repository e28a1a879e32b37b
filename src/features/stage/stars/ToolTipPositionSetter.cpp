#include "features/stage/stars/ToolTipPositionSetter.h"

#include "engine/ui/Layout.h"
#include "lobby/widgets/tooltip/TooltipPlace.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ToolTipPositionSetter, "Tarnwick.UI.ToolTipPositionSetter")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_rect, m_popupMovablePos, m_margineY);
}

void ToolTipPositionSetter::SetPositionByCellData(float ratioX, float ratioY, float cellWidth, float cellHeight,
                                                  bool useX)
{
    engine::Layout::RebuildMarked();
    const CellExtraInfo cell{ratioX, ratioY, cellWidth, cellHeight};
    m_popupMovablePos->SetAnchoredPosition(
        TooltipPlace(cell, m_rect->Size(), m_popupMovablePos->Size(), m_margineY, useX));
}

void ToolTipPositionSetter::SetPositionByCellDataNoRatio(float x, float y)
{
    engine::Layout::RebuildMarked();
    m_popupMovablePos->SetPosition({x, y, 0});
}

}
