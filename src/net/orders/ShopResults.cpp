/*
 * Builds shop results for listeners: each function makes a record through NewResult with a
 * response code, adds the box or event id and returns shared ownership. Failures carry the id too,
 * so a listener can tell which box or event was refused.
 */
#include "net/orders/ShopResults.h"

#include <utility>

namespace Tarnwick::Network::OrderListen {

std::shared_ptr<CShopBoxResponse> CShopBoxResponse::Success(const UserShopBoxState& updateBox, PureItemList results,
                                                            std::int32_t boxId)
{
    // Uses the shop box's own success code, while CPickRandomBoxResponse uses the general Success.
    // A listener must test for the right one.
    auto result = NewResult<CShopBoxResponse>(EOrderResponse::SHOPBOX_SUCCESS);
    result->UpdateBoxState = updateBox;
    result->Results = std::move(results);
    result->BoxId = boxId;
    return result;
}

std::shared_ptr<CShopBoxResponse> CShopBoxResponse::Fail(EOrderResponse reason, std::int32_t boxId)
{
    auto result = NewResult<CShopBoxResponse>(reason);
    // UpdateBoxState is not set here, so a failure brings no new box state.
    result->BoxId = boxId;
    return result;
}

std::shared_ptr<CPickRandomBoxResponse> CPickRandomBoxResponse::Success(std::int32_t boxId)
{
    auto result = NewResult<CPickRandomBoxResponse>(EOrderResponse::Success);
    result->BoxId = boxId;
    return result;
}

std::shared_ptr<CPickRandomBoxResponse> CPickRandomBoxResponse::Fail(EOrderResponse reason, std::int32_t boxId)
{
    auto result = NewResult<CPickRandomBoxResponse>(reason);
    result->BoxId = boxId;
    return result;
}

std::shared_ptr<CPurchaseResetCurrencyResponse> CPurchaseResetCurrencyResponse::Fail(EOrderResponse reason,
                                                                                     std::int32_t eventID)
{
    auto result = NewResult<CPurchaseResetCurrencyResponse>(reason);
    result->EventID = eventID;
    return result;
}

}
