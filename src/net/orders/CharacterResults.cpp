/*
 * Builds core and character results from a code and, on success, the data that goes with it. Fail
 * sets the code alone, which leaves optional fields empty and numbers at zero.
 */
#include "net/orders/CharacterResults.h"

#include <utility>

namespace Tarnwick::Network::OrderListen {

std::shared_ptr<CCoreLevelUpResponse> CCoreLevelUpResponse::Fail(EOrderResponse reason)
{
    return NewResult<CCoreLevelUpResponse>(reason);
}

std::shared_ptr<CCoreLevelUpResponse> CCoreLevelUpResponse::Success(const UserCoreData& core)
{
    auto result = NewResult<CCoreLevelUpResponse>(EOrderResponse::Success);
    // Held as a copy, so the result does not depend on the caller's object.
    result->updateCore = core;
    return result;
}

std::shared_ptr<CCoreRecycleResponse> CCoreRecycleResponse::Fail(EOrderResponse reason)
{
    return NewResult<CCoreRecycleResponse>(reason);
}

std::shared_ptr<CCoreRecycleResponse> CCoreRecycleResponse::Success(const UserCoreData& core, PureItemList cost)
{
    auto result = NewResult<CCoreRecycleResponse>(EOrderResponse::Success);
    result->recycleCore = core;
    // The list came in by value and is moved on, which spares a second copy.
    result->recycleCost = std::move(cost);
    return result;
}

std::shared_ptr<CCharacterSelectResponse> CCharacterSelectResponse::Fail(EOrderResponse reason)
{
    return NewResult<CCharacterSelectResponse>(reason);
}

}
