/*
 * Starts time scales, indicators, passives and functions with the action's owner as their source,
 * and leaves their further course to the clocks, the game logic, the taker or the
 * FunctionProcessor. The work happens in OnStart, and no state is kept in these events.
 */
#include "battle/action/events/ServiceEvents.h"

#include "battle/actors/core/Actor.h"
#include "battle/combat/functions/FunctionProcessor.h"
#include "battle/combat/telegraphs/IndicatorData.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/SkillInfo.h"

namespace CorvexSDK::Legacy::Action::GameDesign {

namespace {

Game::EntityClock* FindClock(InstantTimeScaleEventData::EClockType type, Actor& actor)
{
    using EClockType = InstantTimeScaleEventData::EClockType;
    const Tarnwick::IClockHandler& clocks = GameLogicHandler::Clock();
    switch (type) {
    case EClockType::LevelDesign:
        return clocks.LevelDesignClock();
    case EClockType::Camera:
        return clocks.CameraClock();
    case EClockType::PlayerGroup:
        return clocks.PlayerGroupClock();
    case EClockType::EnemyGroup:
        return clocks.EnemyGroupClock();
    case EClockType::Entity:
        return &actor.Clock();
    }
    // Reached only by a value outside the enumerators; the caller skips a null clock.
    return nullptr;
}

}

void InstantTimeScaleEvent::OnStart()
{
    if (Game::EntityClock* clock = FindClock(Data().clockType, Owner()))
        clock->AppendInstantTimeScale(Data().name, Data().scaleDuration, Data().timeScale);
    Finish();
}

// Works on the owner's own clock, the one that FindClock gives for Entity. Scales put on the
// camera's or a group's clock are not addressed here. Removal by name needs the name given when
// the scale was appended.
void RemoveActorTimeScaleEvent::OnStart()
{
    if (Data().removeType == RemoveActorTimeScaleEventData::ERemoveType::All)
        Owner().Clock().ClearInstanceTimeScale();
    else
        Owner().Clock().RemoveInstanceTimeScale(Data().name);
    Finish();
}

void IndicatorEvent::OnStart()
{
    const bool isOnStageClock = Data().clockType == IndicatorEventData::EClockType::LevelDesign;
    const Game::EntityClock& clock = isOnStageClock ? *GameLogicHandler::Clock().LevelDesignClock() : Owner().Clock();
    GameLogicHandler::Logic().CreateIndicator({Owner(), clock, Data(), Info()});
}

void ApplyPassiveEvent::OnStart()
{
    const bool isForSelf = Data().targetType == ApplyPassiveEventData::ETargetType::Me;
    // Without a target there is nobody to take the passives, so they are dropped and not given to
    // the owner instead.
    if (!isForSelf && !Owner().HasTarget())
        return;
    Actor& taker = isForSelf ? Owner() : *Owner().TargetActor();
    // During its entrance an actor takes passives only by force.
    const bool force = isForSelf && Info().skillInfo != nullptr && Info().skillInfo->skillKey == "Appear";
    for (const PassiveID& passive : Data().passiveID)
        taker.AppendPassive(&Owner(), passive, force);
}

void ApplyFunctionEvent::OnStart()
{
    // The owner fills all three actor places, so the current target is not passed on, even when
    // there is one.
    FunctionProcessor::Do({&Owner(), &Owner(), &Owner(), Data().functionData, false, Info().skillInfo, 0});
}

}
