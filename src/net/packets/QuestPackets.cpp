/*
 * Supplies the name strings and member lists for the point step, quest, attendance and battle pass
 * messages of QuestPackets.h. Each list follows its struct's declaration order, and the responses
 * put ErrorCode first, followed by the ID that their request carried.
 */
#include "net/packets/QuestPackets.h"

namespace Tarnwick::Packet::C2GSPacketData {

ENGINE_DESCRIBE(CRewardPointStepRequest, "Tarnwick.Packet.C2GSPacketData+CRewardPointStepRequest")
{
    ENGINE_MEMBERS(PointID);
}

ENGINE_DESCRIBE(CRewardQuestRequest, "Tarnwick.Packet.C2GSPacketData+CRewardQuestRequest")
{
    ENGINE_MEMBERS(QuestID);
}

ENGINE_DESCRIBE(CRewardAttendanceRequest, "Tarnwick.Packet.C2GSPacketData+CRewardAttendanceRequest")
{
    ENGINE_MEMBERS(AttendanceID, IsAdView);
}

ENGINE_DESCRIBE(CRewardBattlePassRequest, "Tarnwick.Packet.C2GSPacketData+CRewardBattlePassRequest")
{
    ENGINE_MEMBERS(PassID, IsBonus);
}

ENGINE_DESCRIBE(CChargeBattlePassPointRequest, "Tarnwick.Packet.C2GSPacketData+CChargeBattlePassPointRequest")
{
    // Uses IsAdView where the reward request for the same PassID uses IsBonus, so the two requests
    // have different second members despite their like shape.
    ENGINE_MEMBERS(PassID, IsAdView);
}

}

namespace Tarnwick::Packet::GS2CPacketData {

ENGINE_DESCRIBE(CNotifyPointStepListInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyPointStepListInfo")
{
    // The list is spelled PointStepList, while its element type is CPointSetpInfo; both spellings
    // are in use and must be kept apart.
    ENGINE_MEMBERS(PointStepList);
}

ENGINE_DESCRIBE(CRewardPointStepResponse, "Tarnwick.Packet.GS2CPacketData+CRewardPointStepResponse")
{
    ENGINE_MEMBERS(ErrorCode, PointID, RewardList);
}

ENGINE_DESCRIBE(CNotifyQuestListInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyQuestListInfo")
{
    // The three times belong to the message as a whole and are not stored in each quest, so the
    // quest records alone do not show them.
    ENGINE_MEMBERS(QuestList, DailyUpdatedTime, WeeklyUpdatedTime, GuildUpdatedTime);
}

ENGINE_DESCRIBE(CRewardQuestResponse, "Tarnwick.Packet.GS2CPacketData+CRewardQuestResponse")
{
    ENGINE_MEMBERS(ErrorCode, QuestID, RewardList);
}

ENGINE_DESCRIBE(CNotifyAttendanceListInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyAttendanceListInfo")
{
    ENGINE_MEMBERS(AttendanceList, DeleteAttendanceIDList);
}

ENGINE_DESCRIBE(CRewardAttendanceResponse, "Tarnwick.Packet.GS2CPacketData+CRewardAttendanceResponse")
{
    // AttendanceID is described separately from AttendanceInfo, because the latter is optional and
    // the ID must be readable without it.
    ENGINE_MEMBERS(ErrorCode, AttendanceID, AttendanceInfo, RewardList);
}

ENGINE_DESCRIBE(CNotifyBattlePassInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyBattlePassInfo")
{
    ENGINE_MEMBERS(BattlePassList);
}

ENGINE_DESCRIBE(CRewardBattlePassResponse, "Tarnwick.Packet.GS2CPacketData+CRewardBattlePassResponse")
{
    // PassID and IsBonus repeat the request's fields, so a reply can be matched to what was asked
    // without extra state.
    ENGINE_MEMBERS(ErrorCode, PassID, IsBonus, RewardList);
}

ENGINE_DESCRIBE(CChargeBattlePassPointResponse, "Tarnwick.Packet.GS2CPacketData+CChargeBattlePassPointResponse")
{
    ENGINE_MEMBERS(ErrorCode, PassID, IsAdView);
}

}
