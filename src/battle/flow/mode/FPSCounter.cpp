/*
 * Counts frames against unscaled time, turns each full second into one rate and keeps the latest
 * ten for the average.
 */
#include "battle/flow/mode/FPSCounter.h"

#include "engine/Clock.h"

#include <numeric>

namespace Tarnwick {

namespace {

constexpr float SampleSeconds = 1;
constexpr std::size_t KeptSamples = 10;

}

ENGINE_DESCRIBE(FPSCounter, "Tarnwick.FPSCounter")
{
    record.Base<engine::Component>();
}

void FPSCounter::CleanUp()
{
    m_samples.clear();
    m_frames = 0;
    m_timeElapsed = 0;
}

float FPSCounter::AverageFPS() const
{
    if (m_samples.empty())
        return 0;
    return std::accumulate(m_samples.begin(), m_samples.end(), 0.f) / static_cast<float>(m_samples.size());
}

void FPSCounter::OnUpdate()
{
    ++m_frames;
    m_timeElapsed += static_cast<float>(engine::Time::UnscaledDelta());
    if (m_timeElapsed < SampleSeconds)
        return;
    // Dividing by the time really elapsed allows for a long last frame: 31 frames in 1.25 seconds
    // give 24.8, not 31.
    m_samples.push_back(static_cast<float>(m_frames) / m_timeElapsed);
    if (m_samples.size() > KeptSamples)
        m_samples.pop_front();
    m_frames = 0;
    m_timeElapsed = 0;
}

}
