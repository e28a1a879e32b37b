#pragma once

#include "services/providers/IWebPageProvider.h"

#include <optional>
#include <string>

namespace Tarnwick {

// Opens the terms, coupon, support and sign-in pages.
class WebviewHelper
{
public:
    // Without a callback the page's events go to OnCallback.
    static void ShowWebview(const std::string& title, const std::string& url, WebViewCallback callback = {});
    // In a tab of the browser.
    static void ShowSafeBrowsing(const std::string& url);
    // Only logs.
    static void OnCallback(EWebViewEvent type, const std::string& data, const std::optional<std::string>& error);
};

}
