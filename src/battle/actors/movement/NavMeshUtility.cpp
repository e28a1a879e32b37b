/*
 * Picks the navigation areas for a body's size: a radius of 1.09 is still "Small", 1.1 is "Big".
 */
#include "battle/actors/movement/NavMeshUtility.h"

#include "engine/navigation/Navigation.h"

std::uint32_t Tarnwick::NavMeshUtility::GetActorAreaMask(float scale)
{
    constexpr float LargestSmallRadius = 1.09f;
    return engine::Navigation::AreaMask(scale > LargestSmallRadius ? "Big" : "Small") |
           engine::Navigation::AreaMask("Walkable");
}
