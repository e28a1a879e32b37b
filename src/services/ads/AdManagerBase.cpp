/*
 * Turns a request for a rewarded ad into a presentation or a limited series of forced loads. With
 * an ad ready, ShowAd keeps the callback and calls PresentAd; otherwise a task loads, waits, and
 * then either goes back through RunAds or answers NotLoadedAD. The derived class reports its loads
 * through OnLoadStarted, OnLoaded and OnLoadFailed. LoadNextAd and ForceLoad consult the flags set
 * there and in ReloadLater, so that a new load does not double one under way.
 */
#include "services/ads/AdManagerBase.h"

#include "engine/Clock.h"
#include "engine/Log.h"
#include "user/rules/DateTimeHelper.h"

#include <algorithm>
#include <utility>

namespace Tarnwick {

using engine::Log;

namespace {

// All in seconds.
constexpr double LongestReloadWait = 1200;
constexpr double BetweenRequests = 30; // that force a load
constexpr double RequestWaitLimit = 20;
// Least time from the start of one attempt to the next. An attempt must also leave more than this
// of the limit for another to follow.
constexpr double BetweenAttempts = 5;

constexpr int MostRetries = 3;

bool Tell(std::string_view step, bool outcome = false)
{
    Log::Information("ProcessUserAdRequestOnNotLoad : " + std::string(step));
    return outcome;
}

}

void AdManagerBase::ShowAd(Callback callback)
{
    if (m_pendingCallback) // the ad on the screen belongs to another request
        return callback(EAdTryResult::NotLoadedAD);
    if (!IsAdReady())
        return ProcessUserAdRequestOnNotLoad(std::move(callback)).Forget();
    // Kept before PresentAd, so that a result reported during that call finds it.
    m_pendingCallback = std::move(callback);
    PresentAd();
}

AdManagerBase::Callback AdManagerBase::TakePendingCallback()
{
    return std::exchange(m_pendingCallback, nullptr);
}

void AdManagerBase::OnLoadStarted()
{
    Log::Information("Loading the rewarded ad.");
    m_waitingLoadAd = true;
}

void AdManagerBase::OnLoaded()
{
    m_reloadCnt = 0;
    m_waitingLoadAd = false;
}

void AdManagerBase::OnLoadFailed(const std::string& error)
{
    Log::Warning("Rewarded ad failed to load an ad with error : " + error);
    m_waitingLoadAd = false;
    if (!IsAdReady())
        ReloadLater().Forget();
}

void AdManagerBase::LoadNextAd()
{
    if (!m_waitingLoadAd && !m_isReloadWaiting)
        LoadAd();
}

engine::Task<> AdManagerBase::ReloadLater()
{
    m_reload.Replace();
    m_isReloadWaiting = true;
    m_reloadCnt += m_rules.countPerFailure;
    co_await engine::Seconds(std::min(m_reloadCnt * m_rules.secondsPerCount, LongestReloadWait), m_reload.Token());
    m_isReloadWaiting = false;
    LoadAd();
}

engine::Task<> AdManagerBase::ProcessUserAdRequestOnNotLoad(Callback callback)
{
    const engine::DateTime now = DateTimeHelper::Now();
    if ((now - m_lastForcedReload).TotalSeconds() < BetweenRequests) {
        callback(EAdTryResult::NotLoadedAD);
        co_return;
    }
    // A refused request leaves this mark alone: after a forced load at 0 s, a request at 20 s is
    // refused and one at 31 s is let through.
    m_lastForcedReload = now;
    m_instantWait.Replace();
    if (co_await WaitForForcedLoad(m_instantWait.Token()))
        RunAds(std::move(callback));
    else
        callback(EAdTryResult::NotLoadedAD);
}

// False also when a later request has taken over.
engine::Task<bool> AdManagerBase::WaitForForcedLoad(engine::CancellationToken token)
{
    double waitLimit = RequestWaitLimit;
    // Loads that each fail after 1 s bring the limit from 20 to 19, 18 and 17 s, with pauses of 4
    // s that are not charged to it; the fourth failure ends the request. A first load that fails
    // after 16 s leaves 4 s, which ends it at once.
    for (int retryCount = 0;; ++retryCount) {
        ForceLoad();
        Tell("Start");
        const engine::DateTime start = DateTimeHelper::Now();
        const auto isOver = [this, end = engine::Time::Now() + waitLimit] {
            return !m_waitingLoadAd || engine::Time::Now() >= end;
        };
        if (!co_await engine::Until(isOver, token).OrCancelled())
            co_return false;

        if (m_waitingLoadAd)
            co_return Tell("LoadFail - LongTime");
        if (IsAdReady())
            co_return Tell("Success", true);
        if (retryCount == MostRetries)
            co_return Tell("LoadFail - OverRetrySafetyCount");
        // Should the game clock step back, a negative time would lengthen both the limit and the
        // pause.
        const double elapsed = std::max((DateTimeHelper::Now() - start).TotalSeconds(), 0.0);
        waitLimit -= elapsed;
        if (waitLimit <= BetweenAttempts)
            co_return Tell("LoadFail");

        Tell("LoadFail - RetryBlock");
        if (elapsed < BetweenAttempts && !co_await engine::Seconds(BetweenAttempts - elapsed, token).OrCancelled())
            co_return false;
    }
}

void AdManagerBase::ForceLoad()
{
    if (m_waitingLoadAd || (m_rules.forcesOnlyWaitingReload && !m_isReloadWaiting))
        return;
    // The waiting reload gives way to this load; left alone, it would start another one later.
    m_reload.Cancel();
    m_isReloadWaiting = false;
    LoadAd();
}

}
