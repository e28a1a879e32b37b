#pragma once

#include "engine/navigation/Navigation.h"
#include "engine/navigation/NavigationSurface.h"
#include "engine/physics/Arena.h"

namespace engine {

// Ground of 40 by 40 with a surface for small walkers and one for big ones.
class Yard : public Arena
{
public:
    static NavigationSurface& Surface(const std::string& area, float agentRadius)
    {
        SceneObject& object = SceneObject::Create(area);
        object.SetActive(false);
        auto& surface = object.AddComponent<NavigationSurface>();
        ReadJson(R"({"cutLayers": ["Obstacle"], "area": ")" + area + R"(", "agentRadius": )" +
                     std::to_string(agentRadius) + "}",
                 RecordOf<NavigationSurface>(), &surface);
        object.SetActive(true);
        return surface;
    }

    // A dozen rocks.
    static void Scatter()
    {
        for (int rock = 0; rock < 12; ++rock) {
            const Vector3 place = Quaternion::FromEuler(0, static_cast<float>(rock) * 77, 0) *
                                  Vector3{4.0f + static_cast<float>(rock), 1, 0};
            Box("Obstacle", place, {2, 2, 2});
        }
    }

    NavigationSurface& smallGround = Surface("Small", 0.5f);
    NavigationSurface& bigGround = Surface("Big", 1.5f);
    const std::uint32_t small = Navigation::AreaMask("Small") | Navigation::AreaMask("Walkable");
    const std::uint32_t big = Navigation::AreaMask("Big") | Navigation::AreaMask("Walkable");
};

}
