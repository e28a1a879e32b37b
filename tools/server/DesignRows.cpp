/*
 * Loads the design tables that the server works with and answers lookups from memory. The
 * constructor first makes an empty table for each record type in use, then goes through the row
 * files below a folder, finds the type that belongs to each file name and lets Read parse and
 * index the rows. Each row is listed twice, once in reading order and once under its ID, while
 * m_memory holds what the row pointers point into. After construction nothing changes any more,
 * and the lookups, Rule among them, are const.
 */
#include "server/DesignRows.h"

#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "gamedesign/manager/DataParserOptimized.h"
#include "gamedesign/manager/TableNames.h"
#include "gamedesign/tables/AccountLevelTable.h"
#include "gamedesign/tables/AttendanceGroupTable.h"
#include "gamedesign/tables/AttendanceTable.h"
#include "gamedesign/tables/BattlePassStepTable.h"
#include "gamedesign/tables/BattlePassTable.h"
#include "gamedesign/tables/BossChallengeModeTable.h"
#include "gamedesign/tables/BossChallengeRewardRuleTable.h"
#include "gamedesign/tables/BossChallengeRoundRankingTable.h"
#include "gamedesign/tables/BossChallengeTierTable.h"
#include "gamedesign/tables/BuffBenefitTable.h"
#include "gamedesign/tables/ConsumeTable.h"
#include "gamedesign/tables/ContentsUnlockTable.h"
#include "gamedesign/tables/CoreLevelTable.h"
#include "gamedesign/tables/CoreTable.h"
#include "gamedesign/tables/CurrencyTable.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/EventBilliardsTable.h"
#include "gamedesign/tables/EventCurrencyShopTable.h"
#include "gamedesign/tables/EventDailyQuestTable.h"
#include "gamedesign/tables/EventDungeonModeRewardRuleTable.h"
#include "gamedesign/tables/EventDungeonModeTable.h"
#include "gamedesign/tables/EventLuckyDrawTable.h"
#include "gamedesign/tables/EventRelayQuestTable.h"
#include "gamedesign/tables/EventStageTable.h"
#include "gamedesign/tables/EventTable.h"
#include "gamedesign/tables/GuildEmblemTable.h"
#include "gamedesign/tables/GuildLevelTable.h"
#include "gamedesign/tables/InGameItemTable.h"
#include "gamedesign/tables/ItemETCTable.h"
#include "gamedesign/tables/ItemEquipGradeTable.h"
#include "gamedesign/tables/ItemEquipLevelTable.h"
#include "gamedesign/tables/ItemEquipTable.h"
#include "gamedesign/tables/ItemIdleRewardTable.h"
#include "gamedesign/tables/ItemKeyTable.h"
#include "gamedesign/tables/ItemPackageTable.h"
#include "gamedesign/tables/ItemPlayerTable.h"
#include "gamedesign/tables/ItemProfileTable.h"
#include "gamedesign/tables/ModuleRandomTable.h"
#include "gamedesign/tables/ModuleTable.h"
#include "gamedesign/tables/MonsterActorTable.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "gamedesign/tables/PlayerStatusLevelTable.h"
#include "gamedesign/tables/PlayerUpgradeLevelTable.h"
#include "gamedesign/tables/PointStepTable.h"
#include "gamedesign/tables/PointTable.h"
#include "gamedesign/tables/QuestTable.h"
#include "gamedesign/tables/RewardGroupTable.h"
#include "gamedesign/tables/RewardTable.h"
#include "gamedesign/tables/RouletteSlotTable.h"
#include "gamedesign/tables/RouletteTable.h"
#include "gamedesign/tables/ShopProductTable.h"
#include "gamedesign/tables/ShopRandomBoxTable.h"
#include "gamedesign/tables/ShopRandomProductTable.h"
#include "gamedesign/tables/ShopTable.h"
#include "gamedesign/tables/StageIdleTable.h"
#include "gamedesign/tables/SubscriptionTable.h"

#include <algorithm>
#include <iterator>
#include <string>
#include <utility>

namespace LocalServer {
namespace {

using CorvexSDK::DataParserOptimized;

// The addresses serve as keys of m_tables, and the lookups in the header make the same key from
// RecordOf of their own type. So RecordOf must give the same object for a type at each call.
template <class... Rows>
std::vector<const engine::RecordType*> TypesOf()
{
    return {&engine::RecordOf<Rows>()...};
}

// A type that is looked up without being listed here makes TableOf throw std::out_of_range, since
// it uses at(). Whoever needs a further table adds it here; its files are then picked up by their
// names.
std::vector<const engine::RecordType*> TablesInUse()
{
    return TypesOf<AccountLevelTable, AttendanceGroupTable, AttendanceTable, BattlePassStepTable, BattlePassTable,
                   BossChallengeModeTable, BossChallengeRewardRuleTable, BossChallengeRoundRankingTable,
                   BossChallengeTierTable, BuffBenefitTable, ConsumeTable, ContentsUnlockTable, CoreLevelTable,
                   CoreTable, CurrencyTable, DungeonTable, EventBilliardsTable, EventCurrencyShopTable,
                   EventDailyQuestTable, EventDungeonModeRewardRuleTable, EventDungeonModeTable, EventLuckyDrawTable,
                   EventRelayQuestTable, EventStageTable, EventTable, GlobalRuleTable, GuildEmblemTable,
                   GuildLevelTable, InGameItemTable, ItemETCTable, ItemEquipGradeTable, ItemEquipLevelTable,
                   ItemEquipTable, ItemIdleRewardTable, ItemKeyTable, ItemPackageTable, ItemPlayerTable,
                   ItemProfileTable, ModuleRandomTable, ModuleTable, MonsterActorTable, PlayerActorTable,
                   PlayerStatusLevelTable, PlayerUpgradeLevelTable, PointStepTable, PointTable, QuestTable,
                   RewardGroupTable, RewardTable, RouletteSlotTable, RouletteTable, ShopProductTable,
                   ShopRandomBoxTable, ShopRandomProductTable, ShopTable, StageIdleTable, SubscriptionTable>();
}

std::vector<std::filesystem::path> RowFilesBelow(const std::filesystem::path& folder)
{
    std::vector<std::filesystem::path> files;
    // The iterator below throws on a folder that does not exist. Such a folder counts as one
    // without files instead, and the constructor then warns of all tables.
    if (!std::filesystem::is_directory(folder))
        return files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        if (entry.is_regular_file() && entry.path().string().ends_with(DataParserOptimized::FileEnding))
            files.push_back(entry.path());
    }
    // The order of a directory walk is unspecified. Sorting fixes the order of the rows, and with
    // it which row of a group comes first when a table is spread over several files.
    std::ranges::sort(files);
    return files;
}

// Needs a name that has the ending, as those from RowFilesBelow do; with a shorter one the
// subtraction would wrap around.
std::string WithoutEnding(const std::filesystem::path& file)
{
    std::string name = file.string();
    name.resize(name.size() - DataParserOptimized::FileEnding.size());
    return name;
}

}

DesignRows::DesignRows(const std::filesystem::path& folder)
{
    const std::vector<const engine::RecordType*> tables = TablesInUse();
    // The empty entries come first: they decide which files are read, and they let a lookup in a
    // table without rows find nothing instead of throwing.
    for (const engine::RecordType* type : tables)
        m_tables.try_emplace(type);

    const CorvexSDK::TableNames names;
    for (const std::filesystem::path& file : RowFilesBelow(folder)) {
        // An engine::Error costs just the file at hand. Read adds rows only once the whole file is
        // parsed, so a file that fails in parsing leaves no part of its rows behind.
        try {
            const engine::RecordType& type = names.RowTypeOf(WithoutEnding(file));
            if (m_tables.contains(&type))
                Read(file, type);
        } catch (const engine::Error& error) {
            engine::Log::Error("The game server cannot use " + file.string() + ": " + error.what());
        }
    }

    std::string missing;
    // Walks the list and not the map, so that the names come out in the order of TablesInUse.
    for (const engine::RecordType* type : tables) {
        if (TableOf(*type).all.empty())
            missing += (missing.empty() ? "" : ", ") + std::string(type->Name());
    }
    if (!missing.empty())
        engine::Log::Warning("The game server has no rows of " + missing);
}

void DesignRows::Read(const std::filesystem::path& file, const engine::RecordType& type)
{
    CorvexSDK::ParsedRows parsed = DataParserOptimized::ParseFromBin(engine::ReadFile(file), type);
    // Each table in use needs a member named ID. Text is read as std::string, any other kind as a
    // 32-bit integer.
    const engine::Member& id = *type.Find("ID");
    Table& table = m_tables.at(&type);
    for (const void* row : parsed.rows) {
        const CorvexSDK::RowKey key =
            id.type->kind == engine::EValueKind::Text
                ? CorvexSDK::RowKey(std::string_view(*static_cast<const std::string*>(id.In(row))))
                : CorvexSDK::RowKey(*static_cast<const std::int32_t*>(id.In(row)));
        table.all.push_back(row);
        // Rows may share an ID: two rows with ID 7 make a group of two in reading order, and Find
        // by key returns the first.
        table.byKey[key].push_back(row);
    }
    // The tables hold bare pointers, so the batches have to outlive this call; without them the
    // rows would dangle.
    std::ranges::move(parsed.memory, std::back_inserter(m_memory));
}

std::int32_t DesignRows::Rule(Tarnwick::EGlobalRuleID rule, std::int32_t valueWithoutRow) const
{
    // Global rules are looked up by text, so the enumerator's name has to be spelled like the ID
    // of its row.
    const auto name = engine::EnumerationOf<Tarnwick::EGlobalRuleID>().NameOf(static_cast<std::int64_t>(rule));
    return Rule(name.value_or(std::string_view()), valueWithoutRow);
}

std::int32_t DesignRows::Rule(std::string_view name, std::int32_t valueWithoutRow) const
{
    const auto* row = Find<GlobalRuleTable>(CorvexSDK::RowKey(name));
    // The fallback stands in for an absent row only: a row with value 0 gives 0 even if
    // valueWithoutRow is 5.
    return row != nullptr ? row->value : valueWithoutRow;
}

}
