#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace app {

// The first screen: each press of its button fills the gauge by a step, and the one after the last empties it.
class TitleView : public engine::Component
{
private:
    ENGINE_DESCRIBES_PRIVATE(TitleView);

    void FillStep();

    engine::Ref<engine::Label> m_caption;
    engine::Ref<engine::Image> m_gauge;
    int m_step = 0;
};
ENGINE_RECORD(TitleView);

}
