/*
 * Declares the write side of the player's state, the counterpart of IUserCacheReader, as pure
 * virtual methods grouped by area. Data arrives as records, raw forms or whole packets, and later
 * reads show it. Every method returns void, so a caller doesn't learn whether a record was found,
 * changed or added. Lists and maps are merged, which means that leaving a record out doesn't
 * remove it; removal has methods of its own where it is offered.
 */
#pragma once

#include "engine/DateTime.h"
#include "engine/OrderedMap.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/EventTable.h"
#include "gamedesign/tables/QuestTable.h"
#include "net/packets/AccountPackets.h"
#include "net/packets/GuildRecords.h"
#include "user/records/EquipInstalledState.h"
#include "user/records/UserAccount.h"
#include "user/records/UserBossChallenge.h"
#include "user/records/UserCharacters.h"
#include "user/records/UserEvents.h"
#include "user/records/UserGuild.h"
#include "user/records/UserItems.h"
#include "user/records/UserMail.h"
#include "user/records/UserQuests.h"
#include "user/records/UserShop.h"
#include "user/records/UserStages.h"
#include "user/records/UserSubscriptions.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Tarnwick {

// Keeps the player's state current after the server's answers. Single values are replaced; of lists and maps, a record
// that the state holds is changed in place, a new one is added at the end, and the rest stays. Nobody is told: whoever
// writes refreshes the screens.
class IUserCacheWriter
{
public:
    // The same type as the reader's ByID, so a map read there can be changed and handed back here.
    // Mails and roulettes have other keys and spell their map out.
    template <class Value>
    using ByID = engine::OrderedMap<std::int32_t, Value>;

    virtual ~IUserCacheWriter() = default;

    // Account and currencies
    virtual void UpdateAccountExp(std::int64_t totalExp) = 0;
    // The new balance, not the change: with 500 held and 50 spent, the caller passes 450. The same
    // goes for the three currencies below.
    virtual void UpdateGold(std::int64_t value) = 0;
    virtual void UpdateGem(std::int64_t value) = 0;
    virtual void UpdateGuildCoin(std::int64_t value) = 0;
    virtual void UpdateTrophy(std::int64_t value) = 0;
    // Time and value go in together, so that no read between two calls pairs a new value with an
    // old time.
    virtual void UpdateStamina(engine::DateTime lastTime, std::int32_t lastValue) = 0;
    // Takes the raw form, while the reader returns a StaminaState; the conversion is the
    // implementation's part.
    virtual void UpdateStamina(const RawStaminaState& rawState) = 0;
    // With currencies 1 and 2 held, a map of 2 and 3 changes 2, adds 3 at the end and leaves 1 as
    // it was. An empty map changes nothing.
    virtual void UpdateResetCurrency(const ByID<UserItemCurrencyData>& updateResetCurrency) = 0;
    // Replaced as a whole. To change one field, start from the copy that GetEternalState returns.
    virtual void UpdateEternalState(const EternalState& updateReviewState) = 0;

    // Items. Counts are totals. Added equipment is unlocked.
    virtual void UpdateEquipInstallState(const RawEquipInstalledState& installedState) = 0;
    // For one position only; the UID is that of the piece worn there afterwards.
    virtual void UpdateEquipInstallState(EEquipFilter pos, EquipmentUid afterEquipUID) = 0;
    // The order of the vector matters, since the reader lists equipment in the order in which the
    // player got it. A piece that should be locked needs UpdateEquipLock after this call.
    virtual void AddEquips(const std::vector<UserItemEquipData>& addEquips) = 0;
    // Overwrites a held piece even when the record carries another equipment ID.
    virtual void UpdateEquip(const UserItemEquipData& updateEquip) = 0;
    // Unlike UpdateEquip, leaves a held piece alone when the equipment ID differs.
    virtual void UpdateEquips(const std::vector<UserItemEquipData>& updateEquips) = 0;
    // Needed for every piece that is gone, since a list without it, given to UpdateEquips, leaves
    // it in place.
    virtual void RemoveEquips(const std::vector<EquipmentUid>& removeEquips) = 0;
    virtual void UpdateEquipLock(EquipmentUid uid, bool lockState) = 0;
    // With 5 held and 2 gained, the record says 7. An item that is used up has to be passed with
    // its new count, because leaving it out keeps the old one.
    virtual void UpdateStackItems(const ByID<UserItemStackData>& updateStackItems) = 0;
    virtual void UpdateKeyItems(const ByID<UserItemKeyData>& updateKeyItems) = 0;
    // Adds none.
    virtual void UpdateCore(const UserCoreData& updateCore) = 0;

    // Stages and idle rewards
    virtual void UpdateDungeonData(DungeonTable::DungeonType dungeonType, const UserDungeonData& updateDungeon) = 0;
    // New stages have to come in the order in which they open: each goes to the end, and the
    // reader takes the last main stage as the one reached.
    virtual void UpdateMainDungeonData(const UserDungeonData& updateDungeon) = 0;
    virtual void UpdateHardModeDungeonData(const UserDungeonData& updateHardModeDungeon) = 0;
    virtual void UpdateEventStageDungeonData(const UserDungeonData& updateEventStageDungeon) = 0;
    virtual void UpdateGoldRushDungeonData(const UserDungeonData& updateGoldRushDungeon) = 0;
    virtual void UpdateDefenceDungeonData(const UserDungeonData& updateDefenceDungeon) = 0;
    virtual void UpdateCandyDropDungeonData(const UserDungeonData& updateCandyDropDungeon) = 0;
    // The reader shares the state's own object, so whoever holds it sees this write without asking
    // again.
    virtual void UpdateStageIdleSimpleState(const UserStageIdleSimpleState& updateStageIdle) = 0;
    virtual void UpdateStageIdleRapidState(const UserStageIdleRapidState& updateRapid) = 0;

    // Shops
    virtual void UpdateShopBoxState(const UserShopBoxState& updateShopBoxState) = 0;
    virtual void UpdatePickRandomBox(const ByID<UserPickRandomBox>& updatePickRandomBox) = 0;
    virtual void UpdateShopCurrencyState(const std::vector<UserShopCurrencyState>& updateList) = 0;
    // Shares its record type with the methods above and below, so the compiler doesn't notice a
    // record sent to the wrong one of the three lists.
    virtual void UpdateShopEventRelay(const std::vector<UserShopCurrencyState>& updateList) = 0;
    // The reader's GetEventCurrencyShopState adds a fresh record for a shop without one, so the
    // shop may be held already when its first answer arrives. That record is then changed in
    // place.
    virtual void UpdateEventCurrencyShopState(const std::vector<UserShopCurrencyState>& updateList) = 0;
    virtual void UpdateShopStage(const std::vector<UserShopStagePackageState>& updateList) = 0;
    virtual void UpdateShopHotDeal(const std::vector<UserShopHotDealState>& updateList) = 0;
    virtual void UpdateShopEventDungeon(const std::vector<UserShopEventDungeonState>& updateList) = 0;
    virtual void UpdateShopBossChallenge(const std::vector<UserShopBossChallengeState>& updateList) = 0;
    virtual void UpdateShopGuild(const std::vector<UserShopGuildState>& updateList) = 0;
    // One value, unlike the lists above, so it has to be complete: nothing of the old one is kept.
    virtual void UpdateShopDailyMarket(const UserShopDailyShopState& updateValue) = 0;
    virtual void UpdateShopPackage(const UserPackageShopState& updateValue) = 0;
    virtual void UpdateSubscriptionInfo(const ByID<UserSubscriptionData>& updateValue) = 0;

    // Quests, attendance, point tracks and mail
    virtual void UpdatePointStep(const ByID<UserPointStepData>& updateValue) = 0;
    virtual void UpdateMail(const engine::OrderedMap<std::int64_t, UserMailData>& updateValue) = 0;
    // Mails that are merely missing from UpdateMail stay, so deleted ones have to be named here.
    virtual void DeleteMail(const std::vector<std::int64_t>& deleteValue) = 0;
    // Writes one attendance; the others that the reader's map holds stay.
    virtual void UpdateAttendance(const UserAttendanceData& updateAttendance) = 0;
    // Leaves alone what is not given.
    virtual void UpdateEntireQuest(const std::optional<UserRepeatQuestData>& daily,
                                   const std::optional<UserRepeatQuestData>& weekly,
                                   const std::optional<UserRepeatQuestData>& guild,
                                   const std::optional<UserAchievementData>& achievement,
                                   const std::optional<UserEachQuestData>& guide) = 0;
    virtual void UpdateEventQuest(const ByID<UserEachQuestData>& eventQuest) = 0;
    virtual void UpdateProfileQuest(const UserProfileQuestData& profileQuest) = 0;
    // Quests of this type that are not in the vector keep their progress.
    virtual void UpdateQuestList(EQuestType type, const std::vector<UserEachQuestData>& updateDatas) = 0;
    virtual void UpdateGuideQuest(const UserEachQuestData& updateData) = 0;

    // Characters, passes and events
    virtual void UpdateCharacterInfo(const ByID<UserCharacterData>& updateValue) = 0;
    virtual void UpdateBattlePassInfo(const ByID<UserBattlePassData>& updateValue) = 0;
    virtual void UpdateEventInfo(const ByID<UserEventData>& updateValue) = 0;
    virtual void UpdateEventRelayQuest(const UserEventRelayQuestData& updateValue) = 0;
    virtual void UpdateEventRelayQuestInfo(const ByID<UserEventRelayQuestData>& updateValue) = 0;
    virtual void UpdateEventDungeonMode(const UserEventDungeonModeData& updateValue) = 0;
    virtual void UpdateEventDungeonAds(const ByID<UserEventDungeonAdsData>& updateValue) = 0;
    virtual void UpdateEventLuckyDraw(const ByID<UserEventLuckyDrawData>& updateValue) = 0;
    // Spares the caller the full record when only the count changes. It is what is left, not what
    // was drawn: after 3 of 10 draws, 7.
    virtual void UpdateEventLuckyDrawRemainCount(std::int32_t eventID, std::int32_t remainCount) = 0;
    virtual void UpdateItemETCInfoData(const ByID<std::int32_t>& updateValue) = 0;
    // Keyed by event type, not by event ID, so there is one entry for each type.
    virtual void UpdateRouletteInfoData(const engine::OrderedMap<EEventType, UserRouletteInfoData>& updateValue) = 0;

    // Profile
    virtual void UpdateProfileData(const Packet::GS2CPacketData::CNotifyUserProfileInfo& info) = 0;
    // isFree is about the next change of the name, not the one just made; GetNickNameData returns
    // it in that sense.
    virtual void UpdateProfileData(const std::string& nickName, bool isFree) = 0;
    virtual void UpdateProfileRecordData(const Packet::GS2CPacketData::CNotifyUserProfileRecordInfo& record) = 0;
    virtual void UpdateProfileItemList(const Packet::GS2CPacketData::CNotifyUserItemProfileListInfo& info) = 0;
    virtual void UpdateProfileAttachedItemList(const Packet::GS2CPacketData::CNotifyUserItemProfileAttached& info) = 0;

    // Boss challenge. Ranking pages add up until the list is cleared.
    virtual void
    UpdateBossChallengeParticipation(const std::optional<UserBossChallengeParticipationData>& updateValue) = 0;
    virtual void
    UpdateBossChallengeRanker(const std::optional<std::vector<UserBossChallengeRankingData>>& updateValue) = 0;
    virtual void UpdateBossChallengeRoundRecord(const std::optional<UserBossChallengeRoundRecordData>& updateValue) = 0;
    virtual void UpdateBossChallengeLeague(const UserBossChallengeLeagueData& updateValue) = 0;
    // A page of 50 after another page of 50 gives a list of 100. Before loading from the first
    // page again, call ClearBossChallengeRankingList, or the old records stay.
    virtual void
    UpdateBossChallengeRankingList(const std::optional<std::vector<UserBossChallengeRankingData>>& updateValue) = 0;
    virtual void UpdateBossChallengeMyRanking(const std::optional<UserBossChallengeRankingData>& updateValue) = 0;
    virtual void ClearBossChallengeRankingList() = 0;

    // Guild. Times are those of engine::Time::Real.
    virtual void UpdateGuildBundleInfo(const UserGuildData& updateValue, double time) = 0;
    virtual void UpdateGuildInfo(const std::optional<Shared::CGuildInfo>& updateValue) = 0;
    // Leaves out the name, which has its own method below. The two emblem IDs have the same type,
    // so swapping them compiles.
    virtual void UpdateGuildInfo(std::int16_t emblemID, std::int16_t emblemBGID, Shared::EGuildJoinType joinType,
                                 std::int16_t minStage, Shared::EGuildLanguageType language,
                                 const std::string& notice) = 0;
    virtual void UpdateGuildName(const std::string& guildName) = 0;
    virtual void UpdateGuildPointInfo(const std::vector<Shared::CGuildPointInfo>& updateValue) = 0;
    // Notes a request to join, not a membership. IsJoinGuild answers from these requests.
    virtual void OnJoinGuildAdd(std::int32_t guildID) = 0;
    virtual void OnJoinGuildRemove(std::int32_t guildID) = 0;
    virtual void OnJoinGuildClear() = 0;
    virtual void SetJoinGuildList(const std::vector<std::int32_t>& sendedJoinGuildlist) = 0;
    // Taken by value, so a caller that is done with its list can move it in. The time must come
    // from engine::Time::Real, or the reader's check for a refresh compares different clocks.
    virtual void SetGuildRecommendListData(std::vector<Shared::CGuildInfo> guildlist, double time) = 0;
    virtual void SetGuildSearchListListData(std::vector<Shared::CGuildInfo> guildList) = 0;
    virtual void ClearSearchList() = 0;
    virtual void SetGuildJoinMemberData(std::vector<Shared::CGuildMemberInfo> memberList) = 0;
    // Takes one player off the received requests, by user ID, and leaves the others waiting.
    virtual void OnGuildJoinMemberListRemove(std::int64_t memberID) = 0;
    virtual void UpdateMemberClass(std::int64_t userID, Shared::EGuildMemberClass memberClass) = 0;
    virtual void UpdateGuildHistoryInfo(std::vector<Shared::CGuildHistoryInfo> historyList) = 0;
    // Reading the flag through CheckGuildErrorRefresh doesn't lower it, since that method is
    // const; that takes a call with false.
    virtual void UpdateGuildErrorRefresh(bool isError) = 0;
};

}
