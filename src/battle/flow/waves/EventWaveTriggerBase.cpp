/*
 * Holds what the event wave triggers share: lookup of tuning and stage, the filter for the player,
 * publishing, and arming. A derived class reacts to the player's entering, publishes and asks for
 * a wait. The waits are plain values that the fixed step compares with the stage's clock and wave,
 * so the collider comes on there and not in the call that asked.
 */
#include "battle/flow/waves/EventWaveTriggerBase.h"

#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/clocks/EntityClock.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/events/InGameEventBus.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleAccess.h"
#include "engine/Log.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Format.h"

ENGINE_DESCRIBE(EventWaveTriggerBase, "EventWaveTriggerBase")
{
    record.Base<engine::Component>();
}

const EventWaveTriggerBase::Entry* EventWaveTriggerBase::FindEntry(const std::string& key)
{
    const auto& entries = GameLogicHandler::Logic().EventWaveTriggerConstants().EventWaveTriggerDatas();
    const auto entry = entries.find(key);
    return entry != entries.end() ? &entry->second : nullptr;
}

const std::string& EventWaveTriggerBase::CurrentDungeonWaveID()
{
    return run_state::Director().Data().waveID;
}

std::int32_t EventWaveTriggerBase::CurrentWave()
{
    return run_state::Director().CurrentWave();
}

void EventWaveTriggerBase::OnTriggerEnter(engine::Collider& other)
{
    const engine::Collider* own = GetComponentInChildren<engine::Collider>();
    // An entering reported while the collider is off is dropped, as is one by anything but the
    // player.
    if (own != nullptr && own->IsEnabled() &&
        dynamic_cast<PlayerActor*>(GameLogicHandler::Logic().FindActor(other)) != nullptr)
        OnPlayerEnter();
}

void EventWaveTriggerBase::SetArmed(bool isArmed)
{
    // Needs a collider on this object or below it.
    GetComponentInChildren<engine::Collider>()->SetEnabled(isArmed);
}

void EventWaveTriggerBase::Publish(const Entry& entry)
{
    engine::Log::Information(
        engine::Format("이벤트 트리거 발동 : ID : {0}, 딜레이 : {1}", entry.eventWaveID, entry.startDelay));
    if (InGameEventBus::IsListenerExist())
        InGameEventBus::Publish({entry.eventWaveID, entry.startDelay});
    else
        m_unheard.push_back(&entry);
}

void EventWaveTriggerBase::RearmAfter(float interval)
{
    // Asked at 40 seconds with an interval of 15, the trigger is armed in the first step at or
    // after 55. A second call replaces the first.
    m_armingTime = run_state::Director().Clock().ElapsedTime() + interval;
}

void EventWaveTriggerBase::OnFixedStep()
{
    // The clock and the wave both come from the director, so no wait can be judged without one.
    if (!run_state::HasDirector())
        return;
    if (InGameEventBus::IsListenerExist()) {
        // The list is emptied before the loop, so an entry that Publish adds meanwhile cannot
        // disturb the walk. The start delay is passed on whole, without deducting the time spent
        // waiting.
        for (const Entry* entry : std::exchange(m_unheard, {}))
            InGameEventBus::Publish({entry->eventWaveID, entry->startDelay});
    }
    if (m_armingTime && run_state::Director().Clock().ElapsedTime() >= *m_armingTime) {
        // Clearing the wait makes AwaitsTime false again, which the next entering needs in order
        // to plan another.
        m_armingTime.reset();
        SetArmed(true);
    }
    if (m_armingWave && CurrentWave() >= *m_armingWave) {
        // Waiting for wave 3, a step from 2 to 3 arms the trigger, while a jump from 2 to 4 drops
        // the wait and leaves it off.
        const bool isPassed = CurrentWave() > *m_armingWave;
        m_armingWave.reset();
        if (isPassed)
            return;
        SetArmed(true);
        engine::Log::Information("WaveStep 엑티브");
    }
}
