#pragma once

#include "engine/Enumeration.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace CorvexSDK::Legacy::Game {

// The time of one actor, effect, camera or stage. Its scale is that of its parent times its own: pausing the stage or
// slowing down one actor is a change to one clock. The clock service steps parents before their children.
class EntityClock
{
public:
    ENGINE_NESTED_ENUM(EType, std::int32_t, "CorvexSDK.Legacy.Game.EntityClock+EType", Global, LevelDesign, Camera,
                       PlayerGroup, EnemyGroup, Entity, EOE);

    // Expects a new clock or one that was cleaned up. The parent may be null.
    void Init(const EntityClock* globalClock, const EntityClock* parent, std::uint32_t id, EType type);
    // One step, in unscaled seconds.
    void Update(float deltaTime);
    // Makes it like new and gives it back to the clock service.
    void CleanUp();

    std::uint32_t ID() const { return m_id; }
    EType Type() const { return m_type; }

    // Of the last step, in scaled seconds.
    float DeltaTime() const { return m_deltaTime; }
    // The sum of all steps.
    float ElapsedTime() const { return m_elapsedTime; }
    // The scale of the last step.
    float TimeScale() const { return m_timeScale; }
    float ScaleRate() const { return m_timeScale; }
    // Whether the last step had another scale than the one before.
    bool HasChanged() const { return m_timeScale != m_previousTimeScale; }

    // The owner's own factor; 0 stands still.
    float LocalTimeScale() const { return m_localTimeScale; }
    void SetLocalTimeScale(float scale) { m_localTimeScale = scale; }
    float GlobalTimeScale() const { return m_globalClock->m_localTimeScale; }
    // The clock itself when it has none.
    const EntityClock& GetParent() const { return m_parent != nullptr ? *m_parent : *this; }

    // A further factor for some seconds of the parent's time, for one step at least. One of the same name is replaced.
    void AppendInstantTimeScale(std::string_view name, float duration, float scale);
    void RemoveInstanceTimeScale(std::string_view name);
    void ClearInstanceTimeScale() { m_instantTimeScales.clear(); }
    bool HasInstantTimeScale(std::string_view name) const;
    // While set, the instant time scales run out without effect.
    void RestoreTimeScale(bool isRestored) { m_isRestored = isRestored; }
    // The next step is unscaled, whatever else is set.
    void GiveOneFrame() { m_isNextUnscaled = true; }

private:
    struct InstantTimeScale
    {
        std::string name;
        float duration; // what is left
        float scale;
    };

    float InstantFactor() const;

    float m_timeScale = 1;
    float m_previousTimeScale = 1;
    float m_localTimeScale = 1;
    float m_deltaTime = 0;
    float m_elapsedTime = 0;
    std::uint32_t m_id = 0;
    EType m_type = EType::EOE;
    bool m_isNextUnscaled = false;
    bool m_isRestored = false;
    const EntityClock* m_parent = nullptr;
    const EntityClock* m_globalClock = nullptr;
    std::vector<InstantTimeScale> m_instantTimeScales; // in order of their start
};

}

namespace CorvexSDK::Game {

using Legacy::Game::EntityClock;

}
