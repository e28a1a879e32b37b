/*
 * Hands the server's answers about the account to the client as plain records. The first ID given
 * to ResultRecord is the result's own, and the IDs after it are the orders it answers. A record
 * with a single ID, such as the push settings or a change of level, answers no order and so ends
 * none. Where a record has a ResponseCode, that decides whether the other fields mean anything.
 */
#pragma once

#include "net/orders/ResultRecord.h"
#include "net/packets/AccountPackets.h"
#include "resources/items/PureItemData.h"
#include "services/ELoginAuth.h"
#include "user/records/UserAccount.h"

#include <cstdint>
#include <string>
#include <vector>

namespace Tarnwick::Network::OrderListen {

struct CUserOftenPushConfig : ResultRecord<EOrderID::OftenPushConfig>
{
    bool isPush = false;
    bool isNightPush = false;
};

struct CUserOftenAccountExp : ResultRecord<EOrderID::OftenAccountExp>
{
    std::int64_t resultTotalExp = 0;
};

struct CNoticeUnlockContents : ResultRecord<EOrderID::NoticeUnlockContents>
{
    std::vector<std::int32_t> unlockIds;
};

// Both levels travel together, so a listener can show the rise without having kept the old one.
struct CUserDeltaAccountLevel : ResultRecord<EOrderID::DeltaAccountLv>
{
    std::int32_t prevLv = 0;
    std::int32_t afterLv = 0;
    PureItemList levelRewards;
};

// AuthTarget names the sign-in concerned; the unlink answer has no such field, as its request
// names none.
struct CLinkAuthResponse : ResultRecord<EOrderID::LinkAuthResponse, EOrderID::LinkAuthRequest>
{
    ELoginAuth AuthTarget{};
    EOrderResponse ResponseCode{};
};

struct CUnLinkAuthResponse : ResultRecord<EOrderID::UnlinkAuthResponse, EOrderID::UnlinkAuthRequest>
{
    EOrderResponse ResponseCode{};
};

struct CLogOutAuthResponse : ResultRecord<EOrderID::LogOutAuthResponse, EOrderID::LogOutAuthRequest>
{
    EOrderResponse ResponseCode{};
    ELoginAuth NextLoginAuth{};
};

struct CLinkAuthSuccessNotiResponse
    : ResultRecord<EOrderID::LinkAuthSuccessNotiResponse, EOrderID::LinkAuthSuccessNotiRequest>
{
    EOrderResponse ResponseCode{};
};

struct CChangePushConfigResponse : ResultRecord<EOrderID::ChangePushConfigResponse, EOrderID::ChangePushConfigRequest>
{
    EOrderResponse ResponseCode{};
};

struct CAppRateResponse : ResultRecord<EOrderID::AppRateResponse, EOrderID::AppRateRequest>
{
    EOrderResponse ResponseCode{};
    std::int32_t Count = 0;
    EternalState UpdateReviewState;
    // Stored here, while CAppRateRequest works it out from Count. Nothing ties the two fields
    // together, so whoever builds the record sets both.
    bool DidReview = false;
    std::int32_t DidntReviewLastCheckCnt = 0;
};

// In place of the expected answer: the account was signed in elsewhere. Ends any order.
struct CAnotherDeviceConnectedResponse : ResultRecord<EOrderID::Another_Device_Connected>
{
    // Ignores the order's ID, so whatever order is waiting is matched and does not go on waiting
    // for its own answer.
    bool CheckMatchedOrder(EOrderID) const override { return true; }
};

struct CContentsJoinResponse : ResultRecord<EOrderID::ContentsJoinResponse, EOrderID::ContentsJoinRequest>
{
    EOrderResponse ResponseCode{};
};

struct CNoticeAfterResetTimeResponse
    : ResultRecord<EOrderID::NoticeAfterResetTimeResponse, EOrderID::NoticeAfterResetTimeRequest>
{
    EOrderResponse ResponseCode{};
};

// The ID stands twice: this result matches an order that bears the notification's own ID, not that
// of a separate request. The three notifications that follow do the same.
struct CNotifyUserProfileInfoResponse : ResultRecord<EOrderID::NotifyUserProfileInfo, EOrderID::NotifyUserProfileInfo>
{
    Packet::GS2CPacketData::CNotifyUserProfileInfo ProfileInfo;
};

struct CNotifyUserProfileRecordInfoResponse
    : ResultRecord<EOrderID::NotifyUserProfileRecordInfo, EOrderID::NotifyUserProfileRecordInfo>
{
    Packet::GS2CPacketData::CNotifyUserProfileRecordInfo RecordInfo;
};

struct CNotifyUserItemProfileListInfoResponse
    : ResultRecord<EOrderID::NotifyUserItemProfileListInfo, EOrderID::NotifyUserItemProfileListInfo>
{
    Packet::GS2CPacketData::CNotifyUserItemProfileListInfo ItemInfo;
};

struct CNotifyUserItemProfileAttachedResponse
    : ResultRecord<EOrderID::NotifyUserItemProfileAttached, EOrderID::NotifyUserItemProfileAttached>
{
    Packet::GS2CPacketData::CNotifyUserItemProfileAttached AttachedItemInfo;
};

struct CChangeUserNicknameResponse
    : ResultRecord<EOrderID::ChangeUserNicknameResponse, EOrderID::ChangeUserNicknameRequest>
{
    EOrderResponse ResponseCode{};
    std::string AfterUserNickname;
    bool IsAbleFreechange = false; // the next change is free, too
};

// Has to name the same enumerator as CAttachUserItemProfileRequest, or the order would not be
// matched.
struct CAttachUserItemProfileResponse
    : ResultRecord<EOrderID::AttachUserItemProfileResponse, EOrderID::AttachUserItemProfileRequrest>
{
    EOrderResponse ResponseCode{};
};

}
