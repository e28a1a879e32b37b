#pragma once

#include <string_view>

class MonsterActor;

// Plays an action such as "Appear" once and counts its time down. Where the monster has a skill of the same key, the
// action is played for that skill and at its speed.
class SkilledAction
{
public:
    void Play(MonsterActor& monster, std::string_view key);
    // True once it is over.
    bool Advance(float dt) { return (m_timer -= dt * m_speedMultiplier) <= 0; }

    // Seconds of the action's own time.
    float TimeLeft() const { return m_timer; }
    float Speed() const { return m_speedMultiplier; }

private:
    float m_timer = 0;
    float m_speedMultiplier = 1;
};
