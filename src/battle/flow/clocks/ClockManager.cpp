#include "battle/flow/clocks/ClockManager.h"

#include <algorithm>
#include <utility>

namespace Tarnwick {

namespace {

using EType = IClockHandler::EntityClock::EType;

constexpr std::size_t PreloadCount = 50;

}

void ClockManager::Init()
{
    while (m_clockQueue.size() < PreloadCount)
        m_clockQueue.push_back(&m_clocks.emplace_back());
    m_globalClock = &TakeFree();
    m_globalClock->Init(m_globalClock, nullptr, 0, EType::Global);
    m_levelDesignClock = &StartStepped(nullptr, 0, EType::LevelDesign);
    m_cameraClock = &StartStepped(nullptr, 0, EType::Camera);
    m_playerGroupClock = &StartStepped(m_levelDesignClock, 0, EType::PlayerGroup);
    m_enemyGroupClock = &StartStepped(m_levelDesignClock, 0, EType::EnemyGroup);
}

void ClockManager::CustomUpdate(float deltaTime)
{
    for (EntityClock* clock : m_clockList)
        clock->Update(deltaTime);
}

void ClockManager::CleanUp()
{
    for (EntityClock** slot :
         {&m_globalClock, &m_levelDesignClock, &m_cameraClock, &m_playerGroupClock, &m_enemyGroupClock}) {
        if (EntityClock* clock = std::exchange(*slot, nullptr))
            clock->CleanUp();
    }
    // Those whose owners ended without giving them back.
    for (EntityClock* clock : std::exchange(m_clockList, {}))
        clock->CleanUp();
}

IClockHandler::EntityClock& ClockManager::GetClock(EType parentType)
{
    return StartStepped(ParentOf(parentType), ++m_UIDIssuer, EType::Entity);
}

void ClockManager::Push(EntityClock& clock)
{
    const bool wasStepped = std::erase(m_clockList, &clock) > 0;
    if (wasStepped || std::ranges::find(m_clockQueue, &clock) == m_clockQueue.end())
        m_clockQueue.push_back(&clock);
}

IClockHandler::EntityClock& ClockManager::TakeFree()
{
    if (m_clockQueue.empty())
        return m_clocks.emplace_back();
    EntityClock& clock = *m_clockQueue.front();
    m_clockQueue.pop_front();
    return clock;
}

IClockHandler::EntityClock& ClockManager::StartStepped(const EntityClock* parent, std::uint32_t id, EType type)
{
    EntityClock& clock = TakeFree();
    clock.Init(m_globalClock, parent, id, type);
    m_clockList.push_back(&clock);
    return clock;
}

const IClockHandler::EntityClock* ClockManager::ParentOf(EType parentType) const
{
    switch (parentType) {
    case EType::Global:
        return m_globalClock;
    case EType::LevelDesign:
        return m_levelDesignClock;
    case EType::PlayerGroup:
        return m_playerGroupClock;
    case EType::EnemyGroup:
        return m_enemyGroupClock;
    default:
        return nullptr;
    }
}

}
