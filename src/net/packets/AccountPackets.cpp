/*
 * Describes the account packets declared in the header: requests in the first namespace, the
 * server's answers and notices in the second. Each description pairs a C++ type with a name string
 * and lists its members in the order the struct declares them. In the strings a plus sign joins
 * the outer name to the packet name, the way .NET writes nested types. The strings are separate
 * text, so renaming a C++ type does not change them. A field added to a struct has to be added to
 * the member list here as well.
 */
#include "net/packets/AccountPackets.h"

namespace Tarnwick::Packet::C2GSPacketData {

ENGINE_DESCRIBE(CLoginRequest, "Tarnwick.Packet.C2GSPacketData+CLoginRequest")
{
    ENGINE_MEMBERS(LoginInfo);
}

ENGINE_DESCRIBE(CUserLogRequest, "Tarnwick.Packet.C2GSPacketData+CUserLogRequest")
{
    ENGINE_MEMBERS(UserLogJsonString);
}

ENGINE_DESCRIBE(CGetUserInfoRequest, "Tarnwick.Packet.C2GSPacketData+CGetUserInfoRequest")
{
    ENGINE_MEMBERS(UserID);
}

// The body is empty because the struct has no fields; the description still gives the type its
// name.
ENGINE_DESCRIBE(CGetTutorialInfoRequest, "Tarnwick.Packet.C2GSPacketData+CGetTutorialInfoRequest") {}

ENGINE_DESCRIBE(CCompleteTutorialRequest, "Tarnwick.Packet.C2GSPacketData+CCompleteTutorialRequest")
{
    ENGINE_MEMBERS(TutorialID);
}

ENGINE_DESCRIBE(CSubmitReviewRequest, "Tarnwick.Packet.C2GSPacketData+CSubmitReviewRequest")
{
    // The answer, CSubmitReviewResponse, carries the first two members back but not StarRating.
    ENGINE_MEMBERS(DidReview, ReviewCheckCnt, StarRating);
}

ENGINE_DESCRIBE(CLinkAuthRequest, "Tarnwick.Packet.C2GSPacketData+CLinkAuthRequest")
{
    ENGINE_MEMBERS(AuthType);
}

ENGINE_DESCRIBE(CGetUserSimpleInfoRequest, "Tarnwick.Packet.C2GSPacketData+CGetUserSimpleInfoRequest")
{
    ENGINE_MEMBERS(LinkID);
}

ENGINE_DESCRIBE(CChangePushConfigRequest, "Tarnwick.Packet.C2GSPacketData+CChangePushConfigRequest")
{
    ENGINE_MEMBERS(IsPushOn, IsNightPushOn);
}

// The spelling "Requst" appears in the type and in the string alike. Correcting only one would
// make them differ, and correcting the string changes the described name.
ENGINE_DESCRIBE(CProgressContentJoinQuestRequst, "Tarnwick.Packet.C2GSPacketData+CProgressContentJoinQuestRequst")
{
    // EContentsType is the member's name here, not a type; its type is EContentJoinType.
    ENGINE_MEMBERS(EContentsType);
}

ENGINE_DESCRIBE(CRefreshDailyContentsRequest, "Tarnwick.Packet.C2GSPacketData+CRefreshDailyContentsRequest") {}

ENGINE_DESCRIBE(CHeartBeatRequest, "Tarnwick.Packet.C2GSPacketData+CHeartBeatRequest") {}

ENGINE_DESCRIBE(CChangeUserNicknameRequest, "Tarnwick.Packet.C2GSPacketData+CChangeUserNicknameRequest")
{
    ENGINE_MEMBERS(ChangeNickname);
}

ENGINE_DESCRIBE(CAttachUserItemProfileRequest, "Tarnwick.Packet.C2GSPacketData+CAttachUserItemProfileRequest")
{
    // CNotifyUserItemProfileAttached has a map of the same type under a different member name, so
    // the two lists are not interchangeable.
    ENGINE_MEMBERS(AttachProfileItemDictionary);
}

ENGINE_DESCRIBE(CAnotherUserProfileInfoRequest, "Tarnwick.Packet.C2GSPacketData+CAnotherUserProfileInfoRequest")
{
    ENGINE_MEMBERS(UserID);
}

}

namespace Tarnwick::Packet::GS2CPacketData {

ENGINE_DESCRIBE(CLoginResponse, "Tarnwick.Packet.GS2CPacketData+CLoginResponse")
{
    ENGINE_MEMBERS(ErrorCode, UserID, AccessToken, DeviceSyncID, CountryCode, AdminNoticeWebApiURL, BanInfo);
}

// Unlike most answers here this one has no ErrorCode, so it can report nothing beyond its arrival.
ENGINE_DESCRIBE(CUserLogResponse, "Tarnwick.Packet.GS2CPacketData+CUserLogResponse") {}

ENGINE_DESCRIBE(CNotifyExpInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyExpInfo")
{
    ENGINE_MEMBERS(Exp);
}

ENGINE_DESCRIBE(CAccountLevelupAlert, "Tarnwick.Packet.GS2CPacketData+CAccountLevelupAlert")
{
    // A notice rather than an answer, so there is no ErrorCode to check before reading the levels
    // and rewards.
    ENGINE_MEMBERS(TotalExp, UserLevel, PrevUserLevel, RewardList);
}

ENGINE_DESCRIBE(CNotifyTutorialInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyTutorialInfo")
{
    ENGINE_MEMBERS(TutorialIDList);
}

ENGINE_DESCRIBE(CCompleteTutorialResponse, "Tarnwick.Packet.GS2CPacketData+CCompleteTutorialResponse")
{
    ENGINE_MEMBERS(ErrorCode, TutorialID);
}

ENGINE_DESCRIBE(CSubmitReviewResponse, "Tarnwick.Packet.GS2CPacketData+CSubmitReviewResponse")
{
    ENGINE_MEMBERS(ErrorCode, DidReview, ReviewCheckCnt);
}

ENGINE_DESCRIBE(CGetUserInfoResponse, "Tarnwick.Packet.GS2CPacketData+CGetUserInfoResponse")
{
    // Only the result is in this answer; it has no members for the user's data.
    ENGINE_MEMBERS(ErrorCode);
}

ENGINE_DESCRIBE(CGetTutorialInfoResponse, "Tarnwick.Packet.GS2CPacketData+CGetTutorialInfoResponse")
{
    // The same ID list as in CNotifyTutorialInfo, but behind an ErrorCode.
    ENGINE_MEMBERS(ErrorCode, TutorialIDList);
}

ENGINE_DESCRIBE(CNotifyEternalStateInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyEternalStateInfo")
{
    // DidReview and ReviewCheckCnt also appear in CSubmitReviewResponse, so the same two values
    // can reach the client through either packet.
    ENGINE_MEMBERS(CharacterID, TotalPlayCnt, TotalClearCount, AttendanceCnt, DidReview, ReviewCheckCnt);
}

ENGINE_DESCRIBE(CLinkAuthResponse, "Tarnwick.Packet.GS2CPacketData+CLinkAuthResponse")
{
    ENGINE_MEMBERS(ErrorCode);
}

ENGINE_DESCRIBE(CGetUserSimpleInfoResponse, "Tarnwick.Packet.GS2CPacketData+CGetUserSimpleInfoResponse")
{
    ENGINE_MEMBERS(ErrorCode, UserID, Exp);
}

ENGINE_DESCRIBE(CNotifyContentsUnlockListInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyContentsUnlockListInfo")
{
    ENGINE_MEMBERS(ContentsUnlockIDList);
}

ENGINE_DESCRIBE(CChangePushConfigResponse, "Tarnwick.Packet.GS2CPacketData+CChangePushConfigResponse")
{
    ENGINE_MEMBERS(ErrorCode);
}

ENGINE_DESCRIBE(CNotifyPushConfigInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyPushConfigInfo")
{
    ENGINE_MEMBERS(IsPushOn, IsNightPushOn);
}

ENGINE_DESCRIBE(CProgressContentJoinQuestResponse, "Tarnwick.Packet.GS2CPacketData+CProgressContentJoinQuestResponse")
{
    // This member is called EErrorCode, as in CAnotherUserProfileInfoResponse; the other answers
    // that carry a code call it ErrorCode.
    ENGINE_MEMBERS(EErrorCode);
}

ENGINE_DESCRIBE(CNotifyActiveCouponInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyActiveCouponInfo")
{
    ENGINE_MEMBERS(IsActive);
}

ENGINE_DESCRIBE(CRefreshDailyContentsResponse, "Tarnwick.Packet.GS2CPacketData+CRefreshDailyContentsResponse")
{
    ENGINE_MEMBERS(ErrorCode);
}

ENGINE_DESCRIBE(CHeartBeatResponse, "Tarnwick.Packet.GS2CPacketData+CHeartBeatResponse")
{
    ENGINE_MEMBERS(ErrorCode);
}

ENGINE_DESCRIBE(CRejectUser, "Tarnwick.Packet.GS2CPacketData+CRejectUser")
{
    ENGINE_MEMBERS(BanInfo);
}

// Has no members, so the packet's type is the whole message; the ban details belong to
// CRejectUser.
ENGINE_DESCRIBE(CReconnectUser, "Tarnwick.Packet.GS2CPacketData+CReconnectUser") {}

ENGINE_DESCRIBE(CChangeUserNicknameResponse, "Tarnwick.Packet.GS2CPacketData+CChangeUserNicknameResponse")
{
    // The lower-case start of afterUserNickname matches the struct and must stay the same in both
    // places.
    ENGINE_MEMBERS(ErrorCode, afterUserNickname, IsAbleFreechange);
}

ENGINE_DESCRIBE(CAttachUserItemProfileResponse, "Tarnwick.Packet.GS2CPacketData+CAttachUserItemProfileResponse")
{
    ENGINE_MEMBERS(ErrorCode);
}

ENGINE_DESCRIBE(CNotifyUserProfileInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyUserProfileInfo")
{
    // The free rename flag is named IsFreeChangeNickname here but IsAbleFreechange in
    // CChangeUserNicknameResponse.
    ENGINE_MEMBERS(UserNickname, IsFreeChangeNickname, UserRecordInfo);
}

ENGINE_DESCRIBE(CAnotherUserProfileInfoResponse, "Tarnwick.Packet.GS2CPacketData+CAnotherUserProfileInfoResponse")
{
    // UserID says whose profile this is; CNotifyUserProfileInfo has no such member.
    ENGINE_MEMBERS(EErrorCode, UserID, UserNickname, UserRecordInfo);
}

ENGINE_DESCRIBE(CNotifyUserItemProfileListInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyUserItemProfileListInfo")
{
    ENGINE_MEMBERS(ItemProfileList);
}

ENGINE_DESCRIBE(CNotifyUserItemProfileAttached, "Tarnwick.Packet.GS2CPacketData+CNotifyUserItemProfileAttached")
{
    ENGINE_MEMBERS(ProfileItemAttachDictionary);
}

ENGINE_DESCRIBE(CNotifyUserProfileRecordInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyUserProfileRecordInfo")
{
    // The same optional record that CNotifyUserProfileInfo carries, here without the nickname
    // fields.
    ENGINE_MEMBERS(UserRecordInfo);
}

}
