#pragma once

#include "services/notifications/PushNotificationManager.h"

namespace Tarnwick {

// Books notifications with one kind of operating system.
class ILocalPushNotificationHandler
{
public:
    virtual ~ILocalPushNotificationHandler() = default;

    // In place of an earlier one with the same ID.
    virtual void SendNotification(const PushNotificationManager::NotificationDesc& desc) = 0;
    virtual void RemoveNotification(const PushNotificationManager::NotificationDesc& desc) = 0;
};

}
