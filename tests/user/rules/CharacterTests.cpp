/*
 * Checks the character rules on small tables: how a level maps to grade marks, whether upgrades
 * and unlocks can be paid, how owned bonuses add up, and how lists are sorted. Tests that need a
 * user write their tables and fill the notices first, then call Login(), and later change the
 * state through the user's Update methods. An entry in characterData is an ID with a level, where
 * level 0 means not yet unlocked.
 */
#include "support/TestLog.h"
#include "support/game/UserStateTest.h"
#include "user/rules/CharacterGradeHelper.h"
#include "user/rules/CharacterHelper.h"

#include <gmock/gmock.h>

#include <tuple>

using namespace Tarnwick;
using testing::ElementsAre;
using testing::Pair;
using testing::SizeIs;

namespace {

class Characters : public UserStateTest
{
};

TEST_F(Characters, MarksFillPieceByPiece)
{
    using Grade = CharacterGradeHelper::CharacterGradeVerificationData;
    // A tuple of the seven fields lets one EXPECT_EQ compare the whole grade.
    const auto all = [](const Grade& grade) {
        return std::tuple(grade.GradeType, grade.ValidGrade, grade.ViewGrade, grade.Piece, grade.PieceCapacity,
                          grade.IsComplete, grade.IsShowEmpty);
    };
    struct Case
    {
        std::int32_t level;
        Grade grade;
    };
    // Levels 1 to 26 fill five marks of five pieces, and 27 to 62 six marks of six. Level 6 is
    // five pieces past level 1, so one mark is valid and the view moves on to an empty second one.
    // At 26 and 62 no mark is left to move to, so the last shows full. Levels outside 1 to 62 give
    // -1 throughout.
    for (const Case& expected : {
             Case{0, {-1, -1, -1, -1, -1, false, false}},
             Case{1, {1, 0, 1, 0, 5, false, false}},
             Case{5, {1, 0, 1, 4, 5, false, false}},
             Case{6, {1, 1, 2, 0, 5, true, true}},
             Case{25, {1, 4, 5, 4, 5, false, false}},
             Case{26, {1, 5, 5, 5, 5, true, false}},
             Case{27, {2, 0, 1, 1, 6, false, false}},
             Case{31, {2, 0, 1, 5, 6, false, false}},
             Case{32, {2, 1, 2, 0, 6, true, true}},
             Case{61, {2, 5, 6, 5, 6, false, false}},
             Case{62, {2, 6, 6, 6, 6, true, false}},
             Case{63, {-1, -1, -1, -1, -1, false, false}},
         })
        EXPECT_EQ(all(CharacterGradeHelper::GetCharacterGradeVerificationData(expected.level)), all(expected.grade))
            << expected.level;
    EXPECT_THAT(TakeFaults(), SizeIs(10));
}

TEST_F(Characters, PricesArePaidWhole)
{
    resources.WriteTable("CurrencyTable/Currencies", "ID,type\n2,Gold\n");
    resources.WriteTable("ItemTable/ItemMatTable", "ID,itemType\n7,Material\n");
    // Price 5 asks for gold in two rows, 200 in sum. The 150 gold below covers either row alone
    // but not both, so the rows must be added before comparing.
    resources.WriteTable("ConsumeTable/Prices", "ID,itemType,value_1,count\n"
                                                "5,Currency,2,100\n5,Currency,2,100\n5,Material,7,3\n");
    resources.WriteTable("PlayerActorTable/Players", "ID,unlockConsumeID\n1,404\n2,5\n");
    resources.WriteTable("PlayerUpgradeLevelTable", "ID,level,upgradeConsumeID\n1,1,5\n1,2,0\n");
    notices.characterData = {{1, {1, 1}}, {2, {2, 0}}};
    notices.gold = 150;
    notices.stackItems[7].Count = 3;
    Login();

    EXPECT_FALSE(user->CheckSpecificCharacterCanUpgrade(1));
    EXPECT_FALSE(user->CheckSpecificCharacterCanUnlock(2));
    user->UpdateGold(200);
    EXPECT_TRUE(user->CheckAnyCharacterCanUpgrade());
    EXPECT_TRUE(user->CheckAnyCharacterCanUnlock());
    // The gold still suffices; losing the material alone must block both.
    user->UpdateStackItems({{7, UserItemStackData()}});
    EXPECT_FALSE(user->CheckAnyCharacterCanUpgrade());
    EXPECT_FALSE(user->CheckAnyCharacterCanUnlock());

    user->UpdateCharacterInfo({{1, {1, 2}}, {2, {2, 1}}});
    // Drops earlier faults, so that the next check covers only the two calls after it. Character 1
    // now has upgrade price 0, and its unknown unlock price 404 must stay silent because it is
    // owned.
    TakeFaults();
    EXPECT_FALSE(user->CheckSpecificCharacterCanUpgrade(1));
    EXPECT_FALSE(user->CheckAnyCharacterCanUnlock());
    EXPECT_NO_FAULTS();
    EXPECT_FALSE(user->CheckSpecificCharacterCanUpgrade(9));
    EXPECT_THAT(TakeFaults(), SizeIs(1));
}

TEST_F(Characters, OwnersGetTheSumOfAllBonuses)
{
    resources.WriteTable("PlayerActorTable/Players", "ID,statusID\n1,bow\n2,staff\n");
    resources.WriteTable("PlayerStatusLevelTable/Levels",
                         "ID,level,ownStatusType,ownStatusValue\nbow,1,MaxHP,10\nbow,2,Defence,4\nbow,3,MaxHP,20\n"
                         "staff,1,MaxHP,5\n");
    notices.characterData = {{1, {1, 2}}, {2, {2, 1}}, {404, {404, 1}}};
    Login();
    // Each level reached adds its row: bow at level 2 gives 10 MaxHP and 4 Defence, staff 5 MaxHP.
    // Level 3 of bow does not count yet, and character 404, which has no row, adds nothing.
    EXPECT_THAT(user->GetCharacterOwnStatusTotal(),
                ElementsAre(Pair(EActorStatusType::MaxHP, 15), Pair(EActorStatusType::Defence, 4)));
    EXPECT_FALSE(user->CheckCharacterStatusMaxLevel(1));
    EXPECT_TRUE(user->CheckCharacterStatusMaxLevel(2));
}

TEST_F(Characters, TheSelectedOneComesFirstThenTheOwned)
{
    resources.WriteTable("PlayerActorTable/Players", "ID\n4\n5\n1\n2\n3\n");
    Login();
    const std::vector<UserCharacterData> characters{{5, 1}, {2, 7}, {1, 0}};
    // Owned characters follow by falling level (7, 1), then the rest by ID, whatever the table's
    // order.
    EXPECT_THAT(CharacterHelper::SortCharacterData(3, characters), ElementsAre(3, 2, 5, 1, 4));
    // A selected ID that is not in the table is left out, not put first.
    EXPECT_THAT(CharacterHelper::SortCharacterData(404, characters), ElementsAre(2, 5, 1, 3, 4));

    std::vector<UserCharacterData> others = characters;
    EXPECT_EQ(CharacterHelper::SortUserCharacterData(1, others).front().CharacterID, 1);
    // The vector is changed in place: the selected character is taken out of it.
    EXPECT_THAT(others, SizeIs(2));
}

}
