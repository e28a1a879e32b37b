#include "services/pages/WebviewHelper.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "services/providers/ServiceProviders.h"

namespace Tarnwick {

namespace {

// Empty where there is nothing to add to the event's name.
std::string DetailOf(EWebViewEvent type, const std::string& data, const std::optional<std::string>& error)
{
    using engine::Format;
    switch (type) {
    case EWebViewEvent::Open:
        return error ? Format("Fail to open WebView. Error:{0}", *error) : "";
    case EWebViewEvent::Close:
        return error ? Format("Fail to close WebView. Error:{0}", *error) : "";
    case EWebViewEvent::PageStarted:
        return data.empty() ? "" : Format("PageStarted Url : {0}", data);
    case EWebViewEvent::PageLoad:
        return data.empty() ? "" : Format("Loaded Page:{0}", data);
    case EWebViewEvent::MultiWindowOpen:
    case EWebViewEvent::MultiWindowClose:
    case EWebViewEvent::GoBack:
    case EWebViewEvent::GoForward:
    case EWebViewEvent::BackButtonClose:
        return engine::EnumerationText(type);
    case EWebViewEvent::Scheme:
        if (error)
            return Format("Fail to custom scheme. Error:{0}", *error);
        return data.find("CUSTOM_SCHEME") != std::string::npos ? Format("scheme:{0}", data) : "";
    case EWebViewEvent::ExecuteJavascript:
        return Format("ExecuteJavascript data : {0}, error : {1}", data, error.value_or(""));
    }
    return "";
}

}

void WebviewHelper::ShowWebview(const std::string& title, const std::string& url, WebViewCallback callback)
{
    const WebViewConfiguration configuration{.clearsCookies = true,
                                             .clearsCache = true,
                                             .backgroundColor = "#FFFFFF",
                                             .showsNavigationBar = true,
                                             .navigationBarColor = "#444444",
                                             .title = title,
                                             .showsBackButton = true,
                                             .showsForwardButton = true,
                                             .showsCloseButton = true};
    ServiceProviders::Current().webPages->ShowUrl(url, configuration, callback ? std::move(callback) : OnCallback);
}

void WebviewHelper::ShowSafeBrowsing(const std::string& url)
{
    ServiceProviders::Current().webPages->ShowInBrowserTab(url);
}

void WebviewHelper::OnCallback(EWebViewEvent type, const std::string& data, const std::optional<std::string>& error)
{
    engine::Log::Information("OnCallback: " + engine::EnumerationText(type));
    if (const std::string detail = DetailOf(type, data, error); !detail.empty())
        engine::Log::Information(detail);
}

}
