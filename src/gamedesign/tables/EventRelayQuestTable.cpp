/*
 * Describes the columns of quest chain events.
 */
#include "gamedesign/tables/EventRelayQuestTable.h"

ENGINE_DESCRIBE(EventRelayQuestTable, "EventRelayQuestTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    // MakeRow takes questID as one whole vector, not as single numbers.
    ENGINE_MEMBERS(questID, resetCurrencyID, purchaseDesc, adMaxCount, adCoolTime, adRewardID, consumeID_1, rewardID_1,
                   buttonDesc_1, consumeID_2, rewardID_2, buttonDesc_2, templateName);
}
