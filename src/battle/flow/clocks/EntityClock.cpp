#include "battle/flow/clocks/EntityClock.h"

#include "battle/flow/IClockHandler.h"
#include "services/ManagerHandler.h"

#include <algorithm>

namespace CorvexSDK::Legacy::Game {

void EntityClock::Init(const EntityClock* globalClock, const EntityClock* parent, std::uint32_t id, EType type)
{
    m_globalClock = globalClock;
    m_parent = parent;
    m_id = id;
    m_type = type;
}

void EntityClock::Update(float deltaTime)
{
    m_previousTimeScale = m_timeScale;
    const float parentScale = m_parent != nullptr ? m_parent->m_timeScale : 1;
    m_timeScale = m_isNextUnscaled ? 1 : parentScale * (InstantFactor() * m_localTimeScale);
    m_isNextUnscaled = false;
    m_deltaTime = m_timeScale * deltaTime;
    m_elapsedTime += m_deltaTime;

    // Their own effect does not slow them down.
    const float countdown = deltaTime * parentScale;
    std::erase_if(m_instantTimeScales, [countdown](InstantTimeScale& instant) {
        instant.duration -= countdown;
        return !(instant.duration > 0);
    });
}

float EntityClock::InstantFactor() const
{
    float factor = 1;
    if (!m_isRestored) {
        for (const InstantTimeScale& instant : m_instantTimeScales)
            factor *= instant.scale;
    }
    return factor;
}

void EntityClock::CleanUp()
{
    const EntityClock* globalClock = m_globalClock;
    std::vector<InstantTimeScale> instantTimeScales = std::move(m_instantTimeScales);
    instantTimeScales.clear();
    *this = EntityClock();
    m_globalClock = globalClock;
    m_instantTimeScales = std::move(instantTimeScales); // for its memory

    if (Tarnwick::IClockHandler* clocks = Tarnwick::ManagerHandler::Clock())
        clocks->Push(*this);
}

void EntityClock::AppendInstantTimeScale(std::string_view name, float duration, float scale)
{
    const auto found = std::ranges::find(m_instantTimeScales, name, &InstantTimeScale::name);
    if (found == m_instantTimeScales.end()) {
        m_instantTimeScales.push_back({std::string(name), duration, scale});
    } else {
        found->duration = duration;
        found->scale = scale;
    }
}

void EntityClock::RemoveInstanceTimeScale(std::string_view name)
{
    std::erase_if(m_instantTimeScales, [name](const InstantTimeScale& instant) { return instant.name == name; });
}

bool EntityClock::HasInstantTimeScale(std::string_view name) const
{
    return std::ranges::find(m_instantTimeScales, name, &InstantTimeScale::name) != m_instantTimeScales.end();
}

}
