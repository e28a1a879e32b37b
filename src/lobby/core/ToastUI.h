#pragma once

#include "engine/ui/Label.h"
#include "lobby/core/ToastBase.h"

#include <string>

namespace Tarnwick::UI {

struct ToastUIModel : IUIModelBase
{
    std::string message; // translated
};

// Shows a text. It hides itself; closing it only lets it fade.
class ToastUI : public ToastBase
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::ToastUI; }
    void Open(std::shared_ptr<IUIModelBase> model) override;
    void Close() override { FadeAway(); }

private:
    ENGINE_DESCRIBES_PRIVATE(ToastUI);

    engine::Vector3 ShownScale(float appearSize) const override { return engine::Vector3::One() * appearSize; }
    void OnFaded() override;

    engine::Ref<engine::Label> m_messageTitle;
};
ENGINE_RECORD(ToastUI);

}
