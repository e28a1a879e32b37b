/*
 * Starts one action of a monster by key, at the speed of its skill of that key or else at 1, and
 * stores the length that Advance counts down.
 */
#include "battle/actors/monsters/SkilledAction.h"

#include "battle/action/ActionPlayer.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/flow/state/SkillInfo.h"
#include "kit/util/ActorHelper.h"

void SkilledAction::Play(MonsterActor& monster, std::string_view key)
{
    const MonsterSkillInfo* skill = monster.FindSkill(key);
    m_speedMultiplier = skill != nullptr ? skill->skillData->actionSpeed : 1;
    m_timer = monster.ActionPlayer().PlayAction(ActorHelper::MakeActionID(monster.ActionName(), key), -1,
                                                m_speedMultiplier, 0, false, skill);
}
