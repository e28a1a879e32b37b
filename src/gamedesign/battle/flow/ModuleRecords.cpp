/*
 * Looks up owned modules and queries or updates the offered slots. Lookups return pointers into
 * the snapshot's own lists, so a result lasts only while that list is alive and unchanged.
 */
#include "gamedesign/battle/flow/ModuleRecords.h"

#include <algorithm>

using Tarnwick::OwnedModuleInfo;
using Tarnwick::RequestModuleInfo;

namespace {

// Searches linearly by module ID and sets info to null on a miss.
bool TryFindIn(const std::vector<OwnedModuleInfo>& list, std::int32_t moduleID, const OwnedModuleInfo*& info)
{
    const auto found =
        std::ranges::find(list, moduleID, [](const OwnedModuleInfo& owned) { return owned.userData.moduleId; });
    info = found != list.end() ? &*found : nullptr;
    return info != nullptr;
}

}

bool OwnedModuleData::TryGetOwnedModule(const ModuleTable& row, const OwnedModuleInfo*& info) const
{
    using enum ModuleTable::EModuleType;
    // Cleared first because a Supply row skips the search that would otherwise set it.
    info = nullptr;
    // Active and Evolve rows both fall through to Actives.
    return row.moduleType != Supply && TryFindIn(row.moduleType == Passive ? Passives
                                                 : row.moduleType == Core  ? Cores
                                                                           : Actives,
                                                 row.ID, info);
}

bool OwnedModuleData::TryGetOwnedActiveModule(std::int32_t moduleID, const OwnedModuleInfo*& info) const
{
    return TryFindIn(Actives, moduleID, info);
}

bool OwnedModuleData::TryGetOwnedPassiveModule(std::int32_t moduleID, const OwnedModuleInfo*& info) const
{
    return TryFindIn(Passives, moduleID, info);
}

bool OwnedModuleData::TryGetOwnedCoreModule(std::int32_t moduleID, const OwnedModuleInfo*& info) const
{
    return TryFindIn(Cores, moduleID, info);
}

bool PlayerRequestModuleAssembly::TryUpdate(std::int32_t slotIndex,
                                            std::shared_ptr<Tarnwick::UserRequestModuleData> newUserData)
{
    if (slotIndex < 0 || slotIndex >= std::ssize(RequestModuleInfos))
        return false;
    // Replaces only the user data; the slot's table row and level limits stay as they were.
    RequestModuleInfos[slotIndex].userData = std::move(newUserData);
    return true;
}

bool PlayerRequestModuleAssembly::HasUnselectable() const
{
    // Reads userData unchecked, so every slot must have one. An empty offer gives false.
    return std::ranges::any_of(RequestModuleInfos,
                               [](const RequestModuleInfo& info) { return !info.userData->isSelectable; });
}

bool PlayerRequestModuleAssembly::HasSelectable() const
{
    // A slot without a table row is empty and does not count, even if marked selectable.
    return std::ranges::any_of(RequestModuleInfos, [](const RequestModuleInfo& info) {
        return info.userData->isSelectable && info.moduleTable != nullptr;
    });
}
