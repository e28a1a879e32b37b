/*
 * Times how long a popup takes from template text to finished layout, once with assets already
 * loaded and once without, and how long a check of the finished popup takes. All three benchmarks
 * get the same popup from CreatePopup.
 */
#include "engine/assets/Theme.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/CheckScreen.h"
#include "support/game/GameScreen.h"

#include <benchmark/benchmark.h>

namespace {

// Some 120 objects.
engine::SceneObject& CreatePopup(GameScreen& screen)
{
    // The list of children stays open here, so that each row can add itself after a comma; the
    // last "]}" closes the list and the popup.
    std::string text = R"({"Popup": "", "title": "Patrol rewards", "children": [{"Gauge": ""})";
    for (int row = 0; row < 8; ++row)
        text += R"(, {"Card": [{"Row": [{"ItemSlotUI": ""}, {"Text": "", "text": "Ranger's tunic"},
                                        {"Price": "", "icon": "Theme:Gold", "text": "1,200"}]}]})";
    engine::SceneObject& popup = engine::Template(text + "]}", "Sample", engine::LoadPartOrTemplate).Instantiate();
    // The layout happens in this frame, which therefore belongs to the measured time.
    screen.clock.RunFrame();
    return popup;
}

// Read, created and laid out, with the theme's parts known from an earlier screen.
void ReadAndCreateAScreen(benchmark::State& state)
{
    const TemporaryDevice device;
    GameScreen screen(device);
    // Destroying each popup keeps later rounds from working among more objects than earlier ones.
    CreatePopup(screen).DestroyNow();
    for (auto _ : state)
        CreatePopup(screen).DestroyNow();
}
BENCHMARK(ReadAndCreateAScreen)->Unit(benchmark::kMillisecond);

// Theme, atlas and font are still to be loaded.
void ReadAndCreateTheFirstScreen(benchmark::State& state)
{
    const TemporaryDevice device;
    std::optional<GameScreen> screen;
    for (auto _ : state) {
        state.PauseTiming();
        // The former screen is destroyed and the new one made while the timer stands still.
        screen.emplace(device);
        state.ResumeTiming();
        CreatePopup(*screen);
    }
}
BENCHMARK(ReadAndCreateTheFirstScreen)->Unit(benchmark::kMillisecond);

void CheckAScreen(benchmark::State& state)
{
    const TemporaryDevice device;
    GameScreen screen(device);
    const engine::SceneObject& popup = CreatePopup(screen);
    for (auto _ : state)
        benchmark::DoNotOptimize(engine::CheckScreen(popup));
}
BENCHMARK(CheckAScreen)->Unit(benchmark::kMillisecond);

}
