/*
 * Carries what the client asks about cores and characters: level up, recycle, select and buy.
 * Buying through the store takes two orders, a check by character ID and then the purchase, which
 * brings the store's data along.
 */
#pragma once

#include "net/orders/IOrderData.h"
#include "net/packets/ShopRecords.h"

#include <cstdint>
#include <optional>

namespace Tarnwick::Network::OrderSend {

struct CCoreLevelUpRequest : OrderRecord<EOrderID::CoreLevelUpRequest>
{
    std::int32_t CoreID = 0;
    std::int32_t UpLevel = 0;
};

struct CCoreRecycleRequest : OrderRecord<EOrderID::CoreRecycleRequest>
{
    std::int32_t CoreID = 0;
};

struct CCharacterSelectRequest : OrderRecord<EOrderID::CharacterSelectRequest>
{
    std::int32_t SelectPlayerActorID = 0; // all that is sent
    // This and the two reserved stage fields stay on the client's side; they do not reach the
    // server.
    bool IsFirstSelect = false;
    std::int32_t ReservedStageGroupLv = 0;
    std::int32_t ReservedStageStepLv = 0;
};

struct CCharacterLevelUpRequest : OrderRecord<EOrderID::CharacterLevelUpRequest>
{
    std::int32_t CharacterID = 0;
};

struct CCharacterBuyCheckIAPRequest : OrderRecord<EOrderID::CharacterBuyCheckIAPRequest>
{
    std::int32_t CharacterID = 0;
};

struct CCharacterBuyRequest : OrderRecord<EOrderID::CharacterBuyRequest>
{
    std::int32_t CharacterID = 0;
    std::optional<Shared::CInAppPurchaseInfo> IAPInfo; // the completed store purchase; none: paid with game currency
};

}
