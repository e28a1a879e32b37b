/*
 * Times single frames of a crowded scene, once with a renderer that only receives the draw list
 * and once with a window open. Both benchmarks hand their clock to one shared loop, which fills
 * the crowd, runs three frames before measuring and then times one frame per iteration.
 */
#include "engine/render/IRenderer.h"
#include "engine/render/Window.h"
#include "support/ManualClock.h"
#include "support/WindowSystem.h"
#include "support/game/Crowd.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

class ListsOnly final : public IRenderer
{
public:
    bool IsDrawing() const override { return true; }
    // Nothing is drawn from the list here, so without this barrier the compiler could treat it as
    // unused.
    void Draw(const DrawList& list) override { benchmark::DoNotOptimize(list.Items().data()); }
    Picture Capture() const override { return {}; }
};

// The argument is the number of monsters; 500 shots fly among them.
void RunFrames(benchmark::State& state, ManualClock& clock, bool moves)
{
    Crowd crowd;
    crowd.Fill(static_cast<int>(state.range(0)), 500);
    clock.RunFrames(3);
    for (auto _ : state) {
        // Stirring the crowd is not part of the frame, so the timer stands still meanwhile.
        state.PauseTiming();
        if (moves)
            crowd.Stir();
        state.ResumeTiming();
        clock.RunFrame();
    }
}

void MakeTheList(benchmark::State& state)
{
    ManualClock clock;
    IRenderer::SetInstance(std::make_unique<ListsOnly>());
    RunFrames(state, clock, true);
}
BENCHMARK(MakeTheList)->Arg(30)->Arg(300)->Unit(benchmark::kMillisecond);

// Without a graphics card; the processor time is that of all threads.
void DrawInAWindow(benchmark::State& state, bool moves)
{
    ManualClock clock;
    const WindowSystem system;
    Window::Open("Crowd", {720, 1280});
    RunFrames(state, clock, moves);
}
BENCHMARK_CAPTURE(DrawInAWindow, Moving, true)
    ->Arg(30)
    ->Arg(300)
    ->MeasureProcessCPUTime()
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(DrawInAWindow, Still, false)->Arg(300)->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);

}
