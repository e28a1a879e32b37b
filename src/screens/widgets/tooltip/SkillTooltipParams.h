#pragma once

#include "screens/popups/TooltipPopupOrder.h"

struct ModuleTable;

namespace Tarnwick::UI {

// A skill of which only the name and the description are told.
struct Param_DisplayNormalSkill : IModelParam
{
    using IModelParam::IModelParam;
};

// A growth module, at the level of its row.
struct Param_Skill : IModelParam
{
    Param_Skill() = default;
    Param_Skill(std::string name, std::string description, std::int32_t order, const ModuleTable& module)
        : IModelParam(std::move(name), std::move(description), order), Module(&module)
    {
    }

    const ModuleTable* Module = nullptr;
    const ModuleTable* RootModule = nullptr; // for a passive module, the active one that it belongs to
    bool IsShowLv = false;
    bool IsShowEvolve = false;
    bool IsShowCombination = false; // the active and the passive module, and what they evolve into
    bool UseOwnedFocus = false;
};

}
