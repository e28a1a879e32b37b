/*
 * Switches states of the actor on and off again: protection, hit reactions, targetability and the
 * player's inputs. Switch receives true to turn a state on and false to turn it off, and keeps no
 * record of what held before. The input events share SwitchInput, which leaves monsters alone.
 * Suicide has no off side and simply kills its owner.
 */
#include "battle/action/events/StateEvents.h"

#include "battle/actors/body/SwitcherController.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "gamedesign/tuning/ActorConstants.h"

namespace CorvexSDK::Legacy::Action::GameDesign {

namespace {

// Gives the player's AI; null, and nothing happens, for a monster.
PlayerAI* SwitchInput(Actor& actor, PlayerAI::EEnableInputType input, bool isOn)
{
    auto* player = dynamic_cast<PlayerActor*>(&actor);
    if (player == nullptr)
        return nullptr;
    if (isOn)
        player->PlayerAI().EnableInput(input);
    else
        player->PlayerAI().DisableInput(input);
    return &player->PlayerAI();
}

}

void InvincibleEvent::Switch(bool isOn)
{
    Owner().SetInvincible(isOn, Data().useRimLight);
    if (isOn)
        Owner().SetInvincibleText(Data().invincibleTextKey);
}

void DamageImmuneEvent::Switch(bool isOn)
{
    Owner().SetDamageImmune(isOn, Data().immuneTextID);
}

void ReactionStatusEvent::Switch(bool isOn)
{
    // The end restores the tuning's value, not the one found at the start, so of two overlapping
    // events the first to end resets both.
    Owner().SetReactionStatus(isOn ? Data().status : Owner().ActorConstants().ReactionStatus);
}

void IgnoreTargetEvent::Switch(bool isOn)
{
    Owner().SC().TrySetSwitch({ESwitcherType::IgnoreTarget, isOn, EPrioirty::ActionEvent});
    PlayerActor* player = GameLogicHandler::Logic().FindPlayer();
    // Only a player aiming at this very actor loses the target; any other target stays.
    if (isOn && player != nullptr && player->TargetActor() == &Owner())
        player->SetTarget(nullptr);
}

void EnableMoveEvent::Switch(bool isOn)
{
    SwitchInput(Owner(), PlayerAI::EEnableInputType::Move, isOn);
}

void EnableAttackEvent::Switch(bool isOn)
{
    PlayerAI* ai = SwitchInput(Owner(), PlayerAI::EEnableInputType::Attack, isOn);
    // The offset is set only on opening, and only for a player.
    if (ai != nullptr && isOn)
        ai->SetAttackStartOffset(Data().nextAttackStartOffset);
}

void EnableSkillEvent::Switch(bool isOn)
{
    SwitchInput(Owner(), PlayerAI::EEnableInputType::Skill, isOn);
}

void SuicideEvent::OnStart()
{
    // Set before OnDead, so that the choice is in place when the death is handled.
    Owner().SetSkilAnimationWhenDead(Data().isSkipAnimationWhenDead);
    Owner().OnDead(&Owner(), Data().onEvent, false);
}

}
