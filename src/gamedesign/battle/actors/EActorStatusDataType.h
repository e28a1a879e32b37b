#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

// ActorStatus::EDataType: the statistics as skill functions and passives number them. The battle itself and the design
// rows use Tarnwick::EActorStatusType, whose numbers differ from 15 to 49.
ENGINE_ENUM(EActorStatusDataType, std::int32_t, "ActorStatus+EDataType", MaxHP, AtkPower, Defence, MaxShield,
            HPRegenValue, WeaponAtk, WeaponExpertise, AddComboDmg, BaseAtkDmg, SkillDmg, AttackCount, KnockOutMax,
            Endurability, EndurabilityRecoveryValue, LineCount, CriticalRate, CriticalAmount, Dodge, DodgeReductionRate,
            MoveSpeed, MoveActionSpeed, BaseAtkSpeed, SkillAtkSpeed, HPRegenTime, DmgMin, DmgMax, ComboDmgRate,
            CriticalDefence, DamageIncrease, DamageReduction, BaseAtkValue, SkillValue, Vamp, BaseAtkVamp, SkillVamp,
            Accuracy, KnockOutRegenDelay, EndurabilityRecoveryCooltime, EndurabilityRecoveryTerm, GroggyTime, Cooldown,
            Wit, WitRate, LvMaxHP, LvAtkPower, LvDefence, AddGroggyPoint, Resurrection, Reroll, GoldGrowth, MaxHPRate,
            LVMaxHPRate, AtkPowerRate, LvAtkPowerRate, DefenceRate, LvDefenceRate, DmgIncreaseToNors,
            DmgReductionToNors, DmgIncreaseToBosses, DmgReductionToBosses, Penetration, StageIdleGold, StageIdleExp,
            RecoverPower, EOE);
