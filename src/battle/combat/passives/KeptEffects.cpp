/*
 * Plays effects through the effect handler and remembers the keys of those to be kept, so that
 * Stop can end them together.
 */
#include "battle/combat/passives/KeptEffects.h"

#include "battle/effects/IEffectHandler.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "gamedesign/json/EffectSetting.h"

std::uint32_t KeptEffects::PlayOnce(Actor& actor, const EffectSetting& setting, bool force)
{
    if (setting.effect.empty())
        return 0;
    return GameLogicHandler::Effect().PlayEffectFromInGame(actor, GameLogicHandler::Clock().LevelDesignClock(), setting,
                                                           force);
}

void KeptEffects::Play(Actor& actor, const EffectSetting& setting, bool force)
{
    // A key of 0 means that nothing is playing, so there is nothing to stop later.
    if (const std::uint32_t key = PlayOnce(actor, setting, force); key != 0)
        m_keys.push_back(key);
}

void KeptEffects::Play(Actor& actor, const std::vector<EffectSetting>& settings, bool force)
{
    for (const EffectSetting& setting : settings)
        Play(actor, setting, force);
}

void KeptEffects::Stop()
{
    for (const std::uint32_t key : m_keys)
        GameLogicHandler::Effect().StopEffect(key);
    // Emptied so that a second Stop does not ask for keys that have already been stopped.
    m_keys.clear();
}
