#pragma once

#include "engine/assets/AssetField.h"
#include "engine/audio/AudioClip.h"
#include "engine/scene/Component.h"

#include <memory>

namespace engine {

class Voice;

// One flat sound that a screen brings along, for those that show before the game has any groups. It ends with the
// component, but not when the screen is only hidden: the button that closes it is still heard.
class AudioSource : public Component
{
public:
    // From the beginning, also while it plays.
    void Play();
    void Stop();
    bool IsPlaying() const;

private:
    ENGINE_DESCRIBES_PRIVATE(AudioSource);

    void OnDestroyed() override { Stop(); }

    AssetField<AudioClip> m_file;
    float m_volume = 1; // 0 to 1
    std::shared_ptr<Voice> m_voice;
};
ENGINE_RECORD(AudioSource);

}
