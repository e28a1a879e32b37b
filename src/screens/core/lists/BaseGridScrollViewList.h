#pragma once

#include "screens/core/lists/BaseScrollListSlotUI.h"
#include "screens/core/lists/SlotGrid.h"

namespace Tarnwick::UI {

// A grid in which a click selects one cell. Screens place it as it is, with a cell template of their own slot class.
class BaseGridScrollViewList : public SlotGrid<BaseScrollListSlotUI::Entry, BaseScrollListSlotUI>
{
public:
    // The screen's reaction to a click.
    void SetSelectCallback(Widget::SelectCallback callback) { m_parentSelectCallback = std::move(callback); }
    void SetItems(std::vector<Entry> entries);

    // To the start of the viewport, or as far from it as the first entry is.
    void MoveScrollTo(std::int32_t index, bool usePadding) { View().ScrollTo(index, StartAim(usePadding)); }
    void MoveScrollToGroup(std::int32_t group, bool usePadding) { View().ScrollToGroup(group, StartAim(usePadding)); }

    // Only an entry that has a cell can be selected: scroll there first.
    void SetSelectSlotUI(std::int32_t realIndex, bool isInitSelect);
    // -1: none.
    std::int32_t SelectSlotUIRealIndex() const { return m_selected; }

private:
    ENGINE_DESCRIBES_PRIVATE(BaseGridScrollViewList);

    bool CentersFirstGroup() const override { return m_centers; }
    void OnEnabled() override { View().Redraw(); }
    void OnDisabled() override;
    void Show(Widget& slot, const Entry& entry, std::int32_t index) override;
    void Hide(Widget& slot) override { slot.HideUI(); }

    void OnSelectSlotUI(const Entry& entry);
    engine::ListAim StartAim(bool usePadding);

    bool m_centers = false; // fewer entries than a row has places
    Widget::SelectCallback m_parentSelectCallback;
    std::int32_t m_selected = -1;
};
ENGINE_RECORD(BaseGridScrollViewList);

}
