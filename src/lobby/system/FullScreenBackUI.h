#pragma once

#include "screens/core/UIView.h"

namespace Tarnwick::UI {

// Hides the game while an ad plays. It needs no model.
class FullScreenBackUI : public UIView<IUIModelBase>
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::FullScreenBackUI; }
};
ENGINE_RECORD(FullScreenBackUI);

}
