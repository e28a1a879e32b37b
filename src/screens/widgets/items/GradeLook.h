#pragma once

#include "engine/Ref.h"

#include <cstdint>

namespace engine {
class Image;
}

namespace Tarnwick::UI {

// Gives an image the frame of an item's grade.
void SetGradeFrame(const engine::Ref<engine::Image>& frame, std::int32_t grade);
// Gives an image the badge that tells the grades 7 to 9 from 6, whose frame they share. False for the other grades.
bool TrySetGradeBadge(const engine::Ref<engine::Image>& badge, std::int32_t grade);

}
