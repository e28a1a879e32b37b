/*
 * Shows the look that matches the given type and hides the others, so an earlier mark needs no
 * clearing first. A type that matches none of the four hides them all.
 */
#include "screens/widgets/small/RedDotUI.h"

#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(RedDotUI, "Tarnwick.UI.RedDotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_goRedDot, m_goEquipRecommend, m_goUpgrade1, m_goUpgrade2);
}

void RedDotUI::SetRedDot(ERedDotType type)
{
    SetShown(m_goRedDot, type == ERedDotType::Normal);
    SetShown(m_goEquipRecommend, type == ERedDotType::EquipRecommend);
    SetShown(m_goUpgrade1, type == ERedDotType::Upgrade1);
    SetShown(m_goUpgrade2, type == ERedDotType::Upgrade2);
}

}
