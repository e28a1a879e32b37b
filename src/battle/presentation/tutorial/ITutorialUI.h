#pragma once

namespace Tarnwick::UI {

// The view of the tutorial's overlay as the battle calls it.
class ITutorialUI
{
public:
    virtual ~ITutorialUI() = default;

    // The guide outlasts the overlay.
    virtual void StopAttackGuide() = 0;
};

}
