/*
 * Pages through the model's builds with a fixed set of slots. Bind ties each button to its slot,
 * ShowPage fills or hides the slots, and OnSelect turns slot and page back into an index of the
 * list. The page number changes only in ShowPage, so buttons and texts follow it.
 */
#include "lobby/title/CDNSelectPopupUI.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(CDNSelectPopupUI::SelectButton, "Tarnwick.UI.CDNSelectPopupUI+SelectButton")
{
    ENGINE_MEMBERS(btn, textVer);
}

ENGINE_DESCRIBE(CDNSelectPopupUI, "Tarnwick.UI.CDNSelectPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnPrevPage, m_btnNextPage, m_btn1, m_btn2, m_btn3, m_btn4, m_btn5);
}

void CDNSelectPopupUI::Bind()
{
    On(m_btnPrevPage->Clicked(), &CDNSelectPopupUI::OnPrevPage);
    On(m_btnNextPage->Clicked(), &CDNSelectPopupUI::OnNextPage);
    // Bound to the slot and not to a build, so the handler stays right when the page changes.
    for (std::size_t slot = 0; slot < PageSize; ++slot)
        On(Slots()[slot]->btn->Clicked(), [this, slot] { OnSelect(slot); });
}

void CDNSelectPopupUI::ShowPage(std::int32_t page)
{
    focusPage = page;
    for (std::size_t slot = 0; slot < PageSize; ++slot) {
        // With 12 builds, page 3 starts at index 10: slots 0 and 1 are filled, slots 2 to 4 are
        // hidden, and so is the next button.
        const std::size_t index = FirstOnPage() + slot;
        const bool isThere = index < m_model->versionList.size();
        Slots()[slot]->btn->Object().SetActive(isThere);
        if (isThere)
            Slots()[slot]->textVer->SetText(m_model->versionList[index].version);
    }
    m_btnPrevPage->Object().SetActive(focusPage > 1);
    m_btnNextPage->Object().SetActive(HasNextPage());
}

void CDNSelectPopupUI::OnPrevPage()
{
    if (focusPage > 1)
        ShowPage(focusPage - 1);
}

void CDNSelectPopupUI::OnNextPage()
{
    if (HasNextPage())
        ShowPage(focusPage + 1);
}

void CDNSelectPopupUI::OnSelect(std::size_t slot)
{
    // A copy, so that the build stays valid if the callback changes the list.
    const CorvexSDK::InhouseCDNManager::VersionInfo chosen = m_model->versionList.at(FirstOnPage() + slot);
    m_model->SelectCDNVer(chosen);
}

}
