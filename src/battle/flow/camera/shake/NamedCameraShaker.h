#pragma once

#include "battle/flow/camera/shake/CameraShaker.h"
#include "battle/flow/clocks/EntityClock.h"

#include <string_view>

namespace CorvexSDK::Game {

// A shaker for cameras outside the battle: it is found by its object's name, runs on a clock, and shakes position and
// rotation apart, with the plain noise.
class CameraShaker : public Legacy::Game::CameraShaker
{
public:
    // The one initialised last; null when there is none.
    static CameraShaker* Instance();
    // Null, and a line in the log, for a name that none had at its Init.
    static CameraShaker* GetInstance(std::string_view name);

    void Init(const EntityClock& clock, bool enableRotation);
    using Legacy::Game::CameraShaker::CustomUpdate;
    // By the clock; nothing before Init.
    void CustomUpdate();
    // Also forgets the names of all shakers.
    void CleanUp() override;

    bool EnabledRotation = false;

private:
    Offsets Advance(CameraShakeInstance& shake, float dt) const override;
    bool Turns() const override { return EnabledRotation; }

    const EntityClock* m_clock = nullptr;
};
ENGINE_RECORD(CameraShaker);

}
