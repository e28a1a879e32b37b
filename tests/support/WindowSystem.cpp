/*
 * Plays the part of the window system for a program that runs on SDL without a display. Most
 * methods put an event into SDL's queue, where it waits until the program polls. Resizing, full
 * screen and reading pixels act on the program's window directly, so that window must exist by
 * then.
 */
#include "support/WindowSystem.h"

#include "engine/render/gl/GlContext.h"

#include <GLES3/gl3.h>
#include <SDL.h>

#include <cstdlib>

using engine::EPointerAction;

namespace {

constexpr Uint32 WindowId = 1;

// SDL numbers windows upwards and does not use a number again, so after earlier tests the living
// window may have a higher one. The lowest number below 100 that still has a window wins; with
// none the result is null.
SDL_Window* FirstWindow()
{
    SDL_Window* window = nullptr;
    for (Uint32 id = WindowId; window == nullptr && id < 100; ++id)
        window = SDL_GetWindowFromID(id);
    return window;
}

Uint32 Choose(EPointerAction action, Uint32 move, Uint32 down, Uint32 up)
{
    return action == EPointerAction::Move ? move : action == EPointerAction::Down ? down : up;
}

}

// The driver is chosen through the environment, which SDL reads when its video starts, so this
// object must be made before that.
WindowSystem::WindowSystem()
{
    ::setenv("SDL_VIDEODRIVER", "offscreen", 1);
    // This keeps Mesa loaded, which would leak when the window unloads it.
    engine::GlContext::Create(nullptr);
}

void WindowSystem::Mouse(EPointerAction action, std::int32_t x, std::int32_t y)
{
    SDL_Event event{};
    event.type = Choose(action, SDL_MOUSEMOTION, SDL_MOUSEBUTTONDOWN, SDL_MOUSEBUTTONUP);
    // Motion and button events are different members of the SDL_Event union, so the position must
    // go into the one that fits the type.
    if (action == EPointerAction::Move) {
        event.motion.x = x;
        event.motion.y = y;
    } else {
        event.button.button = SDL_BUTTON_LEFT;
        event.button.x = x;
        event.button.y = y;
    }
    SDL_PushEvent(&event);
}

// SDL gives finger positions as parts of the window from 0 to 1, not in pixels, so the middle is
// 0.5, 0.5.
void WindowSystem::Finger(EPointerAction action, std::int64_t finger, engine::Vector2 place)
{
    SDL_Event event{};
    event.type = Choose(action, SDL_FINGERMOTION, SDL_FINGERDOWN, SDL_FINGERUP);
    event.tfinger.fingerId = finger;
    event.tfinger.x = place.x;
    event.tfinger.y = place.y;
    SDL_PushEvent(&event);
}

void WindowSystem::Wheel(std::int32_t steps)
{
    SDL_Event event{};
    event.type = SDL_MOUSEWHEEL;
    event.wheel.y = steps;
    // SDL reports a wheel step both as a whole number and as a float; both are set so that they
    // agree.
    event.wheel.preciseY = static_cast<float>(steps);
    SDL_PushEvent(&event);
}

// The letter is what the key means, the place is where it sits. Key('z', true, false, 'y') is the
// key that has y on the usual layout but types z; with a place of 0 the letter gives the position
// too.
void WindowSystem::Key(char32_t letter, bool isDown, bool withControl, char place)
{
    SDL_Event event{};
    event.type = isDown ? SDL_KEYDOWN : SDL_KEYUP;
    event.key.keysym.sym = static_cast<SDL_Keycode>(letter);
    event.key.keysym.scancode = SDL_GetScancodeFromKey(place != 0 ? place : event.key.keysym.sym);
    event.key.keysym.mod = withControl ? KMOD_LCTRL : KMOD_NONE;
    SDL_PushEvent(&event);
}

void WindowSystem::Type(const std::string& text)
{
    SDL_Event event{};
    event.type = SDL_TEXTINPUT;
    // The event has a fixed buffer, so a longer text is cut to fit with its closing zero.
    SDL_strlcpy(event.text.text, text.c_str(), sizeof event.text.text);
    SDL_PushEvent(&event);
}

void WindowSystem::Compose(const std::string& text)
{
    SDL_Event event{};
    // Strictly less, as the closing zero needs a byte. SDL has a second event for longer texts,
    // which carries a pointer instead of a buffer.
    if (text.size() < sizeof event.edit.text) {
        event.type = SDL_TEXTEDITING;
        SDL_strlcpy(event.edit.text, text.c_str(), sizeof event.edit.text);
        event.edit.start = event.edit.length = -1;
    } else {
        event.type = SDL_TEXTEDITING_EXT;
        // Whoever takes the event from the queue frees this copy with SDL_free.
        event.editExt.text = SDL_strdup(text.c_str());
        event.editExt.start = event.editExt.length = -1;
    }
    SDL_PushEvent(&event);
}

bool WindowSystem::TakesTexts()
{
    return SDL_IsTextInputActive() == SDL_TRUE;
}

void WindowSystem::Change(EWindowChange change)
{
    // Indexed by the number of the enumerator, so the order must be that of EWindowChange.
    static constexpr Uint8 Events[] = {SDL_WINDOWEVENT_MINIMIZED, SDL_WINDOWEVENT_RESTORED, SDL_WINDOWEVENT_FOCUS_LOST,
                                       SDL_WINDOWEVENT_FOCUS_GAINED, SDL_WINDOWEVENT_EXPOSED};
    SDL_Event event{};
    event.type = SDL_WINDOWEVENT;
    event.window.event = Events[static_cast<std::size_t>(change)];
    SDL_PushEvent(&event);
}

void WindowSystem::Resize(std::int32_t width, std::int32_t height)
{
    SDL_SetWindowSize(FirstWindow(), width, height);
}

void WindowSystem::SetFullScreen(bool on)
{
    // This kind of full screen covers the desktop at its present resolution and does not switch
    // the display's mode.
    SDL_SetWindowFullscreen(FirstWindow(), on ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
}

bool WindowSystem::IsFullScreen()
{
    // The flag for desktop full screen contains this bit, so the test holds for what
    // SetFullScreen() sets.
    return (SDL_GetWindowFlags(FirstWindow()) & SDL_WINDOW_FULLSCREEN) != 0;
}

// Four bytes a pixel, red first, with the bottom row first as OpenGL has it. A drawable of 2 x 3
// pixels gives 24 bytes. The window's GL context must be current on the calling thread.
std::vector<std::uint8_t> WindowSystem::Pixels()
{
    int width = 0;
    int height = 0;
    // The size in pixels, which can differ from the window's size on a dense display.
    SDL_GL_GetDrawableSize(FirstWindow(), &width, &height);
    std::vector<std::uint8_t> pixels(std::size_t{4} * width * height);
    // Framebuffer 0 is the window's own; another may still be bound from drawing.
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    return pixels;
}

void WindowSystem::Close()
{
    SDL_Event event{};
    event.type = SDL_QUIT;
    SDL_PushEvent(&event);
}

void WindowSystem::UnplugAudioOutput()
{
    // The zeroed event leaves iscapture at 0, which marks the device as an output.
    SDL_Event event{};
    event.type = SDL_AUDIODEVICEREMOVED;
    SDL_PushEvent(&event);
}
