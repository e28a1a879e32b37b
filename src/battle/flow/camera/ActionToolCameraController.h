#pragma once

#include "engine/Math.h"
#include "engine/scene/Component.h"

#include <optional>

// Lets an author look round an action: dragging with the mouse turns this object, the wheel moves the main camera below
// it nearer or farther.
class ActionToolCameraController : public engine::Component
{
public:
    // The one created last; null when there is none.
    static ActionToolCameraController* Instance();

    float rotationSpeed = 5;       // degrees per ten pixels
    float zoomSpeed = 5;           // units per ten steps of the wheel
    engine::Vector2 rotationRange; // least and greatest pitch, degrees
    engine::Vector2 distanceRange; // from whom the battle's camera follows

private:
    void OnCreated() override;
    void OnUpdate() override;

    void Turn(engine::Vector2 movement);
    void Zoom(float amount) const;

    std::optional<engine::Vector2> m_lastPosition; // of the mouse, while its button is held
};
ENGINE_RECORD(ActionToolCameraController);
