#pragma once

#include "kit/core/AnchoredSingleton.h"

#include <cstdint>
#include <deque>

namespace Tarnwick {

// Samples the frame rate once a second, all the time. The battle mode resets it when a battle starts.
class FPSCounter : public CorvexSDK::Legacy::AnchoredSingleton<FPSCounter>
{
public:
    void CleanUp();
    // Of the last ten samples; 0 before the first.
    float AverageFPS() const;

private:
    void OnUpdate() override;

    std::deque<float> m_samples;
    std::int32_t m_frames = 0; // of the sample under way
    float m_timeElapsed = 0;   // of the sample under way, in seconds
};
ENGINE_RECORD(FPSCounter);

}
