/*
 * Runs passive modules in small staged fights and checks the numbers and states they leave on the
 * actors. A test sets up its statistics and tables, calls Start, applies a passive built by
 * Module, and compares values while it runs and after its end. Apply hands back the passive's
 * data, which Stack appends once more and End uses to find what to remove. Most expectations rest
 * on a plain attack doing 50 damage and on one second taking 60 steps.
 */
#include "battle/action/ActionPlayer.h"
#include "battle/actors/body/RendererController.h"
#include "battle/combat/SparringGround.h"
#include "battle/combat/passives/modules/AbnormalModules.h"

namespace {

class ModuleTest : public SparringGround
{
protected:
    // The fixture is built anew for each test and before its body, so this tuning is in place when
    // Start runs.
    ModuleTest() { TuneGrunts(R"("useImmobility": true, "allowImmobilizeState": 31)"); }

    // Removal goes by ID, so the data must be that which Apply returned for the passive meant.
    static void End(Actor& owner, const PassiveData& data) { owner.RemovePassive(data.ID); }
    // Adds a layer where the data has an "overlap" that stacks; after End the same call starts the
    // passive afresh, as the combo test does.
    void Stack(Actor& owner, const PassiveData& data) const { owner.AppendPassiveData(&Hero(), data); }

    // The times are raw JSON members and must come without a trailing comma, since the curves are
    // joined on with one.
    static std::string Pressed(const std::string& times)
    {
        // With tangents of 1 from the first key to (1, 1) the curve is a straight line, so a scale
        // can be worked out from the share of time gone by.
        const std::string line = R"({"keys": [{"outTangent": 1}, {"time": 1, "value": 1, "inTangent": 1}]})";
        return Module("Pressed", times + R"(, "pressCurve": )" + line + R"(, "releaseCurve": )" + line);
    }
};

TEST_F(ModuleTest, LayersGrowWithTheStackAndLeaveNothingBehind)
{
    Start();
    const ActorStatus& status = Hero().Status();
    // The first entry is a share of the status, the second a flat amount. Three layers give 3 *
    // 0.2 * 50 = 30 attack power and 3 * 100 = 300 cooldown.
    const std::string entries =
        R"("status": [{"status": [1], "calculationType": 1, "value": 0.2}, {"status": [40], "value": 100}])";
    for (const auto& [kind, sign] : {std::pair("StatusUp", 1), {"ReduceStatus", -1}}) {
        const PassiveData& data = Apply(Hero(), Module(kind, entries) + R"(, "overlap": 4, "stackCount": 3)");
        // With Apply this makes five appends against a "stackCount" of 3, so the expected values
        // also prove the cap.
        for (int i = 0; i < 4; ++i)
            Stack(Hero(), data);
        EXPECT_EQ(status.GetValue(EStatus::AtkPower), 50 + sign * 30);
        // The sign is turned round here: what raises the statuses shortens the cooldown, to 700,
        // and what reduces them lengthens it, to 1300.
        EXPECT_EQ(status.GetValue(EStatus::Cooldown), 1000 - sign * 300);
        End(Hero(), data);
        EXPECT_EQ(status.GetValue(EStatus::AtkPower), 50);
    }
}

TEST_F(ModuleTest, ALayerFollowsATotalButNotItsOwnShareOfIt)
{
    Start();
    const ActorStatus& status = Hero().Status();
    // The layer is worth half of the total without itself: 50 + 25 = 75. Were its own share
    // counted in, the value would creep up with each recalculation.
    const PassiveData& data =
        Apply(Hero(), Module("StatusUp",
                             R"("status": [{"status": [1], "calculationType": 3, "baseStatus": 1, "value": 0.5}])") +
                          R"(, "overlap": 4)");
    EXPECT_EQ(status.GetValue(EStatus::AtkPower), 75);
    // The base is now 100, so the running layer grows to 50 without being applied again.
    Add(Hero(), EStatus::AtkPower, 50);
    EXPECT_EQ(status.GetValue(EStatus::AtkPower), 150);
    // Two layers of 50 on 100 make 200; the second does not take its half from the 150 that the
    // first had produced.
    Stack(Hero(), data);
    EXPECT_EQ(status.GetValue(EStatus::AtkPower), 200);
    End(Hero(), data);
    EXPECT_EQ(status.GetValue(EStatus::AtkPower), 100);
}

TEST_F(ModuleTest, SkillBonusesAndForcedCriticalsReachTheFormula)
{
    // Makes a critical hit worth 100 where a plain one does 50, so the two can't be confused
    // below.
    SetStatistics(HeroRow, {{"criticalAmount", "2000"}});
    Start();
    PlayerSkillInfo slash = Learn("Slash");
    slash.baseValue = 1;
    // Each row holds a module, the damage expected with the slash and that without a skill. The
    // slash in slot 1 gains from the first row but not from the second, and the plain attack gains
    // from no skill bonus. A bonus of 0.25 gives 50 * (1 + 2 * 0.25) = 75.
    for (const auto& [module, skillDamage, attackDamage] : std::initializer_list<std::tuple<std::string, int, int>>{
             {Module("SkillValueUp", R"("checkBySkillSlot": 1, "value": 0.25)"), 75, 50},
             {Module("SkillValueUp", R"("checkBySkillSlot": 2, "value": 0.25)"), 50, 50},
             {Module("SkillValueUp", R"("checkBySkillID": "Sword01_Slash", "value": 0.5)"), 100, 50},
             {Module("ForceCritical"), 100, 100},
             {Module("ForceCritical", R"("checkBySkillType": 1)"), 50, 100},
             {Module("ForceCritical", R"("checkBySkillType": 3)"), 50, 50},
             {Module("SkillValueUpPerWeaponType", R"("value": 500)"), 75, 50}}) {
        const PassiveData& data = Apply(Hero(), module + R"(, "overlap": 4)");
        Stack(Hero(), data);
        Stack(Hero(), data);
        // Learning another skill while the passive runs must not disturb what it does for the
        // slash.
        Learn("Stab");
        EXPECT_NEAR(Attack(Hero(), *grunt, &slash), skillDamage, 1) << module;
        EXPECT_NEAR(Attack(Hero(), *grunt), attackDamage, 1) << module;
        End(Hero(), data);
        EXPECT_NEAR(Attack(Hero(), *grunt, &slash), 50, 1) << module;
    }
}

TEST_F(ModuleTest, StatesLastWhileAnyOfTheirPassivesDoes)
{
    Start();
    for (const char* kind : {"Invincible", "DamageImmune"}) {
        // Two passives grant the same state. Ending the first must not clear it, so the attack
        // still does 0 until the second has gone too.
        const PassiveData& first = Apply(*grunt, Module(kind));
        const PassiveData& second = Apply(*grunt, Module(kind));
        End(*grunt, first);
        EXPECT_EQ(Attack(Hero(), *grunt), 0) << kind;
        End(*grunt, second);
        EXPECT_EQ(Attack(Hero(), *grunt), 50) << kind;
    }

    // With 10 HP left a hit of 50 would kill; the escape cuts it to 9 and leaves 1.
    grunt->Status().SetHP(10);
    const PassiveData& escape = Apply(*grunt, Module("NarrowEscape"));
    EXPECT_EQ(Attack(Hero(), *grunt), 9);
    End(*grunt, escape);
    EXPECT_FALSE(grunt->NarrowEscape());

    // The module is driven by hand here, without a passive. The record is declared first so that
    // it outlives the module that was given its address.
    const SubTypeModuleData::Base record;
    BlindModule blind;
    blind.Init({&Hero(), grunt, &record});
    EXPECT_TRUE(grunt->HasAbnormal(Actor::AbnormalState::EState::Blind));
    blind.CleanUp();
    EXPECT_FALSE(grunt->HasAbnormal(Actor::AbnormalState::EState::Blind));
}

TEST_F(ModuleTest, DeathComesAtTheEndUnlessTheBattleEndsFirst)
{
    Start();
    const PassiveData& spared = Apply(*grunt, Module("Death"));
    // With the clean-up locked, removing the passive does not bring on the death that its end
    // otherwise causes.
    grunt->LockPassiveSubModuleCleanUp();
    End(*grunt, spared);
    Step(2);
    EXPECT_FALSE(grunt->IsDead());

    // The same module again, which its owner's death would end a second time.
    Apply(*grunt, Module("Death", R"("onEvent": true)") + R"(, "duration": 0.1, "terminateConditions": [)" +
                      Condition("CheckDead") + "]");
    // A duration of 0.1 is 6 steps, so 8 are enough for it to run out.
    Step(8);
    EXPECT_TRUE(grunt->IsDead());
}

TEST_F(ModuleTest, DropsAreAddedAndRedirected)
{
    Start();
    const std::size_t entries = Logic().Cache().GetItemDropList(1)->size();
    const PassiveData& more = Apply(Hero(), Module("AddInGameItemDrop", R"("groupID": 1, "gold": 5)"));
    const PassiveData& other =
        Apply(Hero(), Module("ChangeIngameItemDropGroup", R"("targetGroupID": 1, "changeGroupID": 2)"));
    // Both passives run at once: the list of group 1 has one more entry, while a drop of group 1
    // is redirected to group 2.
    EXPECT_EQ(Logic().Cache().GetItemDropList(1)->size(), entries + 1);
    EXPECT_EQ(Logic().CorrectDropItemID(1), 2);
    End(Hero(), more);
    End(Hero(), other);
    EXPECT_EQ(Logic().Cache().GetItemDropList(1)->size(), entries);
    EXPECT_EQ(Logic().CorrectDropItemID(1), 1);
}

TEST_F(ModuleTest, EveryThirdHitOnTheGroggyRaisesTheCombo)
{
    SetStatistics(GruntRow, {{"endurability", "10"}});
    // The rows must be there before Start; the combo climbs to 15 below.
    for (int row = 2; row <= 30; ++row)
        battle.stage.AddRow("ComboDamageTable", {{"ID", std::to_string(row)}});
    Start();
    TakeFaults("graph");
    const PassiveData& data = Apply(Hero(), Module("ComboUp", R"("attackCount": 3, "comboCount": 10)"));
    MakeGroggy();
    // Five hits count 5, and the third of them adds 10, which makes 15. A sixth would add the next
    // 10.
    for (int i = 0; i < 5; ++i)
        Attack(Hero(), *grunt);
    EXPECT_EQ(Logic().Cache().ComboCount(), 15);

    End(Hero(), data);
    Step(2);
    Logic().Cache().ClearComboCount();
    // Hits four and five had begun a new group of three. Had that count survived the removal, this
    // hit would complete it and the combo would be 11.
    Stack(Hero(), data);
    Attack(Hero(), *grunt);
    EXPECT_EQ(Logic().Cache().ComboCount(), 1) << "the module counts anew";
}

TEST_F(ModuleTest, TicksHurtPastTheShieldAndHeal)
{
    Start();
    grunt->Status().SetShield(50);
    // The ticks fall at 0, 1 and 2 seconds and then stop at the count of 3, though 300 steps go
    // by.
    const PassiveData& poison =
        Apply(*grunt, Module("DealOverTime",
                             R"("tick": 1, "includeZeroTick": true, "activeCount": 3, "value": 10, "onEvent": true)") +
                          R"(, "overlap": 4)");
    steps = 0;
    Step(300);
    // The second layer ticks at once with both layers' worth, 20. The four strikes add up to 50,
    // all of it from HP although the shield held 50.
    Stack(*grunt, poison);
    std::vector<std::int32_t> amounts;
    for (const Strike& strike : strikes)
        amounts.push_back(strike.damage);
    EXPECT_THAT(amounts, ElementsAre(10, 10, 10, 20));
    EXPECT_EQ(strikes[2].step - strikes[1].step, 61);
    EXPECT_EQ(grunt->Status().HP(), GruntHP - 50);

    Hero().Status().SetHP(100);
    Apply(Hero(), Module("HealOverTime", R"("value": 500)"));
    Apply(Hero(),
          Module("HealOverTime", R"("value": 0.125, "valueMultiplier": 1, "calculationType": 1, "activeCount": 2)"));
    Step(10);
    EXPECT_EQ(Hero().Status().HP(), 350);
}

TEST_F(ModuleTest, ImmobilisationsReplaceEachOtherAndBreakAtAKnockOut)
{
    Start();
    // A reference, so the later checks see the current state without fetching it again.
    const EImmobilizedState& state = grunt->CurrentImmobilized().state;
    Apply(*grunt, Module("Stun"));
    Apply(*grunt, Module("Paralysis"));
    Step();
    EXPECT_EQ(state, EImmobilizedState::Paralysis);
    EXPECT_EQ(CountPassives(*grunt), 1);

    Apply(*grunt, Module("Petrification"));
    // Paralysis took the place of the stun before, but a stun does not displace a petrification.
    Apply(*grunt, Module("Stun"));
    EXPECT_EQ(state, EImmobilizedState::Petrification);
    EXPECT_TRUE(grunt->RC().HasState(EMaterialState::Petrification));
    EXPECT_EQ(grunt->ActionPlayer().CurrentActionInfo().additionalSpeed, 0);

    // The knock-out must clear the state, the material and the passive behind them together.
    grunt->SetHitReactionInfo(&Hero(), {.state = EHitState::KnockOut});
    EXPECT_EQ(state, EImmobilizedState::None);
    EXPECT_FALSE(grunt->RC().HasState(EMaterialState::Petrification));
    EXPECT_FALSE(grunt->HasPassive(PassiveData::EPassiveType::Buff));
}

TEST_F(ModuleTest, ThePressedSpringBackWhoeverIsPressedNext)
{
    Start();
    MonsterActor& other = Opponent({4, 0, 0});
    const PassiveData& early = Apply(*grunt, Pressed(R"("pressTime": 0.2, "releaseTime": 0.5)") + R"(, "duration": 9)");
    // Pressing takes 0.2 seconds, or 12 steps, so the height has come to rest at 0.1.
    Step(20);
    EXPECT_THAT(grunt->MC().Scale(), IsAt({1, 0.1f, 1}));
    End(*grunt, early);
    Step(2);

    // The first grunt is two steps into its release when the other is pressed, so each has to keep
    // its own progress.
    Apply(other, Pressed(R"("pressTime": 0, "releaseTime": 0.5)") + R"(, "duration": 1)");
    Step(3);
    EXPECT_THAT(other.MC().Scale(), IsAt({1, 0.1f, 1}));
    // The other is now 48 steps, or 0.8 seconds, into its one second, and its release fills the
    // last half. So 0.3 / 0.5 = 0.6 of the way is done: 0.1 + 0.9 * 0.6 = 0.64, within the
    // tolerance.
    Step(45);
    EXPECT_THAT(grunt->MC().Scale(), IsAt({1, 1, 1}));
    EXPECT_THAT(other.MC().Scale(), IsAt({1, 0.55f, 1}, 0.1f)) << "it rises before its time is over";
    Step(60);
    EXPECT_THAT(other.MC().Scale(), IsAt({1, 1, 1}));
}

}
