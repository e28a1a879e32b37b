/*
 * Describes the button and its picture to the engine's records.
 */
#include "screens/core/controls/AdsButton.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(AdsButton, "Tarnwick.UI.AdsButton")
{
    ENGINE_MEMBERS(btn, imageHolder);
}

}
