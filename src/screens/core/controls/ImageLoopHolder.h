#pragma once

#include "engine/ui/Image.h"
#include "screens/core/controls/DisplayLook.h"
#include "screens/core/controls/LoopHolder.h"

#include <vector>

namespace CorvexSDK::Legacy::UI {

// Shows sprites in turn, also while the game's time stands still.
class ImageLoopHolder : public LoopHolder
{
public:
    engine::Image& Image();

private:
    ENGINE_DESCRIBES_PRIVATE(ImageLoopHolder);

    engine::Task<> UpdateLoop() override;
    void UpdateImage(std::size_t index) { Image().SetSprite(m_targets[index].Get()); }

    float m_holdingTime = 0; // seconds for each sprite; counts as 0.05 to 10
    std::vector<SpriteField> m_targets;
    engine::Ref<engine::Image> m_image; // none: that of its object
};
ENGINE_RECORD(ImageLoopHolder);

}
