/*
 * Carries a player's equipment and item-package actions as plain records, each tied through its
 * OrderRecord base to one order ID. A sender fills the public fields itself; nothing here checks
 * them, so a UID or count that is not set stays at 0. The results in ItemResults.h name these same
 * IDs to show which request they answer.
 */
#pragma once

#include "engine/OrderedMap.h"
#include "net/orders/IOrderData.h"
#include "user/records/EquipmentUid.h"

#include <cstdint>

namespace Tarnwick::Network::OrderSend {

struct CEquipLevelUpRequest : OrderRecord<EOrderID::EquipLevelUpRequest>
{
    EquipmentUid EquipUID = 0;
    bool ToMax = false; // as many levels as can be paid
};

struct CEquipLockRequest : OrderRecord<EOrderID::EquipChangeLockStateRequest>
{
    EquipmentUid EquipUID = 0;
    bool TargetLockState = false;
};

struct CEquipRecycleRequest : OrderRecord<EOrderID::EquipRecycleRequest>
{
    EquipmentUid EquipUID = 0;
};

struct CEquipGradeUpByMergeRequest : OrderRecord<EOrderID::EquipGradeUpByMergeRequest>
{
    EquipmentUid TargetEquipUID = 0;
    EquipmentUid Mat01UID = 0;
    EquipmentUid Mat02UID = 0;
    EquipmentUid Mat03UID = 0;

    // From 1; -1 for any other number.
    EquipmentUid MatUID(std::int32_t matNum) const
    {
        // Material 2 gives Mat02UID, while 0 or 4 falls through to -1. A slot in range that was
        // not filled gives 0, so -1 speaks of a wrong number and not of an empty slot.
        return matNum == 1 ? Mat01UID : matNum == 2 ? Mat02UID : matNum == 3 ? Mat03UID : -1;
    }
};

// Merges every piece that can be merged.
struct CEquiGradeUpByMergeAutoRequest : OrderRecord<EOrderID::EquipGradeUpByMergeAutoRequest>
{
};

struct CEquipGradeUpByUpgradeRequest : OrderRecord<EOrderID::EquipGradeUpByUpgradeRequest>
{
    EquipmentUid TargetEquipUID = 0;
};

// Wears the best pieces.
struct CEquipAutoInstallRequest : OrderRecord<EOrderID::EquipWearAutoRequest>
{
};

struct CEquipInstallRequest : OrderRecord<EOrderID::EquipWearRequest>
{
    EquipmentUid EquipUID = 0;
    bool InstallIsTrue = false; // false: take off

    // Derived from the one stored flag, so the two can't disagree; a fresh record reads as take
    // off.
    bool UnInstallIsTrue() const { return !InstallIsTrue; }
};

// No result ends it.
struct CUseItemRandomPackageRequest : OrderRecord<EOrderID::ItemRandomPackageRequest>
{
    std::int32_t PacakgeID = 0;
    std::int32_t UseCount = 0;
};

struct CUseItemSelectPackageRequest : OrderRecord<EOrderID::ItemSelectPackageRequest>
{
    std::int32_t PacakgeID = 0;
    engine::OrderedMap<std::int32_t, std::int32_t> SelectValues; // chosen reward to count, above 0
};

struct CUseItemAllPackageRequest : OrderRecord<EOrderID::ItemAllPackageRequest>
{
    std::int32_t PacakgeID = 0;
    std::int32_t UseCount = 0;
};

}
