#include "user/records/UserItems.h"

namespace Tarnwick {
namespace {

EquipmentUid RawEquipInstalledState::* SlotMember(EEquipFilter slot)
{
    switch (slot) {
    case EEquipFilter::Weapon:
        return &RawEquipInstalledState::WeaponUID;
    case EEquipFilter::Armor:
        return &RawEquipInstalledState::ArmorUID;
    case EEquipFilter::Glove:
        return &RawEquipInstalledState::GloveUID;
    case EEquipFilter::Pants:
        return &RawEquipInstalledState::PantsUID;
    case EEquipFilter::Amulet:
        return &RawEquipInstalledState::AmuletUID;
    case EEquipFilter::Boots:
        return &RawEquipInstalledState::BootsUID;
    default:
        return nullptr;
    }
}

}

EquipmentUid RawEquipInstalledState::GetUID(EEquipFilter slot) const
{
    const auto member = SlotMember(slot);
    return member != nullptr ? this->*member : -1;
}

void RawEquipInstalledState::SetUID(EEquipFilter slot, EquipmentUid uid)
{
    if (const auto member = SlotMember(slot))
        this->*member = uid;
}

}
