/*
 * Times a step of the same crowded battle under three sets of real screens, each for the same
 * number of steps. Besides the time it reports the hits per step and, if the world UI is real, how
 * many numbers and bars are in use at the end.
 */
#include "battle/flow/CrowdedBattle.h"
#include "battle/presentation/world/EntityUI.h"
#include "battle/presentation/world/HPUI.h"

#include <benchmark/benchmark.h>

#include <algorithm>

namespace {

using EUIType = Tarnwick::UIManager::EUIType;

// Whole steps of 300 monsters being hit, without drawing. What the screens cost is the difference to the first.
void CrowdStep(benchmark::State& state, const std::set<EUIType>& realScreens)
{
    CrowdedBattle crowd(300, 500, realScreens);
    // Starts the count afresh, so that the average holds the hits of the timed steps alone.
    crowd.hits = 0;
    for (auto _ : state)
        crowd.FireAndStep();
    state.counters["hits"] = benchmark::Counter(crowd.hits, benchmark::Counter::kAvgIterations);
    // The two counters below read the real EntityUI, which the first variant does not ask for.
    if (!realScreens.contains(EUIType::EntityUI))
        return;
    using Tarnwick::UI::HPUI;
    const auto& screen = crowd.battle.Screen<Tarnwick::UI::EntityUI>(EUIType::EntityUI);
    state.counters["numbers"] = screen.DamageFontUICurCnt();
    state.counters["bars"] =
        static_cast<double>(std::ranges::count_if(screen.Object().GetComponentsInChildren<HPUI>(), &HPUI::IsUsing));
}
BENCHMARK_CAPTURE(CrowdStep, NoScreens, {})->Iterations(1200)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(CrowdStep, WorldUI, {EUIType::EntityUI})->Iterations(1200)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(CrowdStep, WorldUIAndHud, {EUIType::EntityUI, EUIType::MainUI})
    ->Iterations(1200)
    ->Unit(benchmark::kMicrosecond);

}
