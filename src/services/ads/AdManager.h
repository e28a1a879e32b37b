#pragma once

#include "engine/Event.h"
#include "services/ads/AdManagerBase.h"

#include <memory>
#include <optional>

namespace Tarnwick {

class IRewardedAd;
struct AdValue;

// Rewarded ads of the ad network that asks for the player's consent. Start-up builds it; the order layer drives it.
class AdManager final : public AdManagerBase
{
public:
    static std::shared_ptr<Network::IAdHandler> Build();

    AdManager();

    engine::Task<bool> Init(Network::IAdJustHandler* adJustHandler) override;
    void RegisterOnAdPaid4Log(std::function<void(const TransAdValue&)> callback) override;
    void RunAds(Callback callback) override;
    // The network's own dialog takes the consent.
    void SetGDPR(bool) override {}
    // Coming back says nothing of an ad, which may still run: whether it earned nothing is seen when it has closed.
    void OnApplicationPause(bool) override {}

private:
    bool IsAdReady() const override;
    void LoadAd() override;
    void PresentAd() override;

    engine::Task<> StartNetwork(bool isConsented);
    engine::Task<> RunAfterConsent(Callback callback);
    engine::Task<> Load();
    void DestroyAd();
    void OnReward();
    engine::Task<> CheckReward();
    void OnPaid(const std::optional<AdValue>& value);

    Network::IAdJustHandler* m_adJustHandler = nullptr; // may be absent
    std::function<void(const TransAdValue&)> m_onAdPaid;
    std::shared_ptr<IRewardedAd> m_ad;
    engine::Subscription m_paid;
    engine::Subscription m_closed;
};

}
