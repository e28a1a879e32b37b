/*
 * Plays JSON clips on a small model and checks the pose, the events called and the errors
 * reported. The fixture writes content files, builds them and instantiates the model below an
 * object whose component counts events. Most tests then step a player by hand with exact times, so
 * that each value can be worked out from the clip; a few let the main loop do the stepping.
 * Animated positions are added to the resting pose and scales multiply it.
 */
#include "engine/Error.h"
#include "engine/animation/AnimationComponents.h"
#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/animation/TimelineClip.h"
#include "engine/animation/TimelinePlayer.h"
#include "engine/assets/ContentBuild.h"
#include "engine/formats/Json.h"
#include "engine/render/Input.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/OpacityGroup.h"
#include "engine/ui/UiComponents.h"
#include "engine/world/SpriteRenderer.h"
#include "support/AllocationCounter.h"
#include "support/ManualClock.h"
#include "support/TemporaryDevice.h"

#include <gmock/gmock.h>

namespace {

using namespace engine;
using testing::HasSubstr;
using testing::ThrowsMessage;

// Clip events name an operation, and "Hit" is found here although this component sits on the
// parent of the animated object. onHit lets a test interfere while the event is still being
// called.
struct Listener : Component
{
    void Hit()
    {
        ++hits;
        if (onHit)
            onHit();
    }

    int hits = 0;
    std::function<void()> onHit;
};
ENGINE_RECORD(Listener);
ENGINE_DESCRIBE(Listener, "Listener")
{
    record.Base<Component>();
    record.AddOperation<&Listener::Hit>("Hit");
}

struct Jump : TimelineClip
{
    // Sends the player back to its own start on the first two beginnings and lets it pass on the
    // third, so a timeline with this clip still comes to an end.
    void OnBegin(TimelinePlayer& player) override
    {
        if (++begun < 3)
            player.SetTime(Start());
    }

    int begun = 0;
};
ENGINE_RECORD(Jump);
ENGINE_DESCRIBE(Jump, "Jump")
{
    record.Base<TimelineClip>();
}

std::shared_ptr<const AnimationClip> Clip(std::string_view json)
{
    return std::make_shared<AnimationClip>(AnimationClip::Read(JsonValue(json), "Clip"));
}

class AnimationTest : public testing::Test
{
protected:
    // The components are registered before the template that names them is instantiated, and the
    // files are written before they are built. Animator and ClipPlayer start disabled, so frames
    // do not move them unless a test enables them. Body rests at y 10 with scale 2, the base for
    // the sums in the tests below.
    AnimationTest()
    {
        RegisterUiComponents();
        RegisterAnimationComponents();
        device.WriteContent("assets.json",
                            R"({"rules": [{"files": "ui/*.json", "kind": "template", "address": "{name}"},
                                               {"files": "a/*.json", "kind": "tuning", "address": "A/{name}"}]})");
        device.WriteContent("a/Attack.json", R"({"length": 0.5, "events": {"0.2": "Hit"},
                                                 "tracks": {"Body": {"position.x": [0, 1]}}})");
        device.WriteContent("a/Imp.json", R"({"layers": [1, 0], "clips": {
            "Idle": {"length": 2, "loop": true},
            "Walk": {"length": 1, "loop": true, "events": {"0": "Hit"},
                     "tracks": {"Body": {"position.y": [0, 1, 0], "scale": 3}}},
            "Attack": "A/Attack"}})");
        device.WriteContent("a/Boss.json", R"({"base": "A/Imp", "clips": {"Idle": {"length": 7}}})");
        device.WriteContent("a/Circle.json", R"({"base": "A/Circle"})");
        device.WriteContent("a/Broken.json", R"({"clips": {"Idle": {"tracks": {"Body": {"spin": 1}}}}})");
        device.WriteContent("ui/Imp.json", R"({"components": [
            {"engine.Animator": {"controller": "A/Imp", "enabled": false}},
            {"engine.ClipPlayer": {"clips": ["A/Attack"], "enabled": false}},
            {"engine.TimelinePlayer": {"animation": "A/Attack"}}],
            "children": [{"name": "Body", "position": {"y": 10}, "scale": {"x": 2, "y": 2, "z": 2}}]})");
        BuildContent(device.ContentFolder(), device.Folder() / "server");
        listener = &SceneObject::Create("Actor").AddComponent<Listener>();
        model = &Assets::Instantiate("Imp", &listener->Object());
        animator = model->GetComponent<Animator>();
    }

    Transform& Body() const { return model->FindBelow("Body")->GetTransform(); }

    ManualClock clock;
    TemporaryDevice device;
    Listener* listener;
    SceneObject* model;
    Animator* animator;
};

TEST_F(AnimationTest, AnEventIsCalledOnceWhenTimePassesIt)
{
    animator->Play("Attack");
    for (int step = 1; step <= 40; ++step) {
        animator->Step(0.0166f);
        // Twelve steps reach 0.1992 and the thirteenth 0.2158, so it is the one that passes the
        // event at 0.2. In the same way step 31 reaches 0.5146 and passes the length of 0.5.
        EXPECT_EQ(listener->hits, step >= 13) << step;
        EXPECT_EQ(animator->NormalizedTime() >= 1, step >= 31) << step;
    }
    animator->Play("Attack");
    animator->Step(1);
    EXPECT_EQ(listener->hits, 2);

    listener->hits = 0;
    animator->Play("Walk");
    // An event at 0 is called when time leaves 0, not by a step of no length. Reaching 1.0 begins
    // the next round and calls it again, and a step over a thousand rounds calls it just once.
    for (const auto& [seconds, hits] : {std::pair{0.0f, 0}, {0.5f, 1}, {0.5f, 2}, {0.5f, 2}, {1000.0f, 3}}) {
        animator->Step(seconds);
        EXPECT_EQ(listener->hits, hits) << animator->NormalizedTime();
    }
    EXPECT_TRUE(animator->WillCall("Attack", "Hit"));
    EXPECT_FALSE(animator->WillCall("Idle", "Hit"));
}

TEST_F(AnimationTest, AnEventMayEndTheObjectOrTheState)
{
    // One step of 1 passes both events. After each reaction the second event must be left out,
    // because its state, or even its animator, is no longer there.
    animator->Override("Combo", Clip(R"({"length": 1, "events": {"0.1": "Hit", "0.2": "Hit"}})"));
    // Destroying the model stands last, as the animator goes with it.
    const std::function<void()> reactions[] = {[this] { animator->Play("Idle"); }, [this] { animator->Rebind(); },
                                               [this] { model->DestroyNow(); }};
    for (const auto& reaction : reactions) {
        listener->hits = 0;
        listener->onHit = reaction;
        animator->Play("Combo");
        animator->Step(1);
        EXPECT_EQ(listener->hits, 1);
    }
    clock.RunFrames(2);
}

TEST_F(AnimationTest, PlayActsAtOnce)
{
    EXPECT_EQ(animator->StateName(), "Idle");
    EXPECT_EQ(animator->FirstClipLength(), 2);
    // During a fade the animator already reports the state it is going to, from the very call.
    animator->CrossFade("Attack", 1);
    EXPECT_EQ(animator->StateLength(), 0.5f);
    EXPECT_EQ(animator->NormalizedTime(), 0);
    animator->Step(0.25f);
    // Playing the current state again, or an empty name, does not restart it; only a given start
    // time does.
    animator->Play("Attack");
    animator->Play("");
    EXPECT_EQ(animator->NormalizedTime(), 0.5f);
    animator->Play("Attack", 0, 0.25f);
    animator->SetSpeed(0);
    animator->Step(1);
    EXPECT_EQ(animator->NormalizedTime(), 0.25f);

    int warnings = 0;
    const Subscription listening = Log::Written().Subscribe([&](const LogLine&) { ++warnings; });
    animator->Play("Dance");
    animator->Play("Dance");
    EXPECT_EQ(warnings, 1);
    // An unknown state has no length and counts as finished, so code that waits for its end is not
    // held up.
    EXPECT_EQ(animator->StateLength(), 0);
    EXPECT_GE(animator->NormalizedTime(), 1);
}

TEST_F(AnimationTest, ACalmLoopMovesSeldomUntilThePlayerDoesSomething)
{
    // The curve moves x by one unit per second, so Body's position shows how old the last pose is.
    // The event between two poses must still be called.
    animator->Override("Float", Clip(R"({"length": 8, "loop": true, "calmPace": 5, "events": {"2.05": "Hit"},
                                         "tracks": {"Body": {"position.x": [0, 8]}}})"));
    animator->Play("Float");
    animator->SetEnabled(true);
    const auto countMoves = [this](int frames) {
        int moves = 0;
        for (float last = Body().LocalPosition().x; frames > 0; --frames, last = Body().LocalPosition().x) {
            clock.RunFrame();
            moves += Body().LocalPosition().x != last ? 1 : 0;
        }
        return moves;
    };
    countMoves(100);
    // The 50 frames make one second, in which a calmPace of 5 allows five moves. After 150 frames
    // x should be 3, but the last pose may be up to ten frames, or 0.2, behind.
    EXPECT_EQ(countMoves(50), 5);
    EXPECT_EQ(listener->hits, 1);
    EXPECT_NEAR(Body().LocalPosition().x, 3, 0.21);
    // Input ends the calm, and the pose then follows every frame.
    Input::Queue(KeyEvent{EKey::A, true});
    EXPECT_EQ(countMoves(50), 50);
}

TEST_F(AnimationTest, StatesAndLayersAreMixedOverTheRestingPose)
{
    // The weight of the first layer has no effect: Walk still moves Body in full. At 1.5 the loop
    // is at its middle, which gives y 10 + 1 and scale 2 * 3.
    animator->SetLayerWeight(0, 0);
    animator->Play("Walk");
    animator->Step(1.5f);
    EXPECT_EQ(Body().LocalPosition(), (Vector3{0, 11, 0}));
    EXPECT_EQ(Body().LocalScale().z, 6);

    animator->CrossFade("Attack", 1);
    animator->Step(0.25f);
    // A quarter of the fade is done. Attack, halfway through, gives x 0.5 at weight 0.25; Walk at
    // 1.75 gives y 0.5 at weight 0.75.
    EXPECT_EQ(Body().LocalPosition(), (Vector3{0.25f * 0.5f, 10 + 0.75f * 0.5f, 0}));
    animator->Step(1);
    EXPECT_EQ(Body().LocalPosition(), (Vector3{1, 10, 0}));
    EXPECT_EQ(Body().LocalScale().z, 2);

    // The start time is a fraction of the length. Walk's middle adds 1 to y at half weight, and x
    // keeps the value of the layer below since Walk has no track for it.
    animator->Play("Walk", 1, 0.5f);
    animator->SetLayerWeight(1, 0.5f);
    animator->Step(0);
    EXPECT_EQ(Body().LocalPosition(), (Vector3{1, 10.5f, 0}));

    animator->Rebind();
    EXPECT_EQ(Body().LocalPosition(), (Vector3{0, 10, 0}));
}

TEST_F(AnimationTest, FramesStepItOnlyWhileEnabledAndBecomingActiveStartsItAnew)
{
    animator->Play("Walk");
    clock.RunFrames(5, 0.1);
    EXPECT_EQ(animator->NormalizedTime(), 0);
    animator->SetEnabled(true);
    clock.RunFrames(5, 0.1);
    EXPECT_NEAR(Body().LocalPosition().y, 11, 0.001);

    // Becoming active again starts the first state and restores the resting pose, even when the
    // animator is disabled and no frame would do it.
    for (const bool enabled : {true, false}) {
        animator->SetEnabled(enabled);
        animator->Play("Walk");
        listener->Object().SetActive(false);
        listener->Object().SetActive(true);
        EXPECT_EQ(animator->StateName(), "Idle");
        EXPECT_EQ(Body().LocalPosition().y, 10);
    }
}

TEST_F(AnimationTest, OverridesBelongToOneObject)
{
    Animator& other = *Assets::Instantiate("Imp").GetComponent<Animator>();
    // Replacing the clip of the current state takes effect at once. An override with null still
    // makes the state known.
    animator->Override("Idle", Assets::Load<AnimationClip>("A/Attack"));
    animator->Override("Slot", nullptr);
    EXPECT_EQ(animator->StateLength(), 0.5f);
    EXPECT_TRUE(animator->HasState("Slot"));
    EXPECT_EQ(other.StateLength(), 2);
    EXPECT_FALSE(other.HasState("Slot"));

    // Boss replaces the length of Idle and takes Walk over from its base.
    other.SetController(Assets::Load<AnimationController>("A/Boss"));
    EXPECT_EQ(other.StateLength(), 7);
    EXPECT_TRUE(other.HasState("Walk"));
}

TEST_F(AnimationTest, MovesTheUiFromWhereItIsLaidOut)
{
    SceneObject& icon = SceneObject::Create("Icon");
    Image& image = icon.AddComponent<Image>();
    SceneObject& glow = SceneObject::Create("Glow", &icon);
    ClipPlayer& player = icon.AddComponent<ClipPlayer>();
    player.AddClip(Clip(R"({"length": 1, "tracks": {"Glow": {"active": [false, true]}, ".": {"position": [[0, 0, 0],
        [8, 4, 0]], "size.x": {"0.5": 20}, "opacity": [0, 1], "fill": [1, 0], "color.g": [1, 0]}}})"));
    player.Play();
    EXPECT_FALSE(glow.IsActive());
    // The layout moves the image after Play. The animated offset of (4, 2) is added to the new
    // place, not to the one found when playing began.
    image.GetRect().SetAnchoredPosition({100, 0});
    player.Step(0.5f);
    EXPECT_EQ(image.GetRect().AnchoredPosition(), (Vector2{104, 2}));
    EXPECT_EQ(image.GetRect().SizeDelta(), (Vector2{120, 100}));
    EXPECT_EQ(icon.GetComponent<OpacityGroup>()->Alpha(), 0.5f);
    EXPECT_EQ(image.FillAmount(), 0.5f);
    EXPECT_EQ(image.GetColor(), (Color{1, 0.5f, 1, 1}));
    EXPECT_TRUE(glow.IsActive());
}

TEST_F(AnimationTest, ColoursARendererWithoutTouchingTheSharedMaterialAndStepsItsSprites)
{
    const auto shared = std::make_shared<const Material>(
        "Figure", EPass::Solid, std::vector<Material::Property>{{"_BaseColor", Color::White()}});
    SpriteRenderer& renderer = Body().Object().AddComponent<SpriteRenderer>();
    renderer.SetSharedMaterial(shared);
    // Clip returns a const object, so it is copied before the sprite track is added.
    auto clip = std::make_shared<AnimationClip>(
        *Clip(R"({"length": 1, "tracks": {"Body": {"color": ["#FFFFFF", "#FF0000"], "opacity": [1, 0]}}})"));
    const auto second = std::make_shared<const Sprite>();
    // The curve's values are indexes into the list of sprites: 0 from the beginning and 1 from 0.5
    // on.
    clip->tracks.push_back(
        {"Body", EAnimated::Sprite, {Curve{{{0, 0}, {0.5f, 1}}}}, {std::make_shared<Sprite>(), second}});
    animator->Override("Vanish", clip);
    animator->Play("Vanish");
    animator->Step(0.5f);
    // The renderer shows a tinted material while the shared one stays white, so other users of it
    // would not change colour.
    EXPECT_EQ(renderer.SharedMaterial()->GetColor("_BaseColor"), (Color{1, 0.5f, 0.5f, 0.5f}));
    EXPECT_EQ(shared->GetColor("_BaseColor"), Color::White());
    EXPECT_EQ(renderer.GetSprite(), second);

    animator->Play("Idle");
    animator->Step(0);
    EXPECT_EQ(renderer.SharedMaterial()->GetColor("_BaseColor"), Color::White());
    EXPECT_EQ(renderer.GetSprite(), nullptr);
}

TEST_F(AnimationTest, PlayingAndSteppingAllocateNothing)
{
    // The first step may still allocate, so it is taken before counting begins.
    animator->Step(0);
    const AllocationCounter allocations;
    for (const std::string_view state : {"Walk", "Attack", "Idle"}) {
        animator->CrossFade(state, 0.1f);
        for (int step = 0; step < 20; ++step)
            animator->Step(0.0166f);
    }
    EXPECT_EQ(allocations.Count(), 0u);
    // Twenty steps make 0.332 seconds, enough for Walk's event at 0 and Attack's at 0.2, so the
    // calls themselves are covered by the count.
    EXPECT_EQ(listener->hits, 2);
}

TEST_F(AnimationTest, AClipPlayerRunsPastItsEndAndCanBeSet)
{
    ClipPlayer& player = *model->GetComponent<ClipPlayer>();
    // Setting the time poses the model at once but calls no events; the single hit below comes
    // from playing.
    player.SetTime(player.Length());
    EXPECT_EQ(Body().LocalPosition().x, 1);
    player.Play("Attack");
    player.Step(0.25f);
    EXPECT_TRUE(player.IsPlaying());
    player.Step(0.5f);
    EXPECT_FALSE(player.IsPlaying());
    // Time is not cut off at the length of 0.5, while the pose holds the clip's last values.
    EXPECT_EQ(player.Time(), 0.75f);
    EXPECT_EQ(Body().LocalPosition().x, 1);
    EXPECT_EQ(listener->hits, 1);

    player.Play();
    model->SetActive(false);
    EXPECT_FALSE(player.IsPlaying());
}

TEST_F(AnimationTest, ATimelineJumpsAfterItsStepAndStopsOncePerRun)
{
    TimelinePlayer& player = *model->GetComponent<TimelinePlayer>();
    Jump& jump = model->AddComponent<Jump>();
    jump.SetStart(0.25f);
    int stops = 0;
    const Subscription stopped = player.Stopped().Subscribe([&] { ++stops; });
    player.Play();
    // The step would pass the end, but the jump is carried out after it and leaves the time at
    // 0.25, so the run has not stopped. The following frames begin the clip twice more, and the
    // third time it runs through.
    player.Step(5);
    EXPECT_EQ(jump.begun, 1);
    EXPECT_EQ(player.Time(), 0.25f);
    EXPECT_EQ(stops, 0);
    clock.RunFrames(10, 0.1);
    // The run has already ended by itself, so this Stop must not announce it again.
    player.Stop();
    EXPECT_EQ(jump.begun, 3);
    EXPECT_EQ(stops, 1);
    EXPECT_EQ(Body().LocalPosition().x, 1);

    // Deactivating the object ends a new run, which is announced once as well.
    player.Play();
    model->SetActive(false);
    EXPECT_EQ(stops, 2);
}

TEST_F(AnimationTest, ABrokenFileIsOneErrorThatNamesThePlace)
{
    EXPECT_THAT(
        [] { Assets::Load<AnimationController>("A/Broken"); },
        ThrowsMessage<Error>(HasSubstr(R"(A/Broken: "clips": "Idle": "tracks": "Body": "spin": there is no such)")));
    EXPECT_THAT([] { Assets::Load<AnimationController>("A/Circle"); }, ThrowsMessage<Error>(HasSubstr("needs itself")));
    // Each entry is put behind "length": 1 to make a whole clip with a single mistake. That length
    // is why an event at 2 lies behind the end, and "scale" with "scale.x" would drive the same
    // axis twice.
    const std::pair<std::string, const char*> cases[] = {
        {R"("lenght": 1)", "no such member"},
        {R"("length": -1)", "negative"},
        {R"("events": {"2": "Hit"})", "behind"},
        {R"("tracks": {"A": {"size.z": 1}})", "no such axis"},
        {R"("tracks": {"A": {"scale": []}})", "no values"},
        {R"("tracks": {"A": {"scale": 1, "scale.x": 2}})", "twice"},
        {R"("tracks": {"A": {"scale": [[1, 2]]}})", "3 numbers"},
        {R"("tracks": {"A": {"fill": {"0.5": 1, "0.5": 0}}})", "ascend"},
        {R"("tracks": {"A": {"fill": 1e30}})", "million"},
        {R"("tracks": {"A": {"sprite": "Nowhere"}})", "Nowhere"},
    };
    for (const auto& [member, message] : cases) {
        const std::string json = R"({"length": 1, )" + member + "}";
        EXPECT_THAT([&json] { Clip(json); }, ThrowsMessage<Error>(HasSubstr(message)));
    }
}

}
