/*
 * Gathers what the window and tests queue and turns it, once per run of TakeEvents, into states of
 * keys and pointers that hold until the next run. TakeEvents is a step of the WindowEvents phase:
 * it lets the source queue what arrived, clears what belonged to the last frame, then moves the
 * queue into the events and updates the states on the way. Losing the focus or a pause just sets a
 * flag, which the next run answers with releases.
 */
#include "engine/render/Input.h"

#include "engine/Application.h"
#include "engine/Clock.h"
#include "engine/Global.h"
#include "engine/Loop.h"

#include <algorithm>
#include <array>
#include <vector>

namespace engine {

namespace {

struct InputState
{
    std::function<void()> poll;
    std::vector<InputEvent> queue;
    std::vector<InputEvent> events;
    std::vector<Pointer> pointers;
    std::array<PressState, KeyCount> keys;
    bool isInterrupted = false; // since the last frame
    double lastActivity = Time::Real();
    Subscription focusChanged =
        Application::FocusChanged().Subscribe([this](bool hasFocus) { isInterrupted |= !hasFocus; });
    Subscription paused = Application::Paused().Subscribe([this](bool isPaused) { isInterrupted |= isPaused; });

    InputState()
    {
        Loop::Instance().AddPhaseStep(EPhase::WindowEvents, [this] { TakeEvents(); });
    }

    void TakeEvents()
    {
        if (poll)
            poll();
        // Must come before the queue is taken: a finger lifted in this run stays in the list until
        // the next one, so that its wasReleased can be seen.
        std::erase_if(pointers, [](const Pointer& pointer) { return pointer.id != MousePointer && !pointer.isHeld; });
        for (Pointer& pointer : pointers)
            pointer.wentDown = pointer.wasReleased = false;
        for (PressState& key : keys)
            key.wentDown = key.wasReleased = false;
        events.clear();
        TakeQueue();
        // Comes after the real events, when the held states are up to date: what was released by a
        // real event gets no second release.
        if (std::exchange(isInterrupted, false)) {
            QueueReleases();
            TakeQueue();
        }
        if (!events.empty() || std::ranges::any_of(pointers, &Pointer::isHeld))
            lastActivity = Time::Real();
    }

    void TakeQueue()
    {
        for (InputEvent& event : std::exchange(queue, {})) {
            if (const auto* pointer = std::get_if<PointerEvent>(&event))
                Take(*pointer);
            else if (auto* key = std::get_if<KeyEvent>(&event))
                Take(*key);
            events.push_back(std::move(event));
        }
    }

    // The real ones would go to another window.
    void QueueReleases()
    {
        for (const Pointer& pointer : pointers) {
            if (pointer.isHeld)
                queue.emplace_back(PointerEvent{EPointerAction::Cancel, pointer.id, pointer.position});
        }
        for (std::size_t key = 0; key < KeyCount; ++key) {
            if (keys[key].isHeld)
                queue.emplace_back(KeyEvent{static_cast<EKey>(key), false});
        }
    }

    void Take(KeyEvent& event)
    {
        const auto stateOf = [this](EKey key) -> PressState& { return keys[static_cast<std::size_t>(key)]; };
        // Pressed before the modifiers are read: the event of Control going down has withControl
        // set, that of its going up has not.
        Press(stateOf(event.key), event.isDown);
        event.withControl = stateOf(EKey::Control).isHeld;
        event.withShift = stateOf(EKey::Shift).isHeld;
    }

    void Take(const PointerEvent& event)
    {
        auto pointer = std::ranges::find(pointers, event.id, &Pointer::id);
        if (pointer == pointers.end()) {
            // Moves and releases of an unknown finger are dropped, as when it was cancelled but
            // still lies on the glass. The mouse is added by any event.
            if (event.id != MousePointer && event.action != EPointerAction::Down)
                return;
            pointer = pointers.insert(pointer, Pointer{{}, event.id, event.position});
        }
        pointer->position = event.position;
        if (event.action != EPointerAction::Move)
            Press(*pointer, event.action == EPointerAction::Down);
    }

    static void Press(PressState& state, bool isDown)
    {
        // Repeats of a held key end here, so they do not set wentDown again. A tap that begins and
        // ends in one frame leaves wentDown and wasReleased true and isHeld false.
        if (state.isHeld == isDown)
            return;
        state.isHeld = isDown;
        (isDown ? state.wentDown : state.wasReleased) = true;
    }
};

Global<InputState> s_input;

}

void Input::Queue(InputEvent event)
{
    s_input->queue.push_back(std::move(event));
}

void Input::SetSource(std::function<void()> poll)
{
    s_input->poll = std::move(poll);
}

std::span<const Pointer> Input::Pointers()
{
    return s_input->pointers;
}

PressState Input::AnyPointer()
{
    PressState any;
    // With one finger held and another just lifted, isHeld and wasReleased are both true.
    for (const Pointer& pointer : s_input->pointers) {
        any.wentDown |= pointer.wentDown;
        any.isHeld |= pointer.isHeld;
        any.wasReleased |= pointer.wasReleased;
    }
    return any;
}

std::int32_t Input::TouchCount()
{
    const auto touches = [](const Pointer& pointer) { return pointer.isHeld || pointer.wasReleased; };
    return static_cast<std::int32_t>(std::ranges::count_if(s_input->pointers, touches));
}

PressState Input::Key(EKey key)
{
    return s_input->keys[static_cast<std::size_t>(key)];
}

std::span<const InputEvent> Input::Events()
{
    return s_input->events;
}

double Input::SecondsSinceLast()
{
    return Time::Real() - s_input->lastActivity;
}

}
