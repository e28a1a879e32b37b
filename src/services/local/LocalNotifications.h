#pragma once

#include "engine/Event.h"
#include "engine/Record.h"
#include "services/local/ServicesLog.h"
#include "services/local/StandInFile.h"
#include "services/local/dialog/TestDialogs.h"
#include "services/providers/INotificationProvider.h"

#include <condition_variable>
#include <map>
#include <mutex>
#include <thread>
#include <vector>

namespace Tarnwick {

// Stands in for the system's notification centre while the program runs. No frames run in a minimised window, so a
// thread hands what is due to the desktop. Permission and bookings are kept in a file.
class LocalNotifications final : public INotificationProvider
{
public:
    struct Booking
    {
        std::int32_t ID = 0;
        engine::DateTime Due; // UTC
        std::string Sender;
        std::string Title;
        std::string Text;
        bool ShowsInForeground = false;
    };
    struct Saved
    {
        ENotificationPermission Permission = ENotificationPermission::Pending;
        std::vector<Booking> Bookings;
    };

    LocalNotifications(TestDialogs dialogs, EAttendance attendance);

    // Drops what became due while the program was closed.
    void Initialize(const std::string& productTitle) override;
    engine::Task<ENotificationPermission> RequestPermission(bool again) override;
    void RegisterChannel(const NotificationChannel& channel) override;
    // Throws Error for a channel that is not registered.
    void Schedule(std::int32_t id, const std::string& channelID, const Notification& notification) override;
    void Cancel(std::int32_t id) override;

private:
    void FollowWindow();
    void Watch(const std::stop_token& ending);
    // Remove, Deliver and Save are called with the mutex held.
    bool Remove(std::int32_t id);
    void Deliver(const Booking& booking) const;
    void Save() const;

    TestDialogs m_dialogs;
    EAttendance m_attendance;
    engine::DateTime m_startTime; // UTC
    StandInFile<Saved> m_file{"notifications.json"};
    ServicesLog m_log{"notifications"};
    std::map<std::string, std::string> m_channelNames; // by ID
    engine::Subscription m_focusChanged;
    engine::Subscription m_paused;

    std::mutex m_mutex; // guards m_saved, m_notifier and m_isInFront
    Saved m_saved;
    std::string m_notifier;
    bool m_isInFront = true;
    std::condition_variable_any m_changed;
    std::jthread m_watcher; // the last member: it uses the others
};
ENGINE_RECORD(LocalNotifications::Booking);
ENGINE_RECORD(LocalNotifications::Saved);

}
