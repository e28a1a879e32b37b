#include "screens/widgets/cores/CoreUnlockModuleSlotUIList.h"

#include "screens/widgets/WidgetParts.h"

ENGINE_DESCRIBE(CoreUnlockModuleSlotUIList, "CoreUnlockModuleSlotUIList")
{
    record.Base<Tarnwick::UI::ListAdapter>();
    ENGINE_MEMBERS(insertDelay);
}

void CoreUnlockModuleSlotUIList::UpdateModel(std::vector<std::int32_t> moduleIDs)
{
    View().SetDrags(false);
    View().SetStopsOnTouch(false);
    pace = {.slowDelay = insertDelay, .fastDelay = insertDelay, .useSkip = false, .followsLast = true};
    InitInsertion([this](float) {
        View().SetDrags(true);
        Tarnwick::UI::CallIfSet(OnCompleteInsert);
    });
    InsertingList::UpdateModel(std::move(moduleIDs));
}

void CoreUnlockModuleSlotUIList::CancleAllSelect()
{
    ForEachShown([](Widget& slot, std::int32_t) { slot.SetSelectMode(false); });
}

void CoreUnlockModuleSlotUIList::SetUp(Widget& slot)
{
    slot.SetMethod(Relay(OpenTooltipPopup), [this] { CancleAllSelect(); });
    slot.SetCanvas(parentCanvas);
}

void CoreUnlockModuleSlotUIList::Show(Widget& slot, const Entry& moduleID, std::int32_t index)
{
    slot.UpdateViews(moduleID);
    if (TakeFirstShowing(index)) {
        slot.Anim().Play("UI_ANIM_Core_Module_Unlock", 0, 0.f);
        slot.Particle().Play("Burst", 0, 0.f);
    }
}
