#pragma once

#include "screens/widgets/modules/ModuleSlotLists.h"

#include <vector>

namespace engine {
class LayoutOptions;
}

namespace Tarnwick::UI {

// All that a hero has learnt: places for the active modules and for the passive ones, and a grid for those of the
// cores, whose area is as high as it needs to be. "ModuleCards" is the template of what stands in `go`.
struct ModulePlaces
{
    enum class EOwner : std::uint8_t
    {
        Player, // the tooltips also tell what the modules can become
        Other,
    };

    // Modules without a place are left out.
    void Show(const OwnedModuleData& modules, EOwner owner, const ModuleSimpleSlotUI::ClickMethod& onClick) const;

    engine::Ref<engine::SceneObject> go;
    std::vector<engine::Ref<ModuleDetailSlotUI>> m_activeSlots;
    std::vector<engine::Ref<ModuleDetailSlotUI>> m_passiveSlots;
    engine::Ref<ModuleDetailSlotUIList> m_coreList;
    engine::Ref<engine::LayoutOptions> m_coreArea;
};
ENGINE_RECORD(ModulePlaces);

}
