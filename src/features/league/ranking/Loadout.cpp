/*
 * Turns the texts in a ranking entry into the equipment and modules that player fights with.
 * Entries are parted by commas and their numbers by colons; each is read into a fixed count of
 * whole numbers and then looked up in the design tables. EquipmentOf and ModulesOf return what
 * they had gathered when an unknown id stops them.
 */
#include "features/league/ranking/Loadout.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "engine/text/NumberText.h"
#include "engine/text/Pieces.h"
#include "gamedesign/tables/CoreLevelTable.h"
#include "gamedesign/tables/CoreTable.h"
#include "user/records/UserBossChallenge.h"
#include "user/rules/Design.h"

#include <array>
#include <optional>
#include <string_view>

namespace Tarnwick::Loadout {

namespace {

template <std::size_t Count>
using Entry = std::optional<std::array<std::int32_t, Count>>; // none: it is not so many whole numbers

// With Count 3, "12:1:5" gives 12, 1 and 5, while "12:1" and "12:1:5:7" give none. Pieces past
// Count are still counted, so a long entry fails the last check, and testing found first keeps the
// write inside the array.
template <std::size_t Count>
Entry<Count> ReadEntry(std::string_view text)
{
    std::array<std::int32_t, Count> numbers{};
    std::size_t found = 0;
    bool isWhole = true;
    engine::ForEachPiece(text, ':', [&](std::string_view number) {
        isWhole = isWhole && found < Count && engine::ParseNumber(number, engine::EValueKind::Int32, &numbers[found]);
        ++found;
    });
    return isWhole && found == Count ? Entry<Count>(numbers) : std::nullopt;
}

template <std::size_t Count>
std::vector<Entry<Count>> ReadEntries(std::string_view text)
{
    std::vector<Entry<Count>> entries;
    // An empty text means no entries, not one that cannot be read.
    if (!text.empty())
        engine::ForEachPiece(text, ',',
                             [&entries](std::string_view entry) { entries.push_back(ReadEntry<Count>(entry)); });
    return entries;
}

OwnedModuleInfo ModuleOf(const ModuleTable& row)
{
    // Keeps a pointer to the table row beside the copied numbers, so the row must outlive the
    // result.
    return {{.moduleId = row.ID, .moduleLevel = row.level, .freeSlot = row.freeSlot}, &row};
}

void AddModulesOfCore(const CoreTable& core, std::int32_t coreLevel, std::vector<OwnedModuleInfo>& modules)
{
    const CoreLevelTable* reached = nullptr;
    // Climbs one level at a time from 0, so a core of level 3 is looked up with 0, 1 and 2 and
    // yields the modules of all the levels passed. It stops early where the table has no further
    // level.
    for (std::int32_t level = 0;
         level < coreLevel && Design().TryFindCoreNextLevelTable(core.coreLevelID, level, reached); ++level) {
        // This level unlocks no module.
        if (reached->moduleID <= 0)
            continue;
        if (const ModuleTable* module = nullptr; Design().TryFindModule(reached->moduleID, 1, module))
            modules.push_back(ModuleOf(*module));
        else
            engine::Log::Error(engine::Format("The core {0} unlocks no module {1}", core.ID, reached->moduleID));
    }
}

}

std::vector<std::shared_ptr<PureItemEquipData>> EquipmentOf(const UserBossChallengeRankingData& player)
{
    std::vector<std::shared_ptr<PureItemEquipData>> pieces;
    for (const Entry<3>& entry : ReadEntries<3>(player.EquipItems)) {
        std::shared_ptr<PureItemEquipData> piece;
        // The first unreadable or unknown piece ends the list; the pieces before it are kept.
        if (!entry || !Design().TryBuildPureItemEquipData((*entry)[0], (*entry)[1], (*entry)[2], piece)) {
            engine::Log::Error(engine::Format("The player {0} wears no such equipment", player.UserID));
            break;
        }
        pieces.push_back(std::move(piece));
    }
    return pieces;
}

OwnedModuleData ModulesOf(const UserBossChallengeRankingData& player)
{
    using enum ModuleTable::EModuleType;
    OwnedModuleData modules;
    for (const Entry<2>& entry : ReadEntries<2>(player.Skills)) {
        // An unreadable entry is passed over, whereas an unknown module below ends the reading,
        // and the cores are then not read at all.
        if (!entry)
            continue;
        const auto [moduleID, level] = *entry;
        const ModuleTable* module = nullptr;
        if (!Design().TryFindModule(moduleID, level, module)) {
            engine::Log::Error(engine::Format("There is no module {0} of level {1}", moduleID, level));
            return modules;
        }
        // Evolved modules are listed among the active ones; types other than these three are left
        // out.
        if (module->moduleType == Active || module->moduleType == Evolve)
            modules.Actives.push_back(ModuleOf(*module));
        else if (module->moduleType == Passive)
            modules.Passives.push_back(ModuleOf(*module));
    }
    // Gathered apart and handed over after the last core, so an unknown core leaves Cores empty
    // and not half filled.
    std::vector<OwnedModuleInfo> ofCores;
    for (const Entry<2>& entry : ReadEntries<2>(player.Cores)) {
        if (!entry)
            continue;
        const auto [coreID, level] = *entry;
        const CoreTable* core = nullptr;
        if (!Design().TryFindCoreTable(coreID, core)) {
            engine::Log::Error(engine::Format("There is no core {0}", coreID));
            return modules;
        }
        AddModulesOfCore(*core, level, ofCores);
    }
    modules.Cores = std::move(ofCores);
    return modules;
}

}
