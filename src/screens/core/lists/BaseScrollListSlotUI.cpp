#include "screens/core/lists/BaseScrollListSlotUI.h"

#include "engine/scene/SceneObject.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(BaseScrollListSlotUI, "Tarnwick.UI.BaseScrollListSlotUI")
{
    record.Base<engine::Component>();
}

void BaseScrollListSlotUI::InitUI()
{
    m_entry = nullptr;
    m_isSelected = false;
    m_selectCallback = nullptr;
}

bool BaseScrollListSlotUI::SetSelectSlot(std::int32_t realIndex)
{
    if (m_entry == nullptr)
        return false;
    SetSelect(m_entry->RealIndex == realIndex);
    return m_isSelected;
}

bool BaseScrollListSlotUI::ShowUI(Entry entry, SelectCallback callback, bool selected)
{
    if (entry == nullptr)
        return false;
    Object().SetActive(true);
    m_entry = std::move(entry);
    m_selectCallback = std::move(callback);
    SetSelect(selected);
    return true;
}

void BaseScrollListSlotUI::HideUI()
{
    Object().SetActive(false);
    InitUI();
}

void BaseScrollListSlotUI::OnClickSlotCallback()
{
    // The click may refill the list, and this slot with it.
    const Entry entry = m_entry;
    const SelectCallback callback = m_selectCallback;
    if (entry != nullptr && callback)
        callback(entry);
}

}
