/*
 * Answers questions about the shop's offer from its table rows, which must be set before any call.
 */
#include "user/records/TargetShopProductDetail.h"

#include "gamedesign/tables/ShopProductTable.h"
#include "gamedesign/tables/ShopTable.h"

namespace Tarnwick {

std::int32_t ITargetShopProductDetail::ShopID() const
{
    return ShopTable->ID;
}

bool TargetShopProductDetail::FocusBuyCountNoLimit() const
{
    return FocusProduct->buyLimitCount == 0;
}

bool TargetShopProductDetail::IsSoldOut() const
{
    // With a limit of 3, the third purchase sells it out.
    return !FocusBuyCountNoLimit() && NowGroupCount >= FocusProduct->buyLimitCount;
}

}
