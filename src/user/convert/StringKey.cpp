/*
 * Picks the web page for a social network or for redeeming coupons. The community getters hand the
 * language to a table of four addresses, except for Instagram, which has a single one. The coupon
 * address starts from the server group instead and uses the same choice by language for its query.
 */
#include "user/convert/StringKey.h"

namespace Tarnwick::StringKey::URL {
namespace {

// Of hands the four fields on by position. They share one type, so a swapped pair would compile
// and send players to the wrong page; keep the order in the tables below, too.
struct CommunityPages
{
    std::string_view CommunityUK; // for all other languages
    std::string_view CommunityJP;
    std::string_view CommunityKR;
    std::string_view CommunityTW;

    std::string_view Of(ELaunguageType language) const
    {
        return GetCommunityURLInternal(language, CommunityUK, CommunityJP, CommunityKR, CommunityTW);
    }
};

// All addresses outside of the game's own servers.
constexpr CommunityPages TwitterPages{"https://example.com/twitter", "https://example.com/twitter/jp", "", ""};
// An empty entry does not fall back to the first address: Japanese players get no Discord page
// here.
constexpr CommunityPages DiscordPages{"https://example.com/discord", "", "", "https://example.com/discord"};
constexpr std::string_view InstagramPage = "https://example.com/instagram";
constexpr CommunityPages FacebookPages{"https://example.com/facebook", "", "https://example.com/facebook",
                                       "https://example.com/facebook"};
constexpr CommunityPages TikTokPages{"", "https://example.com/tiktok/jp", "", ""};
constexpr CommunityPages YouTubePages{"", "https://example.com/youtube/jp", "", ""};
constexpr CommunityPages LoungePages{"", "", "https://example.com/lounge/kr", ""};
constexpr std::string_view CouponURL_QA = "https://example.com/coupon/qa";
constexpr std::string_view CouponURL_Review = "https://example.com/coupon/review";
constexpr std::string_view CouponURL_Release = "https://example.com/coupon";
constexpr std::string_view CouponURL_TestBed = "https://example.com/coupon/testbed";

}

// Both Chinese settings share one choice. The function returns one of the views it was given and
// copies nothing.
std::string_view GetCommunityURLInternal(ELaunguageType language, std::string_view global, std::string_view japanese,
                                         std::string_view korean, std::string_view taiwanese)
{
    switch (language) {
    case ELaunguageType::KR:
        return korean;
    case ELaunguageType::CN1:
    case ELaunguageType::CN2:
        return taiwanese;
    case ELaunguageType::JP:
        return japanese;
    default:
        return global;
    }
}

std::string_view Twitter::GetCommunityURL(ELaunguageType language)
{
    return TwitterPages.Of(language);
}

std::string_view Discord::GetCommunityURL(ELaunguageType language)
{
    return DiscordPages.Of(language);
}

// The parameter only keeps the signature like that of the other networks.
std::string_view Instagram::GetCommunityURL([[maybe_unused]] ELaunguageType language)
{
    return InstagramPage;
}

std::string_view Facebook::GetCommunityURL(ELaunguageType language)
{
    return FacebookPages.Of(language);
}

std::string_view TikTok::GetCommunityURL(ELaunguageType language)
{
    return TikTokPages.Of(language);
}

std::string_view YouTube::GetCommunityURL(ELaunguageType language)
{
    return YouTubePages.Of(language);
}

std::string_view NaverLounge::GetCommunityURL(ELaunguageType language)
{
    return LoungePages.Of(language);
}

std::string Coupon::GetCouponUrl(Ostrafell::Wirestead::NetworkCommon::EServerGroupType serverGroup,
                                 ELaunguageType language)
{
    using Ostrafell::Wirestead::NetworkCommon::EServerGroupType;
    std::string url;
    switch (serverGroup) {
    case EServerGroupType::QA:
        url = CouponURL_QA;
        break;
    case EServerGroupType::Review:
        url = CouponURL_Review;
        break;
    case EServerGroupType::Release:
        url = CouponURL_Release;
        break;
    case EServerGroupType::TestBed:
        url = CouponURL_TestBed;
        break;
    default:
        // Leaves before the query is added, so an unlisted group gives an empty text and not a
        // lone query.
        return url;
    }
    // The global choice is empty, so other languages get the bare address, while Japanese adds
    // ?languageCode=ja.
    return url.append(GetCommunityURLInternal(language, "", AddUrl_Japanese, AddUrl_Korean, AddUrl_Chinese));
}

}
