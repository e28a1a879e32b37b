/*
 * Looks up material colours, shadow strengths and wave lists by key. Colours stand in two maps,
 * and TryGetColor does not fall back to the default one: a caller that wants this asks
 * TryGetDefualtColor next. ContainsKey accepts a key of either map, so true does not promise that
 * TryGetColor succeeds.
 */
#include "gamedesign/tuning/TimeOfDayConstants.h"

ENGINE_DESCRIBE(TimeOfDayConstants::TimeOfDayData, "TimeOfDayConstants+TimeOfDayData")
{
    ENGINE_MEMBERS(MaterialDatas, ShadowStrength);
}

ENGINE_DESCRIBE(TimeOfDayConstants::TimeOfDayWaveData, "TimeOfDayConstants+TimeOfDayWaveData")
{
    ENGINE_MEMBERS(Index, key, lerpTime);
}

ENGINE_DESCRIBE(TimeOfDayConstants, "TimeOfDayConstants")
{
    ENGINE_MEMBERS(m_defaultTimeOfDayDatas, m_timeOfDayDatas, m_timeOfDayWaveDatas);
}

namespace {

bool TryFindColor(const TimeOfDayConstants::TimeOfDayDatas& datas, const std::string& key, const std::string& material,
                  engine::Color& color)
{
    // Set before both lookups, so that an unknown key and an unknown material give the same white.
    color = engine::Color::White();
    const auto data = datas.find(key);
    if (data == datas.end())
        return false;
    const auto found = data->second.MaterialDatas.find(material);
    if (found == data->second.MaterialDatas.end())
        return false;
    color = found->second;
    return true;
}

}

bool TimeOfDayConstants::TryGetColor(const std::string& key, const std::string& material, engine::Color& color) const
{
    return TryFindColor(m_timeOfDayDatas, key, material, color);
}

bool TimeOfDayConstants::TryGetDefualtColor(const std::string& key, const std::string& material,
                                            engine::Color& color) const
{
    return TryFindColor(m_defaultTimeOfDayDatas, key, material, color);
}

float TimeOfDayConstants::GetShadowStrengthValueOrDefault(const std::string& key) const
{
    // The default map is not asked: a key that stands just there gives 1. An entry whose strength
    // was left at its initial value gives 0.
    const auto found = m_timeOfDayDatas.find(key);
    return found != m_timeOfDayDatas.end() ? found->second.ShadowStrength : 1;
}

bool TimeOfDayConstants::ContainsKey(const std::string& key) const
{
    return m_timeOfDayDatas.contains(key) || m_defaultTimeOfDayDatas.contains(key);
}

bool TimeOfDayConstants::ContainsWaveKey(const std::string& waveKey) const
{
    return m_timeOfDayWaveDatas.contains(waveKey);
}

std::vector<TimeOfDayConstants::TimeOfDayWaveData> TimeOfDayConstants::GetWaveKeys(const std::string& waveKey) const
{
    const auto found = m_timeOfDayWaveDatas.find(waveKey);
    // Both cases return a list of the caller's own; changes to it don't reach the map.
    return found != m_timeOfDayWaveDatas.end() ? found->second : std::vector<TimeOfDayWaveData>();
}

void TimeOfDayConstants::OnWaveDataChanged()
{
    for (auto wave = m_timeOfDayWaveDatas.begin(); wave != m_timeOfDayWaveDatas.end(); ++wave) {
        // Counting starts again for each wave key: lists of three and two entries get 1, 2, 3 and
        // 1, 2.
        std::int32_t index = 0;
        for (TimeOfDayWaveData& data : wave.value())
            data.Index = ++index;
    }
}
