/*
 * Declares the master through which a box is opened, by advert or for payment, and which takes the
 * server's reply to it. One tally lives as long as the master does.
 */
#pragma once

#include "features/gacha/boxes/BoxTally.h"
#include "master/MasterFeature.h"
#include "net/orders/OrderActions.h"

#include <cstdint>

namespace Tarnwick {

class BoxMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    void OpenBoxAds(std::int32_t boxID);
    // Once or ten times, paid with items.
    void OpenBox(std::int32_t boxID, EBoxAction action);
    void ShopBoxResponse(const Result<Listen::CShopBoxResponse>& result) override;

private:
    EOrderResponse InternalProcessShopBoxAdRequest(std::int32_t boxID) const;
    void ShowOpened(const Listen::CShopBoxResponse& result);

    BoxTally m_tally;
};

}
