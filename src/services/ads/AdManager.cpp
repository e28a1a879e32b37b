/*
 * Loads rewarded ads through the ad provider, shows them once consent is had, and answers each
 * request with its outcome. The base class holds the pending callback; OnReward and CheckReward
 * both try to take it, and whichever is first decides between success and cancellation. Both then
 * have the next ad loaded. What an ad pays is passed on separately through OnPaid.
 */
#include "services/ads/AdManager.h"

#include "engine/Log.h"
#include "services/DeploymentSettings.h"
#include "services/IAdJustHandler.h"
#include "services/providers/IAdProvider.h"
#include "services/providers/ServiceProviders.h"

namespace Tarnwick {

namespace {

constexpr double MicrosPerUnit = 1'000'000;

ProviderSlot<IAdProvider>& Ads()
{
    return ServiceProviders::Current().ads;
}

// Whether ads may be requested; the player is asked if need be.
engine::Task<bool> GatherConsent()
{
    try {
        // A consent that already suffices skips the update and the form, so repeated requests do
        // not ask the player again.
        if (!Ads()->CanRequestAds()) {
            co_await Ads()->UpdateConsent(/*isUnderAgeOfConsent=*/false);
            co_await Ads()->ShowConsentFormIfRequired();
        }
        // Asked anew, since the form may have been refused; its completion alone does not permit
        // ads.
        co_return Ads()->CanRequestAds();
    } catch (const std::exception& exception) {
        engine::Log::Warning(std::string("The consent to ads could not be had: ") + exception.what());
        co_return false;
    }
}

}

std::shared_ptr<Network::IAdHandler> AdManager::Build()
{
    return std::make_shared<AdManager>();
}

AdManager::AdManager() : AdManagerBase({.countPerFailure = 1, .secondsPerCount = 20, .forcesOnlyWaitingReload = false})
{
}

engine::Task<bool> AdManager::Init(Network::IAdJustHandler* adJustHandler)
{
    m_adJustHandler = adJustHandler;
    // Waits for the consent but not for the network, so Init returns while the provider is still
    // starting.
    StartNetwork(co_await GatherConsent()).Forget();
    co_return true;
}

engine::Task<> AdManager::StartNetwork(bool isConsented)
{
    // The provider is initialised even without consent; the loading of an ad is what depends on
    // it.
    co_await Ads()->Initialize();
    if (isConsented && m_ad == nullptr) // a request may have been faster
        LoadNextAd();
}

void AdManager::RegisterOnAdPaid4Log(std::function<void(const TransAdValue&)> callback)
{
    m_onAdPaid = std::move(callback);
}

void AdManager::RunAds(Callback callback)
{
    RunAfterConsent(std::move(callback)).Forget();
}

engine::Task<> AdManager::RunAfterConsent(Callback callback)
{
    if (co_await GatherConsent())
        ShowAd(std::move(callback));
    else
        callback(EAdTryResult::NotLoadedAD);
}

bool AdManager::IsAdReady() const
{
    return m_ad != nullptr && m_ad->CanShow();
}

void AdManager::LoadAd()
{
    Load().Forget();
}

engine::Task<> AdManager::Load()
{
    // The old ad goes first, so m_ad is null after a failed load and the test below can rely on
    // it.
    DestroyAd();
    OnLoadStarted();
    std::string error = "no ad";
    try {
        m_ad = co_await Ads()->LoadRewardedAd(DeploymentSettings::Current().RewardedAdUnitID);
    } catch (const std::exception& exception) {
        error = exception.what();
    }
    if (m_ad == nullptr) {
        OnLoadFailed(error);
        co_return;
    }
    engine::Log::Information("Rewarded ad loaded with response : " + m_ad->ResponseInfo());
    OnLoaded();
    m_paid = m_ad->Paid.Subscribe([this](const std::optional<AdValue>& value) { OnPaid(value); });
    m_closed = m_ad->Closed.Subscribe([this] { CheckReward().Forget(); });
}

void AdManager::DestroyAd()
{
    // Ended before the ad is dropped, so OnPaid is not called through the subscription with a null
    // m_ad.
    m_paid.End();
    m_closed.End();
    m_ad = nullptr;
}

void AdManager::PresentAd()
{
    m_ad->Show([this] { OnReward(); });
}

void AdManager::OnReward()
{
    Callback callback = TakePendingCallback();
    // No callback is left if CheckReward has already answered the request as cancelled.
    if (!callback)
        return;
    // This also ends the Closed subscription, so a later closing of this ad starts no CheckReward.
    DestroyAd();
    LoadNextAd();
    if (m_adJustHandler != nullptr)
        m_adJustHandler->ProcessAdsClose(std::move(callback));
    else
        callback(EAdTryResult::Success);
}

engine::Task<> AdManager::CheckReward()
{
    // The closing may be told before the reward. Two frames give OnReward time to take the
    // callback; if it has, nothing is left to do here.
    co_await engine::NextFrame();
    co_await engine::NextFrame();
    if (const Callback callback = TakePendingCallback()) {
        LoadNextAd();
        callback(EAdTryResult::CancelOrFail);
    }
}

void AdManager::OnPaid(const std::optional<AdValue>& value)
{
    if (!value)
        return;
    const auto micros = static_cast<double>(value->micros);
    if (m_adJustHandler != nullptr) {
        // The handler gets the raw micros, while m_onAdPaid below gets whole currency units:
        // 12,500 micros become 0.0125.
        m_adJustHandler->SendAdsViewEvnet(value->currencyCode, micros);
        if (const std::optional<std::string> source = m_ad->AdSourceName())
            m_adJustHandler->SendAdsRevenue(value->currencyCode, micros, *source);
    }
    if (m_onAdPaid)
        m_onAdPaid({value->currencyCode, static_cast<float>(micros / MicrosPerUnit)});
}

}
