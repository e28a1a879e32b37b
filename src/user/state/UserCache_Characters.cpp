/*
 * Stores the character records and answers whether characters can be upgraded or unlocked with
 * what the user holds. The check for one character has the design rules build a price list, and
 * CanPay then compares its totals with the common currencies and the stacked items. The checks for
 * any character repeat that single check, over the held characters for upgrades and over the whole
 * actor table for unlocks. A price that cannot be built is logged and counts as a no.
 */
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "gamedesign/tables/PlayerStatusLevelTable.h"
#include "resources/items/ItemInfo.h"
#include "user/rules/CharacterHelper.h"
#include "user/rules/Design.h"
#include "user/state/UserCache.h"

#include <algorithm>

namespace Tarnwick {
namespace {

// All entries are paid together. Only currencies and materials count.
bool CanPay(const IUtilFunction::ItemInfoList& price, const CommonCostState& currencies,
            const HeldRecords<std::int32_t, UserItemStackData>& materials)
{
    // Amounts are summed per currency and per material before comparing, because several entries
    // may draw on the same stock. Two entries of 60 gold against 100 held would each pass alone,
    // but their total of 120 does not.
    engine::OrderedMap<ECurrencyType, std::int64_t> neededCurrencies;
    engine::OrderedMap<std::int32_t, std::int64_t> neededMaterials;
    for (const std::shared_ptr<ItemInfo>& item : price) {
        if (const auto* currency = dynamic_cast<const ItemCurrencyInfo*>(item.get()))
            neededCurrencies[currency->Type()] += currency->count;
        else if (const auto* material = dynamic_cast<const ItemMatInfo*>(item.get()))
            neededMaterials[material->ItemID()] += material->count;
    }
    const auto isCurrencyEnough = [&](const auto& need) { return currencies.Get(need.first) >= need.second; };
    const auto isMaterialEnough = [&](const auto& need) {
        const auto held = materials.find(need.first);
        // A material without a record counts as 0 held.
        return (held != materials.end() ? held->second->Count : 0) >= need.second;
    };
    // all_of is true for an empty map, so a price that names no currency and no material counts as
    // payable.
    return std::ranges::all_of(neededCurrencies, isCurrencyEnough) &&
           std::ranges::all_of(neededMaterials, isMaterialEnough);
}

}

UserCache::ByID<UserCharacterData> UserCache::GetCharacters() const
{
    return m_characters;
}

engine::OrderedMap<EActorStatusType, std::int32_t> UserCache::GetCharacterOwnStatusTotal() const
{
    std::vector<UserCharacterData> characters;
    for (const auto& [characterID, character] : m_characters)
        characters.push_back(character);
    return CharacterHelper::CalculateOwnStatusTotal(characters);
}

bool UserCache::CheckCharacterStatusMaxLevel(std::int32_t playerID) const
{
    const auto character = m_characters.find(playerID);
    if (character == m_characters.end()) {
        engine::Log::Error(engine::Format("{0}에 대한 {1}를 찾을 수 없습니다.", playerID, "UserCharacterData"));
        return false;
    }
    const PlayerActorTable* row = nullptr;
    if (!Design().TryFindPlayerActorTable(playerID, row)) {
        engine::Log::Error(engine::Format("{0}에 대한 {1}을 찾을 수 없습니다.", playerID, "PlayerActorTable"));
        return false;
    }
    const auto levels = PlayerStatusLevelTable::FindGroup(row->statusID);
    // The last row of the group is taken as the highest level, so this relies on the rows being
    // ordered by level. The empty test has to come first, because back() on an empty group is
    // undefined.
    return !levels.empty() && character->second.Level == levels.back()->level;
}

bool UserCache::CheckAnyCharacterCanUpgrade() const
{
    bool canUpgrade = false;
    // The |= operator does not short-circuit as || would, which is what keeps the calls going
    // after the first yes.
    for (const auto& [characterID, character] : m_characters) // all of them, so that each faulty price is logged
        canUpgrade |= CheckSpecificCharacterCanUpgrade(characterID);
    return canUpgrade;
}

bool UserCache::CheckSpecificCharacterCanUpgrade(std::int32_t playerID) const
{
    const auto character = m_characters.find(playerID);
    if (character == m_characters.end()) {
        engine::Log::Error(engine::Format("{0}에 대한 {1}를 찾을 수 없습니다.", playerID, "UserCharacterData"));
        return false;
    }
    const std::int32_t level = character->second.Level;
    IUtilFunction::ItemInfoList price;
    const UpgradeConsumeState state = Design().TryBuildPlayerUpgradeConsumeList(playerID, level, price);
    // Tested before isFailed, so that a character at its maximum level is a quiet no and not a
    // logged error.
    if (state.isMaxLevel)
        return false;
    if (state.isFailed) {
        engine::Log::Error(engine::Format("{0}, {1}에 대한 {2}을 빌드 할 수 없습니다.", playerID, level, "ItemInfo"));
        return false;
    }
    return CanPay(price, GetCommonCostState(), m_stackItemList);
}

bool UserCache::CheckAnyCharacterCanUnlock() const
{
    bool canUnlock = false;
    for (const PlayerActorTable* row : PlayerActorTable::FindAll()) // all of them, so that each faulty price is logged
        canUnlock |= CheckSpecificCharacterCanUnlock(row->ID);
    return canUnlock;
}

bool UserCache::CheckSpecificCharacterCanUnlock(std::int32_t playerID) const
{
    const auto character = m_characters.find(playerID);
    // A record at level 0 still counts as locked, just like no record at all. Only a level above 0
    // ends the check here.
    if (character != m_characters.end() && character->second.Level > 0)
        return false;
    IUtilFunction::ItemInfoList price;
    if (!Design().TryBuildPlayerUnlockConsumeList(playerID, price)) {
        engine::Log::Error(engine::Format("{0}에 대한 {1}을 빌드 할 수 없습니다.", playerID, "ItemInfo"));
        return false;
    }
    return CanPay(price, GetCommonCostState(), m_stackItemList);
}

void UserCache::UpdateCharacterInfo(const ByID<UserCharacterData>& updateValue)
{
    for (const auto& [characterID, character] : updateValue)
        m_characters[characterID] = character;
}

}
