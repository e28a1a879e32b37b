#pragma once

#include "battle/action/EventBase.h"
#include "gamedesign/actions/GameDesignEventData.h"

// The events that change the actor's state for a stretch of the action.
namespace CorvexSDK::Legacy::Action::GameDesign {

class InvincibleEvent final : public TimedEventOf<InvincibleEventData>
{
    void Switch(bool isOn) override;
};

class DamageImmuneEvent final : public TimedEventOf<DamageImmuneEventData>
{
    void Switch(bool isOn) override;
};

// Other reactions to hits than those of the actor's tuning.
class ReactionStatusEvent final : public TimedEventOf<ReactionStatusEventData>
{
    void Switch(bool isOn) override;
};

// Nobody chooses the actor as a target, and the player lets go of it.
class IgnoreTargetEvent final : public PlayTypeEventOf<IgnoreTargetEventData>
{
    void Switch(bool isOn) override;
};

// Enable…Event lets a player's input of one kind break the action off. They do not count: the first to end closes.
class EnableMoveEvent final : public TimedEventOf<EnableMoveEventData>
{
    void Switch(bool isOn) override;
};

class EnableAttackEvent final : public TimedEventOf<EnableAttackEventData>
{
    void Switch(bool isOn) override;
};

class EnableSkillEvent final : public TimedEventOf<EnableSkillEventData>
{
    void Switch(bool isOn) override;
};

class SuicideEvent final : public EventOf<SuicideEventData>
{
    void OnStart() override;
};

}
