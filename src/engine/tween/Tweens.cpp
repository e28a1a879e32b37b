/*
 * Builds the one-step plans for the properties that can be tweened. MoveOf ties a getter and a
 * setter to a target and a name, and converts their type to and from TweenNumbers, so that
 * TweenRun needs to know no property types. Nothing is read or written here: the closures run once
 * the plan is started. They refer to the target without owning it. Take, KillAll and Count pass on
 * to TweenRun.
 */
#include "engine/tween/Tweens.h"

#include "engine/tween/TweenRun.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/OpacityGroup.h"
#include "engine/ui/Slider.h"

#include <algorithm>
#include <cmath>
#include <cstring>

namespace engine {

namespace {

// T is a float or a record of floats.
template <class T>
TweenNumbers NumbersOf(T value)
{
    static_assert(sizeof(T) <= sizeof(TweenNumbers));
    // Zeroed first, as a float or a Vector2 fills just the front; the rest stays 0 on both ends of
    // a move.
    TweenNumbers numbers{};
    std::memcpy(numbers.data(), &value, sizeof(T));
    return numbers;
}

template <class T>
T NumbersAs(const TweenNumbers& numbers)
{
    T value;
    std::memcpy(static_cast<void*>(&value), numbers.data(), sizeof(T));
    return value;
}

// Get and Set are template arguments, so the closures need to hold no more than the reference. The
// address and the name are what a later tween is compared by: two properties of one target need
// different names, unless they are to take over from each other.
template <auto Get, auto Set, class Target, class T>
TweenStep MoveOf(Target& target, const char* name, T to, float duration)
{
    return {.duration = duration,
            .value = {&target, name, [&target] { return NumbersOf((target.*Get)()); },
                      [&target](const TweenNumbers& numbers) { (target.*Set)(NumbersAs<T>(numbers)); }},
            .to = NumbersOf(to)};
}

TweenStep ScaleOf(Transform& transform, Vector3 to, float duration)
{
    return MoveOf<&Transform::LocalScale, &Transform::SetLocalScale>(transform, "scale", to, duration);
}

}

Sequence Tweens::Move(Transform& transform, Vector3 to, float duration)
{
    return Sequence(MoveOf<&Transform::Position, &Transform::SetPosition>(transform, "position", to, duration));
}

Sequence Tweens::MoveAnchored(LayoutRect& rect, Vector2 to, float duration)
{
    return Sequence(
        MoveOf<&LayoutRect::AnchoredPosition, &LayoutRect::SetAnchoredPosition>(rect, "position", to, duration));
}

Sequence Tweens::Scale(Transform& transform, Vector3 to, float duration)
{
    return Sequence(ScaleOf(transform, to, duration));
}

Sequence Tweens::Scale(Transform& transform, float to, float duration)
{
    return Scale(transform, Vector3::One() * to, duration);
}

Sequence Tweens::Punch(Transform& transform, Vector3 strength, float duration, float vibrato, float elasticity)
{
    TweenStep step = ScaleOf(transform, strength, duration);
    step.kind = TweenStep::EKind::Punch;
    // A vibrato of 10 over 0.25 s gives 2.5, rounded to 3. A whole number lets the last swing
    // finish at zero height, and the minimum of 1 keeps Swing from dividing by 0.
    step.halfSwings = std::max(1.0f, std::round(vibrato * duration));
    step.elasticity = elasticity;
    return Sequence(std::move(step));
}

Sequence Tweens::Rotate(Transform& transform, Vector3 to, float duration)
{
    TweenStep step =
        MoveOf<&Transform::LocalEulerAngles, &Transform::SetLocalEulerAngles>(transform, "rotation", to, duration);
    // The kind makes Between take the shorter way; the final write still sets the angles as given,
    // such as 10 and not 370.
    step.kind = TweenStep::EKind::Turn;
    return Sequence(std::move(step));
}

Sequence Tweens::Recolor(Graphic& graphic, Color to, float duration)
{
    return Sequence(MoveOf<&Graphic::GetColor, &Graphic::SetColor>(graphic, "color", to, duration));
}

Sequence Tweens::Fade(OpacityGroup& group, float to, float duration)
{
    return Sequence(MoveOf<&OpacityGroup::Alpha, &OpacityGroup::SetAlpha>(group, "alpha", to, duration));
}

Sequence Tweens::Slide(Slider& slider, float to, float duration)
{
    return Sequence(MoveOf<&Slider::Value, &Slider::SetValue>(slider, "value", to, duration));
}

Sequence Tweens::Number(const Referable& owner, std::string name, std::function<float()> get,
                        std::function<void(float)> set, float to, float duration)
{
    // The single number travels in the first place of TweenNumbers; the getter and setter are
    // moved into the plan, so they live as long as it does.
    return Sequence(TweenStep{.duration = duration,
                              .value = {&owner, std::move(name), [get = std::move(get)] { return NumbersOf(get()); },
                                        [set = std::move(set)](const TweenNumbers& numbers) { set(numbers[0]); }},
                              .to = NumbersOf(to)});
}

Takeover Tweens::Take()
{
    // While the work is taken, the list's own step in EPhase::Animation does nothing, so tweens
    // are not advanced twice.
    return TweenRun::Work().Take("The tweens", &TweenRun::StepAll);
}

void Tweens::KillAll()
{
    TweenRun::KillAll();
}

std::size_t Tweens::Count()
{
    return TweenRun::CountUnderWay();
}

}
