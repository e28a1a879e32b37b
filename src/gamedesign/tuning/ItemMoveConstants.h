#pragma once

#include "engine/Math.h"
#include "engine/OrderedMap.h"

#include <string>

namespace CorvexSDK {

class Well512;

}

namespace Script::TuningAsset {

// How items fly in battle, when they are dropped and when the player picks them up.
struct ItemMoveConstants
{
    struct ItemMoveData
    {
        float m_force = 0;
        float m_pushForceMin = 0; // how far below the force a draw may lie
        float m_pushForceMax = 0; // how far above it
        float m_deceleration = 0;
        float m_aerialForce = 0;
        float m_aerialForceMin = 0;
        float m_aerialForceMax = 0;
        float m_gravity = 0;
        bool m_randomDirection = false;

        // Both forces are drawn anew at each call.
        float Force(CorvexSDK::Well512& dice) const;
        float Deceleraion() const { return m_deceleration; }
        float AerialForce(CorvexSDK::Well512& dice) const;
        float Gravity() const { return m_gravity; }
        bool RandomDirection() const { return m_randomDirection; }
    };

    struct ItemMoveDataGroup
    {
        ItemMoveData m_drop;
        ItemMoveData m_pickUp;
        engine::Vector2 m_pickUpDelayRange; // least and greatest, seconds
        float m_pickUpDistance = 0;

        const ItemMoveData& Drop() const { return m_drop; }
        const ItemMoveData& PickUp() const { return m_pickUp; }
        engine::Vector2 PickUpDelayRange() const { return m_pickUpDelayRange; }
        float PickUpDistance() const { return m_pickUpDistance; }
    };

    engine::OrderedMap<std::string, ItemMoveDataGroup> m_itemMoveDatas; // by the push key of the item's row
    ItemMoveData m_defaultDrop;                                         // where a drop can reach no place

    // Null, and false, when there is none.
    bool TryGetItemMoveData(const std::string& key, const ItemMoveDataGroup*& group) const;
    const ItemMoveData& GetDefaultDrop() const { return m_defaultDrop; }
};
ENGINE_RECORD(ItemMoveConstants::ItemMoveData);
ENGINE_RECORD(ItemMoveConstants::ItemMoveDataGroup);
ENGINE_RECORD(ItemMoveConstants);

}
