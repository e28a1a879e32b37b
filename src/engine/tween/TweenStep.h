#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <string>

namespace engine {

class Referable;

// Up to four numbers that move together: the axes of a vector, the channels of a colour.
using TweenNumbers = std::array<float, 4>;

// What a tween moves. Two tweens move the same value when target and name are equal.
struct TweenedValue
{
    const Referable* target = nullptr;
    std::string name;
    std::function<TweenNumbers()> read;
    std::function<void(const TweenNumbers&)> write;
};

// One entry of a Sequence: a value on its way, or a callback. For the classes of this folder.
struct TweenStep
{
    enum class EKind : std::uint8_t
    {
        Move,
        Turn,  // a move in degrees, the shorter way round
        Punch, // `to` is the strength
        Call,
    };

    EKind kind = EKind::Move;
    float begin = 0; // seconds from the start of the sequence
    float duration = 0;
    TweenedValue value;
    TweenNumbers to{};
    std::function<float(float share)> ease; // linear when empty
    float halfSwings = 1;                   // Punch, as is the next
    float elasticity = 0;
    std::function<void()> call;
};

}
