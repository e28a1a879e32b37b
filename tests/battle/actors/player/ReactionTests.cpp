/*
 * Checks what the hero does when a hit reaction or an immobilising state takes hold: which action
 * plays, at what speed, for how many steps and what can cut it short. React hands a hit straight
 * to the hero's AI, so any slide or launch has to be set up on the movement controller beforehand.
 * The tests then advance the battle by steps, 60 to a second, and read the action.
 */
#include "battle/actors/player/HeroTest.h"

namespace {

class HeroReaction : public HeroTest
{
protected:
    void React(EHitState state, const std::string& action, bool overrides = false) const
    {
        AI().OnHitReaction(
            nullptr,
            {.state = state, .knockOutInfo = &m_knockOut, .actionID = action, .overrideHitReaction = overrides});
    }

private:
    // Each reaction is given its address, so it has to live as long as the fixture. The two speeds
    // are those that the rise and the fall must show.
    Hit::KnockOutInfo m_knockOut{.upActionSpeed = 2, .downActionSpeed = 3};
};

TEST_F(HeroReaction, OnlyAnOverridingHitStartsAFlinchOver)
{
    Start();
    React(EHitState::Hit, "Hit1");
    Step(10);
    React(EHitState::Hit, "Hit1");
    // A whole flinch takes 32 steps, and 22 are left after the first 10, so the second hit did not
    // restart it. The overriding hit below does, and the full 32 are counted again.
    EXPECT_EQ(StepUntil("PlayerCommon_Idle"), 22);
    EXPECT_THAT(TakePlayed(), ElementsAre("PlayerCommon_Hit1", "PlayerCommon_Idle"));

    React(EHitState::Hit, "Hit1");
    Step(10);
    React(EHitState::Hit, "Hit1", true);
    EXPECT_EQ(StepUntil("PlayerCommon_Idle"), 32);
}

TEST_F(HeroReaction, ASkillThatBreaksOffAFlinchIsUsed)
{
    const std::string flinch = R"("ID": "PlayerCommon_Hit1", "duration": 0.5, "eventDataArray": [)";
    battle.stage.Replace("actions/GameDesign/PlayerCommon.json", flinch,
                         flinch + R"({"__type__": "CorvexSDK.Legacy.Action.GameDesign.EnableSkillEventData",
                                      "__value__": {"time": 0.2, "duration": 0.3}})");
    Start();
    const ESkillSlot slash = Learn("Slash");
    React(EHitState::Hit, "Hit1");
    Step(5);
    // Step 5 lies before the window that opens at 0.2 s, about step 12, so the request has to be
    // kept until then. The slash still starts long before the flinch would end.
    AI().OnSkill(slash, true);
    EXPECT_NEAR(StepUntil("Sword01_Slash"), 10, 2);
}

TEST_F(HeroReaction, OneWithNothingToPlayDoesNotHoldTheHero)
{
    Start();
    for (const EHitState state : {EHitState::None, EHitState::Hit, EHitState::KnockBack, EHitState::KnockOut}) {
        React(state, state == EHitState::None ? "" : "Unknown");
        Step(4);
        EXPECT_TRUE(AI().CheckAITask(BaseAI::IDLE)) << static_cast<int>(state);
    }
    TakeFaults("PlayerCommon_Unknown");
}

TEST_F(HeroReaction, AKnockBackHoldsItsPoseWhileItSlides)
{
    Start();
    // A speed of 10 that loses 20 a second is used up after 0.5 s, or 30 steps: the pose is still
    // frozen at step 20 and runs on at step 30.
    Hero().MC().Push({0, 0, -1}, 10, 20, 0.02f, true);
    React(EHitState::KnockBack, "Hit1");
    Step(20);
    EXPECT_EQ(Action().Speed(), 0);
    Step(10);
    EXPECT_EQ(Action().Speed(), 1);
    EXPECT_NEAR(StepUntil("PlayerCommon_Idle"), 26, 1);
}

TEST_F(HeroReaction, AKnockOutRisesFallsAndGetsUp)
{
    Start();
    // Rising at 8 against a gravity of 20 lasts 0.4 s, about 24 steps, so step 15 is on the way up
    // and step 35 on the way down.
    Hero().MC().PushUp(8, 20, 25, 0, 0);
    React(EHitState::KnockOut, "KnockOut1");
    Step(15);
    EXPECT_EQ(Action().Speed(), 2);
    Step(20);
    EXPECT_EQ(Action().Speed(), 3);
    StepUntil("PlayerCommon_Idle");
    EXPECT_THAT(TakePlayed(), ElementsAre("PlayerCommon_KnockOut1Start", "PlayerCommon_KnockOut1Loop",
                                          "PlayerCommon_KnockOut1End", "PlayerCommon_Idle"));
    EXPECT_EQ(Hero().CurrentHitReaction().state, EHitState::None);
}

TEST_F(HeroReaction, EachImmobilisingStateHasItsPose)
{
    const std::tuple<EImmobilizedState, std::string, float> poses[] = {
        {EImmobilizedState::Stun, "PlayerCommon_Stun", 1},
        {EImmobilizedState::Paralysis, "PlayerCommon_Hit1", 0},
        {EImmobilizedState::Petrification, "Hero_Hit1", 0},
        {EImmobilizedState::SnowBall, "PlayerCommon_KnockOut1Loop", 1},
        {EImmobilizedState::Pressed, "PlayerCommon_KnockOut1End", 0}};
    Start();
    // Given once and in force through the whole loop: it would shift the hero if a state failed to
    // hold it, and it sets the hero walking one step after each is cleared.
    AI().OnMove({0, 1}, 1);
    for (const auto& [state, action, speed] : poses) {
        ASSERT_TRUE(Hero().TrySetImmobilized({.state = state}));
        StepUntil(action);
        const Vector3 place = Hero().MC().Position();
        Step(150);
        EXPECT_EQ(Action().ID, action);
        EXPECT_EQ(Action().Speed(), speed) << action;
        EXPECT_EQ(Hero().MC().Position(), place) << action;
        Hero().ClearImmobilized();
        EXPECT_EQ(StepUntil("PlayerCommon_Move"), 1) << action;
    }
}

TEST_F(HeroReaction, AStunEndsItsWayToATarget)
{
    Start();
    Grunt({0, 0, 5});
    StepUntil("PlayerCommon_Move");
    Hero().TrySetImmobilized({.state = EImmobilizedState::Stun});
    EXPECT_LE(StepUntil("PlayerCommon_Stun"), 2);
}

TEST_F(HeroReaction, AWallHurtsItAndThrowsItBack)
{
    battle.stage.Write(HeroTuning, R"({"GraphName": "PlayerAI", "ReactionStatus": {"useWallImpact": true}})");
    battle.stage.Write("tuning/WallConstants.json", R"({"WallDataDict": {"Hard": {"type": "KnockOut", "baseValue": 1.01,
        "knockOutInfo": {"actionID": "KnockOut1", "pushKey": "Back"}}}})");
    battle.stage.Write("tuning/ReactionConstants.json", R"({"m_pushList": [
        {"key": "Back", "pushForce": 10, "pushDeceleration": 20, "aerialForce": 8, "gravity": 20,
         "fallAcceleration": 25}]})");
    Start();
    MonsterActor& grunt = Grunt({0, 0, -15});
    Hero().MC().SetPosition({0, 0, 18});
    // Unhindered, this push would carry the hero 20 * 20 / (2 * 20) = 10 further, so a final
    // position below 18 shows that it was thrown back.
    Hero().MC().Push({0, 0, 1}, 20, 20, 0, true);
    AI().OnHitReaction(
        &grunt,
        {.state = EHitState::KnockBack, .actionID = "Hit1", .wallImpactKey = "Hard", .wallImpactAttacker = &grunt});
    StepUntil("PlayerCommon_KnockOut1End");
    EXPECT_EQ(Hero().Status().HP(), 1000 - 21);
    EXPECT_LT(Hero().MC().Position().z, 18);
    StepUntil("PlayerCommon_Idle");
    EXPECT_FALSE(AI().OnContactEvent());
}

}
