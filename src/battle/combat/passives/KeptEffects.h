#pragma once

#include <cstdint>
#include <vector>

class Actor;
struct EffectSetting;

// The effects that show a passive for as long as it lasts.
class KeptEffects
{
public:
    // One that ends by itself, on the stage's clock. Answers its key: 0 when the setting names none or nothing shows.
    static std::uint32_t PlayOnce(Actor& actor, const EffectSetting& setting, bool force = false);

    void Play(Actor& actor, const EffectSetting& setting, bool force = false);
    void Play(Actor& actor, const std::vector<EffectSetting>& settings, bool force = false);
    void Stop();
    // Lets them play on.
    void Forget() { m_keys.clear(); }

private:
    std::vector<std::uint32_t> m_keys;
};
