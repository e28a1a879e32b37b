/*
 * Declares a popup around a single damage meter, which takes its figures from the battle and not
 * from the model passed to Open.
 */
#pragma once

#include "engine/Ref.h"
#include "screens/core/UIBase.h"

#include <vector>

namespace engine {
class Button;
}

namespace Tarnwick::UI {

class DamageMeter;

// The damage meter of the battle, over its result. It has no model.
class DamageMeterPopupUI : public UIBase
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::DamageMeterUI; }
    void Open(std::shared_ptr<IUIModelBase> model) override;
    void Close() override;

private:
    ENGINE_DESCRIBES_PRIVATE(DamageMeterPopupUI);

    void OnCreated() override;

    engine::Ref<engine::Button> m_btnExit;
    engine::Ref<engine::Button> m_btnDimmed;
    engine::Ref<DamageMeter> m_damageMeter;

    // The click handlers of both buttons, kept with the popup because they capture it.
    std::vector<engine::Subscription> m_bindings;
};
ENGINE_RECORD(DamageMeterPopupUI);

}
