/*
 * Works out what an actor leaves behind: drop rows of a group are merged with entries added by
 * modules, then paid out as gold or field items. A group is read from InGameItemDropTable on first
 * use and kept in m_itemDropInfoDict, which the add and remove calls edit in place. CreateDropItem
 * reads that edited list and hands the chosen entries to MakeDrop.
 */
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleAccess.h"
#include "battle/flow/state/BattleCache.h"
#include "gamedesign/json/SubTypeModuleData.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/InGameItemDropTable.h"
#include "kit/core/RateBox.h"

// The pointer leads into the cache itself, so edits made through it last. A group without rows is
// not cached and gives null, while a cached group emptied by removals gives an empty list.
std::vector<BattleCache::ItemDropInfo>* BattleCache::GetItemDropList(std::int32_t groupID)
{
    if (const auto known = m_itemDropInfoDict.find(groupID); known != m_itemDropInfoDict.end())
        return &known->second;
    const CorvexSDK::RowList<InGameItemDropTable> rows = InGameItemDropTable::FindGroup(groupID);
    if (rows.empty())
        return nullptr;
    std::vector<ItemDropInfo>& drops = m_itemDropInfoDict[groupID];
    // Table rows carry key 0, so a removal with key 0 would take them out too.
    for (const InGameItemDropTable* row : rows)
        drops.push_back({0, row->itemID, row->gold, row->weight, row->showGoldText});
    return &drops;
}

void BattleCache::AddItemDropInfo(std::uint32_t key, const SubTypeModuleData::AddInGameItemDropData& data)
{
    // The table rows must load before operator[] creates the group: once an entry exists,
    // GetItemDropList returns it and no longer reads the table.
    std::vector<ItemDropInfo>* drops = GetItemDropList(data.groupID);
    (drops != nullptr ? *drops : m_itemDropInfoDict[data.groupID])
        .push_back({key, data.itemID, data.gold, data.weight, data.showGoldText});
}

void BattleCache::RemoveItemDropInfo(std::uint32_t key, std::int32_t groupID)
{
    if (std::vector<ItemDropInfo>* drops = GetItemDropList(groupID))
        std::erase_if(*drops, [key](const ItemDropInfo& drop) { return drop.key == key; });
}

void BattleCache::CreateDropItem(Actor* actor, EDropItemType itemType, std::int32_t dropTableID,
                                 engine::Vector3 dropPosition, engine::Quaternion dropRotation)
{
    if (dropTableID == 0)
        return;
    // In a boss challenge a monster of another type drops nothing, but an actor that is no
    // MonsterActor still passes.
    if (m_nowDungeon->type == DungeonTable::DungeonType::BossChallenge) {
        const auto* monster = dynamic_cast<const MonsterActor*>(actor);
        if (monster != nullptr && monster->MonsterType() != EMonsterType::Boss)
            return;
    }
    GameLogicManager& logic = GameLogicHandler::Logic();
    const std::vector<ItemDropInfo>* drops = GetItemDropList(logic.CorrectDropItemID(dropTableID));
    if (drops == nullptr)
        return;

    m_cachedItemDropInfoList.clear();
    for (const ItemDropInfo& drop : *drops) {
        // Entries of weight 0 skip the roulette, the others share one pick. With weights 0, 30 and
        // 70 the first is made at once and one of the other two follows.
        if (drop.weight == 0)
            MakeDrop(drop, actor, itemType, dropPosition, dropRotation);
        else
            m_cachedItemDropInfoList.push_back(drop);
    }
    if (!m_cachedItemDropInfoList.empty()) {
        CorvexSDK::Roulette roulette(m_cachedItemDropInfoList, [](const ItemDropInfo& drop) { return drop.weight; });
        MakeDrop(roulette.Pick(&logic.Randomizer()), actor, itemType, dropPosition, dropRotation);
    }
}

void BattleCache::MakeDrop(const ItemDropInfo& drop, Actor* actor, EDropItemType itemType, engine::Vector3 position,
                           engine::Quaternion rotation)
{
    if (itemType == EDropItemType::Gold && drop.gold != 0) {
        // GoldGrowth is a flat addition: 100 gold with a growth of 15 pays 115. Summing as double
        // before saturating keeps a large total from wrapping.
        const std::int32_t growth = run_state::Player().Status().GetValue(ActorStatus::EType::GoldGrowth);
        IncreaseGold(actor, engine::SaturateToInt32(static_cast<double>(drop.gold) + growth), drop.showGoldText);
    } else if (itemType == EDropItemType::Item && drop.itemID != 0) {
        GameLogicHandler::Logic().CreateFieldDropItem(drop.itemID, position, rotation);
    }
}
