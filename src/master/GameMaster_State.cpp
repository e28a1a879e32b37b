/*
 * Hears the server's notices about the player's state and spreads them: into the user cache, for
 * some also into the device's store, and on to the screens that show the values. Where a notice
 * leads to a redraw, the cache is written first, since the redraw call carries no data and the
 * screen has to find the new value there. ResultDeltaAccountLevel and AlertShopHotDeal don't write
 * the user cache; they concern the lobby and can leave their news in Cache2OutGame while the
 * player is elsewhere.
 */
#include "gamedesign/tables/QuestTable.h"
#include "master/GameMaster.h"
#include "modes/IGameMasterSlaveOutGame.h"
#include "net/orders/AccountResults.h"
#include "net/orders/BossChallengeResults.h"
#include "net/orders/CharacterResults.h"
#include "net/orders/EventResults.h"
#include "net/orders/ItemResults.h"
#include "net/orders/MailResults.h"
#include "net/orders/QuestResults.h"
#include "net/orders/ShopResults.h"
#include "net/orders/StageResults.h"
#include "services/notifications/PushNotificationManager.h"
#include "services/store/ILocalDB.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserCacheWriter.h"

#include <algorithm>
#include <array>

namespace Tarnwick {

namespace {

// The screen that a running guide quest asks the player to visit, if a mark leads to it.
std::optional<EContentJoinType> GuidedVisitOf(const UserEachQuestData& guide)
{
    using enum EContentJoinType;
    // A quest that asks for a visit to a screen outside this list gives nullopt, so
    // OftenEntireQuest registers nothing for it.
    constexpr std::array marked{EquipManual, Attendance, Inventory, Package, FirstInAppPurchase, Notice};
    const QuestTable* row = nullptr;
    // The order of the tests counts: row is null until the lookup has succeeded, so its condition
    // type may be read only after that. A quest that is not proceeding is turned away before the
    // table is searched.
    if (guide.state != EQuestEachState::proceeding || !Design().TryFindGuideQuestTable(guide.questId, row) ||
        row->conditionType != EConditionType::ContentsJoin)
        return std::nullopt;
    // The cast accepts a number that no enumerator has. Such a number is not found in the list and
    // comes out as nullopt as well.
    const auto visit = static_cast<EContentJoinType>(row->conditionValue);
    return std::ranges::count(marked, visit) > 0 ? std::optional(visit) : std::nullopt;
}

}

// Calls one method without arguments on the mode that has the focus. The pointer to member names
// it in the base interface, so the call is still virtual and one helper serves the lobby and the
// battle. Without a focus nothing is redrawn, but the callers here have written the cache by then,
// so the value isn't lost.
void GameMaster::Refresh(void (IGameMasterSlave::*refresh)()) const
{
    if (m_focusSlave != nullptr)
        (m_focusSlave->*refresh)();
}

// UpdateQuestUI belongs to the lobby's interface and not to the common one, so Refresh cannot
// reach it. Without the lobby in focus the redraw is dropped and the cache alone holds the change.
void GameMaster::RefreshQuestUI() const
{
    if (IGameMasterSlaveOutGame* lobby = MaybeOutGameFocus())
        lobby->UpdateQuestUI();
}

void GameMaster::OftenPushConfig(const Result<Listen::CUserOftenPushConfig>& result)
{
    // The record is read, changed in two fields and written back whole, so that the other settings
    // stay as the player has them.
    SettingData settings = Local().GetSettingData();
    settings.IsPush = result->isPush;
    settings.IsNightPush = result->isNightPush;
    Local().RegisterSettingData(settings);
    PushNotificationManager::ApplySwitches(result->isPush, result->isNightPush);
}

void GameMaster::OftenAccountExp(const Result<Listen::CUserOftenAccountExp>& result)
{
    UserWriter().UpdateAccountExp(result->resultTotalExp);
    Refresh(&IGameMasterSlave::CheckCoreFirstUnlock);
    Refresh(&IGameMasterSlave::UpdateAccountExp);
}

void GameMaster::ResultDeltaAccountLevel(const Result<Listen::CUserDeltaAccountLevel>& result)
{
    // There are three cases. A lobby that stays is told at once. A lobby about to be left, or a
    // battle in focus, has the result put into Cache2OutGame: a rise from 4 to 5 during a battle
    // is kept as 4, 5 and its rewards. With neither in focus the result is dropped.
    IGameMasterSlaveOutGame* lobby = MaybeOutGameFocus();
    // The focus alone does not tell enough: the lobby can still hold it while a switch of modes or
    // the entry into a stage is under way.
    const bool isLeaving = IsSwitching() || IsEnteringStage();
    if (lobby != nullptr && !isLeaving)
        lobby->ResultDeltaAccountLevel(result->prevLv, result->afterLv, result->levelRewards);
    else if (lobby != nullptr || MaybeInGameFocus() != nullptr)
        Cache2OutGame.UpdateDeltaAccountLevelResult(result->prevLv, result->afterLv, result->levelRewards);
}

void GameMaster::OftenStamina(const Result<Listen::CUserOftenStamina>& result)
{
    UserWriter().UpdateStamina(result->lastTime, result->lastValue);
    // The call passes an ID and neither a time nor an amount, so it comes after the cache has the
    // new stamina.
    PushNotificationManager::SendNotificationByID(PushNotificationManager::ENotificationID::STAMINA_MAX);
    Refresh(&IGameMasterSlave::UpdateStamina);
}

void GameMaster::OftenCurrency(const Result<Listen::CUserOftenCurrency>& result)
{
    // All four amounts go in before the single redraw, so the screen does not show new gold beside
    // old gems.
    UserWriter().UpdateGold(result->gold);
    UserWriter().UpdateGem(result->gem);
    UserWriter().UpdateTrophy(result->trophy);
    UserWriter().UpdateGuildCoin(result->guildCoin);
    Refresh(&IGameMasterSlave::UpdateCurrency);
}

void GameMaster::OftenResetCurrency(const Result<Listen::CUserOftenResetCurrency>& result)
{
    UserWriter().UpdateResetCurrency(result->resetCurrency);
}

void GameMaster::OftenEquips(const Result<Listen::CUserOftenEquips>& result)
{
    // Updates come before removals, so an equip that stands in both lists ends up removed, and the
    // redraw sees the final set.
    UserWriter().UpdateEquips(result->addEquips);
    UserWriter().RemoveEquips(result->deleteEquips);
    Refresh(&IGameMasterSlave::UpdateEquips);
}

void GameMaster::OftenStackItems(const Result<Listen::CUserOftenStackItems>& result)
{
    UserWriter().UpdateStackItems(result->stackItems);
    Refresh(&IGameMasterSlave::UpdateStackItems);
}

void GameMaster::OftenKeyItems(const Result<Listen::CUserOftenKey>& result)
{
    UserWriter().UpdateKeyItems(result->keyItems);
    Refresh(&IGameMasterSlave::UpdateKeyItems);
}

void GameMaster::OftenAttendance(const Result<Listen::CUserOftenAttendance>& result)
{
    // The map's key is not passed on; the writer gets the record alone.
    for (const auto& [id, attendance] : result->userAttendanceData)
        UserWriter().UpdateAttendance(attendance);
}

void GameMaster::OftenUpdateQuest(const Result<Listen::CUserOftenQuest>& result)
{
    // Each list is optional. An absent one leaves the cached quests of its type as they are, while
    // a present one is handed over even if it is empty. A notice that holds Daily alone thus
    // touches the daily quests and nothing else, and one redraw at the end serves all of them.
    if (result->Daily)
        UserWriter().UpdateQuestList(EQuestType::Daily, *result->Daily);
    if (result->Weekly)
        UserWriter().UpdateQuestList(EQuestType::Weekly, *result->Weekly);
    if (result->Guild)
        UserWriter().UpdateQuestList(EQuestType::GuildQuest, *result->Guild);
    if (result->Achievement)
        UserWriter().UpdateQuestList(EQuestType::Achievement, *result->Achievement);
    if (result->Guide)
        UserWriter().UpdateGuideQuest(*result->Guide);
    RefreshQuestUI();
}

void GameMaster::OftenEntireQuest(const Result<Listen::CUserOftenEntireQuest>& result)
{
    // Unlike OftenUpdateQuest, this hands the lists over without testing them, absent ones
    // included.
    UserWriter().UpdateEntireQuest(result->Daily, result->Weekly, result->Guild, result->Achievement, result->Guide);
    UserWriter().UpdateEventQuest(result->EventQuest);
    UserWriter().UpdateProfileQuest(result->ProfileQuest);
    // An absent guide quest and one that GuidedVisitOf turns down both register nothing. A
    // proceeding guide quest whose row asks the player to join Inventory registers Inventory.
    // OftenUpdateQuest has no such step, so a guide quest that comes through it registers no
    // visit.
    if (const auto visit = result->Guide ? GuidedVisitOf(*result->Guide) : std::nullopt)
        Local().RegisterContentsJoin(*visit);
    RefreshQuestUI();
}

void GameMaster::OftenPickRandomBox(const Result<Listen::CUserOftenPickRandomBox>& result)
{
    UserWriter().UpdatePickRandomBox(result->datas);
}

// Like the other shop notices down to OftenShopPackageMarket, this one writes the cache and asks
// for no redraw, so a shop that is already open is not told from here.
void GameMaster::OftenShopCurrency(const Result<Listen::CUserSOftenShopCurrency>& result)
{
    UserWriter().UpdateShopCurrencyState(result->datas);
}

void GameMaster::OftenShopStage(const Result<Listen::CUserOftenShopStage>& result)
{
    UserWriter().UpdateShopStage(result->datas);
}

void GameMaster::OftenShopEventDungeon(const Result<Listen::CUserOftenShopEventDungeon>& result)
{
    UserWriter().UpdateShopEventDungeon(result->datas);
}

void GameMaster::OftenShopBossChallenge(const Result<Listen::CUserOftenShopBossChallenge>& result)
{
    UserWriter().UpdateShopBossChallenge(result->datas);
}

void GameMaster::OftenShopGuild(const Result<Listen::CUserOftenShopGuild>& result)
{
    UserWriter().UpdateShopGuild(result->datas);
}

void GameMaster::OftenShopHotDeal(const Result<Listen::CUserOftenShopHotDeal>& result)
{
    UserWriter().UpdateShopHotDeal(result->datas);
}

void GameMaster::OftenShopEventRelay(const Result<Listen::CUserOftenShopEventRelay>& result)
{
    UserWriter().UpdateShopEventRelay(result->datas);
}

void GameMaster::OftenEventCurrencyShop(const Result<Listen::CUserOftenEventCurrencyShop>& result)
{
    UserWriter().UpdateEventCurrencyShopState(result->datas);
}

void GameMaster::OftenShopDailyMarket(const Result<Listen::CUserOftenShopDailyMarket>& result)
{
    UserWriter().UpdateShopDailyMarket(result->data);
}

void GameMaster::OftenShopPackageMarket(const Result<Listen::CUserOftenPackageShopState>& result)
{
    UserWriter().UpdateShopPackage(result->data);
}

void GameMaster::OftenPointStep(const Result<Listen::CUserOftenPointStep>& result)
{
    UserWriter().UpdatePointStep(result->Datas);
    // Point steps have no refresh of their own here; the lobby's quest screens are redrawn for
    // them.
    RefreshQuestUI();
}

void GameMaster::OftenMail(const Result<Listen::CUserOftenMail>& result)
{
    // Mails are written first and deleted second, so one that stands in both parts of the notice
    // ends up gone.
    UserWriter().UpdateMail(result->Data);
    UserWriter().DeleteMail(result->DeleteData);
}

void GameMaster::OftenStageInfo(const Result<Listen::CUserOftenStageInfo>& result)
{
    // Each kind of stage has its own map and its own method of the writer. An empty map makes no
    // call, so a notice can bring the stages of one kind and leave the others untouched.
    for (const auto& [level, stage] : result->mainData)
        UserWriter().UpdateMainDungeonData(stage);
    for (const auto& [level, stage] : result->hardModeData)
        UserWriter().UpdateHardModeDungeonData(stage);
    for (const auto& [level, stage] : result->eventStageData)
        UserWriter().UpdateEventStageDungeonData(stage);
    for (const auto& [level, stage] : result->goldRushData)
        UserWriter().UpdateGoldRushDungeonData(stage);
    for (const auto& [level, stage] : result->defenceData)
        UserWriter().UpdateDefenceDungeonData(stage);
    for (const auto& [level, stage] : result->candyDropData)
        UserWriter().UpdateCandyDropDungeonData(stage);
}

void GameMaster::OftenFirstIAPRewardInfo(const Result<Listen::CUserOftenFirstIAPRewardInfo>& result)
{
    // This works on a copy of the whole state: two fields are changed and the rest is written back
    // as it was read.
    EternalState state = User().GetEternalState();
    state.IsPurchased = result->IsPurchased;
    state.IsFirstRewarded = result->IsFirstRewarded;
    UserWriter().UpdateEternalState(state);
}

void GameMaster::OftenCharacterInfo(const Result<Listen::CUserOftenCharacterInfo>& result)
{
    UserWriter().UpdateCharacterInfo(result->DataList);
}

void GameMaster::OftenBattlePassInfo(const Result<Listen::CUserOftenBattlePassInfo>& result)
{
    UserWriter().UpdateBattlePassInfo(result->DataList);
}

void GameMaster::OftenEventInfo(const Result<Listen::CUserOftenEventInfo>& result)
{
    UserWriter().UpdateEventInfo(result->DataList);
}

void GameMaster::OftenEventRelayQuest(const Result<Listen::CUserOftenEventRelayQuest>& result)
{
    UserWriter().UpdateEventRelayQuestInfo(result->DataList);
}

void GameMaster::OftenEventLuckyDraw(const Result<Listen::CUserOftenEventLuckyDraw>& result)
{
    UserWriter().UpdateEventLuckyDraw(result->DataList);
}

void GameMaster::OftenSubscriptionInfo(const Result<Listen::CUserOftenSubscription>& result)
{
    UserWriter().UpdateSubscriptionInfo(result->DataList);
    // The same list goes to the user cache and to the device's store. Both calls have to stay
    // together, or the two would differ after a notice.
    Local().RegisterSubscriptionExpireTime(result->DataList);
}

void GameMaster::OftenEventDungeonMode(const Result<Listen::CUserOftenEventDungeonMode>& result)
{
    UserWriter().UpdateEventDungeonMode(result->Data);
}

void GameMaster::OftenEventDungeonAds(const Result<Listen::CUserOftenEventDungeonAds>& result)
{
    UserWriter().UpdateEventDungeonAds(result->Data);
}

void GameMaster::OftenBossChallengeParticipation(const Result<Listen::CUserOftenBossChallengeParticipation>& result)
{
    // The join time is the moment at which the notice is heard, not a value from it, and each
    // further notice registers it anew.
    Local().RegisterBossChallengeLastJoinTime(DateTimeHelper::Now());
    UserWriter().UpdateBossChallengeParticipation(result->ParticipationData);
    UserWriter().UpdateBossChallengeRanker(result->RankerData);
}

void GameMaster::OftenBossChallengeRoundRecord(const Result<Listen::CUserOftenBossChallengeRoundRecord>& result)
{
    UserWriter().UpdateBossChallengeRoundRecord(result->RoundRecordData);
}

void GameMaster::AlertShopHotDeal(const Result<Listen::COnAlertShopHotDeal>& result)
{
    // The alert is kept for a player who is in a battle or on the way into one. In the lobby, with
    // no stage being entered, it ends here and nothing is cached.
    if (MaybeInGameFocus() == nullptr && !IsEnteringStage())
        return;
    for (const std::int32_t shopID : result->ShopProudctIDList)
        Cache2OutGame.UpdateNewShopHotDeal(shopID);
}

void GameMaster::NotifyItemETCListInfo(const Result<Listen::CNotifyItemETCListInfo>& result)
{
    UserWriter().UpdateItemETCInfoData(result->DataList);
}

}
