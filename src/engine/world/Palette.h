#pragma once

#include "engine/Math.h"
#include "engine/assets/AssetKind.h"

#include <map>
#include <string>
#include <string_view>

namespace engine {

// The colours of the world by name, for meshes and materials: one asset, so that one edit changes all that share one.
struct Palette
{
    static constexpr std::string_view Address = "World/Palette";

    // "#RRGGBB", "#RRGGBBAA", or a name of the palette. Throws Error for anything else.
    static Color ColorOf(const std::string& text);

    std::map<std::string, Color> colors;
};
ENGINE_ASSET(Palette);

}
