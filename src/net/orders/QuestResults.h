/*
 * Holds what the server tells about attendance, quests, point steps and battle passes. The records
 * with an Often kind end no order: they name no kind to end, and the fold in CheckMatchedOrder is
 * false for an empty list. The responses name their request and so end it. A response gets its
 * code through NewResult; the attendance and quest ones have factories that do this.
 */
#pragma once

#include "engine/OrderedMap.h"
#include "net/orders/ResultRecord.h"
#include "resources/items/PureItemData.h"
#include "user/records/UserEvents.h"
#include "user/records/UserQuests.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

namespace Tarnwick::Network::OrderListen {

struct CUserOftenAttendance : ResultRecord<EOrderID::OftenAttendance>
{
    engine::OrderedMap<std::int32_t, UserAttendanceData> userAttendanceData;
};

// Only the parts that are there are to be applied.
struct CUserOftenQuest : ResultRecord<EOrderID::OftenUpdateQuest>
{
    // An absent list differs from an empty one: ValidDaily() is false for nullopt but true for an
    // empty vector.
    std::optional<std::vector<UserEachQuestData>> Daily;
    std::optional<std::vector<UserEachQuestData>> Weekly;
    std::optional<std::vector<UserEachQuestData>> Guild;
    std::optional<std::vector<UserEachQuestData>> Achievement;
    std::optional<UserEachQuestData> Guide;

    bool ValidDaily() const { return Daily.has_value(); }
    bool ValidWeekly() const { return Weekly.has_value(); }
    bool ValidGuild() const { return Guild.has_value(); }
    bool ValidAchievement() const { return Achievement.has_value(); }
    bool ValidGuide() const { return Guide.has_value(); }
};

// Here the parts are plain members, so a reader cannot tell a missing one from an empty one; only
// Guide can be absent.
struct CUserOftenEntireQuest : ResultRecord<EOrderID::OftenEntireQuest>
{
    UserRepeatQuestData Daily;
    UserRepeatQuestData Weekly;
    UserRepeatQuestData Guild;
    UserAchievementData Achievement;
    std::optional<UserEachQuestData> Guide;
    engine::OrderedMap<std::int32_t, UserEachQuestData> EventQuest;
    UserProfileQuestData ProfileQuest;
};

struct CUserOftenPointStep : ResultRecord<EOrderID::OftenPointStep>
{
    engine::OrderedMap<std::int32_t, UserPointStepData> Datas;
};

struct CUserOftenBattlePassInfo : ResultRecord<EOrderID::OftenBattlePassInfo>
{
    engine::OrderedMap<std::int32_t, UserBattlePassData> DataList;
};

struct CGetAttendanceRewardResponse
    : ResultRecord<EOrderID::DailyAttendanceRewardResponse, EOrderID::DailyAttendanceRewardRequest>
{
    // NewResult assigns this member by name, so a response made with it needs one called
    // ResponseCode.
    EOrderResponse ResponseCode{};
    // Empty after a Fail that had no data to give; Success always fills it. The member hides the
    // type of the same name, hence the Tarnwick:: before it.
    std::optional<Tarnwick::UserAttendanceData> UserAttendanceData;
    PureItemList ResultGetItems;

    static std::shared_ptr<CGetAttendanceRewardResponse>
    Fail(EOrderResponse reason, const std::optional<Tarnwick::UserAttendanceData>& attendance);
    static std::shared_ptr<CGetAttendanceRewardResponse> Success(PureItemList resultItem,
                                                                 const Tarnwick::UserAttendanceData& attendance);
};

struct CQuestRewardResponse : ResultRecord<EOrderID::QuestRewardResponse, EOrderID::QuestRewardRequest>
{
    EOrderResponse ResponseCode{};
    PureItemList ResultGetItems;
    // Neither Fail nor Success sets it, so it stays 0 unless the caller writes to it afterwards.
    std::int32_t QuestID = 0; // 0: the reward of a point track

    static std::shared_ptr<CQuestRewardResponse> Fail(EOrderResponse reason);
    static std::shared_ptr<CQuestRewardResponse> Success(PureItemList resultRewards);
};

struct CBattlePassAdViewResponse : ResultRecord<EOrderID::BattlePassAdViewResponse, EOrderID::BattlePassAdViewRequest>
{
    EOrderResponse ResponseCode{};
    std::int32_t PassID = 0;
};

struct CBattlePassJumpStepResponse
    : ResultRecord<EOrderID::BattlePassJumpStepResponse, EOrderID::BattlePassJumpStepRequest>
{
    EOrderResponse ResponseCode{};
    std::int32_t PassID = 0;
};

struct CBattlePassRewardResponse : ResultRecord<EOrderID::BattlePassRewardResponse, EOrderID::BattlePassRewardRequest>
{
    EOrderResponse ResponseCode{};
    std::int32_t PassID = 0;
    PureItemList ResultItems;
};

}
