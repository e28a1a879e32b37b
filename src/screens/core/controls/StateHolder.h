#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "screens/core/EUIDisplayState.h"

namespace CorvexSDK::Legacy::UI {

// Gives a widget an authored look for each display state; the screens set the state. Durations are in seconds, and a
// new look ends the change to the former one.
class StateHolder : public engine::Component
{
public:
    using EUIDisplayState = Tarnwick::EUIDisplayState;

    void SetMode(EUIDisplayState state) { DoSetMode(state, 0); }
    void DoSetMode(EUIDisplayState state, float duration);

    // A look without its state.
    void SetNormal() { DoSetNormal(0); }
    void SetDisable() { DoSetDisable(0); }
    void SetNonCondition() { DoSetNonCondition(0); }
    void DoSetNormal(float duration) { ShowLook(EUIDisplayState::Normal, duration); }
    void DoSetDisable(float duration) { ShowLook(EUIDisplayState::Disable, duration); }
    void DoSetNonCondition(float duration) { ShowLook(EUIDisplayState::NonCondition, duration); }

private:
    ENGINE_DESCRIBES_PRIVATE(StateHolder);

    virtual void KeepState([[maybe_unused]] EUIDisplayState state) {}
    // Gives the change that it has begun, if any.
    virtual engine::Tween Apply(EUIDisplayState state, float duration) = 0;
    void ShowLook(EUIDisplayState state, float duration);

    bool m_useState = false; // off: the widget stays as it is
    engine::Tween m_change;
};
ENGINE_RECORD(StateHolder);

}
