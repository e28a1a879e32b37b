#pragma once

#include "engine/ui/SizeFitter.h"

#include <vector>

namespace Velmora {

// Fits its object to the contents within limits, and gives other rectangles the same size.
class ClampedSizeFitter : public engine::SizeFitter
{
public:
    engine::Vector2 HorizontalMinMax() const { return m_horizontalMinMax; }
    // From 0 up to this size.
    void SetMinMaxSize(engine::Vector2 size);

    void Fit(engine::EAxis axis) override;

private:
    ENGINE_DESCRIBES_PRIVATE(ClampedSizeFitter);

    engine::Vector2 m_horizontalMinMax{0, 150}; // a minimum above the maximum wins
    engine::Vector2 m_verticalMinMax{0, 50};
    std::vector<engine::Ref<engine::LayoutRect>> m_overrideSizeRectList;
};
ENGINE_RECORD(ClampedSizeFitter);

}
