#pragma once

#include "engine/DateTime.h"
#include "user/records/TargetShopProductDetail.h"

#include <cstdint>
#include <memory>

namespace Tarnwick {

class IUserCacheReader;

// What the shop sells the player now, with his purchases as they count in the present limit period. The screens show
// it, and the purchase charges it. Null, with a line in the log, for a shop without a product.
std::shared_ptr<ITargetShopProductDetail> OfferOf(const ShopTable& shop, IUserCacheReader& player);

// Of a product with a limit. The market counts all purchases at a stall.
std::int32_t BuysLeft(const ITargetShopProductDetail& offer);

// When the pause after the last advert is over, which is at midnight at the latest. The earliest time if none was
// watched.
engine::DateTime AdReadyTime(const ShopProductTable& product, engine::DateTime lastAdTime);

}
