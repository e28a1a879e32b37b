#pragma once

#include "engine/Ref.h"
#include "engine/scene/SceneObject.h"

// Takes the ball. Its round trigger has the tag "PinBall_Hole".
class PinBallHole : public engine::Component
{
public:
    void OnEffect() const { goEffect->SetActive(true); }
    void Reset() const { goEffect->SetActive(false); }

private:
    ENGINE_DESCRIBES_PRIVATE(PinBallHole);

    engine::Ref<engine::SceneObject> goEffect; // its glow
};
ENGINE_RECORD(PinBallHole);
