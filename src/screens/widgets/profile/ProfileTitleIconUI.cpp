/*
 * Draws a title, its edge and its background from an ID for each, and passes a tap on the slot to
 * the callback of the latest fill. The two images leave it to DecorationImage to remember what is
 * drawn; the title is a label, so m_titleID does that here. InitUI forgets all three and hides the
 * label.
 */
#include "screens/widgets/profile/ProfileTitleIconUI.h"

#include "gamedesign/tables/ItemProfileTable.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ProfileTitleIconUI, "ProfileTitleIconUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_titleLabelUI, m_sprTitleFrame, m_sprTitleBG, m_btnSlot);
}

void ProfileTitleIconUI::OnCreated()
{
    if (m_btnSlot)
        m_btnSlot->Clicked().Add(this, &ProfileTitleIconUI::OnClickSlot);
}

void ProfileTitleIconUI::OnClickSlot()
{
    CallIfSet(m_onClickCallback);
}

void ProfileTitleIconUI::SetUIData(std::int32_t titleID, std::int32_t titleBGID, std::int32_t titleFrameID,
                                   std::function<void()> onClick, bool isTitleRefreshForce)
{
    m_onClickCallback = std::move(onClick);
    SetTitle(titleID, nullptr, isTitleRefreshForce);
    SetTitleFrame(titleFrameID, nullptr);
    SetTitleBG(titleBGID, nullptr);
}

void ProfileTitleIconUI::SetUIData(const ItemProfileTable* row, std::function<void()> onClick, bool isTitleRefreshForce)
{
    using enum EProfileItemSlotType;
    if (row == nullptr)
        return;
    m_onClickCallback = std::move(onClick);
    if (row->subType != Title && row->subType != TitleEdge && row->subType != TitleBackground)
        return;
    // Gives the row's ID to the place it belongs to and 0 to the others: a TitleEdge with ID 7
    // yields 0 for the title, 7 for the frame and 0 for the background.
    const auto idAs = [row](EProfileItemSlotType place) { return row->subType == place ? row->ID : 0; };
    SetTitle(idAs(Title), row, isTitleRefreshForce);
    SetTitleFrame(idAs(TitleEdge), row);
    SetTitleBG(idAs(TitleBackground), row);
}

void ProfileTitleIconUI::InitUI()
{
    m_onClickCallback = nullptr;
    m_titleID = -1;
    m_titleFrame.Reset();
    m_titleBG.Reset();
    if (m_titleLabelUI)
        m_titleLabelUI->SetActive(false);
}

void ProfileTitleIconUI::SetTitle(std::int32_t id, const ItemProfileTable* row, bool force)
{
    // The exchange stores the new ID and returns the old one: 5 after 5 stops here unless forced,
    // 5 after 3 goes on. An ID below 1 goes on even when repeated, so the label is hidden again.
    if (std::exchange(m_titleID, id) == id && id >= 1 && !force)
        return;
    if (id < 1) {
        if (m_titleLabelUI)
            m_titleLabelUI->SetActive(false);
        return;
    }
    row = FindDecoration(id, row, "ProfileTitleIconUI m_titleID table...????null??????????? =>");
    if (row != nullptr && m_titleLabelUI) {
        // This order matters, because SetActive stops the routine that SetText starts.
        m_titleLabelUI->SetActive(true);
        m_titleLabelUI->SetText(Translated(row->name));
    }
}

void ProfileTitleIconUI::SetTitleFrame(std::int32_t id, const ItemProfileTable* row)
{
    m_titleFrame.Draw(m_sprTitleFrame.Get(), id, row,
                      "ProfileTitleIconUI  m_titleFrameID table...????null??????????? =>");
}

void ProfileTitleIconUI::SetTitleBG(std::int32_t id, const ItemProfileTable* row)
{
    m_titleBG.Draw(m_sprTitleBG.Get(), id, row, "ProfileTitleIconUI m_titleBGID table...????null??????????? =>");
}

}
