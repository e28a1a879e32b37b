#pragma once

#include "net/packets/EventRecords.h"
#include "user/records/UserEvents.h"

#include <cstdint>
#include <optional>

struct RouletteTable;

namespace Tarnwick {

class EventUserInfo;
class IUserCacheReader;

// What the player has used of a roulette's spins in the present period. None before his first spin.
std::optional<UserRouletteInfoData> RouletteStateOf(const EventUserInfo& event, IUserCacheReader& player);

// The spin that a roulette offers: the free ones of a period first, then those for an advert.
struct NextSpin
{
    // Without a row there is none.
    static NextSpin Of(const RouletteTable* roulette, const std::optional<UserRouletteInfoData>& state);

    bool IsCooling() const;
    bool IsReady() const { return Left > 0 && !IsCooling(); }

    Shared::ERouletteSpinType Type = Shared::ERouletteSpinType::Free;
    std::int32_t Left = 0;
    std::int32_t Count = 0; // of a whole period
    engine::DateTime ReadyTime;
};

}
