#pragma once

#include "user/records/EEquipFilter.h"
#include "user/records/UserItems.h"

#include <memory>

namespace Tarnwick {

// The piece worn in each slot: -1, or 0 after a login, is none.
struct RawEquipInstalledState
{
    EquipmentUid WeaponUID = 0;
    EquipmentUid GloveUID = 0;
    EquipmentUid ArmorUID = 0;
    EquipmentUid PantsUID = 0;
    EquipmentUid AmuletUID = 0;
    EquipmentUid BootsUID = 0;

    // -1 for what is not a single slot.
    EquipmentUid GetUID(EEquipFilter slot) const;
    // Ignores what is not a single slot.
    void SetUID(EEquipFilter slot, EquipmentUid uid);
    // The weapon that every player starts with, and nothing else.
    static RawEquipInstalledState DefaultData() { return {1, -1, -1, -1, -1, -1}; }
};

// Walks over the single slots, one walk at a time: while (slots.MoveNext()) ... slots.CurrentPos().
class EquipSlotCursor
{
public:
    EEquipFilter CurrentPos() const { return m_current; }
    void Reset() { m_current = EEquipFilter::None; }
    // False after the last slot; the next call begins anew.
    bool MoveNext();

private:
    EEquipFilter m_current = EEquipFilter::None;
};

// The form that screens keep.
struct EquipInstalledState : RawEquipInstalledState, EquipSlotCursor
{
    EquipInstalledState() : RawEquipInstalledState(RawEquipInstalledState::DefaultData()) {}
    explicit EquipInstalledState(const RawEquipInstalledState& raw) : RawEquipInstalledState(raw) {}

    EquipmentUid Current() const { return GetUID(CurrentPos()); }
    bool CheckExistUID(EquipmentUid uid) const { return CheckWhereExistUID(uid) != EEquipFilter::None; }
    EEquipFilter CheckWhereExistUID(EquipmentUid uid) const;
    RawEquipInstalledState GetRaw() const { return *this; }
    static EquipInstalledState DefaultData() { return {}; }
};

// The worn pieces themselves; null for an empty slot.
struct EquipInstalledData : EquipSlotCursor
{
    using Equip = std::shared_ptr<const UserItemEquipData>;

    Equip weaponData;
    Equip gloveData;
    Equip armorData;
    Equip pantsData;
    Equip amuletData;
    Equip bootsData;

    // Null for what is not a single slot.
    Equip GetData(EEquipFilter slot) const;
    // Ignores what is not a single slot.
    void SetEquipUserData(EEquipFilter slot, Equip equip);
    Equip Current() const { return GetData(CurrentPos()); }
    bool CheckExistUID(EquipmentUid uid) const;
    // Empty slots are those of the default state: an empty weapon slot reads as the first weapon.
    EquipInstalledState GetState() const;
};

}
