#pragma once

#include "features/events/core/EventUserInfo.h"
#include "gamedesign/manager/RowList.h"
#include "lobby/rewards/BattlePassInfo.h"
#include "user/records/TargetShopProductDetail.h"
#include "user/records/UserQuests.h"

#include <utility>
#include <vector>

struct DungeonTable;
struct EventBilliardsTable;
struct EventCurrencyShopTable;
struct EventDailyQuestTable;
struct EventLuckyDrawTable;
struct EventRelayQuestTable;
struct EventStageTable;

namespace Tarnwick {

class IUserCacheReader;

// What the player has of an event's own currency.
std::int32_t ResetCurrencyOf(const IUserCacheReader& player, std::int32_t currencyID);

// The records of each kind of event. Their rows are always there.

// The quests that an event hands out on one of its days.
struct EachEventDailyQuestGroup
{
    std::int32_t day = 0;
    engine::DateTime startTime;                              // when they open
    std::vector<std::pair<std::int32_t, std::int32_t>> list; // place on the day and quest ID

    std::int32_t Pos0QuestID() const; // the day's headline; -1: none
};

// DailyQuest and ActiveDailyQuest
struct EventDailyQuestUserInfo final : EventUserInfo
{
    EventDailyQuestUserInfo(const EventTable& row, const Tarnwick::UserEventData& userData,
                            CorvexSDK::RowList<EventDailyQuestTable> dailyQuests, EventQuestPairGroup quests);

    bool TabNoti() const override;
    bool CheckAnyRewardable(std::int32_t day) const;
    // Day and quest ID of each headline.
    std::vector<std::pair<std::int32_t, std::int32_t>> GetFirstPosQuestID() const;

    engine::OrderedMap<std::int32_t, const QuestTable*> questList;
    engine::OrderedMap<std::int32_t, UserEachQuestData> questUserDataList;
    engine::OrderedMap<std::int32_t, EachEventDailyQuestGroup> dayGroupList; // in the order of their first rows
};

// RelayShop
struct EventRelayShopUserInfo final : EventUserInfo
{
    EventRelayShopUserInfo(const EventTable& row, const Tarnwick::UserEventData& userData,
                           std::shared_ptr<const TargetShopProductDetail> offer)
        : EventUserInfo(row, userData), FocusShop(std::move(offer))
    {
    }

    // The next step costs nothing, or an advert.
    bool TabNoti() const override;
    // The steps that are bought up.
    std::size_t BoughtSteps() const { return FocusShop->NowGroupIndex + (FocusShop->IsSoldOut() ? 1 : 0); }

    std::shared_ptr<const TargetShopProductDetail> FocusShop; // its steps, and the next one to be bought
};

// LuckyDraw
struct EventLuckyDrawUserInfo final : EventUserInfo
{
    EventLuckyDrawUserInfo(const EventTable& row, const Tarnwick::UserEventData& userData,
                           const EventLuckyDrawTable& luckyDraw, const IUserCacheReader& player);

    // A step reward waits, or there are tickets.
    bool TabNoti() const override { return existRewardableItem || ticketCount > 0; }

    const EventLuckyDrawTable& eventLuckyDrawTable;
    UserEventLuckyDrawData userLuckyDrawData;
    bool existRewardableItem;
    std::int32_t ticketCount;
};

// RelayQuest
struct EventRelayQuestUserInfo final : EventUserInfo
{
    EventRelayQuestUserInfo(const EventTable& row, const Tarnwick::UserEventData& userData,
                            const EventRelayQuestTable& relayQuest, const IUserCacheReader& player);

    std::int32_t IntroduceID() const override { return 0; }
    bool TabNoti() const override { return CheckAnyRewardQuest() || CheckCanAdView(); }
    bool CheckAnyRewardQuest() const;
    // Whether an advert pays for the event's currency now.
    bool CheckCanAdView() const;

    const EventRelayQuestTable& eventRelayQuestTable;
    std::vector<UserEachQuestData> questData; // each at its present step
    UserEventRelayQuestData userRelayQuestData;
};

// CurrencyShop
struct EventCurrencyShopUserInfo final : EventUserInfo
{
    EventCurrencyShopUserInfo(const EventTable& row, const Tarnwick::UserEventData& userData,
                              const EventCurrencyShopTable& shop)
        : EventUserInfo(row, userData), eventCurrencyShopTable(shop)
    {
    }

    const EventCurrencyShopTable& eventCurrencyShopTable;
};

// EventStage
struct EventStageUserInfo final : EventUserInfo
{
    EventStageUserInfo(const EventTable& row, const Tarnwick::UserEventData& userData, const EventStageTable& chapter,
                       std::vector<const DungeonTable*> stages)
        : EventUserInfo(row, userData), eventStageTable(chapter), dungeonTables(std::move(stages))
    {
    }

    const EventStageTable& eventStageTable;
    std::vector<const DungeonTable*> dungeonTables;
};

// NormalRoulette
struct EventRouletteInfo final : EventUserInfo
{
    using EventUserInfo::EventUserInfo;
};

// Billiards
struct EventPinballUserInfo final : EventUserInfo
{
    EventPinballUserInfo(const EventTable& row, const Tarnwick::UserEventData& userData,
                         const EventBilliardsTable& billiards)
        : EventUserInfo(row, userData), eventBilliardsTable(billiards)
    {
    }

    const EventBilliardsTable& eventBilliardsTable;
};

// EventPass
struct EventPassUserInfo final : EventUserInfo
{
    EventPassUserInfo(const EventTable& row, const Tarnwick::UserEventData& userData, BattlePassState state)
        : EventUserInfo(row, userData), pass(std::move(state))
    {
    }

    bool TabNoti() const override { return pass.info.Valid && pass.info.CheckAnyCanReward(pass.user); }

    BattlePassState pass; // not valid once the event has ended
};

}
