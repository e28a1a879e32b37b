/*
 * Takes a purchase from the request to the server's answer: BuyShopProduct checks and picks the
 * path, ShopProductResponse receives the outcome.
 */
#pragma once

#include "master/MasterFeature.h"

#include <cstdint>

namespace Tarnwick {

struct ITargetShopProductDetail;

class PurchaseMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    void BuyShopProduct(std::int32_t shopID);
    void ShopProductResponse(const Result<Listen::CShopProductResponse>& result) override;

private:
    /* Expects an offer that has passed BuyShopProduct's checks. */
    void BuyShopProductDetail(const ITargetShopProductDetail& offer);
    void BuyForItems(const ITargetShopProductDetail& offer);
    void InternalProcessShopProductAdRequest(const ITargetShopProductDetail& offer);
};

}
