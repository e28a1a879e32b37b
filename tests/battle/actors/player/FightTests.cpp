/*
 * Plays whole fights of the hero step by step and checks which actions begin, when, and what they
 * do to a grunt's life. A test prepares the stage, calls Start, places grunts or gives the AI
 * input, then steps until an action begins and reads the list of those noted. Sixty steps make a
 * second, so the step counts stand for the times in the tuning that the fixture writes. The last
 * two tests drive the skill combo process directly instead, with conditions built by hand.
 */
#include "battle/actors/ai/SkillComboProcess.h"
#include "battle/actors/core/LocalSkillEventHandler.h"
#include "battle/actors/player/HeroTest.h"
#include "support/AllocationCounter.h"

namespace {

class HeroFight : public HeroTest
{
protected:
    static bool IsHurt(const Actor& actor) { return !actor.Status().IsHPFull(); }
};

TEST_F(HeroFight, ItGoesRoundARockAndChainsAsManyAttacksAsItMay)
{
    // Has to precede Start. The sword's tuning allows chains of three, so Attack1 coming right
    // after Attack2 shows that this lower count decides.
    battle.stage.SetCells("DefaultStatusTable", 0, {{"attackCount", "2"}});
    Start();
    Hero().MC().SetPosition({8, 0, 4});
    MonsterActor& grunt = Grunt({8, 0, 12});
    StepUntil("Sword01_Attack2");
    StepUntil("Sword01_Attack1");
    EXPECT_THAT(TakePlayed(),
                ElementsAre("PlayerCommon_Move", "Sword01_Attack1", "Sword01_Attack2", "Sword01_Attack1"));
    // Stepping stopped as the third attack began, so just two strikes have landed.
    EXPECT_EQ(grunt.Status().MaxHP() - grunt.Status().HP(), 100);

    // A second without an attack, and the chain begins anew.
    grunt.SetDelete(true);
    StepUntil("PlayerCommon_Idle");
    // 55 steps fall short of the 60 in a second; the next 10 pass it.
    Step(55);
    EXPECT_EQ(AI().AttackComboIndex(), 2);
    Step(10);
    EXPECT_EQ(AI().AttackComboIndex(), 1);
}

TEST_F(HeroFight, ThePadBreaksOffAnAttackOnlyInItsWindow)
{
    battle.stage.Replace("tuning/InGameConstants.json", "{", R"({"disableAttackTimeWhenMove": 1,)");
    Start();
    Grunt({0, 0, 1.5f});
    StepUntil("Sword01_Attack1");
    AI().OnMove({1, 0}, 0.1f);
    // Attack1 lets the hero move from 0.3 s on, about step 18. Had the pad been ignored, the
    // action would have run to 0.5 s, about step 30.
    EXPECT_THAT(StepUntil("PlayerCommon_Move"), testing::AllOf(testing::Ge(19), testing::Le(22)));
    Step(20);
    EXPECT_GT(Hero().MC().Position().x, 0.1f);

    AI().OnMoveStop();
    // Only half of the second in which moving holds attacks back has passed, so the hero idles
    // although the grunt is near.
    Step(30);
    EXPECT_EQ(Action().ID, "PlayerCommon_Idle");
    Hurt(nullptr, 1); // it hits back at once
    EXPECT_EQ(StepUntil("Sword01_Attack1"), 1);
}

TEST_F(HeroFight, ItDashesAtAFarTargetOncePerCoolDown)
{
    Start();
    battle.Logic().Cache().BuildPlayerSkill("Sword01_DashAttack", 1, {}, {}, ModuleTable::EModuleType::Core, false);
    // The dash takes targets 3 to 8 away, so this one is just in range.
    MonsterActor& grunt = Grunt({0, 0, 8});
    StepUntil("Sword01_DashAttack");
    // After 0.25 s the strike set for 0.2 s is still to come, because the animation halts at 0.1 s
    // while the hero rushes in. At 20 a second it has covered 5 at most.
    Step(15);
    EXPECT_EQ(Action().Speed(), 0);
    EXPECT_FALSE(IsHurt(grunt));
    StepUntil("Sword01_Attack1");
    EXPECT_TRUE(IsHurt(grunt));
    EXPECT_NEAR(Hero().MC().Position().z, 6.3f, 0.5f);

    // Some 6.3 apart, the two are in dash range again, but the dash cools down for 30 s and the
    // hero has to walk.
    grunt.MC().SetPosition({});
    TakePlayed();
    StepUntil("Sword01_Attack1");
    EXPECT_THAT(TakePlayed(), ElementsAre("PlayerCommon_Move", "Sword01_Attack1"));
}

TEST_F(HeroFight, ASkillCoolsDownFromItsFirstStrikeAndTheReservedOneFollows)
{
    Start();
    const ESkillSlot slash = Learn("Slash");
    const ESkillSlot stab = Learn("Stab");
    int finishes = 0;
    const auto listening =
        Hero().SkillEventHandler().SkillFinishEvent.Subscribe([&](Actor&, const SkillInfo*) { ++finishes; });

    AI().OnSkill(slash, true);
    StepUntil("Sword01_Slash");
    AI().SetReservedSkill(stab);
    // The strike falls at 0.2 s, step 12: after 10 steps Slash is still ready, after 20 it cools
    // down.
    Step(10);
    EXPECT_TRUE(AI().CheckSkillCooltime(slash));
    Step(10);
    EXPECT_FALSE(AI().CheckSkillCooltime(slash));

    // Broken off before its strike, the second costs nothing and reports no finish.
    StepUntil("Sword01_Stab");
    Hero().TrySetImmobilized({.state = EImmobilizedState::Stun});
    StepUntil("PlayerCommon_Stun");
    EXPECT_TRUE(AI().CheckSkillCooltime(stab));
    EXPECT_EQ(finishes, 1);
    // Slash needs 120 steps from its strike. About 20 had passed when Stab began, and these make
    // up the rest.
    Step(105);
    EXPECT_TRUE(AI().CheckSkillCooltime(slash));
}

TEST_F(HeroFight, OnAutoPlayItUsesEverySkillButNoneWithoutATarget)
{
    Start();
    Learn("Slash");
    Learn("Stab");
    AI().SetAuto(true);
    Step(100);
    EXPECT_THAT(TakePlayed(), IsEmpty());
    Grunt({0, 0, 1.5f});
    Step(120);
    // Ordinary attacks may fall in between, so the list need only contain these two.
    EXPECT_THAT(TakePlayed(), testing::IsSupersetOf({"Sword01_Slash", "Sword01_Stab"}));
}

TEST_F(HeroFight, AMovingSkillFollowsThePadThroughItsThreePhases)
{
    Start();
    AI().OnMove({0, 1}, 1);
    AI().OnSkill(Learn("Whirl"), true);
    StepUntil("PlayerCommon_Move");
    EXPECT_THAT(TakePlayed(),
                ElementsAre("Sword01_WhirlStart", "Sword01_WhirlLoop", "Sword01_WhirlEnd", "PlayerCommon_Move"));
    // Start 0.5 s, loop 1 s and end 0.5 s make 2 s, which at a speed of 2 gives a distance of 4.
    EXPECT_NEAR(Hero().MC().Position().z, 4, 0.2f);
}

TEST_F(HeroFight, AFollowUpComesOnlyAfterAHit)
{
    Start();
    const ESkillSlot opener = Learn("Opener");
    AI().OnSkill(opener, true);
    StepUntil("PlayerCommon_Idle");
    EXPECT_THAT(TakePlayed(), ElementsAre("Sword01_Opener", "PlayerCommon_Idle"));

    // The first try may still be cooling down: 2 s against an action of 0.5 s.
    AI().ClearCoolTime();
    Grunt({0, 0, 1.5f});
    AI().OnSkill(opener, true);
    StepUntil("Sword01_Finish");
    // Finish starts 0.1 s into its own timeline, the offset in the opener's combo data. The
    // tolerance leaves room for one step of about 0.017 s.
    EXPECT_NEAR(Action().elapsed, 0.1f, 0.02f);
}

TEST_F(HeroFight, AReservedSkillWaitsForAFollowUpEvenWhileAttacksAreAllowed)
{
    Start();
    Grunt({0, 0, 1.5f});
    AI().OnSkill(Learn("Opener"), true);
    StepUntil("Sword01_Opener");
    AI().SetReservedSkill(Learn("Stab"));
    // With both inputs open while the opener runs, Finish still has to come before the reserved
    // Stab.
    AI().EnableInput(PlayerAI::EEnableInputType::Skill);
    AI().EnableInput(PlayerAI::EEnableInputType::Attack);
    StepUntil("Sword01_Stab");
    EXPECT_THAT(TakePlayed(), ElementsAre("Sword01_Opener", "Sword01_Finish", "Sword01_Stab"));
}

TEST_F(HeroFight, AForcedSkillNeedsNoSlotAndAnUnknownOneIsDropped)
{
    Start();
    AI().OnForceSkill("Sword01_Unknown");
    Step(3);
    EXPECT_FALSE(AI().CheckAIState(EAIState::ForceSkill));

    for (const char* skill : {"Slash", "Stab", "Opener", "Whirl", "Finish"})
        Learn(skill);
    // The first four skills fill the slots, so Finish is built but has none. Forcing it goes by
    // its ID alone.
    EXPECT_EQ(AI().GetSkillSlot("Sword01_Finish"), -1);
    AI().OnForceSkill("Sword01_Finish");
    EXPECT_EQ(StepUntil("Sword01_Finish"), 1);
}

TEST_F(HeroFight, ItsStepsAllocateNothingOnceItHasDoneEverything)
{
    Start();
    Learn("Opener");
    Learn("Whirl");
    AI().SetAuto(true);
    MonsterActor& grunt = Grunt({});
    std::size_t allocations = 0;
    std::optional<AllocationCounter> counter;
    // A fresh counter for each step keeps what the test itself allocates between steps out of the
    // sum.
    const auto begins = battle.Hud().stepBegins.Subscribe([&] { counter.emplace(); });
    const auto ends = battle.Hud().stepEnds.Subscribe([&] { allocations += counter->Count(); });
    for (int round = 0; round < 3; ++round) {
        // The sum starts over in each round, so only the last one counts; the first two let
        // whatever grows on first use reach its size.
        allocations = 0;
        AI().ClearCoolTime();
        grunt.MC().SetPosition({0, 0, 8});
        Hero().MC().SetPosition({});
        battle.Step(400);
        AI().OnMove({1, 0}, 1);
        battle.Step(60);
        AI().OnMoveStop();
    }
    EXPECT_EQ(allocations, 0u);
}

TEST_F(HeroFight, ActorsThatShareAComboCountTheirOwnHits)
{
    Start();
    const auto condition = std::make_shared<AttackCondition>();
    condition->attackID = "Cut";
    condition->attackCount = 2;
    const SkillComboData combo{.comboSkillStartOffset = 0.3f, .delay = 0.2f, .condition = condition};
    Actor& first = Grunt({0, 0, 30});
    Actor& second = Grunt({0, 0, -30});
    // Both actors get the same combo object. If the hits were counted in it, the second actor's
    // first hit would complete the two that are needed.
    for (Actor* actor : {&first, &second})
        actor->SCP().StartProcess(&combo, SkillInfoType::Skill, 7, 2);
    // The default second is longer than the delay, so a condition that is met shows at once.
    const auto asksAfter = [](Actor& actor, const SkillComboProcess::Desc& hit, float seconds = 1) {
        actor.SCP().CheckCondtion(hit);
        actor.SCP().CustomUpdate(seconds);
        return actor.AI().CheckAIState(EAIState::SkillCombo);
    };

    const SkillComboProcess::Desc cut{.attackEventUID = "Cut", .skillActionUID = 7};
    EXPECT_FALSE(asksAfter(first, cut));
    EXPECT_FALSE(asksAfter(second, cut));
    // None of these three counts as the second hit: another attack, another use of the skill, a
    // target that dodged.
    EXPECT_FALSE(asksAfter(first, {.attackEventUID = "Kick", .skillActionUID = 7}));
    EXPECT_FALSE(asksAfter(first, {.attackEventUID = "Cut", .skillActionUID = 6}));
    EXPECT_FALSE(asksAfter(first, {.targetIsDodge = true, .attackEventUID = "Cut", .skillActionUID = 7}));
    // Now the second hit counts, but the delay still runs. With the 2 given last to StartProcess,
    // 0.2 s comes down to 0.1 s: 0.09 s is too soon, 0.11 s is enough.
    EXPECT_FALSE(asksAfter(first, cut, 0.09f));
    EXPECT_TRUE(asksAfter(first, {}, 0.02f));
    EXPECT_EQ(first.AI().SkillStartOffset(), 0.3f);

    first.AI().ReleaseAIState(EAIState::SkillCombo);
    EXPECT_FALSE(asksAfter(first, cut));
}

TEST_F(HeroFight, AComboOnUseNeedsItsPassiveAndABareConditionIsNeverMet)
{
    Start();
    // Offers each condition both a use and a hit of the same skill, so that either kind could be
    // met. Stop comes before the combo object leaves its scope, since the process was given its
    // address.
    const auto asks = [this](std::shared_ptr<const SkillComboCondition> condition) {
        const SkillComboData combo{.condition = std::move(condition)};
        Hero().SCP().StartProcess(&combo, SkillInfoType::Attack, AI().GenerateSkillUID(), 1);
        Hero().SCP().CheckUseSkill();
        Hero().SCP().CheckCondtion({.skillActionUID = AI().SkillActionUID()});
        Hero().SCP().CustomUpdate(0);
        Hero().SCP().Stop();
        // Nothing here releases the state, so the case that is met has to come last.
        return AI().CheckAIState(EAIState::AttackCombo);
    };
    const auto onUse = std::make_shared<UseSkillCondition>();
    onUse->passiveID = PassiveID("Buff/StatusUp/Power");

    EXPECT_FALSE(asks(nullptr));
    EXPECT_FALSE(asks(std::make_shared<SkillComboCondition>()));
    EXPECT_FALSE(asks(onUse));
    Hero().AppendPassive(&Hero(), onUse->passiveID, false);
    EXPECT_TRUE(asks(onUse));
}

}
