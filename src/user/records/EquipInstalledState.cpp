/*
 * Maps an equipment slot to the member that holds it, for the worn numbers and for the worn pieces
 * alike. Getters, setters and searches go through that one mapping, so a slot value that is not a
 * single slot is handled in one place. The cursor walks the same slot list, and GetState turns
 * pieces into numbers.
 */
#include "user/records/EquipInstalledState.h"

#include <algorithm>
#include <utility>

namespace Tarnwick {
namespace {

// Both forms keep one member per slot.
template <class Member, class State>
Member State::* SlotMember(EEquipFilter slot, const std::array<Member State::*, EquipSlots.size()>& members)
{
    // The position in EquipSlots picks the member: Glove is at index 2 and so takes the third
    // entry. None, All and combined bits are not found and give a null member pointer, which
    // callers must test.
    const auto found = std::ranges::find(EquipSlots, slot);
    return found != EquipSlots.end() ? members[static_cast<std::size_t>(found - EquipSlots.begin())] : nullptr;
}

EquipmentUid RawEquipInstalledState::* UidMember(EEquipFilter slot)
{
    using State = RawEquipInstalledState;
    // Listed in the order of EquipSlots, not in that of the declaration, where the glove comes
    // before the armor; swapping two entries would silently swap two slots.
    return SlotMember<EquipmentUid, State>(slot, {&State::WeaponUID, &State::ArmorUID, &State::GloveUID,
                                                  &State::PantsUID, &State::AmuletUID, &State::BootsUID});
}

EquipInstalledData::Equip EquipInstalledData::* EquipMember(EEquipFilter slot)
{
    using Data = EquipInstalledData;
    return SlotMember<Data::Equip, Data>(slot, {&Data::weaponData, &Data::armorData, &Data::gloveData, &Data::pantsData,
                                                &Data::amuletData, &Data::bootsData});
}

}

EquipmentUid RawEquipInstalledState::GetUID(EEquipFilter slot) const
{
    const auto member = UidMember(slot);
    return member != nullptr ? this->*member : -1;
}

void RawEquipInstalledState::SetUID(EEquipFilter slot, EquipmentUid uid)
{
    if (const auto member = UidMember(slot))
        this->*member = uid;
}

bool EquipSlotCursor::MoveNext()
{
    // None is not in the list, so a fresh or finished cursor starts at Weapon. After Boots it
    // returns to None, which ends the loop.
    const auto found = std::ranges::find(EquipSlots, m_current);
    const auto next = found == EquipSlots.end() ? EquipSlots.begin() : std::next(found);
    m_current = next != EquipSlots.end() ? *next : EEquipFilter::None;
    return m_current != EEquipFilter::None;
}

EEquipFilter EquipInstalledState::CheckWhereExistUID(EquipmentUid uid) const
{
    // Empty slots can hold -1, so searching for it would report the first empty slot as a match.
    if (uid == -1)
        return EEquipFilter::None;
    const auto found = std::ranges::find_if(EquipSlots, [&](EEquipFilter slot) { return GetUID(slot) == uid; });
    return found != EquipSlots.end() ? *found : EEquipFilter::None;
}

EquipInstalledData::Equip EquipInstalledData::GetData(EEquipFilter slot) const
{
    const auto member = EquipMember(slot);
    return member != nullptr ? this->*member : nullptr;
}

void EquipInstalledData::SetEquipUserData(EEquipFilter slot, Equip equip)
{
    if (const auto member = EquipMember(slot))
        this->*member = std::move(equip);
}

bool EquipInstalledData::CheckExistUID(EquipmentUid uid) const
{
    return uid != -1 && std::ranges::any_of(EquipSlots, [&](EEquipFilter slot) {
               const Equip equip = GetData(slot);
               return equip != nullptr && equip->UID == uid;
           });
}

EquipInstalledState EquipInstalledData::GetState() const
{
    EquipInstalledState state;
    for (const EEquipFilter slot : EquipSlots) {
        // Only filled slots overwrite the default: armor 42 worn alone gives weapon 1, armor 42
        // and -1 elsewhere.
        if (const Equip equip = GetData(slot))
            state.SetUID(slot, equip->UID);
    }
    return state;
}

}
