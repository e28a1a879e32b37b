/*
 * Brings back the outcome of login and then the user's starting data. Login reports through
 * Shared::EErrorCode while the user info result uses EOrderResponse, so the two codes can't share
 * one check.
 */
#pragma once

#include "net/orders/ResultRecord.h"
#include "net/packets/AccountRecords.h"
#include "net/packets/EErrorCode.h"
#include "user/records/UserCacheInitData.h"

#include <cstdint>
#include <optional>
#include <string>

namespace Tarnwick::Network::OrderListen {

struct CUserLoginResponse : ResultRecord<EOrderID::UserLoginResponse, EOrderID::UserLoginRequest>
{
    Shared::EErrorCode ErrorCode{};
    std::int64_t UserID = 0;
    std::string AccessToken;
    std::int64_t DeviceSyncID = 0;
    std::string CountryCode;
    // Empty when no ban details were given, so test it before reading.
    std::optional<Shared::CBanInfo> BanInfo;
};

struct CGetUserInfoResponse : ResultRecord<EOrderID::UserInfoResponse, EOrderID::UserInfoRequest>
{
    EOrderResponse ResponseCode{};
    UserCacheInitData initData; // nothing on failure
};

}
