/*
 * Picks the image for a slot's row: a Portrait goes to the portrait image, and a row of another
 * kind to the edge. The base class calls ShowPicture once the marks are set.
 */
#include "screens/widgets/profile/ProfilePortraitSelectSlotUI.h"

#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ProfilePortraitSelectSlotUI, "ProfilePortraitSelectSlotUI")
{
    record.Base<ProfileSelectSlotUI>();
    ENGINE_MEMBERS(m_sprPortrait, m_sprPortraitBG);
}

void ProfilePortraitSelectSlotUI::ShowPicture(const ItemProfileTable& row)
{
    const bool isPortrait = row.subType == EProfileItemSlotType::Portrait;
    SetShown(m_sprPortrait, isPortrait);
    SetShown(m_sprPortraitBG, !isPortrait);
    m_picture.Fill((isPortrait ? m_sprPortrait : m_sprPortraitBG).Get(), row.icon);
}

}
