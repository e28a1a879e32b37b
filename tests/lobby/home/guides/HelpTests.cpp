/*
 * Checks the help popup: its pages, their order and their titles, and which topic is reported as
 * visited. Several topics may be asked for at once; the popup shows one page at a time and moves
 * on when that page is left. One test walks through the lobby's topics in two languages, the other
 * mixes good rows with faulty ones.
 */
#include "engine/ui/CheckScreen.h"
#include "lobby/core/controller/LobbyTest.h"
#include "lobby/home/guides/HelpLobby.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "support/ScreenParts.h"

using namespace Tarnwick;
using testing::IsEmpty;

namespace {

class Help : public LobbyTest
{
protected:
    static constexpr EUIType Popup = EUIType::HelpCenterPopupUI;

    engine::SceneObject& View() const { return lobby.Screen(Popup).Object(); }
    std::vector<engine::SceneObject*> Pages() const { return PartOf(View(), "m_contentsRoot").Children(); }
};

TEST_F(Help, EveryTopicOfTheLobbyHasItsOwnPage)
{
    using enum EHelpCenter;
    lobby.Start();
    for (const ELaunguageType language : {ELaunguageType::EN, ELaunguageType::KR}) {
        ResourceHandler::Instance()->Text().SetLocale(language);
        // All five are asked for before the first is read, so they have to wait their turn.
        for (const EHelpCenter topic : {Patrol, EventDungeon, GoldRush, Defence, CandyDrop})
            lobby->Get<HelpLobby>().TryHelpCenterOpen(topic);
        std::set<std::string> titles;
        for (int page = 0; lobby.IsOpen(Popup); ++page) {
            lobby.RunFrames();
            // A title seen before stops the test, which also ends the loop should the popup never
            // close.
            ASSERT_TRUE(titles.insert(TextOf(View(), "m_textTitle")).second);
            EXPECT_EQ(std::ranges::count_if(Pages(), &engine::SceneObject::IsActive), 1);
            EXPECT_THAT(engine::CheckScreen(View()), IsEmpty());
            // Even pages are left by one button and odd ones by the other, as both must lead to
            // the next page.
            lobby.Tap(Popup, page % 2 == 0 ? "m_btnContinue" : "m_btnClose");
        }
        EXPECT_EQ(titles.size(), 5u);
        // Still five in the second language, so the pages are used again and not built twice.
        EXPECT_EQ(Pages().size(), 5u); // made once
    }
}

TEST_F(Help, OnlyTheTopicOfEquipmentCountsAsAVisitAndFaultyPagesArePassedOver)
{
    lobby.content.AddRow("HelpCenterTable/HelpCenter",
                         {{"ID", "1"}, {"type", "Equip"}, {"templateName", "HelpPage_Patrol"}});
    lobby.content.AddRow("HelpCenterTable/Shop", {{"ID", "99"}, {"type", "None"}}); // no other topics
    lobby.content.AddRow(
        "QuestTable/Quests",
        {{"ID", "7"}, {"questType", "Guide"}, {"conditionType", "ContentsJoin"}, {"conditionValue", "1"}});
    // The user's guide quest waits for a visit with the value 1, so a counted visit has something
    // to be sent for.
    lobby.notices.quest.guideQuest = UserEachQuestData::VirtualInit(7);
    lobby.content.AddRow("HelpCenterTable/HelpCenter", {{"ID", "2"}, {"type", "Merge"}, {"templateName", "Lost"}});
    lobby.Start();
    // This call asks by row ID, and its page sends nothing. Of the three topics behind it, Core
    // has no row and Merge names a missing template. Closing the first page passes over both, with
    // their faults logged, and Equip opens and sends the single message.
    lobby->Get<HelpLobby>().TryHelpCenterOpen(1);
    lobby->Get<HelpLobby>().TryHelpCenterOpen(EHelpCenter::Core);
    lobby->Get<HelpLobby>().TryHelpCenterOpen(EHelpCenter::Merge);
    lobby->Get<HelpLobby>().TryHelpCenterOpen(EHelpCenter::Equip);
    EXPECT_THAT(lobby.master.sent, IsEmpty());

    lobby.PressBackKey();
    EXPECT_THAT(TakeFaults("Core"), testing::SizeIs(1));
    EXPECT_THAT(TakeFaults("Lost"), testing::Not(IsEmpty()));
    EXPECT_TRUE(lobby.IsOpen(Popup));
    EXPECT_THAT(lobby.master.sent, testing::SizeIs(1));
}

}
