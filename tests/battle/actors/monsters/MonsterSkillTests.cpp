/*
 * Checks monster skills from selection to cooldown: the actions they play, the warnings they show,
 * combos, and what charges and jumps do at walls and targets. EnterWith turns a kind, a key and
 * some JSON members into the monster's one skill, starts the battle and lets the monster in; table
 * edits must therefore come before it, while the player can be moved afterwards. The tests then
 * wait for a named action or for the selected skill to clear, and look at position, clock,
 * collider and cooldown.
 */
#include "battle/actors/monsters/MonsterYard.h"
#include "battle/combat/telegraphs/IndicatorBase.h"
#include "battle/flow/clocks/EntityClock.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "engine/scene/SceneManager.h"
#include "kit/util/ELayer.h"

#include <gmock/gmock.h>

namespace {

using engine::Vector3;

// Members that several charge tests share. They end without a comma, so a test can append more,
// beginning with one.
constexpr std::string_view Ram =
    R"("range": 30, "duration": 3, "force": 8, "reflectForce": 4, "reflectDeceleration": 4)";
constexpr std::string_view Leap =
    R"("range": 30, "readyAnimSpeed": 2, "pushInfo": {"pushForce": 8, "pushDeceleration": 2,
    "aerialForce": 8, "gravity": 20, "fallAcceleration": 25})";
// Begins with a comma because EnterWith appends it to the skill's tuning.
constexpr std::string_view MindsWalls = R"(, "ReactionStatus": {"useWallImpact": true, "hitActions": ["Hit1"]})";

class MonsterSkills : public MonsterYard
{
protected:
    MonsterActor& EnterWith(std::string_view kind, std::string_view key, const std::string& members, Vector3 position)
    {
        Tune(Using(key, Skill(kind, key, members)) + std::string(MindsWalls));
        Start();
        return Enter(position);
    }
    std::string ActionsOfSkill(MonsterActor& wolf)
    {
        return ActionsUntil(wolf, [&] { return wolf.MonsterAI().SelectedSkillInfo() == nullptr; });
    }
    // Warnings that are in the scene but switched off are left out, so the result holds those that
    // can be seen. Being static, it can be called from lambdas that capture nothing.
    static std::vector<IndicatorBase*> Warnings()
    {
        std::vector<IndicatorBase*> shown = engine::SceneManager::FindComponents<IndicatorBase>();
        std::erase_if(shown, [](const IndicatorBase* warning) { return !warning->IsActiveAndEnabled(); });
        return shown;
    }
    // Gives a skill a follow-up by key. The key may name a skill that doesn't exist, which one of
    // the tests uses to end a chain.
    static std::string FollowedBy(std::string_view key)
    {
        return R"("range": 5, "skillComboData": {"comboSkillID": ")" + std::string(key) +
               R"(", "condition": {"__type__": "AttackCondition", "__value__": {}}})";
    }
};

struct SkillCase
{
    std::string kind, key, members, actions;
};

class EachKindOfSkill : public MonsterSkills, public testing::WithParamInterface<SkillCase>
{
};

TEST_P(EachKindOfSkill, PlaysItsActionsHitsAndCoolsDownOnce)
{
    const SkillCase& skill = GetParam();
    int finishes = 0;
    // The jump needs some way to travel, so it starts farther off than the other kinds, which
    // start close to the player.
    MonsterActor& wolf = EnterWith(skill.kind, skill.key, skill.members, {0, 0, skill.kind == "Jump" ? 5.f : 1.8f});
    // Declared after the counter it refers to, so the subscription is destroyed first and can't
    // reach a counter that is gone.
    const engine::Subscription counting =
        GlobalSkillEventManager::Instance().SkillFinishEvent.Subscribe([&](Actor&, const SkillInfo*) { ++finishes; });

    // Compares the beginning, since another action may already be playing when the selected skill
    // clears.
    EXPECT_THAT(ActionsOfSkill(wolf), testing::StartsWith(skill.actions));
    EXPECT_LT(battle.Player().Status().HPRate(), 1);
    EXPECT_EQ(finishes, 1);
    EXPECT_NEAR(wolf.MonsterAI().GetCooltime("Only"), 98, 2);
    // Layers left out of collision during a skill must be back once it is over.
    EXPECT_EQ(wolf.MC().Collider().ExcludedLayers(), 0u);
}

// The kind also serves as the test's name, so a second case of the same kind would need another
// name.
INSTANTIATE_TEST_SUITE_P(, EachKindOfSkill,
                         testing::Values(SkillCase{"Normal", "Bite", R"("range": 5)", "Bite"},
                                         SkillCase{"Casting", "Spit", R"("range": 5, "duration": 0.5)",
                                                   "SpitCastStart SpitCastLoop SpitShot"},
                                         SkillCase{"Charge", "Ram", R"("range": 5, "duration": 0.5, "force": 3)",
                                                   "RamReady RamCharge RamFinish"},
                                         SkillCase{"ChargeHoming", "Ram",
                                                   R"("range": 5, "duration": 0.5, "force": 3, "homingRotateSpeed": 5)",
                                                   "RamReady RamCharge RamFinish"},
                                         SkillCase{"Jump", "Leap", std::string(Leap), "LeapReady LeapJump LeapFinish"}),
                         [](const auto& info) { return info.param.kind; });

TEST_F(MonsterSkills, AnInterruptedSkillTakesItsWarningBackAndCoolsDown)
{
    MonsterActor& wolf = EnterWith("Normal", "Bite", R"("range": 5, "useAttackIndicator": true)", {0, 0, 3});
    ASSERT_EQ(Warnings().size(), 1u);
    EXPECT_EQ(Warnings()[0]->GetTransform().Position(), (Vector3{0, 0.1f, 3}));

    // Interrupts the bite while its warning is still shown. The warning must go, yet the cooldown
    // runs as if the skill had been completed.
    wolf.AI().OnHitReaction(nullptr, {.state = EHitState::Hit, .actionID = "Hit1"});
    battle.Step(2);
    EXPECT_EQ(ActionOf(wolf), "Hit1");
    EXPECT_TRUE(Warnings().empty());
    EXPECT_FALSE(wolf.MonsterAI().CheckCooltime("Only"));
}

// Position and forward are those expected right after the monster enters; attach decides whether
// the warning moves with it later.
struct WarningCase
{
    std::string name, key;
    bool attach;
    Vector3 position, forward;
};

class WarningsOfAMonsterThatFacesWest : public MonsterSkills, public testing::WithParamInterface<WarningCase>
{
};

TEST_P(WarningsOfAMonsterThatFacesWest, LieAheadOfItUntilTheirEvent)
{
    const WarningCase& expected = GetParam();
    const std::string attach = expected.attach ? "true" : "false";
    MonsterActor& wolf =
        EnterWith("Normal", expected.key, R"("range": 9, "useAttackIndicator": true, "attach": )" + attach, {6, 0, 0});
    ASSERT_EQ(Warnings().size(), 1u);
    const engine::Transform& warning = Warnings()[0]->GetTransform();
    EXPECT_LT(Distance(warning.Position(), expected.position), 0.01f);
    EXPECT_LT(Angle(warning.Forward(), expected.forward), 0.5f);

    wolf.MC().SetPosition({7, 0, 0});
    // The warning lies 2 units ahead of a monster at x = 6, thus at 4. When the monster moves to
    // 7, an attached warning follows to 5 and a free one stays at 4.
    EXPECT_NEAR(warning.Position().x, expected.attach ? 5 : 4, 0.01f);
    EXPECT_NEAR(SecondsUntil([] { return Warnings().empty(); }), 0.12f, 0.02f);
}

INSTANTIATE_TEST_SUITE_P(, WarningsOfAMonsterThatFacesWest,
                         testing::Values(WarningCase{"Attack", "Sweep", false, {4, 0.1f, 0}, {-1, 0, 0}},
                                         WarningCase{"AttachedAttack", "Sweep", true, {4, 0.1f, 0}, {-1, 0, 0}},
                                         WarningCase{"Shot", "Dart", false, {4, 0.5f, 0}, {0, 0, 1}},
                                         WarningCase{"AttachedShot", "Dart", true, {4, 0.5f, 0}, {0, 0, 1}}),
                         [](const auto& info) { return info.param.name; });

TEST_F(MonsterSkills, CombosGoOnAcrossKindsAndEndAtAnUnknownFollowUp)
{
    // Bite leads to Claw and Claw to Spit, although they differ in kind. The last key names no
    // skill, so the chain must end there and clear the combo state instead of waiting.
    Tune(Using("Bite", Skill("Normal", "Bite", FollowedBy("Claw")) + "," + Skill("Normal", "Claw", FollowedBy("Spit")) +
                           "," + Skill("Casting", "Spit", FollowedBy("Nothing"))));
    Start();
    MonsterActor& wolf = Enter({0, 0, 1.8f});

    EXPECT_EQ(ActionsOfSkill(wolf), "Bite Claw SpitCastStart SpitCastLoop SpitShot Idle");
    EXPECT_FALSE(wolf.AI().CheckAIState(EAIState::SkillCombo));
}

class ChargesAtAWall : public MonsterSkills, public testing::WithParamInterface<const char*>
{
};

TEST_P(ChargesAtAWall, AreThrownBack)
{
    MonsterActor& wolf = EnterWith(GetParam(), "Ram", std::string(Ram), {8, 0, 14});
    battle.Player().MC().SetPosition({8, 0, 0}); // behind the rock

    // The charge could last 3 seconds, so an end within 1.5 means that the rock has stopped it.
    EXPECT_LT(SecondsUntil([&] { return ActionOf(wolf) == "RamFinish"; }), 1.5f);
    const float atWall = wolf.MC().Position().z;
    battle.Step(15);
    EXPECT_NEAR(atWall, 9.7f, 0.7f);
    // A quarter of a second later the monster is at least half a unit back on the side it came
    // from.
    EXPECT_GT(wolf.MC().Position().z, atWall + 0.5f);
}

TEST_P(ChargesAtAWall, EndThereWithoutARebound)
{
    // The same charge without the reflect members: it ends at the rock, with no push left over and
    // without getting through.
    MonsterActor& wolf = EnterWith(GetParam(), "Ram", R"("range": 30, "duration": 3, "force": 8)", {8, 0, 14});
    battle.Player().MC().SetPosition({8, 0, 0}); // behind the rock

    RunUntilAction(wolf, "RamFinish");
    EXPECT_FALSE(wolf.MC().IsPush());
    EXPECT_GT(wolf.MC().Position().z, 9);
}

INSTANTIATE_TEST_SUITE_P(, ChargesAtAWall, testing::Values("Charge", "ChargeHoming"));

TEST_F(MonsterSkills, AChargeThatReflectsGoesOnFromTheWall)
{
    MonsterActor& wolf = EnterWith("Charge", "Ram", R"("range": 30, "duration": 3, "force": 8, "reflectForce": 8,
        "reflectTarget": "Wall")",
                                   {0, 0, 10});
    // The player stands in the path between the start at z = 10 and the wall. With Wall as the
    // reflect target, the monster must get past the player and turn at the wall.
    battle.Player().MC().SetPosition({0, 0, 12});
    wolf.MC().SetRotation({});

    battle.RunUntil([&] { return wolf.MC().Position().z > 18; }, 3);
    battle.Step(40);
    // Still charging on the way back: the reflection changes the direction but doesn't end the
    // skill.
    EXPECT_EQ(ActionOf(wolf), "RamCharge");
    EXPECT_LT(wolf.MC().Position().z, 16);
}

TEST_F(MonsterSkills, AChargeEndsAtItsTargetWhenItsDataSaysSo)
{
    MonsterActor& wolf = EnterWith("Charge", "Ram", std::string(Ram) + R"(, "actorImpactType": "Finish")", {0, 0, 6});
    RunUntilAction(wolf, "RamFinish");
    // The target is at z = 0, and contact comes about 2 units before it.
    EXPECT_NEAR(wolf.MC().Position().z, 2, 0.2f);
    EXPECT_FALSE(wolf.MC().IsPush());
}

class ChargesAtTheirTarget : public MonsterSkills, public testing::WithParamInterface<const char*>
{
};

TEST_P(ChargesAtTheirTarget, RecoilWithAHitStop)
{
    MonsterActor& wolf = EnterWith(GetParam(), "Ram", std::string(Ram) + R"(, "actorImpactType": "Reflect",
        "reflectHitStopDuration": 0.1, "reflectHitStopTimeScale": 0.5)",
                                   {0, 0, 6});
    RunUntilAction(wolf, "RamFinish");
    EXPECT_NEAR(wolf.MC().Position().z, 2, 0.2f);
    // The slower clock shows one step after the contact. It is the monster's own clock that runs
    // at half speed.
    battle.Step();
    EXPECT_EQ(wolf.Clock().TimeScale(), 0.5f);
    battle.Step(18);
    EXPECT_GT(wolf.MC().Position().z, 2.6f);
}

TEST_P(ChargesAtTheirTarget, StandThereUntilTheirTimeIsUp)
{
    MonsterActor& wolf =
        EnterWith(GetParam(), "Ram", std::string(Ram) + R"(, "actorImpactType": "MoveStop")", {0, 0, 6});
    RunUntilAction(wolf, "RamCharge");
    // Contact comes long before the 3 seconds are over, but the monster stays in the charge until
    // they are.
    EXPECT_NEAR(SecondsUntil([&] { return ActionOf(wolf) == "RamFinish"; }), 3, 0.03f);
    EXPECT_NEAR(wolf.MC().Position().z, 2, 0.2f);
}

INSTANTIATE_TEST_SUITE_P(, ChargesAtTheirTarget, testing::Values("Charge", "ChargeHoming"));

TEST_F(MonsterSkills, AHomingChargeFollowsItsPathRoundTheRock)
{
    SetRow({{"colliderRadius", "0.25"}}); // paths keep 0.5 from the rock, and touching it would end the charge
    MonsterActor& wolf = EnterWith("ChargeHoming", "Ram", std::string(Ram) + R"(, "actorImpactType": "Finish",
        "useNavMeshPathFinding": true, "homingRotateSpeed": 60)",
                                   {8, 0, 14});
    battle.Player().MC().SetPosition({8, 0, 0});
    RunUntilAction(wolf, "RamFinish");
    // The smaller collider brings the contact to 1.5 units, where the other charges stop at 2.
    EXPECT_NEAR(Distance(wolf.MC().Position(), battle.Player().MC().Position()), 1.5f, 0.2f);
}

// The first charge bounces off the player and is interrupted in mid-bounce. The second must last
// its full half second, as if no bounce had come before.
TEST_F(MonsterSkills, AHomingChargeForgetsABounceThatWasInterrupted)
{
    MonsterActor& wolf =
        EnterWith("ChargeHoming", "Ram", R"("range": 30, "duration": 0.5, "force": 3, "reflectForce": 3,
        "reflectTarget": "Actor")",
                  {0, 0, 2});
    // The player is on the side of lower z, so a positive z velocity means that the monster is
    // bouncing away.
    battle.RunUntil([&] { return wolf.MC().Velocity().z > 0; }, 2);
    wolf.AI().OnHitReaction(nullptr, {.state = EHitState::Hit, .actionID = "Hit1"});
    battle.Step(2);
    // Ends the flinch, moves the monster too far away for a new contact within half a second, and
    // clears the cooldown so that the skill can start again at once.
    wolf.MC().ReactionStop();
    wolf.MC().SetPosition({0, 0, 15});
    wolf.AI().ClearCoolTime();

    RunUntilAction(wolf, "RamCharge");
    EXPECT_NEAR(SecondsUntil([&] { return ActionOf(wolf) == "RamFinish"; }), 0.5f, 0.03f);
}

TEST_F(MonsterSkills, AJumpLandsWhereItsWarningLay)
{
    MonsterActor& wolf = EnterWith("Jump", "Leap", std::string(Leap), {0, 0, 12});
    ASSERT_EQ(Warnings().size(), 1u);
    const Vector3 warned = Warnings()[0]->GetTransform().Position();

    // A ready speed of 2 shortens the preparation to 0.3 seconds.
    EXPECT_NEAR(SecondsUntil([&] { return ActionOf(wolf) == "LeapJump"; }), 0.3f, 0.02f);
    RunUntilAction(wolf, "LeapFinish");
    EXPECT_LT(warned.z, 8);
    // The warning marks where the attack will strike, which is 0.3 ahead of the monster's landing
    // place.
    EXPECT_NEAR(wolf.MC().Position().z, warned.z + 0.3f, 0.1f); // the attack's offset
}

// The landing place is worked out while the monster still prepares. Half a second in, its body,
// position and heading must be as they were at the start, even though the predicted path crosses
// the rock.
TEST_F(MonsterSkills, PredictingALeapOverTheRockLeavesTheMonsterAsItWas)
{
    Tune(Using("Leap", Skill("Jump", "Leap", R"("range": 30, "readyAnimSpeed": 1, "pushInfo": {"pushForce": 5,
        "pushDeceleration": 1, "aerialForce": 25, "gravity": 20, "fallAcceleration": 25})")));
    SetRow({{"pushRotateSpeed", "10"}});
    Start();
    battle.Player().MC().SetPosition({8, 0, 0});
    MonsterActor& wolf = Enter({8, 0, 14});

    battle.Step(30);
    EXPECT_EQ(ActionOf(wolf), "LeapReady");
    EXPECT_TRUE(wolf.MC().Collider().IsEnabled());
    EXPECT_EQ(wolf.MC().Position(), (Vector3{8, 0, 14}));
    EXPECT_NEAR(wolf.MC().Forward().z, -1, 1e-4f);
}

TEST_F(MonsterSkills, ARemovalInMidChargeLeavesNothingToTheNextLife)
{
    MonsterActor& wolf = EnterWith("Charge", "Ram", std::string(Ram) + R"(, "reflectTarget": "Actor")", {0, 0, 15});
    RunUntilAction(wolf, "RamCharge");
    // While it charges, the monster passes through this layer. The removal comes before the charge
    // could undo that itself.
    EXPECT_EQ(wolf.MC().Collider().ExcludedLayers(), LayerMask(ELayer::PlayerArea));
    // Waits until the cooldown runs, since otherwise the last check would hold without any
    // clearing.
    battle.RunUntil([&] { return !wolf.MonsterAI().CheckCooltime("Only"); }, 2);
    wolf.OnDelete();
    battle.Step(2);

    // The grunt must get the same object, or the checks that follow would look at one that never
    // charged.
    ASSERT_EQ(&battle.Spawn(SampleBattle::Grunt, {0, 0, 15}), &wolf);
    EXPECT_EQ(wolf.MC().Collider().ExcludedLayers(), 0u);
    EXPECT_FALSE(wolf.AI().OnContactEvent());
    EXPECT_TRUE(wolf.MonsterAI().CheckCooltime("Only")) << "its skills are ready";
}

}
