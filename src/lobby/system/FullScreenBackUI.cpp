/*
 * Describes the screen that covers the game to the engine; it adds no members.
 */
#include "lobby/system/FullScreenBackUI.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(FullScreenBackUI, "Tarnwick.UI.FullScreenBackUI")
{
    record.Base<UIBase>();
}

}
