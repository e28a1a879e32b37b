#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

namespace Tarnwick {

// The statistics that design rows name: those of the battle, with the same values. From CriticalRate on they are per
// mille.
ENGINE_ENUM(EActorStatusType, std::int32_t, "Tarnwick.EActorStatusType", MaxHP, AtkPower, Defence, MaxShield,
            HPRegenValue, WeaponAtk, WeaponExpertise, AddComboDmg, BaseAtkDmg, SkillDmg, AttackCount, KnockOutMax,
            Endurability, EndurabilityRecoveryValue, LineCount, Wit, LvMaxHP, LvAtkPower, LvDefence, AddGroggyPoint,
            Resurrection, Reroll, GoldGrowth, CriticalRate, CriticalAmount, Dodge, DodgeReductionRate, MoveSpeed,
            MoveActionSpeed, BaseAtkSpeed, SkillAtkSpeed, HPRegenTime, DmgMin, DmgMax, ComboDmgRate, CriticalDefence,
            DamageIncrease, DamageReduction, BaseAtkValue, SkillValue, Vamp, BaseAtkVamp, SkillVamp, Accuracy,
            KnockOutRegenDelay, EndurabilityRecoveryCooltime, EndurabilityRecoveryTerm, GroggyTime, Cooldown, WitRate,
            MaxHPRate, LVMaxHPRate, AtkPowerRate, LvAtkPowerRate, DefenceRate, LvDefenceRate, DmgIncreaseToNors,
            DmgReductionToNors, DmgIncreaseToBosses, DmgReductionToBosses, Penetration, StageIdleGold, StageIdleExp,
            RecoverPower, EOE);

}
