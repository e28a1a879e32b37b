#pragma once

#include "engine/Math.h"
#include "gamedesign/tuning/ItemMoveConstants.h"

#include <optional>

// The arc in which an item pops out of a body: a push along the ground that dies down, and a throw upwards.
class DropMotion
{
public:
    using ItemMoveData = Script::TuningAsset::ItemMoveConstants::ItemMoveData;

    // One that is over.
    DropMotion() = default;
    // Draws its forces, and its turn from `away` if the data asks for one.
    DropMotion(const ItemMoveData& data, engine::Vector3 away);

    bool IsOver() const { return !m_isPush && !m_isAerial; }
    // The position one step later.
    engine::Vector3 Advance(engine::Vector3 position, float dt);
    // None when it would not come to rest.
    std::optional<engine::Vector3> Landing(engine::Vector3 position) const;

private:
    engine::Vector3 m_direction; // level
    float m_pushForce = 0;       // units per second
    float m_deceleration = 0;
    float m_upwardSpeed = 0;
    float m_gravity = 0;
    bool m_isPush = false;
    bool m_isAerial = false;
};
