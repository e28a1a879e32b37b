/*
 * Checks how a monster answers hits, knock-backs, knock-outs and immobilizing states. SetUp tunes
 * the reactions, starts the battle and places one wolf at z = 15, which the tests reach through a
 * shared pointer. React and Immobilize send the request and let the battle run until it has taken
 * effect; the tests then measure how long the state lasts and which actions it plays.
 */
#include "battle/actors/monsters/MonsterYard.h"

namespace {

class MonsterReactions : public MonsterYard
{
protected:
    void SetUp() override
    {
        Tune(R"("ReactionStatus": {"useWallImpact": true, "useKnockOut": true, "hitActions": ["Hit1"]})");
        Start();
        wolf = &Enter({0, 0, 15});
    }
    void React(const Actor::Reaction& reaction)
    {
        wolf->AI().OnHitReaction(&battle.Player(), reaction);
        battle.RunUntil([this] { return IsReacting(); }, 0.1);
    }
    // ASSERT_TRUE needs a function that returns void, and on failure it leaves this helper, not
    // the test that called it.
    void Immobilize(EImmobilizedState state)
    {
        ASSERT_TRUE(wolf->TrySetImmobilized({.state = state}));
        battle.Step(2);
    }
    bool IsReacting() const { return wolf->AI().CheckAITask(BaseAI::REACTION); }
    std::string ActionsOfReaction()
    {
        return ActionsUntil(*wolf, [this] { return !IsReacting(); });
    }
    float ActionSpeed() const { return wolf->ActionPlayer().CurrentActionInfo().Speed(); }

    MonsterActor* wolf = nullptr;
};

TEST_F(MonsterReactions, OnlyAnOverridingHitStartsAFlinchAnew)
{
    for (const bool overrides : {false, true}) {
        React({.state = EHitState::Hit, .actionID = "Hit1"});
        battle.Step(12);
        React({.state = EHitState::Hit, .actionID = "Hit1", .overrideHitReaction = overrides});
        // The flinch lasts about 0.3 seconds and 12 steps use up 0.2. A plain second hit leaves
        // the remaining 0.1; an overriding one starts the full time again.
        EXPECT_NEAR(SecondsUntil([&] { return !IsReacting(); }), overrides ? 0.32f : 0.1f, 0.03f);
    }
}

TEST_F(MonsterReactions, AKnockBackHoldsItsPoseWhileItSlidesAndThenWaits)
{
    // The push comes before the reaction, which holds the pose at speed 0 for as long as the slide
    // lasts.
    wolf->MC().Push({1, 0, 0}, 5, 10, 0, true);
    React({.state = EHitState::KnockBack, .actionID = "Hit1"});
    EXPECT_EQ(ActionSpeed(), 0);

    battle.RunUntil([&] { return ActionSpeed() == 1; }, 1);
    EXPECT_FALSE(wolf->MC().IsPush());
    // The action's own 0.3 seconds run once the slide is over, followed by a wait of 0.5.
    EXPECT_NEAR(SecondsUntil([&] { return !IsReacting(); }), 0.3f + 0.5f, 0.02f);
}

TEST_F(MonsterReactions, AWallHurtsAMonsterThatIsKnockedIntoItAndKnocksItOut)
{
    wolf->MC().Push({0, 0, 1}, 15, 10, 0, true);
    React({.state = EHitState::KnockBack,
           .actionID = "Hit1",
           .wallImpactKey = "Default",
           .wallImpactAttacker = &battle.Player()});

    EXPECT_EQ(ActionsOfReaction(), "Hit1 KnockOut1Start KnockOut1Loop KnockOut1End Move");
    EXPECT_EQ(wolf->Status().HPRate(), 0.75f); // half of the hero's 50
    EXPECT_LT(wolf->MC().Position().z, 18);
}

TEST_F(MonsterReactions, AKnockOutWithoutItsActionsStillEnds)
{
    React({.state = EHitState::KnockOut, .actionID = "Unknown"});
    // No action bears this name, so there is no end of an action to wait for, and the monster must
    // not hang in the reaction.
    EXPECT_LT(SecondsUntil([&] { return !IsReacting(); }), 0.1f);
}

TEST_F(MonsterReactions, APetrificationTakesOverFromAStunAndFreezesThePose)
{
    Immobilize(EImmobilizedState::Stun);
    battle.Step(60);
    EXPECT_EQ(ActionSpeed(), 1);

    Immobilize(EImmobilizedState::Petrification);
    // The pose freezes late, about half a second on, and it is the stun's pose that freezes:
    // petrification plays no action of its own.
    EXPECT_NEAR(SecondsUntil([&] { return ActionSpeed() == 0; }), 0.5f, 0.03f);
    EXPECT_EQ(ActionOf(*wolf), "Stun");

    wolf->ClearImmobilized();
    EXPECT_NEAR(SecondsUntil([&] { return ActionOf(*wolf) == "Move"; }), 0.2f, 0.04f);
    // False, since the clearing above has left nothing to clear.
    EXPECT_FALSE(wolf->ClearAfterPetrification());
}

TEST_F(MonsterReactions, ASnowballKeepsItTumbling)
{
    Immobilize(EImmobilizedState::SnowBall);
    EXPECT_EQ(ActionOf(*wolf), "KnockOut1Loop");
    wolf->ClearImmobilized();
    battle.Step(2);
    EXPECT_EQ(ActionOf(*wolf), "Move");
}

}
