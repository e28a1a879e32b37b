/*
 * Computes the path of a dropped item step by step and predicts where it ends. The constructor
 * draws the forces once and Advance spends them, so its result depends on the steps before it.
 * Landing runs a copy and leaves the real motion unspent.
 */
#include "battle/combat/drops/DropMotion.h"

#include "battle/flow/clocks/ClockManager.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"

#include <algorithm>
#include <cmath>

using engine::Vector3;

DropMotion::DropMotion(const ItemMoveData& data, Vector3 away)
    : m_deceleration(data.Deceleraion()), m_gravity(data.Gravity())
{
    CorvexSDK::Well512& dice = GameLogicHandler::Logic().Randomizer();
    m_pushForce = data.Force(dice);
    m_upwardSpeed = data.AerialForce(dice);
    m_isPush = m_pushForce > 0;
    m_isAerial = m_upwardSpeed > 0;
    if (data.RandomDirection()) {
        const auto degrees = static_cast<float>(GameLogicHandler::Logic().RollDice(1, 360));
        away = engine::Quaternion::AngleAxis(degrees, Vector3::Up()) * away;
    }
    m_direction = away.Normalized().Flat();
}

Vector3 DropMotion::Advance(Vector3 position, float dt)
{
    if (m_isPush) {
        // The speed falls before it is applied: from 5, with a deceleration of 10 and a dt of 0.1,
        // it drops to 4 and the item moves 0.4 along a unit direction.
        m_pushForce -= dt * m_deceleration;
        position += m_direction * dt * m_pushForce;
        m_isPush = m_pushForce >= 0.01f;
    }
    if (m_isAerial) {
        m_upwardSpeed -= dt * m_gravity;
        position.y += dt * m_upwardSpeed;
        m_isAerial = position.y > 0;
    }
    return position.WithY(std::max(position.y, 0.0f));
}

std::optional<Vector3> DropMotion::Landing(Vector3 position) const
{
    constexpr int MostSteps = 3600; // a minute
    DropMotion trial = *this;
    for (int step = 0; step < MostSteps && !trial.IsOver(); ++step)
        position = trial.Advance(position, Tarnwick::ClockManager::FrameTime);
    // There is no landing if the copy still moves after the last step, as a push without
    // deceleration does, or if the position has run off to infinity or NaN.
    return trial.IsOver() && std::isfinite(position.SquaredLength()) ? std::optional(position) : std::nullopt;
}
