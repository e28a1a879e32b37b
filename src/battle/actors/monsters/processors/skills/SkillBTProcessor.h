#pragma once

#include "battle/actors/monsters/processors/BaseBTProcessor.h"

struct MonsterSkillData;
struct MonsterSkillInfo;

namespace Tarnwick::BTProcessor {

// The life of the AI's chosen skill, whatever its kind: start, token, events, combo, cool-down and release. A follow-up
// of the same kind goes on in the same run.
class SkillBTProcessor : public BaseBTProcessor
{
public:
    using BaseBTProcessor::BaseBTProcessor;

    void OnStart() final;
    void OnUpdate() final;
    void OnStop() final;

protected:
    // The rest of a step in which nothing has interrupted the skill.
    virtual void Advance() = 0;
    // Dead, groggy, immobilised, hit or in a portal.
    virtual bool IsInterrupted() const;

    // One of the skill's actions, at its speed.
    float PlayPhase(std::string_view suffix, float transition, bool loop = false);
    virtual void Aim() const;
    void AimUntilFirstAttack() const;
    // For skills that move the monster: only a small one that is hit slides on.
    bool SlidesOnWhenInterrupted() const;

    const MonsterSkillInfo* m_skillInfo = nullptr; // null while no skill has started in this run
    float m_timer = 0;                             // what is left of the present phase
    float m_speedMultiplier = 1;                   // of its actions
    float m_startOffset = 0;                       // seconds into the action at which a combo wants it to begin

private:
    // For the AI.
    virtual std::string_view TaskName() const = 0;
    // Plays the first action. False for data of another kind, which ends the run.
    virtual bool Begin(const MonsterSkillData& data) = 0;
    virtual void OnInterrupted() {}
    virtual void OnComboOfOtherKind() {}
    // Null when there is none.
    virtual const MonsterSkillInfo* TakeComboSkill(std::string_view skillKey);
    // Undoes what the skill has set up.
    virtual void Leave() = 0;

    void DoSkill(const MonsterSkillInfo& skill, bool isCombo);
    // False when it has ended the run.
    bool FollowCombo();
    void RaiseFinishIfAttacked() const;
};

}
