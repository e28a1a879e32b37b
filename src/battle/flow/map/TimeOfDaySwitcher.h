#pragma once

#include "engine/Ref.h"
#include "gamedesign/tuning/TimeOfDayConstants.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <vector>

namespace engine {
class Light;
class Material;
class MeshRenderer;
}

// Gives the stage's materials the colours, and its light the shadows, of each wave's time of day. The map controller
// owns and steps it.
class TimeOfDaySwitcher
{
public:
    // With the key "Default", or one without a list of waves, the stage stays as it was authored.
    TimeOfDaySwitcher(const std::string& timeOfDayKey,
                      std::span<const engine::Ref<engine::MeshRenderer>> meshRenderers);

    void SwitchWaveView(std::int32_t waveIndex); // from 0
    void Switch(const std::string& key);
    void CustomUpdate(float dt);

private:
    struct LerpColorValue
    {
        engine::Color originColor;
        engine::Color targetColor;
    };

    struct Tinted
    {
        std::shared_ptr<engine::Material> material; // the copy that all renderers with its name share
        std::optional<LerpColorValue> blend;
    };

    void InstantiateMaterials(std::span<const engine::Ref<engine::MeshRenderer>> meshRenderers);
    void SetMainLight();
    void SwitchLerp(const std::string& key);
    void ShowBlend(float progress);

    std::vector<TimeOfDayConstants::TimeOfDayWaveData> m_waveKeys;
    std::vector<Tinted> m_materials;
    engine::Ref<engine::Light> m_mainLight;
    std::string m_prevKey;
    float m_lerpAccTime = 0; // 0 to 1
    float m_lerpSpeed = 0;   // of that, per second
};
