#include "screens/core/lists/BaseGridScrollViewList.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(BaseGridScrollViewList, "Tarnwick.UI.BaseGridScrollViewList")
{
    record.Base<ListAdapter>();
    ENGINE_MEMBERS(m_centers);
}

void BaseGridScrollViewList::SetItems(std::vector<Entry> entries)
{
    for (std::int32_t index = 0; const Entry& entry : entries)
        entry->RealIndex = index++;
    UpdateModel(std::move(entries));
}

void BaseGridScrollViewList::SetSelectSlotUI(std::int32_t realIndex, bool isInitSelect)
{
    if (isInitSelect)
        m_selected = -1;
    ForEachShown([&](Widget& slot, std::int32_t index) {
        if (slot.SetSelectSlot(realIndex))
            m_selected = index;
    });
}

void BaseGridScrollViewList::OnDisabled()
{
    if (!IsDestroyed())
        ForEachShown([](Widget& slot, std::int32_t) { slot.InitUI(); });
}

void BaseGridScrollViewList::Show(Widget& slot, const Entry& entry, std::int32_t index)
{
    if (entry != nullptr)
        slot.ShowUI(entry, std::bind_front(&BaseGridScrollViewList::OnSelectSlotUI, this), index == m_selected);
}

void BaseGridScrollViewList::OnSelectSlotUI(const Entry& entry)
{
    SetSelectSlotUI(entry->RealIndex, false);
    Relay(m_parentSelectCallback)(entry);
}

engine::ListAim BaseGridScrollViewList::StartAim(bool usePadding)
{
    engine::ListView& view = View();
    view.Initialize();
    const float padding = view.GetPadding().Before(view.Axis());
    if (!usePadding || padding < 1 || view.ViewportLength() <= 0)
        return {};
    return {.viewport = padding / view.ViewportLength()};
}

}
