/*
 * Gives the tasks of a monster's graph their actor as a MonsterActor, and short calls to its
 * action player. OnInit sets m_actor, which the other methods use unchecked, so an override of
 * OnInit has to call this one.
 */
#include "battle/actors/monsters/graph/MonsterActionTask.h"

#include "battle/action/ActionPlayer.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "engine/text/Format.h"
#include "kit/util/ActorHelper.h"

namespace GraphTasks::Monster {

ENGINE_DESCRIBE(MonsterActionTask, "GraphTasks.Monster.MonsterActionTask")
{
    record.Base<CorvexSDK::Legacy::Game::BT::ActorActionTask>();
}

void MonsterActionTask::OnInit()
{
    ActorActionTask::OnInit();
    m_actor = &Agent<MonsterActor>();
}

float MonsterActionTask::Play(std::string_view key, float transition, bool loop) const
{
    const std::string& id = ActorHelper::MakeActionID(m_actor->ActionName(), key);
    return m_actor->ActionPlayer().PlayAction(id, transition, 1, 0, loop, nullptr);
}

bool MonsterActionTask::IsPlaying(std::string_view key) const
{
    // Takes the bare key, while Play builds the full ID from it.
    return m_actor->ActionPlayer().IsPlaying(key, true);
}

std::string Colored(std::string_view info)
{
    return engine::Format("<color=purple>{0}</color>", info);
}

}
