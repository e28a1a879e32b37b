#pragma once

#include "engine/Math.h"

#include <cstdint>

// Moves the battle's camera in for a great moment, holds it there and moves it out again. Its owner steps it.
class CameraPushIn
{
public:
    // Times are seconds; a move of 0 or less is over at once.
    struct Desc
    {
        bool movesIn = true; // else it begins with the hold
        float inDuration = 0;
        float keepDuration = 0;
        float outDuration = 0;
        engine::Vector3 positionOffset;
        engine::Vector3 rotationOffset; // degrees
        float addFOV = 0;
    };

    void Start(const Desc& desc);
    void Update(float dt);

private:
    enum class ECameraState : std::uint8_t
    {
        In,
        Keep,
        Out,
        Finish
    };

    float ShareLeft(float duration) const;
    void EnterWhenDue(ECameraState next, float duration);

    Desc m_desc;
    ECameraState m_state = ECameraState::Finish;
    float m_timer = 0; // what is left of the state
};
