/*
 * Gives the behaviour processors their common tools: time from the monster's own clock, a test for
 * more urgent states, and actions played by short key. Keys go through ActionID, which combines
 * them with the monster's action name, so HasAction and Play resolve a key in the same way.
 */
#include "battle/actors/monsters/processors/BaseBTProcessor.h"

#include "battle/action/ActionPlayer.h"
#include "battle/actors/body/SwitcherController.h"
#include "battle/actors/monsters/MonsterAI.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/flow/clocks/EntityClock.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "gamedesign/json/IJsonDataHandler.h"
#include "gamedesign/tuning/GameConstants.h"
#include "kit/util/ActorHelper.h"
#include "resources/ResourceHandler.h"

namespace Tarnwick::BTProcessor {

BaseBTProcessor::BaseBTProcessor(MonsterActor& actor, EndCallback endAction)
    : m_actor(actor), m_ai(actor.MonsterAI()), m_endAction(std::move(endAction))
{
}

float BaseBTProcessor::StepTime() const
{
    return m_actor.Clock().DeltaTime();
}

bool BaseBTProcessor::IsOvercome() const
{
    return m_actor.IsDead() || m_actor.IsImmobilized() || m_ai.CheckAIState(EAIState::HitReaction);
}

const std::string& BaseBTProcessor::ActionID(std::string_view key, std::string_view suffix)
{
    // The key "Down" with the suffix "Loop" becomes "DownLoop" in m_key, whose buffer the next
    // suffixed call overwrites. Without a suffix the key is passed on as it is.
    return ActorHelper::MakeActionID(m_actor.ActionName(), suffix.empty() ? key : m_key.assign(key).append(suffix));
}

bool BaseBTProcessor::HasAction(std::string_view key)
{
    return GameLogicHandler::Resource().Json().FindArtActionData(ActionID(key)) != nullptr;
}

float BaseBTProcessor::Play(const Action& action)
{
    return m_actor.ActionPlayer().PlayAction(ActionID(action.key, action.suffix), action.transition, action.speed,
                                             action.offset, action.loop, action.skill);
}

void BaseBTProcessor::PlayKnockOutLoop(std::string_view key, float upActionSpeed)
{
    const float transition = GameLogicHandler::Logic().GameConstants().KnockOutTransition;
    Play({.key = key, .suffix = "Loop", .transition = transition, .loop = true});
    // Must follow Play, which starts the loop with its default speed of 1.
    m_actor.ActionPlayer().SetActionSpeed(upActionSpeed);
}

void BaseBTProcessor::SwitchColliderOff() const
{
    m_actor.SC().TrySetSwitch({ESwitcherType::EnableCollider, false, EPrioirty::Logic});
}

}
