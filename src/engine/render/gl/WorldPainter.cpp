/*
 * Draws a View with OpenGL in a fixed order: ground, warnings, marks, solids, glow, bands. Draw
 * works out one camera matrix for its three programs and switches blending and depth between the
 * steps, and the helpers rely on the state they find. A mesh's geometry is uploaded once, when
 * Bind first meets it, while instances and bands are uploaded anew for every draw. The shaders put
 * out colours already multiplied by alpha, which the blend function has to match.
 */
#include "engine/render/gl/WorldPainter.h"

#include <algorithm>
#include <map>

namespace engine {

namespace {

constexpr float FlatDepth = 2000; // logical pixels before and behind the screen

// Normals turn by the cofactors of the matrix, which also exist when an axis has no length.
constexpr std::string_view MeshVertices = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 normalAndGlow;
layout(location = 2) in vec4 meshColor;
layout(location = 3) in vec3 right;
layout(location = 4) in vec3 up;
layout(location = 5) in vec3 forward;
layout(location = 6) in vec3 origin;
layout(location = 7) in vec4 tint;
layout(location = 8) in vec4 paint;
layout(location = 9) in vec4 flash;
uniform mat4 camera;
uniform vec3 viewDirection, towardsLight, light, shade;
flat out vec4 color;
void main()
{
    gl_Position = camera * vec4(origin + mat3(right, up, forward) * position, 1);
    mat3 cofactors = mat3(cross(up, forward), cross(forward, right), cross(right, up));
    vec3 normal = cofactors * normalAndGlow.xyz;
    normal *= (dot(right, cofactors[0]) < 0. ? -1. : 1.) / max(length(normal), 1e-20);
    vec3 lit = mix(shade, light, clamp(.35 + .7 * dot(normal, towardsLight), 0., 1.));
    vec3 seen = mix(meshColor.rgb, paint.rgb, paint.a) * tint.rgb * mix(lit, vec3(1), normalAndGlow.w);
    seen = mix(min(seen, 1.), flash.rgb, min(flash.a * (1. - .5 * abs(dot(normal, viewDirection))), 1.));
    color = vec4(seen, 1) * min(meshColor.a * tint.a, 1.);
})";

constexpr std::string_view MeshFragments = R"(
flat in vec4 color;
out vec4 pixel;
void main() { pixel = color; })";

// A point is x and z in the warning's own directions, but in units of the world.
constexpr std::string_view WarningVertices = R"(
layout(location = 0) in vec3 position;
layout(location = 3) in vec3 right;
layout(location = 4) in vec3 ownShape;
layout(location = 5) in vec3 forward;
layout(location = 6) in vec3 origin;
layout(location = 7) in vec4 ownColor;
layout(location = 8) in vec4 ownFillColor;
layout(location = 9) in vec4 ownEdgeColor;
uniform mat4 camera;
uniform vec4 meshArea;
out vec2 point;
flat out vec4 area, color, fillColor, edgeColor;
flat out vec3 shape;
vec4 Multiplied(vec4 plain) { return vec4(plain.rgb, 1) * plain.a; }
void main()
{
    gl_Position = camera * vec4(origin + right * position.x + forward * position.z, 1);
    vec2 scale = vec2(length(right), length(forward));
    point = position.xz * scale;
    area = meshArea * scale.xyxy;
    shape = ownShape;
    color = Multiplied(ownColor);
    fillColor = Multiplied(ownFillColor);
    edgeColor = Multiplied(ownEdgeColor);
})";

// All borders are distances, positive inside, so that they can be smoothed over one pixel.
constexpr std::string_view WarningFragments = R"(
const float EdgeWidth = .07;
in vec2 point;
flat in vec4 area;  // the least and the greatest point
flat in vec3 shape; // the filled share; half the angle in radians, negative for a box; the hole's radius
flat in vec4 color, fillColor, edgeColor;
out vec4 pixel;
void main()
{
    float radius = length(point);
    vec2 toSides = min(point - area.xy, area.zw - point);
    float inside = min(toSides.x, toSides.y);
    float filled = shape.x * area.w - point.y;
    if (shape.y >= 0.) {
        inside = area.w - radius;
        filled = shape.x * area.w - radius;
        if (shape.y < 3.14)
            inside = min(inside, radius * sin(clamp(shape.y - atan(abs(point.x), point.y), -1.57, 1.57)));
    }
    float blur = max(length(fwidth(point)) * .6, 1e-6);
    pixel = mix(color, fillColor, clamp(filled / blur, 0., 1.));
    pixel = mix(edgeColor, pixel, clamp((inside - EdgeWidth) / blur + .5, 0., 1.));
    pixel *= clamp((shape.z > 0. ? min(inside, radius - shape.z + blur) : inside) / blur, 0., 1.);
})";

constexpr std::string_view BandVertices = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 cornerColor;
uniform mat4 camera;
out vec4 color;
void main()
{
    gl_Position = camera * vec4(position, 1);
    color = vec4(cornerColor.rgb, 1) * cornerColor.a;
})";

constexpr std::string_view BandFragments = R"(
in vec4 color;
out vec4 pixel;
void main() { pixel = color; })";

// Goes to the buffer byte for byte. Bind describes it as 3, 4 and 4 floats, with normal and glow
// read as one vec4, so the fields must keep this order and leave no gaps.
struct MeshCorner
{
    Vector3 position;
    Vector3 normal;
    float glow = 0;
    Color color;

    friend bool operator==(const MeshCorner&, const MeshCorner&) = default;
};
// The attributes of an instance are 3 + 3 + 3 + 3 + 4 + 4 + 4 = 24 floats. Warnings share the
// vertex arrays and DrawInstances, so they must have the same size.
static_assert(sizeof(MeshCorner) == 11 * sizeof(float) && sizeof(View::Instance) == 24 * sizeof(float));
static_assert(sizeof(View::Warning) == sizeof(View::Instance));

// A triangle takes normal and colour from its last corner alone, so the other two can be those of any neighbour. That
// leaves about a quarter of the corners to work out, which counts where the processor draws.
class SharedCorners
{
public:
    // The coloured corners all come first, so that the second pass adds a plain one only where no
    // triangle begins. Indices run b, c, a, which puts the coloured corner last and keeps the
    // winding. A quad of the triangles 0 1 2 and 0 2 3, with one normal and colour, takes four
    // corners and the indices 1 2 0 and 2 3 0.
    explicit SharedCorners(const Mesh& mesh)
    {
        std::vector<GLuint> lasts;
        for (const Triangle& triangle : mesh.Triangles()) {
            const auto& [a, b, c] = triangle.corners;
            const Vector3 normal = Cross((b - a).Normalized(), (c - a).Normalized()).Normalized();
            const MeshCorner last{a, normal, triangle.glow, triangle.color};
            if (corners.empty() || corners.back() != last) // the halves of a quad begin at the same corner
                Add(last);
            lasts.push_back(static_cast<GLuint>(corners.size() - 1));
        }
        auto last = lasts.begin();
        for (const Triangle& triangle : mesh.Triangles())
            indices.insert(indices.end(), {AnyAt(triangle.corners[1]), AnyAt(triangle.corners[2]), *last++});
    }

    std::vector<MeshCorner> corners;
    std::vector<GLuint> indices;

private:
    static std::array<float, 3> KeyOf(Vector3 position) { return {position.x, position.y, position.z}; }

    void Add(const MeshCorner& corner)
    {
        // emplace keeps the first corner at a position. Later ones with another normal or colour
        // are stored too, but are reached only through lasts.
        m_byPosition.emplace(KeyOf(corner.position), static_cast<GLuint>(corners.size()));
        corners.push_back(corner);
    }

    GLuint AnyAt(Vector3 position)
    {
        if (!m_byPosition.contains(KeyOf(position)))
            Add({position});
        return m_byPosition.at(KeyOf(position));
    }

    std::map<std::array<float, 3>, GLuint> m_byPosition;
};

// From the world to OpenGL's clip space, row by row.
std::array<float, 16> CameraMatrix(const View& view, Vector2 screen)
{
    // Puts (0, 0) at the bottom left and screen at the top right: with a width of 800, x = 400
    // becomes 2 * 400 / 800 - 1 = 0. w stays 1, so nothing shrinks with distance.
    if (!view.lens)
        return {2 / screen.x, 0, 0, -1, 0, 2 / screen.y, 0, -1, 0, 0, 1 / FlatDepth, 0, 0, 0, 0, 1};
    const auto& [placement, halfView, near, far] = *view.lens;
    const float range = far - near;
    // The last row makes w the distance d along forward. z becomes (d * (far + near) - 2 * far *
    // near) / (far - near): with near 1 and far 3, d = 1 gives -1 / 1 = -1, and d = 3 gives 3 / 3
    // = 1. near and far must differ.
    const std::array<Vector3, 4> rows{placement.right / halfView.x, placement.up / halfView.y,
                                      placement.forward * ((far + near) / range), placement.forward};
    std::array<float, 16> matrix{};
    auto next = matrix.begin();
    for (const Vector3& row : rows)
        next = std::ranges::copy(std::array{row.x, row.y, row.z, -Dot(row, placement.origin)}, next).out;
    matrix[11] -= 2 * far * near / range;
    return matrix;
}

Vector3 ChannelsOf(Color color)
{
    return {color.r, color.g, color.b};
}

}

WorldPainter::WorldPainter()
    : m_meshProgram(MeshVertices, MeshFragments),
      m_warningProgram(WarningVertices, WarningFragments),
      m_bandProgram(BandVertices, BandFragments)
{
    glBindVertexArray(m_bandArray);
    glBindBuffer(GL_ARRAY_BUFFER, m_bands);
    DescribeAttributes(0, {3, 4});
}

void WorldPainter::Tidy()
{
    // The map finds a mesh by its address alone, so an ended one has to go before another at the
    // same address reaches Bind, which would draw the old triangles.
    std::erase_if(m_meshes, [](const auto& entry) { return entry.second.mesh.expired(); });
}

void WorldPainter::Draw(const View& view, Vector2 screen)
{
    if (view.IsEmpty())
        return;
    const Matrix camera = CameraMatrix(view, screen);
    const Lighting& lighting = view.lighting;
    m_meshProgram.Use();
    m_meshProgram.SetMatrix("camera", camera);
    m_meshProgram.Set("viewDirection", view.lens ? view.lens->placement.forward : Vector3::Forward());
    m_meshProgram.Set("towardsLight", -lighting.direction);
    m_meshProgram.Set("light", ChannelsOf(lighting.color) * lighting.intensity);
    m_meshProgram.Set("shade", ChannelsOf(lighting.shade));

    // The depth test is still off here, so ground, warnings and marks cover one another simply in
    // the order they are drawn.
    glDisable(GL_BLEND);
    DrawBatches(view, EPass::Ground);
    glEnable(GL_BLEND);
    DrawWarnings(view, camera);
    DrawBatches(view, EPass::Marks);
    DrawSolids(view);
    // Glow and bands are tested against the solids, if there are any, but write no depth, so they
    // cannot hide one another.
    glDepthMask(GL_FALSE);
    DrawBatches(view, EPass::Glow);
    DrawBands(view, camera);
    // glClear heeds this mask too: left off, it would keep the next view from clearing its depth.
    glDepthMask(GL_TRUE);
    glDisable(GL_DEPTH_TEST);
}

// Leaves the depth test on if there are any. Views over others share one depth buffer with them.
void WorldPainter::DrawSolids(const View& view)
{
    if (std::ranges::none_of(view.batches, [](const View::Batch& batch) { return batch.kind.pass == EPass::Solid; }))
        return;
    // Only a view with both a lens and a background keeps the depth it finds. In others, solids of
    // a view beneath could hide these.
    if (!view.lens || !view.background)
        glClear(GL_DEPTH_BUFFER_BIT);
    glEnable(GL_DEPTH_TEST);
    // Equal depths must pass, because what fades is drawn twice: with GL_LESS the second time
    // would fail against its own depth from the first.
    glDepthFunc(GL_LEQUAL);
    glDisable(GL_BLEND);
    DrawBatches(view, EPass::Solid);
    // The depth of what fades comes first, or its inside shows.
    glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
    DrawBatches(view, EPass::Solid, true);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glEnable(GL_BLEND);
    // Now just the nearest fading surface passes, and blends over the opaque solids drawn before.
    DrawBatches(view, EPass::Solid, true);
}

void WorldPainter::DrawBatches(const View& view, EPass pass, bool fading)
{
    // DrawWarnings leaves its own program in use. The uniforms stay with this one, so Draw sets
    // them once per view.
    m_meshProgram.Use();
    glEnable(GL_CULL_FACE);
    for (const View::Batch& batch : view.batches) {
        if (batch.kind.pass != pass || batch.kind.fades != fading)
            continue;
        // Mirroring turns the winding of the triangles round, so without this the fronts of such a
        // batch would be culled.
        glFrontFace(batch.kind.isMirrored ? GL_CCW : GL_CW);
        DrawInstances(batch.mesh, std::as_bytes(std::span(batch.instances)));
    }
    glDisable(GL_CULL_FACE);
}

void WorldPainter::DrawWarnings(const View& view, const Matrix& camera)
{
    if (view.warnings.empty())
        return;
    m_warningProgram.Use();
    m_warningProgram.SetMatrix("camera", camera);
    for (const View::WarningBatch& batch : view.warnings) {
        const Vector3 least = batch.mesh->GetBounds().Min();
        const Vector3 greatest = batch.mesh->GetBounds().Max();
        // The shader scales this by the lengths of right and forward. A greatest z of 1 with a
        // forward of length 4 makes area.w 4, and a filled share of .5 then reaches to 2.
        m_warningProgram.SetVector("meshArea", least.x, least.z, greatest.x, greatest.z);
        DrawInstances(batch.mesh, std::as_bytes(std::span(batch.instances)));
    }
}

void WorldPainter::DrawInstances(const std::shared_ptr<const Mesh>& mesh, std::span<const std::byte> instances)
{
    const GLsizei corners = Bind(mesh);
    // The vertex arrays of all meshes read this one buffer, so its content holds for a single
    // draw. An instance takes 24 * 4 = 96 bytes, so 960 bytes make 10 of them.
    Upload(m_instances, instances);
    glDrawElementsInstanced(GL_TRIANGLES, corners, GL_UNSIGNED_INT, nullptr,
                            static_cast<GLsizei>(instances.size() / sizeof(View::Instance)));
}

void WorldPainter::DrawBands(const View& view, const Matrix& camera)
{
    if (view.bands.empty())
        return;
    m_bandProgram.Use();
    m_bandProgram.SetMatrix("camera", camera);
    glBindVertexArray(m_bandArray);
    Upload(m_bands, std::as_bytes(std::span(view.bands)));
    glDrawArrays(GL_TRIANGLES, 0, static_cast<GLsizei>(view.bands.size()));
}

GLsizei WorldPainter::Bind(const std::shared_ptr<const Mesh>& mesh)
{
    const auto [entry, isNew] = m_meshes.try_emplace(mesh.get());
    StoredMesh& stored = entry->second;
    // The binding of the index buffer belongs to the vertex array, so this must come before the
    // indices are uploaded. As that happens once, a mesh must not change after its first draw.
    glBindVertexArray(stored.array);
    if (isNew) {
        stored.mesh = mesh;
        const SharedCorners shared(*mesh);
        Upload(stored.indices, std::as_bytes(std::span(shared.indices)), GL_STATIC_DRAW, GL_ELEMENT_ARRAY_BUFFER);
        Upload(stored.corners, std::as_bytes(std::span(shared.corners)), GL_STATIC_DRAW);
        DescribeAttributes(0, {3, 4, 4});
        glBindBuffer(GL_ARRAY_BUFFER, m_instances);
        // Locations 3 to 9 move on once per instance, not per corner. They read from the buffer
        // bound at this moment, hence m_instances just before.
        DescribeAttributes(3, {3, 3, 3, 3, 4, 4, 4}, 1);
    }
    return static_cast<GLsizei>(mesh->Triangles().size() * 3);
}

}
