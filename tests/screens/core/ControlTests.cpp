/*
 * These tests build single controls from short JSON templates, change their state and check what
 * the scene then shows. The fixture holds a device and a game screen, whose clock moves animations
 * on frame by frame and whose player taps. Make() and MakePicture() turn a fragment of JSON into a
 * live object on that screen. A change of state is either immediate, with SetMode, or takes a
 * given time, with DoSetMode, and several tests depend on that difference.
 */
#include "engine/Clock.h"
#include "engine/assets/Theme.h"
#include "engine/render/Screen.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "screens/core/RecordedSounds.h"
#include "screens/core/SceneObjectExtension.h"
#include "screens/core/controls/CanvasGroupHolder.h"
#include "screens/core/controls/EquipPosImageHolder.h"
#include "screens/core/controls/GradeImageHolder.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/controls/OxImage.h"
#include "screens/core/controls/OxToggle.h"
#include "screens/core/controls/TextHolder.h"
#include "screens/core/fitters/LayoutBuilder.h"
#include "services/device/ScreenEventChecker.h"
#include "support/TestLog.h"
#include "support/game/GameScreen.h"

#include <gmock/gmock.h>

namespace {

using namespace CorvexSDK::Legacy::UI;
using engine::SceneObject;
using testing::ElementsAre;
using enum Tarnwick::EUIDisplayState;

class Controls : public testing::Test
{
protected:
    // The screen is built from the device, so the device has to be declared first; it is also
    // destroyed last.
    const TemporaryDevice device;
    GameScreen screen{device};

    // A warning logged while a control is built or used fails the test, even if the checks pass.
    Controls() { FailOnWarnings(); }

    // On a canvas of its own.
    static SceneObject& Make(const std::string& object)
    {
        // The fragment must be a complete JSON object, because it becomes the only child of the
        // layer. The template goes away on return; the instance made from it stays.
        const engine::Template layer(R"({"Layer": [)" + object + "]}", "Test", engine::LoadPartOrTemplate);
        return layer.Instantiate().Child(0);
    }
    static SceneObject& MakePicture(const std::string& component, const std::string& fields)
    {
        // The component's name is given without its namespace, and the fields without their
        // braces. An empty field list is valid too.
        return Make(R"({"Picture": "", "components": [{"CorvexSDK.Legacy.UI.)" + component + R"(": {)" + fields +
                    "}}]}");
    }
    static engine::Image& ImageOf(const SceneObject& object) { return *object.GetComponent<engine::Image>(); }
    static bool Shows(const SceneObject& object, const std::string& sprite)
    {
        return ImageOf(object).GetSprite() == engine::LoadSprite("Theme:" + sprite);
    }
};

TEST_F(Controls, TextsOfTheThemeReturnToTheirOwnColour)
{
    // The parts differ in their normal colour, so each is compared with the colour it had at the
    // start and not with a common one.
    for (const std::string part : {"Text", "Note", "Heading", "Logo"}) {
        TextHolder& holder = *Make("{\"" + part + "\": \"\"}").GetComponent<TextHolder>();
        const engine::Color normal = holder.Text().GetColor();
        holder.SetMode(NonCondition);
        EXPECT_EQ(holder.Text().GetColor(), holder.LackColor());
        EXPECT_TRUE(holder.Text().OverridesTagColors());
        holder.SetNormal();
        // SetNormal restores the look only. The mode that was set last stays on record.
        EXPECT_EQ(holder.ModeType, NonCondition);
        EXPECT_EQ(holder.Text().GetColor(), normal) << part;
        EXPECT_FALSE(holder.Text().OverridesTagColors());
        SceneObjectExtension::SafeText(engine::Ref(holder), "12");
        EXPECT_EQ(holder.Text().Text(), "12");
    }
    // An empty reference must be accepted and do nothing.
    SceneObjectExtension::SafeText(engine::Ref<TextHolder>(), "12");
}

TEST_F(Controls, ANewStateEndsTheRunningChange)
{
    CanvasGroupHolder& holder = *Make(R"({"Dimmer": ""})").GetComponent<CanvasGroupHolder>();
    holder.DoSetMode(Disable, 1);
    screen.clock.RunFrames(3, 0.1);
    // After 0.3 of 1 second the alpha must be on its way, or the next step would have no running
    // change to end.
    EXPECT_THAT(holder.CanvasGroup().Alpha(), testing::AllOf(testing::Gt(0.4f), testing::Lt(1)));
    holder.DoSetMode(NonCondition, 0);
    // One more second would be enough for the first change to finish. If it still ran, it would
    // overwrite the 0.7 that was set at once.
    screen.clock.RunFrames(10, 0.1);
    EXPECT_FLOAT_EQ(holder.CanvasGroup().Alpha(), 0.7f);
}

TEST_F(Controls, ALookWithoutASpriteKeepsTheImagesUnlessItTakesTime)
{
    // The sprite is among the parts that change, but only the disabled look names one.
    const SceneObject& object =
        MakePicture("ImageHolder", R"("m_parts": {"sprite": true}, "m_disable": {"sprite": "Theme:Lock"})");
    ImageHolder& holder = *object.GetComponent<ImageHolder>();
    holder.SetMode(Disable);
    holder.SetMode(Normal);
    // The normal look has no sprite to offer, so an immediate change leaves the lock in place.
    EXPECT_TRUE(Shows(object, "Lock"));
    holder.DoSetMode(Normal, 1);
    // The timed change takes the sprite away at once: no frame has run since the call.
    EXPECT_EQ(holder.Image().GetSprite(), nullptr);

    // With m_useState off, SetMode must leave the colour alone.
    ImageHolder& unused = *MakePicture("ImageHolder", R"("m_useState": false)").GetComponent<ImageHolder>();
    unused.SetMode(Disable);
    EXPECT_EQ(unused.Image().GetColor(), engine::Color::White());
}

TEST_F(Controls, SpritesGoByGradeAndSlot)
{
    const SceneObject& grade = MakePicture(
        "GradeImageHolder",
        R"("m_grade1Sprite": "Theme:Gem", "m_grade10Sprite": "Theme:Crown", "m_useAwakeSet": true, "m_awakeSetGrade": 10)");
    // The crown shows before any call to SetGrade, since the awake set supplies grade 10 from the
    // start.
    EXPECT_TRUE(Shows(grade, "Crown"));
    for (const int none : {0, 11}) {
        // Grade 1 comes first in each round, so that the empty image after it is a change and not
        // what was left over.
        grade.GetComponent<GradeImageHolder>()->SetGrade(1);
        EXPECT_TRUE(Shows(grade, "Gem"));
        grade.GetComponent<GradeImageHolder>()->SetGrade(none);
        EXPECT_EQ(ImageOf(grade).GetSprite(), nullptr);
    }
    const SceneObject& slot = MakePicture("EquipPosImageHolder", R"("m_boots": "Theme:Boots")");
    slot.GetComponent<EquipPosImageHolder>()->SetEquipPos(Tarnwick::EEquipFilter::Boots);
    EXPECT_TRUE(Shows(slot, "Boots"));
    // All is a filter and not a slot, so no sprite belongs to it and the boots must go.
    slot.GetComponent<EquipPosImageHolder>()->SetEquipPos(Tarnwick::EEquipFilter::All);
    EXPECT_EQ(ImageOf(slot).GetSprite(), nullptr);
}

TEST_F(Controls, TogglesAndShownObjectsSound)
{
    // The recorder has to exist before the objects are made, because a sound event plays as soon
    // as its object appears.
    RecordedSounds sounds;
    const engine::Ref toggle(*Make(R"({"Toggle": ""})").GetComponent<OxToggle>());
    std::vector<bool> values;
    // The subscription is held in a variable to keep the listener connected while the taps arrive.
    const auto listening = SceneObjectExtension::SafeOnClickEvent(toggle, [&values](bool on) { values.push_back(on); });
    screen.clock.RunFrames(1);
    screen.player.Tap(*toggle);
    screen.player.Tap(*toggle);
    EXPECT_THAT(values, ElementsAre(true, false));

    MakePicture("OxSoundEvent", R"("m_audioClipName": "Hum", "m_stopSoundOnDisable": true)").SetActive(false);
    MakePicture("OxSoundEvent", R"("m_audioClipName": "Bell")").SetActive(false);
    EXPECT_THAT(sounds.played, ElementsAre("ToggleOn", "ToggleOff", "Hum", "Bell"));
    // Hum was the third sound played and so has key 3. Bell does not ask to be stopped with its
    // object, so its key is missing here.
    EXPECT_THAT(sounds.stopped, ElementsAre(3));
}

TEST_F(Controls, ThePlainOnesSwellAndHide)
{
    const SceneObject& object = Make(
        R"({"Item": "", "components": [{"engine.OpacityGroup": {}}, {"CorvexSDK.UI.OxImage": {}}, {"CorvexSDK.UI.OxButton": {"m_useButtonScale": true}}]})");
    screen.clock.RunFrames(1);
    screen.player.Tap(object);
    screen.clock.RunFrame(0.03);
    EXPECT_GT(object.GetTransform().LocalScale().x, 1.05f);
    EXPECT_TRUE(object.GetComponent<OxImage>()->Visible());
    object.GetComponent<OxImage>()->SetVisible(false);
    // OxImage hides itself through the opacity group on the same object, which is why the template
    // includes one.
    EXPECT_EQ(object.GetComponent<engine::OpacityGroup>()->Alpha(), 0);
}

TEST_F(Controls, AnImageLoopBeginsAnewWhenShownAgain)
{
    SceneObject& object =
        MakePicture("ImageLoopHolder", R"("m_holdingTime": 0.01, "m_targets": ["Theme:Gem", "Theme:Key"])");
    screen.clock.RunFrame(0.03);
    EXPECT_TRUE(Shows(object, "Gem"));
    screen.clock.RunFrame(0.03);
    EXPECT_TRUE(Shows(object, "Key"));
    object.SetActive(false);
    object.SetActive(true);
    // The first image is back at once, before any frame has run.
    EXPECT_TRUE(Shows(object, "Gem"));
    screen.clock.RunFrames(2, 0.06);
    EXPECT_TRUE(Shows(object, "Gem"));
}

TEST_F(Controls, ColourAndScaleLoopsFollowTheirPeriod)
{
    const std::string colors = R"("fromColor": "#000000", "toColor": "#ffffff", "m_period": )";
    const std::string curve = R"("loopCurve": {"keys": [[0, 1], [1, 3]]}, "period": )";
    const SceneObject& half = MakePicture("ColorLoopHolder", colors + "0.5");
    // A period of zero must leave the object at its starting value: black for the colour, 1 for
    // the scale.
    const SceneObject& stillColor = MakePicture("ColorLoopHolder", colors + "0");
    const SceneObject& growing = MakePicture("ScaleLoopHolder", curve + "2.4");
    const SceneObject& stillScale = MakePicture("ScaleLoopHolder", curve + "0");
    screen.clock.RunFrames(10, 0.06);
    EXPECT_NEAR(ImageOf(half).GetColor().r, 0.5, 0.001);
    screen.clock.RunFrames(10, 0.06);
    EXPECT_NEAR(ImageOf(half).GetColor().r, 0, 0.001);
    // Twenty frames of 0.06 make 1.2 seconds, half of the period of 2.4. Halfway along a curve
    // from 1 to 3 the scale is 2.
    EXPECT_NEAR(growing.GetTransform().LocalScale().y, 2, 0.001);
    EXPECT_EQ(ImageOf(stillColor).GetColor().r, 0);
    EXPECT_EQ(stillScale.GetTransform().LocalScale().y, 1);
}

TEST_F(Controls, FittersFollowTheScreen)
{
    const auto make = [](const std::string& fitter) {
        return engine::LayoutRect::Of(
            Make(R"({"Item": "", "components": [{"engine.LayoutOptions": {"ignored": true}}, )" + fitter + "]}"));
    };
    const engine::LayoutRect* scaled = make(R"({"CorvexSDK.Legacy.UI.UISafeArea_Scale": {}})");
    const engine::LayoutRect* box = make(R"({"Tarnwick.UI.LetterBox": {"m_fixedRect": [900, 1000]}})");
    const engine::LayoutRect* safe = engine::LayoutRect::Of(Make(R"({"SafeArea": ""})"));
    // The fixed size is 900 by 1000, but the window is only 720 wide. The width is cut to fit and
    // the height stays.
    EXPECT_EQ(box->Size(), (engine::Vector2{720, 1000}));

    // The safe area leaves out 96 of 960 at the top. The remaining 864 are 0.9 of the height,
    // which is both the scale and the upper anchor expected below.
    engine::Screen::SetWindow({720, 960}, {0, 96, 720, 864});
    screen.clock.RunFrames(2);
    EXPECT_FLOAT_EQ(scaled->LocalScale().x, 0.9f);
    EXPECT_EQ(safe->AnchorMin(), (engine::Vector2{0, 0}));
    EXPECT_EQ(safe->AnchorMax(), (engine::Vector2{1, 0.9f}));

    engine::Screen::SetWindow({720, 1600});
    screen.clock.RunFrames(2);
    // The taller window brings the upper anchor back to 1, while the scale keeps its 0.9.
    EXPECT_FLOAT_EQ(scaled->LocalScale().x, 0.9f);
    EXPECT_EQ(scaled->AnchorMax().y, 1);
    EXPECT_EQ(box->Size(), (engine::Vector2{720, 1000}));
}

TEST_F(Controls, ALayoutIsBuiltOnceAlsoWhenFilledWhileHidden)
{
    SceneObject& row =
        Make(R"({"Row": [{"Icon": ""}, {"Icon": ""}], "components": [{"Tarnwick.UI.LayoutBuilder": {}}]})");
    auto& builder = *row.GetComponent<Tarnwick::UI::LayoutBuilder>();
    const auto place = [&row] { return row.Child(0).GetTransform().LocalPosition().x; };
    builder.RebuildAndDisable();
    // The children are placed within the call itself; no frame has run yet.
    EXPECT_EQ(place(), -35);
    screen.clock.RunFrames(2);
    row.Child(1).SetActive(false);
    screen.clock.RunFrames(2);
    // Hiding a child would move the other one to the middle if the layout were still at work. It
    // stays at -35 because the builder has switched the layout off.
    EXPECT_EQ(place(), -35);

    row.SetActive(false);
    // Called on a hidden row, the request has to wait until the row is shown. Then only one icon
    // is active, and it lands in the middle, at 0.
    builder.RebuildAndDisable();
    screen.clock.RunFrames(2);
    row.SetActive(true);
    screen.clock.RunFrames(2);
    EXPECT_EQ(place(), 0);
}

}
