/*
 * Passes requests for event waves through one event shared by the whole program; with no listener
 * subscribed, a published request reaches nobody and is not kept.
 */
#include "battle/flow/events/InGameEventBus.h"

#include "engine/Global.h"

namespace {

engine::Global<InGameEventBus::AddEventWave> s_addEventWave;

}

engine::Subscription InGameEventBus::Subscribe(AddEventWave::Call listener)
{
    return s_addEventWave->Subscribe(std::move(listener));
}

void InGameEventBus::Publish(const AddEventWaveParam& param)
{
    s_addEventWave->Raise(param);
}

bool InGameEventBus::IsListenerExist()
{
    return !s_addEventWave->IsEmpty();
}
