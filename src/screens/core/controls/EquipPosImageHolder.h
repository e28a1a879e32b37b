#pragma once

#include "engine/ui/Image.h"
#include "screens/core/controls/DisplayLook.h"
#include "user/records/EEquipFilter.h"

namespace CorvexSDK::Legacy::UI {

// Gives an image the sprite of one equipment slot; none or several leave it without one.
class EquipPosImageHolder : public engine::Component
{
public:
    void SetEquipPos(Tarnwick::EEquipFilter slot);
    std::shared_ptr<const engine::Sprite> GetSprite(Tarnwick::EEquipFilter slot);

private:
    ENGINE_DESCRIBES_PRIVATE(EquipPosImageHolder);

    SpriteField m_weapon, m_glove, m_amulet, m_armor, m_pants, m_boots;
    engine::Ref<engine::Image> m_image; // none: that of its object
};
ENGINE_RECORD(EquipPosImageHolder);

}
