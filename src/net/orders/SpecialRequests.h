/*
 * Declares the functions that build a RequestPacket from an order when that needs a table lookup,
 * a choice by action or a converted field. The order comes in by const reference and the packet
 * goes back by value. The stage and shop functions build the packet and leave sending to the
 * caller, who should test for an empty one first.
 */
#pragma once

#include "net/orders/OrderRequests.h"

namespace Tarnwick::Network {

namespace OrderSend {

// Forward declarations are enough because the functions take the orders by reference. Code that
// fills or reads an order needs the header that defines it, such as ShopOrders.h or StageOrders.h.
struct CCheatBattlePassPointUpRequest;
struct CCheatCoreRequest;
struct CCheatCountItemAllRequest;
struct CCheatEquipRequest;
struct CCheatSubscriptionElapseRequest;
struct CChargeStaminaRequest;
struct CCompleteStageRequest;
struct CEnterStageRequest;
struct CEventGameProgressRewardRequest;
struct CGiveUpStageNoticeRequest;
struct CPickRandomBoxRequest;
struct CPurchaseResetCurrencyRequest;
struct CQuestRewardRequest;
struct CShopBoxRequest;
struct CShopPackageProgressRewardRequest;
struct CShopProductIAPSafeCheckRequest;
struct CShopProductRequest;
struct CSimpleCheatRequest;
struct CStageStarRewardRequest;
struct CUserStageIdleRequest;

}

// The orders that take more than copying to become a packet. An empty packet: there is none for what is asked.

// StageRequests.cpp
RequestPacket ProcessEnterStage(const OrderSend::CEnterStageRequest& order);
RequestPacket ProcessCompleteStage(const OrderSend::CCompleteStageRequest& order);
// Gives the same packet type as a completed stage, with the result set to Surrender.
RequestPacket ProcessGiveUpStageNotice(const OrderSend::CGiveUpStageNoticeRequest& order);
// With isAll set there is no lookup, so the packet cannot come back empty.
RequestPacket ProcessStageStarReward(const OrderSend::CStageStarRewardRequest& order);
RequestPacket ProcessStageIdle(const OrderSend::CUserStageIdleRequest& order);
RequestPacket ProcessStaminaRequest(const OrderSend::CChargeStaminaRequest& order);

// ShopRequests.cpp
RequestPacket ProcessShopBox(const OrderSend::CShopBoxRequest& order);
RequestPacket ProcessPurchaseResetCurrencyRequest(const OrderSend::CPurchaseResetCurrencyRequest& order);
RequestPacket ProcessPickRandomBox(const OrderSend::CPickRandomBoxRequest& order);
RequestPacket ProcessShopProductIAPSafeCheck(const OrderSend::CShopProductIAPSafeCheckRequest& order);
RequestPacket ProcessShopProduct(const OrderSend::CShopProductRequest& order);
RequestPacket ProcessShopPackageProgressReward(const OrderSend::CShopPackageProgressRewardRequest& order);
// Logs an error when the point id is unknown; the other shop and stage lookups return the empty
// packet without logging.
RequestPacket ProcessEventGameProgressRewardRequest(const OrderSend::CEventGameProgressRewardRequest& order);
RequestPacket ProcessQuestReward(const OrderSend::CQuestRewardRequest& order);

// CheatRequests.cpp
RequestPacket ProcessSimpleCheat(const OrderSend::CSimpleCheatRequest& order);
RequestPacket ProcessCheatCountItem(const OrderSend::CCheatCountItemAllRequest& order);
RequestPacket ProcessCheatEquip(const OrderSend::CCheatEquipRequest& order);
RequestPacket ProcessCheatCore(const OrderSend::CCheatCoreRequest& order);
RequestPacket ProcessCheatBattlePassPointUp(const OrderSend::CCheatBattlePassPointUpRequest& order);
RequestPacket ProcessCheatSubscription(const OrderSend::CCheatSubscriptionElapseRequest& order);

}
