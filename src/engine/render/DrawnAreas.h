#pragma once

#include "engine/render/DrawList.h"

#include <vector>

namespace engine {

// Where the item shows on the logical screen, or a little more.
Rect AreaOf(const DrawItem& item);

// What the lens of a view shows something in, as a share of its picture from the bottom left; or a little more.
Rect FilledShare(const View& view);

// The few areas of a screen of this size that hold all that differs between two frames. None when nobody would see it.
std::vector<Rect> ChangedAreas(const DrawList& former, const DrawList& next, Vector2 screen);

}
