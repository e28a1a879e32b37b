#pragma once

#include "engine/Record.h"
#include "gamedesign/tuning/EQualityType.h"

#include <string_view>

namespace Tarnwick {

// The player's settings as the device keeps them. A battle works on a copy.
struct SettingData
{
    static constexpr std::string_view StoreKey = "SETTING_DATA"; // holds a std::shared_ptr<SettingData>

    bool IsVibration = true;
    bool IsPush = false; // local notifications
    bool IsNightPush = false;
    bool IsActiveDamageUI = true;
    bool IsActivePlayerHPUI = true;
    bool IsActiveNormalHPUI = true; // the bars of normal monsters
    bool IsOptimizeSkillEffect = false;
    bool IsOptimizeNormalMonster = false;
    float VolumeBGM = 1; // 0 to 1
    float VolumeSFX = 1; // 0 to 1
    EQualityType QualityType = EQualityType::Medium;

    // The low quality has both.
    bool WantsSimplerEffects() const { return QualityType == EQualityType::Low || IsOptimizeSkillEffect; }
    bool WantsSimplerMonsters() const { return QualityType == EQualityType::Low || IsOptimizeNormalMonster; }

    bool operator==(const SettingData&) const = default;
};
ENGINE_RECORD(SettingData);

}
