/*
 * Turns the material states of an actor into one set of values for its MaterialHandler, and shows,
 * hides and layers its renderers. SetMaterialState sets the flags, CustomUpdate runs the timers of
 * flash and dissolve, and both write through ApplyState, which rebuilds the values from the flags.
 * CleanUp restores layer and visibility but leaves the flags to the next Init.
 */
#include "battle/actors/body/RendererController.h"

#include "battle/actors/core/Actor.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/Renderer.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "kit/util/ELayer.h"

#include <algorithm>

namespace {

constexpr std::int32_t Bits(std::same_as<EMaterialState> auto... states)
{
    return (static_cast<std::int32_t>(states) | ...);
}

void SetBits(std::int32_t& flags, std::int32_t bits, bool isSet)
{
    flags = isSet ? flags | bits : flags & ~bits;
}

// From 0 to 1, as a timer runs down.
float Progress(float timer, float duration)
{
    // With a duration of 2 and a timer of 0.5 this gives 0.75. A timer below 0 still gives 1, and
    // a duration of 0 gives 1 without dividing.
    return duration > 0 ? 1 - engine::Clamp01(timer / duration) : 1;
}

const InGameConstants& Tuning()
{
    return GameLogicHandler::Logic().InGameConstants();
}

}

void RendererController::Init(Actor& actor, EGameLogicMode mode)
{
    if (m_renderers.empty()) {
        for (engine::Renderer* renderer : actor.Object().GetComponentsInChildren<engine::Renderer>())
            m_renderers.emplace_back(renderer);
    }
    m_lockedRenderers.clear();
    m_disableStates = m_state = 0;
    m_originLayer = actor.Object().Layer();
    m_materialHandler.Init(actor, m_renderers, mode);
    ApplyState();
}

void RendererController::CleanUp()
{
    // SetVisibleAll passes over locked renderers, so the locks must go first or the hidden parts
    // would stay hidden.
    m_lockedRenderers.clear();
    SetVisibleAll(true);
    SetLayer(m_originLayer);
}

void RendererController::SetLayer(std::int32_t layer) const
{
    for (const engine::Ref<engine::Renderer>& renderer : m_renderers) {
        if (renderer)
            renderer->Object().SetLayer(layer);
    }
}

void RendererController::EnableRimLight(bool flag)
{
    using enum EMaterialState;
    // The three flags make 1 + 2 + 4 = 7. This only bars new requests: a state already on stays on
    // until it is switched off or runs out.
    SetBits(m_disableStates, Bits(Hit, Invincible, DamageImmune), !flag);
}

void RendererController::EnableDissolve(bool flag)
{
    SetBits(m_disableStates, Bits(EMaterialState::Dissolve), !flag);
}

void RendererController::SetMaterialState(EMaterialState state, bool enable)
{
    // Only switching on can be refused, so a barred state can still be cleared.
    if (enable && (m_disableStates & Bits(state)) != 0)
        return;
    SetBits(m_state, Bits(state), enable);
    if (enable && state == EMaterialState::Hit)
        StartFlash();
    if (enable && state == EMaterialState::Dissolve)
        StartDissolve();
    ApplyState();
}

void RendererController::StartFlash()
{
    m_hitChange = false;
    m_hitRimMax = Tuning().HitMaxValue;
    m_hitTimer = Tuning().HitColorFixDuration;
}

void RendererController::StartDissolve()
{
    m_dissolveTimer = Tuning().DissolveTime;
    m_dissolveValue = 0;
    SetLayer(static_cast<std::int32_t>(ELayer::Default));
}

void RendererController::CustomUpdate(float dt)
{
    if (HasState(EMaterialState::Hit))
        UpdateFlash(dt);
    if (HasState(EMaterialState::Dissolve))
        UpdateDissolve(dt);
}

void RendererController::UpdateFlash(float dt)
{
    const InGameConstants& tuning = Tuning();
    m_hitTimer -= dt;
    if (m_hitChange) {
        m_hitRimMax = tuning.HitMaxValue * Progress(m_hitTimer, tuning.HitColorFixDuration);
        // The flash takes its own flag away once its second phase has run out, and the ApplyState
        // below then writes values without it.
        SetBits(m_state, Bits(EMaterialState::Hit), m_hitTimer > 0);
    } else if (m_hitTimer <= 0) {
        m_hitChange = true;
        m_hitTimer = tuning.HitColorChangeDuration;
    }
    ApplyState();
}

void RendererController::UpdateDissolve(float dt)
{
    m_dissolveTimer -= dt;
    m_dissolveValue = Progress(m_dissolveTimer, Tuning().DissolveTime);
    ApplyState();
}

void RendererController::ApplyState()
{
    MaterialProperty property;
    // Invincible and immune win over a hit, whose timer runs on unseen beneath them.
    if (HasState(EMaterialState::Invincible) || HasState(EMaterialState::DamageImmune))
        property = {Tuning().InvincibleColor, Tuning().InvincibleMinValue, Tuning().InvincibleMaxValue};
    else if (HasState(EMaterialState::Hit))
        property = {Tuning().HitColor, Tuning().HitMinValue, m_hitRimMax};
    // Built anew, so the rim limits fall back to their defaults and only the rim colour is kept.
    if (HasState(EMaterialState::Dissolve))
        property = {.RimColor = property.RimColor, .DissovleValue = m_dissolveValue};
    // Set last, since either assignment above replaces the whole property.
    property.isPetrified = HasState(EMaterialState::Petrification);
    m_materialHandler.SetProperty(property);
}

// It goes by the lock, not by what is seen: the whole actor may be hidden just now.
void RendererController::SetVisibleAndLock(std::string_view name, bool visible)
{
    for (const engine::Ref<engine::Renderer>& renderer : m_renderers) {
        // A part is touched only when this changes its lock: hiding needs it unlocked, showing
        // needs it locked. A second hide therefore adds no second entry, and showing a part that
        // was not locked does nothing.
        const bool isLocked = std::ranges::count(m_lockedRenderers, renderer.Get()) != 0;
        if (!renderer || renderer->Object().Name() != name || isLocked != visible)
            continue;
        if (visible)
            std::erase(m_lockedRenderers, renderer.Get());
        else
            m_lockedRenderers.push_back(renderer.Get());
        renderer->SetEnabled(visible);
    }
}

void RendererController::SetVisibleAll(bool visible)
{
    for (const engine::Ref<engine::Renderer>& renderer : m_renderers) {
        if (renderer && std::ranges::count(m_lockedRenderers, renderer.Get()) == 0)
            renderer->SetEnabled(visible);
    }
}
