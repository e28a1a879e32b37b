/*
 * Declares the lobby feature behind the developers' panel. Its TryCheat methods take plain numbers
 * and enum values, and nearly all hand them to the game master; its Test methods take nothing and
 * bring up screens with fixed data. The class declares no fields of its own, so the commands don't
 * depend on each other's order.
 */
#pragma once

#include "lobby/core/LobbyFeature.h"

#include <cstdint>

namespace Tarnwick {

// Declared with their underlying types, the enums can be passed by value without including their
// tables. These types must match the full definitions, or files that see both won't compile.
enum class ECurrencyType : std::uint8_t;
enum class EContentsType : std::int32_t;
enum class EItemType : std::uint8_t;
enum class EUserStateType : std::int32_t;

// The commands of the developers' panel. With isMail a grant comes by mail.
class CheatLobby final : public LobbyFeature
{
public:
    // Also registers the panel's screen with the lobby.
    explicit CheatLobby(OutGameManager& lobby);

    void TryCheatChargeStamina(std::int32_t amount);
    void TryCheatCore(std::int32_t coreID, std::int32_t level);
    // An equipID of -1 is what CheatCommands uses for all equipment.
    void TryCheatEquip(bool isMail, std::int32_t equipID, std::int32_t grade, std::int32_t level);
    void TryCheatGold(bool isMail, std::int32_t amount);
    void TryCheatGem(bool isMail, std::int32_t amount);
    void TryCheatMoney(bool isMail, ECurrencyType currencyType, std::int32_t amount);
    void TryCheatCountItem(bool isMail, EItemType type, std::int32_t amount);
    void TryCheatDeleteEquip();
    void TryCheatStamina0();
    void TryCheatOpenStage();
    // Opens guild screens and sends no command to the master.
    void TryCheatTest(std::int32_t value);
    void TryCheatChangeStageIdleTime();
    void TryCheatAttendanceNextDay();
    void TryCheatAccountExpUp(bool isMail, std::int32_t amount);
    void TryCheatQuestNextDay();
    void TryCheatHotDealPackageNextDay(std::int32_t days);
    void TryCheatGuideQuestStepChange(std::int32_t step);
    void TryCheatGuideQuestFillCount();
    void TryCheatUnlockAll();
    void TryCheatProfileAll();
    void TryCheatPurchaseCharacter(std::int32_t characterID);
    void TryCheatBattlePassNormalMax(std::int32_t passID);
    void TryCheatBattlePassNormalAmountUp(std::int32_t passID, std::int32_t amount);
    void TryCheatUserState(EUserStateType state);
    void TryCheatUserCreateTimeChange(std::int32_t minutes);
    void TryCheatEventTimePlusOneDay(std::int32_t eventID);
    void TryCheatSubscription(std::int32_t subscriptionID, std::int32_t minutes);
    void TryCheatChargeEventCoin(std::int32_t amount);
    void TryCheatChangeDailyEventCoin(std::int32_t amount);
    void TryCheatEventDungeonCoinSubDays(std::int32_t days);
    void TryCheatZeroItemKey();
    void TryCheatGuildExp(std::int32_t guildID, std::int32_t exp);
    void TryCheatGuildDailyExp(std::int32_t guildID, std::int32_t exp);
    void TryCheatGuildDailyExpTime(std::int32_t guildID);
    void TryCheatItemKeyUpdateTimeYesterday();
    void TryCheatEventDungeonAdViewCoolTimeReset();
    void TryCheatRepeatPeriodProductExpireTimeChange(std::int32_t shopID, std::int32_t minutes);
    void TryCheatChargeResetCurrency(std::int32_t currencyID, std::int32_t amount);
    // 64 bits, unlike the other amounts, so scores above the 32-bit range fit.
    void TryCheatChangeBossChallengeScore(std::int64_t score);
    void TryCheatMoveBossChallengeLeague(std::int32_t league);
    void TryCheatFillBossChallengeLeagueDummy();
    void TryCheatChargeTropy(std::int32_t amount);
    void TryCheatCreateBossChallengeLeague(std::int32_t tier);
    // Runs through the shop's purchase feature, not through CheatMaster.
    void TryCheatShopProductRequest(std::int32_t shopID);
    // Screens with sample data, to be called while one works on them.
    void TestGuildShopUI();
    // Shows only those samples that the design data can build.
    void TestItemResultUI();
    void TestContentsUnlockUI();
    void TestTutoCreateState();
    void TestAccountLevelUpUI();
    void TestGuildLevelUpUI();
    void TestSubscriptionUI();

private:
    // Shared by TestContentsUnlockUI and TestTutoCreateState; does nothing when the content has no
    // unlock row.
    void PreviewUnlockNotice(EContentsType contents);
};

}
