#pragma once

#include "battle/combat/passives/KeptEffects.h"
#include "battle/flow/pools/CasterHandle.h"
#include "gamedesign/battle/combat/PassiveData.h"
#include "kit/pools/PooledObject.h"

#include <cstdint>
#include <vector>

class Actor;
class PassiveConditionBase;
class SubTypeBase;

// One buff, debuff, passive skill or instant effect on an actor. Its owner lists it, steps it on the stage's clock and,
// once it is done, cleans it up and returns it to the pool. Any of its calls can lead to that clean-up, and stops
// there.
class Passive final : public CorvexSDK::PooledObject
{
public:
    struct Desc
    {
        Actor* caster = nullptr; // null: the owner
        Actor* actor = nullptr;  // the owner
        const PassiveData* data = nullptr;
        std::uint32_t passiveKey = 0;
    };

    // Starts after the definition's delay.
    void Reserve(const Desc& desc);
    void Init(const Desc& desc);
    void CustomUpdate(float deltaTime);
    // Runs no blocks and ends no linked passive. A second call does nothing.
    void CleanUp();

    // Applies a block; false when its chance failed or it was left out. With keepEffectKey its effects end with the
    // passive.
    bool OnSatisfied(const PassiveData::Satisfied& block, bool keepEffectKey, Actor* attacker, Actor* victim);
    void StackUp();
    // Ends it as a terminate condition does.
    void Remove();
    // Ends it if the definition, of a passive that has just ended, names it.
    void CheckLinkPassive(const PassiveData& linkData);
    // Ends it without its deactivated blocks, or pauses it if it is kept through a resurrection.
    void TryDone();
    void Pause() { SetPause(true); }
    void Resume() { SetPause(false); }
    void SetDuration(float seconds) { m_duration = seconds; }
    // For the end of the battle: the module will undo nothing.
    void LockSubModuleCleanUp();

    bool IsDone() const { return m_isDone; }
    // Seconds left; -1 unless the definition's is above 0.
    float Duration() const { return Data().duration > 0 ? m_duration : -1; }
    // Stays readable after the clean-up.
    const PassiveData& Data() const { return *m_desc.data; }
    std::uint32_t PassiveKey() const { return m_desc.passiveKey; }
    Actor* Caster() const { return m_caster.Get(); }
    std::uint8_t CurrentStack() const { return m_stack; }

private:
    void Begin(const Desc& desc);
    bool HasEnded() const { return m_isDone || m_isCleanedUp; }
    void SetPause(bool pause);

    void AppendCondition(const PassiveData::ConditionBase* record, const PassiveData::Satisfied* block);
    void AppendSubTypeModule();
    void Refresh();
    // What the start and each further stack do. False when the passive has ended over it.
    bool TryActivate();

    bool IsCasterLost() const;
    bool BreaksCasterDistance() const;
    void Update(float deltaTime);
    void UpdateConditions(float deltaTime);
    void UpdateOverTime(float deltaTime);
    // Both answer whether the last one applied.
    bool ApplyBlocks(const std::vector<PassiveData::Satisfied>& blocks);
    bool ApplyUntilEnded(const std::vector<PassiveData::Satisfied>& blocks, bool keepEffectKey);
    void ApplyTo(Actor& target, const PassiveData::Satisfied& block, bool keepEffectKey);

    void Finish();
    void DropModule();

    Desc m_desc;
    CasterHandle m_caster;
    std::vector<PassiveConditionBase*> m_conditionList; // those with a block, then those that end it
    SubTypeBase* m_subTypeModule = nullptr;
    KeptEffects m_effects;
    std::vector<Actor*> m_targets; // of all blocks under way, the innermost last

    float m_duration = 0;     // seconds left
    float m_delay = 0;        // seconds until the start
    float m_overTimeTick = 0; // seconds until the next tick
    std::uint8_t m_overTimeActiveCount = 0;
    std::uint8_t m_stack = 0;
    bool m_reserve = false;
    bool m_isFirstFrame = false;
    bool m_pause = false;
    bool m_isDeactivating = false;
    bool m_isDone = false;
    bool m_isCleanedUp = false;
};
