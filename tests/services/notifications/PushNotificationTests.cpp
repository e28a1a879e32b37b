#include "services/StandInTest.h"
#include "services/notifications/PushNotificationManager.h"
#include "services/store/LocalDBHandler.h"
#include "support/game/UserStateTest.h"
#include "user/state/UserHandler.h"

namespace {

using namespace Tarnwick;
using engine::DateTime;
using testing::ElementsAre;
using testing::IsEmpty;
using Manager = PushNotificationManager;

// In Seoul at 12:00. Stamina is full at 14:00, the idle reward at 22:00.
struct Notifications : UserStateTest
{
    // Shared with the clock source, which holds its own reference and so may be called after the
    // fixture is gone. Being atomic, it can be changed while another thread reads it.
    const std::shared_ptr<std::atomic<DateTime>> now = std::make_shared<std::atomic<DateTime>>(DateTime(2024, 1, 1, 3));
    UserHandler users;

    Notifications()
    {
        engine::Clock::SetSource({[] { return 0; }, [now = now] { return now->load(); },
                                  [](DateTime) { return engine::TimeSpan::FromHours(9); }});
        // 100 experience make level 2, whose 30 stamina lack 2 at one per 3600 seconds: 03:00 + 2
        // hours = 05:00 UTC. The idle reward began at 02:00 and takes 660 minutes, or 11 hours,
        // until 13:00. It is unlocked at level 2.
        resources.WriteTable("AccountLevelTable", "ID,needAccountExp,maxStamina\n1,0,30\n2,100,30\n");
        resources.WriteTable("GlobalRuleTable/Rules",
                             "ID,value\nSTAMINA_REGEN_INTERVAL,3600\nSTAMINA_REGEN_GET,1\nIDLE_REWARD_MAXTIME,660\n");
        resources.WriteTable("ContentsUnlockTable",
                             "ID,contentsType,conditionType,value\n1,StageIdle,AccountLevel,2\n");
        // The line break in the phrase becomes a space in the booked text.
        resources.SetPhrase("[UI_LOCAL_PUSH_NOTI_FULL_STAMINA_TEXT]", "Stamina<br>full");
        resources.SetPhrase("[UI_LOCAL_PUSH_NOTI_FULL_STAGEIDLE_MAX_TIME_TEXT]", "Patrol");
        notices.accountExp = 100;
        notices.staminaState = {.LastValue = 28, .LastTime = *now};
        notices.stageIdleSimpleState = {.StartTime = now->load().AddHours(-1)};
        Login();
        users.RegisterUserCacheReader(user);
        InstallLocalProviders(EAttendance::Nobody);
        Manager::Init();
        Lines();
    }

    static std::vector<std::string> Lines() { return TakeServiceLines("notifications"); }
    static constexpr const char* Stamina = "booked 1 for 2024-01-01 05:00:00: Stamina full";
    static constexpr const char* Idle = "booked 2 for 2024-01-01 13:00:00: Patrol";
};

TEST_F(Notifications, TheSwitchesDecideWhatIsBookedByTheDevicesNight)
{
    Manager::SendNotificationAll();
    EXPECT_THAT(Lines(), IsEmpty());

    Manager::ApplySwitches(true, false);
    EXPECT_THAT(Lines(), ElementsAre(Stamina));
    // Applying the switches cancels what is booked and books anew, hence the cancelling of 1
    // before both bookings.
    Manager::ApplySwitches(true, true);
    EXPECT_THAT(Lines(), ElementsAre("cancelled 1", Stamina, Idle));
    Manager::SetIsEnableNotiNight(false);
    // Stamina at 14:00 is in the day and stays booked; the idle reward at 22:00 goes.
    Manager::RemoveNotificationNight();
    EXPECT_THAT(Lines(), ElementsAre("cancelled 2"));

    Manager::ApplySwitches(false, false);
    // With the switches off nothing is booked, but the new state is used later: 27 lacks 3, so the
    // moment moves to 06:00 UTC.
    user->UpdateStamina(*now, 27);
    Manager::SendNotificationAll();
    Manager::ApplySwitches(true, false);
    EXPECT_THAT(Lines(), ElementsAre("cancelled 1", "booked 1 for 2024-01-01 06:00:00: Stamina full"));
}

TEST_F(Notifications, BookingAgainKeepsTheMomentAndDropsWhatIsPast)
{
    Manager::ApplySwitches(true, true);
    Manager::SendNotificationAll();
    Manager::ApplySwitches(false, false);
    Lines();
    *now = now->load().AddHours(3);
    // It is now 06:00 UTC. Stamina was full at 05:00 and is not booked, while the idle reward
    // keeps its 13:00 instead of moving along with the clock.
    Manager::ApplySwitches(true, true);
    EXPECT_THAT(Lines(), ElementsAre(Idle));
}

TEST_F(Notifications, AMomentThatMovesIntoTheNightTakesItsBookingAlong)
{
    Manager::ApplySwitches(true, false);
    // Nothing has changed since the booking, so this call writes no line.
    Manager::SendNotificationAll();
    // 21 lacks 9 hours, which ends at 21:00 and already counts as night. Further down, 9 lacks 21
    // hours and ends at 9:00 the next morning, which counts as day again.
    user->UpdateStamina(*now, 21); // 21:00
    Manager::SendNotificationAll();
    EXPECT_THAT(Lines(), ElementsAre(Stamina, "cancelled 1"));
    user->UpdateStamina(*now, 9); // 9:00
    Manager::SendNotificationAll();
    EXPECT_THAT(Lines(), ElementsAre("booked 1 for 2024-01-02 00:00:00: Stamina full"));
}

TEST_F(Notifications, NothingStaysBookedForWhatIsFullOrLocked)
{
    Manager::ApplySwitches(true, true);
    Manager::SendNotificationAll();
    user->UpdateStamina(*now, 30);
    // Without experience the player is back at level 1, where the idle reward is locked.
    user->UpdateAccountExp(0);
    Manager::SendNotificationAll();
    Manager::SendNotificationByID(Manager::ENotificationID::EOE);
    EXPECT_THAT(Lines(), ElementsAre(Stamina, Idle, "cancelled 1", "cancelled 2"));
    EXPECT_FAULTS("EOE가 유효하지 않습니다.");
}

using Permission = StandInTest;

TEST_F(Permission, LaterStartsOnlyEverSwitchPushOff)
{
    using enum Manager::EStoredOutcome;
    const struct
    {
        ETestAnswer answer;
        Manager::EStoredOutcome stored;
        bool before;
        // DeniedOnly can turn the switch off but not on, so a player who switched push off keeps
        // it off. Leave is no answer and changes nothing, even with Both.
        bool after;
    } cases[] = {{ETestAnswer::Accept, Both, false, true},
                 {ETestAnswer::Accept, DeniedOnly, false, false},
                 {ETestAnswer::Accept, DeniedOnly, true, true},
                 {ETestAnswer::Refuse, DeniedOnly, true, false},
                 {ETestAnswer::Leave, Both, true, true}};
    for (const auto& c : cases) {
        SCOPED_TRACE(&c - cases);
        // An answer remembered from the case before would hide the one set for this case.
        std::filesystem::remove_all(device.DataFolder() / "services");
        Restart();
        Settings().Notifications = c.answer;
        LocalDBHandler local;
        local.RegisterSettingData({.IsPush = c.before});
        Manager::Init();
        Manager::RequestPermissionAsync(c.stored);
        Run(0.2);
        EXPECT_EQ(local.GetSettingData().IsPush, c.after);
    }
}

}
