/*
 * Checks that the skills of each kind of monster that can hurt do hit a hero who offers himself.
 * The test reads the skill names from a monster's tuning and hands them to Fight, which strikes a
 * name off whenever a blow of that monster with that skill reaches the hero's team. StandBefore
 * drives each step: it keeps the hero turning in place, heals both sides and clears away the other
 * monsters. Names that are left after up to three battles make the test fail.
 */
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/combat/hits/FunctionContext.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "battle/flow/state/SkillInfo.h"
#include "engine/Files.h"
#include "engine/formats/Json.h"
#include "gamedesign/tables/DefaultStatusTable.h"
#include "gamedesign/tuning/MonsterConstants.h"
#include "support/Folders.h"
#include "support/TestLog.h"
#include "support/game/battle/ShippedBattle.h"

namespace {

// Skills that are not expected to strike anybody, and so are never asked for.
const std::set<std::string> HarmlessSkills = {"Blink", "Call"};

class ShippedMonsters : public testing::Test
{
protected:
    ShippedMonsters() { FailOnWarnings(); }

    // In a battle against one of them: the skills that are still to strike the hero.
    void Fight(const MonsterActorTable& row, std::int32_t seed, std::set<std::string>& missing)
    {
        battle.Begin({.stageID = 30101,
                      .seed = seed,
                      .usesPad = false,
                      .heroLevel = 62,
                      .weapon = {4, 20},
                      .otherPieces = {{4, 20}}});
        for (int step = 0; step < 180; ++step)
            battle.PlayStep();
        MonsterActor& monster =
            battle.Spawn(row.ID, battle.Player().GetTransform().Position() + engine::Vector3{5, 0, 0});
        // The subscription lasts as long as this variable, and its handler refers to the monster
        // and to the set of the caller. Comparing the attacker's address keeps out the blows of
        // other monsters, even of the same kind, and blows without a skill are passed over.
        const engine::Subscription listening = GlobalSkillEventManager::Instance().HitEvent.Subscribe(
            [&](const Actor* attacker, const Actor& victim, const FunctionContext& blow) {
                if (attacker == &monster && victim.IsPlayerTeam() && blow.skillInfo != nullptr)
                    missing.erase(blow.skillInfo->ID);
            });
        // At most 4800 steps, or 80 seconds, and fewer once every skill has struck.
        for (int step = 0; step < 80 * 60 && !missing.empty(); ++step)
            StandBefore(monster);
        battle.Leave();
        battle.master.reports.clear();
    }

    // The hero turns on the spot, which keeps him from attacking, and is healed. Now and then he stands elsewhere.
    // Nobody else lives long.
    void StandBefore(MonsterActor& monster)
    {
        PlayerActor& hero = battle.Player();
        // Every ten seconds the hero is moved, in turn to 8 and to 4 units from the monster, so
        // that skills of different reach get their chance. He is put on the side towards x = 0:
        // from a monster at x = 5 a distance of 4 puts him at x = 1.
        if (++m_steps % 600 == 0) {
            const engine::Vector3 place = monster.MC().Position();
            const float distance = m_steps % 1200 == 0 ? 4 : 8;
            hero.MC().SetPosition(place + engine::Vector3{place.x > 0 ? -distance : distance, 0, 0});
        }
        // With 0.05 radians a step, a full turn takes about 126 steps, or two seconds.
        const float angle = static_cast<float>(m_steps) * 0.05f;
        hero.PlayerAI().OnMove({std::sin(angle), std::cos(angle)}, 0.02f);
        battle.PlayStep();
        hero.Status().ResetHP();
        monster.Status().ResetHP();
        for (MonsterActor* other : battle.Logic().ActiveMonsterList) {
            // Damage of just the health that is left. The monster under test is spared, and those
            // already dead are not hit again.
            if (other != &monster && !other->IsDead())
                other->Status().DealDamage(&hero, other->Status().HP());
        }
    }

    ShippedBattle battle;

private:
    int m_steps = 0;
};

TEST_F(ShippedMonsters, EachSkillStrikesWhoStandsStill)
{
    ASSERT_FALSE(battle.StageIDs().empty()); // from here on, there are tables
    std::set<std::string> seen;              // variants have the tuning of another
    for (const MonsterActorTable* row : MonsterActorTable::FindAll()) {
        const bool strikes = DefaultStatusTable::Find(row->statusID)->atkPower > 0;
        const auto tuning = engine::ReadJson<MonsterConstants>(
            engine::ReadTextFile(ContentFolder() / "tuning/Monster" / (row->constantsName + "Constants.json")),
            engine::ETypeHints::On);
        // The name is noted last, only for rows that pass the other two conditions. A variant that
        // cannot strike therefore does not keep a later one with the same tuning from being
        // tested.
        if (!strikes || tuning.GraphName.starts_with("DefenceMode") || !seen.insert(row->constantsName).second)
            continue;
        std::set<std::string> missing;
        for (const auto& skill : tuning.SkillDataArray) {
            if (!HarmlessSkills.contains(skill->skillKey))
                missing.insert(skill->skillKey);
        }
        // The set is carried from one battle to the next, so a second or third seed has to bring
        // only the skills that have not struck yet.
        for (std::int32_t seed = 1; seed <= 3 && !missing.empty(); ++seed)
            Fight(*row, seed, missing);
        EXPECT_THAT(missing, testing::IsEmpty()) << row->constantsName;
    }
    EXPECT_NO_FAULTS();
}

}
