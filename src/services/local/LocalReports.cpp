#include "services/local/LocalReports.h"

#include "engine/text/Format.h"

namespace Tarnwick {

using engine::Format;

namespace {

std::string TextOf(const AttributionRevenue& revenue)
{
    return Format(" revenue={0} {1}", revenue.amount, revenue.currency);
}

}

void LocalReports::LogEvent(std::string_view name, const std::vector<AnalyticsParameter>& parameters)
{
    std::string line(name);
    for (const AnalyticsParameter& parameter : parameters)
        std::visit([&](const auto& value) { line += Format(" {0}={1}", parameter.name, value); }, parameter.value);
    m_analytics.Write(line);
}

void LocalReports::ReportUncaughtExceptionsAsFatal(bool isFatal)
{
    m_crashReports.Write(isFatal ? "uncaught exceptions are fatal" : "uncaught exceptions are not fatal");
}

void LocalReports::Start(const AttributionConfiguration& configuration)
{
    m_isAttributionStarted = true;
    m_attribution.Write(Format("started for {0}", configuration.environment));
}

void LocalReports::TrackEvent(const AttributionEvent& event)
{
    std::string line = "event " + event.token;
    if (event.revenue)
        line += TextOf(*event.revenue);
    for (const auto& [key, value] : event.callbackParameters)
        line += Format(" {0}={1}", key, value);
    if (!event.transactionID.empty())
        line += " transaction=" + event.transactionID;
    m_attribution.Write(line);
}

void LocalReports::TrackAdRevenue(const AttributionAdRevenue& revenue)
{
    m_attribution.Write(Format("ad {0}{1} network={2}", revenue.source, TextOf(revenue.revenue), revenue.adNetwork));
}

engine::Task<std::string> LocalReports::GetToken()
{
    co_return std::string();
}

}
