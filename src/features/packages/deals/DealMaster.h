#pragma once

#include "master/MasterFeature.h"

namespace Tarnwick {

class DealMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    // The game master keeps those that come during a battle.
    void AlertShopHotDeal(const Result<Listen::COnAlertShopHotDeal>& result) override;
};

}
