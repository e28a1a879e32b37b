#pragma once

#include "battle/flow/camera/shake/CameraShakeInstance.h"
#include "engine/scene/Component.h"
#include "gamedesign/tuning/ShakeCameraData.h"

#include <list>

namespace CorvexSDK::Legacy::Game {

// Sums all running shakes into its own local pose, so that the camera below it wobbles. The battle's camera steps it.
// A shake that it answers with is another's once it has become inactive.
class CameraShaker : public engine::Component
{
public:
    void CustomUpdate(float dt);
    virtual void CleanUp() { m_instances.clear(); }

    CameraShakeInstance& ShakeOnce(const ShakeCameraData& data);
    CameraShakeInstance& ShakeOnce(float magnitude, float roughness, float fadeInTime, float fadeOutTime);
    // Held until its StartFadeOut.
    CameraShakeInstance& StartShake(float magnitude, float roughness, float fadeInTime);
    CameraShakeInstance& StartShake(float magnitude, float roughness, float fadeInTime,
                                    engine::Vector3 positionInfluence, engine::Vector3 rotationInfluence);
    // A ready one, such as a preset.
    CameraShakeInstance& Shake(const CameraShakeInstance& shake);
    const std::list<CameraShakeInstance>& ShakeInstances() const { return m_instances; }

    engine::Vector3 DefaultPosInfluence{0.15f, 0.15f, 0.15f};
    engine::Vector3 DefaultRotInfluence{1, 1, 1}; // degrees

protected:
    // Of one shake, not yet weighted by its influences.
    struct Offsets
    {
        engine::Vector3 position;
        engine::Vector3 rotation;
    };

private:
    virtual Offsets Advance(CameraShakeInstance& shake, float dt) const;
    virtual bool Turns() const { return true; }

    std::list<CameraShakeInstance> m_instances;
};
ENGINE_RECORD(CameraShaker);

}

namespace CorvexSDK::Game {

using Legacy::Game::ShakeCameraData;

}
