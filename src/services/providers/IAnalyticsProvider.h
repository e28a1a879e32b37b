#pragma once

#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace Tarnwick {

struct AnalyticsParameter
{
    std::string name;
    std::variant<std::string, double> value;
};

// The analytics service.
class IAnalyticsProvider
{
public:
    virtual ~IAnalyticsProvider() = default;

    virtual void LogEvent(std::string_view name, const std::vector<AnalyticsParameter>& parameters) = 0;
};

}
