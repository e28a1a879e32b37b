#pragma once

#include "net/orders/EOrderResponse.h"
#include "net/orders/IOrderData.h"

#include <memory>

namespace Tarnwick::Network {

// The base of all results, with the kinds of order that each one ends. What an answer may lack is optional.
template <EOrderID Kind, EOrderID... Ended>
struct ResultRecord : IOrderData
{
    EOrderID ID() const override { return Kind; }
    bool CheckMatchedOrder([[maybe_unused]] EOrderID order) const override { return ((order == Ended) || ...); }
};

template <class Result>
std::shared_ptr<Result> NewResult(EOrderResponse responseCode)
{
    auto result = std::make_shared<Result>();
    result->ResponseCode = responseCode;
    return result;
}

}
