#include "engine/Files.h"
#include "engine/formats/Json.h"
#include "gamedesign/tables/BossChallengeModeTable.h"
#include "gamedesign/tables/BossChallengeTierTable.h"
#include "gamedesign/tables/DefaultStatusTable.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/MonsterActorTable.h"
#include "gamedesign/tables/PlayerLevelTable.h"
#include "gamedesign/tables/SpawnTable.h"
#include "gamedesign/tables/StatusTable.h"
#include "gamedesign/tables/WaveTable.h"
#include "gamedesign/tuning/MonsterConstants.h"
#include "support/Folders.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"
#include "support/game/GameResources.h"

#include <gmock/gmock.h>

#include <filesystem>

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
    BattleFigures()
    {
        resources.WriteShippedTables();
        resources.Assemble();
    }
    ~BattleFigures() override { EXPECT_NO_FAULTS(); }

    static MonsterConstants TuningOf(const MonsterActorTable& monster)
    {
        return engine::ReadJson<MonsterConstants>(
            engine::ReadTextFile(ContentFolder() / "tuning/Monster" / (monster.constantsName + "Constants.json")),
            engine::ETypeHints::On);
    }

    ManualClock clock;
    GameResources resources;
};

TEST_F(BattleFigures, EachLevelHasItsRow)
{
    for (const DungeonTable* stage : DungeonTable::FindAll())
        EXPECT_GE(StatusTable::FindGroup(stage->inGamePlayerStatusID).size(), PlayerLevelTable::FindAll().size())
            << "hero levels of stage " << stage->ID;

    constexpr std::size_t MostVictories = 30; // over one boss in one battle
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
        if (status.atkPower > 0)
            EXPECT_LT(status.dmgMin + status.accuracy, status.dmgMax);

        const MonsterConstants tuning = TuningOf(*monster);
        for (const MonsterSkillGroup& group : tuning.SkillSchedule) {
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
                if (monster != nullptr && monster->skillTokenType < 0)
                    EXPECT_GT(std::min(wave->skillTokenCount, wave->skillTokenRegenCount), 0) << wave->ID;
            }
        }
    }
}

}
