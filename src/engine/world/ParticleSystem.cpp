/*
 * Works out a shower of particles from numbers and a time, keeping no list of them. OnUpdate moves
 * m_time on; BornUntil turns it into how many have been born, BirthOf gives the moment of each,
 * and ParticleAt its place and size. ForEachParticle and IsAlive both rest on these counts. Play
 * and StopEmitting just change the time and the marks for started, paused and stopped.
 */
#include "engine/world/ParticleSystem.h"

#include "engine/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/Scatter.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

constexpr std::int32_t MostParticles = 1000;
constexpr float ShortestLoop = 0.01f; // seconds

}

ENGINE_DESCRIBE(ParticleSystem, "engine.ParticleSystem")
{
    record.Base<Component>();
    ENGINE_MEMBER_AS(m_duration, "duration");
    ENGINE_MEMBER_AS(m_isLooping, "looping");
    ENGINE_MEMBER_AS(m_playsWhenEnabled, "playsWhenEnabled");
    ENGINE_MEMBER_AS(m_count, "count");
    ENGINE_MEMBER_AS(m_isBurst, "burst");
    ENGINE_MEMBER_AS(m_life, "life");
    ENGINE_MEMBER_AS(m_size, "size");
    ENGINE_MEMBER_AS(m_startSpeed, "startSpeed");
    ENGINE_MEMBER_AS(m_gravity, "gravity");
    ENGINE_MEMBER_AS(m_radius, "radius");
    ENGINE_MEMBER_AS(m_rateOverDistance, "rateOverDistance");
}

void ParticleSystem::Play()
{
    // Asked before the marks below change, since both tests read them: a paused system goes on
    // from its time, an ended or stopped one from 0.
    if (!IsAlive() || m_stoppedAt)
        m_time = 0;
    m_isStarted = true;
    m_isPaused = false;
    m_stoppedAt.reset();
}

void ParticleSystem::StopEmitting()
{
    // A second call keeps the first moment, or particles would be born after the stop.
    if (!m_stoppedAt)
        m_stoppedAt = m_time;
    m_isPaused = false;
}

void ParticleSystem::PlayAll(const SceneObject& effect)
{
    for (ParticleSystem* system : effect.GetComponentsInChildren<ParticleSystem>())
        system->Play();
}

bool ParticleSystem::IsAlive() const
{
    if (!m_isStarted || !IsActiveAndEnabled())
        return false;
    if (!m_stoppedAt && (m_isLooping || m_time < m_duration))
        return true;
    const std::int64_t born = BornUntil(m_time);
    return born > 0 && m_time < BirthOf(born - 1) + m_life;
}

void ParticleSystem::OnEnabled()
{
    if (m_playsWhenEnabled)
        Play();
}

void ParticleSystem::OnUpdate()
{
    if (m_isPaused || !m_isStarted)
        return;
    m_time += static_cast<float>(Time::Delta()) * m_speed;
    // Once over, it stays over until Play, even if SetTime turns the time back.
    m_isStarted = IsAlive();
}

std::int32_t ParticleSystem::Count() const
{
    return std::clamp(m_count, 0, MostParticles);
}

float ParticleSystem::BirthOf(std::int64_t number) const
{
    // With 10 a loop, number 13 of a burst counts as 10 and is born after 1 duration; evenly
    // spread, it comes after 1.3.
    const std::int64_t first = m_isBurst ? number - number % Count() : number;
    return static_cast<float>(first) / static_cast<float>(Count()) * std::max(m_duration, ShortestLoop);
}

std::int64_t ParticleSystem::BornUntil(float time) const
{
    const float loops = std::min(time, m_stoppedAt.value_or(time)) / std::max(m_duration, ShortestLoop);
    if (!(loops >= 0))
        return 0;
    // The cap keeps the cast in range. The 1 counts the birth at the very start: after 1.2 loops
    // of 10, a burst has 20 born, a stream 13.
    const auto whole = [](float value) { return static_cast<std::int64_t>(std::min(value, 1e12f)) + 1; };
    const std::int64_t born = m_isBurst ? whole(loops) * Count() : whole(loops * static_cast<float>(Count()));
    // A count of 0 gives 0 here, so that BirthOf, which divides by it, is not reached.
    return m_isLooping && Count() > 0 ? born : std::min<std::int64_t>(born, Count());
}

void ParticleSystem::ForEachParticle(FunctionRef<void(const Particle&)> visit) const
{
    if (!m_isStarted)
        return;
    const std::int64_t born = BornUntil(m_time);
    // From the youngest back: births get no later on the way, so the first particle past m_life
    // ends the search.
    for (std::int64_t number = born - 1; number >= std::max<std::int64_t>(born - MostParticles, 0); --number) {
        const float age = m_time - BirthOf(number);
        if (age >= m_life)
            return;
        // A particle's own life may be as short as 0.7 of m_life, so one that has shrunk away is
        // skipped while older ones may still show.
        if (const Particle particle = ParticleAt(number, age); particle.size > 0)
            visit(particle);
    }
}

ParticleSystem::Particle ParticleSystem::ParticleAt(std::int64_t number, float age) const
{
    constexpr float GoldenAngle = 137.508f; // spreads any number of them evenly
    const auto share = [number](std::uint32_t which) {
        return Scatter(static_cast<std::uint32_t>(number) * 4 + which);
    };
    const float yaw = static_cast<float>(number % MostParticles) * GoldenAngle;
    const Quaternion heading = Quaternion::FromEuler(-Lerp(10, 80, share(0)), yaw, 0);
    const Vector3 start = Quaternion::AngleAxis(yaw, Vector3::Up()) * Vector3{0, 0, m_radius};
    const Vector3 flown = heading * Vector3{0, 0, m_startSpeed * Lerp(0.5f, 1, share(1)) * age};
    const float spent = age / (m_life * Lerp(0.7f, 1, share(2)));
    return {start + flown - Vector3{0, m_gravity * age * age / 2, 0}, heading, m_size * (1 - spent * spent)};
}

float ParticleSystem::Reach() const
{
    return std::abs(m_radius) + (std::abs(m_startSpeed) + std::abs(m_gravity) * m_life / 2) * m_life + m_size;
}

}
