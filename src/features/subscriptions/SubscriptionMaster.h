#pragma once

#include "master/MasterFeature.h"

namespace Tarnwick {

// Buying them is PurchaseMaster's; the rest comes by itself.
class SubscriptionMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    void OftenSubscriptionInfo(const Result<Listen::CUserOftenSubscription>& result) override;
    void AlertSubscriptionRewards(const Result<Listen::COnAlertSubscriptionRewards>& result) override;
};

}
