/*
 * Defines the requests to claim, read, delete and refresh mail, with a response for each and one
 * notification that carries mail records and deleted IDs. Read, delete and refresh responses
 * return only an ErrorCode, so the mail contents travel in CNotifyPostInfo instead.
 */
#pragma once

#include "engine/Record.h"
#include "net/packets/EErrorCode.h"
#include "net/packets/ItemRecords.h"
#include "net/packets/MailRecords.h"

#include <cstdint>
#include <vector>

namespace Tarnwick::Packet::C2GSPacketData {

struct CReceivePostRewardRequest
{
    bool IsAll = false;
    /* A single ID, unlike the lists in the read and delete requests; claiming more than one mail
       is expressed through IsAll. */
    std::int64_t PostID = 0;
};
ENGINE_RECORD(CReceivePostRewardRequest);

struct CReadPostRequest
{
    std::vector<std::int64_t> PostIDList;
};
ENGINE_RECORD(CReadPostRequest);

struct CDeletePostRequest
{
    std::vector<std::int64_t> PostIDList;
};
ENGINE_RECORD(CDeletePostRequest);

struct CRefreshPostRequest
{
};
ENGINE_RECORD(CRefreshPostRequest);

}

namespace Tarnwick::Packet::GS2CPacketData {

struct CNotifyPostInfo
{
    std::vector<Shared::CPostInfo> PostList;
    std::vector<std::int64_t> DeletePostIDList;
};
ENGINE_RECORD(CNotifyPostInfo);

struct CReceivePostRewardResponse
{
    Shared::EErrorCode ErrorCode{};
    std::vector<Shared::CNotifyItemInfo> RewardList;
};
ENGINE_RECORD(CReceivePostRewardResponse);

struct CReadPostResponse
{
    /* The reply does not repeat PostIDList, so a caller that needs those IDs must keep them. */
    Shared::EErrorCode ErrorCode{};
};
ENGINE_RECORD(CReadPostResponse);

struct CDeletePostResponse
{
    Shared::EErrorCode ErrorCode{};
};
ENGINE_RECORD(CDeletePostResponse);

struct CRefreshPostResponse
{
    Shared::EErrorCode ErrorCode{};
};
ENGINE_RECORD(CRefreshPostResponse);

}
