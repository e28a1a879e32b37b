/*
 * Steps a monster's tasks in order of priority, remembering between updates only which one is
 * still running.
 */
#include "battle/actors/monsters/tasks/SimpleBT.h"

#include "battle/actors/monsters/MonsterActor.h"

#include <utility>

namespace Tarnwick::Task {

SimpleBT::SimpleBT(std::span<const TaskKind* const> tasks)
{
    for (const TaskKind* kind : tasks)
        m_taskContainer.emplace_back(*kind);
}

void SimpleBT::Init(Actor& actor, std::string_view)
{
    m_lastTaskIndex = 0;
    auto& monster = dynamic_cast<MonsterActor&>(actor);
    for (BaseTask& task : m_taskContainer)
        task.Init(monster);
}

void SimpleBT::CustomUpdate(float)
{
    // Back to the top for the next step, unless a task reports Running below.
    for (std::size_t index = std::exchange(m_lastTaskIndex, 0); index < m_taskContainer.size(); ++index) {
        const BaseTask::TaskState result = m_taskContainer[index].Excute();
        if (result == BaseTask::TaskState::Running)
            m_lastTaskIndex = index;
        if (result == BaseTask::TaskState::Running || result == BaseTask::TaskState::Success)
            return;
    }
}

void SimpleBT::Stop()
{
    for (BaseTask& task : m_taskContainer)
        task.Abandon();
}

}
