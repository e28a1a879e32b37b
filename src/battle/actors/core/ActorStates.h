#pragma once

#include "engine/Enumeration.h"
#include "engine/Ref.h"
#include "gamedesign/battle/combat/Hit.h"

#include <cstdint>
#include <string>

class Actor;

ENGINE_ENUM(EImmobilizedState, std::int32_t, "Actor+Immobilized+EState", None, Stun, Paralysis, Petrification, SnowBall,
            Pressed);

// What keeps an actor from acting: Actor::Immobilized.
struct ActorImmobilized
{
    using EState = EImmobilizedState;

    engine::Ref<Actor> caster;
    EState state = EState::None;
    float duration = 0; // seconds; whoever sets the state ends it
    bool overrideHitReaction = false;
};

// How many passives hold one of the lesser afflictions: Actor::AbnormalState.
struct ActorAbnormalState
{
    enum class EState : std::int32_t
    {
        Blind,
        LockHPRegen,
        LockMove,
        EOE,
    };

    std::uint8_t count = 0;
};

enum class EHitState : std::int32_t
{
    None,
    Hit,
    KnockBack,
    KnockOut,
};

// What the last hit makes an actor play: Actor::Reaction.
struct ActorReaction
{
    using EHitState = ::EHitState;

    EHitState state = EHitState::None;
    const Hit* hitInfo = nullptr;
    const Hit::KnockOutInfo* knockOutInfo = nullptr;
    std::string actionID;
    bool overrideHitReaction = false;
    bool isWallImpact = false;
    std::string wallImpactKey;
    engine::Ref<Actor> wallImpactAttacker;

    void Clear() { *this = {}; }
};
