#pragma once

#include <cstdint>
#include <string>

namespace Tarnwick::UI {

// What follows a count to which an entry buff has added; empty when none has.
inline std::string BonusText(std::int32_t bonus)
{
    return bonus > 0 ? "<color=#00A421>(+" + std::to_string(bonus) + ")</color>" : std::string();
}

}
