#pragma once

#include "master/MasterFeature.h"

namespace Tarnwick {

class ShopMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    // Draws the daily market anew: by the player, who pays for it, or because a new day has begun.
    void RefreshDailyMarket(bool isManualReset);
    void ShopDailyShopRefreshResponse(const Result<Listen::CShopDailyMarketRefreshResponse>& result) override;
};

}
