#pragma once

#include "services/local/ServicesLog.h"
#include "services/providers/IAnalyticsProvider.h"
#include "services/providers/IAttributionProvider.h"
#include "services/providers/ICrashReportProvider.h"
#include "services/providers/IPushTokenProvider.h"

namespace Tarnwick {

// Stands in for the services that only hear from the game: each event is a line of services.log. No server can reach
// this device, so its push token is empty.
class LocalReports final : public IAnalyticsProvider,
                           public ICrashReportProvider,
                           public IAttributionProvider,
                           public IPushTokenProvider
{
public:
    void LogEvent(std::string_view name, const std::vector<AnalyticsParameter>& parameters) override;
    void ReportUncaughtExceptionsAsFatal(bool isFatal) override;

    bool IsEditor() const override { return false; }
    void Start(const AttributionConfiguration& configuration) override;
    bool IsEnabled() const override { return m_isAttributionStarted; }
    void TrackEvent(const AttributionEvent& event) override;
    void TrackAdRevenue(const AttributionAdRevenue& revenue) override;

    engine::Task<std::string> GetToken() override;

private:
    ServicesLog m_analytics{"analytics"};
    ServicesLog m_crashReports{"crash reports"};
    ServicesLog m_attribution{"attribution"};
    bool m_isAttributionStarted = false;
};

}
