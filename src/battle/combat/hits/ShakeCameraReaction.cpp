/*
 * Looks up a shake by its key and hands it to the camera, unless the hit before carried the same
 * UID.
 */
#include "battle/combat/hits/ShakeCameraReaction.h"

#include "battle/flow/camera/CameraController.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/Global.h"
#include "gamedesign/tuning/ReactionConstants.h"

namespace {

engine::Global<std::uint32_t> lastHitProcessUID;

}

void ShakeCameraReaction::BeginRun()
{
    *lastHitProcessUID = 0;
}

void ShakeCameraReaction::Do(std::string_view shakeKey, std::uint32_t hitProcessUID)
{
    // Only the latest UID is kept, even when its key is unknown: 5, 5, 7, 5 asks for shakes at the
    // first, third and fourth.
    if (std::exchange(*lastHitProcessUID, hitProcessUID) == hitProcessUID)
        return;
    const GameLogicManager& logic = GameLogicHandler::Logic();
    if (const ReactionConstants::ShakeCameraData* shake = nullptr;
        logic.ReactionConstants().TryGetShakeCameraData(shakeKey, shake))
        logic.CameraController().ShakeCamera(*shake);
}
