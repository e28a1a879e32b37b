/*
 * Decides whether a stage may be entered and whether stamina may be bought, then hands the request
 * to Master(). An entry looks up its price, compares it with what the player owns, passes the
 * quality test and ends in EnterStage; hard stages skip the price. When stamina is short, the
 * charge popup is offered as long as a charge is left for the day. Entries and charges are dropped
 * while Master() has an order, and ResponseChargeStamina brings an open charge popup up to date.
 */
#include "engine/Log.h"
#include "features/stage/stamina/StaminaChargePopupUIModel.h"
#include "gamedesign/tables/ConsumeTable.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/widgets/WidgetParts.h"
#include "master/IGameMasterHandler.h"
#include "resources/ResourceHandler.h"
#include "resources/items/ItemInfo.h"
#include "services/store/ILocalDB.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

namespace {

using DungeonType = DungeonTable::DungeonType;
using UI::StaminaChargePopupUIModel;

constexpr std::string_view CostLackingKey = "[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]";
constexpr std::string_view DailyLimitKey = "[UI_TOASTPOPUP_DAILYCOUNT_NOTI_TEXT]";

// The first row of the stage's price. Null, and told to that log, when a row is missing.
std::shared_ptr<ItemInfo> FindEntryCost(DungeonType type, DungeonKey level, void (*log)(std::string_view))
{
    const ResourceHandler& resources = *ResourceHandler::Instance();
    const DungeonTable* stage = nullptr;
    CorvexSDK::RowList<ConsumeTable> price;
    std::shared_ptr<ItemInfo> cost;
    // Each lookup needs the result of the one before: the stage row names the consumeID, that
    // gives the price rows, and the first of them becomes the item. The chain stops at the first
    // failure, so one message is logged.
    if (!resources.TryFindDungeon(type, level.first, level.second, stage))
        log("던전 테이블을 찾을 수 없습니다.");
    else if (!resources.TryFindConsume(stage->consumeID, price))
        log("재화 테이블을 찾을 수 없습니다.");
    else if (!resources.TryBuildItemInfo(*price.front(), cost))
        log("아이템 정보를 찾을 수 없습니다.");
    return cost;
}

// The pair holds the time of the last charge and the count so far. A count from before the daily
// reset is taken as 0: with a limit of 3, three charges today give false, three from yesterday
// give true.
bool IsChargeLeft(std::pair<engine::DateTime, std::int32_t> lastCharge, std::int32_t dailyLimit)
{
    return (DateTimeHelper::CheckSameDayFromResetHour(lastCharge.first) ? lastCharge.second : 0) < dailyLimit;
}

// Null without the currency's row.
std::shared_ptr<ItemInfo> BuildCurrency(ECurrencyType type, std::int32_t count)
{
    const ResourceHandler& resources = *ResourceHandler::Instance();
    const CurrencyTable* row = nullptr;
    std::shared_ptr<ItemInfo> info;
    if (resources.TryFindCurrency(type, row))
        resources.TryBuildItemCurrencyInfo(row->ID, count, info);
    return info;
}

}

// Entering

void OutGameManager::EnterMainStage(std::int32_t groupLv, std::int32_t stepLv)
{
    EnterStageForStamina(DungeonType::MainStage, {groupLv, stepLv}, std::nullopt);
}

void OutGameManager::EnterEventStage(std::int32_t groupLv, std::int32_t stepLv, const DungeonScheduleData& schedule)
{
    EnterStageForStamina(DungeonType::EventStage, {groupLv, stepLv}, schedule);
}

void OutGameManager::EnterHardStage(std::int32_t groupLv, std::int32_t stepLv)
{
    // A tap during a running order is dropped without a message. No price is looked up on this
    // path.
    if (!Master().HasOrder())
        EnterAfterQualityTest(DungeonType::HardStage, {groupLv, stepLv}, false, std::nullopt);
}

void OutGameManager::EnterEventDungeonStage(DungeonType dungeonType, std::int32_t groupLv, std::int32_t stepLv,
                                            bool isAds, const DungeonScheduleData& schedule)
{
    if (Master().HasOrder())
        return;
    const std::shared_ptr<ItemInfo> cost = FindEntryCost(dungeonType, {groupLv, stepLv}, engine::Log::Information);
    if (cost == nullptr)
        return;
    // An entry by ad skips the price, though a missing price row has already stopped it above.
    // Lacking currency only brings a toast here, not the charge popup.
    if (!isAds && !User().CheckHaveItemInfo(*cost).isEnough)
        return PopupToastLocal(CostLackingKey);
    // Stored before the entry, so it keeps the amount from before this run.
    Local().RegisterLatestHarvestCoin(User().GetEventDungeonModeData().harvestAmount);
    EnterAfterQualityTest(dungeonType, {groupLv, stepLv}, isAds, schedule);
}

void OutGameManager::EnterStageForStamina(DungeonType type, DungeonKey level, const Schedule& schedule)
{
    if (Master().HasOrder())
        return;
    const std::shared_ptr<ItemInfo> cost = FindEntryCost(type, level, engine::Log::Error);
    if (cost == nullptr)
        return;
    if (User().CheckHaveItemInfo(*cost).isEnough)
        return EnterAfterQualityTest(type, level, false, schedule);

    const StaminaState stamina = User().GetStamina();
    const StaminaChargeInfo rules = ResourceHandler::Instance()->GetStaminaChargeInfo();
    // One remaining charge of either kind is enough: with ads used up and one gem charge left, the
    // popup still opens. The waiting time between ads is not looked at here.
    if (IsChargeLeft(stamina.AdState(), rules.AdDailyLimit) || IsChargeLeft(stamina.GemState(), rules.GemDailyLimit))
        OpenUI(EUIType::StaminaChargePopupUI);
    else
        PopupToastLocal(CostLackingKey);
}

// When the test shows its popup, the popup's buttons call EnterStage later, so entering here as
// well would send the entry twice.
void OutGameManager::EnterAfterQualityTest(DungeonType type, DungeonKey level, bool isAds, const Schedule& schedule)
{
    if (!CheckQualityDownNeeded(type, level, isAds, schedule))
        EnterStage(type, level, isAds, schedule);
}

// The last step, without checks of its own. The quality popup calls it too.
void OutGameManager::EnterStage(DungeonType type, DungeonKey level, bool isAds, const Schedule& schedule)
{
    Master().EnterStage(type, level, isAds, schedule);
}

// Stamina

void OutGameManager::TryEnterCost(ECostType cost)
{
    if (cost == ECostType::Stamina)
        OpenUI(EUIType::StaminaChargePopupUI);
    else if ((cost == ECostType::Gem || cost == ECostType::Gold) && RequireUnlocked(EContentsType::Shop))
        TellNotBuilt("Shop", "the shop's currencies");
}

// The states are copied in at opening; ResponseChargeStamina replaces them while the popup stays
// open.
OutGameManager::Model OutGameManager::Get_UIModel_StaminaChargePopupUI()
{
    const auto model = std::make_shared<StaminaChargePopupUIModel>(*this);
    model->CostState = User().GetCommonCostState();
    model->UserState = User().GetStamina();
    model->ChargeInfo = ResourceHandler::Instance()->GetStaminaChargeInfo();
    return model;
}

void OutGameManager::TryStaminaByGem()
{
    if (Master().HasOrder())
        return;
    const StaminaChargeInfo rules = ResourceHandler::Instance()->GetStaminaChargeInfo();
    // The limit is tested before the price, so a player who is out of both is told about the
    // limit.
    if (!IsChargeLeft(User().GetStamina().GemState(), rules.GemDailyLimit))
        return PopupToastLocal(DailyLimitKey);
    const std::shared_ptr<ItemInfo> price = BuildCurrency(ECurrencyType::Gem, rules.GemCost);
    // A missing currency row is reported to the player as lacking currency.
    if (price == nullptr || !User().CheckHaveItemInfo(*price).isEnough)
        return PopupToastLocal(CostLackingKey);
    Master().ChargeStamina(ECurrencyType::Gem);
}

void OutGameManager::TryStaminaByAds()
{
    if (Master().HasOrder())
        return;
    const StaminaChargeInfo rules = ResourceHandler::Instance()->GetStaminaChargeInfo();
    const auto lastAd = User().GetStamina().AdState();
    if (!IsChargeLeft(lastAd, rules.AdDailyLimit))
        return PopupToastLocal(DailyLimitKey);
    // The wait applies only within one reset day. With an AdInterval of 600, an ad at 10:00:00
    // blocks the next until 10:10:00, but after the daily reset the next one is free at once.
    if (DateTimeHelper::CheckSameDayFromResetHour(lastAd.first) &&
        DateTimeHelper::Now() < lastAd.first + engine::TimeSpan::FromSeconds(rules.AdInterval))
        return PopupToastLocal("[UI_TOASTPOPUP_DELAY_TIME_NOTI_TEXT]");
    Master().ChargeStamina(ECurrencyType::Ads);
}

// Does nothing once the popup is closed, so the item guide is not queued then either.
void OutGameManager::ResponseChargeStamina()
{
    std::shared_ptr<StaminaChargePopupUIModel> popup;
    if (!TryGetManagedModel(EUIType::StaminaChargePopupUI, popup))
        return;
    // Both states are replaced before the callback, which makes the popup draw them.
    popup->CostState = User().GetCommonCostState();
    popup->UserState = User().GetStamina();
    UI::CallIfSet(popup->ForceUpdateCallStamina);
    // The guide waits its turn in the popup queue and is left out if the stamina row is missing.
    if (const std::shared_ptr<ItemInfo> stamina = BuildCurrency(ECurrencyType::Stamina, 1))
        RegisterOpenQueueingUI(EUIType::ItemExperienceGuideUI, Get_UIModel_ItemExperienceGuideUI({stamina}));
}

}
