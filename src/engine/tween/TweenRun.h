#pragma once

#include "engine/Takeover.h"
#include "engine/tween/Sequence.h"

#include <memory>
#include <vector>

namespace engine {

// A Sequence with its progress. Its handles and, while it is under way, the list of all runs share it. For the classes
// of this folder.
class TweenRun : public std::enable_shared_from_this<TweenRun>
{
public:
    explicit TweenRun(Sequence plan);

    // The runs under way, in the order of their starts. What starts meanwhile waits for the next step.
    static void StepAll(float seconds);
    static void KillAll();
    static std::size_t CountUnderWay();
    static FrameWork& Work();

    bool IsPlaying() const { return IsUnderWay() && !m_isPaused; }
    void SetPaused(bool paused) { m_isPaused = paused; }
    void Restart();
    void Complete();
    void Kill();

private:
    struct List;
    static List& All();

    enum class EStage : std::uint8_t
    {
        Waiting,
        Moving,
        Done,
    };
    struct Progress
    {
        EStage stage = EStage::Waiting;
        bool hasStartValue = false; // of the first run
        bool isLost = false;        // a later tween has taken the value over
        TweenNumbers from{};
        TweenNumbers to{};
    };

    bool IsUnderWay() const { return m_isRunning && OwnersLive(); }
    bool OwnersLive() const;
    void Rewind();
    void AdvanceTo(double time);
    void Advance(std::size_t index);
    void Begin(std::size_t index);
    // Stops writing what the newer step moves, and tells where that was heading.
    void GiveUp(const TweenStep& newer, TweenNumbers& heading);
    void Write(std::size_t index, const TweenNumbers& numbers) const;

    Sequence m_plan;
    std::vector<Progress> m_progress; // for each step
    double m_time = 0;                // seconds
    std::uint32_t m_run = 0;          // changes with every start and end, which callbacks may bring about
    std::uint64_t m_startedInStep = 0;
    bool m_isRunning = false;
    bool m_isPaused = false;
    bool m_isListed = false;
};

}
