#include "features/gacha/roulette/NextSpin.h"

#include "features/events/core/EventUserInfo.h"
#include "gamedesign/tables/RouletteTable.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

std::optional<UserRouletteInfoData> RouletteStateOf(const EventUserInfo& event, IUserCacheReader& player)
{
    const std::optional<UserRouletteInfoData> state = player.GetRouletteInfo(event.EventType());
    if (!state || state->EventID != event.EventID()) // of a former event of its kind
        return std::nullopt;
    constexpr engine::DateTime Never;
    if (state->UpdateTime == Never || state->UpdateTime > DateTimeHelper::Now())
        return state;
    player.ResetRouletteInfo(event.EventType());
    return player.GetRouletteInfo(event.EventType());
}

NextSpin NextSpin::Of(const RouletteTable* roulette, const std::optional<UserRouletteInfoData>& state)
{
    if (roulette == nullptr)
        return {};
    const UserRouletteInfoData used = state.value_or(UserRouletteInfoData());
    const std::int32_t free = roulette->freeCount - used.FreeSpinCount;
    if (free > 0)
        return {.Left = free, .Count = roulette->freeCount, .ReadyTime = used.FreeCoolTime};
    return {.Type = Shared::ERouletteSpinType::Ad,
            .Left = std::max(roulette->ADCount - used.AdSpinCount, 0),
            .Count = roulette->ADCount,
            .ReadyTime = used.AdViewTime};
}

bool NextSpin::IsCooling() const
{
    return Left > 0 && ReadyTime > DateTimeHelper::Now();
}

}
