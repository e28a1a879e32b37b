#pragma once

#include <memory>
#include <string_view>

namespace engine {

// Work of the engine, like tweens or fixed steps, in the hands of a game mode that advances it by steps of its own.
// While the handle lives, the frame's own pass stays away; dropping it, or assigning {}, gives the work back.
class [[nodiscard]] Takeover
{
public:
    using StepFunction = void(float seconds);

    Takeover() = default;
    Takeover(Takeover&&) noexcept = default;
    Takeover& operator=(Takeover&&) noexcept = default;

    explicit operator bool() const { return m_step != nullptr; }
    // Throws Error when the handle holds nothing.
    void Step(float seconds) const;

private:
    friend class FrameWork;

    std::shared_ptr<StepFunction*> m_step;
};

// The engine's side of a Takeover: the frame's pass asks it whether the work is still its own.
class FrameWork
{
public:
    bool IsTaken() const { return !m_taken.expired(); }
    // Throws Error, with the name, while another handle lives.
    Takeover Take(std::string_view name, Takeover::StepFunction* step);

private:
    std::weak_ptr<Takeover::StepFunction*> m_taken;
};

}
