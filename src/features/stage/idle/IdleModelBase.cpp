#include "features/stage/idle/IdleModelBase.h"

#include "lobby/core/IOutGameManager.h"

namespace Tarnwick::UI {

IdleModelBase::IdleModelBase(IOutGameManager& manager)
    : OnClose(manager.Bind(&IOutGameManager::OnClose)),
      RegisterContentsCellGuide(manager.Bind(&IOutGameManager::RegisterContentsGuidsCellData)),
      UnRegisterContentsCellGuide(manager.Bind(&IOutGameManager::UnRegisterContentsGuideCellData)),
      GetFastestExpiredSubscription(manager.Bind(&IOutGameManager::CheckFastestExpiredSubscription)),
      GetEntryBuffState(manager.Bind(&IOutGameManager::GetEntryBuffState))
{
}

engine::Task<> IdleModelBase::ReadBuffs(engine::CancellationToken token, std::function<void()> expired)
{
    buffState = GetEntryBuffState();
    buffExpiredTime = GetFastestExpiredSubscription();
    if (!buffExpiredTime.first)
        co_return;
    co_await engine::RealSeconds(buffExpiredTime.second.TotalSeconds(), token);
    expired();
}

std::optional<std::int32_t> IdleModelBase::BuffValue(EEntryBuffType type) const
{
    const auto buff = buffState.find(type);
    return buff != buffState.end() ? std::optional(buff->second.Value) : std::nullopt;
}

}
