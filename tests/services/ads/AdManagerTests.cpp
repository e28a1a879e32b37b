#include "engine/Application.h"
#include "engine/Clock.h"
#include "services/StandInTest.h"
#include "services/ads/AdManager.h"
#include "services/ads/AdManager_OneStore.h"
#include "services/attribution/AdJustManager.h"

namespace {

using namespace Tarnwick;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;
using enum EAdTryResult;

// Times are whole seconds since Mark.
struct Ads : StandInTest
{
    std::shared_ptr<Network::IAdHandler> ads;
    std::vector<long> loads;
    std::vector<std::pair<EAdTryResult, long>> results;
    double markedAt = 0;
    const engine::Subscription hearing = engine::Log::Written().Subscribe([this](const engine::LogLine& line) {
        if (line.text == "Loading the rewarded ad.")
            loads.push_back(Now());
    });

    // Rounding absorbs fractions of a frame: an event at 4.98 counts as second 5.
    long Now() const { return std::lround(engine::Time::Now() - markedAt); }
    void Mark()
    {
        markedAt = engine::Time::Now();
        loads.clear();
        results.clear();
    }
    void Start(std::shared_ptr<Network::IAdHandler> handler = AdManager::Build(), AdJustManager* attribution = nullptr)
    {
        ads = std::move(handler);
        EXPECT_TRUE(Finish(ads->Init(attribution)));
    }
    // The first load has failed, and its reload is far.
    void StartWithoutAd()
    {
        Settings().AdLoadFails = true;
        Start();
        Run(2);
        Mark();
    }
    void Request()
    {
        ads->RunAds([this](EAdTryResult result) { results.emplace_back(result, Now()); });
    }
};

TEST_F(Ads, AWatchedAdPaysRewardsOnceAndIsReplaced)
{
    Start(AdManager::Build(), &engine::SceneObject::Create("Attribution").AddComponent<AdJustManager>());
    TransAdValue paid;
    ads->RegisterOnAdPaid4Log([&](const TransAdValue& value) { paid = value; });
    Run(2);
    Mark();
    // Drops the lines that the start wrote, so that the later take holds what this one ad caused.
    TakeServiceLines("attribution");

    Request();
    Run(3);
    EXPECT_THAT(results, ElementsAre(Pair(Success, 0)));
    EXPECT_THAT(loads, ElementsAre(0));
    EXPECT_EQ(paid.CurrencyCode, "XTS");
    EXPECT_FLOAT_EQ(paid.Value, 0.01f);
    EXPECT_THAT(TakeServiceLines("attribution"),
                ElementsAre("event adview", "ad admob_sdk revenue=0.01 XTS network=Test service"));
}

TEST_F(Ads, BothNetworksRewardOnlyAnAdThatWasWatched)
{
    for (const auto& handler : {AdManager::Build(), {std::make_shared<AdManager_OneStore>()}}) {
        Start(handler);
        for (const auto& [answer, result] :
             {std::pair(ETestAnswer::Leave, CancelOrFail), {ETestAnswer::Accept, Success}}) {
            // The two seconds let the load finish that Start or the previous ad began, and Mark
            // then forgets it. The load expected at 0 is therefore the replacement, which follows
            // an ad that was left as well as one that was watched.
            Run(2);
            Mark();
            Settings().Ad = answer;
            Request();
            Run(2);
            EXPECT_THAT(results, ElementsAre(Pair(result, 0)));
            EXPECT_THAT(loads, ElementsAre(0));
        }
    }
}

TEST_F(Ads, NeitherAPauseNorASecondRequestDisturbsTheAdOnTheScreen)
{
    Restart(EAttendance::Player);
    Start();
    Run(2);
    Request();
    Run(1);
    ads->OnApplicationPause(true);
    ads->OnApplicationPause(false);
    Run(1);
    Request();
    Run(2.5);
    // 4.5 seconds after the first request, the one answer is still that of the second, refused
    // while the ad was showing. The ad itself succeeds between 4.5 and 5.5 seconds.
    EXPECT_THAT(results, ElementsAre(testing::Key(NotLoadedAD)));
    Run(1);
    EXPECT_THAT(results, ElementsAre(testing::Key(NotLoadedAD), testing::Key(Success)));
}

TEST_F(Ads, ARequestTriesFourTimesAndTheNextOneNotSoSoon)
{
    StartWithoutAd();
    Settings().AdLoadSeconds = 3;
    Request();
    Run(29);
    // A load fails after 3 seconds, yet the next try starts 5 seconds after the last one began.
    // The fourth fails at 15 + 3 = 18, which ends the request.
    EXPECT_THAT(loads, ElementsAre(0, 5, 10, 15));
    EXPECT_THAT(results, ElementsAre(Pair(NotLoadedAD, 18)));

    // At 29 a request is refused at once without a load. The one at 31 may load again: it succeeds
    // at 34, and showing that ad starts the reload at 34.
    Request();
    Run(2);
    Settings().AdLoadFails = false;
    Request();
    Run(5);
    EXPECT_THAT(loads, ElementsAre(0, 5, 10, 15, 31, 34)); // the last one for the next time
    EXPECT_THAT(results, ElementsAre(Pair(NotLoadedAD, 18), Pair(NotLoadedAD, 29), Pair(Success, 34)));
}

TEST_F(Ads, SlowLoadsUseUpTheTwentySeconds)
{
    const struct
    {
        double loadSeconds;
        std::vector<long> loads;
        // With 8 seconds the second load fails at 16 and no third follows, although 20 is not
        // reached. With 14 the second load would last until 28 and is cut off at 20.
        long end;
    } cases[] = {{-1, {0}, 20}, {8, {0, 8}, 16}, {14, {0, 14}, 20}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.loadSeconds);
        Restart();
        StartWithoutAd();
        Settings().AdLoadSeconds = c.loadSeconds;
        Request();
        Run(25);
        EXPECT_EQ(loads, c.loads);
        EXPECT_THAT(results, ElementsAre(Pair(NotLoadedAD, c.end)));
    }
}

TEST_F(Ads, ARequestThatIsTakenOverStillReports)
{
    StartWithoutAd();
    // Assigning a whole new value also puts AdLoadFails back to its default, so this load can
    // succeed.
    Settings() = {.AdLoadSeconds = 4};
    Request();
    Run(1);
    // Moving the UTC clock gets past the wait between requests, while the recorded seconds come
    // from engine::Time and do not jump. The second request inherits the load begun at 0, hence
    // Success at 4 and not at 5.
    screen->clock.SetUtcNow(engine::Clock::UtcNow().AddMinutes(1));
    Request();
    Run(5);
    EXPECT_THAT(results, ElementsAre(Pair(NotLoadedAD, 1), Pair(Success, 4)));
}

TEST_F(Ads, FailedLoadsAreRepeatedEverLaterUntilOneSucceeds)
{
    Settings() = {.AdLoadSeconds = 0, .AdLoadFails = true};
    Start();
    // There is no Mark, so seconds count from engine time zero. The pauses grow by 20 seconds: 0,
    // 20, 60, 120. The load at 120 succeeds, the request at 130 uses that ad up, and after the
    // failed reload the next try comes at 150: success has set the pause back to 20.
    Run(100);
    Settings().AdLoadFails = false;
    Run(30);
    Settings().AdLoadFails = true;
    Request();
    Run(30);
    EXPECT_THAT(loads, ElementsAre(0, 20, 60, 120, 130, 150));
}

TEST_F(Ads, TheOneStoreWaitsMinutesAndAtMostTwenty)
{
    Settings() = {.AdLoadSeconds = 0, .AdLoadFails = true};
    Start(std::make_shared<AdManager_OneStore>());
    engine::Time::SetScale(100);
    // 65 seconds at scale 100 make 6500 seconds. The eight pauses add up to 103 minutes, or 6180
    // seconds, and a ninth would not fit.
    Run(65);
    std::vector<long> minutes;
    for (std::size_t load = 1; load < loads.size(); ++load)
        minutes.push_back((loads[load] - loads[load - 1]) / 60);
    EXPECT_THAT(minutes, ElementsAre(3, 6, 9, 12, 15, 18, 20, 20));
}

TEST_F(Ads, WithoutConsentNothingIsLoadedAndARequestIsAnswered)
{
    Settings().AdConsent = false;
    Start();
    Request();
    Run(3);
    EXPECT_THAT(loads, IsEmpty());
    EXPECT_THAT(results, ElementsAre(Pair(NotLoadedAD, 0)));
}

}
