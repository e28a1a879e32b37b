#pragma once

#include "engine/Event.h"
#include "engine/Task.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>

namespace Tarnwick {

// What an impression has earned.
struct AdValue
{
    std::string currencyCode;
    std::int64_t micros = 0;
};

// One loaded ad, which can be shown once. Dropping it destroys it, also inside one of its callbacks.
class IRewardedAd
{
public:
    virtual ~IRewardedAd() = default;

    virtual std::string ResponseInfo() const = 0;
    virtual std::optional<std::string> AdSourceName() const = 0;
    virtual bool CanShow() const = 0;
    virtual void Show(std::function<void()> onReward) = 0;

    engine::Event<const std::optional<AdValue>&> Paid;
    // It has left the screen, or could not open. A reward comes before, or at most a frame later.
    engine::Event<> Closed;
};

// The ad network and its consent dialog.
class IAdProvider
{
public:
    virtual ~IAdProvider() = default;

    virtual bool CanRequestAds() const = 0;
    // UpdateConsent and ShowConsentFormIfRequired throw when they fail.
    virtual engine::Task<> UpdateConsent(bool isUnderAgeOfConsent) = 0;
    virtual engine::Task<> ShowConsentFormIfRequired() = 0;

    virtual engine::Task<> Initialize() = 0;
    // A failure throws, or yields null.
    virtual engine::Task<std::shared_ptr<IRewardedAd>> LoadRewardedAd(std::string adUnitID) = 0;
};

}
