/*
 * Declares the master's half of the package progress claim: sending it and receiving its answer.
 */
#pragma once

#include "master/MasterFeature.h"

namespace Tarnwick {

class HotPackageMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    void RewardShopPackageProgress();
    void ShopPackageProgressRewardResponse(const Result<Listen::CShopPackageProgressRewardResponse>& result) override;
};

}
