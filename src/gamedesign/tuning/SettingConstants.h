/*
 * Holds limits per graphics quality in three separate maps, for effects, damage UI and exp. A
 * limit has two independent parts, four margins and a count, and each part has its own switch.
 * Readers go through the TryGet methods, which copy an entry out, so changing the copy does not
 * change the map.
 */
#pragma once

#include "engine/OrderedMap.h"
#include "engine/Record.h"
#include "gamedesign/tuning/EQualityType.h"

#include <cstdint>
#include <string_view>

// How much each graphics quality shows.
struct SettingConstants
{
    static constexpr std::string_view SHIELD_COMMON_FX = "FX_Common_Shield";
    static constexpr std::string_view SHIELD_BROKEN_FX = "FX_Common_ShieldBroken";

    struct QualityData
    {
        // Switch for the four margins below. ShowLeft() and its siblings return the margins
        // whatever it says, so the caller has to ask UseDistance() first.
        bool m_useDistance = false;
        float m_showLeft = 0; // margins of the view within which a thing is shown
        float m_showRight = 0;
        float m_showBottom = 0;
        float m_showTop = 0;
        // Switch for m_showCount, to be asked in the same way.
        bool m_useCount = false;
        std::int32_t m_showCount = 0; // most at once

        bool UseDistance() const { return m_useDistance; }
        float ShowLeft() const { return m_showLeft; }
        float ShowRight() const { return m_showRight; }
        float ShowTop() const { return m_showTop; }
        float ShowBottom() const { return m_showBottom; }
        bool UseCount() const { return m_useCount; }
        std::int32_t ShowCount() const { return m_showCount; }
    };
    using QualityDatas = engine::OrderedMap<Tarnwick::EQualityType, QualityData>;

    QualityDatas m_effectQualityDatas;
    QualityDatas m_damageUIQualityDatas;
    QualityDatas m_expQualityDatas;

    bool TryGetEffectQualityData(Tarnwick::EQualityType quality, QualityData& data) const;
    bool TryGetDamageUIQualityData(Tarnwick::EQualityType quality, QualityData& data) const;
    bool TryGetExpQualityData(Tarnwick::EQualityType quality, QualityData& data) const;
};
ENGINE_RECORD(SettingConstants::QualityData);
ENGINE_RECORD(SettingConstants);
