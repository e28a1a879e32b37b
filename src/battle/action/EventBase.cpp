/*
 * Takes an event through its run: Start checks the data and calls OnStart, UpdateEvent passes time
 * on until the event is done, and End calls OnEnd at most once for each OnStart.
 */
#include "battle/action/EventBase.h"

#include "engine/Log.h"
#include "engine/text/Format.h"

namespace CorvexSDK::Legacy::Action {

void EventBase::Start(const ActionInfo& actionInfo, const ActionEventData& data)
{
    m_actionInfo = &actionInfo;
    m_hash = data.Hash();
    m_duration = 0;
    m_isStarted = TryTake(data);
    // Set before OnStart, which may already call Finish.
    m_isDone = !m_isStarted;
    if (m_isStarted)
        OnStart();
    else
        engine::Log::WarningOnce(engine::Format("{0}의 형식이 올바르지 않습니다.", "An event of " + actionInfo.ID));
}

void EventBase::UpdateEvent(float dt)
{
    if (!m_isDone)
        OnUpdate(dt);
}

void EventBase::End()
{
    // Cleared before OnEnd runs, so an End from within it does nothing.
    if (std::exchange(m_isStarted, false))
        OnEnd();
}

void EventBase::CountDown(float dt)
{
    m_duration -= dt;
    if (m_duration <= 0)
        Finish();
}

}
