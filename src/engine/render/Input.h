#pragma once

#include "engine/Enumeration.h"
#include "engine/Math.h"

#include <functional>
#include <optional>
#include <span>
#include <string>
#include <variant>

namespace engine {

ENGINE_ENUM(EKey, std::uint8_t, "EKey", Escape, Return, Tab, Space, Backspace, Delete, Left, Right, Up, Down, Home, End,
            PageUp, PageDown, Shift, Control, Alt, A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W,
            X, Y, Z, Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9, F1, F2, F3, F4, F5,
            F6, F7, F8, F9, F10, F11, F12);
inline constexpr std::size_t KeyCount = static_cast<std::size_t>(EKey::F12) + 1;

// The mouse with its left button; fingers count from 1.
inline constexpr std::int32_t MousePointer = 0;

// The state of a key, a finger or the mouse button. What happened in a frame holds until the next one takes its events.
struct PressState
{
    bool wentDown = false;
    bool isHeld = false;
    bool wasReleased = false;
};

// Fingers are known from going down to the end of the frame in which they were lifted, the mouse from its first event.
struct Pointer : PressState
{
    std::int32_t id = MousePointer;
    Vector2 position; // on the logical screen
};

enum class EPointerAction : std::uint8_t
{
    Move,
    Down,
    Up,
    Cancel, // the system took the pointer away: released, but nothing was clicked
};

struct PointerEvent
{
    EPointerAction action;
    std::int32_t id;
    Vector2 position;
};

// The mouse wheel, in steps; positive y shows what is above.
struct WheelEvent
{
    Vector2 position;
    Vector2 steps;
};

// Comes again and again while a key is held, as the system repeats it.
struct KeyEvent
{
    EKey key;
    bool isDown;
    // The letter that most Latin keyboards have in its place, where this one has another there.
    std::optional<EKey> place = {};
    // Held at that moment; set when the event is taken.
    bool withControl = false;
    bool withShift = false;
};

// Typed or pasted.
struct TextEvent
{
    std::string text;
};

// What an input method is composing, in place of the last such event. It comes as a TextEvent in the end, or is given
// up with an empty one.
struct CompositionEvent
{
    std::string text;
    // The part that the player is choosing, in bytes; without one both are the caret's place.
    std::size_t begin = 0;
    std::size_t end = 0;
    // What was composed so far counts as typed, also if the input method says nothing more.
    bool isOver = false;
};

using InputEvent = std::variant<PointerEvent, WheelEvent, KeyEvent, TextEvent, CompositionEvent>;

// What the player does. The window and tests queue events; a frame takes them at its start. Whatever is held
// when the application loses the focus or is paused ends there: pointers are cancelled, keys go up.
class Input
{
public:
    static void Queue(InputEvent event);
    // Called at the start of every frame, and while the application is paused, to queue what arrived.
    static void SetSource(std::function<void()> poll);

    static std::span<const Pointer> Pointers();
    // The mouse button or any finger.
    static PressState AnyPointer();
    // Fingers, and the mouse with its button down. One that was lifted in this frame still counts.
    static std::int32_t TouchCount();
    static PressState Key(EKey key);
    // Those of this frame in their order.
    static std::span<const InputEvent> Events();
    // Of real time, since the player last did something; 0 while he holds something down.
    static double SecondsSinceLast();
};

}
