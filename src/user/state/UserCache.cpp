/*
 * Turns the data of one login into a UserCache, and reads the number rules from the design tables.
 * Create runs four fill steps on a new object, which copy from the login data without changing it.
 * Records bound for HeldRecords go one by one through HoldAll, while other state is assigned
 * whole. The guild and boss challenge members outside the shops get nothing here and keep their
 * initial values until an Update or Set method brings data.
 */
#include "user/state/UserCache.h"

#include "engine/Global.h"
#include "engine/Log.h"
#include "user/records/UserCacheInitData.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"

#include <memory>
#include <string>

namespace Tarnwick {
namespace {

// The rules that were found missing.
engine::Global<engine::OrderedSet<EGlobalRuleID>> missingRules;

template <class Key, class Record>
void HoldAll(HeldRecords<Key, Record>& held, const engine::OrderedMap<Key, Record>& records)
{
    // Nothing is cleared first, so the result matches the login data because Create starts from an
    // empty object.
    for (const auto& [key, record] : records)
        Hold(held, key, record);
}

}

std::shared_ptr<UserCache> UserCache::Create(const UserCacheInitData& data)
{
    // Shared ownership has to exist before a member can be handed out through Share, so the object
    // is made this way before it is filled.
    auto user = std::make_shared<UserCache>();
    user->FillAccount(data);
    user->FillStages(data);
    user->FillShops(data);
    user->FillProgress(data);
    return user;
}

std::int32_t UserCache::GetGlobalValue(EGlobalRuleID rule)
{
    return Design().GetGlobalRuleValue(rule);
}

std::int32_t UserCache::GetGlobalAmount(EGlobalRuleID rule)
{
    const std::int32_t value = GetGlobalValue(rule);
    // A negative value means that the rule is missing: 30 comes back as 30 and a real 0 as 0
    // without a log line, but -1 goes on to the log and becomes 0.
    if (value >= 0)
        return value;
    // insert reports true only when the rule was not yet in the set, so repeated calls do not
    // flood the log.
    if (missingRules->insert(rule).second)
        engine::Log::Error("[UserCache] There is no global rule " + std::string(engine::EnumerationText(rule)) +
                           "; it counts as 0.");
    return 0;
}

void UserCache::FillAccount(const UserCacheInitData& data)
{
    m_nonUserState = data.nonUserState;
    m_eternalState = data.eternalState;
    m_accountExp = data.accountExp;
    m_staminaState = data.staminaState;
    m_gold = data.gold;
    m_gem = data.gem;
    m_trophy = data.trophy;
    m_guildCoin = data.guildCoin;
    HoldAll(m_resetCurrency, data.resetCurrency);
    HoldAll(m_equipListByUID, data.equips);
    HoldAll(m_stackItemList, data.stackItems);
    HoldAll(m_keyList, data.keyItems);
    HoldAll(m_cores, data.cores);
    m_equipInstalledState = data.equipInstalledState;
    m_ItemETCInfoData = data.ItemETCInfoData;
    m_characters = data.characterData;

    // Without profile info the profile keeps its initial values, but the two item assignments
    // below still run.
    if (data.profileInfo)
        UpdateProfileData(*data.profileInfo);
    m_itemProfileList = data.profileListInfo.ItemProfileList;
    m_profileItemAttachDictionary = data.profileItemAttachedInfo.ProfileItemAttachDictionary;
}

void UserCache::FillStages(const UserCacheInitData& data)
{
    HoldAll(m_mainDungeonStates, data.mainStageData);
    HoldAll(m_hardModeDungeonStates, data.hardModeStageData);
    HoldAll(m_eventDungeonStates, data.eventStageData);
    HoldAll(m_goldRushStageData, data.goldRushStageData);
    HoldAll(m_defenceStageData, data.defenseStageData);
    HoldAll(m_candyDropStageData, data.candyDropStageData);
    // Only main stages count towards m_ClearStage; the other five groups are held without raising
    // it. With no main stage it stays 0.
    for (const auto& [key, stage] : data.mainStageData)
        RaiseClearStage(stage);
    m_stageIdleSimpleState = data.stageIdleSimpleState;
    m_stageIdleRapidState = data.stageIdleRapidState;
}

void UserCache::FillShops(const UserCacheInitData& data)
{
    m_shopBoxState = data.boxStateData;
    m_pickRandomBox = data.pickRandomBoxData;
    m_shopCurrencyState = data.shopCurrencyData;
    m_shopStagePackageState = data.shopStagePackageData;
    m_shopHotDealState = data.shopHotDealData;
    m_shopEventRelay = data.shopEventRelayShopData;
    m_eventCurrencyShopState = data.eventCurrencyShopData;
    m_shopEventDungeonShopState = data.shopEventDungeonData;
    m_shopBossChallengeShopState = data.shopBossChallengeData;
    m_shopGuildState = data.shopGuildData;
    m_shopPackageState = data.shopPackageState;
    // With no record from the server, the daily shop starts from default values with the present
    // as its SetTime.
    m_shopDailyShopState = data.shopDailyShopState.value_or(UserShopDailyShopState{.SetTime = DateTimeHelper::Now()});
    m_subscriptionDatas = data.UserSubscriptionData;
    m_alertShopProductInfo = data.alertShopProductInfo;
    m_alertSubscriptionRewardsByLogin = data.alertSubscriptionRewardsByLogin;
}

void UserCache::FillProgress(const UserCacheInitData& data)
{
    m_quest = data.quest;
    m_eventQuest = data.eventQuest;
    m_attendance = data.attendanceData;
    HoldAll(m_pointStepState, data.pointStepData);
    HoldAll(m_mail, data.mailData);
    m_battlePass = data.battlePassData;
    m_event = data.eventData;
    m_eventDungeonMode = data.eventDungeonMode;
    m_eventDungeonAdsDatas = data.eventDungeonModeAds;
    m_eventRelayQuest = data.eventRelayQuestData;
    m_eventLuckyDraw = data.eventLuckyDrawData;
    m_RouletteInfo = data.RouletteInfoData;
}

}
