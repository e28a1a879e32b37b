/*
 * Spreads a hero's modules over fixed places for actives and passives and a scrolling grid for
 * cores. FillPlaces resets its places and then fills them in order. Show pads the cores to a least
 * number of cells, sizes the area for their rows and hands them to the list.
 */
#include "screens/widgets/modules/ModulePlaces.h"

#include "engine/ui/LayoutOptions.h"

#include <algorithm>

namespace Tarnwick::UI {

using EModuleType = ModuleTable::EModuleType;

ENGINE_DESCRIBE(ModulePlaces, "Tarnwick.UI.ModulePlaces")
{
    ENGINE_MEMBERS(go, m_activeSlots, m_passiveSlots, m_coreList, m_coreArea);
}

namespace {

constexpr std::size_t LeastCoreCells = 8;
constexpr std::size_t CoreColumns = 4;
constexpr float CoreRowHeight = 130; // canvas units, as the next
constexpr float CoreHeadingHeight = 65;

void FillPlaces(const std::vector<engine::Ref<ModuleDetailSlotUI>>& places, EModuleType type,
                const std::vector<OwnedModuleInfo>& modules, ModulePlaces::EOwner owner,
                const ModuleSimpleSlotUI::ClickMethod& onClick)
{
    // Hiding all places first keeps modules of an earlier, fuller showing from staying in places
    // that now get none.
    for (const engine::Ref<ModuleDetailSlotUI>& place : places) {
        place->Init(type, onClick);
        place->SetOff();
    }
    const bool isOwn = owner == ModulePlaces::EOwner::Player;
    auto place = places.begin();
    for (const OwnedModuleInfo& module : modules) {
        // The iterator moves only when a module is shown, so a skipped one leaves no gap.
        if (module.userData.freeSlot || place == places.end())
            continue;
        // An evolved module can stand among the actives, so its own type is asked as well. A
        // player's active gets one of the two hints, other modules neither.
        const bool isSkill = isOwn && type == EModuleType::Active;
        const bool isEvolved = module.moduleTable->moduleType == EModuleType::Evolve;
        const ModuleSlotFlags icon{
            .isShowTooltipLv = isOwn, .isShowEvolve = isSkill && isEvolved, .isShowCombination = isSkill && !isEvolved};
        (*place++)->UpdateView({isOwn, module}, {.isShowDetailLv = true, .icon = icon});
    }
}

}

void ModulePlaces::Show(const OwnedModuleData& modules, EOwner owner,
                        const ModuleSimpleSlotUI::ClickMethod& onClick) const
{
    FillPlaces(m_activeSlots, EModuleType::Active, modules.Actives, owner, onClick);
    FillPlaces(m_passiveSlots, EModuleType::Passive, modules.Passives, owner, onClick);

    std::vector<std::optional<ModuleDetailSlotUI::ModuleDetailSlotUIModel>> cells;
    for (const OwnedModuleInfo& module : modules.Cores)
        cells.push_back({{owner == EOwner::Player, module}});
    // The added cells hold no model and show as empty places: 3 cores give 8 cells, 9 cores stay
    // 9.
    cells.resize(std::max(cells.size(), LeastCoreCells));
    // Rounds up to whole rows: 9 cells give (9 + 3) / 4 = 3 rows, and so a height of 3 * 130 + 65
    // = 455.
    const std::size_t rows = (cells.size() + CoreColumns - 1) / CoreColumns;
    m_coreArea->SetPreferred(engine::EAxis::Vertical, static_cast<float>(rows) * CoreRowHeight + CoreHeadingHeight);
    m_coreList->InitList(EModuleType::Core, {}, onClick);
    m_coreList->UpdateModel(std::move(cells));
    m_coreList->View().ScrollTo(0);
}

}
