/*
 * Checks tweens, which move a value over time, alone and chained into sequences with waits and
 * callbacks. The fixture takes the stepping away from the frame, so that tweens.Step moves time by
 * exact amounts; clock drives them in the one test that gives the takeover back. Callbacks made by
 * Note append to notes, which shows what ran and in which order.
 */
#include "engine/Error.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Image.h"
#include "engine/ui/OpacityGroup.h"
#include "engine/ui/Slider.h"
#include "support/ManualClock.h"

#include <gmock/gmock.h>

namespace {

using namespace engine;
using testing::ElementsAre;

class TweenTest : public testing::Test
{
protected:
    float Scale() const { return transform.LocalScale().x; }
    std::function<void()> Note(std::string text)
    {
        return [this, text] { notes.push_back(text); };
    }

    ManualClock clock;
    Takeover tweens = Tweens::Take();
    SceneObject& object = SceneObject::Create("Object");
    Transform& transform = object.GetTransform();
    std::vector<std::string> notes;
};

TEST_F(TweenTest, TakesItsStartValueAfterTheDelayAndEndsExactlyOnItsTarget)
{
    const Tween tween = Tweens::Scale(transform, 0.3f, 1)
                            .Ease(+[](float time, float start, float change, float duration) {
                                return start + change * (time / duration) * (time / duration);
                            })
                            .Delay(1)
                            .OnComplete(Note("done"))
                            .Start();
    tweens.Step(0.5f);
    transform.SetLocalScale({4.3f, 1, 1});
    // Half a second uses up the delay and half a second is played. The start value is the 4.3 set
    // meanwhile, so the eased value is 4.3 - 4 * 0.25 = 3.3.
    tweens.Step(1);
    EXPECT_FLOAT_EQ(Scale(), 3.3f);
    tweens.Step(9);
    tweens.Step(1);
    // Compared exactly, because start plus change could miss the target by a rounding error.
    EXPECT_EQ(Scale(), 0.3f);
    EXPECT_FALSE(tween.IsPlaying());
    EXPECT_THAT(notes, ElementsAre("done"));

    transform.SetLocalEulerAngles({0, 0, 350});
    Tweens::Rotate(transform, {0, 0, 30}, 1).Start();
    tweens.Step(0.5f);
    // The rotation takes the short way from 350 to 30, over 40 degrees, so halfway is 370, which
    // is 10.
    EXPECT_NEAR(transform.LocalEulerAngles().z, 10, 0.01);
}

TEST_F(TweenTest, EachKindMovesItsOwnValueAndNoOther)
{
    transform.SetLocalPosition({10, 0, 0});
    Transform& child = SceneObject::Create("Child", &object).GetTransform();
    Image& image = SceneObject::Create("Image").AddComponent<Image>();
    OpacityGroup& group = image.Object().AddComponent<OpacityGroup>();
    Slider& slider = SceneObject::Create("Slider").AddComponent<Slider>();
    float number = 2;

    Tweens::Move(child, {20, 2, 0}, 1).With(Tweens::Scale(child, {3, 1, 5}, 1)).Start();
    Tweens::MoveAnchored(image.GetRect(), {40, -20}, 1).Start();
    Tweens::Recolor(image, {0, 1, 0, 1}, 1).Start();
    Tweens::Fade(group, 0, 1).With(Tweens::Slide(slider, 1, 1)).Start();
    Tweens::Number(object, "number", [&] { return number; }, [&](float value) { number = value; }, 4, 1).Start();
    tweens.Step(0.5f);
    // Move aims at a world position: below the parent at x = 10 the target (20, 2, 0) is (10, 2,
    // 0) locally, and half of that is reached.
    EXPECT_EQ(child.LocalPosition(), (Vector3{5, 1, 0}));
    EXPECT_EQ(child.LocalScale(), (Vector3{2, 1, 3}));
    EXPECT_EQ(image.GetRect().AnchoredPosition(), (Vector2{20, -10}));
    EXPECT_EQ(image.GetColor(), (Color{0.5f, 1, 0.5f, 1}));
    EXPECT_THAT((std::array{group.Alpha(), slider.Value(), number}), ElementsAre(0.5f, 0.5f, 3));
    tweens.Step(0.5f);
    EXPECT_EQ(image.GetColor(), (Color{0, 1, 0, 1}));
}

TEST_F(TweenTest, WhatACallbackStartsFirstMovesInTheNextStep)
{
    Sequence().Call([this] { Tweens::Scale(transform, 2, 0).Start(); }).Start();
    tweens.Step(1);
    // Even a tween without duration waits, although time is left in the step that started it.
    EXPECT_EQ(Scale(), 1);
    tweens.Step(0);
    EXPECT_EQ(Scale(), 2);
}

TEST_F(TweenTest, TheFrameStepsThemOnlyWhileNobodyHasTakenThem)
{
    Tweens::Scale(transform, 2, 1).Start();
    clock.RunFrames(5, 0.1);
    EXPECT_EQ(Scale(), 1);
    EXPECT_THROW((void)Tweens::Take(), Error);
    // Giving up the takeover hands the stepping back to the frame.
    tweens = {};
    clock.RunFrames(5, 0.1);
    EXPECT_NEAR(Scale(), 1.5f, 0.001);
}

TEST_F(TweenTest, CompleteRunsAllThatIsLeftAndKillNothing)
{
    const auto start = [this] {
        transform.SetLocalScale(Vector3::One());
        return Tweens::Scale(transform, 3, 1).Call(Note("call")).Wait(1).OnComplete(Note("done")).Start();
    };
    Tween tween = start();
    tweens.Step(0.5f);
    tween.Kill();
    // A killed tween cannot be completed any more, so this leaves the scale at 2 and runs no
    // callback.
    tween.Complete();
    start();
    tweens.Step(0.5f);
    Tweens::KillAll();
    tweens.Step(5);
    EXPECT_EQ(Scale(), 2);
    EXPECT_THAT(notes, ElementsAre());

    start().Complete();
    EXPECT_EQ(Scale(), 3);
    // Complete skips the wait but still runs the callbacks, in their order.
    EXPECT_THAT(notes, ElementsAre("call", "done"));
    EXPECT_EQ(Tweens::Count(), 0u);
}

TEST_F(TweenTest, EndsWithItsTargetOrOwnerButNotWhenHidden)
{
    Referable pooled;
    Tweens::Move(transform, {2, 0, 0}, 1).OwnedBy(pooled).OnComplete(Note("moved")).Start();
    Tweens::Scale(transform, 2, 1).Call([this] { object.DestroyNow(); }).OnComplete(Note("scaled")).Start();
    object.SetActive(false);
    tweens.Step(0.5f);
    // Ending the owner stops the move at 1, while the scale, which has no such owner, goes on to
    // 1.75.
    pooled.EndReferences();
    tweens.Step(0.25f);
    EXPECT_EQ(transform.LocalPosition().x, 1);
    EXPECT_EQ(Scale(), 1.75f);
    // The scale ends and its callback destroys the object, so "scaled" is not noted. The transform
    // must not be read from here on.
    tweens.Step(1);
    clock.RunFrame();
    tweens.Step(1);
    EXPECT_THAT(notes, ElementsAre());
}

TEST_F(TweenTest, ANewTweenTakesOverWhatItMovesAndTheOldOneGoesOn)
{
    Tweens::Scale(transform, 5, 2).OnComplete(Note("old")).Start();
    tweens.Step(0.5f);
    Tweens::Scale(transform, 0, 0.5f).Start();
    tweens.Step(0.25f);
    // The new tween goes from 2 to 0 and is halfway. The old one would have set 2.5, but no longer
    // writes the scale; it just runs on to its callback.
    EXPECT_EQ(Scale(), 1);
    tweens.Step(0.25f);
    tweens.Step(2);
    EXPECT_EQ(Scale(), 0);
    EXPECT_THAT(notes, ElementsAre("old"));
}

TEST_F(TweenTest, APunchSwingsEverLessAndReturnsToWhereTheScaleWasHeading)
{
    Tweens::Punch(transform, Vector3::One(), 1, 4, 0.5f).Start();
    // Four swings of 0.25 seconds peak in their middle. The strength falls by a quarter per swing,
    // and backward swings are halved by the 0.5: +1, -0.75 * 0.5, +0.5, -0.25 * 0.5 around a scale
    // of 1.
    for (const float peak : {2.0f, 0.625f, 1.5f, 0.875f}) {
        tweens.Step(0.125f);
        EXPECT_FLOAT_EQ(Scale(), peak);
        tweens.Step(0.125f);
    }
    EXPECT_EQ(Scale(), 1);

    Tweens::Scale(transform, 2, 1).Start();
    // The second punch interrupts the first, so the aim of 2 has to be passed on from the scale
    // tween through both; returning to the scale found at the tap would leave the object too
    // small.
    for (int tap = 0; tap < 2; ++tap) {
        tweens.Step(0.05f);
        Tweens::Punch(transform, Vector3::One(), 0.1f, 0, 0).Start();
    }
    tweens.Step(0.1f);
    EXPECT_EQ(Scale(), 2);
}

TEST_F(TweenTest, ASequenceCanBePreparedPausedAndRestartedFromItsFirstStartValues)
{
    Tween pop = Tweens::Scale(transform, 3, 1)
                    .With(Tweens::Move(transform, {4, 0, 0}, 2).OnComplete(Note("moved")))
                    .Then(Tweens::Scale(transform, 2, 1))
                    .Prepare();
    tweens.Step(1);
    EXPECT_EQ(Scale(), 1);
    for (int run = 0; run < 2; ++run) {
        pop.Restart();
        EXPECT_EQ(Scale(), 1);
        tweens.Step(0.5f);
        pop.Pause();
        tweens.Step(5);
        EXPECT_EQ(Scale(), 2);
        EXPECT_EQ(transform.LocalPosition().x, 1);
        pop.Resume();
        // This reaches 2.5 seconds. Then waits for the longer move, which ends at 2, so the last
        // scale is halfway from 3 to 2.
        tweens.Step(2);
        EXPECT_EQ(Scale(), 2.5f);
        // The prepared sequence can be restarted even after this, and from its first start values,
        // not from the 2.5 it was stopped at.
        Tweens::KillAll();
    }
    EXPECT_THAT(notes, ElementsAre("moved", "moved"));
}

TEST_F(TweenTest, ACallbackMayRestartItsOwnTweenAndDropItsHandle)
{
    Tween tween;
    int rounds = 0;
    // The third round drops the handle while the callback is still running, so the sequence has to
    // outlive its handle until the callback returns.
    tween = Sequence().Wait(1).OnComplete([&] { ++rounds < 3 ? tween.Restart() : void(tween = {}); }).Start();
    tweens.Step(10);
    // The nine seconds left over are not spent on the restarted run, or more rounds would have
    // passed.
    EXPECT_EQ(rounds, 1);
    tweens.Step(10);
    tween.Complete();
    EXPECT_EQ(rounds, 3);
}

}
