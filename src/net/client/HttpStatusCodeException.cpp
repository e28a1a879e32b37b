/*
 * Turns an unsuccessful HTTP answer into an exception that carries its status, and gets the status
 * back out of a caught exception. EnsureSuccessStatusCodeEx is called on an answer before its body
 * is read. GetStatusCode serves a handler that holds only a std::exception and wants to know
 * whether a status was the cause.
 */
#include "net/client/HttpStatusCodeException.h"

#include "engine/Enumeration.h"
#include "engine/net/HttpAddress.h"

namespace Ostrafell::Wirestead::NetworkCommon {
namespace {

// A name without a number is one above the name before it, so Created is 201 and PermanentRedirect
// 308. After a gap the number has to be written out: without it, TooManyRequests would be 427
// instead of 429.
ENGINE_ENUM(EHttpStatusCode, std::int32_t, "HttpStatusCode", Continue = 100, SwitchingProtocols, OK = 200, Created,
            Accepted, NonAuthoritativeInformation, NoContent, ResetContent, PartialContent, MultipleChoices = 300,
            MovedPermanently, Found, SeeOther, NotModified, UseProxy, TemporaryRedirect = 307, PermanentRedirect,
            BadRequest = 400, Unauthorized, PaymentRequired, Forbidden, NotFound, MethodNotAllowed, NotAcceptable,
            ProxyAuthenticationRequired, RequestTimeout, Conflict, Gone, LengthRequired, PreconditionFailed,
            RequestEntityTooLarge, RequestUriTooLong, UnsupportedMediaType, RequestedRangeNotSatisfiable,
            ExpectationFailed, UpgradeRequired = 426, TooManyRequests = 429, InternalServerError = 500, NotImplemented,
            BadGateway, ServiceUnavailable, GatewayTimeout, HttpVersionNotSupported,
            NetworkAuthenticationRequired = 511);

std::string NameOf(int statusCode)
{
    return engine::EnumerationText(static_cast<EHttpStatusCode>(statusCode));
}

}

HttpStatusCodeException::HttpStatusCodeException(int statusCode, const std::string& message)
    : Error(message.empty() ? NameOf(statusCode) : message), StatusCode(statusCode)
{
}

void CExtensionMethod::EnsureSuccessStatusCodeEx(const engine::HttpAnswer& answer, const std::string& address)
{
    // The text ends like "status 404, NotFound". The address passes through WithoutSecrets first,
    // because the text is reported onwards by whoever catches the exception.
    if (!answer.IsSuccess())
        throw HttpStatusCodeException(answer.status, engine::WithoutSecrets(address) + ": status " +
                                                         std::to_string(answer.status) + ", " + NameOf(answer.status));
}

std::optional<int> CExtensionMethod::GetStatusCode(const std::exception& failure)
{
    // Casting the pointer yields null for another kind of exception, where casting a reference
    // would throw.
    const auto* status = dynamic_cast<const HttpStatusCodeException*>(&failure);
    return status != nullptr ? std::optional(status->StatusCode) : std::nullopt;
}

}
