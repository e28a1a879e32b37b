/*
 * Walks a copy of a graph's nodes, one pass from the root per update. Each node returns Failure,
 * Success or Running; Running makes its parents Running too, and the next pass resumes there with
 * isEntry false. m_action is the one action under way; it is cleared before its closing hook is
 * called. Since hooks can call back into Start, Stop or Abandon, the walk asks IsCutShort before
 * each node and discards its result when the run has changed.
 */
#include "engine/graph/GraphRun.h"

#include "engine/Log.h"
#include "engine/graph/Graph.h"

#include <algorithm>
#include <utility>

namespace engine {

using EKind = GraphNode::EKind;

GraphRun::GraphRun(const Graph& graph, SceneObject& object)
    : m_name(graph.Name()), m_object(object), m_root(graph.MakeNodes())
{
    Bind(m_root);
}

void GraphRun::Bind(GraphNode& node)
{
    if (node.task) {
        node.task->m_run = this;
        node.task->m_type = node.taskType;
    }
    for (GraphNode& condition : node.conditions)
        Bind(condition);
    for (GraphNode& child : node.children)
        Bind(child);
}

void GraphRun::Start()
{
    // The state is reset before OnStop is called, so that a Stop or Start made by that hook has
    // the last word.
    m_result.reset();
    m_isRunning = true;
    m_isAtStart = true;
    Release(&ActionTask::OnStop);
}

void GraphRun::Update()
{
    if (!m_isRunning || m_isUpdating)
        return;
    const auto held = shared_from_this();
    m_isUpdating = true;
    // Cleared before the walk, as IsCutShort would otherwise end it at the root; if it is set
    // again afterwards, a hook has restarted the graph.
    const EStatus status = Update(m_root, std::exchange(m_isAtStart, false));
    m_isUpdating = false;
    if (status != EStatus::Running && !IsCutShort())
        Stop(status == EStatus::Success);
}

void GraphRun::Stop(bool success)
{
    if (!std::exchange(m_isRunning, false))
        return;
    m_result = success;
    Release(&ActionTask::OnStop);
}

void GraphRun::Abandon()
{
    m_isRunning = false;
    Release(&ActionTask::OnAbandon);
}

void GraphRun::Halt()
{
    m_isRunning = false;
    m_action = nullptr;
}

void GraphRun::EndAction(bool success)
{
    // UpdateAction reads this after its hooks, when it finds m_action cleared.
    m_action->m_hasSucceeded = success;
    Release(&ActionTask::OnStop);
}

GraphRun::EStatus GraphRun::Update(GraphNode& node, bool isEntry)
{
    if (IsCutShort())
        return EStatus::Running;
    switch (node.kind) {
    case EKind::Action:
        return UpdateAction(static_cast<ActionTask&>(*node.task), isEntry);
    case EKind::Condition:
        return Check(static_cast<ConditionTask&>(*node.task)) ? EStatus::Success : EStatus::Failure;
    case EKind::Sequence:
        return UpdateChildren(node, isEntry, EStatus::Success);
    case EKind::Selector:
        return UpdateChildren(node, isEntry, EStatus::Failure);
    case EKind::Repeat:
        return UpdateRepeat(node, isEntry);
    case EKind::If:
    case EKind::While:
        return UpdateGuarded(node, isEntry);
    case EKind::Always:
        return Update(node.children.front(), isEntry) == EStatus::Running ? EStatus::Running : EStatus::Success;
    }
    return EStatus::Failure;
}

GraphRun::EStatus GraphRun::UpdateAction(ActionTask& action, bool isEntry)
{
    if (isEntry) {
        if (!Initialize(action))
            return EStatus::Failure;
        m_action = &action;
        action.m_hasSucceeded = false;
        CallRunning(action, &ActionTask::OnExecute);
    }
    CallRunning(action, &ActionTask::OnUpdate);
    if (m_action == &action)
        return EStatus::Running;
    return action.m_hasSucceeded ? EStatus::Success : EStatus::Failure;
}

GraphRun::EStatus GraphRun::UpdateChildren(GraphNode& node, bool isEntry, EStatus toGoOn)
{
    if (isEntry)
        node.current = 0;
    for (; node.current < node.children.size(); ++node.current) {
        // Only the first child visited inherits isEntry; those after it are entered anew. Resuming
        // at child 1 of a sequence passes false to it and, if it succeeds, true to child 2 in the
        // same update.
        const EStatus status = Update(node.children[node.current], std::exchange(isEntry, true));
        if (status != toGoOn)
            return status;
    }
    return toGoOn;
}

GraphRun::EStatus GraphRun::UpdateRepeat(GraphNode& node, bool isEntry)
{
    const EStatus status = Update(node.children.front(), isEntry || node.startsAgain);
    node.startsAgain = status != EStatus::Running;
    // The end of the child still counts as Running, so the next round waits for the next update
    // and a child that ends at once cannot loop forever.
    return node.untilSuccess && status == EStatus::Success ? EStatus::Success : EStatus::Running;
}

GraphRun::EStatus GraphRun::UpdateGuarded(GraphNode& node, bool isEntry)
{
    const auto holds = [this](GraphNode& condition) { return Update(condition, true) == EStatus::Success; };
    // If asks only on entry, While before every pass to its child; when the answer is no, the
    // action running below is stopped.
    if ((isEntry || node.kind == EKind::While) && !std::ranges::all_of(node.conditions, holds)) {
        Release(&ActionTask::OnStop);
        return EStatus::Failure;
    }
    return Update(node.children.front(), isEntry);
}

bool GraphRun::Check(ConditionTask& condition)
{
    bool holds = false;
    // The negation is inside the call, so a condition that throws is false even when negated.
    if (Initialize(condition))
        Call(condition, [&] { holds = condition.OnCheck() != condition.m_isNegated; });
    return holds;
}

bool GraphRun::Initialize(GraphTask& task)
{
    if (!task.m_isInitialized)
        task.m_isInitialized = Call(task, [&task] { task.OnInit(); });
    return task.m_isInitialized && !IsCutShort();
}

void GraphRun::CallRunning(ActionTask& action, void (ActionTask::*hook)())
{
    if (m_action == &action && !Call(action, [&] { (action.*hook)(); }))
        Release(&ActionTask::OnAbandon);
}

void GraphRun::Release(void (ActionTask::*hook)())
{
    // Cleared first, so that EndAction or Stop from within the hook does not call it a second
    // time.
    if (ActionTask* action = std::exchange(m_action, nullptr)) {
        const auto held = shared_from_this();
        Call(*action, [&] { (action->*hook)(); });
    }
}

bool GraphRun::Call(GraphTask& task, FunctionRef<void()> hook) const
{
    try {
        hook();
        return true;
    } catch (...) {
        const std::string info = task.Info();
        Log::CurrentException("Graph " + m_name + ", " + std::string(task.m_type->Name()) +
                              (info.empty() ? "" : " (" + info + ")"));
        return false;
    }
}

}
