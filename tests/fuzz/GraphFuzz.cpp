/*
 * Reads the bytes as a graph that may use two sample tasks, runs it for 20 updates and stops it.
 * Act aborts when its starts and stops do not alternate.
 */
#include "engine/Global.h"
#include "engine/graph/Graph.h"
#include "engine/graph/GraphOwner.h"
#include "engine/graph/GraphRegister.h"
#include "engine/graph/GraphTask.h"

#include <cstdlib>

namespace {

void Require(bool holds)
{
    if (!holds)
        std::abort();
}

struct Act : engine::ActionTask
{
    std::uint8_t updates = 0;
    bool succeeds = false;
    int left = 0;
    bool isStarted = false;

    // An action must have been stopped before it is destroyed, whichever way the run ended.
    ~Act() override { Require(!isStarted); }
    void OnExecute() override
    {
        Require(!std::exchange(isStarted, true));
        left = updates;
    }
    void OnUpdate() override
    {
        // Ends on the update after the counted ones: with updates = 2, on the third. The count
        // goes up to 255, so some actions still run when the owner stops.
        if (left-- == 0)
            EndAction(succeeds);
    }
    void OnStop() override { Require(std::exchange(isStarted, false)); }
};
ENGINE_RECORD(Act);
ENGINE_DESCRIBE(Act, "Act")
{
    record.Base<engine::ActionTask>();
    ENGINE_MEMBERS(updates, succeeds);
}

struct Ask : engine::ConditionTask
{
    int asked = 0;

    // Yes, yes, no, and over again, so that the answer changes during a run.
    bool OnCheck() override { return ++asked % 3 != 0; }
};
ENGINE_RECORD(Ask);
ENGINE_DESCRIBE(Ask, "Ask")
{
    record.Base<engine::ConditionTask>();
}

}

// Whatever can be read can be run: each update ends, and each start of an action is followed by one stop.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    engine::GraphRegister::Add<Act, Ask>();
    try {
        const engine::Graph graph({reinterpret_cast<const char*>(data), size}, "Fuzz");
        auto& owner = engine::SceneObject::Create("Agent").AddComponent<engine::GraphOwner>();
        owner.SetGraph(graph);
        owner.Start();
        for (int step = 0; step < 20; ++step)
            owner.Update();
        owner.Stop();
    } catch (const engine::Error&) {
    }
    engine::ResetGlobals();
    return 0;
}
