#pragma once

#include "screens/core/lists/SlotGrid.h"
#include "screens/widgets/modules/ModuleDetailSlotUI.h"

#include <optional>

// The lists of owned modules. The kind given to InitList reaches only cells that are made after it.
namespace Tarnwick::UI {

// A strip of small icons; "ModuleSimpleSlotUIList" is one with its cells.
class ModuleSimpleSlotUIList : public SlotList<OwnedModuleInfo, ModuleSimpleSlotUI>
{
public:
    ModuleSimpleSlotUI::ClickMethod OnClickMethod; // may be empty

    void InitList(ModuleTable::EModuleType type, ModuleSlotFlags flags, ModuleSimpleSlotUI::ClickMethod onClick);

private:
    void SetUp(ModuleSimpleSlotUI& slot) override;
    void Show(ModuleSimpleSlotUI& slot, const OwnedModuleInfo& module, std::int32_t index) override;
    float SizeOf(std::int32_t line) const override;

    ModuleTable::EModuleType m_moduleType{};
    ModuleSlotFlags m_flags;
};
ENGINE_RECORD(ModuleSimpleSlotUIList);

// A grid of places for modules; an entry that is none shows an empty one.
class ModuleDetailSlotUIList
    : public SlotGrid<std::optional<ModuleDetailSlotUI::ModuleDetailSlotUIModel>, ModuleDetailSlotUI>
{
public:
    void InitList(ModuleTable::EModuleType type, ModuleDetailFlags flags, ModuleSimpleSlotUI::ClickMethod onClick);

private:
    void SetUp(ModuleDetailSlotUI& slot) override;
    void Show(ModuleDetailSlotUI& slot, const Entry& model, std::int32_t index) override;

    ModuleTable::EModuleType m_moduleType{};
    ModuleDetailFlags m_flags;
    ModuleSimpleSlotUI::ClickMethod m_onClick;
};
ENGINE_RECORD(ModuleDetailSlotUIList);

}
