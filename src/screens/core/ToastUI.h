/*
 * Fills the common toast with the message of its model and scales its panel. Close only starts the
 * delay and the fade; the real closing follows from OnFaded.
 */
#pragma once

#include "engine/ui/Label.h"
#include "screens/core/ToastBase.h"
#include "screens/core/UIView.h"

#include <string>

namespace Tarnwick::UI {

struct ToastUIModel : IUIModelBase
{
    std::string message; // translated
};

// Shows a text. It hides itself; closing it only lets it fade.
class ToastUI : public UIView<ToastUIModel, ToastBase>
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::ToastUI; }
    void Close() override { FadeAway(); }

private:
    ENGINE_DESCRIBES_PRIVATE(ToastUI);

    void InitClear() override { Show(); }
    void InitOpenState() override { m_messageTitle->SetText(m_model->message); }
    // Grows evenly on all axes: a size of 0.5 ends at 0.5, 0.5, 0.5.
    engine::Vector3 ShownScale(float appearSize) const override { return engine::Vector3::One() * appearSize; }
    // The qualified call is needed, as this class's own Close would only start another fade.
    void OnFaded() override { UIView::Close(); }

    engine::Ref<engine::Label> m_messageTitle;
};
ENGINE_RECORD(ToastUI);

}
