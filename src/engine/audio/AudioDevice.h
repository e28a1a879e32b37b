#pragma once

#include "engine/Event.h"
#include "engine/audio/AudioClip.h"

#include <memory>

namespace engine {

// How a sound reaches the ears.
struct AudioLevel
{
    float volume = 1; // 0 to 1
    float pan = 0;    // -1 left to 1 right

    friend bool operator==(AudioLevel, AudioLevel) = default;
};

// One clip as the device plays it; without a device, nothing. Dropped, a loop stops and any other sound rings out: the
// device is a little behind the frames.
class AudioChannel
{
public:
    void SetLevel(AudioLevel level);
    void SetPaused(bool isPaused);
    void Stop();

private:
    friend class AudioDevice;
    struct State;
    std::shared_ptr<State> m_state;
};

// The sound card. Sounds and Music tell it what to play and never ask it anything, so a run without it behaves the
// same. It is silent while the application is paused.
class AudioDevice
{
public:
    // Before the first sound. It waits for nothing: what loops begins as soon as there is an output.
    static void Open();
    // An output was plugged in or taken away. What loops goes on by itself where one is left, or comes back.
    static Event<>& Changed();

    static AudioChannel Play(const std::shared_ptr<const AudioClip>& clip, AudioLevel level, bool loops);

private:
    struct State;
    static State& Current();
};

}
