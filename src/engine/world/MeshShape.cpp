/*
 * Turns one authored shape into triangles. AddTo makes a ShapeBuilder, whose constructor checks
 * the numbers that all shapes share and whose Build picks a generator by the shape's name. Box,
 * Cylinder, Cone, Ball and Gem are outlines turned about the y axis, while Disc and Tiles lie
 * flat. The generators work in a cube of size 1 and end in Add, which alone scales, turns, moves
 * and mirrors. Numbers that only some shapes use are checked when such a shape is built.
 */
#include "engine/world/MeshShape.h"

#include "engine/Error.h"
#include "engine/world/Palette.h"
#include "engine/world/Scatter.h"

#include <algorithm>
#include <cmath>

namespace engine {

ENGINE_DESCRIBE(MeshShape, "engine.MeshShape")
{
    ENGINE_MEMBERS(shape, size, at, turn, sides, bands, top, inner, angle, cells, color, secondColor, glow, mirror);
}

namespace {

constexpr float LargestNumber = 10'000;

template <class T>
T Within(T value, std::type_identity_t<T> least, std::type_identity_t<T> most, const char* name)
{
    // Written as a negated test so that NaN, for which both comparisons are false, is refused too.
    if (!(value >= least && value <= most))
        throw Error(std::string(name) + " is out of range");
    return value;
}

Vector3 ToVector(const std::vector<float>& numbers, float least, const char* name)
{
    if (numbers.size() != 3)
        throw Error(std::string(name) + " needs three numbers");
    const auto checked = [&](float number) { return Within(number, least, LargestNumber, name); };
    return {checked(numbers[0]), checked(numbers[1]), checked(numbers[2])};
}

// Degree 0 points along +z and 90 along +x: Around(90, 2, 1) is about {2, 1, 0}.
Vector3 Around(float degrees, float radius, float y)
{
    return {std::sin(degrees * DegreesToRadians) * radius, y, std::cos(degrees * DegreesToRadians) * radius};
}

// Makes the triangles of one shape within the cube of size 1 about the origin, and puts them in their place.
class ShapeBuilder
{
public:
    ShapeBuilder(const MeshShape& shape, std::vector<Triangle>& triangles)
        : m_shape(shape),
          m_triangles(triangles),
          m_size(ToVector(shape.size, 0, "size")),
          m_at(ToVector(shape.at, -LargestNumber, "at")),
          m_turn(Quaternion::FromEuler(ToVector(shape.turn, -LargestNumber, "turn"))),
          m_top(Within(shape.top, 0, 100, "top")),
          m_glow(Within(shape.glow, 0, 1, "glow")),
          m_color(Palette::ColorOf(shape.color))
    {
    }

    void Build()
    {
        const std::string& kind = m_shape.shape;
        // A box is an outline turned in four steps: corners at 45, 135, 225 and 315 degrees with a
        // radius of about 0.707 have x and z of 0.5 or -0.5.
        if (kind == "Box")
            AddTurned({{std::sqrt(0.5f), -0.5f}, {std::sqrt(0.5f), 0.5f}}, 4, 45);
        else if (kind == "Cylinder")
            AddTurned({{0.5f, -0.5f}, {0.5f, 0.5f}}, Sides(6));
        else if (kind == "Cone")
            AddTurned({{0.5f, -0.5f}, {0, 0.5f}}, Sides(6));
        else if (kind == "Ball")
            AddTurned(BallOutline(), Sides(8));
        else if (kind == "Gem")
            AddTurned({{0, -0.5f}, {0.5f, 0}, {0, 0.5f}}, Sides(4));
        else if (kind == "Disc")
            AddDisc(Sides(24));
        else if (kind == "Tiles")
            AddTiles();
        else
            throw Error("there is no shape \"" + kind + "\"");
    }

private:
    int Sides(int usual) const { return Within(m_shape.sides.value_or(usual), 3, 64, "sides"); }

    std::vector<Vector2> BallOutline() const
    {
        const int bands = Within(m_shape.bands, 2, 32, "bands");
        // The poles are written with radius 0 rather than computed, so that the corners there
        // coincide and Add can drop what lies between them. With 4 bands the radii between are
        // about 0.354, 0.5 and 0.354.
        std::vector<Vector2> outline{{0, -0.5f}};
        for (int band = 1; band < bands; ++band) {
            const float angle = Pi * static_cast<float>(band) / static_cast<float>(bands);
            outline.push_back({std::sin(angle) / 2, -std::cos(angle) / 2});
        }
        outline.push_back({0, 0.5f});
        return outline;
    }

    // The outline is radius and height, from below.
    void AddTurned(const std::vector<Vector2>& outline, int sides, float firstAngle = 0)
    {
        const auto corner = [&](Vector2 point, int side) {
            // The remainder gives the last side exactly the first corner again, so the seam closes
            // without a rounding gap.
            const float degrees = firstAngle + 360 * static_cast<float>(side % sides) / static_cast<float>(sides);
            // With a top of 0.5 the radius is whole at the lower end, 0.75 of it halfway up and
            // 0.5 at the upper end.
            return Around(degrees, point.x * Lerp(1, m_top, point.y + 0.5f), point.y);
        };
        for (std::size_t index = 1; index < outline.size(); ++index) {
            const Vector2 below = outline[index - 1];
            const Vector2 above = outline[index];
            for (int side = 0; side < sides; ++side)
                AddQuad(corner(below, side), corner(below, side + 1), corner(above, side + 1), corner(above, side));
        }
        // Two fans close the ends; the lower one swaps two corners so that it faces down. Where
        // the outline ends at radius 0 all its corners coincide, and Add drops the fan.
        for (int side = 1; side + 1 < sides; ++side) {
            Add(corner(outline.back(), 0), corner(outline.back(), side), corner(outline.back(), side + 1), m_color);
            Add(corner(outline.front(), 0), corner(outline.front(), side + 1), corner(outline.front(), side), m_color);
        }
    }

    void AddDisc(int sides)
    {
        // An inner of 0.6 gives a width of 0.2, a ring from radius 0.3 to 0.5.
        const float width = (1 - Within(m_shape.inner, 0, 1, "inner")) / 2;
        const float angle = Within(m_shape.angle, 0, 360, "angle");
        const auto spoke = [&](int side) {
            const float share = static_cast<float>(side) / static_cast<float>(sides);
            const float degrees = (share - 0.5f) * angle;
            // The width changes along the sector: 0.2 with a top of 0.5 ends as 0.1. A large top
            // would pass the centre, so the radius stops at 0.
            const float inner = std::max(0.5f - width * Lerp(1, m_top, share), 0.0f);
            return std::pair(Around(degrees, inner, 0), Around(degrees, 0.5f, 0));
        };
        for (int side = 0; side < sides; ++side)
            AddQuad(spoke(side).second, spoke(side + 1).second, spoke(side + 1).first, spoke(side).first);
    }

    void AddTiles()
    {
        constexpr float Variation = 0.02f;
        if (m_shape.cells.size() != 2)
            throw Error("cells needs two numbers");
        const int columns = Within(m_shape.cells[0], 1, 64, "cells");
        const int rows = Within(m_shape.cells[1], 1, 64, "cells");
        const Color second = m_shape.secondColor.empty() ? m_color : Palette::ColorOf(m_shape.secondColor);
        const auto corner = [&](int column, int row) {
            return Vector3{static_cast<float>(column) / static_cast<float>(columns) - 0.5f, 0,
                           static_cast<float>(row) / static_cast<float>(rows) - 0.5f};
        };
        // The number of triangles so far is the seed, so both halves of a tile have seeds of their
        // own, and a shape added earlier in the mesh changes the variation.
        const auto varied = [this](Color color) {
            const float factor = 1 + Variation * (2 * Scatter(static_cast<std::uint32_t>(m_triangles.size())) - 1);
            return Color{color.r * factor, color.g * factor, color.b * factor, color.a};
        };
        for (int row = 0; row < rows; ++row) {
            for (int column = 0; column < columns; ++column) {
                const Color color = (row + column) % 2 == 0 ? m_color : second;
                Add(corner(column, row), corner(column, row + 1), corner(column + 1, row + 1), varied(color));
                Add(corner(column, row), corner(column + 1, row + 1), corner(column + 1, row), varied(color));
            }
        }
    }

    void AddQuad(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        // At a cone's tip c equals d, so only the first triangle remains; at a ball's lower pole a
        // equals b, and only the second does.
        Add(a, b, c, m_color);
        Add(a, c, d, m_color);
    }

    // Leaves out what has shrunk to a line, as at the tip of a cone.
    void Add(Vector3 a, Vector3 b, Vector3 c, Color color)
    {
        // Compares the corners before they are scaled, so a size of 0, which flattens a shape,
        // does not drop its triangles.
        if (a == b || b == c || a == c)
            return;
        const auto placed = [this](Vector3 point) { return m_at + m_turn * Scale(point, m_size); };
        const auto mirrored = [&](Vector3 point) { return Scale(placed(point), {-1, 1, 1}); };
        m_triangles.push_back({{placed(a), placed(b), placed(c)}, color, m_glow});
        // Mirroring reverses the order of corners, so b and c change places to keep the outside
        // out. It comes after placing, so the twin lies across the mesh's x = 0, not across the
        // shape's own middle.
        if (m_shape.mirror)
            m_triangles.push_back({{mirrored(a), mirrored(c), mirrored(b)}, color, m_glow});
    }

    const MeshShape& m_shape;
    std::vector<Triangle>& m_triangles;
    Vector3 m_size;
    Vector3 m_at;
    Quaternion m_turn;
    float m_top;
    float m_glow;
    Color m_color;
};

}

void MeshShape::AddTo(std::vector<Triangle>& triangles) const
{
    ShapeBuilder(*this, triangles).Build();
}

}
