#pragma once

#include "screens/core/IUIModelBase.h"
#include "screens/core/UIManager.h"

#include <memory>

namespace Tarnwick::UI {

// An entry of the lobby's popup queue: a screen, and the model to open it with.
struct PopupModelBase
{
    const UIManager::EUIType UIType;
    const std::shared_ptr<IUIModelBase> UIModel;
};

}
