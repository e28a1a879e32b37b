#pragma once

#include "master/MasterFeature.h"

namespace Tarnwick {

enum class ECurrencyType : std::uint8_t;

class StaminaMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    // For gems or for a rewarded ad; no other currency buys it.
    void ChargeStamina(ECurrencyType currency);
    void ChargeStaminaResponse(const Result<Listen::CChargeStaminaResponse>& result) override;

private:
    void InternalProcessStaminaRequestBuyAdRequest();
};

}
