/*
 * Describes a shop product, base first, with its cost, texts and rewards.
 */
#include "gamedesign/tables/ShopProductTable.h"

ENGINE_DESCRIBE(ShopProductTable, "ShopProductTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(name, description, periodHour, buyLimitCount, imageName, adCoolTime, costType, costValue,
                   storeProductID, rewardID, tagLabel, marginPrice, tagIcon, selectSlot1RewardID, selectSlot2RewardID,
                   selectSlot3RewardID);
    // No field has this name; selectSlotRewardIDs() builds the array, with selectSlot1RewardID at
    // index 0.
    record.NullMember<std::vector<std::int32_t>>("_selectSlotRewardIDs");
}
