/*
 * Declares the maintenance popup and its model. The opener provides the texts, the period and two
 * actions: OkMethod is what should follow, and ProcessOk receives it and decides how to carry it
 * out. Both buttons end in OkPopup, which joins the two.
 */
#pragma once

#include "engine/DateTime.h"
#include "engine/Ref.h"
#include "engine/ui/Label.h"
#include "screens/core/UIView.h"
#include "screens/core/controls/OxButton.h"

#include <functional>

namespace Tarnwick {

class ITextHandler;

}

namespace Tarnwick::UI {

struct MaintenancePopupUIModel : IUIModelBase
{
    using Action = std::function<void()>;

    MaintenancePopupUIModel(ITextHandler& textHandler, std::function<void(const Action&)> processOk)
        : TextHandler(textHandler), ProcessOk(std::move(processOk))
    {
    }

    // Held by reference, so it must outlive the model.
    ITextHandler& TextHandler;
    // Must be set before a button is clicked, as OkPopup calls it without a test.
    std::function<void(const Action&)> ProcessOk;
    // May be empty as far as this model is concerned, because it is passed on and not called here.
    Action OkMethod;
    engine::DateTime StartTime; // UTC
    engine::DateTime EndTime;   // UTC

    void OkPopup() const { ProcessOk(OkMethod); }
};

// Tells on the title from when to when, in the device's time, the servers are down.
class MaintenancePopupUI : public UIView<MaintenancePopupUIModel>
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::MaintenancePopupUI; }

private:
    ENGINE_DESCRIBES_PRIVATE(MaintenancePopupUI);

    void Bind() override;
    void InitOpenState() override;

    engine::Ref<engine::Label> m_text;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClose;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnOK;
};
ENGINE_RECORD(MaintenancePopupUI);

}
