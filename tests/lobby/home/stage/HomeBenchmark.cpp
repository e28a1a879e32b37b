#include "engine/assets/Assets.h"
#include "engine/render/Sprite.h"
#include "support/game/SampleLobby.h"

#include <benchmark/benchmark.h>

namespace {

using namespace Tarnwick;
using EUIType = UIManager::EUIType;

constexpr int PiecesOfEquipment = 300;
constexpr int Stages = 200;

// The home screen of a player with much equipment and many stages, all of them cleared, whose stamina grows back, while
// every event runs.
void StartRich(SampleLobby& lobby)
{
    constexpr int ShippedChapters[] = {3, 3, 3, 3, 5, 4};
    constexpr int StagesPerChapter = 5;
    const auto clear = [&lobby](int group, int step) {
        lobby.notices.mainStageData[{group, step}] = {group, step, 1, 1, 3, 3, engine::TimeSpan::FromSeconds(95)};
    };
    int shipped = 0;
    for (int chapter = 0; chapter < std::ssize(ShippedChapters); ++chapter) {
        for (int step = 1; step <= ShippedChapters[chapter]; ++step, ++shipped)
            clear(chapter + 1, step);
    }
    lobby.content.TakeShippedTable("DungeonTable");
    for (int index = 0; index < Stages - shipped; ++index) {
        const int group = 1 + static_cast<int>(std::size(ShippedChapters)) + index / StagesPerChapter;
        const int step = 1 + index % StagesPerChapter;
        lobby.content.AddRowLike("DungeonTable", 0,
                                 {{"ID", std::to_string(10000 + group * 100 + step)},
                                  {"groupLevel", std::to_string(group)},
                                  {"stepLevel", std::to_string(step)}});
        clear(group, step);
    }
    // None is better than the one that is worn, so that the search of the tab's red dot goes through them all.
    for (EquipmentUid uid = 2; uid <= PiecesOfEquipment; ++uid)
        (lobby.notices.equips[uid] = UserItemEquipData(lobby.notices.equips.at(1))).UID = uid;
    const engine::DateTime end = engine::Clock::UtcNow().AddDays(7);
    for (const std::int32_t eventID : {1, 20001, 20002, 20006, 20008, 20009, 20011, 20012, 20013})
        lobby.notices.eventData[eventID] = {.eventID = eventID, .closeTime = end, .endTime = end, .expireTime = end};
    lobby.notices.accountExp = 1'000'000;
    lobby.notices.staminaState.LastValue = 0;
    lobby.notices.staminaState.LastTime = engine::Clock::UtcNow();
    lobby.Start();
    engine::Assets::Load<engine::SpriteAtlas>("Theme");
    lobby.RunSeconds(2);
}

// With the frame that lays it out.
void Open(SampleLobby& lobby, EUIType screen)
{
    lobby->OpenUI(screen);
    lobby.RunFrames();
}

// To stay under 16 ms.
void FirstOpening(benchmark::State& state, EUIType screen)
{
    std::optional<SampleLobby> lobby;
    for (auto _ : state) {
        state.PauseTiming();
        lobby.reset();
        StartRich(lobby.emplace());
        state.ResumeTiming();
        Open(*lobby, screen);
    }
}

// Under 2 ms. The home screen opens both bars with it.
void LaterOpening(benchmark::State& state, EUIType screen)
{
    SampleLobby lobby;
    StartRich(lobby);
    Open(lobby, screen);
    for (auto _ : state) {
        state.PauseTiming();
        lobby->CloseUI(screen);
        lobby.RunFrames();
        state.ResumeTiming();
        Open(lobby, screen);
    }
}

// Under 0.2 ms, without drawing.
void QuietFrame(benchmark::State& state)
{
    SampleLobby lobby;
    StartRich(lobby);
    for (auto _ : state)
        lobby.RunFrames();
}

// What the notices of one answer make the home screen and its bars do; under 2 ms, as an opening.
void Refresh(benchmark::State& state)
{
    SampleLobby lobby;
    StartRich(lobby);
    for (auto _ : state) {
        lobby->UpdateCurrency();
        lobby->UpdateStamina();
        lobby->UpdateQuestUI();
        lobby.RunFrames();
    }
}

constexpr auto Milliseconds = benchmark::kMillisecond;

BENCHMARK_CAPTURE(FirstOpening, Stamina, EUIType::StaminaChargePopupUI)->Iterations(5)->Unit(Milliseconds);
BENCHMARK_CAPTURE(FirstOpening, StageSelect, EUIType::StageSelectUI)->Iterations(5)->Unit(Milliseconds);
BENCHMARK_CAPTURE(FirstOpening, Stars, EUIType::MainStageStarRewardPopupUI)->Iterations(5)->Unit(Milliseconds);
BENCHMARK_CAPTURE(LaterOpening, Home, EUIType::LobbyStageUI)->Iterations(200)->Unit(Milliseconds);
BENCHMARK_CAPTURE(LaterOpening, Stamina, EUIType::StaminaChargePopupUI)->Iterations(200)->Unit(Milliseconds);
BENCHMARK_CAPTURE(LaterOpening, StageSelect, EUIType::StageSelectUI)->Iterations(200)->Unit(Milliseconds);
BENCHMARK_CAPTURE(LaterOpening, Stars, EUIType::MainStageStarRewardPopupUI)->Iterations(200)->Unit(Milliseconds);
BENCHMARK(QuietFrame)->Iterations(5000)->Unit(Milliseconds);
BENCHMARK(Refresh)->Iterations(200)->Unit(Milliseconds);

}
