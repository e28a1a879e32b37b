#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

// An absolute http or https address, taken apart.
struct HttpAddress
{
    bool isSecure = false;
    std::string host; // in lower case; IPv6 addresses without brackets
    int port = 0;     // the scheme's own where the address names none
    std::string path; // at least "/", without the query

    // Throws Error for anything but an absolute http or https address.
    static HttpAddress Parse(const std::string& address);

    // This very device: "localhost" or a literal loopback address, never a name that only looks like one.
    bool IsLoopback() const;
    // Nobody on the way can read what is sent there.
    bool IsConfidential() const { return isSecure || IsLoopback(); }
};

// The address without what may be secret in it (user, password, query, fragment), for messages.
std::string WithoutSecrets(std::string_view address);

// Percent-encodes everything but letters, digits and "-._~".
std::string EscapeUrl(std::string_view text);
// Leaves alone what is no percent-encoding.
std::string UnescapeUrl(std::string_view text);
// The body of a form, type "application/x-www-form-urlencoded".
std::string EncodeForm(const std::vector<std::pair<std::string, std::string>>& fields);

}
