#pragma once

#include "services/local/ServicesLog.h"
#include "services/local/dialog/TestDialogs.h"
#include "services/providers/IAdProvider.h"
#include "services/providers/IOneStoreAdProvider.h"

#include <memory>
#include <utility>

namespace Tarnwick {

// Stands in for both ad networks with a test ad of five seconds; leaving it early earns nothing. StandInSettings says
// whether there is consent and how a load goes.
class LocalAds final : public IAdProvider, public IOneStoreAdProvider, public std::enable_shared_from_this<LocalAds>
{
public:
    explicit LocalAds(TestDialogs dialogs) : m_dialogs(std::move(dialogs)) {}

    bool CanRequestAds() const override;
    engine::Task<> UpdateConsent(bool isUnderAgeOfConsent) override;
    engine::Task<> ShowConsentFormIfRequired() override;
    engine::Task<> Initialize() override;
    engine::Task<std::shared_ptr<IRewardedAd>> LoadRewardedAd(std::string adUnitID) override;

    std::shared_ptr<IRewardedVideo> CreateRewardedVideo(const std::string& placementID,
                                                        std::int32_t scheduleTimeoutSeconds) override;
    void SetGdprConsent(bool isConsented) override;
    void SetPaused(bool isPaused) override;

private:
    // Ends in the next frame.
    engine::Task<> Send(std::string_view call) const;

    TestDialogs m_dialogs;
    ServicesLog m_log{"ads"};
};

}
