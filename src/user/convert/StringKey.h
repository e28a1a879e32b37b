/*
 * Gives names to the fixed texts that the program looks up or compares, so that code refers to a
 * constant and not to a spelled-out key. The bracketed ones are text keys: StringConvert has them
 * translated and, where the phrase has placeholders, fills in the values. Others, such as the
 * tags, the progress texts and the country codes, are used as they stand. The constants are views
 * of string literals, so they stay valid for the whole run and can be passed on freely. The URL
 * part at the end holds functions, since a page depends on the language or the server group.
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

// These carry no brackets, as they are not meant for translation. Each value repeats the name of
// its constant, and a tag renamed here must be renamed on the objects as well.
inline constexpr std::string_view PinBall_Wall = "PinBall_Wall";
inline constexpr std::string_view PinBall_Tree = "PinBall_Tree";
inline constexpr std::string_view PinBall_Hole = "PinBall_Hole";
inline constexpr std::string_view PinBall_Ball = "PinBall_Ball";
inline constexpr std::string_view PinBall_SnowMan = "PinBall_SnowMan";
inline constexpr std::string_view PinBall_Launcher = "PinBall_Launcher";

}

// As the sign-in service names its providers.
namespace Auth {

// This is the name of a way to sign in, not a credential.
inline constexpr std::string_view providerIDPW = "password";

}

namespace Time {

// Takes whole days as {0}. BuildTimeText uses it alone for spans of more than a year, while
// BuildEventRemainTimeText puts hours and minutes behind it for shorter ones.
inline constexpr std::string_view D_Form = "[UI_TIME_TEXT_D_TEXT]";
// In this and the next two forms the larger unit is {0} and the smaller one {1}: 1 day and 3 hours
// arrive as 1 and 3.
inline constexpr std::string_view DH_Form = "[UI_TIME_TEXT_D_H_TEXT]";
inline constexpr std::string_view HM_Form = "[UI_TIME_TEXT_H_M_TEXT]";
inline constexpr std::string_view MS_Form = "[UI_TIME_TEXT_M_S_TEXT]";
// One BuildTimeText passes a number here and the other a text that is already formatted, so the
// phrase should hold a plain {0} that suits both.
inline constexpr std::string_view S_Form = "[UI_TIME_TEXT_S_TEXT]";
// For {0}, a text of such a form.
inline constexpr std::string_view RemainTimeTextForm = "[UI_RANDOMBOX_SHOP_PERIOD_TEXT]";
// BuildRemainTimeText fills in a finished time text, units included, so the phrase must not add a
// unit of its own.
inline constexpr std::string_view RemainTimeDayRefresh = "[UI_SHOP_REROLL_DAY_RESET_TEXT]";
inline constexpr std::string_view PinBallRemainTimeTextForm = "[UI_MINIGAME_SHOP_PERIOD_TEXT]";

}

namespace UIForm {

// {0} is the level, as a bare number.
inline constexpr std::string_view Level = "[UI_LEVEL_TEXT]";
inline constexpr std::string_view BuyLimit_Account = "[UI_SHOP_BUYLIMIT_ACCOUNT_TEXT]";
inline constexpr std::string_view BuyLimit_Daily = "[UI_SHOP_BUYLIMIT_DAILY_TEXT]";
inline constexpr std::string_view BuyLimit_Weekly = "[UI_SHOP_BUYLIMIT_WEEKLY_TEXT]";
inline constexpr std::string_view BuyLimit_Monthly = "[UI_SHOP_BUYLIMIT_MONTHLY_TEXT]";
// Takes two numbers, the refreshes used as {0} and the daily limit as {1}; a translation that
// swaps them would read wrongly.
inline constexpr std::string_view RefreshLimit_Daily = "[UI_SHOP_REROLL_USECOUNT_TEXT]";

}

// Of items, by their grade; NoRich without colours.
namespace Grade {

// Grade 0 has the same key in both sets, so its text does not change with the choice of colours.
inline constexpr std::string_view Grade00 = "[UI_NORMALROULETTE_BONUS_TEXT]";
// The spelling is part of the key, here and in the other constants. Correct it only together with
// the text table, or the lookup no longer finds the phrase.
inline constexpr std::string_view Grade01 = "[UI_GRADE_NOMAL_TEXT]";
inline constexpr std::string_view Grade02 = "[UI_GRADE_UNCOMMON_TEXT]";
inline constexpr std::string_view Grade03 = "[UI_GRADE_RARE_TEXT]";
inline constexpr std::string_view Grade04 = "[UI_GRADE_EPIC_TEXT]";
inline constexpr std::string_view Grade05 = "[UI_GRADE_LEGENDERY_TEXT]";
inline constexpr std::string_view Grade06 = "[UI_GRADE_MYTHIC_TEXT]";
// Grades 7 to 9 are numbered steps of the mythic grade. The number in the key is the grade less 6,
// so Grade08 leads to MYTHIC_2.
inline constexpr std::string_view Grade07 = "[UI_GRADE_MYTHIC_1_TEXT]";
inline constexpr std::string_view Grade08 = "[UI_GRADE_MYTHIC_2_TEXT]";
inline constexpr std::string_view Grade09 = "[UI_GRADE_MYTHIC_3_TEXT]";
inline constexpr std::string_view Grade10 = "[UI_GRADE_ULTIMATE_TEXT]";
inline constexpr std::string_view Grade00NoRich = "[UI_NORMALROULETTE_BONUS_TEXT]";
// From here on the keys give names without colour markup. BuildGuideQuestText asks for this kind,
// since it puts the name of the grade inside a sentence.
inline constexpr std::string_view Grade01NoRich = "[UI_GRADE_NONE_RICHTEXT_NOMAL_TEXT]";
inline constexpr std::string_view Grade02NoRich = "[UI_GRADE_NONE_RICHTEXT_UNCOMMON_TEXT]";
inline constexpr std::string_view Grade03NoRich = "[UI_GRADE_NONE_RICHTEXT_RARE_TEXT]";
inline constexpr std::string_view Grade04NoRich = "[UI_GRADE_NONE_RICHTEXT_EPIC_TEXT]";
inline constexpr std::string_view Grade05NoRich = "[UI_GRADE_NONE_RICHTEXT_LEGENDERY_TEXT]";
inline constexpr std::string_view Grade06NoRich = "[UI_GRADE_NONE_RICHTEXT_MYTHIC_TEXT]";
inline constexpr std::string_view Grade07NoRich = "[UI_GRADE_NONE_RICHTEXT_MYTHIC_1_TEXT]";
inline constexpr std::string_view Grade08NoRich = "[UI_GRADE_NONE_RICHTEXT_MYTHIC_2_TEXT]";
inline constexpr std::string_view Grade09NoRich = "[UI_GRADE_NONE_RICHTEXT_MYTHIC_3_TEXT]";
inline constexpr std::string_view Grade10NoRich = "[UI_GRADE_NONE_RICHTEXT_ULTIMATE_TEXT]";

}

namespace Currency {

// The values are names alone, without an amount. BuildGuideQuestText translates such a name before
// it goes in as {1}, next to the goal.
inline constexpr std::string_view Currency01 = "[ITEM_CURRENCY_STAMIPNA_NAME]";
inline constexpr std::string_view Currency02 = "[ITEM_CURRENCY_GOLD_NAME]";
inline constexpr std::string_view Currency03 = "[ITEM_CURRENCY_GEM_NAME]";

}

namespace Player {

// A player's name is a key like any other text, so it can differ by language and must be
// translated before it is shown or put into a phrase.
inline constexpr std::string_view Player01 = "[ITEM_PLAYER_NAME_1_NAME]";
inline constexpr std::string_view Player02 = "[ITEM_PLAYER_NAME_2_NAME]";
inline constexpr std::string_view Player03 = "[ITEM_PLAYER_NAME_3_NAME]";
inline constexpr std::string_view Player04 = "[ITEM_PLAYER_NAME_4_NAME]";

}

namespace Quality {

// These name the levels of the performance setting, not the quality of an item; items have the
// grades above.
inline constexpr std::string_view High = "[UI_SETTING_GAME_PERFORMANCE_HIGH_TEXT]";
inline constexpr std::string_view Medium = "[UI_SETTING_GAME_PERFORMANCE_MEDIUM_TEXT]";
inline constexpr std::string_view Low = "[UI_SETTING_GAME_PERFORMANCE_LOW_TEXT]";

}

namespace Laungauge {

// One key for each language that the settings offer on a button.
inline constexpr std::string_view EN = "[UI_SETTING_LANGUAGE_BUTTON_EN_TEXT]";
inline constexpr std::string_view KR = "[UI_SETTING_LANGUAGE_BUTTON_KR_TEXT]";
// The two Chinese settings have separate names here, though they share one community page and one
// coupon query.
inline constexpr std::string_view CN1 = "[UI_SETTING_LANGUAGE_BUTTON_CN_1_TEXT]";
inline constexpr std::string_view CN2 = "[UI_SETTING_LANGUAGE_BUTTON_CN_2_TEXT]";
inline constexpr std::string_view JP = "[UI_SETTING_LANGUAGE_BUTTON_JP_TEXT]";
inline constexpr std::string_view TH = "[UI_SETTING_LANGUAGE_BUTTON_TH_TEXT]";
inline constexpr std::string_view ID = "[UI_SETTING_LANGUAGE_BUTTON_ID_TEXT]";
inline constexpr std::string_view VN = "[UI_SETTING_LANGUAGE_BUTTON_VN_TEXT]";
inline constexpr std::string_view FR = "[UI_SETTING_LANGUAGE_BUTTON_FR_TEXT]";
inline constexpr std::string_view DE = "[UI_SETTING_LANGUAGE_BUTTON_DE_TEXT]";
inline constexpr std::string_view ES = "[UI_SETTING_LANGUAGE_BUTTON_ES_TEXT]";
inline constexpr std::string_view PT = "[UI_SETTING_LANGUAGE_BUTTON_PT_TEXT]";
inline constexpr std::string_view RU = "[UI_SETTING_LANGUAGE_BUTTON_RU_TEXT]";
inline constexpr std::string_view AE = "[UI_SETTING_LANGUAGE_BUTTON_AE_TEXT]";
inline constexpr std::string_view IT = "[UI_SETTING_LANGUAGE_BUTTON_IT_TEXT]";
inline constexpr std::string_view TR = "[UI_SETTING_LANGUAGE_BUTTON_TR_TEXT]";
inline constexpr std::string_view IN = "[UI_SETTING_LANGUAGE_BUTTON_IN_TEXT]";

}

// The two forms of a statistic's value, and the names of the statistics.
namespace Status {

// {0} is the text that GetValueString made of the value. Which of the two forms applies depends on
// the type of the statistic, so BuildStatusText asks for the form and the value with the same
// type.
inline constexpr std::string_view ValueIntForm = "[UI_STATUS_VALUE_INT_TEXT]";
inline constexpr std::string_view ValueRateForm = "[UI_STATUS_VALUE_RATE_TEXT]";

// From here on the keys are names only. BuildStatusText puts the name first, then a space and the
// filled form, so these phrases need no placeholder.
inline constexpr std::string_view MaxHP = "[UI_STATUS_MAXHP_TEXT]";
inline constexpr std::string_view AtkPower = "[UI_STATUS_ATKPOWER_TEXT]";
inline constexpr std::string_view Defence = "[UI_STATUS_DEFENCE_TEXT]";
inline constexpr std::string_view MaxShield = "[UI_STATUS_MAXSHIELD_TEXT]";
inline constexpr std::string_view HPRegenValue = "[UI_STATUS_HPREGENVALUE_TEXT]";
inline constexpr std::string_view WeaponAtk = "[UI_STATUS_WEAPONATK_TEXT]";
inline constexpr std::string_view WeaponExpertise = "[UI_STATUS_WEAPONEXPERTISE_TEXT]";
inline constexpr std::string_view AddComboDmg = "[UI_STATUS_ADDCOMBODMG_TEXT]";
inline constexpr std::string_view BaseAtkDmg = "[UI_STATUS_BASEATKDMG_TEXT]";
inline constexpr std::string_view SkillDmg = "[UI_STATUS_SKILLDMG_TEXT]";
inline constexpr std::string_view AttackCount = "[UI_STATUS_ATTACKCOUNT_TEXT]";
inline constexpr std::string_view KnockOutMax = "[UI_STATUS_KNOCKOUTMAX_TEXT]";
inline constexpr std::string_view Endurability = "[UI_STATUS_ENDURABILITY_TEXT]";
inline constexpr std::string_view EndurabilityRecoveryValue = "[UI_STATUS_ENDURABILITYRECOVERYVALUE_TEXT]";
inline constexpr std::string_view Wit = "[UI_STATUS_WIT_TEXT]";
// The statistics with Lv have keys of their own beside the plain ones, so the two can be told
// apart on screen.
inline constexpr std::string_view LvMaxHP = "[UI_STATUS_LVMAXHP_TEXT]";
inline constexpr std::string_view LvAtkPower = "[UI_STATUS_LVATKPOWER_TEXT]";
inline constexpr std::string_view LvDefence = "[UI_STATUS_LVDEFENCE_TEXT]";
inline constexpr std::string_view AddGroggyPoint = "[UI_STATUS_ADDGROGGYPOINT_TEXT]";
inline constexpr std::string_view Resurrection = "[UI_STATUS_RESURRECTION_TEXT]";
inline constexpr std::string_view Reroll = "[UI_STATUS_REROLL_TEXT]";
inline constexpr std::string_view GoldGrowth = "[UI_STATUS_GOLDGROWTH_TEXT]";
inline constexpr std::string_view CriticalRate = "[UI_STATUS_CRITICALRATE_TEXT]";
inline constexpr std::string_view CriticalAmount = "[UI_STATUS_CRITICALAMOUNT_TEXT]";
inline constexpr std::string_view Dodge = "[UI_STATUS_DODGE_TEXT]";
inline constexpr std::string_view DodgeReductionRate = "[UI_STATUS_DODGEREDUCTIONRATE_TEXT]";
inline constexpr std::string_view MoveSpeed = "[UI_STATUS_MOVESPEED_TEXT]";
inline constexpr std::string_view MoveActionSpeed = "[UI_STATUS_MOVEACTIONSPEED_TEXT]";
inline constexpr std::string_view BaseAtkSpeed = "[UI_STATUS_BASEATKSPEED_TEXT]";
// The key shortens the word to ATK where the constant spells it out, so a key cannot be derived
// from a constant's name.
inline constexpr std::string_view SkillAttackSpeed = "[UI_STATUS_SKILLATKSPEED_TEXT]";
inline constexpr std::string_view HPRegenTime = "[UI_STATUS_HPREGENTIME_TEXT]";
inline constexpr std::string_view DmgMin = "[UI_STATUS_DMGMIN_TEXT]";
inline constexpr std::string_view DmgMax = "[UI_STATUS_DMGMAX_TEXT]";
inline constexpr std::string_view ComboDmgRate = "[UI_STATUS_COMBODMGRATE_TEXT]";
inline constexpr std::string_view CriticalDefence = "[UI_STATUS_CRITICALDEFENCE_TEXT]";
inline constexpr std::string_view DamageIncrease = "[UI_STATUS_DAMAGEINCREASE_TEXT]";
inline constexpr std::string_view DamageReduction = "[UI_STATUS_DAMAGEREDUCTION_TEXT]";
inline constexpr std::string_view BaseAtkValue = "[UI_STATUS_BASEATKVALUE_TEXT]";
inline constexpr std::string_view SkillValue = "[UI_STATUS_SKILLVALUE_TEXT]";
inline constexpr std::string_view Vamp = "[UI_STATUS_VAMP_TEXT]";
inline constexpr std::string_view BaseAtkVamp = "[UI_STATUS_BASEATKVAMP_TEXT]";
inline constexpr std::string_view SkillVamp = "[UI_STATUS_SKILLVAMP_TEXT]";
inline constexpr std::string_view Accuracy = "[UI_STATUS_ACCURACY_TEXT]";
inline constexpr std::string_view KnockOutRegenDelay = "[UI_STATUS_KNOCKOUTREGENDELAY_TEXT]";
inline constexpr std::string_view EndurabilityRecoveryCooltime = "[UI_STATUS_ENDURABILITYRECOVERYCOOLTIME_TEXT]";
inline constexpr std::string_view EndurabilityRecoveryTerm = "[UI_STATUS_ENDURABILITYRECOVERYTERM_TEXT]";
inline constexpr std::string_view GroggyTime = "[UI_STATUS_GROGGYTIME_TEXT]";
inline constexpr std::string_view Cooldown = "[UI_STATUS_COOLDOWN_TEXT]";
inline constexpr std::string_view WitRate = "[UI_STATUS_WITRATE_TEXT]";
// The rate of a statistic is a separate entry with its own name: MaxHP and MaxHPRate do not share
// a key.
inline constexpr std::string_view MaxHPRate = "[UI_STATUS_MAXHPRATE_TEXT]";
inline constexpr std::string_view LVMaxHPRate = "[UI_STATUS_LVMAXHPRATE_TEXT]";
inline constexpr std::string_view AtkPowerRate = "[UI_STATUS_ATKPOWERRATE_TEXT]";
inline constexpr std::string_view LvAtkPowerRate = "[UI_STATUS_LVATKPOWERRATE_TEXT]";
inline constexpr std::string_view DefenceRate = "[UI_STATUS_DEFENCERATE_TEXT]";
inline constexpr std::string_view LvDefenceRate = "[UI_STATUS_LVDEFENCERATE_TEXT]";
inline constexpr std::string_view DmgIncreaseToNors = "[UI_STATUS_DMGINCREASETONORS_TEXT]";
inline constexpr std::string_view DmgReductionToNors = "[UI_STATUS_DMGREDUCTIONTONORS_TEXT]";
inline constexpr std::string_view DmgIncreaseToBosses = "[UI_STATUS_DMGINCREASETOBOSSES_TEXT]";
inline constexpr std::string_view DmgReductionToBosses = "[UI_STATUS_DMGREDUCTIONTOBOSSES_TEXT]";
inline constexpr std::string_view Penetration = "[UI_STATUS_PENETRATION_TEXT]";
inline constexpr std::string_view StageIdleGold = "[UI_STATUS_STAGEIDLEGOLD_TEXT]";
inline constexpr std::string_view StageIdleExp = "[UI_STATUS_STAGEIDLEEXP_TEXT]";
inline constexpr std::string_view RecoverPower = "[UI_STATUS_RECOVERPOWER_TEXT]";

}

namespace Mail {

// BuildMailInfo does not use this pair. It takes its keys from the mail's template or else shows
// the mail's own text.
inline constexpr std::string_view GM_Title = "[MAIL_GIFT_NAME]";
inline constexpr std::string_view GM_Message = "[MAIL_GIFT_DESC]";

}

namespace HardMode {

inline constexpr std::string_view Unlock_Condition = "[UI_CONTENTS_UNLOCK_CONDITION_CLEARDUNGEON_TEXT]";
inline constexpr std::string_view Step = "[UI_STAGE_STEP_TEXT]";
inline constexpr std::string_view Title = "[UI_HARDMODE_TITLE_TEXT]";
// The key decides which phrase is shown, and this one is about the clear time, which the
// constant's name does not tell.
inline constexpr std::string_view orMore = "[UI_HARDMODE_CLEAR_TIME_TEXT]";
inline constexpr std::string_view Buff_Debuff_None = "[UI_HARDMODE_BUFF_DEBUFF_TEXT_NONE_TEXT]";
inline constexpr std::string_view Stage_Mission = "[UI_HARDMODE_START_MISSION_TITLE_TEXT]";

}

namespace EventDungeonMode {

inline constexpr std::string_view CanEnter = "";

}

namespace Guild {

// GetGuildClass chooses among these three and gives an empty text for a class without a key.
inline constexpr std::string_view ClassLeader = "[UI_GUILD_MEMBER_LEADER_TEXT]";
inline constexpr std::string_view ClassSubLeader = "[UI_GUILD_MEMBER_SUBLEADER_TEXT]";
inline constexpr std::string_view ClassNormal = "[UI_GUILD_MEMBER_NORMAL_TEXT]";
// Shown without a number, for a last login less than 10 minutes ago.
inline constexpr std::string_view UserStatusOnline = "[UI_GUILD_LOGIN_ONLINE_TEXT]";
// {0} is the number of whole days since the last login: 47 hours count as 1.
inline constexpr std::string_view UserStatusLastDay = "[UI_GUILD_LOGIN_LAST_DAY_TEXT]";
// {0} is the number of whole hours and at least 1, so 25 minutes show as 1 as well.
inline constexpr std::string_view UserStatusLastHour = "[UI_GUILD_LOGIN_LAST_HOUR_TEXT]";

}

namespace Error {

// The placeholder is in the key, not in the phrase, so the code must go in before the lookup: 1203
// gives [SERVER_ERROR_CODE_1203_TEXT], which is then translated. StringConvert's usual order,
// translating first and filling second, does not work here.
inline constexpr std::string_view ServerError = "[SERVER_ERROR_CODE_{0}_TEXT]"; // {0}: the code

}

// The progress that the title screen shows at each step of the start.
namespace PreGame::Process {

// These are finished texts, not keys. The percentages are fixed for each step rather than
// measured, and they rise down the list; a new step needs a value between those of its neighbours,
// or the display would jump back.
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

// Two-letter country codes as in ISO 3166-1. They stand for a place and not for a language, so
// they are no substitute for an ELaunguageType, which has two values for Chinese alone.
inline constexpr std::string_view Korea = "KR";
inline constexpr std::string_view China = "CN";
inline constexpr std::string_view Japan = "JP";
inline constexpr std::string_view Taiwan = "TW";
inline constexpr std::string_view GerMany = "DE";
inline constexpr std::string_view America = "US";

}

// The players' pages, by language. Empty: the network has none for that language.
namespace URL {

// Returns one of the four views passed in, so the text behind them must outlive the result; a
// temporary string would leave it dangling. The four have the same type, and only their order
// tells them apart.
std::string_view GetCommunityURLInternal(ELaunguageType language, std::string_view global, std::string_view japanese,
                                         std::string_view korean, std::string_view taiwanese);

namespace Twitter {
// Japanese has its own page, while Korean and both Chinese settings get an empty text. Check for
// that before opening a page.
std::string_view GetCommunityURL(ELaunguageType language);
}
namespace Discord {
// Empty for Japanese and Korean.
std::string_view GetCommunityURL(ELaunguageType language);
}
namespace Instagram {
// The same page for every language, and so never empty.
std::string_view GetCommunityURL(ELaunguageType language);
}
namespace Facebook {
// Empty for Japanese only.
std::string_view GetCommunityURL(ELaunguageType language);
}
namespace TikTok {
// Only Japanese has a page; even the global entry is empty.
std::string_view GetCommunityURL(ELaunguageType language);
}
namespace YouTube {
// As with TikTok, there is a page for Japanese only.
std::string_view GetCommunityURL(ELaunguageType language);
}
namespace NaverLounge {
// Only Korean has a page.
std::string_view GetCommunityURL(ELaunguageType language);
}

namespace Coupon {

// Appended to a coupon address as its whole query. Since it begins with a question mark, the
// address itself must not hold a query already.
inline constexpr std::string_view AddUrl_Korean = "?languageCode=ko";
inline constexpr std::string_view AddUrl_Japanese = "?languageCode=ja";
// Serves both Chinese settings. Languages other than Korean, Japanese and Chinese have no such
// constant, and their address stays without a query.
inline constexpr std::string_view AddUrl_Chinese = "?languageCode=zh";

// Where coupons are redeemed; empty for a server environment without such a page.
std::string GetCouponUrl(Ostrafell::Wirestead::NetworkCommon::EServerGroupType serverGroup, ELaunguageType language);

}
}
}
