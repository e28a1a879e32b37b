/*
 * Puts the blind state on the owner in the caster's name and removes it at clean-up.
 */
#include "battle/combat/passives/modules/AbnormalModules.h"

#include "battle/actors/core/Actor.h"

void BlindModule::Start()
{
    Owner().AddAbnormal(&Caster(), Actor::AbnormalState::EState::Blind);
}

void BlindModule::CleanUpInternal()
{
    Owner().RemoveAbnormal(&Caster(), Actor::AbnormalState::EState::Blind);
}
