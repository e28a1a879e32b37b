#pragma once

#include "battle/actors/ai/BaseAI.h"
#include "gamedesign/battle/actors/MonsterSkillData.h"
#include "kit/core/RateBox.h"

#include <cstdint>
#include <string_view>
#include <vector>

class MonsterActor;
struct MonsterSkillInfo;

// Chooses a monster's next skill from its two schedules, and keeps its cool-downs and its share in the wave's skill
// tokens. The monster owns it; the behaviour processors ask it.
class MonsterAI final : public BaseAI
{
public:
    using ETargetType = EMonsterTargetType;
    using SkillGroup = MonsterSkillGroup;
    using SkillUseInfo = MonsterSkillUseInfo;
    using SkillData = MonsterSkillData;
    using NormalSkillData = MonsterNormalSkillData;
    using ChargeSkillData = MonsterChargeSkillData;
    using CastingSkillData = MonsterCastingSkillData;
    using ChargeHomingSkillData = MonsterChargeHomingSkillData;
    using SimpleSkillData = MonsterSimpleSkillData;
    using JumpSkillData = MonsterJumpSkillData;

    // The actor is a MonsterActor.
    void Init(Actor& actor, std::string_view graphName, EGameLogicMode mode) override;
    void CleanUp() override;
    void CustomUpdateUseLevelClock(float dt) override;
    void OnFirstAttackEvent(const CorvexSDK::Legacy::Action::ActionInfo& actionInfo) override;

    // Both are null while nothing is chosen; a skill picked by its key has no group.
    const MonsterSkillInfo* SelectedSkillInfo() const { return m_selectedSkillInfo; }
    const SkillGroup* CurrentSkillGroup() const { return m_currentSkillGroup; }
    bool EnableTargetingAtDefenseMode() const { return m_enableTargetingAtDefenseMode; }

    // Goes on with an ordered group, else searches the priority or the normal schedule. False when no group passes.
    bool SelectSkill(bool selectPriority);
    // From the priority schedule, else from the normal one.
    bool SelectNextSkill() { return SelectSkill(true) || SelectSkill(false); }
    // Null when the monster has no such skill.
    const MonsterSkillInfo* PickSkill(std::string_view skillKey);
    // An ordered group goes on after the first, and ends with the second.
    void ReleaseSkill();
    void CancelSkill();
    void ClearHoldingTime() { m_skillHoldingTimer = 0; }
    // Whether there is a chosen skill that may start now.
    bool CheckSkillAvailable() const;
    // The same, for one of that kind.
    bool CanStartSkill(SkillData::EType kind) const;
    // Whether a cool-down has run out; false while none was ever started.
    bool CanUseAnySkill() const;

    // 0: none.
    void SetSkillToken(std::int32_t uid) { m_skillTokenUID = uid; }
    bool CheckSkillToken() const;
    void UseSkillToken();

    // Cool-downs, in seconds of the stage's clock, go by the ID of a group or the key of a skill.
    bool CheckCooltime(std::string_view id) const { return GetCooltime(id) <= 0; }
    float GetCooltime(std::string_view id) const;
    void AppendCooltime(std::string_view id, float seconds);
    void RemoveCooltime(std::string_view id);
    void ClearCoolTime() override;
    // Adds what the other's groups still have to wait.
    void MigrateCooltime(const MonsterActor& other);
    // Of the present group; without one, of the skill, whose noise draws.
    void StartCooltime(const MonsterSkillInfo& skill);

private:
    struct NamedCooltime
    {
        std::string id;
        Cooltime time;
    };

    struct WeightedGroup
    {
        const SkillGroup* group;
        CorvexSDK::Roulette<const SkillUseInfo*> roulette;
    };

    void BuildRoulettes();
    bool UsesSkillToken() const;
    bool Passes(const SkillGroup& group) const;
    void StartGroup(const SkillGroup& group);
    void UseQueueHead(const SkillGroup& group);
    void Use(const SkillGroup& group, const SkillUseInfo& entry);

    MonsterActor* m_monster = nullptr;
    std::vector<NamedCooltime> m_cooltimes; // a handful
    std::vector<WeightedGroup> m_weightedGroups;
    const MonsterSkillInfo* m_selectedSkillInfo = nullptr;
    const SkillGroup* m_currentSkillGroup = nullptr;
    const SkillGroup* m_prevSkillGroup = nullptr;       // the one chosen last
    std::vector<const SkillUseInfo*> m_skillOrderQueue; // what is left of an ordered group, the next first
    std::size_t m_nextStartSkillGroupIndex = 0;         // in the normal schedule
    std::uint8_t m_orderSkillUseCount = 0;              // uses that the queue's head has left; 0: not used yet
    float m_skillHoldingTimer = 0;                      // seconds left to use the chosen skill; 0: no limit
    std::int32_t m_skillTokenUID = 0;
    bool m_enableTargetingAtDefenseMode = false;
};
