#pragma once

#include "engine/DateTime.h"
#include "engine/OrderedMap.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/EActorStatusType.h"
#include "gamedesign/tables/EConditionType.h"
#include "gamedesign/tables/EContentsType.h"
#include "gamedesign/tables/EventTable.h"
#include "net/packets/GuildRecords.h"
#include "resources/items/PureItemData.h"
#include "user/records/EquipInstalledState.h"
#include "user/records/HeldRecords.h"
#include "user/records/UserAccount.h"
#include "user/records/UserBossChallenge.h"
#include "user/records/UserCharacters.h"
#include "user/records/UserEvents.h"
#include "user/records/UserGuild.h"
#include "user/records/UserItems.h"
#include "user/records/UserMail.h"
#include "user/records/UserProfile.h"
#include "user/records/UserQuests.h"
#include "user/records/UserShop.h"
#include "user/records/UserStages.h"
#include "user/records/UserSubscriptions.h"
#include "user/state/ICheckExpectedIdleReward.h"
#include "user/state/ICheckItemEnough.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <utility>
#include <vector>

struct ItemProfileTable;
struct QuestTable;

namespace Tarnwick {

// A cost, and whether it can be paid; without its items when it can't.
struct ConsumeCheck
{
    bool canConsume = false;
    PureItemList costs;
};

// The player's state for everyone who reads it. What comes in a shared_ptr is the state's own: it shows later writes
// and outlives a new login, which replaces the whole state. Everything else is a copy.
class IUserCacheReader
{
public:
    template <class Value>
    using ByID = engine::OrderedMap<std::int32_t, Value>;
    template <class Key, class Record>
    using Held = std::shared_ptr<const HeldRecords<Key, Record>>;
    using HeldDungeons = Held<DungeonKey, UserDungeonData>;

    virtual ~IUserCacheReader() = default;

    // Account and currencies
    virtual NonUserState GetNonUserState() const = 0;
    virtual EternalState GetEternalState() const = 0;
    virtual AccountExpState GetAccountExp() const = 0;
    virtual StaminaState GetStamina() const = 0;
    virtual CommonCostState GetCommonCostState() const = 0;
    virtual Held<std::int32_t, UserItemCurrencyData> GetResetCurrency() const = 0;

    // Items. Maps of equipment, cores and the like are in the order in which the player got them.
    virtual EquipInstalledState GetEquipInstalledState() const = 0;
    virtual Held<EquipmentUid, UserItemEquipData> GetItemEquipList() const = 0;
    virtual Held<std::int32_t, UserItemStackData> GetStackItemList() const = 0;
    virtual Held<std::int32_t, UserItemKeyData> GetKeyItemList() const = 0;
    virtual Held<std::int32_t, UserCoreData> GetCoreList() const = 0;

    // Costs
    virtual std::shared_ptr<const ICheckItemEnough> GetCheckerItemEnough() const = 0;
    virtual bool CheckAnyUseablePackage() const = 0;
    virtual ItemPossession CheckHaveItemData(const IPureItemData& targetData) const = 0;
    virtual ItemPossession CheckHaveItemData(const IPureItemData& targetData, std::int32_t checkMultiple) const = 0;
    virtual ItemPossession CheckHaveItemInfo(const ItemInfo& targetInfo) const = 0;
    virtual ItemPossession CheckHaveItemInfoMultiple(const ItemInfo& targetInfo, std::int32_t checkMultiple) const = 0;
    virtual ConsumeCheck CheckCanConsume(std::int32_t consumeID) const = 0;
    virtual ConsumeCheck CheckCanConsume(std::int32_t consumeID, std::int32_t multiple) const = 0;

    // Upgrades of equipment and cores
    virtual bool CheckAnyMorePowerEquip() const = 0;
    virtual bool CheckAnyGradeUpByMerge() const = 0;
    virtual bool CheckAnyGradeUpByUpgrade() const = 0;
    virtual bool CheckAutoGradeUpByMerge() const = 0;
    virtual bool CheckGradeUpByMerge(const UserItemEquipData& targetEquip) const = 0;
    virtual bool CheckGradeUpByUpgrade(const UserItemEquipData& targetEquip) const = 0;
    virtual ECheckCanEquipLevelUp CheckCanLevelUp(const UserItemEquipData& targetEquip) const = 0;
    virtual ECheckCanCoreLevelUp CheckCanCoreLevelUp(const UserCoreData& targetCore, std::int32_t upAmount) const = 0;

    // Stages and idle rewards. The last main stage is the one reached.
    virtual HeldDungeons GetMainDungeonStates() const = 0;
    virtual HeldDungeons GetHardModeDungeonStates() const = 0;
    virtual HeldDungeons GetEventStageDungeonStates() const = 0;
    virtual HeldDungeons GetGoldRushDungeonStates() const = 0;
    virtual HeldDungeons GetDefenceDungeonStates() const = 0;
    virtual HeldDungeons GetCandyDropDungeonStates() const = 0;
    virtual DungeonKey GetReachedMainStage() const = 0;
    // The highest step level of any chapter.
    virtual std::int32_t GetClearStage() const = 0;
    // Of main and hard-mode stages only; null for others and for a stage that is not open.
    virtual std::shared_ptr<const UserDungeonData> GetDungeonState(DungeonTable::DungeonType dungeonType,
                                                                   std::int32_t groupLv, std::int32_t stepLv) const = 0;
    virtual std::shared_ptr<const UserStageIdleSimpleState> GetUserStageIdleSimpleState() const = 0;
    virtual std::shared_ptr<const UserStageIdleRapidState> GetUserStageIdleRapidState() const = 0;
    virtual std::shared_ptr<const ICheckExpectedIdleReward> GetCheckerExpectedIdleReward() const = 0;
    virtual bool CheckStageIdleRapidCanAdsRemainCount() const = 0;
    // Whether the cool-down is over, and what is left of it.
    virtual std::pair<bool, engine::TimeSpan> CheckStageIdleRapidCanAdsCooltime() const = 0;
    virtual bool CheckAnyMainStageStarReward() const = 0;

    // Quests, attendance, point tracks and mail
    virtual std::shared_ptr<const UserQuestState> GetUserQuestState() const = 0;
    virtual std::vector<GuideQuestSlotInfo> GetGuideQuestSlotInfoList() const = 0;
    virtual EventQuestPairGroup GetUserEventQuest(std::int32_t eventQuestGroupID) const = 0;
    virtual UserEachQuestData GetUserEventQuestData(std::int32_t questID) const = 0;
    virtual Held<std::int32_t, UserPointStepData> GetUserPointState() const = 0;
    virtual UserPointStepData GetPointStep(std::int32_t pointID) const = 0;
    virtual ByID<UserAttendanceData> GetUserAttendance() const = 0;
    virtual std::optional<UserAttendanceData> GetDailyAttendance() const = 0;
    virtual Held<std::int64_t, UserMailData> GetMails() const = 0;
    virtual bool CheckAnyUnProcessedMail() const = 0;
    virtual bool CheckAnyQuestRewardable() const = 0;
    virtual bool CheckAnyDailyQuestRewardable() const = 0;
    virtual bool CheckAnyWeeklyQuestRewardable() const = 0;
    virtual bool CheckAnyAchievementRewardable() const = 0;
    virtual bool CheckValidGuideQuest() const = 0;
    virtual bool CheckPointStepRewardable(std::int32_t pointID) const = 0;

    // Shops. The two look-ups that are not const add a fresh record for a shop without one.
    virtual UserShopState GetUserShop() const = 0;
    virtual bool TryGetEventShopRelay(std::int32_t eventID, UserShopCurrencyState& userShopData) const = 0;
    virtual bool TryGetEventCurrencyShopState(std::int32_t shopID, UserShopCurrencyState& userShopData) const = 0;
    virtual UserShopCurrencyState GetRelayShopState(std::int32_t shopID) = 0;
    virtual UserShopCurrencyState GetEventCurrencyShopState(std::int32_t shopID) = 0;
    virtual bool CheckLackWishList(std::int32_t shopBoxID) const = 0;

    // Subscriptions and hot deals. The alerts of a login are handed over once.
    virtual ByID<UserSubscriptionData> GetSubscriptions() const = 0;
    virtual engine::OrderedMap<EEntryBuffType, EntryBuffState> GetEntryBuffState() const = 0;
    virtual std::vector<std::int32_t> GetClearAlertShopInfo() = 0;
    virtual ByID<PureItemList> GetClearAlertSubscriptionRewards() = 0;
    virtual bool CheckAdSkipAccess() const = 0;
    virtual bool CheckExtendableSubscription(std::int32_t subscriptionID) const = 0;
    virtual bool CheckExtendableBundleSubscription() const = 0;
    virtual bool CheckExtendableAnySubscription() const = 0;
    // Whether any runs, and the shortest time that one has left.
    virtual std::pair<bool, engine::TimeSpan> CheckFastestExpiredSubscription() const = 0;
    virtual bool CheckAbleFirstIAPReward() const = 0;
    virtual HotDealInfo CheckAnyPurchasableShopHotDeal() const = 0;
    virtual bool CheckAnyRevivableShopRepeatHotDeal() const = 0;
    // Whether it can be bought, and until when.
    virtual std::pair<bool, engine::DateTime> CheckShopHotDealPurchaseable(std::int32_t hotDealID) const = 0;
    virtual bool CheckHotDealPackageAnyPurchasableFreeAndAdView() const = 0;
    virtual bool CheckHotDealPackageRewardableProgress() const = 0;

    // Characters
    virtual ByID<UserCharacterData> GetCharacters() const = 0;
    virtual engine::OrderedMap<EActorStatusType, std::int32_t> GetCharacterOwnStatusTotal() const = 0;
    virtual bool CheckCharacterStatusMaxLevel(std::int32_t playerID) const = 0;
    virtual bool CheckAnyCharacterCanUpgrade() const = 0;
    virtual bool CheckSpecificCharacterCanUpgrade(std::int32_t playerID) const = 0;
    virtual bool CheckAnyCharacterCanUnlock() const = 0;
    virtual bool CheckSpecificCharacterCanUnlock(std::int32_t playerID) const = 0;

    // Passes and events
    virtual ByID<UserBattlePassData> GetBattlePassList() const = 0;
    virtual ByID<UserEventData> GetEventList() const = 0;
    virtual UserEventDungeonModeData GetEventDungeonModeData() const = 0;
    virtual ByID<UserEventDungeonAdsData> GetEventDungeonAdsData() const = 0;
    virtual ByID<UserEventRelayQuestData> GetEventRelayQuestData() const = 0;
    virtual ByID<UserEventLuckyDrawData> GetEventLuckyDrawList() const = 0;
    virtual std::optional<UserRouletteInfoData> GetRouletteInfo(EEventType eventType) const = 0;
    virtual void ResetRouletteInfo(EEventType eventType) = 0;
    virtual ByID<std::int32_t> GetItemETCInfo() const = 0;
    virtual bool CheckCanEnterEventDungeon() const = 0;

    // Boss challenge; none until the server has sent it
    virtual std::optional<UserBossChallengeParticipationData> GetBossChallengeParticipation() const = 0;
    virtual std::optional<std::vector<UserBossChallengeRankingData>> GetBossChallengeRankerData() const = 0;
    virtual std::optional<UserBossChallengeRoundRecordData> GetBossChallengeRoundRecord() const = 0;
    virtual std::optional<UserBossChallengeLeagueData> GetBossChallengeLeague() const = 0;
    virtual std::optional<std::vector<UserBossChallengeRankingData>> GetBossChallengeRankings() const = 0;
    virtual std::optional<UserBossChallengeRankingData> GetBossChallengeMyRanking() const = 0;

    // Unlocking of contents
    virtual bool CheckContentsUnlock(EContentsType target) const = 0;
    virtual bool CheckSatisfyCondition(EConditionType condition, std::int32_t value) const = 0;

    // Profile
    // The nickname, and whether its next change is free.
    virtual std::pair<std::string, bool> GetNickNameData() const = 0;
    virtual std::optional<Shared::CUserRecordInfo> GetUserProfileRecordInfo() const = 0;
    // None while the player owns no decoration at all.
    virtual std::optional<UserProfileItemData> GetItemProfileList(const ItemProfileTable* tableData) const = 0;
    virtual bool CheckItemProfile(std::int32_t id) const = 0;
    virtual std::int32_t GetEquippedItemProfile(EProfileItemSlotType type) const = 0;
    virtual bool CheckProfileQuestRewardable(EProfileItemSlotType type) const = 0;
    virtual bool CheckProfileQuestRewardable(std::span<const EProfileItemSlotType> types) const = 0;
    virtual bool CheckProfileQuestRewardable(const QuestTable* table) const = 0;
    virtual std::optional<UserEachQuestData> GetProfleQuestData(std::int32_t questID) const = 0;

    // Guild. Lists are null until the server has sent them; times are those of engine::Time::Real.
    virtual std::shared_ptr<const UserGuildData> GetMyGuildData() const = 0;
    virtual std::optional<Shared::CGuildInfo> GetMyGuildInfo() const = 0;
    virtual std::optional<Shared::CGuildMemberInfo> GetGuildMemberInfo(std::int64_t userID) const = 0;
    virtual std::int32_t GetGuildLevel() const = 0;
    virtual Held<std::int32_t, Shared::CGuildPointInfo> GetGuildPointInfo() const = 0;
    virtual std::shared_ptr<const std::vector<Shared::CGuildInfo>> GetGuildRecommendList() const = 0;
    virtual std::shared_ptr<const std::vector<Shared::CGuildInfo>> GetGuildSearchList() const = 0;
    virtual std::shared_ptr<const std::vector<Shared::CGuildMemberInfo>> GetReceivedJoinMemberList() const = 0;
    virtual std::shared_ptr<const std::vector<Shared::CGuildHistoryInfo>> GetGuildHistoryInfo() const = 0;
    virtual double GetGuildRecommendRefreshTime() const = 0;
    virtual bool IsGuildRecommendRefreshTime() const = 0;
    virtual bool IsGuildBundleRefreshTime() const = 0;
    // Whether the player has asked to join it.
    virtual bool IsJoinGuild(std::int32_t guildID) const = 0;
    // Whether that request can be taken back already.
    virtual bool CheckCancelTime(std::int32_t guildID) const = 0;
    // Whether the player may join a guild again; if not, remaining is the wait.
    virtual bool CheckGuildJoinTime(engine::TimeSpan& remaining) const = 0;
    // Whether the player's own requests are known.
    virtual bool CheckSendedJoinList() const = 0;
    virtual bool CheckAnyGuildQuestRewardable() const = 0;
    virtual bool CheckGuildErrorRefresh() const = 0;
};

}
