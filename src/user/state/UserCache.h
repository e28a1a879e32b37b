/*
 * Holds the state of one logged-in player in memory and offers it through two interfaces, one for
 * reading and one for writing. Create fills a new object from the login data; after that the
 * Update, Set, On and Clear methods bring in changes, and the Get and Check methods answer from
 * the members. The method groups are implemented in separate source files, but they all work on
 * the same private members, so a change in one group can alter the answers of another. Some state
 * is handed out as copies, and some can be shared through pointers that keep the whole object
 * alive.
 */
#pragma once

#include "gamedesign/tables/GlobalRuleTable.h"
#include "gamedesign/tables/ShopTable.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserCacheWriter.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace Tarnwick {

// A forward declaration is enough, as this header only takes the type by reference. Users of
// UserCache are thus not rebuilt when the login data changes its layout.
struct UserCacheInitData;

// The one copy of the logged-in player's state. The server owns all of it, and nothing of it is kept on the device:
// each login makes a new one, which the server's answers then keep current.
class UserCache final : public IUserCacheReader, public IUserCacheWriter, public std::enable_shared_from_this<UserCache>
{
public:
    // Short name for maps with a 32-bit key. Getters that return one by value give the caller a
    // copy, which later updates do not touch. Maps with another key, such as the 64-bit one of the
    // mails or the EEventType of the roulettes, are written out in full.
    template <class Value>
    using ByID = engine::OrderedMap<std::int32_t, Value>;

    // The way to get a usable object. The default constructor is open because std::make_shared
    // needs it, but an object made directly holds only initial values, and one that no shared_ptr
    // owns makes Share throw std::bad_weak_ptr.
    static std::shared_ptr<UserCache> Create(const UserCacheInitData& data);
    // -1 for a rule that the tables lack.
    static std::int32_t GetGlobalValue(EGlobalRuleID rule);
    // For rules that count something: 0 for a missing one, which is logged once.
    static std::int32_t GetGlobalAmount(EGlobalRuleID rule);

    // UserCache_Account.cpp
    NonUserState GetNonUserState() const override;
    EternalState GetEternalState() const override;
    AccountExpState GetAccountExp() const override;
    // The result is of another type than the stored RawStaminaState, so it is worked out from the
    // raw record and not handed out as it stands. Writers supply the raw side, either as a whole
    // record or as a last time with the value at that time.
    StaminaState GetStamina() const override;
    // Gold, gem, trophy and guild coin have an Update method each but no getter of their own in
    // this class.
    CommonCostState GetCommonCostState() const override;
    Held<std::int32_t, UserItemCurrencyData> GetResetCurrency() const override;
    void UpdateAccountExp(std::int64_t totalExp) override;
    void UpdateGold(std::int64_t value) override;
    void UpdateGem(std::int64_t value) override;
    void UpdateGuildCoin(std::int64_t value) override;
    void UpdateTrophy(std::int64_t value) override;
    void UpdateStamina(engine::DateTime lastTime, std::int32_t lastValue) override;
    void UpdateStamina(const RawStaminaState& rawState) override;
    void UpdateResetCurrency(const ByID<UserItemCurrencyData>& updateResetCurrency) override;
    void UpdateEternalState(const EternalState& updateReviewState) override;
    // Not marked as an override, like a few other helpers below: it is meant for code that holds a
    // UserCache itself, not for users of the reader interface.
    std::int32_t GetMaxStamina() const;

    // UserCache_Items.cpp
    EquipInstalledState GetEquipInstalledState() const override;
    Held<EquipmentUid, UserItemEquipData> GetItemEquipList() const override;
    Held<std::int32_t, UserItemStackData> GetStackItemList() const override;
    Held<std::int32_t, UserItemKeyData> GetKeyItemList() const override;
    Held<std::int32_t, UserCoreData> GetCoreList() const override;
    void UpdateEquipInstallState(const RawEquipInstalledState& installedState) override;
    // Changes one position, where the form above takes the complete installed state. The equipment
    // is named by its uid, not by a copy of its record.
    void UpdateEquipInstallState(EEquipFilter pos, EquipmentUid afterEquipUID) override;
    void AddEquips(const std::vector<UserItemEquipData>& addEquips) override;
    void UpdateEquip(const UserItemEquipData& updateEquip) override;
    void UpdateEquips(const std::vector<UserItemEquipData>& updateEquips) override;
    // Equipment is the only item group with methods for adding and removing. Stack items, key
    // items and cores have just an update, so a changed amount has to arrive as an updated record.
    void RemoveEquips(const std::vector<EquipmentUid>& removeEquips) override;
    void UpdateEquipLock(EquipmentUid uid, bool lockState) override;
    void UpdateStackItems(const ByID<UserItemStackData>& updateStackItems) override;
    void UpdateKeyItems(const ByID<UserItemKeyData>& updateKeyItems) override;
    void UpdateCore(const UserCoreData& updateCore) override;

    // UserCache_Costs.cpp
    std::shared_ptr<const ICheckItemEnough> GetCheckerItemEnough() const override;
    bool CheckAnyUseablePackage() const override;
    ItemPossession CheckHaveItemData(const IPureItemData& targetData) const override;
    // Overloads with a multiple exist so that a caller can ask about several uses at once. The
    // count belongs in this argument; asking once for each use would compare the same possession
    // with a single use again and again.
    ItemPossession CheckHaveItemData(const IPureItemData& targetData, std::int32_t checkMultiple) const override;
    ItemPossession CheckHaveItemInfo(const ItemInfo& targetInfo) const override;
    ItemPossession CheckHaveItemInfoMultiple(const ItemInfo& targetInfo, std::int32_t checkMultiple) const override;
    ConsumeCheck CheckCanConsume(std::int32_t consumeID) const override;
    ConsumeCheck CheckCanConsume(std::int32_t consumeID, std::int32_t multiple) const override;

    // UserCache_Upgrades.cpp
    bool CheckAnyMorePowerEquip() const override;
    bool CheckAnyGradeUpByMerge() const override;
    bool CheckAnyGradeUpByUpgrade() const override;
    bool CheckAutoGradeUpByMerge() const override;
    bool CheckGradeUpByMerge(const UserItemEquipData& targetEquip) const override;
    bool CheckGradeUpByUpgrade(const UserItemEquipData& targetEquip) const override;
    ECheckCanEquipLevelUp CheckCanLevelUp(const UserItemEquipData& targetEquip) const override;
    ECheckCanCoreLevelUp CheckCanCoreLevelUp(const UserCoreData& targetCore, std::int32_t upAmount) const override;
    // The second form passes over materials that were made above grade 1.
    bool CheckGradeUpByMerge(const UserItemEquipData& target, bool exceptMatOriginGradeOver2) const;
    // Takes a grade instead of a piece of equipment, so it asks about the player's equipment in
    // general and not about one item.
    bool CheckTargetGradeUnderlessAnyGradeUp(std::int32_t targetGrade) const;

    // UserCache_Stages.cpp
    HeldDungeons GetMainDungeonStates() const override;
    HeldDungeons GetHardModeDungeonStates() const override;
    HeldDungeons GetEventStageDungeonStates() const override;
    HeldDungeons GetGoldRushDungeonStates() const override;
    HeldDungeons GetDefenceDungeonStates() const override;
    HeldDungeons GetCandyDropDungeonStates() const override;
    DungeonKey GetReachedMainStage() const override;
    std::int32_t GetClearStage() const override;
    // The type has to come with the two levels, because the six groups of stages are kept in
    // separate maps that share one key type. A group and step alone do not say which map to
    // search.
    std::shared_ptr<const UserDungeonData> GetDungeonState(DungeonTable::DungeonType dungeonType, std::int32_t groupLv,
                                                           std::int32_t stepLv) const override;
    std::shared_ptr<const UserStageIdleSimpleState> GetUserStageIdleSimpleState() const override;
    std::shared_ptr<const UserStageIdleRapidState> GetUserStageIdleRapidState() const override;
    bool CheckStageIdleRapidCanAdsRemainCount() const override;
    std::pair<bool, engine::TimeSpan> CheckStageIdleRapidCanAdsCooltime() const override;
    bool CheckAnyMainStageStarReward() const override;
    // Takes the group as an argument, while the six methods below are each bound to one group. All
    // of them accept the same record type, so the compiler does not notice a record that is sent
    // to the wrong group.
    void UpdateDungeonData(DungeonTable::DungeonType dungeonType, const UserDungeonData& updateDungeon) override;
    void UpdateMainDungeonData(const UserDungeonData& updateDungeon) override;
    void UpdateHardModeDungeonData(const UserDungeonData& updateHardModeDungeon) override;
    void UpdateEventStageDungeonData(const UserDungeonData& updateEventStageDungeon) override;
    void UpdateGoldRushDungeonData(const UserDungeonData& updateGoldRushDungeon) override;
    void UpdateDefenceDungeonData(const UserDungeonData& updateDefenceDungeon) override;
    void UpdateCandyDropDungeonData(const UserDungeonData& updateCandyDropDungeon) override;
    void UpdateStageIdleSimpleState(const UserStageIdleSimpleState& updateStageIdle) override;
    void UpdateStageIdleRapidState(const UserStageIdleRapidState& updateRapid) override;

    // UserCache_IdleRewards.cpp
    std::shared_ptr<const ICheckExpectedIdleReward> GetCheckerExpectedIdleReward() const override;
    // Of an idle period at the stage reached.
    ExpectedIdleReward CheckExpectedIdleReward(EIdleRewardType type, std::int32_t timeMin) const;

    // UserCache_Quests.cpp
    std::shared_ptr<const UserQuestState> GetUserQuestState() const override;
    std::vector<GuideQuestSlotInfo> GetGuideQuestSlotInfoList() const override;
    EventQuestPairGroup GetUserEventQuest(std::int32_t eventQuestGroupID) const override;
    UserEachQuestData GetUserEventQuestData(std::int32_t questID) const override;
    Held<std::int32_t, UserPointStepData> GetUserPointState() const override;
    UserPointStepData GetPointStep(std::int32_t pointID) const override;
    bool CheckAnyQuestRewardable() const override;
    bool CheckAnyDailyQuestRewardable() const override;
    bool CheckAnyWeeklyQuestRewardable() const override;
    bool CheckAnyAchievementRewardable() const override;
    bool CheckValidGuideQuest() const override;
    bool CheckPointStepRewardable(std::int32_t pointID) const override;
    void UpdatePointStep(const ByID<UserPointStepData>& updateValue) override;
    // Each part is optional, so a caller can pass std::nullopt for a part it has no data for.
    // Daily, weekly and guild quests share one type and follow one another, so swapped arguments
    // still compile; keep to the order given here.
    void UpdateEntireQuest(const std::optional<UserRepeatQuestData>& daily,
                           const std::optional<UserRepeatQuestData>& weekly,
                           const std::optional<UserRepeatQuestData>& guild,
                           const std::optional<UserAchievementData>& achievement,
                           const std::optional<UserEachQuestData>& guide) override;
    void UpdateEventQuest(const ByID<UserEachQuestData>& eventQuest) override;
    void UpdateQuestList(EQuestType type, const std::vector<UserEachQuestData>& updateDatas) override;
    void UpdateGuideQuest(const UserEachQuestData& updateData) override;

    // UserCache_Attendance.cpp
    ByID<UserAttendanceData> GetUserAttendance() const override;
    // Returns an optional, so callers must be ready for a player who has no such record.
    std::optional<UserAttendanceData> GetDailyAttendance() const override;
    void UpdateAttendance(const UserAttendanceData& updateAttendance) override;

    // UserCache_Mail.cpp
    Held<std::int64_t, UserMailData> GetMails() const override;
    bool CheckAnyUnProcessedMail() const override;
    // The key is 64 bits wide here, which is why ByID does not fit. Narrowing a mail's key to 32
    // bits could make two mails collide.
    void UpdateMail(const engine::OrderedMap<std::int64_t, UserMailData>& updateValue) override;
    void DeleteMail(const std::vector<std::int64_t>& deleteValue) override;

    // UserCache_Shops.cpp
    UserShopState GetUserShop() const override;
    // The bool tells whether userShopData may be used. The two TryGet forms are const, unlike the
    // two getters after them.
    bool TryGetEventShopRelay(std::int32_t eventID, UserShopCurrencyState& userShopData) const override;
    bool TryGetEventCurrencyShopState(std::int32_t shopID, UserShopCurrencyState& userShopData) const override;
    // Not const, so it cannot be called on a const UserCache, and callers should expect that it
    // may change the state. Where a pure lookup is wanted, use the TryGet form above.
    UserShopCurrencyState GetRelayShopState(std::int32_t shopID) override;
    UserShopCurrencyState GetEventCurrencyShopState(std::int32_t shopID) override;
    bool CheckLackWishList(std::int32_t shopBoxID) const override;
    void UpdateShopBoxState(const UserShopBoxState& updateShopBoxState) override;
    void UpdatePickRandomBox(const ByID<UserPickRandomBox>& updatePickRandomBox) override;
    // This update and the two after it take the same list type but belong to three separate
    // members: m_shopCurrencyState, m_shopEventRelay and m_eventCurrencyShopState. Choosing the
    // wrong one compiles without a warning. The lists carry no separate keys although the members
    // are maps, so the key must come from the record itself.
    void UpdateShopCurrencyState(const std::vector<UserShopCurrencyState>& updateList) override;
    void UpdateShopEventRelay(const std::vector<UserShopCurrencyState>& updateList) override;
    void UpdateEventCurrencyShopState(const std::vector<UserShopCurrencyState>& updateList) override;
    void UpdateShopStage(const std::vector<UserShopStagePackageState>& updateList) override;
    void UpdateShopHotDeal(const std::vector<UserShopHotDealState>& updateList) override;
    void UpdateShopEventDungeon(const std::vector<UserShopEventDungeonState>& updateList) override;
    void UpdateShopBossChallenge(const std::vector<UserShopBossChallengeState>& updateList) override;
    void UpdateShopGuild(const std::vector<UserShopGuildState>& updateList) override;
    void UpdateShopDailyMarket(const UserShopDailyShopState& updateValue) override;
    void UpdateShopPackage(const UserPackageShopState& updateValue) override;

    // UserCache_Subscriptions.cpp
    ByID<UserSubscriptionData> GetSubscriptions() const override;
    engine::OrderedMap<EEntryBuffType, EntryBuffState> GetEntryBuffState() const override;
    // This getter and the next are not const, unlike the other getters of this group. Treat a call
    // as one that may change the state, and keep the returned copy if it is needed more than once.
    std::vector<std::int32_t> GetClearAlertShopInfo() override;
    ByID<PureItemList> GetClearAlertSubscriptionRewards() override;
    bool CheckAdSkipAccess() const override;
    bool CheckExtendableSubscription(std::int32_t subscriptionID) const override;
    bool CheckExtendableBundleSubscription() const override;
    bool CheckExtendableAnySubscription() const override;
    std::pair<bool, engine::TimeSpan> CheckFastestExpiredSubscription() const override;
    bool CheckAbleFirstIAPReward() const override;
    HotDealInfo CheckAnyPurchasableShopHotDeal() const override;
    bool CheckAnyRevivableShopRepeatHotDeal() const override;
    std::pair<bool, engine::DateTime> CheckShopHotDealPurchaseable(std::int32_t hotDealID) const override;
    bool CheckHotDealPackageAnyPurchasableFreeAndAdView() const override;
    bool CheckHotDealPackageRewardableProgress() const override;
    void UpdateSubscriptionInfo(const ByID<UserSubscriptionData>& updateValue) override;
    // A narrower form of CheckHotDealPackageAnyPurchasableFreeAndAdView, limited to one shop type.
    // It has a name of its own and no override, so the interface offers only the general question.
    bool CheckHotDealPackageAnyPurchasableFreeAndAdViewByShopType(EShopType shopType) const;
    // The result goes into state, which the caller has to supply. Read it only after a return
    // value of true.
    bool TryFindUserPackageShopEachState(std::int32_t shopID, UserPackageShopEachState& state) const;

    // UserCache_Characters.cpp
    ByID<UserCharacterData> GetCharacters() const override;
    engine::OrderedMap<EActorStatusType, std::int32_t> GetCharacterOwnStatusTotal() const override;
    bool CheckCharacterStatusMaxLevel(std::int32_t playerID) const override;
    bool CheckAnyCharacterCanUpgrade() const override;
    bool CheckSpecificCharacterCanUpgrade(std::int32_t playerID) const override;
    bool CheckAnyCharacterCanUnlock() const override;
    bool CheckSpecificCharacterCanUnlock(std::int32_t playerID) const override;
    void UpdateCharacterInfo(const ByID<UserCharacterData>& updateValue) override;

    // UserCache_Events.cpp
    ByID<UserBattlePassData> GetBattlePassList() const override;
    ByID<UserEventData> GetEventList() const override;
    UserEventDungeonModeData GetEventDungeonModeData() const override;
    ByID<UserEventDungeonAdsData> GetEventDungeonAdsData() const override;
    ByID<UserEventRelayQuestData> GetEventRelayQuestData() const override;
    ByID<UserEventLuckyDrawData> GetEventLuckyDrawList() const override;
    // Roulettes are looked up by event type, while most event data here is keyed by a number. Two
    // events of one type would therefore share a single entry.
    std::optional<UserRouletteInfoData> GetRouletteInfo(EEventType eventType) const override;
    void ResetRouletteInfo(EEventType eventType) override;
    ByID<std::int32_t> GetItemETCInfo() const override;
    bool CheckCanEnterEventDungeon() const override;
    void UpdateBattlePassInfo(const ByID<UserBattlePassData>& updateValue) override;
    void UpdateEventInfo(const ByID<UserEventData>& updateValue) override;
    void UpdateEventRelayQuest(const UserEventRelayQuestData& updateValue) override;
    void UpdateEventRelayQuestInfo(const ByID<UserEventRelayQuestData>& updateValue) override;
    void UpdateEventDungeonMode(const UserEventDungeonModeData& updateValue) override;
    void UpdateEventDungeonAds(const ByID<UserEventDungeonAdsData>& updateValue) override;
    void UpdateEventLuckyDraw(const ByID<UserEventLuckyDrawData>& updateValue) override;
    // Changes one number of a lucky draw, so the caller need not send the complete record as
    // UpdateEventLuckyDraw requires.
    void UpdateEventLuckyDrawRemainCount(std::int32_t eventID, std::int32_t remainCount) override;
    void UpdateItemETCInfoData(const ByID<std::int32_t>& updateValue) override;
    void UpdateRouletteInfoData(const engine::OrderedMap<EEventType, UserRouletteInfoData>& updateValue) override;

    // UserCache_BossChallenge.cpp
    std::optional<UserBossChallengeParticipationData> GetBossChallengeParticipation() const override;
    // An empty optional and an empty list mean different things: the first says that no ranking is
    // held, the second that one is held and has no rows. Check the optional before looking at the
    // size.
    std::optional<std::vector<UserBossChallengeRankingData>> GetBossChallengeRankerData() const override;
    std::optional<UserBossChallengeRoundRecordData> GetBossChallengeRoundRecord() const override;
    std::optional<UserBossChallengeLeagueData> GetBossChallengeLeague() const override;
    std::optional<std::vector<UserBossChallengeRankingData>> GetBossChallengeRankings() const override;
    std::optional<UserBossChallengeRankingData> GetBossChallengeMyRanking() const override;
    void
    UpdateBossChallengeParticipation(const std::optional<UserBossChallengeParticipationData>& updateValue) override;
    void
    UpdateBossChallengeRanker(const std::optional<std::vector<UserBossChallengeRankingData>>& updateValue) override;
    void UpdateBossChallengeRoundRecord(const std::optional<UserBossChallengeRoundRecordData>& updateValue) override;
    // The one update in this group that takes no optional, so a caller cannot pass std::nullopt to
    // take the league away again.
    void UpdateBossChallengeLeague(const UserBossChallengeLeagueData& updateValue) override;
    void UpdateBossChallengeRankingList(
        const std::optional<std::vector<UserBossChallengeRankingData>>& updateValue) override;
    void UpdateBossChallengeMyRanking(const std::optional<UserBossChallengeRankingData>& updateValue) override;
    void ClearBossChallengeRankingList() override;

    // UserCache_Unlocks.cpp
    bool CheckContentsUnlock(EContentsType target) const override;
    bool CheckSatisfyCondition(EConditionType condition, std::int32_t value) const override;
    bool CheckUnlockCondition_ClearDungeonID(std::int32_t dungeonID) const;
    bool CheckUnlockCondition_FirstPlayDungeonID(std::int32_t dungeonID) const;
    bool CheckUnlockCondition_DefeatDungeonID(std::int32_t dungeonID) const;

    // UserCache_Profile.cpp
    std::pair<std::string, bool> GetNickNameData() const override;
    std::optional<Shared::CUserRecordInfo> GetUserProfileRecordInfo() const override;
    std::optional<UserProfileItemData> GetItemProfileList(const ItemProfileTable* tableData) const override;
    bool CheckItemProfile(std::int32_t id) const override;
    std::int32_t GetEquippedItemProfile(EProfileItemSlotType type) const override;
    bool CheckProfileQuestRewardable(EProfileItemSlotType type) const override;
    // The span only refers to the caller's slot types, which have to live until the call returns.
    // It lets a screen ask about several slots in one call.
    bool CheckProfileQuestRewardable(std::span<const EProfileItemSlotType> types) const override;
    bool CheckProfileQuestRewardable(const QuestTable* table) const override;
    std::optional<UserEachQuestData> GetProfleQuestData(std::int32_t questID) const override;
    void UpdateProfileQuest(const UserProfileQuestData& profileQuest) override;
    void UpdateProfileData(const Packet::GS2CPacketData::CNotifyUserProfileInfo& info) override;
    // Covers only the name and its flag, the same pair that GetNickNameData returns, for cases
    // where no complete profile message is at hand.
    void UpdateProfileData(const std::string& nickName, bool isFree) override;
    void UpdateProfileRecordData(const Packet::GS2CPacketData::CNotifyUserProfileRecordInfo& record) override;
    void UpdateProfileItemList(const Packet::GS2CPacketData::CNotifyUserItemProfileListInfo& info) override;
    void UpdateProfileAttachedItemList(const Packet::GS2CPacketData::CNotifyUserItemProfileAttached& info) override;
    // Whether the reward of the quest holds a decoration of that slot; for None, anything at all.
    bool CheckProfileQuestReward(const QuestTable* table, EProfileItemSlotType type) const;

    // UserCache_Guild.cpp
    std::shared_ptr<const UserGuildData> GetMyGuildData() const override;
    std::optional<Shared::CGuildInfo> GetMyGuildInfo() const override;
    std::optional<Shared::CGuildMemberInfo> GetGuildMemberInfo(std::int64_t userID) const override;
    std::int32_t GetGuildLevel() const override;
    Held<std::int32_t, Shared::CGuildPointInfo> GetGuildPointInfo() const override;
    std::shared_ptr<const std::vector<Shared::CGuildInfo>> GetGuildRecommendList() const override;
    std::shared_ptr<const std::vector<Shared::CGuildInfo>> GetGuildSearchList() const override;
    std::shared_ptr<const std::vector<Shared::CGuildMemberInfo>> GetReceivedJoinMemberList() const override;
    std::shared_ptr<const std::vector<Shared::CGuildHistoryInfo>> GetGuildHistoryInfo() const override;
    double GetGuildRecommendRefreshTime() const override;
    bool IsGuildRecommendRefreshTime() const override;
    bool IsGuildBundleRefreshTime() const override;
    bool IsJoinGuild(std::int32_t guildID) const override;
    bool CheckCancelTime(std::int32_t guildID) const override;
    bool CheckGuildJoinTime(engine::TimeSpan& remaining) const override;
    bool CheckSendedJoinList() const override;
    bool CheckAnyGuildQuestRewardable() const override;
    bool CheckGuildErrorRefresh() const override;
    void UpdateGuildBundleInfo(const UserGuildData& updateValue, double time) override;
    void UpdateGuildInfo(const std::optional<Shared::CGuildInfo>& updateValue) override;
    // The two emblem numbers stand side by side with the same type, and minStage shares it too, so
    // the compiler cannot catch a mix-up. Follow the declared order.
    void UpdateGuildInfo(std::int16_t emblemID, std::int16_t emblemBGID, Shared::EGuildJoinType joinType,
                         std::int16_t minStage, Shared::EGuildLanguageType language,
                         const std::string& notice) override;
    void UpdateGuildName(const std::string& guildName) override;
    void UpdateGuildPointInfo(const std::vector<Shared::CGuildPointInfo>& updateValue) override;
    void OnJoinGuildAdd(std::int32_t guildID) override;
    void OnJoinGuildRemove(std::int32_t guildID) override;
    void OnJoinGuildClear() override;
    void SetJoinGuildList(const std::vector<std::int32_t>& sendedJoinGuildlist) override;
    // The list is taken by value, so a caller that no longer needs its own can move it in and
    // spare a copy. The time comes from the caller too and has to be on the same clock as the
    // refresh checks.
    void SetGuildRecommendListData(std::vector<Shared::CGuildInfo> guildlist, double time) override;
    void SetGuildSearchListListData(std::vector<Shared::CGuildInfo> guildList) override;
    void ClearSearchList() override;
    void SetGuildJoinMemberData(std::vector<Shared::CGuildMemberInfo> memberList) override;
    void OnGuildJoinMemberListRemove(std::int64_t memberID) override;
    void UpdateMemberClass(std::int64_t userID, Shared::EGuildMemberClass memberClass) override;
    void UpdateGuildHistoryInfo(std::vector<Shared::CGuildHistoryInfo> historyList) override;
    void UpdateGuildErrorRefresh(bool isError) override;

private:
    // For readers, who may keep it beyond a new login: it keeps this whole state in memory.
    template <class T>
    std::shared_ptr<const T> Share(const T& member) const
    {
        // This is the aliasing constructor of shared_ptr: the result points at the member but
        // counts as an owner of the whole UserCache. Nothing is copied, so a reader that keeps the
        // pointer sees later updates of that member. After a new login it still sees the old
        // object, which no longer follows the new one.
        return {shared_from_this(), &member};
    }
    // For a member that may be absent. This overload is the more specialised one, so an optional
    // does not reach the form above and come back as a pointer to an optional.
    template <class T>
    std::shared_ptr<const T> Share(const std::optional<T>& member) const
    {
        // An empty optional gives a null pointer, which the caller must test. Otherwise the
        // pointer leads into the optional's own storage: assigning a new value while it is filled
        // shows through the pointer, but the pointer must not be used once the optional has been
        // emptied, even though the UserCache is still alive.
        return member ? Share(*member) : nullptr;
    }

    // UserCache.cpp
    void FillAccount(const UserCacheInitData& data);
    // The fill steps are meant for a fresh object. They assign plain members whole but only add to
    // the HeldRecords, so running one again would not by itself drop records that the new data
    // lacks.
    void FillStages(const UserCacheInitData& data);
    void FillShops(const UserCacheInitData& data);
    void FillProgress(const UserCacheInitData& data);

    // UserCache_Costs.cpp
    enum class ECostCheck : std::uint8_t
    {
        // Three results instead of a bool, so that a caller can tell a cost that does not exist
        // from one that the player cannot pay yet.
        Enough,
        NoItem, // there is no such cost, or a row of it is no item
        NotEnough
    };
    // Looks at row after row, up to the first that fails.
    ECostCheck CheckCosts(std::int32_t consumeID, std::int32_t multiple, PureItemList& costs) const;

    // UserCache_Account.cpp
    NonUserState m_nonUserState;
    EternalState m_eternalState;
    std::int64_t m_accountExp = 0;
    // Stored in raw form, as a value that belongs to a point in time. Code that needs the present
    // stamina should go through GetStamina.
    RawStaminaState m_staminaState;
    std::int64_t m_gold = 0;
    std::int64_t m_gem = 0;
    std::int64_t m_trophy = 0;
    std::int64_t m_guildCoin = 0;
    // HeldRecords members are filled record by record through Hold and read through a matching
    // Held type. ByID members are plain maps that are assigned or copied whole. Changing a member
    // from one kind to the other also means changing its getter and its fill step.
    HeldRecords<std::int32_t, UserItemCurrencyData> m_resetCurrency;

    // UserCache_Items.cpp
    HeldRecords<EquipmentUid, UserItemEquipData> m_equipListByUID;
    HeldRecords<std::int32_t, UserItemStackData> m_stackItemList;
    HeldRecords<std::int32_t, UserItemKeyData> m_keyList;
    HeldRecords<std::int32_t, UserCoreData> m_cores;
    // Kept apart from the equipment records, so which piece is worn is not part of the piece
    // itself. Code that removes equipment has to keep the two in step.
    RawEquipInstalledState m_equipInstalledState;

    // UserCache_Stages.cpp
    void RaiseClearStage(const UserDungeonData& stage);
    HeldRecords<DungeonKey, UserDungeonData> m_mainDungeonStates;
    HeldRecords<DungeonKey, UserDungeonData> m_hardModeDungeonStates;
    HeldRecords<DungeonKey, UserDungeonData> m_eventDungeonStates;
    HeldRecords<DungeonKey, UserDungeonData> m_goldRushStageData;
    HeldRecords<DungeonKey, UserDungeonData> m_defenceStageData;
    HeldRecords<DungeonKey, UserDungeonData> m_candyDropStageData;
    // Starts at 0 and is raised from main stage records only. It is stored beside
    // m_mainDungeonStates, not computed on request, so code that changes those records must also
    // pass them to RaiseClearStage.
    std::int32_t m_ClearStage = 0;
    UserStageIdleSimpleState m_stageIdleSimpleState;
    UserStageIdleRapidState m_stageIdleRapidState;

    // UserCache_Quests.cpp
    UserQuestState m_quest;
    ByID<UserEachQuestData> m_eventQuest;
    HeldRecords<std::int32_t, UserPointStepData> m_pointStepState;

    // UserCache_Attendance.cpp
    ByID<UserAttendanceData> m_attendance;

    // UserCache_Mail.cpp
    HeldRecords<std::int64_t, UserMailData> m_mail;

    // UserCache_Shops.cpp
    ByID<UserShopBoxState> m_shopBoxState;
    ByID<UserPickRandomBox> m_pickRandomBox;
    ByID<UserShopCurrencyState> m_shopCurrencyState;
    ByID<UserShopStagePackageState> m_shopStagePackageState;
    ByID<UserShopHotDealState> m_shopHotDealState;
    ByID<UserShopEventDungeonState> m_shopEventDungeonShopState;
    ByID<UserShopBossChallengeState> m_shopBossChallengeShopState;
    ByID<UserShopGuildState> m_shopGuildState;
    UserPackageShopState m_shopPackageState;
    // A single record and not a map. It always has a value after Create: if the login data brings
    // none, SetTime is the moment of the login.
    UserShopDailyShopState m_shopDailyShopState;
    ByID<UserShopCurrencyState> m_shopEventRelay;
    ByID<UserShopCurrencyState> m_eventCurrencyShopState;

    // UserCache_Subscriptions.cpp
    ByID<UserSubscriptionData> m_subscriptionDatas;
    // Set at login together with the subscription rewards below. No Update method takes either of
    // them as its argument.
    std::vector<std::int32_t> m_alertShopProductInfo;
    ByID<PureItemList> m_alertSubscriptionRewardsByLogin;

    // UserCache_Characters.cpp
    ByID<UserCharacterData> m_characters;

    // UserCache_Events.cpp
    // What the player did in an event that now begins anew.
    void ForgetEvent(std::int32_t eventID);
    ByID<UserBattlePassData> m_battlePass;
    ByID<UserEventData> m_event;
    UserEventDungeonModeData m_eventDungeonMode;
    ByID<UserEventDungeonAdsData> m_eventDungeonAdsDatas;
    ByID<UserEventRelayQuestData> m_eventRelayQuest;
    ByID<UserEventLuckyDrawData> m_eventLuckyDraw;
    // Set in FillAccount with the items, not in FillProgress with the other event members around
    // it.
    ByID<std::int32_t> m_ItemETCInfoData;
    engine::OrderedMap<EEventType, UserRouletteInfoData> m_RouletteInfo;

    // UserCache_BossChallenge.cpp
    std::optional<UserBossChallengeParticipationData> m_bossChallengeParticipation;
    // No fill step touches the boss challenge members, so they are empty after each login until
    // the matching update arrives. Readers have to cope with an empty optional in the meantime.
    std::optional<UserBossChallengeRoundRecordData> m_bossChallengeRoundRecord;
    std::optional<std::vector<UserBossChallengeRankingData>> m_bossChallengeRanker;
    std::optional<UserBossChallengeLeagueData> m_bossChallengeLeague;
    std::optional<std::vector<UserBossChallengeRankingData>> m_bossChallengeRankings;
    std::optional<UserBossChallengeRankingData> m_bossChallengeMyRanking;

    // UserCache_Profile.cpp
    UserProfileData m_userProfileData;
    // Filled from its own part of the login data, so this list and the attached items below can
    // hold entries even when the login brought no profile info.
    std::vector<Shared::CItemProfileInfo> m_itemProfileList;
    engine::OrderedMap<EProfileItemSlotType, std::int32_t> m_profileItemAttachDictionary;

    // UserCache_Guild.cpp
    double m_guildBundleRefreshTime = 0;
    // Empty until guild data arrives. Passed to Share, it gives a null pointer in that state, not
    // a pointer to a blank guild.
    std::optional<UserGuildData> m_userGuildData;
    std::optional<ByID<engine::DateTime>> m_joinGuildList; // until when each request stands at least
    std::optional<std::vector<Shared::CGuildInfo>> m_guildRecommendListData;
    std::optional<std::vector<Shared::CGuildInfo>> m_guildSearchListData;
    double m_guildRecommendRefreshTime = 0;
    // Not an optional, unlike most guild data here, so an empty container cannot tell points that
    // have not arrived from a guild without any.
    HeldRecords<std::int32_t, Shared::CGuildPointInfo> m_guildPointInfo;
    std::optional<std::vector<Shared::CGuildMemberInfo>> m_receivedJoinMemberInfos;
    std::optional<std::vector<Shared::CGuildHistoryInfo>> m_guildHistoryInfo;
    bool m_guildErrorRefresh = false;
};

}
