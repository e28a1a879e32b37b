/*
 * Checks how often a condition is met while a fixed scene plays. Expect takes one condition at a
 * time, puts it in a passive on the hero, plays the scene and counts the marks that the passive
 * leaves. The scene is a function because it is replayed for each row of a table, so it has to set
 * up or restore what it depends on. Scenes either use real attacks, deaths and passives or raise
 * the events directly.
 */
#include "battle/combat/SparringGround.h"

namespace {

class ConditionTest : public SparringGround
{
protected:
    struct Case
    {
        std::string kind;
        std::string members;
        int times; // that it is met
    };

    static GlobalSkillEventManager& Events() { return GlobalSkillEventManager::Instance(); }

    // Each case by itself, in a passive of the hero that lasts for the scene.
    void Expect(const std::function<void()>& scene, std::initializer_list<Case> cases)
    {
        for (const Case& test : cases) {
            // Marks from earlier cases stay on the hero, so the difference is what counts. It is
            // read before Apply, which also catches conditions that are met at once, such as
            // CheckWeapon.
            const std::int32_t before = Marks(Hero());
            const PassiveData& data = Apply(Hero(), When(Condition(test.kind, test.members)));
            Step(2);
            scene();
            // Nothing steps between the scene and this check. A scene has to include the steps
            // that its delays and timers need.
            EXPECT_EQ(Marks(Hero()) - before, test.times) << test.kind << " " << test.members;
            Hero().RemovePassive(data.ID);
            Step();
        }
    }

    void Heal(std::int32_t amount) const
    {
        // The context is built by hand with the grunt as healer, so the amount reaches OnHeal
        // without a heal function having calculated it.
        FunctionContext heal = FunctionContext::Begin(false, true);
        heal.value = amount;
        Hero().OnHeal(grunt, heal);
    }
};

TEST_F(ConditionTest, AttacksAreSiftedAndCounted)
{
    Start();
    const PlayerSkillInfo& slash = Learn("Slash");
    const PlayerSkillInfo& stab = Learn("Stab");
    const SkillInfo basic;
    // The grunt keeps this passive from the hero through all replays, so the case that looks for
    // it on the victim is met by all four attacks.
    grunt->AppendPassive(&Hero(), "Buff/StatusUp/Power", false);
    const auto scene = [&] {
        Attack(Hero(), *grunt, &slash);
        Attack(Hero(), *grunt, &stab);
        Attack(Hero(), *grunt);
        // The first three attacks happen at the same moment and the fourth after this pause. A
        // cooldown of 0.1 therefore lets two of the four through.
        Step(10);
        Add(Hero(), EStatus::CriticalRate, 1000);
        Attack(Hero(), *grunt, &basic);
        // Taking the bonus back makes the fourth attack the one sure critical hit of each replay,
        // so the inverted hitType 2 finds the other three.
        Add(Hero(), EStatus::CriticalRate, -1000);
    };
    // Four attacks reach an attackCount of 3 once, as counting starts again afterwards, and a
    // hitCount of 2 twice. An activeCount of 2 instead ends the condition after two hits. A plain
    // CheckHit listens to its owner, whom nobody strikes here; it needs a sub target type of 6 and
    // enough range to hear the grunt being hit.
    Expect(scene,
           {{"CheckAttack", "", 4},
            {"CheckAttack", R"("attackCount": 3)", 1},
            {"CheckAttack", R"("countCheckType": 7)", 0},
            {"CheckAttack", R"("activeCount": 2)", 2},
            {"CheckAttack", R"("conditionCheckCooltime": 0.1)", 2},
            {"CheckAttack", R"("probabilityValue": 0)", 0},
            {"CheckAttack", R"("skillType": 1)", 2},
            {"CheckAttack", R"("skillType": 3)", 1},
            {"CheckAttack", R"("skillType": 2, "checkSlot": 2)", 1},
            {"CheckAttack", R"("skillType": 2, "checkSkillID": "Sword01_Slash")", 1},
            {"CheckAttack", R"("hitType": 2, "hitTypeOperator": 1)", 3},
            {"CheckAttack", R"("hitType": 6)", 0},
            {"CheckAttack", R"("monsterType": 2, "victimActorType": 4, "checkHP": 2)", 4},
            {"CheckAttack", R"("monsterType": 12)", 0},
            {"CheckAttack", R"("checkShield": true)", 0},
            {"CheckAttack", R"("checkGroggy": true)", 0},
            {"CheckAttack", R"("checkVictimPassive": 3, "victimPassiveIDs": {"Path": "Buff/StatusUp/Power"})", 4},
            {"CheckAttack", R"("checkAttackerPassive": 1, "attackerPassiveType": 1)", 0},
            {"CheckHit", "", 0},
            {"CheckHit", R"("mainTargetType": [0], "subTargetType": [6], "hitCount": 2)", 2},
            {"CheckHit", R"("mainTargetType": [0], "subTargetType": [6], "range": 1)", 0},
            {"CheckHit", R"("mainTargetType": [0], "subTargetType": [5])", 0}});
}

TEST_F(ConditionTest, ReactionsAndGrogginessAreHeard)
{
    Start();
    const auto scene = [&] {
        for (const EHitState state : {EHitState::KnockBack, EHitState::KnockOut, EHitState::None}) {
            // The state is set before each attack, so the condition finds it already there when
            // the hit arrives.
            grunt->SetHitReactionInfo(&Hero(), {.state = state});
            Attack(Hero(), *grunt);
        }
        for (std::int32_t count = 5; count <= 7; ++count)
            Events().GroggyEvent.Raise(&Hero(), *grunt, count);
    };
    const std::string all = R"("mainTargetType": [0], "subTargetType": [6], )";
    // 12 is 4 + 8 and covers both the knock-back and the knock-out, while 4 alone finds one of
    // them. The attack without a reaction does not meet the inverted check either. The groggy
    // counts are raised by hand as 5, 6 and 7, and leaving out countCheckType meets nothing.
    Expect(scene,
           {{"CheckReactionAttack", R"("checkReaction": true, "checkRectionType": 12)", 2},
            {"CheckReactionAttack", R"("checkReaction": true, "checkRectionType": 12, "reactionTypeOperator": 1)", 0},
            {"CheckReactionHit", all + R"("checkReaction": true, "checkRectionType": 4)", 1},
            {"CheckGroggy", all + R"("countCheckType": 4, "groggyCount": 6)", 2},
            {"CheckGroggyPlayer", all + R"("countCheckType": 1, "groggyCount": 3)", 1},
            {"CheckGroggy", all + R"("groggyCount": 6)", 0}});
    EXPECT_FAULTS("out of range");
}

TEST_F(ConditionTest, HitsAndHealsOnTheOwnerAreHeard)
{
    Start();
    const auto scene = [&] {
        // Two hits of 50 take HP from 310 to 260 and 210. The rate of 0.3 lies between the first
        // two values, so a check after the damage is met twice and one before it just once.
        Hero().Status().SetHP(310);
        // This pause and the one after the hits are long enough for a checkTime of 0.5 but not for
        // 1, which gives two and zero.
        Step(40);
        Attack(*grunt, Hero());
        Attack(*grunt, Hero());
        Step(40);
        // Of these amounts 300 and 150 reach the limit of 150, and 100 does not.
        for (const std::int32_t amount : {300, 100, 150})
            Heal(amount);
    };
    Expect(scene, {{"CheckHit", "", 2},
                   {"CheckHit", R"("checkHP": 3, "checkHPRate": 0.3)", 2},
                   {"CheckHitBeforeDamage", R"("checkHP": 3, "checkHPRate": 0.3)", 1},
                   {"CheckHP", R"("eCompareMethod": 5, "hpRate": 0.28)", 1},
                   {"CheckNoDamage", R"("checkTime": 0.5)", 2},
                   {"CheckNoDamage", R"("checkTime": 1)", 0},
                   {"CheckHeal", "", 0},
                   {"CheckHeal", R"("checkType": 1)", 3},
                   {"CheckHeal", R"("checkType": 1, "checkAttackType": 1)", 0},
                   {"CheckHeal", R"("checkType": 1, "checkHealAmount": 1, "value": 150)", 2},
                   {"CheckHeal", R"("checkType": 1, "checkHealAmount": 2, "healAmountCheckType": 1, "value": 2)", 1}});
}

TEST_F(ConditionTest, SkillUsesCountAtOnceOrAfterADelay)
{
    Start();
    const PlayerSkillInfo& slash = Learn("Slash");
    const PlayerSkillInfo& stab = Learn("Stab");
    const auto scene = [&] {
        // The cast gives the empty entry the same pointer type as the others, which the braced
        // list requires. A use without a skill is not counted, so four rounds give three.
        for (const PlayerSkillInfo* skill : {&slash, &slash, &stab, static_cast<const PlayerSkillInfo*>(nullptr)}) {
            Hero().SkillEventHandler().SkillEvent.Raise(Hero(), skill);
            Hero().SkillEventHandler().SkillFinishEvent.Raise(Hero(), skill);
            // The pauses add up to 80 steps. With a delay of 0.9 the first two uses are counted in
            // that time, each with its own delay, and the third is still waiting when the marks
            // are read.
            Step(20);
        }
    };
    Expect(scene, {{"CheckSkill", "", 3},
                   {"CheckSkill", R"("subCheckType": 1, "skilllSlot": 1)", 2},
                   {"CheckSkill", R"("subCheckType": 2, "checkSkillID": "Sword01_Stab")", 1},
                   {"CheckSkill", R"("checkDelay": 0.9)", 2},
                   {"CheckSkillFinish", R"("eSkillType": 0, "skillCount": 2, "countCheckType": 0)", 2},
                   {"CheckSkillFinish", R"("eSkillType": 1)", 0}});
}

TEST_F(ConditionTest, DeathsAreHeardFromBothSides)
{
    // Without a drop table the many dead grunts leave nothing behind that could be picked up
    // during later cases.
    battle.stage.SetCells("MonsterActorTable/Sample", 0, {{"dropTableID", "0"}});
    Start();
    const auto scene = [&] {
        // The last of the four has no killer. Kills therefore come to three, which fills a
        // killCount of 2 once, while deaths come to four and fill a deadCount of 2 twice.
        for (int i = 0; i < 4; ++i)
            Grunt({5, 0, 0}).OnDead(i < 3 ? &Hero() : nullptr, true, false);
    };
    Expect(scene, {{"CheckKill", "", 3},
                   {"CheckKill", R"("killCount": 2, "monsterType": 2)", 1},
                   {"CheckKill", R"("monsterType": 8)", 0},
                   {"CheckKill", R"("killedByAttackType": 3)", 0},
                   {"CheckDead", R"("mainTargetType": [0], "subTargetType": [6], "deadCount": 2)", 2}});
}

TEST_F(ConditionTest, OtherPassivesAreHeardAndLookedFor)
{
    Start();
    const auto scene = [&] {
        for (int stack = 1; stack <= 3; ++stack) {
            grunt->AppendPassive(&Hero(), "Buff/StatusUp/Power", false);
            Step(7);
        }
        // Removing the passive lets the next replay begin without stacks.
        grunt->RemovePassive("Power");
    };
    const std::string near = R"("mainTargetType": [0], "exceptMainTarget": true, "subTargetType": [6], "range": 5, )";
    const std::string power =
        R"("checkPassiveType": 3, "passiveIDs": [{"Path": "Buff/StatusUp/Power"}], "checkStack": true)";
    // A stack count of 2 is a lower limit, met at the second and at the third stack. Checking
    // every frame does not multiply the marks: the third stack lasts seven steps and still counts
    // once.
    Expect(scene, {{"CheckPassive", near + R"("passiveTypes": [0])", 3},
                   {"CheckPassive", near + R"("checkPassiveType": 2, "passiveSubTypes": [150])", 0},
                   {"CheckPassive", near + power + R"(, "checkStackCount": [2])", 2},
                   {"CheckPassive", near + power, 3},
                   {"CheckPassive", near + power + R"(, "checkStackCount": [3], "checkEveryFrame": true)", 1},
                   {"CheckAppendPassive", power, 1}});
}

TEST_F(ConditionTest, TheRunsEventsAreHeard)
{
    Start();
    const auto scene = [&] {
        // The flag is the argument of the resurrection and of the move input. One of the three
        // resurrections has it false, and that one meets the plain condition; checkADResurrection
        // accepts all three.
        for (const bool flag : {true, false, true}) {
            Events().WaveClearEvent.Raise();
            Events().PlayerResurrectionEvent.Raise(flag);
            Hero().SkillEventHandler().LevelUpEvent.Raise(Hero());
            Hero().SkillEventHandler().FunctionEvent.Raise(grunt, Hero(), FunctionData::EType::Heal);
            Events().PlayerMoveInputEvent.Raise(flag);
            Step(20);
        }
    };
    // Moving lasts for two stretches of 20 steps with a break between them. They add up for the
    // duration of 0.5, whereas durationCheckType 1 is not met. Three waves fill a waveCount of 2
    // once.
    Expect(scene, {{"CheckWaveClear", R"("waveCount": 2)", 1},
                   {"CheckResurrection", "", 1},
                   {"CheckResurrection", R"("checkADResurrection": true)", 3},
                   {"CheckPlayerLevelUp", R"("value": 3)", 1},
                   {"CheckFunction", R"("function": 13)", 3},
                   {"CheckPlayerMove", R"("duration": 0.5)", 1},
                   {"CheckPlayerMove", R"("duration": 0.5, "durationCheckType": 1)", 0},
                   {"CheckWeapon", "", 1},
                   {"CheckWeapon", R"("equipType": 1)", 0}});
}

}
