/*
 * Answers the player's requests to read, empty and delete his mails, and holds the functions
 * through which the server adds mails and drops expired ones. All of them work on the player's
 * PostList, where a mail is known by its PostID and carries its own read and rewarded marks. The
 * marks decide what can still be paid and what a deletion without a list removes.
 */
#include "server/Lists.h"
#include "server/Mails.h"
#include "server/Operation.h"

#include <algorithm>
#include <iterator>

namespace LocalServer {

using namespace Tarnwick;
using namespace Tarnwick::Packet;
using Shared::CPostInfo;

namespace {

EErrorCode ReceivePostReward(Turn& turn, const Request::CReceivePostRewardRequest& request,
                             Answer::CReceivePostRewardResponse& answer)
{
    // A request for all counts as known even with an empty mailbox, so it then fails for want of a
    // reward, not of a mail.
    bool isKnown = request.IsAll;
    Items rewards;
    for (CPostInfo& post : turn.player.mail.PostList) {
        if (!request.IsAll && post.PostID != request.PostID)
            continue;
        isKnown = true;
        // A mail that has paid or holds nothing is passed over, so asking twice does not pay
        // twice.
        if (post.IsRewarded || post.RewardInfo.empty())
            continue;
        post.IsRead = true;
        post.IsRewarded = true;
        std::ranges::copy(post.RewardInfo, std::back_inserter(rewards));
    }
    if (!isKnown)
        return EErrorCode::POST_NOT_EXIST_POST;
    if (rewards.empty())
        return EErrorCode::POST_NOT_EXIST_POST_REWARD;
    // The contents of all chosen mails are handed over in a single Give, whose result the client
    // is shown.
    answer.RewardList = turn.Give(rewards);
    return EErrorCode::SUCCESS;
}

EErrorCode ReadPost(Turn& turn, const Request::CReadPostRequest& request, Answer::CReadPostResponse&)
{
    if (request.PostIDList.empty())
        return EErrorCode::POST_POST_ID_IS_EMPTY;
    for (const std::int64_t id : request.PostIDList) {
        CPostInfo* post = FindIn(turn.player.mail.PostList, &CPostInfo::PostID, id);
        if (post == nullptr)
            return EErrorCode::POST_NOT_EXIST_POST;
        post->IsRead = true;
    }
    return EErrorCode::SUCCESS;
}

// Without a list, all that are done with.
EErrorCode DeletePost(Turn& turn, const Request::CDeletePostRequest& request, Answer::CDeletePostResponse&)
{
    if (request.PostIDList.empty()) {
        // Unread mails and those with a reward still waiting are kept.
        std::erase_if(turn.player.mail.PostList, [](const CPostInfo& post) {
            return post.IsRead && (post.IsRewarded || post.RewardInfo.empty());
        });
    }
    for (const std::int64_t id : request.PostIDList) {
        if (std::erase_if(turn.player.mail.PostList, [id](const CPostInfo& post) { return post.PostID == id; }) == 0)
            return EErrorCode::POST_NOT_EXIST_POST;
    }
    return EErrorCode::SUCCESS;
}

}

void Mails::Add(Player& player, CPostInfo mail)
{
    for (const CPostInfo& other : player.mail.PostList) // a file of an earlier server names no last one
        player.lastMailID = std::max(player.lastMailID, other.PostID);
    // With no last number stored and mails 3 and 7 in the box, the new one becomes 8.
    mail.PostID = ++player.lastMailID;
    player.mail.PostList.push_back(std::move(mail));
}

void Mails::Send(Turn& turn, EPostType type, Items rewards, std::optional<engine::DateTime> expires)
{
    if (!rewards.empty())
        Add(turn.player, {.PostType = type, .ExpiredTime = expires, .RewardInfo = std::move(rewards)});
}

void Mails::DropExpired(Turn& turn)
{
    // A mail expires at the very moment named, not after it; one without a time stays.
    std::erase_if(turn.player.mail.PostList,
                  [&turn](const CPostInfo& post) { return post.ExpiredTime && *post.ExpiredTime <= turn.now; });
}

std::span<const Operation> MailOperations()
{
    // The mail notice is the only one these operations name; None fills the other places.
    static constexpr std::array notices{GS2CPacket::NotifyPostInfo, EPacketID::None, EPacketID::None};
    static constexpr Operation operations[] = {
        On<&ReceivePostReward>(notices),
        On<&ReadPost>(notices),
        On<&DeletePost>(notices),
        Agree<Request::CRefreshPostRequest, Answer::CRefreshPostResponse>(notices),
    };
    return operations;
}

}
