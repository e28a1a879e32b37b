#include "gamedesign/tables/ContentsUnlockTable.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/rewards/EResultGirdType.h"
#include "master/IGameMasterHandler.h"
#include "resources/items/ItemInfo.h"
#include "services/store/ILocalDB.h"
#include "user/rules/Design.h"

namespace Tarnwick {

void OutGameManager::TryCheatChargeStamina(std::int32_t amount)
{
    Master().CheatChargeStamina(amount);
}

void OutGameManager::TryCheatCore(std::int32_t coreID, std::int32_t level)
{
    Master().CheatCore(coreID, level);
}

void OutGameManager::TryCheatEquip(bool isMail, std::int32_t equipID, std::int32_t grade, std::int32_t level)
{
    Master().CheatEquip(isMail, equipID, grade, level);
}

void OutGameManager::TryCheatGold(bool isMail, std::int32_t amount)
{
    Master().CheatCurrency(isMail, ECurrencyType::Gold, amount);
}

void OutGameManager::TryCheatGem(bool isMail, std::int32_t amount)
{
    Master().CheatCurrency(isMail, ECurrencyType::Gem, amount);
}

void OutGameManager::TryCheatMoney(bool isMail, ECurrencyType currencyType, std::int32_t amount)
{
    Master().CheatMoney(isMail, currencyType, amount);
}

void OutGameManager::TryCheatCountItem(bool isMail, EItemType type, std::int32_t amount)
{
    Master().CheatCountItemAll(isMail, type, amount);
}

void OutGameManager::TryCheatDeleteEquip()
{
    Master().CheatDeleteEquip();
}

void OutGameManager::TryCheatStamina0()
{
    Master().CheatStamina0();
}

void OutGameManager::TryCheatOpenStage()
{
    Master().CheatOpenStage();
}

void OutGameManager::TryCheatChangeStageIdleTime()
{
    Master().CheatChangeStageIdleTime();
}

void OutGameManager::TryCheatAttendanceNextDay()
{
    Master().CheatAttendanceNextDay();
}

void OutGameManager::TryCheatAccountExpUp(bool isMail, std::int32_t amount)
{
    Master().CheatAccountExpUp(isMail, amount);
}

void OutGameManager::TryCheatQuestNextDay()
{
    Master().CheatQuestNextDay();
}

void OutGameManager::TryCheatHotDealPackageNextDay(std::int32_t days)
{
    Master().CheatHotDealPackageNextDay(days);
}

void OutGameManager::TryCheatGuideQuestStepChange(std::int32_t step)
{
    Master().CheatGuideQuestStepChange(step);
}

void OutGameManager::TryCheatGuideQuestFillCount()
{
    Master().CheatGuideQuestFillCount();
}

void OutGameManager::TryCheatUnlockAll()
{
    Master().CheatUnlockAll();
}

void OutGameManager::TryCheatProfileAll()
{
    Master().CheatProfileAll();
}

void OutGameManager::TryCheatPurchaseCharacter(std::int32_t characterID)
{
    Master().CheatPurchaseCharacter(characterID);
}

void OutGameManager::TryCheatBattlePassNormalMax(std::int32_t passID)
{
    Master().CheatBattlePassNormalMax(passID);
}

void OutGameManager::TryCheatBattlePassNormalAmountUp(std::int32_t passID, std::int32_t amount)
{
    Master().CheatBattlePassAmountUp(passID, amount);
}

void OutGameManager::TryCheatUserState(EUserStateType state)
{
    Master().CheatUserState(state);
}

void OutGameManager::TryCheatUserCreateTimeChange(std::int32_t minutes)
{
    Master().CheatUserCreateTimeChange(minutes);
}

void OutGameManager::TryCheatEventTimePlusOneDay(std::int32_t eventID)
{
    Master().CheatEventTimePlusOneDay(eventID);
}

void OutGameManager::TryCheatSubscription(std::int32_t subscriptionID, std::int32_t minutes)
{
    Master().CheatSubscription(subscriptionID, minutes);
}

void OutGameManager::TryCheatChargeEventCoin(std::int32_t amount)
{
    Master().CheatChargeEventCoin(amount);
}

void OutGameManager::TryCheatChangeDailyEventCoin(std::int32_t amount)
{
    Master().CheatChangeDailyEventCoin(amount);
}

void OutGameManager::TryCheatEventDungeonCoinSubDays(std::int32_t days)
{
    Master().CheatEventDungeonCoinSubDays(days);
}

void OutGameManager::TryCheatZeroItemKey()
{
    Master().CheatZeroItemKey();
}

void OutGameManager::TryCheatGuildExp(std::int32_t guildID, std::int32_t exp)
{
    Master().CheatGuildExp(guildID, exp);
}

void OutGameManager::TryCheatGuildDailyExp(std::int32_t guildID, std::int32_t exp)
{
    Master().CheatGuildDailyExp(guildID, exp);
}

void OutGameManager::TryCheatGuildDailyExpTime(std::int32_t guildID)
{
    Master().CheatGuildDailyExpTime(guildID);
}

void OutGameManager::TryCheatItemKeyUpdateTimeYesterday()
{
    Master().CheatItemKeyUpdateTimeYesterday();
}

void OutGameManager::TryCheatEventDungeonAdViewCoolTimeReset()
{
    Master().CheatEventDungeonAdViewCoolTimeReset();
}

void OutGameManager::TryCheatRepeatPeriodProductExpireTimeChange(std::int32_t shopID, std::int32_t minutes)
{
    Master().CheatRepeatPeriodProductExpireTimeChange(shopID, minutes);
}

void OutGameManager::TryCheatChargeResetCurrency(std::int32_t currencyID, std::int32_t amount)
{
    Master().CheatChargeResetCurrency(currencyID, amount);
}

void OutGameManager::TryCheatChangeBossChallengeScore(std::int64_t score)
{
    Local().CompleteBossChallengeLastJoinTime();
    Master().CheatChangeBossChallengeScore(score);
}

void OutGameManager::TryCheatMoveBossChallengeLeague(std::int32_t league)
{
    Local().CompleteBossChallengeLastJoinTime();
    Master().CheatMoveBossChallengeLeague(league);
}

void OutGameManager::TryCheatFillBossChallengeLeagueDummy()
{
    Local().CompleteBossChallengeLastJoinTime();
    Master().CheatFillBossChallengeLeagueDummy();
}

void OutGameManager::TryCheatChargeTropy(std::int32_t amount)
{
    Master().CheatChargeTrophy(amount);
}

void OutGameManager::TryCheatCreateBossChallengeLeague(std::int32_t tier)
{
    Local().CompleteBossChallengeLastJoinTime();
    Master().CheatCreateBossChallengeLeague(tier);
}

void OutGameManager::TryCheatTest(std::int32_t value)
{
    if (value == 1)
        TellNotBuilt("Social", "guild quests");
    else if (value == 0)
        TestGuildShopUI();
    TellNotBuilt("Social", "guild benefits");
}

void OutGameManager::TestGuildShopUI()
{
    OpenSubUI(LobbySubUI::GuildShop);
}

void OutGameManager::TestItemResultUI()
{
    struct Sample
    {
        EItemType type;
        std::int32_t itemID;
        std::int32_t count;
    };
    using enum EItemType;
    constexpr Sample Samples[] = {{Currency, 1, 10},      {Currency, 2, 5000},    {Currency, 3, 1000},
                                  {Point, 1, 500},        {Material, 1000000, 5}, {Material, 1000003, 5},
                                  {Material, 1100000, 5}, {Ticket, 2000000, 5}};
    ItemInfoList items;
    for (const Sample& sample : Samples) {
        if (std::shared_ptr<ItemInfo> item;
            Design().TryBuildItemInfo(sample.type, sample.itemID, sample.count, 1, item))
            items.push_back(std::move(item));
    }
    PopupItemGrid(items, EResultGirdType::Reward, {});
}

void OutGameManager::PreviewUnlockNotice(EContentsType contents)
{
    if (const ContentsUnlockTable* row = nullptr; Design().TryFindContentsUnlockTable(contents, row))
        RegisterOpenQueueingUI(EUIType::ContentsUnlockUI, Get_UIModel_ContentsUnlockUI(row->ID));
}

void OutGameManager::TestContentsUnlockUI()
{
    PreviewUnlockNotice(EContentsType::Equip);
}

void OutGameManager::TestTutoCreateState()
{
    PreviewUnlockNotice(EContentsType::EquipMerge);
}

void OutGameManager::TestAccountLevelUpUI()
{
    const auto currency = std::make_shared<PureItemCurrencyData>();
    currency->CurrencyID = 2;
    currency->Count = 3000;
    const auto material = std::make_shared<PureItemMatData>();
    material->ItemMatID = 2000000;
    material->Count = 2;
    RegisterOpenQueueingUI(EUIType::AccountLevelUpUI, Get_UIModel_AccountLevelUpUI(1, 5, {currency, material}));
}

void OutGameManager::TestGuildLevelUpUI()
{
    TellNotBuilt("Social", "guild level-up");
}

void OutGameManager::TestSubscriptionUI()
{
    OnLobbySideUI(ELobbySideUI::Subscription);
}

void OutGameManager::TryCheatShopProductRequest(std::int32_t shopID)
{
    TellNotBuilt("Shop", "buying the product " + std::to_string(shopID));
}

}
