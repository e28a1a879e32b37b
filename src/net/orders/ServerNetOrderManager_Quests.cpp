/*
 * Turns quest, attendance, point step and battle pass packets into order results and login data.
 * Two of the answers can belong to more than one order, so their handlers first settle the order,
 * from the refusal if it names one and otherwise from the packet, and then build the matching
 * result type. The notices convert a list once per packet and place it either in the login data or
 * in a result. The quest notice needs two fillers because its two targets are laid out
 * differently.
 */
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/PointTable.h"
#include "net/orders/EventResults.h"
#include "net/orders/PacketHandling.h"
#include "net/orders/QuestResults.h"
#include "net/orders/ShopResults.h"
#include "net/packets/QuestPackets.h"
#include "user/rules/Design.h"

namespace Tarnwick::Network {

using namespace OrderListen;
using Packet::GS2CPacketData::CNotifyQuestListInfo;
using Packet::GS2CPacketData::CRewardPointStepResponse;
using PacketConvert::FromNotifyItemInfo;
using Shared::EErrorCode;

namespace {

// None for a point without a row or whose rewards no order takes.
EOrderID OrderOfPoint(std::int32_t pointID)
{
    // TryFindPoint sets the row, so it may be read only after the call has returned true.
    const PointTable* row = nullptr;
    if (!Design().TryFindPoint(pointID, row))
        return EOrderID::None;
    switch (row->type) {
    // The three quest-like types share one order. A WeeklyQuest point, for example, gives
    // QuestRewardRequest, from which PointReward builds a CQuestRewardResponse.
    case EPointType::DailyQuest:
    case EPointType::WeeklyQuest:
    case EPointType::GuildPoint:
        return EOrderID::QuestRewardRequest;
    case EPointType::HotPackage:
        return EOrderID::ShopPackageProgressRequest;
    case EPointType::EventGamePoint:
        return EOrderID::EventGameProgressRewardRequest;
    // None leads PointReward to its null result, so the handler passes nothing on for such a
    // point.
    default:
        return EOrderID::None;
    }
}

// Picks the result type by order, since one packet answers three orders with different results.
// The cases have to match the orders that OrderOfPoint returns and those the handler offers to
// RefusedOrder; an order known there but not here would end in the default and yield null.
std::shared_ptr<IOrderData> PointReward(const AnswerRule& rule, const CRewardPointStepResponse& answer, EOrderID order)
{
    switch (order) {
    case EOrderID::QuestRewardRequest:
        return ResultOf<CQuestRewardResponse>(rule, answer, [](const auto& reward, auto& result) {
            result.ResultGetItems = FromNotifyItemInfo(reward.RewardList);
        });
    case EOrderID::ShopPackageProgressRequest:
        return ResultOf<CShopPackageProgressRewardResponse>(rule, answer, [](const auto& reward, auto& result) {
            result.Results = FromNotifyItemInfo(reward.RewardList);
        });
    case EOrderID::EventGameProgressRewardRequest:
        return ResultOf<CEventGameProgressRewardResponse>(rule, answer, [](const auto& reward, auto& result) {
            // Unlike the other two, this result also names the point that was rewarded.
            result.PointID = reward.PointID;
            result.ResultItems = FromNotifyItemInfo(reward.RewardList);
        });
    default:
        return nullptr;
    }
}

// Login counterpart of FillQuests. Both split the same list, so a new kind of quest has to be
// added to both.
void GatherQuests(const CNotifyQuestListInfo& notice, UserCacheInitData& data)
{
    const auto quests = PacketConvert::FromQuestList(notice.QuestList);
    // Daily, weekly and guild quests are each stored with their own update time. The guide quest
    // is optional in the converted list, and a list without one leaves a default UserEachQuestData
    // here. Designated initializers must stay in the order in which the members are declared.
    data.quest = {.dailyQuest = {notice.DailyUpdatedTime, quests.daily},
                  .weeklyQuest = {notice.WeeklyUpdatedTime, quests.weekly},
                  .guildQuest = {notice.GuildUpdatedTime, quests.guild},
                  .achivement = {quests.achievement},
                  .guideQuest = quests.guide.value_or(UserEachQuestData()),
                  .profileQuest = {quests.profile}};
    // Event quests sit beside the quest section of the login data, not inside it.
    data.eventQuest = quests.eventQuest;
}

void FillQuests(const CNotifyQuestListInfo& notice, CUserOftenEntireQuest& result)
{
    const auto quests = PacketConvert::FromQuestList(notice.QuestList);
    result.Daily = {notice.DailyUpdatedTime, quests.daily};
    result.Weekly = {notice.WeeklyUpdatedTime, quests.weekly};
    result.Guild = {notice.GuildUpdatedTime, quests.guild};
    result.Achievement = {quests.achievement};
    // Handed over without a default, unlike in GatherQuests.
    result.Guide = quests.guide;
    result.EventQuest = quests.eventQuest;
    result.ProfileQuest = {quests.profile};
}

}

void ServerNetOrderManager::SubscribeQuests()
{
    Handle("OnRewardPointStepResponse", m_serverNet.RewardPointStepResponseEventHandler, [this](const auto& answer) {
        const AnswerRule rule{.releasesNotices = true};
        // This code says nothing about a particular order, so it is reported with a null result
        // before any order is looked for.
        if (answer.ErrorCode == EErrorCode::COMMON_ANOTHER_DEVICE_LOGINED)
            return ReceiveAnswer(rule, answer.ErrorCode, nullptr);
        // The candidates are the three orders that share this answer. If one is named, it takes
        // precedence over the point's row.
        const auto refused =
            RefusedOrder(answer.ErrorCode, {EOrderID::QuestRewardRequest, EOrderID::ShopPackageProgressRequest,
                                            EOrderID::EventGameProgressRewardRequest});
        // A null result skips ReceiveAnswer altogether, as with a successful answer for a point
        // whose type has no reward order.
        if (const auto result = PointReward(rule, answer, refused ? *refused : OrderOfPoint(answer.PointID)))
            ReceiveAnswer(rule, answer.ErrorCode, result);
    });
    // An already taken reward and an unmet condition both become QUEST_NOT_REWARDABLE, so the
    // response code does not tell them apart.
    HandleAnswer<CQuestRewardResponse>(
        "OnRewardQuestResponse", m_serverNet.RewardQuestResponseEventHandler,
        {.failures = {{EErrorCode::QUEST_NOT_FOUND_QUEST, EOrderResponse::QUEST_TARGET_NOT_EXIST},
                      {EErrorCode::QUEST_ALREADY_GET_QUEST_REWARD, EOrderResponse::QUEST_NOT_REWARDABLE},
                      {EErrorCode::QUEST_NOT_ENOUGH_CONDITION_COUNT, EOrderResponse::QUEST_NOT_REWARDABLE},
                      {EErrorCode::GUILD_QUEST_NOT_EXIST_GUILD, EOrderResponse::GUILD_QUEST_NOT_EXIST}},
         .releasesNotices = true},
        [](const auto& answer, auto& result) {
            result.ResultGetItems = FromNotifyItemInfo(answer.RewardList);
            result.QuestID = answer.QuestID;
        });
    HandleAnswer<CGetAttendanceRewardResponse>(
        "OnDailyAttendanceRewardResponse", m_serverNet.RewardAttendanceResponseEventHandler,
        {.failures = {{EErrorCode::ATTENDANCE_NOT_FOUND_ATTENDANCE, EOrderResponse::ATTENDANCE_FAIL_NOT_EXIST},
                      {EErrorCode::ATTENDANCE_ALREADY_GET_REWARD, EOrderResponse::ATTENDANCE_ALREADY_GET_REWARD}},
         .releasesNotices = true},
        [](const auto& answer, auto& result) {
            // AttendanceInfo has to be present to build the state, so it is taken through Needed
            // together with the field's name.
            result.UserAttendanceData =
                PacketConvert::FromAttendanceData(Needed(answer.AttendanceInfo, "AttendanceInfo"));
            result.ResultGetItems = FromNotifyItemInfo(answer.RewardList);
        });
    Handle(
        "OnBattlePassPointUpResponse", m_serverNet.ChargeBattlePassPointResponseEventHandler,
        [this](const auto& answer) {
            // Not const, because the jump step branch below adds one more failure before using it.
            AnswerRule rule{
                .failures = {
                    {EErrorCode::BATTLEPASS_CLOSETIME_OVER, EOrderResponse::BATTLEPASS_CLOSETIME_OVER},
                    {EErrorCode::BATTLEPASS_USED_MAX_AD_VIEW_COUNT, EOrderResponse::BATTLEPASS_USED_MAX_AD_VIEW_COUNT},
                    {EErrorCode::BATTLEPASS_REMAIN_AD_VIEW_COOLTIME,
                     EOrderResponse::BATTLEPASS_REMAIN_AD_VIEW_COOLTIME},
                    {EErrorCode::BATTLEPASS_ALREADY_MAX_STEP, EOrderResponse::BATTLEPASS_ALREADY_MAX_STEP}}};
            // Generic, so that one filler serves both result types; each of them has a PassID.
            const auto fill = [](const auto& charge, auto& result) { result.PassID = charge.PassID; };
            const auto refused = RefusedOrder(answer.ErrorCode,
                                              {EOrderID::BattlePassAdViewRequest, EOrderID::BattlePassJumpStepRequest});
            // A refused order decides alone, and the packet's flag counts only without one. With
            // BattlePassJumpStepRequest refused, the comparison is false and the jump step branch
            // runs whatever IsAdView says.
            if (refused ? refused == EOrderID::BattlePassAdViewRequest : answer.IsAdView) {
                ReceiveAnswer(rule, answer.ErrorCode, ResultOf<CBattlePassAdViewResponse>(rule, answer, fill));
                return;
            }
            // Added after the ad branch has returned, so a lack of cost is translated for the jump
            // step alone.
            rule.failures.emplace_back(EErrorCode::COMMON_NOT_ENOUGH_COST, EOrderResponse::CONSUME_NOT_ENOUGH);
            ReceiveAnswer(rule, answer.ErrorCode, ResultOf<CBattlePassJumpStepResponse>(rule, answer, fill));
        });
    HandleAnswer<CBattlePassRewardResponse>(
        "OnBattlePassRewardResponse", m_serverNet.RewardBattlePassResponseEventHandler,
        {.failures = {{EErrorCode::BATTLEPASS_NOT_EXIST_REWARD, EOrderResponse::BATTLEPASS_NOT_EXIST_REWARD},
                      {EErrorCode::BATTLEPASS_ALREADY_GET_MAX_BONUS_COUNT,
                       EOrderResponse::BATTLEPASS_ALREADY_GET_MAX_BONUS_COUNT},
                      {EErrorCode::BATTLEPASS_NOT_ENOUGH_BONUS_POINT,
                       EOrderResponse::BATTLEPASS_NOT_ENOUGH_BONUS_POINT}}},
        [](const auto& answer, auto& result) {
            result.PassID = answer.PassID;
            result.ResultItems = FromNotifyItemInfo(answer.RewardList);
        });

    // One converter serves both targets, and the two member pointers say where its value goes in
    // the login data and in the result.
    HandleSection(
        "OnOftenAttendance", m_serverNet.NotifyAttendanceInfoEventHandler,
        [](const auto& notice) { return PacketConvert::FromAttendanceList(notice.AttendanceList); },
        &UserCacheInitData::attendanceData, &CUserOftenAttendance::userAttendanceData);
    Handle("OnOftenQuest", m_serverNet.NotifyQuestInfoEventHandler, [this](const auto& notice) {
        engine::Log::Information(
            engine::Format("OnOftenQuest day : {0}     week : {1}", notice.DailyUpdatedTime, notice.WeeklyUpdatedTime));
        // Both fillers receive the whole notice, because the update times lie outside the quest
        // list.
        ReceiveNotice<CUserOftenEntireQuest>(notice, GatherQuests, FillQuests);
    });
    HandleSection(
        "OnOftenNotPointStep", m_serverNet.NotifyPointStepInfoEventHandler,
        [](const auto& notice) { return PacketConvert::FromPointStepList(notice.PointStepList); },
        &UserCacheInitData::pointStepData, &CUserOftenPointStep::Datas);
    HandleSection(
        "OnOftenBattlePass", m_serverNet.NotifyBattlePassInfoEventHandler,
        [](const auto& notice) { return PacketConvert::FromBattlePass(notice.BattlePassList); },
        &UserCacheInitData::battlePassData, &CUserOftenBattlePassInfo::DataList);
}

}
