/*
 * Looks up the sprite authored for an equipment slot and puts it on the held image. GetSprite also
 * serves callers that want the sprite alone, and does not touch the image.
 */
#include "screens/core/controls/EquipPosImageHolder.h"

#include "screens/core/controls/HeldWidget.h"

namespace CorvexSDK::Legacy::UI {

using Tarnwick::EEquipFilter;

ENGINE_DESCRIBE(EquipPosImageHolder, "CorvexSDK.Legacy.UI.EquipPosImageHolder")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_weapon, m_glove, m_amulet, m_armor, m_pants, m_boots, m_image);
}

void EquipPosImageHolder::SetEquipPos(EEquipFilter slot)
{
    // There must be an image, authored or on this object, as the result is dereferenced unchecked.
    HeldWidget(*this, m_image)->SetSprite(GetSprite(slot));
}

std::shared_ptr<const engine::Sprite> EquipPosImageHolder::GetSprite(EEquipFilter slot)
{
    switch (slot) {
    case EEquipFilter::Weapon:
        return m_weapon.Get();
    case EEquipFilter::Glove:
        return m_glove.Get();
    case EEquipFilter::Amulet:
        return m_amulet.Get();
    case EEquipFilter::Armor:
        return m_armor.Get();
    case EEquipFilter::Pants:
        return m_pants.Get();
    case EEquipFilter::Boots:
        return m_boots.Get();
    default:
        // Reaches SetSprite as null, which takes the former slot's sprite off the image.
        return nullptr;
    }
}

}
