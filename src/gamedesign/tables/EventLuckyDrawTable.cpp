/*
 * Describes the columns of lucky draw events to the engine.
 */
#include "gamedesign/tables/EventLuckyDrawTable.h"

ENGINE_DESCRIBE(EventLuckyDrawTable, "EventLuckyDrawTable")
{
    // Base goes first so that ID leads the columns; a row built by MakeRow therefore takes 18
    // values.
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(pointID, templateName, size, resetCurrencyID, consumeID, luckyProbability, luckyRewardID,
                   normalRewardID, luckyRewardRateName, luckyRewardRateDesc, luckyDrawIcon, luckyDrawSuccessIcon,
                   luckyDrawSuccessName, luckyDrawFailIcon, luckyDrawFailName, helpCenterID, firstTimeRewardID);
}
