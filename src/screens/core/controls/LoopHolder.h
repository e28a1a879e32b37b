#pragma once

#include "engine/scene/Component.h"

namespace CorvexSDK::Legacy::UI {

// Keeps a widget moving for as long as it is enabled, each time from the beginning.
class LoopHolder : public engine::Component
{
private:
    void OnEnabled() override;
    void OnDisabled() override { TaskTokenClear(); }

    virtual engine::Task<> UpdateLoop() = 0;
    void TaskTokenClear() { StopRoutine(m_loop); }

    engine::Routine m_loop;
};
ENGINE_RECORD(LoopHolder);

}
