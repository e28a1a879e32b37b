/*
 * Registers the 2D component types and answers circle queries. A query goes through the colliders
 * that World2D lists and tests their own shapes, not the simulation's copies.
 */
#include "engine/physics2d/Physics2D.h"

#include "engine/physics/Layers.h"
#include "engine/physics2d/Body2D.h"
#include "engine/physics2d/Collider2D.h"
#include "engine/physics2d/Simulation2D.h"
#include "engine/physics2d/World2D.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/scene/SceneObject.h"

namespace engine {

void Physics2D::RegisterComponents()
{
    ComponentRegister::Add<Body2D, CircleCollider2D, BoxCollider2D, PolygonCollider2D>();
}

Collider2D* Physics2D::OverlapCircle(Vector2 center, float radius, std::uint32_t layerMask)
{
    const Shape2D circle{{center}, 1, radius};
    for (Collider2D* collider : World2D::Instance().Colliders()) {
        if (Layers::Has(layerMask, collider->Object().Layer()) &&
            Simulation2D::Overlap({&circle, 1}, collider->Shapes()))
            return collider;
    }
    // Colliders are tried in the order of World2D's list, so the one found need not be the
    // nearest.
    return nullptr;
}

}
