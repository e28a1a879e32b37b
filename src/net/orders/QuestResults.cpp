/*
 * Builds the answers to attendance and quest reward orders. Each factory has NewResult make the
 * record with its response code, then adds the items or attendance data that it was given.
 */
#include "net/orders/QuestResults.h"

#include <utility>

namespace Tarnwick::Network::OrderListen {

std::shared_ptr<CGetAttendanceRewardResponse>
CGetAttendanceRewardResponse::Fail(EOrderResponse reason, const std::optional<Tarnwick::UserAttendanceData>& attendance)
{
    auto result = NewResult<CGetAttendanceRewardResponse>(reason);
    result->UserAttendanceData = attendance;
    return result;
}

std::shared_ptr<CGetAttendanceRewardResponse>
CGetAttendanceRewardResponse::Success(PureItemList resultItem, const Tarnwick::UserAttendanceData& attendance)
{
    auto result = NewResult<CGetAttendanceRewardResponse>(EOrderResponse::Success);
    // The list came by value, so it can be moved into the result without another copy.
    result->ResultGetItems = std::move(resultItem);
    result->UserAttendanceData = attendance;
    return result;
}

std::shared_ptr<CQuestRewardResponse> CQuestRewardResponse::Fail(EOrderResponse reason)
{
    return NewResult<CQuestRewardResponse>(reason);
}

std::shared_ptr<CQuestRewardResponse> CQuestRewardResponse::Success(PureItemList resultRewards)
{
    auto result = NewResult<CQuestRewardResponse>(EOrderResponse::Success);
    result->ResultGetItems = std::move(resultRewards);
    return result;
}

}
