#pragma once

#include "engine/Event.h"

#include <cstdint>

class Actor;
class Passive;
struct FunctionContext;
struct SkillInfo;
enum class EHitState : std::int32_t;         // Actor::Reaction::EHitState
enum class EImmobilizedState : std::int32_t; // Actor::Immobilized::EState
namespace FunctionData {
enum class EType : std::int32_t;
}

// The kinds of event that tell of actors. First comes who did it, who may be nobody; then whom it befell.
namespace SkillEvents {

using Strike = engine::Event<Actor* /*attacker*/, Actor& /*victim*/, const FunctionContext&>;
using Skill = engine::Event<Actor& /*attacker*/, const SkillInfo*>;
using CheckHP = engine::Event<Actor* /*attacker*/, Actor& /*victim*/>;
using Dead = engine::Event<Actor* /*attacker*/, Actor& /*victim*/, const SkillInfo*>;
using Abnormal = engine::Event<Actor* /*caster*/, Actor&, bool /*remove*/>;
using Immobilize = engine::Event<Actor* /*caster*/, Actor&, EImmobilizedState, bool /*remove*/>;
using DoPassive = engine::Event<Actor* /*caster*/, Actor&, Passive&>;
using Reaction = engine::Event<Actor* /*attacker*/, Actor&, EHitState>;
using Function = engine::Event<Actor* /*giver*/, Actor& /*taker*/, FunctionData::EType>;
using Groggy = engine::Event<Actor* /*attacker*/, Actor& /*victim*/, std::int32_t /*groggyCount*/>;

}
