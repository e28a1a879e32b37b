/*
 * Queues the popups that greet the player when the lobby starts. LaunchDelayedOrderUI runs the
 * steps one after another, and each step decides for itself, from the start descriptor or the
 * local store, whether it has anything to show.
 */
#include "engine/Log.h"
#include "features/events/core/EventLobby.h"
#include "features/notices/NoticeLobby.h"
#include "features/packages/deals/DealLobby.h"
#include "features/subscriptions/SubscriptionLobby.h"
#include "gamedesign/tables/ContentsUnlockTable.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/system/ReviewTempUI.h"
#include "resources/items/ItemInfo.h"
#include "services/store/ILocalDB.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/rules/EventDungeonRules.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

void OutGameManager::LaunchDelayedOrderUI()
{
    // The steps run in the order of this list. Its entries must share one type, so a new step has
    // to be a member of this class without arguments or result.
    for (const auto step :
         {&OutGameManager::QueueSubscriptionResult, &OutGameManager::QueueAccountLevelUp,
          &OutGameManager::QueueEventDungeonCoins, &OutGameManager::QueueUnlockNotices,
          &OutGameManager::QueueReviewPrompt, &OutGameManager::QueueHotDeals, &OutGameManager::QueueDailyNotice})
        RunGuarded("A popup of the lobby's start", Bind(step));
    RunGuarded("The notice of ended events", Bind(&EventLobby::QueueEndedEvents));
}

void OutGameManager::QueueSubscriptionResult()
{
    Get<SubscriptionLobby>().QueueStartResult();
}

void OutGameManager::QueueAccountLevelUp()
{
    if (const std::shared_ptr<DeltaAccountLevelResult> change = m_desc.DeltaAccountLvResult)
        ResultDeltaAccountLevel(change->prevLevel, change->afterLevel, change->rewards);
}

void OutGameManager::QueueEventDungeonCoins()
{
    if (m_desc.DeltaDungeonRewardRsult == nullptr)
        return;
    ItemInfoList coins;
    for (const std::shared_ptr<IPureItemData>& reward : m_desc.DeltaDungeonRewardRsult->rewards) {
        const auto* currency = dynamic_cast<const PureItemCurrencyData*>(reward.get());
        if (currency == nullptr)
            continue;
        // The result is null both when no info could be built and when the info is not that of a
        // currency, so either case is logged and the reward skipped.
        const auto info = std::dynamic_pointer_cast<ItemCurrencyInfo>(Design().BuildItemInfo(*currency));
        if (info == nullptr)
            engine::Log::Error("The battle gave the unknown currency " + std::to_string(currency->CurrencyID));
        else if (info->Type() == ECurrencyType::EventDungeonCoin)
            coins.push_back(info);
    }
    // The limit decides whether the coins fly at all, not how many: with a limit of 100, a stored
    // 99 lets the whole list fly and a stored 100 none of it.
    const std::int64_t dailyLimit = EventDungeonRules::DailyCoinLimit(User().GetEntryBuffState()).amount;
    if (!coins.empty() && Local().GetLatestHarvestCoint() < dailyLimit)
        QueueFlyIn(coins);
}

void OutGameManager::QueueUnlockNotices()
{
    for (const std::int32_t unlockID : Local().GetNeedNoticeUnlock()) {
        if (IsUnlockContentNotice(ContentsUnlockTable::Find(unlockID)))
            QueueUnlockNotice(unlockID);
    }
}

void OutGameManager::QueueReviewPrompt()
{
    if (Local().GetRequireReview())
        RegisterOpenQueueingUI(EUIType::ReviewNoticeUI, std::make_shared<UI::ReviewTempUIModel>(*this));
}

void OutGameManager::QueueHotDeals()
{
    // Deals in the descriptor replace the stored alerts and are not added to them: with 7 in the
    // descriptor and 3 in the store, just 7 is looked at. An empty descriptor list announces
    // nothing.
    for (const std::int32_t shopID :
         m_desc.NewShopHotDeal != nullptr ? m_desc.NewShopHotDeal->focusIDs : Local().GetAlertShopProductInfo()) {
        const ShopTable* shop = nullptr;
        if (!Design().TryFindShopTable(shopID, shop)) {
            engine::Log::Warning("The hot deal " + std::to_string(shopID) + " is in no table");
            // An ID without a table row is reported to the local store as experienced. A product
            // that exists but is not visible is passed over without that.
            Local().ExperienceAlertShopProductInfo(shopID);
        } else if (shop->visible) {
            Get<DealLobby>().AnnounceHotDeal(shopID);
        }
    }
}

void OutGameManager::QueueDailyNotice()
{
    if (Local().CheckDailyFirstLogin())
        Get<NoticeLobby>().QueueDailyNotice();
}

}
