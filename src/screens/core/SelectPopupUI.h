#pragma once

#include "engine/Ref.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollArea.h"
#include "screens/core/SelectPopupUIModel.h"
#include "screens/core/UIView.h"
#include "screens/core/controls/OxButton.h"

namespace Tarnwick::UI {

// The one popup for all questions and messages: a title, a text, and up to three ways out.
class SelectPopupUI : public UIView<SelectPopupUIModel>
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::SelectPopupUI; }
    void Open(std::shared_ptr<IUIModelBase> model) override;

private:
    ENGINE_DESCRIBES_PRIVATE(SelectPopupUI);

    void Bind() override;
    void InitOpenState() override;
    void ReleaseModel() override { RestoreSortOder(); }
    void SetSortOder();
    void RestoreSortOder();
    void ShowButtons(const SelectPopupUIModel::IModelParam& param);
    void ShowText(const SelectPopupUIModel::IModelParam& param);

    engine::Ref<engine::Label> m_textTitle;
    engine::Ref<engine::Label> m_textContext;
    engine::Ref<engine::ScrollArea> m_scrollRect; // for long texts
    engine::Ref<engine::Label> m_scrollText;
    engine::Ref<engine::Label> m_okButtonText;
    engine::Ref<engine::Label> m_noButtonText;
    engine::Ref<engine::Button> m_buttonClosePanel; // all around the popup
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_buttonClose;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_buttonOk;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_buttonNo;
    engine::Ref<engine::LayoutRect> m_rectPopup;

    std::int32_t m_OldSortOder = 10; // the authored order while that of a model is in force
};
ENGINE_RECORD(SelectPopupUI);

}
