/*
 * Checks the life of a passive itself: when it starts, ticks, stacks, waits, and ends, and whom
 * its blocks reach. The blocks leave marks on the actors they run for, so counting marks tells how
 * often and on whom a block ran, while CountPassives tells what is still attached. Time moves
 * through Step, at 60 steps to the second. Anything written to the stage or tuned has to come
 * before Start.
 */
#include "battle/combat/SparringGround.h"

namespace {

class PassiveTest : public SparringGround
{
protected:
    // As "Buff/Test/ID".
    void WriteDefinition(const std::string& members) const
    {
        // The negative duration sets no time limit, so such a passive stays until it is removed.
        // The members must give the ID, as the path ends in it.
        battle.stage.Write("passives/Buff/Test.json", R"([{"subType": 200, "duration": -1, )" + members + "}]");
    }
};

TEST_F(PassiveTest, ItTicksUntilItsTimeIsOver)
{
    Start();
    // Three blocks could run: the tick and the deactivation mark the owner, the time-out marks the
    // hero.
    Apply(*grunt, R"("duration": 3, "overTimeTick": 1, "includeZeroTick": true, "overTime": [)" + OnOwner() +
                      R"(], "timeOutPanelty": [{"mainTargetType": [1], "functions": [)" + Mark() +
                      R"(]}], "deactivated": [)" + OnOwner() + "]");
    std::vector<int> updates{0}; // in which it ticked; the first step is none
    for (int update = 0; update <= 181; ++update) {
        // Asked before the step, so the passive must last through 181 steps and be gone after the
        // 182nd.
        ASSERT_EQ(CountPassives(*grunt), 1) << update;
        Step();
        // The list has as many entries as marks seen so far, so a further mark records its update
        // once. The entry it starts with stands for the tick at the start.
        if (Marks(*grunt) > std::ssize(updates))
            updates.push_back(update);
    }
    // A fourth entry would mean that the deactivation block ran as well; running out of time calls
    // the time-out block in its place.
    EXPECT_THAT(updates, ElementsAre(0, 61, 122));
    EXPECT_EQ(CountPassives(*grunt), 0);
    EXPECT_EQ(Marks(Hero()), 1);
}

TEST_F(PassiveTest, StacksRunItsBlocksUpToTheCapAndNotBeforeItsStart)
{
    Start();
    const PassiveData& data =
        Apply(*grunt,
              R"("overlap": 4, "stackCount": 3, "activeDelay": 0.5, "duration": 1, "activated": [)" + OnOwner() + "]");
    // A stack that comes during the delay of 0.5 seconds runs nothing; the first mark falls on
    // step 31.
    grunt->AppendPassiveData(&Hero(), data);
    Step(30);
    EXPECT_EQ(Marks(*grunt), 0);
    Step();
    EXPECT_EQ(Marks(*grunt), 1);
    // Two of these five run the block again, up to the cap of 3. The gaps are 50 steps and the
    // duration is 60, so the passive lives on only if it is renewed. Without renewal at the cap it
    // would lapse, start over on a later append and leave a fourth mark.
    for (int i = 0; i < 5; ++i) {
        Step(50);
        grunt->AppendPassiveData(&Hero(), data);
    }
    EXPECT_EQ(Marks(*grunt), 3) << "at the cap a stack still renews its time";
}

TEST_F(PassiveTest, OneThatRenewsItselfAtEveryAttackStaysOne)
{
    // On an attack the passive marks its owner and appends itself, thus replacing itself while its
    // own block is still running.
    WriteDefinition(R"("ID": "Again", "overlap": 2, )" +
                    When(Condition("CheckAttack"), R"({"mainTargetType": [0], "subTargetType": [4], "functions": [)" +
                                                       Mark() + R"(], "passiveIDs": [{"Path": "Buff/Test/Again"}]})"));
    Start();
    Hero().AppendPassive(&Hero(), "Buff/Test/Again", false);
    for (int attack = 0; attack < 1000; ++attack) {
        Attack(Hero(), *grunt);
        // Time moves on after one attack in three, so several replacements pile up within the same
        // step.
        Step(attack % 3 == 0 ? 1 : 0);
    }
    EXPECT_EQ(Marks(Hero()), 1000);
    EXPECT_EQ(Marks(*grunt), 0) << "the block stops where its passive is replaced";
    EXPECT_EQ(CountPassives(Hero()), 1);

    Hero().RemovePassive("Again");
    Step();
    // A thousand renewals must leave no subscription behind, or a replaced passive would go on
    // hearing attacks.
    EXPECT_TRUE(Hero().SkillEventHandler().AttackEvent.IsEmpty());
    EXPECT_EQ(CountPassives(Hero()), 0);
}

TEST_F(PassiveTest, BlocksThatCauseThemselvesComeToAnEnd)
{
    Start();
    // The damage raises a hit event itself and the block deals it twice, so one hit leads to two,
    // those to four, and so on. It ends only because the chain is cut off.
    const std::string echo = Function("DamageProcess", R"("value": 1, "onEvent": true)");
    Apply(*grunt, R"("ID": "Echo", )" + When(Condition("CheckHit"), OnOwner(echo + "," + echo)));
    // The attack does 50 and the echoes 1 apiece, so between 60 and 200 of them may run before the
    // cut, which is reported as a fault naming the passive.
    EXPECT_THAT(Attack(Hero(), *grunt), testing::AllOf(testing::Gt(50 + 60), testing::Lt(50 + 200)));
    EXPECT_FAULTS("Echo");

    // Its deactivation block removes passives again, in the middle of a removal; the block must
    // still run once and not call itself.
    Apply(Hero(), R"("deactivated": [)" + OnOwner(Mark() + "," + Function("RemovePassive")) + "]");
    Hero().RemovePassive(PassiveData::EPassiveType::Buff);
    EXPECT_EQ(Marks(Hero()), 1);
}

TEST_F(PassiveTest, OneThatEndsAtItsStartGoesNoFurther)
{
    // With this off the stun can't take hold of the grunt, so its passive ends while it is
    // starting.
    TuneGrunts(R"("useImmobility": false)");
    Start();
    int starts = 0;
    // The subscription is kept in a variable because it lasts no longer than that object.
    const auto listening = GlobalSkillEventManager::Instance().PassiveEvent.Subscribe([&](auto&&...) { ++starts; });
    // Running both blocks in full would leave three marks; one is expected.
    const std::string blocks =
        R"(, "activated": [)" + OnOwner(Mark() + "," + Mark()) + R"(], "deactivated": [)" + OnOwner() + "]";
    Apply(*grunt, Module("Stun") + blocks);
    // The condition to end is already met at the start, so the invincibility must not stay behind
    // either.
    Apply(Hero(), Module("Invincible") + R"(, "terminateConditions": [)" + Condition("CheckWeapon") + "]" + blocks);
    EXPECT_EQ(Marks(*grunt), 1);
    EXPECT_EQ(Marks(Hero()), 1);
    EXPECT_FALSE(Hero().Invincible());
    EXPECT_EQ(starts, 0);
}

TEST_F(PassiveTest, BlocksChooseAmongThoseInRange)
{
    Start();
    // The first three stand within the range of 8, the second nearest and the third farthest. The
    // fourth is 12 away and is never reached.
    MonsterActor* grunts[] = {grunt, &Opponent({2, 0, 0}), &Opponent({-5, 0, 0}), &Opponent({0, 0, -12})};
    grunts[2]->Status().SetHP(5);
    // The low HP of the third grunt and the passive on the first give the sort types something to
    // choose by.
    grunts[0]->AppendPassive(&Hero(), "Buff/StatusUp/Power", false);
    // The text has one character per grunt, in the order of the array: "-x--" means that the
    // second alone was marked. A "maxCount" of 0 sets no limit, and "sortOrder" 1 turns nearest
    // first into farthest first.
    for (const auto& [members, reached] : std::initializer_list<std::pair<const char*, std::string_view>>{
             {R"("maxCount": 0)", "xxx-"},
             {R"("maxCount": 1)", "-x--"},
             {R"("maxCount": 2, "sortOrder": 1)", "x-x-"},
             {R"("maxCount": 1, "sortType": 1)", "--x-"},
             {R"("maxCount": 1, "sortType": 4, "sortOrder": 1)", "x---"},
             {R"("sortType": 6, "sortPassiveID": {"Path": "Buff/StatusUp/Power"})", "x---"},
             {R"("sortOrder": 2)", "xxx-"},
             {R"("probabilityValue": 0)", "----"}}) {
        std::string marks;
        // Marks stay from row to row, so only the difference counts.
        const auto before = std::to_array({Marks(*grunts[0]), Marks(*grunts[1]), Marks(*grunts[2]), Marks(*grunts[3])});
        Apply(Hero(), R"("activated": [{"mainTargetType": [0, 1], "exceptMainTarget": true, "subTargetType": [6],
                                        "range": 8, "functions": [)" +
                          Mark() + "], " + members + "}]");
        // The difference is the index into the text: 0, 1 or 2 marks.
        for (std::size_t i = 0; i < 4; ++i)
            marks += "-x2"[Marks(*grunts[i]) - before[i]];
        EXPECT_EQ(marks, reached) << members;
    }
    // The hero is a main target of the block too, but "exceptMainTarget" leaves it out.
    EXPECT_EQ(Marks(Hero()), 0);
}

TEST_F(PassiveTest, ItEndsWithItsCasterOrWithALinkedOne)
{
    Start();
    Apply(Hero(), R"("type": 1)");
    Apply(*grunt, R"("type": 1)");
    Apply(*grunt, R"("type": 2)");
    // This one is bound both to the distance of its caster and to passives of type 1 nearby.
    Apply(*grunt, R"("checkCasterDistance": 1, "casterDistanceValue": 5, "linkPassive": 1, "linkEPassiveType": 1,
                     "linkSearchRange": 6)");
    Step(5);
    EXPECT_EQ(CountPassives(*grunt), 3);
    // At 9 the grunt is beyond both 5 and 6. The bound passive ends along with those of type 1 on
    // either actor, and the one of type 2 stays.
    grunt->MC().SetPosition({0, 0, 9});
    Step(2);
    EXPECT_EQ(CountPassives(*grunt), 1);
    EXPECT_EQ(CountPassives(Hero()), 0);

    // A lasting one keeps its caster's numbers, though the next monster is there.
    Hero().AppendPassiveData(grunt, Define(R"("linkCaster": true)"));
    // With a tick of 9999 time itself does no harm here; damage comes from the zero tick and from
    // stacking.
    Hero().AppendPassiveData(grunt, Define(Module("DealOverTime", R"("tick": 9999, "includeZeroTick": true, "value": 1,
        "calculationType": 1, "calculationTarget": 1, "calculationStatus": 1)") +
                                           R"(, "ID": "Poison", "overlap": 4)"));
    EXPECT_EQ(Hero().Status().HP(), 980);
    grunt->OnDead(nullptr, false, false);
    battle.RunUntil([this] { return Logic().ActiveMonsterList.empty(); });
    EXPECT_EQ(CountPassives(Hero()), 1);
    EXPECT_NE(&Grunt({0, 0, 3}), grunt);
    // The first dose was 20. Two layers now do 2 * 20 = 40, and 980 - 40 = 940, although the
    // caster is dead.
    Hero().ForEachPassive([](Passive& poison) { poison.StackUp(); });
    EXPECT_EQ(Hero().Status().HP(), 940);
}

TEST_F(PassiveTest, OneThatIsKeptThroughAResurrectionWaits)
{
    Start();
    Apply(Hero(), R"("keepWhenResurrection": true, "duration": 0.5, )" + When(Condition("CheckAttack")));
    Apply(Hero(), R"("deactivated": [)" + OnOwner() + "]");
    // This ends the second passive without running its deactivation block, as the count of 0 marks
    // below shows.
    Hero().TryDonePassive();
    // Twice the duration of the kept passive goes by. It survives, since its time stands still,
    // and it does not answer the attack until it is resumed.
    Step(60);
    Attack(Hero(), *grunt);
    EXPECT_EQ(CountPassives(Hero()), 1);
    EXPECT_EQ(Marks(Hero()), 0);
    Hero().ResumePassive();
    Attack(Hero(), *grunt);
    EXPECT_EQ(Marks(Hero()), 1);
}

TEST_F(PassiveTest, AbsentPartsAreLeftOut)
{
    Start();
    // The empty conditions, the null condition to end and the null function must all be passed
    // over; the mark after the null shows that the block goes on.
    const std::string rest =
        R"(, "conditions": [{}, {"condition": {}}], "terminateConditions": [null], "activated": [)" +
        OnOwner("null," + Mark()) + "]";
    Apply(Hero(), R"("subType": 0)" + rest);
    Apply(Hero(), R"("subType": 150, "subTypeModule": {})" + rest);
    Apply(Hero(), Module("SnowBall") + rest);
    Step(3);
    // One mark from each of the three passives, so a missing or unfitting module does not keep the
    // blocks from running.
    EXPECT_EQ(Marks(Hero()), 3);
    EXPECT_FAULTS("has no module", "StatusUpData", "PassiveSubTypeModule type not match");
}

}
