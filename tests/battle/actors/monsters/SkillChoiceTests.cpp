/*
 * Checks which skill a monster's AI picks from its schedules, and when it may pick none. The
 * fixture's tests run no battle steps: they call the selection directly, report an attack by hand
 * and move the AI's clock themselves, so each result depends on the schedule alone. StartWith has
 * to come first, because it writes the tuning and sets the wolf that the other helpers use. The
 * token test instead lets two wolves fight in a running battle.
 */
#include "battle/actors/monsters/MonsterYard.h"
#include "battle/flow/state/BattleCache.h"

namespace {

// The wolf's skills A to D never come into range, so only the test chooses.
class SkillChoice : public MonsterYard
{
protected:
    // The schedules are pasted in as further JSON members, so they come without outer braces.
    MonsterAI& StartWith(std::string_view schedules)
    {
        std::string skills;
        for (const char* key : {"A", "B", "C", "D"})
            skills += (skills.empty() ? "" : ",") + Skill("Normal", key, R"("range": -5)");
        Tune(R"("SkillDataArray": [)" + skills + "], " + std::string(schedules));
        Start();
        wolf = &battle.Spawn(Wolf, {0, 0, 10});
        return wolf->MonsterAI();
    }
    // "-" where none is chosen.
    std::string Choose(int count)
    {
        std::string keys;
        for (int i = 0; i < count; ++i)
            keys += wolf->MonsterAI().SelectNextSkill() ? wolf->MonsterAI().SelectedSkillInfo()->skillKey : "-";
        return keys;
    }
    void Attack()
    {
        wolf->MonsterAI().ClearAICache();
        wolf->MonsterAI().OnFirstAttackEvent({});
    }

    MonsterActor* wolf = nullptr;
};

TEST_F(SkillChoice, ARandomOrderIsDrawnOnceForTheWholeGroup)
{
    StartWith(R"("SkillSchedule": [{"skillUseType": "RandomOrder",
        "skillUseInfos": [{"skillKey": "A"}, {"skillKey": "B"}, {"skillKey": "C"}]}])");
    // Seeded after the start, so that nothing drawn earlier shifts the order. The 8 below is the
    // next number in the sequence, and an extra draw per choice would change it.
    battle.Logic().Randomizer().SetSeed(12345);

    EXPECT_EQ(Choose(3), "CAB");
    EXPECT_EQ(battle.Logic().Randomizer().Next(0, 100), 8);
}

TEST_F(SkillChoice, GroupsTakeTurnsAndThoseThatCannotServeArePassedOver)
{
    StartWith(R"("SkillSchedule": [
        {"skillUseInfos": [{"skillKey": "A"}]},
        {"skillUseInfos": []},
        {"probability": 0, "skillUseInfos": [{"skillKey": "D"}]},
        {"checkCombatTime": true, "combatTimeRange": {"x": 0, "y": 9}, "skillUseInfos": [{"skillKey": "D"}]},
        {"skillUseInfos": [{"skillKey": "D", "weight": 0}, {"skillKey": "B", "weight": 1}]}],
      "PrioritySkillSchedule": [{"checkHP": true, "hpRange": {"x": 0, "y": 0.5}, "skillUseInfos": [{"skillKey": "C"}]}])");

    // D stands only in entries that must not be served, so it would show up at once. The second A
    // shows that the turn goes back to the first group after the last.
    EXPECT_EQ(Choose(3), "ABA");
    // Exactly the upper bound of hpRange, which still counts. The priority group then wins each
    // time.
    wolf->Status().SetHPRate(0.5f);
    EXPECT_EQ(Choose(2), "CC");
    wolf->Status().SetHPRate(1);
    // The ordinary groups go on where they stopped: after A, B, A comes B.
    EXPECT_EQ(Choose(1), "B");
}

TEST_F(SkillChoice, AnOrderedGroupCoolsDownFromItsLastUseOn)
{
    MonsterAI& ai =
        StartWith(R"("SkillSchedule": [{"skillGroupID": "G", "skillGroupCooltime": 3, "skillUseType": "InOrder",
        "skillUseInfos": [{"skillKey": "A", "numberOfUse": 3}, {"skillKey": "B", "numberOfUse": 0}]}])");

    EXPECT_EQ(Choose(3), "AAA");
    // B is still to come, so this attack does not block the group. The one after B does.
    Attack();
    EXPECT_TRUE(ai.CheckCooltime("G"));
    EXPECT_EQ(Choose(1), "B");
    Attack();
    EXPECT_EQ(Choose(1), "-");

    MonsterAI& heir = battle.Spawn(Wolf, {0, 0, -10}).MonsterAI();
    ai.CustomUpdateUseLevelClock(1);
    heir.MigrateCooltime(*wolf);
    // 3 s of cooldown less the 1 s that passed before the handover. The old wolf is free after 3.5
    // s in all.
    EXPECT_EQ(heir.GetCooltime("G"), 2);
    EXPECT_FALSE(ai.CanUseAnySkill());
    ai.CustomUpdateUseLevelClock(2.5f);
    EXPECT_TRUE(ai.CanUseAnySkill());
}

TEST_F(SkillChoice, AChoiceThatIsNotUsedInTimeEndsItsGroup)
{
    MonsterAI& ai = StartWith(R"("SkillSchedule": [{"skillUseType": "InOrder",
        "skillUseInfos": [{"skillKey": "A", "holdingTime": 1}, {"skillKey": "B"}]}])");

    EXPECT_EQ(Choose(1), "A");
    ai.CustomUpdateUseLevelClock(1);
    EXPECT_EQ(ai.SelectedSkillInfo(), nullptr);
    // The group begins again with A and does not go on to B.
    EXPECT_EQ(Choose(2), "AB");
}

TEST_F(SkillChoice, AnEntryCanAimAtTheNearestBoss)
{
    StartWith(R"("SkillSchedule": [{"skillUseInfos": [{"skillKey": "A", "overwriteTargetType": "Boss"}]}])");
    MonsterActor& far = battle.Spawn(SampleBattle::Boss, {0, 0, -5});
    // 4 from the wolf at z = 10, against 15 for the other. Seen from the hero it would be the
    // farther one, so this also proves whose distance counts.
    MonsterActor& near = battle.Spawn(SampleBattle::Boss, {0, 0, 14});
    far.InitState();
    near.InitState();

    Choose(1);
    EXPECT_EQ(wolf->TargetActor(), &near);
    near.SetIgnoreFindTarget(true);
    Choose(1);
    EXPECT_EQ(wolf->TargetActor(), &far);
}

TEST_F(MonsterYard, MonstersThatShareOneTokenDoNotBothAttack)
{
    SetRow({{"skillTokenType", "1"}});
    Tune(Using("Bite", Skill("Normal", "Bite", R"("range": 5)")));
    Start();
    battle.Logic().Cache().SetSkillToken(5, 1, 100, 1);
    // Both stand 3 from the hero with a range of 5, so distance keeps neither from biting.
    MonsterActor& first = battle.Spawn(Wolf, {0, 0, 3});
    MonsterActor& second = battle.Spawn(Wolf, {0, 0, -3});
    first.MonsterAI().SetSkillToken(5);
    second.MonsterAI().SetSkillToken(5);

    RunUntilAction(first, "Bite");
    battle.Step(5);
    EXPECT_NE(ActionOf(second), "Bite");
}

}
