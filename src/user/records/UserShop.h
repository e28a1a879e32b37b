#pragma once

#include "engine/DateTime.h"
#include "engine/OrderedMap.h"

#include <cstdint>
#include <vector>

namespace Tarnwick {

// What the player has bought, per product and shop. The earliest time means never, the latest no end; a chosen product
// of -1 is no choice.

struct UserShopBoxState
{
    std::int32_t ShopRandomBoxID = 0;
    std::int32_t TotalCount = 0;
    engine::DateTime LastAdsTime;
    std::int32_t LastAdsDayCount = 0; // on the date of LastAdsTime
    std::int32_t Bonus1ChargeCount = 0;
    std::int32_t Bonus2ChargeCount = 0;

    std::int32_t GetTodayAdsCount() const;
    static UserShopBoxState New(std::int32_t boxID) { return {.ShopRandomBoxID = boxID}; }
};

// Both 0: an empty wish slot.
struct RandomBoxPickData
{
    std::int32_t ItemID = 0;
    std::int32_t Value = 0;
};

struct UserPickRandomBox
{
    std::int32_t ShopRandomBoxID = 0;
    std::vector<RandomBoxPickData> PickDataList;

    // Six empty wish slots.
    static UserPickRandomBox New(std::int32_t boxID) { return {boxID, std::vector<RandomBoxPickData>(6)}; }
};

// A product of the currency shop, of an event's relay shop or of an event's currency shop.
struct UserShopCurrencyState
{
    std::int32_t ShopID = 0;
    engine::DateTime SetTime; // tells the limit period of the count
    std::int32_t TotalBuyCount = 0;
    engine::DateTime LastAdTime;

    // Set now, by the device's clock.
    static UserShopCurrencyState New(std::int32_t shopID);
    // A new one in place of one whose period is over.
    static UserShopCurrencyState Real(std::int32_t shopID, engine::DateTime lastAdTime);
};

struct UserShopStagePackageState
{
    std::int32_t ShopID = 0;
    std::int32_t TotalBuyCount = 0;
    engine::DateTime LastAdTime;
    std::int32_t Select1ProductID = -1;
    std::int32_t Select2ProductID = -1;
    std::int32_t Select3ProductID = -1;

    static UserShopStagePackageState New(std::int32_t shopID) { return {.ShopID = shopID}; }
};

struct UserShopHotDealState
{
    std::int32_t ShopID = 0;
    std::int32_t TotalBuyCount = 0;
    engine::DateTime LastAdTime;
    engine::DateTime EndTime = engine::DateTime::Largest();
    std::int32_t Select1ProductID = -1;
    std::int32_t Select2ProductID = -1;
    std::int32_t Select3ProductID = -1;
};

struct UserShopEventDungeonState
{
    std::int32_t ShopID = 0;
    engine::DateTime SetTime;
    std::int32_t TotalBuyCount = 0;

    // Set now, by the game clock.
    static UserShopEventDungeonState New(std::int32_t shopID);
};

struct UserShopBossChallengeState
{
    std::int32_t ShopID = 0;
    engine::DateTime SetTime;
    std::int32_t TotalBuyCount = 0;

    // Set now, by the game clock.
    static UserShopBossChallengeState New(std::int32_t shopID);
};

struct UserShopGuildState
{
    std::int32_t ShopID = 0;
    engine::DateTime SetTime;
    std::int32_t TotalBuyCount = 0;

    // Set now, by the game clock.
    static UserShopGuildState New(std::int32_t shopID);
};

struct UserPackageShopEachState
{
    std::int32_t ShopID = 0;
    std::int32_t TotalBuyCount = 0;
    engine::DateTime LastAdTime;
    engine::DateTime UpdateTime;
    std::int32_t Select1ProductID = -1;
    std::int32_t Select2ProductID = -1;
    std::int32_t Select3ProductID = -1;
};

// The daily, weekly and monthly hot packages. Look-ups take the first slot with a shop ID.
struct UserPackageShopState
{
    engine::DateTime SetTimeDaily;
    engine::DateTime SetTimeWeekly;
    engine::DateTime SetTimeMonthly;
    std::vector<UserPackageShopEachState> validList;
};

struct UserShopDailyShopEachState
{
    std::int32_t ShopID = 0;
    std::int32_t TotalBuyCount = 0;
    engine::DateTime LastAdTime;
    std::int32_t PickShopProductID = -1; // the product drawn for this slot; -1: none
    std::int32_t NowGroupCount = 0;
};

// The daily market. Look-ups take the first slot with a shop ID.
struct UserShopDailyShopState
{
    engine::DateTime SetTime;
    std::int32_t ResetCount = 0;
    std::vector<UserShopDailyShopEachState> ValidList;
};

// All that the player has bought, at one moment. What he hasn't touched yet gets a fresh record when it is asked for.
struct UserShopState
{
    template <class State>
    using ByID = engine::OrderedMap<std::int32_t, State>;

    ByID<UserShopBoxState> boxStateList;
    ByID<UserPickRandomBox> pickRandomBoxData;
    ByID<UserShopCurrencyState> shopCurrencyData;
    ByID<UserShopStagePackageState> shopStagePackageData;
    ByID<UserShopHotDealState> shopHotDealData;
    ByID<UserShopEventDungeonState> shopEventDungeonData;
    ByID<UserShopCurrencyState> shopEventCurrencyData;
    ByID<UserShopBossChallengeState> shopBossChallengeData;
    ByID<UserShopGuildState> shopGuildData;
    UserPackageShopState shopPackageState;
    UserShopDailyShopState shopDailyMarket;

    UserShopBoxState GetBoxState(std::int32_t boxID);
    UserPickRandomBox GetPickRandomBox(std::int32_t boxID);
    UserShopCurrencyState GetCurrencyState(std::int32_t shopID);
    UserShopStagePackageState GetStageState(std::int32_t shopID);
    UserShopHotDealState GetHotDealState(std::int32_t shopID);
    UserShopEventDungeonState GetEventDungeonState(std::int32_t shopID);
    UserShopBossChallengeState GetBossChallengeState(std::int32_t shopID);
    UserShopGuildState GetGuildState(std::int32_t shopID);
    UserPackageShopEachState GetPackageShopState(std::int32_t shopID);
    UserShopDailyShopEachState GetDailyMarketState(std::int32_t shopID);
};

}
