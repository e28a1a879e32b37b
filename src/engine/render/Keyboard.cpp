/*
 * Turns SDL's key and text events into events of the Input queue. A key passes through two
 * filters: ibus may use it up, and then neither its press nor its text is queued, and a shortcut
 * with Control keeps its text back. Presses are remembered by their physical key until the
 * release. Composed text follows its own path, where isComposing tells whether there is a
 * composition that still has to be ended. SetCaret switches text input on and off and tells the
 * input methods where the caret is.
 */
#include "engine/render/Keyboard.h"

#include "engine/Global.h"
#include "engine/Owned.h"
#include "engine/ibus/Ibus.h"
#include "engine/render/Input.h"
#include "engine/render/Screen.h"
#include "engine/text/Utf8.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <string>
#include <utility>

namespace engine {

namespace {

struct KeyboardState
{
    bool isComposing = false;
    bool isKeyUsed = false;  // the last one, by ibus
    bool isShortcut = false; // the one that has just gone down
    // By physical key, so that a release names the same key as its press, even if the layout
    // changed in between.
    std::map<SDL_Scancode, KeyEvent> held;
};

Global<KeyboardState> s_keyboard;

std::optional<EKey> KeyOf(SDL_Keycode code)
{
    // Relies on both enumerations having these keys in the same unbroken order: SDLK_c lies 2
    // after SDLK_a, which gives EKey::C.
    const auto from = [code](SDL_Keycode first, EKey key) {
        return static_cast<EKey>(static_cast<int>(key) + static_cast<int>(code - first));
    };
    if (code >= SDLK_a && code <= SDLK_z)
        return from(SDLK_a, EKey::A);
    if (code >= SDLK_0 && code <= SDLK_9)
        return from(SDLK_0, EKey::Digit0);
    if (code >= SDLK_F1 && code <= SDLK_F12)
        return from(SDLK_F1, EKey::F1);
    static constexpr std::pair<SDL_Keycode, EKey> Keys[] = {
        {SDLK_ESCAPE, EKey::Escape},   {SDLK_AC_BACK, EKey::Escape},
        {SDLK_RETURN, EKey::Return},   {SDLK_TAB, EKey::Tab},
        {SDLK_KP_ENTER, EKey::Return}, {SDLK_SPACE, EKey::Space},
        {SDLK_DELETE, EKey::Delete},   {SDLK_BACKSPACE, EKey::Backspace},
        {SDLK_LEFT, EKey::Left},       {SDLK_RIGHT, EKey::Right},
        {SDLK_UP, EKey::Up},           {SDLK_DOWN, EKey::Down},
        {SDLK_HOME, EKey::Home},       {SDLK_END, EKey::End},
        {SDLK_PAGEUP, EKey::PageUp},   {SDLK_PAGEDOWN, EKey::PageDown},
        {SDLK_LSHIFT, EKey::Shift},    {SDLK_RSHIFT, EKey::Shift},
        {SDLK_LCTRL, EKey::Control},   {SDLK_RCTRL, EKey::Control},
        {SDLK_LALT, EKey::Alt},        {SDLK_RALT, EKey::Alt},
    };
    const auto* found = std::ranges::find(Keys, code, &std::pair<SDL_Keycode, EKey>::first);
    return found != std::end(Keys) ? std::optional(found->second) : std::nullopt;
}

// What most Latin keyboards have there.
std::optional<EKey> KeyIn(SDL_Scancode place)
{
    if (place >= SDL_SCANCODE_A && place <= SDL_SCANCODE_Z)
        return KeyOf(SDLK_a + (place - SDL_SCANCODE_A));
    if (place >= SDL_SCANCODE_1 && place <= SDL_SCANCODE_9)
        return KeyOf(SDLK_1 + (place - SDL_SCANCODE_1));
    // Scancodes have 0 after 9, not before 1 as the key codes do, so it is asked for by itself.
    return place == SDL_SCANCODE_0 ? std::optional(EKey::Digit0) : std::nullopt;
}

bool ChangesOthers(SDL_Keycode code)
{
    // SDL numbers Control, Shift, Alt and GUI of both sides in one row, from SDLK_LCTRL to
    // SDLK_RGUI.
    return (code >= SDLK_LCTRL && code <= SDLK_RGUI) || code == SDLK_MODE || code == SDLK_CAPSLOCK;
}

void Paste()
{
    const Owned<char, SDL_free> text(SDL_GetClipboardText());
    if (text && *text != '\0')
        Input::Queue(TextEvent{text.get()});
}

void TakePressed(const SDL_Keysym& pressed)
{
    const bool hasControl = (pressed.mod & KMOD_CTRL) != 0;
    // Control together with Alt is no shortcut, since AltGr may be reported as both and types
    // characters.
    s_keyboard->isShortcut = hasControl && (pressed.mod & KMOD_ALT) == 0 && !ChangesOthers(pressed.sym);
    // The input method has left it to us, so it is done with what it composed, and may say so only later.
    if (!ChangesOthers(pressed.sym))
        Keyboard::EndComposition();
    const std::optional<EKey> place = KeyIn(pressed.scancode);
    // On a French keyboard the key at SDL_SCANCODE_A types q: key is Q and place is A. On a
    // Russian one the letter there has no EKey, so key becomes A and place stays empty in the
    // event, being the same.
    std::optional<EKey> key = KeyOf(pressed.sym);
    if (!key) // as on Korean, Hindi and Russian keyboards
        key = place;
    if (!key)
        return;
    // The layout may change while it is held.
    const KeyEvent event{*key, true, place != key ? place : std::nullopt};
    // While the key repeats, try_emplace keeps the event of the first press and queues that one
    // again.
    Input::Queue(s_keyboard->held.try_emplace(pressed.scancode, event).first->second);
    if (*key == EKey::V && hasControl)
        Paste();
}

void TakeReleased(SDL_Scancode place)
{
    s_keyboard->isShortcut = false;
    // A key that ibus used or that has no EKey was not stored, so its release queues nothing. A
    // stored one is released whatever isKeyUsed says, or it would stay held.
    if (auto key = s_keyboard->held.extract(place)) {
        key.mapped().isDown = false;
        Input::Queue(key.mapped());
    }
}

}

void Keyboard::Take(const SDL_Event& event)
{
    switch (event.type) {
    case SDL_SYSWMEVENT: // comes before the key and its text
        s_keyboard->isKeyUsed = Ibus::Take(*event.syswm.msg);
        return;
    case SDL_KEYDOWN:
        if (!s_keyboard->isKeyUsed)
            TakePressed(event.key.keysym);
        return;
    case SDL_KEYUP:
        return TakeReleased(event.key.keysym.scancode);
    case SDL_TEXTINPUT: // Russian keyboards and the like send letters with Control, too
        if (!s_keyboard->isKeyUsed && !s_keyboard->isShortcut)
            TakeText(event.text.text);
        return;
    case SDL_TEXTEDITING:
        return TakeComposition(event.edit.text, event.edit.start, event.edit.length);
    case SDL_TEXTEDITING_EXT: {
        // SDL leaves the text of this event to the receiver to free, unlike that of
        // SDL_TEXTEDITING, which lies in the event itself.
        const Owned<char, SDL_free> text(event.editExt.text);
        return TakeComposition(text.get(), event.editExt.start, event.editExt.length);
    }
    default:
        return;
    }
}

void Keyboard::TakeText(const std::string& text)
{
    s_keyboard->isComposing = false;
    if (!text.empty())
        Input::Queue(TextEvent{text});
}

void Keyboard::TakeComposition(const std::string& text, int begin, int length)
{
    // From characters to bytes, stopping at the end of the text: in "éa", begin 1 and length 1
    // give the bytes 2 to 3, as é takes two.
    const auto placeAfter = [&text](std::size_t place, int characters) {
        for (; characters > 0 && place < text.size(); --characters)
            place = NextCharacter(text, place);
        return place;
    };
    // An empty text matters once, to end a composition that was going on. Further ones are
    // dropped.
    if (!std::exchange(s_keyboard->isComposing, !text.empty()) && text.empty())
        return;
    // With a negative begin the caret goes to the end, and nothing is left there to choose, so
    // both places are the same.
    const std::size_t chosen = begin < 0 ? text.size() : placeAfter(0, begin);
    Input::Queue(CompositionEvent{text, chosen, placeAfter(chosen, length)});
}

void Keyboard::EndComposition()
{
    if (std::exchange(s_keyboard->isComposing, false))
        Input::Queue(CompositionEvent{.isOver = true});
}

void Keyboard::SetCaret(const std::optional<Rect>& place)
{
    if (!place) {
        // isKeyUsed is cleared too: if it stayed true, later presses would be dropped until
        // another report from ibus.
        s_keyboard->isComposing = s_keyboard->isKeyUsed = false;
        Ibus::SetCaret(nullptr);
        return SDL_StopTextInput();
    }
    // The window's y points down, so the upper left corner there has the rectangle's YMax here.
    // This keeps the height positive.
    const Vector2 topLeft = Screen::ToWindow({place->x, place->YMax()});
    const Vector2 size = Screen::ToWindow({place->XMax(), place->y}) - topLeft;
    const auto whole = [](float length) { return static_cast<int>(std::lround(length)); };
    const SDL_Rect area{whole(topLeft.x), whole(topLeft.y), whole(size.x), whole(size.y)};
    Ibus::SetCaret(&area);
    SDL_SetTextInputRect(&area);
    if (SDL_IsTextInputActive() == SDL_FALSE)
        SDL_StartTextInput();
}

}
