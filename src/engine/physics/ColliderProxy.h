#pragma once

#include "engine/physics/Layers.h"
#include "engine/physics/Shape.h"

namespace engine {

class Collider;

// What the PhysicsWorld knows of a collider that takes part, as of its last refresh.
struct ColliderProxy
{
    // What the grid's searches read of it.
    struct GridEntry
    {
        Vector3 min;
        Vector3 max;
        GridEntry* next = nullptr;
        ColliderProxy* proxy = nullptr;
    };

    static constexpr std::int32_t NoBody = -1;

    Vector3 min; // of the shape's bounds
    Vector3 max;
    std::int32_t id = 0;
    std::int32_t layer = 0;
    std::uint32_t excludedLayers = 0;
    std::int32_t body = NoBody; // its index among the world's; set at the start of each step
    std::int32_t place = 0;     // its own index among the world's; the same
    bool isTrigger = false;
    bool isStale = false;
    Shape shape;
    Collider* collider = nullptr;
    std::uint64_t stay = 0; // a new number each time the collider is switched on

    GridEntry* entry = nullptr;   // while it is in a list of the grid
    GridEntry** list = nullptr;   // which one
    std::int32_t listedLayer = 0; // whose list that is
    ColliderProxy* nextOnObject = nullptr;

    Bounds GetBounds() const { return Bounds::FromMinMax(min, max); }
    // The layers to search for those that it may meet.
    std::uint32_t MetLayers() const { return Layers::MetBy(layer) & ~excludedLayers; }
    // Of one that was found there. Two fixed ones never meet, nor two of one body.
    bool Meets(const ColliderProxy& other) const
    {
        return body != other.body && !Layers::Has(other.excludedLayers, layer);
    }
};

}
