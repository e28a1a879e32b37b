#include "screens/core/fitters/LetterBox.h"

#include "engine/ui/LayoutRect.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(LetterBox, "Tarnwick.UI.LetterBox")
{
    record.Base<SafeAreaFitter>();
    ENGINE_MEMBERS(m_fixedRect);
}

void LetterBox::Fit(engine::LayoutRect& rect, const engine::Rect& safeArea)
{
    if (safeArea.width * 16 <= safeArea.height * 9)
        rect.SetSize({std::min(safeArea.width, m_fixedRect.x), std::min(safeArea.height, m_fixedRect.y)});
}

}
