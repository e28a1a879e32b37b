#pragma once

#include "engine/DateTime.h"
#include "services/IAdHandler.h"

#include <cstdint>
#include <string>

namespace Tarnwick {

// What the ad networks have in common: one ad is kept loaded, a failed load is repeated ever later, and a request that
// finds no ad forces loads for a limited time. Its tasks point to it, so it lives as long as the main loop runs.
class AdManagerBase : public Network::IAdHandler
{
public:
    using Callback = std::function<void(EAdTryResult)>;

protected:
    struct ReloadRules
    {
        std::int32_t countPerFailure;
        double secondsPerCount;
        bool forcesOnlyWaitingReload; // a request loads only in place of a reload that is waiting
    };

    explicit AdManagerBase(ReloadRules rules) : m_rules(rules) {}

    void ShowAd(Callback callback);
    // That of the ad on the screen; empty when it has been taken.
    Callback TakePendingCallback();

    void OnLoadStarted();
    void OnLoaded();
    void OnLoadFailed(const std::string& error);
    // Unless a load or a reload is under way.
    void LoadNextAd();

private:
    virtual bool IsAdReady() const = 0;
    virtual void LoadAd() = 0;
    virtual void PresentAd() = 0;

    engine::Task<> ReloadLater();
    engine::Task<> ProcessUserAdRequestOnNotLoad(Callback callback);
    engine::Task<bool> WaitForForcedLoad(engine::CancellationToken token);
    void ForceLoad();

    ReloadRules m_rules;
    Callback m_pendingCallback;
    std::int32_t m_reloadCnt = 0; // grows with each failed load in a row
    bool m_waitingLoadAd = false;
    bool m_isReloadWaiting = false;
    engine::CancellationSource m_reload;
    engine::CancellationSource m_instantWait;
    engine::DateTime m_lastForcedReload; // game clock
};

}
