/*
 * Shows a title as text on the label, a TitleEdge on the frame image and a row of another kind on
 * the background image.
 */
#include "screens/widgets/profile/ProfileTitleSelectSlotUI.h"

#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ProfileTitleSelectSlotUI, "ProfileTitleSelectSlotUI")
{
    record.Base<ProfileSelectSlotUI>();
    ENGINE_MEMBERS(m_titleLabelUI, m_sprTitleFrame, m_sprTitleBG);
}

void ProfileTitleSelectSlotUI::ShowPicture(const ItemProfileTable& row)
{
    const bool isTitle = row.subType == EProfileItemSlotType::Title;
    // Both are hidden first, and Fill shows the one that is needed.
    SetShown(m_sprTitleFrame, false);
    SetShown(m_sprTitleBG, false);
    m_titleLabelUI->SetActive(isTitle);
    if (isTitle)
        m_titleLabelUI->SetText(Translated(row.name));
    else
        m_picture.Fill((row.subType == EProfileItemSlotType::TitleEdge ? m_sprTitleFrame : m_sprTitleBG).Get(),
                       row.icon);
}

}
