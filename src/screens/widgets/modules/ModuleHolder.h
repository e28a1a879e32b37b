#pragma once

#include "engine/ui/Image.h"
#include "gamedesign/tables/ModuleTable.h"
#include "screens/core/controls/DisplayLook.h"

namespace Script::UI {

// Gives an image the sprite of a kind of module.
class ModuleHolder : public engine::Component
{
public:
    engine::Image& Image();
    void SetMode(ModuleTable::EModuleType type);

private:
    ENGINE_DESCRIBES_PRIVATE(ModuleHolder);

    CorvexSDK::Legacy::UI::SpriteField m_activeSprite, m_passiveSprite, m_coreSprite, m_supplySprite, m_evolveSprite;
    engine::Ref<engine::Image> m_image; // none: that of its object
};
ENGINE_RECORD(ModuleHolder);

}
