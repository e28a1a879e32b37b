#pragma once

#include "engine/Enumeration.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

namespace Tarnwick {

ENGINE_ENUM(EWebViewEvent, std::int32_t, "Tarnwick.EWebViewEvent", Open, Close, PageStarted, PageLoad, MultiWindowOpen,
            MultiWindowClose, GoBack, GoForward, BackButtonClose, Scheme, ExecuteJavascript);

using WebViewCallback =
    std::function<void(EWebViewEvent type, const std::string& data, const std::optional<std::string>& error)>;

struct WebViewConfiguration
{
    std::int32_t style = 0;       // 0: the web view's own
    std::int32_t orientation = 0; // 0: the web view's own
    bool clearsCookies = false;   // before the page loads
    bool clearsCache = false;     // before the page loads
    std::string backgroundColor;  // "#RRGGBB"
    bool showsNavigationBar = false;
    std::string navigationBarColor;
    std::string title;
    bool showsBackButton = false;
    bool showsForwardButton = false;
    bool showsCloseButton = false;
};

// Shows web pages.
class IWebPageProvider
{
public:
    virtual ~IWebPageProvider() = default;

    // Inside the program.
    virtual void ShowUrl(const std::string& url, const WebViewConfiguration& configuration,
                         WebViewCallback callback) = 0;
    // In a tab of the browser, which takes the application's focus until the player returns.
    virtual void ShowInBrowserTab(const std::string& url) = 0;
};

}
