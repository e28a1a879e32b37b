#pragma once

#include "engine/Math.h"
#include "engine/Ref.h"
#include "gamedesign/tuning/CameraConstants.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

class Actor;
class CameraRig;
namespace CorvexSDK::Legacy::Game {
class EntityClock;
struct ShakeCameraData;
}
namespace engine {
class Camera;
}

// Moves the scene's camera rig after an actor, and eases the camera within it towards the stage's setting. The hub owns
// it for all battles and steps it; it runs on the camera's clock, which a pause does not stop.
class CameraController
{
public:
    enum class EMode : std::int32_t
    {
        Basic = 0,
        Animation = 2,
        TargetChangeFunc = 4, // swings to another actor
    };

    // Throws engine::Error when the scene has no complete "CameraRig".
    void Init();
    void CleanUp();
    // Between the two.
    bool IsRunning() const { return m_clock != nullptr; }
    // One step, in unscaled seconds.
    void CustomUpdate(float frameTime);

    void SetSettingKey(std::int32_t dungeonID);
    // The rig jumps there.
    void SetTarget(Actor& actor);
    // The rig swings there within the seconds; with endOfFunc it then follows as usual.
    void SetTargetLerpFromFunction(Actor& actor, float lerpTime, bool endOfFunc);
    void SetPosition(engine::Vector3 position);
    // On top of the setting; rotation and field of view in degrees.
    void SetAddOffset(engine::Vector3 position, engine::Vector3 rotation, float fov);
    // While the flag is set, the rig stands there instead of following.
    void SetFollowPosition(bool flag, engine::Vector3 position, float followSpeed);
    void SetWaveCameraFOV(float fov) { m_targetWaveCameraFOV = fov; }
    void PlayCameraAnimation(std::string_view name);
    void StopCameraAnimation();
    void ShakeCamera(const CorvexSDK::Legacy::Game::ShakeCameraData& data);
    float ShakeNoiseMultiplier() const { return m_shakeNoiseMultiplier; }
    void SetShakeNoiseMultiplier(float value) { m_shakeNoiseMultiplier = value; }

    // The margins go from 0 to 1 across the screen; a point on one is inside.
    bool CheckOutside(engine::Vector3 position, float left, float right, float top, float bottom) const;
    bool CheckOutside(const Actor& actor, float left, float right, float top, float bottom) const;
    bool CheckInside(engine::Vector3 position, float left, float right, float top, float bottom) const;
    bool CheckInside(const Actor& actor, float left, float right, float top, float bottom) const;

    engine::Camera& MainCamera() const;
    engine::Vector3 CameraRigPosition() const;
    // Null when there is none.
    Actor* FollowTarget() const { return m_followTarget.Get(); }
    const ::CameraConstants& CameraConstants() const { return *m_cameraConstants; }
    EMode Mode() const { return m_mode; }

private:
    using Setting = ::CameraConstants::CameraSetting;

    void EaseCamera(const Setting& setting, float dt);
    void LookAhead(const Setting& setting, float dt);
    void Follow(const Setting& setting, float dt);
    void Swing(float dt);
    void SwingBack();

    engine::Ref<CameraRig> m_rig;
    std::shared_ptr<const ::CameraConstants> m_cameraConstants;
    const CorvexSDK::Legacy::Game::EntityClock* m_clock = nullptr; // null outside a battle
    engine::Ref<Actor> m_followTarget;
    EMode m_mode = EMode::Basic;
    std::string m_settingKey;
    float m_shakeNoiseMultiplier = 1;

    engine::Vector3 m_viewPortOffset; // ahead of the player's input
    engine::Vector3 m_addPositionOffset;
    engine::Vector3 m_addRotationOffset;
    float m_addFov = 0;
    float m_fov = 0; // eases towards the setting's
    float m_waveCameraFOV = 0;
    float m_targetWaveCameraFOV = 0;

    engine::Vector3 m_followPosition;
    bool m_useFollowPosition = false;
    float m_followSpeed = 0;

    float m_targetChangeLerpAccTime = 0; // 0 to 1
    float m_targetChangeLerpTime = 0;    // seconds
    bool m_endOfFunc = false;
};
