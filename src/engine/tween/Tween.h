#pragma once

#include <memory>
#include <utility>

namespace engine {

class TweenRun;

// The handle of a started Sequence. Dropping it changes nothing: the tween runs on. On an empty handle all of this does
// nothing. Everything may be called from within the tween's own callbacks.
class Tween
{
public:
    Tween() = default;

    // Under way and not paused.
    bool IsPlaying() const;

    void Pause();
    void Resume();
    // Puts back the start values of the first run and plays from the beginning; also after its end or a kill, as long
    // as its targets and owners live.
    void Restart();
    // Jumps to the end: all values arrive, and the callbacks that are left run, the completion action last.
    void Complete();
    // Leaves the values where they are and runs nothing.
    void Kill();

private:
    friend class Sequence;
    explicit Tween(std::shared_ptr<TweenRun> run) : m_run(std::move(run)) {}

    std::shared_ptr<TweenRun> m_run;
};

}
