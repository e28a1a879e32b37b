/*
 * Carries the developer cheats as orders. Simple cheats share one record with two general values,
 * whose use depends on the ECheatCode; cheats with parameters of their own have a record with
 * named fields.
 */
#pragma once

#include "gamedesign/tables/EItemType.h"
#include "net/orders/ECheatCode.h"
#include "net/orders/IOrderData.h"

#include <cstdint>

namespace Tarnwick::Network::OrderSend {

struct CSimpleCheatRequest : OrderRecord<EOrderID::SimpleCheatRequest>
{
    ECheatCode Cheat{};
    std::int64_t Value0 = 0;
    /* Left out of the packet unless the cheat's rule counts two values. */
    std::int64_t Value1 = 0;
    bool IsMail = false;
};

struct CCheatEquipRequest : OrderRecord<EOrderID::CheatEquipRequest>
{
    bool IsMail = false;
    std::int32_t EquipId = 0;
    std::int32_t Grade = 0;
    std::int32_t Level = 0;
};

/* The results match this order by CheatCountItemRequest, not by the name of the type. */
struct CCheatCountItemAllRequest : OrderRecord<EOrderID::CheatCountItemRequest>
{
    bool IsMail = false;
    EItemType ItemType{};
    std::int32_t Amount = 0;
};

struct CCheatCoreRequest : OrderRecord<EOrderID::CheatCoreRequest>
{
    std::int32_t CoreId = 0;
    std::int32_t CoreLevel = 0;
};

struct CCheatBattlePassPointUpRequest : OrderRecord<EOrderID::CheatBattlePassPointUpRequest>
{
    std::int32_t BattlePassID = 0;
    std::int32_t Amount = 0;
};

struct CCheatSubscriptionElapseRequest : OrderRecord<EOrderID::CheatSubscriptionElapseRequest>
{
    std::int32_t SubscriptionID = 0;
    std::int32_t ElapsedMinute = 0;
};

}
