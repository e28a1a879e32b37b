/*
 * Plays the lucky draw of the event hub, with single tiles, the popup for several draws and a long
 * draw that runs over more than one board. A tapped tile turns first, its order goes out a little
 * later, and the reward is told after the answer and a short show. The server counts the draws and
 * boards, while the places of the open tiles are kept in the local record, which Board reads. A
 * long draw is split wherever a board fills up, and the client asks for the rest by itself until
 * none remain or the lanterns run out.
 */
#include "features/events/EventHubTest.h"
#include "features/events/luckydraw/EventLuckyDrawDrawingSlot.h"
#include "features/events/luckydraw/LuckyDrawLobby.h"
#include "lobby/rewards/OpenResultSlotUI.h"
#include "net/orders/EventOrders.h"
#include "net/orders/EventResults.h"

#include <numeric>

namespace {

using namespace Tarnwick;
using Network::OrderListen::CEventGameProgressRewardResponse;
using Network::OrderListen::CPlayLuckyDrawResponse;
using Network::OrderSend::CEventGameProgressRewardRequest;
using Network::OrderSend::CPlayLuckyDrawRequest;
using testing::ElementsAre;
using testing::ElementsAreArray;
using testing::IsEmpty;

constexpr std::int32_t Lanterns = 20006;
constexpr std::int32_t Wishes = 6;
constexpr std::int32_t Lantern = 6;
constexpr std::int32_t Gem = 3;

class LuckyDraw : public EventHubTest
{
protected:
    LuckyDraw()
    {
        Run(Lanterns, Start.AddDays(12));
        lobby.notices.pointStepData[Wishes] = {.PointID = Wishes, .NowValue = 22};
        Own(Lantern, 40);
    }

    // A board with that many open tiles.
    void OpenHub(std::int32_t drawCount)
    {
        // The board has to be in the notices before the base opens the hub. It is the fourth one,
        // which the answers below count on from.
        lobby.notices.eventLuckyDrawData[Lanterns] = {.eventID = Lanterns, .drawCount = drawCount, .gameCount = 4};
        EventHubTest::OpenHub();
        lobby.RunSeconds(0.5);
    }
    // Finds the tile anew at each call, so it can be used after the page was left and opened
    // again.
    UI::EventLuckyDrawDrawingSlot& Tile(std::size_t place)
    {
        return *lobby.Screen(screen).Object().GetComponentsInChildren<UI::EventLuckyDrawDrawingSlot>().at(place);
    }
    void Tap(std::size_t place) { lobby.player.Tap(Tile(place).Object()); }
    std::vector<std::int32_t> Board() const
    {
        // Sorted, because the test cares which tiles are open and not in what order they were
        // opened.
        const auto places = lobby.Local().GetEventLuckyDrawLocalData(Lanterns).NowLocation;
        std::vector<std::int32_t> sorted(places.begin(), places.end());
        std::ranges::sort(sorted);
        return sorted;
    }
    static std::vector<std::int32_t> First(std::size_t count)
    {
        std::vector<std::int32_t> places(count);
        std::iota(places.begin(), places.end(), 0);
        return places;
    }
    const CPlayLuckyDrawRequest& Sent() const { return lobby.master.Sent<CPlayLuckyDrawRequest>(); }
    // The arguments are the rewards in this answer, the draws still owed, the tiles open on the
    // board afterwards and the number of that board.
    void Answer(std::int32_t draws, std::int32_t remain, std::int32_t onBoard, std::int32_t game)
    {
        auto answer = Network::NewResult<CPlayLuckyDrawResponse>(EOrderResponse::Success);
        answer->EventID = Lanterns;
        answer->RemainDrawCount = remain;
        answer->GamePerDrawCount = onBoard;
        answer->GameCount = game;
        // The first draw and every third one after it is a marked one that gives gems; the others
        // give gold. Five draws make two of gems and three of gold.
        for (std::int32_t draw = 0; draw < draws; ++draw)
            answer->RewardItemInfoList.push_back({draw % 3 == 0, {Currency(draw % 3 == 0 ? Gem : Gold, 60)}});
        lobby.master.Answer(answer);
    }
};

TEST_F(LuckyDraw, ATouchedTileTurnsThenSparklesAndOnlyThenTellsWhatItIs)
{
    OpenHub(3);
    Look(screen, "lucky-draw");
    // With three draws made and no places on record, tiles 0 to 2 count as open, so tile 1 brings
    // a toast.
    Tap(1);
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[UI_EVENT_LUCKYDRAW_NOT_OPEN_TEXT]"));
    Tap(9);
    // After 0.2 s the tile is still turning: the screen is blocked, but the order has not left
    // yet. It has by 0.7 s.
    lobby.RunSeconds(0.2);
    EXPECT_TRUE(lobby.IsOpen(EUIType::BlockUI));
    EXPECT_THAT(lobby.master.sent, IsEmpty());
    lobby.RunSeconds(0.5);
    EXPECT_EQ(Sent().DrawCount, 1);

    Answer(1, 0, 4, 4);
    // At 0.7 s after the answer the tile sparkles and the reward is still held back; one second
    // later it is told and the block is lifted.
    lobby.RunSeconds(0.7);
    Look(screen, "lucky-draw-sparkles");
    EXPECT_FALSE(lobby.IsOpen(EUIType::ItemResultGridUI));
    lobby.RunSeconds(1);
    EXPECT_TRUE(lobby.IsOpen(EUIType::ItemResultGridUI));
    EXPECT_FALSE(lobby.IsOpen(EUIType::BlockUI));
    // The tapped tile has joined the three that were open from the start, which makes the four
    // that the answer reported.
    EXPECT_THAT(Board(), ElementsAre(0, 1, 2, 9));
}

TEST_F(LuckyDraw, LeavingCostsNothing)
{
    OpenHub(0);
    Tap(5);
    lobby.RunSeconds(0.2);
    lobby.PressBackKey(); // before it is sent: nothing is drawn
    // Waits well past the moment at which the order would have left, to show that the back key
    // called it off.
    lobby.RunSeconds(1);
    EXPECT_THAT(lobby.master.sent, IsEmpty());
    EXPECT_FALSE(lobby.IsOpen(EUIType::BlockUI));

    lobby->Get<EventHubLobby>().OnOpenLobbyEventUI(1);
    lobby.RunSeconds(0.5);
    // The tile was never drawn, so it lies covered when the page comes back.
    EXPECT_FALSE(Tile(5).IsOpen());
    Tap(5);
    lobby.RunSeconds(0.7);
    Answer(1, 0, 1, 4);
    lobby.RunSeconds(0.2);
    lobby.PressBackKey(); // in the middle of the show: the reward is told at once
    lobby.RunFrames(3);
    EXPECT_TRUE(lobby.IsOpen(EUIType::ItemResultGridUI));
    EXPECT_FALSE(lobby.IsOpen(EUIType::BlockUI));
}

TEST_F(LuckyDraw, ARefusedTileIsCoveredAgain)
{
    OpenHub(0);
    Tap(5);
    lobby.RunSeconds(0.7);
    // The tile turns before the server has agreed, so a refusal has to cover it again.
    EXPECT_TRUE(Tile(5).IsOpen());
    lobby.master.Answer(Network::NewResult<CPlayLuckyDrawResponse>(EOrderResponse::EVENT_NOT_PROGRESS_STATE));
    lobby.RunFrames(2);
    EXPECT_EQ(lobby.TakeToast(), "That event is not running.");
    EXPECT_FALSE(Tile(5).IsOpen());
    Tap(5);
    lobby.RunSeconds(0.7);
    // The second order shows that the refused tile can be tapped anew.
    EXPECT_EQ(lobby.master.sent.size(), 2u);
}

TEST_F(LuckyDraw, ThePopupAsksHowMany)
{
    lobby.content.TakeShippedTable("ConsumeTable/Events");
    // Sets the price to 3 lanterns a draw, so the 22 below pay for 7 draws and leave one lantern
    // over.
    lobby.content.SetCells("ConsumeTable/Events", 2, {{"ID", "20061"}, {"count", "3"}});
    Own(Lantern, 22);
    OpenHub(0);
    Press("m_btnMultiple");
    // From here on the names are looked up in the popup and no longer on the page of the event.
    screen = EUIType::UseMultipleItemPopupUI;
    lobby.RunFrames(2);
    Look(screen, "lanterns");
    EXPECT_EQ(Shown("m_textButtonCount"), "3/22");
    // The count stands at 1 already and does not go below it.
    Press("m_btnMinusOne");
    EXPECT_EQ(Shown("m_textUseCount"), "1");
    Press("m_btnToMaximum");
    // At the maximum one more changes nothing: 7 draws cost 21 of the 22 lanterns, and an eighth
    // would need 24.
    Press("m_btnPlusOne");
    EXPECT_EQ(Shown("m_textUseCount"), "7");
    EXPECT_EQ(Shown("m_textButtonCount"), "21/22");
    Press("m_btnUse");
    // The order counts draws, not the 21 lanterns that they cost.
    EXPECT_EQ(Sent().DrawCount, 7);
}

class LongDraw : public LuckyDraw
{
protected:
    LongDraw()
    {
        lobby.content.TakeShippedTable("EventLuckyDrawTable");
        // Six to a side makes the board of 36 tiles that the numbers below rest on.
        lobby.content.SetCells("EventLuckyDrawTable", 0, {{"size", "6"}});
    }

    // 30 draws on a board of 36 with 5 tiles left: the server makes 5, and the rest are asked for anew.
    void Draw()
    {
        OpenHub(31);
        lobby->Get<LuckyDrawLobby>().TryPlayLuckyDrawMultiple(Lanterns, 30);
        EXPECT_EQ(Sent().DrawCount, 30);
        // The fifth draw fills the board, so the answer already speaks of board 5 with no tile
        // open on it, and of 25 draws still owed.
        Answer(5, 25, 0, 5);
        // The client has sent the rest by itself, as a part of the same draw.
        EXPECT_EQ(Sent().DrawCount, 25);
        lobby.RunSeconds(2);
        screen = EUIType::MultipleOpenResultUI;
        ASSERT_TRUE(lobby.IsOpen(screen));
        // While the second order is out, the back key must not close the popup.
        lobby.PressBackKey();
        EXPECT_TRUE(lobby.IsOpen(screen));
    }
    std::int32_t Entries()
    {
        return lobby.Screen(screen).Object().GetComponentInChildren<UI::MultipleOpenResultListUI>()->Count();
    }
    void ExpectClosable()
    {
        // Waits for the totals, which show that the draw is over; after that the back key closes
        // the popup.
        lobby.RunSeconds(2);
        EXPECT_TRUE(IsShown(lobby.Screen(screen).Object(), "m_totalRewardRectPopup"));
        lobby.PressBackKey();
        EXPECT_FALSE(lobby.IsOpen(screen));
    }
};

TEST_F(LongDraw, GoesOnWithTheNextBoardInOnePopup)
{
    Draw();
    // All of the remaining 25 fit on the new board, so nothing is owed any more.
    Answer(25, 0, 25, 5);
    lobby.RunSeconds(0.5);
    Look(screen, "draws");
    lobby.RunSeconds(4);
    Look(screen, "totals");
    // The 5 draws of the old board and the 25 of the new one stand in one list.
    EXPECT_EQ(Entries(), 30);
    // Tiles opened by a multiple draw fill the board from place 0 on, here 0 to 24.
    EXPECT_THAT(Board(), ElementsAreArray(First(25)));
    ExpectClosable();
}

TEST_F(LongDraw, ThatBreaksOffShowsWhatItHasGiven)
{
    Draw();
    lobby.master.DropOrders(); // no answer comes, and the player gives up
    // What the first answer gave is kept, and the popup can be closed although 25 draws were never
    // made.
    EXPECT_EQ(Entries(), 5);
    ExpectClosable();
    // The old board was full and gave way to a new one, on which nothing was drawn.
    EXPECT_THAT(Board(), IsEmpty());
}

TEST_F(LongDraw, EndsWhenTheLanternsDo)
{
    OpenHub(31);
    lobby->Get<LuckyDrawLobby>().TryPlayLuckyDrawMultiple(Lanterns, 30);
    // The lanterns go before the first answer comes in. Its 25 owed draws then bring a toast, and
    // the popup closes with what was given.
    lobby.User().UpdateResetCurrency({{Lantern, {}}});
    Answer(5, 25, 0, 5);
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]"));
    screen = EUIType::MultipleOpenResultUI;
    lobby.RunSeconds(2);
    ExpectClosable();
    EXPECT_THAT(Board(), IsEmpty());
}

TEST_F(LuckyDraw, WishesBringRewards)
{
    OpenHub(0);
    Press("m_btnStepSlot");
    EXPECT_EQ(lobby.master.Sent<CEventGameProgressRewardRequest>().PointID, Wishes);
    auto answer = Network::NewResult<CEventGameProgressRewardResponse>(EOrderResponse::Success);
    answer->PointID = Wishes;
    answer->ResultItems = {Currency(Gold, 5)};
    // The step is marked as rewarded before the answer arrives, and the value stays at 22. The
    // button is therefore gone once the reward is closed.
    lobby.User().UpdatePointStep({{Wishes, {.PointID = Wishes, .NowValue = 22, .RewardedStep = 1}}});
    lobby.master.Answer(answer);
    lobby.RunSeconds(1);
    EXPECT_TRUE(lobby.IsOpen(EUIType::ItemResultGridUI));
    lobby.PressBackKey();
    lobby.RunFrames(2);
    EXPECT_FALSE(IsShown(lobby.Screen(screen).Object(), "m_btnStepSlot"));
}

}
