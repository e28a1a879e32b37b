/*
 * Holds the shop results that reach listeners, in two groups. Records with one order id bring user
 * state or an alert; records with two ids are responses, the second id being that of the request
 * they answer, and they carry a ResponseCode. Some responses have static functions that fill the
 * matching fields together, so that code and contents agree.
 */
#pragma once

#include "engine/OrderedMap.h"
#include "net/orders/ResultRecord.h"
#include "resources/items/PureItemData.h"
#include "user/records/UserEvents.h"
#include "user/records/UserShop.h"
#include "user/records/UserSubscriptions.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

namespace Tarnwick::Network::OrderListen {

struct CUserOftenPickRandomBox : ResultRecord<EOrderID::OftenPickRandomBox>
{
    engine::OrderedMap<std::int32_t, UserPickRandomBox> datas; // by random box
};

struct CUserSOftenShopCurrency : ResultRecord<EOrderID::OftenShopCurrency>
{
    // The event relay and event currency records below use the same element type. The order id
    // tells the three apart, so do not choose a handler by element type.
    std::vector<UserShopCurrencyState> datas;
};

struct CUserOftenShopStage : ResultRecord<EOrderID::OftenShopStagePackage>
{
    std::vector<UserShopStagePackageState> datas;
};

struct CUserOftenShopEventDungeon : ResultRecord<EOrderID::OftenShopEventDungeon>
{
    std::vector<UserShopEventDungeonState> datas;
};

struct CUserOftenShopBossChallenge : ResultRecord<EOrderID::OftenShopBossChallenge>
{
    std::vector<UserShopBossChallengeState> datas;
};

struct CUserOftenShopGuild : ResultRecord<EOrderID::OftenShopGuild>
{
    std::vector<UserShopGuildState> datas;
};

struct CUserOftenShopHotDeal : ResultRecord<EOrderID::OftenShopHotDeal>
{
    std::vector<UserShopHotDealState> datas;
};

struct CUserOftenShopEventRelay : ResultRecord<EOrderID::OftenShopEventRelay>
{
    std::vector<UserShopCurrencyState> datas;
};

struct CUserOftenEventCurrencyShop : ResultRecord<EOrderID::OftenEventCurrencyShop>
{
    std::vector<UserShopCurrencyState> datas;
};

struct CUserOftenPackageShopState : ResultRecord<EOrderID::OftenShopPackageParket>
{
    // A single state and not a list, so there is no empty case: a record that was not filled looks
    // like one with a default state.
    UserPackageShopState data;
};

struct CUserOftenShopDailyMarket : ResultRecord<EOrderID::OftenShopDailyMarket>
{
    UserShopDailyShopState data;
};

struct CUserOftenFirstIAPRewardInfo : ResultRecord<EOrderID::OftenFirstIAPRewardInfo>
{
    // Kept apart from IsFirstRewarded, so a purchase whose reward is not yet taken can be
    // expressed: true here and false there.
    bool IsPurchased = false;
    bool IsFirstRewarded = false;
};

struct CUserOftenSubscription : ResultRecord<EOrderID::OftenSubscriptionInfo>
{
    engine::OrderedMap<std::int32_t, UserSubscriptionData> DataList;
};

struct COnAlertShopHotDeal : ResultRecord<EOrderID::OnAlertShopHotDeal>
{
    std::vector<std::int32_t> ShopProudctIDList;
};

struct COnAlertSubscriptionRewards : ResultRecord<EOrderID::OnAlertSubscriptionRewards>
{
    // Grouped by subscription, so one alert can bring the rewards of several and still keep them
    // apart.
    engine::OrderedMap<std::int32_t, PureItemList> RewardsBySubscription;
};

struct CFirstIAPRewardResponse : ResultRecord<EOrderID::FirstIAPRewardResponse, EOrderID::FirstIAPRewardRequest>
{
    // The braces give it the value 0 until a code is set, so it does not start out undefined. Do
    // not read that start value as an answer.
    EOrderResponse ResponseCode{};
    PureItemList Results;
};

struct CShopBoxResponse : ResultRecord<EOrderID::ShopBoxResponse, EOrderID::ShopBoxRequest>
{
    EOrderResponse ResponseCode{};
    // Set by Success and left empty by Fail, so check it before reading. BoxId is filled in both
    // cases.
    std::optional<UserShopBoxState> UpdateBoxState;
    std::int32_t BoxId = 0;
    PureItemList Results;

    // The list is taken by value and moved into the record, so a caller that is done with its own
    // list can move it in and save a copy.
    static std::shared_ptr<CShopBoxResponse> Success(const UserShopBoxState& updateBox, PureItemList results,
                                                     std::int32_t boxId);
    static std::shared_ptr<CShopBoxResponse> Fail(EOrderResponse reason, std::int32_t boxId);
};

struct CPickRandomBoxResponse : ResultRecord<EOrderID::PickRandomBoxResponse, EOrderID::PickRandomBoxRequest>
{
    EOrderResponse ResponseCode{};
    // The answer names the box but not the picks, so a listener that needs them must have them
    // from another source.
    std::int32_t BoxId = 0;

    static std::shared_ptr<CPickRandomBoxResponse> Success(std::int32_t boxId);
    static std::shared_ptr<CPickRandomBoxResponse> Fail(EOrderResponse reason, std::int32_t boxId);
};

struct CShopDailyMarketRefreshResponse
    : ResultRecord<EOrderID::ShopDailyMarketRefreshResponse, EOrderID::ShopDailyMarketRefreshRequest>
{
    EOrderResponse ResponseCode{};
    bool IsManualReset = false;
};

struct CShopProductIAPSafeCheckResponse
    : ResultRecord<EOrderID::ShopProductIAPSafeCheckResponse, EOrderID::ShopProductIAPSafeCheckRequest>
{
    EOrderResponse ResponseCode{};
    std::int32_t ShopID = 0; // cleared for a store purchase
};

struct CShopProductResponse : ResultRecord<EOrderID::ShopProductResponse, EOrderID::ShopProductRequest>
{
    EOrderResponse ResponseCode{};
    std::int32_t ShopID = 0;
    // The request has no counterpart to this id, as it names a ShopID alone.
    std::int32_t ShopProductID = 0;
    PureItemList Results;
    bool IsRestore = false;
};

struct CShopPackageProgressRewardResponse
    : ResultRecord<EOrderID::ShopPackageProgressResponse, EOrderID::ShopPackageProgressRequest>
{
    EOrderResponse ResponseCode{};
    PureItemList Results;
};

struct CPurchaseResetCurrencyResponse
    : ResultRecord<EOrderID::PurchaseResetCurrencyResponse, EOrderID::PurchaseResetCurrencyRequest>
{
    EOrderResponse ResponseCode{};
    PureItemList RewardList;
    std::int32_t EventID = 0;
    // Optional, so that an answer without quest data differs from one with default data.
    std::optional<UserEventRelayQuestData> UserData;

    // Sets the code and EventID; RewardList and UserData keep their defaults.
    static std::shared_ptr<CPurchaseResetCurrencyResponse> Fail(EOrderResponse reason, std::int32_t eventID);
};

}
