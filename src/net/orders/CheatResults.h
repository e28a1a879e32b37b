/*
 * Brings back the outcome of the cheats. Five kinds of request share four possible results: a
 * plain code, the equipment removed, the stages opened or the new idle state. Each of the four
 * names the same five order IDs, so whichever arrives is matched to the waiting order. The core
 * cheat stands apart, with one request and one result of its own.
 */
#pragma once

#include "net/orders/ResultRecord.h"
#include "user/records/EquipmentUid.h"
#include "user/records/UserItems.h"
#include "user/records/UserStages.h"

#include <memory>
#include <optional>
#include <vector>

namespace Tarnwick::Network::OrderListen {

/* A further request that these results are to answer has to be added to the list of each of the
   four, or its order goes unmatched by those left out. */
struct CSimpleCheatResponse
    : ResultRecord<EOrderID::SimpleCheatResponse, EOrderID::SimpleCheatRequest, EOrderID::CheatEquipRequest,
                   EOrderID::CheatCountItemRequest, EOrderID::CheatBattlePassPointUpRequest,
                   EOrderID::CheatSubscriptionElapseRequest>
{
    EOrderResponse ResponseCode{};

    static std::shared_ptr<CSimpleCheatResponse> Code(EOrderResponse code);
};

struct CCheatEliminateEquipResponse
    : ResultRecord<EOrderID::CheatEliminateEquipResponse, EOrderID::SimpleCheatRequest, EOrderID::CheatEquipRequest,
                   EOrderID::CheatCountItemRequest, EOrderID::CheatBattlePassPointUpRequest,
                   EOrderID::CheatSubscriptionElapseRequest>
{
    /* There is no ResponseCode here or in the next two results; the data is itself the answer. */
    std::vector<EquipmentUid> eliminateEquipUIDs;
};

struct CCheatFullOpenStageResponse
    : ResultRecord<EOrderID::CheatFullOpenStageResponse, EOrderID::SimpleCheatRequest, EOrderID::CheatEquipRequest,
                   EOrderID::CheatCountItemRequest, EOrderID::CheatBattlePassPointUpRequest,
                   EOrderID::CheatSubscriptionElapseRequest>
{
    std::vector<UserDungeonData> openStages;
};

struct CCheatExpandStageIdleTimeResponse
    : ResultRecord<EOrderID::CheatExpandStageIdleTimeResponse, EOrderID::SimpleCheatRequest,
                   EOrderID::CheatEquipRequest, EOrderID::CheatCountItemRequest,
                   EOrderID::CheatBattlePassPointUpRequest, EOrderID::CheatSubscriptionElapseRequest>
{
    UserStageIdleSimpleState updateState;
};

struct CCheatCoreResponse : ResultRecord<EOrderID::CheatCoreResponse, EOrderID::CheatCoreRequest>
{
    EOrderResponse ResponseCode{};
    /* Has a value only when the result was built by Success. */
    std::optional<UserCoreData> UpdateCore;

    static std::shared_ptr<CCheatCoreResponse> Success(const UserCoreData& updateCore);
    static std::shared_ptr<CCheatCoreResponse> Fail(EOrderResponse reason);
};

}
