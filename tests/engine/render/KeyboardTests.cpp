/*
 * Plays an input method against two input fields and checks that composed text is neither lost nor
 * entered twice. Compose and Commit hand texts to WindowSystem and run a frame, so that the fields
 * have seen them before a check. Shown reads the label, where the running composition appears,
 * while Text() holds only what has been entered. The tests find the two fields and the button by
 * their order among the screen's children.
 */
#include "engine/Device.h"
#include "engine/render/Window.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiComponents.h"
#include "support/FixedFont.h"
#include "support/TestPlayer.h"
#include "support/WindowSystem.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

// Two fields and a button in a real window, whose player has an input method.
class KeyboardTests : public testing::Test
{
protected:
    KeyboardTests()
    {
        // EXPECT rather than ASSERT, which returns on failure and so cannot stand in a
        // constructor.
        EXPECT_TRUE(Window::Open("Test", {360, 640}));
        Font::SetDefault(std::make_shared<FixedFont>());
        // The template refers to the components by name, so they are registered before it is
        // built.
        RegisterUiComponents();
        const auto field = [](const std::string& name, int y) {
            return R"({"name": ")" + name +
                   R"(", "components": [{"engine.LayoutRect": {"anchoredPosition": {"x": 0, "y": )" +
                   std::to_string(y) + R"(}}}, {"engine.Image": {}}, {"engine.InputField": {"label": ")" + name +
                   R"(/Label"}}], "children": [{"name": "Label", "components": [{"engine.Label": {"fontSize": 20}}]}]})";
        };
        screen = &Template(R"({"components": [{"engine.Canvas": {}}], "children": [)" + field("Name", 0) + "," +
                               field("Word", 200) + R"(, {"name": "Change", "components": [
                               {"engine.LayoutRect": {"anchoredPosition": {"x": 0, "y": -200}}}, {"engine.Image": {}},
                               {"engine.Button": {}}]}]})",
                           "Screen")
                      .Instantiate();
        name = screen->Child(0).GetComponent<InputField>();
        word = screen->Child(1).GetComponent<InputField>();
    }

    void Compose(const std::string& text)
    {
        WindowSystem::Compose(text);
        clock.RunFrame();
    }

    // The input method's last word on it.
    void Commit(const std::string& text)
    {
        // The composition is emptied before its text arrives as typed text, so it does not stand
        // there twice.
        WindowSystem::Compose("");
        WindowSystem::Type(text);
        clock.RunFrame();
    }

    static std::string Shown(InputField& field) { return field.GetComponentInChildren<Label>()->Text(); }

    ManualClock clock;
    WindowSystem system; // before the window
    TestPlayer player{clock};
    SceneObject* screen = nullptr;
    InputField* name = nullptr;
    InputField* word = nullptr;
};

TEST_F(KeyboardTests, WhatIsComposedCountsOnceHoweverTheFieldIsLeft)
{
    const auto press = [](char32_t key) { return [key] { WindowSystem::Key(key, true); }; };
    // Each way ends the composition of 동 by itself, so 홍길 becomes 홍길동 before the late Commit,
    // which must not make it 홍길동동. Backspace takes the composed sign away again, and the comma
    // goes behind it.
    const std::tuple<std::string, std::function<void()>, std::string> ways[] = {
        {"a button", [this] { player.Tap(screen->Child(2)); }, "홍길동"},
        {"the other field", [this] { player.Tap(*word); }, "홍길동"},
        {"the caret moved by a touch", [this] { player.Tap(*name); }, "홍길동"},
        {"Return", press('\r'), "홍길동"},
        {"Backspace", press('\b'), "홍길"},
        {"another window", [] { WindowSystem::Change(WindowSystem::EWindowChange::FocusLost); }, "홍길동"},
        {"a sign that the input method leaves alone",
         [] {
             WindowSystem::Key(',', true);
             WindowSystem::Type(",");
         },
         "홍길동,"},
    };
    for (const auto& [what, leave, expected] : ways) {
        SCOPED_TRACE(what);
        word->SetText("");
        name->SetText("홍길");
        name->Activate();
        Compose("도");
        Compose("동");
        EXPECT_EQ(Shown(*name), "홍길동");
        EXPECT_EQ(name->Text(), "홍길");
        leave();
        Commit("동"); // late, as it comes when a key or a touch has ended the composition
        EXPECT_EQ(name->Text(), expected);
        // Nor may the late text land in the field that the player went to.
        EXPECT_EQ(word->Text(), "");

        word->Activate();
        // Dropping the late text must not outlast it: the same sign composed afresh has to count.
        Compose("동");
        Commit("동");
        EXPECT_EQ(word->Text(), "동") << "typed anew";
    }
}

TEST_F(KeyboardTests, CompositionsCanBeLongGivenUpOrTooMuch)
{
    name->SetText("123");
    name->ActivateAndSelectAll();
    const std::string sentence = "きょうはいいてんきですね"; // more than one event of the usual kind holds
    Compose(sentence);
    // The composition only covers the selected 123: giving it up brings them back, and a commit
    // replaces them.
    EXPECT_EQ(Shown(*name), sentence);
    Compose("");
    EXPECT_EQ(Shown(*name), "123") << "still selected";
    Compose(sentence);
    Commit("今日");
    EXPECT_EQ(name->Text(), "今日");

    name->SetLimit(3);
    // With 2 of 3 signs entered the composition is shown in full, though that makes 4, and the
    // limit cuts on commit. Once the field is full, a composition is not shown at all.
    Compose("はい");
    EXPECT_EQ(Shown(*name), "今日はい") << "may become one sign";
    Commit("はい");
    EXPECT_EQ(name->Text(), "今日は");
    Compose("い");
    EXPECT_EQ(Shown(*name), "今日は");
}

TEST_F(KeyboardTests, InputMethodsHearOfTheKeysOnlyWhileThePlayerWrites)
{
    clock.RunFrame();
    EXPECT_FALSE(WindowSystem::TakesTexts());
    player.Tap(*name);
    EXPECT_TRUE(WindowSystem::TakesTexts());
    // A copy, since the request changes with the typing below.
    const std::optional<Rect> before = Device::Requests().caret;
    player.Type("a");
    EXPECT_GT(Device::Requests().caret->x, before->x);
    player.Tap(*word);
    EXPECT_TRUE(WindowSystem::TakesTexts());
    // Going from field to field keeps the input method on, while leaving for the button turns it
    // off.
    player.Tap(screen->Child(2));
    EXPECT_FALSE(WindowSystem::TakesTexts());
}

}
