/*
 * Wraps a timeline player so that a screen can start a cut scene and hear when it stops. Init must
 * run before Play, or the stop goes unheard.
 */
#include "features/heroes/arrival/CutSceneObject.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/animation/TimelinePlayer.h"
#include "engine/world/Light.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(CutSceneObject, "Tarnwick.UI.CutSceneObject")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_playable);
    record.AddOperation<&CutSceneObject::ActivateMainLight>("ActivateMainLight");
}

void CutSceneObject::Init(std::function<void()> onComplete)
{
    OnCompleteMethod = std::move(onComplete);
    // Reads OnCompleteMethod when the timeline stops, so the owner can still replace or clear it
    // after Init.
    m_stopped = m_playable->Stopped().Subscribe([this] { CallIfSet(OnCompleteMethod); });
}

void CutSceneObject::Play()
{
    m_playable->Play();
}

void CutSceneObject::Stop()
{
    m_playable->Stop();
}

void CutSceneObject::ActivateMainLight()
{
    // Without game logic there is no light to hold, and the call does nothing.
    if (GameLogicHandler::HasLogic())
        m_light = GameLogicHandler::Logic().KeepMainLightOn();
}

}
