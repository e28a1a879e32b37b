#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"
#include "engine/ui/Image.h"

#include <cstdint>

namespace Tarnwick {

// The icon of a reward that bursts from where it was won and then flies to where it is kept. Its owner drives the
// flight.
class ItemExperienceGuideSlotUI : public engine::Component
{
public:
    engine::Image& Image() const { return *m_imgItem; }
    // Takes that image's sprite.
    void SetImage(engine::Image& image);

    // Shows it at the start; both are positions in the world. Of the delay indexes 0 to 4, the last flies off first.
    void Init(engine::Vector3 start, engine::Vector3 destination, std::int32_t delay);
    // 0 to 1.
    void Progress(float ratio);
    // Hides it.
    void Rest();

private:
    ENGINE_DESCRIBES_PRIVATE(ItemExperienceGuideSlotUI);

    float m_stepSplitRatio = 0.4f; // the burst's share of the flight
    engine::Ref<engine::Image> m_imgItem;

    engine::Vector3 initPos;
    engine::Vector3 stepPos; // where the burst ends
    engine::Vector3 desPos;
    std::int32_t delayIndex = 0;
};
ENGINE_RECORD(ItemExperienceGuideSlotUI);

}
