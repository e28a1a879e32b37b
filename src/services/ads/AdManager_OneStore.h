#pragma once

#include "engine/Event.h"
#include "services/ads/AdManagerBase.h"

#include <memory>
#include <vector>

namespace Tarnwick {

class IRewardedVideo;

// Rewarded ads of the ONE store's network, which has no consent dialog and tells of no revenue.
class AdManager_OneStore final : public AdManagerBase
{
public:
    AdManager_OneStore();

    // Only the first call in a process starts the network.
    engine::Task<bool> Init(Network::IAdJustHandler*) override;
    void RegisterOnAdPaid4Log(std::function<void(const TransAdValue&)>) override {}
    void RunAds(Callback callback) override;
    void SetGDPR(bool isConsented) override;
    void OnApplicationPause(bool pauseStatus) override;

private:
    bool IsAdReady() const override;
    void LoadAd() override;
    void PresentAd() override;

    engine::Task<> StartNetwork();
    void Report(EAdTryResult result);

    std::shared_ptr<IRewardedVideo> m_video; // none until the network has started
    std::vector<engine::Subscription> m_events;
};

}
