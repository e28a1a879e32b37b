/*
 * Holds the answers to the guild requests, one record for each request in GuildOrders.h. Each
 * names its own kind first and then the request that it answers, and each has a ResponseCode. That
 * code is a Shared::EErrorCode, where the event results use EOrderResponse, so the two families
 * need separate handling. Lists and optionals can be empty, so a reader looks at the code first
 * and then at the value itself.
 */
#pragma once

#include "net/orders/ResultRecord.h"
#include "net/packets/AccountPackets.h"
#include "net/packets/EErrorCode.h"
#include "net/packets/GuildRecords.h"
#include "user/records/UserGuild.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Tarnwick::Network::OrderListen {

struct CGuildBundleResponse : ResultRecord<EOrderID::GuildBundleResponse, EOrderID::GuildBundleRequest>
{
    /* The type does not tie this to ResponseCode, so test it before reading it, whatever the code
       says. */
    std::optional<UserGuildData> GuildData;
    Shared::EErrorCode ResponseCode{};
};

struct CGuildSendedJoinResponse : ResultRecord<EOrderID::GuildSendedJoinResponse, EOrderID::GuildSendedJoinRequest>
{
    std::vector<Shared::CGuildInfo> SendedJoinGuildInfos;
    Shared::EErrorCode ResponseCode{};
};

struct CGuildReceivedJoinResponse
    : ResultRecord<EOrderID::GuildReceivedJoinResponse, EOrderID::GuildReceivedJoinRequest>
{
    Shared::EErrorCode ResponseCode{};
    std::vector<Shared::CGuildMemberInfo> ReceivedJoinMemberInfos;
};

struct CGuildRecommendResponse : ResultRecord<EOrderID::GuildRecommendResponse, EOrderID::GuildRecommendRequest>
{
    std::vector<Shared::CGuildInfo> RecommendedGuildInfos;
    Shared::EErrorCode ResponseCode{};
};

struct CGuildSearchResponse : ResultRecord<EOrderID::GuildSearchResponse, EOrderID::GuildSearchRequest>
{
    std::vector<Shared::CGuildInfo> SearchedGuildInfos;
    Shared::EErrorCode ResponseCode{};
};

/* Brings the outcome alone; the new guild's data has no place here, as it has in
   CGuildBundleResponse or CGuildInfoResponse. */
struct CGuildCreateResponse : ResultRecord<EOrderID::GuildCreateResponse, EOrderID::GuildCreateRequest>
{
    Shared::EErrorCode ResponseCode{};
};

struct CGuildChangeNameResponse : ResultRecord<EOrderID::GuildChangeNameResponse, EOrderID::GuildChangeNameRequest>
{
    Shared::EErrorCode ResponseCode{};
    std::string ChangeName;
};

/* Gives back the settings, so a listener can take them over without keeping the request.
   ChangeEmblem and ChangeBackground stand where the request has ChangeIconTableID and
   ChangeBackgroundTableID. There is no guild id. */
struct CGuildChangeInfoResponse : ResultRecord<EOrderID::GuildChangeInfoResponse, EOrderID::GuildChangeInfoRequest>
{
    Shared::EErrorCode ResponseCode{};
    std::int16_t ChangeEmblem = 0;
    std::int16_t ChangeBackground = 0;
    Shared::EGuildJoinType ChangeJoinType{};
    std::int16_t ChangeMinStage = 0;
    Shared::EGuildLanguageType ChangeLanguage{};
    std::string ChangeNotice;
};

struct CGuildJoinMemberResponse : ResultRecord<EOrderID::GuildJoinMemberResponse, EOrderID::GuildJoinMemberRequest>
{
    Shared::EErrorCode ResponseCode{};
    std::int32_t GuildUID = 0;
};

/* Says which user was meant but not which guild; that must be known from the request. */
struct CGuildDeleteMemberResponse
    : ResultRecord<EOrderID::GuildDeleteMemberResponse, EOrderID::GuildDeleteMemberRequest>
{
    Shared::EErrorCode ResponseCode{};
    std::int64_t UserID = 0;
};

struct CGuildCancelMemberResponse
    : ResultRecord<EOrderID::GuildCancelMemberResponse, EOrderID::GuildCancelMemberRequest>
{
    Shared::EErrorCode ResponseCode{};
    std::int32_t GuildUID = 0;
};

struct CGuildAcceptMemberResponse
    : ResultRecord<EOrderID::GuildAcceptMemberResponse, EOrderID::GuildAcceptMemberRequest>
{
    Shared::EErrorCode ResponseCode{};
    std::int64_t UserID = 0;
};

struct CGuildHistoryResponse : ResultRecord<EOrderID::GuildHistoryResponse, EOrderID::GuildHistoryRequest>
{
    Shared::EErrorCode ResponseCode{};
    std::vector<Shared::CGuildHistoryInfo> Histories;
};

/* Names both the member and the class, so a listener can correct its own member list from this
   record alone. */
struct CGuildChangeClassResponse : ResultRecord<EOrderID::GuildChangeClassResponse, EOrderID::GuildChangeClassRequest>
{
    std::int64_t TargetUserID = 0;
    Shared::EGuildMemberClass ChangedClass{};
    Shared::EErrorCode ResponseCode{};
};

struct CGuildCancelSendJoinAllResponse
    : ResultRecord<EOrderID::GuildCancelSendJoinAllResponse, EOrderID::GuildCancelSendJoinAllRequest>
{
    Shared::EErrorCode ResponseCode{};
};

/* Does not tell which guild was joined, unlike CGuildJoinMemberResponse with its GuildUID. */
struct CGuildAutoJoinResponse : ResultRecord<EOrderID::GuildAutoJoinResponse, EOrderID::GuildAutoJoinRequest>
{
    Shared::EErrorCode ResponseCode{};
};

struct CGuildInfoByGuildUIDResponse
    : ResultRecord<EOrderID::GuildInfoByGuildUIDResponse, EOrderID::GuildInfoByGuildUIDRequest>
{
    Shared::EErrorCode ResponseCode{};
    std::optional<Shared::CGuildInfo> GuildInfo;
    /* An empty list does not show by itself that the request failed; GuildInfo and the code have
       to be looked at too. */
    std::vector<Shared::CGuildMemberInfo> GuildMemberInfo;
};

struct CGuildPointResponse : ResultRecord<EOrderID::GuildPointResponse, EOrderID::GuildPointRequest>
{
    Shared::EErrorCode ResponseCode{};
    std::vector<Shared::CGuildPointInfo> Points;
};

struct CGuildInfoResponse : ResultRecord<EOrderID::GuildInfoResponse, EOrderID::GuildInfoRequest>
{
    Shared::EErrorCode ResponseCode{};
    std::optional<Shared::CGuildInfo> GuildInfo;
};

struct CGuildDeleteReceiveJoinAllResponse
    : ResultRecord<EOrderID::GuildDeleteReceiveJoinAllResponse, EOrderID::GuildDeleteReceiveJoinAllRequest>
{
    Shared::EErrorCode ResponseCode{};
};

/* Lists none of the members concerned, so the code is all that a listener learns here. */
struct CGuildAcceptMemberAllResponse
    : ResultRecord<EOrderID::GuildAcceptMemberAllResponse, EOrderID::GuildAcceptMemberAllRequest>
{
    Shared::EErrorCode ResponseCode{};
};

/* Test each of the three optionals by itself: the type allows a profile that comes with no
   GuildInfo, for example. */
struct CGuildUserProfileResponse : ResultRecord<EOrderID::GuildUserProfileResponse, EOrderID::GuildUserProfileRequest>
{
    Shared::EErrorCode ResponseCode{};
    std::int64_t UserID = 0;
    std::int64_t Exp = 0;
    /* std::optional holds the packet by value, so its full definition must be included; a forward
       declaration would not compile. */
    std::optional<Packet::GS2CPacketData::CNotifyUserItemProfileAttached> ItemProfileAttached;
    std::optional<Packet::GS2CPacketData::CNotifyUserProfileInfo> ProfileInfo;
    std::optional<Shared::CGuildInfo> GuildInfo;
};

}
