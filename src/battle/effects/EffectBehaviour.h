#pragma once

#include "engine/Math.h"
#include "engine/scene/Component.h"
#include "gamedesign/actions/EffectPlacement.h"
#include "gamedesign/tuning/EQualityType.h"

#include <optional>

class Actor;
namespace CorvexSDK::Legacy::Action::Art {
struct EffectEventData;
}
namespace engine {
class ClipPlayer;
class LineRenderer;
class ParticleSystem;
}

namespace CorvexSDK::Legacy::Game {

class EntityClock;

// The root of every effect's template. It plays the particles, lines and clips below it on one clock, and knows when
// they are over. The effect manager starts and steps it; its pool owns it.
class EffectBehaviour : public engine::Component
{
public:
    using EffectEventData = Action::Art::EffectEventData;
    using Particles = std::vector<engine::Ref<engine::ParticleSystem>>;
    using Animations = std::vector<engine::Ref<engine::ClipPlayer>>;

    struct Desc
    {
        Actor* owner = nullptr;
        const EntityClock* clock = nullptr; // null: the stage's
        std::uint32_t effectKey = 0;
        std::uint32_t actionKey = 0; // of the owner's action that started it
        std::string_view templateName;
        const EffectEventData* effectEventData = nullptr; // when a timeline started it
    };

    // Starts it anew, also while it runs.
    void Init(const Desc& desc);
    // One step; the first after Init is skipped.
    void CustomUpdate();
    void Stop();
    void OnActionFinish(std::uint32_t actionKey);

    bool IsDone() const { return m_isDone; }
    const EffectEventData* EventData() const { return m_eventData; }
    // Null without one, and once it has been removed.
    Actor* Owner() const { return m_owner.Get(); }
    std::uint32_t EffectKey() const { return m_effectKey; }
    std::uint32_t ActionKey() const { return m_actionKey; }
    const std::string& TemplateName() const { return m_templateName; }
    EDestructionType DestructionType() const;
    const Particles& ParticleArray() const { return m_particleArray; }
    const Animations& AnimationArray() const { return m_animationArray; }

    void ChangeScale(engine::Vector3 scale);
    // Of the circle on which the particles of the object with that name start.
    void ChangeRadius(float radius, std::string_view targetObject);
    // Follows the bone's position, with an offset that turns with the bone.
    void AttachButNotRotate(engine::Transform& bone, engine::Vector3 offset);
    // Null: the lines have no length.
    void SetLineEnd(engine::Transform* end);
    // Collects the particles, lines and clips of the active children anew. True when that changed something.
    bool Setting();

private:
    ENGINE_DESCRIBES_PRIVATE(EffectBehaviour);

    void SetActiveAsQualityType();
    void RefineComponents();
    void Restart();
    const EntityClock& Clock() const;
    bool HasLostOwner() const { return m_hasOwner && !m_owner; }
    // These tell whether something still plays.
    bool UpdateParticles();
    bool UpdateAnimations();
    bool IsOver(bool isPlaying);
    void UpdateLines();

    // A list that the template leaves empty is collected from the children.
    Particles m_particleArray;
    std::vector<engine::Ref<engine::LineRenderer>> m_lineArray;
    Animations m_animationArray;
    Particles m_lowQualityParticles;     // those that low quality keeps; empty: all
    bool m_ignoreSimulationSpace = true; // each particle system's space is chosen by how it emits

    bool m_isComponentRefined = false;
    std::optional<Tarnwick::EQualityType> m_currentQualityType;

    bool m_isDone = false;
    bool m_isFirstFrame = false;
    bool m_hasOwner = false;
    engine::Ref<Actor> m_owner;
    const EntityClock* m_clock = nullptr;
    std::uint32_t m_clockID = 0;
    const EffectEventData* m_eventData = nullptr;
    std::uint32_t m_effectKey = 0;
    std::uint32_t m_actionKey = 0;
    std::string m_templateName;
    float m_duration = 0;      // seconds left, with EDestructionType::Duration
    float m_particleSpeed = 1; // as last told to the particles
    engine::Ref<engine::Transform> m_attachBone;
    engine::Vector3 m_attachOffset;
    engine::Ref<engine::Transform> m_lineEnd;
};
ENGINE_RECORD(EffectBehaviour);

}
