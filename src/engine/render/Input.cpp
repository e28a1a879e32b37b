#include "engine/render/Input.h"

#include "engine/Global.h"
#include "engine/Loop.h"

#include <algorithm>
#include <array>
#include <vector>

namespace engine {

namespace {

struct State
{
    std::function<void()> poll;
    std::vector<InputEvent> queue;
    std::vector<InputEvent> events;
    std::vector<Pointer> pointers;
    std::array<PressState, static_cast<std::size_t>(EKey::F12) + 1> keys;

    State()
    {
        Loop::Instance().AddPhaseStep(EPhase::WindowEvents, [this] { TakeEvents(); });
    }

    void TakeEvents()
    {
        if (poll)
            poll();
        std::erase_if(pointers, [](const Pointer& pointer) { return pointer.id != MousePointer && !pointer.isHeld; });
        for (Pointer& pointer : pointers)
            pointer.wentDown = pointer.wasReleased = false;
        for (PressState& key : keys)
            key.wentDown = key.wasReleased = false;
        events = std::exchange(queue, {});
        for (const InputEvent& event : events) {
            if (const auto* pointer = std::get_if<PointerEvent>(&event))
                Take(*pointer);
            else if (const auto* key = std::get_if<KeyEvent>(&event))
                Press(keys[static_cast<std::size_t>(key->key)], key->isDown);
        }
    }

    void Take(const PointerEvent& event)
    {
        auto pointer = std::ranges::find(pointers, event.id, &Pointer::id);
        if (pointer == pointers.end()) {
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
        if (state.isHeld == isDown)
            return;
        state.isHeld = isDown;
        (isDown ? state.wentDown : state.wasReleased) = true;
    }
};

Global<State> s_input;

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
    for (const Pointer& pointer : s_input->pointers) {
        any.wentDown |= pointer.wentDown;
        any.isHeld |= pointer.isHeld;
        any.wasReleased |= pointer.wasReleased;
    }
    return any;
}

PressState Input::Key(EKey key)
{
    return s_input->keys[static_cast<std::size_t>(key)];
}

std::span<const InputEvent> Input::Events()
{
    return s_input->events;
}

}
