/*
 * Plays the billiards page of the event hub, from the launcher to the order with the score and the
 * reward that answers it. The fixture runs the event with one marble in hand and marks the guide
 * as done, unless a test asks for it. One press on the launcher brings the monsters and the aim, a
 * second one shoots, and WaitForScore then runs the clock until the score goes out. Answer pays or
 * refuses that score, and this decides whether the next press starts a new turn or sends the old
 * score again.
 */
#include "engine/render/Screen.h"
#include "features/events/EventHubTest.h"
#include "features/events/billiards/PinBallMonMng.h"
#include "features/events/billiards/PinBall_Ball.h"
#include "net/orders/EventOrders.h"
#include "net/orders/EventResults.h"

namespace {

using namespace Tarnwick;
using Network::OrderListen::CPlayBilliardsRewardResponse;
using Network::OrderSend::CPlayBilliardsRewardRequest;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr std::int32_t Marbles = 20012;
constexpr std::int32_t Marble = 8;
// The last step of the guide. Registered as complete, it keeps the guide out of the way of the
// other tests.
constexpr auto GuideEnd = static_cast<std::int32_t>(EContentsType::TryToBilliardsStart);

class Billiards : public EventHubTest
{
protected:
    Billiards()
    {
        Run(Marbles, Start.AddDays(12));
        // One marble is enough for several turns, since an answer given here does not lower the
        // count. A test that needs the marble gone has to update the user's currency itself.
        Own(Marble, 1);
    }

    // Hides the OpenHub of the base, to log in first and have the guide step in the local record
    // by the time the page opens.
    void OpenHub(std::int32_t guideStep = GuideEnd)
    {
        lobby.LogIn();
        lobby.Local().RegisterBilliardsGuideComplete(guideStep);
        EventHubTest::OpenHub();
    }
    template <class Component>
    Component& Part() const
    {
        return *lobby.Screen(screen).Object().GetComponentInChildren<Component>(engine::ESearch::All);
    }
    std::vector<PinBallMon*> Monsters() const
    {
        return lobby.Screen(screen).Object().GetComponentsInChildren<PinBallMon>();
    }
    void PlayTurn()
    {
        Press("btnlauncher");
        lobby.RunSeconds(1.5);
        Press("btnlauncher");
    }
    // Until the score is sent.
    void WaitForScore()
    {
        // Orders stay in the list after they are answered, so the wait goes by growth and not by a
        // fixed size. It gives the ball up to 40 seconds and then asks for exactly one new order,
        // which also catches a score sent twice.
        const std::size_t before = lobby.master.sent.size();
        for (int second = 0; second < 40 && lobby.master.sent.size() == before; ++second)
            lobby.RunSeconds(1);
        ASSERT_EQ(lobby.master.sent.size(), before + 1);
    }
    void Answer(EOrderResponse code)
    {
        auto answer = Network::NewResult<CPlayBilliardsRewardResponse>(code);
        // A refusal carries no reward; a success pays 700 gold.
        if (code == EOrderResponse::Success)
            answer->RewardList = {Currency(Gold, 700)};
        lobby.master.Answer(answer);
        lobby.RunSeconds(0.5);
    }
};

TEST_F(Billiards, TheBallFliesAlikeInEveryWindowAndShrinksAtEachBump)
{
    for (const engine::Vector2 window : {engine::Vector2{720, 1280}, {720, 960}, {1280, 720}}) {
        engine::Screen::SetWindow(window);
        // Holds for the first window alone, so the hub is opened once and the other two windows
        // resize a page that is already open.
        if (window.y == 1280)
            OpenHub();
        lobby.RunFrames(3);
        // Without the floor and the holes the ball has nothing to meet but the parts that remain,
        // and its bumps can be counted.
        for (const char* part : {"Floor", "m_holes"})
            PartOf(lobby.Screen(screen).Object(), part).SetActive(false);
        auto& ball = Part<PinBall_Ball>();
        ball.SetConfig({.BulletColliderRadius = 20, .BulletBounciness = 1});
        ball.Reset();
        const engine::Transform& place = ball.GetTransform();
        // The start is given in the units of the parent and turned into a world position, so it is
        // the same spot on the table however the window scales the page.
        const engine::Vector3 start = place.Parent()->PointToWorld({0, -170, 0});
        ball.OnShooting(start, {0, 4000});
        // The frames are kept much shorter than one move of the ball, so the loop ends right after
        // the first move and its length can be measured.
        while (place.LocalPosition().y < -169)
            lobby.RunFrame(0.004);
        // From -170 to -90 is 80 units, which is 0.02 s at a speed of 4000. The same length in all
        // three windows shows that the speed is counted in units of the table and not in pixels.
        EXPECT_NEAR(place.LocalPosition().y, -90, 0.5);

        std::vector<float> sizes;
        // Ends when the ball goes out of play, or after 600 frames if it never does, and then the
        // expectation below fails.
        for (int frame = 0; frame < 600 && ball.Object().IsActive(); ++frame) {
            lobby.RunFrames();
            // Notes a size when it differs from the last one noted. The test for an empty list
            // comes first, because back() must not be called on one.
            if (const float size = place.LocalScale().x; sizes.empty() || sizes.back() != size)
                sizes.push_back(size);
        }
        EXPECT_FALSE(ball.Object().IsActive());
        // Each bump takes a tenth off, from 1.0 down to 0.5, and no smaller size is seen before
        // the ball goes out. The comparison allows for rounding, as tenths are not exact in a
        // float.
        EXPECT_THAT(sizes, testing::Pointwise(testing::FloatEq(), {1.0f, 0.9f, 0.8f, 0.7f, 0.6f, 0.5f}));
    }
}

TEST_F(Billiards, ARefusedScoreIsSentAgainAndAPaidOneNeverTwice)
{
    OpenHub();
    Look(screen, "billiards");
    Press("btnlauncher");
    lobby.RunSeconds(1);
    Look(screen, "billiards-aims");
    EXPECT_EQ(Monsters().size(), 5u);
    Press("btnlauncher");
    lobby.RunSeconds(0.4);
    lobby.TakePicture(PictureOf(screen, "billiards-rolls"));
    EXPECT_TRUE(lobby.IsOpen(EUIType::BlockUI));
    WaitForScore();
    // The score depends on the ball's way, so it is read from the order and not written down here;
    // all later checks compare with it.
    const std::int32_t score = lobby.master.Sent<CPlayBilliardsRewardRequest>().Score;
    EXPECT_EQ(Shown("TxtScore"), std::to_string(score));

    Answer(EOrderResponse::UNDEFINED);
    Look(screen, "billiards-refused");
    EXPECT_FALSE(lobby.IsOpen(EUIType::BlockUI));
    // After a refusal the launcher starts no new turn: the second order carries the same score,
    // and the monsters and the ball are left out of it.
    Press("btnlauncher");
    EXPECT_EQ(lobby.master.sent.size(), 2u);
    EXPECT_EQ(lobby.master.Sent<CPlayBilliardsRewardRequest>().Score, score);

    // Takes the marble away before the paid answer comes in, so that the press at the end of the
    // test finds none left.
    UserItemCurrencyData none;
    none.CurrencyID = Marble;
    lobby.User().UpdateResetCurrency({{Marble, none}});
    Answer(EOrderResponse::Success);
    ASSERT_TRUE(lobby.IsOpen(EUIType::ItemResultGridUI));
    EXPECT_EQ(Shown("TxtScore"), std::to_string(score));
    lobby.RunSeconds(2);
    lobby.PressBackKey();
    lobby.RunSeconds(0.5);
    // Closing the reward ends the turn: the score goes back to 0 and the monsters leave.
    EXPECT_EQ(Shown("TxtScore"), "0");
    EXPECT_THAT(Monsters(), IsEmpty());

    // Clears away an older toast, so that the one read below belongs to this press.
    lobby.TakeToast();
    Press("btnlauncher");
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[UI_MINIGAME_TICKET_NEED_TEXT]"));
    EXPECT_EQ(lobby.master.sent.size(), 2u);
}

// The first group of monsters comes for two turns, the next one for one; a refusal does not count.
TEST_F(Billiards, GroupsOfMonstersTakeTurnsAndLeavingVoidsOne)
{
    OpenHub();
    std::vector<std::size_t> monsters;
    for (int turn = 0; turn < 4; ++turn) {
        Press("btnlauncher"); // and it shoots by itself
        lobby.RunSeconds(0.5);
        monsters.push_back(Monsters().size());
        WaitForScore();
        // The first turn is refused once and sent again. The success further down then settles
        // that same turn, and the list gets one entry for it, not two.
        if (turn == 0) {
            Answer(EOrderResponse::UNDEFINED);
            Press("btnlauncher");
        }
        // The fourth score is left without an answer, so that the page can be left while it is
        // still under way.
        if (turn == 3)
            break;
        Answer(EOrderResponse::Success);
        lobby.RunSeconds(2);
        lobby.PressBackKey();
        lobby.RunSeconds(0.5);
    }
    // Five monsters stand for the first two turns and seven for the third; the fourth brings the
    // first group back. Had the refusal counted as a turn, the seven would have come one turn
    // sooner.
    EXPECT_THAT(monsters, ElementsAre(5, 5, 7, 5));

    lobby->TryEnterSubUI(LobbySubUI::Stage);
    // Leaving has to lift the block that lies over the screen while a turn is under way.
    EXPECT_FALSE(lobby.IsOpen(EUIType::BlockUI));
    lobby->Get<EventHubLobby>().OnOpenLobbyEventUI(1);
    lobby.RunSeconds(0.5);
    Answer(EOrderResponse::Success); // too late for its turn: it is only shown
    EXPECT_TRUE(lobby.IsOpen(EUIType::ItemResultGridUI));
    EXPECT_EQ(Shown("TxtState"), lobby.Text("[UI_MINIGAME_START_BUTTON_TEXT]"));
}

TEST_F(Billiards, TheGuideLeadsToTheFirstTurn)
{
    OpenHub(0);
    for (std::int32_t step = 130; step <= GuideEnd; ++step) {
        lobby.RunSeconds(0.5);
        lobby.TakePicture(PictureOf(screen, "billiards-guide-" + std::to_string(step)));
        // The record is one behind the step on the screen. It reads 129 at the first picture,
        // although 0 was registered, and goes up by one with each press.
        EXPECT_EQ(lobby.Local().GetBilliardsGuideComplete(), step - 1);
        Press("btnGuide");
    }
    EXPECT_FALSE(IsShown(lobby.Screen(screen).Object(), "btnGuide"));
    lobby.RunFrames(2);
    // The last press of the guide also starts the turn, as the monsters come without another press
    // on the launcher.
    EXPECT_THAT(Monsters(), testing::Not(IsEmpty()));
}

}
