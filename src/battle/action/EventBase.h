#pragma once

#include "battle/action/ActionInfo.h"
#include "gamedesign/actions/ActionEventData.h"
#include "gamedesign/actions/EEventPlayType.h"
#include "kit/pools/PooledObject.h"

namespace CorvexSDK::Legacy::Action {

// One event of a timeline while it runs. The ActionPlayer takes it from its pool, starts it, updates it until it is
// done, and ends it then or when the action stops: End undoes what Start began.
//
// What an event sets off can stop its own action, and so end the event within its own call.
class EventBase : public PooledObject
{
public:
    using EEventPlayType = Action::EEventPlayType;

    // Data of another class than the event's is logged, and the event is done.
    void Start(const ActionInfo& actionInfo, const ActionEventData& data);
    // In seconds of the action's time; nothing once it is done.
    void UpdateEvent(float dt);
    void End();

    bool IsDone() const { return m_isDone; }
    std::int32_t Hash() const { return m_hash; }

protected:
    // That of the action which plays now.
    const ActionInfo& Info() const { return *m_actionInfo; }
    Actor& Owner() const { return *m_actionInfo->actor; }
    void Finish() { m_isDone = true; }
    // Done when m_duration has run out.
    void CountDown(float dt);

    float m_duration = 0; // seconds

private:
    virtual bool TryTake(const ActionEventData& data) = 0;
    virtual void OnStart() = 0;
    virtual void OnUpdate(float) {}
    virtual void OnEnd() {}

    const ActionInfo* m_actionInfo = nullptr;
    std::int32_t m_hash = 0;
    bool m_isDone = false;
    bool m_isStarted = false;
};

// The base of the events of one class of data.
template <class EventData>
class EventOf : public EventBase
{
public:
    static std::int32_t TypeNumber() { return EventData().Hash(); }

protected:
    const EventData& Data() const { return *m_data; }

private:
    bool TryTake(const ActionEventData& data) final
    {
        m_data = dynamic_cast<const EventData*>(&data);
        return m_data != nullptr;
    }

    const EventData* m_data = nullptr;
};

// The base of the events that keep something switched for the `duration` of their data.
template <class EventData>
class TimedEventOf : public EventOf<EventData>
{
private:
    virtual void Switch(bool isOn) = 0;

    void OnStart() override
    {
        this->m_duration = this->Data().duration;
        Switch(true);
    }
    void OnUpdate(float dt) override { this->CountDown(dt); }
    void OnEnd() override { Switch(false); }
};

// The same for data with a `playType`, which may leave the switching on and the switching off to two events.
template <class EventData>
class PlayTypeEventOf : public EventOf<EventData>
{
private:
    virtual void Switch(bool isOn) = 0;

    bool IsTimed() const { return this->Data().playType == EEventPlayType::Duration; }
    void OnStart() final
    {
        this->m_duration = this->Data().duration;
        Switch(this->Data().playType != EEventPlayType::End);
        if (!IsTimed())
            this->Finish();
    }
    void OnUpdate(float dt) final { this->CountDown(dt); }
    void OnEnd() final
    {
        if (IsTimed())
            Switch(false);
    }
};

}

namespace CorvexSDK::Action {

using Legacy::Action::EventBase;

}
