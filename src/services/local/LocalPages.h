#pragma once

#include "services/local/ServicesLog.h"
#include "services/local/dialog/TestDialogs.h"
#include "services/providers/IReviewProvider.h"
#include "services/providers/IWebPageProvider.h"

#include <utility>

namespace Tarnwick {

// Stands in for the web view, which names its page and can hand it to the browser, and for the browser tab, which only
// Apple's sign-in opens.
class LocalWebPages final : public IWebPageProvider
{
public:
    explicit LocalWebPages(TestDialogs dialogs) : m_dialogs(std::move(dialogs)) {}

    void ShowUrl(const std::string& url, const WebViewConfiguration& configuration, WebViewCallback callback) override;
    void ShowInBrowserTab(const std::string& url) override;

private:
    TestDialogs m_dialogs;
    ServicesLog m_log{"pages"};
};

// Stands in for the store's review prompt.
class LocalReview final : public IReviewProvider
{
public:
    explicit LocalReview(TestDialogs dialogs) : m_dialogs(std::move(dialogs)) {}

    std::shared_ptr<IReviewClient> CreateClient() override;

private:
    TestDialogs m_dialogs;
};

}
