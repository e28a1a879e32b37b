#pragma once

#include "battle/actors/body/MaterialHandler.h"
#include "battle/flow/hub/EGameLogicMode.h"

#include <cstdint>
#include <string_view>
#include <vector>

class Actor;

// Flags.
enum class EMaterialState : std::int32_t
{
    None = 0,
    Hit = 1,
    Invincible = 2,
    DamageImmune = 4,
    Petrification = 8,
    Dissolve = 16,
};

// Shows the battle on an actor's model: the flash of a hit, the rim of the invincible, stone, and the fading of the
// dead. It also shows and hides the model's parts. The actor owns and steps it.
class RendererController
{
public:
    using EMaterialState = ::EMaterialState;

    void Init(Actor& actor, EGameLogicMode mode);
    // On the actor's clock.
    void CustomUpdate(float dt);
    void CleanUp();

    // A flash starts over; a dissolve never ends.
    void SetMaterialState(EMaterialState state, bool enable);
    // Any of them.
    bool HasState(EMaterialState state) const { return (m_state & static_cast<std::int32_t>(state)) != 0; }
    // Switched off, these states are refused until the next Init.
    void EnableRimLight(bool flag);
    void EnableDissolve(bool flag);

    // A part hidden by its name is shown only by its name.
    void SetVisibleAndLock(std::string_view name, bool visible);
    void SetVisibleAll(bool visible);

private:
    void StartFlash();
    void StartDissolve();
    void UpdateFlash(float dt);
    void UpdateDissolve(float dt);
    void ApplyState();
    void SetLayer(std::int32_t layer) const;

    std::vector<engine::Ref<engine::Renderer>> m_renderers;
    std::vector<const engine::Renderer*> m_lockedRenderers;
    MaterialHandler m_materialHandler;
    std::int32_t m_originLayer = 0;
    std::int32_t m_state = 0;         // EMaterialState flags
    std::int32_t m_disableStates = 0; // EMaterialState flags
    bool m_hitChange = false;         // the flash is past its held phase
    float m_hitTimer = 0;             // seconds left of that phase
    float m_hitRimMax = 0;
    float m_dissolveTimer = 0; // seconds left
    float m_dissolveValue = 0;
};
