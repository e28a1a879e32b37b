/*
 * Builds cheat results from a code. A successful core cheat also takes a copy of the changed core;
 * a failed one leaves UpdateCore empty.
 */
#include "net/orders/CheatResults.h"

namespace Tarnwick::Network::OrderListen {

std::shared_ptr<CSimpleCheatResponse> CSimpleCheatResponse::Code(EOrderResponse code)
{
    return NewResult<CSimpleCheatResponse>(code);
}

std::shared_ptr<CCheatCoreResponse> CCheatCoreResponse::Success(const UserCoreData& updateCore)
{
    auto result = NewResult<CCheatCoreResponse>(EOrderResponse::Success);
    result->UpdateCore = updateCore;
    return result;
}

std::shared_ptr<CCheatCoreResponse> CCheatCoreResponse::Fail(EOrderResponse reason)
{
    return NewResult<CCheatCoreResponse>(reason);
}

}
