#pragma once

namespace engine {
class SceneObject;
}

namespace Tarnwick::UI {

// The view of the tutorial's overlay as the battle calls it.
class ITutorialUI
{
public:
    virtual ~ITutorialUI() = default;

    // The guide outlasts the overlay.
    virtual void StopAttackGuide() = 0;
    // Goes on to the next step without storing the one shown; nothing while it is closed.
    virtual void TempTutorialFinish() = 0;
    // Frees the skill slots and the pad, which a step may have held.
    virtual void ReleaseControls() = 0;
    // By the key of a control: as a touch, if the step shown asks to press that.
    virtual void PressTarget(const engine::SceneObject& control) = 0;
};

}
