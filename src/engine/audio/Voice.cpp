/*
 * Runs one voice through its length: each step moves its time on, follows its transform and sets
 * the channel's level, until Stop or the end leads to Finish.
 */
#include "engine/audio/Voice.h"

#include "engine/Log.h"
#include "engine/audio/AudioListener.h"
#include "engine/audio/AudioVolumes.h"
#include "engine/scene/Transform.h"

namespace engine {

void Voice::Stop()
{
    m_channel.Stop();
    Finish();
}

AudioLevel Voice::Level() const
{
    const AudioListener* listener = AudioListener::Current();
    AudioLevel level = m_position && listener != nullptr ? listener->LevelOf(*m_position) : AudioLevel();
    level.volume *= m_volume * AudioVolumes::Heard(EAudioKind::Effects);
    return level;
}

void Voice::Step(double seconds)
{
    m_time += seconds;
    const bool isOver = m_time >= m_length;
    if (isOver && m_isCut)
        return Stop();
    if (isOver)
        return Finish();
    if (m_followed)
        m_position = m_followed->Position();
    m_channel.SetLevel(Level());
}

void Voice::Finish()
{
    // The flag falls before the event is raised, so a handler that calls Stop comes back here
    // without raising it again.
    if (!std::exchange(m_isPlaying, false))
        return;
    m_channel = {};
    m_finished.RaiseForEach([this] { Log::CurrentException("The end of the sound " + m_group + " was not handled"); });
}

}
