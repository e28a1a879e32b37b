/*
 * Describes a summon box, with its prices, bonuses and wish settings, and the nested Time record.
 */
#include "gamedesign/tables/ShopRandomBoxTable.h"

ENGINE_DESCRIBE(ShopRandomBoxTable::Time, "ShopRandomBoxTable+Time")
{
    ENGINE_MEMBERS(Year, Month, Day, Hour);
}

ENGINE_DESCRIBE(ShopRandomBoxTable, "ShopRandomBoxTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(type, name, desc, skinName, bonus1Desc, bonus2Desc, templateName, startTime, endTime,
                   ADMaxCount_Open1, ADCoolTime_Open1, priorityConsumeID_Open1, consumeID_Open1,
                   priorityConsumeID_Open10, consumeID_Open10, rewardID, bonus1Count, bonus1Grade, rewardID_Bonus1,
                   bonus2UseType, bonus2Count, bonus2Grade, rewardID_Bonus2, pickUpSlotCount, pickUpWeightRate,
                   pickUpItemList, probabilityDesc);
    // No fields have these four names; the header's accessors build the arrays on each call.
    record.NullMember<std::vector<std::string>>("_bonusDescs");
    record.NullMember<std::vector<std::int32_t>>("_bonusCounts");
    record.NullMember<std::vector<std::int32_t>>("_bonusGrades");
    // bonusUseTypes() has a single entry, bonus2UseType, so its index 0 is the second bonus, while
    // index 0 of the other three arrays is the first.
    record.NullMember<std::vector<Tarnwick::ERandomBoxSubType>>("_bonusUseTypes");
}
