/*
 * Keeps the process's focus, pause and quit state and tells subscribers about it. Reports from the
 * window and from a covering screen are stored apart, and UpdateFocus joins them into the one
 * focus that callers see. Focus and pause go through Change, which raises an event only for a real
 * change. Quit merely sets a flag; the event waits for TellOfQuitting.
 */
#include "engine/Application.h"

#include "engine/Global.h"
#include "engine/Log.h"

namespace engine {

namespace {

struct State
{
    Event<bool> focusChanged;
    Event<bool> paused;
    Event<> quitting;
    Event<const std::string&> deepLinkActivated;
    bool isFocused = true;
    bool isWindowFocused = true;
    bool isCovered = false;
    bool isPaused = false;
    bool isQuitting = false;
};

Global<State> s_application;

// type_identity_t keeps the arguments out of the deduction, so the event alone fixes the types.
template <class... Arguments>
void Tell(const Event<Arguments...>& event, std::type_identity_t<Arguments>... arguments)
{
    event.RaiseForEach([] { Log::CurrentException("The application's life cycle"); }, arguments...);
}

void Change(bool& current, bool value, const Event<bool>& changed)
{
    if (current == value)
        return;
    // Stored before the event goes out, so a subscriber that asks IsFocused or IsPaused already
    // gets the new state.
    current = value;
    Tell(changed, value);
}

void UpdateFocus()
{
    State& state = *s_application;
    // Covering a focused window raises false once. If the window then loses focus too, nothing is
    // raised, and uncovering it still leaves false.
    Change(state.isFocused, state.isWindowFocused && !state.isCovered, state.focusChanged);
}

}

Event<bool>& Application::FocusChanged()
{
    return s_application->focusChanged;
}

Event<bool>& Application::Paused()
{
    return s_application->paused;
}

Event<>& Application::Quitting()
{
    return s_application->quitting;
}

Event<const std::string&>& Application::DeepLinkActivated()
{
    return s_application->deepLinkActivated;
}

bool Application::IsFocused()
{
    return s_application->isFocused;
}

bool Application::IsPaused()
{
    return s_application->isPaused;
}

void Application::Quit()
{
    s_application->isQuitting = true;
}

bool Application::IsQuitting()
{
    return s_application->isQuitting;
}

void Application::TellOfQuitting()
{
    Tell(s_application->quitting);
}

void Application::SetFocused(bool focused)
{
    s_application->isWindowFocused = focused;
    UpdateFocus();
}

void Application::SetCovered(bool covered)
{
    s_application->isCovered = covered;
    UpdateFocus();
}

void Application::SetPaused(bool paused)
{
    Change(s_application->isPaused, paused, s_application->paused);
}

void Application::OpenDeepLink(const std::string& address)
{
    Tell(s_application->deepLinkActivated, address);
}

}
