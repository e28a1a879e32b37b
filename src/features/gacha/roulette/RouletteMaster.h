#pragma once

#include "master/MasterFeature.h"
#include "net/packets/EventRecords.h"

#include <cstdint>

namespace Tarnwick {

class RouletteMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    void SpinRouletteRequest(std::int32_t eventID, Shared::ERouletteSpinType type);
    // After an advert.
    void SpinRouletteAdsRequest(std::int32_t eventID);

    void NotifyRouletteInfo(const Result<Listen::CNotifyRouletteInfo>& result) override;
    void SpinRouletteResponse(const Result<Listen::CSpinRouletteResponse>& result) override;
};

}
