#pragma once

#include "screens/core/UIManager.h"

namespace engine {

class Transform;

}

namespace Tarnwick {

namespace UI {

class UIBase;

}

// The views of the screens: one for each screen, for the whole run.
class IUIAssetHandler
{
public:
    virtual ~IUIAssetHandler() = default;

    // Created at the first call; null when its asset is missing. Throws Error for a screen that has no asset.
    virtual UI::UIBase* GetUI(UIManager::EUIType type) = 0;
    // All views live under it.
    virtual engine::Transform* GetUIParent() = 0;
};

}
