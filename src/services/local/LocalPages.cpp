#include "services/local/LocalPages.h"

#include "engine/Application.h"
#include "engine/Device.h"
#include "engine/net/HttpAddress.h"
#include "services/DeploymentSettings.h"
#include "services/account/apple/AppleAuth.h"

namespace Tarnwick {

namespace {

engine::Task<> ShowPage(TestDialogs dialogs, std::string url, std::string title, WebViewCallback callback)
{
    co_await engine::NextFrame();
    const engine::Task<TestReply> closing = dialogs.Ask({.icon = "Theme:Scroll",
                                                         .headingKey = "[TEST_PAGE_HEADING]",
                                                         .messageKey = "[TEST_PAGE_MESSAGE]",
                                                         .subject = std::move(title),
                                                         .detail = engine::WithoutSecrets(url),
                                                         .acceptKey = "[TEST_OPEN_IN_BROWSER]",
                                                         .leaveKey = "[TEST_CLOSE]",
                                                         .onAccept = [url] { engine::Device::OpenAddress(url); }},
                                                        DeploymentSettings::Current().StandIns.WebPage);
    callback(EWebViewEvent::Open, {}, std::nullopt);
    co_await closing;
    callback(EWebViewEvent::Close, {}, std::nullopt);
}

engine::Task<> ShowApplesPage(TestDialogs dialogs, std::string address)
{
    const TestReply reply = co_await dialogs.Ask({.icon = "Theme:Key",
                                                  .headingKey = "[TEST_APPLE_HEADING]",
                                                  .messageKey = "[TEST_APPLE_MESSAGE]",
                                                  .detail = std::move(address),
                                                  .acceptKey = "[TEST_SIGNED_IN]",
                                                  .refuseKey = "[TEST_REFUSED]",
                                                  .leaveKey = "[TEST_BACK]"},
                                                 DeploymentSettings::Current().StandIns.AppleSignIn);
    if (reply.answer != ETestAnswer::Leave)
        engine::Application::OpenDeepLink(AppleLogin::AppleAuth::URIScheme() +
                                          (reply.answer == ETestAnswer::Refuse ? "?error=refused" : ""));
}

class ReviewClient final : public IReviewClient
{
public:
    explicit ReviewClient(TestDialogs dialogs) : m_dialogs(std::move(dialogs)) {}

    std::optional<engine::Task<Request>> RequestReviewFlow() override { return Prepare(); }
    std::optional<engine::Task<std::int32_t>> LaunchReviewFlow(std::string) override
    {
        m_log.Write("prompt shown");
        return Launch(m_dialogs);
    }

private:
    static engine::Task<Request> Prepare()
    {
        co_await engine::NextFrame();
        co_return Request{.reviewInfo = "test review"};
    }

    static engine::Task<std::int32_t> Launch(TestDialogs dialogs)
    {
        co_await dialogs.Ask({.icon = "Theme:Crown",
                              .headingKey = "[TEST_REVIEW_HEADING]",
                              .messageKey = "[TEST_REVIEW_MESSAGE]",
                              .acceptKey = "[TEST_CLOSE]"},
                             DeploymentSettings::Current().StandIns.Review);
        co_return NoError;
    }

    TestDialogs m_dialogs;
    ServicesLog m_log{"review"};
};

}

void LocalWebPages::ShowUrl(const std::string& url, const WebViewConfiguration& configuration, WebViewCallback callback)
{
    m_log.Write("web view " + engine::WithoutSecrets(url));
    ShowPage(m_dialogs, url, configuration.title, std::move(callback)).Forget();
}

void LocalWebPages::ShowInBrowserTab(const std::string& url)
{
    m_log.Write("browser tab " + engine::WithoutSecrets(url));
    ShowApplesPage(m_dialogs, engine::WithoutSecrets(url)).Forget();
}

std::shared_ptr<IReviewClient> LocalReview::CreateClient()
{
    return std::make_shared<ReviewClient>(m_dialogs);
}

}
