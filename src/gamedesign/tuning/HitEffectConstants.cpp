/*
 * Finds a hit's effect names by key and draws one clip of a sound key with the caller's dice, both
 * results pointing into the maps.
 */
#include "gamedesign/tuning/HitEffectConstants.h"

#include "engine/Log.h"
#include "kit/core/Well512.h"

ENGINE_DESCRIBE(HitEffectData, "HitEffectData")
{
    ENGINE_MEMBERS(effectName, criticalEffectName, soundName, criticalSoundName);
}

ENGINE_DESCRIBE(HitEffectConstants, "HitEffectConstants")
{
    ENGINE_MEMBERS(maxHitEffectCount, HitEffectDict, SoundDict);
}

const HitEffectData* HitEffectConstants::TryGetData(const std::string& key) const
{
    const auto found = HitEffectDict.find(key);
    return found != HitEffectDict.end() ? &found->second : nullptr;
}

std::string_view HitEffectConstants::TryGetRandomClipName(const std::string& key, CorvexSDK::Well512& dice) const
{
    // An empty key counts as no sound and logs nothing, unlike an unknown one.
    if (key.empty())
        return {};
    const auto found = SoundDict.find(key);
    if (found == SoundDict.end()) {
        engine::Log::Error("[" + key + "] HitSound 키가 올바르지 않습니다. ");
        return {};
    }
    const std::vector<std::string>& clips = found->second;
    if (clips.empty())
        return {};
    // The roll is used unchecked as an index, so Next must leave out its upper bound: three clips
    // need 0, 1 or 2.
    const std::int32_t roll = dice.Next(0, static_cast<std::int32_t>(clips.size()));
    return clips[static_cast<std::size_t>(roll)];
}
