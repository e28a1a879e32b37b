#pragma once

#include "engine/Enumeration.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace Tarnwick {

struct AttributionConfiguration
{
    ENGINE_NESTED_ENUM(EEnvironment, std::int32_t, "Tarnwick.AttributionConfiguration+EEnvironment", Sandbox,
                       Production);
    enum class ELogLevel : std::uint8_t
    {
        Information,
        Suppress
    };

    std::string appToken;
    EEnvironment environment = EEnvironment::Sandbox;
    bool allowsSuppressingLog = false;
    ELogLevel logLevel = ELogLevel::Information;
    std::function<void(const std::string& message)> log;
    bool sendsInBackground = true;
    bool buffersEvents = true;
    bool launchesDeferredDeepLinks = true;
};

struct AttributionRevenue
{
    double amount = 0;
    std::string currency;
};

struct AttributionEvent
{
    std::string token;
    std::optional<AttributionRevenue> revenue;
    std::vector<std::pair<std::string, std::string>> callbackParameters;
    std::string transactionID;
};

struct AttributionAdRevenue
{
    std::string source;
    AttributionRevenue revenue;
    std::string adNetwork;
};

// The attribution service.
class IAttributionProvider
{
public:
    virtual ~IAttributionProvider() = default;

    // Where the game is being authored the service is not started.
    virtual bool IsEditor() const = 0;
    virtual void Start(const AttributionConfiguration& configuration) = 0;
    virtual bool IsEnabled() const = 0;
    virtual void TrackEvent(const AttributionEvent& event) = 0;
    virtual void TrackAdRevenue(const AttributionAdRevenue& revenue) = 0;
};

}
