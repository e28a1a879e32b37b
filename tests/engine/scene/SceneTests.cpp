/*
 * Checks the order in which scene objects call the hooks of their components, when creation and
 * destruction take effect, and how references, searches and routines behave around them. Recorder
 * and Stepper write each hook into one shared log, which TakeCalls hands over and empties, so each
 * check sees only what happened since the last one. Through inHook a test acts in the middle of a
 * hook, where objects are created, hidden or ended while the engine is still walking over them.
 * Frames pass only when the clock is told to run one.
 */
#include "engine/Application.h"
#include "engine/Error.h"
#include "engine/Global.h"
#include "engine/scene/SceneManager.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"

#include <gmock/gmock.h>

#include <functional>

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// One log for all objects, since the tests are about the order between them.
Global<std::vector<std::string>> s_calls;

std::vector<std::string> TakeCalls()
{
    // Moves the calls out and leaves an empty list behind.
    return std::exchange(*s_calls, {});
}

// Notes every hook as "object.hook", and lets a test act inside one.
class Recorder : public Component
{
public:
    std::function<void(std::string_view hook)> inHook;

    // Writes the line before it acts, so the hook is on record even if inHook throws. Nothing is
    // touched after inHook, which may have ended this very object.
    void Note(std::string_view hook)
    {
        s_calls->push_back(Object().Name() + "." + std::string(hook));
        if (inHook)
            inHook(hook);
    }

private:
    void OnCreated() override { Note("Created"); }
    void OnEnabled() override { Note("Enabled"); }
    void OnDisabled() override { Note("Disabled"); }
    void OnStart() override { Note("Start"); }
    void OnUpdate() override { Note("Update"); }
    void OnDestroyed() override { Note("Destroyed"); }
};
ENGINE_RECORD(Recorder);
ENGINE_DESCRIBE(Recorder, "Recorder")
{
    record.Base<Component>();
}

// Has the hooks that Recorder leaves out.
class Stepper : public Component
{
    void OnFixedStep() override { s_calls->push_back("FixedStep"); }
    void OnLateUpdate() override { s_calls->push_back("LateUpdate"); }
    void OnPause(bool isPaused) override { s_calls->push_back(isPaused ? "Pause" : "Resume"); }
    void OnFocus(bool hasFocus) override { s_calls->push_back(hasFocus ? "Focus" : "Blur"); }
    void OnQuit() override { s_calls->push_back("Quit"); }
};
ENGINE_RECORD(Stepper);
ENGINE_DESCRIBE(Stepper, "Stepper")
{
    record.Base<Component>();
}

class SceneTests : public testing::Test
{
protected:
    ManualClock clock;

    static Recorder& Record(const std::string& name, SceneObject* parent = nullptr)
    {
        return SceneObject::Create(name, parent).AddComponent<Recorder>();
    }
};

TEST_F(SceneTests, HooksOfAnActivatedSubtreeRunInPasses)
{
    SceneObject& parent = SceneObject::Create("Parent");
    parent.SetActive(false);
    parent.AddComponent<Recorder>();
    Recorder& child = Record("Child", &parent);
    Record("Disabled", &parent).SetEnabled(false);
    // Under an inactive parent not even Created is called yet.
    EXPECT_THAT(TakeCalls(), IsEmpty());

    parent.SetActive(true);
    // Created runs through the whole subtree before the first Enabled, so a component can rely on
    // the others having been created. A disabled component is created too, but not enabled.
    EXPECT_THAT(TakeCalls(),
                ElementsAre("Parent.Created", "Child.Created", "Disabled.Created", "Parent.Enabled", "Child.Enabled"));
    clock.RunFrame();
    EXPECT_THAT(TakeCalls(), ElementsAre("Parent.Start", "Child.Start", "Parent.Update", "Child.Update"));

    // Disabled is called at once, not with the next frame.
    child.Object().SetActive(false);
    clock.RunFrame();
    EXPECT_THAT(TakeCalls(), ElementsAre("Child.Disabled", "Parent.Update"));
    child.Object().SetActive(true);
    // Only marks the object: it still gets its update in this frame. At the end all Disabled come
    // before the first Destroyed, and the component that was never enabled gets Destroyed alone.
    // The child is not started a second time.
    parent.Destroy();
    EXPECT_FALSE(parent.IsDestroyed());
    clock.RunFrame();
    EXPECT_THAT(TakeCalls(),
                ElementsAre("Child.Enabled", "Parent.Update", "Child.Update", "Parent.Disabled", "Child.Disabled",
                            "Parent.Destroyed", "Child.Destroyed", "Disabled.Destroyed"));
}

TEST_F(SceneTests, WhatHidesItselfWhileItIsCreatedIsNotEnabled)
{
    SceneObject& popup = SceneObject::Create("Popup");
    popup.SetActive(false);
    // Hides the object from within the activation that is just calling it.
    popup.AddComponent<Recorder>().inHook = [&](std::string_view hook) {
        if (hook == "Created")
            popup.SetActive(false);
    };
    Record("Content", &popup);
    popup.SetActive(true);
    // The pass stops there: Content is not reached, and nothing is enabled.
    EXPECT_THAT(TakeCalls(), ElementsAre("Popup.Created"));
    // Takes up what was left. Popup has been created already, so the hook that would hide it does
    // not run again.
    popup.SetActive(true);
    EXPECT_THAT(TakeCalls(), ElementsAre("Content.Created", "Popup.Enabled", "Content.Enabled"));
}

TEST_F(SceneTests, WhatAppearsDuringUpdatesWaitsForTheNextFrame)
{
    Recorder& first = Record("First");
    Recorder& sleeping = Record("Sleeping");
    Recorder& victim = Record("Victim");
    clock.RunFrame();
    sleeping.SetEnabled(false);
    TakeCalls();

    // Acts in the first update of the frame, while the other two are still to come.
    first.inHook = [&](std::string_view hook) {
        if (hook != "Update")
            return;
        Record("New");
        sleeping.SetEnabled(true);
        victim.Object().DestroyNow();
    };
    clock.RunFrame();
    // Creating and enabling happen at once, but updates do not: even Sleeping, which stands after
    // First, has to wait. Victim ends before its turn and gets no update.
    EXPECT_THAT(TakeCalls(), ElementsAre("First.Update", "New.Created", "New.Enabled", "Sleeping.Enabled",
                                         "Victim.Disabled", "Victim.Destroyed"));
    first.inHook = nullptr;
    clock.RunFrame();
    // New is started before any update. Sleeping was started long ago and keeps its place ahead of
    // New.
    EXPECT_THAT(TakeCalls(), ElementsAre("New.Start", "First.Update", "Sleeping.Update", "New.Update"));
}

TEST_F(SceneTests, FixedStepsLateUpdatesAndTheLifeCycleReachComponents)
{
    Stepper& stepper = SceneObject::Create("Stepper").AddComponent<Stepper>();
    clock.RunFrame(0.02);
    EXPECT_THAT(TakeCalls(), ElementsAre("LateUpdate")); // time begins with the first frame
    clock.RunFrame(0.04);
    // 0.04 seconds hold two fixed steps, both run before the late update.
    EXPECT_THAT(TakeCalls(), ElementsAre("FixedStep", "FixedStep", "LateUpdate"));

    // A disabled component still hears of pause, focus and quitting, but gets no updates.
    stepper.SetEnabled(false);
    Application::SetPaused(true);
    Application::SetPaused(false);
    Application::SetFocused(false);
    // An inactive object hears nothing, so the return of the focus is missing from the calls
    // below.
    stepper.Object().SetActive(false);
    Application::SetFocused(true);
    stepper.Object().SetActive(true);
    Application::TellOfQuitting();
    clock.RunFrame();
    EXPECT_THAT(TakeCalls(), ElementsAre("Pause", "Resume", "Blur", "Quit"));
}

TEST_F(SceneTests, AFailingHookIsOneErrorLine)
{
    // The exception must not keep Good from starting, nor Bad from its own later updates.
    Record("Bad").inHook = [](std::string_view hook) {
        if (hook == "Start")
            throw Error("no luck");
    };
    Record("Good");
    TakeCalls();
    clock.RunFrame();
    EXPECT_THAT(TakeCalls(), ElementsAre("Bad.Start", "Good.Start", "Bad.Update", "Good.Update"));
    // The line names the object, the hook and the message.
    EXPECT_THAT(TakeFaults(), ElementsAre(AllOf(HasSubstr("Bad"), HasSubstr("OnStart"), HasSubstr("no luck"))));
}

TEST_F(SceneTests, DestructionTakesEffectAtTheEndOfTheFrameOrAtOnce)
{
    Recorder& marked = Record("Marked");
    Recorder& ended = Record("Ended");
    const Ref<Recorder> markedRef = marked;
    const Ref<SceneObject> endedRef = ended.Object();
    const Ref<Component> child = Record("Child", &ended.Object());

    // Ends the component alone, at the end of the frame. Until then references still reach it, and
    // its object stays.
    marked.Destroy();
    EXPECT_EQ(markedRef, &marked);
    // An object may end itself inside its own hook.
    ended.inHook = [&](std::string_view hook) {
        if (hook == "Update") {
            ended.Object().DestroyNow();
            // A second call has to do no harm.
            ended.Object().DestroyNow();
            // References to the object and to its child are empty at once, although the hook of
            // the component is still running and still uses it.
            EXPECT_FALSE(endedRef);
            EXPECT_FALSE(child);
            EXPECT_FALSE(Ref(ended)) << "also one that is made now";
            // Only Marked is left among the roots.
            EXPECT_EQ(SceneManager::Roots().size(), 1u);
            EXPECT_THROW(ended.Object().AddComponent<Recorder>(), Error);
        }
    };
    clock.RunFrame();
    EXPECT_FALSE(markedRef);
    // Access through an empty reference throws instead of reaching freed memory.
    EXPECT_THROW(markedRef->SetEnabled(true), Error);
    EXPECT_EQ(SceneManager::Find("Marked")->GetComponent<Recorder>(), nullptr);
}

TEST_F(SceneTests, AnObjectMayEndWhileItLeavesItsInactiveParentToSurvive)
{
    SceneObject& parent = SceneObject::Create("Parent");
    parent.SetActive(false);
    Recorder& twin = Record("Twin", &parent);
    // Answers every hook, so one that is called during the destruction asks for the destruction
    // again.
    twin.inHook = [&twin](std::string_view) { twin.Object().DestroyNow(); };
    // Takes Twin out of its inactive parent. It thereby becomes active and is created for the
    // first time, and its hook ends it in the middle of the move.
    twin.Object().SurviveSceneLoads();
    EXPECT_THAT(SceneManager::Roots(), ElementsAre(&parent));
}

TEST_F(SceneTests, ARecycledObjectIsNotTheOneThatReferencesKnew)
{
    struct Pooled : Referable
    {
    } pooled;
    const Ref<Pooled> before = pooled;
    // The memory stays in use, as in a pool, so the address alone cannot tell old from new.
    // References made before are empty from here on, and those made after are valid.
    pooled.EndReferences();
    const Ref<Pooled> after = pooled;
    EXPECT_FALSE(before);
    EXPECT_EQ(after, &pooled);
}

TEST_F(SceneTests, ComponentsAndObjectsAreFound)
{
    SceneObject& root = SceneObject::Create("Root");
    SceneObject& branch = SceneObject::Create("Branch", &root);
    SceneObject& leaf = SceneObject::Create("Leaf", &branch);
    leaf.SetTag("Target");
    auto& low = leaf.AddComponent<Recorder>();
    auto& second = leaf.AddComponent<Recorder>();
    auto& high = root.AddComponent<Stepper>();

    // With two of the same type on one object, the one added first is found.
    EXPECT_EQ(root.GetComponentInChildren<Recorder>(), &low);
    EXPECT_THAT(root.GetComponentsInChildren<Recorder>(), ElementsAre(&low, &second));
    EXPECT_EQ(leaf.GetComponentInParent<Stepper>(), &high);
    // Returns the one that exists and adds none.
    EXPECT_EQ(&leaf.GetOrAddComponent<Recorder>(), &low);
    EXPECT_EQ(root.FindBelow("Branch/Leaf"), &leaf);
    EXPECT_EQ(SceneManager::FindWithTag("Target"), &leaf);

    // Hides everything below as well: searches skip Leaf though it is active itself, unless all
    // objects are asked for.
    branch.SetActive(false);
    EXPECT_EQ(SceneManager::Find("Leaf"), nullptr);
    EXPECT_EQ(SceneManager::FindComponent<Recorder>(), nullptr);
    EXPECT_EQ(SceneManager::FindComponent<Recorder>(ESearch::All), &low);
    // A parent below its own child would close a ring.
    EXPECT_THROW(root.SetParent(&leaf), Error);
}

// Routines.

class Blinker : public Component
{
public:
    int steps = 0;
    int ended = 0;

    // Runs up to its first wait when it is started, so steps is counted before any frame passes.
    Task<> Blink()
    {
        struct Guard // ends with the routine, and needs the component then
        {
            Blinker* owner;
            // Writes to the component, so it may only run while that still exists.
            ~Guard() { ++owner->ended; }
        } guard{this};
        while (true) {
            ++steps;
            co_await NextFrame();
        }
    }
};
ENGINE_RECORD(Blinker);
ENGINE_DESCRIBE(Blinker, "Blinker")
{
    record.Base<Component>();
}

TEST_F(SceneTests, RoutinesEndWithTheirObjectsActivity)
{
    SceneObject& parent = SceneObject::Create("Parent");
    auto& blinker = SceneObject::Create("Blinker", &parent).AddComponent<Blinker>();
    const auto start = [&] { return blinker.StartRoutine([&] { return blinker.Blink(); }); };

    Routine routine = start();
    EXPECT_EQ(blinker.steps, 1);
    blinker.SetEnabled(false); // makes no difference
    clock.RunFrame();
    EXPECT_EQ(blinker.steps, 2);

    // Unlike disabling the component, this ends the routine, even when it is a parent that goes
    // inactive.
    parent.SetActive(false);
    clock.RunFrame();
    EXPECT_EQ(blinker.steps, 2);
    EXPECT_FALSE(routine.IsRunning());
    // On an inactive object a routine does not begin at all: steps stays at 2.
    EXPECT_FALSE(start().IsRunning());
    EXPECT_EQ(blinker.steps, 2);

    parent.SetActive(true);
    routine = start();
    // Stopped after its first step, which made steps 3. The next frame adds nothing.
    blinker.StopRoutine(routine);
    clock.RunFrame();
    EXPECT_EQ(blinker.steps, 3);
    // One routine ended by the inactive parent and one stopped. The one refused never reached its
    // guard.
    EXPECT_EQ(blinker.ended, 2);

    // The routine's locals end before the component's memory does.
    routine = start();
    // The guard writes to the component during the destruction, so the routine has to end first.
    parent.Destroy();
    clock.RunFrame();
    EXPECT_FALSE(routine.IsRunning());
}

TEST_F(SceneTests, ARoutineMayEndItsOwnObject)
{
    auto& blinker = SceneObject::Create("Blinker").AddComponent<Blinker>();
    // The component comes as a parameter because a coroutine keeps its parameters across waits,
    // whereas the captures of a lambda stay in the lambda.
    const auto endSelf = [](Blinker* self) -> Task<> {
        co_await NextFrame();
        self->Object().DestroyNow();
        // Needs the component's memory to last beyond DestroyNow, as long as the routine is
        // running.
        ++self->steps; // goes on up to its next wait
        co_await NextFrame();
        // Reached only if the routine outlived its object. Three frames give it enough time to get
        // here.
        ADD_FAILURE();
    };
    const Routine routine = blinker.StartRoutine([&] { return endSelf(&blinker); });
    clock.RunFrames(3);
    EXPECT_FALSE(routine.IsRunning());
    EXPECT_THAT(SceneManager::Roots(), IsEmpty());
}

}
