/*
 * Turns a global rule into a price and tells whether the player can pay it.
 */
#include "features/guild/settings/GuildPrice.h"

#include "user/rules/Design.h"
#include "user/state/ICheckItemEnough.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick {

GuildPrice GuildPrice::Of(EGlobalRuleID rule, const IUserHandler& player)
{
    GuildPrice price;
    std::shared_ptr<ItemInfo> item;
    // A rule that yields no item, or an item that is not a currency, leaves Currency null, and
    // CanPay then stays false without asking the checker.
    if (Design().TryBuildConsumeFirstItemInfo(Design().GetGlobalRuleValue(rule), item))
        price.Currency = std::dynamic_pointer_cast<const ItemCurrencyInfo>(item);
    price.CanPay =
        price.Currency != nullptr && player.User()->GetCheckerItemEnough()->CheckHaveItemInfo(*price.Currency).isEnough;
    return price;
}

}
