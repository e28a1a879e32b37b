#pragma once

#include "engine/Ref.h"
#include "screens/core/UIView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/controls/TextHolder.h"
#include "screens/popups/RejectPopupUIModel.h"

namespace Tarnwick::UI {

// Tells a banned player for how long. It never closes: every button but that for the support ends the program.
class RejectPopupUI : public UIView<RejectPopupUIModel>
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::RejectUI; }
    // Only with a model of its own.
    void Open(std::shared_ptr<IUIModelBase> model) override;
    void Close() override {}

private:
    ENGINE_DESCRIBES_PRIVATE(RejectPopupUI);

    void Bind() override;
    void InitOpenState() override;

    engine::Ref<CorvexSDK::Legacy::UI::TextHolder> m_textTitle;
    engine::Ref<CorvexSDK::Legacy::UI::TextHolder> m_textContext;
    engine::Ref<engine::Button> m_buttonClosePanel; // all around the popup
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_buttonClose;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_buttonOk;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_buttonCS;
    engine::Ref<engine::LayoutRect> m_rectPopup;
};
ENGINE_RECORD(RejectPopupUI);

}
