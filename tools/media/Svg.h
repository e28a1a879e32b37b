#pragma once

#include "engine/render/Picture.h"

#include <string_view>

namespace media {

inline constexpr int LongestSide = 4096; // pixels

// At the width and height that the document gives itself. Throws Error, with the line where the text is no SVG.
engine::Picture DrawSvg(std::string_view document);

}
