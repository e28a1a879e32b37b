/*
 * Bundles what a timeline hands to IndicatorBase::Init. Caster, clock and event are references,
 * and Init keeps their addresses, so these three must outlive the bundle, which itself may be a
 * temporary.
 */
#pragma once

#include "battle/action/ActionInfo.h"
#include "gamedesign/actions/GameDesignEventData.h"

namespace CorvexSDK::Legacy::Game {

class EntityClock;

}

// A timeline's order for a warning on the ground.
struct IndicatorData
{
    using EntityClock = CorvexSDK::Legacy::Game::EntityClock;
    using IndicatorEventData = CorvexSDK::Legacy::Action::GameDesign::IndicatorEventData;

    // Of the action only the speed multiplier is copied, so the action need not live on.
    IndicatorData(Actor& caster, const EntityClock& clock, const IndicatorEventData& event,
                  const CorvexSDK::Legacy::Action::ActionInfo& action)
        : caster(caster), clock(clock), event(event), speedMultiplier(action.speedMultiplier)
    {
    }

    Actor& caster;
    const EntityClock& clock; // the caster's or the stage's
    const IndicatorEventData& event;
    float speedMultiplier;
};
