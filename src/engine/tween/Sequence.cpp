/*
 * Builds a timeline by giving each step a begin time counted from the start of the whole. m_length
 * is where Then, Wait and Call go on, and m_lastBegin is where With joins in. Prepare sorts the
 * steps and moves the whole plan into a TweenRun, so the sequence is used up after it.
 */
#include "engine/tween/Sequence.h"

#include "engine/tween/TweenRun.h"

#include <algorithm>

namespace engine {

namespace {

// Not-a-number counts as 0, too.
float NotNegative(float seconds)
{
    return seconds > 0 ? seconds : 0;
}

TweenStep CallStep(std::function<void()> callback, float begin)
{
    return {.kind = TweenStep::EKind::Call, .begin = begin, .call = std::move(callback)};
}

}

Sequence::Sequence(TweenStep step) : m_owners{step.value.target}, m_length(NotNegative(step.duration))
{
    step.duration = m_length;
    m_steps.push_back(std::move(step));
}

Sequence&& Sequence::Then(Sequence next) &&
{
    Insert(std::move(next), m_length);
    return std::move(*this);
}

Sequence&& Sequence::With(Sequence other) &&
{
    Insert(std::move(other), m_lastBegin);
    return std::move(*this);
}

Sequence&& Sequence::Wait(float seconds) &&
{
    // Set before the length grows, so that With after a pause begins together with the pause.
    m_lastBegin = m_length;
    m_length += NotNegative(seconds);
    return std::move(*this);
}

Sequence&& Sequence::Call(std::function<void()> callback) &&
{
    m_lastBegin = m_length;
    m_steps.push_back(CallStep(std::move(callback), m_length));
    return std::move(*this);
}

Sequence&& Sequence::Delay(float seconds) &&
{
    seconds = NotNegative(seconds);
    for (TweenStep& step : m_steps)
        step.begin += seconds;
    // Moves along with the steps, so that a later With still meets the step it belongs to.
    m_lastBegin += seconds;
    m_length += seconds;
    return std::move(*this);
}

Sequence&& Sequence::OnComplete(std::function<void()> action) &&
{
    m_onComplete = std::move(action);
    return std::move(*this);
}

Sequence&& Sequence::OwnedBy(Ref<const Referable> owner) &&
{
    m_owners.push_back(std::move(owner));
    return std::move(*this);
}

Tween Sequence::Start() &&
{
    Tween tween = std::move(*this).Prepare();
    tween.Restart();
    return tween;
}

Tween Sequence::Prepare() &&
{
    // With can add steps that begin before earlier ones. The sort must be stable: steps with the
    // same begin keep the order in which they were added.
    std::ranges::stable_sort(m_steps, {}, &TweenStep::begin);
    return Tween(std::make_shared<TweenRun>(std::move(*this)));
}

void Sequence::Insert(Sequence other, float begin)
{
    // The inner completion becomes a step at the inner end. It must be added before the loop,
    // which shifts it with the others: length 0.5 inserted at 1 calls it at 1.5.
    if (other.m_onComplete)
        other.m_steps.push_back(CallStep(std::move(other.m_onComplete), other.m_length));
    for (TweenStep& step : other.m_steps) {
        step.begin += begin;
        m_steps.push_back(std::move(step));
    }
    m_owners.insert(m_owners.end(), other.m_owners.begin(), other.m_owners.end());
    m_lastBegin = begin;
    // A shorter part does not shorten the whole: 2 seconds inserted at 1 into a length of 1.5 give
    // 3.
    m_length = std::max(m_length, begin + other.m_length);
}

void Sequence::SetEase(const std::function<float(float)>& ease)
{
    for (TweenStep& step : m_steps) {
        // A curve set earlier on an inner part wins, and steps added later are not touched.
        if (!step.ease)
            step.ease = ease;
    }
}

}
