#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"

namespace engine {
class Image;
class Label;
}

namespace Tarnwick::UI {

// One step of a stage on the wave banner, which fills it.
class WaveMarkUI : public engine::Component
{
public:
    engine::Ref<engine::Image> m_monsterTypeImage;
    engine::Ref<engine::Image> m_barImage; // leads to the next mark; the last has none
    engine::Ref<engine::Label> m_stepText;

    void ShowBar(bool isShown) const;
};
ENGINE_RECORD(WaveMarkUI);

}
