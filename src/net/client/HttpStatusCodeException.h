#pragma once

#include "engine/Error.h"
#include "engine/net/HttpConnection.h"

#include <exception>
#include <optional>
#include <string>

namespace Ostrafell::Wirestead::NetworkCommon {

// A web server answered with a status that is no success.
class HttpStatusCodeException : public engine::Error
{
public:
    // An empty message becomes the status's name.
    explicit HttpStatusCodeException(int statusCode, const std::string& message = {});

    const int StatusCode;
};

namespace CExtensionMethod {

// Throws HttpStatusCodeException for a status outside 200 to 299.
void EnsureSuccessStatusCodeEx(const engine::HttpAnswer& answer, const std::string& address);

// None for failures of another kind.
std::optional<int> GetStatusCode(const std::exception& failure);

}

}
