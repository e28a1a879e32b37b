#pragma once

#include "screens/core/UIView.h"

namespace Tarnwick::UI {

struct VoidBackgroundUIModel : IUIModelBase
{
};

// What lies behind the popups while the player signs in anew.
class VoidBackgroundUI : public UIView<VoidBackgroundUIModel>
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::VoidBackgroundUI; }

private:
    void SetScaleModeAndResolution() override;
};
ENGINE_RECORD(VoidBackgroundUI);

}
