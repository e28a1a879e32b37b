#pragma once

#include "battle/presentation/numbers/DamageElement.h"
#include "battle/presentation/numbers/EPosType.h"
#include "engine/OrderedMap.h"

namespace engine {
class Image;
}

namespace Tarnwick::UI {

// The images of a damage number: one behind its text, and one on each side.
class DamageImageUI : public DamageElement
{
public:
    static bool UseImage(const DamageFontInfo& style);

    void Set(const Flight& flight, engine::Vector2 textSize);

private:
    ENGINE_DESCRIBES_PRIVATE(DamageImageUI);

    engine::OrderedMap<EPosType, engine::Ref<engine::Image>> m_images;
};
ENGINE_RECORD(DamageImageUI);

}
