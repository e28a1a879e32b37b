#include "lobby/core/SelectPopupUI.h"

#include "engine/Error.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "resources/ITextHandler.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(SelectPopupUI, "Tarnwick.UI.SelectPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBER_AS(m_textTitle, "textTitle");
    ENGINE_MEMBER_AS(m_textContext, "textContext");
    ENGINE_MEMBER_AS(m_scrollRect, "scrollRect");
    ENGINE_MEMBER_AS(m_scrollText, "scrollText");
    ENGINE_MEMBER_AS(m_okButtonText, "okButtonText");
    ENGINE_MEMBER_AS(m_noButtonText, "noButtonText");
    ENGINE_MEMBER_AS(m_buttonClosePanel, "buttonClosePanel");
    ENGINE_MEMBER_AS(m_buttonClose, "buttonClose");
    ENGINE_MEMBER_AS(m_buttonOk, "buttonOk");
    ENGINE_MEMBER_AS(m_buttonNo, "buttonNo");
    ENGINE_MEMBER_AS(m_rectPopup, "rectPopup");
}

void SelectPopupUI::OnCreated()
{
    Object().SetActive(false);
    m_buttonClosePanel->Clicked().Add(this, &SelectPopupUI::OnCancel);
    m_buttonClose->Clicked().Add(this, &SelectPopupUI::OnCancel);
    m_buttonOk->Clicked().Add(this, &SelectPopupUI::OnOk);
    m_buttonNo->Clicked().Add(this, &SelectPopupUI::OnNo);
}

void SelectPopupUI::Open(std::shared_ptr<IUIModelBase> model)
{
    Object().SetActive(true);
    RestoreSortOder(); // it may still be open
    m_model = std::dynamic_pointer_cast<SelectPopupUIModel>(model);
    SetSortOder();
    InitOpenState();
    engine::Layout::RebuildNow(*m_rectPopup);
}

void SelectPopupUI::Close()
{
    RestoreSortOder();
    Object().SetActive(false);
}

void SelectPopupUI::RestoreSortOder()
{
    engine::Canvas* canvas = GetComponent<engine::Canvas>();
    if (m_model != nullptr && m_model->SortOder != SelectPopupUIModel::AuthoredOrder && canvas != nullptr)
        canvas->SetSortingOrder(m_OldSortOder);
}

void SelectPopupUI::Choose(void (SelectPopupUIModel::*way)() const) const
{
    const std::shared_ptr<SelectPopupUIModel> model = m_model; // the action may open the popup anew
    (model.get()->*way)();
}

void SelectPopupUI::SetSortOder()
{
    engine::Canvas* canvas = GetComponent<engine::Canvas>();
    if (m_model->SortOder == SelectPopupUIModel::AuthoredOrder || canvas == nullptr)
        return;
    m_OldSortOder = canvas->SortingOrder();
    canvas->SetSortingOrder(m_model->SortOder);
}

void SelectPopupUI::InitOpenState()
{
    const auto nameOr = [this](const std::string& name, std::string_view key) {
        return name.empty() ? m_model->TextHandler.GetText(key) : name;
    };
    const SelectPopupUIModel::IModelParam& param = *m_model->ModelParam;
    m_textTitle->SetText(param.Title);
    ShowText(param);
    m_okButtonText->SetText(nameOr(param.OkName, "[UI_BUTTON_OK_TEXT]"));

    const auto* question = dynamic_cast<const SelectPopupUIModel::Param_OKnNO*>(&param);
    m_buttonNo->Object().SetActive(question != nullptr);
    if (question != nullptr)
        m_noButtonText->SetText(nameOr(question->NoName, "[UI_BUTTON_CANCEL_TEXT]"));
    m_buttonClose->Object().SetActive(question != nullptr || param.CancelMethod);
}

void SelectPopupUI::ShowText(const SelectPopupUIModel::IModelParam& param)
{
    using ETextViewType = SelectPopupUIModel::ETextViewType;
    if (param.TextViewType > ETextViewType::ScrollView || param.TextViewType < ETextViewType::None)
        throw engine::Error("There is no text view " + engine::EnumerationText(param.TextViewType));
    const bool scrolls = param.TextViewType == ETextViewType::ScrollView;
    m_textContext->Object().SetActive(!scrolls);
    m_scrollRect->Object().SetActive(scrolls);
    (scrolls ? m_scrollText : m_textContext)->SetText(param.Text);
    if (scrolls) {
        engine::Layout::RebuildNow(m_scrollRect->GetRect());
        m_scrollRect->SetNormalizedPosition({0, 1});
    }
}

}
