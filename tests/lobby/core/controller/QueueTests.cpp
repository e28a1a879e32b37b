#include "kit/core/Well512.h"
#include "lobby/core/SelectPopups.h"
#include "lobby/core/controller/LobbyTest.h"
#include "lobby/system/DelayVoidPopupUI.h"
#include "resources/ResourceHandler.h"
#include "screens/popups/TooltipPopupOrder.h"

namespace {

using namespace Tarnwick;
using enum UIManager::EUIType;

class Queue : public LobbyTest
{
protected:
    static constexpr EUIType Notice = NoticePopupUI;
    static constexpr EUIType Attendance = DailyAttendanceUI;
    static constexpr EUIType Reward = SubscriptionResultUI;

    Queue()
    {
        lobby.standIns = {Notice, Attendance, Reward, QuestUI, SettingPopupUI, LobbyInvenUI};
        lobby.Start();
    }

    void Register(std::initializer_list<EUIType> types)
    {
        for (const EUIType type : types)
            lobby->RegisterOpenQueueingUI(type, AnyModel());
    }
};

TEST_F(Queue, GoesOnInTheFrameAfterAttendanceHoweverThatCloses)
{
    // Closing by OnClose and closing by the escape check must lead to the same result, so the
    // whole round is run once for each.
    const std::function<void()> closings[] = {[this] { lobby->OnClose(Attendance); },
                                              [this] { lobby->TryCheckEscape(); }};
    for (const auto& closeAttendance : closings) {
        const int before = lobby.StandIn(Attendance).openings;
        Register({Notice, Attendance, Reward, Attendance});
        EXPECT_FALSE(lobby.IsOpen(Attendance));
        lobby->OnClose(Notice);
        lobby.RunFrames(3);
        EXPECT_TRUE(lobby.IsOpen(Attendance));
        EXPECT_FALSE(lobby.IsOpen(Reward));

        closeAttendance();
        EXPECT_FALSE(lobby.IsOpen(Attendance));
        // The closing call itself must not open the next popup; that is left to the following
        // frame.
        EXPECT_FALSE(lobby.IsOpen(Reward));
        lobby.RunFrames();
        EXPECT_TRUE(lobby.IsOpen(Reward));
        lobby->OnClose(Reward);
        lobby.RunFrames();
        // Attendance was registered twice in this round but may open only once, so the count grows
        // by one and not by two.
        EXPECT_EQ(lobby.StandIn(Attendance).openings, before + 1);
    }
}

TEST_F(Queue, PopupsOpenAboveAnAttendanceThatFoundItEmpty)
{
    // With nothing queued, attendance opens at once and does not hold up what is registered after
    // it. In the test above it came out of the queue and Reward had to wait for it to close.
    Register({Attendance, Reward, Notice});
    EXPECT_TRUE(lobby.IsOpen(Reward));
    lobby.PressBackKey();
    EXPECT_TRUE(lobby.IsOpen(Notice));
    EXPECT_TRUE(lobby.IsOpen(Attendance));
}

TEST_F(Queue, AHeadThatWasReplacedComesBack)
{
    const Model head = AnyModel();
    lobby->RegisterOpenQueueingUI(Notice, head);
    Register({Reward});
    // This puts another model into the popup at the head of the queue. Closing it must bring back
    // the head with its first model, and must not count as the end of the head, so Reward still
    // waits.
    lobby->OpenUI(Notice, AnyModel());
    lobby.PressBackKey();
    lobby.RunFrames();
    EXPECT_EQ(lobby.StandIn(Notice).model, head);
    EXPECT_FALSE(lobby.IsOpen(Reward));

    lobby->OnCloseImmediately(Notice);
    EXPECT_FALSE(lobby.IsOpen(Reward));
    lobby.RunFrames();
    EXPECT_TRUE(lobby.IsOpen(Reward));
}

TEST_F(Queue, APopupThatCannotOpenCostsOneLine)
{
    auto broken = MakeSelectPopup(*lobby);
    broken->ModelParam = UI::SelectPopupUIModel::CommonParam("", "", "", "", {}, {});
    broken->ModelParam->TextViewType = static_cast<UI::ETextViewType>(7);
    lobby->RegisterOpenQueueingUI(SelectPopupUI, broken);
    Register({Reward});
    lobby.RunFrames(3);
    // The popup fails once although three frames run, and the queue then goes on to Reward. The
    // fixture fails on warnings, so the expected one has to be claimed here.
    EXPECT_FAULTS("SelectPopupUI cannot open");
    EXPECT_FALSE(lobby.Screen(SelectPopupUI).Object().IsActive());
    EXPECT_TRUE(lobby.IsOpen(Reward));
}

TEST_F(Queue, NoOrderOfEventsStopsItOrSkipsAPopup)
{
    // A fixed seed makes every run play the same events, so a failure can be repeated.
    CorvexSDK::Well512 dice(11);
    std::set<Model> unseen;
    const auto look = [&] { unseen.erase(lobby.StandIn(Notice).model), unseen.erase(lobby.StandIn(Reward).model); };
    for (int turn = 0; turn < 2000; ++turn, look()) {
        const EUIType type = std::array{Notice, Reward, Attendance}[dice.Next(0, 3)];
        const Model model = AnyModel();
        const std::function<void()> events[] = {[&] {
                                                    // Attendance is not tracked, because a second
                                                    // registration of it can be dropped and its model
                                                    // would then never be seen.
                                                    if (type != Attendance)
                                                        unseen.insert(model);
                                                    lobby->RegisterOpenQueueingUI(type, model);
                                                },
                                                [&] { lobby->OpenUI(type, model); },
                                                [&] { lobby->OnClose(type); },
                                                [&] { lobby->OnCloseImmediately(type); },
                                                [&] { lobby->TryCheckEscape(); },
                                                [&] { lobby.RunFrames(); }};
        events[dice.Next(0, 6)]();
    }
    // Empties what is left in the queue, looking both after the escape check and after the frame,
    // since a popup may open in either. The limit ends the loop if the queue is stuck, and the
    // models left over then fail the test.
    for (int press = 0; press < 1000 && !unseen.empty(); ++press) {
        lobby->TryCheckEscape();
        look();
        lobby.RunFrames();
        look();
    }
    EXPECT_EQ(unseen.size(), 0);
}

TEST_F(Queue, TheWaitingPopupTakesANewDelayWhileItWaits)
{
    const auto pause = std::make_shared<UI::DelayVoidPopupUIModel>(*lobby);
    Register({Notice});
    lobby->RegisterOpenQueueingUI(DelayVoidPopupUI, pause);
    Register({Reward});
    // The pause is still waiting behind Notice when it gets its new length. The second is counted
    // from the closing of Notice: Reward is still shut after 0.9 seconds and open after 1.1.
    lobby->ReOrderDelayVoidPopupTime(engine::TimeSpan::FromSeconds(1));
    lobby->OnClose(Notice);
    lobby.RunSeconds(0.9);
    EXPECT_FALSE(lobby.IsOpen(Reward));
    lobby.RunSeconds(0.2);
    EXPECT_TRUE(lobby.IsOpen(Reward));
}

TEST_F(Queue, TheBackKeyTakesWhatLiesOnTopAndWaitsForOrders)
{
    bool isSelected = true;
    // The settings are opened first, then closed and opened again last, so they must end above the
    // quests and the inventory, where the back key meets them first.
    for (const EUIType type : {SettingPopupUI, LobbyInvenUI, QuestUI, SettingPopupUI}) {
        lobby->CloseUI(type);
        lobby->OpenUI(type, AnyModel());
    }
    lobby->OpenToolTipPopup({std::make_shared<UI::Param_NormalItem>("Name", "Text", 0),
                             {.SwitchSelected = [&isSelected](bool on) { isSelected = on; }}});
    Register({Reward});

    lobby.master.hasOrder = true;
    // This press must take nothing while an order is pending. Had it closed the tooltip, the first
    // turn of the loop would find no TooltipPopupUI to erase.
    lobby.PressBackKey();
    lobby.master.hasOrder = false;
    for (const EUIType type : {TooltipPopupUI, Reward, SettingPopupUI, QuestUI}) {
        std::vector<EUIType> left = OpenScreens();
        ASSERT_EQ(std::erase(left, type), 1);
        lobby.PressBackKey();
        EXPECT_EQ(OpenScreens(), left);
    }
    // Closing the tooltip must have called SwitchSelected with false.
    EXPECT_FALSE(isSelected);
    // The inventory is not closed by the back key, which shows the escape toast instead.
    lobby.PressBackKey();
    EXPECT_TRUE(lobby.IsOpen(LobbyInvenUI));
    EXPECT_TRUE(lobby.IsOpen(ToastEscapeUI));
}

TEST_F(Queue, TheBackKeyCancelsAQuestionOnlyIfItIsQueued)
{
    std::string answers;
    lobby->OpenCommonPopup("Title", "Text", "Yes", "No", [&] { answers += "ok "; }, [&] { answers += "cancel "; }, -1);
    const auto question = lobby.ModelOf<UI::SelectPopupUIModel>(SelectPopupUI);
    lobby.PressBackKey();
    EXPECT_TRUE(lobby.IsOpen(SelectPopupUI));
    EXPECT_FALSE(lobby.IsOpen(ToastEscapeUI));

    lobby->CloseUI(SelectPopupUI);
    // The same model is used again, now through the queue. Opened directly, the question ignored
    // the back key and called neither answer, which is why a single cancel is expected at the end.
    lobby->RegisterOpenQueueingUI(SelectPopupUI, question);
    Register({Reward});
    lobby.PressBackKey();
    lobby.RunFrames();
    EXPECT_EQ(answers, "cancel ");
    EXPECT_TRUE(lobby.IsOpen(Reward));
}

TEST_F(Queue, AButtonMayCloseItsPopupAndOpenItAgain)
{
    std::string answers;
    // The callback opens a new popup in place of the one it belongs to and reads its captured word
    // only afterwards. If the popup dropped the callback while it still ran, word would be gone;
    // 100 characters are too long to be kept inside a usual string object, so such a read would
    // reach freed memory.
    const auto askAgain = [this, &answers, word = std::string(100, 'a')] {
        lobby->PopupOnlyOk("Again", "", {}, [&answers] { answers += " cancel"; }, {});
        answers += word;
    };
    lobby->PopupOkAndNo("Title", "Text", {}, askAgain, UI::ETextViewType::ScrollView);
    lobby.Tap(SelectPopupUI, "m_buttonNo");
    // This tap closes the second popup, whose own callback adds its text after the word.
    lobby.Tap(SelectPopupUI, "m_buttonClose");
    EXPECT_EQ(answers, std::string(100, 'a') + " cancel");
    EXPECT_FALSE(lobby.IsOpen(SelectPopupUI));
}

}
