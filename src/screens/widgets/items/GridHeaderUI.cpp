/*
 * Shows and hides a heading through its panel alone, so the old text stays in the label until the
 * next ShowHeader.
 */
#include "screens/widgets/items/GridHeaderUI.h"

#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(GridHeaderUI, "Tarnwick.UI.GridHeaderUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_headerPanel, m_headerText);
}

void GridHeaderUI::ShowHeader(std::string text)
{
    SetShown(m_headerPanel, true);
    m_headerText->SetText(std::move(text));
}

void GridHeaderUI::CloseHeader()
{
    SetShown(m_headerPanel, false);
}

}
