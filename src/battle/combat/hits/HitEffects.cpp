/*
 * Looks up a hit's effect and sound by key, in their critical or plain form, and plays them on the
 * target. The answer speaks of the sound alone, so that a caller with several targets knows when
 * to stop asking for it.
 */
#include "battle/combat/hits/HitEffects.h"

#include "battle/actors/core/Actor.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "gamedesign/tuning/HitEffectConstants.h"
#include "services/ISoundHandler.h"

bool HitEffects::Play(Actor& target, const std::string& hitEffectKey) const
{
    Tarnwick::IEffectHandler& effects = GameLogicHandler::Effect();
    const HitEffectData* data = effects.HitEffectConstants().TryGetData(hitEffectKey);
    if (data == nullptr)
        return false;
    // Has no say in the answer.
    if (showsEffect)
        effects.PlayHitEffect(target, critical ? data->criticalEffectName : data->effectName);
    if (!playsSound)
        return false;

    // The clip is picked with the battle's own randomizer; an empty name means there was none to
    // play.
    const std::string_view clip = effects.HitEffectConstants().TryGetRandomClipName(
        critical ? data->criticalSoundName : data->soundName, GameLogicHandler::Logic().Randomizer());
    if (!clip.empty())
        GameLogicHandler::Sound().PlayActionSound(clip, &target.GetTransform(), nullptr, 0, true);
    return !clip.empty();
}
