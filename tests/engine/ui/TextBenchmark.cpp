/*
 * Measures the time that text costs when it is new to the engine, once for breaking it into lines
 * with their glyphs and once for the first use of a script. Both start from reset globals and a
 * real font.
 */
#include "engine/Global.h"
#include "engine/assets/Assets.h"
#include "engine/ui/TextLines.h"
#include "support/SampleAssets.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

// What a label does with a text that no label has shown yet.
void NewText(benchmark::State& state, const std::string& text)
{
    ResetGlobals();
    const TemporaryDevice device;
    const std::shared_ptr<const Font> font = LoadRealFont(device);
    int count = 0;
    for (auto _ : state) {
        // The growing number makes every text a new one, so no result kept from an earlier pass
        // can shorten the work.
        std::string counted = text + std::to_string(++count);
        TextLines lines({{std::move(counted)}}, *font, 28);
        for (const TextLine& line : lines.Lines(300)) {
            for (const TextPiece& piece : line.pieces)
                benchmark::DoNotOptimize(font->Glyphs(piece.text, false).data());
        }
    }
}
BENCHMARK_CAPTURE(NewText, English, "Choose the language of the game. It changes at once.");
BENCHMARK_CAPTURE(NewText, Hindi, "खेल की भाषा चुनें। यह तुरंत बदल जाती है और बनी रहती है।");
// Japanese is written without spaces, so its lines cannot be broken between words alone.
BENCHMARK_CAPTURE(NewText, Japanese, "ゲームで使う言語を選んでください。「すぐに」切り替わります。");

// The first text of a script reads its face, and those listed before it.
void FirstText(benchmark::State& state, const std::string& text)
{
    ResetGlobals();
    const TemporaryDevice device;
    LoadRealFont(device);
    for (auto _ : state) {
        // Resetting and loading the font are kept out of the measured time. The reset also forces
        // the device to be put to use again before the load.
        state.PauseTiming();
        ResetGlobals();
        device.Use();
        const auto font = Assets::Load<Font>("Fonts/Round");
        state.ResumeTiming();
        benchmark::DoNotOptimize(font->Width(text, 28, false));
    }
}
BENCHMARK_CAPTURE(FirstText, Hindi, "खेल")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(FirstText, Chinese, "游戏")->Unit(benchmark::kMicrosecond);

}
