/*
 * Turns one performance level into the option values that go with it. The panel hands the level to
 * its three groups, which share no state; each stores it first and then sets its own fields.
 */
#include "kit/develop/GameOptionUI.h"

ENGINE_DESCRIBE(GameOptionUI::InternalOptions, "GameOptionUI+InternalOptions")
{
    ENGINE_MEMBERS(resolution, damageUIDensityLevel, hitEffectDensityLevel, expEffectDensityLevel, renderScale,
                   goldEffect, passiveEffect, currentPerformance);
}

ENGINE_DESCRIBE(GameOptionUI::UIOptions, "GameOptionUI+UIOptions")
{
    ENGINE_MEMBERS(playerHPBar, normalMonsterHPBar, damageFont, currentPerformance);
}

ENGINE_DESCRIBE(GameOptionUI::Renderings, "GameOptionUI+Renderings")
{
    ENGINE_MEMBERS(simplifySkillEffect, simplifyMonster, currentPerformance);
}

ENGINE_DESCRIBE(GameOptionUI, "GameOptionUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(performance, internalOptions, UI, renderings);
}

namespace {

using Performance = GameOptionUI::Performance;

bool IsLevel(Performance level)
{
    return level >= Performance::High && level <= Performance::Low;
}

}

void GameOptionUI::InternalOptions::OnPerformanceChanged(Performance level)
{
    constexpr float RenderScales[] = {1.2f, 1, 0.9f};
    currentPerformance = level;
    // The cast relies on Density listing its values in the same order as Performance.
    damageUIDensityLevel = hitEffectDensityLevel = expEffectDensityLevel = static_cast<Density>(level);
    // Has to come before the table lookup, since any other value would index outside the three
    // render scales.
    if (!IsLevel(level))
        return;
    // Medium gives both effects, scale 1 and 720p; Low gives neither effect, scale 0.9 and 480p.
    goldEffect = passiveEffect = level != Performance::Low;
    renderScale = RenderScales[static_cast<std::size_t>(level)];
    resolution = level == Performance::Low ? "480p" : "720p";
}

void GameOptionUI::UIOptions::OnPerformanceChanged(Performance level)
{
    currentPerformance = level;
    // IsLow reads the stored level, so the assignment above must come first. The player's HP bar
    // does not depend on the level.
    if (IsLevel(level))
        damageFont = normalMonsterHPBar = !IsLow();
}

void GameOptionUI::Renderings::OnPerformanceChanged(Performance level)
{
    currentPerformance = level;
    // The reverse of the UI switches: Low turns the simplifications on.
    if (IsLevel(level))
        simplifySkillEffect = simplifyMonster = IsLow();
}

void GameOptionUI::OnPerformanceChanged(Performance level)
{
    internalOptions.OnPerformanceChanged(level);
    UI.OnPerformanceChanged(level);
    renderings.OnPerformanceChanged(level);
}
