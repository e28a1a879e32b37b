/*
 * Carries the sign-in details and the later request for a user's data. Login identifies the player
 * by FirebaseUID and AuthType, whereas CGetUserInfoRequest needs the numeric userID, which
 * CUserLoginResponse supplies, so login has to come first.
 */
#pragma once

#include "net/client/EStoreType.h"
#include "net/orders/IOrderData.h"
#include "net/packets/AccountRecords.h"

#include <cstdint>
#include <string>

namespace Tarnwick::Network::OrderSend {

struct CUserLoginRequest : OrderRecord<EOrderID::UserLoginRequest>
{
    std::string FirebaseUID; // the sign-in service's user ID
    Shared::EAuthType AuthType{};
    Ostrafell::Wirestead::NetworkCommon::EStoreType StoreType{};
    std::string BuildVersion;
    std::int64_t DeviceSyncID = 0; // of the last login
    std::string LanguageCode;
    std::string OSVersion;
    std::string DeviceModel;
    std::string DeviceID;
    std::string PushToken;
    bool IsPushOn = false;
    bool IsPushNightOn = false;
};

struct CGetUserInfoRequest : OrderRecord<EOrderID::UserInfoRequest>
{
    std::int64_t userID = 0;
};

}
