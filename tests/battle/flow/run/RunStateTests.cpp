/*
 * Plays short battles against a sample stage and checks what a run remembers: experience, modules
 * and their offers, rerolls, drops, damage records, combo and streak. A test edits the stage's
 * tables or tuning text first, since the battle is started on them, then starts a quiet battle and
 * drives it through the cache or the module handler. Results are read back from the cache, the HUD
 * model and the pick screen. Time passes only as the battle is stepped, so waits are given in
 * steps, roughly sixty to a second.
 */
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/offers/ModuleHandler.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/hud/MainUIModel.h"
#include "engine/Device.h"
#include "engine/Files.h"
#include "gamedesign/json/SubTypeModuleData.h"
#include "gamedesign/tables/PlayerLevelTable.h"
#include "support/TestLog.h"
#include "support/game/battle/SampleBattle.h"
#include "user/records/UserSubscriptions.h"

#include <set>

namespace {

using testing::ElementsAre;
using testing::FieldsAre;
using testing::Pointee;
using testing::UnorderedElementsAre;

class RunState : public testing::Test
{
protected:
    BattleCache& Cache() const { return battle.Logic().Cache(); }
    Tarnwick::ModuleHandler& Picks() const { return battle.Logic().ModuleHandler(); }
    const StandInView& PickScreen() const { return battle.View(Tarnwick::UIManager::EUIType::ModuleRequestUI); }

    // Lists the module ids of the current offer in slot order. A slot with nothing to offer shows
    // up as 0, which is why tests with too few candidates expect zeros.
    std::vector<std::int32_t> Offer() const
    {
        std::vector<std::int32_t> ids;
        for (const auto& slot : Cache().RequestModuleDatas())
            ids.push_back(slot->moduleId);
        return ids;
    }
    // Opens the pick screen and waits until it is really open. furtherOnes counts the picks that
    // follow the first, so 2 means three picks in all. Call it only when something can be offered,
    // since the wait is for a screen that would otherwise stay closed.
    void OpenOffer(int furtherOnes = 0)
    {
        battle.pickedSlot.reset();
        Picks().TryOpenModuleRequestUI(0, true, -1, false, furtherOnes);
        battle.RunUntil([this] { return PickScreen().IsOpen(); });
    }
    // Turns the id into its slot index, because the command takes a slot and not a module. The id
    // must be in the current offer: a missing one gives the index just past the last slot. The 30
    // steps let the pick take effect and a following offer appear.
    void Pick(std::int32_t moduleID)
    {
        const std::vector<std::int32_t> ids = Offer();
        const auto slot = static_cast<std::int32_t>(std::ranges::find(ids, moduleID) - ids.begin());
        Picks().OrderCommand_TryUpRequestModule(slot, 0, [] {}).Forget();
        battle.Step(30);
    }
    // Adds the next level of a module directly, without an offer or the pick screen. The result of
    // FindNextLevel is dereferenced, so the module must still have a level to gain.
    void Give(std::int32_t moduleID) const
    {
        Cache().CompleteUpRequestModule(*Cache().FindNextLevel(moduleID), false, false);
    }
    const Tarnwick::UI::MainUIModel& Hud() const { return *battle.Hud().mainUIModel; }

    SampleBattle battle;
};

TEST_F(RunState, ExperienceCarriesOverIntoTheNextLevels)
{
    // Level 4 gets its own row so that the last gain has a level to reach.
    battle.stage.AddRow("PlayerLevelTable", {{"ID", "4"}, {"needEXP", "30"}});
    battle.StartQuiet();
    const auto gain = [this](std::int32_t exp) {
        Cache().ExpUp(exp);
        return std::array{Hud().Level, Hud().Exp, Hud().NeedExp};
    };
    EXPECT_THAT(gain(4), ElementsAre(1, 4, 10));
    // 4 + 31 = 35 points pay 10 for level 1 and 20 for level 2, which leaves 5 on level 3. One
    // gain can therefore cross several levels.
    EXPECT_THAT(gain(31), ElementsAre(3, 5, 30));
    EXPECT_THAT(gain(24), ElementsAre(3, 29, 30));
    // Reaching the need exactly is enough: 29 + 1 = 30 moves on to level 4 with nothing left over.
    EXPECT_THAT(gain(1), ElementsAre(4, 0, 30));
}

TEST_F(RunState, ASeriesOfPicksPausesTheBattleUntilItsLast)
{
    battle.StartQuiet();
    OpenOffer(2);
    EXPECT_THAT(Offer(), UnorderedElementsAre(201, 202, 203));
    // One first pick and two further ones make three rounds. The pause is checked before each
    // pick, so it has to hold between the offers too. Picking 201 each time raises it to level 3,
    // its last.
    for (int pick = 0; pick < 3; ++pick) {
        EXPECT_TRUE(battle.Logic().IsPause());
        Pick(201);
    }
    EXPECT_FALSE(PickScreen().IsOpen());
    EXPECT_FALSE(battle.Logic().IsPause());
    const Tarnwick::UserOwnedModuleData* owned = nullptr;
    ASSERT_TRUE(Cache().TryGetOwnedModuleData(201, owned));
    EXPECT_EQ(owned->moduleLevel, 3);
    EXPECT_GT(battle.Player().Status().CalcAtkPower(), 75);

    OpenOffer();
    // With 201 finished only two candidates remain for three slots, and the third slot stays empty
    // as 0.
    EXPECT_THAT(Offer(), UnorderedElementsAre(202, 203, 0)) << "a module at its last level is not offered";
}

TEST_F(RunState, ARerollCostsOneAndLeavesTheLockedSlot)
{
    // Four more candidates beside 201 to 203 give seven for three slots, so rerolls have room to
    // differ. Each needs a row in both tables: one describes the module, the other puts it into
    // the draw.
    for (const char* id : {"204", "205", "206", "207"}) {
        battle.stage.AddRowLike("ModuleTable", 1, {{"ID", id}});
        battle.stage.AddRowLike("ModuleRandomTable", 0, {{"moduleID", id}});
    }
    battle.StartQuiet();
    Cache().SetResetCount(99);
    OpenOffer();
    const std::int32_t locked = Offer()[1];
    Picks().OrderCommand_ChangeLockRequestModule(1);
    // Collects the distinct offers, starting with the one before any reroll. A single reroll may
    // draw the same modules by chance, so the test asks only that the offers were not all alike.
    std::set<std::vector<std::int32_t>> offers{Offer()};
    // The count after each reroll is 2, 1 and 0, so three rerolls use it up.
    for (std::int32_t left = 2; left >= 0; --left) {
        Picks().OrderCommand_ResetRequestModuleList(true, -1);
        EXPECT_EQ(Cache().GetRerollData().rerollCount, left);
        const std::vector<std::int32_t> offer = Offer();
        EXPECT_EQ(offer[1], locked);
        // A set drops duplicates, so a size of 3 proves that the locked module is not drawn a
        // second time into a free slot.
        EXPECT_EQ(std::set(offer.begin(), offer.end()).size(), 3u);
        offers.insert(offer);
    }
    EXPECT_GT(offers.size(), 1u);

    Pick(locked);
    OpenOffer();
    // All three slots count as unlocked again in the offer after the locked module was picked.
    EXPECT_EQ(Cache().GetRequestModuleUnlockCount(), 3) << "the lock ends with its pick";
}

TEST_F(RunState, WhatSubscriptionsAddCanBeUsed)
{
    using enum Tarnwick::EEntryBuffType;
    battle.stage.SetCells("DungeonTable", 0, {{"allResurrectionUse", "True"}});
    // Entry buffs are part of the battle's description, so they must be in place before the start.
    // Here they add two rerolls and one resurrection.
    battle.desc.entryBuffStates = {{Status_AddModuleReroll, {Status_AddModuleReroll, 2}},
                                   {Status_AddResurrection, {Status_AddResurrection, 1}}};
    battle.StartQuiet();
    const std::int32_t own = PlayerLevelTable::FindAll().front()->addModuleResetCount;
    // The bonus comes on top of what the first player level grants, so that amount is read from
    // the table instead of being written out here.
    EXPECT_EQ(Cache().GetRerollData().rerollCount, own + 2);
    EXPECT_TRUE(Cache().CheckCanResurrect());
    // The single added resurrection is used up, after which none may be left.
    Cache().DecreaseResurrectionCountStatus();
    EXPECT_FALSE(Cache().CheckCanResurrect());
}

TEST_F(RunState, ASkillAtItsLastLevelEvolvesBesideItsPartnerAndKeepsItsSlot)
{
    // A skill entry with a cooltime of 9, ending in a comma so that it can be spliced in front of
    // another key. Both skills share it, and the 9 is looked for on the HUD below.
    const std::string skill = R"([{"__type__": "PlayerAI+NormalSkillData", "__value__": {"cooltime": 9}}],)";
    battle.stage.Replace("tuning/Weapon/Sword01Constants.json", R"("Resurrect")",
                         R"("Skill1": )" + skill + R"("Skill2": )" + skill + R"("Resurrect")");
    // 301 can turn into 302 once it is at its last level and its partner 201 is owned. It has a
    // single row, so one pick already takes it to its last level.
    const SampleStage::Cells slash{{"ID", "301"},
                                   {"moduleType", "Active"},
                                   {"skillId", "Sword01_Skill1"},
                                   {"evolveCondition", "201"},
                                   {"evolveChangeSkill", "302"}};
    battle.stage.AddRowLike("ModuleTable", 0, slash);
    battle.stage.AddRowLike(
        "ModuleTable", 0,
        {{"ID", "302"}, {"moduleType", "Evolve"}, {"skillId", "Sword01_Skill2"}, {"originSkillId", "301"}});
    // Puts 301 in the place of the third entry, which is why 203 does not appear in the offers of
    // this test.
    battle.stage.SetCells("ModuleRandomTable", 2, {{"moduleID", "301"}});
    battle.stage.AddRowLike("ModuleRandomTable", 0, {{"ID", "302"}, {"moduleID", "302"}});
    battle.StartQuiet();
    // Checks the offer before picking from it, so each call also tests what the previous pick
    // changed.
    const auto pickFrom = [this](std::int32_t moduleID, const auto& offer) {
        OpenOffer();
        EXPECT_THAT(Offer(), offer);
        Pick(moduleID);
    };
    pickFrom(301, UnorderedElementsAre(201, 202, 301));
    EXPECT_EQ(battle.Player().PlayerAI().GetSkillSlot("Sword01_Skill1"), 0);
    // 301 is finished and 302 still waits for 201, so two candidates and an empty slot are left.
    // Picking 201 meets the condition, and 302 appears in the next offer.
    pickFrom(201, UnorderedElementsAre(201, 202, 0));
    pickFrom(302, UnorderedElementsAre(201, 202, 302));
    EXPECT_EQ(battle.Player().PlayerAI().GetSlotSkillID(ESkillSlot::Skill1), "Sword01_Skill2");
    EXPECT_EQ(Hud().SkillSlotModels[0].moduleType, ModuleTable::EModuleType::Evolve);
    EXPECT_EQ(Hud().SkillSlotModels[0].maxCooltime, 9);
    // 302 takes over the place of 301 at the head of the list and starts at level 1, while the
    // partner stays owned at its level.
    EXPECT_THAT(Cache().GetUserOwnModuleList(), ElementsAre(FieldsAre(302, 1), FieldsAre(201, 1)));
    pickFrom(202, UnorderedElementsAre(201, 202, 0));

    battle.Leave();
    battle.Start();
    battle.RunUntil([this] { return battle.Logic().FindPlayer() != nullptr; });
    // The stage is the same but the run is new: 301 is on offer again and 302 is not, so no owned
    // module came along from the battle before.
    pickFrom(301, UnorderedElementsAre(201, 202, 301));
}

TEST_F(RunState, NewModulesAreOfferedOnlyAsFarAsSlotsAreFree)
{
    for (int id = 401; id <= 408; ++id)
        battle.stage.AddRowLike("ModuleTable", 1, {{"ID", std::to_string(id)}});
    battle.StartQuiet();
    // Seven of the eight new modules are given, which leaves one of the eight slots free.
    for (int id = 401; id <= 407; ++id)
        Give(id);
    Cache().BuildRequestModuleDatas({});
    EXPECT_THAT(Offer(), ElementsAre(testing::Ne(0), 0, 0)) << "one slot is left";
    // A locked offer counts against the free slots. Without that, rebuilding would fill the other
    // two places with modules for which there is no room.
    Cache().ChangeRequestModuleLock(0, true);
    Cache().BuildRequestModuleDatas({});
    EXPECT_THAT(Offer(), ElementsAre(testing::Ne(0), 0, 0)) << "the locked offer keeps it";
    Cache().ChangeRequestModuleLock(0, false);

    Give(408);
    // Called directly because OpenOffer would wait for a screen that must not open. One further
    // pick is asked for as well, to show that it does not open the screen or leave the battle
    // paused either.
    Picks().TryOpenModuleRequestUI(0, true, -1, false, 1);
    battle.Step(2);
    EXPECT_EQ(PickScreen().openings, 0) << "nothing could be picked";
    EXPECT_FALSE(battle.Logic().IsPause());
}

TEST_F(RunState, ADropGivesAllItsSureEntriesAndOneOfTheWeighted)
{
    // Two entries of equal weight join drop group 1, and one of them is chosen per drop. The 1 in
    // the expected sums comes from the group's sure part.
    for (const char* gold : {"10", "100"})
        battle.stage.AddRow("InGameItemDropTable", {{"ID", "1"}, {"gold", gold}, {"weight", "5"}});
    battle.StartQuiet();
    const auto amountsDropped = [this] {
        std::set<std::int32_t> amounts;
        // Forty drops make it practically certain that both weighted entries turn up. The set
        // keeps the distinct amounts in ascending order, as ElementsAre needs.
        for (int drop = 0; drop < 40; ++drop) {
            const std::int32_t before = Cache().Gold();
            Cache().CreateDropItem(nullptr, BattleCache::EDropItemType::Gold, 1, {}, {});
            amounts.insert(Hud().Gold - before);
        }
        return amounts;
    };
    SubTypeModuleData::AddInGameItemDropData bonus;
    bonus.groupID = 1;
    bonus.gold = 1000;
    Cache().AddItemDropInfo(5, bonus);
    // Without a weight the bonus is paid on each drop: 1 + 1000 + 10 = 1011 or 1 + 1000 + 100 =
    // 1101.
    EXPECT_THAT(amountsDropped(), ElementsAre(1011, 1101));
    // The bonus is removed by the key it was added under, 5, and its group, 1. The old sums must
    // return.
    Cache().RemoveItemDropInfo(5, 1);
    EXPECT_THAT(amountsDropped(), ElementsAre(11, 101));
}

TEST_F(RunState, DamageToMonstersOfWavesIsRecordedBySkill)
{
    battle.StartQuiet();
    MonsterActor& summoned = battle.Spawn(SampleBattle::Grunt, {15, 0, 0});
    MonsterActor& grunt = battle.Spawn(SampleBattle::Grunt, {15, 0, 5});
    // Only this grunt is marked as having come from a wave. The 500 dealt to the other one must
    // not show in any figure.
    grunt.SetCameFrom(true);
    DamageRecord& record = Cache().PlayerDamageRecord;
    record.AddSkillDescription("Bow_Skill3", "[VOLLEY]");
    // Each hit counts as its damage plus the 1 passed beside it, so 9 is recorded as 10 and a hit
    // of 0 as 1. An empty id stands for a hit without a skill.
    const auto hit = [&](const std::string& skillID, std::int32_t damage, const Actor& victim) {
        SkillInfo skill;
        skill.ID = skillID;
        record.RecordDamage(damage, 1, skillID.empty() ? nullptr : &skill, &battle.Player(), &victim);
    };
    hit("Bow_Skill3", 9, grunt);
    hit("Bow_Skill3Combo", 19, grunt);
    hit("DashAttack", 4, grunt);
    hit("", 0, grunt);
    hit("Bow_Resurrect", 99, grunt);
    hit("Attack1", 500, summoned);
    battle.Director().ClearStage();
    // After the stage is cleared, damage is no longer recorded, even to the marked grunt.
    hit("Attack1", 500, grunt);

    std::vector<const DamageRecord::SkillDamageRecord*> meter;
    record.GetAllRecordDamageNoneAlloc(meter);
    // The combo follow-up is added to its skill, 10 + 20 = 30, the dash attack counts as an
    // attack, and the hit without a skill goes under ETC. The Resurrect hit has no entry in the
    // meter.
    EXPECT_THAT(meter,
                ElementsAre(Pointee(FieldsAre("Attack", testing::_, 5)), Pointee(FieldsAre("Bow_3", "[VOLLEY]", 30)),
                            Pointee(FieldsAre("ETC", testing::_, 1))));
    // The Resurrect hit still counts in the total, 10 + 20 + 5 + 1 + 100 = 136, and gives the
    // highest hit, 99 + 1 = 100.
    EXPECT_EQ(record.TotalDamage, 136);
    EXPECT_EQ(record.HighestDamagePerHit, 100);
}

TEST_F(RunState, DamagePerSecondIsExportedAsATable)
{
    battle.StartQuiet();
    DamageRecord& record = Cache().PlayerDamageRecord;
    record.RecordDPSDamage(30, 0, true, nullptr, "Burn, big");
    record.RecordDPSDamage(10, 0, false, nullptr, "Burn, big");
    record.UpdateDPS(4);
    record.SaveDPSRecordsToCSV(false);
    // The name holds a comma and so must be quoted. Damage of 30 and 10 makes 2 hits with a mean
    // of 20 and a sum of 40, which is 10 a second over 4 seconds, with shares of 75 and 25
    // percent.
    EXPECT_THAT(engine::ReadTextFile(engine::Device::Facts().dataFolder / "GameDesign" / "SkillDPSRecords.csv"),
                testing::EndsWith("Ratio\n\"Burn, big\",,\"Burn, big\",,30,10,0,2,20,40,10,0,0,75,25\n"));
}

TEST_F(RunState, EachHitProlongsTheCombo)
{
    battle.stage.AddRow("ComboDamageTable", {{"ID", "2"}});
    battle.stage.Replace("tuning/InGameConstants.json", "{", R"({"ComboDuration": 1,)");
    battle.StartQuiet();
    // The third hit stays at 2, the highest ID in the table. The hits are 50 steps apart, less
    // than the one second a combo lasts, but together they span more, so each hit must restart the
    // time.
    for (const int combo : {1, 2, 2}) {
        EXPECT_EQ(Cache().IncreaseComboCount(1), combo);
        battle.Step(50);
    }
    // 50 + 20 = 70 steps without a hit is more than a second, and the combo is gone.
    battle.Step(20);
    EXPECT_EQ(Cache().ComboCount(), 0);
}

TEST_F(RunState, TheStreakCountsUpAndLapsesAndTokensComeBack)
{
    battle.stage.Replace("tuning/InGameConstants.json", "{",
                         R"({"HitDuration": 1, "HitUpTimer": 0.1, "HitUpAttackCount": 1,)");
    battle.StartQuiet();
    // One token that takes 0.8 seconds to come back. It is used at once, so its return can be
    // watched alongside the streak.
    Cache().SetSkillToken(9, 1, 0.8f, 5);
    Cache().UseSkillToken(9);
    for (int attack = 0; attack < 3; ++attack)
        Cache().IncreaseHitCount();
    battle.Step();
    // Three attacks are already in, but the shown count climbs by one per 0.1 seconds and so
    // starts at 1.
    EXPECT_EQ(Hud().HitCount, 1);
    battle.Step(30);
    EXPECT_EQ(Hud().HitCount, 3);
    EXPECT_TRUE(Hud().HitDirty);
    EXPECT_FALSE(Cache().CheckSkillToken(9));
    // 62 steps have passed since the attacks, a little over a second. The streak has lapsed, its
    // maximum of 3 is kept, and the token is back after its 0.8 seconds.
    battle.Step(31);
    EXPECT_EQ(Hud().HitCount, 0);
    EXPECT_EQ(Cache().MaxHitUpCount(), 3);
    EXPECT_TRUE(Cache().CheckSkillToken(9));
    Cache().UseSkillToken(9);
    EXPECT_FALSE(Cache().CheckSkillToken(9)) << "never more than its maximum";
    // 40 steps are about 0.67 seconds, short of the 0.8 the token needs. Time that passed while
    // the token was full must not count towards its return.
    battle.Step(40);
    EXPECT_FALSE(Cache().CheckSkillToken(9)) << "each takes its time";
    EXPECT_EQ(Hud().HitCount, 0);
}

}
