#pragma once

#include <cstdint>
#include <memory>

namespace Tarnwick::Network::OrderSend {

struct CCompleteStageRequest;

}

// The device's memory of a battle's result, from its end until the server has taken it or turned it down, or the next
// battle is entered. Each player has his own.
namespace Tarnwick::UnreportedBattle {

using Report = Network::OrderSend::CCompleteStageRequest;

void Keep(std::int64_t userID, const Report& report);
// Null when there is none.
std::shared_ptr<const Report> Find(std::int64_t userID);
void Forget(std::int64_t userID);

}
