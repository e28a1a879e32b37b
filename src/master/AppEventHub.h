#pragma once

#include "engine/Event.h"
#include "kit/core/AnchoredSingleton.h"

namespace Tarnwick::EventHub {

// The application's life cycle as events, for those who are no components.
class AppEventHub : public CorvexSDK::Legacy::AnchoredSingleton<AppEventHub>
{
public:
    engine::Event<bool>& EventApplicationFocus() { return m_EventApplicationFocus; } // true: has the focus
    engine::Event<bool>& EventApplicationPause() { return m_EventApplicationPause; } // true: paused
    engine::Event<>& EventApplicationQuit() { return m_EventApplicationQuit; }

private:
    void OnFocus(bool hasFocus) override { m_EventApplicationFocus.Raise(hasFocus); }
    void OnPause(bool isPaused) override { m_EventApplicationPause.Raise(isPaused); }
    void OnQuit() override { m_EventApplicationQuit.Raise(); }

    engine::Event<bool> m_EventApplicationFocus;
    engine::Event<bool> m_EventApplicationPause;
    engine::Event<> m_EventApplicationQuit;
};
ENGINE_RECORD(AppEventHub);

}
