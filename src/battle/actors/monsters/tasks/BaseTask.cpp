/*
 * Turns one TaskKind into something a list can step, translating the processor's end callback into
 * a TaskState that Excute returns.
 */
#include "battle/actors/monsters/tasks/BaseTask.h"

#include <utility>

namespace Tarnwick::Task {

void BaseTask::Init(MonsterActor& monster)
{
    m_actor = &monster;
    m_state = TaskState::Wait;
    m_accessedCount = 0;
    m_btProcessor = m_kind->makeProcessor(monster, [this](bool success) { EndAction(success); });
}

BaseTask::TaskState BaseTask::Excute()
{
    if (m_state == TaskState::Running) {
        m_btProcessor->OnUpdate();
    } else if (CheckCondition()) {
        // Set before OnStart, since a processor may end during its start and the state from
        // EndAction must then stand.
        m_state = TaskState::Running;
        ++m_accessedCount;
        m_btProcessor->OnStart();
    }
    const bool hasEnded = m_state == TaskState::Success || m_state == TaskState::Fail;
    // Success and Fail are reported once and leave the task waiting, ready to start again;
    // Optional is reported as it is.
    return hasEnded ? std::exchange(m_state, TaskState::Wait) : m_state;
}

bool BaseTask::CheckCondition() const
{
    const bool isUsedUp = m_kind->AccessedMaxCount != 0 && m_accessedCount >= m_kind->AccessedMaxCount;
    return !isUsedUp && m_kind->condition(*m_actor);
}

void BaseTask::EndAction(bool success)
{
    if (m_kind->Optional)
        m_state = TaskState::Optional;
    else
        m_state = success ? TaskState::Success : TaskState::Fail;
    m_btProcessor->OnStop();
}

void BaseTask::Abandon()
{
    if (std::exchange(m_state, TaskState::Wait) == TaskState::Running)
        m_btProcessor->OnAbandon();
}

}
