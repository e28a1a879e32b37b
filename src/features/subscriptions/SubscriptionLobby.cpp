/*
 * Opens the subscription screens and decides when the popup with the day's rewards appears. At the
 * lobby's start QueueStartResult joins the rewards kept in the local store with the subscriptions
 * that have lately ended. While the lobby runs, ResultSubscriptionReward takes new rewards
 * directly. Both paths end in OpenSubscriptionResult, which queues the popup.
 */
#include "features/subscriptions/SubscriptionLobby.h"

#include "engine/scene/SceneManager.h"
#include "features/stage/dungeons/EventDungeonLobby.h"
#include "features/subscriptions/SubscriptionModels.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/system/DelayVoidPopupUI.h"
#include "screens/widgets/small/AdvertSign.h"
#include "services/store/ILocalDB.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

using UI::SubscriptionResultUIModel;
using UI::SubscriptionUIModel;

namespace {

// Adds the player's subscriptions that have just ended, without rewards; once in a game day.
void AddExpiredSubscriptions(const IUserCacheReader& user, ILocalDB& local, SubscriptionLobby::Rewards& results)
{
    if (DateTimeHelper::CheckSameDayFromResetHour(local.GetSubscriptionExpireAlertViewTime()))
        return;
    const engine::DateTime now = DateTimeHelper::Now();
    const std::int32_t hours = Design().GetGlobalRuleValue(EGlobalRuleID::EXTENSION_HOURS_AFTER_SUBSCRIPTION_ENDTIME);
    const auto owned = user.GetSubscriptions();
    bool anyExpired = false;
    for (const auto& [subscriptionID, expiry] : local.GetSubscriptionExpireTime()) {
        if (now < expiry || !owned.contains(subscriptionID)) // another player of this device has had it
            continue;
        anyExpired = true;
        // An end further back than the extension hours is not announced: if the rule said 48, one
        // from 50 hours ago would be left out. try_emplace keeps the rewards that a subscription
        // already has in the results.
        if (now < expiry.AddHours(hours))
            results.try_emplace(subscriptionID);
    }
    // Also stored when the ends found were all too old to announce, so the scan is skipped for the
    // rest of the game day.
    if (anyExpired)
        local.RegisterSubscriptionExpireAlertViewTime(now);
}

}

SubscriptionLobby::SubscriptionLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<SubscriptionUIModel>();
    lobby.AddScreen<SubscriptionResultUIModel>();
}

void SubscriptionLobby::OnOpenSubscriptionUI()
{
    if (Lobby().RequireUnlocked(EContentsType::Subscriptions))
        Lobby().OpenUI(SubscriptionUIModel::Screen);
}

void SubscriptionLobby::OpenSubscriptionResult(const Rewards& rewards)
{
    const auto model = Lobby().NewModel<SubscriptionResultUIModel>();
    model->subscriptionRewards = rewards;
    Lobby().RegisterOpenQueueingUI(model->Screen, model);
}

void SubscriptionLobby::QueueStartResult()
{
    constexpr double Delay = 0.7; // seconds, until the home screen has come to rest
    Rewards results = Local().GetAlertSubscriptionRewardsByLogin();
    AddExpiredSubscriptions(User(), Local(), results);
    if (results.empty())
        return;
    // The pause is queued ahead of the popup, which therefore waits behind it.
    const auto pause = std::make_shared<UI::DelayVoidPopupUIModel>(Lobby());
    pause->Delay = engine::TimeSpan::FromSeconds(Delay);
    Lobby().RegisterOpenQueueingUI(pause->Screen, pause);
    OpenSubscriptionResult(results);
    // Reached only once a popup is queued; the results are a copy taken before.
    Local().ExperienceAlertSubscriptionRewards();
}

void SubscriptionLobby::ResultSubscriptionReward(const Rewards& rewards)
{
    // An earlier result popup is closed first, so that the new one replaces it.
    Lobby().TryCloseQueueingUI(SubscriptionResultUIModel::Screen);
    OpenSubscriptionResult(rewards);
    Lobby().Get<EventDungeonLobby>().RefreshEventDungeonBuffs();
}

void SubscriptionLobby::UpdateSubscription()
{
    Lobby().TellOpen(&IShowsOffers::OnOffersChanged);
    for (UI::AdvertSign* sign : engine::SceneManager::FindComponents<UI::AdvertSign>())
        sign->Refresh();
}

}
