#pragma once

#include "battle/presentation/numbers/DamageElement.h"

namespace engine {
class Label;
}

namespace Tarnwick::UI {

// The text of a damage number.
class DamageFontUI : public DamageElement
{
public:
    // Answers the text's size. A combo below 1 is none.
    engine::Vector2 Set(const Flight& flight, std::int32_t damage, std::int32_t combo);

private:
    ENGINE_DESCRIBES_PRIVATE(DamageFontUI);

    engine::Ref<engine::Label> m_damageText;
};
ENGINE_RECORD(DamageFontUI);

}
