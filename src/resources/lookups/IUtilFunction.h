#pragma once

#include "engine/OrderedMap.h"
#include "gamedesign/manager/RowList.h"
#include "gamedesign/tables/AttendanceTable.h"
#include "gamedesign/tables/CurrencyTable.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/EActorStatusType.h"
#include "gamedesign/tables/EConditionType.h"
#include "gamedesign/tables/EContentsType.h"
#include "gamedesign/tables/EItemType.h"
#include "gamedesign/tables/GlobalRuleTable.h"
#include "gamedesign/tables/GuildHistoryTable.h"
#include "gamedesign/tables/HelpCenterTable.h"
#include "gamedesign/tables/ItemReference.h"
#include "gamedesign/tables/Mail_Template_Table.h"
#include "gamedesign/tables/PointTable.h"
#include "gamedesign/tables/QuestTable.h"
#include "gamedesign/tables/ShopTable.h"
#include "resources/items/CharacterStatusRecords.h"
#include "resources/items/PureItemData.h"
#include "resources/items/StaminaChargeInfo.h"
#include "user/records/EEquipFilter.h"
#include "user/records/UserStages.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

struct AccountLevelTable;
struct AttendanceGroupTable;
struct BattlePassStepTable;
struct BattlePassTable;
struct BossChallengeModeTable;
struct BossChallengeRoundRankingTable;
struct BossChallengeTierTable;
struct BuffBenefitTable;
struct ConsumeTable;
struct ContentsUnlockTable;
struct CoreLevelTable;
struct CoreTable;
struct EventBilliardsTable;
struct EventCurrencyShopTable;
struct EventDailyQuestTable;
struct EventDungeonModeRewardRuleTable;
struct EventDungeonModeTable;
struct EventGroupTable;
struct EventLuckyDrawTable;
struct EventRelayQuestTable;
struct EventStageTable;
struct EventTable;
struct GuildEmblemTable;
struct GuildLevelTable;
struct IntroduceTable;
struct ItemEquipGradeTable;
struct ItemEquipLevelTable;
struct ItemEquipTable;
struct ItemIdleRewardTable;
struct ItemMatTable;
struct ItemPackageTable;
struct ItemPlayerTable;
struct ItemProfileTable;
struct ItemTable;
struct ItemTicketTable;
struct ModuleTable;
struct NoticeEventTable;
struct PlayerActorTable;
struct PlayerStatusLevelTable;
struct PlayerUpgradeLevelTable;
struct PointStepTable;
struct RandomGroupTable;
struct RewardGroupTable;
struct RewardTable;
struct RouletteSlotTable;
struct RouletteTable;
struct ShopProductTable;
struct ShopRandomBoxTable;
struct StageIdleTable;
struct SubscriptionTable;
struct TutorialOutGameTable;
struct TutorialTable;
struct WaveTable;

namespace Tarnwick {

class ItemInfo;
struct CoreInfo;
struct IItemCellData;
struct IStoreProductInfo;
struct IUserItemData;
struct ItemPointInfo;
struct UserItemInfo;

// Which table an ID belongs to.
ENGINE_ENUM(ETableType, std::int32_t, "Tarnwick.ETableType", CurrencyID, ItemID);

// The price of a character's next upgrade level.
struct UpgradeConsumeState
{
    bool isMaxLevel = false; // there is no next level, and no price
    bool isFailed = false;   // the list of the price is missing or cut short
};

// Every question to the design tables, by topic. Nothing is kept between calls. It has one implementation, over the
// row classes' own look-ups, so nothing here is virtual.
//
// A Try… operation says whether it found something. Its outputs come last; on a miss they are empty, or -1 for a
// number, and nothing is logged. Rows and the tables' own lists live as long as the process. Of several matching rows
// the first counts.
class IUtilFunction
{
public:
    using ItemInfoList = std::vector<std::shared_ptr<ItemInfo>>;
    // The table's own list: a group, or all rows.
    template <class Row>
    using RowList = CorvexSDK::RowList<Row>;
    // Rows chosen for the caller, in the order of their table.
    template <class Row>
    using Rows = std::vector<const Row*>;

    // IUtilFunction_Rules.cpp: global rules and account levels

    // -1 for a rule that the tables lack.
    std::int32_t GetGlobalRuleValue(EGlobalRuleID rule) const;
    StaminaChargeInfo GetStaminaChargeInfo() const;
    bool TryFindAccountLevelTable(std::int32_t level, const AccountLevelTable*& row) const;
    // The level reached with a total of experience, and what is left over.
    bool TryFindAccountLevelTableByTotalExp(std::int64_t totalExp, std::int64_t& remainExp,
                                            const AccountLevelTable*& row) const;

    // IUtilFunction_Stages.cpp

    bool TryFindDungeon(std::int32_t dungeonID, const DungeonTable*& row) const;
    bool TryFindDungeon(DungeonTable::DungeonType type, std::int32_t groupLv, std::int32_t stepLv,
                        const DungeonTable*& row) const;
    bool TryFindDungeons(DungeonTable::DungeonType type, Rows<DungeonTable>& rows) const;
    // Of any type.
    bool TryFindDungeonGroup(std::int32_t groupLv, Rows<DungeonTable>& rows) const;
    bool TryFindMainDungeon(std::int32_t groupLv, std::int32_t stepLv, const DungeonTable*& row) const;
    bool TryFindHardDungeon(std::int32_t groupLv, std::int32_t stepLv, const DungeonTable*& row) const;
    bool TryFindEventStageDungeon(std::int32_t groupLv, std::int32_t stepLv, const DungeonTable*& row) const;
    bool TryFindGoldRushDungeon(std::int32_t groupLv, std::int32_t stepLv, const DungeonTable*& row) const;
    bool TryFindDefenceDungeon(std::int32_t groupLv, std::int32_t stepLv, const DungeonTable*& row) const;
    bool TryFindCandyDropDungeon(std::int32_t groupLv, std::int32_t stepLv, const DungeonTable*& row) const;
    bool TryFindBossChallengeDungeon(std::int32_t groupLv, std::int32_t stepLv, const DungeonTable*& row) const;
    // Across the borders of the groups.
    bool TryFindNextMainDungeon(std::int32_t groupLv, std::int32_t stepLv, const DungeonTable*& row) const;
    bool TryFindPrevMainDungeon(std::int32_t groupLv, std::int32_t stepLv, const DungeonTable*& row) const;
    // The last main stage of a group before the first gap; -1 when step 1 is missing.
    std::int32_t GetFindLastStep(std::int32_t groupLv) const;
    bool TryFindDungeonWave(std::string_view waveID, RowList<WaveTable>& rows) const;
    bool TryFindEventDungeon(std::int32_t dungeonID, RowList<EventDungeonModeTable>& rows) const;
    // The season that runs now.
    bool TryFindEventDungeonModeNow(std::int32_t dungeonID, const EventDungeonModeTable*& row) const;
    bool TryFindEventDungeonRewardRule(std::int32_t dungeonID, RowList<EventDungeonModeRewardRuleTable>& rows) const;
    // Without a close time it is always open.
    bool IsDungeonOpen(std::optional<engine::DateTime> closeTime) const;

    // IUtilFunction_IdleRewards.cpp

    bool TryFindStageIdleTable(std::int32_t stageIdleID, const StageIdleTable*& row) const;
    // The tier of a reached main stage; the first tier when there is no such stage.
    bool TryGetStageIdleTarget(DungeonKey reachedStage, const StageIdleTable*& row) const;
    // The tier of a player who stands at that stage, cleared or not.
    bool TryGetStageIdleTarget(std::int32_t groupLv, std::int32_t stepLv, const UserDungeonData& userData,
                               const StageIdleTable*& row) const;
    // How many further rewards an idle period has earned until now, by the ID of their tier.
    bool TryGetStageIdleAddRewardTargets(std::span<const StageIdleStateStep> steps, DungeonKey lastClearStage,
                                         engine::OrderedMap<std::int32_t, std::int32_t>& counts) const;

    // IUtilFunction_ItemRows.cpp

    // Of any item table except those of profile and miscellaneous items.
    bool TryFindItemBase(std::int32_t itemID, const ItemTable*& row) const;
    bool TryFindEquip(std::int32_t equipID, const ItemEquipTable*& row) const;
    bool TryFindMat(std::int32_t matID, const ItemMatTable*& row) const;
    bool TryFindTicket(std::int32_t ticketID, const ItemTicketTable*& row) const;
    bool TryFindPackage(std::int32_t packageID, const ItemPackageTable*& row) const;
    bool TryFindIdleReward(std::int32_t idleRewardID, const ItemIdleRewardTable*& row) const;
    bool TryFindPlayer(std::int32_t itemPlayerID, const ItemPlayerTable*& row) const;
    bool TryFindKey(std::int32_t keyID, const ItemKeyTable*& row) const;
    bool TryFindItemProfile(std::int32_t profileID, const ItemProfileTable*& row) const;
    bool TryFindItemETCTable(std::int32_t etcID, const ItemETCTable*& row) const;
    bool TryFindCurrency(std::int32_t currencyID, const CurrencyTable*& row) const;
    bool TryFindPoint(std::int32_t pointID, const PointTable*& row) const;
    bool TryFindEquipLevelTable(std::int32_t equipLevelID, std::int32_t level, const ItemEquipLevelTable*& row) const;
    bool TryFindEquipGradeTable(std::int32_t equipID, std::int32_t grade, const ItemEquipGradeTable*& row) const;
    bool TryFindEquipPrevGradeTable(std::int32_t equipID, std::int32_t nowGrade, const ItemEquipGradeTable*& row) const;
    bool TryFindCoreTable(std::int32_t coreID, const CoreTable*& row) const;
    bool TryFindCoreLevelTable(std::int32_t coreLevelID, std::int32_t level, const CoreLevelTable*& row) const;
    bool TryFindModule(std::int32_t moduleID, std::int32_t level, const ModuleTable*& row) const;
    bool TryFindPlayerActorTable(std::int32_t playerID, const PlayerActorTable*& row) const;
    bool TryFindPlayerUpgradeLevelTable(std::int32_t playerID, std::int32_t level,
                                        const PlayerUpgradeLevelTable*& row) const;
    bool TryFindConsume(std::int32_t consumeID, RowList<ConsumeTable>& rows) const;
    bool TryFindRewardTable(std::int32_t rewardID, RowList<RewardTable>& rows) const;
    bool TryFindRewardGroupTable(std::int32_t rewardGroupID, RowList<RewardGroupTable>& rows) const;

    // IUtilFunction_Items.cpp: bare entries. Each fails when a design row of the item is missing. Products of a
    // count and `multiple` stop at the largest number.

    bool TryBuildPureItemEquipData(std::int32_t equipID, std::int32_t grade, std::int32_t level,
                                   std::shared_ptr<PureItemEquipData>& data) const;
    bool TryBuildPureItemMatData(std::int32_t matID, std::int32_t count, std::shared_ptr<PureItemMatData>& data) const;
    bool TryBuildPureItemTicketData(std::int32_t ticketID, std::int32_t count,
                                    std::shared_ptr<PureItemTicketData>& data) const;
    bool TryBuildPureItemPackageData(std::int32_t packageID, std::int32_t count,
                                     std::shared_ptr<PureItemPackageData>& data) const;
    bool TryBuildPureItemIdleRewardData(std::int32_t idleRewardID, std::int32_t count,
                                        std::shared_ptr<PureItemIdleRewardData>& data) const;
    bool TryBuildPureItemPlayerData(std::int32_t itemPlayerID, std::int32_t count,
                                    std::shared_ptr<PureItemPlayerData>& data) const;
    // Its grade stays 0.
    bool TryBuildPureItemKeyData(std::int32_t keyID, std::int32_t count, std::shared_ptr<PureItemKeyData>& data) const;
    bool TryBuildPureItemCurrencyData(std::int32_t currencyID, std::int32_t count,
                                      std::shared_ptr<PureItemCurrencyData>& data) const;
    bool TryBuildPureItemPointData(std::int32_t pointID, std::int32_t count,
                                   std::shared_ptr<PureItemPointData>& data) const;
    // From a row of a price or a reward. Not for profile and miscellaneous items, passes and subscriptions.
    bool TryBuildPureItemData(const ItemReference& item, std::shared_ptr<IPureItemData>& data) const;
    bool TryBuildPureItemData(const ItemReference& item, std::int32_t multiple,
                              std::shared_ptr<IPureItemData>& data) const;
    // Currencies, or equipment (of grade and level 1), materials, tickets and packages.
    bool TryBuildPureItemData(ETableType tableType, std::int32_t id, std::int32_t count,
                              std::shared_ptr<IPureItemData>& data) const;

    // IUtilFunction_Items.cpp: items ready for display

    bool TryBuildItemEquipInfo(std::int32_t equipID, std::int32_t grade, std::int32_t level,
                               std::shared_ptr<ItemInfo>& info) const;
    bool TryBuildItemMatInfo(std::int32_t matID, std::int32_t count, std::shared_ptr<ItemInfo>& info) const;
    bool TryBuildItemTicketInfo(std::int32_t ticketID, std::int32_t count, std::shared_ptr<ItemInfo>& info) const;
    // Also fails, with a line in the log, for a row that calls itself another kind of item.
    bool TryBuildItemPackageInfo(std::int32_t packageID, std::int32_t count, std::shared_ptr<ItemInfo>& info) const;
    bool TryBuildItemIdleRewardInfo(std::int32_t idleRewardID, std::int32_t count,
                                    std::shared_ptr<ItemInfo>& info) const;
    bool TryBuildItemPointInfo(std::int32_t pointID, std::int32_t count, std::shared_ptr<ItemInfo>& info) const;
    bool TryBuildItemPlayerInfo(std::int32_t itemPlayerID, std::int32_t count, std::shared_ptr<ItemInfo>& info) const;
    bool TryBuildItemCurrencyInfo(std::int32_t currencyID, std::int32_t count, std::shared_ptr<ItemInfo>& info) const;
    bool TryBuildItemKeyInfo(std::int32_t keyID, std::int32_t count, std::shared_ptr<ItemInfo>& info) const;
    bool TryBuildItemEtcInfo(std::int32_t etcID, std::int32_t count, std::shared_ptr<ItemInfo>& info) const;
    bool TryBuildItemProfileInfo(std::int32_t profileID, std::shared_ptr<ItemInfo>& info) const;
    // Not for miscellaneous items, passes and subscriptions.
    bool TryBuildItemInfo(const IPureItemData& pureData, std::shared_ptr<ItemInfo>& info) const;
    // From a row of a price or a reward. Not for passes and subscriptions.
    bool TryBuildItemInfo(const ItemReference& item, std::shared_ptr<ItemInfo>& info) const;
    bool TryBuildItemInfoMultiple(const ItemReference& item, std::int32_t multiple,
                                  std::shared_ptr<ItemInfo>& info) const;
    // Equipment of that grade and level 1, or any other item, which does not need the grade.
    bool TryBuildItemInfo(EItemType itemType, std::int32_t itemID, std::int32_t count, std::int32_t grade,
                          std::shared_ptr<ItemInfo>& info) const;
    // Currencies, or equipment (of grade and level 1), materials, tickets and packages.
    bool TryBuildItemInfo(ETableType tableType, std::int32_t id, std::int32_t count,
                          std::shared_ptr<ItemInfo>& info) const;
    // Null for passes and subscriptions, and when a row is missing.
    std::shared_ptr<ItemInfo> BuildItemInfo(const IPureItemData& pureData) const;
    // Of a slot that shows equipment, a currency or a stack without the player's own item; else null.
    std::shared_ptr<ItemInfo> BuildItemInfo(const IItemCellData& cellData) const;
    // Not for points, keys and profile items.
    bool TryBuildUserItemInfo(const std::shared_ptr<const IUserItemData>& userData,
                              std::shared_ptr<UserItemInfo>& info) const;

    // IUtilFunction_ItemLists.cpp: prices and rewards. These log what their tables lack.

    // Everything that the reward can give.
    bool TryBuildRewardItemInfoList(std::int32_t rewardID, ItemInfoList& list) const;
    bool TryBuildRewardFirstItemInfo(std::int32_t rewardID, std::shared_ptr<ItemInfo>& info) const;
    bool TryBuildConsumeItemInfoList(std::int32_t consumeID, ItemInfoList& list) const;
    bool TryBuildConsumeItemInfoList(std::int32_t consumeID, std::int32_t multiple, ItemInfoList& list) const;
    bool TryBuildConsumeFirstItemInfo(std::int32_t consumeID, std::shared_ptr<ItemInfo>& info) const;
    UpgradeConsumeState TryBuildPlayerUpgradeConsumeList(std::int32_t playerID, std::int32_t playerLv,
                                                         ItemInfoList& list) const;
    // On failure the list holds what stands before the bad row.
    bool TryBuildPlayerUnlockConsumeList(std::int32_t playerID, ItemInfoList& list) const;
    // What the player gets for a character that he owns already.
    bool TryBuildPlayerReplaceRewardList(std::int32_t playerID, ItemInfoList& list) const;
    // Whether the points may be shown as a reward now.
    bool CheckRewardablePoint(const ItemPointInfo* pointInfo) const;
    // One row by weight; null when there is no such group.
    const RandomGroupTable* CalculateRandomGroupTableResult(std::int32_t groupID) const;

    // IUtilFunction_Equipment.cpp

    // True whenever there is any equipment, even without a match. The same goes for materials.
    bool TryFindEquips(EEquipFilter filter, Rows<ItemEquipTable>& rows) const;
    bool TryFindMats(EItemType itemType, Rows<ItemMatTable>& rows) const;
    // From a level that exists.
    bool TryFindEquipPrevLevelTable(std::int32_t equipLevelID, std::int32_t nowLevel,
                                    const ItemEquipLevelTable*& row) const;
    bool TryFindEquipNextLevelTable(std::int32_t equipLevelID, std::int32_t nowLevel,
                                    const ItemEquipLevelTable*& row) const;
    bool TryFindEquipLevelTables(std::int32_t equipLevelID, RowList<ItemEquipLevelTable>& rows) const;
    bool TryFindEquipNextGradeTable(std::int32_t equipID, std::int32_t nowGrade, const ItemEquipGradeTable*& row) const;
    bool TryFindEquipGradeTables(std::int32_t equipID, RowList<ItemEquipGradeTable>& rows) const;
    // The grades 7 to 9 are shown as 1 to 3 of one grade; 0 for any other.
    bool TryFindSubGrade(std::int32_t grade, std::int32_t& subGrade) const;
    // 0 when there is none.
    bool TryFindMaxGradeOfAllEquip(std::int32_t& grade) const;
    // What a piece has of one statistic through its grades and its level.
    std::pair<EActorStatusType, std::int32_t> CalculateStatusValue(EActorStatusType statusType, std::int32_t equipID,
                                                                   std::int32_t grade, std::int32_t level) const;
    // Whether one piece may be used up to raise the other's grade.
    bool CheckUsableGradeUpMat(std::int32_t targetEquipID, std::int32_t targetGrade, std::int32_t matEquipID,
                               std::int32_t matGrade) const;
    // The same with their rows; the target's is that of its grade.
    static bool IsGradeUpMat(const ItemEquipGradeTable& target, const ItemEquipTable& mat, std::int32_t matGrade);

    // IUtilFunction_Modules.cpp: cores and modules

    bool TryBuildCoreInfo(std::int32_t coreID, std::int32_t targetLevel, CoreInfo& info) const;
    bool TryFindCorePrevLevelTable(std::int32_t coreLevelID, std::int32_t nowLevel, const CoreLevelTable*& row) const;
    bool TryFindCoreNextLevelTable(std::int32_t coreLevelID, std::int32_t nowLevel, const CoreLevelTable*& row) const;
    bool TryFindCoreMinLevel(std::int32_t coreID, std::int32_t& level) const;
    bool TryFindCoreMaxLevel(std::int32_t coreID, std::int32_t& level) const;
    // The first and the last level, and its row.
    bool TryFindModuleMinLevel(std::int32_t moduleID, std::int32_t& level, const ModuleTable*& row) const;
    bool TryFindModuleMaxLevel(std::int32_t moduleID, std::int32_t& level, const ModuleTable*& row) const;
    // The first row of what the module evolves into, of what it needs for that, and of what combines into it.
    bool TryFindModuleEvolveChange(std::int32_t moduleID, const ModuleTable*& row) const;
    bool TryFindModuleEvolveCondition(std::int32_t moduleID, const ModuleTable*& row) const;
    bool TryFindModuleEvolveCombination(std::int32_t moduleID, Rows<ModuleTable>& rows) const;
    // Both the first and the second; logs a module that lacks one.
    bool TryFindModuleEvolveAndCondition(std::int32_t moduleID, const ModuleTable*& evolved,
                                         const ModuleTable*& needed) const;
    // The module's own row that names what it needs.
    bool TryFindModuleEvolvable(std::int32_t moduleID, const ModuleTable*& row) const;

    // IUtilFunction_Characters.cpp: status levels, by the statusID of a character

    bool TryFindPlayerStatusMaxLevel(std::string_view statusID, std::int32_t& level) const;
    bool TryFindPlayerStatusLevelTable(std::string_view statusID, std::int32_t level,
                                       const PlayerStatusLevelTable*& row) const;
    // The first level with the module, and the last level of all, if it has the module.
    bool TryFindPlayerStatusLevelModuleMinLevel(std::string_view statusID, std::int32_t moduleID,
                                                const PlayerStatusLevelTable*& row) const;
    bool TryFindPlayerStatusLevelModuleMaxLevel(std::string_view statusID, std::int32_t moduleID,
                                                const PlayerStatusLevelTable*& row) const;
    // The first level with the module, at any or at one level of its own.
    bool TryFindPlayerStatusUnlockModuleLevel(std::string_view statusID, std::int32_t moduleID,
                                              std::int32_t& level) const;
    bool TryFindPlayerStatusUnlockModuleLevel(std::string_view statusID, std::int32_t moduleID, std::int32_t moduleLv,
                                              std::int32_t& level) const;
    bool TryFindPlayerStatusChangeModuleLevel(std::string_view statusID, std::vector<ChangeModuleInfo>& changes) const;
    bool TryFindPlayerStatusAllModuleID(std::string_view statusID, std::vector<std::int32_t>& moduleIDs) const;
    // The module's rows that the character reaches.
    bool TryFindPlayerStatusAllModuleTable(std::string_view statusID, std::int32_t moduleID,
                                           Rows<ModuleTable>& rows) const;
    // The bonuses for owning the character at that level, by statistic.
    bool TryGetCharacterValidOwnStatusList(std::string_view statusID, std::int32_t level,
                                           engine::OrderedMap<EActorStatusType, std::int32_t>& statuses) const;
    // The first and the last bonus up to that level, and their sum.
    bool TryGetCharacterOwnStatusTop(std::string_view statusID, std::int32_t level, CharacterOwnStatus& status) const;
    bool TryGetCharacterOwnStatusBottom(std::string_view statusID, std::int32_t level,
                                        CharacterOwnStatus& status) const;
    bool TryGetCharacterOwnStatusBottomCumulativeAll(std::string_view statusID, std::int32_t level,
                                                     CharacterOwnStatus& status) const;
    // Every bonus, and the running totals, for which all must be of one kind.
    bool TryGetCharacterOwnStatusAll(std::string_view statusID, std::vector<CharacterOwnStatus>& statuses) const;
    bool TryGetCharacterOwnStatusCumulativeAll(std::string_view statusID,
                                               std::vector<CharacterOwnStatus>& statuses) const;

    // Marks of a status level, 1 to 72, and the pieces of the last one: an older scheme. The screens follow
    // CharacterGradeHelper.
    bool TryGetCharacterGradeType(std::int32_t level, std::int32_t& type) const;
    bool TryGetCharacterGradePieceCapacity(std::int32_t level, std::int32_t& capacity) const;
    bool TryGetCharacterValidGrade(std::int32_t level, GradePieces& grade) const;
    bool TryGetCharacterViewGrade(std::int32_t level, GradePieces& grade) const;
    bool TryGetCharacterViewCompleteGrade(std::int32_t level, GradePieces& grade) const;

    // IUtilFunction_Shop.cpp

    // The products to register with the platform's store.
    std::vector<std::string> GetIAP_ProductList() const;
    // What the shop sells under a product ID of the platform's store.
    bool TryFindStoreProducts(std::string_view storeProductID, std::shared_ptr<IStoreProductInfo>& info) const;
    bool TryFindShopTable(std::int32_t shopID, const ShopTable*& row) const;
    bool TryFindShopTable(EShopType type, Rows<ShopTable>& rows) const;
    bool TryFindShopProduct(std::int32_t shopProductID, const ShopProductTable*& row) const;
    // All products of an offer, or none.
    bool TryFIndShopProductByShopID(std::int32_t shopID, Rows<ShopProductTable>& rows) const;
    bool TryFindShopBox(std::int32_t boxID, const ShopRandomBoxTable*& row) const;
    bool TryFindRandomBoxGroup(std::int32_t groupID, RowList<RandomGroupTable>& rows) const;
    // The items of a box that can be wished.
    bool TryFindPickUpList(std::int32_t boxID, Rows<RewardGroupTable>& rows) const;
    bool TryFindCurrency(ECurrencyType type, const CurrencyTable*& row) const;
    bool TryFindSubscriptionTable(std::int32_t subscriptionID, const SubscriptionTable*& row) const;
    bool TryFindEntryBuffTable(std::int32_t buffID, const BuffBenefitTable*& row) const;
    bool TryFindRouletteTable(std::int32_t rouletteID, const RouletteTable*& row) const;
    bool TryFindRouletteSlotTable(std::int32_t rouletteID, RowList<RouletteSlotTable>& rows) const;

    // IUtilFunction_Progress.cpp: points, quests, attendance, mail, unlocks, notices, tutorials and passes

    bool TryFindPoint(EPointType type, const PointTable*& row) const;
    bool TryFindPointStepTable(std::int32_t pointID, std::int32_t step, const PointStepTable*& row) const;
    bool TryFindPointNextStepTable(std::int32_t pointID, std::int32_t nowStep, const PointStepTable*& row) const;
    // Of the first and the last step.
    bool TryFindPointStepNeedPointRange(std::int32_t pointID, std::pair<std::int32_t, std::int32_t>& range) const;
    bool TryFindQuestTable(std::int32_t questID, std::int32_t step, const QuestTable*& row) const;
    bool TryFindQuestNextStepTable(std::int32_t questID, std::int32_t nowStep, const QuestTable*& row) const;
    bool TryFindQuestStepRange(std::int32_t questID, std::pair<std::int32_t, std::int32_t>& range) const;
    // The quest's first row.
    bool TryFindGuideQuestTable(std::int32_t questID, const QuestTable*& row) const;
    // The first steps, and all steps, of all quests of a type.
    bool TryFindQuestStep1Table(EQuestType type, Rows<QuestTable>& rows) const;
    bool TryFindEachTypeQuestTable(EQuestType type, Rows<QuestTable>& rows) const;
    bool TryFindAttendanceTable(std::int32_t attendanceID, const AttendanceTable*& row) const;
    bool TryFindAttendanceTable(EAttendanceType type, const AttendanceTable*& row) const;
    // By the attendanceGroupID of a calendar.
    bool TryFindAttendanceGroupTable(std::int32_t attendanceGroupID, RowList<AttendanceGroupTable>& rows) const;
    bool TryFindAttendanceGroupTable(std::int32_t attendanceGroupID, std::int32_t step,
                                     const AttendanceGroupTable*& row) const;
    bool TryFindMailTemplate(EPostType type, const Mail_Template_Table*& row) const;
    bool TryFindContentsUnlockTable(std::int32_t unlockID, const ContentsUnlockTable*& row) const;
    bool TryFindContentsUnlockTable(EContentsType type, const ContentsUnlockTable*& row) const;
    bool TryFindContentsUnlockTable(EConditionType conditionType, std::int32_t value,
                                    Rows<ContentsUnlockTable>& rows) const;
    bool TryFindNoticeEventTable(std::int32_t noticeID, const NoticeEventTable*& row) const;
    bool TryFindAllNoticeEventTable(RowList<NoticeEventTable>& rows) const;
    // Those that run now.
    bool TryFindAllValidNoticeEventTable(Rows<NoticeEventTable>& rows) const;
    bool TryFindTutorialGroupTable(std::int32_t tutorialID, RowList<TutorialTable>& rows) const;
    bool TryFindTutorialOutGameTable(EContentsType type, const TutorialOutGameTable*& row) const;
    bool TryFindHelpCenterTable(std::int32_t helpID, const HelpCenterTable*& row) const;
    bool TryFindHelpCenterTable(EHelpCenter type, const HelpCenterTable*& row) const;
    bool TryFindBattlePassTable(std::int32_t passID, const BattlePassTable*& row) const;
    bool TryFindBattlePassStepTables(std::int32_t passID, RowList<BattlePassStepTable>& rows) const;
    bool TryFindIntroduceTable(std::int32_t introduceID, const IntroduceTable*& row) const;

    // IUtilFunction_Events.cpp

    bool TryFindEventTable(std::int32_t eventID, const EventTable*& row) const;
    bool TryFindEventGroupTable(std::int32_t eventGroupID, const EventGroupTable*& row) const;
    bool TryFindEventRelayQuestTable(std::int32_t id, const EventRelayQuestTable*& row) const;
    bool TryFindEventCurrencyShopTable(std::int32_t id, const EventCurrencyShopTable*& row) const;
    bool TryFindEventLuckyDrawTable(std::int32_t id, const EventLuckyDrawTable*& row) const;
    bool TryFindEventStageTable(std::int32_t id, const EventStageTable*& row) const;
    bool TryFindEventBilliardsTable(std::int32_t id, const EventBilliardsTable*& row) const;
    bool TryFindEventDailyQuestTables(std::int32_t questGroupID, RowList<EventDailyQuestTable>& rows) const;
    // The first step of each of these quests, by quest ID.
    bool TryFindEventQuestTable(std::int32_t questGroupID,
                                engine::OrderedMap<std::int32_t, const QuestTable*>& quests) const;

    // IUtilFunction_League.cpp: seasons and rounds of the boss challenge. Rounds run until their end time, which is
    // included.

    bool TryFindBossChallenge(std::int32_t season, RowList<BossChallengeModeTable>& rounds) const;
    bool TryFindBossChallenge(std::int32_t season, std::int32_t round, const BossChallengeModeTable*& row) const;
    bool TryFindBossChallenge(engine::DateTime time, const BossChallengeModeTable*& row) const;
    bool TryFindBossChallengeNowSeason(RowList<BossChallengeModeTable>& rounds) const;
    // The next one to start.
    bool TryFindBossChallengeNextSeason(RowList<BossChallengeModeTable>& rounds) const;
    bool TryFindBossChallengeNowSeasonRound(const BossChallengeModeTable*& row) const;
    // The round before the last one that has ended.
    bool TryFindBossChallengePrevSeasonRound(const BossChallengeModeTable*& row) const;
    // The next one to start; never the very first.
    bool TryFindBossChallengeNextSeasonRound(const BossChallengeModeTable*& row) const;
    bool TryFindBossChallengeTier(std::int32_t season, RowList<BossChallengeTierTable>& rows) const;
    bool TryFindBossChallengeTier(std::int32_t season, std::int32_t tier, const BossChallengeTierTable*& row) const;
    bool TryFindBossChallengeRoundRanking(std::int32_t season, std::int32_t tier,
                                          Rows<BossChallengeRoundRankingTable>& rows) const;

    // IUtilFunction_Guild.cpp

    bool TryFindGuildLevelTable(std::int32_t level, const GuildLevelTable*& row) const;
    bool TryFindGuildLevelTableList(RowList<GuildLevelTable>& rows) const;
    // 0 below the first level.
    std::int16_t GetGuildLevel(std::int64_t guildExp) const;
    bool TryGetGuildLevel(std::int64_t guildExp, std::int16_t& level, std::int32_t& maxMember) const;
    // Also the experience within the level, and the distance from this level to the next, 0 at the top.
    bool TryGetGuildLevelExp(std::int64_t guildExp, std::int16_t& level, std::int32_t& maxMember,
                             std::int64_t& levelExp, std::int32_t& nextExp) const;
    // Each row may be there without the other.
    bool TryGetGuildEmblem(std::int32_t emblemID, std::int32_t backgroundID, const GuildEmblemTable*& emblem,
                           const GuildEmblemTable*& background) const;
    bool TryGetGuildEmblemList(Rows<GuildEmblemTable>& emblems, Rows<GuildEmblemTable>& backgrounds) const;
    bool TryGetGuildHistory(EGuildHistoryType type, const GuildHistoryTable*& row) const;
};

}
