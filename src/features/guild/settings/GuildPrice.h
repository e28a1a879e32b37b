#pragma once

#include "gamedesign/tables/GlobalRuleTable.h"
#include "resources/items/ItemInfo.h"

#include <memory>

namespace Tarnwick {

class IUserHandler;

// What founding a guild costs, or its new name.
struct GuildPrice
{
    static GuildPrice Of(EGlobalRuleID rule, const IUserHandler& player);

    std::shared_ptr<const ItemCurrencyInfo> Currency; // null unless the rule names one
    bool CanPay = false;
};

}
