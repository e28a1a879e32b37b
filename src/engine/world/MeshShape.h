#pragma once

#include "engine/world/Mesh.h"

#include <optional>
#include <string>
#include <vector>

namespace engine {

// One coloured piece of a mesh, as it is authored. Its axis is y, its front +z.
struct MeshShape
{
    // Throws Error for a shape that is unknown or whose numbers are out of range.
    void AddTo(std::vector<Triangle>& triangles) const;

    std::string shape;                     // Box, Cylinder, Cone, Ball, Gem; flat: Disc, Tiles
    std::vector<float> size{1, 1, 1};      // the whole extent
    std::vector<float> at{0, 0, 0};        // the middle
    std::vector<float> turn{0, 0, 0};      // degrees about x, y and z
    std::optional<std::int32_t> sides;     // 3 to 64; none: what is usual for the shape
    std::int32_t bands = 5;                // of a ball, 2 to 32
    float top = 1;                         // scales the upper end; of a disc, its width where the sector ends
    float inner = 0;                       // of a disc: the share of its radius that is left out
    float angle = 360;                     // of a disc: degrees about +z
    std::vector<std::int32_t> cells{1, 1}; // of tiles: along x and z, 1 to 64
    std::string color = "#FFFFFF";         // see Palette
    std::string secondColor;               // of every other tile; empty: the same
    float glow = 0;                        // 0 to 1: the share that light leaves alone
    bool mirror = false;                   // adds a twin across x
};
ENGINE_RECORD(MeshShape);

}
