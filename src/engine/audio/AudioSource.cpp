#include "engine/audio/AudioSource.h"

#include "engine/audio/Sounds.h"

namespace engine {

ENGINE_DESCRIBE(AudioSource, "engine.AudioSource")
{
    record.Base<Component>();
    ENGINE_MEMBER_AS(m_file, "file");
    ENGINE_MEMBER_AS(m_volume, "volume");
}

void AudioSource::Play()
{
    Stop();
    if (const std::shared_ptr<const AudioClip> clip = m_file.Get())
        m_voice = Sounds::PlayClip(clip, m_volume);
}

void AudioSource::Stop()
{
    if (m_voice)
        m_voice->Stop();
}

bool AudioSource::IsPlaying() const
{
    return m_voice && m_voice->IsPlaying();
}

}
