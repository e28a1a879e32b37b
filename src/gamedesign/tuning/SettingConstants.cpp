/*
 * Looks up the display limits for one graphics quality in one of three maps. The public getters
 * differ just in the map they hand to TryFind. TryFind writes the out parameter on both paths, so
 * a caller that ignores the result reads a default QualityData with both switches off, not what
 * the variable held before.
 */
#include "gamedesign/tuning/SettingConstants.h"

ENGINE_DESCRIBE(SettingConstants::QualityData, "SettingConstants+QualityData")
{
    ENGINE_MEMBERS(m_useDistance, m_showLeft, m_showRight, m_showBottom, m_showTop, m_useCount, m_showCount);
}

ENGINE_DESCRIBE(SettingConstants, "SettingConstants")
{
    ENGINE_MEMBERS(m_effectQualityDatas, m_damageUIQualityDatas, m_expQualityDatas);
}

namespace {

// The zero value, and false, when there is none.
bool TryFind(const SettingConstants::QualityDatas& datas, Tarnwick::EQualityType quality,
             SettingConstants::QualityData& data)
{
    const auto found = datas.find(quality);
    data = found != datas.end() ? found->second : SettingConstants::QualityData();
    return found != datas.end();
}

}

bool SettingConstants::TryGetEffectQualityData(Tarnwick::EQualityType quality, QualityData& data) const
{
    return TryFind(m_effectQualityDatas, quality, data);
}

bool SettingConstants::TryGetDamageUIQualityData(Tarnwick::EQualityType quality, QualityData& data) const
{
    return TryFind(m_damageUIQualityDatas, quality, data);
}

bool SettingConstants::TryGetExpQualityData(Tarnwick::EQualityType quality, QualityData& data) const
{
    return TryFind(m_expQualityDatas, quality, data);
}
