#pragma once

#include "battle/actors/ai/BaseAI.h"
#include "engine/Math.h"
#include "gamedesign/battle/actors/PlayerSkillData.h"

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

struct PlayerLevelTable;
struct PlayerSkillInfo;

// What the hero's graph decides by: the pad, the four skill slots with their cool-downs, the attack chain, and on auto
// play the choice of skills. The HUD writes the input, the run state the slots. Its actor owns and steps it. Times are
// seconds.
class PlayerAI final : public BaseAI
{
public:
    using ESkillSlot = ::ESkillSlot;
    using SkillData = PlayerSkillData;
    using TargetRule = PlayerTargeting;

    static constexpr std::size_t SlotCount = 4;

    // Flags: what may cut the running action short.
    enum class EEnableInputType : std::int32_t
    {
        None = 0,
        Move = 2,
        Attack = 4,
        Skill = 8,
    };

    std::uint8_t MaxAttackCount = 0; // attacks in the weapon's chain

    void Init(Actor& actor, std::string_view graphName, EGameLogicMode mode) override;
    void CleanUp() override;
    void CustomUpdate(float dt) override;
    void CustomUpdateUseLevelClock(float dt) override;
    // Not that of the dash attack.
    void ClearCoolTime() override;
    // A cool-down starts here, not at the press.
    void OnFirstAttackEvent(const CorvexSDK::Legacy::Action::ActionInfo& actionInfo) override;
    void OnLevelUp(std::int32_t level, const PlayerLevelTable& row);

    // The pad: a direction of length 1, and how far it is pushed, up to 1.
    void OnMove(engine::Vector2 direction, float sensitivity);
    void OnMoveStop();
    engine::Vector3 InputDirection() const { return m_inputDirection; }
    bool HasInputDirection() const { return m_inputDirection != engine::Vector3(); }
    float InputSensitivity() const { return m_inputSensitivity; }
    bool IsAuto() const { return m_isAuto; }
    void SetAuto(bool isAuto) { m_isAuto = isAuto; }

    void EnableInput(EEnableInputType kinds) { m_enabledInputs |= static_cast<std::int32_t>(kinds); }
    void DisableInput(EEnableInputType kinds) { m_enabledInputs &= ~static_cast<std::int32_t>(kinds); }
    bool HasFlag(EEnableInputType kinds) const;
    // Also while the hero's own time stands still, and for all but attacks while it idles or walks.
    bool CheckEnableInput(EEnableInputType kind) const;

    // Its own slot, else the first empty one; -1 when all hold other skills.
    std::int32_t SetSkillSlot(const PlayerSkillInfo& info);
    bool IsExistSkillSlot(const PlayerSkillInfo& info) const;
    void ClearSkillSlot(std::string_view skillID);
    // -1 when no slot holds it.
    std::int32_t GetSkillSlot(std::string_view skillID) const;
    // Empty for an empty slot and for EOE.
    std::string_view GetSlotSkillID(ESkillSlot slot) const;
    void EnableSkillSlot(ESkillSlot slot, bool value);
    void EnableSkillSlotAll(bool value);
    // True for EOE.
    bool CheckEnableSkillSlot(ESkillSlot slot) const;

    // The one that is being cast or about to be, the last one, and the next; EOE for none.
    ESkillSlot CurrentSkill() const { return m_currentSkill; }
    ESkillSlot PrevUseSkill() const { return m_prevUseSkill; }
    ESkillSlot ReservedSkill() const { return m_reservedSkill; }
    void OnSkill(ESkillSlot slot, bool isManual);
    void SetPrevUseSkill(ESkillSlot slot) { m_prevUseSkill = slot; }
    void SetReservedSkill(ESkillSlot slot);
    void ReleaseSkill(bool resetAutoTimer);
    // A skill to cast at once, whatever the slots hold.
    const std::string& ForceSkillID() const { return m_forceSkillID; }
    void OnForceSkill(std::string_view skillID);
    void ReleaseForceSkill();
    // Null when the run state has no such skill. Without a current skill it is the chain's next attack.
    const PlayerSkillInfo* GetCurrentSkillInfo() const;
    const PlayerSkillInfo* GetForceSkillInfo() const;
    static const PlayerSkillInfo* GetAttackInfo(std::int32_t comboIndex);

    // Whether the slot has a skill that is ready.
    bool CheckSkillCooltime(ESkillSlot slot) const;
    void AppendSkillCooltime(ESkillSlot slot, float cooltime);
    void RemoveSkillCooltime(ESkillSlot slot);
    // Null for a slot without a skill.
    Cooltime* GetCooltime(ESkillSlot slot);
    // From the statistics. Applied, it multiplies the running cool-downs too.
    void SetCooldownFactor(bool applyCurrentValue);
    void AppendDashAttackCooltime(float value) { m_dashAttackCooltime = {value, value}; }

    // The chain's next attack, from 1. It falls back to that when the timer runs out.
    std::int32_t AttackComboIndex() const { return m_attackComboIndex; }
    void SetAttackComboTimer(float seconds) { m_attackComboTimer = seconds; }
    void IncreaseAttackCombo() { ++m_attackComboIndex; }
    void ResetAttackCombo();

    // How long the hero does not do these by itself.
    void SetDisableTimer(float attack, float dashAttack, float approach);
    void ClearDisableTimer(bool attack, bool dashAttack, bool approach);
    bool CanAttack() const { return m_disableAttackTimer <= 0; }
    bool CanDashAttack() const { return m_disableDashAttackTimer <= 0 && m_dashAttackCooltime.value <= 0; }
    bool CanApproach() const { return m_disableApproachTargetTimer <= 0; }
    bool CanPowerUp() const;

private:
    struct Slot
    {
        std::string skillID; // empty: none
        Cooltime cooltime;
        bool isEnabled = true;
    };

    // Null unless it holds a skill.
    const Slot* FindFilled(ESkillSlot slot) const;
    void UpdateAutoSkill(float dt);
    void UpdateSkillCooltime(float dt);
    void StartCooltimeIfReady(std::string_view skillID, float cooltime);
    void ShowCooltime(std::size_t index) const;
    void ShowReservedSkill() const;

    engine::Vector3 m_inputDirection; // flat; zero when the pad is released
    float m_inputSensitivity = 0;
    std::int32_t m_enabledInputs = 0;
    bool m_isAuto = false;

    std::array<Slot, SlotCount> m_slots;
    ESkillSlot m_currentSkill = ESkillSlot::EOE;
    ESkillSlot m_prevUseSkill = ESkillSlot::EOE;
    ESkillSlot m_reservedSkill = ESkillSlot::EOE;
    std::string m_forceSkillID;
    float m_autoSkillTimer = 0; // runs down in both updates
    float m_cooldownFactor = 1;
    Cooltime m_dashAttackCooltime;

    std::int32_t m_attackComboIndex = 1;
    float m_attackComboTimer = 0;
    float m_disableAttackTimer = 0;
    float m_disableDashAttackTimer = 0;
    float m_disableApproachTargetTimer = 0;
};
