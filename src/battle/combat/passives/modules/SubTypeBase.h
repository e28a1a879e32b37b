#pragma once

#include "battle/combat/passives/KeptEffects.h"
#include "engine/Event.h"
#include "gamedesign/json/SubTypeModuleData.h"
#include "kit/pools/PooledObject.h"

#include <cstdint>
#include <functional>
#include <vector>

class Actor;

// The lasting effect of a passive on its owner. The passive takes one from the pool by the kind of its record, drives
// it and ends it, possibly from inside one of the module's own calls.
class SubTypeBase : public CorvexSDK::PooledObject
{
public:
    struct Desc
    {
        Actor* caster = nullptr; // the passive holds both
        Actor* actor = nullptr;
        const SubTypeModuleData::Base* subTypeData = nullptr;
        float duration = 0;                         // of the passive, in seconds
        std::function<void()> onConditionSatisfied; // ends the passive
    };

    // With a record of another class it logs that and stays without effect.
    void Init(const Desc& desc);
    // The first after Init does nothing.
    void CustomUpdate(float deltaTime);
    // The same count comes again at the passive's cap.
    void StackUp(std::uint8_t stack);
    void CleanUp();
    void SetPause(bool pause) { m_pause = pause; }
    void LockCleanUp() { m_lockCleanUp = true; }

    const SubTypeModuleData::Base& BaseData() const { return *m_desc.subTypeData; }

protected:
    Actor& Owner() const { return *m_desc.actor; }
    Actor& Caster() const { return *m_desc.caster; }
    float PassiveDuration() const { return m_desc.duration; }
    // From Init until CleanUp.
    bool IsRunning() const { return m_isRunning; }
    bool IsPaused() const { return m_pause; }
    void EndPassive() const { m_desc.onConditionSatisfied(); }
    // Both end with the module.
    void Keep(engine::Subscription subscription) { m_subscriptions.push_back(std::move(subscription)); }
    KeptEffects& Effects() { return m_effects; }

private:
    virtual bool TakeData(const SubTypeModuleData::Base& data) = 0;
    virtual void Start() {}
    virtual void Update(float /*deltaTime*/) {}
    virtual void OnStackUp(std::uint8_t /*stack*/) {}
    virtual void CleanUpInternal() {}

    Desc m_desc;
    KeptEffects m_effects;
    std::vector<engine::Subscription> m_subscriptions;
    bool m_isRunning = false;
    bool m_pause = false;
    bool m_isFirstFrame = false;
    bool m_lockCleanUp = false;
};

// A module whose record is of that class.
template <class Authored, class Base = SubTypeBase>
class ModuleOf : public Base
{
public:
    using Record = Authored;

protected:
    const Record& Data() const { return *m_data; }

private:
    bool TakeData(const SubTypeModuleData::Base& data) final
    {
        m_data = dynamic_cast<const Record*>(&data);
        return m_data != nullptr;
    }

    const Record* m_data = nullptr;
};
