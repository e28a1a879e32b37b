/*
 * Takes a battle from the request to enter it, through its result, to the return to the lobby.
 * EnterStage and CompleteDungeon queue orders, and the Response methods act on the answers, which
 * may come after the battle has been left. So m_completedBattle remembers which battle was
 * reported, and MaybeBattle compares it with m_runningBattle before a battle is touched. An
 * accepted result is written to the player's state first, then handed to the lobby's cache, then
 * shown. If its battle is gone, an accepted answer to a repeated report reopens the lobby instead.
 */
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/state/BattleCache.h"
#include "engine/text/Format.h"
#include "lobby/core/OutGameManager.h"
#include "master/GameMaster.h"
#include "master/UnreportedBattle.h"
#include "modes/IGameMasterSlaveInGame.h"
#include "modes/records/BattleResults.h"
#include "modes/records/CompleteDungeonDesc.h"
#include "net/orders/StageOrders.h"
#include "net/orders/StageResults.h"
#include "screens/widgets/WidgetParts.h"
#include "services/IAdJustHandler.h"
#include "services/store/ILocalDB.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserCacheWriter.h"

namespace Tarnwick {

namespace {

using DungeonType = DungeonTable::DungeonType;
using EMonsterType = MonsterActorTable::EMonsterType;

constexpr std::int32_t ReviewStep = 5; // the first clear of this step of a chapter asks for a review
constexpr std::int32_t CandyIDs[] = {ConsumeItemRecord::EVENTSTAGE_CANDY_ITEM_ID_1,
                                     ConsumeItemRecord::EVENTSTAGE_CANDY_ITEM_ID_2, ConsumeItemRecord::CANDY_ITEM_ID};

// A completed stage is answered with a code of its own for victory or defeat, not with Success.
bool IsVictory(const Listen::CCompleteStageResponse& result)
{
    return result.ResponseCode == EOrderResponse::DUNGEON_COMPLETE_VICTORY;
}

// Decides which result screen a victory gets. EventStage is not among these and is shown like a
// main stage.
bool IsEventMode(DungeonType type)
{
    return type == DungeonType::BossChallenge || type == DungeonType::Defence || type == DungeonType::GoldRush ||
           type == DungeonType::CandyDrop;
}

LobbySubUI LobbyScreenOf(DungeonType type)
{
    switch (type) {
    case DungeonType::BossChallenge:
        return LobbySubUI::BossChallengeMode;
    case DungeonType::Defence:
    case DungeonType::GoldRush:
        return LobbySubUI::EventDungeonMode;
    case DungeonType::HardStage:
        return LobbySubUI::HardMode;
    // Types without a case here, CandyDrop among them, return to the stage screen.
    default:
        return LobbySubUI::Stage;
    }
}

// The stars of that stage's record; none without one.
std::int32_t StarsOf(const IUserCacheReader& user, DungeonType type, DungeonKey level)
{
    if (type != DungeonType::MainStage && type != DungeonType::HardStage && type != DungeonType::EventStage)
        return 0;
    const IUserCacheReader::HeldDungeons stages = type == DungeonType::MainStage   ? user.GetMainDungeonStates()
                                                  : type == DungeonType::HardStage ? user.GetHardModeDungeonStates()
                                                                                   : user.GetEventStageDungeonStates();
    const auto stage = stages->find(level);
    return stage != stages->end() ? stage->second->clearGrade : 0;
}

// Level, grade, best mark and rewards come from the server's answer; time, kills and combo come
// from the battle's own cache, which must therefore still exist. The time is rounded down to whole
// seconds: 83.9 is shown as 83.
StageResult StageResultOf(const DungeonTable& stage, const Listen::CCompleteStageResponse& result,
                          const GameLogicManager& logic)
{
    const DungeonEndResult& end = result.EndResultInfo;
    const BattleCache& run = logic.Cache();
    return {.dungeonType = stage.type,
            .stageName = stage.stageName,
            .groupLevel = end.GroupLv,
            .stepLevel = end.StepLv,
            .clearGrade = end.ClearGrade,
            .clearTime = engine::SaturateToInt32(std::floor(logic.LevelDesign().PlayTime)),
            .killCount = run.GetTotalKillCountPerStage(EMonsterType::Normal) +
                         run.GetTotalKillCountPerStage(EMonsterType::Elite) +
                         run.GetTotalKillCountPerStage(EMonsterType::Boss),
            .maxComboCount = run.MaxHitUpCount(),
            .isVictory = IsVictory(result),
            .isBest = end.isBest,
            .rewards = end.Rewards};
}

EventModeResult EventModeResultOf(DungeonType type, const DungeonEndResult& end, const GameLogicManager& logic)
{
    const BattleCache& run = logic.Cache();
    EventModeResult shown{.dungeonType = type,
                          .waveStep = logic.LevelDesign().GetClearWave(),
                          .playerHPRatio = logic.Player().Status().ServerSendHPRate(),
                          .isBest = end.isBest,
                          .rewards = end.Rewards};
    // Returns early, so the kill and candy counts keep their defaults.
    if (type == DungeonType::BossChallenge) {
        shown.maxHitCount = run.MaxHitUpCount();
        shown.groggyCount = run.GroggyRecord.TotalGroggyCount();
        shown.prevBossChallengeRecord = run.PlayerDamageRecord.PrevTotalDamageRecord;
        return shown;
    }

    // Gold rush kills are kept in counters of their own, so the type decides which are read.
    const auto kills = [&](EMonsterType monsters) {
        return type == DungeonType::GoldRush ? run.GetTotalKillCountPerGoldRushStage(monsters)
                                             : run.GetTotalKillCountPerStage(monsters);
    };
    shown.noramlKillCount = kills(EMonsterType::Normal);
    shown.eliteKillCount = kills(EMonsterType::Elite);
    if (type == DungeonType::CandyDrop) {
        // Sums the three kinds of candy: 4, 0 and 7 collected are shown as 11. Boss and gold kills
        // are not filled in for this mode.
        for (const std::int32_t id : CandyIDs)
            shown.candyItemCount += run.GetPlayerConsumeItem(id);
    } else {
        shown.bossKillCount = kills(EMonsterType::Boss);
        shown.goldKillCount = kills(EMonsterType::Gold);
    }
    return shown;
}

// Called for each answer to a battle's result, also when the battle is no longer on screen.
// FailOrders sets the ended order before it delivers a failure, so a report the player gave up
// passes the first check too and leaves the save in place.
void EndSavedBattle(const GameMaster& master, const Listen::CCompleteStageResponse& result)
{
    if (master.EndedOrder() == nullptr) // a late answer, from before a new login: the saved battle is another one
        return;
    ContinueGameService& saved = master.GameLogic().ContinueGameService();
    if (result.ResponseCode == EOrderResponse::UNDEFINED) // no answer came, so the next start offers the battle again
        saved.LeaveSaveData();
    else
        saved.ClearSaveData();
}

}

void GameMaster::ChangeFocusStage(std::int32_t groupLv, std::int32_t stepLv)
{
    Local().RegisterFocusMainDungeonState(groupLv, stepLv);
}

void GameMaster::EnterStage(DungeonType dungeonType, std::pair<std::int32_t, std::int32_t> dungeonLevel, bool isAds,
                            const std::optional<DungeonScheduleData>& schedule)
{
    // A second press must stop here: clearing the cache below would lose the closing time that the
    // entry under way still needs in EnterStageResponse.
    if (IsBusy())
        return;
    // A refused entry has left its closing time behind.
    Cache2InGame.Clear();
    if (schedule && !schedule->isEmpty)
        Cache2InGame.UpdateDungeonScheduleInfo(schedule->closeTime);

    // The order is complete before an ad starts; the callback shares its ownership, so it outlives
    // this call.
    auto order = std::make_shared<Network::OrderSend::CEnterStageRequest>();
    order->dungeonType = dungeonType;
    std::tie(order->groupLv, order->stepLv) = dungeonLevel;
    order->isAds = isAds;
    if (isAds)
        ProcessRunAd([this, order] { ShotOrder(order); });
    else
        ShotOrder(order);
}

void GameMaster::EnterStageResponse(const Result<Listen::CEnterStageResponse>& result)
{
    switch (result->ResponseCode) {
    case EOrderResponse::Success:
        // A stage that the table lacks is not saved for resuming, but is entered all the same. The
        // entry is saved before ActivateInGame starts the battle.
        if (const DungeonTable* stage = nullptr;
            Design().TryFindDungeon(result->dungeonType, result->groupLv, result->stepLv, stage))
            m_gameLogic->ContinueGameService().SaveEntry(*stage, Cache2InGame.dungeonScheduleInfo, result->guildLevel);
        ForgetBattlesResult(); // the server takes none of an earlier one any more
        return ActivateInGame(*result);
    case EOrderResponse::DUNGEON_NOT_STAMINA:
    case EOrderResponse::CONSUME_NOT_ENOUGH:
        return ToastLocal("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]");
    case EOrderResponse::DUNGEON_NOT_ENOUGH_LEVEL: {
        // Stays null if the table lacks the stage; the toast then leaves out the name.
        const DungeonTable* stage = nullptr;
        Design().TryFindMainDungeon(result->groupLv, result->stepLv, stage);
        return LobbyToast((stage != nullptr ? UI::Translated(stage->stageName) : "") +
                          "\n에 진입하려면 우선 이전 스테이지들을 공략해야합니다.");
    }
    case EOrderResponse::DUNGEON_NOT_EXIST:
        return LobbyToast(engine::Format("없는 던전 : {0} - {1}", result->groupLv, result->stepLv));
    default:
        return ToastRefusal(result->ResponseCode);
    }
}

// Gives the battle only while it is the one with that number. If battle 7 was reported and battle
// 8 is running, the answer for 7 finds null here; 0 stands for no battle.
IGameMasterSlaveInGame* GameMaster::MaybeBattle(std::int32_t battleNumber) const
{
    return battleNumber != 0 && battleNumber == m_runningBattle ? MaybeInGameFocus() : nullptr;
}

// Reports the end of the running battle. The report is also kept locally until
// CompleteStageResponse gets a definite answer, so it can outlast a failed connection.
void GameMaster::CompleteDungeon(const CompleteDungeonDesc& desc)
{
    if (m_runningBattle == 0) // a battle that is being left runs on behind the curtain
        return;
    if (desc.result && m_adjust != nullptr)
        m_adjust->SendStageCompleteEvent(desc.dungeonType, desc.stepLv);

    auto order = std::make_shared<Network::OrderSend::CCompleteStageRequest>();
    order->dungeonType = desc.dungeonType;
    order->groupLv = desc.groupLv;
    order->stepLv = desc.stepLv;
    order->waveStep = desc.waveStep;
    order->result = desc.result;
    order->resultGold = desc.resultGold;
    order->playTimeTick = desc.playTimeTick;
    order->monsterKillInfoList = desc.monsterKillInfoList;
    order->userOwnedModuleList = desc.userOwnedModuleList;
    order->userOwendCoreModuleList = desc.userOwnedCoreModuleList;
    // The server knows the battle by this token, so a repeated report is matched to the same
    // battle.
    order->stageUniqueKey = m_gameLogic->ContinueGameService().UniqueToken;
    order->countRemainHPPercent = desc.countRemainHPPercent;
    order->maxHitCount = desc.maxHitCount;
    order->consumedItemList = desc.consumedItemList;
    order->monsterGroggyInfoList = desc.monsterGroggyInfoList;
    order->totalDamage = desc.totalDamage;
    // Must be set before the order goes out, as CompleteStageResponse finds the battle by it.
    m_completedBattle = m_runningBattle;
    // Has to come before ShotOrder, which takes the order over and leaves this pointer null.
    UnreportedBattle::Keep(UserID(), *order);
    // The failure is delivered if the player stops waiting. It carries UNDEFINED, so the battle is
    // left with a notice while SettleDoubt goes on sending the report.
    ShotOrder(std::move(order),
              Listen::CCompleteStageResponse::Fail(EOrderResponse::UNDEFINED, desc.groupLv, desc.stepLv));
}

// Stores the token that CompleteDungeon later sends as the battle's key, and saves the record with
// it at once.
void GameMaster::KeepStageTry(const std::string& token)
{
    ContinueGameService& record = m_gameLogic->ContinueGameService();
    record.SetUniqueToken(token);
    record.ForceSaveData(token);
}

std::int64_t GameMaster::UserID() const
{
    return Local().GetLoginCookie().UserID;
}

// Settles the saved battle and the kept report first, since both matter even when the battle is
// gone. The screen comes last, and only for the battle that was reported.
void GameMaster::CompleteStageResponse(const Result<Listen::CCompleteStageResponse>& result)
{
    const EOrderResponse code = result->ResponseCode;
    // A defeat is a valid result too: it is written and shown. Other codes mean that there is no
    // result.
    const bool isAccepted = IsVictory(*result) || code == EOrderResponse::DUNGEON_COMPLETE_DEFEAT;
    EndSavedBattle(*this, *result);
    // Reads the player's state anew at each call, so the same lambda gives the stars before and
    // after the result is written.
    const auto stars = [&, level = DungeonKey(result->EndResultInfo.GroupLv, result->EndResultInfo.StepLv)] {
        return StarsOf(User(), result->PlayUpdateDungeonType, level);
    };
    // Must be read before WriteStageResult changes the record, or no gain could be seen.
    const std::int32_t starsBefore = stars();
    if (isAccepted)
        WriteStageResult(*result);
    // UNDEFINED settles nothing, so the kept report stays for another try.
    if (code != EOrderResponse::UNDEFINED)
        UnreportedBattle::Forget(UserID());

    IGameMasterSlaveInGame* battle = MaybeBattle(m_completedBattle);
    if (battle == nullptr) {
        // Only the answer to a repeated report reopens the lobby.
        if (isAccepted && m_wasQuestion)
            ShowLateResult(result).Forget();
        return;
    }
    // Stops the clock, which would otherwise run on behind the result screen and lengthen the time
    // shown.
    if (m_gameLogic->HasLevelDesign())
        m_gameLogic->LevelDesign().SetPlayTimeUpdate(false);
    if (isAccepted) {
        HandResultToLobby(*result);
        // Passes the stars only if the record has grown: from 1 to 2 gives 2, from 2 to 2 gives 0.
        ShowStageResult(*battle, *result, stars() > starsBefore ? stars() : 0);
    } else {
        engine::Log::Information(engine::Format("The battle has no result: {0}", code));
        LeaveWithNotice(*battle, code == EOrderResponse::UNDEFINED ? "[UI_POPUP_BATTLE_UNREPORTED_DESC_TEXT]"
                                                                   : "[UI_POPUP_NOTI_ABNORMALPLAY_DESC_TEXT]");
    }
}

// The battle is left from the popup's callback, so the player sees the reason first.
void GameMaster::LeaveWithNotice(IGameMasterSlaveInGame& battle, std::string_view key)
{
    battle.Popup(UI::Translated("[UI_POPUP_NOTI_NAME_TEXT]"), UI::Translated(key), [this] { Exit2OutGameStage(); });
}

// The lobby opens anew, as after the battle. When the entry of the next one has waited for this, it does so after that.
engine::Task<> GameMaster::ShowLateResult(Result<Listen::CCompleteStageResponse> result)
{
    // The member holds the answer across the waits below; DropSessionOrders empties it.
    m_lateResult = std::move(result);
    if (IsEnteringStage()) {
        m_holdsNotices = true; // as a switch does: after a refused entry the lobby opens anew at once
        co_await engine::Until([this] { return !IsEnteringStage(); });
    }
    co_await RunSwitch(m_outGame, [this] { return ReopenLobby(); });
}

// The lobby is put to sleep before it is activated again, so that it starts anew on the stage
// screen.
engine::Task<> GameMaster::ReopenLobby()
{
    co_await EndFocus();
    co_await m_outGame->Sleep();
    co_await ActivateLobby({LobbySubUI::Stage, 0});
}

// Brings the player's state up to the server's answer, after a defeat as well as a victory. The
// opened stage must be written before the focus is chosen, which looks it up in that state.
void GameMaster::WriteStageResult(const Listen::CCompleteStageResponse& result)
{
    const DungeonEndResult& end = result.EndResultInfo;
    if (result.PlayUpdateDungeon)
        UserWriter().UpdateDungeonData(result.PlayUpdateDungeonType, *result.PlayUpdateDungeon);
    if (IsVictory(result) && result.OpenDungeon)
        UserWriter().UpdateMainDungeonData(*result.OpenDungeon);

    if (IsVictory(result) && end.isFirstComepleted && result.PlayUpdateDungeonType == DungeonType::MainStage) {
        if (end.StepLv == ReviewStep)
            Local().RegisterRequireReview(true);
        const DungeonTable* next = nullptr;
        // The focus moves only to a stage the player already holds. After the first clear of 2-4,
        // with 2-5 next in the table, it moves to 2-5 if that has been opened, and otherwise
        // stays.
        if (Design().TryFindNextMainDungeon(end.GroupLv, end.StepLv, next) &&
            User().GetMainDungeonStates()->contains({next->groupLevel, next->stepLevel}))
            ChangeFocusStage(next->groupLevel, next->stepLevel);
    }

    // The server sends totals, which replace the old counts instead of being added, so an answer
    // that comes twice counts once.
    EternalState counters = User().GetEternalState();
    counters.ResultedStageCnt = end.playStageCnt;
    counters.VictoryCnt = end.victoryCnt;
    UserWriter().UpdateEternalState(counters);
    Local().CompleteExperienceUnlock(EContentsType::Stage);
}

// Leaves in the cache what the lobby is to know of the battle. A main stage is noted after a
// defeat too, gold rush and defence only after a victory, and other types leave nothing.
void GameMaster::HandResultToLobby(const Listen::CCompleteStageResponse& result)
{
    const DungeonEndResult& end = result.EndResultInfo;
    const DungeonType type = result.PlayUpdateDungeonType;
    if (type == DungeonType::MainStage)
        Cache2OutGame.UpdateDungeonResult(IsVictory(result), end.isFirstComepleted, end.GroupLv, end.StepLv);
    else if (IsVictory(result) && (type == DungeonType::GoldRush || type == DungeonType::Defence))
        Cache2OutGame.UpdateDeltaDungeonRewardResult(end.Rewards);
}

void GameMaster::ShowStageResult(IGameMasterSlaveInGame& battle, const Listen::CCompleteStageResponse& result,
                                 std::int32_t newStars)
{
    const DungeonEndResult& end = result.EndResultInfo;
    const DungeonTable* stage = nullptr;
    // The result has been written by now, so a stage missing from the table costs the player just
    // the result screen.
    if (!Design().TryFindDungeon(result.PlayUpdateDungeonType, end.GroupLv, end.StepLv, stage))
        return LeaveWithNotice(battle, "[CODE_SYSTEM_ERROR_NOTI_TEXT]");

    const ExitToLobby exit = std::bind_front(&GameMaster::Exit2OutGame, this);
    // A lost event mode gets the ordinary result screen.
    if (IsVictory(result) && IsEventMode(stage->type)) {
        EventModeResult shown = EventModeResultOf(stage->type, end, *m_gameLogic);
        shown.exitMethod = exit;
        battle.ShowFinishResult(shown);
    } else {
        StageResult shown = StageResultOf(*stage, result, *m_gameLogic);
        // After a defeat the screen shows newly won stars, not the grade of this try; newStars is
        // 0 if the record did not grow.
        if (!shown.isVictory)
            shown.clearGrade = newStars;
        shown.exitMethod = exit;
        battle.ShowResult(shown);
    }
}

// The answer changes nothing, so the lobby does not wait for it.
void GameMaster::GiveUpGame(DungeonType dungeonType, std::int32_t groupLv, std::int32_t stepLv,
                            std::int64_t playTimeTick)
{
    // While a battle is already being left, a second call must not send another notice or start
    // another exit.
    if (m_runningBattle == 0)
        return;
    // Noted as a defeat before the exit, so that the lobby finds it when it opens.
    Cache2OutGame.UpdateDungeonResult(false, false, groupLv, stepLv);
    auto order = std::make_shared<Network::OrderSend::CGiveUpStageNoticeRequest>();
    order->dungeonType = dungeonType;
    order->groupLv = groupLv;
    order->stepLv = stepLv;
    order->playTimeTick = playTimeTick;
    // No failure is given along, so FailOrders passes over this order if it is dropped.
    ShotOrder(std::move(order));
    Exit2OutGame(LobbyScreenOf(dungeonType), 0);
}

}
