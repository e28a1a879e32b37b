#pragma once

#include "battle/flow/clocks/EntityClock.h"

namespace Tarnwick {

// The clock service: steps all clocks, owns them and uses them again.
class IClockHandler
{
public:
    using EntityClock = CorvexSDK::Legacy::Game::EntityClock;

    virtual ~IClockHandler() = default;

    // Null while no mode runs.
    virtual EntityClock* GlobalClock() const = 0;
    virtual EntityClock* LevelDesignClock() const = 0;
    virtual EntityClock* CameraClock() const = 0;
    virtual EntityClock* PlayerGroupClock() const = 0;
    virtual EntityClock* EnemyGroupClock() const = 0;

    // A clock below the one of that type; without a parent for Camera and Entity. End its use with its CleanUp.
    virtual EntityClock& GetClock(EntityClock::EType parentType) = 0;
    // Takes a clock back that was cleaned up; one that is free already is ignored.
    virtual void Push(EntityClock& clock) = 0;
};

}
