/*
 * Turns a player's actions into input events and runs a frame after each, so the program has
 * handled one before the next is sent. Each action goes through Send().
 */
#include "support/TestPlayer.h"

#include "engine/ui/Layout.h"

using namespace engine;

void TestPlayer::Press(Vector2 position)
{
    // Remembered because Release() takes no position and lifts the finger where it last was.
    m_position = position;
    Send(PointerEvent{EPointerAction::Down, m_pointer, position});
}

void TestPlayer::MoveTo(Vector2 position)
{
    m_position = position;
    Send(PointerEvent{EPointerAction::Move, m_pointer, position});
}

void TestPlayer::Release()
{
    Send(PointerEvent{EPointerAction::Up, m_pointer, m_position});
}

void TestPlayer::Tap(Vector2 position)
{
    Press(position);
    Release();
}

Vector2 TestPlayer::MiddleOf(const SceneObject& object)
{
    Layout::Settle(); // a player sees nothing before it is laid out
    const LayoutRect* rect = LayoutRect::Of(object);
    // An object without a layout rectangle gives the zero point.
    return rect != nullptr ? rect->WorldBounds().Center() : Vector2();
}

void TestPlayer::Type(const std::string& text)
{
    Send(TextEvent{text});
}

void TestPlayer::Press(EKey key)
{
    // Down and up go in separate frames, so one press takes two.
    Send(KeyEvent{key, true});
    Send(KeyEvent{key, false});
}

void TestPlayer::Send(InputEvent event)
{
    Input::Queue(std::move(event));
    m_clock.RunFrame();
}
