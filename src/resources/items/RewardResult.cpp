/*
 * Builds the results of reward rolls, with success and failure made by separate functions so that
 * a failure cannot be given items. All four go through MakeResult, which fills the part common to
 * both result types; the gacha form then adds its counters.
 */
#include "resources/items/RewardResult.h"

#include <utility>

namespace Tarnwick {

namespace {

// The caller names the concrete result type, so what comes back can take further fields without a
// cast. Left out, the items are an empty list.
template <class Result>
std::shared_ptr<Result> MakeResult(EOrderResponse response, PureItemList items = {})
{
    auto result = std::make_shared<Result>();
    result->Response = response;
    result->ResultItems = std::move(items);
    return result;
}

}

std::shared_ptr<RewardCommonBaseResult> RewardCommonBaseResult::Success(PureItemList items)
{
    return MakeResult<RewardCommonBaseResult>(EOrderResponse::Success, std::move(items));
}

std::shared_ptr<RewardCommonBaseResult> RewardCommonBaseResult::Fail(EOrderResponse reason)
{
    return MakeResult<RewardCommonBaseResult>(reason);
}

std::shared_ptr<RewardGachaResult> RewardGachaResult::Success(PureItemList items, std::int32_t totalCnt,
                                                              std::int32_t bonus1Cnt)
{
    auto result = MakeResult<RewardGachaResult>(EOrderResponse::Success, std::move(items));
    // The counts are stored as passed, so the caller must already have added this roll's draws.
    result->totalCnt = totalCnt;
    result->bonus1Cnt = bonus1Cnt;
    return result;
}

std::shared_ptr<RewardGachaResult> RewardGachaResult::Fail(EOrderResponse reason)
{
    // Both counters stay 0 here, so they must not be taken over as the player's progress after a
    // failure.
    return MakeResult<RewardGachaResult>(reason);
}

}
