#pragma once

#include "net/orders/EOrderID.h"

namespace Tarnwick::Network {

// What passes between the game and the order layer: an order on the way out, a result on the way back.
struct IOrderData
{
    virtual ~IOrderData() = default;
    virtual EOrderID ID() const = 0;
    // Whether this record ends an order of the given kind.
    virtual bool CheckMatchedOrder(EOrderID order) const = 0;
};

// The base of all orders. Once handed over, an order is never changed: it may be sent again.
template <EOrderID Kind>
struct OrderRecord : IOrderData
{
    EOrderID ID() const override { return Kind; }
    bool CheckMatchedOrder(EOrderID) const override { return false; }
};

}
