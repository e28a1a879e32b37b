/*
 * Holds the user's equipment, stacked items, keys and cores, along with which equipment is
 * installed where. Getters share the held records, while the update methods change them by ID.
 * Equipment has the most rules: new pieces come in unlocked, and updates to held ones leave the
 * lock alone, so UpdateEquipLock is the one place here that can turn a lock on.
 */
#include "user/state/UserCache.h"

namespace Tarnwick {
namespace {

// The record is taken by value, so clearing the lock doesn't touch the caller's copy. The key
// comes from the record's own UID, which keeps the two in step.
void HoldUnlocked(HeldRecords<EquipmentUid, UserItemEquipData>& equips, UserItemEquipData equip)
{
    equip.LockState = false;
    Hold(equips, equip.UID, equip);
}

}

EquipInstalledState UserCache::GetEquipInstalledState() const
{
    return EquipInstalledState(m_equipInstalledState);
}

UserCache::Held<EquipmentUid, UserItemEquipData> UserCache::GetItemEquipList() const
{
    return Share(m_equipListByUID);
}

UserCache::Held<std::int32_t, UserItemStackData> UserCache::GetStackItemList() const
{
    return Share(m_stackItemList);
}

UserCache::Held<std::int32_t, UserItemKeyData> UserCache::GetKeyItemList() const
{
    return Share(m_keyList);
}

UserCache::Held<std::int32_t, UserCoreData> UserCache::GetCoreList() const
{
    return Share(m_cores);
}

// Replaces the state of every slot at once; the overload below sets a single one.
void UserCache::UpdateEquipInstallState(const RawEquipInstalledState& installedState)
{
    m_equipInstalledState = installedState;
}

void UserCache::UpdateEquipInstallState(EEquipFilter pos, EquipmentUid afterEquipUID)
{
    m_equipInstalledState.SetUID(pos, afterEquipUID);
}

// A lock flag in the incoming list is dropped, because each piece goes through HoldUnlocked.
void UserCache::AddEquips(const std::vector<UserItemEquipData>& addEquips)
{
    for (const UserItemEquipData& equip : addEquips)
        HoldUnlocked(m_equipListByUID, equip);
}

// A piece with an unknown UID is added whole but unlocked. For a held one, only grade and level
// are taken.
void UserCache::UpdateEquip(const UserItemEquipData& updateEquip)
{
    const auto held = m_equipListByUID.find(updateEquip.UID);
    if (held == m_equipListByUID.end())
        return HoldUnlocked(m_equipListByUID, updateEquip);
    // Copying just these two fields keeps the user's lock: a locked piece at level 10, updated by
    // an unlocked record at level 12, ends at level 12 and still locked.
    held->second->Grade = updateEquip.Grade;
    held->second->Level = updateEquip.Level;
}

void UserCache::UpdateEquips(const std::vector<UserItemEquipData>& updateEquips)
{
    for (const UserItemEquipData& equip : updateEquips) {
        const auto held = m_equipListByUID.find(equip.UID);
        // A record whose ItemEquipID differs from that of the held piece with the same UID is
        // skipped, while an unknown UID passes on to be added. The end() test must come first, as
        // the second test reads the held record.
        if (held == m_equipListByUID.end() || held->second->ItemEquipID == equip.ItemEquipID)
            UpdateEquip(equip);
    }
}

void UserCache::RemoveEquips(const std::vector<EquipmentUid>& removeEquips)
{
    for (const EquipmentUid uid : removeEquips)
        m_equipListByUID.erase(uid);
}

void UserCache::UpdateEquipLock(EquipmentUid uid, bool lockState)
{
    // A lock change for a UID that isn't held does nothing.
    if (const auto held = m_equipListByUID.find(uid); held != m_equipListByUID.end())
        held->second->LockState = lockState;
}

void UserCache::UpdateStackItems(const ByID<UserItemStackData>& updateStackItems)
{
    HoldEach(m_stackItemList, updateStackItems, &UserItemStackData::ItemID);
}

void UserCache::UpdateKeyItems(const ByID<UserItemKeyData>& updateKeyItems)
{
    HoldEach(m_keyList, updateKeyItems, &UserItemKeyData::ItemID);
}

void UserCache::UpdateCore(const UserCoreData& updateCore)
{
    // Only the level of a held core changes; an update for an unknown coreID adds nothing.
    if (const auto held = m_cores.find(updateCore.coreID); held != m_cores.end())
        held->second->coreLevel = updateCore.coreLevel;
}

}
