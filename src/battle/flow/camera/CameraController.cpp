/*
 * Turns each frame into camera time and gives it to one way of moving: a played animation, a swing
 * to another actor or the usual following. The rig is placed in the world, the camera is eased
 * locally beneath it and the shaker works between them, so they do not overwrite each other. Init
 * must come before any call that touches the rig or the constants. CleanUp drops the clock, and
 * without a clock a step ends before anything moves.
 */
#include "battle/flow/camera/CameraController.h"

#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/camera/CameraRig.h"
#include "battle/flow/camera/shake/CameraShaker.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/Error.h"
#include "engine/animation/Animator.h"
#include "engine/scene/SceneManager.h"
#include "engine/world/Camera.h"
#include "resources/IConstantsHandler.h"
#include "resources/ResourceHandler.h"

#include <cmath>

using engine::Lerp;
using engine::Quaternion;
using engine::Vector3;

namespace {

constexpr float SwingBackTime = 1; // seconds

void EaseFov(float& fov, float target, float fraction)
{
    fov = Lerp(fov, target, fraction);
    // A lerp by fractions only creeps nearer, so the last hundredth of a degree is taken at once.
    if (std::abs(fov - target) < 0.01f)
        fov = target;
}

// Whether the camera has no more reason to look at it.
bool IsResetState(const Actor& actor)
{
    // Only monsters count. If a dead player did too, Swing would restart its way back to the
    // player in each step and never return to Basic.
    return actor.ActorType() == EActorType::Monster &&
           (actor.IsDead() || actor.IsGroggy() || actor.AI().CheckAIState(EAIState::HitReaction));
}

}

void CameraController::Init()
{
    const engine::SceneObject* rig = engine::SceneManager::Find("CameraRig");
    m_rig = rig != nullptr ? rig->GetComponent<CameraRig>() : nullptr;
    if (!m_rig || !m_rig->MainCamera || !m_rig->CameraShaker || !m_rig->Animator)
        throw engine::Error("The scene has no CameraRig with a camera, a shaker and an animator");
    m_cameraConstants = GameLogicHandler::Resource().Constants().FindConstants<::CameraConstants>("CameraConstants");
    if (!m_cameraConstants)
        throw engine::Error("The tuning asset CameraConstants is missing");

    // Taken after both checks, so when Init throws on a new controller, IsRunning stays false.
    m_clock = GameLogicHandler::Clock().CameraClock();
    m_mode = EMode::Basic;
    // Init puts the key back to the default, so SetSettingKey has to follow it.
    m_settingKey = ::CameraConstants::DEFAULT_KEY;
    m_fov = m_cameraConstants->GetSetting(m_settingKey).FOV;
    m_waveCameraFOV = 0;
    m_viewPortOffset = {};
    m_useFollowPosition = false;
    m_shakeNoiseMultiplier = m_cameraConstants->BuildNoiseMultiplier;
    SetAddOffset({}, {}, 0);
    // The animator does not run by itself; CustomUpdate steps it, which puts animations on the
    // camera's clock.
    m_rig->Animator->SetEnabled(false);
    m_rig->Animator->Stop();

    // The camera is set here directly, so the first picture does not show it easing in from where
    // the scene left it.
    const Setting& setting = m_cameraConstants->DefaultSetting();
    MainCamera().SetFieldOfView(setting.FOV);
    MainCamera().GetTransform().SetLocalPosition(setting.positionOffset);
    MainCamera().GetTransform().SetLocalEulerAngles(setting.rotationOffset);
}

void CameraController::CleanUp()
{
    m_clock = nullptr;
    if (m_rig && m_rig->CameraShaker)
        m_rig->CameraShaker->CleanUp();
}

void CameraController::CustomUpdate(float frameTime)
{
    // A monster that it swung to may have left without dying.
    if (m_mode == EMode::TargetChangeFunc && !m_followTarget)
        SwingBack();
    // The target is still empty here when SwingBack found no player; the next step tries again.
    if (!m_followTarget || m_clock == nullptr)
        return;
    const float dt = m_clock->TimeScale() * frameTime;
    // An animation has the step to itself: neither the shaker nor the following is advanced until
    // the mode changes.
    if (m_mode == EMode::Animation)
        return m_rig->Animator->Step(dt);
    // Stepped ahead of the mode check, so shakes go on during a swing, while the easing towards
    // the setting waits.
    m_rig->CameraShaker->CustomUpdate(dt);
    if (m_mode == EMode::TargetChangeFunc)
        return Swing(dt);
    const Setting& setting = m_cameraConstants->GetSetting(m_settingKey);
    EaseCamera(setting, dt);
    LookAhead(setting, dt);
    Follow(setting, dt);
}

void CameraController::EaseCamera(const Setting& setting, float dt)
{
    EaseFov(m_waveCameraFOV, m_targetWaveCameraFOV, m_cameraConstants->WaveCameraFOVLerpSpeed * dt);
    EaseFov(m_fov, setting.FOV, setting.fovSpeed * dt);
    // Two parts are eased, the added one counts at once. A setting of 40, a wave part of 5 and an
    // added -10 settle at 35.
    MainCamera().SetFieldOfView(m_waveCameraFOV + m_addFov + m_fov);

    engine::Transform& camera = MainCamera().GetTransform();
    const Vector3 position = setting.positionOffset + m_addPositionOffset;
    const Quaternion rotation =
        Quaternion::FromEuler(setting.rotationOffset) * Quaternion::FromEuler(m_addRotationOffset);
    // Added offsets go into the goal of the easing, so unlike the added field of view they arrive
    // with a delay.
    camera.SetLocalPosition(Lerp(camera.LocalPosition(), position, dt * setting.positionSpeed));
    camera.SetLocalRotation(Slerp(camera.LocalRotation(), rotation, dt * setting.rotateSpeed));
}

void CameraController::LookAhead(const Setting& setting, float dt)
{
    // For an actor that is not a player the input stays zero, so there is no look ahead.
    const auto* player = dynamic_cast<const PlayerActor*>(m_followTarget.Get());
    const Vector3 input = player != nullptr ? player->PlayerAI().InputDirection() : Vector3();
    const Vector3 ahead = Vector3::FromXZ(Scale(setting.viewPortOffset, input.XZ()));
    // Without input the offset drops to zero at once; the rig's own easing in Follow softens the
    // way back.
    m_viewPortOffset = input == Vector3() ? Vector3() : Lerp(m_viewPortOffset, ahead, setting.positionSpeed * dt);
}

void CameraController::Follow(const Setting& setting, float dt)
{
    if (m_useFollowPosition)
        return SetPosition(m_followPosition);
    // A lower speed holds at once, a higher one is approached.
    m_followSpeed = Lerp(m_followSpeed, setting.followSpeed, dt);
    // The difference is signed. From 8 down to 3 it is about -5, so 3 is taken at once; from 3 up
    // to 8 it is about 5, and the easing goes on until less than 0.1 is left.
    if (setting.followSpeed - m_followSpeed < 0.1f)
        m_followSpeed = setting.followSpeed;
    SetPosition(Lerp(CameraRigPosition(), m_followTarget->MC().Position() + m_viewPortOffset, m_followSpeed * dt));
}

void CameraController::Swing(float dt)
{
    // The share grows while the start is the rig's present place, so the swing speeds up. With a
    // time of 1 and steps of 0.25, a standing target is 75, 37.5, 9.4 and then 0 percent of the
    // way off. A time of 0 adds 2, which is past the end in one step.
    m_targetChangeLerpAccTime += m_targetChangeLerpTime > 0 ? dt / m_targetChangeLerpTime : 2;
    SetPosition(Lerp(CameraRigPosition(), m_followTarget->MC().Position(), m_targetChangeLerpAccTime));
    // Comes before the end test: SwingBack sets the share to 0, so the test below cannot end the
    // new swing in this step.
    if (IsResetState(*m_followTarget))
        SwingBack();
    if (m_endOfFunc && m_targetChangeLerpAccTime > 1)
        m_mode = EMode::Basic;
}

void CameraController::SwingBack()
{
    if (PlayerActor* player = GameLogicHandler::Logic().FindPlayer())
        SetTargetLerpFromFunction(*player, SwingBackTime, true);
}

void CameraController::SetSettingKey(std::int32_t dungeonID)
{
    m_settingKey = m_cameraConstants->GetKeyByDungeonID(dungeonID);
}

void CameraController::SetTarget(Actor& actor)
{
    // The mode stays as it is, so a swing under way goes on towards the new actor.
    m_followTarget = actor;
    SetPosition(actor.MC().Position());
}

void CameraController::SetTargetLerpFromFunction(Actor& actor, float lerpTime, bool endOfFunc)
{
    // Without endOfFunc the rig stays on the actor in this mode, with no look ahead, until
    // SwingBack or another call changes it.
    m_followTarget = actor;
    m_mode = EMode::TargetChangeFunc;
    m_targetChangeLerpAccTime = 0;
    m_targetChangeLerpTime = lerpTime;
    m_endOfFunc = endOfFunc;
}

void CameraController::SetPosition(Vector3 position)
{
    m_rig->GetTransform().SetPosition(position);
}

void CameraController::SetAddOffset(Vector3 position, Vector3 rotation, float fov)
{
    m_addPositionOffset = position;
    m_addRotationOffset = rotation;
    m_addFov = fov;
}

void CameraController::SetFollowPosition(bool flag, Vector3 position, float followSpeed)
{
    m_useFollowPosition = flag;
    m_followPosition = position;
    // Unused while the flag is set. Once it is cleared, Follow starts from this speed, so a low
    // one gives a soft return.
    m_followSpeed = followSpeed;
}

void CameraController::PlayCameraAnimation(std::string_view name)
{
    m_rig->Animator->Play(name, 0, 0.0f);
    m_mode = EMode::Animation;
    // The rig takes the actor's place and turn once, since it does not follow in this mode.
    // Without an actor CustomUpdate returns before it steps the animation.
    if (m_followTarget) {
        SetPosition(m_followTarget->MC().Position());
        m_rig->GetTransform().SetRotation(m_followTarget->MC().Rotation());
    }
}

// Left as the actor stood, the rig would turn the whole view against the stick for the rest of the battle.
void CameraController::StopCameraAnimation()
{
    m_rig->Animator->Stop();
    m_rig->GetTransform().SetRotation({});
    m_mode = EMode::Basic;
}

void CameraController::ShakeCamera(const CorvexSDK::Legacy::Game::ShakeCameraData& data)
{
    m_rig->CameraShaker->ShakeOnce(data);
}

bool CameraController::CheckOutside(Vector3 position, float left, float right, float top, float bottom) const
{
    // Viewport height grows upwards, so top is the larger margin: with 0.9 for top and 0.1 for
    // bottom, a height of 0.95 is outside.
    const Vector3 point = MainCamera().WorldToViewport(position);
    return point.x < left || point.x > right || point.y > top || point.y < bottom;
}

bool CameraController::CheckOutside(const Actor& actor, float left, float right, float top, float bottom) const
{
    return CheckOutside(actor.MC().Position(), left, right, top, bottom);
}

bool CameraController::CheckInside(Vector3 position, float left, float right, float top, float bottom) const
{
    return !CheckOutside(position, left, right, top, bottom);
}

bool CameraController::CheckInside(const Actor& actor, float left, float right, float top, float bottom) const
{
    return !CheckOutside(actor, left, right, top, bottom);
}

engine::Camera& CameraController::MainCamera() const
{
    return *m_rig->MainCamera;
}

Vector3 CameraController::CameraRigPosition() const
{
    return m_rig->GetTransform().Position();
}
