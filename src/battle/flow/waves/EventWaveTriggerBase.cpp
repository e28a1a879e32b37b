#include "battle/flow/waves/EventWaveTriggerBase.h"

#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/events/InGameEventBus.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleAccess.h"
#include "engine/Log.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Format.h"
#include "kit/game/EntityClock.h"

namespace {

bool IsHeard()
{
    return InGameEventBus::IsListenerExist();
}

// Asked once in each step of the battle, so that the frame rate decides nothing.
engine::Task<> UntilStep(std::function<bool()> condition)
{
    do
        co_await engine::NextFixedStep(GameLogicHandler::Logic().BattleToken());
    while (!condition());
}

}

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
    if (own != nullptr && own->IsEnabled() &&
        dynamic_cast<PlayerActor*>(GameLogicHandler::Logic().FindActor(other)) != nullptr)
        OnPlayerEnter();
}

void EventWaveTriggerBase::SetArmed(bool isArmed)
{
    GetComponentInChildren<engine::Collider>()->SetEnabled(isArmed);
}

void EventWaveTriggerBase::Publish(const Entry& entry)
{
    engine::Log::Information(
        engine::Format("이벤트 트리거 발동 : ID : {0}, 딜레이 : {1}", entry.eventWaveID, entry.startDelay));
    StartRoutine([&] { return PublishWhenHeard(entry); });
}

engine::Task<> EventWaveTriggerBase::PublishWhenHeard(const Entry& entry)
{
    if (!IsHeard())
        co_await UntilStep(&IsHeard);
    InGameEventBus::Publish({entry.eventWaveID, entry.startDelay});
}

engine::Routine EventWaveTriggerBase::RearmAfter(float interval)
{
    return StartRoutine([&] { return WaitForTime(interval); });
}

engine::Task<> EventWaveTriggerBase::WaitForTime(float interval)
{
    const auto& clock = run_state::Director().Clock();
    co_await UntilStep(
        [&clock, start = clock.ElapsedTime(), interval] { return clock.ElapsedTime() - start >= interval; });
    SetArmed(true);
}

engine::Routine EventWaveTriggerBase::RearmInWave(std::int32_t wave)
{
    return StartRoutine([&] { return WaitForWave(wave); });
}

engine::Task<> EventWaveTriggerBase::WaitForWave(std::int32_t wave)
{
    co_await UntilStep([wave] { return CurrentWave() >= wave; });
    if (CurrentWave() == wave) {
        SetArmed(true);
        engine::Log::Information("WaveStep 엑티브");
    }
}
