#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

class MonsterAI;
class MonsterActor;
struct SkillInfo;

namespace Tarnwick::BTProcessor {

// Carries out one behaviour of one monster, run after run. A task of the built-in list or an action of a graph owns and
// drives it: OnStart, from the next step on OnUpdate, and OnStop when the processor has ended the run. Nothing ends it
// from outside, so each looks for what is more urgent itself.
class BaseBTProcessor
{
public:
    // True when something more urgent has taken over; false when the behaviour ran its course or had nothing to do.
    using EndCallback = std::function<void(bool success)>;

    BaseBTProcessor(MonsterActor& actor, EndCallback endAction);
    BaseBTProcessor(const BaseBTProcessor&) = delete;
    BaseBTProcessor& operator=(const BaseBTProcessor&) = delete;
    virtual ~BaseBTProcessor() = default;

    virtual void OnStart() = 0;
    virtual void OnUpdate() {}
    virtual void OnStop() {}
    // In place of OnStop when the monster is cleaned up: lets go of what the run holds, and has no effects.
    virtual void OnAbandon() {}

protected:
    // An action of the monster, by its key. A transition below 0 is the usual one.
    struct Action
    {
        std::string_view key;
        std::string_view suffix = {};
        float transition = -1;
        float speed = 1;
        float offset = 0;
        bool loop = false;
        const SkillInfo* skill = nullptr;
    };

    // The driver calls OnStop before this returns.
    void EndAction(bool success) const { m_endAction(success); }

    // Of the monster's own clock, in seconds.
    float StepTime() const;
    // Counts a timer down while it is above 0. True in the step in which it gets there.
    static bool RunsOut(float& timer, float dt) { return timer > 0 && (timer -= dt) <= 0; }
    // Dead, immobilised, or with a hit reaction waiting.
    bool IsOvercome() const;

    const std::string& ActionID(std::string_view key, std::string_view suffix = {});
    bool HasAction(std::string_view key);
    // Answers its length at speed 1; 0 when the monster has no such action.
    float Play(const Action& action);
    // The rising part of a knock-out of that key.
    void PlayKnockOutLoop(std::string_view key, float upActionSpeed);
    void SwitchColliderOff() const;

    MonsterActor& m_actor;
    MonsterAI& m_ai;

private:
    EndCallback m_endAction;
    std::string m_key; // kept for its memory
};

using ProcessorMaker = std::unique_ptr<BaseBTProcessor> (*)(MonsterActor&, BaseBTProcessor::EndCallback);

template <class Processor, auto... Arguments>
std::unique_ptr<BaseBTProcessor> MakeProcessor(MonsterActor& monster, BaseBTProcessor::EndCallback endAction)
{
    return std::make_unique<Processor>(monster, std::move(endAction), Arguments...);
}

}
