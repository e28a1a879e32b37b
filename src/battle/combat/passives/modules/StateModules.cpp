/*
 * Switches a state on at a module's start and off at its clean-up, either on the owner or in the
 * battle's shared logic and cache. Two modules differ: one acts only at its end, by killing its
 * owner, and one listens for combo hits and adds to the combo count while it runs.
 */
#include "battle/combat/passives/modules/StateModules.h"

#include "battle/actors/core/Actor.h"
#include "battle/actors/core/LocalSkillEventHandler.h"
#include "battle/combat/hits/FunctionContext.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/flow/state/SkillInfo.h"
#include "kit/util/FlagExtensions.h"

void DamageImmuneModule::Start()
{
    Owner().SetDamageImmune(true, Data().immuneTextID);
    Effects().Play(Owner(), Data().effectSettings);
}

void DamageImmuneModule::CleanUpInternal()
{
    Owner().SetDamageImmune(false, Data().immuneTextID);
}

void InvincibleModule::Start()
{
    Owner().SetInvincible(true, Data().useRimLight);
}

// The last to end puts the light out, whichever lit it.
void InvincibleModule::CleanUpInternal()
{
    Owner().SetInvincible(false, true);
}

void NarrowEscapeModule::Start()
{
    Owner().SetNarrowEscape(true, Data().fontKey);
}

void NarrowEscapeModule::CleanUpInternal()
{
    Owner().SetNarrowEscape(false, "");
}

void DeathModule::CleanUpInternal()
{
    // An owner that died or was deleted in the meantime must not die a second time.
    if (Owner().IsDead() || Owner().IsDelete())
        return;
    // Set ahead of OnDead, so that the choice is in place when the death is handled.
    Owner().SetSkilAnimationWhenDead(Data().skipDeadAction);
    Owner().OnDead(&Caster(), Data().onEvent, false);
}

void ComboUpModule::Start()
{
    m_hits.Clear();
    Keep(Owner().SkillEventHandler().ComboUpEvent.Subscribe(
        [this](Actor* attacker, Actor& victim, const FunctionContext& context) {
            // Count comes last, so only the owner's qualifying hits advance the victim's tally.
            if (!IsPaused() && attacker == &Owner() && Qualifies(context) &&
                m_hits.Count(Data().countCheckType, &victim, Data().attackCount))
                GameLogicHandler::Logic().Cache().IncreaseComboCount(Data().comboCount);
        }));
}

// Of the kinds of hit it knows only the critical one.
bool ComboUpModule::Qualifies(const FunctionContext& context) const
{
    using EHitType = PassiveData::CheckAttack::EHitType;
    if (const SkillInfo* skill = context.skillInfo) {
        // Names the type that rules the hit out: a skill of type Skill fails a record for Attack,
        // and other skills fail a record for Skill. A hit without a skill passes.
        if (Data().skillType ==
            (skill->Type == SkillInfoType::Skill ? PassiveData::ESkillType::Attack : PassiveData::ESkillType::Skill))
            return false;
    }
    if (FlagExtensions::HasFlag(Data().hitType, EHitType::Critical))
        return context.critical;
    // Without the critical flag nothing is read from the hit itself.
    return Data().hitType == EHitType::None || Data().hitTypeOperator != PassiveData::EHitTypeOperator::Or;
}

void AddInGameItemDropModule::Start()
{
    // A key of its own lets clean-up remove this entry and leave others in the same group.
    m_key = GameLogicHandler::Logic().GenerateUID();
    GameLogicHandler::Logic().Cache().AddItemDropInfo(m_key, Data());
}

void AddInGameItemDropModule::CleanUpInternal()
{
    GameLogicHandler::Logic().Cache().RemoveItemDropInfo(m_key, Data().groupID);
}

void ChangeIngameItemDropGroupModule::Start()
{
    GameLogicHandler::Logic().ChangeIngameItemDropGroup(Data().targetGroupID, Data().changeGroupID);
}

void ChangeIngameItemDropGroupModule::CleanUpInternal()
{
    // The -1 stands where a replacement group would and withdraws the one set at the start.
    GameLogicHandler::Logic().ChangeIngameItemDropGroup(Data().targetGroupID, -1);
}
