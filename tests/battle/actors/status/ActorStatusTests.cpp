/*
 * Checks how an actor's statistics are put together and kept consistent: table rows, rates,
 * levels, equipment and keyed additional values feed the totals, and HP and shield follow their
 * maxima. Values go in through the status object or design data set before Start, and the totals
 * are read back at once or after some steps. The last fixture turns the battle into a boss
 * challenge, where a beaten level is followed by the next.
 */
#include "battle/actors/ActorBench.h"
#include "battle/actors/core/LocalSkillEventHandler.h"
#include "battle/flow/state/BattleCache.h"

#include <limits>

namespace {

class ActorStatusTest : public ActorBench
{
protected:
    // Uses a fresh key for each value, so that removing one leaves the others alone. The caller
    // needs the returned key to take the value off or to put more under the same group.
    static std::uint32_t Add(Actor& actor, EType type, float value)
    {
        const std::uint32_t key = ActorStatus::GenerateAttributeKey();
        actor.Status().AppendAdditionalValue(key, type, value, false, true);
        return key;
    }
    static std::pair<int, int> Life(const Actor& actor) { return {actor.Status().HP(), actor.Status().MaxHP()}; }
};

TEST(StatusKinds, DesignDataNamesEachByItsNameButGroggyPoints)
{
    // The two enumerations are compared by the text of their members, so their numbers need not
    // agree.
    for (std::int32_t number = 0; number <= 64; ++number) {
        const auto kind = static_cast<ActorStatus::EDataType>(number);
        const std::string name = engine::EnumerationText(kind);
        EXPECT_EQ(engine::EnumerationText(ActorStatus::ConvertStatusType(kind)),
                  name == "AddGroggyPoint" ? "EOE" : name);
    }
    for (const std::int32_t unknown : {-1, 65})
        EXPECT_EQ(ActorStatus::ConvertStatusType(ActorStatus::EDataType{unknown}), ActorStatus::EType::EOE);
}

TEST_F(ActorStatusTest, MaxHPFollowsRatesLayersAndLevel)
{
    SetStatistics(HeroRow, {{"maxHPRate", "1200"}, {"lvMaxHPRate", "50"}, {"lvMaxHP", "10"}});
    Start();
    ActorStatus& status = Hero().Status();
    status.AddCoreValue(EType::MaxHP, 50);
    Add(Hero(), EType::MaxHP, 30);

    status.ReCalcStatus("Hero", 1, true);
    // Rates count in thousandths: 1000 HP * 1.2 plus the flat 50 and 30 make 1280. Level 1 adds 10
    // and 0.05 * 1280 = 64, which gives 1354.
    EXPECT_EQ(Life(Hero()), std::pair(1354, 1354));

    // A new level heals by what it adds.
    status.SetHP(100);
    // Level 7 adds 70 and 0.35 * 1280 = 448 to the 1280, so the maximum grows by 444 to 1798, and
    // the 100 HP become 544.
    status.ReCalcStatus("Hero", 7, false);
    EXPECT_EQ(Life(Hero()), std::pair(544, 1798));
}

TEST_F(ActorStatusTest, RatesMultiplyRowsAndEquipmentOnly)
{
    SetStatistics(HeroRow, {{"atkPowerRate", "2000"},
                            {"lvAtkPower", "3"},
                            {"lvAtkPowerRate", "100"},
                            {"defence", "40"},
                            {"lvDefence", "10"}});
    battle.stage.AddRow("StatusTable/Sample", {{"ID", "Hero"}, {"atkPower", "5"}, {"lineCount", "4"}});
    Start();
    ActorStatus& status = Hero().Status();
    status.AddEquipValue(EType::AtkPower, 10.9f);
    status.AddOwnedValue(EType::AtkPower, 20);
    status.ReCalcStatus("Hero", 5, true); // beyond the last row

    // The sum of 50 and 5 from the rows, 10 of the equipment's 10.9 and 20 owned, without any
    // rate.
    EXPECT_EQ(status.GetValue(EType::AtkPower), 85);
    EXPECT_EQ(status.GetValue(EType::LineCount), 4);
    // The rate doubles the 65 of rows and equipment but not the owned 20, which makes 150. Level 5
    // adds 5 * 3 = 15 and 5 * 0.1 * 150 = 75. For defence, the argument scales the level's 50
    // alone.
    EXPECT_FLOAT_EQ(status.CalcAtkPower(), 150 + 15 + 75);
    EXPECT_FLOAT_EQ(status.CalcDefence(0.5f), 40 + 25);

    Add(Hero(), EType::AtkPowerRate, 1000);
    EXPECT_FLOAT_EQ(status.GetBaseAtkPower(), 195);
    EXPECT_EQ(status.GetValueFloat(EType::AtkPower), 0);
    EXPECT_FAULTS("Use GetValue for \"AtkPower\"");
}

TEST_F(ActorStatusTest, HPKeepsItsShareOfAGrowingMaximumAndIsCutByAShrinkingOne)
{
    Start();
    ActorStatus& status = Hero().Status();
    status.SetHP(500);
    const std::uint32_t more = Add(Hero(), EType::MaxHP, 1500);
    EXPECT_EQ(Life(Hero()), std::pair(1250, 2500));
    // Growth kept the half, 1250 of 2500. Shrinking only cuts to the new maximum, so the hero ends
    // with full HP instead of the 500 it had.
    status.RemoveAdditionalValue(more, true);
    EXPECT_EQ(Life(Hero()), std::pair(1000, 1000));

    Add(Hero(), EType::MaxHPRate, -5000);
    EXPECT_EQ(Life(Hero()), std::pair(0, 0));
    EXPECT_EQ(status.HPRate(), 0);
}

TEST_F(ActorStatusTest, RemovingAGroupUndoesItWhateverItsListenersDo)
{
    Start();
    ActorStatus& status = Hero().Status();
    const std::uint32_t key = Add(Hero(), EType::Dodge, -300);
    // Subtracting infinity from an infinite total would give NaN, so the 50 at the end shows that
    // the total does not depend on such a subtraction.
    status.AppendAdditionalValue(key, EType::AtkPower, std::numeric_limits<float>::infinity(), false, false);
    Add(Hero(), EType::Dodge, 100);
    // The sum is -200 but reads as 0. The debt is still remembered: 100 appears only once the -300
    // is gone.
    EXPECT_EQ(status.GetValue(EType::Dodge), 0);

    std::vector<EType> changed;
    const engine::Subscription listening =
        Hero().SkillEventHandler().StatusChangeEvent.Subscribe([&](Actor&, EType type) {
            changed.push_back(type);
            // Removes the same group again while its removal is being announced; each type must
            // still be reported just once.
            status.RemoveAdditionalValue(key, true);
        });
    status.RemoveAdditionalValue(key, true);

    EXPECT_THAT(changed, ElementsAre(EType::Dodge, EType::AtkPower));
    EXPECT_EQ(status.GetValue(EType::Dodge), 100);
    EXPECT_EQ(status.GetValue(EType::AtkPower), 50);
}

TEST_F(ActorStatusTest, AShieldSwallowsTheHitThatBreaksItAndBossesHaveNone)
{
    SetStatistics(GruntRow, {{"maxShield", "30"}});
    SetStatistics(BossRow, {{"maxShield", "30"}});
    AddEffect("FX_Common_MonsterShieldHit");
    Start();
    EXPECT_FALSE(EnterBoss().Status().HasShield());

    MonsterActor& grunt = Enter({5, 0, -10});
    const std::uint32_t more = Add(grunt, EType::MaxShield, 20);
    Hurt(grunt, &Hero(), 5);
    EXPECT_EQ(grunt.Status().Shield(), 45);
    grunt.Status().RemoveAdditionalValue(more, false);
    EXPECT_EQ(grunt.Status().Shield(), 30);

    Hurt(grunt, &Hero(), 500);
    EXPECT_FALSE(grunt.Status().HasShield());
    EXPECT_TRUE(grunt.Status().IsHPFull());
}

TEST_F(ActorStatusTest, RegeneratesInPeriodsUpToTheMaximum)
{
    Start();
    Hero().Status().SetHP(950);
    Add(Hero(), EType::HPRegenValue, 30);
    Add(Hero(), EType::HPRegenTime, 500);
    // A period of 500 is half a second, 30 steps, and the HP arrives in the step after it. The
    // second portion would reach 1010 and is cut to 1000.
    for (const auto [count, hp] : {std::pair(30, 950), {1, 980}, {30, 980}, {1, 1000}}) {
        Step(count);
        EXPECT_EQ(Hero().Status().HP(), hp) << "step " << steps;
    }
}

TEST_F(ActorStatusTest, CoresAndPassivesAddRerollsButCharactersDoNot)
{
    Start();
    const std::int32_t before = Logic().Cache().GetRerollData().rerollCount;
    Hero().Status().AddCharacterValue(EType::Reroll, 100);
    Hero().Status().AddCoreValue(EType::Reroll, 1);
    // The value is taken off as soon as it is added, yet its 2 rerolls stay. With 1 from the core
    // that makes 3.
    Hero().Status().RemoveAdditionalValue(Add(Hero(), EType::Reroll, 2), false);
    EXPECT_EQ(Logic().Cache().GetRerollData().rerollCount, before + 3);
}

class BossChallengeTest : public ActorStatusTest
{
protected:
    BossChallengeTest()
    {
        battle.desc.dungeonType = DungeonTable::DungeonType::BossChallenge;
        battle.stage.SetCells("DungeonTable", 0, {{"type", "BossChallenge"}});
        for (int level = 2; level <= 4; ++level)
            battle.stage.AddRow("StatusTable/Sample", {{"ID", "Boss"}, {"lineCount", "1"}});
    }
};

TEST_F(BossChallengeTest, ItsBossGoesUpALevelFiveStepsAfterTheBlowAndTakesTheRest)
{
    Start();
    MonsterActor& boss = EnterBoss();
    // Uses up level 1 with 800 HP and level 2 with 1200, and leaves 100 to take from the 1600 of
    // level 3. While a level-up is pending the boss is held at 1 HP.
    Hurt(boss, &Hero(), 800 + 1200 + 100);
    Step(4);
    EXPECT_EQ(Life(boss), std::pair(1, 800));
    Step();
    EXPECT_EQ(Life(boss), std::pair(1, 1200));
    Step(5);
    EXPECT_EQ(Life(boss), std::pair(1500, 1600));
    EXPECT_EQ(boss.Status().Level(), 3);
    EXPECT_FALSE(boss.IsDead());
}

TEST_F(BossChallengeTest, ALevelUpLapsesWithItsBoss)
{
    Start();
    MonsterActor& boss = EnterBoss();
    Hurt(boss, nullptr, 900);
    Reincarnate(boss, SampleBattle::Boss);
    // Twice the wait of a level-up, so one left over from the former life would have shown by now.
    Step(10);
    EXPECT_EQ(Life(boss), std::pair(800, 800));
}

}
