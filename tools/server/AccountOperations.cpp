/*
 * Answers the requests about the account and its small settings. Each handler works on turn.player
 * or on the turn's quest counts, fills the answer where the client needs data back, and returns
 * the error code. AccountOperations lists them in one table, where the Agree entries name only a
 * request and its answer, without a handler from here.
 */
#include "server/Operation.h"

namespace LocalServer {

using namespace Tarnwick;
using namespace Tarnwick::Packet;

namespace {

EErrorCode GetUserInfo(Turn& turn, const Request::CGetUserInfoRequest& request, Answer::CGetUserInfoResponse&)
{
    // Checked first, so that a request with another player's ID adds nothing to the turn.
    if (request.UserID != turn.player.userID)
        return EErrorCode::COMMON_NOT_MATCH_USER_WITH_USER_ID;
    turn.AddWhatAllOwn();
    return EErrorCode::SUCCESS;
}

EErrorCode ChangePushConfig(Turn& turn, const Request::CChangePushConfigRequest& request,
                            Answer::CChangePushConfigResponse&)
{
    turn.player.push = {.IsPushOn = request.IsPushOn, .IsNightPushOn = request.IsNightPushOn};
    return EErrorCode::SUCCESS;
}

EErrorCode ProgressContentJoinQuest(Turn& turn, const Request::CProgressContentJoinQuestRequst& request,
                                    Answer::CProgressContentJoinQuestResponse&)
{
    // The content type goes in as the condition's value: Turn::Count moves steps that ask for this
    // type and those whose conditionValue is 0.
    turn.Count(EConditionType::ContentsJoin, static_cast<std::int32_t>(request.EContentsType));
    return EErrorCode::SUCCESS;
}

// Whoever rates later is asked again.
EErrorCode SubmitReview(Turn& turn, const Request::CSubmitReviewRequest& request, Answer::CSubmitReviewResponse& answer)
{
    auto& state = turn.player.eternal;
    if (request.DidReview)
        state.DidReview = true;
    else
        ++state.ReviewCheckCnt;
    answer.DidReview = state.DidReview;
    answer.ReviewCheckCnt = state.ReviewCheckCnt;
    return EErrorCode::SUCCESS;
}

EErrorCode LinkAuth(Turn& turn, const Request::CLinkAuthRequest& request, Answer::CLinkAuthResponse&)
{
    turn.player.links = request.AuthType;
    return EErrorCode::SUCCESS;
}

Operation UserInfoOperation()
{
    // tellsAll is set after On has made the operation, which is why this entry has a function of
    // its own and the table below is const, not constexpr.
    Operation operation = On<&GetUserInfo>();
    operation.tellsAll = true;
    return operation;
}

}

std::span<const Operation> AccountOperations()
{
    static const Operation operations[] = {
        UserInfoOperation(),
        Agree<Request::CHeartBeatRequest, Answer::CHeartBeatResponse>(),
        On<&SubmitReview>(),
        On<&LinkAuth>(),
        On<&ChangePushConfig>(),
        On<&ProgressContentJoinQuest>(),
        Agree<Request::CRefreshDailyContentsRequest, Answer::CRefreshDailyContentsResponse>(),
    };
    return operations;
}

}
