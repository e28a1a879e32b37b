#pragma once

#include "engine/OrderedMap.h"
#include "engine/Record.h"

#include <cstdint>
#include <string>
#include <vector>

namespace CorvexSDK {

class Well512;

}

struct HitEffectData
{
    std::string effectName;
    std::string criticalEffectName;
    std::string soundName; // key of SoundDict
    std::string criticalSoundName;
};
ENGINE_RECORD(HitEffectData);

// What is seen and heard when something hits.
struct HitEffectConstants
{
    std::int32_t maxHitEffectCount = 3;
    engine::OrderedMap<std::string, HitEffectData> HitEffectDict;
    engine::OrderedMap<std::string, std::vector<std::string>> SoundDict; // clips

    // Null when there is none.
    const HitEffectData* TryGetData(const std::string& key) const;
    // One of the key's clips, drawn anew at each call; empty when there is none.
    std::string_view TryGetRandomClipName(const std::string& key, CorvexSDK::Well512& dice) const;
};
ENGINE_RECORD(HitEffectConstants);
