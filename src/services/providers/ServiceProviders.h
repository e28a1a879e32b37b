#pragma once

#include "engine/Error.h"

#include <memory>
#include <string>
#include <utility>

namespace Tarnwick {

class IAccountProvider;
class IAdProvider;
class IAnalyticsProvider;
class IAttributionProvider;
class ICrashReportProvider;
class IGoogleSignInProvider;
class INotificationProvider;
class IOneStoreAdProvider;
class IPushTokenProvider;
class IReviewProvider;
class IStoreProvider;
class IWebPageProvider;
class IWordFilterProvider;

// The place of one provider. Using it while it is empty throws Error.
template <class Provider>
class ProviderSlot
{
public:
    explicit ProviderSlot(const char* name) : m_name(name) {}

    void Set(std::shared_ptr<Provider> provider) { m_provider = std::move(provider); }
    explicit operator bool() const { return m_provider != nullptr; }
    Provider* operator->() const
    {
        if (!m_provider)
            throw engine::Error(std::string("There is no provider of ") + m_name);
        return m_provider.get();
    }

private:
    const char* m_name;
    std::shared_ptr<Provider> m_provider;
};

// Who stands behind each outside service; filled in before start-up. A provider's results arrive on the main loop, at
// the earliest in the next frame.
struct ServiceProviders
{
    ProviderSlot<IAccountProvider> accounts{"accounts"};
    ProviderSlot<IGoogleSignInProvider> googleSignIn{"Google sign-in"};
    ProviderSlot<IPushTokenProvider> pushToken{"the push token"};
    ProviderSlot<IAnalyticsProvider> analytics{"analytics"};
    ProviderSlot<ICrashReportProvider> crashReports{"crash reports"};
    ProviderSlot<IReviewProvider> review{"the review prompt"};
    ProviderSlot<IWebPageProvider> webPages{"web pages"};
    ProviderSlot<IAdProvider> ads{"ads"};
    ProviderSlot<IOneStoreAdProvider> oneStoreAds{"the ONE store's ads"};
    ProviderSlot<IStoreProvider> store{"the store"};
    ProviderSlot<INotificationProvider> notifications{"notifications"};
    ProviderSlot<IAttributionProvider> attribution{"attribution"};
    ProviderSlot<IWordFilterProvider> wordFilter{"the word filter"};

    static ServiceProviders& Current();
};

}
