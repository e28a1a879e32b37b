#include "lobby/title/CDNSelectPopupUI.h"

#include "engine/scene/SceneObject.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(CDNSelectPopupUI::SelectButton, "Tarnwick.UI.CDNSelectPopupUI+SelectButton")
{
    ENGINE_MEMBERS(btn, textVer);
}

ENGINE_DESCRIBE(CDNSelectPopupUI, "Tarnwick.UI.CDNSelectPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBER_AS(m_btnPrevPage, "btnPrevPage");
    ENGINE_MEMBER_AS(m_btnNextPage, "btnNextPage");
    ENGINE_MEMBER_AS(m_btn1, "btn1");
    ENGINE_MEMBER_AS(m_btn2, "btn2");
    ENGINE_MEMBER_AS(m_btn3, "btn3");
    ENGINE_MEMBER_AS(m_btn4, "btn4");
    ENGINE_MEMBER_AS(m_btn5, "btn5");
}

void CDNSelectPopupUI::OnCreated()
{
    m_btnPrevPage->Clicked().Add(this, &CDNSelectPopupUI::OnPrevPage);
    m_btnNextPage->Clicked().Add(this, &CDNSelectPopupUI::OnNextPage);
    for (std::size_t slot = 0; slot < PageSize; ++slot)
        m_clicks.push_back(Slots()[slot]->btn->Clicked().Subscribe([this, slot] { OnSelect(slot); }));
}

void CDNSelectPopupUI::Open(std::shared_ptr<IUIModelBase> model)
{
    m_model = std::dynamic_pointer_cast<CDNSelectPopupUIModel>(model);
    Object().SetActive(true);
    ShowPage(1);
}

void CDNSelectPopupUI::Close()
{
    Object().SetActive(false);
}

void CDNSelectPopupUI::ShowPage(std::int32_t page)
{
    focusPage = page;
    for (std::size_t slot = 0; slot < PageSize; ++slot) {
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
    const std::shared_ptr<CDNSelectPopupUIModel> model = m_model;
    const CorvexSDK::InhouseCDNManager::VersionInfo chosen = model->versionList.at(FirstOnPage() + slot);
    model->SelectCDNVer(chosen);
}

}
