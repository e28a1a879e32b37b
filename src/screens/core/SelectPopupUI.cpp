/*
 * Fills the common popup from its model and sends the clicks back to that model. Bind connects the
 * buttons once to model methods; each opening then runs InitOpenState, which sets the canvas
 * order, the texts and the buttons before it lays the popup out. A model may ask for a canvas
 * order of its own, which is undone when the model is released or another one is opened over it.
 */
#include "screens/core/SelectPopupUI.h"

#include "engine/Error.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "resources/ITextHandler.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(SelectPopupUI, "Tarnwick.UI.SelectPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_textTitle, m_textContext, m_scrollRect, m_scrollText, m_okButtonText, m_noButtonText,
                   m_buttonClosePanel, m_buttonClose, m_buttonOk, m_buttonNo, m_rectPopup);
}

void SelectPopupUI::Bind()
{
    Object().SetActive(false);
    // A click beside the popup counts the same as the close button.
    On(m_buttonClosePanel->Clicked(), &SelectPopupUIModel::CancelPopup);
    On(m_buttonClose->Clicked(), &SelectPopupUIModel::CancelPopup);
    On(m_buttonOk->Clicked(), &SelectPopupUIModel::OkPopup);
    On(m_buttonNo->Clicked(), &SelectPopupUIModel::NoPopup);
}

void SelectPopupUI::Open(std::shared_ptr<IUIModelBase> model)
{
    RestoreSortOder(); // it may still be open
    UIView::Open(std::move(model));
}

// The present model tells whether the order was changed, so this must run while m_model is still
// the one that SetSortOder saw. If a second model were opened over an order of 50 without it, 50
// would be remembered as the authored order.
void SelectPopupUI::RestoreSortOder()
{
    engine::Canvas* canvas = GetComponent<engine::Canvas>();
    if (m_model != nullptr && m_model->SortOder != SelectPopupUIModel::AuthoredOrder && canvas != nullptr)
        canvas->SetSortingOrder(m_OldSortOder);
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
    // The caller has to set ModelParam before opening, as it is dereferenced here.
    const SelectPopupUIModel::IModelParam& param = *m_model->ModelParam;
    SetSortOder();
    m_textTitle->SetText(param.Title);
    m_textTitle->Object().Parent()->SetActive(!param.Title.empty()); // no empty ribbon
    ShowText(param);
    ShowButtons(param);
    // Comes last, because the texts and the visible buttons decide the size.
    engine::Layout::RebuildNow(*m_rectPopup);
}

void SelectPopupUI::ShowButtons(const SelectPopupUIModel::IModelParam& param)
{
    const auto nameOr = [this](const std::string& name, std::string_view key) {
        return name.empty() ? m_model->TextHandler.GetText(key) : name;
    };
    m_okButtonText->SetText(nameOr(param.OkName, "[UI_BUTTON_OK_TEXT]"));

    // Null for a plain message, whose class has no No action; then the No button is hidden and its
    // text left alone.
    const auto* question = dynamic_cast<const SelectPopupUIModel::Param_OKnNO*>(&param);
    m_buttonNo->Object().SetActive(question != nullptr);
    if (question != nullptr)
        m_noButtonText->SetText(nameOr(question->NoName, "[UI_BUTTON_CANCEL_TEXT]"));
    // A message with an empty CancelMethod offers only OK; a question shows the close button in
    // any case.
    m_buttonClose->Object().SetActive(question != nullptr || param.CancelMethod);
}

void SelectPopupUI::ShowText(const SelectPopupUIModel::IModelParam& param)
{
    // The test relies on None being the first and ScrollView the last enumerator. None is accepted
    // and shown as plain text.
    if (param.TextViewType > ETextViewType::ScrollView || param.TextViewType < ETextViewType::None)
        throw engine::Error("There is no text view " + engine::EnumerationText(param.TextViewType));
    const bool scrolls = param.TextViewType == ETextViewType::ScrollView;
    m_textContext->Object().SetActive(!scrolls);
    m_scrollRect->Object().SetActive(scrolls);
    (scrolls ? m_scrollText : m_textContext)->SetText(param.Text);
    if (scrolls) {
        // The new text has to be measured first, since the position is a share of the scrollable
        // length.
        engine::Layout::RebuildNow(m_scrollRect->GetRect());
        m_scrollRect->SetNormalizedPosition({0, 1});
    }
}

}
