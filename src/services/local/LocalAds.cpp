#include "services/local/LocalAds.h"

#include "engine/Error.h"
#include "services/DeploymentSettings.h"

#include <limits>

namespace Tarnwick {

namespace {

constexpr double AdSeconds = 5;
constexpr std::int64_t PaidMicros = 10'000;

const StandInSettings& Settings()
{
    return DeploymentSettings::Current().StandIns;
}

class TestAd final : public IRewardedAd, public std::enable_shared_from_this<TestAd>
{
public:
    TestAd(TestDialogs dialogs, ServicesLog log) : m_dialogs(std::move(dialogs)), m_log(std::move(log)) {}

    std::string ResponseInfo() const override { return "a test ad"; }
    std::optional<std::string> AdSourceName() const override { return "Test service"; }
    bool CanShow() const override { return !m_wasShown; }
    void Show(std::function<void()> onReward) override
    {
        m_wasShown = true;
        Play(std::move(onReward)).Forget();
    }

private:
    engine::Task<> Play(std::function<void()> onReward)
    {
        const std::weak_ptr<TestAd> self = weak_from_this();
        const TestReply reply = co_await m_dialogs.Ask({.icon = "Theme:Gift",
                                                        .headingKey = "[TEST_AD_HEADING]",
                                                        .messageKey = "[TEST_AD_MESSAGE]",
                                                        .leaveKey = "[TEST_LEAVE]",
                                                        .acceptsAfterSeconds = AdSeconds},
                                                       Settings().Ad);
        const std::shared_ptr<TestAd> kept = self.lock(); // its owner may drop it in any callback
        if (kept == nullptr)
            co_return;
        const bool isWatched = reply.answer == ETestAnswer::Accept;
        m_log.Write(isWatched ? "watched" : "left early");
        Paid.Raise(AdValue{std::string(TestCurrency), PaidMicros});
        if (isWatched)
            onReward();
        Closed.Raise();
    }

    TestDialogs m_dialogs;
    ServicesLog m_log;
    bool m_wasShown = false;
};

// The same ads in the form that the ONE store's network has.
class TestVideo final : public IRewardedVideo, public std::enable_shared_from_this<TestVideo>
{
public:
    TestVideo(std::shared_ptr<IAdProvider> ads, std::string placementID)
        : m_ads(std::move(ads)), m_placementID(std::move(placementID))
    {
    }

    void Load() override { Fetch().Forget(); }
    bool IsLoaded() const override { return m_ad != nullptr && m_ad->CanShow(); }
    void Show() override
    {
        if (!IsLoaded())
            return OpenFailed.Raise();
        m_isWatched = false;
        m_closed = m_ad->Closed.Subscribe([this] { Completed.Raise(m_isWatched); });
        m_ad->Show([this] { m_isWatched = true; });
    }

private:
    engine::Task<> Fetch()
    {
        const std::shared_ptr<TestVideo> kept = shared_from_this();
        try {
            m_ad = co_await m_ads->LoadRewardedAd(m_placementID);
        } catch (const engine::Error& error) {
            LoadFailed.Raise(error.what());
            co_return;
        }
        Loaded.Raise();
    }

    std::shared_ptr<IAdProvider> m_ads;
    std::string m_placementID;
    std::shared_ptr<IRewardedAd> m_ad;
    engine::Subscription m_closed;
    bool m_isWatched = false;
};

}

bool LocalAds::CanRequestAds() const
{
    return Settings().AdConsent;
}

engine::Task<> LocalAds::UpdateConsent(bool isUnderAgeOfConsent)
{
    return Send(isUnderAgeOfConsent ? "consent of a minor updated" : "consent updated");
}

engine::Task<> LocalAds::ShowConsentFormIfRequired()
{
    return Send(CanRequestAds() ? "consent given" : "consent refused");
}

engine::Task<> LocalAds::Initialize()
{
    return Send("started");
}

engine::Task<> LocalAds::Send(std::string_view call) const
{
    m_log.Write(call);
    co_await engine::NextFrame();
}

engine::Task<std::shared_ptr<IRewardedAd>> LocalAds::LoadRewardedAd(std::string adUnitID)
{
    m_log.Write("load " + adUnitID);
    const double seconds = Settings().AdLoadSeconds;
    co_await engine::Seconds(seconds >= 0 ? seconds : std::numeric_limits<double>::infinity());
    if (Settings().AdLoadFails)
        throw engine::Error("The test service has no ad");
    co_return std::make_shared<TestAd>(m_dialogs, m_log);
}

std::shared_ptr<IRewardedVideo> LocalAds::CreateRewardedVideo(const std::string& placementID, std::int32_t)
{
    return std::make_shared<TestVideo>(shared_from_this(), placementID);
}

void LocalAds::SetGdprConsent(bool isConsented)
{
    m_log.Write(isConsented ? "consent given" : "consent refused");
}

void LocalAds::SetPaused(bool isPaused)
{
    m_log.Write(isPaused ? "paused" : "resumed");
}

}
