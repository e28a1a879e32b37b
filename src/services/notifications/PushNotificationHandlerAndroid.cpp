#include "services/notifications/PushNotificationHandlerAndroid.h"

#include "engine/Clock.h"
#include "services/providers/INotificationProvider.h"
#include "services/providers/ServiceProviders.h"

namespace Tarnwick {

void PushNotificationHandlerAndroid::SendNotification(const PushNotificationManager::NotificationDesc& desc)
{
    RemoveNotification(desc);
    std::string channelID = "channel_" + m_productTitle;
    std::erase(channelID, ' ');

    const ProviderSlot<INotificationProvider>& centre = ServiceProviders::Current().notifications;
    centre->RegisterChannel({.id = channelID, .name = m_productTitle, .description = "Description"});
    centre->Schedule(desc.Id, channelID,
                     {.title = desc.Title,
                      .text = desc.SubTitle,
                      .fireTime = engine::Clock::ToLocal(engine::Clock::UtcNow()) + desc.ReserveTime,
                      .smallIcon = desc.SmallIcon,
                      .largeIcon = desc.LargeIcon,
                      .showsInForeground = false});
}

void PushNotificationHandlerAndroid::RemoveNotification(const PushNotificationManager::NotificationDesc& desc)
{
    ServiceProviders::Current().notifications->Cancel(desc.Id);
}

}
