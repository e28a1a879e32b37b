#pragma once

// The conditions on the player's run. Each listens where its event is raised, whatever targets its record names.

#include "battle/combat/passives/conditions/PassiveConditionBase.h"

class CheckWaveClearCondition final : public ConditionWith<PassiveData::CheckWaveClear>
{
private:
    void Start() override;

    std::int32_t m_waveCount = 0;
};

// Asked once, at the passive's start: before its module and its activated blocks.
class CheckWeaponCondition final : public ConditionWith<PassiveData::CheckWeapon>
{
private:
    void Start() override;
};

class CheckResurrectionCondition final : public ConditionWith<PassiveData::CheckResurrection>
{
private:
    void Start() override;
};

// Met after a time of moving, in one stretch or in all; chance and cool-down do not count.
class CheckPlayerMoveCondition final : public ConditionWith<PassiveData::CheckPlayerMove>
{
private:
    void Start() override;
    void Update(float deltaTime) override;

    bool m_isMoving = false;
    float m_moveDuration = 0; // seconds
};

// Hears the level-ups of the passive's caster.
class CheckPlayerLevelUpCondition final : public ConditionWith<PassiveData::CheckPlayerLevelUp>
{
private:
    void Start() override;

    std::int32_t m_accLevelUp = 0;
};
