#pragma once

#include "battle/presentation/core/UIObject.h"

#include <cstdint>
#include <string>

namespace engine {
class Image;
class Label;
}

namespace Tarnwick::UI {

// The icon of a passive module in the HUD's row, with the number of times that it was applied.
class PassiveSlot : public UIObject
{
public:
    struct PassiveSlotDesc
    {
        std::string IconName; // of the modules' atlas
    };

    // Counts one more application.
    void UpdateViews(const PassiveSlotDesc& desc);

private:
    ENGINE_DESCRIBES_PRIVATE(PassiveSlot);

    engine::Ref<engine::Image> m_icon;
    engine::Ref<engine::Label> m_stackText;

    std::int32_t m_stackCount = 0;
};
ENGINE_RECORD(PassiveSlot);

}
