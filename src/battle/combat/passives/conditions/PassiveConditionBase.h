#pragma once

#include "engine/Event.h"
#include "gamedesign/battle/combat/PassiveData.h"
#include "kit/pools/PooledObject.h"

#include <cstdint>
#include <functional>

class Actor;
class GlobalSkillEventManager;
class LocalSkillEventHandler;

// Watches the battle for one kind of event on behalf of a passive, which takes it from the pool by the kind of its
// record, drives it and cleans it up, possibly from inside the condition's own call.
class PassiveConditionBase : public CorvexSDK::PooledObject
{
public:
    struct Desc
    {
        Actor* caster = nullptr; // the passive holds both
        Actor* actor = nullptr;
        const PassiveData::ConditionBase* conditionData = nullptr; // of this condition's kind
        std::function<void(Actor* attacker, Actor* victim)> onConditionSatisfied;
    };

    void Init(const Desc& desc);
    // The first after Init does nothing.
    void CustomUpdate(float deltaTime);
    // Forgets the cool-down and how often it was met, but not the events counted so far.
    void StackUp();
    void CleanUp();
    void SetPause(bool pause) { m_pause = pause; }

    // It has been met as often as it may be.
    bool IsDone() const;

protected:
    const PassiveData::ConditionBase& BaseData() const { return *m_desc.conditionData; }
    Actor& Owner() const { return *m_desc.actor; }
    Actor& Caster() const { return *m_desc.caster; }

    // The gate: not paused, cooling down or used up, and then by chance.
    bool CheckConditionBase() const;
    bool CheckTarget(const Actor* actor) const;
    // The gate first: its draw is made for events of any actor.
    bool Accepts(const Actor* actor) const { return CheckConditionBase() && CheckTarget(actor); }
    void OnSatisfied(Actor* attacker, Actor* victim);

    // Until CleanUp: on the hub of the one actor that can pass the target test, or on the battle's when several can.
    template <class Event, class Self, class... Arguments>
    void Listen(Event LocalSkillEventHandler::* local, Event GlobalSkillEventManager::* global,
                void (Self::*handler)(Arguments...))
    {
        LocalSkillEventHandler* hub = OnlyHub();
        Event& event = hub != nullptr ? hub->*local : BattleHub().*global;
        Keep(event.Subscribe(
            [this, handler](Arguments... arguments) { (static_cast<Self*>(this)->*handler)(arguments...); }));
    }
    static GlobalSkillEventManager& BattleHub();
    void Keep(engine::Subscription subscription) { m_subscription = std::move(subscription); }

private:
    // Resets the kind's own state and subscribes.
    virtual void Start() = 0;
    virtual void Update(float /*deltaTime*/) {}

    LocalSkillEventHandler* OnlyHub() const;
    Actor& Origin(PassiveData::EMainTargetType type) const;
    bool IsSubTarget(const Actor& origin, PassiveData::ESubTargetType type, const Actor& actor) const;

    Desc m_desc;
    engine::Subscription m_subscription;
    float m_cooltime = 0; // seconds left
    std::uint8_t m_activeCount = 0;
    bool m_pause = false;
    bool m_isFirstFrame = false;
};

// A condition whose record is of that class. Unlike a module's, a bare record has no kind and never gets here.
template <class Authored>
class ConditionWith : public PassiveConditionBase
{
public:
    using Record = Authored;

protected:
    const Record& Data() const { return static_cast<const Record&>(BaseData()); }
};
