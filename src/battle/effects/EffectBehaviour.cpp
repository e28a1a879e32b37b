/*
 * Runs one effect from its start until it counts as over. Init resets the state of the last use,
 * prepares the components once, fits them to the quality setting and plays them; each later step
 * then passes on the clock's speed, advances the clips, tests for the end and moves the effect and
 * its lines. Ending only sets a flag, which the effect manager reads to take the effect back. Bone
 * and line end are cleared by Init, so they have to be set after it.
 */
#include "battle/effects/EffectBehaviour.h"

#include "battle/actors/core/Actor.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "engine/Log.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/LineRenderer.h"
#include "engine/world/ParticleSystem.h"
#include "gamedesign/actions/ArtEventData.h"
#include "services/store/SettingData.h"

#include <algorithm>

namespace CorvexSDK::Legacy::Game {

namespace {

// True when that changed the list.
template <class T>
bool Collect(const engine::SceneObject& root, std::vector<engine::Ref<T>>& list)
{
    const std::vector<T*> found = root.GetComponentsInChildren<T>();
    // The former list is kept for comparison, so the same components in another order count as a
    // change too.
    const std::vector<engine::Ref<T>> former = std::exchange(list, {found.begin(), found.end()});
    return list != former;
}

template <class T>
void Complete(const engine::SceneObject& root, std::vector<engine::Ref<T>>& list)
{
    // References that have gone null are dropped first, so a list of nothing but these is
    // collected anew, while one with a single live entry stays as the template has it.
    std::erase(list, nullptr);
    if (list.empty())
        Collect(root, list);
}

}

ENGINE_DESCRIBE(EffectBehaviour, "CorvexSDK.Legacy.Game.EffectBehaviour")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_particleArray, m_lineArray, m_animationArray, m_lowQualityParticles, m_ignoreSimulationSpace);
}

void EffectBehaviour::Init(const Desc& desc)
{
    m_isDone = false;
    m_isFirstFrame = true;
    m_owner = desc.owner;
    m_hasOwner = desc.owner != nullptr;
    m_clock = desc.clock;
    // The ID is kept beside the pointer so that Clock() can tell whether the clock still has the
    // same bearer.
    m_clockID = desc.clock != nullptr ? desc.clock->ID() : 0;
    m_eventData = desc.effectEventData;
    m_effectKey = desc.effectKey;
    m_actionKey = desc.actionKey;
    m_templateName = desc.templateName;
    // A copy, because IsOver counts it down while the event data is shared and constant.
    m_duration = m_eventData != nullptr ? m_eventData->duration : 0;
    m_attachBone = nullptr;
    m_lineEnd = nullptr;

    // Once for each object, however often it is reused. It comes before the quality step, which
    // walks the list that this may fill, and that comes before Restart, which plays only what is
    // active.
    if (!std::exchange(m_isComponentRefined, true))
        RefineComponents();
    SetActiveAsQualityType();
    Restart();
}

void EffectBehaviour::RefineComponents()
{
    Complete(Object(), m_particleArray);
    Complete(Object(), m_lineArray);
    Complete(Object(), m_animationArray);
    for (const auto& particles : m_particleArray) {
        if (m_ignoreSimulationSpace)
            particles->SetSpace(particles->RateOverDistance() > 0 ? engine::EParticleSpace::World
                                                                  : engine::EParticleSpace::Local);
        if (auto* renderer = particles->GetComponent<engine::Renderer>())
            renderer->SetCastsShadow(false);
    }
    for (const auto& line : m_lineArray) {
        line->SetUsesWorldSpace(true);
        line->SetCastsShadow(false);
    }
    // The clips advance through UpdateAnimations instead, by the time of the effect's own clock.
    for (const auto& animation : m_animationArray)
        animation->SetEnabled(false);
}

void EffectBehaviour::SetActiveAsQualityType()
{
    const Tarnwick::SettingData& settings = GameLogicHandler::SettingData();
    // Empty before the first start, so it differs from every level then. A setting changed while
    // the effect runs takes hold at its next Init.
    if (std::exchange(m_currentQualityType, settings.QualityType) == settings.QualityType)
        return;
    const bool isReduced = settings.WantsSimplerEffects() && !m_lowQualityParticles.empty();
    for (const auto& particles : m_particleArray) {
        const bool isShown = !isReduced || std::ranges::count(m_lowQualityParticles, particles) > 0;
        // The root carries the others, and its activity is the pool's business.
        if (&particles->Object() == &Object())
            particles->SetEnabled(isShown);
        else
            particles->Object().SetActive(isShown);
    }
}

void EffectBehaviour::Restart()
{
    // Remembered, so that UpdateParticles need only speak to the particles when the speed changes.
    m_particleSpeed = Clock().TimeScale();
    for (const auto& particles : m_particleArray) {
        particles->SetSpeed(m_particleSpeed);
        particles->SetTime(0);
        if (particles->IsActiveAndEnabled())
            particles->Play();
    }
    for (const auto& animation : m_animationArray)
        animation->Play();
}

// The clock of an actor goes back with it, and may be a stranger's by now.
const EntityClock& EffectBehaviour::Clock() const
{
    // An effect begun on a clock with ID 7 that now reads 9 goes on with the level design clock.
    const bool isStillOurs = m_clock != nullptr && m_clock->ID() == m_clockID;
    return isStillOurs ? *m_clock : *GameLogicHandler::Clock().LevelDesignClock();
}

void EffectBehaviour::CustomUpdate()
{
    // The exchange stands first so that the flag falls even when the effect is already done.
    if (std::exchange(m_isFirstFrame, false) || m_isDone)
        return;
    // Both results are taken before they are joined; a direct || would leave the clips unstepped
    // while particles live.
    const bool hasParticles = UpdateParticles();
    const bool hasAnimations = UpdateAnimations();
    if (IsOver(hasParticles || hasAnimations))
        Stop();
    if (m_attachBone)
        GetTransform().SetPosition(m_attachBone->Position() + m_attachBone->Rotation() * m_attachOffset);
    UpdateLines();
}

bool EffectBehaviour::UpdateParticles()
{
    if (const float speed = Clock().TimeScale(); std::exchange(m_particleSpeed, speed) != speed) {
        for (const auto& particles : m_particleArray)
            particles->SetSpeed(speed);
    }
    return std::ranges::any_of(m_particleArray, [](const auto& particles) { return particles->IsAlive(); });
}

bool EffectBehaviour::UpdateAnimations()
{
    bool isPlaying = false;
    for (const auto& animation : m_animationArray) {
        animation->Step(Clock().DeltaTime());
        // With |= each clip is stepped, also after one was found playing.
        isPlaying |= animation->IsPlaying();
    }
    return isPlaying;
}

bool EffectBehaviour::IsOver(bool isPlaying)
{
    switch (DestructionType()) {
    case EDestructionType::None:
        return !isPlaying;
    case EDestructionType::Duration:
        // With 0.5 seconds and steps of 0.25, the first update is skipped, the second leaves 0.25
        // and the third reaches 0 and ends it.
        m_duration -= Clock().DeltaTime();
        return m_duration <= 0;
    // The other types wait for a call from outside, even when nothing plays any more.
    default:
        return HasLostOwner(); // who may leave without dying
    }
}

void EffectBehaviour::UpdateLines()
{
    for (const auto& line : m_lineArray) {
        line->SetPoint(0, GetTransform().Position());
        line->SetPoint(1, (m_lineEnd ? *m_lineEnd : GetTransform()).Position());
    }
}

void EffectBehaviour::Stop()
{
    for (const auto& particles : m_particleArray)
        particles->StopEmitting();
    // The object stays where it is until EffectManager::Return hands it to the pool.
    m_isDone = true;
}

void EffectBehaviour::OnActionFinish(std::uint32_t actionKey)
{
    if (!m_isDone && actionKey == m_actionKey && DestructionType() == EDestructionType::ActionFinished)
        Stop();
}

EDestructionType EffectBehaviour::DestructionType() const
{
    return m_eventData != nullptr ? m_eventData->destructionType : EDestructionType::None;
}

void EffectBehaviour::ChangeScale(engine::Vector3 scale)
{
    GetTransform().SetLocalScale(scale);
}

void EffectBehaviour::ChangeRadius(float radius, std::string_view targetObject)
{
    if (targetObject.empty())
        return;
    for (const auto& particles : m_particleArray) {
        if (particles->Object().Name() == targetObject)
            return particles->SetRadius(radius);
    }
    engine::Log::WarningOnce("해당 이름의 파티클 오브젝트가 존재하지 않습니다. : " + std::string(targetObject));
}

void EffectBehaviour::AttachButNotRotate(engine::Transform& bone, engine::Vector3 offset)
{
    m_attachBone = bone;
    m_attachOffset = offset;
}

void EffectBehaviour::SetLineEnd(engine::Transform* end)
{
    m_lineEnd = end;
    // Done at once because the first step after Init is skipped, and the lines would keep their
    // old points until the second.
    UpdateLines();
}

bool EffectBehaviour::Setting()
{
    // The array makes all three lists collect; joined with || the first change would keep the
    // others from it.
    const bool changes[] = {Collect(Object(), m_particleArray), Collect(Object(), m_lineArray),
                            Collect(Object(), m_animationArray)};
    return std::ranges::count(changes, true) > 0;
}

}
