/*
 * Connects the ONE store's rewarded video to the shared load and show logic. Init starts the
 * network in the background, and StartNetwork then creates the video, subscribes to its events and
 * asks for the first ad. From there the events drive everything: load results go to the base
 * class, and the end of a showing goes through Report to the player's callback.
 */
#include "services/ads/AdManager_OneStore.h"

#include "engine/Global.h"
#include "services/DeploymentSettings.h"
#include "services/providers/IOneStoreAdProvider.h"
#include "services/providers/ServiceProviders.h"

#include <utility>

namespace Tarnwick {

namespace {

constexpr std::int32_t ScheduleTimeoutSeconds = 10;

engine::Global<bool> g_isNetworkStarted;

ProviderSlot<IOneStoreAdProvider>& OneStoreAds()
{
    return ServiceProviders::Current().oneStoreAds;
}

}

// The first failure in a row waits 3 * 60 = 180 s and the second 360 s; the seventh would give
// 1260 s and is held at 1200 s. Forcing only a waiting reload also keeps an early request from
// calling LoadAd while m_video is still null, since a reload waits only after the video has
// reported a failure.
AdManager_OneStore::AdManager_OneStore()
    : AdManagerBase({.countPerFailure = 3, .secondsPerCount = 60, .forcesOnlyWaitingReload = true})
{
}

engine::Task<bool> AdManager_OneStore::Init(Network::IAdJustHandler*)
{
    // The flag is set before the task begins, so a second Init during the start does not start the
    // network again.
    if (!std::exchange(*g_isNetworkStarted, true))
        StartNetwork().Forget();
    co_return true;
}

engine::Task<> AdManager_OneStore::StartNetwork()
{
    co_await OneStoreAds()->Initialize();
    m_video =
        OneStoreAds()->CreateRewardedVideo(DeploymentSettings::Current().OneStoreAdPlacementID, ScheduleTimeoutSeconds);
    // Subscribed before the first LoadAd, so that its result is not missed.
    m_events.push_back(m_video->Loaded.Subscribe([this] { OnLoaded(); }));
    m_events.push_back(m_video->LoadFailed.Subscribe([this](const std::string& error) { OnLoadFailed(error); }));
    m_events.push_back(m_video->OpenFailed.Subscribe([this] { Report(EAdTryResult::CancelOrFail); }));
    m_events.push_back(m_video->Completed.Subscribe(
        [this](bool isWatched) { Report(isWatched ? EAdTryResult::Success : EAdTryResult::CancelOrFail); }));
    LoadAd();
}

void AdManager_OneStore::RunAds(Callback callback)
{
    ShowAd(std::move(callback));
}

void AdManager_OneStore::SetGDPR(bool isConsented)
{
    OneStoreAds()->SetGdprConsent(isConsented);
}

void AdManager_OneStore::OnApplicationPause(bool pauseStatus)
{
    OneStoreAds()->SetPaused(pauseStatus);
}

bool AdManager_OneStore::IsAdReady() const
{
    return m_video != nullptr && m_video->IsLoaded();
}

void AdManager_OneStore::LoadAd()
{
    OnLoadStarted();
    m_video->Load();
}

void AdManager_OneStore::PresentAd()
{
    m_video->Show();
}

void AdManager_OneStore::Report(EAdTryResult result)
{
    // Taken first and called last: the callback may ask for another ad at once, and must then find
    // no request pending and the next load already under way.
    const Callback callback = TakePendingCallback();
    LoadNextAd();
    if (callback)
        callback(result);
}

}
