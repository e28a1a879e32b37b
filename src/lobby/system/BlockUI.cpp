/*
 * Describes the touch-blocking screen to the engine, with its base and its canvas.
 */
#include "lobby/system/BlockUI.h"

namespace Tarnwick {

ENGINE_DESCRIBE(BlockUI, "Tarnwick.BlockUI")
{
    record.Base<UI::UIBase>();
    ENGINE_MEMBERS(m_canvas);
}

}
