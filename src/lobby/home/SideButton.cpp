#include "lobby/home/SideButton.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(SideButton, "Tarnwick.UI.SideButton")
{
    ENGINE_MEMBERS(go, button, icon, redDot, goExperienceGuide, text);
}

}
