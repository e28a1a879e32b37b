/*
 * Checks how passives are taken on, stacked, replaced and ended. Passives are given to the hero or
 * a boss, either from data built in the test or by path from the stage's files, and the list is
 * then compared as text, for example A2B1 for an A with two stacks followed by one B.
 */
#include "battle/actors/ActorBench.h"
#include "battle/combat/passives/Passive.h"
#include "battle/flow/clocks/EntityClock.h"

#include <set>

namespace {

using enum PassiveData::EOverlap;

class ActorPassiveTest : public ActorBench
{
protected:
    // Every passive made here shares one subtype, so a rule or a removal that works by subtype
    // reaches all of them.
    PassiveData& Define(std::string id, PassiveData::EOverlap overlap, float duration = 10)
    {
        PassiveData& data = Make<PassiveData>();
        data.ID = std::move(id);
        data.subType = PassiveData::ESubType::PassiveSkill;
        data.overlap = overlap;
        data.duration = duration;
        return data;
    }
    void Give(const PassiveData& data) { Hero().AppendPassiveData(&Hero(), data); }

    // Each as its ID and its stacks.
    static std::string Listed(Actor& actor)
    {
        std::string text;
        actor.ForEachPassive(
            [&](const Passive& passive) { text += passive.Data().ID + std::to_string(passive.CurrentStack()); });
        return text;
    }
};

TEST_F(ActorPassiveTest, TheOverlapRuleDecidesWhatStaysListed)
{
    // Two As and a B are listed when the rule is tried with a third A. Override drops both As and
    // puts the new one last, Stack adds to the first A, and Override_SubType clears B as well. If
    // B has a duration of -1, the new A is turned away and nothing is removed.
    const struct
    {
        PassiveData::EOverlap rule;
        float otherDuration;
        const char* listed;
    } cases[] = {{Ignore, 10, "A1A1B1"}, {Several, 10, "A1A1B1A1"},    {Override, 10, "B1A1"},
                 {Stack, 10, "A2A1B1"},  {Override_SubType, 10, "A1"}, {Override_SubType, -1, "A1A1B1"}};
    Start();
    for (const auto& each : cases) {
        PassiveData& a = Define("A", Several);
        Give(a);
        Give(a);
        Give(Define("B", Several, each.otherDuration));
        // Changed only now, so that the first two As could stand side by side.
        a.overlap = each.rule;
        Give(a);
        EXPECT_EQ(Listed(Hero()), each.listed) << engine::EnumerationText(each.rule);

        Hero().RemovePassive(PassiveData::ESubType::PassiveSkill);
        // The removed ones stop counting at once but leave the list only in the next step, which
        // must run before the next row starts.
        EXPECT_FALSE(Hero().HasPassive(PassiveData::EPassiveType::Buff));
        Step();
        EXPECT_EQ(Listed(Hero()), "");
    }
}

TEST_F(ActorPassiveTest, PassivesRunOnTheStagesClock)
{
    Start();
    // The hero's own clock stands still, so only the stage's can bring the passive to its end.
    Hero().Clock().SetLocalTimeScale(0);
    Give(Define("A", Several, 0.5f));
    // 25 steps make 0.415 of the 0.5 seconds; ten more make 0.581.
    Step(25);
    EXPECT_EQ(Listed(Hero()), "A1");
    Step(10);
    EXPECT_EQ(Listed(Hero()), "");
}

TEST_F(ActorPassiveTest, OneThatEndsAndIsOverriddenInTheSamePassGoesBackToThePoolOnce)
{
    // When B times out it gives A again, in the same pass in which the old A ends.
    battle.stage.Write("passives/Buff/PassiveSkill.json", R"([{"ID": "A", "subType": 200, "overlap": 2},
        {"ID": "B", "subType": 200, "overlap": 1, "timeOutPanelty": [
            {"mainTargetType": [0], "passiveIDs": [{"Path": "Buff/PassiveSkill/A"}]}]}])");
    Start();
    Hero().AppendPassive(&Hero(), "Buff/PassiveSkill/A", false);
    Hero().AppendPassive(&Hero(), "Buff/PassiveSkill/B", false);
    battle.RunUntil([&] { return Listed(Hero()) != "A1B1"; });
    EXPECT_EQ(Listed(Hero()), "A1");
    Step(3);

    // An object returned to the pool twice would be handed out twice, and fewer than six addresses
    // would be found. The second A must have ended too, or there would be seven.
    for (int i = 0; i < 6; ++i)
        Give(Define("C", Several));
    std::set<const Passive*> objects;
    Hero().ForEachPassive([&](const Passive& passive) { objects.insert(&passive); });
    EXPECT_EQ(objects.size(), 6u);
}

TEST_F(ActorPassiveTest, BeforeItsEntranceHasEndedItTakesOnlyForcedOnes)
{
    const PassiveID power("Buff/StatusUp/Power");
    Tune("Boss", R"("passiveID": [{"Path": "Buff/StatusUp/Power"}, {"Path": "Buff/StatusUp/Missing"}],)");
    Start();
    // Spawned directly, because Enter would return only after the entrance.
    MonsterActor& boss = battle.Spawn(SampleBattle::Boss, {0, 0, -10});
    boss.AppendPassive(&Hero(), power, false);
    EXPECT_FALSE(boss.HasPassive(power));
    boss.AppendPassive(&Hero(), power, true);

    battle.RunUntil([&] { return boss.CanTarget(); });
    // One stack from the forced passive and one from the boss's own tuning, which is applied by
    // the end of the entrance.
    EXPECT_EQ(Listed(boss), "Power2");
    EXPECT_FAULTS("Missing", "<b>Boss</b> cannot find PassiveData : <b>Missing</b>");
}

}
