#include "net/orders/IOrderResponseListener.h"

#include "net/orders/ResultDelivery.h"

namespace Tarnwick::Network {

void IOrderResponseListener::Receive(const std::shared_ptr<IOrderData>& record)
{
    EndOrder(*record);
    DeliverResult(*this, record);
}

}
