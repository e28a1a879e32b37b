/*
 * Tints the stage's materials to suit the time of day. The constructor gives the renderers their
 * own material copies and shows the first wave; later switches store an origin and a target colour
 * per material, and CustomUpdate moves between them until ShowBlend drops the finished blends.
 */
#include "battle/flow/map/TimeOfDaySwitcher.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/Log.h"
#include "engine/scene/SceneManager.h"
#include "engine/world/Light.h"
#include "engine/world/Material.h"
#include "engine/world/MeshRenderer.h"

#include <algorithm>

namespace {

constexpr std::string_view BaseColor = "_BaseColor";
constexpr float ShortestBlend = 0.1f; // seconds

const TimeOfDayConstants& Tuning()
{
    return GameLogicHandler::Logic().TimeOfDayConstants();
}

}

TimeOfDaySwitcher::TimeOfDaySwitcher(const std::string& timeOfDayKey,
                                     std::span<const engine::Ref<engine::MeshRenderer>> meshRenderers)
{
    // Without a known key there are no materials, wave keys or light, so the later calls change
    // nothing.
    if (timeOfDayKey.empty() || timeOfDayKey == "Default" || !Tuning().ContainsWaveKey(timeOfDayKey))
        return;
    InstantiateMaterials(meshRenderers);
    m_waveKeys = Tuning().GetWaveKeys(timeOfDayKey);
    SetMainLight();
    if (!m_mainLight)
        engine::Log::WarningOnce("The stage with the time of day " + timeOfDayKey + " has no light of its own");
    SwitchWaveView(0);
}

// Makes one copy per material name, shared by the renderers that use it. The tint then goes to the
// copies and leaves the scene's shared materials as they were.
void TimeOfDaySwitcher::InstantiateMaterials(std::span<const engine::Ref<engine::MeshRenderer>> meshRenderers)
{
    for (const engine::Ref<engine::MeshRenderer>& renderer : meshRenderers) {
        const auto shared = renderer ? renderer->SharedMaterial() : nullptr;
        if (!shared)
            continue;
        auto copy = std::ranges::find_if(
            m_materials, [&](const Tinted& tinted) { return tinted.material->Name() == shared->Name(); });
        if (copy == m_materials.end())
            copy = m_materials.insert(copy, {shared->Copy()});
        renderer->SetSharedMaterial(copy->material);
    }
}

void TimeOfDaySwitcher::SetMainLight()
{
    for (const engine::SceneObject* object : engine::SceneManager::FindAllWithTag("Main Light")) {
        engine::Light* light = object->GetComponent<engine::Light>();
        // Takes the first tagged light that is not the one the game logic already holds.
        if (!m_mainLight && light != GameLogicHandler::Logic().MainLight())
            m_mainLight = light;
    }
}

void TimeOfDaySwitcher::SwitchWaveView(std::int32_t waveIndex)
{
    if (waveIndex < 0 || waveIndex >= std::ssize(m_waveKeys))
        return;
    const TimeOfDayConstants::TimeOfDayWaveData& wave = m_waveKeys[waveIndex];
    // An instant switch to the key shown last would change nothing; a timed one is still carried
    // out.
    if (wave.key.empty() || (wave.lerpTime == 0 && wave.key == m_prevKey))
        return;
    // Progress per second: 2 seconds give 0.5, so half a second reaches 0.25. The lower limit
    // avoids a division by zero and gives 10 for an instant switch.
    m_lerpSpeed = 1 / std::max(ShortestBlend, wave.lerpTime);
    if (wave.lerpTime != 0)
        SwitchLerp(wave.key);
    else
        Switch(wave.key);
    m_prevKey = wave.key;
}

// It ends a blend that still runs, which would paint over it.
void TimeOfDaySwitcher::Switch(const std::string& key)
{
    SwitchLerp(key);
    // Full progress paints the targets and removes the blends, leaving CustomUpdate nothing to
    // repaint.
    ShowBlend(1);
}

// The shadow strength changes at once; only the colours blend.
void TimeOfDaySwitcher::SwitchLerp(const std::string& key)
{
    if (m_mainLight)
        m_mainLight->SetShadowStrength(Tuning().GetShadowStrengthValueOrDefault(key));
    for (Tinted& tinted : m_materials) {
        const std::string& name = tinted.material->Name();
        if (engine::Color color;
            Tuning().TryGetDefualtColor(key, name, color) || Tuning().TryGetColor(key, name, color))
            tinted.blend = {tinted.material->GetColor(BaseColor), color};
    }
    m_lerpAccTime = 0;
}

void TimeOfDaySwitcher::CustomUpdate(float dt)
{
    m_lerpAccTime += m_lerpSpeed * dt;
    ShowBlend(m_lerpAccTime);
}

void TimeOfDaySwitcher::ShowBlend(float progress)
{
    for (Tinted& tinted : m_materials) {
        if (!tinted.blend)
            continue;
        const auto [origin, target] = *tinted.blend;
        tinted.material->SetColor(BaseColor, progress < 1 ? engine::Lerp(origin, target, progress) : target);
        // Ends the blend on the exact target; the material is not painted again until the next
        // switch.
        if (progress >= 1)
            tinted.blend.reset();
    }
}
