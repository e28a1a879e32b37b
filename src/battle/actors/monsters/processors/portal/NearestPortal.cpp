/*
 * Scans the battle's portals once and keeps the nearest that passes the caller's test, comparing
 * squared distances.
 */
#include "battle/actors/monsters/processors/portal/NearestPortal.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/map/Portal.h"
#include "engine/scene/Transform.h"

Portal* FindNearestPortal(engine::Vector3 position, bool (*test)(const Portal&))
{
    Portal* nearest = nullptr;
    float least = 0;
    for (Portal* portal : GameLogicHandler::Logic().Portals()) {
        const float distance = SquaredDistance(position, portal->GetTransform().Position());
        // The null check lets the first passing portal in whatever its distance; the strict
        // comparison then keeps the earlier of two equals.
        if (test(*portal) && (nearest == nullptr || distance < least)) {
            nearest = portal;
            least = distance;
        }
    }
    return nearest;
}
