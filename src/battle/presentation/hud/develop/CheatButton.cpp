/*
 * Turns a double click into a cheat. The first click raises singleClick and starts a 0.3 second
 * timer that OnUpdate runs down; a second click in that time lowers the flag and acts, else the
 * flag lapses. Clearing and skipping go straight to LevelDesign, while the camera's shake opens
 * the input field, which then calls SetCameraShake.
 */
#include "battle/presentation/hud/develop/CheatButton.h"

#include "battle/flow/camera/CameraController.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/NumberText.h"
#include "engine/ui/InputField.h"

namespace Tarnwick::UI {

namespace {

constexpr float DoubleClickTime = 0.3f; // seconds

}

ENGINE_DESCRIBE(CheatButton, "Tarnwick.UI.CheatButton")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(cheatType, inputGO, InputField);
    record.AddOperation<&CheatButton::SetCameraShake>("SetCameraShake");
}

void CheatButton::OnPointerClick(const engine::PointerTouch&)
{
    singleClick = !singleClick;
    if (singleClick)
        m_timer = DoubleClickTime;
    else if (cheatType == ECheatType::ClearStage)
        GameLogicHandler::Logic().LevelDesign().ClearStage();
    else if (cheatType == ECheatType::WaveSkip)
        GameLogicHandler::Logic().LevelDesign().SkipWave();
    else
        OpenInputField();
}

void CheatButton::OnUpdate()
{
    m_timer -= static_cast<float>(engine::Time::Delta());
    if (m_timer < 0)
        singleClick = false;
}

void CheatButton::OpenInputField()
{
    inputGO->SetActive(true);
}

void CheatButton::SetCameraShake()
{
    float multiplier = 0;
    // Text that isn't a number leaves the strength as it is and the field open for another try.
    if (!engine::ParseNumber(InputField->Text(), engine::EValueKind::Float, &multiplier))
        return;
    GameLogicHandler::Logic().CameraController().SetShakeNoiseMultiplier(multiplier);
    inputGO->SetActive(false);
}

}
