/*
 * Drives camera offsets, camera animations and shakes from an action's timeline. A CameraEvent
 * runs through In, Keep and Out: an update counts the timer down, applies the offsets at the
 * current strength, may lead the follow position, and only then changes state. FindCamera guards
 * the starts, the ends and the one-shot calls, since it gives null when no camera is running.
 */
#include "battle/action/events/CameraEvents.h"

#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/camera/CameraController.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "gamedesign/tuning/ReactionConstants.h"

namespace CorvexSDK::Legacy::Action {

namespace {

// Null outside a battle.
CameraController* FindCamera()
{
    const GameLogicManager& logic = GameLogicHandler::Logic();
    return logic.HasCameraController() && logic.CameraController().IsRunning() ? &logic.CameraController() : nullptr;
}

}

void CameraEvent::OnStart()
{
    const CameraController* camera = FindCamera();
    const PlayerActor* player = GameLogicHandler::Logic().FindPlayer();
    if (camera == nullptr || player == nullptr)
        return Finish();
    const bool blendsIn = Data().inDuration > 0;
    m_state = blendsIn ? EState::In : EState::Keep;
    // Without a blend-in the event starts in Keep, so Strength never divides by an inDuration of
    // zero.
    m_timer = blendsIn ? Data().inDuration : KeepTime();
    m_followPosition = camera->CameraRigPosition();
    // Fixed at the start: the lead aims at this point even if the player moves or turns later.
    m_followEndPosition = player->MC().Position() + player->MC().Forward2D() * Data().directionOffset;
}

void CameraEvent::OnUpdate(float dt)
{
    m_timer -= dt;
    const float strength = Strength();
    GameLogicHandler::Logic().CameraController().SetAddOffset(
        Data().positionOffset * strength, Data().rotationOffset * strength, Data().addFOV * strength);
    if (Data().usePlayerDirection)
        Lead();
    if (m_timer <= 0)
        EnterNextState();
}

void CameraEvent::OnEnd()
{
    // Clears the offsets in one step, whatever strength the blend had reached.
    if (CameraController* camera = FindCamera()) {
        camera->SetAddOffset({}, {}, 0);
        camera->SetFollowPosition(false, {}, Data().outFollowSpeed);
    }
}

float CameraEvent::KeepTime() const
{
    // A duration of 3 with 0.5 in and 1 out leaves 1.5 seconds.
    return Data().duration - Data().inDuration - Data().outDuration;
}

float CameraEvent::Strength() const
{
    // With inDuration 0.5 and 0.2 seconds left this gives 0.6. Clamping covers the update in which
    // the timer falls below zero.
    if (m_state == EState::In)
        return 1 - engine::Clamp01(m_timer / Data().inDuration);
    if (m_state == EState::Keep)
        return 1;
    return Data().outDuration > 0 ? engine::Clamp01(m_timer / Data().outDuration) : 0;
}

void CameraEvent::Lead()
{
    const GameLogicManager& logic = GameLogicHandler::Logic();
    const float speed = m_state == EState::In ? Data().inFollowSpeed : Data().outFollowSpeed;
    // Measured on the camera's clock, not by the event's dt. A speed of 5 over 0.02 seconds covers
    // a tenth of the remaining way, so the motion eases out.
    const float fraction = GameLogicHandler::Clock().CameraClock()->DeltaTime() * speed;
    // Keep matches neither branch and so holds the position; Out follows the player's current
    // position back.
    if (m_state == EState::In)
        m_followPosition = Lerp(m_followPosition, m_followEndPosition, fraction);
    else if (m_state == EState::Out && logic.FindPlayer() != nullptr)
        m_followPosition = Lerp(m_followPosition, logic.Player().MC().Position(), fraction);
    logic.CameraController().SetFollowPosition(true, m_followPosition, speed);
}

void CameraEvent::EnterNextState()
{
    if (m_state == EState::Out)
        return Finish();
    // Adding instead of assigning carries the overshoot on: -0.02 left and 1.5 to keep make 1.48.
    m_timer += m_state == EState::In ? KeepTime() : Data().outDuration;
    m_state = m_state == EState::In ? EState::Keep : EState::Out;
}

void CameraAnimationEvent::Switch(bool isOn)
{
    CameraController* camera = FindCamera();
    if (camera != nullptr && isOn)
        camera->PlayCameraAnimation(Data().animation);
    else if (camera != nullptr)
        camera->StopCameraAnimation();
}

void GameDesign::ShakeCameraEvent::OnStart()
{
    CameraController* camera = FindCamera();
    const Game::ShakeCameraData* preset = nullptr;
    // The camera is tested first, and an unknown key leaves preset unused; the event finishes
    // either way.
    if (camera != nullptr &&
        GameLogicHandler::Logic().ReactionConstants().TryGetShakeCameraData(Data().shakeDataKey, preset))
        camera->ShakeCamera(*preset);
    Finish();
}

}
