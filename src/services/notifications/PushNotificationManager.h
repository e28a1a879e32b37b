#pragma once

#include "engine/DateTime.h"
#include "engine/Enumeration.h"
#include "engine/Task.h"
#include "services/notifications/ENotificationPermission.h"

#include <cstdint>
#include <string>

namespace Tarnwick {

// Books the two local notifications, "stamina is full" and "the idle reward is full", as far as the player's two
// switches allow. Start-up initialises it; the game master and the settings drive it.
class PushNotificationManager
{
public:
    ENGINE_NESTED_ENUM(ENotificationID, std::int32_t, "Tarnwick.PushNotificationManager+ENotificationID", NONE,
                       STAMINA_MAX, STAGEIDLE_MAX, EOE);

    // Which outcomes of a request for the permission are written into the settings' IsPush.
    enum class EStoredOutcome : std::uint8_t
    {
        Both,      // after the consent popup
        DeniedOnly // on later starts, so that push stays off once the player has switched it off
    };

    // The last request of one kind, whether it was booked or not.
    struct NotificationDesc
    {
        std::int32_t Id = 0; // an ENotificationID
        std::string Title;
        engine::TimeSpan ReserveTime; // from the moment of booking
        engine::DateTime FireTime;    // UTC on the device's clock
        std::string SubTitle;
        std::string LargeIcon;
        std::string SmallIcon;

        std::string IdString() const { return std::to_string(Id); }
    };

    PushNotificationManager() = delete;

    // Before it nothing is booked or cancelled.
    static void Init();
    // Returns at once.
    static void RequestPermissionAsync(EStoredOutcome stored);
    static ENotificationPermission PermissionStatus();
    // After a refusal, when the player wants notifications all the same. True when he allows them now.
    static engine::Task<bool> RequestPermissionAgain();

    static bool IsEnableNoti();
    static void SetIsEnableNoti(bool isEnabled);
    static bool IsEnableNotiNight();
    static void SetIsEnableNotiNight(bool isEnabled);
    // Sets both switches as the settings do, and books or cancels accordingly.
    static void ApplySwitches(bool isPush, bool isNightPush);

    static void SendNotificationAll();
    static void SendNotificationByID(ENotificationID id);
    // Books again what is still to come, as far as the switches allow.
    static void UndoReleasingNotificationAll();
    static void RemoveNotificationAll();
    // Night is from 21:00 to 9:00 on the device's clock.
    static void RemoveNotificationNight();
};

}
