#pragma once

#include "engine/render/Input.h"
#include "engine/scene/SceneObject.h"
#include "support/ManualClock.h"

#include <string>

// Plays as a person would, on the logical screen: each action takes a frame.
class TestPlayer
{
public:
    // Finger 1 unless the mouse is wanted.
    explicit TestPlayer(ManualClock& clock, std::int32_t pointer = 1) : m_clock(clock), m_pointer(pointer) {}

    void Press(engine::Vector2 position);
    void MoveTo(engine::Vector2 position);
    void Release();

    void Tap(engine::Vector2 position);
    // In the middle.
    void Tap(const engine::SceneObject& object) { Tap(MiddleOf(object)); }
    void Tap(const engine::Component& component) { Tap(component.Object()); }
    static engine::Vector2 MiddleOf(const engine::SceneObject& object);

    void Type(const std::string& text);
    void Press(engine::EKey key);

private:
    void Send(engine::InputEvent event);

    ManualClock& m_clock;
    std::int32_t m_pointer;
    engine::Vector2 m_position;
};
