#pragma once

#include "screens/core/ToastBase.h"
#include "screens/core/UIView.h"

#include <functional>

namespace Tarnwick::UI {

struct ToastEscapeUIModel : IUIModelBase
{
    explicit ToastEscapeUIModel(std::function<void(UIManager::EUIType)> onClose) : OnClose(std::move(onClose)) {}

    std::function<void(UIManager::EUIType)> OnClose; // the lobby's way to close a screen

    void TryClose() const { OnClose(UIManager::EUIType::ToastEscapeUI); }
};

// Says that another press of the back key quits, for as long as it is open.
class ToastEscapeUI : public UIView<ToastEscapeUIModel, ToastBase>
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::ToastEscapeUI; }

private:
    void InitClear() override { Show(); }
    engine::Vector3 ShownScale(float appearSize) const override { return {HiddenScale.x, appearSize, HiddenScale.z}; }
    void OnFaded() override;
};
ENGINE_RECORD(ToastEscapeUI);

}
