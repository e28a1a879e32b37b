#pragma once

#include "engine/Event.h"
#include "engine/scene/Component.h"
#include "screens/core/IUIModelBase.h"
#include "screens/core/UIManager.h"

#include <memory>

namespace Tarnwick::UI {

// The view at the root of a screen's template; one for each screen type, active while the screen is open. It never acts
// on the game: it calls the actions of its model. While it is enabled it follows the shape of the screen.
//
// Views derive from it by way of UIView. Classes that override a hook call that of this class first.
class UIBase : public engine::Component
{
public:
    virtual UIManager::EUIType UIType() const = 0;
    // Also while it is open, with another model. A model of another screen counts as none.
    virtual void Open(std::shared_ptr<IUIModelBase> model) = 0;
    virtual void Close() = 0;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

    virtual void SetScaleModeAndResolution();

private:
    engine::Subscription m_ratioChanged;
};
ENGINE_RECORD(UIBase);

}
