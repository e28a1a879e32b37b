#pragma once

#include "engine/Event.h"
#include "engine/Task.h"

#include <cstdint>
#include <memory>
#include <string>

namespace Tarnwick {

// A placement that loads and shows one video after the other.
class IRewardedVideo
{
public:
    virtual ~IRewardedVideo() = default;

    virtual void Load() = 0;
    virtual bool IsLoaded() const = 0;
    virtual void Show() = 0;

    engine::Event<> Loaded;
    engine::Event<const std::string&> LoadFailed;
    engine::Event<> OpenFailed;
    engine::Event<bool> Completed; // true: watched to its end
};

// The ad network of the ONE store.
class IOneStoreAdProvider
{
public:
    virtual ~IOneStoreAdProvider() = default;

    virtual engine::Task<> Initialize() = 0;
    virtual std::shared_ptr<IRewardedVideo> CreateRewardedVideo(const std::string& placementID,
                                                                std::int32_t scheduleTimeoutSeconds) = 0;
    virtual void SetGdprConsent(bool isConsented) = 0;
    virtual void SetPaused(bool isPaused) = 0;
};

}
