/*
 * Passes calls on to the shared run, and does nothing on an empty handle. Restart and Complete
 * hold their own pointer, so the run outlives a handle replaced midway.
 */
#include "engine/tween/Tween.h"

#include "engine/tween/TweenRun.h"

namespace engine {

bool Tween::IsPlaying() const
{
    return m_run && m_run->IsPlaying();
}

void Tween::Pause()
{
    if (m_run)
        m_run->SetPaused(true);
}

void Tween::Resume()
{
    if (m_run)
        m_run->SetPaused(false);
}

void Tween::Restart()
{
    if (const std::shared_ptr<TweenRun> run = m_run) // a callback may replace this handle
        run->Restart();
}

void Tween::Complete()
{
    if (const std::shared_ptr<TweenRun> run = m_run)
        run->Complete();
}

void Tween::Kill()
{
    if (m_run)
        m_run->Kill();
}

}
