/*
 * Describes an event shop row; shopID is a list, so one event can name several shops.
 */
#include "gamedesign/tables/EventCurrencyShopTable.h"

ENGINE_DESCRIBE(EventCurrencyShopTable, "EventCurrencyShopTable")
{
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(shopID, shopDesc, resetCurrencyID, templateName);
}
