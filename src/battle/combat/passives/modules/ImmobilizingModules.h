#pragma once

#include "battle/combat/passives/modules/SubTypeBase.h"
#include "engine/Math.h"

enum class EImmobilizedState : std::int32_t;

// Keeps its owner from acting. It ends its passive when the owner refuses that, is knocked out, or is immobilised in
// another way.
class ImmobilizingModule : public SubTypeBase
{
protected:
    bool TryImmobilize(EImmobilizedState state, const EffectSetting& effect);

private:
    // Only after TryImmobilize has succeeded.
    virtual void OnReleased() {}

    void CleanUpInternal() final;

    bool m_isAccepted = false;
    bool m_isReplaced = false; // the owner's state is another module's now
};

class StunModule final : public ModuleOf<SubTypeModuleData::StunData, ImmobilizingModule>
{
private:
    void Start() override;
};

class ParalysisModule final : public ModuleOf<SubTypeModuleData::ParalysisData, ImmobilizingModule>
{
private:
    void Start() override;
};

// Turns its owner to stone in mid-action.
class PetrificationModule final : public ModuleOf<SubTypeModuleData::PetrificationData, ImmobilizingModule>
{
private:
    void Start() override;
    void OnReleased() override;
};

// Squashes its owner flat. Springing back outlasts the module, and is the actor's own business.
class PressedModule final : public ModuleOf<SubTypeModuleData::PressedData, ImmobilizingModule>
{
private:
    enum class EPressState : std::uint8_t
    {
        Press,
        Wait,
        Release,
    };

    void Start() override;
    void Update(float deltaTime) override;
    void OnReleased() override;

    // True once it is flat.
    bool Press();

    EPressState m_currentState = EPressState::Press;
    engine::Vector3 m_startScale;
    float m_pressProgress = 0;   // 0 to 1, on the owner's clock
    float m_durationAccTime = 0; // seconds on the passive's
};
