/*
 * Runs through the states in, hold and out on one countdown, and scales the whole offset by a
 * share from 0 to 1. Each update hands the result to the camera controller, which keeps it until
 * the next call.
 */
#include "battle/flow/camera/CameraPushIn.h"

#include "battle/flow/camera/CameraController.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"

void CameraPushIn::Start(const Desc& desc)
{
    m_desc = desc;
    m_state = desc.movesIn ? ECameraState::In : ECameraState::Keep;
    m_timer = desc.movesIn ? desc.inDuration : desc.keepDuration;
}

void CameraPushIn::Update(float dt)
{
    m_timer -= dt;
    float share = 1;
    switch (m_state) {
    case ECameraState::In:
        // The share is taken before the state changes, so the last step of the move reaches
        // exactly 1.
        share = 1 - ShareLeft(m_desc.inDuration);
        EnterWhenDue(ECameraState::Keep, m_desc.keepDuration);
        break;
    case ECameraState::Keep:
        EnterWhenDue(ECameraState::Out, m_desc.outDuration);
        break;
    case ECameraState::Out:
        // The last step gives 0 and so clears the offset; Finish then leaves the controller alone.
        share = ShareLeft(m_desc.outDuration);
        EnterWhenDue(ECameraState::Finish, 0);
        break;
    case ECameraState::Finish:
        return;
    }
    GameLogicHandler::Logic().CameraController().SetAddOffset(m_desc.positionOffset * share,
                                                              m_desc.rotationOffset * share, m_desc.addFOV * share);
}

float CameraPushIn::ShareLeft(float duration) const
{
    // With 0.2 of 0.5 seconds left this is 0.4. A duration of 0 gives 0 instead of a division by
    // zero.
    return duration > 0 ? engine::Clamp01(m_timer / duration) : 0;
}

void CameraPushIn::EnterWhenDue(ECameraState next, float duration)
{
    if (m_timer > 0)
        return;
    m_state = next;
    m_timer = duration - m_timer;
}
