#include "services/notifications/PushNotificationManager.h"

#include "engine/Clock.h"
#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "services/notifications/PushNotificationHandlerAndroid.h"
#include "services/providers/INotificationProvider.h"
#include "services/providers/ServiceProviders.h"
#include "services/store/LocalDBHandler.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/UserHandler.h"

#include <array>
#include <memory>

namespace Tarnwick {

using engine::Clock;
using engine::Log;
using engine::TimeSpan;

namespace {

using ENotificationID = PushNotificationManager::ENotificationID;
using NotificationDesc = PushNotificationManager::NotificationDesc;

constexpr const char* ProductTitle = "Tarnwick";
constexpr int FirstHourOfDay = 9;
constexpr int FirstHourOfNight = 21;

struct State
{
    std::array<NotificationDesc, static_cast<std::size_t>(ENotificationID::EOE)> descriptors; // by ID
    std::unique_ptr<ILocalPushNotificationHandler> handler;                                   // none until Init
    bool isEnableNoti = false;
    bool isEnableNotiNight = false;
    ENotificationPermission permissionStatus = ENotificationPermission::Pending;
};

engine::Global<State> g_state;

bool FallsAtNight(const NotificationDesc& desc)
{
    const int hour = Clock::ToLocal(desc.FireTime).Hour();
    return hour < FirstHourOfDay || hour >= FirstHourOfNight;
}

bool IsAllowed(const NotificationDesc& desc)
{
    return g_state->isEnableNoti && (g_state->isEnableNotiNight || !FallsAtNight(desc));
}

void Cancel(const NotificationDesc& desc)
{
    if (desc.Id == 0 || g_state->handler == nullptr)
        return;
    g_state->handler->RemoveNotification(desc);
    Log::Information(engine::Format("{0}에 대한 로컬 푸쉬 취소", desc.IdString()));
}

// With what is left of its time; one that is past is dropped.
void Book(NotificationDesc& desc)
{
    if (desc.Id == 0 || g_state->handler == nullptr)
        return;
    desc.ReserveTime = desc.FireTime - Clock::UtcNow();
    if (desc.ReserveTime <= TimeSpan()) {
        Cancel(desc);
        desc = {};
        return;
    }
    g_state->handler->SendNotification(desc);
    Log::Information(engine::Format("[{0}에 {1}] 대한 로컬 푸쉬 예약", Clock::ToLocal(desc.FireTime), desc.IdString()));
}

// An earlier booking never stays: it would come at the wrong time, or to another player.
void Request(ENotificationID id, TimeSpan delay, std::string_view titleKey)
{
    NotificationDesc& desc = g_state->descriptors.at(static_cast<std::size_t>(id));
    desc = {.Id = static_cast<std::int32_t>(id),
            .Title = StringConvert::ToNewLine(ResourceHandler::Instance()->Text().GetText(titleKey)),
            .ReserveTime = delay,
            .FireTime = Clock::UtcNow() + delay,
            .LargeIcon = "large_icon1",
            .SmallIcon = "small_icon1"};
    if (IsAllowed(desc))
        Book(desc);
    else
        Cancel(desc);
}

// Null before the first login.
const IUserCacheReader* User()
{
    return UserHandler::Instance() != nullptr ? UserHandler::Instance()->User().get() : nullptr;
}

TimeSpan UntilStaminaIsFull()
{
    return User() != nullptr ? User()->GetStamina().FullChargeTime() : TimeSpan();
}

TimeSpan UntilIdleRewardIsFull()
{
    if (User() == nullptr || !User()->CheckContentsUnlock(EContentsType::StageIdle))
        return {};
    const auto idle = User()->GetUserStageIdleSimpleState();
    if (idle == nullptr)
        return {};
    const auto minutes = Design().GetGlobalRuleValue(EGlobalRuleID::IDLE_REWARD_MAXTIME);
    return TimeSpan::FromMinutes(static_cast<double>(minutes)) - (Clock::UtcNow() - idle->StartTime);
}

engine::Task<> RequestPermission(PushNotificationManager::EStoredOutcome stored)
{
    const ENotificationPermission status = co_await ServiceProviders::Current().notifications->RequestPermission();
    g_state->permissionStatus = status;
    const bool isGranted = status == ENotificationPermission::Granted;
    if (status == ENotificationPermission::Pending ||
        (isGranted && stored == PushNotificationManager::EStoredOutcome::DeniedOnly))
        co_return;
    LocalDBHandler local;
    SettingData settings = local.GetSettingData();
    settings.IsPush = isGranted;
    local.RegisterSettingData(settings);
}

}

void PushNotificationManager::Init()
{
    if (g_state->handler != nullptr)
        return;
    ServiceProviders::Current().notifications->Initialize(ProductTitle);
    g_state->handler = std::make_unique<PushNotificationHandlerAndroid>(ProductTitle);
}

void PushNotificationManager::RequestPermissionAsync(EStoredOutcome stored)
{
    RequestPermission(stored).Forget();
}

ENotificationPermission PushNotificationManager::PermissionStatus()
{
    return g_state->permissionStatus;
}

engine::Task<bool> PushNotificationManager::RequestPermissionAgain()
{
    g_state->permissionStatus = co_await ServiceProviders::Current().notifications->RequestPermission(true);
    co_return g_state->permissionStatus == ENotificationPermission::Granted;
}

bool PushNotificationManager::IsEnableNoti()
{
    return g_state->isEnableNoti;
}

void PushNotificationManager::SetIsEnableNoti(bool isEnabled)
{
    g_state->isEnableNoti = isEnabled;
}

bool PushNotificationManager::IsEnableNotiNight()
{
    return g_state->isEnableNotiNight;
}

void PushNotificationManager::SetIsEnableNotiNight(bool isEnabled)
{
    g_state->isEnableNotiNight = isEnabled;
}

void PushNotificationManager::ApplySwitches(bool isPush, bool isNightPush)
{
    SetIsEnableNoti(isPush);
    SetIsEnableNotiNight(isNightPush);
    if (!isPush)
        return RemoveNotificationAll();
    if (!isNightPush)
        RemoveNotificationNight();
    UndoReleasingNotificationAll();
}

void PushNotificationManager::SendNotificationAll()
{
    SendNotificationByID(ENotificationID::STAMINA_MAX);
    SendNotificationByID(ENotificationID::STAGEIDLE_MAX);
}

void PushNotificationManager::SendNotificationByID(ENotificationID id)
{
    if (id == ENotificationID::STAMINA_MAX)
        Request(id, UntilStaminaIsFull(), "[UI_LOCAL_PUSH_NOTI_FULL_STAMINA_TEXT]");
    else if (id == ENotificationID::STAGEIDLE_MAX)
        Request(id, UntilIdleRewardIsFull(), "[UI_LOCAL_PUSH_NOTI_FULL_STAGEIDLE_MAX_TIME_TEXT]");
    else
        Log::Error(engine::Format("{0}가 유효하지 않습니다.", id));
}

void PushNotificationManager::UndoReleasingNotificationAll()
{
    for (NotificationDesc& desc : g_state->descriptors) {
        if (IsAllowed(desc))
            Book(desc);
    }
}

void PushNotificationManager::RemoveNotificationAll()
{
    for (const NotificationDesc& desc : g_state->descriptors)
        Cancel(desc);
}

void PushNotificationManager::RemoveNotificationNight()
{
    for (const NotificationDesc& desc : g_state->descriptors) {
        if (FallsAtNight(desc))
            Cancel(desc);
    }
}

}
