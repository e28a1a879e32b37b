#pragma once

#include "engine/DateTime.h"
#include "gamedesign/tables/ShopTable.h"
#include "user/records/TargetShopProductDetail.h"
#include "user/records/UserShop.h"

#include <cstdint>
#include <memory>

namespace engine {

class Label;

}

// Builds shop products in context from what the player has bought.
namespace Tarnwick::ShopProductHelper {

// Null, with one line in the log, for a shop without row or product.
std::shared_ptr<TargetShopProductDetail> GetShopDetailInfo(std::int32_t shopID, std::int32_t totalCount,
                                                           engine::DateTime lastAdTime);
std::shared_ptr<TargetShopProductDetail> GetShopDetailInfo(const ShopTable& table, std::int32_t totalCount,
                                                           engine::DateTime lastAdTime);
std::shared_ptr<TargetShopRandomProduct>
GetShopDetailInfoRandomProduct(const ShopTable& table, std::int32_t shopProductID, std::int32_t totalCount,
                               engine::DateTime lastAdTime, std::int32_t groupCount);

// What of a stored count still counts in the present limit period.
std::int32_t GetRealCount(EBuyLimitType type, engine::DateTime setTime, std::int32_t count);
// The state as it counts now.
UserShopCurrencyState Convert2Real(const ShopTable* table, const UserShopCurrencyState& state);

// Shows how many purchases are left; nothing for a shop without a limit.
void SetTextLimit(engine::Label* label, EBuyLimitType type, std::int32_t count, std::int32_t limitCount);

}
