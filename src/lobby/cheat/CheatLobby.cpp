/*
 * Takes the commands of the developers' panel on the lobby side. The TryCheat methods mainly
 * forward their arguments unchanged to CheatMaster, which logs them, and the ones for the boss
 * challenge touch the local store first. TryCheatTest and TryCheatShopProductRequest go to other
 * lobby features instead. The Test methods open screens or queue notices with fixed sample values,
 * so they need no answer from a server to be started.
 */
#include "lobby/cheat/CheatLobby.h"

#include "features/guild/quests/GuildQuestLobby.h"
#include "features/guild/shop/GuildShopLobby.h"
#include "features/shop/PurchaseLobby.h"
#include "gamedesign/tables/ContentsUnlockTable.h"
#include "lobby/cheat/CheatMaster.h"
#include "lobby/cheat/LobbyCheatUIModel.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/rewards/EResultGirdType.h"
#include "resources/items/ItemInfo.h"
#include "services/store/ILocalDB.h"
#include "user/rules/Design.h"

namespace Tarnwick {

CheatLobby::CheatLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    // The panel's screen is registered with this feature, so it comes into the lobby only where a
    // CheatLobby is constructed.
    lobby.AddScreen<UI::LobbyCheatUIModel>();
}

// Amounts are not checked here or in CheatMaster, so zero and negative ones are passed on as well.
void CheatLobby::TryCheatChargeStamina(std::int32_t amount)
{
    Master<CheatMaster>().CheatChargeStamina(amount);
}

void CheatLobby::TryCheatCore(std::int32_t coreID, std::int32_t level)
{
    Master<CheatMaster>().CheatCore(coreID, level);
}

// CheatCommands uses the ID -1 for all equipment, so a negative ID is no error at this point.
void CheatLobby::TryCheatEquip(bool isMail, std::int32_t equipID, std::int32_t grade, std::int32_t level)
{
    Master<CheatMaster>().CheatEquip(isMail, equipID, grade, level);
}

void CheatLobby::TryCheatGold(bool isMail, std::int32_t amount)
{
    // Gold and gems share one command of the master and differ only in the type given here.
    Master<CheatMaster>().CheatCurrency(isMail, ECurrencyType::Gold, amount);
}

void CheatLobby::TryCheatGem(bool isMail, std::int32_t amount)
{
    Master<CheatMaster>().CheatCurrency(isMail, ECurrencyType::Gem, amount);
}

void CheatLobby::TryCheatMoney(bool isMail, ECurrencyType currencyType, std::int32_t amount)
{
    // Takes a currency chosen by the caller and uses a command of its own, so the log shows
    // CheatMoney here and CheatCurrency for gold and gems.
    Master<CheatMaster>().CheatMoney(isMail, currencyType, amount);
}

void CheatLobby::TryCheatCountItem(bool isMail, EItemType type, std::int32_t amount)
{
    // The master's command names no single item, only a type and an amount.
    Master<CheatMaster>().CheatCountItemAll(isMail, type, amount);
}

void CheatLobby::TryCheatDeleteEquip()
{
    Master<CheatMaster>().CheatDeleteEquip();
}

void CheatLobby::TryCheatStamina0()
{
    Master<CheatMaster>().CheatStamina0();
}

void CheatLobby::TryCheatOpenStage()
{
    Master<CheatMaster>().CheatOpenStage();
}

void CheatLobby::TryCheatChangeStageIdleTime()
{
    Master<CheatMaster>().CheatChangeStageIdleTime();
}

void CheatLobby::TryCheatAttendanceNextDay()
{
    Master<CheatMaster>().CheatAttendanceNextDay();
}

void CheatLobby::TryCheatAccountExpUp(bool isMail, std::int32_t amount)
{
    Master<CheatMaster>().CheatAccountExpUp(isMail, amount);
}

void CheatLobby::TryCheatQuestNextDay()
{
    Master<CheatMaster>().CheatQuestNextDay();
}

void CheatLobby::TryCheatHotDealPackageNextDay(std::int32_t days)
{
    Master<CheatMaster>().CheatHotDealPackageNextDay(days);
}

void CheatLobby::TryCheatGuideQuestStepChange(std::int32_t step)
{
    Master<CheatMaster>().CheatGuideQuestStepChange(step);
}

void CheatLobby::TryCheatGuideQuestFillCount()
{
    Master<CheatMaster>().CheatGuideQuestFillCount();
}

void CheatLobby::TryCheatUnlockAll()
{
    Master<CheatMaster>().CheatUnlockAll();
}

void CheatLobby::TryCheatProfileAll()
{
    Master<CheatMaster>().CheatProfileAll();
}

void CheatLobby::TryCheatPurchaseCharacter(std::int32_t characterID)
{
    Master<CheatMaster>().CheatPurchaseCharacter(characterID);
}

void CheatLobby::TryCheatBattlePassNormalMax(std::int32_t passID)
{
    Master<CheatMaster>().CheatBattlePassNormalMax(passID);
}

void CheatLobby::TryCheatBattlePassNormalAmountUp(std::int32_t passID, std::int32_t amount)
{
    // The master's method has a shorter name, and that is the one to look for in the log:
    // CheatBattlePassAmountUp.
    Master<CheatMaster>().CheatBattlePassAmountUp(passID, amount);
}

void CheatLobby::TryCheatUserState(EUserStateType state)
{
    Master<CheatMaster>().CheatUserState(state);
}

// The number is passed on without conversion, so the caller has to give it in the unit the
// parameter names.
void CheatLobby::TryCheatUserCreateTimeChange(std::int32_t minutes)
{
    Master<CheatMaster>().CheatUserCreateTimeChange(minutes);
}

void CheatLobby::TryCheatEventTimePlusOneDay(std::int32_t eventID)
{
    Master<CheatMaster>().CheatEventTimePlusOneDay(eventID);
}

void CheatLobby::TryCheatSubscription(std::int32_t subscriptionID, std::int32_t minutes)
{
    Master<CheatMaster>().CheatSubscription(subscriptionID, minutes);
}

void CheatLobby::TryCheatChargeEventCoin(std::int32_t amount)
{
    Master<CheatMaster>().CheatChargeEventCoin(amount);
}

void CheatLobby::TryCheatChangeDailyEventCoin(std::int32_t amount)
{
    Master<CheatMaster>().CheatChangeDailyEventCoin(amount);
}

void CheatLobby::TryCheatEventDungeonCoinSubDays(std::int32_t days)
{
    Master<CheatMaster>().CheatEventDungeonCoinSubDays(days);
}

void CheatLobby::TryCheatZeroItemKey()
{
    Master<CheatMaster>().CheatZeroItemKey();
}

void CheatLobby::TryCheatGuildExp(std::int32_t guildID, std::int32_t exp)
{
    Master<CheatMaster>().CheatGuildExp(guildID, exp);
}

void CheatLobby::TryCheatGuildDailyExp(std::int32_t guildID, std::int32_t exp)
{
    Master<CheatMaster>().CheatGuildDailyExp(guildID, exp);
}

void CheatLobby::TryCheatGuildDailyExpTime(std::int32_t guildID)
{
    Master<CheatMaster>().CheatGuildDailyExpTime(guildID);
}

void CheatLobby::TryCheatItemKeyUpdateTimeYesterday()
{
    Master<CheatMaster>().CheatItemKeyUpdateTimeYesterday();
}

void CheatLobby::TryCheatEventDungeonAdViewCoolTimeReset()
{
    Master<CheatMaster>().CheatEventDungeonAdViewCoolTimeReset();
}

void CheatLobby::TryCheatRepeatPeriodProductExpireTimeChange(std::int32_t shopID, std::int32_t minutes)
{
    Master<CheatMaster>().CheatRepeatPeriodProductExpireTimeChange(shopID, minutes);
}

void CheatLobby::TryCheatChargeResetCurrency(std::int32_t currencyID, std::int32_t amount)
{
    Master<CheatMaster>().CheatChargeResetCurrency(currencyID, amount);
}

void CheatLobby::TryCheatChangeBossChallengeScore(std::int64_t score)
{
    // The four boss challenge commands make this local call before they ask the master. It doesn't
    // wait for an answer, so it takes place even though the master only logs the command.
    Local().CompleteBossChallengeLastJoinTime();
    // The score stays 64 bits wide all the way, so 3000000000 arrives whole.
    Master<CheatMaster>().CheatChangeBossChallengeScore(score);
}

void CheatLobby::TryCheatMoveBossChallengeLeague(std::int32_t league)
{
    Local().CompleteBossChallengeLastJoinTime();
    Master<CheatMaster>().CheatMoveBossChallengeLeague(league);
}

void CheatLobby::TryCheatFillBossChallengeLeagueDummy()
{
    Local().CompleteBossChallengeLastJoinTime();
    Master<CheatMaster>().CheatFillBossChallengeLeagueDummy();
}

void CheatLobby::TryCheatChargeTropy(std::int32_t amount)
{
    // Logged under the master's spelling, CheatChargeTrophy.
    Master<CheatMaster>().CheatChargeTrophy(amount);
}

void CheatLobby::TryCheatCreateBossChallengeLeague(std::int32_t tier)
{
    Local().CompleteBossChallengeLastJoinTime();
    Master<CheatMaster>().CheatCreateBossChallengeLeague(tier);
}

void CheatLobby::TryCheatTest(std::int32_t value)
{
    // 1 runs the guild quest call and 0 opens the guild shop; other values skip both.
    if (value == 1)
        Lobby().Get<GuildQuestLobby>().OnGuildQuest();
    else if (value == 0)
        TestGuildShopUI();
    // Stands outside the branches, so the benefit popup is asked for with every value, after
    // whatever the branch opened.
    Lobby().Get<GuildShopLobby>().OpenGuildBenefitPopupUI(3);
}

void CheatLobby::TestGuildShopUI()
{
    Lobby().OpenSubUI(LobbySubUI::GuildShop);
}

void CheatLobby::TestItemResultUI()
{
    struct Sample
    {
        EItemType type;
        std::int32_t itemID;
        std::int32_t count;
    };
    using enum EItemType;
    // Type, ID and count of eight samples. The IDs have to exist in the design data for an item to
    // show up.
    constexpr Sample Samples[] = {{Currency, 1, 10},      {Currency, 2, 5000},    {Currency, 3, 1000},
                                  {Point, 1, 500},        {Material, 1000000, 5}, {Material, 1000003, 5},
                                  {Material, 1100000, 5}, {Ticket, 2000000, 5}};
    OutGameManager::ItemInfoList items;
    for (const Sample& sample : Samples) {
        // A fresh pointer for each sample, filled by the call. A sample that can't be built is
        // left out and the rest go on, so the grid may show fewer than eight. Moving the pointer
        // is fine because its scope ends with this step.
        if (std::shared_ptr<ItemInfo> item;
            Design().TryBuildItemInfo(sample.type, sample.itemID, sample.count, 1, item))
            items.push_back(std::move(item));
    }
    Lobby().PopupItemGrid(items, EResultGirdType::Reward, {});
}

void CheatLobby::PreviewUnlockNotice(EContentsType contents)
{
    // The row is set through the reference and read only when the lookup succeeds. Without a row
    // nothing is queued. The notice takes the row's ID, not the value of contents.
    if (const ContentsUnlockTable* row = nullptr; Design().TryFindContentsUnlockTable(contents, row))
        Lobby().QueueUnlockNotice(row->ID);
}

void CheatLobby::TestContentsUnlockUI()
{
    PreviewUnlockNotice(EContentsType::Equip);
}

void CheatLobby::TestTutoCreateState()
{
    // Same path as TestContentsUnlockUI with another content, so it too stays silent when the
    // table has no row for it.
    PreviewUnlockNotice(EContentsType::EquipMerge);
}

void CheatLobby::TestAccountLevelUpUI()
{
    // These rewards are filled in by hand, without the lookup in Design that TestItemResultUI
    // makes.
    const auto currency = std::make_shared<PureItemCurrencyData>();
    currency->CurrencyID = 2;
    currency->Count = 3000;
    const auto material = std::make_shared<PureItemMatData>();
    material->ItemMatID = 2000000;
    material->Count = 2;
    Lobby().ResultDeltaAccountLevel(1, 5, {currency, material});
}

void CheatLobby::TestGuildLevelUpUI()
{
    // Queued through GuildShopLobby, not opened directly like the guild shop screen.
    Lobby().Get<GuildShopLobby>().QueueGuildLevelUp(5);
}

void CheatLobby::TestSubscriptionUI()
{
    Lobby().OnLobbySideUI(ELobbySideUI::Subscription);
}

void CheatLobby::TryCheatShopProductRequest(std::int32_t shopID)
{
    // Goes to the real purchase feature and not to CheatMaster, so it isn't dropped there with a
    // log line.
    Lobby().Get<PurchaseLobby>().TryShopProduct(shopID);
}

}
