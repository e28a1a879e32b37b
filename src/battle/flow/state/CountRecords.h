#pragma once

#include "engine/OrderedMap.h"

#include <cstdint>
#include <vector>

namespace Tarnwick::Shared {
struct CInGameItemInfo;
struct CMonsterGroggyInfo;
}

// The items that the player has picked up in this battle.
class ConsumeItemRecord
{
public:
    static constexpr std::int32_t EVENTSTAGE_CANDY_ITEM_ID_1 = 15;
    static constexpr std::int32_t EVENTSTAGE_CANDY_ITEM_ID_2 = 16;
    static constexpr std::int32_t CANDY_ITEM_ID = 17;

    static bool IsHalloweenCandy(std::int32_t itemID)
    {
        return itemID >= EVENTSTAGE_CANDY_ITEM_ID_1 && itemID <= CANDY_ITEM_ID;
    }

    void Clear() { m_inGameItemIDToCount.clear(); }
    void RecordConsumedItem(std::int32_t itemID);
    void SetConsumedItemCount(std::int32_t itemID, std::int32_t count) { m_inGameItemIDToCount[itemID] = count; }
    std::int32_t CountOf(std::int32_t itemID) const;
    // The candies of this kind of stage.
    std::int32_t GetHalloweenCandyCount() const;
    std::vector<Tarnwick::Shared::CInGameItemInfo> GetConsumedItems() const;

private:
    engine::OrderedMap<std::int32_t, std::int32_t> m_inGameItemIDToCount;
};

// How often monsters of each kind have gone groggy in this battle.
class MonsterGroggyRecord
{
public:
    void Clear() { m_monsterIDToGroggyCount.clear(); }
    void RecordGroggy(std::int32_t monsterID) { ++m_monsterIDToGroggyCount[monsterID]; }
    void SetGroggyCount(std::int32_t monsterID, std::int32_t count) { m_monsterIDToGroggyCount[monsterID] = count; }
    std::int32_t TotalGroggyCount() const;
    std::vector<Tarnwick::Shared::CMonsterGroggyInfo> GetGroggyInfos() const;

private:
    engine::OrderedMap<std::int32_t, std::int32_t> m_monsterIDToGroggyCount;
};
