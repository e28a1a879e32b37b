/*
 * Holds figures of the shipped tables, tuning files and actions against each other where a rule of
 * battle draws on more than one of them. A fixture writes and assembles the tables before a test's
 * body runs; the tests then walk the rows through static finders and read tuning and actions
 * straight from the content folder. A monster's actor row leads to its status row by statusID and
 * to its tuning file by constantsName. The fixture's destructor adds a check for faults to
 * whatever the body expects.
 */
#include "engine/Files.h"
#include "engine/formats/Json.h"
#include "gamedesign/actions/GameDesignActionData.h"
#include "gamedesign/actions/GameDesignEventData.h"
#include "gamedesign/tables/BossChallengeModeTable.h"
#include "gamedesign/tables/BossChallengeTierTable.h"
#include "gamedesign/tables/DefaultStatusTable.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/ItemEquipGradeTable.h"
#include "gamedesign/tables/ItemEquipLevelTable.h"
#include "gamedesign/tables/MonsterActorTable.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "gamedesign/tables/PlayerLevelTable.h"
#include "gamedesign/tables/PlayerStatusLevelTable.h"
#include "gamedesign/tables/PlayerUpgradeLevelTable.h"
#include "gamedesign/tables/SpawnTable.h"
#include "gamedesign/tables/StatusTable.h"
#include "gamedesign/tables/WaveTable.h"
#include "gamedesign/tuning/MonsterConstants.h"
#include "gamedesign/tuning/PlayerConstants.h"
#include "gamedesign/tuning/WallConstants.h"
#include "support/Folders.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"
#include "support/game/GameResources.h"

#include <gmock/gmock.h>

#include <filesystem>
#include <set>
#include <type_traits>

// Figures that the battle's rules need of each other. Where one is missing, its rule does nothing and nobody is told.

namespace {

using EMonsterType = MonsterActorTable::EMonsterType;

bool IsLarge(const MonsterActorTable& monster)
{
    return monster.monsterType == EMonsterType::Elite || monster.monsterType == EMonsterType::Boss;
}

class BattleFigures : public testing::Test
{
protected:
    // GoogleTest makes a new fixture for each test, so the tables are written and assembled anew
    // and no test leans on one that ran before.
    BattleFigures()
    {
        resources.WriteShippedTables();
        resources.Assemble();
    }
    // Runs after the test's body while the clock and the resources still live, so a fault noted
    // during the body fails that test too.
    ~BattleFigures() override { EXPECT_NO_FAULTS(); }

    template <class Data>
    static Data Read(const std::string& file)
    {
        // Type hints are on since lists such as an action's events hold pointers to a base type,
        // and the dynamic_cast further down needs the real class.
        return engine::ReadJson<Data>(engine::ReadTextFile(ContentFolder() / file), engine::ETypeHints::On);
    }
    static MonsterConstants TuningOf(const MonsterActorTable& monster)
    {
        return Read<MonsterConstants>("tuning/Monster/" + monster.constantsName + "Constants.json");
    }

    // Stands before the resources, so it is made first and destroyed last.
    ManualClock clock;
    GameResources resources;
};

TEST_F(BattleFigures, EachLevelHasItsRow)
{
    // Stages may share a status, and the set has it checked once. More status rows than player
    // levels are allowed, fewer are not.
    std::set<std::string> heroes;
    for (const DungeonTable* stage : DungeonTable::FindAll())
        heroes.insert(stage->inGamePlayerStatusID);
    for (const std::string& hero : heroes)
        EXPECT_GE(StatusTable::FindGroup(hero).size(), PlayerLevelTable::FindAll().size()) << "levels of " << hero;

    for (const auto pieces : ItemEquipGradeTable::FindGroupAll()) {
        for (const ItemEquipGradeTable* grade : pieces) {
            // Every group of levels is held against every grade's limit, so the shortest group
            // must reach the highest limit: with a limit of 40, a group of 39 rows fails.
            for (const auto levels : ItemEquipLevelTable::FindGroupAll())
                EXPECT_GE(std::ssize(levels), grade->equipLevelLimit) << "equipment " << grade->ID;
        }
    }
    // Here the counts must be equal, not just sufficient. One table is grouped by the hero's
    // statusID and the other by his ID, so a new level needs a row in both.
    for (const PlayerActorTable* hero : PlayerActorTable::FindAll())
        EXPECT_EQ(PlayerStatusLevelTable::FindGroup(hero->statusID).size(),
                  PlayerUpgradeLevelTable::FindGroup(hero->ID).size())
            << "own levels of " << hero->ID;

    constexpr std::size_t MostVictories = 30; // over one boss in one battle
    // The highest start over all seasons and tiers applies to every boss, even one whose own
    // season starts lower. With a highest start of 50, each boss needs 50 + 30 = 80 status rows.
    std::int32_t highest = 0;
    for (const auto season : BossChallengeTierTable::FindGroupAll()) {
        for (const BossChallengeTierTable* tier : season)
            highest = std::max(highest, tier->startMonsterStartLevel);
    }
    std::set<std::int32_t> bosses;
    for (const auto season : BossChallengeModeTable::FindGroupAll()) {
        for (const BossChallengeModeTable* round : season)
            bosses.insert(round->monsterActorID);
    }
    for (const std::int32_t boss : bosses)
        EXPECT_GE(StatusTable::FindGroup(MonsterActorTable::Find(boss)->statusID).size(), highest + MostVictories)
            << "levels of the league's boss " << boss;
}

TEST_F(BattleFigures, WhoeverStrikesDoesSoWithVaryingForceAndInHisTime)
{
    for (const MonsterActorTable* monster : MonsterActorTable::FindAll()) {
        SCOPED_TRACE(monster->ID);
        const DefaultStatusTable& status = *DefaultStatusTable::Find(monster->statusID);
        // The sum must stay strictly below the maximum, or no spread is left: 90 + 5 under 110
        // passes, 90 + 10 under 100 fails. A monster without attack power is exempt.
        if (status.atkPower > 0)
            EXPECT_LT(status.dmgMin + status.accuracy, status.dmgMax);

        const MonsterConstants tuning = TuningOf(*monster);
        for (const MonsterSkillGroup& group : tuning.SkillSchedule) {
            // Looks up the skill that the group uses first. The result is dereferenced only for a
            // group of one, whose key must therefore stand in SkillDataArray.
            const auto skill = std::ranges::find_if(tuning.SkillDataArray, [&](const auto& candidate) {
                return candidate->skillKey == group.skillUseInfos.front().skillKey;
            });
            // The cool-down of a skill counts only without a group.
            if (group.skillUseInfos.size() == 1)
                EXPECT_GE(group.skillGroupCooltime, (*skill)->coolTime) << group.skillGroupID;
        }
    }
}

TEST_F(BattleFigures, ElitesAndBossesCanBeStaggered)
{
    for (const MonsterActorTable* monster : MonsterActorTable::FindAll()) {
        if (!IsLarge(*monster))
            continue;
        SCOPED_TRACE(monster->ID);
        const DefaultStatusTable& status = *DefaultStatusTable::Find(monster->statusID);
        // All three must be above zero together: something to wear down, a time to stay staggered,
        // and a rate of recovery.
        EXPECT_GT(status.endurability, 0);
        EXPECT_GT(status.groggyTime, 0);
        EXPECT_GT(status.endurabilityRecoveryValue, 0);
        const MonsterConstants tuning = TuningOf(*monster);
        EXPECT_FALSE(tuning.UseSimpleBT) << "no list of tasks has the stagger";
        EXPECT_FALSE(tuning.ReactionStatus.IgnoreKnockOut()) << "a heavy blow counts double";
    }
}

TEST_F(BattleFigures, AWaveWhoseMonstersShareTokensHasSome)
{
    for (const auto waves : WaveTable::FindGroupAll()) {
        for (const WaveTable* wave : waves) {
            for (const SpawnTable* spawn : SpawnTable::FindGroup(wave->spawnID)) {
                const MonsterActorTable* monster = MonsterActorTable::Find(spawn->monsterID);
                // A negative token type marks a monster that draws on the wave's shared tokens.
                // Taking the smaller figure demands that both be positive: a count of 3 with a
                // regeneration of 0 gives 0 and fails. Spawns whose monster has no actor row are
                // passed over.
                if (monster != nullptr && monster->skillTokenType < 0)
                    EXPECT_GT(std::min(wave->skillTokenCount, wave->skillTokenRegenCount), 0) << wave->ID;
            }
        }
    }
}

TEST_F(BattleFigures, TheDelayOfAnEventWaveHoldsSomebodyBack)
{
    for (const auto waves : WaveTable::FindGroupAll()) {
        for (const WaveTable* wave : waves) {
            // Only waves whose ID begins with "Event" and that have a delay are concerned; such a
            // wave must list at least one further wave for the delay to act on.
            if (wave->ID.starts_with("Event") && wave->startDelay > 0)
                EXPECT_FALSE(wave->eventWaveIDs_1.empty()) << wave->ID << ": its own monsters come at once";
        }
    }
}

// Serves monsters and heroes alike through their common base. A figure with no push multiplier, or
// with its collider disabled, cannot be pushed and passes unchecked.
void ExpectToFlinchWhenPushed(const ActorConstants& tuning)
{
    if (tuning.ReactionStatus.pushMultiplier > 0 && !tuning.DisableCollider) {
        EXPECT_FALSE(tuning.ReactionStatus.IgnoreHitReaction());
        EXPECT_GT(tuning.KnockBackAniStopTime, 0) << "else it slides in its first pose";
    }
}

TEST_F(BattleFigures, WhoeverCanBePushedFlinchesAndHeroesAreSoonThemselvesAgain)
{
    using namespace CorvexSDK::Legacy::Action::GameDesign;
    for (const MonsterActorTable* monster : MonsterActorTable::FindAll()) {
        SCOPED_TRACE(monster->ID);
        if (DefaultStatusTable::Find(monster->statusID)->atkPower > 0)
            ExpectToFlinchWhenPushed(TuningOf(*monster));
    }
    std::set<std::string> waking; // actions that the pad and the skills can break off
    for (const std::string name : {"PlayerCommon", "Player_1", "Player_2"}) {
        for (const auto& action : Read<std::vector<GameDesignActionData>>("actions/GameDesign/" + name + ".json")) {
            // The type_identity argument carries the event class into the lambda, so that it is
            // deduced and the call needs no explicit template argument.
            const auto opens = [&action]<class Event>(std::type_identity<Event>) {
                return std::ranges::any_of(action.eventDataArray, [](const auto& event) {
                    return dynamic_cast<const Event*>(event.get()) != nullptr;
                });
            };
            // Both kinds of event must occur in the same action, in any order; one that gives back
            // movement but not skills does not count.
            if (opens(std::type_identity<EnableMoveEventData>()) && opens(std::type_identity<EnableSkillEventData>()))
                waking.insert(action.ID);
        }
    }
    // Further waking actions are welcome, but these three must be among them.
    EXPECT_THAT(waking, testing::IsSupersetOf({"PlayerCommon_Hit1", "Player_1_LevelUp", "Player_2_LevelUp"}));
    for (const char* hero : {"Player1", "Player2"})
        ExpectToFlinchWhenPushed(Read<PlayerConstants>("tuning/Player/" + std::string(hero) + "Constants.json"));
}

TEST_F(BattleFigures, EachReactionIsNamedSomewhere)
{
    // The files that define the reactions and walls lie in the tuning folder, so a key's own
    // definition is part of this text and accounts for one find.
    std::string texts;
    for (const char* folder : {"actions", "passives", "tuning", "../src"}) {
        for (const auto& entry : std::filesystem::recursive_directory_iterator(ContentFolder() / folder)) {
            if (entry.is_regular_file())
                texts += engine::ReadTextFile(entry.path());
        }
    }
    const auto expectNamed = [&texts](std::string_view key) {
        const std::string quoted = '"' + std::string(key) + '"';
        // The first and last finds differ only if the key occurs at least twice. One occurrence
        // gives the same position twice, and none gives npos twice, so both fail. The quotes keep
        // "Hit" from being found inside "Hit2".
        EXPECT_NE(texts.find(quoted), texts.rfind(quoted)) << key << " stands only where it is made";
    };
    const std::string reactions = engine::ReadTextFile(ContentFolder() / "tuning/ReactionConstants.json");
    engine::JsonValue(reactions).ForEachMember([&](std::string_view, engine::JsonValue list) {
        list.ForEachElement([&](engine::JsonValue entry) {
            entry.ForEachMember([&](std::string_view name, engine::JsonValue value) {
                // Text still carries its quotation marks, which the substr strips: for "Hit", five
                // characters long, it takes three from position 1.
                if (name == "key")
                    expectNamed(value.Text().substr(1, value.Text().size() - 2));
            });
        });
    });
    // Walls have their names as the keys of the dictionary, not in a "key" member as the reactions
    // do.
    for (const auto& [key, wall] : Read<WallConstants>("tuning/WallConstants.json").WallDataDict)
        expectNamed(key);
}

}
