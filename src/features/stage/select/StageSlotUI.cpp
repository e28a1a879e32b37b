/*
 * Draws one entry of the pager, or hides its contents if the entry is empty.
 */
#include "features/stage/select/StageSlotUI.h"

#include "features/stage/StageInfos.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(StageSlotUI, "Tarnwick.UI.StageSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_rectViews, m_imgBg, m_imgActor, m_goLock);
}

void StageSlotUI::SetOn(const UserDungeonInfo& info)
{
    if (info.IsEmpty())
        return SetOff();
    // Undoes an earlier SetOff, since a slot may be given another entry.
    SetShown(m_rectViews, true);
    ShowStageIcons(info, *m_imgBg, *m_imgActor);
    SetShown(m_goLock, !info.IsOpen());
}

void StageSlotUI::SetOff()
{
    SetShown(m_rectViews, false);
}

}
