/*
 * Plays one clip and plays it again each time its voice ends, until the count is used up. Init
 * starts the first play, Play subscribes to the voice's end, and that callback either calls Play
 * again or sets the done flag. SoundManager polls that flag and then calls CleanUp.
 */
#include "battle/flow/sound/SoundInfo.h"

#include "engine/audio/Sounds.h"
#include "engine/scene/Transform.h"

namespace Tarnwick {

using engine::Sounds;

void SoundManager::SoundInfo::Init(std::uint32_t soundKey, const Desc& desc)
{
    m_soundKey = soundKey;
    m_clipName = desc.clipName;
    m_repeatCount = desc.repeatCount;
    m_position = desc.position;
    m_parent = desc.parent;
    m_isAttach = desc.isAttach;
    m_endsWithAction = desc.endsWithAction;
    Play();
}

void SoundManager::SoundInfo::Play()
{
    // Read anew for each play; if the parent is gone by a repeat, the last position read still
    // serves.
    if (m_parent)
        m_position = m_parent->Position();
    if (m_parent && m_isAttach)
        m_voice = Sounds::PlayFollowing(m_clipName, *m_parent);
    else
        m_voice = m_position ? Sounds::PlayAt(m_clipName, *m_position) : Sounds::Play(m_clipName);
    m_isDone = m_voice == nullptr;
    if (m_voice)
        m_finished = m_voice->Finished().Subscribe([this] { OnSoundFinished(); });
}

void SoundManager::SoundInfo::OnSoundFinished()
{
    // With a count of 3 the ends find 3, 2 and 1, so it plays three times; 0 and 1 both play once.
    if (m_isDone || m_repeatCount <= 1) {
        m_isDone = true;
        return;
    }
    --m_repeatCount;
    Play();
}

void SoundManager::SoundInfo::Stop()
{
    m_isDone = true; // first, because the voice tells of its end within its Stop
    if (m_voice)
        m_voice->Stop();
}

void SoundManager::SoundInfo::Stop(std::uint32_t soundKey)
{
    if (soundKey == m_soundKey)
        Stop();
}

void SoundManager::SoundInfo::OnActionFinish(std::uint32_t actionKey)
{
    if (!m_isDone && m_endsWithAction == actionKey)
        Stop();
}

void SoundManager::SoundInfo::CleanUp()
{
    // Ended before the despawn, so that a voice still playing cannot call back into a pooled
    // object.
    m_finished.End();
    m_voice = nullptr;
    Despawn();
}

}
