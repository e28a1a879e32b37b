/*
 * Plays the mailbox from the list to the opened mail, its reward and the two buttons for all
 * mails. Mails are placed in the login notices with Add, after which Open logs in and shows the
 * list. From there the test acts as the server: Answer first updates the user's mail and then
 * sends the response, the order in which the screens expect the two. Sent orders stay in the
 * outbox, so CountSent can tell at the end how often something was asked.
 */
#include "features/mail/MailSlotUI.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/MailOrders.h"
#include "net/orders/MailResults.h"
#include "user/rules/DateTimeHelper.h"

namespace {

using namespace Tarnwick;
using namespace Network::OrderListen;
using namespace Network::OrderSend;

class Mail : public LobbyTest
{
protected:
    static constexpr EUIType Detail = EUIType::MailDetailPopupUI;

    Mail() { screen = EUIType::MailPopupUI; }

    // Must be called before the login that is to deliver the mail. The returned reference points
    // into the notices, so a test can still change the end time or the marks.
    UserMailData& Add(std::int64_t id, int gold, std::string message = {})
    {
        UserMailData& mail = lobby.notices.mailData[id];
        mail = {.PostUID = id,
                .PostType = EPostType::GM,
                .Title = "Mail " + std::to_string(id),
                .Message = std::move(message),
                .EndTime = engine::DateTime::Largest()};
        // With 0 gold the reward list stays empty, which makes a mail that can only be read.
        if (gold > 0)
            mail.RewardInfo = {Currency(Gold, gold)};
        return mail;
    }

    void Open()
    {
        lobby.Start();
        lobby->OpenUI(screen);
        lobby.RunFrames(2);
    }

    UI::MailDataListScrollView& List() const
    {
        return *lobby.Screen(screen).Object().GetComponentInChildren<UI::MailDataListScrollView>();
    }
    std::string Row(int index, std::string_view part) { return TextOf(List().WidgetAt(index)->Object(), part); }

    // Opens that row's mail, and answers that it was read if that is asked.
    void OpenRow(int index)
    {
        lobby.player.Tap(PartOf(List().WidgetAt(index)->Object(), "m_btnOpen"));
        lobby.RunFrames(2);
        // A mail that was read before sends no order, and taking one for granted here would fail
        // when a row is opened again.
        if (lobby.master.HasOrder(Network::EOrderID::MailReadRequest))
            Answer<CMailReadResponse>(lobby.master.Sent<CMailReadRequest>().MailUID, false);
    }

    // The server tells the mail's new marks first.
    template <class Response>
    void Answer(std::int64_t mailUID, bool isRewarded)
    {
        UserMailData mail = *lobby.User().GetMails()->at(mailUID);
        mail.IsRead = true;
        // A read answer passes false, and the |= keeps it from clearing a reward that was taken
        // earlier.
        mail.IsRewarded |= isRewarded;
        engine::OrderedMap<std::int64_t, UserMailData> marks;
        marks[mailUID] = mail;
        lobby.User().UpdateMail(marks);
        auto response = std::make_shared<Response>();
        response->ResponseCode = EOrderResponse::Success;
        // One body serves both kinds of answer: a response type without ResultItems skips this at
        // compile time.
        if constexpr (requires { response->ResultItems; })
            response->ResultItems = mail.RewardInfo;
        lobby.master.Answer(response);
    }

    template <class Order>
    std::ptrdiff_t CountSent() const
    {
        return std::ranges::count_if(
            lobby.master.sent, [](const auto& order) { return dynamic_cast<const Order*>(order.get()) != nullptr; });
    }
};

TEST_F(Mail, ARewardIsTakenOnce)
{
    // This one ended yesterday and must not be listed, hence two rows for three mails.
    Add(5, 10).EndTime = DateTimeHelper::Now().AddDays(-1);
    Add(7, 100, "For you.");
    Add(9, 0, "Hello<br>world again!");
    Open();
    ASSERT_EQ(List().Count(), 2);
    EXPECT_EQ(Row(0, "m_textTitle"), "Mail 9");
    // The line break becomes a space, and the text is cut after 15 characters.
    EXPECT_EQ(Row(0, "m_textDesc"), "Hello world aga...");
    EXPECT_EQ(Row(1, "m_textTitle"), "Mail 7");
    // Its end is the largest date there is, so no remaining time is shown.
    EXPECT_EQ(Row(1, "m_textRemainTime"), "");
    Look(screen, "open");

    OpenRow(1);
    Look(Detail, "reward");
    lobby.Tap(Detail, "m_btnReceive");
    EXPECT_EQ(lobby.master.Sent<CMailRewardRequest>().MailUID, 7);
    Answer<CMailRewardResponse>(7, true);
    lobby.RunSeconds(2);
    EXPECT_TRUE(lobby.IsOpen(EUIType::ItemResultGridUI));
    lobby.PressBackKey();
    lobby.RunSeconds(3);
    EXPECT_EQ(TextOf(lobby.Screen(Detail).Object(), "m_btnReceive"), "Done");
    EXPECT_EQ(Row(1, "m_textOpen"), "Done");
    Look(Detail, "done");

    // Once the reward is taken, the same button closes the mail instead of asking for it again.
    lobby.Tap(Detail, "m_btnReceive");
    EXPECT_FALSE(lobby.IsOpen(Detail));
    EXPECT_EQ(CountSent<CMailRewardRequest>(), 1);
    // Mail 7 in row 1 was read above. Mail 9 in row 0 is opened twice and reported the first time,
    // so the two read orders are one for each mail.
    for (const int row : {1, 0, 0}) {
        OpenRow(row);
        lobby.PressBackKey();
    }
    EXPECT_EQ(CountSent<CMailReadRequest>(), 2) << "only the first opening of a mail tells the server";
}

TEST_F(Mail, AllAtOnceIsOfferedWhileTheServerMayHaveSomethingToDo)
{
    Add(1, 0, "Unread.");
    Open();
    Press("m_btnReceiveAll");
    Press("m_btnRemoveAll");
    // A lone unread mail without a reward gives neither button anything to send.
    EXPECT_TRUE(lobby.master.sent.empty());

    // Now one mail has ended unclaimed and one is already rewarded. Neither has a reward to take
    // on this screen, yet the request for all must still go out.
    Add(2, 10).EndTime = DateTimeHelper::Now().AddDays(-1);
    Add(3, 10).IsRewarded = true;
    lobby.notices.mailData.erase(1);
    // The changed notices reach the user through a new login.
    lobby.LogInAnew();
    lobby->OpenUI(screen);
    Press("m_btnReceiveAll");
    EXPECT_TRUE(lobby.master.Sent<CMailRewardRequest>().IsAll);
    auto refusal = std::make_shared<CMailRewardResponse>();
    refusal->ResponseCode = EOrderResponse::UNDEFINED;
    lobby.master.Answer(refusal);
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[CODE_ORDER_REFUSED_TEXT]"));

    Press("m_btnRemoveAll");
    // The mails leave the user's data before the success arrives, so the list finds none when it
    // is refreshed and shows its empty state.
    lobby.User().DeleteMail({2, 3});
    auto deleted = std::make_shared<CMailDeleteResponse>();
    deleted->ResponseCode = EOrderResponse::Success;
    lobby.master.Answer(deleted);
    Look(screen, "empty");
    EXPECT_TRUE(IsShown(lobby.Screen(screen).Object(), "m_goEmpty"));
}

}
