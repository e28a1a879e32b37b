#pragma once

#include "net/orders/OrderRequests.h"

namespace Tarnwick::Network {

namespace OrderSend {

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
RequestPacket BuildRequest(const OrderSend::CEnterStageRequest& order);
RequestPacket BuildRequest(const OrderSend::CCompleteStageRequest& order);
RequestPacket BuildRequest(const OrderSend::CGiveUpStageNoticeRequest& order);
RequestPacket BuildRequest(const OrderSend::CStageStarRewardRequest& order);
RequestPacket BuildRequest(const OrderSend::CUserStageIdleRequest& order);
RequestPacket BuildRequest(const OrderSend::CChargeStaminaRequest& order);

// ShopRequests.cpp
RequestPacket BuildRequest(const OrderSend::CShopBoxRequest& order);
RequestPacket BuildRequest(const OrderSend::CPurchaseResetCurrencyRequest& order);
RequestPacket BuildRequest(const OrderSend::CPickRandomBoxRequest& order);
RequestPacket BuildRequest(const OrderSend::CShopProductIAPSafeCheckRequest& order);
RequestPacket BuildRequest(const OrderSend::CShopProductRequest& order);
RequestPacket BuildRequest(const OrderSend::CShopPackageProgressRewardRequest& order);
RequestPacket BuildRequest(const OrderSend::CEventGameProgressRewardRequest& order);
RequestPacket BuildRequest(const OrderSend::CQuestRewardRequest& order);

// CheatRequests.cpp
RequestPacket BuildRequest(const OrderSend::CSimpleCheatRequest& order);
RequestPacket BuildRequest(const OrderSend::CCheatCountItemAllRequest& order);
RequestPacket BuildRequest(const OrderSend::CCheatEquipRequest& order);
RequestPacket BuildRequest(const OrderSend::CCheatCoreRequest& order);
RequestPacket BuildRequest(const OrderSend::CCheatBattlePassPointUpRequest& order);
RequestPacket BuildRequest(const OrderSend::CCheatSubscriptionElapseRequest& order);

}
