/*
 * Turns stage, idle reward and stamina packets into order results and login data. Entering and
 * finishing a stage look up the stage's row in the design tables, because the packet gives just an
 * ID while the results need group and step. A finish answer becomes one of several results
 * depending on its error code and on how the stage ended. Idle and stamina states are built by
 * small helpers that answers and notices share, so both paths read the fields alike.
 */
#include "engine/Error.h"
#include "net/orders/IOrderResponseListener.h"
#include "net/orders/PacketHandling.h"
#include "net/orders/StageResults.h"
#include "net/orders/convert/KnownLevels.h"
#include "net/packets/StagePackets.h"
#include "user/rules/Design.h"

namespace Tarnwick::Network {

using namespace OrderListen;
using Packet::GS2CPacketData::CFinishStageResponse;
using Packet::GS2CPacketData::CStartStageResponse;
using Shared::EErrorCode;

namespace {

// Can still turn the answer into a failure: for a stage without a row it overwrites the response
// code and leaves the other fields unset.
void FillEnteredStage(const CStartStageResponse& answer, CEnterStageResponse& result)
{
    const DungeonTable* row = nullptr;
    if (!Design().TryFindDungeon(answer.StageID, row)) {
        result.ResponseCode = EOrderResponse::DUNGEON_NOT_EXIST;
        return;
    }
    // Taken after the row check, so an unknown stage is reported as such even if the character is
    // missing too.
    const Shared::CCharacterInfo& character = Needed(answer.CharacterInfo, "CharacterInfo");
    result.dungeonType = row->type;
    result.groupLv = row->groupLevel;
    result.stepLv = row->stepLevel;
    result.characterID = character.CharacterID;
    // The level is passed through KnownCharacterLevel with the character's ID, not copied straight
    // from the packet.
    result.characterLevel = PacketConvert::KnownCharacterLevel(character.CharacterID, character.Level);
    result.guildLevel = answer.GuildLevel;
    result.equips = PacketConvert::FromItemEquipListInfo(answer.EquipList);
    result.cores = PacketConvert::FromCoreList(answer.CoreList);
}

// EndedStage calls this for victory and defeat alone, so anything that is not a victory counts as
// a defeat here.
std::shared_ptr<IOrderData> PlayedStage(const CFinishStageResponse& answer)
{
    const bool isVictory = answer.StagePlayResultState == Shared::EStagePlayResultState::Victory;
    const DungeonTable* row = nullptr;
    // Entering an unknown stage gives a failure response, but here it is an error, since the
    // result cannot be built without the row.
    if (!Design().TryFindDungeon(answer.StageID, row))
        throw engine::Error("The server's answer names a stage without a row");

    auto result = NewResult<CCompleteStageResponse>(isVictory ? EOrderResponse::DUNGEON_COMPLETE_VICTORY
                                                              : EOrderResponse::DUNGEON_COMPLETE_DEFEAT);
    // Wave and grade exclude each other: a victory reports grade and wave 0, a defeat reports wave
    // and grade 0. A defeat with ClearWave 7 gives WaveStep 7, ClearGrade 0, and both
    // isFirstComepleted and isBest false, whatever the packet's flags say. Rewards, play time and
    // counts are taken over in either case.
    result->EndResultInfo = {.GroupLv = row->groupLevel,
                             .StepLv = row->stepLevel,
                             .WaveStep = isVictory ? 0 : answer.ClearWave,
                             .ClearGrade = isVictory ? answer.ClearGrade : 0,
                             .Rewards = PacketConvert::FromNotifyItemInfo(answer.RewardList),
                             .PlayTimeSec = answer.PlayTimeSec,
                             .playStageCnt = answer.TotalPlayCnt,
                             .victoryCnt = answer.TotalVictoryCnt,
                             .isFirstComepleted = isVictory && answer.IsFirstClear,
                             .isBest = isVictory && answer.IsBestTime};
    // One conversion yields the dungeon type and its state, and std::tie assigns the two halves to
    // separate members.
    std::tie(result->PlayUpdateDungeonType, result->PlayUpdateDungeon) =
        PacketConvert::FromStageInfo(Needed(answer.PlayStageInfo, "PlayStageInfo"));
    // A play count of 0 means there is no played state to update, so the state is dropped while
    // the type stays. The direct access to PlayStageInfo relies on Needed above having found it.
    if (answer.PlayStageInfo->PlayCount == 0)
        result->PlayUpdateDungeon.reset();
    // A defeat opens nothing, so OpenDungeon stays as it was created. Only the state is used here;
    // the type that comes with it is ignored.
    if (isVictory)
        result->OpenDungeon = PacketConvert::FromStageInfo(answer.NextStageInfo).second;
    return result;
}

// Null for an answer that does not say how the stage ended.
std::shared_ptr<IOrderData> EndedStage(const AnswerRule& rule, const CFinishStageResponse& answer)
{
    // Checked before the play state, so a failed answer is never read as a victory or defeat, and
    // its response comes from the rule.
    if (answer.ErrorCode != EErrorCode::SUCCESS)
        return NewResult<CCompleteStageResponse>(rule.ResponseTo(answer.ErrorCode));
    switch (answer.StagePlayResultState) {
    case Shared::EStagePlayResultState::Surrender:
        // Giving up has a result type of its own and takes no data from the packet, so a surrender
        // needs no design row.
        return std::make_shared<CGiveUpStageNoticeResponse>();
    case Shared::EStagePlayResultState::Victory:
    case Shared::EStagePlayResultState::Defeat:
        return PlayedStage(answer);
    default:
        return nullptr;
    }
}

UserStageIdleSimpleState NormalState(const std::optional<Shared::CStageIdelInfo>& info)
{
    // The whole optional info goes through Needed, because there is no start time to fall back on.
    return {.StartTime = Needed(info, "StageIdelInfo").AutoIdleStartTime};
}

UserStageIdleRapidState RapidState(const std::optional<Shared::CStageIdelInfo>& info)
{
    const Shared::CStageIdelInfo& state = Needed(info, "StageIdelInfo");
    // Ads and stamina are counted separately, each with its last time and its count. IsNotFree
    // takes IsUsedFree unchanged: once the free use is spent, the next one is no longer free.
    return {.LastAdsTime = state.AdViewTime,
            .LastAdsDayCount = state.AdViewCount,
            .LastConsumeTime = state.UseStaminaTime,
            .LastConsumeCount = state.UseStaminaCount,
            .IsNotFree = state.IsUsedFree};
}

template <EStageIdleAction Action>
void FillIdleReward(const auto& answer, CUserStageIdleResponse& result)
{
    // The action is a template argument because the normal and the rapid reward give the same
    // result type; it is what tells a listener which of the two was taken.
    result.SuccessAction = Action;
    result.updateNormalState = NormalState(answer.StageIdelInfo);
    result.updateRapidState = RapidState(answer.StageIdelInfo);
    result.ResultGetItems = PacketConvert::FromNotifyItemInfo(answer.RewardList);
}

// Without a time, that kind of charge was never used.
RawStaminaState StaminaOf(const auto& packet)
{
    // Serves both the charge answer and the stamina notice. Wrapping a time in std::optional
    // accepts either form of the field: a plain time gets wrapped, while an optional one stays a
    // single optional. An empty one becomes a default DateTime, so the later code always has a
    // value to compute with.
    return {.LastValue = packet.Stamina,
            .LastTime = packet.LastChargeTime,
            .LastAdTime = std::optional(packet.AdViewTime).value_or(engine::DateTime()),
            .LastAdTimeCount = packet.AdViewCount,
            .LastGemTime = std::optional(packet.UseGemTime).value_or(engine::DateTime()),
            .LastGemCount = packet.UseGemCount};
}

}

void ServerNetOrderManager::SubscribeStages()
{
    // STAGE_NOT_OPENED_STAGE means an unmet condition here, but the finish and continue checks
    // below translate the same code to DUNGEON_NOT_ENOUGH_LEVEL. That is why the lists are
    // separate.
    HandleAnswer<CEnterStageResponse>(
        "OnEnterStageResponse", m_serverNet.StartStageResponseEventHandler,
        {.failures = {{EErrorCode::COMMON_NOT_ENOUGH_COST, EOrderResponse::CONSUME_NOT_ENOUGH},
                      {EErrorCode::STAGE_NOT_OPENED_STAGE, EOrderResponse::DUNGEON_NOT_CONDITION},
                      {EErrorCode::STAGEEVENTMODE_CANNOT_PLAYTIME, EOrderResponse::EVENT_DUNGEON_CAN_NOT_PLAYTIME},
                      {EErrorCode::STAGEEVENTMODE_ADVIEWCOUNT_OVER, EOrderResponse::EVENT_DUNGEON_AD_VIEW_COUNT_OVER},
                      {EErrorCode::STAGEEVENTMODE_ADVIEW_COOLTIME, EOrderResponse::EVENT_DUNGEON_AD_VIEW_COOLTIME}},
         .releasesNotices = true},
        FillEnteredStage);
    HandleAnswer<CResurrectionResponse>("OnResurrectionResponse", m_serverNet.ResurrectResponseEventHandler,
                                        {.releasesNotices = true});
    HandleAnswer<CStageStarRewardResponse>(
        "OnRewardStageStarMissionResponse", m_serverNet.RewardStageStarMissionResponseEventHandler,
        {.releasesNotices = true}, [](const auto& answer, auto& result) {
            result.IsAll = answer.IsAll;
            result.ResultItems = PacketConvert::FromNotifyItemInfo(answer.RewardList);
        });
    // Shared by the finish answer and the continuable check, which fail for the same reasons.
    const FailureCodes endedTry = {
        {EErrorCode::STAGE_NOT_OPENED_STAGE, EOrderResponse::DUNGEON_NOT_ENOUGH_LEVEL},
        {EErrorCode::STAGE_NO_TRY_RECORD, EOrderResponse::STAGE_NO_TRY_RECORD},
        {EErrorCode::STAGE_NOT_MATCHED_SAVE_RECORD, EOrderResponse::STAGE_NOT_MATCHED_SAVE_RECORD}};
    // endedTry is captured by copy, since the handler runs after this function has returned and a
    // reference would then dangle.
    Handle("OnCompleteStageResponse", m_serverNet.FinishStageResponseEventHandler,
           [this, endedTry](const auto& answer) {
               const AnswerRule rule{.failures = endedTry, .releasesNotices = true};
               // The same rule goes to both calls, so the result's response and the handling of
               // the answer agree. EndedStage may return null, and the answer is reported even
               // then.
               ReceiveAnswer(rule, answer.ErrorCode, EndedStage(rule, answer));
           });
    // This answer and the next one switch knowsOtherDevice off, unlike the other answers
    // subscribed here.
    HandleAnswer<CCheckStageContinuableResponse>("OnStageContinuableResponse",
                                                 m_serverNet.CheckStageContinuableResponseEventHandler,
                                                 {.failures = endedTry, .knowsOtherDevice = false});
    HandleAnswer<CContinueStageResponse>("OnContinueStageResponse", m_serverNet.ContinueStageResponseEventHandler,
                                         {.knowsOtherDevice = false});

    HandleAnswer<CRefreshStageIdle>("OnRefreshStageIdle", m_serverNet.RefreshStageAutoIdleResponseEventHandler,
                                    {.releasesNotices = true}, [](const auto& answer, auto& result) {
                                        result.IsOpenCase = answer.IsOpen;
                                        result.ExpectedRewards = PacketConvert::FromNotifyItemInfo(answer.RewardList);
                                    });
    HandleAnswer<CUserStageIdleResponse>(
        "OnRewardStageIdleResponse", m_serverNet.ReceiveStageAutoIdleResponseEventHandler, {.releasesNotices = true},
        [](const auto& answer, auto& result) { FillIdleReward<EStageIdleAction::GetNormal>(answer, result); });
    // A used up ad count and a used up stamina count both become STAGEIDLE_RAPID_COUNT_OVER; the
    // ad cooldown keeps a response of its own.
    HandleAnswer<CUserStageIdleResponse>(
        "OnRewardStageIdleRapidResponse", m_serverNet.ReceiveStageFastIdleResponseEventHandler,
        {.failures = {{EErrorCode::COMMON_NOT_ENOUGH_COST, EOrderResponse::STAGEIDLE_RAPID_CONSUME_NOT_ENOUGH},
                      {EErrorCode::STAGEIDLE_USED_AD_VIEW_MAX_COUNT, EOrderResponse::STAGEIDLE_RAPID_COUNT_OVER},
                      {EErrorCode::STAGEIDLE_USED_USE_STAMINA_MAX_COUNT, EOrderResponse::STAGEIDLE_RAPID_COUNT_OVER},
                      {EErrorCode::STAGEIDLE_REMAIN_AD_VIEW_COOLTIME,
                       EOrderResponse::STAGEIDLE_RAPID_NOT_ENOUGH_ADTIME}},
         .releasesNotices = true},
        [](const auto& answer, auto& result) { FillIdleReward<EStageIdleAction::GetRapidConsume>(answer, result); });
    // Reuses the result type of the two reward answers.
    HandleNotice<CUserStageIdleResponse>(
        "OnOftenStageIdle", m_serverNet.NotifyStageIdleInfoEventHandler,
        [](const auto& notice, UserCacheInitData& data) {
            data.stageIdleSimpleState = NormalState(notice.StageIdelInfo);
            data.stageIdleRapidState = RapidState(notice.StageIdelInfo);
        },
        [](const auto& notice, auto& result) {
            // A notice has no error code to derive a response from, so it is set by hand.
            // OftenStageIdle marks the result as a plain state update, and no items are filled in.
            result.ResponseCode = EOrderResponse::Success;
            result.SuccessAction = EStageIdleAction::OftenStageIdle;
            result.updateNormalState = NormalState(notice.StageIdelInfo);
            result.updateRapidState = RapidState(notice.StageIdelInfo);
        });

    // The purchase limit and the ad limit share the daily limit response, while success has its
    // own code in place of the general one.
    HandleAnswer<CChargeStaminaResponse>(
        "OnChargeStaminaResponse", m_serverNet.ChargeStaminaResponseEventHandler,
        {.success = EOrderResponse::STAMINACHARGE_SUCCESS,
         .failures = {{EErrorCode::COMMON_NOT_ENOUGH_COST, EOrderResponse::CONSUME_NOT_ENOUGH},
                      {EErrorCode::STAMINA_PURCHASE_COUNT_OVER, EOrderResponse::STAMINACHARGE_FAIL_DAILYLIMIT},
                      {EErrorCode::STAMINA_VIEW_ADS_COUNT_OVER, EOrderResponse::STAMINACHARGE_FAIL_DAILYLIMIT},
                      {EErrorCode::STAMINA_VIEW_ADS_REMAIN_INTERVAL,
                       EOrderResponse::STAMINACHARGE_FAIL_NOT_ENOUGH_ADTIME}},
         .releasesNotices = true},
        [](const auto& answer, auto& result) { result.updateState = StaminaOf(answer); });
    // Login data receives the full state with the ad and gem counters; the result carries just the
    // charge time and the value.
    HandleNotice<CUserOftenStamina>(
        "OnOftenStamina", m_serverNet.NotifyStaminaInfoEventHandler,
        [](const auto& notice, UserCacheInitData& data) { data.staminaState = StaminaOf(notice); },
        [](const auto& notice, auto& result) {
            result.lastTime = notice.LastChargeTime;
            result.lastValue = notice.Stamina;
        });

    HandleNotice<CUserOftenStageInfo>(
        "OnOftenNotStageInfoList", m_serverNet.NotifyStageListInfoEventHandler,
        [](const auto& notice, UserCacheInitData& data) {
            // The targets must stand in the order in which FromStageInfoList returns its parts,
            // and the list in the result filler below must follow the same order. With a single
            // argument, std::tuple_cat turns any tuple-like value into a std::tuple, which
            // std::tie can be assigned from.
            std::tie(data.mainStageData, data.hardModeStageData, data.eventStageData, data.goldRushStageData,
                     data.defenseStageData, data.candyDropStageData) =
                std::tuple_cat(PacketConvert::FromStageInfoList(notice.StageList));
        },
        [](const auto& notice, auto& result) {
            std::tie(result.mainData, result.hardModeData, result.eventStageData, result.goldRushData,
                     result.defenceData, result.candyDropData) =
                std::tuple_cat(PacketConvert::FromStageInfoList(notice.StageList));
        });
    Handle("OnUserStageTryInfoResponse", m_serverNet.NotifyUserStageTryInfoEventHandler, [this](const auto& notice) {
        // The token goes straight to the listener instead of into a result, and without a listener
        // it is dropped.
        if (m_listener != nullptr)
            m_listener->KeepStageTry(notice.UniqueToken);
    });
}

}
