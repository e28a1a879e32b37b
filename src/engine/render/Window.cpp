/*
 * Opens the program's window through SDL and joins it to the engine in both directions. Prepare
 * starts reading the driver on a thread, which Open waits for before it makes the window and then
 * the renderer. Open also hands Poll to Input, and Follow to the device's requests: Poll empties
 * SDL's queue and Take sorts the events, while Follow carries wishes back to the desktop. Both
 * work on the window in s_state, so it has to exist before they are registered.
 */
#include "engine/render/Window.h"

#include "engine/Application.h"
#include "engine/Device.h"
#include "engine/Global.h"
#include "engine/Owned.h"
#include "engine/ibus/Ibus.h"
#include "engine/render/Input.h"
#include "engine/render/Keyboard.h"
#include "engine/render/QuadRenderer.h"
#include "engine/render/Screen.h"
#include "engine/render/gl/GlContext.h"

#include <SDL.h>

#include <algorithm>
#include <cstdlib>
#include <map>
#include <memory>
#include <thread>

namespace engine {

namespace {

struct State
{
    // A jthread joins when it is destroyed, so a thread that Open never waited for still ends
    // first.
    std::jthread driver; // being read
    std::shared_ptr<SDL_Window> window;
    std::map<SDL_FingerID, std::int32_t> fingers; // by the system's numbers
    bool wantsFullScreen = false;                 // the program, when it last said so
    Subscription requests;
};

Global<State> s_state;

// A variable that is set but empty counts as missing. SDL_VIDEODRIVER alone is enough, so a driver
// chosen by hand is tried without a display's name.
bool HasDisplay()
{
    // Without these the library would take over a text console.
    const auto isSet = [](const char* name) {
        const char* value = std::getenv(name);
        return value != nullptr && *value != '\0';
    };
    return isSet("DISPLAY") || isSet("WAYLAND_DISPLAY") || isSet("SDL_VIDEODRIVER");
}

// A phone's shape, as high as the display allows.
Vector2Int FittingSize()
{
    // These numbers stay if SDL cannot tell the bounds; they lead to a window of 405 x 720.
    SDL_Rect area{0, 0, 1280, 800};
    SDL_GetDisplayUsableBounds(0, &area);
    // Of 1080 usable rows it takes 972; of 1440 it would take 1296 and is held to 1280, which
    // makes the width 720.
    const int height = std::min(area.h * 9 / 10, 1280);
    return {height * 9 / 16, height};
}

SDL_Window* CreateWindow(const std::string& title, Vector2Int size)
{
    const auto create = [&] {
        // Set again for the second attempt, because starting the video subsystem resets the
        // attributes.
        GlContext::ChooseWindowFormat();
        return SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y,
                                SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    };
    if (SDL_Window* window = create())
        return window;
    // The display may lack GLX, as those of some remote desktops do. The library heeds the hint when it begins.
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
    // One quit and one start leave SDL's count as it was, so the window's deleter still has one
    // start to undo.
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    return SDL_InitSubSystem(SDL_INIT_VIDEO) == 0 ? create() : nullptr;
}

// In window units, as SDL reports the mouse, and not in pixels, of which a dense display has more.
void ReportSize()
{
    int width = 0;
    int height = 0;
    SDL_GetWindowSize(s_state->window.get(), &width, &height);
    Screen::SetWindow({static_cast<float>(width), static_cast<float>(height)});
}

void TakeWindowEvent(const SDL_WindowEvent& event)
{
    switch (event.event) {
    case SDL_WINDOWEVENT_SIZE_CHANGED:
        return ReportSize();
    case SDL_WINDOWEVENT_EXPOSED:
        return IRenderer::Instance().Invalidate();
    case SDL_WINDOWEVENT_FOCUS_LOST:
        // A composition ends before the application hears that the focus is gone. A gain enters
        // below this, and the event itself then tells the two apart.
        Keyboard::EndComposition();
        [[fallthrough]];
    case SDL_WINDOWEVENT_FOCUS_GAINED:
        return Application::SetFocused(event.event == SDL_WINDOWEVENT_FOCUS_GAINED);
    case SDL_WINDOWEVENT_MINIMIZED:
    case SDL_WINDOWEVENT_HIDDEN:
        return Application::SetPaused(true);
    case SDL_WINDOWEVENT_SHOWN:
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_MAXIMIZED:
        return Application::SetPaused(false);
    default:
        return;
    }
}

void QueueMouse(EPointerAction action, int x, int y)
{
    Input::Queue(
        PointerEvent{action, MousePointer, Screen::FromWindow({static_cast<float>(x), static_cast<float>(y)})});
}

// Gives each finger a small number that it keeps from its touch to its lift. Motions and lifts of
// a finger whose touch was not seen are dropped.
void TakeFinger(const SDL_TouchFingerEvent& event)
{
    std::map<SDL_FingerID, std::int32_t>& fingers = s_state->fingers;
    auto finger = fingers.find(event.fingerId);
    if (finger == fingers.end()) {
        if (event.type != SDL_FINGERDOWN)
            return;
        // The lowest free number: while 1 and 3 are down, the next finger becomes 2.
        std::int32_t id = 1;
        while (std::ranges::any_of(fingers, [id](const auto& other) { return other.second == id; }))
            ++id;
        finger = fingers.emplace(event.fingerId, id).first;
    }
    // SDL gives touches as fractions of the window: 0.5 in a width of 400 is 200.
    int width = 0;
    int height = 0;
    SDL_GetWindowSize(s_state->window.get(), &width, &height);
    const Vector2 position =
        Screen::FromWindow({event.x * static_cast<float>(width), event.y * static_cast<float>(height)});
    const EPointerAction action = event.type == SDL_FINGERDOWN ? EPointerAction::Down
                                  : event.type == SDL_FINGERUP ? EPointerAction::Up
                                                               : EPointerAction::Move;
    Input::Queue(PointerEvent{action, finger->second, position});
    // Only now, since the queued event took its number through this iterator.
    if (action == EPointerAction::Up)
        fingers.erase(finger);
}

void Take(const SDL_Event& event)
{
    switch (event.type) {
    case SDL_QUIT:
        return Application::Quit();
    case SDL_WINDOWEVENT:
        return TakeWindowEvent(event.window);
    case SDL_MOUSEMOTION:
        return QueueMouse(EPointerAction::Move, event.motion.x, event.motion.y);
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT)
            QueueMouse(event.type == SDL_MOUSEBUTTONDOWN ? EPointerAction::Down : EPointerAction::Up, event.button.x,
                       event.button.y);
        return;
    case SDL_MOUSEWHEEL: {
        const Vector2 mouse{static_cast<float>(event.wheel.mouseX), static_cast<float>(event.wheel.mouseY)};
        // The precise amounts keep the fractions of a step that touchpads send.
        return Input::Queue(WheelEvent{Screen::FromWindow(mouse), {event.wheel.preciseX, event.wheel.preciseY}});
    }
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
        return TakeFinger(event.tfinger);
    default:
        // Whatever has no case above goes to the keyboard, so a new case takes its event away from
        // there.
        return Keyboard::Take(event);
    }
}

void Poll()
{
    for (SDL_Event event; SDL_PollEvent(&event) != 0;)
        Take(event);
    Ibus::Poll();
}

// What the player or the desktop has chosen since holds until the program wants something else.
void FollowFullScreen(bool isWanted)
{
    // Compares with the former wish, not with the window. A player who has left full screen is not
    // forced back when true is asked for again; false and then true does it.
    if (std::exchange(s_state->wantsFullScreen, isWanted) != isWanted)
        SDL_SetWindowFullscreen(s_state->window.get(), isWanted ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
}

// The renderer sees to the sharpness of the picture and to the vertical sync, the main loop to the frame rate.
void Follow(EDeviceRequest request)
{
    // The request tells only what has changed; its value is read here.
    const DeviceRequests& requests = Device::Requests();
    switch (request) {
    case EDeviceRequest::Resolution:
        return FollowFullScreen(requests.fullScreen);
    case EDeviceRequest::NeverSleep:
        // SDL turns the screen saver off when video starts, so the call that allows it is needed
        // too.
        return requests.neverSleep ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
    case EDeviceRequest::Clipboard:
        SDL_SetClipboardText(requests.clipboard.c_str());
        return;
    case EDeviceRequest::Caret:
        return Keyboard::SetCaret(requests.caret);
    default:
        return;
    }
}

}

// Belongs before Open, since SDL reads the name as video starts. A class name already in the
// environment is kept.
void Window::Prepare(const std::string& name)
{
    if (!HasDisplay())
        return;
    SDL_SetHint(SDL_HINT_APP_NAME, name.c_str());
    ::setenv("SDL_VIDEO_X11_WMCLASS", name.c_str(), 0); // Wayland's too
    Ibus::Hide();
    s_state->driver = GlContext::ReadDriver();
}

bool Window::Open(const std::string& title, Vector2Int size)
{
    // A touch is not a mouse as well, nor the other way round.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
    // Where no display answers, the library would draw for nobody. The variable of that name goes before this.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11,wayland");
    if (!HasDisplay() || SDL_Init(SDL_INIT_VIDEO) != 0)
        return false;
    // One missing side is enough: of 800 x 0 the 800 is given up as well.
    if (size.x <= 0 || size.y <= 0)
        size = FittingSize();
    State& state = *s_state;
    // There is no thread if Prepare was not called or saw no display. Waiting keeps it from
    // initialising EGL while SDL does the same.
    if (state.driver.joinable())
        state.driver.join();
    // A shared_ptr calls its deleter for a null pointer too, so video is also ended when no window
    // could be made.
    state.window.reset(CreateWindow(title, size), [](SDL_Window* window) {
        if (window != nullptr)
            SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    });
    Ibus::Unhide();
    if (!state.window)
        GlContext::Fail(std::string("no window: ") + SDL_GetError());

    IRenderer::SetInstance(std::make_unique<QuadRenderer>(state.window));
    ReportSize();
    Input::SetSource(&Poll);
    state.requests = Device::Requested().Subscribe(&Follow);
    // Wishes from before the window had no listener and are caught up here. The clipboard is not
    // among them: that would replace what the desktop holds.
    for (const EDeviceRequest request : {EDeviceRequest::Resolution, EDeviceRequest::NeverSleep, EDeviceRequest::Caret})
        Follow(request);
    return true;
}

void Window::SetIcon(Picture icon)
{
    constexpr int BytesPerPixel = 4;
    // The surface borrows the pixels. The picture is a parameter and so outlasts this local. Rows
    // must follow without gaps: 64 pixels take 256 bytes.
    const Owned<SDL_Surface, SDL_FreeSurface> surface(
        SDL_CreateRGBSurfaceWithFormatFrom(icon.pixels.data(), icon.width, icon.height, 8 * BytesPerPixel,
                                           BytesPerPixel * icon.width, SDL_PIXELFORMAT_RGBA32));
    if (surface)
        SDL_SetWindowIcon(s_state->window.get(), surface.get());
}

}
