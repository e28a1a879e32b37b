#pragma once

#include "engine/Error.h"
#include "engine/Record.h"
#include "engine/graph/Blackboard.h"
#include "engine/scene/SceneObject.h"

#include <string>

namespace engine {

class GraphRun;

// What the leaves of a behaviour graph share. The game derives its own from ActionTask or ConditionTask, describes them
// as records, whose members a graph file authors, and adds them to the GraphRegister. A task belongs to one copy of a
// graph and keeps its fields from run to run.
//
// An exception in a hook is one error line, and the task fails.
class GraphTask
{
public:
    virtual ~GraphTask() = default;

    // What it does, in a few words; error lines have it beside the name of the class.
    virtual std::string Info() const { return {}; }

protected:
    // Once, before the first start or check; again at the next one if it threw.
    virtual void OnInit() {}

    // A component of the graph owner's object. Throws Error when there is none.
    template <class T>
    T& Agent() const
    {
        T* agent = Object().GetComponent<T>();
        if (agent == nullptr)
            throw Error(Object().Name() + " lacks the component that the task works on");
        return *agent;
    }
    SceneObject& Object() const;
    Blackboard& GetBlackboard() const;

private:
    friend class ActionTask;
    friend class GraphRun;

    GraphRun* m_run = nullptr;
    const RecordType* m_type = nullptr;
    bool m_isInitialized = false;
};
ENGINE_RECORD(GraphTask);

// A task that takes time. The update that starts it calls OnExecute and, if it still runs, OnUpdate; each later one
// OnUpdate. Every start is followed by one OnStop or one OnAbandon, unless the graph's owner is destroyed.
class ActionTask : public GraphTask
{
public:
    bool IsRunning() const;
    // Inside a hook or between updates. Calls OnStop before it returns; does nothing unless the task runs.
    void EndAction(bool success);

protected:
    virtual void OnExecute() {}
    virtual void OnUpdate() {}
    // It has ended, or was interrupted.
    virtual void OnStop() {}
    // In place of OnStop when the graph is abandoned or a hook threw: drop what the task holds, and have no effects.
    virtual void OnAbandon() {}

private:
    friend class GraphRun;

    bool m_hasSucceeded = false;
};
ENGINE_RECORD(ActionTask);

// A question. A graph file turns its answer round with "negated": true.
class ConditionTask : public GraphTask
{
protected:
    virtual bool OnCheck() = 0;

private:
    friend class GraphRun;
    ENGINE_DESCRIBES_PRIVATE(ConditionTask);

    bool m_isNegated = false;
};
ENGINE_RECORD(ConditionTask);

}
