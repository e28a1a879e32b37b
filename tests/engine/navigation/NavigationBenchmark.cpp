#include "engine/navigation/Yard.h"

#include <benchmark/benchmark.h>

namespace {

using engine::Vector3;

// 300 monsters ask twice in a step; the goal is 0.6 ms.
void SixHundredPaths(benchmark::State& state)
{
    const engine::Yard yard;
    engine::Yard::Scatter();
    engine::NavigationPath path;
    for (auto _ : state) {
        for (int monster = 0; monster < 600; ++monster) {
            const Vector3 from{static_cast<float>(monster % 20) * 1.9f - 18, 0,
                               static_cast<float>(monster % 300 / 20) * 2.4f - 18};
            benchmark::DoNotOptimize(
                engine::Navigation::FindPath(from, {monster % 2 == 0 ? -5.0f : 5.0f, 0, 19}, yard.small, path));
        }
    }
}
BENCHMARK(SixHundredPaths)->Unit(benchmark::kMillisecond);

void MakeTheMesh(benchmark::State& state)
{
    const engine::Yard yard;
    engine::Yard::Scatter();
    for (auto _ : state) {
        yard.smallGround.SetEndless(false, false);
        Vector3 nearest;
        benchmark::DoNotOptimize(engine::Navigation::TryFindNearest({}, 1, yard.small, nearest));
    }
}
BENCHMARK(MakeTheMesh)->Unit(benchmark::kMillisecond);

}
