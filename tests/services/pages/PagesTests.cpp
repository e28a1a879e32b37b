#include "services/pages/ReviewManager.h"
#include "services/pages/WebviewHelper.h"
#include "services/providers/IReviewProvider.h"
#include "services/providers/ServiceProviders.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"

namespace {

using namespace Tarnwick;
using testing::ElementsAre;

struct Store : IReviewProvider, IReviewClient, std::enable_shared_from_this<Store>
{
    std::optional<Request> request = Request{.reviewInfo = "info"};
    std::optional<std::int32_t> launch = NoError;

    template <class T>
    static engine::Task<T> Later(T value)
    {
        // Waiting a frame makes sure that the caller has to suspend, as it would with a real
        // store.
        co_await engine::NextFrame();
        co_return value;
    }
    // The object hands itself out as the client, so it must already be owned by a shared_ptr.
    std::shared_ptr<IReviewClient> CreateClient() override { return shared_from_this(); }
    std::optional<engine::Task<Request>> RequestReviewFlow() override
    {
        // An empty optional plays the store that returns no operation at all, as opposed to one
        // that ends with an error.
        return request ? std::optional(Later(*request)) : std::nullopt;
    }
    std::optional<engine::Task<std::int32_t>> LaunchReviewFlow(std::string) override
    {
        return launch ? std::optional(Later(*launch)) : std::nullopt;
    }
};

TEST(Review, EveryFlowFinishesAlsoWhenReplacedOrOrphaned)
{
    using Request = IReviewClient::Request;
    const std::tuple<std::optional<Request>, std::optional<std::int32_t>, const char*> cases[] = {
        {std::nullopt, 0, "null == requestFlowOperation"},
        {Request{1, "info"}, 0, "requestFlowOperation.Error"},
        {Request{}, 0, "null == _playReviewInfo"},
        {Request{0, "info"}, std::nullopt, "null == launchFlowOperation"},
        {Request{0, "info"}, 1, "launchFlowOperation.Error"},
        {Request{0, "info"}, 0, "AndroidReview End"},
    };
    ManualClock clock;
    const auto store = std::make_shared<Store>();
    ServiceProviders::Current().review.Set(store);
    for (const auto& [request, launch, ending] : cases) {
        store->request = request;
        store->launch = launch;
        auto review = std::make_unique<ReviewManager>();
        // Before Init a call does nothing and logs nothing; this also relies on the previous case
        // having left no faults.
        review->OpenReview();
        EXPECT_NO_FAULTS();
        review->Init();
        review->OpenReview();
        // The second call comes while the first may still be waiting, and the manager is destroyed
        // right after. Both flows must still reach their ending, hence two of each line. Three
        // frames are enough for the two waits, one for the request and one for the launch.
        review->OpenReview();
        review.reset();
        clock.RunFrames(3);
        EXPECT_EQ(TakeFaults(ending).size(), 2u) << ending;
        EXPECT_EQ(TakeFaults("FinishReview").size(), 2u) << ending;
        // Takes the remaining lines of the flow, so that the next case starts with none.
        TakeFaults("AndroidReview");
    }
}

struct BrokenWebView : IWebPageProvider
{
    void ShowUrl(const std::string& url, const WebViewConfiguration& configuration, WebViewCallback callback) override
    {
        callback(EWebViewEvent::Open, "", configuration.title + " " + url);
    }
    // These tests expect pages in the web view, so a call for a browser tab fails them.
    void ShowInBrowserTab(const std::string&) override { ADD_FAILURE(); }
};

TEST(WebPages, EventsGoToTheCallbackOrElseToTheLog)
{
    const ManualClock clock;
    ServiceProviders::Current().webPages.Set(std::make_shared<BrokenWebView>());
    std::vector<std::string> heard;
    // Log lines and callback errors go into one list, so it shows their order and also that the
    // event with a callback is not logged as well.
    const auto listening =
        engine::Log::Written().Subscribe([&](const engine::LogLine& line) { heard.emplace_back(line.text); });

    WebviewHelper::ShowWebview("Terms", "https://a.test");
    WebviewHelper::ShowWebview("Coupon", "https://b.test",
                               [&](auto, auto, const auto& error) { heard.push_back(*error); });
    EXPECT_THAT(heard, ElementsAre("OnCallback: Open", "Fail to open WebView. Error:Terms https://a.test",
                                   "Coupon https://b.test"));
}

}
