/*
 * Names the members of the stage, stamina and idle reward messages for the engine's record system.
 * The first namespace covers the requests, the second the responses and the notifications. Each
 * request has a response of the same stem, and each response lists ErrorCode first, while the
 * CNotify messages have none. The lists repeat the order of the structs in StagePackets.h, so both
 * change together.
 */
#include "net/packets/StagePackets.h"

namespace Tarnwick::Packet::C2GSPacketData {

// The name in the string joins group and struct with a plus sign, where C++ has a namespace. It is
// written out by hand, so renaming the struct does not change it.
ENGINE_DESCRIBE(CChargeStaminaRequest, "Tarnwick.Packet.C2GSPacketData+CChargeStaminaRequest")
{
    ENGINE_MEMBERS(IsAdView);
}

ENGINE_DESCRIBE(CStartStageRequest, "Tarnwick.Packet.C2GSPacketData+CStartStageRequest")
{
    ENGINE_MEMBERS(StageID, CharacterID, IsAd);
}

ENGINE_DESCRIBE(CFinishStageRequest, "Tarnwick.Packet.C2GSPacketData+CFinishStageRequest")
{
    // BossChallengeDemaged is spelled as in the struct; the list names real members, so the two
    // spellings have to agree.
    ENGINE_MEMBERS(StageID, StagePlayResultState, PlayTimeSec, ClearWave, ResultGold, CorePassiveInfoList,
                   ModuleInfoList, StageUniqueKey, StageHashCode, MonsterKillInfoList, CountRemainHPPercent,
                   MaxHitCount, InGameItemInfoList, MonsterGroggyInfoList, BossChallengeDemaged);
}

// The request has no fields, yet it needs a description because the header marks it with
// ENGINE_RECORD.
ENGINE_DESCRIBE(CReceiveStageAutoIdleRequest, "Tarnwick.Packet.C2GSPacketData+CReceiveStageAutoIdleRequest") {}

ENGINE_DESCRIBE(CReceiveStageFastIdleRequest, "Tarnwick.Packet.C2GSPacketData+CReceiveStageFastIdleRequest")
{
    ENGINE_MEMBERS(IsAdView);
}

ENGINE_DESCRIBE(CRefreshStageAutoIdleRequest, "Tarnwick.Packet.C2GSPacketData+CRefreshStageAutoIdleRequest")
{
    ENGINE_MEMBERS(IsOpen);
}

ENGINE_DESCRIBE(CResurrectRequest, "Tarnwick.Packet.C2GSPacketData+CResurrectRequest")
{
    ENGINE_MEMBERS(StageID);
}

ENGINE_DESCRIBE(CRewardStageStarMissionRequest, "Tarnwick.Packet.C2GSPacketData+CRewardStageStarMissionRequest")
{
    // The response gives back IsAll but no StageID, so a sender that needs the stage afterwards
    // has to remember it.
    ENGINE_MEMBERS(IsAll, StageID);
}

ENGINE_DESCRIBE(CReleaseUserStageTryRecordRequest, "Tarnwick.Packet.C2GSPacketData+CReleaseUserStageTryRecordRequest")
{
}

ENGINE_DESCRIBE(CCheckStageContinuableRequest, "Tarnwick.Packet.C2GSPacketData+CCheckStageContinuableRequest")
{
    ENGINE_MEMBERS(StageID, UniqueToken);
}

ENGINE_DESCRIBE(CContinueStageRequest, "Tarnwick.Packet.C2GSPacketData+CContinueStageRequest")
{
    ENGINE_MEMBERS(StageID, ContinueCount);
}

}

namespace Tarnwick::Packet::GS2CPacketData {

ENGINE_DESCRIBE(CNotifyStaminaInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyStaminaInfo")
{
    ENGINE_MEMBERS(Stamina, AdViewCount, AdViewTime, UseGemCount, UseGemTime, LastChargeTime);
}

ENGINE_DESCRIBE(CChargeStaminaResponse, "Tarnwick.Packet.GS2CPacketData+CChargeStaminaResponse")
{
    // After ErrorCode come the same fields as in CNotifyStaminaInfo, but AdViewTime and UseGemTime
    // are optional in this struct, so code that reads both messages has to handle both forms.
    ENGINE_MEMBERS(ErrorCode, Stamina, AdViewCount, AdViewTime, UseGemCount, UseGemTime, LastChargeTime);
}

ENGINE_DESCRIBE(CNotifyStageListInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyStageListInfo")
{
    ENGINE_MEMBERS(StageList);
}

ENGINE_DESCRIBE(CStartStageResponse, "Tarnwick.Packet.GS2CPacketData+CStartStageResponse")
{
    ENGINE_MEMBERS(ErrorCode, StageID, EquipList, CoreList, CharacterInfo, GuildLevel);
}

ENGINE_DESCRIBE(CFinishStageResponse, "Tarnwick.Packet.GS2CPacketData+CFinishStageResponse")
{
    // StageID, StagePlayResultState, ClearWave and PlayTimeSec also stand in CFinishStageRequest;
    // the grade, the rewards and the totals exist only on this side.
    ENGINE_MEMBERS(ErrorCode, StageID, StagePlayResultState, ClearGrade, ClearWave, PlayTimeSec, IsFirstClear,
                   IsBestTime, RewardList, TotalPlayCnt, TotalVictoryCnt, PlayStageInfo, NextStageInfo,
                   BossChallengeTotalScore, BossChallengeRoundPrevBestScore, IsNewBossChallengeRoundBestScore);
}

ENGINE_DESCRIBE(CReceiveStageAutoIdleResponse, "Tarnwick.Packet.GS2CPacketData+CReceiveStageAutoIdleResponse")
{
    // The auto and the fast idle response have the same three members but are separate types, so a
    // change to one does not reach the other.
    ENGINE_MEMBERS(ErrorCode, StageIdelInfo, RewardList);
}

ENGINE_DESCRIBE(CReceiveStageFastIdleResponse, "Tarnwick.Packet.GS2CPacketData+CReceiveStageFastIdleResponse")
{
    ENGINE_MEMBERS(ErrorCode, StageIdelInfo, RewardList);
}

ENGINE_DESCRIBE(CNotifyStageIdleInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyStageIdleInfo")
{
    ENGINE_MEMBERS(StageIdelInfo);
}

ENGINE_DESCRIBE(CRefreshStageAutoIdleResponse, "Tarnwick.Packet.GS2CPacketData+CRefreshStageAutoIdleResponse")
{
    ENGINE_MEMBERS(ErrorCode, IsOpen, RewardList);
}

ENGINE_DESCRIBE(CResurrectResponse, "Tarnwick.Packet.GS2CPacketData+CResurrectResponse")
{
    ENGINE_MEMBERS(ErrorCode, UseResurrectionCount);
}

ENGINE_DESCRIBE(CRewardStageStarMissionResponse, "Tarnwick.Packet.GS2CPacketData+CRewardStageStarMissionResponse")
{
    ENGINE_MEMBERS(ErrorCode, IsAll, RewardList);
}

ENGINE_DESCRIBE(CNotifyUserStageTryInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyUserStageTryInfo")
{
    ENGINE_MEMBERS(UniqueToken);
}

ENGINE_DESCRIBE(CReleaseUserStageTryRecordResponse, "Tarnwick.Packet.GS2CPacketData+CReleaseUserStageTryRecordResponse")
{
    ENGINE_MEMBERS(ErrorCode);
}

ENGINE_DESCRIBE(CCheckStageContinuableResponse, "Tarnwick.Packet.GS2CPacketData+CCheckStageContinuableResponse")
{
    // ErrorCode is the whole answer; no stage or token comes back, so the sender has to know which
    // request it belongs to.
    ENGINE_MEMBERS(ErrorCode);
}

ENGINE_DESCRIBE(CContinueStageResponse, "Tarnwick.Packet.GS2CPacketData+CContinueStageResponse")
{
    ENGINE_MEMBERS(ErrorCode);
}

ENGINE_DESCRIBE(CNotifyStageEventAdViewInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyStageEventAdViewInfo")
{
    ENGINE_MEMBERS(StageEventAdViewInfoList);
}

ENGINE_DESCRIBE(CNotifyStageEventDungeonCoinInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyStageEventDungeonCoinInfo")
{
    ENGINE_MEMBERS(Quantity, DailyQuantity, UpdateTime);
}

}
