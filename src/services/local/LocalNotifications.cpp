#include "services/local/LocalNotifications.h"

#include "engine/Application.h"
#include "engine/Clock.h"
#include "engine/Programs.h"
#include "engine/text/DateTimeText.h"
#include "engine/text/Format.h"
#include "services/DeploymentSettings.h"

#include <algorithm>
#include <chrono>

namespace Tarnwick {

ENGINE_DESCRIBE(LocalNotifications::Booking, "Tarnwick.LocalNotifications+Booking")
{
    ENGINE_MEMBERS(ID, Due, Sender, Title, Text, ShowsInForeground);
}

ENGINE_DESCRIBE(LocalNotifications::Saved, "Tarnwick.LocalNotifications+Saved")
{
    ENGINE_MEMBERS(Permission, Bookings);
}

using engine::Application;
using engine::Clock;
using engine::Format;

namespace {

// The calendar clock may jump, as when the machine wakes: one long sleep would miss that.
constexpr std::chrono::seconds BetweenLooks{1};

}

LocalNotifications::LocalNotifications(TestDialogs dialogs, EAttendance attendance)
    : m_dialogs(std::move(dialogs)), m_attendance(attendance), m_startTime(Clock::UtcNow())
{
}

void LocalNotifications::Initialize(const std::string& productTitle)
{
    m_watcher = {};
    m_saved = m_file.Read();
    if (std::erase_if(m_saved.Bookings, [this](const Booking& booking) { return booking.Due <= m_startTime; }) > 0)
        Save();
    if (m_attendance == EAttendance::Player)
        m_notifier = DeploymentSettings::Current().StandIns.Notifier;
    m_log.Write("started for " + productTitle);

    m_focusChanged = Application::FocusChanged().Subscribe([this](bool) { FollowWindow(); });
    m_paused = Application::Paused().Subscribe([this](bool) { FollowWindow(); });
    FollowWindow();
    m_watcher = std::jthread([this](const std::stop_token& ending) { Watch(ending); });
}

engine::Task<ENotificationPermission> LocalNotifications::RequestPermission(bool again)
{
    // Only this thread writes the permission.
    if (m_saved.Permission == ENotificationPermission::Granted ||
        (m_saved.Permission == ENotificationPermission::Denied && !again)) {
        co_await engine::NextFrame();
        co_return m_saved.Permission;
    }
    const TestReply reply = co_await m_dialogs.Ask({.icon = "Theme:Mail",
                                                    .headingKey = "[TEST_NOTIFICATIONS_HEADING]",
                                                    .messageKey = "[TEST_NOTIFICATIONS_MESSAGE]",
                                                    .acceptKey = "[TEST_ALLOW]",
                                                    .refuseKey = "[TEST_DO_NOT_ALLOW]"},
                                                   DeploymentSettings::Current().StandIns.Notifications);
    if (reply.answer != ETestAnswer::Leave) {
        const std::scoped_lock lock(m_mutex);
        m_saved.Permission =
            reply.answer == ETestAnswer::Accept ? ENotificationPermission::Granted : ENotificationPermission::Denied;
        Save();
    }
    m_log.Write(Format("permission {0}", m_saved.Permission));
    co_return m_saved.Permission;
}

void LocalNotifications::RegisterChannel(const NotificationChannel& channel)
{
    m_channelNames[channel.id] = channel.name;
}

void LocalNotifications::Schedule(std::int32_t id, const std::string& channelID, const Notification& notification)
{
    const auto channel = m_channelNames.find(channelID);
    if (channel == m_channelNames.end())
        throw engine::Error("There is no notification channel " + channelID);
    const engine::DateTime now = Clock::UtcNow();
    const engine::DateTime due = now + (notification.fireTime - Clock::ToLocal(now));

    const std::scoped_lock lock(m_mutex);
    Remove(id);
    m_saved.Bookings.push_back(
        {id, due, channel->second, notification.title, notification.text, notification.showsInForeground});
    Save();
    m_log.Write(Format("booked {0} for {1}: {2}", id, ToText(due, engine::EDateTimeForm::Seconds), notification.title));
    m_changed.notify_one();
}

void LocalNotifications::Cancel(std::int32_t id)
{
    const std::scoped_lock lock(m_mutex);
    if (!Remove(id))
        return;
    Save();
    m_log.Write(Format("cancelled {0}", id));
}

bool LocalNotifications::Remove(std::int32_t id)
{
    return std::erase_if(m_saved.Bookings, [id](const Booking& booking) { return booking.ID == id; }) > 0;
}

void LocalNotifications::FollowWindow()
{
    const std::scoped_lock lock(m_mutex);
    m_isInFront = Application::IsFocused() && !Application::IsPaused();
    m_changed.notify_one();
}

void LocalNotifications::Watch(const std::stop_token& ending)
{
    const auto findDue = [this] {
        return std::ranges::find_if(m_saved.Bookings,
                                    [](const Booking& booking) { return booking.Due <= Clock::UtcNow(); });
    };
    std::unique_lock lock(m_mutex);
    while (!ending.stop_requested()) {
        m_changed.wait_for(lock, ending, BetweenLooks, [&] { return findDue() != m_saved.Bookings.end(); });
        if (const auto due = findDue(); due != m_saved.Bookings.end()) {
            const Booking booking = *due;
            Remove(booking.ID);
            Save();
            Deliver(booking);
        }
    }
}

void LocalNotifications::Deliver(const Booking& booking) const
{
    const bool isWanted =
        m_saved.Permission == ENotificationPermission::Granted && (!m_isInFront || booking.ShowsInForeground);
    const bool isShown =
        isWanted && !m_notifier.empty() &&
        engine::StartProgram(m_notifier, {"--app-name=" + booking.Sender, "--", booking.Title, booking.Text});
    m_log.Write(Format("{0} {1}: {2}", isShown ? "shown" : "not shown", booking.ID, booking.Title));
}

void LocalNotifications::Save() const
{
    try {
        m_file.Write(m_saved);
    } catch (const engine::Error& error) { // the bookings hold for this run all the same
        m_log.Write(error.what());
    }
}

}
