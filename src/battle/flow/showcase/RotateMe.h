#pragma once

#include "engine/Math.h"
#include "engine/scene/Component.h"

// A decoration that tumbles slowly about the middle of what it shows.
class RotateMe : public engine::Component
{
private:
    ENGINE_DESCRIBES_PRIVATE(RotateMe);

    void OnStart() override;
    void OnUpdate() override;

    engine::Vector3 center_to_ratate; // in the world; found at the start
};
ENGINE_RECORD(RotateMe);
