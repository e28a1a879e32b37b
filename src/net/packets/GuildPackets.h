/*
 * Declares the request and response structs for everything done with guilds, from finding and
 * founding one to managing its members. The larger responses are put together from shared guild
 * records, with std::optional for a single record that may be absent and std::vector for lists
 * that may be empty. GuildID is 32 bits wide and user ids are 64 bits wide throughout. Fields
 * start at zero, empty or absent, so a sender has to fill in whatever the message needs.
 */
#pragma once

#include "engine/DateTime.h"
#include "engine/Record.h"
#include "net/packets/AccountPackets.h"
#include "net/packets/EErrorCode.h"
#include "net/packets/GuildRecords.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Tarnwick::Packet::C2GSPacketData {

struct CGetGuildBundleRequest
{
};
ENGINE_RECORD(CGetGuildBundleRequest);

struct CGetGuildSendedJoinRequest
{
};
ENGINE_RECORD(CGetGuildSendedJoinRequest);

struct CGetGuildReceivedJoinRequest
{
    std::int32_t GuildID = 0;
};
ENGINE_RECORD(CGetGuildReceivedJoinRequest);

struct CGetGuildRecommendRequest
{
};
ENGINE_RECORD(CGetGuildRecommendRequest);

struct CSearchGuildRequest
{
    std::string SearchWord;
};
ENGINE_RECORD(CSearchGuildRequest);

struct CCreateGuildRequest
{
    std::string Name;
    /* Table ids here are 16-bit, so a value above 32767 does not fit; the same width is used when
       the settings are changed and returned. */
    std::int16_t IconTableID = 0;
    std::int16_t BackgroundTableID = 0;
    Shared::EGuildJoinType Jointype{};
    std::int16_t MinStage = 0;
    Shared::EGuildLanguageType Language{};
    std::string Notice;
};
ENGINE_RECORD(CCreateGuildRequest);

struct CChangeGuildNameRequest
{
    std::int32_t GuildID = 0;
    std::string ChangeName;
};
ENGINE_RECORD(CChangeGuildNameRequest);

/* None of the settings is optional, so the packet cannot tell an untouched setting from one set to
   zero or to empty text. For example, a sender that fills only ChangeNotice also sends
   ChangeMinStage as 0. */
struct CChangeGuildInfoRequest
{
    std::int32_t GuildID = 0;
    std::int16_t ChangeIconTableID = 0;
    std::int16_t ChangeBackgroundTableID = 0;
    Shared::EGuildJoinType ChangeJoinType{};
    std::int16_t ChangeMinStage = 0;
    Shared::EGuildLanguageType ChangeLanguage{};
    std::string ChangeNotice;
};
ENGINE_RECORD(CChangeGuildInfoRequest);

struct CJoinGuildMemberRequest
{
    std::int32_t GuildID = 0;
    Shared::EGuildJoinType JoinType{};
};
ENGINE_RECORD(CJoinGuildMemberRequest);

struct CDeleteGuildMemberRequest
{
    std::int32_t GuildID = 0;
    /* Needs 64 bits; passing it through a 32-bit variable, as used for GuildID, could cut it
       short. */
    std::int64_t UserID = 0;
};
ENGINE_RECORD(CDeleteGuildMemberRequest);

struct CCancelGuildMemberRequest
{
    std::int32_t GuildID = 0;
    /* Starts at the enum's zero value, so the sender should set it explicitly. */
    Shared::EGuildMemberClass MemberClass{};
};
ENGINE_RECORD(CCancelGuildMemberRequest);

struct CAcceptGuildMemberRequest
{
    std::int32_t GuildID = 0;
    std::int64_t UserID = 0;
};
ENGINE_RECORD(CAcceptGuildMemberRequest);

struct CGetGuildHistoryRequest
{
    std::int32_t GuildID = 0;
};
ENGINE_RECORD(CGetGuildHistoryRequest);

struct CChangeGuildMemberClassRequest
{
    std::int32_t GuildID = 0;
    std::int64_t TargetUserID = 0;
    /* The wanted class, not the current one; the packet has no field for the class held before. */
    Shared::EGuildMemberClass TargetClass{};
};
ENGINE_RECORD(CChangeGuildMemberClassRequest);

struct CCancelGuildSendJoinAllRequest
{
};
ENGINE_RECORD(CCancelGuildSendJoinAllRequest);

struct CJoinGuildAutoRequest
{
    Shared::EGuildLanguageType Language{};
};
ENGINE_RECORD(CJoinGuildAutoRequest);

struct CGetGuildInfoByGuildIDRequest
{
    std::int32_t GuildID = 0;
};
ENGINE_RECORD(CGetGuildInfoByGuildIDRequest);

struct CGetGuildPointRequest
{
    std::int32_t GuildID = 0;
};
ENGINE_RECORD(CGetGuildPointRequest);

struct CGetGuildInfoRequest
{
};
ENGINE_RECORD(CGetGuildInfoRequest);

struct CGetGuildUserProfileRequest
{
    std::int64_t UserID = 0;
};
ENGINE_RECORD(CGetGuildUserProfileRequest);

/* An empty struct, so there is no way to limit the deletion to some of the entries through this
   packet. */
struct CDeleteGuildReceiveJoinAllRequest
{
};
ENGINE_RECORD(CDeleteGuildReceiveJoinAllRequest);

struct CAcceptGuildMemberAllRequest
{
    std::int32_t GuildID = 0;
};
ENGINE_RECORD(CAcceptGuildMemberAllRequest);

}

namespace Tarnwick::Packet::GS2CPacketData {

struct CGetGuildBundleResponse
{
    Shared::EErrorCode ErrorCode{};
    /* Absent unless set, so it can express that there is no guild to show, which a CGuildInfo
       filled with zeros could not do clearly. Test it before reading. */
    std::optional<Shared::CGuildInfo> GuildInfo;
    /* Named in the singular but holds a list, which may be empty. */
    std::vector<Shared::CGuildMemberInfo> GuildMemberInfo;
    /* Only a number; the entries themselves are in ReceivedJoinMemberInfos of
       CGetGuildReceivedJoinResponse. */
    std::int16_t JoinRequestCount = 0;
    /* Optional so that no withdraw time is distinct from a default DateTime. */
    std::optional<engine::DateTime> WithdrawTime;
};
ENGINE_RECORD(CGetGuildBundleResponse);

struct CGetGuildSendedJoinResponse
{
    Shared::EErrorCode ErrorCode{};
    std::vector<Shared::CGuildInfo> SendedJoinGuildInfos;
};
ENGINE_RECORD(CGetGuildSendedJoinResponse);

struct CGetGuildReceivedJoinResponse
{
    Shared::EErrorCode ErrorCode{};
    /* Uses the same record as real members, so an entry's type does not show whether it is a
       member or still waiting; that follows from the list it came in. */
    std::vector<Shared::CGuildMemberInfo> ReceivedJoinMemberInfos;
};
ENGINE_RECORD(CGetGuildReceivedJoinResponse);

struct CGetGuildRecommendResponse
{
    Shared::EErrorCode ErrorCode{};
    std::vector<Shared::CGuildInfo> RecommendedGuildInfos;
};
ENGINE_RECORD(CGetGuildRecommendResponse);

struct CSearchGuildResponse
{
    Shared::EErrorCode ErrorCode{};
    std::vector<Shared::CGuildInfo> SearchedGuildInfos;
};
ENGINE_RECORD(CSearchGuildResponse);

/* The new guild's id is not returned. CGetGuildBundleRequest and CGetGuildInfoRequest can be sent
   without one. */
struct CCreateGuildResponse
{
    Shared::EErrorCode ErrorCode{};
};
ENGINE_RECORD(CCreateGuildResponse);

struct CChangeGuildNameResponse
{
    Shared::EErrorCode ErrorCode{};
    /* Returned with the result, so the receiver can update its copy without having kept the
       request. */
    std::string ChangeName;
};
ENGINE_RECORD(CChangeGuildNameResponse);

struct CChangeGuildInfoResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int16_t ChangeIconTableID = 0;
    std::int16_t ChangeBackgroundTableID = 0;
    Shared::EGuildJoinType ChangeJoinType{};
    std::int16_t ChangeMinStage = 0;
    Shared::EGuildLanguageType ChangeLanguage{};
    std::string ChangeNotice;
};
ENGINE_RECORD(CChangeGuildInfoResponse);

struct CJoinGuildMemberResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int32_t GuildID = 0;
};
ENGINE_RECORD(CJoinGuildMemberResponse);

struct CDeleteGuildMemberResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int64_t UserID = 0;
};
ENGINE_RECORD(CDeleteGuildMemberResponse);

struct CCancelGuildMemberResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int32_t GuildID = 0;
};
ENGINE_RECORD(CCancelGuildMemberResponse);

struct CAcceptGuildMemberResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int64_t UserID = 0;
};
ENGINE_RECORD(CAcceptGuildMemberResponse);

struct CGetGuildHistoryResponse
{
    Shared::EErrorCode ErrorCode{};
    std::vector<Shared::CGuildHistoryInfo> Histories;
};
ENGINE_RECORD(CGetGuildHistoryResponse);

struct CChangeGuildMemberClassResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int64_t TargetUserID = 0;
    /* Together with TargetUserID this is enough to update one entry in a member list held by the
       receiver. */
    Shared::EGuildMemberClass ChangedClass{};
};
ENGINE_RECORD(CChangeGuildMemberClassResponse);

struct CCancelGuildSendJoinAllResponse
{
    Shared::EErrorCode ErrorCode{};
};
ENGINE_RECORD(CCancelGuildSendJoinAllResponse);

struct CJoinGuildAutoResponse
{
    Shared::EErrorCode ErrorCode{};
};
ENGINE_RECORD(CJoinGuildAutoResponse);

struct CGetGuildInfoByGuildIDResponse
{
    Shared::EErrorCode ErrorCode{};
    std::optional<Shared::CGuildInfo> GuildInfo;
    /* An empty list and an absent GuildInfo are separate conditions, so check each on its own. */
    std::vector<Shared::CGuildMemberInfo> GuildMemberInfo;
};
ENGINE_RECORD(CGetGuildInfoByGuildIDResponse);

struct CGetGuildPointResponse
{
    Shared::EErrorCode ErrorCode{};
    std::vector<Shared::CGuildPointInfo> Points;
};
ENGINE_RECORD(CGetGuildPointResponse);

struct CGetGuildInfoResponse
{
    Shared::EErrorCode ErrorCode{};
    std::optional<Shared::CGuildInfo> GuildInfo;
};
ENGINE_RECORD(CGetGuildInfoResponse);

struct CGetGuildUserProfileResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int64_t UserID = 0;
    std::int64_t Exp = 0;
    /* These two fields hold whole notice packets as nested values, so a change to either packet
       also changes this response. Each of the three optionals can be absent independently of the
       others. */
    std::optional<CNotifyUserItemProfileAttached> ItemProfileAttached;
    std::optional<CNotifyUserProfileInfo> ProfileInfo;
    std::optional<Shared::CGuildInfo> GuildInfo;
};
ENGINE_RECORD(CGetGuildUserProfileResponse);

struct CDeleteGuildReceiveJoinAllResponse
{
    Shared::EErrorCode ErrorCode{};
};
ENGINE_RECORD(CDeleteGuildReceiveJoinAllResponse);

/* Gives one ErrorCode for the whole batch and does not name the users accepted, so a member list
   held by the receiver cannot be updated from this alone. */
struct CAcceptGuildMemberAllResponse
{
    Shared::EErrorCode ErrorCode{};
};
ENGINE_RECORD(CAcceptGuildMemberAllResponse);

}
