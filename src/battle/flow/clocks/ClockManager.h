#pragma once

#include "battle/flow/IClockHandler.h"

#include <deque>
#include <vector>

namespace Tarnwick {

// Owns all clocks and steps them, parents before their children. The game master owns it; each mode calls Init when it
// wakes, CustomUpdate before each step of its logic, and CleanUp when it goes to sleep. The global clock is not
// stepped here: the mode advances it once per frame.
class ClockManager final : public IClockHandler
{
public:
    static constexpr float FrameTime = 0.0166f; // seconds of one step; not a sixtieth

    void Init();
    void CustomUpdate(float deltaTime);
    // Clocks go back through ManagerHandler::Clock(), which must be this.
    void CleanUp();

    EntityClock* GlobalClock() const override { return m_globalClock; }
    EntityClock* LevelDesignClock() const override { return m_levelDesignClock; }
    EntityClock* CameraClock() const override { return m_cameraClock; }
    EntityClock* PlayerGroupClock() const override { return m_playerGroupClock; }
    EntityClock* EnemyGroupClock() const override { return m_enemyGroupClock; }

    EntityClock& GetClock(EntityClock::EType parentType) override;
    void Push(EntityClock& clock) override;

private:
    EntityClock& TakeFree();
    EntityClock& StartStepped(const EntityClock* parent, std::uint32_t id, EntityClock::EType type);
    const EntityClock* ParentOf(EntityClock::EType parentType) const;

    std::deque<EntityClock> m_clocks;      // all that were ever made
    std::vector<EntityClock*> m_clockList; // the stepped ones
    std::deque<EntityClock*> m_clockQueue; // the free ones
    EntityClock* m_globalClock = nullptr;
    EntityClock* m_levelDesignClock = nullptr;
    EntityClock* m_cameraClock = nullptr;
    EntityClock* m_playerGroupClock = nullptr;
    EntityClock* m_enemyGroupClock = nullptr;
    std::uint32_t m_UIDIssuer = 0; // the last ID, of all battles
};

}
