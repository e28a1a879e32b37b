#pragma once

#include "engine/DateTime.h"
#include "engine/OrderedMap.h"
#include "net/packets/EventRecords.h"

#include <cstdint>

namespace Tarnwick {

struct UserBattlePassData
{
    std::int32_t battlePassID = 0;
    std::int32_t nowValue = 0;
    std::int32_t rewardedStep = 0;
    std::int32_t rewardedGoldStep = 0;
    std::int32_t rewardedPrismStep = 0;
    engine::DateTime lastAdViewTime;
    std::int32_t lastAdCount = 0;
    bool activateGoldPass = false;
    bool activatePrismPass = false;
    std::int32_t bonusRewardedCount = 0; // rewards taken beyond the last step

    // A pass that the server has not reported yet.
    static UserBattlePassData VirtualInitData(std::int32_t passID) { return {.battlePassID = passID}; }
};

struct UserEventData
{
    std::int32_t eventID = 0;
    engine::DateTime startTime;
    engine::DateTime closeTime;
    engine::DateTime endTime;
    engine::DateTime expireTime;
    Shared::EEventState state = Shared::EEventState::None;
};

// The coins of the event dungeons.
struct UserEventDungeonModeData
{
    std::int32_t coinAmount = 0;
    engine::DateTime updateTime;
    std::int32_t harvestAmount = 0; // gained today
};

struct UserEventDungeonAdsData
{
    std::int32_t stageID = 0;
    std::int32_t adViewCount = 0; // on the game day of adViewTime
    engine::DateTime adViewTime;

    std::int32_t GetTodayViewCount() const;
};

struct UserEventRelayQuestData
{
    std::int32_t eventID = 0;
    std::int32_t adViewCount = 0;
    engine::DateTime adViewTime;

    static UserEventRelayQuestData New(std::int32_t eventID) { return {.eventID = eventID}; }
};

struct UserEventLuckyDrawData
{
    std::int32_t eventID = 0;
    std::int32_t drawCount = 0;
    std::int32_t gameCount = 0;
    std::int32_t remainCount = 0; // draws still to run of a multiple draw
};

struct UserRouletteInfoData
{
    std::int32_t EventID = 0;
    engine::OrderedMap<std::int32_t, std::int32_t> LimitSpinCount; // wheel slot to wins that count against its limit
    std::int32_t FreeSpinCount = 0;
    engine::DateTime FreeCoolTime; // when the next free spin is allowed
    std::int32_t AdSpinCount = 0;
    engine::DateTime AdViewTime; // when the next ad spin is allowed
    engine::DateTime UpdateTime; // when the counts start anew

    // Starts a new period; its end stays open until the server names it.
    void Reset();
};

struct ItemETCInfoData
{
    std::int32_t ItemTableID = 0;
    std::int32_t Quantity = 0;
};

}
