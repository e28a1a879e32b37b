#pragma once

#include "engine/scene/Component.h"

#include <functional>

namespace Tarnwick::AppleLogin {

// Tells once of the player's return to the program. There is at most one, on an object of its own.
class ApplicationFocusHook : public engine::Component
{
public:
    // Replaces the callback of a hook that exists.
    static void Create(std::function<void()> callback);
    static void Cancel();

private:
    void OnFocus(bool hasFocus) override;

    std::function<void()> m_callback;
};
ENGINE_RECORD(ApplicationFocusHook);

}
