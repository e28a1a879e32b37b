/*
 * Registers the developers' label components with the engine, each under its own type name.
 */
#include "battle/presentation/hud/develop/EditorTexts.h"

#include "engine/ui/Label.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(EditorText, "Tarnwick.UI.EditorText")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_text);
}

ENGINE_DESCRIBE(EditorFPSText, "Tarnwick.UI.EditorFPSText")
{
    // m_text comes in through EditorText's record; the same goes for the three classes below.
    record.Base<EditorText>();
}

ENGINE_DESCRIBE(EditorMonsterCountText, "Tarnwick.UI.EditorMonsterCountText")
{
    record.Base<EditorText>();
}

ENGINE_DESCRIBE(EditorPlayTimeText, "Tarnwick.UI.EditorPlayTimeText")
{
    record.Base<EditorText>();
}

ENGINE_DESCRIBE(EditorWaveStepText, "Tarnwick.UI.EditorWaveStepText")
{
    record.Base<EditorText>();
}

}
