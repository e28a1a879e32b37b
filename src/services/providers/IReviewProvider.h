#pragma once

#include "engine/Task.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

namespace Tarnwick {

// Talks to the store about one prompt after the other. Each call gives no task when it cannot even begin.
class IReviewClient
{
public:
    static constexpr std::int32_t NoError = 0;

    struct Request
    {
        std::int32_t errorCode = NoError;
        std::optional<std::string> reviewInfo; // means something to the store only
    };

    virtual ~IReviewClient() = default;

    virtual std::optional<engine::Task<Request>> RequestReviewFlow() = 0;
    // Yields an error code.
    virtual std::optional<engine::Task<std::int32_t>> LaunchReviewFlow(std::string reviewInfo) = 0;
};

// The store's review prompt.
class IReviewProvider
{
public:
    virtual ~IReviewProvider() = default;

    // Null when there can be none.
    virtual std::shared_ptr<IReviewClient> CreateClient() = 0;
};

}
