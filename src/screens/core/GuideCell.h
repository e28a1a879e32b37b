#pragma once

#include "engine/Math.h"
#include "engine/Ref.h"
#include "engine/scene/SceneObject.h"
#include "screens/core/CellContentsData.h"

#include <cstdint>

namespace Tarnwick::UI {

// A cell in the middle of an object, wherever that is at the time, moved by some pixels. The mark may be missing.
CellContentsData GuideCellAt(engine::SceneObject& anchor, const engine::Ref<engine::SceneObject>& mark = {},
                             engine::Vector2 offset = {});
// One that a pointer follows, just above the object's canvas.
CellContentsData PointerCellAt(engine::SceneObject& anchor);

// Of the canvas that the object is on; 0 without one.
std::int32_t SortingOrderOf(const engine::SceneObject& object);

}
