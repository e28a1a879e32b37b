#pragma once

#include "screens/core/lists/SlotGrid.h"

namespace Tarnwick::UI {

// A strip of tabs of which one has the focus. That is kept in the entries' `isFocus`, so that it holds for tabs that
// are scrolled away; the widgets have SetFocus and SetUnFocus.
template <class Entry, class Widget>
class TabGrid : public SlotGrid<Entry, Widget>
{
public:
    // A key without a tab leaves none focused.
    void UpdateFocus(std::int32_t key)
    {
        const std::int32_t focused = IndexOfKey(key);
        for (std::int32_t index = 0; index < this->Count(); ++index) {
            const bool wasFocus = std::exchange(this->At(index).isFocus, index == focused);
            Widget* tab = this->WidgetAt(index);
            if (tab != nullptr && index == focused)
                tab->SetFocus();
            else if (tab != nullptr && wasFocus)
                tab->SetUnFocus();
        }
    }

    // Whether there is such a tab. Its widget is null while no cell shows it.
    bool TryFindTab(std::int32_t key, Widget*& tab)
    {
        const std::int32_t index = IndexOfKey(key);
        tab = this->WidgetAt(index);
        return index >= 0;
    }

protected:
    // Its day, its event.
    virtual std::int32_t KeyOf(const Entry& entry) const = 0;

private:
    std::int32_t IndexOfKey(std::int32_t key) const
    {
        return this->IndexOf([&](const Entry& entry) { return KeyOf(entry) == key; });
    }
};

}
