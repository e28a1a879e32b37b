#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"
#include "engine/ui/LayoutRect.h"

namespace Tarnwick::UI {

// Places the box of a tooltip screen, for its view.
class ToolTipPositionSetter : public engine::Component
{
public:
    // Above a cell in the lower half of the screen, else below it; with useX also beside it. The ratios are shares of
    // the area, y from its top.
    void SetPositionByCellData(float ratioX, float ratioY, float cellWidth, float cellHeight, bool useX);
    // In pixels of the screen, or as near to that as the box stays within the area.
    void SetPositionByCellDataNoRatio(float x, float y);

private:
    ENGINE_DESCRIBES_PRIVATE(ToolTipPositionSetter);

    engine::Ref<engine::LayoutRect> m_rect;            // the area
    engine::Ref<engine::LayoutRect> m_popupMovablePos; // the box, anchored in its middle
    std::int32_t m_margineY = 15;                      // between cell and box
};
ENGINE_RECORD(ToolTipPositionSetter);

}
