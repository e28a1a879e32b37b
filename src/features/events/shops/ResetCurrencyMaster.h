#pragma once

#include "master/MasterFeature.h"

namespace Tarnwick {

enum class EPurchaseAction : std::int32_t;

class ResetCurrencyMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    // Once or ten times for items, or for an advert.
    void PurchaseResetCurrency(std::int32_t eventID, EPurchaseAction action);
    void PurchaseResetCurrencyResponse(const Result<Listen::CPurchaseResetCurrencyResponse>& result) override;

private:
    void InternalProcessPurchaseResetCurrencyAdRequest(std::int32_t eventID);
};

}
