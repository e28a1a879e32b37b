#pragma once

#include "engine/world/Lighting.h"
#include "engine/world/Material.h"
#include "engine/world/Mesh.h"

#include <memory>
#include <optional>
#include <vector>

namespace engine {

// A matrix: where the axes and the origin of a space lie in the world. An axis may have no length.
struct Placement
{
    static Placement Of(Vector3 position, Quaternion rotation, Vector3 scale);
    Vector3 At(Vector3 point) const { return origin + right * point.x + up * point.y + forward * point.z; }
    // By how much it stretches at most.
    float LargestScale() const;

    Vector3 right = Vector3::Right();
    Vector3 up = Vector3::Up();
    Vector3 forward = Vector3::Forward();
    Vector3 origin;

    friend bool operator==(const Placement&, const Placement&) = default;
};

// What one camera sees in one frame, as plain values: ViewBuilder fills it, WorldPainter draws it.
struct View
{
    struct Lens
    {
        Placement placement;
        Vector2 halfView; // at depth 1
        float near = 0;
        float far = 0;

        friend bool operator==(const Lens&, const Lens&) = default;
    };

    // The graphics card reads it as it is; the colours are those of MaterialLook.
    struct Instance
    {
        Placement placement;
        Color color;
        Color paint = Color::Clear();
        Color flash = Color::Clear();

        friend bool operator==(const Instance&, const Instance&) = default;
    };

    // What instances must have in common to be drawn by one call.
    struct Kind
    {
        const Mesh* mesh = nullptr;
        EPass pass = EPass::Solid;
        bool fades = false; // solid, but not opaque
        bool isMirrored = false;
        std::int32_t order = 0;
        bool isLifted = false; // by its material

        friend bool operator==(const Kind&, const Kind&) = default;
    };

    struct Batch
    {
        Kind kind;
        std::shared_ptr<const Mesh> mesh;
        std::vector<Instance> instances;

        friend bool operator==(const Batch&, const Batch&) = default;
    };

    // The card reads it in the place of an Instance. It is flat, so it has no second axis.
    struct Warning
    {
        Vector3 right;
        float filled = 0;    // 0 to 1, from its origin
        float halfAngle = 0; // radians; negative for a box
        float hole = 0;      // the radius that is left out, in the world
        Vector3 forward;
        Vector3 origin;
        Color color;
        Color fillColor;
        Color edgeColor;

        friend bool operator==(const Warning&, const Warning&) = default;
    };
    struct WarningBatch
    {
        std::shared_ptr<const Mesh> mesh;
        std::int32_t order = 0;
        std::vector<Warning> instances;

        friend bool operator==(const WarningBatch&, const WarningBatch&) = default;
    };
    struct BandCorner
    {
        Vector3 position;
        Color color;

        friend bool operator==(const BandCorner&, const BandCorner&) = default;
    };

    std::optional<Lens> lens;        // none: along +z without perspective, in logical pixels
    std::optional<Color> background; // none: what is there stays
    Lighting lighting;
    std::vector<Batch> batches;         // in the order of drawing
    std::vector<WarningBatch> warnings; // too
    std::vector<BandCorner> bands;      // the triangles of lines

    bool IsEmpty() const { return batches.empty() && warnings.empty() && bands.empty(); }
    friend bool operator==(const View&, const View&) = default;
};

}
