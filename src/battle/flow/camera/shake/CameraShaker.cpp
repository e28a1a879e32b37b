#include "battle/flow/camera/shake/CameraShaker.h"

#include "engine/scene/Transform.h"

#include <algorithm>

namespace CorvexSDK::Legacy::Game {

using engine::Vector3;

ENGINE_DESCRIBE(CameraShaker, "CorvexSDK.Legacy.Game.CameraShaker")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(DefaultPosInfluence, DefaultRotInfluence);
}

void CameraShaker::CustomUpdate(float dt)
{
    m_instances.remove_if(
        [](const CameraShakeInstance& shake) { return shake.DeleteOnInactive && !shake.IsShaking(); });
    Vector3 position;
    Vector3 rotation;
    for (CameraShakeInstance& shake : m_instances) {
        if (!shake.IsShaking())
            continue;
        const Offsets offsets = Advance(shake, dt);
        position += Scale(offsets.position, shake.PositionInfluence);
        rotation += Scale(offsets.rotation, shake.RotationInfluence);
    }
    GetTransform().SetLocalPosition(position);
    if (Turns())
        GetTransform().SetLocalEulerAngles(rotation);
}

CameraShaker::Offsets CameraShaker::Advance(CameraShakeInstance& shake, float dt) const
{
    const Vector3 offset = shake.UpdateShake(dt);
    return {offset, offset};
}

CameraShakeInstance& CameraShaker::Shake(const CameraShakeInstance& shake)
{
    const auto idle = std::ranges::find(m_instances, false, &CameraShakeInstance::IsShaking);
    return idle != m_instances.end() ? (*idle = shake) : m_instances.emplace_back(shake);
}

CameraShakeInstance& CameraShaker::ShakeOnce(const ShakeCameraData& data)
{
    CameraShakeInstance& shake = Shake({data.magnitute, data.rough, data.fadeIn, data.fadeOut});
    shake.PositionInfluence = data.positionInfluence;
    shake.RotationInfluence = data.rotationInfluence;
    return shake;
}

CameraShakeInstance& CameraShaker::ShakeOnce(float magnitude, float roughness, float fadeInTime, float fadeOutTime)
{
    return ShakeOnce({"", DefaultPosInfluence, DefaultRotInfluence, magnitude, roughness, fadeInTime, fadeOutTime});
}

CameraShakeInstance& CameraShaker::StartShake(float magnitude, float roughness, float fadeInTime)
{
    CameraShakeInstance& shake = ShakeOnce(magnitude, roughness, fadeInTime, 0);
    shake.StartFadeIn(fadeInTime);
    return shake;
}

CameraShakeInstance& CameraShaker::StartShake(float magnitude, float roughness, float fadeInTime,
                                              Vector3 positionInfluence, Vector3 rotationInfluence)
{
    CameraShakeInstance& shake = ShakeOnce({"", positionInfluence, rotationInfluence, magnitude, roughness, 0, 0});
    shake.StartFadeIn(fadeInTime);
    return shake;
}

}
