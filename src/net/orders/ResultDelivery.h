#pragma once

#include <memory>

namespace Tarnwick::Network {

class IOrderResponseListener;
struct IOrderData;

// Calls the listener's operation for records of this kind, if there is one.
void DeliverResult(IOrderResponseListener& listener, const std::shared_ptr<IOrderData>& record);

}
