/*
 * Checks how newly unlocked contents are announced, how locked ones are explained, and how marks
 * reach their buttons. The fixture changes the shipped unlock table before it starts the lobby, so
 * the tests know rows with every property they need. A notice opens, a tap sends its icon to the
 * registered cell, and after the flight the server is told that the row was seen. The recorded
 * server calls show which notices ended, and in what order.
 */
#include "lobby/rewards/RewardFixture.h"
#include "services/store/ILocalDB.h"
#include "user/rules/CommonDefine.h"

namespace {

using namespace Tarnwick;
using Ostrafell::Wirestead::NetworkCommon::EServerGroupType;
using testing::ElementsAre;
using testing::IsEmpty;

class Unlocks : public RewardFixture
{
protected:
    static constexpr EUIType Notice = EUIType::ContentsUnlockUI;
    static constexpr std::int32_t Core = 4, HardMode = 5, Merge = 90, Unannounced = 91; // rows

    Unlocks()
    {
        // The table is taken over first and its cells are changed afterwards, all before Start.
        lobby.content.TakeShippedTable("ContentsUnlockTable");
        constexpr std::size_t MergeRow = 10;
        // Turns this row into ID 90, with one condition for normal play and another for review.
        lobby.content.SetCells("ContentsUnlockTable", MergeRow,
                               {{"ID", "90"},
                                {"conditionType", "FirstPlayDungeonID"},
                                {"value", "1"},
                                {"reviewConditionType", "PlayDungeonCount"},
                                {"reviewValue", "7"}});
        // A copy of another row under ID 91, except that it is not to be announced.
        lobby.content.AddRowLike("ContentsUnlockTable", 3,
                                 {{"ID", "91"}, {"contentsType", "Inventory"}, {"isNoticeUnlock", "False"}});
        lobby.Start();
    }

    engine::Vector3 IconPosition() const { return Part(Notice, "m_compTransporter").GetTransform().Position(); }
};

TEST_F(Unlocks, TheIconFliesToItsButtonAndThenTheNoticeIsSeen)
{
    lobby->RegisterContentsGuidsCellData(EContentsType::Equip, CellAt(200, 60));
    lobby->RegisterContentsGuidsCellData(EContentsType::Equip, CellAt(500, 500)); // the first stays
    // Of the three only row 90 gets a notice: 91 is not announced and 999 is in no row. The single
    // server call at the end confirms it.
    lobby->NoticeUnlock({Unannounced, 999, Merge});
    lobby.RunSeconds(0.8);
    // Comes while the notice is still opening and must not start the flight.
    TapBeside();
    lobby.RunSeconds(0.3);
    ASSERT_TRUE(Part(Notice, "m_goPopup").IsActive()) << "a tap during the opening";
    Check(Notice, "notice");

    TapBeside();
    const engine::Vector3 start = IconPosition();
    lobby.RunSeconds(0.25);
    // The target lies at y = 60, so the icon first moves away from it.
    EXPECT_GT(IconPosition().y, start.y + 80) << "it winds up";
    Check(Notice, "flight");
    // Nothing is reported during the flight, only after the landing.
    EXPECT_THAT(lobby.master.calls, IsEmpty());
    lobby.RunSeconds(1.5);
    EXPECT_LE(Distance(IconPosition(), {200, 60, 0}), 1);
    EXPECT_FALSE(lobby.IsOpen(Notice));
    EXPECT_THAT(lobby.master.TakeCalls(), ElementsAre("NoticeCompleteViewUnlockContents 90"));
}

TEST_F(Unlocks, AFlightThatWasCutShortDoesNotEndTheNextNotice)
{
    // Only Core gets a cell. HardMode has none, so its notice has nowhere to fly.
    lobby->RegisterContentsGuidsCellData(EContentsType::Core, CellAt(500, 60));
    for (const bool byKey : {false, true}) {
        lobby->NoticeUnlock({Core, HardMode});
        lobby.RunSeconds(1.1);
        TapBeside();
        // The second input, during the flight, ends it early and opens the notice for HardMode.
        byKey ? lobby.PressBackKey() : TapBeside();
        // Long enough for the broken-off flight to have landed. Had its end still counted, the
        // second notice would be closed and row 5 reported too.
        lobby.RunSeconds(5);
        EXPECT_THAT(lobby.master.TakeCalls(), ElementsAre("NoticeCompleteViewUnlockContents 4"));

        TapBeside(); // these contents have no cell
        // Without a cell the tap closes the notice at once, and it is still reported as seen.
        EXPECT_FALSE(lobby.IsOpen(Notice));
        EXPECT_THAT(lobby.master.TakeCalls(), ElementsAre("NoticeCompleteViewUnlockContents 5"));
    }
}

TEST_F(Unlocks, ALockIsExplainedByItsConditionWhichDiffersInReview)
{
    // Asks for the lock's explanation and takes the toast away, so the next answer cannot be an
    // old one.
    const auto toastOf = [this](LobbySubUI subUI) {
        lobby->NoticeLockSubUI(subUI);
        return lobby.TakeToast();
    };
    EXPECT_EQ(toastOf(LobbySubUI::Core), "Clear main stage 3-2 to unlock.");
    EXPECT_EQ(toastOf(LobbySubUI::HardMode), "Clear main stage 4-1 to unlock.");
    EXPECT_EQ(toastOf(LobbySubUI::InvenMerge), "") << "its stage has no row";
    EXPECT_EQ(toastOf(LobbySubUI::PinBall), "");
    EXPECT_NE(toastOf(LobbySubUI::Cheat), "");

    CommonDefine::SetServerGroup(EServerGroupType::Review);
    // In review the second condition of row 90 counts, with its value 7.
    EXPECT_EQ(toastOf(LobbySubUI::InvenMerge), "Unlocks after 7 battle(s).");
    lobby->NoticeUnlock({Merge});
    // In review an unlock opens no notice at all.
    EXPECT_FALSE(lobby.IsOpen(Notice));
}

TEST_F(Unlocks, AMarkWaitsForItsCell)
{
    std::vector<bool> marks;
    const CellContentsData cell{.SwitchExperienceGuide = [&marks](bool on) { marks.push_back(on); }};
    // Core has no cell yet, so neither this nor the stored entry below can switch a mark.
    lobby->NoticeRegisterExperienceGuide(EContentsType::Core);
    lobby.Local().RegisterUnlockExperience(EContentsType::Core);
    // The cells for Shop and Attendance have no mark waiting, so they are not switched either.
    lobby->RegisterContentsGuidsCellData(EContentsType::Shop, cell);
    lobby->RegisterContentsJoinCellData(EContentJoinType::Attendance, cell);
    EXPECT_THAT(marks, IsEmpty());

    // The waiting mark is switched on as soon as the cell arrives, and only once although it was
    // registered in two ways.
    lobby->RegisterContentsGuidsCellData(EContentsType::Core, cell);
    lobby->NoticeUnRegisterExperienceGuide(EContentsType::Core);
    lobby.Local().RegisterContentsJoin(EContentJoinType::Attendance);
    // Registering the cell again picks up the stored entry and gives the last true.
    lobby->RegisterContentsJoinCellData(EContentJoinType::Attendance, cell);
    EXPECT_THAT(marks, ElementsAre(true, false, true));
}

}
