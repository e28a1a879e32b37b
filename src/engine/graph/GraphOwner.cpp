/*
 * Passes each call on to the current GraphRun, which SetGraph creates, and gives neutral answers
 * while there is none. Destruction halts the run without calling a task's hook.
 */
#include "engine/graph/GraphOwner.h"

#include "engine/graph/GraphRun.h"

#include <utility>

namespace engine {

ENGINE_DESCRIBE(GraphOwner, "engine.GraphOwner")
{
    record.Base<Component>();
}

GraphOwner::~GraphOwner()
{
    OnDestroyed(); // the scene does not call it for an object that never was active
}

void GraphOwner::OnDestroyed()
{
    // May run twice, from the scene and from the destructor; Halt only resets state, so the second
    // call changes nothing.
    if (m_run)
        m_run->Halt();
}

void GraphOwner::SetGraph(const Graph& graph)
{
    // The new run is built and in place before the old one is abandoned: a graph that throws
    // leaves the old one running, and an OnAbandon hook that calls the owner reaches the new one.
    if (const auto former = std::exchange(m_run, std::make_shared<GraphRun>(graph, Object())))
        former->Abandon();
}

std::string_view GraphOwner::GraphName() const
{
    return m_run ? std::string_view(m_run->Name()) : std::string_view();
}

void GraphOwner::Start()
{
    if (m_run)
        m_run->Start();
}

void GraphOwner::Update()
{
    if (m_run)
        m_run->Update();
}

void GraphOwner::Stop(bool success)
{
    if (m_run)
        m_run->Stop(success);
}

void GraphOwner::Abandon()
{
    if (m_run)
        m_run->Abandon();
}

bool GraphOwner::IsRunning() const
{
    return m_run && m_run->IsRunning();
}

std::optional<bool> GraphOwner::Result() const
{
    return m_run ? m_run->Result() : std::nullopt;
}

const ActionTask* GraphOwner::RunningAction() const
{
    return m_run ? m_run->RunningAction() : nullptr;
}

Blackboard& GraphOwner::GetBlackboard()
{
    return m_run ? m_run->GetBlackboard() : m_unread;
}

}
