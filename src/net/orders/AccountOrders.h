/*
 * Records of what the client asks about the account: linked sign-ins, push settings, app rating,
 * content joins, nickname and profile items. Each type fixes its EOrderID through OrderRecord, so
 * the caller fills in nothing but the data, and the matching result names the same ID to find the
 * order it answers.
 */
#pragma once

#include "engine/OrderedMap.h"
#include "gamedesign/tables/EConditionType.h"
#include "gamedesign/tables/ItemProfileTable.h"
#include "net/orders/IOrderData.h"
#include "net/packets/AccountRecords.h"
#include "services/ELoginAuth.h"

#include <cstdint>
#include <string>

namespace Tarnwick::Network::OrderSend {

struct CLinkAuthRequest : OrderRecord<EOrderID::LinkAuthRequest>
{
    ELoginAuth auth{};
};

struct CUnlinkAuthRequest : OrderRecord<EOrderID::UnlinkAuthRequest>
{
};

struct CLogOutAuthRequest : OrderRecord<EOrderID::LogOutAuthRequest>
{
    ELoginAuth NextLoginAuth{}; // of the next start
};

struct CLinkAuthSuccessNotiRequest : OrderRecord<EOrderID::LinkAuthSuccessNotiRequest>
{
    Shared::EAuthType LinkedAuthState{}; // all kinds now linked
};

struct CChangePushConfigRequest : OrderRecord<EOrderID::ChangePushConfigRequest>
{
    bool IsPush = false;
    bool IsNightPush = false;
};

struct CAppRateRequest : OrderRecord<EOrderID::AppRateRequest>
{
    std::int32_t Count = 0; // stars; -1: later

    // Compares with -1 alone, so a Count of 0, which is also the default, gives true.
    bool DidReview() const { return Count != -1; }
};

struct CContentsJoinRequest : OrderRecord<EOrderID::ContentsJoinRequest>
{
    EContentJoinType TargetType{};
};

struct CNoticeAfterResetTimeRequest : OrderRecord<EOrderID::NoticeAfterResetTimeRequest>
{
};

struct CChangeUserNicknameRequest : OrderRecord<EOrderID::ChangeUserNicknameRequest>
{
    std::string ChangeNickname;
};

struct CAttachUserItemProfileRequest : OrderRecord<EOrderID::AttachUserItemProfileRequrest>
{
    engine::OrderedMap<EProfileItemSlotType, std::int32_t> DicChangeInfo;
};

}
