/*
 * Plays the popup of notices and event banners, and the fetching of notices from a web address.
 * The popup tests log in first, change the local data or the clock, and then start the lobby,
 * since what opens by itself and what is marked unread is decided from that state. Folding and
 * banner turns take time, so the tests run the clock between a tap and a check. The last test runs
 * a small HTTP server that counts requests, which shows when a reload is answered from what is
 * already there.
 */
#include "engine/Clock.h"
#include "engine/net/HttpServer.h"
#include "features/notices/EventBannerSlotUI.h"
#include "features/notices/NoticeMaster.h"
#include "features/notices/NoticeSlotUI.h"
#include "gamedesign/tables/NoticeEventTable.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/client/CAdminNoticeInfo.h"
#include "net/client/CNetworkManager.h"
#include "net/orders/EOrderID.h"
#include "resources/ELaunguageType.h"
#include "server/AdminNotices.h"
#include "user/rules/DateTimeHelper.h"

namespace {

using namespace Tarnwick;

class Notices : public LobbyTest
{
protected:
    Notices() { screen = EUIType::NoticePopupUI; }

    // Valid from a day ago until a day ahead, so it is current unless a test moves the end. An
    // empty page leaves it without a detail button.
    static Shared::CAdminNoticeInfo Notice(std::int32_t id, std::string page = {})
    {
        return {.ID = id,
                .StartTime = DateTimeHelper::Now().AddDays(-1),
                .EndTime = DateTimeHelper::Now().AddDays(1),
                .Title = "Notice " + std::to_string(id),
                .Text = "Text of " + std::to_string(id),
                .NoticeURL = std::move(page),
                .RegistrationTime = engine::DateTime(2026, 1, 5)};
    }

    engine::SceneObject& Row(int index) const
    {
        auto* list = lobby.Screen(screen).Object().GetComponentInChildren<UI::NoticeSlotUIList>();
        return list->WidgetAt(index)->Object();
    }
};

TEST_F(Notices, ATargetIsUnfoldedOnceAndCountsAsRead)
{
    lobby.LogIn();
    Shared::CAdminNoticeInfo over = Notice(3);
    // Ended half a day ago, so it gets no row: notice 1 is row 0 and notice 2 is row 1.
    over.EndTime = DateTimeHelper::Now().AddDays(-0.5);
    lobby.Local().RegisterNotice({Notice(1), over, Notice(2, "https://example.com/2")});
    lobby.Start();
    const auto isMarked = [this] {
        return IsShown(lobby.Screen(EUIType::LobbyStageUI).Object(), "m_goCommonRedDotImage");
    };
    // Opening by way of a target unfolds that notice, and it counts as read without a tap.
    lobby->TryShortCutEx(EShortCutEx::NoticeNormal, 2, EUIType::LobbyStageUI);
    // Gives the unfolding time to finish before the content is checked.
    lobby.RunSeconds(0.3);
    Look(screen, "unfolded");
    EXPECT_TRUE(IsShown(Row(1), "m_goContent"));
    EXPECT_EQ(TextOf(Row(1), "m_textDate"), "2026.01.05");
    EXPECT_THAT(lobby.Local().GetOpenedNotice(), testing::ElementsAre(2));
    lobby.player.Tap(PartOf(Row(1), "m_btnFoldBlock"));
    lobby.RunSeconds(0.3);
    EXPECT_FALSE(IsShown(Row(1), "m_goContent"));
    Look(screen, "folded");

    // Leaving the tab and coming back must not unfold the target again, since the player has
    // folded it meanwhile.
    Press("EventTab");
    Press("NoticeTab");
    EXPECT_FALSE(IsShown(Row(1), "m_goContent"));
    // Notice 1 is still unread, so the lobby keeps its red dot until that row is unfolded too.
    EXPECT_TRUE(isMarked());
    lobby.player.Tap(PartOf(Row(0), "m_btnFold"));
    lobby.RunSeconds(0.3);
    EXPECT_FALSE(IsShown(Row(0), "m_btnDetail")) << "without a page";
    EXPECT_TRUE(lobby.Local().GetOpenedNotice().contains(1));
    EXPECT_FALSE(isMarked());
}

TEST_F(Notices, BannersTakeTurnsAndLeadToWhatTheyTellOf)
{
    lobby.notices.accountExp = 14500; // level 12
    lobby.LogIn();
    // Moved a day ahead between login and start, so that this start is the first of a new day and
    // the popup opens by itself.
    lobby.Clock().SetUtcNow(engine::Clock::UtcNow().AddDays(1));
    lobby.Start();
    ASSERT_TRUE(lobby.IsOpen(screen)) << "with the first login of a day";
    Look(screen, "events");
    constexpr int Patrol = 2;
    const int count = static_cast<int>(NoticeEventTable::FindAll().size());
    // Gives the index of the first filled dot. If none is filled it gives the number of dots,
    // which matches no banner.
    const auto shown = [&] {
        const std::vector<engine::SceneObject*> dots = PartOf(lobby.Screen(screen).Object(), "Rolling").Children();
        const auto filled =
            std::ranges::find_if(dots, [](engine::SceneObject* dot) { return IsShown(*dot, "m_filledDots"); });
        return static_cast<int>(filled - dots.begin());
    };
    const int first = shown();
    lobby.RunSeconds(2);
    EXPECT_EQ(shown(), first);
    // After 2 seconds the banner still stands and after 3.5 it has moved once. The remainder takes
    // the last banner back to index 0.
    lobby.RunSeconds(1.5);
    EXPECT_EQ(shown(), (first + 1) % count);
    Press("m_btnPrevious");
    EXPECT_EQ(shown(), first);
    lobby.RunSeconds(2);
    EXPECT_EQ(shown(), first) << "a press begins a new turn";

    // Bounded by the number of banners, so a banner that never comes up fails the check below
    // instead of looping forever.
    for (int turn = 0; turn < count && shown() != Patrol; ++turn)
        Press("m_btnNext");
    EXPECT_EQ(shown(), Patrol);
    lobby.RunSeconds(0.6);
    Look(screen, "patrol");
    auto* banners = lobby.Screen(screen).Object().GetComponentInChildren<UI::EventBannerSlotUIList>();
    // The banner's shortcut closes the popup and leads on to the patrol, which shows in the order
    // it sends.
    lobby.player.Tap(PartOf(banners->WidgetAt(Patrol)->Object(), "m_btnShortCut"));
    EXPECT_FALSE(lobby.IsOpen(screen));
    EXPECT_TRUE(lobby.master.HasOrder(Network::EOrderID::StageIdleRequest));
}

TEST_F(Notices, AreFetchedOnceAMinuteAndKeptWithoutAnAnswer)
{
    // Both are atomic because the server's handler counts and reads them while the test waits and
    // changes them.
    std::atomic<int> requests = 0;
    std::atomic<int> status = 200;
    engine::HttpServer server([&](const engine::HttpServerRequest& request) {
        ++requests;
        return engine::HttpServerAnswer{
            .status = status, .body = LocalServer::AdminNotices(request.query.ends_with("=ko") ? "ko" : "en")};
    });
    lobby.Start();
    // Set after the start, so the count begins with the first reload below.
    CNetworkManager::Instance().AdminNoticeWebApiURL = server.Address();
    // Waits for the total number of requests so far. Passing the same number again states that
    // this reload must not send one.
    const auto reload = [&](ELaunguageType language, int expected) {
        lobby.master.Features().Get<NoticeMaster>().ReloadNotice(language);
        lobby.Clock().RunUntil([&] { return requests == expected; });
    };
    // Returns a copy, so the English title kept below survives when the list is replaced.
    const auto title = [&] { return lobby.Local().GetNotice().empty() ? "" : lobby.Local().GetNotice().front().Title; };
    reload(ELaunguageType::EN, 1);
    lobby.Clock().RunUntil([&] { return !title().empty(); });
    const std::string english = title();
    reload(ELaunguageType::EN, 1);
    // The minute holds for one language: the second English reload sent nothing, but Korean is
    // fetched at once.
    reload(ELaunguageType::KR, 2);
    lobby.Clock().RunUntil([&] { return title() != english; });

    // The last fetch now lies in the future. A reload must go out all the same instead of waiting
    // until the clock has caught up.
    lobby.Clock().SetUtcNow(engine::Clock::UtcNow().AddMinutes(-5)); // set back
    status = 500;
    reload(ELaunguageType::EN, 3);
    lobby.RunSeconds(1);
    EXPECT_FALSE(title().empty());
    status = 200;
    // A failed fetch does not begin a new minute, so the next reload asks again after one second.
    reload(ELaunguageType::EN, 4);
    lobby.Clock().RunUntil([&] { return title() == english; });
}

}
