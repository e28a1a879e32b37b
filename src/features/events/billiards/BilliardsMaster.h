#pragma once

#include "master/MasterFeature.h"

#include <cstdint>

namespace Tarnwick {

class BilliardsMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    // Takes the tickets of the turn and pays its score. It goes out whatever else has begun.
    void PlayBilliardsRewardRequest(std::int32_t eventID, std::int32_t score);
    void PlayBilliardsRewardResponse(const Result<Listen::CPlayBilliardsRewardResponse>& result) override;
};

}
