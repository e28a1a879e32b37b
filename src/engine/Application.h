#pragma once

#include "engine/Event.h"

#include <string>

namespace engine {

// The life cycle of the process as a mobile system would report it. A subscriber that fails is one error line.
class Application
{
public:
    static Event<bool>& FocusChanged(); // true: focused
    static Event<bool>& Paused();       // true: hidden or minimised; no frames run until it is shown again
    static Event<>& Quitting();
    static Event<const std::string&>& DeepLinkActivated();

    static bool IsFocused();
    static bool IsPaused();
    // Lets the present frame end, raises Quitting and leaves the loop.
    static void Quit();
    static bool IsQuitting();
    // By the main loop, after the last frame.
    static void TellOfQuitting();

    // What the window and the tests report; each raises its event when something changes.
    static void SetFocused(bool focused);
    static void SetPaused(bool paused);
    static void OpenDeepLink(const std::string& address);
    // For a screen that is not the game's own: while it covers the game, that has no focus, whatever the window
    // reports.
    static void SetCovered(bool covered);
};

}
