/*
 * Ties the buttons of the developers' panel to calls on LobbyCheatUIModel. CheatFields parses the
 * panel's texts once, and a constexpr table pairs a button's object name with a captureless lambda
 * that picks the parsed values its command takes. Some rows also carry a check. That check has to
 * pass before the lambda runs, because a few lambdas dereference an optional or index an array
 * without testing again.
 */
#include "lobby/cheat/CheatCommands.h"

#include "gamedesign/tables/CurrencyTable.h"
#include "gamedesign/tables/EItemType.h"
#include "gamedesign/tables/EventTable.h"
#include "lobby/cheat/LobbyCheatUIModel.h"

#include <charconv>

namespace Tarnwick::UI {

namespace {

using Model = LobbyCheatUIModel;
using Fields = CheatFields;

// Takes the place of an equipment ID in the two rows that mean all equipment, the direct one and
// the one by mail.
constexpr std::int32_t AllEquipment = -1;
// Indexed by the level field minus 1, so the order here decides what a typed number means: 1 is
// All, 2 is Newbie, 3 is Return.
constexpr EUserStateType PlayerSegments[] = {EUserStateType::All, EUserStateType::Newbie, EUserStateType::Return};

// A sign and spaces around it are allowed.
template <class Number>
std::optional<Number> ReadNumber(std::string_view text)
{
    // For a blank text the search returns npos; std::min cuts that to the text's size, so the
    // whole text is removed instead of running past its end.
    text.remove_prefix(std::min(text.find_first_not_of(' '), text.size()));
    // With "12 " the last other character is at 1, so 3 - 2 = 1 character goes. For an empty text
    // npos + 1 wraps to 0 and nothing is removed.
    text.remove_suffix(text.size() - (text.find_last_not_of(' ') + 1));
    // std::from_chars takes a minus but no plus, so one plus is stripped here. "+-5" keeps its
    // plus and is therefore refused instead of being read as -5.
    if (text.starts_with('+') && !text.starts_with("+-"))
        text.remove_prefix(1);
    Number number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The number must fill the whole text and fit the type: "12a" and an empty text give nullopt,
    // and so does 3000000000 when read as 32 bits.
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

// Tells a typed 0 from a text that is no number, since id is 0 in both cases.
constexpr auto HasID = [](const Fields& in) { return in.hasID; };
constexpr auto HasLevel = [](const Fields& in) { return in.hasLevel; };
constexpr auto HasIDAndLevel = [](const Fields& in) { return in.hasID && in.hasLevel; };
// Guards the row that dereferences step.
constexpr auto HasStep = [](const Fields& in) { return in.step.has_value(); };
// Guards the two rows that dereference currency; it fails when the ID matches no row of
// CurrencyTable.
constexpr auto HasCurrency = [](const Fields& in) { return in.currency.has_value(); };
// Also turns away a text that is no number, because that leaves level at 0.
constexpr auto HasAmount = [](const Fields& in) { return in.level > 0; };
// Keeps level - 1 inside PlayerSegments. With its three entries 1 to 3 pass, while 0, which is
// also what an unreadable text gives, would index before the array.
constexpr auto NamesSegment = [](const Fields& in) { return in.level >= 1 && in.level <= std::ssize(PlayerSegments); };

// clang-format off
constexpr CheatCommand Commands[] = {
    {"m_buttonGold", [](Model& model, const Fields& in) { model.CheatGold(false, in.level); }},
    {"m_buttonGem", [](Model& model, const Fields& in) { model.CheatGem(false, in.level); }},
    {"m_buttonGuildCoin", [](Model& model, const Fields& in) { model.CheatMoney(false, *in.currency, in.level); }, HasCurrency},
    {"m_buttonChargeStamina", [](Model& model, const Fields& in) { model.ChargeChargeStamina(in.level); }},
    {"m_buttonStamina0", [](Model& model, const Fields&) { model.CheatStamina0(); }},
    {"m_buttonAccountExpUp", [](Model& model, const Fields& in) { model.CheatAccountExpUp(false, in.level); }, HasAmount},
    {"m_btnChargeTrophy", [](Model& model, const Fields& in) { model.CheatChargeTrophy(in.level); }},
    {"m_btnChargeResetCurrency", [](Model& model, const Fields& in) { model.CheatChargeResetCurrency(in.id, in.level); }},

    {"m_buttonRunEquip", [](Model& model, const Fields& in) { model.CheatEquip(false, in.id, in.grade, in.level); }},
    {"m_buttonRunAllWeapon", [](Model& model, const Fields& in) { model.CheatEquip(false, AllEquipment, std::max(in.grade, 1), std::max(in.level, 1)); }},
    {"m_buttonDeleteAllWeapon", [](Model& model, const Fields&) { model.CheatDeleteEquip(); }},
    {"m_buttonMat10", [](Model& model, const Fields& in) { model.CheatCountItem(false, EItemType::Material, in.level); }},
    {"m_buttonTicket", [](Model& model, const Fields& in) { model.CheatCountItem(false, EItemType::Ticket, in.level); }},
    {"m_buttonAllPackage", [](Model& model, const Fields& in) { model.CheatCountItem(false, EItemType::Package, in.level); }},
    {"m_buttonRunCore", [](Model& model, const Fields& in) { model.CheatCore(in.id, in.level); }},
    {"m_buttonPurchaseCharacter", [](Model& model, const Fields& in) { model.CheatPurchaseCharacter(in.id); }},
    {"m_buttonProfileItem", [](Model& model, const Fields&) { model.CheatProfileAll(); }},

    {"m_buttonMailGold", [](Model& model, const Fields&) { model.CheatGold(true, 1000000); }},
    {"m_buttonMailGem", [](Model& model, const Fields&) { model.CheatGem(true, 1000); }},
    {"m_buttonMailGuildCoin", [](Model& model, const Fields& in) { model.CheatMoney(true, *in.currency, 1000); }, HasCurrency},
    {"m_buttonMailExp", [](Model& model, const Fields& in) { model.CheatAccountExpUp(true, in.level); }, HasAmount},
    {"m_buttonMailEquip1", [](Model& model, const Fields& in) { model.CheatEquip(true, in.id, in.grade, in.level); }},
    {"m_buttonMailEquipAll", [](Model& model, const Fields& in) { model.CheatEquip(true, AllEquipment, in.grade, in.level); }},
    {"m_buttonMailMaterial", [](Model& model, const Fields&) { model.CheatCountItem(true, EItemType::Material, 100); }},
    {"m_buttonMailTicket", [](Model& model, const Fields&) { model.CheatCountItem(true, EItemType::Ticket, 50); }},
    {"m_buttonMailPackage", [](Model& model, const Fields&) { model.CheatCountItem(true, EItemType::Package, 5); }},

    {"m_buttonOpenStage", [](Model& model, const Fields&) { model.CheatOpenStage(); }},
    {"m_btnUnlockAll", [](Model& model, const Fields&) { model.CheatUnlockAll(); }},
    {"m_btnGuideQuestStepChange", [](Model& model, const Fields& in) { model.CheatGuideQuestStepChange(*in.step); }, HasStep},
    {"m_btnGuideQuestFillCount", [](Model& model, const Fields&) { model.CheatGuideQuestFillCount(); }},
    {"m_btnBattlePassNormalMax", [](Model& model, const Fields& in) { model.CheatBattlePassNormalMax(in.id); }, HasID},
    {"m_btnBattlePassNormalAmountUp", [](Model& model, const Fields& in) { model.CheatBattlePassNormalAmountUp(in.id, in.level); }, HasIDAndLevel},
    {"m_btnChangeUserState", [](Model& model, const Fields& in) { model.CheatChangeUserState(PlayerSegments[in.level - 1]); }, NamesSegment},

    {"m_buttonStageIdleTimeChange", [](Model& model, const Fields&) { model.CheatStageIdleTime(); }},
    {"m_buttonAttendanceNextDay", [](Model& model, const Fields&) { model.CheatAttendanceNextDay(); }},
    {"m_buttonQuestNextDay", [](Model& model, const Fields&) { model.CheatQuestNextDay(); }},
    {"m_buttonHotDealPackageNextDay", [](Model& model, const Fields& in) { model.CheatHotDealPackageNextDay(in.level); }},
    {"m_btnEventPlusDay", [](Model& model, const Fields& in) { model.CheatPlusEventOneDay(in.id); }, HasID},
    {"m_btnChangeUserCreateTime", [](Model& model, const Fields& in) { model.CheatChangeUserCreateTime(in.level); }, HasLevel},
    {"m_btnSubscriptionElapse", [](Model& model, const Fields& in) { model.CheatSubscriptionElapse(in.id, in.level); }},
    {"m_btnRepeatPeriodProductExpireTimeChange", [](Model& model, const Fields& in) { model.CheatRepeatPeriodProductExpireTimeChange(in.id, in.level); }},

    {"m_btnChargeEventCoin", [](Model& model, const Fields& in) { model.ChargeEventCoin(in.level); }},
    {"m_btnZeroEventCoin", [](Model& model, const Fields& in) { model.ChangeDailyEventCoin(in.level); }},
    {"m_btnEventCoinSubDays", [](Model& model, const Fields& in) { model.EventDungeonCoinSubDays(in.level); }},
    {"m_btnZeroItemKey", [](Model& model, const Fields&) { model.ZeroItemKey(); }},
    {"m_btnItemKeyUpdateTimeYesterday", [](Model& model, const Fields&) { model.ItemKeyUpdateTimeYesterday(); }},
    {"m_btnEventDungeonAdViewCoolTimeReset", [](Model& model, const Fields&) { model.EventDungeonAdViewCoolTimeReset(); }},

    {"m_btnChangeBossChallengeScore", [](Model& model, const Fields& in) { model.CheatChangeBossChallengeScore(in.score); }},
    {"m_btnMoveBossChallengeTierAndLeague", [](Model& model, const Fields& in) { model.CheatMoveBossChallengeLeague(in.id); }},
    {"m_btnFillBossChallengeLeagueDummy", [](Model& model, const Fields&) { model.CheatFillBossChallengeLeagueDummy(); }},
    {"m_btnCreateBossChallengeLeague", [](Model& model, const Fields& in) { model.CheatCreateBossChallengeLeague(in.id); }},

    {"m_btnGuildExp", [](Model& model, const Fields& in) { model.CheatGuildExp(in.id, in.level); }},
    {"m_btnGuildDailyExp", [](Model& model, const Fields& in) { model.CheatGuildDailyExp(in.id, in.level); }},
    {"m_btnGuildDailyExpTime", [](Model& model, const Fields& in) { model.CheatGuildDailyExpTime(in.id); }},
    {"m_btnTestTemp", [](Model& model, const Fields& in) { model.CheatTesttemp(in.id); }},
};
// clang-format on

}

// The level text is parsed at both widths. With 3000000000 level is 0 and hasLevel is false, yet
// score holds the full number. The two flags are set from the optional itself, whose conversion to
// bool is explicit and so needs this direct form of initialization; they say whether parsing
// worked, not whether the number differs from 0.
CheatFields::CheatFields(std::string_view idText, std::string_view gradeText, std::string_view levelText,
                         std::string_view stepText)
    : id(ReadNumber<std::int32_t>(idText).value_or(0)),
      grade(ReadNumber<std::int32_t>(gradeText).value_or(0)),
      level(ReadNumber<std::int32_t>(levelText).value_or(0)),
      score(ReadNumber<std::int64_t>(levelText).value_or(0)),
      hasID(ReadNumber<std::int32_t>(idText)),
      hasLevel(ReadNumber<std::int32_t>(levelText)),
      step(ReadNumber<std::int32_t>(stepText))
{
    // The ID field serves many commands, so an ID that is no currency is normal here and just
    // leaves currency empty. A text that is no number looks up ID 0.
    if (const CurrencyTable* row = CurrencyTable::Find(id))
        currency = row->type;
}

// The span views a constexpr array at namespace scope, so it stays valid for the whole run and its
// rows can't be changed. Whoever calls run must first call needs where that is not null; a null
// needs means that the command takes the fields as they are.
std::span<const CheatCommand> CheatCommands()
{
    return Commands;
}

}
