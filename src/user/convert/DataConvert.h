#pragma once

#include "gamedesign/tables/GlobalRuleTable.h"
#include "net/packets/StageRecords.h"
#include "resources/items/ItemChangeRecords.h"
#include "user/records/EquipInstalledState.h"
#include "user/records/HeldRecords.h"

#include <cstdint>
#include <optional>
#include <utility>
#include <vector>

namespace Tarnwick {

class ItemInfo;

namespace DataConvert {

EquipInstalledData BuildInstalledDatas(const RawEquipInstalledState& installed,
                                       const HeldRecords<EquipmentUid, UserItemEquipData>& equips);
// The rule that names the cost of the daily market's next reroll; DAILYSHOP_REROLL_STEP_MAX: none is left today.
EGlobalRuleID DailyShopResetConsumeID(std::int32_t resetCount);
// None for characters, decorations, passes, subscriptions, keys and miscellaneous items.
std::optional<CItemUpdateData> Item_Pure2Update_Data(const IPureItemData* item);
// The kind of cost and its amount.
std::pair<Shared::ECostType, std::int32_t> LogCost(const ItemInfo& info);
// Throws std::out_of_range for a list of less than two.
std::vector<std::pair<std::int32_t, std::int32_t>>
ConvertTwoIntList(const std::vector<std::vector<std::int32_t>>& lists);

}
}
