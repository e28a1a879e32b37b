#pragma once

#include "screens/core/lists/SlotList.h"

namespace Tarnwick::UI {

// A SlotList whose cells stand in groups: the rows of a vertical grid, the columns of a horizontal one.
template <class Entry, class Widget>
class SlotGrid : public SlotList<Entry, Widget>
{
protected:
    // Whether entries too few to fill one group stand in its middle. Later groups always fill from their start.
    virtual bool CentersFirstGroup() const { return false; }
    // After its cells, with the entry of the first: for the group's header.
    virtual void ShowGroup([[maybe_unused]] engine::ListHolder& group, [[maybe_unused]] const Entry& first) {}

private:
    void OnGroupFilled(engine::ListHolder& group) final
    {
        group.SetCentered(group.Entry() == 0 && CentersFirstGroup());
        ShowGroup(group, this->At(group.Entry() * this->View().CellsPerGroup()));
    }
};

}
