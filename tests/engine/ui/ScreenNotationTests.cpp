/*
 * Writes screens in the JSON notation, loads them as templates and looks at the objects that come
 * out. The fixture keeps a small set of named parts. A screen is stored among them as "Shop", its
 * template asks for the parts it uses by name, and the resulting tree replaces the one shown
 * before. On this tree the tests check short names, messages about mistakes, the filling of a
 * view's members, sizes, and the rules by which a finished screen is judged. Warnings count as
 * failures, so each expected one has to be claimed by its test.
 */
#include "engine/Error.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "engine/scene/reading/TemplatePaths.h"
#include "engine/ui/Button.h"
#include "engine/ui/CheckScreen.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiComponents.h"
#include "support/FixedFont.h"
#include "support/TestLog.h"
#include "support/TestPlayer.h"

#include <gmock/gmock.h>

#include <map>

using namespace engine;
using testing::HasSubstr;

namespace {

// One entry of a list in the view. The test below expects go to be the named object itself, button
// its component, and the others to be found inside it.
struct Tab
{
    std::int32_t number = 0;
    Ref<Button> button;
    Ref<SceneObject> redDot;
    Ref<Label> text;
    Ref<SceneObject> go;
};
ENGINE_RECORD(Tab);
ENGINE_DESCRIBE(Tab, "Tab")
{
    ENGINE_MEMBERS(number, button, redDot, text, go);
}

// The members are found by name, with or without the "m_" and whatever the case of the letters:
// "TITLE" serves m_title and "Hints" serves m_hints.
struct ShopView : Component
{
    Ref<Label> m_title;
    Ref<Label> m_caption;
    Ref<SceneObject> m_close;
    std::vector<Tab> m_tabs;
    std::map<EAxis, Ref<Label>> m_hints;
};
ENGINE_RECORD(ShopView);
ENGINE_DESCRIBE(ShopView, "ShopView")
{
    record.Base<Component>();
    ENGINE_MEMBERS(m_title, m_caption, m_close, m_tabs, m_hints);
}

class ScreenNotation : public testing::Test
{
protected:
    ManualClock clock;
    // Each part may build on another, as Button on Plate, on Box, on Item. The key names the part,
    // and its value is either the new object's name or a list of children. What stands under
    // "takes" gives a short name to a path inside the part, so "text" of a Button ends at the
    // label of its Caption.
    std::map<std::string, std::string> parts{
        {"Item",
         R"({"components": [{"engine.LayoutRect": {"anchorMin": [0, 0], "anchorMax": [1, 1], "sizeDelta": [0, 0]}},
                                    {"engine.LayoutOptions": {}}],
                     "takes": {"size": "engine.LayoutOptions/preferred", "at": "engine.LayoutOptions/at",
                               "offset": "engine.LayoutRect/anchoredPosition"}})"},
        {"Box", R"({"Item": "", "components": [{"engine.StackGroup": {}}]})"},
        {"Row",
         R"({"Item": "", "components": [{"engine.HorizontalGroup": {"sizesWidths": true, "sizesHeights": true}}]})"},
        {"Text",
         R"({"Item": "", "components": [{"engine.Label": {"fontSize": 20, "color": "#ff000080", "takesTouches": false}},
                                                {"engine.PhraseLabel": {}}],
                     "takes": {"text": "engine.Label/text", "wraps": "engine.Label/wraps"}})"},
        {"Plate", R"({"Box": "", "components": [{"engine.Image": {}}]})"},
        {"Button", R"({"Plate": [{"Text": "Caption"}, {"Item": "redDot"}], "components": [{"engine.Button": {}}],
                       "takes": {"text": "Caption/text"}})"},
        {"Popup", R"({"components": [{"engine.Canvas": {}}], "children": [
                        {"Box": "Panel", "children": [{"Box": [{"Text": "Title"}]}, {"Item": "Close"}]}],
                      "takes": {"title": "Title/text", "heading": "Title/name", "close": "Close/name",
                                "children": "Panel/children"}})"}};
    Ref<SceneObject> root;

    ScreenNotation()
    {
        // Comes before anything is loaded, so that no warning slips by.
        FailOnWarnings();
        Font::SetDefault(std::make_shared<FixedFont>());
        // The templates name components by text, so these have to be registered before the first
        // one is loaded.
        RegisterUiComponents();
        ComponentRegister::Add<ShopView>();
    }

    // The template calls back for every part inside it, so this runs once more for each level. The
    // check for an unknown name comes first, because parts[name] would otherwise add an empty text
    // under it.
    std::shared_ptr<const Template> Load(const std::string& name)
    {
        if (!parts.contains(name))
            throw Error("There is no " + name);
        return std::make_shared<Template>(parts[name], name, [this](const std::string& inner) { return Load(inner); });
    }
    // The old screen goes at once and not at the end of a frame, so only one is there to be
    // searched and touched. The frame at the end gives the new one its layout.
    void Show(const std::string& text)
    {
        if (root)
            root->DestroyNow();
        parts["Shop"] = text;
        root = Load("Shop")->Instantiate();
        clock.RunFrame();
    }
    // The text goes into a list on the first line, so each line break before it raises the line
    // number in a message by one.
    void ShowInPopup(const std::string& children) { Show(R"({"Popup": [)" + children + "]}"); }
    // A bare name is searched at any depth and gives the object nearer to the root. A path such as
    // "Row/m_tabs" picks out a deeper one. The result is not checked for null.
    SceneObject& Find(std::string_view path) { return *FindByPath(*root, path); }
    Label& LabelAt(std::string_view path) { return *Find(path).GetComponent<Label>(); }
    Rect AreaOf(std::string_view path) { return LayoutRect::Of(Find(path))->WorldBounds(); }
};

TEST_F(ScreenNotation, ShortNamesReachIntoPartsAlsoAfterARenaming)
{
    // The heading is renamed to "Head" here, but "title" still leads to its text, because the
    // short name belongs to the part. One short name may also stand for several fields.
    parts["Question"] =
        R"({"Popup": [{"Button": ""}], "heading": "Head", "takes": {"both": ["title", "Button/text"]}})";
    // The child given to Question passes through Popup to the Panel. The long path sets a single
    // channel of one label's colour: "#ff000080" becomes 1, 1, 0 with an alpha of 128 / 255, while
    // "Extra" keeps the part's red.
    Show(R"({"Question": [{"Text": "Extra"}], "both": "Buy", "Button/Caption/engine.Label/color/g": 1})");
    EXPECT_EQ(root->Name(), "Shop(Clone)");
    EXPECT_EQ(LabelAt("Head").Text(), "Buy");
    EXPECT_EQ(LabelAt("Caption").Text(), "Buy");
    EXPECT_EQ(LabelAt("Caption").GetColor(), (Color{1, 1, 0, 128 / 255.0f}));
    EXPECT_EQ(LabelAt("Extra").GetColor(), (Color{1, 0, 0, 128 / 255.0f}));
    EXPECT_EQ(Find("Extra").Parent(), &Find("Panel"));
}

TEST_F(ScreenNotation, FaultsNameTheFileAndTheLine)
{
    // Unknown fields and paths only warn, and the screen is still built, so one load reports all
    // three with their lines.
    Show("{\"Popup\": [\n{\"Text\": \"Name\",\n\"txet\": 1, \"Nowhere/text\": 2,\n\"engine.Label/size\": 3}]}");
    EXPECT_FAULTS("Shop, Panel/Name, line 3: unknown field txet", "line 3: nothing at the path Nowhere/text",
                  "line 4: engine.Label: engine.Label has no field size");
    for (const std::string bad : {R"({"Rwo": ""})", R"({"Item": 1})", R"({"Item": "", "size": [1, 2, 3]})",
                                  R"({"Item": "", "at": "Middle"})", R"({"Text": "", "engine.Label/color": "red"})"})
        EXPECT_THAT([&] { ShowInPopup("\n\n" + bad); },
                    testing::ThrowsMessage<Error>(testing::AllOf(HasSubstr("Template Shop"), HasSubstr("line 3"))));
}

TEST_F(ScreenNotation, AViewFindsItsMembersByName)
{
    // The components section fills in only the number and an empty redDot for the first tab. The
    // rest of that tab, and the whole second one, come from the objects named m_tabs.
    Show(R"({"Popup": "", "view": "ShopView", "heading": "TITLE", "close": "m_close", "children": [
        {"Button": "caption"}, {"Row": [{"Button": "m_tabs"}]}, {"Button": "m_tabs"},
        {"Box": "Hints", "children": [{"Text": "Horizontal"}, {"Box": "Vertical", "children": [{"Text": "Inner"}]}]}],
        "components": [{"ShopView": {"m_tabs": [{"number": 7, "redDot": ""}]}}]})");
    const ShopView& view = *root->GetComponent<ShopView>();
    EXPECT_EQ(view.m_title, &LabelAt("TITLE"));
    EXPECT_EQ(view.m_caption, &LabelAt("caption/Caption"));
    EXPECT_EQ(view.m_close, &Find("m_close"));
    ASSERT_EQ(view.m_tabs.size(), 2u);
    EXPECT_EQ(view.m_tabs[0].number, 7);
    // Tabs are taken in the order of the file, so the one inside the row comes first, although the
    // other is nearer to the root.
    EXPECT_EQ(view.m_tabs[0].go, &Find("Row/m_tabs"));
    // Set to "" in the notation, which leaves it empty on purpose. The search by name does not
    // fill it.
    EXPECT_FALSE(view.m_tabs[0].redDot);
    EXPECT_EQ(view.m_tabs[1].button, Find("m_tabs").GetComponent<Button>());
    EXPECT_EQ(view.m_tabs[1].text, &LabelAt("m_tabs/Caption"));
    EXPECT_EQ(view.m_tabs[1].redDot, &Find("m_tabs/redDot"));
    // The object under the key "Vertical" has no label itself, so the one inside it is taken.
    EXPECT_EQ(view.m_hints.at(EAxis::Vertical), &LabelAt("Inner"));
}

// A member is reported when nothing fits it, as with m_title, or when two objects do, as with the
// two texts in m_caption. The empty m_close is given in the file and therefore not reported.
TEST_F(ScreenNotation, AForgottenMemberIsNamed)
{
    // "Title" and "Close" are the part's names, not the file's.
    Show(R"({"Popup": "", "view": "ShopView", "components": [{"ShopView": {"m_close": ""}}], "children": [
        {"Row": "m_caption", "children": [{"Text": ""}, {"Text": ""}]},
        {"Text": "m_tabs", "components": [{"engine.Button": {}}]}, {"Box": "m_hints", "children": [{"Text": "Diagonal"}]}]})");
    EXPECT_FAULTS("Shop, line 1: ShopView: m_title is left empty", "m_caption is left empty",
                  "m_tabs/0/redDot is left empty", "Diagonal is no key of m_hints");
}

TEST_F(ScreenNotation, ObjectsKeepTheSizesAndPlacesThatTheyAskFor)
{
    ShowInPopup(R"({"Row": [{"Item": "Icon", "size": [40, 40]}, {"Text": "Long", "text": "one two three four five"},
                            {"Text": "Corner", "text": "12", "at": "TopRight", "offset": [-5, -5]},
                            {"Box": "Stack", "at": "Left", "children": [{"Item": "Wide", "size": [50, 10]}, {"Item": "", "size": [10, 30]}]}],
                    "at": "BottomLeft", "size": [200, 100]})");
    // The icon keeps its 40 by 40 at the top of the row, and the text without a size gets the
    // remaining 160 and the full height.
    EXPECT_EQ(AreaOf("Icon"), (Rect{0, 60, 40, 40}));
    EXPECT_EQ(AreaOf("Long"), (Rect{40, 0, 160, 100}));
    // Something with "at" stands outside the row's line. Two characters are 20 wide, so with the
    // offset of -5 it begins at 200 - 5 - 20 = 175.
    EXPECT_EQ(AreaOf("Corner"), (Rect{175, 75, 20, 20}));
    // A stack is as wide as its widest child and as high as its highest, 50 by 30, and is centred
    // at (100 - 30) / 2 = 35.
    EXPECT_EQ(AreaOf("Stack"), (Rect{0, 35, 50, 30}));
    EXPECT_EQ(AreaOf("Wide"), (Rect{0, 45, 50, 10}));
    LabelAt("Corner").SetText("1234");
    clock.RunFrame();
    // Tied to the right, a longer text grows to the left: 195 - 40 = 155.
    EXPECT_EQ(AreaOf("Corner"), (Rect{155, 75, 40, 20}));
}

TEST_F(ScreenNotation, ALineShrinksToFitButNotWhileItIsEdited)
{
    ShowInPopup(R"({"Plate": [{"Text": "Line", "wraps": false}], "name": "Field", "size": [100, 40]})");
    Label& label = LabelAt("Line");
    // Ten characters just fill the 100. Twelve would need 120 and shrink to 8 each, which gives 96
    // and not exactly 100. Twenty stop shrinking at 7 each and stick out with 140.
    for (const auto& [length, width] : {std::pair{10, 100.0f}, {12, 96.0f}, {20, 140.0f}}) {
        label.SetText(std::string(static_cast<std::size_t>(length), 'x'));
        EXPECT_FLOAT_EQ(label.TextArea().width, width);
    }

    ShowInPopup(
        R"({"Plate": [{"Text": "Line"}], "size": [100, 40], "components": [{"engine.InputField": {"label": "Line"}}]})");
    TestPlayer player(clock);
    // Typed text goes to the field only after it has been tapped.
    player.Tap(Find("Plate"));
    player.Type(std::string(84, 'x'));
    // All 84 characters keep their full width of 10. The line is wider than its field, and the
    // caret is measured against the line's own edges.
    EXPECT_EQ(LabelAt("Line").TextArea().width, 840);
    EXPECT_EQ(AreaOf("Caret").x, AreaOf("Line").XMax());
    player.Press(EKey::Left);
    EXPECT_EQ(AreaOf("Caret").x, AreaOf("Line").XMax() - 10);
    player.Press(EKey::Home);
    EXPECT_EQ(AreaOf("Caret").x, AreaOf("Line").x);
    // The field changes its size without any input, so the caret has to be placed again by the
    // frame alone.
    LayoutRect::Of(Find("Plate"))->SetSize({300, 90});
    clock.RunFrame();
    EXPECT_EQ(AreaOf("Caret").x, AreaOf("Line").x) << "the caret follows its field";
    EXPECT_EQ(AreaOf("Caret").Center().y, AreaOf("Line").Center().y);
}

TEST_F(ScreenNotation, TheCheckNamesWhatAPlayerWouldFindWrong)
{
    const std::string text = R"({"Text": "First", "text": "Some words"})";
    const std::string button = R"({"Button": "Buy", "size": [100, 50]})";
    // Each case gives the children of a popup and a piece of the expected message, or nothing if
    // the screen is fine. Twelve characters shrink into the width of 100, while eighteen do not.
    // Wrapped text may not exceed its height or break within a word, as "reinforcements" would at
    // a width of 60. What a clip area hides is no fault, nor is text under a plate, since nobody
    // sees it.
    const std::pair<std::string, std::string> cases[] = {
        {R"({"Text": "", "text": "twelve chars", "wraps": false, "size": [100, 20]})", ""},
        {R"({"Text": "Name", "text": "a caption too long", "wraps": false, "size": [100, 20]})",
         "Shop(Clone)/Panel/Name: the text \"a caption too long\" leaves its rectangle"},
        {R"({"Text": "", "text": "three lines of text", "size": [60, 40]})", "leaves its rectangle"},
        {R"({"Text": "", "text": "three reinforcements", "size": [60, 90]})", "cuts a word"},
        {R"({"Text": "", "text": "Far", "at": "Right", "offset": [10, 0]})", "leaves the screen"},
        {R"({"Box": [{"Text": "", "text": "Far", "at": "Right", "offset": [10, 0]}], "components": [{"engine.ClipArea": {}}]})",
         ""},
        {text + R"(, {"Text": "", "text": "Over"})", "lies over that of Shop(Clone)/Panel/First"},
        {text + R"(, {"Plate": [{"Text": "", "text": "Over"}]})", ""},
        {text + R"(, {"Text": "", "text": "Over", "active": false})", ""},
        {R"({"Text": "", "engine.PhraseLabel/phrase": "[UI_NO_TEXT]"})", "shows a key"},
        {R"({"Text": "", "text": "Level {0}"})", "shows a key"},
        {R"({"Text": "", "text": "[PVP] {}"})", ""},
        {button + R"(, {"Plate": "Wall"})", "Buy: the control takes no touches, they go to Wall"},
        {R"({"Button": "", "engine.Image/takesTouches": false})", "takes no touches"},
        {button + R"(, {"Plate": "", "size": [20, 20]})", ""},
        {button + R"(, {"Plate": "", "tag": "Cover"}, {"Plate": ""})", ""},
        {R"({"Box": [{"Button": "", "size": [100, 50], "offset": [0, 200]}], "size": [100, 100], "components": [{"engine.ClipArea": {}}]})",
         ""},
    };
    // The message piece has to be found in the only line reported, so a second, unexpected fault
    // also fails the case.
    for (const auto& [children, fault] : cases) {
        ShowInPopup(children);
        EXPECT_THAT(CheckScreen(*root), fault.empty() ? TestLog::LinesWith({}) : TestLog::LinesWith({fault}))
            << children;
    }
}

}
