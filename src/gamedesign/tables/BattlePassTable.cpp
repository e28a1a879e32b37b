/*
 * Describes a battle pass row to the engine, the shared base record first and then the columns in
 * the header's order. The three times go in as strings, so nothing here checks their format.
 */
#include "gamedesign/tables/BattlePassTable.h"

ENGINE_DESCRIBE(BattlePassTable, "BattlePassTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(type, tabOrder, pointID, startTime, closeTime, endTime, conditionType, conditionValue, tapName,
                   titleName, description, getPointDescription, imageName, tabImageName, pointByConsumeID,
                   goldPassShopID, prismPassShopID, allPassShopID, introduceID, bonusNeedPoint, bonusMaxCount,
                   bonusRewardID, bonusGoldRewardID, bonusPrismRewardID, adMaxCount, adCoolTime, adPointAmount,
                   templateName);
}
