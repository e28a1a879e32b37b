#pragma once

#include "engine/DateTime.h"
#include "engine/Task.h"
#include "services/notifications/ENotificationPermission.h"

#include <cstdint>
#include <string>

namespace Tarnwick {

struct NotificationChannel
{
    static constexpr std::int32_t DefaultImportance = 3;

    std::string id;
    std::string name;
    std::string description;
    std::int32_t importance = DefaultImportance;
    std::string group; // empty: none
    bool showsBadge = false;
    bool usesLights = false;
    bool vibrates = false;
    bool bypassesDoNotDisturb = false;
};

struct Notification
{
    std::string title;
    std::string text;
    engine::DateTime fireTime; // local time of the device
    std::string smallIcon;
    std::string largeIcon;
    bool showsInForeground = false;
};

// The system's notification centre.
class INotificationProvider
{
public:
    virtual ~INotificationProvider() = default;

    virtual void Initialize(const std::string& productTitle) = 0;
    // Asks the player until he has answered once, or again after a refusal.
    virtual engine::Task<ENotificationPermission> RequestPermission(bool again = false) = 0;
    // Takes the place of a channel with the same ID.
    virtual void RegisterChannel(const NotificationChannel& channel) = 0;
    virtual void Schedule(std::int32_t id, const std::string& channelID, const Notification& notification) = 0;
    virtual void Cancel(std::int32_t id) = 0;
};

}
