/*
 * Gives names to the fixed texts that other code would otherwise spell out: localization keys in
 * square brackets, plain tags, progress figures and country codes. The constants are inline
 * constexpr views of string literals, so including the header in several sources still yields one
 * definition of each, and the views stay valid for the whole run. The URL part declares functions
 * instead, because those answers depend on the language and, for coupons, on the server group too.
 * GetCouponUrl returns a std::string that the caller owns, while the community functions return
 * views.
 */
#pragma once

#include "net/client/EServerGroupType.h"
#include "resources/ELaunguageType.h"

#include <string>
#include <string_view>

// Text keys that have a name, and the web pages of the game.
namespace Tarnwick::StringKey {

// Object tags of the billiards game.
namespace Tag {

// These are bare names, without the brackets that mark the text keys further down.
inline constexpr std::string_view PinBall_Wall = "PinBall_Wall";
inline constexpr std::string_view PinBall_Tree = "PinBall_Tree";
inline constexpr std::string_view PinBall_Hole = "PinBall_Hole";
inline constexpr std::string_view PinBall_Ball = "PinBall_Ball";
inline constexpr std::string_view PinBall_SnowMan = "PinBall_SnowMan";

}

// As the sign-in service names its providers.
namespace Auth {

// The text is the provider's own word and differs from the constant's name, so compare with the
// constant rather than with "IDPW".
inline constexpr std::string_view providerIDPW = "password";

}

namespace Time {

// Five alternatives for writing a span of time. One of them is filled first, and its result then
// goes into a sentence such as RemainTimeTextForm.
inline constexpr std::string_view D_Form = "[UI_TIME_TEXT_D_TEXT]";
inline constexpr std::string_view DH_Form = "[UI_TIME_TEXT_D_H_TEXT]";
inline constexpr std::string_view HM_Form = "[UI_TIME_TEXT_H_M_TEXT]";
inline constexpr std::string_view MS_Form = "[UI_TIME_TEXT_M_S_TEXT]";
inline constexpr std::string_view S_Form = "[UI_TIME_TEXT_S_TEXT]";
// For {0}, one of the above.
inline constexpr std::string_view RemainTimeTextForm = "[UI_RANDOMBOX_SHOP_PERIOD_TEXT]";
inline constexpr std::string_view RemainTimeDayRefresh = "[UI_SHOP_REROLL_DAY_RESET_TEXT]";
// The minigame's shop has a period sentence of its own, apart from RemainTimeTextForm.
inline constexpr std::string_view PinBallRemainTimeTextForm = "[UI_MINIGAME_SHOP_PERIOD_TEXT]";

}

namespace UIForm {

inline constexpr std::string_view Level = "[UI_LEVEL_TEXT]";
inline constexpr std::string_view BuyLimit_Account = "[UI_SHOP_BUYLIMIT_ACCOUNT_TEXT]";
inline constexpr std::string_view BuyLimit_Daily = "[UI_SHOP_BUYLIMIT_DAILY_TEXT]";
inline constexpr std::string_view BuyLimit_Weekly = "[UI_SHOP_BUYLIMIT_WEEKLY_TEXT]";
inline constexpr std::string_view BuyLimit_Monthly = "[UI_SHOP_BUYLIMIT_MONTHLY_TEXT]";
// This key is about rerolls of the shop, while the four BuyLimit keys above are about purchases.
inline constexpr std::string_view RefreshLimit_Daily = "[UI_SHOP_REROLL_USECOUNT_TEXT]";

}

namespace Status {

// Whole values and rates have separate texts, so the kind of value must be known before a form is
// picked.
inline constexpr std::string_view ValueIntForm = "[UI_STATUS_VALUE_INT_TEXT]";
inline constexpr std::string_view ValueRateForm = "[UI_STATUS_VALUE_RATE_TEXT]";

}

namespace Guild {

inline constexpr std::string_view ClassLeader = "[UI_GUILD_MEMBER_LEADER_TEXT]";
inline constexpr std::string_view ClassSubLeader = "[UI_GUILD_MEMBER_SUBLEADER_TEXT]";
inline constexpr std::string_view ClassNormal = "[UI_GUILD_MEMBER_NORMAL_TEXT]";
inline constexpr std::string_view UserStatusOnline = "[UI_GUILD_LOGIN_ONLINE_TEXT]";
inline constexpr std::string_view UserStatusLastDay = "[UI_GUILD_LOGIN_LAST_DAY_TEXT]";
inline constexpr std::string_view UserStatusLastHour = "[UI_GUILD_LOGIN_LAST_HOUR_TEXT]";

}

namespace Error {

// The placeholder is part of the key itself, so it must be filled before the text is looked up:
// code 1001 gives [SERVER_ERROR_CODE_1001_TEXT].
inline constexpr std::string_view ServerError = "[SERVER_ERROR_CODE_{0}_TEXT]"; // {0}: the code

}

// The progress that the title screen shows at each step of the start.
namespace PreGame::Process {

// The figures are fixed texts, not measurements, and rise in the order listed, from 10% to 90%. A
// new step needs a value between those of its neighbours, or the display would jump back.
inline constexpr std::string_view NOTI_FRONTENDINIT = "10%";
inline constexpr std::string_view NOTI_FRONTENDCHECK = "20%";
inline constexpr std::string_view NOTI_CONNECTGAMESERVER = "25%";
inline constexpr std::string_view NOTI_OUTTERINIT = "30%";
inline constexpr std::string_view NOTI_DATAVERSIONCHECK = "40%";
inline constexpr std::string_view NOTI_DOWNLOADPROCESS = "50%";
inline constexpr std::string_view NOTI_RESOURCEINIT = "60%";
inline constexpr std::string_view NOTI_IAPINIT = "65%";
inline constexpr std::string_view NOTI_AGREEPUSH = "70%";
inline constexpr std::string_view NOTI_AUTHLOGIN = "75%";
inline constexpr std::string_view NOTI_USERLOGIN = "80%";
inline constexpr std::string_view NOTI_GETUSERINFO = "90%";

}

// As the front end tells where the player is.
namespace CountryCode {

// Two-letter country codes in capitals, not language codes: Korea is KR here, while
// EnumConvert::GetLanguageCode gives ko for Korean.
inline constexpr std::string_view Korea = "KR";
inline constexpr std::string_view China = "CN";
inline constexpr std::string_view Japan = "JP";
inline constexpr std::string_view Taiwan = "TW";
inline constexpr std::string_view GerMany = "DE";
inline constexpr std::string_view America = "US";

}

// The players' pages, by language. Empty: the network has none for that language.
namespace URL {

// The addresses come in as views, which own nothing. A result taken from one of them lasts only as
// long as the text that the caller passed.
std::string_view GetCommunityURLInternal(ELaunguageType language, std::string_view global, std::string_view japanese,
                                         std::string_view korean, std::string_view taiwanese);

namespace Twitter {
// The function has the same name in each network's namespace, so the qualifier picks the network,
// as in URL::Discord::GetCommunityURL.
std::string_view GetCommunityURL(ELaunguageType language);
}
namespace Discord {
std::string_view GetCommunityURL(ELaunguageType language);
}
namespace Instagram {
std::string_view GetCommunityURL(ELaunguageType language);
}
namespace Facebook {
std::string_view GetCommunityURL(ELaunguageType language);
}
namespace TikTok {
std::string_view GetCommunityURL(ELaunguageType language);
}
namespace YouTube {
std::string_view GetCommunityURL(ELaunguageType language);
}
namespace NaverLounge {
std::string_view GetCommunityURL(ELaunguageType language);
}

namespace Coupon {

// Where coupons are redeemed; empty for a server environment without such a page.
std::string GetCouponUrl(Ostrafell::Wirestead::NetworkCommon::EServerGroupType serverGroup, ELaunguageType language);

}
}
}
