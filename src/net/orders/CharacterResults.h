/*
 * Holds what comes back about cores and characters: one record that answers no order, and one
 * answer for each request. The factories keep code and data in step, as Success asks for the data
 * and Fail leaves it out. Results without a factory are filled field by field by whoever creates
 * them.
 */
#pragma once

#include "engine/OrderedMap.h"
#include "net/orders/ResultRecord.h"
#include "resources/items/PureItemData.h"
#include "user/records/UserCharacters.h"
#include "user/records/UserItems.h"

#include <cstdint>
#include <memory>
#include <optional>

namespace Tarnwick::Network::OrderListen {

struct CUserOftenCharacterInfo : ResultRecord<EOrderID::OftenCharacterInfo>
{
    engine::OrderedMap<std::int32_t, UserCharacterData> DataList;
};

struct CCoreLevelUpResponse : ResultRecord<EOrderID::CoreLevelUpResponse, EOrderID::CoreLevelUpRequest>
{
    EOrderResponse ResponseCode{};
    /* Set by Success and empty after Fail, so it is tested before it is read. */
    std::optional<UserCoreData> updateCore;

    static std::shared_ptr<CCoreLevelUpResponse> Fail(EOrderResponse reason);
    static std::shared_ptr<CCoreLevelUpResponse> Success(const UserCoreData& core);
};

struct CCoreRecycleResponse : ResultRecord<EOrderID::CoreRecycleResponse, EOrderID::CoreRecycleRequest>
{
    EOrderResponse ResponseCode{};
    std::optional<UserCoreData> recycleCore;
    /* Empty after Fail, but Success accepts an empty list as well, so the code tells the outcome
       and not the list. */
    PureItemList recycleCost;

    static std::shared_ptr<CCoreRecycleResponse> Fail(EOrderResponse reason);
    static std::shared_ptr<CCoreRecycleResponse> Success(const UserCoreData& core, PureItemList cost);
};

struct CCharacterSelectResponse : ResultRecord<EOrderID::CharacterSelectResponse, EOrderID::CharacterSelectRequest>
{
    EOrderResponse ResponseCode{};
    std::int32_t CharacterID = 0;

    /* Leaves CharacterID at 0, which is then no selected character. */
    static std::shared_ptr<CCharacterSelectResponse> Fail(EOrderResponse reason);
};

struct CCharacterLevelUpResponse : ResultRecord<EOrderID::CharacterLevelUpResponse, EOrderID::CharacterLevelUpRequest>
{
    EOrderResponse ResponseCode{};
    std::int32_t ResultCharacterID = 0;
    std::int32_t ResultLevel = 0;
};

/* Has an ID of its own, so the answer to the check cannot end the purchase order. */
struct CCharacterBuyCheckIAPResponse
    : ResultRecord<EOrderID::CharacterBuyCheckIAPResponse, EOrderID::CharacterBuyCheckIAPRequest>
{
    EOrderResponse ResponseCode{};
    std::int32_t CharacterID = 0;
};

struct CCharacterBuyResponse : ResultRecord<EOrderID::CharacterBuyResponse, EOrderID::CharacterBuyRequest>
{
    EOrderResponse ResponseCode{};
    std::int32_t CharacterID = 0;
};

}
