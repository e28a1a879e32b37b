#pragma once

#include "engine/Math.h"
#include "engine/scene/Component.h"
#include "screens/core/CellContentsData.h"

#include <functional>

namespace Tarnwick {

// Flies its object to a cell of the screen: a short way back, then in a curve. Hiding it ends the flight.
class UICompTransporter : public engine::Component
{
public:
    // In place of a running flight. The action runs on arrival, or when the flight has taken too long.
    void Fire(const CellContentsData& destination, std::function<void()> onEnd);
    // Without the action.
    void ForceStop() { StopRoutine(m_flight); }
    engine::Vector3 GetDestinationPos() const { return m_destination; }

private:
    engine::Task<> Process(std::function<void()> onEnd);
    engine::Task<> WindUp();
    engine::Task<> Approach();

    engine::Vector3 m_destination; // in the world
    engine::Routine m_flight;
};
ENGINE_RECORD(UICompTransporter);

}
