#pragma once

#include "engine/Bounds.h"
#include "engine/assets/AssetKind.h"

#include <array>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

struct Triangle
{
    std::array<Vector3, 3> corners; // clockwise when seen from outside
    Color color;
    float glow = 0; // 0 to 1: the share of the colour that light leaves alone
};

// The least bounds that hold both.
Bounds Including(const Bounds& bounds, Vector3 point);

// Triangles of one colour each. It never changes.
class Mesh
{
public:
    Mesh(std::string name, std::vector<Triangle> triangles);
    // "Imp:Head" is the mesh "Head" of the file at the address "Imp". Throws Error when there is none.
    static std::shared_ptr<const Mesh> Load(std::string_view address);

    const std::string& Name() const { return m_name; }
    const std::vector<Triangle>& Triangles() const { return m_triangles; }
    const Bounds& GetBounds() const { return m_bounds; }

private:
    std::string m_name;
    std::vector<Triangle> m_triangles;
    Bounds m_bounds;
};

// The meshes of one file, by name; docs/figures.md says how they are written.
struct MeshFile
{
    // Throws Error, which names the mesh and the shape.
    static MeshFile Read(std::string_view text);

    std::map<std::string, std::shared_ptr<const Mesh>, std::less<>> meshes;
};
ENGINE_ASSET(MeshFile);

}
