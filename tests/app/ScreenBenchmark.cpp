#include "engine/assets/Theme.h"
#include "engine/scene/SceneObject.h"
#include "support/game/GameScreen.h"

#include <benchmark/benchmark.h>

namespace {

// A popup of some 120 objects: read, created and laid out, with the theme's parts known from an earlier screen.
void ReadAndCreateAScreen(benchmark::State& state)
{
    const TemporaryDevice device;
    GameScreen screen(device);
    std::string text = R"({"Popup": "", "title": "Patrol rewards", "children": [{"Gauge": ""})";
    for (int row = 0; row < 8; ++row)
        text += R"(, {"Card": [{"Row": [{"ItemSlotUI": ""}, {"Text": "", "text": "Ranger's tunic"},
                                        {"Price": "", "icon": "Theme:Gold", "text": "1,200"}]}]})";
    text += "]}";
    const auto create = [&] {
        engine::SceneObject& object = engine::Template(text, "Sample", engine::LoadPartOrTemplate).Instantiate();
        screen.clock.RunFrame();
        object.DestroyNow();
    };
    create();
    for (auto _ : state)
        create();
}
BENCHMARK(ReadAndCreateAScreen)->Unit(benchmark::kMillisecond);

}
