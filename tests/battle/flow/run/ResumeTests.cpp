/*
 * Interrupts battles by a process restart and checks what the next start takes from the saved
 * record. `StartWithToken` begins a battle that can be resumed, `RunIntoWave` brings it to a
 * fight, and `Resume` restarts and waits until fighting goes on. What comes back is what was saved
 * by then, so tests that change something between saves commit it themselves. Many interrupt
 * twice, because the second resume reads a record written by a battle that was itself resumed.
 * Other tests cover a record that is cleared, answered or filled with wild numbers.
 */
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/offers/ModuleHandler.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/hud/MainUIModel.h"
#include "services/store/OxPrefs.h"
#include "support/TestLog.h"
#include "support/game/battle/SampleBattle.h"
#include "user/records/UserSubscriptions.h"

namespace {

using testing::ElementsAre;
using testing::FieldsAre;

class Resuming : public testing::Test
{
protected:
    // Fetched at each use, so that the helpers read the cache of the battle now running and not
    // one from before a restart.
    BattleCache& Cache() const { return battle.Logic().Cache(); }
    void StartWithToken()
    {
        battle.Start();
        // The token is set after the start. `Resume` sets none, so a resumed battle has to get by
        // with what was stored.
        battle.Logic().ContinueGameService().SetUniqueToken("attempt");
    }
    void RunIntoWave(std::int32_t wave)
    {
        // Waits for the wave number and the fighting state together. Any later wave also satisfies
        // it, so `RunIntoWave(1)` after a restart means the first fight of whichever wave the
        // battle resumes in.
        battle.RunUntil([&] {
            return battle.Director().CurrentWave() >= wave && battle.Director().State() == LevelDesign::EState::Battle;
        });
    }
    void Resume()
    {
        // Nothing is committed here; progress since the last save is lost on purpose.
        battle.RestartProcess();
        battle.Start();
        RunIntoWave(1);
    }
    void TakePods()
    {
        // To be called before the start. The two pods are copies of the first monster row, and
        // their `constantsName` "Pod" goes with the `PodConstants.json` written here.
        battle.stage.TakeShipped("passives/PassiveSkill/Player.json");
        battle.stage.Write("tuning/Monster/PodConstants.json", R"({"GraphName": "PowerUpPodAI"})");
        for (const char* pod : {"2000", "2001"})
            battle.stage.AddRowLike("MonsterActorTable/Sample", 0,
                                    {{"ID", pod}, {"monsterType", "Product"}, {"constantsName", "Pod"}});
    }
    // The hero staggers the boss, his experience leads to no level, and each orb also gives a power.
    void LetAllBeGathered()
    {
        // These edits give every value in `Gathered` a way to rise above zero during one battle,
        // which `BeginsWithNothingOfTheLast` depends on.
        battle.stage.SetCells("PlayerLevelTable", 0, {{"addModuleResetCount", "3"}});
        // A need of 1000 lies out of reach, so the experience keeps adding up and no level brings
        // a further offer.
        battle.stage.SetCells("PlayerLevelTable", 1, {{"needEXP", "1000"}});
        battle.stage.Replace("passives/InstantEffect/Item.json", R"("functions": [)", R"("functions": [
            {"__type__": "FunctionData+ApplyPlayerModulePassive", "__value__": {"moduleRandomID": 1}},)");
        battle.stage.SetCells("DefaultStatusTable", 2, {{"endurability", "10"}, {"groggyTime", "1000"}});
        // The boss needs both changes, the fuller behaviour and the AI that knows the stagger; the
        // sword below then gets the points and the hit that cause it.
        battle.stage.Replace("tuning/Monster/BossConstants.json", R"("UseSimpleBT": true)", R"("UseSimpleBT": false)");
        battle.stage.Replace("tuning/Monster/BossConstants.json", "MonsterAI", "GroggyMonsterAI");
        battle.stage.Replace("tuning/Weapon/Sword01Constants.json", R"("skillRange")",
                             R"("groggyPoint": 5, "skillRange")");
        battle.stage.Replace("actions/GameDesign/Sword01.json", R"("dealDamage")",
                             R"("hit": {"IsEnabled": true}, "dealDamage")");
    }
    // Pods go by the IDs of their kinds.
    std::map<std::string, std::int64_t> Gathered() const
    {
        // A plain map, so that two moments can be compared as a whole and a mismatch prints every
        // value. Pods have no entry while none is alive, and reading a missing one with [] gives
        // 0.
        std::map<std::string, std::int64_t> gathered{{"gold", Cache().Gold()},
                                                     {"experience", Cache().Exp()},
                                                     {"items", Cache().GetPlayerConsumeItem(1)},
                                                     {"kills", 0},
                                                     {"longest streak", Cache().MaxHitUpCount()},
                                                     {"rerolls", Cache().GetRerollData().rerollCount},
                                                     {"staggers", Cache().GroggyRecord.TotalGroggyCount()}};
        for (const auto& [monsterID, count] : Cache().IDToTotalKillCountPerStageDict())
            gathered["kills"] += count;
        for (const MonsterActor* monster : battle.Logic().ActiveMonsterList) {
            // Dead pods may still be in the active list, so they are passed over.
            if (monster->IsMonsterType(MonsterActorTable::EMonsterType::Product) && !monster->IsDead())
                ++gathered["pods " + std::to_string(monster->Data().ID)];
        }
        return gathered;
    }

    SampleBattle battle;
};

TEST_F(Resuming, ASpentReviveStaysSpentThroughTwoInterruptions)
{
    using enum Tarnwick::EEntryBuffType;
    battle.stage.SetCells("DungeonTable", 0, {{"useAdResurrection", "1"}, {"allResurrectionUse", "True"}});
    // One revive comes from the entry buff and one from the ad, and both are used up below.
    battle.desc.entryBuffStates = {{Status_AddResurrection, {Status_AddResurrection, 1}}};
    StartWithToken();
    RunIntoWave(1);
    for (const auto revive : {Tarnwick::UI::EResurrectionType::Status, Tarnwick::UI::EResurrectionType::AD}) {
        battle.Player().OnDead(nullptr, true, false);
        // Clears the flag as it reads it, so that the second pass waits for a new offer and does
        // not run on the old one.
        battle.RunUntil([this] { return std::exchange(battle.Hud().isReviveOpen, false); });
        battle.Logic().OnResrrectionSuccess(revive);
    }
    // Carries on into the next wave, so that the record resumed below is one from after both
    // revives.
    RunIntoWave(2);
    for (int interruption = 0; interruption < 2; ++interruption) {
        Resume();
        EXPECT_EQ(battle.Director().CurrentWave(), 2);
        EXPECT_FALSE(Cache().CheckCanResurrect());
    }
}

TEST_F(Resuming, TheBattleGoesOnWithItsPicksKillsAndGoldAndThenForgetsThem)
{
    StartWithToken();
    RunIntoWave(3);
    // Read before the restart, because afterwards the same calls answer for the resumed battle.
    const float attackPower = battle.Player().Status().CalcAtkPower();
    const float playTime = battle.Director().PlayTime;
    const float timeLeft = battle.Director().TimeLimit;
    Resume();
    EXPECT_EQ(battle.Director().CurrentWave(), 3);
    EXPECT_EQ(battle.Player().Status().CalcAtkPower(), attackPower);
    // The record is a little older than the moment of the interruption, and the new battle has
    // already run into its fight, hence the tolerance.
    EXPECT_NEAR(battle.Director().PlayTime, playTime, 1.5f);
    EXPECT_NEAR(battle.Director().TimeLimit, timeLeft, 1.5f);

    const Tarnwick::CompleteDungeonDesc& report = battle.PlayToEnd();
    EXPECT_TRUE(report.result);
    // The kills are those of a battle played without a break: none is lost and none counted twice.
    EXPECT_THAT(report.monsterKillInfoList, ElementsAre(FieldsAre(101, 8), FieldsAre(103, 1)));
    EXPECT_EQ(report.userOwnedModuleList.size(), 1u);
    EXPECT_GE(report.resultGold, 8);

    // With the record cleared, a restart begins at wave 1 without gold.
    battle.Logic().ContinueGameService().ClearSaveData();
    Resume();
    EXPECT_EQ(battle.Director().CurrentWave(), 1);
    EXPECT_EQ(Cache().Gold(), 0);
}

TEST_F(Resuming, TheHeroKeepsTheLifeThatAPowerGaveAndTheHudShowsTheWaveAtOnce)
{
    StartWithToken();
    RunIntoWave(2);
    // Half of the life is neither full nor zero, so a hero who was simply healed at the start
    // would show. It is committed by hand because the change comes after the wave began.
    const std::int32_t life = battle.Player().Status().HP() / 2;
    battle.Player().Status().SetHP(life);
    battle.Logic().ContinueGameService().CommitSaveData();

    // `Resume` is not used, since it would run into the fight, and the HUD has to be right before
    // a single step is taken.
    battle.RestartProcess();
    battle.Start();
    EXPECT_EQ(battle.Director().CurrentWaveStep(), 2);
    // The five kills of the first wave step are already there, and the later steps stand at zero.
    EXPECT_THAT(battle.Hud().mainUIModel->TotalKillCountPerStep, ElementsAre(5, 0, 0));
    RunIntoWave(1);
    EXPECT_EQ(battle.Player().Status().HP(), life);
}

TEST_F(Resuming, WhatWasGatheredIsThereAgainAndABrokenPodIsNot)
{
    TakePods();
    LetAllBeGathered();
    StartWithToken();
    battle.RunUntil([this] { return Gathered()["staggers"] == 1; });
    PlayerActor& hero = battle.Player();
    // The two common passives bring two pods of kind 2000, and the other one brings the 2001 that
    // is broken below.
    for (const std::string kind : {"Common", "Passive", "Common"})
        hero.AppendPassive(&hero, "PassiveSkill/Player/LevelUp_Spwan_" + kind, true);
    battle.Step(2);
    const auto& monsters = battle.Logic().ActiveMonsterList;
    const auto kindOf = [](const MonsterActor* monster) { return monster->Data().ID; };
    // The result is used without a check, so the two steps above must have brought out a pod of
    // kind 2001.
    MonsterActor* broken = *std::ranges::find(monsters, 2001, kindOf);
    broken->OnDead(&hero, true, false);
    Cache().SetResetCount(2);
    // Taken after the pod is broken and the rerolls are set, so it has two pods of kind 2000 and
    // no entry for 2001.
    const auto before = Gathered();
    EXPECT_THAT(before, testing::Contains(std::pair("pods 2000", 2)));
    const float attackPower = hero.Status().CalcAtkPower();
    const int powersShown = battle.Hud().Count("AddPassiveSlot");
    for (int interruption = 0; interruption < 2; ++interruption) {
        // The second pass saves what the first one restored, so a value that is doubled or dropped
        // on the way through the record shows at the latest there.
        battle.Logic().ContinueGameService().CommitSaveData();
        Resume();
        EXPECT_EQ(Gathered(), before);
        EXPECT_EQ(battle.Player().Status().CalcAtkPower(), attackPower);
        EXPECT_EQ(battle.Hud().Count("AddPassiveSlot"), powersShown);
    }
}

// The level that the last kill of a wave brings gives a pod, which comes only after the next wave has been saved.
TEST_F(Resuming, ALevelsPodComesOnceThoughItsWaveWasSavedBeforeIt)
{
    TakePods();
    StartWithToken();
    RunIntoWave(1);
    // The passive is added, but no step follows before the save, so the pod is still owed and not
    // yet on the field. The record has to keep that debt.
    battle.Player().AppendPassive(&battle.Player(), "PassiveSkill/Player/LevelUp_Spwan_Common", true);
    ASSERT_FALSE(Gathered().contains("pods 2000"));
    battle.Logic().ContinueGameService().CommitSaveData();
    for (int interruption = 0; interruption < 2; ++interruption) {
        Resume();
        EXPECT_EQ(Gathered()["pods 2000"], 1);
        // This time the pod itself is on the field when the save is made; if the debt were kept as
        // well, the next pass would find two.
        battle.Logic().ContinueGameService().CommitSaveData();
    }
}

using NextBattle = Resuming;

TEST_F(NextBattle, BeginsWithNothingOfTheLast)
{
    LetAllBeGathered();
    // Adds the damage meter to the other values. The meter may hold null entries, which count as
    // 0.
    const auto gathered = [this] {
        std::map<std::string, std::int64_t> all = Gathered();
        std::vector<const DamageRecord::SkillDamageRecord*> meter;
        Cache().PlayerDamageRecord.GetAllRecordDamageNoneAlloc(meter);
        for (const auto* skill : meter)
            all["damage"] += skill != nullptr ? skill->accDamage : 0;
        return all;
    };
    battle.Start();
    const auto atFirst = gathered();
    battle.PlayToEnd();
    // Every value must have risen during the first battle; one that stayed at zero would prove
    // nothing about being cleared.
    EXPECT_THAT(gathered(),
                testing::Each(testing::Field(&std::pair<const std::string, std::int64_t>::second, testing::Gt(0))));
    battle.Leave();
    battle.Start();
    EXPECT_EQ(gathered(), atFirst);
}

TEST_F(Resuming, ABossChallengeStartsOverAndRepeatsItsPicks)
{
    battle.desc.dungeonType = DungeonTable::DungeonType::BossChallenge;
    battle.stage.SetCells("DungeonTable", 0, {{"type", "BossChallenge"}});
    battle.UseRealScreens({Tarnwick::UIManager::EUIType::ModuleRequestUI}); // it tells the record what it offers
    // The offer pauses the battle, so the pause is the sign that it can be answered. Going on into
    // wave 2 then proves that the answer was taken.
    const auto pick = [this] {
        battle.RunUntil([this] { return battle.Logic().IsPause(); });
        battle.Logic().ModuleHandler().OrderCommand_TryUpRequestModule(1, 0, [] {}).Forget();
        RunIntoWave(2);
    };
    StartWithToken();
    pick();
    const std::int32_t picked = Cache().GetUserOwnModuleList().at(0).ModuleID;
    for (int interruption = 0; interruption < 2; ++interruption) {
        // With another seed, the same pick must come from the record and cannot be a repeated
        // draw.
        battle.desc.randomSeed += 1;
        Resume();
        // Unlike an ordinary resume, the challenge starts at wave 1 without modules, and only the
        // earlier pick is repeated.
        EXPECT_EQ(battle.Director().CurrentWave(), 1);
        EXPECT_THAT(Cache().GetUserOwnModuleList(), testing::IsEmpty());
        pick();
        // The repeated offer has its first entry locked, which tells it from a newly drawn one;
        // the end of the test checks the opposite.
        EXPECT_FALSE(Cache().RequestModuleDatas()[0]->isSelectable);
        EXPECT_THAT(Cache().GetUserOwnModuleList(), ElementsAre(FieldsAre(picked, 1)));
    }
    const auto record = Tarnwick::OxPrefs::GetObject(ContinueGameData::StoreKey, std::make_shared<ContinueGameData>());
    EXPECT_EQ(record->modules.size(), 1u);
    EXPECT_TRUE(record->lastRequestModule.IsEmpty()) << "it has been answered, and would be offered again";

    Resume();
    // Clears the record while the repeated offer is still unanswered, so the following battle must
    // not inherit the locked choice.
    battle.Logic().ContinueGameService().ClearSaveData();
    battle.Leave(); // without a pick
    battle.Start();
    battle.RunUntil([this] { return battle.Logic().IsPause(); });
    EXPECT_TRUE(Cache().RequestModuleDatas()[0]->isSelectable) << "the next battle draws its own offer";
}

TEST_F(Resuming, LivesLostInADefenceStillCount)
{
    battle.desc.dungeonType = DungeonTable::DungeonType::Defence;
    battle.stage.SetCells("DungeonTable", 0, {{"type", "Defence"}, {"defenceModeLife", "2"}});
    StartWithToken();
    RunIntoWave(1);
    // One of the two lives goes in wave 1. After the resume in wave 2 the HUD must show 1, and the
    // next loss ends the battle with one wave cleared.
    battle.Director().OnMonsterDeadInsidePortal(MonsterActorTable::EMonsterType::Normal);
    RunIntoWave(2);
    Resume();
    EXPECT_EQ(battle.Hud().mainUIModel->DefenceModeLifeCount, 1);
    battle.Director().OnMonsterDeadInsidePortal(MonsterActorTable::EMonsterType::Elite);
    EXPECT_EQ(battle.PlayToEnd().waveStep, 1);
}

TEST_F(Resuming, ARecordWithWildNumbersStillLeadsToAnEnd)
{
    StartWithToken();
    RunIntoWave(2);
    const auto record = Tarnwick::OxPrefs::GetObject(ContinueGameData::StoreKey, std::make_shared<ContinueGameData>());
    // The record counts waves from 0, so the second wave is stored as 1.
    ASSERT_EQ(record->wave, 1);
    // Wave and level are far beyond the stage's end; both are expected to come back as 3.
    record->wave = record->level = 1000;
    // The lists are spoiled too: a module ID 999 that is reported as a fault, an empty kill count,
    // and a count per stage resized to two entries.
    record->modules = {{{201, 202}, 7}, {{999}, 0}};
    record->killCount.clear();
    record->killCountPerStage.resize(2);
    Tarnwick::OxPrefs::SetObject(ContinueGameData::StoreKey, record);

    Resume();
    EXPECT_EQ(battle.Director().CurrentWave(), 3);
    EXPECT_EQ(Cache().Level(), 3);
    // Each kind of damage must be reported, and the battle must still be playable to a win.
    EXPECT_FAULTS("was damaged", "wave is none", "level or experience", "999");
    EXPECT_TRUE(battle.PlayToEnd().result);
}

}
