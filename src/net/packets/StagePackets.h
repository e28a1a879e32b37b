/*
 * Declares the messages around playing a stage: starting, finishing, continuing and resurrecting,
 * with stamina charges and idle rewards beside them. Requests sit in one namespace, responses and
 * notifications in the other. A stage try is held together by a token, which
 * CNotifyUserStageTryInfo brings and the finish request carries back under another name. Numbers,
 * flags and enums start at zero or false, and the structs check nothing that is written into them.
 */
#pragma once

#include "engine/DateTime.h"
#include "engine/Record.h"
#include "net/packets/CharacterRecords.h"
#include "net/packets/EErrorCode.h"
#include "net/packets/ItemRecords.h"
#include "net/packets/StageRecords.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Tarnwick::Packet::C2GSPacketData {

struct CChargeStaminaRequest
{
    bool IsAdView = false;
};
ENGINE_RECORD(CChargeStaminaRequest);

struct CStartStageRequest
{
    std::int32_t StageID = 0;
    std::int32_t CharacterID = 0;
    bool IsAd = false;
};
ENGINE_RECORD(CStartStageRequest);

struct CFinishStageRequest
{
    std::int32_t StageID = 0;
    // The braces set the enum to zero; without them a fresh request would hold an indeterminate
    // value.
    Shared::EStagePlayResultState StagePlayResultState{};
    std::int32_t PlayTimeSec = 0;
    // One byte, so 0 to 255: 256 stored here would become 0. CFinishStageResponse and CStageInfo
    // hold ClearWave in the same width, so all three have to grow together.
    std::uint8_t ClearWave = 0;
    std::int64_t ResultGold = 0;
    std::vector<Shared::CModuleInfo> CorePassiveInfoList;
    std::vector<Shared::CModuleInfo> ModuleInfoList;
    // The token of the running stage try, from CNotifyUserStageTryInfo.
    std::string StageUniqueKey;
    std::string StageHashCode;
    std::vector<Shared::CMonsterKillInfo> MonsterKillInfoList;
    std::uint8_t CountRemainHPPercent = 0;
    std::int32_t MaxHitCount = 0;
    std::vector<Shared::CInGameItemInfo> InGameItemInfoList;
    std::vector<Shared::CMonsterGroggyInfo> MonsterGroggyInfoList;
    std::int64_t BossChallengeDemaged = 0;
};
ENGINE_RECORD(CFinishStageRequest);

struct CReceiveStageAutoIdleRequest
{
};
ENGINE_RECORD(CReceiveStageAutoIdleRequest);

struct CReceiveStageFastIdleRequest
{
    bool IsAdView = false;
};
ENGINE_RECORD(CReceiveStageFastIdleRequest);

struct CRefreshStageAutoIdleRequest
{
    bool IsOpen = false;
};
ENGINE_RECORD(CRefreshStageAutoIdleRequest);

struct CResurrectRequest
{
    std::int32_t StageID = 0;
};
ENGINE_RECORD(CResurrectRequest);

struct CRewardStageStarMissionRequest
{
    bool IsAll = false;
    std::int32_t StageID = 0;
};
ENGINE_RECORD(CRewardStageStarMissionRequest);

struct CReleaseUserStageTryRecordRequest
{
};
ENGINE_RECORD(CReleaseUserStageTryRecordRequest);

struct CCheckStageContinuableRequest
{
    std::int32_t StageID = 0;
    // Shares its name with the token in CNotifyUserStageTryInfo, while CFinishStageRequest calls
    // its token StageUniqueKey, so search for both names when changing how tokens are handled.
    std::string UniqueToken;
};
ENGINE_RECORD(CCheckStageContinuableRequest);

struct CContinueStageRequest
{
    std::int32_t StageID = 0;
    std::int16_t ContinueCount = 0;
};
ENGINE_RECORD(CContinueStageRequest);

}

namespace Tarnwick::Packet::GS2CPacketData {

struct CNotifyStaminaInfo
{
    std::int32_t Stamina = 0;
    std::uint8_t AdViewCount = 0;
    // A plain DateTime, so this message cannot leave the time out; CChargeStaminaResponse can,
    // with its optionals.
    engine::DateTime AdViewTime;
    std::uint8_t UseGemCount = 0;
    engine::DateTime UseGemTime;
    engine::DateTime LastChargeTime;
};
ENGINE_RECORD(CNotifyStaminaInfo);

struct CChargeStaminaResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int32_t Stamina = 0;
    std::uint8_t AdViewCount = 0;
    // Copying this into CNotifyStaminaInfo needs a test first, since the field there has no empty
    // state.
    std::optional<engine::DateTime> AdViewTime;
    std::uint8_t UseGemCount = 0;
    std::optional<engine::DateTime> UseGemTime;
    engine::DateTime LastChargeTime;
};
ENGINE_RECORD(CChargeStaminaResponse);

struct CNotifyStageListInfo
{
    std::vector<Shared::CStageInfo> StageList;
};
ENGINE_RECORD(CNotifyStageListInfo);

struct CStartStageResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int32_t StageID = 0;
    std::vector<Shared::CItemEquipInfo> EquipList;
    std::vector<Shared::CCoreInfo> CoreList;
    // Optional, so a response that reports an error need not make up a character. Test it before
    // use.
    std::optional<Shared::CCharacterInfo> CharacterInfo;
    std::int16_t GuildLevel = 0;
};
ENGINE_RECORD(CStartStageResponse);

struct CFinishStageResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int32_t StageID = 0;
    Shared::EStagePlayResultState StagePlayResultState{};
    std::uint8_t ClearGrade = 0;
    std::uint8_t ClearWave = 0;
    std::int32_t PlayTimeSec = 0;
    bool IsFirstClear = false;
    bool IsBestTime = false;
    std::vector<Shared::CNotifyItemInfo> RewardList;
    std::int32_t TotalPlayCnt = 0;
    std::int32_t TotalVictoryCnt = 0;
    // Each of the two stages can be absent on its own, for example with PlayStageInfo set and
    // NextStageInfo empty, so test them separately.
    std::optional<Shared::CStageInfo> PlayStageInfo;
    std::optional<Shared::CStageInfo> NextStageInfo;
    std::int64_t BossChallengeTotalScore = 0;
    std::int64_t BossChallengeRoundPrevBestScore = 0;
    // The struct does not work this flag out from the two scores above, so whoever fills the
    // response has to keep the three in agreement.
    bool IsNewBossChallengeRoundBestScore = false;
};
ENGINE_RECORD(CFinishStageResponse);

struct CReceiveStageAutoIdleResponse
{
    Shared::EErrorCode ErrorCode{};
    // Empty is not the same as a CStageIdelInfo with zero counts: the first brings no idle state,
    // the second a state with nothing used.
    std::optional<Shared::CStageIdelInfo> StageIdelInfo;
    std::vector<Shared::CNotifyItemInfo> RewardList;
};
ENGINE_RECORD(CReceiveStageAutoIdleResponse);

struct CReceiveStageFastIdleResponse
{
    Shared::EErrorCode ErrorCode{};
    std::optional<Shared::CStageIdelInfo> StageIdelInfo;
    std::vector<Shared::CNotifyItemInfo> RewardList;
};
ENGINE_RECORD(CReceiveStageFastIdleResponse);

struct CNotifyStageIdleInfo
{
    std::optional<Shared::CStageIdelInfo> StageIdelInfo;
};
ENGINE_RECORD(CNotifyStageIdleInfo);

struct CRefreshStageAutoIdleResponse
{
    Shared::EErrorCode ErrorCode{};
    bool IsOpen = false;
    std::vector<Shared::CNotifyItemInfo> RewardList;
};
ENGINE_RECORD(CRefreshStageAutoIdleResponse);

struct CResurrectResponse
{
    Shared::EErrorCode ErrorCode{};
    std::int32_t UseResurrectionCount = 0;
};
ENGINE_RECORD(CResurrectResponse);

struct CRewardStageStarMissionResponse
{
    Shared::EErrorCode ErrorCode{};
    bool IsAll = false;
    std::vector<Shared::CNotifyItemInfo> RewardList;
};
ENGINE_RECORD(CRewardStageStarMissionResponse);

struct CNotifyUserStageTryInfo
{
    std::string UniqueToken;
};
ENGINE_RECORD(CNotifyUserStageTryInfo);

struct CReleaseUserStageTryRecordResponse
{
    Shared::EErrorCode ErrorCode{};
};
ENGINE_RECORD(CReleaseUserStageTryRecordResponse);

struct CCheckStageContinuableResponse
{
    Shared::EErrorCode ErrorCode{};
};
ENGINE_RECORD(CCheckStageContinuableResponse);

struct CContinueStageResponse
{
    Shared::EErrorCode ErrorCode{};
};
ENGINE_RECORD(CContinueStageResponse);

struct CNotifyStageEventAdViewInfo
{
    std::vector<Shared::CStageEventAdViewInfo> StageEventAdViewInfoList;
};
ENGINE_RECORD(CNotifyStageEventAdViewInfo);

// Quantity and DailyQuantity are independent numbers; nothing here keeps one within the other.
struct CNotifyStageEventDungeonCoinInfo
{
    std::int32_t Quantity = 0;
    std::int32_t DailyQuantity = 0;
    engine::DateTime UpdateTime;
};
ENGINE_RECORD(CNotifyStageEventDungeonCoinInfo);

}
