#pragma once

#include "engine/Math.h"
#include "engine/OrderedMap.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// The colours of a stage's materials at different times of the day.
struct TimeOfDayConstants
{
    // Headings of the author's view.
    static constexpr std::string_view ADD_N_MODIFY_GROUP_NAME = "추가 및 변경";
    static constexpr std::string_view COPY_GROUP_NAME = "복사";
    static constexpr std::string_view BULK_UPDATE_GROUP = "일괄변경";

    struct TimeOfDayData
    {
        engine::OrderedMap<std::string, engine::Color> MaterialDatas; // by the material's name
        float ShadowStrength = 0;
    };
    using TimeOfDayDatas = engine::OrderedMap<std::string, TimeOfDayData>;

    struct TimeOfDayWaveData
    {
        std::int32_t Index = 0; // place in its list, from 1
        std::string key;        // of a time of the day
        float lerpTime = 0;     // seconds until it is reached
    };

    TimeOfDayDatas m_defaultTimeOfDayDatas;
    TimeOfDayDatas m_timeOfDayDatas;
    engine::OrderedMap<std::string, std::vector<TimeOfDayWaveData>> m_timeOfDayWaveDatas;

    // White, and false, when there is none.
    bool TryGetColor(const std::string& key, const std::string& material, engine::Color& color) const;
    bool TryGetDefualtColor(const std::string& key, const std::string& material, engine::Color& color) const;
    float GetShadowStrengthValueOrDefault(const std::string& key) const;
    bool ContainsKey(const std::string& key) const;
    bool ContainsWaveKey(const std::string& waveKey) const;
    // Empty when there is none.
    std::vector<TimeOfDayWaveData> GetWaveKeys(const std::string& waveKey) const;
    // Numbers the lists anew after the author changed them.
    void OnWaveDataChanged();
};
ENGINE_RECORD(TimeOfDayConstants::TimeOfDayData);
ENGINE_RECORD(TimeOfDayConstants::TimeOfDayWaveData);
ENGINE_RECORD(TimeOfDayConstants);
