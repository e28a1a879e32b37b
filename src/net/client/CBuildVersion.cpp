/*
 * Reads versions from dotted text and writes them back. The text is split at its dots, each part
 * is checked against its own limit, and the version changes only once all three have passed.
 */
#include "net/client/CBuildVersion.h"

#include "engine/text/Format.h"

#include <charconv>
#include <vector>

namespace Ostrafell::Wirestead::NetworkCommon {
namespace {

std::vector<std::string_view> Split(std::string_view text)
{
    std::vector<std::string_view> parts;
    for (std::size_t dot = text.find('.'); dot != std::string_view::npos; dot = text.find('.')) {
        parts.push_back(text.substr(0, dot));
        text.remove_prefix(dot + 1);
    }
    // The rest after the last dot is a part even when empty, so "1.8." has three parts and fails
    // at the empty one.
    parts.push_back(text);
    return parts;
}

template <class T>
bool TryParsePart(std::string_view text, T largest, T& value)
{
    // Comparing the end refuses trailing characters, as in "8a"; a number too large for T is an
    // error of from_chars.
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    return error == std::errc() && end == text.data() + text.size() && value <= largest;
}

}

std::optional<CBuildVersion> CBuildVersion::Parse(std::string_view text)
{
    CBuildVersion version;
    return version.Create(text) ? std::optional(version) : std::nullopt;
}

bool CBuildVersion::Create(std::string_view text)
{
    std::vector<std::string_view> parts = Split(text);
    if (parts.size() == 2)
        parts.insert(parts.begin(), "1");
    CBuildVersion version;
    if (parts.size() != 3 || !TryParsePart(parts[0], MaxPremiumVersion, version.PremiumVersion) ||
        !TryParsePart(parts[1], MaxMajorVersion, version.MajorVersion) ||
        !TryParsePart(parts[2], MaxMinorVersion, version.MinorVersion))
        return false;
    *this = version;
    return true;
}

void CBuildVersion::IncMinorVersion()
{
    // Stays at the maximum, without a carry into MajorVersion.
    if (MinorVersion < MaxMinorVersion)
        ++MinorVersion;
}

std::string CBuildVersion::ToString() const
{
    return engine::Format("{0}.{1}.{2}", PremiumVersion, MajorVersion, MinorVersion);
}

}
