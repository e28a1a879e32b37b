/*
 * Turns JSON with named lists of shapes into meshes and finds single meshes by address.
 * MeshFile::Read hands each list to ReadShapes, where the shapes append their triangles to one
 * vector, and the Mesh constructor then measures them. Mesh::Load gets the whole file through
 * Assets and returns the shared mesh named after the colon.
 */
#include "engine/world/Mesh.h"

#include "engine/Error.h"
#include "engine/assets/Assets.h"
#include "engine/formats/Json.h"
#include "engine/world/MeshShape.h"

namespace engine {

namespace {

constexpr std::size_t MostTrianglesOfFile = 50'000;

Bounds BoundsOf(const std::vector<Triangle>& triangles)
{
    if (triangles.empty())
        return {};
    // Starts from a corner of the mesh itself, so that nothing outside it, such as the origin,
    // widens the result.
    Bounds bounds{triangles.front().corners[0], {}};
    for (const Triangle& triangle : triangles) {
        for (const Vector3& corner : triangle.corners)
            bounds = Including(bounds, corner);
    }
    return bounds;
}

std::vector<Triangle> ReadShapes(const std::string& name, const JsonValue& shapes, std::size_t mostTriangles)
{
    if (!shapes.IsList())
        throw Error("mesh " + name + " must be a list of shapes");
    JsonReading reading;
    reading.unknownMember = [](const RecordType&, std::string_view member) {
        throw Error("a shape has no member " + std::string(member));
    };
    std::vector<Triangle> triangles;
    int number = 0;
    shapes.ForEachElement([&](JsonValue text) {
        ++number;
        try {
            MeshShape shape;
            ReadJson(text.Text(), RecordOf<MeshShape>(), &shape, reading);
            shape.AddTo(triangles);
            // mostTriangles is what the earlier meshes left of the file's limit: after one of
            // 30,000 the next may have 20,000. The message gives the limit of the whole file.
            if (triangles.size() > mostTriangles)
                throw Error("the file has more than " + std::to_string(MostTrianglesOfFile) + " triangles");
        } catch (const Error& error) {
            throw Error("mesh " + name + ", shape " + std::to_string(number) + ": " + error.what());
        }
    });
    return triangles;
}

}

Bounds Including(const Bounds& bounds, Vector3 point)
{
    return Bounds::FromMinMax(Min(bounds.Min(), point), Max(bounds.Max(), point));
}

// The bounds are computed from m_triangles, as the parameter has been moved from by then. This
// relies on m_triangles being declared before m_bounds.
Mesh::Mesh(std::string name, std::vector<Triangle> triangles)
    : m_name(std::move(name)), m_triangles(std::move(triangles)), m_bounds(BoundsOf(m_triangles))
{
}

std::shared_ptr<const Mesh> Mesh::Load(std::string_view address)
{
    // The last colon splits the address, so a mesh whose own name has a colon cannot be reached.
    const std::size_t colon = address.rfind(':');
    if (colon != std::string_view::npos) {
        const auto file = Assets::Load<MeshFile>(address.substr(0, colon));
        if (const auto found = file->meshes.find(address.substr(colon + 1)); found != file->meshes.end())
            return found->second;
    }
    throw Error("There is no mesh " + std::string(address));
}

MeshFile MeshFile::Read(std::string_view text)
{
    const JsonValue content(text);
    if (!content.IsObject())
        throw Error("a file of meshes must be a JSON object");
    MeshFile file;
    std::size_t room = MostTrianglesOfFile;
    content.ForEachMember([&](std::string_view member, JsonValue shapes) {
        const std::string name(member);
        const auto mesh = std::make_shared<Mesh>(name, ReadShapes(name, shapes, room));
        // Cannot wrap below zero, as ReadShapes throws for a mesh with more triangles than the
        // room left.
        room -= mesh->Triangles().size();
        if (!file.meshes.emplace(name, mesh).second)
            throw Error("two meshes are named " + name);
    });
    return file;
}

ENGINE_LOAD_ASSET(MeshFile, "meshes")
{
    return std::make_shared<MeshFile>(MeshFile::Read(file.Text()));
}

}
