#pragma once

#include "gamedesign/tables/EConditionType.h"
#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>
#include <vector>

namespace Tarnwick {

ENGINE_ENUM(EShopType, std::int32_t, "Tarnwick.EShopType", None, ShopCurrency, DailyHotPackage, WeeklyHotPackage,
            MonthlyHotPackage, PeriodHotDeal, StageHotDealPackage, DailyShop, Character, BattlePass, Subscription,
            EventDungeonShop, EventRelay, RepeatPeriodHotDeal, EventCurrency, BossChallangeShop, GuildShop);
ENGINE_ENUM(EShopSubType, std::int32_t, "Tarnwick.EShopSubType", None, Gem, Gold, FixPackage, SelectPackage,
            RandomProduct, BundleProduct, Extension, BundleExtension);
ENGINE_ENUM(EBuyLimitType, std::int32_t, "Tarnwick.EBuyLimitType", None, Daily, Weekly, Monthly, AccountLimit);

}

// One row per offer; purchases name its ID.
struct ShopTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(ShopTable);

    Tarnwick::EShopType shopType{};
    Tarnwick::EShopSubType subType{};
    std::int32_t subValue = 0;
    std::int32_t repeatCooltime_Buy = 0;       // minutes from its end until a deal that sold out returns; 0: never
    std::int32_t repeatCooltime_PeriodEnd = 0; // minutes from its end until one with some left returns; 0: never
    std::int32_t slotOrder = 0;
    std::vector<std::int32_t> groupShopProductID; // the next one is in force once the one before is bought up
    Tarnwick::EConditionType conditionType{};
    std::int32_t conditionValue = 0;
    Tarnwick::EBuyLimitType buyLimitType{};
    std::string templateName; // of the slot
    bool visible = false;     // false: in no list of offers
};
ENGINE_RECORD(ShopTable);
