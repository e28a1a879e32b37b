/*
 * Turns shop, event point and quest orders into request packets. Each Process function reads one
 * order and returns one packet, or an empty one when the action is not covered or the point table
 * has no row. Quest progress and package rewards share RewardOfPointTrack, which finds the point
 * row by type, while the event reward looks it up by id. The functions keep no state between
 * calls.
 */
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/PointTable.h"
#include "net/orders/EventOrders.h"
#include "net/orders/QuestOrders.h"
#include "net/orders/ShopOrders.h"
#include "net/orders/SpecialRequests.h"
#include "net/packets/EventPackets.h"
#include "net/packets/QuestPackets.h"
#include "net/packets/ShopPackets.h"
#include "user/rules/Design.h"

namespace Tarnwick::Network {

namespace Requests = Packet::C2GSPacketData;

namespace {

// The packet wants the ID of the point row, so the type is looked up in the design table first.
// The row is read after a successful lookup; without one the result is an empty packet.
RequestPacket RewardOfPointTrack(EPointType type)
{
    const PointTable* row = nullptr;
    if (!Design().TryFindPoint(type, row))
        return {};
    return Requests::CRewardPointStepRequest{.PointID = row->ID};
}

}

RequestPacket ProcessShopBox(const OrderSend::CShopBoxRequest& order)
{
    // Fills in the box id once, so the cases below differ in the button alone.
    const auto open = [&](Shared::ERandomBoxOpenButton button) {
        return Requests::COpenShopRandomBoxRequest{.RandomBoxTableID = order.ShopBoxId, .OpenButton = button};
    };
    switch (order.BoxAction) {
    case EBoxAction::BuyAdSuccess:
        return open(Shared::ERandomBoxOpenButton::Ad);
    case EBoxAction::BuyOnce:
        return open(Shared::ERandomBoxOpenButton::Once);
    case EBoxAction::Buy10Times:
        return open(Shared::ERandomBoxOpenButton::TenTimes);
    // An action other than the three above gives no packet, so the caller has to expect an empty
    // one.
    default:
        return {};
    }
}

RequestPacket ProcessPurchaseResetCurrencyRequest(const OrderSend::CPurchaseResetCurrencyRequest& order)
{
    const auto purchase = [&](Shared::EEventCurrencyPurchaseType type) {
        return Requests::CPurchaseEventCurrencyRequest{.EventID = order.eventID, .PurchaseType = type};
    };
    switch (order.purchaseAction) {
    case EPurchaseAction::BuyAdSuccess:
        return purchase(Shared::EEventCurrencyPurchaseType::AdView);
    case EPurchaseAction::BuyOnce:
        // The packet numbers its purchase types: BuyOnce goes out as PurchaseType1 and Buy10Times
        // as PurchaseType2. Swapping them would ask for the other purchase.
        return purchase(Shared::EEventCurrencyPurchaseType::PurchaseType1);
    case EPurchaseAction::Buy10Times:
        return purchase(Shared::EEventCurrencyPurchaseType::PurchaseType2);
    default:
        return {};
    }
}

RequestPacket ProcessPickRandomBox(const OrderSend::CPickRandomBoxRequest& order)
{
    Requests::CChangeShopCosmicCubePickUpRequest request{.ShopRandomBoxID = order.BoxId};
    // Builds one entry per pick in list order: three picks give three entries, and none leaves
    // PickUpList empty.
    for (const RandomBoxPickData& pick : order.PickData)
        request.PickUpList.push_back({.ItemID = pick.ItemID, .Value = pick.Value});
    return request;
}

RequestPacket ProcessShopProductIAPSafeCheck(const OrderSend::CShopProductIAPSafeCheckRequest& order)
{
    engine::Log::Information(engine::Format("ProcessShopProductIAPSafeCheck : {0}", order.ShopID));
    return Requests::CCheckPurchaseProductRequest{.ShopTableID = order.ShopID};
}

RequestPacket ProcessShopProduct(const OrderSend::CShopProductRequest& order)
{
    if (order.IAPInfo) { // the purchase token stays out of the log
        engine::Log::Information(engine::Format("ProcessShopProduct : {0}, {1}, {2}", order.ShopID,
                                                order.IAPInfo->MarketProductID, order.IAPInfo->PurchaseID));
    }
    // The optional is handed on as it is, so an order without store info gives a packet without
    // it.
    return Requests::CPurchaseProductRequest{.ShopTableID = order.ShopID, .InAppPurchaseInfo = order.IAPInfo};
}

RequestPacket ProcessShopPackageProgressReward(const OrderSend::CShopPackageProgressRewardRequest&)
{
    return RewardOfPointTrack(EPointType::HotPackage);
}

RequestPacket ProcessEventGameProgressRewardRequest(const OrderSend::CEventGameProgressRewardRequest& order)
{
    // The row is not used further, since the order already holds the id. The lookup keeps an id
    // unknown to the table from being sent.
    const PointTable* row = nullptr;
    if (!Design().TryFindPoint(order.PointID, row)) {
        engine::Log::Error(engine::Format("{0} 포인트 테이블을 찾을 수 없습니다", order.PointID));
        return {};
    }
    return Requests::CRewardPointStepRequest{.PointID = order.PointID};
}

RequestPacket ProcessQuestReward(const OrderSend::CQuestRewardRequest& order)
{
    // The three progress types claim a point track and ignore TargetQuestID; the other types claim
    // the single quest it names. There is no default, so a value outside the list reaches the
    // empty packet at the end.
    switch (order.TargetQuest) {
    case EQuestType::DailyProgress:
        return RewardOfPointTrack(EPointType::DailyQuest);
    case EQuestType::WeeklyProgress:
        return RewardOfPointTrack(EPointType::WeeklyQuest);
    case EQuestType::GuildProgress:
        return RewardOfPointTrack(EPointType::GuildPoint);
    case EQuestType::Daily:
    case EQuestType::Weekly:
    case EQuestType::Achievement:
    case EQuestType::Guide:
    case EQuestType::EventQuest:
    case EQuestType::EventRelayQuest:
    case EQuestType::ProfileQuest:
    case EQuestType::GuildQuest:
        return Requests::CRewardQuestRequest{.QuestID = order.TargetQuestID};
    }
    return {};
}

}
