/*
 * Takes web addresses apart, shortens them for messages, and turns text into percent-encoding and
 * back. Parse hands the text to libcurl's URL parser and reads the parts back one by one through
 * Part. IsLoopback then judges the parsed host by its text alone, without asking a name server.
 * The escaping functions work byte by byte and keep no state, and EncodeForm builds on EscapeUrl.
 */
#include "engine/net/HttpAddress.h"

#include "engine/Error.h"

#include <arpa/inet.h>
#include <curl/curl.h>
#include <netinet/in.h>

#include <algorithm>
#include <charconv>
#include <memory>

namespace engine {

namespace {

using ParsedUrl = std::unique_ptr<CURLU, decltype(&curl_url_cleanup)>;

// An absent part and a failed parse both give an empty string. The library allocates the text, so
// curl_free has to release it, even when making the copy throws.
std::string Part(const ParsedUrl& url, CURLUPart part, unsigned flags = 0)
{
    char* text = nullptr;
    if (curl_url_get(url.get(), part, &text, flags) != CURLUE_OK)
        return {};
    const std::unique_ptr<char, decltype(&curl_free)> owned(text, curl_free);
    return text;
}

bool IsUnreserved(char character)
{
    return (character >= 'a' && character <= 'z') || (character >= 'A' && character <= 'Z') ||
           (character >= '0' && character <= '9') || std::string_view("-._~").find(character) != std::string_view::npos;
}

}

// The library that carries the requests parses them too, so that both see the same host.
HttpAddress HttpAddress::Parse(const std::string& address)
{
    const ParsedUrl url(curl_url(), curl_url_cleanup);
    const CURLUcode result = curl_url_set(url.get(), CURLUPART_URL, address.c_str(), 0);
    const std::string scheme = Part(url, CURLUPART_SCHEME);
    // The parser also takes other numbers of slashes, so what follows the scheme is compared in
    // the address itself. A NUL is refused because the parser, given c_str(), would see nothing
    // behind it.
    const std::string_view rest = std::string_view(address).substr(std::min(scheme.size(), address.size()));
    if (result != CURLUE_OK || (scheme != "http" && scheme != "https") || !rest.starts_with("://") ||
        rest.starts_with(":///") || rest.find('\0') != std::string_view::npos)
        throw Error("\"" + WithoutSecrets(address) + "\" is no absolute http or https address");

    HttpAddress parsed;
    parsed.isSecure = scheme == "https";
    parsed.host = Part(url, CURLUPART_HOST);
    std::ranges::transform(parsed.host, parsed.host.begin(),
                           [](char letter) { return letter >= 'A' && letter <= 'Z' ? letter + ('a' - 'A') : letter; });
    if (parsed.host.starts_with('['))
        parsed.host = parsed.host.substr(1, parsed.host.size() - 2);
    const std::string port = Part(url, CURLUPART_PORT, CURLU_DEFAULT_PORT);
    std::from_chars(port.data(), port.data() + port.size(), parsed.port);
    parsed.path = Part(url, CURLUPART_PATH);
    return parsed;
}

bool HttpAddress::IsLoopback() const
{
    in_addr version4;
    if (inet_pton(AF_INET, host.c_str(), &version4) == 1)
        return ntohl(version4.s_addr) >> 24 == IN_LOOPBACKNET;
    in6_addr version6;
    if (inet_pton(AF_INET6, host.c_str(), &version6) == 1)
        return IN6_IS_ADDR_LOOPBACK(&version6);
    return host == "localhost";
}

std::string WithoutSecrets(std::string_view address)
{
    // Cut first, so that an '@' in the query is not taken for the end of the user. After that the
    // last '@' counts: "u:p@w@host/x?k=1" becomes "host/x".
    address = address.substr(0, address.find_first_of("?#"));
    const std::size_t host = address.find("//");
    const std::size_t userEnd = address.rfind('@');
    if (userEnd == std::string_view::npos)
        return std::string(address);
    const std::string_view scheme = host < userEnd ? address.substr(0, host + 2) : std::string_view();
    return std::string(scheme) + std::string(address.substr(userEnd + 1));
}

std::string EscapeUrl(std::string_view text)
{
    constexpr char Digits[] = "0123456789ABCDEF";
    std::string escaped;
    for (const char character : text) {
        if (IsUnreserved(character)) {
            escaped += character;
            continue;
        }
        // Unsigned, since a negative char would give a negative index. The byte 0xE9 becomes
        // "%E9".
        const auto byte = static_cast<unsigned char>(character);
        escaped += {'%', Digits[byte >> 4], Digits[byte & 15]};
    }
    return escaped;
}

std::string UnescapeUrl(std::string_view text)
{
    std::string plain;
    for (std::size_t index = 0; index < text.size(); ++index) {
        const char* const digits = text.data() + index + 1;
        unsigned char byte = 0;
        // Both digits must be there and be hexadecimal: "%41" becomes "A", while "%4G" and a final
        // "%4" stay. Decoded text is not read again, so "%2541" gives "%41".
        if (text[index] == '%' && text.size() - index > 2 &&
            std::from_chars(digits, digits + 2, byte, 16).ptr == digits + 2) {
            plain += static_cast<char>(byte);
            index += 2;
        } else {
            plain += text[index];
        }
    }
    return plain;
}

std::string EncodeForm(const std::vector<std::pair<std::string, std::string>>& fields)
{
    std::string form;
    for (const auto& [name, value] : fields) {
        if (!form.empty())
            form += '&';
        form += EscapeUrl(name) + '=' + EscapeUrl(value);
    }
    return form;
}

}
