/*
 * Writes one core effect as a name and a value, and shows the row again after a SetOff.
 */
#include "screens/widgets/cores/CoreEffectSlotUI.h"

#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(CoreEffectSlotUI, "Tarnwick.UI.CoreEffectSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_rect, m_textTypeName, m_textValue);
}

ENGINE_DESCRIBE(CoreEffectSlotUIList, "Tarnwick.UI.CoreEffectSlotUIList")
{
    record.Base<ListAdapter>();
}

void CoreEffectSlotUI::UpdateViews(const CoreEffectSlotDesc& desc)
{
    Object().SetActive(true);
    // The type decides both texts: its keyword is translated into the name, and it goes along with
    // the number to GetValueString.
    m_textTypeName->SetText(Translated(StringConvert::GetStatusTypeKeyword(desc.Type)));
    m_textValue->SetText(StringConvert::GetValueString(desc.Type, desc.StatusValue));
}

void CoreEffectSlotUI::SetOff()
{
    Object().SetActive(false);
}

}
