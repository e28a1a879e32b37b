/*
 * Switches the bar of a single mark through the bar's object, and does nothing for a mark that has
 * no bar.
 */
#include "battle/presentation/counters/WaveMarkUI.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(WaveMarkUI, "Tarnwick.UI.WaveMarkUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_monsterTypeImage, m_barImage, m_stepText);
}

void WaveMarkUI::ShowBar(bool isShown) const
{
    if (m_barImage)
        m_barImage->Object().SetActive(isShown);
}

}
