/*
 * Checks the equipment, module, core and character level look-ups against small tables written as
 * CSV text. A test has its tables written into GameResources first and then calls Assemble, whose
 * IUtilFunction reference answers the queries. A query answers with a bool and puts what it found
 * into an output argument. The tests reuse these outputs from call to call, so several checks also
 * show that a miss overwrites what the previous query left there.
 */
#include "gamedesign/tables/ItemEquipGradeTable.h"
#include "gamedesign/tables/ItemEquipLevelTable.h"
#include "gamedesign/tables/ItemEquipTable.h"
#include "gamedesign/tables/ModuleTable.h"
#include "gamedesign/tables/PlayerStatusLevelTable.h"
#include "resources/items/CoreInfo.h"
#include "resources/lookups/IUtilFunction.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"
#include "support/game/GameResources.h"

#include <gmock/gmock.h>

using namespace Tarnwick;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

namespace {

// Reduces rows to their IDs in the order found, so that a matcher can compare plain numbers
// instead of row addresses.
template <class Row>
std::vector<std::int32_t> IDs(const std::vector<const Row*>& rows)
{
    std::vector<std::int32_t> ids;
    for (const Row* row : rows)
        ids.push_back(row->ID);
    return ids;
}

TEST(EquipmentLookups, FiltersLevelsAndMaterials)
{
    ManualClock clock;
    GameResources resources;
    resources.WriteTable("ItemTable/ItemEquipTable", "ID,equipType\n1,Bow\n2,Staff\n3,Armor\n4,Glove\n");
    resources.WriteTable("ItemEquipLevelTable", "ID,level\n5,1\n5,2\n5,4\n");
    resources.WriteTable("ItemEquipGradeTable", "ID,grade,upCostType,upCostValue\n"
                                                "1,1,Weapon,2\n1,2,UniqueItem,3\n1,3,ConsumeID,3\n3,8,None,0\n");
    const IUtilFunction& lookups = resources.Assemble();

    IUtilFunction::Rows<ItemEquipTable> equips;
    // The comma makes the look-up finish before IDs reads equips; its bool is dropped here, so
    // only the rows are compared.
    const auto filtered = [&](EEquipFilter filter) { return lookups.TryFindEquips(filter, equips), IDs(equips); };
    EXPECT_THAT(filtered(EEquipFilter::All), ElementsAre(1, 2, 3, 4));
    EXPECT_THAT(filtered(static_cast<EEquipFilter>(5)), ElementsAre(1, 2, 4)); // weapons and gloves
    // A filter that selects nothing still counts as success, and the rows of the previous query
    // are gone.
    EXPECT_TRUE(lookups.TryFindEquips(EEquipFilter::None, equips));
    EXPECT_THAT(equips, IsEmpty());

    const ItemEquipLevelTable* level = nullptr;
    EXPECT_TRUE(lookups.TryFindEquipNextLevelTable(5, 1, level));
    // Levels 1, 2 and 4 have rows. Level 4 exists, yet asking for the one after 3 fails because 3
    // has no row, and asking for the one before 4 fails for the same gap.
    EXPECT_FALSE(lookups.TryFindEquipNextLevelTable(5, 3, level));
    EXPECT_FALSE(lookups.TryFindEquipPrevLevelTable(5, 4, level));
    const ItemEquipGradeTable* grade = nullptr;
    // Unlike the level look-up above, this one doesn't need a row for the starting grade: item 3
    // has only grade 8, and 7 still leads to it.
    EXPECT_TRUE(lookups.TryFindEquipNextGradeTable(3, 7, grade));
    std::int32_t number = 0;
    EXPECT_TRUE(lookups.TryFindMaxGradeOfAllEquip(number));
    EXPECT_EQ(number, 8);
    EXPECT_TRUE(lookups.TryFindSubGrade(9, number));
    EXPECT_EQ(number, 3);

    EXPECT_TRUE(lookups.CheckUsableGradeUpMat(1, 1, 2, 2)); // any weapon of grade 2
    // The arguments are the item, its grade, the material and the material's grade. The row for
    // item 1 at grade 1 asks for a weapon of grade 2, so a grade 1 staff fails here and a glove
    // fails on the next line.
    EXPECT_FALSE(lookups.CheckUsableGradeUpMat(1, 1, 2, 1));
    EXPECT_FALSE(lookups.CheckUsableGradeUpMat(1, 1, 4, 2));
    EXPECT_TRUE(lookups.CheckUsableGradeUpMat(1, 2, 3, 2)); // item 3 of the own grade
    EXPECT_FALSE(lookups.CheckUsableGradeUpMat(1, 2, 3, 3));
    // The row for grade 3 has the cost type ConsumeID, so no piece of equipment fits, though its
    // cost value is 3 and item 3 is offered at the same grade.
    EXPECT_FALSE(lookups.CheckUsableGradeUpMat(1, 3, 3, 3));
}

TEST(ModuleLookups, FollowTheLinksBetweenModules)
{
    ManualClock clock;
    GameResources resources;
    resources.WriteTable("ModuleTable",
                         "ID,level,evolveChangeSkill,evolveCondition,evolveCombination\n"
                         "1,1,0,0,\n1,2,0,3,\n1,3,2,0,\n2,1,0,0,\"[1,3][2]\"\n3,0,0,0,\"[1,x]\"\n3,1,9,0,\n");
    resources.WriteTable("CoreTable", "ID,coreLevelID\n1,5\n2,404\n");
    resources.WriteTable("CoreLevelTable", "ID,level,moduleID\n5,0,0\n5,1,3\n");
    const IUtilFunction& lookups = resources.Assemble();

    const ModuleTable* row = nullptr;
    const ModuleTable* needed = nullptr;
    // The two links sit in different rows of module 1: level 2 names module 3 as the condition and
    // level 3 names module 2 as the result. The look-up has to search the levels, as the level 1
    // row has neither.
    EXPECT_TRUE(lookups.TryFindModuleEvolveAndCondition(1, row, needed));
    EXPECT_EQ(row->ID, 2);
    EXPECT_EQ(needed->ID, 3);
    EXPECT_TRUE(lookups.TryFindModuleEvolvable(1, row));
    EXPECT_EQ(row->level, 2);
    // Module 3 points to module 9, which has no row, so the look-up fails and logs a fault.
    EXPECT_FALSE(lookups.TryFindModuleEvolveAndCondition(3, row, needed));
    EXPECT_THAT(TakeFaults(), ElementsAre("3이 유효하지 않습니다."));
    std::int32_t level = 0;
    EXPECT_TRUE(lookups.TryFindModuleMaxLevel(1, level, row));
    EXPECT_EQ(level, 3);
    EXPECT_EQ(row->evolveChangeSkill, 2);
    IUtilFunction::Rows<ModuleTable> combined;
    EXPECT_TRUE(lookups.TryFindModuleEvolveCombination(2, combined));
    // The text "[1,3][2]" is flattened into 1, 3, 2 in the order written.
    EXPECT_THAT(IDs(combined), ElementsAre(1, 3, 2));
    // One unreadable entry spoils the whole list: "[1,x]" gives nothing, not even module 1, and
    // the rows of module 2 are cleared.
    EXPECT_FALSE(lookups.TryFindModuleEvolveCombination(3, combined));
    EXPECT_THAT(combined, IsEmpty());

    CoreInfo core;
    ASSERT_TRUE(lookups.TryBuildCoreInfo(1, 1, core));
    // Core 1 leads to core level group 5, whose level 1 row names module 3. That module has rows
    // for levels 0 and 1, and the value 9 shows that the level 1 row was taken.
    EXPECT_EQ(core.moduleTable->evolveChangeSkill, 9);
    // A module ID of 0 in the level row means no module, which is still a successful build.
    ASSERT_TRUE(lookups.TryBuildCoreInfo(1, 0, core));
    EXPECT_FALSE(core.HasModule());
    EXPECT_TRUE(lookups.TryFindCoreMinLevel(1, level));
    EXPECT_EQ(level, 0);
    // Core 2 refers to level group 404, which has no rows. The 0 left by the previous query must
    // become -1, because 0 is a real level here.
    EXPECT_FALSE(lookups.TryFindCoreMaxLevel(2, level));
    EXPECT_EQ(level, -1);
}

// Shares the character tables among the tests below. GoogleTest builds a new fixture for each
// test, and each test calls Assemble itself once the constructor has written the tables.
class StatusLevels : public testing::Test
{
protected:
    StatusLevels()
    {
        // Module 8 is listed with level -1 until Hero reaches level 3, the third slot of Hero has
        // ID 0 even where its level is 5, and the MaxHP bonuses of Mixed cancel out.
        resources.WriteTable(
            "PlayerStatusLevelTable/Levels",
            "ID,level,ownStatusType,ownStatusValue,module1ID,module1Lv,module2ID,module2Lv,module3ID,module3Lv\n"
            "Hero,1,AtkPower,10,7,1,8,-1,0,0\n"
            "Hero,2,MaxHP,0,7,1,8,-1,0,5\n"
            "Hero,3,AtkPower,20,7,2,8,1,0,0\n"
            "Hero,4,AtkPower,30,7,2,8,1,0,0\n"
            "Mixed,1,AtkPower,10,0,0,0,0,0,0\n"
            "Mixed,2,MaxHP,-5,0,0,0,0,0,0\n"
            "Mixed,3,MaxHP,5,0,0,0,0,0,0\n");
        resources.WriteTable("ModuleTable", "ID,level\n7,1\n7,2\n8,1\n");
    }

    ManualClock clock;
    GameResources resources;
};

TEST_F(StatusLevels, UnlockModules)
{
    const IUtilFunction& lookups = resources.Assemble();
    std::vector<ChangeModuleInfo> changes;
    // Only level 3 is a change: module 7 goes from 1 to 2 and module 8 from -1 to 1. The third
    // slot moves from 0 to 5 and back, but without a module ID that doesn't count.
    EXPECT_TRUE(lookups.TryFindPlayerStatusChangeModuleLevel("Hero", changes));
    ASSERT_EQ(changes.size(), 1U);
    EXPECT_EQ(changes.front().levelTable->level, 3);
    EXPECT_TRUE(changes.front().unlock1 && changes.front().unlock2 && !changes.front().unlock3);

    std::int32_t level = 0;
    EXPECT_TRUE(lookups.TryFindPlayerStatusUnlockModuleLevel("Hero", 8, level));
    EXPECT_EQ(level, 3);
    EXPECT_FALSE(lookups.TryFindPlayerStatusUnlockModuleLevel("Hero", 8, 2, level));
    EXPECT_EQ(level, -1);
    EXPECT_FALSE(lookups.TryFindPlayerStatusUnlockModuleLevel("Hero", 0, level)) << "empty slots hold no module";
    const PlayerStatusLevelTable* row = nullptr;
    EXPECT_TRUE(lookups.TryFindPlayerStatusLevelModuleMaxLevel("Hero", 8, row));
    // Module 8 has its highest level, 1, at both level 3 and level 4; the later row wins.
    EXPECT_EQ(row->level, 4);

    std::vector<std::int32_t> moduleIDs;
    EXPECT_TRUE(lookups.TryFindPlayerStatusAllModuleID("Hero", moduleIDs));
    EXPECT_THAT(moduleIDs, ElementsAre(7, 8));
    IUtilFunction::Rows<ModuleTable> modules;
    EXPECT_TRUE(lookups.TryFindPlayerStatusAllModuleTable("Hero", 7, modules));
    ASSERT_EQ(modules.size(), 2U);
    EXPECT_EQ(modules.back()->level, 2);
}

TEST_F(StatusLevels, GiveBonusesForOwningTheCharacter)
{
    const IUtilFunction& lookups = resources.Assemble();
    constexpr EActorStatusType Attack = EActorStatusType::AtkPower;
    CharacterOwnStatus status;
    EXPECT_TRUE(lookups.TryGetCharacterOwnStatusTop("Hero", 3, status));
    // The last number is the level of the row that gave the bonus. Top takes the first AtkPower
    // row up to level 3 and Bottom the last one.
    EXPECT_EQ(status, (CharacterOwnStatus{Attack, 10, 1}));
    EXPECT_TRUE(lookups.TryGetCharacterOwnStatusBottom("Hero", 3, status));
    EXPECT_EQ(status, (CharacterOwnStatus{Attack, 20, 3}));
    EXPECT_TRUE(lookups.TryGetCharacterOwnStatusBottomCumulativeAll("Hero", 3, status));
    // The bonuses of levels 1 and 3 add up to 10 + 20 = 30, while the level reported is 1.
    EXPECT_EQ(status, (CharacterOwnStatus{Attack, 30, 1}));
    EXPECT_FALSE(lookups.TryGetCharacterOwnStatusBottomCumulativeAll("Hero", 0, status));
    EXPECT_THAT(TakeFaults(), ElementsAre("StatusType을 찾을 수 없습니다."));

    std::vector<CharacterOwnStatus> totals;
    EXPECT_TRUE(lookups.TryGetCharacterOwnStatusCumulativeAll("Hero", totals));
    // The running total is 10, then 10 + 20, then 30 + 30. Level 2 gives 0 MaxHP and gets no
    // entry.
    EXPECT_THAT(totals, ElementsAre(CharacterOwnStatus{Attack, 10, 1}, CharacterOwnStatus{Attack, 30, 3},
                                    CharacterOwnStatus{Attack, 60, 4}));
    EXPECT_FALSE(lookups.TryGetCharacterOwnStatusCumulativeAll("Mixed", totals));
    EXPECT_THAT(totals, IsEmpty());
    engine::OrderedMap<EActorStatusType, std::int32_t> sums;
    EXPECT_TRUE(lookups.TryGetCharacterValidOwnStatusList("Mixed", 3, sums));
    // MaxHP adds up to -5 + 5 = 0, and a stat with a sum of 0 keeps its entry.
    EXPECT_THAT(sums, ElementsAre(Pair(Attack, 10), Pair(EActorStatusType::MaxHP, 0)));
}

TEST_F(StatusLevels, HaveMarksWithPieces)
{
    const IUtilFunction& lookups = resources.Assemble();
    struct Case
    {
        std::int32_t level;
        GradePieces valid;
        GradePieces view;
        GradePieces complete;
    };
    // The levels sit around the points where a grade ends. In the view, level 6 is {1, 5} and 7 is
    // {2, 0}, but grade 5 runs on to {5, 6} at level 31 before 32 gives {6, 0}. Level 72 is the
    // last with a grade.
    for (const Case& expected :
         {Case{0, {-1, -1}, {0, 0}, {0, 0}}, Case{6, {1, 6}, {1, 5}, {1, 5}}, Case{7, {1, 1}, {2, 0}, {1, 0}},
          Case{30, {5, 6}, {5, 5}, {5, 5}}, Case{31, {4, 3}, {5, 6}, {0, 0}}, Case{32, {4, 4}, {6, 0}, {0, 1}},
          Case{72, {10, 2}, {11, 5}, {6, 6}}, Case{73, {-1, -1}, {-1, -1}, {-1, -1}}}) {
        GradePieces grade;
        // A negative grade in the expected value stands for a miss, so the bool and the output are
        // checked from the same entry.
        EXPECT_EQ(lookups.TryGetCharacterValidGrade(expected.level, grade), expected.valid.grade >= 0);
        EXPECT_EQ(grade, expected.valid) << expected.level;
        EXPECT_EQ(lookups.TryGetCharacterViewGrade(expected.level, grade), expected.view.grade >= 0);
        EXPECT_EQ(grade, expected.view) << expected.level;
        lookups.TryGetCharacterViewCompleteGrade(expected.level, grade);
        EXPECT_EQ(grade, expected.complete) << expected.level;
    }
}

}
