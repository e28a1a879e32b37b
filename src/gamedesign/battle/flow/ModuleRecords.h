#pragma once

#include "gamedesign/tables/ModuleTable.h"

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

// The growth modules that the player owns and is offered, as the run state holds them and hands them to the screens.
namespace Tarnwick {

struct UserOwnedModuleData
{
    std::int32_t moduleId = 0;
    std::int32_t moduleLevel = 0;
    bool freeSlot = false; // this level takes no slot
};

// One slot of the offer. As made it is empty, and so it stays when no module is left to offer.
struct UserRequestModuleData
{
    std::int32_t moduleId = 0;
    bool isLock = false;
    bool isSelectable = false;
    ModuleTable::EModuleType moduleType = ModuleTable::EModuleType::Supply;

    void Apply(const ModuleTable& row)
    {
        moduleId = row.ID;
        moduleType = row.moduleType;
    }
};

struct OwnedModuleInfo
{
    UserOwnedModuleData userData;
    const ModuleTable* moduleTable = nullptr; // of the owned level; never null in a snapshot

    std::string_view IconName() const { return moduleTable->icon; }
};

struct RequestModuleInfo
{
    std::shared_ptr<UserRequestModuleData> userData; // the run state's own slot
    const ModuleTable* moduleTable = nullptr;        // of the level that the pick would give; null: the slot is empty
    std::int32_t minLevel = 0;
    std::int32_t maxLevel = 0;
    bool hasSlotSpace = true; // false while the player owns the module at a level that takes no slot

    std::string_view IconName() const { return moduleTable != nullptr ? moduleTable->icon : std::string_view(); }
    std::int32_t AfterGrowthLevel() const { return moduleTable != nullptr ? moduleTable->level : 0; }
    std::int32_t BeforeGrowthLevel() const { return AfterGrowthLevel() - 1; }
    bool IsSupply() const { return Type() == ModuleTable::EModuleType::Supply; }
    bool IsActive() const { return Type() == ModuleTable::EModuleType::Active; }
    bool IsPassive() const { return Type() == ModuleTable::EModuleType::Passive; }
    bool IsEvolve() const { return Type() == ModuleTable::EModuleType::Evolve; }
    bool IsCore() const { return Type() == ModuleTable::EModuleType::Core; }
    bool HasZeroLevel() const { return minLevel == 0; }
    bool IsNew() const { return !IsSupply() && (!hasSlotSpace || AfterGrowthLevel() == minLevel); }

private:
    ModuleTable::EModuleType Type() const
    {
        return moduleTable != nullptr ? moduleTable->moduleType : ModuleTable::EModuleType::Supply;
    }
};

// Of a series of picks.
struct SelectCountInfo
{
    std::int32_t remainCount = 0; // still to come after this one
    std::int32_t maxCount = 0;
};

}

// A snapshot of the owned modules, each list in the order of acquisition.
struct OwnedModuleData
{
    std::vector<Tarnwick::OwnedModuleInfo> Actives;
    std::vector<Tarnwick::OwnedModuleInfo> Passives;
    std::vector<Tarnwick::OwnedModuleInfo> Cores;

    // In the list of the row's kind.
    bool TryGetOwnedModule(const ModuleTable& row, const Tarnwick::OwnedModuleInfo*& info) const;
    bool TryGetOwnedActiveModule(std::int32_t moduleID, const Tarnwick::OwnedModuleInfo*& info) const;
    bool TryGetOwnedPassiveModule(std::int32_t moduleID, const Tarnwick::OwnedModuleInfo*& info) const;
    bool TryGetOwnedCoreModule(std::int32_t moduleID, const Tarnwick::OwnedModuleInfo*& info) const;
};

// A snapshot of the offer, in the order of its slots.
struct PlayerRequestModuleAssembly
{
    std::vector<Tarnwick::RequestModuleInfo> RequestModuleInfos;

    bool TryUpdate(std::int32_t slotIndex, std::shared_ptr<Tarnwick::UserRequestModuleData> newUserData);
    bool HasUnselectable() const;
    bool HasSelectable() const;
};
