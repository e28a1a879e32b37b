/*
 * Moves a monster to a random point ahead of the player in two stages. The start step rolls the
 * point, rejects an unusable one and shows an alert there. Updates then wait out the spawn delay,
 * place the monster and play its entrance until that is over. Being overcome ends the run in
 * either stage.
 */
#include "battle/actors/monsters/processors/roaming/RePositioningBTProcessor.h"

#include "battle/actors/monsters/MonsterAI.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/map/MapController.h"
#include "gamedesign/tuning/InGameConstants.h"

namespace Tarnwick::BTProcessor {

namespace {

using engine::Quaternion;
using engine::Vector3;

constexpr std::string_view APPEAR_ACTION = "Appear";
constexpr std::string_view RE_POSITIONING_ALERT = "FX_Common_SpawnAlert";

// With a distance of 10 and a noise of 2, the point lies 8 to 12 units away, up to 45 degrees to
// either side of the player's facing.
Vector3 RollPointAheadOfPlayer(GameLogicManager& logic)
{
    constexpr float MostDegreesAside = 45;
    const InGameConstants& tuning = logic.InGameConstants();
    const MovingController& player = logic.Player().MC();
    const float noise = logic.RollDice(-tuning.RePositionNoise, tuning.RePositionNoise);
    const float yaw = logic.RollDice(-MostDegreesAside, MostDegreesAside);
    const Vector3 direction = (Quaternion::AngleAxis(yaw, Vector3::Up()) * player.Forward()).Normalized();
    return player.Position() + (tuning.RePositionDistance + noise) * direction;
}

}

void RePositioningBTProcessor::OnStart()
{
    GameLogicManager& logic = GameLogicHandler::Logic();
    const MapController& map = logic.LevelDesign().MapController();
    m_repositionPoint = RollPointAheadOfPlayer(logic);
    // Checked before the alert is shown, so a rejected point leaves no trace. It is not rolled
    // again within the run.
    if (map.IsObstacle(m_repositionPoint) || map.IsOutsideMap(m_repositionPoint) || !HasAction(APPEAR_ACTION)) {
        EndAction(false);
        return;
    }
    m_delayAccTime = 0;
    m_hasAppeared = false;
    GameLogicHandler::Effect().PlayEffectFromInGame(RE_POSITIONING_ALERT, GameLogicHandler::Clock().LevelDesignClock(),
                                                    m_repositionPoint, Quaternion::Identity(), 1, nullptr, false);
    m_ai.ClearAICache();
    m_ai.SetAITask(BaseAI::MOVE);
}

void RePositioningBTProcessor::OnUpdate()
{
    if (IsOvercome()) {
        EndAction(false);
        return;
    }
    if (!m_hasAppeared) {
        m_delayAccTime += StepTime();
        if (m_delayAccTime < GameLogicHandler::Logic().InGameConstants().SpawnDelay)
            return;
        // Falls through to Advance, so the entrance already gains this update's step.
        Appear();
    }
    if (m_appear.Advance(StepTime()))
        EndAction(false);
}

void RePositioningBTProcessor::Appear()
{
    m_hasAppeared = true;
    m_appear.Play(m_actor, APPEAR_ACTION);
    // Measured from the new point, not from where the monster still stands, so that it faces the
    // player on arrival. Flattening the direction leaves height out of the turn.
    const Vector3 toPlayer = GameLogicHandler::Logic().Player().MC().Position() - m_repositionPoint;
    m_actor.MC().SetPosition(m_repositionPoint);
    m_actor.MC().SetRotation(Quaternion::LookRotation(toPlayer.Flat()));
}

}
