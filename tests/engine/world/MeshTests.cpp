/*
 * Reads meshes from JSON and checks the triangles that come out. Solid shapes must fill the given
 * size and face away from their middle, flat ones must face up and cover the right area, and a
 * faulty description must fail with an error that says where the fault is. The shapes go through
 * MeshOf, which wraps them into a mesh called Head, the name that the errors then repeat.
 */
#include "engine/Error.h"
#include "engine/world/Mesh.h"
#include "support/ManualClock.h"
#include "support/TemporaryDevice.h"

#include <gmock/gmock.h>

using namespace engine;

namespace {

std::shared_ptr<const Mesh> MeshOf(const std::string& shapes)
{
    return MeshFile::Read(R"({"Head": [)" + shapes + "]}").meshes.at("Head");
}

TEST(MeshTests, ShapesFillTheirSizeAndFaceOutwards)
{
    // The count is that of one copy. A cylinder with 8 sides has 16 triangles around it and 6 on
    // each end, 28 together; a cone with 4 sides has 4 and a base of 2.
    const std::pair<std::string, std::size_t> shapes[] = {{R"("Box")", 12},
                                                          {R"("Cylinder", "sides": 8)", 28},
                                                          {R"("Cone", "sides": 4)", 6},
                                                          {R"("Ball", "bands": 4)", 48},
                                                          {R"("Gem")", 8}};
    for (const auto& [shape, count] : shapes) {
        SCOPED_TRACE(shape);
        const auto mesh = MeshOf(
            R"({"size": [1, 2, 3], "at": [4, 5, 6], "turn": [0, 90, 0], "mirror": true, "shape": )" + shape + "}");
        // The mirrored copy doubles the triangles.
        EXPECT_EQ(mesh->Triangles().size(), 2 * count);
        // The quarter turn swaps the sizes in x and z, so the shape reaches 4 ± 1.5, 5 ± 1 and 6 ±
        // 0.5, and its mirror image lies at -4.
        EXPECT_LT(Distance(mesh->GetBounds().Min(), {-5.5f, 4, 5.5f}), 0.001f);
        EXPECT_LT(Distance(mesh->GetBounds().Max(), {5.5f, 6, 6.5f}), 0.001f);
        for (const Triangle& triangle : mesh->Triangles()) {
            const auto& [a, b, c] = triangle.corners;
            // The normal must point away from the middle of the copy that the triangle belongs to.
            // Mirroring turns the order of corners around, so the mirrored half would fail here if
            // that were not undone.
            EXPECT_GT(Dot(Cross(b - a, c - a), a - Vector3{a.x < 0 ? -4.0f : 4.0f, 5, 6}), 0);
        }
    }
}

TEST(MeshTests, FlatShapesFaceUpAndCoverTheirArea)
{
    // A size of 2 means a radius of 1. The second disc is a quarter of a ring, a quarter of Pi *
    // (1 - 0.25).
    const std::pair<std::string, float> shapes[] = {{R"("Disc")", Pi},
                                                    {R"("Disc", "inner": 0.5, "angle": 90)", Pi * 0.75f / 4},
                                                    {R"("Tiles", "cells": [3, 2])", 4}};
    for (const auto& [shape, expected] : shapes) {
        const auto mesh = MeshOf(R"({"size": [2, 0, 2], "shape": )" + shape + "}");
        float area = 0;
        for (const Triangle& triangle : mesh->Triangles()) {
            const auto& [a, b, c] = triangle.corners;
            // The y of the cross product is twice the area seen from above, and a triangle that
            // faces down would be subtracted.
            area += Cross(b - a, c - a).y / 2;
        }
        // The tolerance allows for the straight edges of a disc, which cut a little off the
        // circle.
        EXPECT_NEAR(area, expected, 0.04f) << shape;
    }
}

TEST(MeshTests, ABrokenShapeFailsTheFileAndIsNamed)
{
    const ManualClock clock;
    const TemporaryDevice device;
    const std::pair<std::string, std::string> faults[] = {{R"({"shape": "Pyramid"})", "Pyramid"},
                                                          {R"({"shape": "Box", "colour": "#FFFFFF"})", "colour"},
                                                          {R"({"shape": "Box", "color": "Mauve"})", "Mauve"},
                                                          {R"({"shape": "Box", "size": [1, -1, 1]})", "size"},
                                                          {R"({"shape": "Box", "at": [1e30, 0, 0]})", "at"},
                                                          {R"({"shape": "Ball", "sides": 2000000000})", "sides"},
                                                          {R"({"shape": "Tiles", "cells": [0, 1]})", "cells"}};
    for (const auto& [shape, word] : faults) {
        // A sound shape goes first, so the faulty one has to be reported as number 2, counted from
        // 1.
        const std::string shapes = R"({"shape": "Gem"}, )" + shape;
        EXPECT_THAT([&] { MeshOf(shapes); }, testing::ThrowsMessage<Error>(testing::AllOf(
                                                 testing::HasSubstr("mesh Head, shape 2"), testing::HasSubstr(word))));
    }
    // Seven grids of 64 * 64 have 28,672 cells together, too many for one mesh.
    std::string many = R"({"shape": "Gem"})";
    for (int count = 0; count < 7; ++count)
        many += R"(, {"shape": "Tiles", "cells": [64, 64]})";
    EXPECT_THROW(MeshOf(many), Error);
}

}
