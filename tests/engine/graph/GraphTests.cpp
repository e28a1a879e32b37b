#include "engine/assets/Assets.h"
#include "engine/assets/ContentBuild.h"
#include "engine/graph/Graph.h"
#include "engine/graph/GraphOwner.h"
#include "engine/graph/GraphRegister.h"
#include "engine/graph/GraphTask.h"
#include "support/AllocationCounter.h"
#include "support/ManualClock.h"
#include "support/TemporaryDevice.h"
#include "support/TestLog.h"

#include <functional>

namespace {

using namespace engine;

// The agent: it hears of every hook, as "a.Execute".
struct Witness : Component
{
    std::function<void(const std::string& task, std::string_view hook)> hear;
};
ENGINE_RECORD(Witness);
ENGINE_DESCRIBE(Witness, "Witness")
{
    record.Base<Component>();
}

struct Act : ActionTask
{
    std::string name;
    std::int32_t updates = 0; // that it takes; negative: for ever
    bool fails = false;
    std::int32_t left = 0;

    void Tell(std::string_view hook) const { Agent<Witness>().hear(name, hook); }
    void EndWhenDone()
    {
        if (left-- == 0)
            EndAction(!fails);
    }

    void OnInit() override { Tell("Init"); }
    void OnExecute() override
    {
        left = updates;
        Tell("Execute");
        EndWhenDone();
    }
    void OnUpdate() override
    {
        Tell("Update");
        EndWhenDone();
    }
    void OnStop() override { Tell("Stop"); }
    void OnAbandon() override { Tell("Abandon"); }
};
ENGINE_RECORD(Act);
ENGINE_DESCRIBE(Act, "Act")
{
    record.Base<ActionTask>();
    ENGINE_MEMBERS(name, updates, fails);
}

struct Flag : ConditionTask
{
    std::string name;

    void OnInit() override { Agent<Witness>().hear(name, "Init"); }
    bool OnCheck() override
    {
        Agent<Witness>().hear(name, "Check");
        return GetBlackboard().Get<bool>(name);
    }
};
ENGINE_RECORD(Flag);
ENGINE_DESCRIBE(Flag, "Flag")
{
    record.Base<ConditionTask>();
    ENGINE_MEMBERS(name);
}

std::string Node(const std::string& type, const std::string& members)
{
    return R"({"__type__": ")" + type + R"(", "__value__": {)" + members + "}}";
}

std::string Action(const std::string& name, int updates = 0, bool fails = false)
{
    return Node("Act", R"("name": ")" + name + R"(", "updates": )" + std::to_string(updates) +
                           (fails ? R"(, "fails": true)" : ""));
}

std::string Failing(const std::string& name, int updates = 0)
{
    return Action(name, updates, true);
}

std::string Is(const std::string& name, bool isNegated = false)
{
    return Node("Flag", R"("name": ")" + name + (isNegated ? R"(", "negated": true)" : "\""));
}

template <class... More>
std::string Group(const std::string& type, const std::string& first, const More&... more)
{
    return Node(type, R"("children": [)" + (first + ... + ("," + more)) + "]");
}

std::string Over(const std::string& type, const std::string& child, const std::string& more = "")
{
    return Node(type, more + R"("child": )" + child);
}

std::string Guard(const std::string& type, const std::string& conditions, const std::string& child)
{
    return Over(type, child, R"("conditions": [)" + conditions + "],");
}

class GraphTests : public testing::Test
{
protected:
    GraphTests()
    {
        GraphRegister::Add<Act, Flag>();
        witness.hear = [this](const std::string& task, std::string_view hook) {
            const std::string call = task + "." + std::string(hook);
            if (hook != "Init" || hearsInit)
                calls += (calls.empty() ? "" : " ") + call;
            if (call == trigger)
                std::exchange(reaction, [] {})();
        };
    }

    void Start(const std::string& text)
    {
        owner.SetGraph(Graph(text, "Sample"));
        owner.Start();
        calls.clear();
    }

    // The hooks called since the last look, with those of one more update.
    std::string Step()
    {
        owner.Update();
        return std::exchange(calls, {});
    }

    // Once, inside that hook.
    void At(std::string call, std::function<void()> react)
    {
        trigger = std::move(call);
        reaction = std::move(react);
    }

    ManualClock clock;
    SceneObject& object = SceneObject::Create("Agent");
    Witness& witness = object.AddComponent<Witness>();
    GraphOwner& owner = object.AddComponent<GraphOwner>();
    std::string calls;
    bool hearsInit = false;
    std::string trigger;
    std::function<void()> reaction;
};

TEST_F(GraphTests, NodesDecideWhatRunsInWhichUpdate)
{
    struct Case
    {
        std::string graph;
        std::vector<std::string> updates;
        std::optional<bool> result;
    };
    const Case cases[] = {
        {Group("Sequence", Action("a"), Action("b", 2), Failing("c"), Action("d")),
         {"a.Execute a.Stop b.Execute b.Update", "b.Update b.Stop c.Execute c.Stop", ""},
         false},
        {Group("Selector", Failing("a", 2), Is("no"), Action("b"), Action("c")),
         {"a.Execute a.Update", "a.Update a.Stop no.Check b.Execute b.Stop"},
         true},
        {Over("Repeat", Group("Selector", Failing("a"), Is("no"))),
         {"a.Execute a.Stop no.Check", "a.Execute a.Stop no.Check"}},
        {Over("Repeat", Action("a", 2)), {"a.Execute a.Update", "a.Update a.Stop", "a.Execute a.Update"}},
        {Over("Repeat", Is("no"), R"("untilSuccess": true,)"), {"no.Check", "no.Check"}},
        {Over("Repeat", Is("no", true), R"("untilSuccess": true,)"), {"no.Check", ""}, true},
        {Group("Sequence", Over("Always", Failing("a", 2)), Action("b")),
         {"a.Execute a.Update", "a.Update a.Stop b.Execute b.Stop"},
         true},
        {Guard("If", Is("no", true) + "," + Is("never") + "," + Is("unasked"), Action("a")),
         {"no.Check never.Check"},
         false},
        {Guard("If", Group("Selector", Is("no"), Is("never", true)), Action("a", 2)),
         {"no.Check never.Check a.Execute a.Update", "a.Update a.Stop"},
         true},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.graph);
        Start(test.graph);
        for (const std::string& expected : test.updates)
            EXPECT_EQ(Step(), expected);
        EXPECT_EQ(owner.Result(), test.result);
        EXPECT_EQ(owner.IsRunning(), !test.result);
    }
}

TEST_F(GraphTests, WhileInterruptsItsChildWhichStartsAnewNextTime)
{
    Start(Over("Repeat",
               Group("Selector", Guard("While", Is("halt", true), Group("Sequence", Action("a"), Action("b", -1))),
                     Action("idle"))));
    const std::string entry = "halt.Check a.Execute a.Stop b.Execute b.Update";
    EXPECT_EQ(Step(), entry);
    EXPECT_EQ(Step(), "halt.Check b.Update");
    owner.GetBlackboard().Set("halt", true);
    EXPECT_EQ(Step(), "halt.Check b.Stop idle.Execute idle.Stop");
    owner.GetBlackboard().Set("halt", 1); // no bool
    EXPECT_EQ(Step(), entry);
}

TEST_F(GraphTests, EveryStartHasOneEnd)
{
    hearsInit = true;
    Start(Group("Sequence", Is("no", true), Action("a", -1), Action("b", -1)));
    clock.RunFrame();
    EXPECT_EQ(calls, "");
    EXPECT_EQ(Step(), "no.Init no.Check a.Init a.Execute a.Update");

    auto& running = const_cast<ActionTask&>(*owner.RunningAction());
    running.EndAction(true);
    running.EndAction(false);
    EXPECT_EQ(calls, "a.Stop");
    EXPECT_EQ(Step(), "a.Stop b.Init b.Execute b.Update");

    object.SetActive(false);
    object.SetActive(true);
    owner.Start();
    EXPECT_EQ(Step(), "b.Stop no.Check a.Execute a.Update");
    owner.Abandon();
    owner.Stop();
    EXPECT_EQ(Step(), "a.Abandon");
    EXPECT_EQ(owner.Result(), std::nullopt);

    owner.Start();
    Step();
    owner.Stop(false);
    EXPECT_EQ(Step(), "a.Stop");
    EXPECT_EQ(owner.Result(), false);
}

TEST_F(GraphTests, HooksMayEndTheirOwnGraph)
{
    const std::string graph = Over("Repeat", Group("Sequence", Is("no", true), Action("a", 1), Action("b", -1)));
    const std::string whole = "no.Check a.Execute a.Update a.Stop b.Execute b.Update";
    struct Case
    {
        std::string hook;
        std::function<void()> react;
        std::string first;
        std::string next;
    };
    const Case cases[] = {
        {"no.Check", [&] { owner.Stop(); }, "no.Check", ""},
        {"a.Init", [&] { owner.Stop(); }, "no.Check", ""},
        {"a.Execute", [&] { owner.Abandon(); }, "no.Check a.Execute a.Abandon", ""},
        {"a.Update", [&] { owner.Start(); }, "no.Check a.Execute a.Update a.Stop", whole},
        {"a.Update", [&] { owner.Update(); }, whole, "b.Update"},
        {"a.Stop", [&] { Start(Action("other")); }, "", "other.Execute other.Stop"},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.hook);
        Start(graph);
        At(test.hook, test.react);
        EXPECT_EQ(Step(), test.first);
        EXPECT_EQ(Step(), test.next);
    }
    Start(graph);
    At("a.Update", [&] { owner.DestroyNow(); });
    EXPECT_EQ(Step(), "no.Check a.Execute a.Update");
}

TEST_F(GraphTests, AHookThatThrowsFailsItsTask)
{
    const std::pair<std::string, std::string> cases[] = {
        {"no.Check", "no.Check"}, {"a.Init", "no.Check"}, {"a.Update", "no.Check a.Execute a.Update a.Abandon"}};
    for (const auto& [hook, before] : cases) {
        Start(Over("Repeat", Group("Selector", Guard("If", Is("no", true), Action("a", -1)), Action("b"))));
        At(hook, [] { throw Error("no luck"); });
        EXPECT_EQ(Step(), before + " b.Execute b.Stop");
        EXPECT_THAT(TakeFaults(), testing::ElementsAre(testing::MatchesRegex("Graph Sample, (Act|Flag): no luck")));
        EXPECT_EQ(Step(), "no.Check a.Execute a.Update");
    }
}

TEST_F(GraphTests, RunningAllocatesNothing)
{
    Start(
        Over("Repeat", Group("Selector", Guard("While", Is("a rather long name"), Action("a", -1)), Failing("b", 2))));
    int hooks = 0;
    witness.hear = [&hooks](const std::string&, std::string_view) { ++hooks; };
    owner.GetBlackboard().Set("a rather long name", false);
    const AllocationCounter allocations;
    for (int step = 0; step < 100; ++step) {
        owner.GetBlackboard().Set("a rather long name", step % 7 < 3);
        if (step % 30 == 0)
            owner.Start();
        owner.Update();
    }
    EXPECT_EQ(allocations.Count(), 0);
    EXPECT_GT(hooks, 200);
}

TEST_F(GraphTests, OwnersRunTheirOwnCopyOfAnAssetAndABadFileIsOneError)
{
    const std::pair<std::string, std::string> bad[] = {
        {"[]", "line 1: a node is"},
        {Over("Always", "\n\n" + Node("Akt", "")), "line 3: Akt is no known"},
        {Over("Always", "\n" + Node("Act", R"("nane": "a")")), "line 2: in Act: there is no member nane"},
        {Node("Act", R"("updates": "many")"), "line 1: in Act"},
        {Node("Sequence", R"("children": [])"), "Sequence has no child"},
        {Over("Selector", Action("a")), "Selector cannot have child"},
        {Over("If", Action("a")), "If has no condition"},
        {Guard("While", Group("Selector", Is("x"), Action("a")), Action("b")), "Act is no condition"},
        {Guard("While", Over("Repeat", Is("x")), Action("b")), "Repeat is no condition"},

    };
    const TemporaryDevice device;
    device.WriteContent(ContentRulesFile,
                        R"({"rules": [{"files": "*.json", "kind": "graph", "address": "BT/{path}.asset"}]})");
    device.WriteContent("Good.json", Action("a", 2));
    for (std::size_t index = 0; index < std::size(bad); ++index)
        device.WriteContent(std::to_string(index) + ".json", bad[index].first);
    BuildContent(device.ContentFolder(), device.Folder() / "server");

    auto& other = object.AddComponent<GraphOwner>();
    for (GraphOwner* each : {&owner, &other}) {
        each->SetGraph(*Assets::Load<Graph>("BT/Good.asset"));
        each->GetBlackboard().Set(each == &owner ? "mine" : "theirs", true);
        each->Start();
        each->Update();
    }
    EXPECT_EQ(Step(), "a.Execute a.Update a.Execute a.Update a.Update a.Stop");
    EXPECT_TRUE(other.IsRunning());
    EXPECT_EQ(other.GraphName(), "Good");
    EXPECT_TRUE(other.GetBlackboard().Find("theirs") && !other.GetBlackboard().Find("mine"));

    for (std::size_t index = 0; index < std::size(bad); ++index) {
        const std::string address = "BT/" + std::to_string(index) + ".asset";
        EXPECT_THAT(
            [&] { Assets::Load<Graph>(address); },
            testing::ThrowsMessage<Error>(AllOf(testing::HasSubstr(address), testing::HasSubstr(bad[index].second))));
    }
}

}
