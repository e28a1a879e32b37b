#pragma once

#include <compare>
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace Ostrafell::Wirestead::NetworkCommon {

// The version of an installation, "1.8.0". Where there may be none, it is an optional.
struct CBuildVersion
{
    static constexpr std::uint16_t MinPremiumVersion = 1;
    static constexpr std::uint16_t MaxPremiumVersion = 9999;
    static constexpr std::uint16_t MinMajorVersion = 0;
    static constexpr std::uint16_t MaxMajorVersion = 9999;
    static constexpr std::uint32_t MinMinorVersion = 0;
    static constexpr std::uint32_t MaxMinorVersion = 999'999'999;
    static const CBuildVersion MinValue;
    static const CBuildVersion MaxValue;

    std::uint16_t PremiumVersion = 0;
    std::uint16_t MajorVersion = 0;
    std::uint32_t MinorVersion = 0;

    static std::optional<CBuildVersion> Parse(std::string_view text);

    // From "premium.major.minor", or "major.minor" with premium 1. False, and nothing changed, for anything else.
    bool Create(std::string_view text);
    void IncMinorVersion();

    std::string ToString() const;
    constexpr std::int64_t ToInt64() const
    {
        return std::int64_t{PremiumVersion} << 48 | std::int64_t{MajorVersion} << 32 | MinorVersion;
    }

    constexpr auto operator<=>(const CBuildVersion&) const = default;
};

inline constexpr CBuildVersion CBuildVersion::MinValue{MinPremiumVersion, MinMajorVersion, MinMinorVersion};
inline constexpr CBuildVersion CBuildVersion::MaxValue{MaxPremiumVersion, MaxMajorVersion, MaxMinorVersion};

// A version that is not known is neither older nor newer than any other. (By itself, an empty optional is the least.)
constexpr std::partial_ordering operator<=>(const std::optional<CBuildVersion>& left,
                                            const std::optional<CBuildVersion>& right)
{
    return left && right ? std::partial_ordering(*left <=> *right) : std::partial_ordering::unordered;
}
constexpr std::partial_ordering operator<=>(const std::optional<CBuildVersion>& left, const CBuildVersion& right)
{
    return left <=> std::optional(right);
}

}

template <>
struct std::hash<Ostrafell::Wirestead::NetworkCommon::CBuildVersion>
{
    std::size_t operator()(const Ostrafell::Wirestead::NetworkCommon::CBuildVersion& version) const
    {
        return std::hash<std::int64_t>()(version.ToInt64());
    }
};
