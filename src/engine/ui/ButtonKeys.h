#pragma once

#include "engine/ui/InputActions.h"

namespace engine {

// Its action "Press" presses the button on its object or the nearest one around, unless something above that screen
// takes the touches.
class ButtonKeys : public InputActions
{
protected:
    void OnCreated() override;

private:
    ENGINE_DESCRIBES_PRIVATE(ButtonKeys);

    void OnPress(const ActionContext& context) const;

    Subscription m_pressed;
};
ENGINE_RECORD(ButtonKeys);

}
