/*
 * Two adapters that bring owned modules into cells. InitList stores kind, flags and action, SetUp
 * gives a cell the kind and a relay to the action, and Show passes the entry on with the flags.
 * Flags are thus read at each showing, while the kind stays as it was at SetUp.
 */
#include "screens/widgets/modules/ModuleSlotLists.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ModuleSimpleSlotUIList, "ModuleSimpleSlotUIList")
{
    record.Base<ListAdapter>();
}

ENGINE_DESCRIBE(ModuleDetailSlotUIList, "Tarnwick.UI.ModuleDetailSlotUIList")
{
    record.Base<ListAdapter>();
}

namespace {

constexpr float SmallIconSize = 48; // along the strip
constexpr float SmallIconScale = 0.8f;

}

void ModuleSimpleSlotUIList::InitList(ModuleTable::EModuleType type, ModuleSlotFlags flags,
                                      ModuleSimpleSlotUI::ClickMethod onClick)
{
    m_moduleType = type;
    m_flags = flags;
    // Off whatever the caller passes, so tooltips ordered from these icons do not get
    // UseOwnedFocus.
    m_flags.useOwnedFocus = false;
    OnClickMethod = std::move(onClick);
}

void ModuleSimpleSlotUIList::SetUp(ModuleSimpleSlotUI& slot)
{
    slot.Init(m_moduleType, Relay(OnClickMethod));
    // SmallIconSize is not derived from this scale; a change to one calls for a look at the other.
    slot.GetTransform().SetLocalScale(engine::Vector3::One() * SmallIconScale);
}

void ModuleSimpleSlotUIList::Show(ModuleSimpleSlotUI& slot, const OwnedModuleInfo& module, std::int32_t)
{
    slot.SetEmpty(); // a module that takes no slot would leave what the cell showed before
    slot.UpdateViewOwnedModule(module, m_flags);
}

float ModuleSimpleSlotUIList::SizeOf(std::int32_t) const
{
    return SmallIconSize;
}

void ModuleDetailSlotUIList::InitList(ModuleTable::EModuleType type, ModuleDetailFlags flags,
                                      ModuleSimpleSlotUI::ClickMethod onClick)
{
    m_moduleType = type;
    m_flags = flags;
    m_flags.icon.useOwnedFocus = false;
    m_onClick = std::move(onClick);
}

void ModuleDetailSlotUIList::SetUp(ModuleDetailSlotUI& slot)
{
    slot.Init(m_moduleType, Relay(m_onClick));
}

void ModuleDetailSlotUIList::Show(ModuleDetailSlotUI& slot, const Entry& model, std::int32_t)
{
    // Needed for the empty case, as SetEmpty does not switch the cell on.
    slot.Object().SetActive(true);
    if (model)
        slot.UpdateView(*model, m_flags);
    else
        slot.SetEmpty();
}

}
