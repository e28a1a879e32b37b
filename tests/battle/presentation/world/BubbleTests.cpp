/*
 * Speech bubbles are set for actors in a quiet battle and then judged by their text, their place
 * on the screen and the moment they end. The fixture starts the battle, the tests enter actors and
 * pass steps, and OnlyText reads the label of the first bubble in use; with none in use its at(0)
 * throws.
 */
#include "battle/presentation/world/SpeechBubbleUI.h"
#include "battle/presentation/world/WorldBattle.h"
#include "engine/ui/Label.h"
#include "support/ScreenParts.h"

namespace {

using namespace Tarnwick::UI;
using testing::IsEmpty;
using testing::SizeIs;

class Bubbles : public WorldBattle
{
protected:
    static constexpr const char* Line = "[SPEECH_STAGE_START_TEXT]";

    Bubbles() { battle.StartQuiet(); }

    engine::Label& OnlyText() const { return *InUse<SpeechBubbleUI>().at(0)->GetComponentInChildren<engine::Label>(); }
};

TEST_F(Bubbles, FitTheirTextTrailTheirActorAndReplaceEachOther)
{
    MonsterActor& grunt = Enter();
    UI().SetSpeechBubbleUI({.message = "[SPEECH_STAGE_BOSS_TEXT]", .target = grunt, .FontSize = 60});
    // Names no font size, so the check against 60 below proves that the replaced bubble's size
    // does not stay behind.
    UI().SetSpeechBubbleUI({.message = Line, .target = grunt, .padding = {10, 0}});
    ASSERT_THAT(InUse<SpeechBubbleUI>(), SizeIs(1));
    EXPECT_EQ(OnlyText().Text(), "Here they come!");
    EXPECT_LT(OnlyText().FontSize(), 60);
    EXPECT_NEAR(OnlyText().GetRect().Size().x, OnlyText().PreferredSize(engine::EAxis::Horizontal) + 10, 0.1f);

    const engine::Vector3 before = ScreenPointOf(grunt);
    grunt.MC().SetPosition(grunt.MC().Position() + engine::Vector3{2, 0, 0});
    Pass();
    // One pass covers 35 percent of the way to the actor's new point: if that lies 100 pixels off,
    // the bubble moves by 35. The old point therefore has to be taken before the actor moves.
    const engine::Vector3 expected = engine::Lerp(before, ScreenPointOf(grunt), 0.35f);
    EXPECT_THAT(InUse<SpeechBubbleUI>().at(0)->GetTransform().Position(), IsAt(expected.x, expected.y));
}

TEST_F(Bubbles, StayOnTheScreenAndAboveTheButtons)
{
    // Far to the right, far to the left and below the screen, so the bubble is held in from three
    // sides.
    for (const engine::Vector3 way : {engine::Vector3{30, 0, 0}, {-30, 0, 0}, {4, 0, -30}}) {
        MonsterActor& grunt = Enter(SampleBattle::Grunt, way);
        UI().SetSpeechBubbleUI({.message = Line, .target = grunt});
        const engine::Rect text = OnlyText().GetRect().WorldBounds();
        EXPECT_TRUE(text.x > 0 && text.XMax() < 720 && text.y > 400) << way.x;
        EXPECT_FALSE(IsShown(InUse<SpeechBubbleUI>().at(0)->Object(), "Tail")) << "at nobody";
    }
}

TEST_F(Bubbles, EndByTimeByConditionOrWithTheirActorAndTakeNoOtherAlong)
{
    MonsterActor& grunt = Enter();
    UI().SetSpeechBubbleUI({.message = Line, .target = battle.Player(), .Duration = 0.1f});
    Pass(6);
    EXPECT_THAT(InUse<SpeechBubbleUI>(), SizeIs(1));
    Pass();
    EXPECT_THAT(InUse<SpeechBubbleUI>(), IsEmpty());

    bool hides = false;
    // No duration is given, so only the condition can end this one, even after 300 passes.
    // Releasing the hero's bubble must leave it alone.
    UI().SetSpeechBubbleUI({.message = Line, .target = grunt, .IsHideMethod = [&hides] { return hides; }});
    UI().ReleaseSpeechBubbleUI(battle.Player());
    Pass(300);
    EXPECT_THAT(InUse<SpeechBubbleUI>(), SizeIs(1));
    hides = true;
    Pass();
    EXPECT_THAT(InUse<SpeechBubbleUI>(), IsEmpty());

    UI().SetSpeechBubbleUI({.message = Line, .target = grunt});
    // No pass follows: the bubble has to be gone as soon as its actor is recycled.
    Recycle(grunt);
    EXPECT_THAT(InUse<SpeechBubbleUI>(), IsEmpty());
}

}
