/*
 * Declares the conversions from the server's packet records to the records that the player's state
 * and the order results hold. Most come in two layers: one function converts a single record, and
 * a list or map form applies it to a whole packet. The list forms suit results that are handed on,
 * the map forms a state that is looked up by key. Small result structs gather what one packet
 * spreads over several kinds. The functions return new values and take their input by const
 * reference or as plain numbers.
 */
#pragma once

#include "engine/DateTime.h"
#include "engine/OrderedMap.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/EventTable.h"
#include "net/packets/BossChallengeRecords.h"
#include "net/packets/CharacterRecords.h"
#include "net/packets/EventRecords.h"
#include "net/packets/ItemRecords.h"
#include "net/packets/MailRecords.h"
#include "net/packets/QuestRecords.h"
#include "net/packets/ShopRecords.h"
#include "net/packets/StageRecords.h"
#include "resources/items/ItemChangeRecords.h"
#include "resources/items/PureItemData.h"
#include "user/records/EquipInstalledState.h"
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

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <utility>
#include <vector>

namespace Tarnwick::Packet::GS2CPacketData {

// Declared by name only, which is enough for a parameter taken by reference. Code that reads its
// fields needs net/packets/GuildPackets.h.
struct CGetGuildBundleResponse;

}

// Turns the server's records into those of the player's state. The server sends each key once: a map that would get one
// twice throws engine::Error, and nothing of it is delivered.
namespace Tarnwick::PacketConvert {

// The key is also a field of the value in the maps built by MapOf, which reads it from the
// converted record.
template <class Value>
using ByID = engine::OrderedMap<std::int32_t, Value>;

// One packet's quests, split by kind. The guide is a single quest that can be missing, and event
// quests are looked up by ID; the other kinds are plain lists.
struct QuestConvertResult
{
    std::vector<UserEachQuestData> daily;
    std::vector<UserEachQuestData> weekly;
    std::vector<UserEachQuestData> achievement;
    std::vector<UserEachQuestData> guild;
    std::optional<UserEachQuestData> guide;
    ByID<UserEachQuestData> eventQuest;
    std::vector<UserEachQuestData> profile;
};

// An empty list: the server sent no product of that kind.
struct ShopConvertResult
{
    // The relay shop and the event currency shop below use this same element type, so the compiler
    // does not catch a list that is put into the wrong one of the three.
    std::vector<UserShopCurrencyState> currency;
    std::vector<UserShopStagePackageState> stage;
    std::vector<UserShopHotDealState> hotdeal;
    std::vector<UserShopCurrencyState> eventRelayShop;
    std::vector<UserShopEventDungeonState> eventDungeon;
    std::vector<UserShopCurrencyState> eventCurrencyShop;
    std::vector<UserShopBossChallengeState> bossChallenge;
    std::vector<UserShopGuildState> guild;
};

struct ShopIDConvertResult
{
    std::vector<std::int32_t> hotdeal;
};

struct BossChallengeParticipationResult
{
    // Independent of the rankers: either can be there without the other.
    std::optional<UserBossChallengeParticipationData> participation;
    // None when the server's list was empty, so a list that is present has at least one entry.
    std::optional<std::vector<UserBossChallengeRankingData>> rankers;
};

// The league is filled in each case; the rankings and the player's own entry can be missing, each
// by itself.
struct BossChallengeSearchResult
{
    UserBossChallengeLeagueData league;
    std::optional<std::vector<UserBossChallengeRankingData>> rankings;
    std::optional<UserBossChallengeRankingData> myRanking;
};

// Main, hard mode, event, gold rush, defence, candy drop.
using StageMaps = std::array<DungeonMap, 6>;

// Items. Null for a kind that is none; the list leaves those out.
std::shared_ptr<IPureItemData> FromNotifyItemInfo(const Shared::CNotifyItemInfo& info);
// The result can be shorter than the input, so an index into one must not be used for the other.
PureItemList FromNotifyItemInfo(const std::vector<Shared::CNotifyItemInfo>& infos);
// The level is capped by KnownEquipLevel, so it can be lower than the one that the server sent.
UserItemEquipData FromItemEquipInfo(const Shared::CItemEquipInfo& info);
// Keeps the server's order and takes a UID that comes twice; the map form below throws on it.
std::vector<UserItemEquipData> FromItemEquipListInfo(const std::vector<Shared::CItemEquipInfo>& infos);
engine::OrderedMap<EquipmentUid, UserItemEquipData>
FromItemEquipListInfo2UserCache(const std::vector<Shared::CItemEquipInfo>& infos);
std::vector<EquipmentUid> FromDeleteEquips(const std::vector<std::int64_t>& uids);
// Levels and grades come as a change and as the final value, both after the cap on levels.
CEquipUpdateData FromEquipUpdateInfo(const Shared::CEquipUpdateInfo& info);
// For a piece of which only the present state is known: the level and grade are filled, the
// changes are not.
CEquipUpdateData FromItemEquipInfoToUpdateData(const Shared::CItemEquipInfo& info);
std::vector<CEquipGradeUpUpdateComponent>
FromEquipGradeUpAutoResult(const std::vector<Shared::CEquipUpdateInfo>& infos);
// Sized from the number of records, then filled with one entry for each.
CGradeUpDeleteMatResult FromEquipGradeUpResultMats(const std::vector<Shared::CItemEquipInfo>& infos);
// Materials, tickets and packages share one result type, so the compiler does not tell the three
// maps apart.
ByID<UserItemStackData> FromItemMaterialInfo(const std::vector<Shared::CItemMaterialInfo>& infos);
ByID<UserItemStackData> FromItemTicketInfo(const std::vector<Shared::CItemTicketInfo>& infos);
ByID<UserItemStackData> FromItemPackageInfo(const std::vector<Shared::CItemPackageInfo>& infos);
ByID<UserItemCurrencyData> FromItemResetCurrencyInfo(const std::vector<Shared::CResetCurrencyInfo>& infos);
ByID<UserItemKeyData> FromItemKeyInfo(const std::vector<Shared::CItemKeyInfo>& infos);
// Bare counts by item ID, without a record around them.
ByID<std::int32_t> FromItemETCInfo(const std::vector<Shared::CItemETCInfo>& infos);
UserCoreData FromCore(const Shared::CCoreInfo& info);
std::vector<UserCoreData> FromCoreList(const std::vector<Shared::CCoreInfo>& infos);
// Keyed by the core's table ID, not by a UID as equips are: two cores of one ID in a packet make
// it throw.
ByID<UserCoreData> FromCoreList2UserCache(const std::vector<Shared::CCoreInfo>& infos);
// A slot that is not named reads as 0 in both forms; of the second one, before and after the change, that is a slot
// without a change.
RawEquipInstalledState FromAttachedItemEquipDic(const engine::OrderedMap<Shared::EEquipSlot, EquipmentUid>& attached);
// The first state holds the UIDs before the change, the second those after it.
std::pair<RawEquipInstalledState, RawEquipInstalledState>
FromAttachedDeltaList(const std::vector<Shared::CAttachEquipInfo>& infos);

// Stages. Without a record when the stage has no row.
std::pair<DungeonTable::DungeonType, std::optional<UserDungeonData>>
FromStageInfo(const std::optional<Shared::CStageInfo>& info);
// Read it by index in the order given at StageMaps; the type alone does not say which map is
// which.
StageMaps FromStageInfoList(const std::vector<Shared::CStageInfo>& infos);

// Quests, attendance, point tracks, mail, characters and passes
UserAttendanceData FromAttendanceData(const Shared::CAttendanceInfo& info);
ByID<UserAttendanceData> FromAttendanceList(const std::vector<Shared::CAttendanceInfo>& infos);
QuestConvertResult FromQuestList(const std::vector<Shared::CQuestInfo>& infos);
ByID<UserPointStepData> FromPointStepList(const std::vector<Shared::CPointSetpInfo>& infos);
engine::OrderedMap<std::int64_t, UserMailData> FromUserMailInfo(const std::vector<Shared::CPostInfo>& infos);
ByID<UserCharacterData> FromCharacters(const std::vector<Shared::CCharacterInfo>& infos);
ByID<UserBattlePassData> FromBattlePass(const std::vector<Shared::CBattlePassInfo>& infos);

// Events
ByID<UserEventData> FromEventData(const std::vector<Shared::CEventInfo>& infos);
// Takes two amounts of the same type side by side: the total comes first, the day's amount second.
UserEventDungeonModeData FromEventDungeonMode(std::int32_t quantity, std::int32_t dailyQuantity,
                                              engine::DateTime updateTime);
ByID<UserEventDungeonAdsData> FromEventDungeonAds(const std::vector<Shared::CStageEventAdViewInfo>& infos);
// Converts one record; the list form below uses it for each entry, so a change here reaches both.
UserEventRelayQuestData FromEventRelayQuestAdData(const Shared::CEventRelayQuestAdViewInfo& info);
ByID<UserEventRelayQuestData> FromEventRelayQuestData(const std::vector<Shared::CEventRelayQuestAdViewInfo>& infos);
ByID<UserEventLuckyDrawData> FromEventLuckyDrawData(const std::vector<Shared::CEventLuckyDrawInfo>& infos);
// A list, not a map: the same reward may be drawn more than once, and the order of the draws is
// kept.
std::vector<CDrawResult> FromLuckyDrawRewardInfo(const std::vector<Shared::CEventLuckyDrawRweardInfo>& infos);
// Of two events of a type, the one that the player has spun last counts.
engine::OrderedMap<EEventType, UserRouletteInfoData> FromRouletteInfo(const std::vector<Shared::CRouletteInfo>& infos);

// Shops
UserShopBoxState FromShopRandomBoxInfo(const Shared::CShopRandomBoxInfo& info);
ByID<UserShopBoxState> FromShopRandomBoxInfoList(const std::vector<Shared::CShopRandomBoxInfo>& infos);
std::vector<UserPickRandomBox> FromNotifyPickRandomBox(const std::vector<Shared::CShopCosmicCubePickUpInfo>& infos);
std::vector<UserShopDailyShopEachState>
FromShopDailyShopStateList(const std::vector<Shared::CDailyShopRandomProductInfo>& infos);
std::vector<UserPackageShopEachState> FromShopPackageStateList(const std::vector<Shared::CShopProductInfo>& infos);
ShopConvertResult FromNotifyShopProductList(const std::vector<Shared::CShopProductInfo>& infos);
// Keeps the hot deals.
ShopIDConvertResult FromAlertShopProudctInfo(const std::vector<std::int32_t>& shopIDs);
ByID<UserSubscriptionData> FromSubscriptions(const std::vector<Shared::CSubscriptionInfo>& infos);
ByID<PureItemList> FromSubscriptionRewards(const std::vector<Shared::CSubscriptionRewardInfo>& infos);

// Boss challenge and guild. The server sends no empty list: one stands for none.
BossChallengeParticipationResult
FromNotifyBossChallengeParticipation(const std::optional<Shared::CBossChallengeSeasonParticipationInfo>& participation,
                                     const std::vector<Shared::CBossChallengeSeasonRecordInfo>& rankers);
// Also used for each entry of the rankings and for the player's own entry in a search.
UserBossChallengeRankingData FromGetBossChallengeRanker(const Shared::CBossChallengeSeasonRecordInfo& info);
// The three numbers are of one type, so an exchange of two at the call compiles.
BossChallengeSearchResult
FromSearchBossChallengeRanking(std::int32_t leagueUserCount, std::int32_t seasonID, std::int32_t roundID,
                               const std::vector<Shared::CBossChallengeSeasonRecordInfo>& rankings,
                               const std::optional<Shared::CBossChallengeSeasonRecordInfo>& myRanking);
UserGuildData FromGuildBundleData(const Packet::GS2CPacketData::CGetGuildBundleResponse& response);

}
