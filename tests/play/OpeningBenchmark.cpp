#include "master/GameMaster.h"
#include "support/game/TouredGame.h"

#include <benchmark/benchmark.h>

#include <thread>

// How long each screen takes from the press that opens it until it stands there, with the whole program around it. The
// column CPU counts: this thread's time, without that of the server.

namespace {

void Open(TouredGame& game, engine::Button& button, const Stop& stop)
{
    button.Clicked().Raise();
    game.clock.RunFrame();
    while (game.Master().IsBusy() || !PlayedGame::IsOpen(stop.screen)) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1)); // for the answer
        game.clock.RunFrame();
    }
}

// Under 10 ms.
void FirstOpening(benchmark::State& state, const Stop& stop)
{
    std::optional<TemporaryDevice> device;
    std::optional<TouredGame> game;
    for (auto _ : state) {
        state.PauseTiming();
        game.reset();
        game.emplace(device.emplace()).StartInLobby();
        const engine::Ref<engine::Button> button = game->Approach(stop);
        state.ResumeTiming();
        Open(*game, *button, stop);
    }
}

// Under 2 ms.
void LaterOpening(benchmark::State& state, const Stop& stop)
{
    const TemporaryDevice device;
    TouredGame game(device);
    game.StartInLobby();
    game.GoTo(stop);
    for (auto _ : state) {
        state.PauseTiming();
        game.Pass(3); // the button of the notices takes that pause
        const engine::Ref<engine::Button> button = game.Approach(stop);
        state.ResumeTiming();
        Open(game, *button, stop);
    }
}

const bool IsRegistered = [] {
    for (const auto& [kind, run, count] :
         {std::tuple("FirstOpening/", &FirstOpening, 3), {"LaterOpening/", &LaterOpening, 20}}) {
        for (const Stop& stop : TouredGame::Stops()) {
            const std::string name = kind + engine::EnumerationText(stop.screen);
            benchmark::RegisterBenchmark(name.c_str(), *run, stop)->Iterations(count)->Unit(benchmark::kMillisecond);
        }
    }
    return true;
}();

}
