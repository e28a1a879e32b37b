#pragma once

#include "engine/DateTime.h"
#include "user/records/TargetShopProductDetail.h"

#include <cstdint>
#include <memory>

namespace Tarnwick {

// An offer that ends.
struct HotDeal
{
    std::shared_ptr<ITargetShopProductDetail> Offer;
    engine::DateTime EndTime;
};

// How the popup of the deals opens.
struct HotDealPopupParams
{
    static constexpr std::int32_t NoFocus = -1;

    std::int32_t focusID = NoFocus; // the shop ID of the deal to show first
    bool isManual = false;          // by the player: the popup stays after a purchase
    bool isQueuing = false;         // behind the popups that wait
    bool onlyViewFocus = false;     // and no other deal
};

}
