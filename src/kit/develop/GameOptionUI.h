/*
 * Keeps the panel's values in three groups, each with its own copy of the level, so a group can be
 * updated and asked without the others. The fields are listed by name again in the record
 * descriptions, where a renamed one must follow.
 */
#pragma once

#include "engine/Enumeration.h"
#include "engine/scene/Component.h"

#include <string>

// A developer's panel that shows which options go with a level of performance. The game does not read it.
class GameOptionUI : public engine::Component
{
public:
    // The order matters: a level is cast to a Density, used as an index into the render scales,
    // and range-checked from High to Low.
    ENGINE_NESTED_ENUM(Performance, std::int32_t, "GameOptionUI+Performance", High, Medium, Low);
    ENGINE_NESTED_ENUM(Density, std::int32_t, "GameOptionUI+Density", High, Medium, Low);

    struct InternalOptions
    {
        std::string resolution;
        Density damageUIDensityLevel{};
        Density hitEffectDensityLevel{};
        Density expEffectDensityLevel{};
        float renderScale = 0;
        bool goldEffect = false;
        bool passiveEffect = false;
        Performance currentPerformance{};

        void OnPerformanceChanged(Performance level);
    };
    struct UIOptions
    {
        // Not derived from the level; a change of level leaves it as it was.
        bool playerHPBar = false;
        bool normalMonsterHPBar = false;
        bool damageFont = false;
        Performance currentPerformance{};

        // Tests the stored level, so during a change it is right only once the new level is
        // stored.
        bool IsLow() const { return currentPerformance == Performance::Low; }
        void OnPerformanceChanged(Performance level);
    };
    struct Renderings
    {
        bool simplifySkillEffect = false;
        bool simplifyMonster = false;
        Performance currentPerformance{};

        bool IsLow() const { return currentPerformance == Performance::Low; }
        void OnPerformanceChanged(Performance level);
    };

    // A value that is no level is only stored, also as the densities.
    void OnPerformanceChanged(Performance level);

    // OnPerformanceChanged does not write this field; the level last applied is in the groups'
    // currentPerformance.
    Performance performance{};
    InternalOptions internalOptions;
    UIOptions UI;
    Renderings renderings;
};
ENGINE_RECORD(GameOptionUI);
ENGINE_RECORD(GameOptionUI::InternalOptions);
ENGINE_RECORD(GameOptionUI::UIOptions);
ENGINE_RECORD(GameOptionUI::Renderings);
