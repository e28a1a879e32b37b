#pragma once

#include "engine/Event.h"
#include "engine/Math.h"
#include "engine/Ref.h"
#include "engine/audio/AudioDevice.h"

#include <optional>
#include <string>

namespace engine {

class Transform;

// One play of a sound. Sounds makes and steps it, and keeps it until it has finished: nobody else needs to.
class Voice
{
public:
    bool IsPlaying() const { return m_isPlaying; }
    // Once: at the beginning of the frame in which its length is over, or within Stop. Its group has room again then.
    Event<>& Finished() { return m_finished; }
    void Stop();

    const std::string& Group() const { return m_group; }
    double Length() const { return m_length; } // seconds
    // With its distance and the player's volume.
    AudioLevel Level() const;

private:
    friend class Sounds;

    void Step(double seconds);
    void Finish();

    std::string m_group;
    std::shared_ptr<const AudioClip> m_clip; // none: silence
    double m_length = 0;
    double m_time = 0;
    float m_volume = 1;
    std::optional<Vector3> m_position; // none: flat
    Ref<const Transform> m_followed;
    bool m_isCut = false; // its file goes on after its length
    bool m_isPlaying = true;
    AudioChannel m_channel;
    Event<> m_finished;
};

}
