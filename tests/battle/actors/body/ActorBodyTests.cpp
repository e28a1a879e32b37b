/*
 * Checks what is seen of an actor: its switches, visibility, materials, bones and weapon. The
 * fixture adds parts to the figure templates and constants to the tuning before a test calls
 * Start, and its helpers then read the state off the renderers themselves. Actors and weapons are
 * pooled, so several tests take the same object through a second life and check that nothing of
 * the first is left on it.
 */
#include "battle/actors/ActorBench.h"
#include "battle/actors/body/ActorAnimationPreloader.h"
#include "battle/actors/body/BoneController.h"
#include "battle/actors/body/RendererController.h"
#include "battle/actors/body/SwitcherController.h"
#include "battle/actors/body/Weapon.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/pools/IObjectPool.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/ParticleSystem.h"
#include "engine/world/Renderer.h"
#include "gamedesign/tuning/InGameConstants.h"

namespace {

using engine::Quaternion;

// Every figure has a "Body" with a "Head", and "Sparks".
class ActorBodyTest : public ActorBench
{
protected:
    // Runs before a test calls Start, so each hero, grunt and boss is built with these parts. Head
    // sits one unit ahead of Body, the place that the bone tests expect it to return to.
    ActorBodyTest()
    {
        for (const char* figure : {"templates/Hero.json", "templates/Grunt.json", "templates/Boss.json"}) {
            battle.stage.Replace(figure, R"({"name": "Root"})",
                                 R"({"name": "Root", "children": [
                {"name": "Body", "components": [)" +
                                     Mesh() + R"(], "children": [
                    {"name": "Head", "position": {"z": 1}, "components": [)" +
                                     Mesh() + R"(]}]},
                {"name": "Sparks", "components": [{"engine.ParticleSystem": {"duration": 100}},
                    {"engine.ParticleRenderer": {"mesh": "Effects:Spark", "materials": ["Materials/Plain"]}}]}]})");
        }
        battle.stage.Write("templates/Club.json",
                           R"({"components": [{"Weapon": {}}], "children": [{"name": "Knob", "components": [)" +
                               Mesh() + "]}]}");
        // The additions go in at the head of the object, before the constants already there. Green
        // for invincibility lets a test tell it from the colour of a hit.
        battle.stage.Replace("tuning/InGameConstants.json", "{", R"({"InvincibleColor": {"r": 0, "g": 1, "b": 0},
            "PetrificationMatAddress": "Materials/Stone", "ParticlePetrificationMatAddress": "Materials/Stone",
            "PlayerWeaponFadeInDissolveTime": 0.5,)");
    }

    // The mesh lists two materials, so that a test can see which of them an actor ends up wearing.
    static std::string Mesh()
    {
        return R"({"engine.MeshRenderer":
            {"mesh": "Imp:Body", "materials": ["Materials/Figure", "Materials/FigureOutgame"]}})";
    }
    // The bone must exist and carry a renderer; nothing here checks for null.
    static engine::Renderer& Part(Actor& actor, std::string_view name = "Body")
    {
        return *actor.FindBone(name)->GetComponent<engine::Renderer>();
    }
    static float ValueOf(Actor& actor, std::string_view property, std::string_view part = "Body")
    {
        return Part(actor, part).SharedMaterial()->GetFloat(property);
    }
    static engine::Color RimOf(Actor& actor) { return Part(actor).SharedMaterial()->GetColor("_RimColor"); }
    // The stone material has a _Paint property and the figure's own material has not, so its
    // presence tells them apart.
    static bool IsStone(Actor& actor, std::string_view part = "Body")
    {
        return Part(actor, part).SharedMaterial()->HasProperty("_Paint");
    }
    // The pool may hand back a used club, so Init has to follow each Spawn. The club hangs from
    // the hero's Head, which lets FindBone on the hero reach its Knob.
    Weapon& TakeClub()
    {
        Weapon& club = *GameLogicHandler::ObjectPool().Spawn<Weapon>("Club", {}, {}, Hero().FindBone("Head"));
        club.Init();
        return club;
    }
};

TEST_F(ActorBodyTest, ASwitchObeysTheStrongestWhoHoldsIt)
{
    using enum EPrioirty;
    // Logic is stronger than Function, and Function than ActionEvent. The fifth request is refused
    // because Logic holds the switch, yet it does give up Function's hold: otherwise the seventh,
    // from the weaker ActionEvent, could not be granted after Logic has let go in the sixth.
    const struct
    {
        EPrioirty priority;
        bool state, isUndo;
        bool isGranted, isOn;
    } requests[] = {{ActionEvent, false, false, true, false}, {Function, true, false, true, true},
                    {Logic, false, false, true, false},       {ActionEvent, true, false, false, false},
                    {Function, true, true, false, false},     {Logic, true, true, true, true},
                    {ActionEvent, false, false, true, false}};
    Start();
    MonsterActor& grunt = Enter();
    for (const auto& each : requests) {
        // Names the row by its index when a check fails.
        SCOPED_TRACE(&each - requests);
        EXPECT_EQ(grunt.SC().TrySetSwitch({ESwitcherType::EnableCollider, each.state, each.priority, each.isUndo}),
                  each.isGranted);
        EXPECT_EQ(grunt.MC().Collider().IsEnabled(), each.isOn);
    }

    grunt.SC().TrySetSwitch({ESwitcherType::EnableCollider, false, Logic});
    // Logic had just taken the switch, so releasing Function clears the stronger hold as well.
    // ActionEvent's, left by the last row, remains and keeps the collider off.
    grunt.SC().ReleasePriority(ESwitcherType::EnableCollider, Function);
    EXPECT_EQ(grunt.SC().GetTopPriority(ESwitcherType::EnableCollider), ActionEvent);
    EXPECT_FALSE(grunt.MC().Collider().IsEnabled());

    // EOE is no usable switch or priority: either one is refused and leaves its own message.
    EXPECT_FALSE(grunt.SC().TrySetSwitch({ESwitcherType::EOE, true, Logic}));
    EXPECT_FALSE(grunt.SC().TrySetSwitch({ESwitcherType::Visible, true, EOE}));
    EXPECT_FAULTS("Invalid type", "Invalid priority");
}

TEST_F(ActorBodyTest, APartHiddenByNameIsShownOnlyByNameOrInTheNextLife)
{
    Start();
    MonsterActor& grunt = Enter();
    // Hides Head by name, a hold of its own next to the one on the whole figure.
    grunt.SC().TrySetSwitch({ESwitcherType::ObjectHide, false, EPrioirty::Function, false, "Head"});
    grunt.SetVisibleAllAndLock(false, false, false);
    EXPECT_FALSE(Part(grunt).IsEnabled());
    grunt.SetVisibleAllAndLock(true, false, false);
    EXPECT_TRUE(Part(grunt).IsEnabled());
    EXPECT_FALSE(Part(grunt, "Head").IsEnabled());

    // The pooled object begins its next life with Head shown again, though nobody undid the
    // hiding.
    Reincarnate(grunt);
    EXPECT_TRUE(Part(grunt, "Head").IsEnabled());

    // While all is hidden, as a hero is before its entrance.
    grunt.SetVisibleAll(false, false, false);
    grunt.SetVisibleAndLock("Head", true);
    // Showing a part by name does not lift it out of a figure that is hidden as a whole.
    EXPECT_FALSE(Part(grunt, "Head").IsEnabled());
    grunt.SetVisibleAndLock("Head", false);
    grunt.SetVisibleAll(true, false, false);
    // The order does not matter: a part hidden by name while all was hidden stays so when all is
    // shown.
    EXPECT_FALSE(Part(grunt, "Head").IsEnabled());
}

TEST_F(ActorBodyTest, AHitFlashesOnItsVictimAloneUnlessItIsInvincibleOrSmallFry)
{
    Start();
    MonsterActor& boss = EnterBoss();
    // A second boss of the same template, to show that the flash is not written to a material the
    // two share.
    MonsterActor& bystander = Enter({5, 0, -10}, SampleBattle::Boss);
    MonsterActor& grunt = Enter({-5, 0, -10});
    const engine::Color flash = Logic().InGameConstants().HitColor;

    Hurt(boss, nullptr, 1);
    Hurt(grunt, nullptr, 1);
    EXPECT_EQ(RimOf(boss), flash);
    EXPECT_EQ(RimOf(bystander), engine::Color::Black());
    EXPECT_EQ(RimOf(grunt), engine::Color::Black());

    boss.SetInvincible(true, true);
    // Invincibility takes over the rim while it lasts, and the flash beneath it goes on
    // afterwards.
    EXPECT_EQ(RimOf(boss), (engine::Color{0, 1, 0}));
    boss.SetInvincible(false, true);
    // A quarter second is over at the sixteenth step, 16 x 0.0166 = 0.27. The excess is not
    // carried over, so eight steps later the next stretch stands at 8 x 0.0166 / 0.25 = 0.53.
    Step(16 + 8);
    EXPECT_EQ(RimOf(boss), flash);
    EXPECT_NEAR(ValueOf(boss, "_RimMax"), 8 * StepTime / 0.25f, 0.001);
    Step(8);
    EXPECT_EQ(ValueOf(boss, "_RimMin"), 2);
}

TEST_F(ActorBodyTest, StoneAndDissolveLastNoLongerThanItsLife)
{
    Start();
    MonsterActor& grunt = Enter();
    auto& sparks = *grunt.FindBone("Sparks")->GetComponent<engine::ParticleSystem>();
    sparks.Play();
    grunt.RC().SetMaterialState(EMaterialState::Dissolve, true);
    Step(30);
    // The value grows by one a second: 30 steps make 0.498.
    EXPECT_NEAR(ValueOf(grunt, "_DissolveValue"), 30 * StepTime, 0.001);
    grunt.RC().SetMaterialState(EMaterialState::Petrification, true);
    // The particles turn to stone too, through a material address of their own, and stop playing.
    EXPECT_TRUE(IsStone(grunt) && IsStone(grunt, "Sparks"));
    EXPECT_FALSE(sparks.IsPlaying());

    Reincarnate(grunt);
    EXPECT_FALSE(IsStone(grunt) || IsStone(grunt, "Sparks"));
    // The sparks were stopped by the stone, so lifting it must also set them going again.
    EXPECT_TRUE(sparks.IsPlaying());
    EXPECT_EQ(ValueOf(grunt, "_DissolveValue"), 0);
}

TEST_F(ActorBodyTest, TheRowChoosesAMonstersMaterialsAndTheModeAHeros)
{
    // The new row copies the first one but for its ID and material choice, so that choice alone
    // can account for the difference.
    battle.stage.AddRowLike("MonsterActorTable/Sample", 0, {{"ID", "102"}, {"materialType", "[Material02]"}});
    Start();
    // Compares by ending: Outgame fits FigureOutgame, whereas Figure does not, so the two cannot
    // be confused.
    const auto wears = [](auto... names) {
        return ElementsAre(testing::Pointee(testing::Property(&engine::Material::Name, testing::EndsWith(names)))...);
    };
    EXPECT_THAT(Part(Hero()).SharedMaterials(), wears("Figure"));
    MonsterActor& grunt = Enter();
    Reincarnate(grunt, 102);
    EXPECT_THAT(Part(grunt).SharedMaterials(), wears("Outgame"));
    // The same object goes back to the first row and has both materials again, so a choice made
    // for one life must not cost the next one its materials.
    Reincarnate(grunt);
    EXPECT_THAT(Part(grunt).SharedMaterials(), wears("Figure", "Outgame"));
}

TEST_F(ActorBodyTest, TheLaterOverrideOfABoneWinsAndAllEndWithTheActor)
{
    Start();
    MonsterActor& grunt = Enter();
    BoneModifier& head = *grunt.BC().GetModifier("Head");
    const engine::Transform& bone = head.Bone();
    // A Ref and not a plain pointer, so that the test can ask after the actor's end whether the
    // override still exists.
    const engine::Ref first = head.CreateOverride<LocalScaleBoneOverride>();
    first->Set({2, 2, 2});
    Step();
    // The first override is still there, asking for 2; the newer one decides.
    head.CreateOverride<LocalScaleBoneOverride>()->Set({3, 3, 3});
    auto* shift = head.CreateOverride<LocalPositionBoneOverride>();
    shift->Set({5, 0, 0});
    Step();
    EXPECT_THAT(bone.LocalScale(), IsAt({3, 3, 3}));

    shift->Set({6, 0, 0});
    // Restore and Release follow in the same frame as the new value, so neither 5 nor 6 may
    // remain: the bone returns to the template's z of 1.
    shift->Restore();
    shift->Release();
    Step();
    EXPECT_THAT(bone.LocalPosition(), IsAt({0, 0, 1}));

    Reincarnate(grunt);
    EXPECT_THAT(bone.LocalScale(), IsAt({1, 1, 1}));
    EXPECT_FALSE(first);
    EXPECT_EQ(grunt.BC().GetModifier("Tail"), nullptr);
    EXPECT_FAULTS("Tail");
}

TEST_F(ActorBodyTest, AFixedBoneKeepsItsHeadingAndOffsetWhileTheActorTurns)
{
    Tune("Grunt", R"("UseFixedBone": true, "FixedBoneName": "Head",)");
    Start();
    MonsterActor& grunt = Enter();
    engine::Transform& head = *grunt.FindBone("Head");
    grunt.MC().SetRotation(Quaternion::FromEuler(0, 90, 0));
    head.SetLocalPosition({0, 0, 2}); // as an animation would
    // Has to come after the pose is set, because it corrects what the animation left.
    grunt.BC().CustomUpdate(StepTime);
    EXPECT_THAT(head.Forward(), IsAt(Vector3::Forward()));
    // The offset of 2 is kept along the world's z, -10 + 2 = -8. Had it turned with the actor, the
    // head would be at {2, 0, -10}.
    EXPECT_THAT(head.Position(), IsAt({0, 0, -8}));
}

TEST_F(ActorBodyTest, AWeaponFadesInOnceAndOutAtOnceWithoutAFadeTime)
{
    Start();
    Weapon& club = TakeClub();
    EXPECT_EQ(Hero().FindBone("Knob")->Parent(), Hero().FindBone("Head"));

    // Each update takes 0.125 / 0.5 = 0.25 off a value that starts at 1. SetActive is repeated on
    // each round to show that asking again does not start the fade over.
    for (const float expected : {0.75f, 0.5f, 0.25f, 0.f, -0.25f}) {
        club.SetActive(true, false, true);
        club.CustomUpdate(0.125f);
        EXPECT_EQ(ValueOf(Hero(), "_DissolveValue", "Knob"), expected);
        EXPECT_FALSE(club.CompleteDissolve());
    }
    // The fade counts as complete only in the update after the value has gone below 0.
    club.CustomUpdate(0.125f);
    EXPECT_TRUE(club.CompleteDissolve());

    club.SetActive(false, false, true);
    // With no time set for fading out, the first update still shows the club and the second hides
    // it, even though no time passes.
    club.CustomUpdate(0);
    EXPECT_TRUE(Part(Hero(), "Knob").IsEnabled());
    club.CustomUpdate(0);
    EXPECT_FALSE(Part(Hero(), "Knob").IsEnabled());
}

TEST_F(ActorBodyTest, AWeaponComesBackFromThePoolWholeAndVisible)
{
    Start();
    Weapon& club = TakeClub();
    club.SetActive(false, false, true);
    // Leaves the club hidden and turned to stone, the state that its next user must not see.
    club.CustomUpdate(1);
    club.SetPetrification();
    EXPECT_TRUE(IsStone(Hero(), "Knob"));
    club.CleanUp();
    EXPECT_EQ(Hero().FindBone("Knob"), nullptr);

    // The checks below mean something only if the pool returned this very object.
    ASSERT_EQ(&TakeClub(), &club);
    club.SetActive(true, false, false);
    club.CustomUpdate(1);
    EXPECT_TRUE(Part(Hero(), "Knob").IsEnabled());
    EXPECT_FALSE(IsStone(Hero(), "Knob"));
    EXPECT_EQ(ValueOf(Hero(), "_DissolveValue", "Knob"), 0);
}

TEST_F(ActorBodyTest, AHerosCommonClipsAreAskedForOnceABattle)
{
    Start();
    EnterBoss();
    EXPECT_TRUE(ActorAnimationPreloader::IsLoadedClip("Hero_Victory"));
    EXPECT_FALSE(ActorAnimationPreloader::IsLoadedClip("Boss_Appear"));
    battle.Leave();
    // The record of loaded clips is static and would outlast the battle, so leaving has to empty
    // it.
    EXPECT_FALSE(ActorAnimationPreloader::IsLoadedClip("Hero_Victory"));
}

}
