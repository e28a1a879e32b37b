#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"
#include "engine/ui/PointerHandlers.h"

namespace engine {
class InputField;
}

namespace Tarnwick::UI {

// A developer's short cut through a stage. It acts on a double click.
class CheatButton : public engine::Component, public engine::IPointerHandler
{
public:
    ENGINE_NESTED_ENUM(ECheatType, std::int32_t, "Tarnwick.UI.CheatButton+ECheatType", ClearStage, WaveSkip,
                       SetCameraShake);

    void OpenInputField();
    // For the input field to call: its number becomes the strength of the camera's shakes.
    void SetCameraShake();

    void OnPointerDown(const engine::PointerTouch&) override {}
    void OnPointerUp(const engine::PointerTouch&) override {}
    void OnPointerClick(const engine::PointerTouch& touch) override;

private:
    ENGINE_DESCRIBES_PRIVATE(CheatButton);

    void OnUpdate() override;

    ECheatType cheatType = ECheatType::ClearStage;
    engine::Ref<engine::SceneObject> inputGO; // both for the camera's shakes only
    engine::Ref<engine::InputField> InputField;

    bool singleClick = false; // a first click waits for the second
    float m_timer = 0;        // seconds that it still does
};
ENGINE_RECORD(CheatButton);

}
