#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/QuestOrders.h"
#include "net/orders/QuestResults.h"
#include "net/orders/StageOrders.h"
#include "user/rules/DateTimeHelper.h"

namespace {

using namespace Tarnwick;
using Network::OrderListen::CGetAttendanceRewardResponse;
using Network::OrderSend::CGetAttendanceRewardRequest;

class Attendance : public LobbyTest
{
protected:
    static constexpr EUIType Home = EUIType::LobbyStageUI;

    Attendance()
    {
        screen = EUIType::DailyAttendanceUI;
        lobby.notices.mainStageData[{2, 1}] = UserDungeonData::Open(2, 1);
        lobby.notices.mainStageData[{2, 1}].clearCnt = 1;
        Remember(3, EAttendanceState::Attended, -1);
    }

    void Remember(int step, EAttendanceState state, int day = 0)
    {
        lobby.notices.attendanceData[1] = Record(step, state, day);
    }
    static UserAttendanceData Record(int step, EAttendanceState state, int day = 0)
    {
        return {.attendanceID = 1,
                .lastRewardTime = DateTimeHelper::Now().AddDays(day),
                .step = step,
                .state = static_cast<std::int32_t>(state)};
    }

    void Answer(int step, EAttendanceState state)
    {
        lobby.master.Answer(CGetAttendanceRewardResponse::Success({Currency(Gold, 500)}, Record(step, state)));
    }

    void CloseReward()
    {
        lobby.RunSeconds(2); // its items come one by one
        lobby.PressBackKey();
        lobby.RunSeconds(3);
    }

    std::ptrdiff_t Claims() const
    {
        return std::ranges::count_if(lobby.master.sent, [](const auto& order) {
            return dynamic_cast<const CGetAttendanceRewardRequest*>(order.get()) != nullptr;
        });
    }
    std::string DaysWith(std::string_view part)
    {
        std::string days;
        for (const char* day : {"1", "2", "3", "4", "5", "6", "7"}) {
            if (IsShown(PartOf(lobby.Screen(screen).Object(), day), part))
                days += day;
        }
        return days;
    }
};

TEST_F(Attendance, TheBoardClaimsByItselfAndStampsTheDay)
{
    lobby.Start();
    ASSERT_TRUE(lobby.IsOpen(screen));
    ASSERT_THAT(lobby.startOrders, testing::Not(testing::IsEmpty()));
    EXPECT_FALSE(dynamic_cast<const CGetAttendanceRewardRequest&>(*lobby.startOrders.back()).isAds);
    EXPECT_EQ(DaysWith("stemp"), "123");
    Answer(4, EAttendanceState::Attended);
    lobby.RunSeconds(0.15);
    lobby.TakePicture("DailyAttendanceUI/stamp");
    EXPECT_EQ(DaysWith("stemp"), "1234");
    EXPECT_EQ(DaysWith("glow"), "4");
    EXPECT_FALSE(lobby.IsOpen(EUIType::ItemResultGridUI)) << "the stamp comes down first";
    lobby.RunSeconds(0.7);
    lobby.TakePicture("DailyAttendanceUI/reward");
    lobby.RunSeconds(0.5);
    EXPECT_TRUE(lobby.IsOpen(EUIType::ItemResultGridUI));
    CloseReward();
    Look(screen, "attended");

    lobby.PressBackKey();
    EXPECT_FALSE(lobby.IsOpen(screen));
    lobby->UpdateLobbyStageState();
    EXPECT_FALSE(lobby.IsOpen(screen)) << "nothing more to take by itself";
    lobby.Tap(Home, "m_btnDailyAttendance");
    EXPECT_EQ(DaysWith("stemp"), "1234");
    EXPECT_EQ(Claims(), 0);
}

TEST_F(Attendance, ARefusalLeavesTheAdButtonAliveAndTheDotGoesWithTheSecondReward)
{
    lobby.Start();
    lobby.master.Answer(CGetAttendanceRewardResponse::Fail(EOrderResponse::UNDEFINED, std::nullopt));
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[CODE_ORDER_REFUSED_TEXT]"));
    Press("btnAds");
    EXPECT_EQ(Claims(), 1);
    EXPECT_FALSE(lobby.master.Sent<CGetAttendanceRewardRequest>().isAds) << "the first reward comes first";
    Answer(7, EAttendanceState::Attended);
    EXPECT_THAT(lobby.master.TakeCalls(), testing::Contains("ReportAttendance7Day"));
    lobby.RunSeconds(1.3);
    CloseReward();

    Press("btnAds");
    lobby.master.EndAd(false);
    Press("btnAds");
    lobby.master.EndAd(true);
    EXPECT_TRUE(lobby.master.Sent<CGetAttendanceRewardRequest>().isAds);
    EXPECT_TRUE(IsShown(lobby.Screen(Home).Object(), "m_btnDailyAttendance/redDot"));
    Answer(7, EAttendanceState::Ads);
    lobby->UpdateLobbyStageState();
    EXPECT_FALSE(IsShown(lobby.Screen(Home).Object(), "m_btnDailyAttendance/redDot"));
    EXPECT_TRUE(lobby.IsOpen(EUIType::ItemResultGridUI)) << "no stamp comes down for it";
    CloseReward();
    Look(screen, "all-taken");
    Press("btnAds");
    EXPECT_EQ(lobby.TakeToast(), "None are left for today.");
    EXPECT_EQ(Claims(), 2);
}

// The entry is in doubt for as long as no answer comes.
TEST_F(Attendance, WhileAStageIsEnteredTheBoardOpensOnlyForWhoAsksForIt)
{
    Remember(3, EAttendanceState::Attended);
    lobby.Start();
    lobby.Clock().SetUtcNow(engine::Clock::UtcNow().AddDays(1));
    lobby.master.ShotOrder(std::make_shared<Network::OrderSend::CEnterStageRequest>(), nullptr);
    lobby->UpdateLobbyStageState();
    EXPECT_FALSE(lobby.IsOpen(screen));
    lobby.Tap(Home, "m_btnDailyAttendance");
    EXPECT_TRUE(lobby.IsOpen(screen));
}

TEST_F(Attendance, AnOpenBoardClaimsOnceWhenTheNewDayBegins)
{
    const engine::DateTime monday(2026, 3, 2);
    lobby.Clock().SetUtcNow(monday.AddHours(23));
    Remember(7, EAttendanceState::Attended);
    lobby.Start();
    DateTimeHelper::RegisterNet(nullptr, engine::TimeSpan::FromHours(4));
    lobby.Tap(Home, "m_btnDailyAttendance");
    lobby.RunFrames(2);
    EXPECT_EQ(Shown("textTime"), "Next reward in 4 h 59 min");
    const auto claimsAt = [&](double hours) {
        lobby.Clock().SetUtcNow(monday.AddHours(hours));
        lobby.RunSeconds(31);
        return Claims();
    };
    EXPECT_EQ(claimsAt(27.9), 0);
    EXPECT_EQ(claimsAt(28), 1);
    Answer(1, EAttendanceState::Attended);
    EXPECT_EQ(DaysWith("stemp"), "1") << "the calendar begins anew";
    EXPECT_EQ(claimsAt(40), 1);
}

}
