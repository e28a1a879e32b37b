#pragma once

#include "engine/FunctionRef.h"
#include "engine/Math.h"
#include "engine/scene/Component.h"

#include <optional>

namespace engine {

enum class EParticleSpace : std::uint8_t
{
    Local,
    World,
};

// The time of a shower of particles, which runs on frame time × its speed; a ParticleRenderer on the same object shows
// it. No particle is stored: each follows from its number and the time. Switched off, it ends at once.
class ParticleSystem : public Component
{
public:
    // In the object's own space.
    struct Particle
    {
        Vector3 position;
        Quaternion rotation;
        float size;
    };

    // These concern this system alone, not those below it. Play lets a paused one go on and one that plays play;
    // otherwise it starts anew.
    void Play();
    void Pause() { m_isPaused = true; }
    // The particles that are there finish their life.
    void StopEmitting();
    // For an effect of several systems: those of the object and its active children.
    static void PlayAll(const SceneObject& effect);

    // Alive, and neither paused nor stopped.
    bool IsPlaying() const { return IsAlive() && !m_isPaused && !m_stoppedAt; }
    // From Play until it emits no more and the last particle's life is over. Never while it is switched off, since no
    // time passes for it then.
    bool IsAlive() const;

    float Duration() const { return m_duration; }
    bool IsLooping() const { return m_isLooping; }
    float Life() const { return m_life; }
    float Speed() const { return m_speed; }
    void SetSpeed(float speed) { m_speed = speed; }
    // Seconds since it started, at its speed.
    float GetTime() const { return m_time; }
    void SetTime(float seconds) { m_time = seconds; }

    // Only held.
    EParticleSpace Space() const { return m_space; }
    void SetSpace(EParticleSpace space) { m_space = space; }
    float RateOverDistance() const { return m_rateOverDistance; }
    // Of the level circle on which particles start.
    float Radius() const { return m_radius; }
    void SetRadius(float radius) { m_radius = radius; }

    void ForEachParticle(FunctionRef<void(const Particle&)> visit) const;
    // How far from the object particles get, in its own units.
    float Reach() const;

private:
    ENGINE_DESCRIBES_PRIVATE(ParticleSystem);

    void OnEnabled() override;
    void OnDisabled() override { m_isStarted = false; }
    void OnUpdate() override;

    std::int32_t Count() const;
    // Particles are numbered on through all loops.
    float BirthOf(std::int64_t number) const;
    std::int64_t BornUntil(float time) const;
    Particle ParticleAt(std::int64_t number, float age) const;

    float m_duration = 0.5f; // seconds of emitting, or of one loop
    bool m_isLooping = false;
    bool m_playsWhenEnabled = true;
    std::int32_t m_count = 10; // particles per duration, at most 1,000
    bool m_isBurst = true;     // all at the start of the duration; else evenly over it
    float m_life = 0.5f;       // seconds, of the longest-lived
    float m_size = 1;          // scales the mesh; shrinks to 0 over the life
    float m_startSpeed = 3;    // units per second, of the fastest; outwards and upwards
    float m_gravity = 0;       // units per second squared, downwards
    float m_radius = 0;
    float m_rateOverDistance = 0; // particles per unit moved

    EParticleSpace m_space = EParticleSpace::Local;
    float m_speed = 1;
    float m_time = 0;
    bool m_isStarted = false;
    bool m_isPaused = false;
    std::optional<float> m_stoppedAt;
};
ENGINE_RECORD(ParticleSystem);

}
