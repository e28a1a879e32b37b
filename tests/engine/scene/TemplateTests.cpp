/*
 * Builds scene objects from JSON templates and checks the result: authored fields, references
 * remapped to the new objects, clones, templates nested by address, and scenes exchanged through
 * SceneManager. The fixture's files map plays the asset store, and Load fetches both nested
 * templates and scenes from it. Panel and Slot supply the described members that the JSON fills
 * and a clone copies. Scene loads finish inside clock.RunFrame, so the roots are read after a
 * frame has run.
 */
#include "engine/Error.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/scene/SceneManager.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"

#include <gmock/gmock.h>

#include <map>

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct Slot
{
    std::string label;
    Ref<SceneObject> object;
};
ENGINE_RECORD(Slot);
ENGINE_DESCRIBE(Slot, "Slot")
{
    ENGINE_MEMBERS(label, object);
}

// Holds references directly, in a vector of records and as map values, so that remapping is
// checked at these depths too.
class Panel : public Component
{
public:
    std::string title;
    std::int32_t presses = 0;
    Ref<Transform> pivot;
    Ref<Panel> other;
    AssetReference sprite;
    std::vector<Slot> slots;
    std::map<std::int32_t, Ref<SceneObject>> pages;
    bool wasCreated = false; // not described, so never copied

    void Press() { ++presses; }

private:
    void OnCreated() override { wasCreated = true; }
};
ENGINE_RECORD(Panel);
ENGINE_DESCRIBE(Panel, "Panel")
{
    record.Base<Component>();
    ENGINE_MEMBERS(title, presses, pivot, other, sprite, slots, pages);
    record.AddOperation<&Panel::Press>("Press");
}

class TemplateTests : public testing::Test
{
protected:
    ManualClock clock;
    std::map<std::string, std::string> files;

    TemplateTests()
    {
        Log::SetEnabled(false);
        ComponentRegister::Add<Panel>();
        // The lambda holds this fixture, so the constructor sets the loader anew for each test.
        SceneManager::SetLoader([this](const std::string& address) { return Load(address); });
    }

    std::shared_ptr<const Template> Load(const std::string& address)
    {
        const auto found = files.find(address);
        if (found == files.end())
            throw Error("There is no template " + address);
        return std::make_shared<Template>(found->second, address,
                                          [this](const std::string& nested) { return Load(nested); });
    }
};

// References are paths from the root of the template, not from the object that holds them:
// Button's other is ".", which gives the Panel on the root. The root has no name of its own, so it
// takes Window from the address UI/Window.json.
constexpr const char* Window = R"({
    "tag": "Popup", "layer": 5, "active": false, "position": {"x": 1, "y": 2}, "rotation": {"y": 90},
    "components": [{"Panel": {
        "title": "Shop", "pivot": "Body", "other": "Body/Button", "sprite": "Icons/Shop",
        "slots": [{"label": "First", "object": "Body/Button"}], "pages": {"7": "."}
    }}],
    "children": [
        {"name": "Body", "scale": {"x": 2, "y": 2, "z": 2}, "children": [
            {"name": "Button", "active": false, "components": [{"Panel": {"enabled": false, "other": "."}}]}
        ]}
    ]
})";

TEST_F(TemplateTests, InstancesHaveTheAuthoredFieldsAndReferencesOfTheirOwn)
{
    const Template window(Window, "UI/Window.json");
    for (int instance = 0; instance < 2; ++instance) {
        SceneObject& root = window.Instantiate();
        EXPECT_EQ(root.Name(), "Window(Clone)");
        EXPECT_EQ(root.Tag(), "Popup");
        EXPECT_EQ(root.Layer(), 5);
        EXPECT_TRUE(root.IsActiveInHierarchy()); // whatever was authored
        EXPECT_EQ(root.GetTransform().Position(), (Vector3{1, 2, 0}));
        EXPECT_EQ(root.GetTransform().EulerAngles(), (Vector3{0, 90, 0}));

        SceneObject& body = root.Child(0);
        SceneObject& button = body.Child(0);
        EXPECT_FALSE(button.IsActive());
        const auto& panel = *root.GetComponent<Panel>();
        const auto& inner = *button.GetComponent<Panel>();
        EXPECT_TRUE(panel.wasCreated);
        EXPECT_FALSE(inner.IsEnabled());
        EXPECT_EQ(panel.title, "Shop");
        EXPECT_EQ(panel.sprite.address, "Icons/Shop");
        EXPECT_EQ(panel.pivot, &body.GetTransform());
        EXPECT_EQ(panel.other, &inner);
        EXPECT_EQ(panel.slots.at(0).object, &button);
        EXPECT_EQ(panel.pages.at(7), &root);
        EXPECT_EQ(inner.other, &panel);
    }
    EXPECT_NO_FAULTS();
}

TEST_F(TemplateTests, ACloneCopiesTheActiveFlagAndKeepsReferencesToTheOutside)
{
    // The template is a temporary that is gone after this statement; the instance has to live on
    // without it.
    SceneObject& original = Template(Window, "UI/Window.json").Instantiate();
    auto& outside = SceneObject::Create("Outside").AddComponent<Panel>();
    original.GetComponent<Panel>()->other = outside;
    original.GetComponent<Panel>()->title = "Changed";
    original.SetActive(false);

    SceneObject& parent = SceneObject::Create("Parent");
    SceneObject& clone = original.Clone(&parent);
    EXPECT_EQ(clone.Name(), "Window(Clone)(Clone)");
    EXPECT_EQ(clone.Parent(), &parent);
    EXPECT_FALSE(clone.IsActive());
    auto& panel = *clone.GetComponent<Panel>();
    // The original has wasCreated set, so false here shows two things: the field was not copied,
    // and OnCreated has not run because the clone is inactive.
    EXPECT_FALSE(panel.wasCreated);
    EXPECT_EQ(panel.title, "Changed");
    // The outside object is not part of the copied tree, so the clone shares it, whereas pivot
    // below moves to the clone's own Body.
    EXPECT_EQ(panel.other, &outside);
    EXPECT_EQ(panel.pivot, &clone.Child(0).GetTransform());

    EXPECT_TRUE(panel.Invoke("Press"));
    EXPECT_FALSE(panel.Invoke("Kick"));
    EXPECT_EQ(panel.presses, 1);
}

TEST_F(TemplateTests, TemplatesWithinTemplatesAreChangedByName)
{
    files["UI/Window.json"] = Window;
    // First changes its nested Window by name: the Panel entry alters the one already there, Body
    // matches and is altered, and Extra matches nothing and is added. That makes two children, not
    // three.
    const Template screen(R"({"name": "Screen", "children": [
        {"name": "First", "template": "UI/Window.json", "components": [{"Panel": {"title": "Bank"}}], "children": [
            {"name": "Body", "tag": "Changed"}, {"name": "Extra"}
        ]},
        {"template": "UI/Window.json"}
    ]})",
                          "UI/Screen.json", [this](const std::string& address) { return Load(address); });
    SceneObject& root = screen.Instantiate();
    SceneObject& first = root.Child(0);
    EXPECT_EQ(first.Name(), "First");
    // Window is authored as inactive, but that flag of its root does not carry over to a nested
    // object either.
    EXPECT_TRUE(first.IsActive());
    EXPECT_EQ(first.ChildCount(), 2u);
    EXPECT_EQ(first.FindBelow("Body")->Tag(), "Changed");
    const auto& panel = *first.GetComponent<Panel>();
    EXPECT_EQ(panel.title, "Bank");
    EXPECT_EQ(panel.other, first.FindBelow("Body/Button")->GetComponent<Panel>());
    EXPECT_EQ(root.Child(1).Name(), "Window");

    // Loading Loop asks the loader for Loop again, so it has to end in an Error and not in endless
    // recursion.
    files["Loop"] = R"({"children": [{"template": "Loop"}]})";
    EXPECT_THROW(Load("Loop"), Error);
}

TEST_F(TemplateTests, FaultsAreOneWarningEachOrFailTheTemplate)
{
    const Template faulty(R"({"children": [{"name": "Part", "colour": 1, "components": [
        {"Unheard": {}}, {"Panel": {"titel": "x", "pivot": "Nowhere", "other": "Part/Bare", "title": "read"}}
    ], "children": [{"name": "Bare"}]}]})",
                          "UI/Faulty");
    // The warnings come from constructing the template, before anything is instantiated, and
    // follow the order of the text. Part/Bare does exist but has no Panel, so other cannot refer
    // to it.
    EXPECT_THAT(TakeFaults(),
                ElementsAre(AllOf(HasSubstr("UI/Faulty, Part"), HasSubstr("colour")), HasSubstr("Unheard"),
                            HasSubstr("titel"), HasSubstr("Nowhere"), HasSubstr("Part/Bare")));
    const auto& panel = *faulty.Instantiate().GetComponentInChildren<Panel>();
    EXPECT_FALSE(panel.pivot);
    EXPECT_FALSE(panel.other);
    EXPECT_EQ(panel.title, "read");

    for (const char* text : {"", "[]", R"({"children": {}})", R"({"components": [{"Panel": {"presses": "many"}}]})",
                             R"({"components": ["Panel"]})", R"({"children": [{"template": "Missing"}]})"}) {
        try {
            Load((files["UI/Bad"] = text, "UI/Bad"));
            ADD_FAILURE() << text;
        } catch (const Error& error) {
            // This holds for the missing nested template too, whose own error names just Missing;
            // the outer address has to be added on the way out.
            EXPECT_THAT(error.what(), HasSubstr("UI/Bad"));
        }
    }
}

// Scenes.

TEST_F(TemplateTests, ScenesReplaceEachOtherOrStandSideBySide)
{
    // The children of the template's root become the roots of the scene, so Logo and Hidden are
    // listed and no object named Title.
    files["Title"] = R"({"children": [{"name": "Logo", "components": [{"Panel": {"pivot": "Logo/Glow"}}],
                                       "children": [{"name": "Glow"}]}, {"name": "Hidden", "active": false}]})";
    files["Lobby"] = R"({"children": [{"name": "Desk"}]})";
    files["Stage"] = R"({"children": [{"name": "Floor"}]})";
    // Sets the indices for Load: 0 is Title and 1 is Lobby. Stage is not in the list and is loaded
    // by its address.
    SceneManager::SetScenes({"Title", "Lobby"});
    std::vector<std::string> loaded;
    const Subscription loading = SceneManager::SceneLoaded().Subscribe([&](const std::string& name) {
        loaded.push_back(name);
        EXPECT_NE(SceneManager::Roots().size(), 0u);
    });
    const auto rootNames = [] {
        std::vector<std::string> names;
        for (const SceneObject* root : SceneManager::Roots())
            names.push_back(root->Name());
        return names;
    };

    // Kept starts below Before, which goes with the first load; Kept survives and ends up as a
    // root itself.
    SceneObject& kept = SceneObject::Create("Kept", &SceneObject::Create("Before"));
    kept.SurviveSceneLoads();
    const Task<> title = SceneManager::Load(0);
    EXPECT_FALSE(title.IsDone());
    clock.RunFrame();
    EXPECT_TRUE(title.IsDone());
    EXPECT_THAT(rootNames(), ElementsAre("Logo", "Hidden", "Kept"));
    EXPECT_EQ(SceneManager::Find("Logo")->GetComponent<Panel>()->pivot, &SceneManager::Find("Glow")->GetTransform());

    SceneManager::Load("Stage", ESceneLoad::Beside).Forget();
    clock.RunFrame();
    // Both loads wait for the same frame and run in order: Lobby replaces Title and the first
    // Stage, then a new Stage is put beside it.
    SceneManager::Load(1).Forget();
    SceneManager::Load("Stage", ESceneLoad::Beside).Forget();
    clock.RunFrame();
    EXPECT_THAT(rootNames(), ElementsAre("Desk", "Floor", "Kept"));
    SceneManager::Unload("Stage").Forget();
    clock.RunFrame();
    EXPECT_THAT(rootNames(), ElementsAre("Desk", "Kept"));
    EXPECT_FALSE(SceneManager::IsLoaded("Stage"));
    EXPECT_THAT(loaded, ElementsAre("Title", "Stage", "Lobby", "Stage"));

    // A load that fails logs a fault and leaves the current scene standing.
    SceneManager::Load("Missing").Forget();
    clock.RunFrame();
    EXPECT_FAULTS("Missing");
    EXPECT_THAT(rootNames(), ElementsAre("Desk", "Kept"));
}

}
