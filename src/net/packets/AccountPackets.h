/*
 * Declares the packets for login, tutorials, reviews, push settings and profiles as plain structs
 * without behaviour. Requests are in C2GSPacketData; answers and unasked notices are in
 * GS2CPacketData. Numbers, flags and enums all start at zero or false, so a default-built packet
 * holds no indeterminate values. Each struct is followed by ENGINE_RECORD and has a matching
 * ENGINE_DESCRIBE in the source file, so a new packet needs both and a new field must also join
 * the member list there.
 */
#pragma once

#include "engine/OrderedMap.h"
#include "engine/Record.h"
#include "gamedesign/tables/EConditionType.h"
#include "gamedesign/tables/ItemProfileTable.h"
#include "net/packets/AccountRecords.h"
#include "net/packets/EErrorCode.h"
#include "net/packets/ItemRecords.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Tarnwick::Packet::C2GSPacketData {

struct CLoginRequest
{
    /* Starts empty, so a sender must fill it in; a default-built request carries no login details
       at all. */
    std::optional<Shared::CLoginInfo> LoginInfo;
};
ENGINE_RECORD(CLoginRequest);

struct CUserLogRequest
{
    std::string UserLogJsonString;
};
ENGINE_RECORD(CUserLogRequest);

struct CGetUserInfoRequest
{
    std::int64_t UserID = 0;
};
ENGINE_RECORD(CGetUserInfoRequest);

/* Empty on purpose: the type alone is the request, and it still needs its record line to be
   handled like the others. */
struct CGetTutorialInfoRequest
{
};
ENGINE_RECORD(CGetTutorialInfoRequest);

struct CCompleteTutorialRequest
{
    std::int32_t TutorialID = 0;
};
ENGINE_RECORD(CCompleteTutorialRequest);

struct CSubmitReviewRequest
{
    /* This flag and the count below come back in CSubmitReviewResponse, with the same types. */
    bool DidReview = false;
    std::int32_t ReviewCheckCnt = 0;
    /* One unsigned byte, so values above 255 wrap when converted to it. */
    std::uint8_t StarRating = 0;
};
ENGINE_RECORD(CSubmitReviewRequest);

struct CLinkAuthRequest
{
    Shared::EAuthType AuthType{};
};
ENGINE_RECORD(CLinkAuthRequest);

struct CGetUserSimpleInfoRequest
{
    /* A string, unlike the 64-bit UserID used by CGetUserInfoRequest; the answer supplies the
       numeric UserID. */
    std::string LinkID;
};
ENGINE_RECORD(CGetUserSimpleInfoRequest);

struct CChangePushConfigRequest
{
    bool IsPushOn = false;
    bool IsNightPushOn = false;
};
ENGINE_RECORD(CChangePushConfigRequest);

struct CProgressContentJoinQuestRequst
{
    EContentJoinType EContentsType{};
};
ENGINE_RECORD(CProgressContentJoinQuestRequst);

struct CRefreshDailyContentsRequest
{
};
ENGINE_RECORD(CRefreshDailyContentsRequest);

struct CHeartBeatRequest
{
};
ENGINE_RECORD(CHeartBeatRequest);

struct CChangeUserNicknameRequest
{
    std::string ChangeNickname;
};
ENGINE_RECORD(CChangeUserNicknameRequest);

struct CAttachUserItemProfileRequest
{
    /* Keyed by slot, so one request can change several slots but holds at most one item number for
       each. */
    engine::OrderedMap<EProfileItemSlotType, std::int32_t> AttachProfileItemDictionary;
};
ENGINE_RECORD(CAttachUserItemProfileRequest);

struct CAnotherUserProfileInfoRequest
{
    std::int64_t UserID = 0;
};
ENGINE_RECORD(CAnotherUserProfileInfoRequest);

}

namespace Tarnwick::Packet::GS2CPacketData {

struct CLoginResponse
{
    /* The braces give the enum the value zero until a real code is stored. */
    Shared::EErrorCode ErrorCode{};
    /* An answer without a user ID leaves this at 0, so look at ErrorCode before using it. */
    std::int64_t UserID = 0;
    std::string AccessToken;
    std::int64_t DeviceSyncID = 0;
    std::string CountryCode;
    std::string AdminNoticeWebApiURL;
    /* Empty when no ban details are given, so test it before reading the reason or expiry. */
    std::optional<Shared::CBanInfo> BanInfo;
};
ENGINE_RECORD(CLoginResponse);

struct CUserLogResponse
{
};
ENGINE_RECORD(CUserLogResponse);

struct CNotifyExpInfo
{
    std::int64_t Exp = 0;
};
ENGINE_RECORD(CNotifyExpInfo);

struct CAccountLevelupAlert
{
    /* 64 bits wide like Exp in CNotifyExpInfo, while the levels below use 32. */
    std::int64_t TotalExp = 0;
    std::int32_t UserLevel = 0;
    /* Both levels are sent because one alert can cover several: a previous level of 4 and a new
       one of 7 means three levels gained. */
    std::int32_t PrevUserLevel = 0;
    std::vector<Shared::CNotifyItemInfo> RewardList;
};
ENGINE_RECORD(CAccountLevelupAlert);

struct CNotifyTutorialInfo
{
    std::vector<std::int32_t> TutorialIDList;
};
ENGINE_RECORD(CNotifyTutorialInfo);

struct CCompleteTutorialResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int32_t TutorialID = 0;
};
ENGINE_RECORD(CCompleteTutorialResponse);

struct CSubmitReviewResponse
{
    Shared::EErrorCode ErrorCode{};
    bool DidReview = false;
    std::int32_t ReviewCheckCnt = 0;
};
ENGINE_RECORD(CSubmitReviewResponse);

struct CGetUserInfoResponse
{
    Shared::EErrorCode ErrorCode{};
};
ENGINE_RECORD(CGetUserInfoResponse);

struct CGetTutorialInfoResponse
{
    Shared::EErrorCode ErrorCode{};
    std::vector<std::int32_t> TutorialIDList;
};
ENGINE_RECORD(CGetTutorialInfoResponse);

struct CNotifyEternalStateInfo
{
    std::int32_t CharacterID = 0;
    std::int32_t TotalPlayCnt = 0;
    std::int32_t TotalClearCount = 0;
    std::int32_t AttendanceCnt = 0;
    bool DidReview = false;
    /* Counts here are 32-bit and start at 0, so a default value cannot be told from a real count
       of none. */
    std::int32_t ReviewCheckCnt = 0;
};
ENGINE_RECORD(CNotifyEternalStateInfo);

struct CLinkAuthResponse
{
    Shared::EErrorCode ErrorCode{};
};
ENGINE_RECORD(CLinkAuthResponse);

struct CGetUserSimpleInfoResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int64_t UserID = 0;
    std::int64_t Exp = 0;
};
ENGINE_RECORD(CGetUserSimpleInfoResponse);

struct CNotifyContentsUnlockListInfo
{
    std::vector<std::int32_t> ContentsUnlockIDList;
};
ENGINE_RECORD(CNotifyContentsUnlockListInfo);

struct CChangePushConfigResponse
{
    Shared::EErrorCode ErrorCode{};
};
ENGINE_RECORD(CChangePushConfigResponse);

struct CNotifyPushConfigInfo
{
    bool IsPushOn = false;
    bool IsNightPushOn = false;
};
ENGINE_RECORD(CNotifyPushConfigInfo);

struct CProgressContentJoinQuestResponse
{
    /* The member has the same name as its type. Inside the struct the plain name then means the
       member, so the type needs its Shared:: qualifier. */
    Shared::EErrorCode EErrorCode{};
};
ENGINE_RECORD(CProgressContentJoinQuestResponse);

struct CNotifyActiveCouponInfo
{
    bool IsActive = false;
};
ENGINE_RECORD(CNotifyActiveCouponInfo);

struct CRefreshDailyContentsResponse
{
    Shared::EErrorCode ErrorCode{};
};
ENGINE_RECORD(CRefreshDailyContentsResponse);

struct CHeartBeatResponse
{
    Shared::EErrorCode ErrorCode{};
};
ENGINE_RECORD(CHeartBeatResponse);

struct CRejectUser
{
    /* The same ban record that CLoginResponse carries, but sent without an ErrorCode; it can be
       empty here too. */
    std::optional<Shared::CBanInfo> BanInfo;
};
ENGINE_RECORD(CRejectUser);

struct CReconnectUser
{
};
ENGINE_RECORD(CReconnectUser);

struct CChangeUserNicknameResponse
{
    Shared::EErrorCode ErrorCode{};
    /* Also present when the change failed, as an empty string by default, so check ErrorCode
       before showing it. */
    std::string afterUserNickname;
    bool IsAbleFreechange = false;
};
ENGINE_RECORD(CChangeUserNicknameResponse);

struct CAttachUserItemProfileResponse
{
    Shared::EErrorCode ErrorCode{};
};
ENGINE_RECORD(CAttachUserItemProfileResponse);

struct CNotifyUserProfileInfo
{
    std::string UserNickname;
    bool IsFreeChangeNickname = false;
    /* Optional, so a profile can arrive with a nickname but no records; an empty value differs
       from records that are all 0. */
    std::optional<Shared::CUserRecordInfo> UserRecordInfo;
};
ENGINE_RECORD(CNotifyUserProfileInfo);

struct CAnotherUserProfileInfoResponse
{
    /* Named after its type, as in CProgressContentJoinQuestResponse, so generic code that reads
       ErrorCode will not compile for this packet. */
    Shared::EErrorCode EErrorCode{};
    std::int64_t UserID = 0;
    std::string UserNickname;
    std::optional<Shared::CUserRecordInfo> UserRecordInfo;
};
ENGINE_RECORD(CAnotherUserProfileInfoResponse);

struct CNotifyUserItemProfileListInfo
{
    std::vector<Shared::CItemProfileInfo> ItemProfileList;
};
ENGINE_RECORD(CNotifyUserItemProfileListInfo);

struct CNotifyUserItemProfileAttached
{
    /* One item number per slot, in the same form as the map in CAttachUserItemProfileRequest. */
    engine::OrderedMap<EProfileItemSlotType, std::int32_t> ProfileItemAttachDictionary;
};
ENGINE_RECORD(CNotifyUserItemProfileAttached);

struct CNotifyUserProfileRecordInfo
{
    std::optional<Shared::CUserRecordInfo> UserRecordInfo;
};
ENGINE_RECORD(CNotifyUserProfileRecordInfo);

}
