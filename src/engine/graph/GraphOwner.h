#pragma once

#include "engine/graph/Blackboard.h"
#include "engine/scene/Component.h"

#include <memory>
#include <optional>
#include <string_view>

namespace engine {

class ActionTask;
class Graph;
class GraphRun;

// Runs a private copy of a behaviour graph for its object, whose components are the tasks' agents. Only these calls
// move it, never the frame, enabling or disabling; tasks may make them too. Only SetGraph allocates.
class GraphOwner final : public Component
{
public:
    ~GraphOwner() override;

    // Abandons the former copy. The new one has new tasks and an empty blackboard, and does not run yet.
    void SetGraph(const Graph& graph);
    // Empty without a graph.
    std::string_view GraphName() const;

    // From the root, also while it runs, which interrupts. Nothing runs before the next update; tasks and blackboard
    // keep their values. Without a graph Start, Update, Stop and Abandon do nothing.
    void Start();
    // One step; tasks read their own clocks. The graph stops when its root ends.
    void Update();
    // Interrupts the running action: OnStop.
    void Stop(bool success = true);
    // Stops without a result and without effects: OnAbandon.
    void Abandon();

    bool IsRunning() const;
    // Of the root, or what Stop was given; none while it runs.
    std::optional<bool> Result() const;
    // Null between two actions.
    const ActionTask* RunningAction() const;

    // Without a graph there is one that no task reads.
    Blackboard& GetBlackboard();

private:
    void OnDestroyed() override;

    std::shared_ptr<GraphRun> m_run;
    Blackboard m_unread;
};
ENGINE_RECORD(GraphOwner);

}
