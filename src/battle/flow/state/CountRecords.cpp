/*
 * Counts consumed items and groggy monsters by ID in ordered maps, and turns the maps into lists
 * of packet structs. An ID that was never recorded counts as 0.
 */
#include "battle/flow/state/CountRecords.h"

#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/Log.h"
#include "engine/Math.h"
#include "engine/text/Format.h"
#include "net/packets/StageRecords.h"

namespace {

// Info must begin with the ID, followed by the count.
template <class Info>
std::vector<Info> ListOf(const engine::OrderedMap<std::int32_t, std::int32_t>& counts)
{
    std::vector<Info> list;
    for (const auto& [id, count] : counts)
        list.push_back({id, count});
    return list;
}

}

void ConsumeItemRecord::RecordConsumedItem(std::int32_t itemID)
{
    if (IsHalloweenCandy(itemID))
        engine::Log::Information(engine::Format("Item ID: {0} Count: {1}", itemID, GetHalloweenCandyCount()));
    ++m_inGameItemIDToCount[itemID];
}

std::int32_t ConsumeItemRecord::CountOf(std::int32_t itemID) const
{
    // Searched without operator[], so asking for an item does not add it to the list of consumed
    // ones.
    const auto found = m_inGameItemIDToCount.find(itemID);
    return found != m_inGameItemIDToCount.end() ? found->second : 0;
}

std::int32_t ConsumeItemRecord::GetHalloweenCandyCount() const
{
    // Event stages add up two candies: 3 of item 15 and 2 of item 16 give 5. Elsewhere only item
    // 17 counts.
    if (GameLogicHandler::Logic().LogicDesc().dungeonType == DungeonTable::DungeonType::EventStage)
        return CountOf(EVENTSTAGE_CANDY_ITEM_ID_1) + CountOf(EVENTSTAGE_CANDY_ITEM_ID_2);
    return CountOf(CANDY_ITEM_ID);
}

std::vector<Tarnwick::Shared::CInGameItemInfo> ConsumeItemRecord::GetConsumedItems() const
{
    return ListOf<Tarnwick::Shared::CInGameItemInfo>(m_inGameItemIDToCount);
}

std::int32_t MonsterGroggyRecord::TotalGroggyCount() const
{
    // Summed in double, so that many large counts are clamped at the end instead of overflowing.
    double total = 0;
    for (const auto& [monsterID, count] : m_monsterIDToGroggyCount)
        total += count;
    return engine::SaturateToInt32(total);
}

std::vector<Tarnwick::Shared::CMonsterGroggyInfo> MonsterGroggyRecord::GetGroggyInfos() const
{
    return ListOf<Tarnwick::Shared::CMonsterGroggyInfo>(m_monsterIDToGroggyCount);
}
