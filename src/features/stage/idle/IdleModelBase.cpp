/*
 * Connects the idle popup models to the player's state and keeps a copy of the buffs for display.
 * Read has to run before ReadBuffs, which calls the functions bound there.
 */
#include "features/stage/idle/IdleModelBase.h"

#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

void IdleModelBase::Read(const IUserHandler& player)
{
    const std::shared_ptr<IUserCacheReader>& user = player.User();
    // bind_front stores its own copy of the shared pointer, so each function keeps the reader
    // alive.
    GetFastestExpiredSubscription = std::bind_front(&IUserCacheReader::CheckFastestExpiredSubscription, user);
    GetEntryBuffState = std::bind_front(&IUserCacheReader::GetEntryBuffState, user);
    CheckStageIdleRapidCanAdsRemainCount =
        std::bind_front(&IUserCacheReader::CheckStageIdleRapidCanAdsRemainCount, user);
    CheckStageIdleRapidCanAdsCooltime = std::bind_front(&IUserCacheReader::CheckStageIdleRapidCanAdsCooltime, user);
}

engine::Task<> IdleModelBase::ReadBuffs(engine::CancellationToken token, std::function<void()> expired)
{
    buffState = GetEntryBuffState();
    buffExpiredTime = GetFastestExpiredSubscription();
    // Without a running subscription the routine ends here and never calls expired.
    if (!buffExpiredTime.first)
        co_return;
    // The second value is a remaining time, not a moment: 10 minutes left at 12:00 waits until
    // 12:10.
    co_await UntilPast(DateTimeHelper::Now() + buffExpiredTime.second, token);
    expired();
}

std::optional<std::int32_t> IdleModelBase::BuffValue(EEntryBuffType type) const
{
    const auto buff = buffState.find(type);
    return buff != buffState.end() ? std::optional(buff->second.Value) : std::nullopt;
}

}
