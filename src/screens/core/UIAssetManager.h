#pragma once

#include "engine/Ref.h"
#include "engine/scene/SceneObject.h"
#include "screens/core/IUIAssetHandler.h"

#include <map>
#include <string>

namespace Tarnwick {

// Makes the view of each screen once, under the scene object "UIParent", which stays for the whole run.
class UIAssetManager final : public IUIAssetHandler
{
public:
    UIAssetManager();

    UI::UIBase* GetUI(UIManager::EUIType type) override;
    engine::Transform* GetUIParent() override;

    // Empty for a screen that has no asset.
    static std::string AssetNameOf(UIManager::EUIType type);

private:
    engine::Ref<engine::SceneObject> uiParent;
    std::map<UIManager::EUIType, engine::Ref<UI::UIBase>> managedUIs;
};

}
