/*
 * Fills a portrait and its edge from two IDs or from a single table row, and passes a tap on the
 * slot to the callback of the latest fill. Both SetUIData overloads end in SetPortrait and
 * SetPortraitBG, whose DecorationImage members skip an ID that is drawn already. InitUI drops that
 * memory along with the callback, so the next fill draws again.
 */
#include "screens/widgets/profile/ProfilePortraitIconUI.h"

#include "gamedesign/tables/ItemProfileTable.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ProfilePortraitIconUI, "ProfilePortraitIconUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_sprPortrait, m_sprPortraitBG, m_nobody, m_btnSlot);
}

void ProfilePortraitIconUI::OnCreated()
{
    if (m_btnSlot)
        m_btnSlot->Clicked().Add(this, &ProfilePortraitIconUI::OnClickSlot);
}

void ProfilePortraitIconUI::OnClickSlot()
{
    CallIfSet(m_onClickCallback);
}

void ProfilePortraitIconUI::SetUIData(std::int32_t portraitID, std::int32_t bgID, std::function<void()> onClick)
{
    m_onClickCallback = std::move(onClick);
    SetPortrait(portraitID);
    SetPortraitBG(bgID);
}

void ProfilePortraitIconUI::SetUIData(const ItemProfileTable* row, std::function<void()> onClick)
{
    if (row == nullptr)
        return;
    // Taken before the kind is checked: a row of another kind replaces the callback but leaves the
    // pictures.
    m_onClickCallback = std::move(onClick);
    const bool isPortrait = row->subType == EProfileItemSlotType::Portrait;
    if (!isPortrait && row->subType != EProfileItemSlotType::PortraitEdge)
        return;
    // The part that the row isn't for gets 0, which hides it.
    SetPortrait(isPortrait ? row->ID : 0, row);
    SetPortraitBG(isPortrait ? 0 : row->ID, row);
}

void ProfilePortraitIconUI::InitUI()
{
    m_onClickCallback = nullptr;
    m_portrait.Reset();
    m_portraitBG.Reset();
}

void ProfilePortraitIconUI::SetPortrait(std::int32_t id, const ItemProfileTable* row)
{
    m_portrait.Draw(m_sprPortrait.Get(), id, row, "ProfilePortraitIconUI m_portraitID table...????null??????????? =>");
    // Goes by the image after Draw and not by the ID, since a missing row leaves the image as it
    // was.
    SetShown(m_nobody, !m_sprPortrait || !m_sprPortrait->Object().IsActive());
}

void ProfilePortraitIconUI::SetPortraitBG(std::int32_t id, const ItemProfileTable* row)
{
    m_portraitBG.Draw(m_sprPortraitBG.Get(), id, row,
                      "ProfilePortraitIconUI  m_portraitBGID table...????null??????????? =>");
}

}
