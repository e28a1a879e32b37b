/*
 * Times one frame of a large user interface in three states: nothing has changed, a renderer takes
 * the draw list, and one text is replaced before the frame. Each benchmark builds its own ManyRows
 * ahead of the timed loop, so the cost of making 2,200 objects stays out of the result. Inside the
 * loop the manual clock runs the frames one by one.
 */
#include "engine/render/IRenderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/SizeFitter.h"
#include "support/FixedFont.h"
#include "support/ManualClock.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

// Reports that it draws, so that frames hand it their list, but puts nothing on a screen.
// DoNotOptimize keeps the compiler from dropping the read of the items.
class WatchedRenderer : public IRenderer
{
public:
    bool IsDrawing() const override { return true; }
    void Draw(const DrawList& list) override { benchmark::DoNotOptimize(list.Items().data()); }
    Picture Capture() const override { return {}; }
};

// A screen of 200 rows with eight pictures and two texts each, 2,200 objects.
class ManyRows
{
public:
    ManyRows()
    {
        Font::SetDefault(std::make_shared<FixedFont>());
        SceneObject& list = SceneObject::Create("List", &canvas.Object());
        list.AddComponent<VerticalGroup>();
        list.AddComponent<SizeFitter>().SetFits(EAxis::Vertical, true);
        for (int row = 0; row < 200; ++row) {
            SceneObject& line = SceneObject::Create("Row", &list);
            line.AddComponent<HorizontalGroup>();
            for (int part = 0; part < 8; ++part)
                SceneObject::Create("Picture", &line).AddComponent<Image>();
            for (int part = 0; part < 2; ++part) {
                // Overwritten by each text, so it ends as the last one of the last row.
                label = &SceneObject::Create("Text", &line).AddComponent<Label>();
                label->SetText("Some text for this row");
            }
        }
        // Runs the first frame here, outside the timed loops.
        clock.RunFrame();
    }

    ManualClock clock;
    Canvas& canvas = SceneObject::Create("Canvas").AddComponent<Canvas>();
    Label* label = nullptr;
};

void IdleFrame(benchmark::State& state)
{
    ManyRows rows;
    for (auto _ : state)
        rows.clock.RunFrame();
}
BENCHMARK(IdleFrame)->Unit(benchmark::kMicrosecond);

void DrawnFrame(benchmark::State& state)
{
    ManyRows rows;
    IRenderer::SetInstance(std::make_unique<WatchedRenderer>());
    for (auto _ : state)
        rows.clock.RunFrame();
}
BENCHMARK(DrawnFrame)->Unit(benchmark::kMicrosecond);

void FrameWithAnotherText(benchmark::State& state)
{
    ManyRows rows;
    int count = 0;
    for (auto _ : state) {
        // The growing count makes the text differ from the previous one in each pass.
        rows.label->SetText(std::to_string(++count));
        rows.clock.RunFrame();
    }
}
BENCHMARK(FrameWithAnotherText)->Unit(benchmark::kMicrosecond);

}
