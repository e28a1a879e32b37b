#pragma once

#include "battle/actors/ai/IAIGraph.h"
#include "battle/actors/monsters/tasks/BaseTask.h"

#include <span>
#include <vector>

namespace Tarnwick::Task {

// Drives a monster without a graph: each step tries its tasks from the top until one runs or succeeds. A running task
// is resumed directly, and when it fails those below it follow. It keeps no variables.
class SimpleBT final : public IAIGraph
{
public:
    explicit SimpleBT(std::span<const TaskKind* const> tasks);

    // The actor is a MonsterActor.
    void Init(Actor& actor, std::string_view graphName) override;
    void CustomUpdate(float dt) override;
    // Abandons the running task.
    void Stop() override;

private:
    std::vector<BaseTask> m_taskContainer;
    std::size_t m_lastTaskIndex = 0; // of the one left running
};

}
