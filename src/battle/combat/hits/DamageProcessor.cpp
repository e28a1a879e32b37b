/*
 * Works out what one hit does to its target and writes the outcome into the FunctionContext. Do
 * first settles whether the target can be hurt at all, then Deal gathers the attacker's and the
 * defender's terms, draws the luck, and computes one amount. Absorb splits that amount between
 * shield and HP or voids it, and only then are the steal of HP and the two handlers due. The draws
 * come from the battle's shared dice, so adding, dropping or reordering one shifts the results of
 * those after it.
 */
#include "battle/combat/hits/DamageProcessor.h"

#include "battle/actors/core/Actor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/combat/hits/HitConditions.h"
#include "battle/combat/hits/SubStatusKeys.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/flow/state/SkillInfo.h"
#include "gamedesign/battle/combat/ReactionInfo.h"
#include "gamedesign/tables/ComboDamageTable.h"
#include "gamedesign/tuning/ActorConstants.h"
#include "gamedesign/tuning/GameConstants.h"

#include <algorithm>
#include <cmath>

namespace {

using EStatus = Tarnwick::EActorStatusType;
using ESkillType = PassiveData::ESkillType;

// However high the reduction, this share of the damage remains: a reduction of 0.9 leaves 0.3, not
// 0.1.
constexpr float LeastShareAfterReduction = 0.3f;

struct SkillTerms
{
    // Joins the attack power before the factor below multiplies it.
    float flatDamage = 0;
    float value = 0; // a factor
    // The share of the lost HP that goes to the attacker.
    float vampRate = 0;
};

// The factors and the bonus that chance and the combo decide.
struct Luck
{
    float range = 0;
    float critical = 1;
    float comboRate = 1;
    float comboBonus = 0;
};

float Sum(std::int32_t first, std::int32_t second)
{
    // Added in 64 bits, as two large statistics could overflow 32.
    return static_cast<float>(std::int64_t{first} + second);
}

std::int32_t RollPerMille()
{
    // The upper end is left out, so this gives 1 to 1000. Compared with <=, a chance of 250 wins
    // on 250 of these results, 0 on none and 1000 on all.
    return GameLogicHandler::Logic().RollDice(1, 1001);
}

bool IsSkill(const SkillInfo* skill)
{
    return skill != nullptr && skill->Type == SkillInfoType::Skill;
}

const PlayerSkillInfo* AsPlayerSkill(const Actor& caster, const SkillInfo* skill)
{
    // Null for a monster's skill, for no skill, and for a skill of another class.
    return caster.IsPlayerTeam() ? dynamic_cast<const PlayerSkillInfo*>(skill) : nullptr;
}

// What comes from no skill counts as the plainest basic attack.
SkillTerms TermsOf(const Actor& caster, const SkillInfo* skill)
{
    const ActorStatus& status = caster.Status();
    const float vamp = status.GetValueFloat(EStatus::Vamp);
    if (!IsSkill(skill)) {
        // With no skill, the flat part is the status alone and the factor starts from 1.
        return {Sum(skill != nullptr ? skill->baseDamage : 0, status.GetValue(EStatus::BaseAtkDmg)),
                (skill != nullptr ? skill->baseValue : 1) * status.GetValueFloat(EStatus::BaseAtkValue),
                vamp + status.GetValueFloat(EStatus::BaseAtkVamp)};
    }

    // The raise for this skill is added after the multiplication: a base of 2, a status of 1.5 and
    // a raise of 0.3 give 3.3.
    float value = skill->baseValue * status.GetValueFloat(EStatus::SkillValue) +
                  status.GetSubStatusFloat(SubStatusKeys::SkillValueUp(skill->ID));
    // A raise for the slot comes on top of the one for the ID.
    if (const PlayerSkillInfo* playerSkill = AsPlayerSkill(caster, skill))
        value += status.GetSubStatusFloat(SubStatusKeys::SkillValueUp(playerSkill->skillSlot));
    return {Sum(skill->baseDamage, status.GetValue(EStatus::SkillDmg)), value,
            vamp + status.GetValueFloat(EStatus::SkillVamp)};
}

float WeaponDamage(const Actor& caster)
{
    const ActorStatus& status = caster.Status();
    // Expertise scales the sum of both weapon numbers, not just the one from the status.
    return DamageProcessor::CorrectionFactor(static_cast<float>(status.GetValue(EStatus::WeaponExpertise))) *
           Sum(status.GetValue(EStatus::WeaponAtk), caster.ActorConstants().EquipWeaponDamage);
}

bool IsCriticalForced(const Actor& caster, const SkillInfo* skill)
{
    ESkillType type = IsSkill(skill) ? ESkillType::Skill : ESkillType::Attack;
    // Evolved skills look only at their own entry, in place of the one for skills or attacks.
    if (const PlayerSkillInfo* playerSkill = AsPlayerSkill(caster, skill); playerSkill && playerSkill->isEvolveSkill)
        type = ESkillType::Evolve;
    // The entry under None holds for every type.
    return caster.Status().GetSubStatus(SubStatusKeys::ForceCritical(ESkillType::None)) >= 1 ||
           caster.Status().GetSubStatus(SubStatusKeys::ForceCritical(type)) >= 1;
}

// Criticals and combo hits deal the top of the range. The critical defence that counts is the attacker's own.
Luck RollLuck(const Actor& caster, const Actor& target, FunctionContext& context)
{
    const ActorStatus& status = caster.Status();
    const float high = status.GetValueFloat(EStatus::DmgMax);
    // Accuracy lifts the bottom of the range but never past the top: 0.8 with 0.3 against a top of
    // 1 gives 1, and the range shrinks to a point.
    const float low = std::min(status.GetValueFloat(EStatus::DmgMin) + status.GetValueFloat(EStatus::Accuracy), high);
    // Drawn even if a critical or a combo replaces it below, so the count of draws does not depend
    // on them.
    Luck luck{.range = GameLogicHandler::Logic().RollDice(low, high)};

    const std::int32_t chance = status.GetValue(EStatus::CriticalRate) - status.GetValue(EStatus::CriticalDefence);
    // The roll stands first so that a forced critical uses up a draw too.
    if (RollPerMille() <= chance || IsCriticalForced(caster, context.skillInfo)) {
        context.critical = true;
        // At least 1, so that critical defence can't turn a critical into a weaker hit.
        luck.critical = std::max(
            status.GetValueFloat(EStatus::CriticalAmount) - status.GetValueFloat(EStatus::CriticalDefence), 1.f);
        luck.range = high;
    }
    // The rate multiplies with a critical, while the bonus is added at the very end of the
    // formula.
    if (target.IsGroggy() && context.comboData != nullptr) {
        luck.comboRate = context.comboData->baseComboDmgRate + status.GetValueFloat(EStatus::ComboDmgRate);
        luck.comboBonus = Sum(context.comboData->baseAddComboDmg, status.GetValue(EStatus::AddComboDmg));
        luck.range = high;
    }
    return luck;
}

bool RollDodge(const ActorStatus& target)
{
    const std::int32_t chance = target.GetValue(EStatus::Dodge);
    // The roll comes last: a target with no chance, or with a shield, costs no draw.
    return chance >= 1 && !target.HasShield() && RollPerMille() <= chance;
}

// A rate of the status, and against a monster the extra for its class.
float RateAgainst(const Actor& opponent, const ActorStatus& status, EStatus always, EStatus normals, EStatus bosses)
{
    const float rate = status.GetValueFloat(always);
    // Deal calls this twice with the roles swapped: the target is the opponent for the increase,
    // the caster for the reduction.
    if (opponent.IsPlayerTeam())
        return rate;
    return rate + status.GetValueFloat(opponent.IsBossHPMonsterType() ? bosses : normals);
}

// Leaves in the context what becomes of the amount.
void Absorb(Actor& target, std::int32_t amount, FunctionContext& context)
{
    // A blocked hit still counts as a success, so both handlers run for it with a value of 0; only
    // a dodge ends the hit.
    context.success = !context.dodge;
    context.value = context.block || context.dodge ? 0 : amount;
    if (context.block) {
        context.showDamageUI = false;
        target.ShowBlockText();
    }
    if (context.dodge)
        target.ShowDodgeText();
    // A shield takes the whole amount, however little of it is left; nothing passes on to HP here.
    if (target.Status().HasShield()) {
        context.shieldDamage = amount;
        context.value = 0;
    }
    // Reached only by damage to HP, as a shield has already set the value to 0.
    if (context.value >= 1 && target.DamageImmune()) {
        context.value = 0;
        context.showDamageUI = false;
    }
}

}

void DamageProcessor::Do(const HitProcessor::Desc& desc, FunctionContext& context)
{
    Actor& target = *desc.target;
    // The count goes up before the target is found to be harmed or not; HitProcessor clears it
    // again if the hit fails on a groggy target.
    if (target.IsGroggy())
        context.comboData = ComboDamageTable::Find(GameLogicHandler::Logic().Cache().IncreaseComboCount(1));

    // Any() must be asked first: an empty list meets all its conditions, and without the question
    // every hit would be refused.
    const HitConditions& harmless = target.ConditionInvincible();
    if (!target.CanTarget()) {
        context.success = false;
    } else if (target.Invincible()) {
        context.success = false;
        target.ShowInvincibleText();
    } else if (harmless.Any() && harmless.CheckConditions(desc)) {
        context.success = false;
    } else {
        Deal(*desc.caster, target, desc.reactionInfo->dealDamage.skillPowerMultiplier, context);
    }
}

void DamageProcessor::Deal(Actor& caster, Actor& target, float multiplier, FunctionContext& context)
{
    ActorStatus& attacker = caster.Status();
    ActorStatus& defender = target.Status();
    const SkillTerms skill = TermsOf(caster, context.skillInfo);
    // Attack power 100, flat damage 20 and weapon damage 30 with a factor of 2 give 300.
    const float base = (attacker.CalcAtkPower() + skill.flatDamage + WeaponDamage(caster)) * skill.value;
    const float defence = defender.CalcDefence(attacker.GetValueFloat(EStatus::Penetration));
    const float increase = RateAgainst(target, attacker, EStatus::DamageIncrease, EStatus::DmgIncreaseToNors,
                                       EStatus::DmgIncreaseToBosses);
    const float reduction = RateAgainst(caster, defender, EStatus::DamageReduction, EStatus::DmgReductionToNors,
                                        EStatus::DmgReductionToBosses);

    const Luck luck = RollLuck(caster, target, context);
    // The dodge must be settled before the block, since TryBlock reads it from the context.
    context.dodge = RollDodge(defender);
    context.block = defender.UseBlock() && TryBlock(context, defence, base);

    // A base of 300 against a defence of 100 gives 300 * 300 / 400 = 225. An increase of 1.2, a
    // critical of 1.5 and a reduction of 0.2 make that 324, with the other factors at 1; a combo
    // bonus of 10 then gives 334.
    const float exact = base * base / (base + defence) * increase * (luck.critical * luck.comboRate) * luck.range *
                            multiplier * std::max(1 - reduction, LeastShareAfterReduction) +
                        luck.comboBonus;
    // Even the weakest hit deals 1, unless Absorb voids it.
    const std::int32_t amount = std::max(engine::SaturateToInt32(std::ceil(exact)), 1);
    Absorb(target, amount, context);
    // Taken from what Absorb left, so shielded, blocked and immune targets yield nothing. A rate
    // of 0.05 on 130 gives 6.5, rounded up to 7.
    context.vamp = engine::SaturateToInt32(std::ceil(skill.vampRate * static_cast<float>(context.value)));
    if (!context.success)
        return;

    // Each number is stored before its own handler runs, so that what the handler sets off can
    // read it. During OnAttack the target still holds its former hit damage.
    attacker.PrevAttackDamage = amount;
    caster.OnAttack(target, context);
    defender.PrevHitDamage = amount;
    target.OnHit(&caster, context, "");
}

float DamageProcessor::CorrectionFactor(float statistic)
{
    const GameConstants& tuning = GameLogicHandler::Logic().GameConstants();
    if (tuning.StatusCorrectionValue_2 == 0)
        return 1;
    // With tuning values of 1 and 1000, a statistic of 500 gives 1.5.
    return tuning.StatusCorrectionValue_1 + statistic / tuning.StatusCorrectionValue_2;
}

bool DamageProcessor::TryBlock(const FunctionContext& context, float defence, float casterAtkPower)
{
    // In single precision: in double, a chance of 0 comes out a little above it and costs a draw.
    const float chance = defence / (defence + casterAtkPower) * 1000.0f - 800.0f;
    // A defence of 900 against 100 gives 900 - 800 = 100, a block on rolls of 1 to 100. The roll
    // is last, so a dodge or a chance of 0 or less costs no draw.
    return !context.dodge && chance > 0 && chance >= static_cast<float>(RollPerMille());
}
