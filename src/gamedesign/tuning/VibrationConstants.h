#pragma once

#include "engine/OrderedMap.h"
#include "engine/Record.h"

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

struct VibrationInfo
{
    ENGINE_NESTED_ENUM(EImpactFeedbackStyle, std::int32_t, "VibrationInfo+EImpactFeedbackStyle", Heavy = 0, Medium = 1,
                       Light = 2, Rigid = 3, Soft = 4);

    std::int32_t VibrationMillieseconds = 0;
    EImpactFeedbackStyle ImpactFeedbackStyle{};
};
ENGINE_RECORD(VibrationInfo);

// How the device vibrates.
class VibrationConstants
{
public:
    VibrationConstants();
    ~VibrationConstants();
    VibrationConstants(const VibrationConstants&) = delete;
    VibrationConstants& operator=(const VibrationConstants&) = delete;

    engine::OrderedMap<std::string, VibrationInfo> VibrationInfos;

    std::vector<std::string> VibrationKeys() const;

    // The one made last; null when there is none.
    static const VibrationConstants* Instance();
};
ENGINE_RECORD(VibrationConstants);

// Texts and values from which authors choose a vibration.
class VibrationIDManager
{
public:
    using Choices = std::vector<std::pair<std::string, std::string>>;

    Choices& VibrationKeys() { return m_vibrationKeys; }

private:
    Choices m_vibrationKeys;
};
