#pragma once

#include "resources/items/CoreInfo.h"

#include <vector>

// What the rows and cards of the core screens are drawn from.
namespace Tarnwick::UI {

enum class ECoreLockState : std::int32_t
{
    Lock,
    Unlocking, // looks like Unlock
    Unlock,
};

// One level in a core's strip.
struct CoreLevelSlotInfo
{
    Tarnwick::CoreInfo CoreInfo;
    ECoreLockState LockState = ECoreLockState::Lock;
    std::int32_t AccumulateValue = 0; // of the statistic, up to this level
    std::int32_t MyLevel = 0;         // of this row
    std::int32_t UserLevel = 0;
    std::int32_t MinLevel = 0;
    std::int32_t MaxLevel = 0;
    bool IsEvolve = false;

    bool IsFirst() const { return MyLevel == MinLevel; }
    bool IsLast() const { return MyLevel == MaxLevel; }
    bool IsTarget() const { return MyLevel == UserLevel + 1; }
};

struct CoreDetailInfo
{
    Tarnwick::CoreInfo CoreInfo;
    bool IsUnlock = false; // the player's core has reached this level
};

// One statistic, summed over all cores.
struct CoreEffectSlotDesc
{
    EActorStatusType Type{};
    std::int32_t StatusValue = 0;
};

struct CoreSpecialEffectSlotDesc
{
    std::int32_t CoreID = 0;
    std::int32_t UserLevel = 0; // of the core
    std::int32_t UserAccountLevel = 0;
    std::vector<CoreDetailInfo> Infos; // its levels, ascending
};

}
