/*
 * Turns item and equipment records into the shapes that other code expects: installed pieces by
 * slot, item updates, logged costs and number pairs. The functions are independent and keep no
 * state. Input without a counterpart mostly gives an empty or None result, but ConvertTwoIntList
 * throws.
 */
#include "user/convert/DataConvert.h"

#include "resources/items/ItemInfo.h"
#include "user/convert/StackedItem.h"

namespace Tarnwick::DataConvert {

EquipInstalledData BuildInstalledDatas(const RawEquipInstalledState& installed,
                                       const HeldRecords<EquipmentUid, UserItemEquipData>& equips)
{
    EquipInstalledData data;
    for (const EEquipFilter slot : EquipSlots) {
        // A slot whose UID is not among the held pieces is skipped and stays as EquipInstalledData
        // initialised it.
        if (const auto equip = equips.find(installed.GetUID(slot)); equip != equips.end())
            data.SetEquipUserData(slot, equip->second);
    }
    return data;
}

EGlobalRuleID DailyShopResetConsumeID(std::int32_t resetCount)
{
    // Ten rerolls have a cost, for the counts 0 to 9.
    if (resetCount < 0 || resetCount > 9)
        return EGlobalRuleID::DAILYSHOP_REROLL_STEP_MAX;
    // Relies on the ten step rules having consecutive values: count 0 gives step 1, and count 3
    // gives the value three above it.
    return static_cast<EGlobalRuleID>(static_cast<std::int32_t>(EGlobalRuleID::DAILYSHOP_REROLL_STEP_1_CONSUME_ID) +
                                      resetCount);
}

std::optional<CItemUpdateData> Item_Pure2Update_Data(const IPureItemData* item)
{
    if (item == nullptr)
        return std::nullopt;
    if (item->ItemType() == EItemType::Equip) {
        // The cast relies on the ItemType check above. A piece of equipment does not stack, so its
        // count is 1.
        const auto& equip = static_cast<const PureItemEquipData&>(*item);
        return CItemUpdateData{.itemType = EItemType::Equip,
                               .value1 = equip.ItemEquipID,
                               .value2 = equip.Grade,
                               .value3 = equip.Level,
                               .count = 1};
    }
    const auto stacked = GetStackedItem(*item);
    // No count means that the item is not of a stacked kind.
    if (stacked.count == nullptr)
        return std::nullopt;
    return CItemUpdateData{.itemType = item->ItemType(), .value1 = stacked.id, .count = *stacked.count};
}

std::pair<Shared::ECostType, std::int32_t> LogCost(const ItemInfo& info)
{
    using Shared::ECostType;
    if (info.ItemType() == EItemType::Ticket)
        return {ECostType::Ticket, info.Count()};
    if (info.ItemType() != EItemType::Currency)
        return {ECostType::None, 0};
    switch (static_cast<const ItemCurrencyInfo&>(info).Type()) {
    case ECurrencyType::Gem:
        return {ECostType::Gem, info.Count()};
    case ECurrencyType::Gold:
        return {ECostType::Gold, info.Count()};
    case ECurrencyType::Ads:
        // An ad has no price, so the amount is 0 whatever the item's count is.
        return {ECostType::Ad, 0};
    default:
        return {ECostType::None, 0};
    }
}

std::vector<std::pair<std::int32_t, std::int32_t>>
ConvertTwoIntList(const std::vector<std::vector<std::int32_t>>& lists)
{
    // Numbers after the second in a list are ignored: {5, 10, 7} becomes (5, 10).
    std::vector<std::pair<std::int32_t, std::int32_t>> pairs;
    for (const std::vector<std::int32_t>& list : lists)
        pairs.emplace_back(list.at(0), list.at(1));
    return pairs;
}

}
