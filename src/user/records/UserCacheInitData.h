/*
 * Gathers the account, inventory, stage, shop, quest, event and profile state of one login into a
 * single aggregate. It has no logic of its own: each part starts empty or at its default and is
 * plain data to be filled in and read out. Most collections are ordered maps from a 32-bit ID to a
 * record. The optional members can tell a part that was never set from one that holds default
 * values.
 */
#pragma once

#include "gamedesign/tables/EventTable.h"
#include "net/packets/AccountPackets.h"
#include "user/records/EquipInstalledState.h"
#include "user/records/UserAccount.h"
#include "user/records/UserCharacters.h"
#include "user/records/UserEvents.h"
#include "user/records/UserItems.h"
#include "user/records/UserMail.h"
#include "user/records/UserQuests.h"
#include "user/records/UserShop.h"
#include "user/records/UserStages.h"
#include "user/records/UserSubscriptions.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace Tarnwick {

// Everything that a login tells of the player, gathered from the server's notices.
struct UserCacheInitData
{
    // Only for 32-bit keys; equips, mail and roulettes have other key types and spell out their
    // map.
    template <class Value>
    using ByID = engine::OrderedMap<std::int32_t, Value>;

    EternalState eternalState;
    std::int64_t accountExp = 0;
    // Holds no rule of growing back; StaminaState::New needs the charge value, the gap and the
    // maximum besides this.
    RawStaminaState staminaState;
    std::int64_t gold = 0;
    std::int64_t gem = 0;
    std::int64_t trophy = 0;
    ByID<UserItemCurrencyData> resetCurrency;
    std::int64_t guildCoin = 0;
    engine::OrderedMap<EquipmentUid, UserItemEquipData> equips;
    ByID<UserItemStackData> stackItems;
    ByID<UserItemKeyData> keyItems;
    RawEquipInstalledState equipInstalledState;
    DungeonMap mainStageData;
    DungeonMap hardModeStageData;
    DungeonMap eventStageData;
    DungeonMap goldRushStageData;
    DungeonMap defenseStageData;
    DungeonMap candyDropStageData;
    UserStageIdleSimpleState stageIdleSimpleState;
    UserStageIdleRapidState stageIdleRapidState;
    ByID<UserShopBoxState> boxStateData;
    ByID<UserPickRandomBox> pickRandomBoxData;
    ByID<UserAttendanceData> attendanceData;
    ByID<UserCoreData> cores;
    UserQuestState quest;
    ByID<UserEachQuestData> eventQuest;
    ByID<UserShopCurrencyState> shopCurrencyData;
    ByID<UserShopStagePackageState> shopStagePackageData;
    ByID<UserShopHotDealState> shopHotDealData;
    ByID<UserShopEventDungeonState> shopEventDungeonData;
    ByID<UserShopBossChallengeState> shopBossChallengeData;
    ByID<UserShopGuildState> shopGuildData;
    UserPackageShopState shopPackageState;
    // Empty until set, unlike shopPackageState, which has default values from the start.
    std::optional<UserShopDailyShopState> shopDailyShopState;
    // This map and the next share their record type with shopCurrencyData but stay apart from it,
    // so the same ID may stand in each of them.
    ByID<UserShopCurrencyState> shopEventRelayShopData;
    ByID<UserShopCurrencyState> eventCurrencyShopData;
    ByID<UserPointStepData> pointStepData;
    engine::OrderedMap<std::int64_t, UserMailData> mailData;
    ByID<UserCharacterData> characterData;
    ByID<UserBattlePassData> battlePassData;
    ByID<UserEventData> eventData;
    ByID<UserEventRelayQuestData> eventRelayQuestData;
    ByID<UserEventLuckyDrawData> eventLuckyDrawData;
    // The values are bare numbers, not the struct that bears the same name as this member.
    ByID<std::int32_t> ItemETCInfoData;
    engine::OrderedMap<EEventType, UserRouletteInfoData> RouletteInfoData;
    // The type is written with its namespace because the member has the same name and would
    // otherwise clash with it inside this struct.
    ByID<Tarnwick::UserSubscriptionData> UserSubscriptionData;
    UserEventDungeonModeData eventDungeonMode;
    ByID<UserEventDungeonAdsData> eventDungeonModeAds;
    std::vector<std::int32_t> alertShopProductInfo;
    NonUserState nonUserState;
    ByID<PureItemList> alertSubscriptionRewardsByLogin;
    std::optional<Packet::GS2CPacketData::CNotifyUserProfileInfo> profileInfo;
    Packet::GS2CPacketData::CNotifyUserItemProfileListInfo profileListInfo;
    Packet::GS2CPacketData::CNotifyUserItemProfileAttached profileItemAttachedInfo;
};

}
