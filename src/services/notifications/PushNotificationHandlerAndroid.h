#pragma once

#include "services/notifications/ILocalPushNotificationHandler.h"

#include <string>
#include <utility>

namespace Tarnwick {

// For a notification centre with channels: all of the game's notifications go through one that is named after it.
class PushNotificationHandlerAndroid final : public ILocalPushNotificationHandler
{
public:
    explicit PushNotificationHandlerAndroid(std::string productTitle) : m_productTitle(std::move(productTitle)) {}

    void SendNotification(const PushNotificationManager::NotificationDesc& desc) override;
    void RemoveNotification(const PushNotificationManager::NotificationDesc& desc) override;

private:
    std::string m_productTitle;
};

}
