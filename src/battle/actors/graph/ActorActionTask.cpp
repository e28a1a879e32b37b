/*
 * Binds a graph action to its Actor and holds its updates back by one. Executing raises a flag and
 * calls OnBegin; the first update merely lowers that flag, and later ones reach OnCustomUpdate.
 */
#include "battle/actors/graph/ActorActionTask.h"

#include "battle/actors/core/Actor.h"
#include "battle/flow/clocks/EntityClock.h"

#include <utility>

namespace CorvexSDK::Legacy::Game::BT {

ENGINE_DESCRIBE(ActorActionTask, "CorvexSDK.Legacy.Game.BT.ActorActionTask")
{
    record.Base<engine::ActionTask>();
}

void ActorActionTask::OnInit()
{
    // DeltaTime and derived tasks use this pointer, so an override that skips this call leaves it
    // null.
    m_baseActor = &Agent<Actor>();
}

float ActorActionTask::DeltaTime() const
{
    return m_baseActor->Clock().DeltaTime();
}

void ActorActionTask::OnExecute()
{
    m_isFirstFrame = true;
    OnBegin();
}

void ActorActionTask::OnUpdate()
{
    if (!std::exchange(m_isFirstFrame, false))
        OnCustomUpdate();
}

}
