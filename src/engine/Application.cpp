#include "engine/Application.h"

#include "engine/Global.h"

namespace engine {

namespace {

struct State
{
    Event<bool> focusChanged;
    Event<bool> paused;
    Event<> quitting;
    Event<const std::string&> deepLinkActivated;
    bool isFocused = true;
    bool isPaused = false;
    bool isQuitting = false;
};

Global<State> s_application;

void Change(bool& current, bool value, const Event<bool>& changed)
{
    if (current == value)
        return;
    current = value;
    changed.Raise(value);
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

void Application::SetFocused(bool focused)
{
    Change(s_application->isFocused, focused, s_application->focusChanged);
}

void Application::SetPaused(bool paused)
{
    Change(s_application->isPaused, paused, s_application->paused);
}

void Application::OpenDeepLink(const std::string& address)
{
    s_application->deepLinkActivated.Raise(address);
}

}
