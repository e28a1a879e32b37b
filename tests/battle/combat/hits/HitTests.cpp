/*
 * Sends hits from one actor to another and checks the damage, the order of effects, dodging and
 * blocking, pushes and knock-outs, sounds, camera shakes and memory use. The inherited reaction
 * describes the next hit; SetHit replaces its hit part, and Attack, Fire or a direct processor
 * call delivers it. Tables and tuning go to the stage before Start, while statistics are changed
 * on the live actors afterwards. Since reaction and actors carry over from one hit to the next, a
 * test takes back a change before it checks something else.
 */
#include "battle/combat/SparringGround.h"
#include "battle/combat/hits/DamageProcessor.h"
#include "battle/combat/hits/HitConditions.h"
#include "battle/flow/camera/CameraController.h"
#include "battle/flow/camera/shake/CameraShaker.h"
#include "battle/flow/clocks/EntityClock.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/Camera.h"
#include "support/AllocationCounter.h"

namespace {

class HitTest : public SparringGround
{
protected:
    // The gauge's maximum of 10 lets one hit with a knockOutPoint of 10 knock a grunt out. The
    // default knock-out throws the target up through "Up", and the group "Empty" has no list on
    // purpose, for the test of wrong keys.
    HitTest()
    {
        battle.stage.Write("tuning/ReactionConstants.json", R"({
            "m_pushList": [{"key": "Away", "pushType": 2, "pushForce": 10, "pushDeceleration": 20},
                           {"key": "Aside", "pushType": 5, "customAngle": 90, "pushForce": 10},
                           {"key": "Up", "aerialForce": 8, "gravity": 20, "spinInfo": {"xAxis": 1, "spinSpeed": 90}}],
            "m_pushGroupList": [{"key": "One", "groupList": ["Away"]}, {"key": "Empty"}],
            "m_pullList": [{"key": "Here", "pullType": 2, "pullForce": 10}],
            "m_knockOutList": [{"key": "KnockOut_Default01", "actionID": "Fall", "pushKey": "Up"},
                               {"key": "Again", "actionID": "Bounce"}],
            "m_shakeCameraList": [{"key": "Default"}, {"key": "Default_PlayerHit"}]})");
        TuneGrunts(R"("ReactionStatus": {"hitActions": ["Hit1"], "useKnockOut": true})");
        SetStatistics(GruntRow, {{"knockOutMax", "10"}});
    }

    void SetHit(const std::string& members)
    {
        // Members follow a comma, so they must not be empty. Replacing reaction.hit does not free
        // the earlier hit, since m_hits holds on to it until the test ends.
        reaction.hit = std::make_shared<Hit>(Read<Hit>(R"({"IsEnabled": true, )" + members + "}"));
        m_hits.push_back(reaction.hit);
    }

    std::size_t Shakes() const
    {
        return Logic()
            .CameraController()
            .MainCamera()
            .GetComponentInParent<CorvexSDK::Legacy::Game::CameraShaker>()
            ->ShakeInstances()
            .size();
    }

    // Height and speed are taken out, so a push can be compared with a unit vector whatever its
    // force.
    Vector3 PushDirection() const { return grunt->MC().Velocity().Flat().Normalized(); }

private:
    std::vector<std::shared_ptr<const Hit>> m_hits; // actors point at them
};

TEST_F(HitTest, DamageFollowsTheFormula)
{
    SetStatistics(HeroRow, {{"atkPower", "100"},
                            {"baseAtkDmg", "25"},
                            {"weaponAtk", "40"},
                            {"weaponExpertise", "500"},
                            {"baseAtkValue", "1200"},
                            {"damageIncrease", "1100"},
                            {"criticalAmount", "2000"}});
    SetStatistics(GruntRow, {{"defence", "78"}, {"damageReduction", "900"}, {"endurability", "10"}});
    battle.stage.SetCells("ComboDamageTable", 0, {{"baseComboDmgRate", "1.6"}, {"baseAddComboDmg", "15"}});
    // The next row after the first has ID 99, which leaves the second hit of a combo without one.
    battle.stage.AddRow("ComboDamageTable", {{"ID", "99"}});
    Start();
    TakeFaults("graph");
    EXPECT_EQ(Attack(Hero(), *grunt), 55);

    Add(Hero(), EStatus::CriticalRate, 1000);
    // Rounding comes after the critical factor of 2: doubling a hit already rounded to 55 would
    // give 110, not 109.
    EXPECT_EQ(Attack(Hero(), *grunt), 109);
    Add(Hero(), EStatus::CriticalRate, -1000);

    MakeGroggy();
    // The combo's rate and bonus work on the unrounded hit of about 54.3: 54.3 × 1.6 + 15 is about
    // 102.
    EXPECT_EQ(Attack(Hero(), *grunt), 102);
    EXPECT_EQ(Attack(Hero(), *grunt), 55) << "the second hit of the combo has no row";

    Add(*grunt, EStatus::DamageReduction, -900);
    // The earlier 55 is about three tenths of 181, so a reduction of 900 does not take away nine
    // tenths of a hit.
    EXPECT_EQ(Attack(Hero(), *grunt), 181);

    // Without a base attack value nothing is left to deal, yet a hit that lands costs at least 1.
    // Defence is removed as well, so that it cannot be the reason for the low number.
    Add(Hero(), EStatus::BaseAtkValue, -1200);
    Add(*grunt, EStatus::Defence, -78);
    EXPECT_EQ(Attack(Hero(), *grunt), 1);
}

TEST_F(HitTest, ExtremeNumbersStayInOrder)
{
    // Empty constants leave nothing to divide expertise by. It is then left out, and the weapon's
    // 40 is simply added to the plain 50.
    battle.stage.Write("tuning/GameConstants.json", "{}");
    SetStatistics(HeroRow, {{"weaponAtk", "40"}});
    Start();
    EXPECT_EQ(Attack(Hero(), *grunt), 90) << "expertise has no divisor";
    reaction.dealDamage.skillPowerMultiplier = 3e38f;
    // The product is far beyond the range of an integer. It must end at the largest value, because
    // a wrapped or negative number would leave the grunt alive.
    Attack(Hero(), *grunt);
    EXPECT_EQ(strikes.back().damage, INT32_MAX);
    EXPECT_TRUE(grunt->IsDead());
}

TEST_F(HitTest, OneHitHasAFixedOrder)
{
    battle.stage.AddRow("ComboDamageTable", {{"ID", "2"}});
    SetStatistics(GruntRow, {{"endurability", "10"}});
    Start();
    TakeFaults("graph");
    SetHit(R"("pushKey": "Away")");
    reaction.shakeCamera.IsEnabled = true;
    // A mark changes AddComboDmg, so a status change of that type shows below that the function
    // has run, and on whom.
    reaction.function = reaction.casterFunction = {Read<std::shared_ptr<FunctionData::Base>>(Mark())};
    battle.stage.Write("passives/Buff/StatusUp.json", R"([{"ID": "Power", "subType": 200, "overlap": 1}])");
    reaction.passiveID = reaction.casterPassiveID = {PassiveID("Buff/StatusUp/Power")};

    std::vector<std::string> log;
    std::vector<engine::Subscription> listening;
    std::size_t shakes = 0;
    // A shake raises no event, so a change in the number of shakes is noticed at the next event
    // and logged before it. Repeats of the same name in a row are logged once. The name is
    // captured by value because the parameter is gone by the time the event is raised.
    const auto note = [&](auto& event, std::string name) {
        listening.push_back(event.Subscribe([&, name](auto&&...) {
            if (std::exchange(shakes, Shakes()) != Shakes())
                log.emplace_back("shake");
            if (log.empty() || !log.back().starts_with(name))
                log.push_back(name);
        }));
    };
    note(Hero().SkillEventHandler().AttackEvent, "attack");
    note(grunt->SkillEventHandler().HitEvent, "hit");
    note(grunt->SkillEventHandler().ReactionEvent, "reaction");
    for (Actor* actor : {static_cast<Actor*>(grunt), static_cast<Actor*>(&Hero())}) {
        const std::string who = actor == grunt ? "target " : "caster ";
        listening.push_back(actor->SkillEventHandler().StatusChangeEvent.Subscribe([&, who](Actor&, EStatus type) {
            if (std::exchange(shakes, Shakes()) != Shakes())
                log.emplace_back("shake");
            if (type == EStatus::AddComboDmg)
                log.push_back(who + "function");
        }));
        note(actor->SkillEventHandler().PassiveEvent, who + "passive");
    }
    Attack(Hero(), *grunt);
    // The target gets its function before its passive, and both come before anything the caster
    // receives.
    EXPECT_THAT(log, ElementsAre("attack", "hit", "reaction", "shake", "target function", "target passive",
                                 "caster function", "caster passive"));

    Step(70); // its gauge rests after a hit
    MakeGroggy();
    Attack(Hero(), *grunt);
    EXPECT_EQ(Logic().Cache().ComboCount(), 1);
    Add(*grunt, EStatus::Dodge, 1000);
    log.clear();
    FunctionContext context;
    // Calling the damage step directly gives access to its context, which shows the dodge and the
    // combo count apart from the rest of the hit.
    DamageProcessor::Do({&Hero(), grunt, &reaction}, context);
    EXPECT_TRUE(context.dodge);
    EXPECT_EQ(Logic().Cache().ComboCount(), 2) << "it counts before the dodge is rolled";
    EXPECT_EQ(Attack(Hero(), *grunt), 0);
    EXPECT_EQ(Logic().Cache().ComboCount(), 0);
    // The log was cleared before both dodged hits, so a dodge also keeps events, functions and
    // passives from happening.
    EXPECT_THAT(log, IsEmpty());
}

TEST_F(HitTest, StatesOfTheTargetTurnDamageAway)
{
    Start();
    reaction.casterFunction = {Read<std::shared_ptr<FunctionData::Base>>(Mark())};

    // Invincibility turns the whole hit away, including the caster's function. Immunity below
    // removes just the damage, so the caster still gets its mark.
    grunt->SetInvincible(true, false);
    EXPECT_EQ(Attack(Hero(), *grunt), 0);
    EXPECT_EQ(Marks(Hero()), 0);
    grunt->SetInvincible(false, false);

    grunt->SetDamageImmune(true, "");
    EXPECT_EQ(Attack(Hero(), *grunt), 0);
    EXPECT_EQ(Marks(Hero()), 1) << "the hit still counts";
    grunt->SetDamageImmune(false, "");

    grunt->Status().SetShield(80);
    Add(*grunt, EStatus::Dodge, 1000);
    // Attack returns 0 because HP is untouched, although the shield pays 80 - 50 = 30. The certain
    // dodge does not apply while there is a shield.
    EXPECT_EQ(Attack(Hero(), *grunt), 0);
    EXPECT_EQ(grunt->Status().Shield(), 30) << "a shield never dodges";
}

TEST_F(HitTest, AConditionKeepsOnlyItsHitsAway)
{
    Start();
    const ReflectableProjectileCondition flyingShots;
    grunt->AddConditionInvincible(flyingShots);
    // Added twice and removed once, the condition still holds, so additions are counted and each
    // needs its own removal.
    grunt->AddConditionInvincible(flyingShots);
    grunt->RemoveConditionInvincible(flyingShots);
    Fire(Bullet(10));
    Step(40);
    EXPECT_THAT(HitsOn(*grunt), IsEmpty());
    EXPECT_EQ(Attack(Hero(), *grunt), 50);

    grunt->RemoveConditionInvincible(flyingShots);
    Fire(Bullet(10));
    Step(40);
    // The two are the attack from before and the second bullet; the first bullet left no entry.
    EXPECT_EQ(HitsOn(*grunt).size(), 2u);
}

TEST_F(HitTest, BlockingBeginsAboveFourTimesTheAttack)
{
    Start();
    // This copy of the randomizer shows whether a number was drawn. If TryBlock had used one, the
    // next values of the original and the copy would differ. 400 against 100 is exactly four times
    // and therefore not yet enough.
    CorvexSDK::Well512 untouched = Logic().Randomizer();
    EXPECT_FALSE(DamageProcessor::TryBlock({}, 400, 100));
    EXPECT_FALSE(DamageProcessor::TryBlock({.dodge = true}, 1e9f, 1));
    EXPECT_EQ(Logic().RollDice(0, 1000000), untouched.Next(0, 1000000)) << "neither has drawn";

    int blocks = 0;
    for (int i = 0; i < 2000; ++i)
        blocks += DamageProcessor::TryBlock({}, 1e9f, 1);
    // About a fifth of the tries block. The standard deviation is the root of 2000 × 0.2 × 0.8,
    // about 18, so a margin of 60 is more than three times that.
    EXPECT_NEAR(blocks, 400, 60);
}

TEST_F(HitTest, HitsPushPullAndKnockOut)
{
    Start();
    // This is a reference, so it shows the reaction of the latest hit at each check below.
    const Actor::Reaction& played = grunt->CurrentHitReaction();
    // The group has one member, so the choice is certain. "Away" carries the grunt 10² / (2 × 20)
    // = 2.5 units. A hitStopType of 3 stops the attacker's clock and leaves the target's running.
    SetHit(R"("pushGroupKey": "One", "hitStopType": 3, "hitStopDuration": 0.1)");
    Attack(Hero(), *grunt);
    EXPECT_EQ(played.state, EHitState::KnockBack);
    EXPECT_EQ(played.actionID, "Hit1");
    EXPECT_EQ(played.wallImpactKey, "Default");
    EXPECT_TRUE(Hero().Clock().HasInstantTimeScale("HitStop"));
    EXPECT_FALSE(grunt->Clock().HasInstantTimeScale("HitStop"));
    Step(40);
    const float pushedTo = grunt->MC().Position().z;
    EXPECT_GT(pushedTo, 4);

    SetHit(R"("knockBackType": 1, "pullKey": "Here")");
    Attack(Hero(), *grunt);
    Step(5);
    EXPECT_LT(grunt->MC().Position().z, pushedTo - 0.5f);

    // The first hit fills the gauge and plays the default "Fall". The override and the hit stop
    // for the target apply to the second hit, which finds the grunt already knocked out.
    SetHit(R"("knockOutPoint": 10, "overrideKnockOutKey": "Again", "duringKnockHitStopDuration": 0.1)");
    Attack(Hero(), *grunt);
    EXPECT_EQ(played.state, EHitState::KnockOut);
    EXPECT_EQ(played.actionID, "Fall");
    EXPECT_TRUE(grunt->MC().IsAerial());
    Attack(Hero(), *grunt);
    EXPECT_EQ(played.actionID, "Bounce");
    EXPECT_TRUE(grunt->Clock().HasInstantTimeScale("HitStop"));
}

TEST_F(HitTest, ABatchOfHitsPlaysOneSound)
{
    battle.stage.Write("tuning/HitEffectConstants.json", R"({"SoundDict": {"Cut": ["A", "B"]},
        "HitEffectDict": {"Slash": {"effectName": "FX_Common_SpawnAlert", "criticalSoundName": "Cut"}}})");
    Start();
    SetHit(R"("pushKey": "")");
    // One Desc serves three hits, as in a batch, and the processor writes to its playHitSound. The
    // flag stays set until a hit has a sound to play, which here is the first critical one. The
    // single fault comes from that attempt, so the third hit has tried nothing.
    HitProcessor::Desc hit{&Hero(), grunt, &reaction, nullptr, nullptr, 0, 1, true, true};
    HitProcessor::Do(hit);
    EXPECT_TRUE(hit.playHitSound) << "a plain hit has no clip";
    Add(Hero(), EStatus::CriticalRate, 1000);
    HitProcessor::Do(hit);
    EXPECT_FALSE(hit.playHitSound);
    HitProcessor::Do(hit);
    EXPECT_FAULTS("There is no sound");
}

TEST_F(HitTest, WhatHitsRememberOfEachOtherEndsWithTheBattle)
{
    SetHit(R"("pushKey": "Aside")");
    reaction.shakeCamera.IsEnabled = true;
    for (int run = 0; run < 2; ++run) {
        Start();
        // The shared UID marks the three hits as one series. Within it the push changes sides from
        // hit to hit and the camera shakes once. The second run uses the same UID and has to begin
        // on the first side again, so Leave must have cleared what was remembered.
        HitProcessor::Desc hit{.caster = &Hero(), .target = grunt, .reactionInfo = &reaction, .hitProcessUID = 77};
        for (const float side : {1.f, -1.f, 1.f}) {
            HitProcessor::Do(hit);
            Step();
            EXPECT_THAT(PushDirection(), IsAt({side, 0, 0})) << "in run " << run;
        }
        EXPECT_EQ(Shakes(), 1u) << "in run " << run;
        battle.Leave();
    }
}

TEST_F(HitTest, AWrongKeyCostsOnlyItsPartOfTheReaction)
{
    Start();
    for (const char* members : {R"("pushKey": "Nowhere")", R"("pushGroupKey": "Empty")", R"("pullGroupKey": "Lost")",
                                R"("knockOutPoint": 10, "knockOutKey": "Never")"}) {
        SetHit(members + std::string(R"(, "hitStopType": 2, "hitStopDuration": 1)"));
        // A hit stop left over from the previous case would satisfy the check below, so it is
        // cleared first.
        grunt->Clock().ClearInstanceTimeScale();
        EXPECT_EQ(Attack(Hero(), *grunt) + Attack(Hero(), *grunt), 100);
        EXPECT_FALSE(grunt->MC().IsPush());
        EXPECT_TRUE(grunt->Clock().HasInstantTimeScale("HitStop"));
    }
    EXPECT_FAULTS("Nowhere", "Empty", "Lost", "Never");

    // A missing hit and an empty entry among the functions are passed over, and the damage stays
    // at 50.
    reaction.hit = nullptr;
    reaction.function = {nullptr};
    EXPECT_EQ(Attack(Hero(), *grunt), 50);
}

TEST_F(HitTest, HittingAllocatesNothing)
{
    Start();
    SetHit(R"("pushKey": "Away", "hitStopType": 1, "hitStopDuration": 0.1)");
    Apply(Hero(), When(Condition("CheckAttack", R"("attackCount": 2)"),
                       R"({"mainTargetType": [0], "subTargetType": [4, 6], "range": 9, "functions": [)" +
                           Function("DamageProcess", R"("value": 1)") + "]}"));
    const PlayerSkillInfo& skill = Learn("Slash");
    // The fixture records each strike, and the reserved room keeps that record from allocating
    // during the count.
    strikes.reserve(100);
    // The passive answers every second attack, so two rounds bring both the plain path and the
    // triggered function to their working size before the count begins.
    for (int warmUp = 0; warmUp < 2; ++warmUp)
        Attack(Hero(), *grunt, &skill);

    const AllocationCounter allocations;
    for (int i = 0; i < 10; ++i)
        Attack(Hero(), *grunt, &skill);
    EXPECT_EQ(allocations.Count(), 0u);
}

}
