/*
 * Calls the look-ups of IUtilFunction while no table has been loaded, and checks that they fail in
 * an orderly way. Misses builds the arguments of a look-up from its signature, fills the outputs
 * with leftovers through MakeStale, makes the call and asks IsCleared whether the leftovers are
 * gone. The two macros turn a look-up's name into such a check. Functions that don't return a bool
 * can't go through Misses, so the last test calls them one by one.
 */
#include "gamedesign/manager/GameDesignDataManager.h"
#include "resources/ResourceHandler.h"
#include "resources/items/CoreInfo.h"
#include "resources/items/IStoreProductInfo.h"
#include "resources/items/ItemInfo.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"
#include "user/records/ItemCellData.h"
#include "user/records/UserItemInfo.h"

#include <gtest/gtest.h>

#include <tuple>
#include <type_traits>

using namespace Tarnwick;

namespace {

// What an output held before the look-up, which a miss must clear.
const std::vector<const void*> staleRows{&staleRows};

// Gives a row pointer a non-null address. It doesn't point to a real row, so it may be compared
// but must not be read through.
template <class T>
void MakeStale(const T*& row)
{
    row = reinterpret_cast<const T*>(&staleRows);
}

// The aliasing constructor with an empty owner gives a pointer that isn't null but owns nothing.
// When the look-up resets it, nothing is deleted, which matters because the address is that of the
// shared_ptr itself.
template <class T>
void MakeStale(std::shared_ptr<T>& object)
{
    object = std::shared_ptr<T>(std::shared_ptr<void>(), reinterpret_cast<T*>(&object));
}

// staleRows holds one element, its own address, so the list made from it has something to clear.
template <class Row>
void MakeStale(CorvexSDK::RowList<Row>& rows)
{
    rows = CorvexSDK::RowList<Row>(&staleRows);
}

template <class T>
void MakeStale(std::vector<T>& list)
{
    list.resize(1);
}

template <class Key, class Value>
void MakeStale(engine::OrderedMap<Key, Value>& map)
{
    map[Key()] = Value();
}

// The value must be neither -1 nor 0, as IsCleared accepts both of these as the sign of a miss.
template <class T>
    requires std::is_integral_v<T>
void MakeStale(T& number)
{
    number = 99;
}

void MakeStale(std::pair<std::int32_t, std::int32_t>& range)
{
    range = {99, 99};
}

// Only coreTable is filled, through the overload for row pointers, and it is also the one member
// that IsCleared looks at.
void MakeStale(CoreInfo& info)
{
    MakeStale(info.coreTable);
}

// Setting one member is enough, as IsCleared compares the whole status with a default one.
void MakeStale(CharacterOwnStatus& status)
{
    status.value = 99;
}

// Tells whether an output has the value that stands for nothing found. The branches are tried in
// order: numbers, then whatever has empty(), then the types compared with a default value or by
// one member. The rest must be comparable with nullptr, or the code doesn't compile.
template <class T>
bool IsCleared(const T& output)
{
    if constexpr (std::is_integral_v<T>)
        return output == -1 || output == 0;
    else if constexpr (requires { output.empty(); })
        return output.empty();
    else if constexpr (std::is_same_v<T, CoreInfo>)
        return output.coreTable == nullptr;
    else if constexpr (std::is_same_v<T, CharacterOwnStatus> ||
                       std::is_same_v<T, std::pair<std::int32_t, std::int32_t>>)
        return output == T();
    else
        return output == nullptr;
}

// An argument is an output if it is a reference the look-up can write through. For const
// DungeonTable*& the pointer itself can be changed, so it is an output; const ItemReference& and
// plain Int are inputs. The reference has to be removed before the const test, as a reference type
// itself is never const.
template <class Argument>
inline constexpr bool IsOutput =
    std::is_lvalue_reference_v<Argument> && !std::is_const_v<std::remove_reference_t<Argument>>;

// Fills outputs and leaves inputs at their default. Argument can't be deduced from the parameter,
// so callers name it. A MakeStale overload for a new output type belongs above this template:
// later ones are found only through the namespaces of their argument, which this unnamed namespace
// isn't among.
template <class Argument>
void Prepare(std::remove_cvref_t<Argument>& value)
{
    if constexpr (IsOutput<Argument>)
        MakeStale(value);
}

// Inputs count as cleared, so that the fold in Misses can run over all the arguments without
// sorting them first.
template <class Argument>
bool IsInputOrCleared(const std::remove_cvref_t<Argument>& value)
{
    if constexpr (IsOutput<Argument>)
        return IsCleared(value);
    else
        return true;
}

// Whether the operation answers no and clears its outputs.
template <class... Arguments>
bool Misses(bool (IUtilFunction::*lookup)(Arguments...) const)
{
    // Holds one plain value for each parameter, without its const or reference. The tuple starts
    // them at their defaults, so numbers are 0 and pointers null when the look-up gets them as
    // inputs.
    std::tuple<std::remove_cvref_t<Arguments>...> arguments;
    return std::apply(
        [lookup](auto&... argument) {
            (Prepare<Arguments>(argument), ...);
            // The arguments go in as lvalues of the tuple, so what the look-up writes to its
            // outputs can be examined afterwards. The two packs, declared types and values, expand
            // in step with each other.
            const bool isFound = (ResourceHandler::Instance()->UtilFunction().*lookup)(argument...);
            return !isFound && (IsInputOrCleared<Arguments>(argument) && ...);
        },
        arguments);
}

// Fits look-ups whose name has one signature, as the parameter types are deduced from the member
// pointer. The name is added to the message because a failure would otherwise only say that Misses
// was false.
#define EXPECT_MISS(lookup) EXPECT_TRUE(Misses(&IUtilFunction::lookup)) << #lookup
// Picks one of several overloads by its parameter types, which must be spelled as in the
// declaration, references included. The extra parentheses keep the commas between template
// arguments from splitting the argument of EXPECT_TRUE.
#define EXPECT_MISS_OF(lookup, ...)                                                                                    \
    EXPECT_TRUE((Misses<__VA_ARGS__>(&IUtilFunction::lookup))) << #lookup " " #__VA_ARGS__

// Puts a ResourceHandler in place whose data manager is newly made and has been given no tables.
class MissingTables : public testing::Test
{
protected:
    MissingTables()
    {
        // A handler left behind by an earlier test shows up here, before this one is assembled.
        EXPECT_EQ(ResourceHandler::Instance(), nullptr);
        ResourceHandler::Assembly({.gameDesign = std::make_shared<CorvexSDK::GameDesignDataManager>()});
    }

    // Members are built before the constructor body runs, so the clock already exists when
    // Assembly is called.
    ManualClock clock;
};

// Covers only the look-ups listed, so one that isn't named here goes unchecked. The names are
// grouped by subject, and all of the calls share one handler and one fault log.
TEST_F(MissingTables, EveryLookupMisses)
{
    using Int = std::int32_t;
    using InfoOut = std::shared_ptr<ItemInfo>&;
    using PureOut = std::shared_ptr<IPureItemData>&;
    using InfosOut = IUtilFunction::ItemInfoList&;

    EXPECT_MISS(TryFindAccountLevelTable);
    EXPECT_MISS(TryFindAccountLevelTableByTotalExp);

    EXPECT_MISS_OF(TryFindDungeon, Int, const DungeonTable*&);
    EXPECT_MISS_OF(TryFindDungeon, DungeonTable::DungeonType, Int, Int, const DungeonTable*&);
    EXPECT_MISS(TryFindDungeons);
    EXPECT_MISS(TryFindDungeonGroup);
    EXPECT_MISS(TryFindMainDungeon);
    EXPECT_MISS(TryFindHardDungeon);
    EXPECT_MISS(TryFindEventStageDungeon);
    EXPECT_MISS(TryFindGoldRushDungeon);
    EXPECT_MISS(TryFindDefenceDungeon);
    EXPECT_MISS(TryFindNextMainDungeon);
    EXPECT_MISS(TryFindPrevMainDungeon);
    EXPECT_MISS(TryFindDungeonWave);
    EXPECT_MISS(TryFindEventDungeon);
    EXPECT_MISS(TryFindEventDungeonModeNow);
    EXPECT_MISS(TryFindEventDungeonRewardRule);
    EXPECT_MISS(TryFindStageIdleTable);
    EXPECT_MISS_OF(TryGetStageIdleTarget, DungeonKey, const StageIdleTable*&);
    // The const reference to UserDungeonData is an input and stays at its default; only the last
    // argument is checked for clearing.
    EXPECT_MISS_OF(TryGetStageIdleTarget, Int, Int, const UserDungeonData&, const StageIdleTable*&);
    EXPECT_MISS(TryGetStageIdleAddRewardTargets);

    EXPECT_MISS(TryFindItemBase);
    EXPECT_MISS(TryFindEquip);
    EXPECT_MISS(TryFindMat);
    EXPECT_MISS(TryFindTicket);
    EXPECT_MISS(TryFindPackage);
    EXPECT_MISS(TryFindIdleReward);
    EXPECT_MISS(TryFindPlayer);
    EXPECT_MISS(TryFindKey);
    EXPECT_MISS(TryFindItemProfile);
    EXPECT_MISS(TryFindItemETCTable);
    EXPECT_MISS_OF(TryFindCurrency, Int, const CurrencyTable*&);
    EXPECT_MISS_OF(TryFindPoint, Int, const PointTable*&);
    EXPECT_MISS(TryFindEquipLevelTable);
    EXPECT_MISS(TryFindEquipGradeTable);
    EXPECT_MISS(TryFindEquipPrevGradeTable);
    EXPECT_MISS(TryFindCoreTable);
    EXPECT_MISS(TryFindCoreLevelTable);
    EXPECT_MISS(TryFindModule);
    EXPECT_MISS(TryFindPlayerActorTable);
    EXPECT_MISS(TryFindPlayerUpgradeLevelTable);
    EXPECT_MISS(TryFindConsume);
    EXPECT_MISS(TryFindRewardTable);
    EXPECT_MISS(TryFindRewardGroupTable);

    EXPECT_MISS(TryBuildPureItemEquipData);
    EXPECT_MISS(TryBuildPureItemMatData);
    EXPECT_MISS(TryBuildPureItemTicketData);
    EXPECT_MISS(TryBuildPureItemPackageData);
    EXPECT_MISS(TryBuildPureItemIdleRewardData);
    EXPECT_MISS(TryBuildPureItemPlayerData);
    EXPECT_MISS(TryBuildPureItemKeyData);
    EXPECT_MISS(TryBuildPureItemCurrencyData);
    EXPECT_MISS(TryBuildPureItemPointData);
    // These three overloads end in the same output but differ in how the item is named, so each
    // has to be picked by its full list of types.
    EXPECT_MISS_OF(TryBuildPureItemData, const ItemReference&, PureOut);
    EXPECT_MISS_OF(TryBuildPureItemData, const ItemReference&, Int, PureOut);
    EXPECT_MISS_OF(TryBuildPureItemData, ETableType, Int, Int, PureOut);
    EXPECT_MISS(TryBuildItemEquipInfo);
    EXPECT_MISS_OF(TryBuildItemInfo, const ItemReference&, InfoOut);
    EXPECT_MISS_OF(TryBuildItemInfo, EItemType, Int, Int, Int, InfoOut);
    EXPECT_MISS_OF(TryBuildItemInfo, ETableType, Int, Int, InfoOut);
    EXPECT_MISS(TryBuildItemInfoMultiple);
    EXPECT_MISS(TryBuildRewardItemInfoList);
    EXPECT_MISS(TryBuildRewardFirstItemInfo);
    EXPECT_MISS_OF(TryBuildConsumeItemInfoList, Int, InfosOut);
    EXPECT_MISS_OF(TryBuildConsumeItemInfoList, Int, Int, InfosOut);
    EXPECT_MISS(TryBuildConsumeFirstItemInfo);
    EXPECT_MISS(TryBuildPlayerUnlockConsumeList);
    EXPECT_MISS(TryBuildPlayerReplaceRewardList);

    EXPECT_MISS(TryFindEquips);
    EXPECT_MISS(TryFindMats);
    EXPECT_MISS(TryFindEquipPrevLevelTable);
    EXPECT_MISS(TryFindEquipNextLevelTable);
    EXPECT_MISS(TryFindEquipLevelTables);
    EXPECT_MISS(TryFindEquipNextGradeTable);
    EXPECT_MISS(TryFindEquipGradeTables);
    EXPECT_MISS(TryFindSubGrade);
    EXPECT_MISS(TryFindMaxGradeOfAllEquip);
    // Where a function has no output to clear, the check comes down to the answer being false.
    EXPECT_MISS(CheckUsableGradeUpMat);

    EXPECT_MISS(TryBuildCoreInfo);
    EXPECT_MISS(TryFindCorePrevLevelTable);
    EXPECT_MISS(TryFindCoreNextLevelTable);
    EXPECT_MISS(TryFindCoreMinLevel);
    EXPECT_MISS(TryFindCoreMaxLevel);
    EXPECT_MISS(TryFindModuleMinLevel);
    EXPECT_MISS(TryFindModuleMaxLevel);
    EXPECT_MISS(TryFindModuleEvolveChange);
    EXPECT_MISS(TryFindModuleEvolveCondition);
    EXPECT_MISS(TryFindModuleEvolveCombination);
    EXPECT_MISS(TryFindModuleEvolveAndCondition);
    EXPECT_MISS(TryFindModuleEvolvable);

    EXPECT_MISS(TryFindPlayerStatusMaxLevel);
    EXPECT_MISS(TryFindPlayerStatusLevelTable);
    EXPECT_MISS(TryFindPlayerStatusLevelModuleMinLevel);
    EXPECT_MISS(TryFindPlayerStatusLevelModuleMaxLevel);
    EXPECT_MISS_OF(TryFindPlayerStatusUnlockModuleLevel, std::string_view, Int, Int&);
    EXPECT_MISS_OF(TryFindPlayerStatusUnlockModuleLevel, std::string_view, Int, Int, Int&);
    EXPECT_MISS(TryFindPlayerStatusChangeModuleLevel);
    EXPECT_MISS(TryFindPlayerStatusAllModuleID);
    EXPECT_MISS(TryFindPlayerStatusAllModuleTable);
    EXPECT_MISS(TryGetCharacterValidOwnStatusList);
    EXPECT_MISS(TryGetCharacterOwnStatusTop);
    EXPECT_MISS(TryGetCharacterOwnStatusBottom);
    EXPECT_MISS(TryGetCharacterOwnStatusBottomCumulativeAll);
    EXPECT_MISS(TryGetCharacterOwnStatusAll);
    EXPECT_MISS(TryGetCharacterOwnStatusCumulativeAll);

    EXPECT_MISS(TryFindStoreProducts);
    // The same name gives one row by number and a list by shop type. The first must end as a null
    // pointer, the second as an empty list.
    EXPECT_MISS_OF(TryFindShopTable, Int, const ShopTable*&);
    EXPECT_MISS_OF(TryFindShopTable, EShopType, IUtilFunction::Rows<ShopTable>&);
    EXPECT_MISS(TryFindShopProduct);
    EXPECT_MISS(TryFIndShopProductByShopID);
    EXPECT_MISS(TryFindShopBox);
    EXPECT_MISS(TryFindRandomBoxGroup);
    EXPECT_MISS(TryFindPickUpList);
    EXPECT_MISS_OF(TryFindCurrency, ECurrencyType, const CurrencyTable*&);
    EXPECT_MISS(TryFindSubscriptionTable);
    EXPECT_MISS(TryFindEntryBuffTable);
    EXPECT_MISS(TryFindRouletteTable);
    EXPECT_MISS(TryFindRouletteSlotTable);

    EXPECT_MISS_OF(TryFindPoint, EPointType, const PointTable*&);
    EXPECT_MISS(TryFindPointStepTable);
    EXPECT_MISS(TryFindPointNextStepTable);
    EXPECT_MISS(TryFindPointStepNeedPointRange);
    EXPECT_MISS(TryFindQuestTable);
    EXPECT_MISS(TryFindQuestNextStepTable);
    EXPECT_MISS(TryFindQuestStepRange);
    EXPECT_MISS(TryFindGuideQuestTable);
    EXPECT_MISS(TryFindQuestStep1Table);
    EXPECT_MISS(TryFindEachTypeQuestTable);
    EXPECT_MISS_OF(TryFindAttendanceTable, Int, const AttendanceTable*&);
    EXPECT_MISS_OF(TryFindAttendanceTable, EAttendanceType, const AttendanceTable*&);
    EXPECT_MISS_OF(TryFindAttendanceGroupTable, Int, IUtilFunction::RowList<AttendanceGroupTable>&);
    EXPECT_MISS_OF(TryFindAttendanceGroupTable, Int, Int, const AttendanceGroupTable*&);
    EXPECT_MISS(TryFindMailTemplate);
    EXPECT_MISS_OF(TryFindContentsUnlockTable, Int, const ContentsUnlockTable*&);
    EXPECT_MISS_OF(TryFindContentsUnlockTable, EContentsType, const ContentsUnlockTable*&);
    EXPECT_MISS_OF(TryFindContentsUnlockTable, EConditionType, Int, IUtilFunction::Rows<ContentsUnlockTable>&);
    EXPECT_MISS(TryFindNoticeEventTable);
    EXPECT_MISS(TryFindAllNoticeEventTable);
    EXPECT_MISS(TryFindAllValidNoticeEventTable);
    EXPECT_MISS(TryFindTutorialGroupTable);
    EXPECT_MISS(TryFindTutorialOutGameTable);
    EXPECT_MISS_OF(TryFindHelpCenterTable, Int, const HelpCenterTable*&);
    EXPECT_MISS_OF(TryFindHelpCenterTable, EHelpCenter, const HelpCenterTable*&);
    EXPECT_MISS(TryFindBattlePassTable);
    EXPECT_MISS(TryFindBattlePassStepTables);
    EXPECT_MISS(TryFindIntroduceTable);

    EXPECT_MISS(TryFindEventTable);
    EXPECT_MISS(TryFindEventGroupTable);
    EXPECT_MISS(TryFindEventRelayQuestTable);
    EXPECT_MISS(TryFindEventCurrencyShopTable);
    EXPECT_MISS(TryFindEventLuckyDrawTable);
    EXPECT_MISS(TryFindEventStageTable);
    EXPECT_MISS(TryFindEventBilliardsTable);
    EXPECT_MISS(TryFindEventDailyQuestTables);
    EXPECT_MISS(TryFindEventQuestTable);

    using Rounds = IUtilFunction::RowList<BossChallengeModeTable>;
    EXPECT_MISS_OF(TryFindBossChallenge, Int, Rounds&);
    EXPECT_MISS_OF(TryFindBossChallenge, Int, Int, const BossChallengeModeTable*&);
    // The time passed in is a default DateTime, not the present one.
    EXPECT_MISS_OF(TryFindBossChallenge, engine::DateTime, const BossChallengeModeTable*&);
    EXPECT_MISS(TryFindBossChallengeNowSeason);
    EXPECT_MISS(TryFindBossChallengeNextSeason);
    EXPECT_MISS(TryFindBossChallengeNowSeasonRound);
    EXPECT_MISS(TryFindBossChallengePrevSeasonRound);
    EXPECT_MISS(TryFindBossChallengeNextSeasonRound);
    EXPECT_MISS_OF(TryFindBossChallengeTier, Int, IUtilFunction::RowList<BossChallengeTierTable>&);
    EXPECT_MISS_OF(TryFindBossChallengeTier, Int, Int, const BossChallengeTierTable*&);
    EXPECT_MISS(TryFindBossChallengeRoundRanking);

    EXPECT_MISS(TryFindGuildLevelTable);
    EXPECT_MISS(TryFindGuildLevelTableList);
    EXPECT_MISS(TryGetGuildLevel);
    EXPECT_MISS(TryGetGuildLevelExp);
    EXPECT_MISS(TryGetGuildEmblem);
    EXPECT_MISS(TryGetGuildEmblemList);
    EXPECT_MISS(TryGetGuildHistory);
    // The log is searched after all of the calls, so each of these texts must have been reported
    // exactly once in the whole run above. The second means "is not valid".
    EXPECT_THAT(TakeFaults("PlayerActorTable"), testing::SizeIs(1));
    EXPECT_THAT(TakeFaults("유효하지 않습니다"), testing::SizeIs(1));
    EXPECT_THAT(TakeFaults("ShopList null"), testing::SizeIs(1));
}

// Covers the functions that return their result, and overloads called with item objects. What
// stands for nothing differs between them: -1, 0, null, false or an empty list.
TEST_F(MissingTables, OtherQuestionsHaveAnEmptyAnswer)
{
    const IUtilFunction& lookups = ResourceHandler::Instance()->UtilFunction();
    EXPECT_EQ(lookups.GetGlobalRuleValue(EGlobalRuleID::STAMINA_MAX), -1);
    EXPECT_EQ(lookups.GetStaminaChargeInfo().AdDailyLimit, -1);
    EXPECT_EQ(lookups.GetFindLastStep(1), -1);
    EXPECT_EQ(lookups.GetGuildLevel(100), 0);
    EXPECT_TRUE(lookups.GetIAP_ProductList().empty());
    // The stat type comes back as it was passed in; only the value falls to 0.
    EXPECT_EQ(lookups.CalculateStatusValue(EActorStatusType::Defence, 1, 1, 1),
              std::pair(EActorStatusType::Defence, 0));
    EXPECT_EQ(lookups.CalculateRandomGroupTableResult(1), nullptr);
    EXPECT_FALSE(lookups.CheckRewardablePoint(nullptr));
    EXPECT_EQ(lookups.BuildItemInfo(PureItemEtcData()), nullptr);
    EXPECT_EQ(lookups.BuildItemInfo(ItemCellPureStackItem()), nullptr);
    std::shared_ptr<ItemInfo> info;
    // info is null from the start, so this call only shows that the answer is false.
    EXPECT_FALSE(lookups.TryBuildItemInfo(PureItemMatData(), info));
    std::shared_ptr<UserItemInfo> owned;
    EXPECT_FALSE(lookups.TryBuildUserItemInfo(std::make_shared<UserItemStackData>(), owned));
    // Starts with one entry so that price.empty() below proves the list was cleared, as MakeStale
    // does for the look-ups that return a bool.
    IUtilFunction::ItemInfoList price(1);
    const UpgradeConsumeState upgrade = lookups.TryBuildPlayerUpgradeConsumeList(1, 1, price);
    // A missing table must be reported as a failure and not as the highest level reached, since
    // the state has a flag for each.
    EXPECT_TRUE(upgrade.isFailed && !upgrade.isMaxLevel && price.empty());
    EXPECT_THAT(TakeFaults("PlayerUpgradeLevelTable"), testing::SizeIs(1));
}

}
