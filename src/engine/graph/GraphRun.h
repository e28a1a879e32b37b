#pragma once

#include "engine/Ref.h"
#include "engine/graph/Blackboard.h"
#include "engine/graph/GraphNode.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

namespace engine {

class Graph;

// A private copy of a graph and where it stands; only GraphOwner and the tasks use it. No node runs two children at
// once, so at most one action runs.
//
// A hook may stop or restart the graph, give its owner another, or destroy the owner. So whatever calls a hook holds
// this object meanwhile, and an update that finds its run ended returns without touching anything.
class GraphRun : public std::enable_shared_from_this<GraphRun>
{
public:
    GraphRun(const Graph& graph, SceneObject& object);

    const std::string& Name() const { return m_name; }
    SceneObject& Object() const { return *m_object; }
    Blackboard& GetBlackboard() { return m_blackboard; }
    bool IsRunning() const { return m_isRunning; }
    std::optional<bool> Result() const { return m_result; }
    const ActionTask* RunningAction() const { return m_action; }

    void Start();
    void Update();
    void Stop(bool success);
    void Abandon();
    // Calls no hook.
    void Halt();
    // The running one.
    void EndAction(bool success);

private:
    enum class EStatus : std::uint8_t
    {
        Failure,
        Success,
        Running
    };

    void Bind(GraphNode& node);

    // isEntry: the node was not running.
    EStatus Update(GraphNode& node, bool isEntry);
    EStatus UpdateAction(ActionTask& action, bool isEntry);
    EStatus UpdateChildren(GraphNode& node, bool isEntry, EStatus toGoOn);
    EStatus UpdateRepeat(GraphNode& node, bool isEntry);
    EStatus UpdateGuarded(GraphNode& node, bool isEntry);
    bool Check(ConditionTask& condition);

    bool Initialize(GraphTask& task);
    void CallRunning(ActionTask& action, void (ActionTask::*hook)());
    void Release(void (ActionTask::*hook)());
    // False when it threw.
    bool Call(GraphTask& task, FunctionRef<void()> hook) const;

    // The update under way belongs to a run that has ended.
    bool IsCutShort() const { return !m_isRunning || m_isAtStart; }

    std::string m_name;
    Ref<SceneObject> m_object;
    Blackboard m_blackboard;
    GraphNode m_root;
    ActionTask* m_action = nullptr; // the one that runs
    std::optional<bool> m_result;
    bool m_isRunning = false;
    bool m_isAtStart = false; // started and not updated yet
    bool m_isUpdating = false;
};

}
