/*
 * Sorts what renderers show into the batches of a View. AddMesh and AddShadow first ask Sees
 * whether a sphere around the thing can be in sight, then work out colours and placement, and pass
 * an instance to one of the two Add methods. Those find the batch it shares a draw call with or
 * insert a new one at its place in the drawing order. The lens must be set before the constructor
 * runs, the lighting before AddShadow.
 */
#include "engine/world/ViewBuilder.h"

#include "engine/Global.h"
#include "engine/world/MeshShape.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <tuple>

namespace engine {

namespace {

struct ShadowDisc
{
    ShadowDisc()
    {
        std::vector<Triangle> triangles;
        MeshShape{.shape = "Disc", .size = {2, 0, 2}, .sides = 10, .glow = 1}.AddTo(triangles);
        mesh = std::make_shared<Mesh>("Shadow", std::move(triangles));
    }

    std::shared_ptr<const Mesh> mesh; // of radius 1
};

Global<ShadowDisc> s_shadow;

constexpr float OutlineWidth = 0.07f;
constexpr float OutlineBehind = 2; // so that it lies behind all parts of a figure
constexpr float FlatFlash = 2;     // a flash as strong from every side

// The same mesh, larger by the width on every side.
Placement Widened(const Placement& placement, const Bounds& bounds, float width)
{
    const auto widened = [width](Vector3 axis, float halfSize) {
        // The width is in world units: an axis of length 2 over a half size of 0.5 reaches 1, so
        // it grows by 1.07. A flat axis has nothing to stretch and would divide by 0.
        const float half = axis.Length() * halfSize;
        return half > 0 ? axis * (1 + width / half) : axis;
    };
    Placement wide{widened(placement.right, bounds.halfSize.x),
                   widened(placement.up, bounds.halfSize.y),
                   widened(placement.forward, bounds.halfSize.z),
                   {}};
    // Keeps the centre of the bounds in place, so that the rim is even when the mesh does not lie
    // around its origin.
    wide.origin = placement.At(bounds.center) - wide.At(bounds.center);
    return wide;
}

bool IsDrawnBefore(const View::Kind& a, const View::Kind& b)
{
    // Mesh, mirroring and lift are left out: kinds that differ in these alone stay in the order
    // they came.
    return std::tie(a.pass, a.fades, a.order) < std::tie(b.pass, b.fades, b.order);
}

}

ViewBuilder::ViewBuilder(View& view, bool hasShadows, float opacity)
    : m_view(view), m_hasShadows(hasShadows), m_opacity(opacity)
{
    // The sides of the view are slanted, so a sphere touches them from farther away: at a half
    // view of 1, from 1.41 times its radius.
    if (view.lens)
        m_slant = {std::hypot(1.0f, view.lens->halfView.x), std::hypot(1.0f, view.lens->halfView.y)};
}

bool ViewBuilder::Sees(Vector3 center, float radius) const
{
    if (!m_view.lens)
        return true;
    const View::Lens& lens = *m_view.lens;
    const Vector3 offset = center - lens.placement.origin;
    const float depth = Dot(offset, lens.placement.forward);
    return depth + radius >= lens.near && depth - radius <= lens.far &&
           std::abs(Dot(offset, lens.placement.right)) <= lens.halfView.x * depth + radius * m_slant.x &&
           std::abs(Dot(offset, lens.placement.up)) <= lens.halfView.y * depth + radius * m_slant.y;
}

Vector3 ViewBuilder::TowardsCamera(Vector3 point) const
{
    return m_view.lens ? m_view.lens->placement.origin - point : -Vector3::Forward();
}

// Smaller by as much as it comes nearer.
Placement ViewBuilder::Lifted(const Placement& placement, float lift) const
{
    if (!m_view.lens || lift == 0)
        return placement;
    const Vector3 camera = m_view.lens->placement.origin;
    const Vector3 way = placement.origin - camera;
    const float depth = std::max(Dot(way, m_view.lens->placement.forward), m_view.lens->near);
    // Scaling about the camera leaves the picture the same and changes the depth alone: at depth
    // 20, a lift of 2 gives 0.9 and one of -2 gives 1.1. The near plane is the limit, so that
    // nothing is pulled through it.
    const float share = std::max(depth - lift, m_view.lens->near) / depth;
    return {placement.right * share, placement.up * share, placement.forward * share, camera + way * share};
}

void ViewBuilder::AddMesh(const std::shared_ptr<const Mesh>& mesh, const Placement& placement, const Style& style)
{
    const Bounds& bounds = mesh->GetBounds();
    // The sphere around the bounds, stretched by the longest axis, holds the mesh however it is
    // turned.
    if (!Sees(placement.At(bounds.center), bounds.halfSize.Length() * placement.LargestScale()))
        return;
    const MaterialLook& look = style.material.Look();
    Color color = Multiplied(look.color, style.tint);
    color.a *= m_opacity;
    if (look.warning) {
        const auto& [filled, angle, fillColor, edgeColor] = *look.warning;
        // No angle means a box, marked by -1. A negative angle is raised to 0 so that it is not
        // taken for one; 90° gives 0.785.
        const float halfAngle = angle ? std::max(*angle, 0.0f) * DegreesToRadians / 2 : -1;
        Add(mesh, style.order,
            {placement.right, filled, halfAngle, style.hole, placement.forward, placement.origin, color, fillColor,
             edgeColor});
    } else if (color.a > 0) {
        const EPass pass = style.material.Pass();
        // What is solid but see-through gets a kind of its own, which is drawn after the opaque
        // ones of its pass.
        const View::Kind kind{mesh.get(),       pass,        pass == EPass::Solid && color.a < 1,
                              style.isMirrored, style.order, look.lift > 0};
        Add(kind, mesh, {Lifted(placement, look.lift), color, look.paint, look.flash});
        // The outline is the widened mesh in one flat colour, pushed back so that just its rim
        // shows around the figure. Behind a see-through mesh all of it would show.
        if (look.outline.a > 0 && color.a >= 1) {
            const Color flat{look.outline.r, look.outline.g, look.outline.b, FlatFlash};
            Add(kind, mesh,
                {Lifted(Widened(placement, bounds, OutlineWidth), look.lift - OutlineBehind), Color::White(),
                 Color::Clear(), flat});
        }
    }
}

void ViewBuilder::AddShadow(Vector3 point, float radius, float opacity)
{
    const Lighting& lighting = m_view.lighting;
    Color color = lighting.shadow;
    color.a *= Clamp01(lighting.shadowStrength) * opacity;
    if (!m_hasShadows || color.a <= 0)
        return;
    const Vector3 away = Vector3{lighting.direction.x, 0, lighting.direction.z}.Normalized();
    // Laid on the ground at height 0 and moved the way the light goes: a radius of 0.5 shifts it
    // by 0.1.
    const Vector3 center = Vector3{point.x, 0, point.z} + away * (radius / 5);
    if (!Sees(center, radius))
        return;
    const std::shared_ptr<const Mesh>& mesh = s_shadow->mesh;
    // The highest order puts shadows last among the marks, and the one shared mesh lets them all
    // go into one batch.
    Add({.mesh = mesh.get(), .pass = EPass::Marks, .order = std::numeric_limits<std::int32_t>::max()}, mesh,
        {Placement::Of(center, {}, Vector3::One() * radius), color});
}

void ViewBuilder::AddBand(std::array<View::BandCorner, 4> corners)
{
    for (View::BandCorner& corner : corners)
        corner.color.a *= m_opacity;
    // Two triangles that share the diagonal from corner 0 to corner 2.
    for (const std::size_t index : {0, 1, 2, 0, 2, 3})
        m_view.bands.push_back(corners[index]);
}

void ViewBuilder::Add(const View::Kind& kind, const std::shared_ptr<const Mesh>& mesh, const View::Instance& instance)
{
    std::vector<View::Batch>& batches = m_view.batches;
    auto batch = std::ranges::find(batches, kind, &View::Batch::kind);
    // Inserting behind all of equal rank keeps the batches sorted, which the search for the place
    // relies on. The batch also holds the mesh itself, since the kind has just a plain pointer.
    if (batch == batches.end())
        batch =
            batches.insert(std::ranges::upper_bound(batches, kind, IsDrawnBefore, &View::Batch::kind), {kind, mesh});
    batch->instances.push_back(instance);
}

void ViewBuilder::Add(const std::shared_ptr<const Mesh>& mesh, std::int32_t order, const View::Warning& warning)
{
    std::vector<View::WarningBatch>& batches = m_view.warnings;
    // Needs the batches sorted by order. When the mesh is not among those alike, their end is the
    // place that keeps them so.
    const auto alike = std::ranges::equal_range(batches, order, {}, &View::WarningBatch::order);
    auto batch = std::ranges::find(alike, mesh, &View::WarningBatch::mesh);
    if (batch == alike.end())
        batch = batches.insert(batch, {mesh, order});
    batch->instances.push_back(warning);
}

}
