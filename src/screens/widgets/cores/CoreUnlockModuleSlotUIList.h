#pragma once

#include "screens/core/lists/InsertingList.h"
#include "screens/widgets/cores/CoreUnlockModuleSlotUI.h"

// The modules of a core's level-up, by their IDs: they come one by one, and the list cannot be moved until all are in.
// Its popup sets the three members first. Refilling or hiding it ends an insertion without a report.
class CoreUnlockModuleSlotUIList
    : public Tarnwick::UI::InsertingList<Tarnwick::UI::SlotList<std::int32_t, Tarnwick::UI::CoreUnlockModuleSlotUI>>
{
public:
    engine::Ref<engine::Canvas> parentCanvas;
    std::function<void()> OnCompleteInsert;
    Tarnwick::UI::TooltipMethod OpenTooltipPopup;

    void UpdateModel(std::vector<std::int32_t> moduleIDs);
    void CancleAllSelect();

private:
    ENGINE_DESCRIBES_PRIVATE(CoreUnlockModuleSlotUIList);

    void SetUp(Widget& slot) override;
    void Show(Widget& slot, const Entry& moduleID, std::int32_t index) override;

    float insertDelay = 0.2f; // seconds after each module
};
ENGINE_RECORD(CoreUnlockModuleSlotUIList);
