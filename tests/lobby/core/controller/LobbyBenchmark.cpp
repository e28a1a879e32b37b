/*
 * Times how long three lobby screens take to open, both in a newly started lobby and after an
 * earlier opening, and what a frame costs when nothing is asked of the lobby. Each Screen pairs
 * the call that opens it with the type to close again, so both opening benchmarks can use the same
 * Open. Starting, settling and closing stay outside the timed part.
 */
#include "engine/assets/Assets.h"
#include "engine/render/Sprite.h"
#include "support/game/SampleLobby.h"

#include <benchmark/benchmark.h>

namespace {

using namespace Tarnwick;
using EUIType = UIManager::EUIType;

struct Screen
{
    EUIType type;
    void (*open)(OutGameManager& lobby);
};

void OpenGrid(OutGameManager& lobby)
{
    const auto gold = std::make_shared<PureItemCurrencyData>();
    gold->CurrencyID = 2;
    gold->Count = 500;
    lobby.ResultRewardList({gold});
}

constexpr Screen Question{EUIType::SelectPopupUI,
                          [](OutGameManager& lobby) { lobby.PopupOkAndNo("Title", "Is that so?", {}, {}, {}); }};
constexpr Screen Grid{EUIType::ItemResultGridUI, OpenGrid};
constexpr Screen Cheats{EUIType::LobbyCheatUI,
                        [](OutGameManager& lobby) { lobby.OpenUI(EUIType::LobbyCheatUI); }}; // the largest

// With the frame that lays it out.
void Open(SampleLobby& lobby, const Screen& screen)
{
    screen.open(*lobby);
    lobby.RunFrames();
}

// To stay under 16 ms.
void FirstOpening(benchmark::State& state, const Screen& screen)
{
    // The optional gives each iteration a lobby of its own, with the teardown of the former one
    // and the new start both inside the paused part.
    std::optional<SampleLobby> lobby;
    for (auto _ : state) {
        state.PauseTiming();
        lobby.reset();
        lobby.emplace().Start();
        engine::Assets::Load<engine::SpriteAtlas>("Theme"); // as the title has done in the game
        lobby->RunFrames(2);
        state.ResumeTiming();
        Open(*lobby, screen);
    }
}

// Under 2 ms.
void LaterOpening(benchmark::State& state, const Screen& screen)
{
    SampleLobby lobby;
    lobby.Start();
    // This opening pays the one-time costs before the loop, so that only repeated openings are
    // timed.
    Open(lobby, screen);
    for (auto _ : state) {
        state.PauseTiming();
        lobby->OnClose(screen.type);
        lobby->OnClose(EUIType::ItemExperienceGuideUI);
        lobby.RunFrames();
        state.ResumeTiming();
        Open(lobby, screen);
    }
}

// Under 0.2 ms, without drawing.
void QuietFrame(benchmark::State& state)
{
    SampleLobby lobby;
    lobby.Start();
    // Two seconds pass first, so that what the start sets going in that time is not counted as
    // quiet.
    lobby.RunSeconds(2);
    for (auto _ : state)
        lobby.RunFrames();
}

BENCHMARK_CAPTURE(FirstOpening, Question, Question)->Iterations(5)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(FirstOpening, Grid, Grid)->Iterations(5)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(FirstOpening, Cheats, Cheats)->Iterations(5)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(LaterOpening, Question, Question)->Iterations(200)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(LaterOpening, Grid, Grid)->Iterations(200)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(LaterOpening, Cheats, Cheats)->Iterations(200)->Unit(benchmark::kMillisecond);
BENCHMARK(QuietFrame)->Iterations(5000)->Unit(benchmark::kMillisecond);

}
