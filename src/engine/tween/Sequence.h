#pragma once

#include "engine/Ref.h"
#include "engine/tween/Tween.h"
#include "engine/tween/TweenStep.h"

#include <functional>
#include <vector>

namespace engine {

// The plan of a tween: moves, pauses and callbacks in order or together. A single move, as Tweens makes them, is a
// sequence too. Nothing happens before Start:
//
//     m_appear = Tweens::Scale(panel, 1, 0.3f).Ease(SimpleTweener::Elastic::Out).OnComplete([this] { Hide();
//     }).Start(); Sequence().Call(playSound).Then(Tweens::Scale(slot, 1.5f, 0.07f)).Then(Tweens::Scale(slot, 1,
//     0.07f)).Start();
//
// It is killed when one of its targets or owners is destroyed or recycled; hiding them does not matter. An exception in
// a callback is one error line, and the rest goes on. Times are seconds.
class [[nodiscard]] Sequence
{
public:
    Sequence() = default;

    // After all that is here.
    Sequence&& Then(Sequence next) &&;
    // Begins together with what was added last.
    Sequence&& With(Sequence other) &&;
    Sequence&& Wait(float seconds) &&;
    Sequence&& Call(std::function<void()> callback) &&;

    // Before all that is here.
    Sequence&& Delay(float seconds) &&;
    // For the moves here that have no curve yet, which are linear without one. Takes any curve of SimpleTweener.
    template <class... Optional>
    Sequence&& Ease(float (*curve)(float time, float start, float distance, float duration, Optional...)) &&
    {
        if (curve != nullptr)
            SetEase([curve](float share) { return curve(share, 0, 1, 1, Optional()...); });
        return std::move(*this);
    }
    // Runs at the very end, also by Tween::Complete.
    Sequence&& OnComplete(std::function<void()> action) &&;
    // Ends with this object as well: for callbacks that use it, and for parts of what a pool takes back.
    Sequence&& OwnedBy(Ref<const Referable> owner) &&;

    // What begins at once takes its start value now and first moves in the next step; a duration of 0 arrives there.
    // Later moves take theirs when their turn comes.
    Tween Start() &&;
    // Not started; for Tween::Restart.
    [[nodiscard]] Tween Prepare() &&;

private:
    friend class Tweens;
    friend class TweenRun;

    explicit Sequence(TweenStep step);
    void Insert(Sequence other, float begin);
    void SetEase(const std::function<float(float)>& ease);

    std::vector<TweenStep> m_steps;
    std::vector<Ref<const Referable>> m_owners; // the targets too
    std::function<void()> m_onComplete;
    float m_length = 0;
    float m_lastBegin = 0;
};

}
