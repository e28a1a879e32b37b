/*
 * Describes the four parts of HeroButton to the engine under its full type name.
 */
#include "features/heroes/HeroButton.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(HeroButton, "Tarnwick.UI.HeroButton")
{
    ENGINE_MEMBERS(Button, Text, GrowUp, RedDot);
}

}
