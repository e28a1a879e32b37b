/*
 * Defines the messages for claiming point step, quest, attendance and battle pass rewards and for
 * charging battle pass points. Each request names its target by a 32-bit ID, and its response
 * repeats that ID after the ErrorCode. Reward responses add a list of CNotifyItemInfo, while the
 * CNotify structs carry the progress records from QuestRecords.h.
 */
#pragma once

#include "engine/DateTime.h"
#include "engine/Record.h"
#include "net/packets/EErrorCode.h"
#include "net/packets/ItemRecords.h"
#include "net/packets/QuestRecords.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace Tarnwick::Packet::C2GSPacketData {

struct CRewardPointStepRequest
{
    /* Only the point counter is named; the request has no step number, so the step to reward
       cannot be chosen through it. */
    std::int32_t PointID = 0;
};
ENGINE_RECORD(CRewardPointStepRequest);

struct CRewardQuestRequest
{
    std::int32_t QuestID = 0;
};
ENGINE_RECORD(CRewardQuestRequest);

struct CRewardAttendanceRequest
{
    std::int32_t AttendanceID = 0;
    bool IsAdView = false;
};
ENGINE_RECORD(CRewardAttendanceRequest);

struct CRewardBattlePassRequest
{
    std::int32_t PassID = 0;
    /* Selects between two kinds of claim for one pass, and the response returns the same flag. No
       field names a reward tier or step. */
    bool IsBonus = false;
};
ENGINE_RECORD(CRewardBattlePassRequest);

struct CChargeBattlePassPointRequest
{
    std::int32_t PassID = 0;
    bool IsAdView = false;
};
ENGINE_RECORD(CChargeBattlePassPointRequest);

}

namespace Tarnwick::Packet::GS2CPacketData {

struct CNotifyPointStepListInfo
{
    std::vector<Shared::CPointSetpInfo> PointStepList;
};
ENGINE_RECORD(CNotifyPointStepListInfo);

struct CRewardPointStepResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int32_t PointID = 0;
    std::vector<Shared::CNotifyItemInfo> RewardList;
};
ENGINE_RECORD(CRewardPointStepResponse);

struct CNotifyQuestListInfo
{
    std::vector<Shared::CQuestInfo> QuestList;
    /* Separate times for daily, weekly and guild quests, so one group can be updated without
       moving the other two. */
    engine::DateTime DailyUpdatedTime;
    engine::DateTime WeeklyUpdatedTime;
    engine::DateTime GuildUpdatedTime;
};
ENGINE_RECORD(CNotifyQuestListInfo);

struct CRewardQuestResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int32_t QuestID = 0;
    std::vector<Shared::CNotifyItemInfo> RewardList;
};
ENGINE_RECORD(CRewardQuestResponse);

struct CNotifyAttendanceListInfo
{
    std::vector<Shared::CAttendanceInfo> AttendanceList;
    /* Bare IDs to remove, kept apart from the full records in AttendanceList. Both lists start
       empty. */
    std::vector<std::int32_t> DeleteAttendanceIDList;
};
ENGINE_RECORD(CNotifyAttendanceListInfo);

struct CRewardAttendanceResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int32_t AttendanceID = 0;
    /* May be empty, for instance in a reply that carries only an error, so test it before use and
       take the ID from AttendanceID. */
    std::optional<Shared::CAttendanceInfo> AttendanceInfo;
    std::vector<Shared::CNotifyItemInfo> RewardList;
};
ENGINE_RECORD(CRewardAttendanceResponse);

struct CNotifyBattlePassInfo
{
    std::vector<Shared::CBattlePassInfo> BattlePassList;
};
ENGINE_RECORD(CNotifyBattlePassInfo);

struct CRewardBattlePassResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int32_t PassID = 0;
    bool IsBonus = false;
    std::vector<Shared::CNotifyItemInfo> RewardList;
};
ENGINE_RECORD(CRewardBattlePassResponse);

struct CChargeBattlePassPointResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int32_t PassID = 0;
    /* Repeats the request's flag. The reply holds no new point total; TotalPoint is found in
       CBattlePassInfo, which CNotifyBattlePassInfo carries. */
    bool IsAdView = false;
};
ENGINE_RECORD(CChargeBattlePassPointResponse);

}
