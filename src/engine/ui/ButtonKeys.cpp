/*
 * Subscribes to "Press" on creation and clicks the nearest button once per press, when the action
 * starts.
 */
#include "engine/ui/ButtonKeys.h"

#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"

namespace engine {

ENGINE_DESCRIBE(ButtonKeys, "engine.ButtonKeys")
{
    record.Base<InputActions>();
}

void ButtonKeys::OnCreated()
{
    m_pressed = Action("Press").Subscribe([this](const ActionContext& context) { OnPress(context); });
}

void ButtonKeys::OnPress(const ActionContext& context) const
{
    auto* button = GetComponentInParent<Button>();
    const auto* canvas = GetComponentInParent<Canvas>();
    if (context.phase != EActionPhase::Started || button == nullptr || canvas == nullptr)
        return;
    // Asks what a touch on the button's centre would find. An object outside this canvas, or none,
    // stops the press.
    const SceneObject* touched = Canvas::FindAt(button->GetRect().WorldBounds().Center());
    if (touched != nullptr && touched->IsBelow(canvas->Object()))
        button->OnPointerClick({});
}

}
