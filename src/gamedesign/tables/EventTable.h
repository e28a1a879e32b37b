#pragma once

#include "gamedesign/tables/EConditionType.h"
#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>

namespace Tarnwick {

ENGINE_ENUM(EUserStateType, std::int32_t, "Tarnwick.EUserStateType", None, All, Newbie, Return);
ENGINE_ENUM(EEventType, std::int32_t, "Tarnwick.EEventType", None, DailyQuest, RelayShop, HeroQuest, CollectQuest,
            ActiveDailyQuest, LuckyDraw, RelayQuest, CurrencyShop, EventStage, EventRoulette, NormalRoulette, Billiards,
            EventPass);

}

// What the client knows of a running event; the server sends when it runs for the player.
struct EventTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(EventTable);

    Tarnwick::EUserStateType userCondition{};
    Tarnwick::EConditionType conditionType{};
    std::int32_t conditionValue = 0;
    Tarnwick::EEventType eventType{};
    std::int32_t eventValue = 0; // the event's own row or group; its table follows from eventType
    std::string activeStartTime; // "yyyy-MM-dd HH:mm", as activeEndTime, which is included
    std::string activeEndTime;
    std::int32_t toCloseDays = 0;
    std::int32_t toEndDays = 0;
    std::int32_t toExpireDays = 0;
    std::int32_t tabOrder = 0; // ascending
    std::string name;
    std::string imageName;
    std::string iconName;
    std::string tabName;
    std::int32_t introduceID = 0; // 0 or less: none
    std::int32_t eventGroupID = 0;
    std::int32_t baseRewardID = 0;
};
ENGINE_RECORD(EventTable);
