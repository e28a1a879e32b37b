/*
 * Exercises the kit's building blocks for components: two kinds of singleton, routines kept in a
 * holder, and dictionaries filled from templates. The small classes at the top exist only to be
 * driven by the tests. The manual clock decides when a frame passes, which is when waiting
 * routines go on and deferred destruction takes effect.
 */
#include "engine/scene/ComponentRegister.h"
#include "engine/scene/Template.h"
#include "kit/core/AnchoredSingleton.h"
#include "kit/core/AuthoredDictionary.h"
#include "kit/core/Singleton.h"
#include "kit/core/UtilRoutine.h"
#include "support/ManualClock.h"

#include <gtest/gtest.h>

#include <string>

namespace {

using engine::SceneObject;

class Watcher : public CorvexSDK::Legacy::AnchoredSingleton<Watcher>
{
};
ENGINE_RECORD(Watcher);
ENGINE_DESCRIBE(Watcher, "Game.Watcher")
{
    record.Base<engine::Component>();
}

class Hub : public CorvexSDK::Legacy::Singleton<Hub>
{
public:
    int created = 0;

private:
    // The base class makes the instance, so it needs access to the private constructor.
    friend Singleton;
    Hub() = default;
    void OnCreateInstance() override { ++created; }
};

class Panel : public engine::Component
{
public:
    CorvexSDK::AuthoredDictionary<std::int32_t, engine::Ref<SceneObject>> slots;
    std::string log;

    // Writes once as soon as it is started and once more for each frame, until someone stops it.
    // The text is taken by value because the coroutine outlives the call that passed it.
    engine::Task<> Write(std::string text)
    {
        while (true) {
            log += text;
            co_await engine::NextFrame();
        }
    }
};
ENGINE_RECORD(Panel);
ENGINE_DESCRIBE(Panel, "Panel")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(slots);
}

class KitComponents : public testing::Test
{
protected:
    ManualClock clock;
};

TEST_F(KitComponents, AnAnchoredSingletonIsMadeAtFirstUse)
{
    EXPECT_FALSE(Watcher::HasInstance());
    Watcher& first = Watcher::Instance();
    EXPECT_EQ(&Watcher::Instance(), &first);
    EXPECT_EQ(first.Object().Name(), "(singleton) Game.Watcher");

    SceneObject& other = SceneObject::Create("Other");
    // Destroying a component that isn't the registered instance must not clear the registration.
    other.AddComponent<Watcher>().DestroyNow();
    EXPECT_EQ(&Watcher::Instance(), &first);
    Watcher& replacement = other.AddComponent<Watcher>();
    // After this the old instance may go, object and all, without taking the replacement's place
    // away.
    Watcher::RegisterInstance(replacement);
    first.Object().DestroyNow();
    EXPECT_EQ(&Watcher::Instance(), &replacement);

    other.SetParent(&SceneObject::Create("Top"));
    const engine::Ref<SceneObject> top = other.Root();
    // Deletes the whole tree from its root, so "Top" goes too. This waits for the frame, and until
    // then the instance still counts as present.
    Watcher::DeleteInstance();
    EXPECT_TRUE(Watcher::HasInstance());
    clock.RunFrame();
    EXPECT_FALSE(Watcher::HasInstance());
    EXPECT_FALSE(top);
}

TEST_F(KitComponents, APlainSingletonIsMadeAtFirstUse)
{
    EXPECT_FALSE(Hub::HasInstance());
    EXPECT_EQ(Hub::Instance().created, 1);
    EXPECT_EQ(&Hub::Instance(), &Hub::Instance());
    Hub::DeleteInstance();
    EXPECT_FALSE(Hub::HasInstance());
}

TEST_F(KitComponents, OnlyTheLatestRoutineOfAHolderRuns)
{
    Panel& panel = SceneObject::Create("Panel").AddComponent<Panel>();
    engine::Routine holder;
    UtilRoutine::PlayRoutine(holder, [&] { return panel.Write("a"); }, panel);
    clock.RunFrame();
    // Starting "b" stops "a", so the next frame adds only one letter.
    UtilRoutine::PlayRoutine(holder, [&] { return panel.Write("b"); }, panel);
    clock.RunFrame();
    EXPECT_EQ(panel.log, "aabb");
    UtilRoutine::ClearRoutine(holder, panel);
    clock.RunFrame();
    panel.Object().SetActive(false);
    // On an inactive object the routine doesn't even start, or "c" would be logged at once.
    UtilRoutine::PlayRoutine(holder, [&] { return panel.Write("c"); }, panel);
    clock.RunFrame();
    EXPECT_EQ(panel.log, "aabb");

    panel.Object().SetActive(true);
    engine::Routine kept;
    // This form takes the holder and hands it back. Both routines write when started, but only "e"
    // lives on to the next frame.
    for (const char* text : {"d", "e"})
        kept = UtilRoutine::PlayRoutine(std::move(kept), [&] { return panel.Write(text); }, panel);
    EXPECT_EQ(panel.log, "aabbde");
    clock.RunFrame();
    EXPECT_EQ(panel.log, "aabbdee");
    kept = UtilRoutine::ClearRoutine(std::move(kept), panel);
    clock.RunFrame();
    EXPECT_EQ(panel.log, "aabbdee");
}

TEST_F(KitComponents, AuthoredDictionariesBelongToTemplates)
{
    // The template names the component as text, so the type must be registered before it is
    // instantiated.
    engine::ComponentRegister::Add<Panel>();
    const engine::Template authored(R"({
        "components": [{"Panel": {"slots": {"7": "Left", "2": "Right"}}}],
        "children": [{"name": "Left"}, {"name": "Right"}]
    })",
                                    "Panel");
    const Panel& panel = *authored.Instantiate().GetComponent<Panel>();
    std::string slots;
    for (const auto& [key, object] : panel.slots)
        slots += std::to_string(key) + object->Name();
    // Entries keep their authored order and aren't sorted by key. The names "Left" and "Right"
    // have become references to the children.
    EXPECT_EQ(slots, "7Left2Right");
}

}
