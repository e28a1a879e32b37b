/*
 * Compares the description of each table row with the memory layout of its C++ class, so that a
 * column that was forgotten or put in the wrong order shows up. The test walks a list of record
 * types, requires the key to be the first column and hands each record to a recursive check. That
 * check recomputes where each column should begin from the end of the one before, and goes down
 * into nested records and into lists of records.
 */
#include "gamedesign/tables/AccountLevelTable.h"
#include "gamedesign/tables/ActorPresetTable.h"
#include "gamedesign/tables/ActorTable.h"
#include "gamedesign/tables/AttendanceGroupTable.h"
#include "gamedesign/tables/AttendanceTable.h"
#include "gamedesign/tables/BattlePassStepTable.h"
#include "gamedesign/tables/BattlePassTable.h"
#include "gamedesign/tables/BossChallengeModeTable.h"
#include "gamedesign/tables/BossChallengeRewardRuleTable.h"
#include "gamedesign/tables/BossChallengeRoundRankingTable.h"
#include "gamedesign/tables/BossChallengeTierTable.h"
#include "gamedesign/tables/BuffBenefitTable.h"
#include "gamedesign/tables/ComboDamageTable.h"
#include "gamedesign/tables/ConsumeTable.h"
#include "gamedesign/tables/ContentsUnlockTable.h"
#include "gamedesign/tables/CoreLevelTable.h"
#include "gamedesign/tables/CoreTable.h"
#include "gamedesign/tables/CurrencyTable.h"
#include "gamedesign/tables/DefaultStatusTable.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/EventBilliardsTable.h"
#include "gamedesign/tables/EventCurrencyShopTable.h"
#include "gamedesign/tables/EventDailyQuestTable.h"
#include "gamedesign/tables/EventDungeonModeRewardRuleTable.h"
#include "gamedesign/tables/EventDungeonModeTable.h"
#include "gamedesign/tables/EventGroupTable.h"
#include "gamedesign/tables/EventLuckyDrawTable.h"
#include "gamedesign/tables/EventRelayQuestTable.h"
#include "gamedesign/tables/EventStageTable.h"
#include "gamedesign/tables/EventTable.h"
#include "gamedesign/tables/GlobalRuleTable.h"
#include "gamedesign/tables/GuildEmblemTable.h"
#include "gamedesign/tables/GuildHistoryTable.h"
#include "gamedesign/tables/GuildLevelTable.h"
#include "gamedesign/tables/HelpCenterTable.h"
#include "gamedesign/tables/InGameItemDropTable.h"
#include "gamedesign/tables/InGameItemTable.h"
#include "gamedesign/tables/IntroduceTable.h"
#include "gamedesign/tables/ItemETCTable.h"
#include "gamedesign/tables/ItemEquipGradeTable.h"
#include "gamedesign/tables/ItemEquipLevelTable.h"
#include "gamedesign/tables/ItemEquipTable.h"
#include "gamedesign/tables/ItemIdleRewardTable.h"
#include "gamedesign/tables/ItemKeyTable.h"
#include "gamedesign/tables/ItemMatTable.h"
#include "gamedesign/tables/ItemPackageTable.h"
#include "gamedesign/tables/ItemPlayerTable.h"
#include "gamedesign/tables/ItemProfileTable.h"
#include "gamedesign/tables/ItemTable.h"
#include "gamedesign/tables/ItemTicketTable.h"
#include "gamedesign/tables/Mail_Template_Table.h"
#include "gamedesign/tables/MainLobbyResourceTable.h"
#include "gamedesign/tables/ModuleRandomTable.h"
#include "gamedesign/tables/ModuleTable.h"
#include "gamedesign/tables/MonsterActorTable.h"
#include "gamedesign/tables/NoticeEventTable.h"
#include "gamedesign/tables/PhaseTable.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "gamedesign/tables/PlayerLevelTable.h"
#include "gamedesign/tables/PlayerStatusLevelTable.h"
#include "gamedesign/tables/PlayerUpgradeLevelTable.h"
#include "gamedesign/tables/PointStepTable.h"
#include "gamedesign/tables/PointTable.h"
#include "gamedesign/tables/QuestTable.h"
#include "gamedesign/tables/RandomGroupTable.h"
#include "gamedesign/tables/RewardGroupTable.h"
#include "gamedesign/tables/RewardTable.h"
#include "gamedesign/tables/RouletteSlotTable.h"
#include "gamedesign/tables/RouletteTable.h"
#include "gamedesign/tables/ShopProductTable.h"
#include "gamedesign/tables/ShopRandomBoxTable.h"
#include "gamedesign/tables/ShopRandomProductTable.h"
#include "gamedesign/tables/ShopTable.h"
#include "gamedesign/tables/SkillTable.h"
#include "gamedesign/tables/SpawnTable.h"
#include "gamedesign/tables/StageIdleTable.h"
#include "gamedesign/tables/StatusTable.h"
#include "gamedesign/tables/StringFilterTable.h"
#include "gamedesign/tables/SubscriptionTable.h"
#include "gamedesign/tables/TutorialOutGameTable.h"
#include "gamedesign/tables/TutorialTable.h"
#include "gamedesign/tables/WaveTable.h"

#include <cxxabi.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <cstdlib>
#include <memory>
#include <regex>

namespace {

// The pack expands to one call of RecordOf for each class, in the order of the arguments. The
// pointers own nothing.
template <class... T>
std::vector<const engine::RecordType*> RecordsOf()
{
    return {&engine::RecordOf<T>()...};
}

// Gives the name of the C++ class behind a description, with its namespaces and outer classes, as
// the compiler knows it. This is independent of the name that the description states.
std::string ClassName(const engine::RecordType& record)
{
    // __cxa_demangle allocates its result with malloc, so it must be released with free and not
    // with delete. The returned string is a copy made before that happens.
    const std::unique_ptr<char, void (*)(void*)> name(
        abi::__cxa_demangle(record.Type().name(), nullptr, nullptr, nullptr), &std::free);
    return name.get();
}

// Works out the alignment of a column from its size, as a type description is all there is to go
// by. A bool gives 1 and a 32-bit number 4; a string or vector is larger than a pointer and gives
// the pointer's alignment, 8 on a 64-bit platform.
std::size_t Alignment(const engine::ValueType& type)
{
    // The size of a record says nothing about its alignment, so its first member stands for it.
    // This holds as long as no later member needs a stricter one.
    if (type.kind == engine::EValueKind::Record)
        return Alignment(*type.record().Members()[0].type);
    return std::min<std::size_t>(type.size, alignof(void*));
}

// A column that is missing or out of place leaves a gap or steps back.
void ExpectColumnsFillTheClass(const engine::RecordType& record)
{
    // The trace names the record in each failure below; in a recursion the outer records are named
    // too.
    SCOPED_TRACE(record.Name());
    // Descriptions separate namespaces with a dot and nested classes with a plus. Both become "::"
    // here, so "A.B+C" is compared as "A::B::C".
    EXPECT_EQ(std::regex_replace(std::string(record.Name()), std::regex("[.+]"), "::"), ClassName(record));
    // Counting starts at the first column and not at zero, so whatever the class holds in front of
    // it is not judged.
    std::size_t end = record.Members()[0].offset;
    for (const engine::Member& column : record.Members()) {
        const std::size_t alignment = Alignment(*column.type);
        // The end of the last column is rounded up to the next multiple of the alignment. With an
        // end of 5 and an alignment of 4 this is (5 + 3) / 4 * 4 = 8. If the description left out
        // a 4-byte column at 8, the next such column would lie at 12 and the check would fail.
        EXPECT_EQ(column.offset, (end + alignment - 1) / alignment * alignment) << column.name;
        end = column.offset + column.type->size;
        // For a list the element counts, so records inside lists are checked like those held
        // directly.
        const engine::ValueType& value = column.type->element != nullptr ? *column.type->element : *column.type;
        if (value.kind == engine::EValueKind::Record)
            ExpectColumnsFillTheClass(value.record());
    }
    // Only padding may follow the last column, and that is smaller than a pointer. A forgotten
    // string or list at the end would leave more. Should the end lie behind the class, the
    // unsigned difference wraps to a huge number and fails as well.
    EXPECT_LT(record.Size() - end, alignof(void*));
}

TEST(Rows, DescriptionsHoldEveryColumnInOrder)
{
    // The list is kept by hand: a new table is checked only after its class has been added here
    // and its header above.
    for (const engine::RecordType* record : RecordsOf<
             AccountLevelTable, ActorPresetTable, ActorTable, AttendanceGroupTable, AttendanceTable,
             BattlePassStepTable, BattlePassTable, BossChallengeModeTable, BossChallengeRewardRuleTable,
             BossChallengeRoundRankingTable, BossChallengeTierTable, BuffBenefitTable, ComboDamageTable, ConsumeTable,
             ContentsUnlockTable, CoreLevelTable, CoreTable, CurrencyTable, DefaultStatusTable, DungeonTable,
             EventBilliardsTable, EventCurrencyShopTable, EventDailyQuestTable, EventDungeonModeRewardRuleTable,
             EventDungeonModeTable, EventGroupTable, EventLuckyDrawTable, EventRelayQuestTable, EventStageTable,
             EventTable, GlobalRuleTable, GuildEmblemTable, GuildHistoryTable, GuildLevelTable, HelpCenterTable,
             InGameItemDropTable, InGameItemTable, IntroduceTable, ItemETCTable, ItemEquipGradeTable,
             ItemEquipLevelTable, ItemEquipTable, ItemIdleRewardTable, ItemKeyTable, ItemMatTable, ItemPackageTable,
             ItemPlayerTable, ItemProfileTable, ItemTable, ItemTicketTable, Mail_Template_Table, MainLobbyResourceTable,
             ModuleRandomTable, ModuleTable, MonsterActorTable, NoticeEventTable, PhaseTable, PlayerActorTable,
             PlayerLevelTable, PlayerStatusLevelTable, PlayerUpgradeLevelTable, PointStepTable, PointTable, QuestTable,
             RandomGroupTable, RewardGroupTable, RewardTable, RouletteSlotTable, RouletteTable, ShopProductTable,
             ShopRandomBoxTable, ShopRandomProductTable, ShopTable, SkillTable, SpawnTable, StageIdleTable, StatusTable,
             StringFilterTable, SubscriptionTable, TutorialOutGameTable, TutorialTable, WaveTable>()) {
        // Code that looks up rows may take the first member as the key, as the table double in
        // RowTests.cpp does.
        EXPECT_EQ(record->Members()[0].name, "ID");
        ExpectColumnsFillTheClass(*record);
    }
}

}
