/*
 * Times a frame of a scrolling ListView, once with 50 entries and once with 10,000, to show
 * whether the length of the list matters. The handlers for sizes and fills are subscribed before
 * SetCount, which needs their answers.
 */
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiComponents.h"
#include "engine/ui/lists/ListView.h"
#include "support/FixedFont.h"
#include "support/ManualClock.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

// A frame in which a list as large as the screen moves by one row, back and forth over its last fifty.
void ScrolledFrame(benchmark::State& state)
{
    ManualClock clock;
    RegisterUiComponents();
    Font::SetDefault(std::make_shared<FixedFont>());
    SceneObject& screen = SceneObject::Create("Screen");
    screen.AddComponent<Canvas>();
    auto& list = SceneObject::Create("List", &screen).AddComponent<ListView>();
    list.GetRect().StretchOverParent();
    list.SetRows(std::make_shared<const Template>(R"({"components": [{"engine.HorizontalGroup": {}}], "children": [
        {"components": [{"engine.Image": {}}]}, {"components": [{"engine.Label": {}}]}]})",
                                                  "Row"));
    const Subscription sizes = list.SizesAsked().Subscribe([&list](EListChange, int first, int count) {
        for (int line = first; line < first + count; ++line)
            list.Resize(line, line % 2 == 0 ? 80 : 120);
    });
    // With the remainder, both lengths show the same texts: entry 9,951 reads 1, as entry 1 does.
    const Subscription fills = list.Filled().Subscribe(
        [](ListHolder& row) { row.Root().GetComponentInChildren<Label>()->SetText(std::to_string(row.Entry() % 50)); });
    const auto count = static_cast<std::int32_t>(state.range());
    list.SetCount(count);
    int frame = 0;
    for (auto _ : state) {
        // The aim swings between count - 49 and count - 15 in single steps. With 50 entries, frame
        // 1 gives 34, frame 34 gives 1, and frame 68 gives 35.
        list.ScrollTo(count - 49 + std::abs(++frame % 68 - 34));
        clock.RunFrame();
    }
}
BENCHMARK(ScrolledFrame)->Arg(50)->Arg(10'000)->Unit(benchmark::kMicrosecond);

}
