/*
 * Lets the shipped heroes fight long battles and checks that their skills, passives and poses
 * really occur. Most tests begin a battle, learn modules and fight for some seconds, while the
 * fixture gathers the IDs of the hero's actions and of all passives in one set. At the end that
 * set must contain the names that the test wants. Draw waits for one action and keeps a picture of
 * it. The tests of the last stand and of the victory step the battle directly instead, without the
 * healing.
 */
#include "battle/action/ActionPlayer.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/combat/hits/FunctionContext.h"
#include "battle/combat/passives/Passive.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/state/BattleCache.h"
#include "engine/render/QuadRenderer.h"
#include "support/Pictures.h"
#include "support/TestLog.h"
#include "support/game/battle/ShippedBattle.h"

using testing::IsSupersetOf;

namespace {

class ShippedHeroes : public testing::Test
{
protected:
    ShippedHeroes() { FailOnWarnings(); }

    // On a road with boars and brutes, until the entrance is over.
    void Begin(std::int32_t heroID, std::int32_t weaponID)
    {
        battle.Begin({.stageID = 10201, .heroID = heroID, .weaponID = weaponID});
        Fight(3);
    }

    // The next level of each, where there is one.
    void Learn(std::initializer_list<std::int32_t> moduleIDs) const
    {
        BattleCache& cache = battle.Logic().Cache();
        for (const std::int32_t moduleID : moduleIDs) {
            const Tarnwick::UserOwnedModuleData* owned = nullptr;
            // The level owned is also the index of the next row, as rows count from zero: nothing
            // owned takes row 0, and level 1 takes row 1. At the highest level the index equals
            // the number of rows, and nothing happens.
            const std::int32_t level = cache.TryGetOwnedModuleData(moduleID, owned) ? owned->moduleLevel : 0;
            if (const auto rows = ModuleTable::FindGroup(moduleID); level < std::ssize(rows))
                cache.CompleteUpRequestModule(*rows[level], true, true);
        }
    }

    // The hero is healed at once, so that it lasts however hard the stage is.
    void Step()
    {
        battle.PlayStep();
        // There may be no hero after a step, so the pointer is checked here, and Fight checks it
        // again before it notes anything.
        if (PlayerActor* hero = battle.Logic().FindPlayer())
            hero->Status().ResetHP();
    }

    // Notes the hero's actions and everybody's passives.
    void Fight(int seconds)
    {
        // Sixty steps make a second. A step without a hero counts too, so the loop ends in any
        // case.
        for (int step = 0; step < seconds * 60; ++step) {
            Step();
            if (battle.Logic().FindPlayer() == nullptr)
                continue;
            PlayerActor& hero = battle.Player();
            met.insert(hero.ActionPlayer().CurrentActionInfo().ID);
            NotePassives(hero);
            for (MonsterActor* monster : battle.Logic().ActiveMonsterList)
                NotePassives(*monster);
        }
    }

    // Until all of these were met, or for so long.
    void FightFor(const std::set<std::string>& wanted, int mostSeconds)
    {
        // The set is looked at once a second, so a fight goes on for up to a second after the last
        // wanted name was met. std::ranges::includes needs both ranges sorted, which std::set
        // provides.
        for (int second = 0; second < mostSeconds && !std::ranges::includes(met, wanted); ++second)
            Fight(1);
        EXPECT_THAT(met, IsSupersetOf(wanted));
    }

    void NotePassives(Actor& actor)
    {
        actor.ForEachPassive([this](const Passive& passive) { met.insert(passive.Data().ID); });
    }

    // Waits up to 1800 steps, or 30 seconds, for the action to play, then goes the given number of
    // steps into it. If the action never comes, the expectation fails but the picture is still
    // taken. Nothing is noted in the set meanwhile, because this goes through Step and not through
    // Fight.
    void Draw(std::string_view actionID, int stepsInto)
    {
        for (int step = 0; step < 1800 && !battle.Player().ActionPlayer().IsPlaying(actionID); ++step)
            Step();
        EXPECT_TRUE(battle.Player().ActionPlayer().IsPlaying(actionID)) << actionID;
        battle.Step(stepsInto);
        // The renderer exists for a single step, the one that gets into the picture. Taking it
        // away afterwards lets the long fights go on without drawing.
        engine::IRenderer::SetInstance(std::make_unique<engine::QuadRenderer>(engine::Vector2Int{720, 1280}));
        battle.Step();
        KeepPicture("heroes/" + std::string(actionID));
        engine::IRenderer::SetInstance(nullptr);
    }

    ShippedBattle battle;
    // Grows over the whole test and is not emptied between fights, so one check at the end covers
    // them all.
    std::set<std::string> met;
};

TEST_F(ShippedHeroes, TheSwordUsesAllItsSkills)
{
    battle.desc.dungeonOverride.globalMonsterLevel = 15; // else few outlive a skill, and feel what else it does
    Begin(1, ShippedBattle::Sword);
    Learn({201, 202, 203});
    Fight(10);
    Draw("Sword01_Attack1", 9);
    Draw("Sword01_WhirlLoop", 5);
    // Level 1 was learned above, so these two rounds bring the skills to levels 2 and 3. Each
    // level gets its own 20 seconds, so that its actions can turn up before the next one replaces
    // it.
    for (int level = 2; level <= 3; ++level) {
        Learn({201, 202, 203});
        Fight(20);
    }
    Learn({301});
    Fight(25);
    EXPECT_THAT(met, IsSupersetOf({"Sword01_Attack3", "Sword01_DashAttack", "Sword01_WhirlEnd", "Sword01_Aftershock",
                                   "Sword01_Blink", "Sword01_TempestLoop", "Flattened", "Dazed"}));
    EXPECT_NO_FAULTS();
}

// The defence stage's monsters are few, and come from afar.
TEST_F(ShippedHeroes, TheBowDashesAndFinishesItsChain)
{
    battle.Begin({.stageID = 40101, .heroID = 2, .weaponID = ShippedBattle::Bow});
    Fight(45);
    EXPECT_THAT(met, IsSupersetOf({"Bow01_Attack3", "Bow01_DashAttack"}));
}

TEST_F(ShippedHeroes, TheBowUsesAllItsSkills)
{
    Begin(2, ShippedBattle::Bow);
    Learn({211, 212, 213, 509});
    Fight(5);
    Draw("Bow01_Volley", 17);
    Draw("Bow01_Storm", 28);
    Draw("Bow01_Avalanche", 45);
    for (int level = 2; level <= 3; ++level) {
        Learn({211, 212, 213});
        Fight(12);
    }
    Learn({311});
    Fight(15);
    EXPECT_THAT(met, IsSupersetOf({"Bow01_Rain", "Bow01_Thunder", "Chilled", "Numb", "Keen"}));
    EXPECT_NO_FAULTS();
}

TEST_F(ShippedHeroes, PassiveModulesTakeEffect)
{
    battle.desc.dungeonOverride.globalMonsterLevel = 60; // else few live to hit him
    Begin(1, ShippedBattle::Sword);
    for (int level = 1; level <= 3; ++level)
        Learn({501, 502, 503, 504, 505, 506, 507, 508, 509});
    Learn({202, 601});
    // Level 3 has to replace level 2, not to join it: Fury2 must be gone, while Fury3 is among the
    // names wanted below.
    EXPECT_FALSE(battle.Player().HasPassive(PassiveID("Buff/Modules/Fury2")));
    FightFor({"Fury3", "Burning", "Doomed", "Braced", "Sword01_Riposte", "Regrowth", "Spirited", "Weakened", "Stone",
              "LastStand", "Focused", "Stride"},
             240);
    EXPECT_NO_FAULTS();
}

TEST_F(ShippedHeroes, ThornsAnswerAKnockOut)
{
    Begin(1, ShippedBattle::Sword);
    // Naming the module twice takes two levels, because Learn looks up the owned level anew for
    // each entry.
    Learn({505, 505});
    for (const float side : {-3.0f, 3.0f}) {
        MonsterActor& brute =
            battle.Spawn(102, battle.Player().GetTransform().Position() + engine::Vector3{side, 0, 0});
        brute.Status().ReCalcStatus(brute.Data().statusID, 30, true);
    }
    FightFor({"PlayerCommon_KnockOut1Start"}, 60);
    // No kind on the list of those never met may be one of these two, so the test fails if either
    // of them did not occur in the battle.
    EXPECT_THAT(battle.KindsNeverMet(),
                testing::Each(testing::Not(testing::AnyOf("Function ReflectWhilePushing", "Pushing zone"))));
}

TEST_F(ShippedHeroes, ALastStandSavesOnce)
{
    Begin(1, ShippedBattle::Sword);
    PlayerActor& hero = battle.Player();
    hero.AppendPassive(&hero, "Buff/Modules/LastStand", true);
    const auto strike = [&hero] {
        FunctionContext blow = FunctionContext::Begin(true, true);
        blow.value = 1'000'000;
        hero.OnHit(nullptr, blow, "");
    };
    // Three equal blows of a million meet three states: the first is cut short at 1 HP, the second
    // falls into the protection that follows, and the third, after that has run out, kills.
    strike();
    EXPECT_EQ(hero.Status().HP(), 1);
    // Steps the battle itself, since the fixture's Step would heal the hero, and the blows are to
    // find him as the last stand left him.
    for (int step = 0; step < 3; ++step)
        battle.PlayStep();
    strike();
    EXPECT_FALSE(hero.IsDead()) << "a moment to get away";
    // Waits for both kinds of protection to end, but for at most 300 steps, or 5 seconds.
    for (int step = 0; step < 300 && (hero.Invincible() || hero.DamageImmune()); ++step)
        battle.PlayStep();
    strike();
    EXPECT_TRUE(hero.IsDead());
}

TEST_F(ShippedHeroes, AVictoryIsCelebrated)
{
    battle.Begin({.heroID = 2, .usesPad = false});
    // Gives the hero 18000 steps, or five minutes, to clear the stage without being healed.
    for (int step = 0; step < 18000 && battle.Director().State() != LevelDesign::EState::StageClear; ++step)
        battle.PlayStep();
    Draw("Player_2_Victory", 25);
    EXPECT_NO_FAULTS();
}

TEST_F(ShippedHeroes, BothHaveTheirPosesInTheLobby)
{
    battle.StartLobby();
    for (const std::int32_t heroID : {1, 2}) {
        PlayerActor* hero = battle.Logic().SpawnProfilePlayer({.uid = 1, .actorID = heroID, .initLogicDesc = true});
        ASSERT_NE(hero, nullptr);
        battle.Logic().SetPlayerLobbyAppearState(*hero, false);
        battle.Step(600);
        EXPECT_THAT(hero->ActionPlayer().CurrentActionInfo().ID, testing::HasSubstr("_CharUI"));
        // Both heroes are spawned under uid 1, so the first has to be deleted, and the deletion
        // given two steps, before the next one comes.
        battle.Logic().DeleteProfilePlayer(1);
        battle.Step(2);
    }
    EXPECT_NO_FAULTS();
}

}
