/*
 * Describes the task base classes as records and passes what tasks ask on to the GraphRun that
 * bound them.
 */
#include "engine/graph/GraphTask.h"

#include "engine/graph/GraphRun.h"

namespace engine {

ENGINE_DESCRIBE(GraphTask, "engine.GraphTask") {}

ENGINE_DESCRIBE(ActionTask, "engine.ActionTask")
{
    record.Base<GraphTask>();
}

ENGINE_DESCRIBE(ConditionTask, "engine.ConditionTask")
{
    record.Base<GraphTask>();
    ENGINE_MEMBER_AS(m_isNegated, "negated");
}

SceneObject& GraphTask::Object() const
{
    // m_run is null until a GraphRun binds the task, so a task's constructor cannot call this.
    return m_run->Object();
}

Blackboard& GraphTask::GetBlackboard() const
{
    return m_run->GetBlackboard();
}

bool ActionTask::IsRunning() const
{
    return m_run != nullptr && m_run->RunningAction() == this;
}

void ActionTask::EndAction(bool success)
{
    if (IsRunning())
        m_run->EndAction(success);
}

}
