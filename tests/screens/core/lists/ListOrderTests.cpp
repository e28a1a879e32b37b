/*
 * Checks two pure orderings behind the lists: how categories of items are dealt into lines of
 * cells, and how quests are sorted. The grid cases are compared as short strings with one mark per
 * cell, while the quest case first builds a small quest table to sort against.
 */
#include "screens/core/lists/GridUtil.h"
#include "screens/core/lists/QuestOrder.h"
#include "support/ManualClock.h"
#include "support/game/GameResources.h"

#include <gmock/gmock.h>

namespace {

using namespace Tarnwick;
using namespace Tarnwick::UI;

// An item by its number, a filler as a dot, a header by its category's letter.
std::string Picture(std::vector<GridUtil::Category> categories, int cellsPerLine)
{
    std::string picture;
    for (const GridUtil::Cell& cell : GridUtil::Flatten(categories, cellsPerLine)) {
        if (cell.kind == GridUtil::ECellKind::Item)
            picture += std::to_string(cell.item);
        else
            picture += cell.kind == GridUtil::ECellKind::Filler ? '.' : static_cast<char>('A' + cell.category);
    }
    return picture;
}

TEST(GridUtil, DealsCategoriesIntoWholeLines)
{
    // Four items leave two fillers in the second line, the header takes a full line of three, and
    // item numbers start again at 0 in the second category.
    EXPECT_EQ(Picture({{4, false}, {2, true}}, 3), "0123..BBB01.");
    // Full lines need no filler, and an empty category still shows its header.
    EXPECT_EQ(Picture({{3, false}, {0, true}}, 3), "012BBB");
    EXPECT_EQ(Picture({{3, true}, {3, true}}, 1), "A012B012");
    // Zero cells per line counts as one.
    EXPECT_EQ(Picture({{2, true}}, 0), "A01");

    EXPECT_EQ(GridUtil::LineCount(0, 4), 0);
    EXPECT_EQ(GridUtil::LineCount(4, 4), 1);
    EXPECT_EQ(GridUtil::LineCount(5, 4), 2);
    EXPECT_EQ(GridUtil::LineCount(5, 0), 5);
}

TEST(QuestOrder, PutsWhatHasReachedItsGoalFirstWhateverItsStateSays)
{
    const ManualClock clock;
    GameResources resources;
    resources.WriteTable("QuestTable/Quests", "ID,step,goalCount\n1,1,5\n2,1,5\n3,1,5\n4,1,5\n6,1,5\n");
    resources.Assemble();
    using enum EQuestEachState;
    // Quest 2 leads with 5 of 5, though still proceeding; quest 3 claims to be rewardable at 4 of
    // 5 and stays behind. Quest 5 has no table row, so its 9 reaches no goal, and the complete
    // quest 1 goes last.
    std::vector<UserEachQuestData> quests{{1, 1, 5, complete},   {6, 1, 0, proceeding}, {2, 1, 5, proceeding},
                                          {3, 1, 4, rewardable}, {5, 1, 9, proceeding}, {4, 1, 0, none}};
    SortQuests(quests);
    std::vector<int> order;
    for (const UserEachQuestData& quest : quests)
        order.push_back(quest.questId);
    EXPECT_THAT(order, testing::ElementsAre(2, 4, 6, 5, 3, 1));
}

}
