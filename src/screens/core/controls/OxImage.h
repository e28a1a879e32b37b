#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/OpacityGroup.h"

namespace CorvexSDK::Legacy::UI {

// An image that hides, with all below it, by the opacity group of its object, and so keeps its place in a layout.
class OxImage : public engine::Image
{
public:
    bool Visible();
    void SetVisible(bool visible);

private:
    engine::Ref<engine::OpacityGroup> m_canvasGroupCache;
};
ENGINE_RECORD(OxImage);

}
