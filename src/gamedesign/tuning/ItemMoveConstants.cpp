/*
 * Registers the item flight numbers, draws the two forces with the caller's dice and finds an
 * item's group by key.
 */
#include "gamedesign/tuning/ItemMoveConstants.h"

#include "kit/core/Well512.h"

namespace Script::TuningAsset {

ENGINE_DESCRIBE(ItemMoveConstants::ItemMoveData, "Script.TuningAsset.ItemMoveConstants+ItemMoveData")
{
    ENGINE_MEMBERS(m_force, m_pushForceMin, m_pushForceMax, m_deceleration, m_aerialForce, m_aerialForceMin,
                   m_aerialForceMax, m_gravity, m_randomDirection);
}

ENGINE_DESCRIBE(ItemMoveConstants::ItemMoveDataGroup, "Script.TuningAsset.ItemMoveConstants+ItemMoveDataGroup")
{
    ENGINE_MEMBERS(m_drop, m_pickUp, m_pickUpDelayRange, m_pickUpDistance);
}

ENGINE_DESCRIBE(ItemMoveConstants, "Script.TuningAsset.ItemMoveConstants")
{
    ENGINE_MEMBERS(m_itemMoveDatas, m_defaultDrop);
}

// The two bounds are distances from m_force, not limits of their own: force 10 with 2 and 3 asks
// for a draw between 8 and 13.
float ItemMoveConstants::ItemMoveData::Force(CorvexSDK::Well512& dice) const
{
    return dice.NextAround(m_force, m_pushForceMin, m_pushForceMax);
}

float ItemMoveConstants::ItemMoveData::AerialForce(CorvexSDK::Well512& dice) const
{
    return dice.NextAround(m_aerialForce, m_aerialForceMin, m_aerialForceMax);
}

// Overwrites group even on failure, so an earlier pointer is lost. A found one points into
// m_itemMoveDatas and lasts only as long as its entry.
bool ItemMoveConstants::TryGetItemMoveData(const std::string& key, const ItemMoveDataGroup*& group) const
{
    const auto found = m_itemMoveDatas.find(key);
    group = found != m_itemMoveDatas.end() ? &found->second : nullptr;
    return group != nullptr;
}

}
