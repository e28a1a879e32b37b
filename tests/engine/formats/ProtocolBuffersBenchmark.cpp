#include "engine/formats/ProtocolBuffers.h"

#include <benchmark/benchmark.h>

namespace {

struct Equipment
{
    std::int64_t ItemUID = 0;
    std::int32_t ItemTableID = 0;
    std::uint8_t Grade = 0;
    std::int16_t Level = 0;
    bool IsLock = false;
};
ENGINE_RECORD(Equipment);

struct Stage
{
    std::int32_t StageID = 0;
    std::int32_t PlayCount = 0;
    std::uint8_t BestClearGrade = 0;
    std::int32_t BestClearSec = 0;
    std::int64_t NormalMonsterKill = 0;
};
ENGINE_RECORD(Stage);

struct PlayerState
{
    std::string Name;
    std::vector<Equipment> Equipments;
    std::vector<Stage> Stages;
};
ENGINE_RECORD(PlayerState);

ENGINE_DESCRIBE(Equipment, "Equipment")
{
    ENGINE_MEMBERS(ItemUID, ItemTableID, Grade, Level, IsLock);
}

ENGINE_DESCRIBE(Stage, "Stage")
{
    ENGINE_MEMBERS(StageID, PlayCount, BestClearGrade, BestClearSec, NormalMonsterKill);
}

ENGINE_DESCRIBE(PlayerState, "PlayerState")
{
    ENGINE_MEMBERS(Name, Equipments, Stages);
}

PlayerState MakeState()
{
    PlayerState state;
    state.Name = "Player";
    for (std::int32_t index = 0; index < 300; ++index) {
        state.Equipments.push_back({4'000'000'000 + index, 10100 + index % 60, static_cast<std::uint8_t>(index % 6),
                                    static_cast<std::int16_t>(index % 40), index % 9 == 0});
    }
    for (std::int32_t index = 0; index < 200; ++index)
        state.Stages.push_back({1001 + index, index % 5, 3, 240 + index, 5000 + index});
    return state;
}

void WritePlayerState(benchmark::State& run)
{
    const PlayerState state = MakeState();
    std::int64_t size = 0;
    for (auto _ : run) {
        const std::vector<std::uint8_t> bytes = engine::WriteMessage(state);
        benchmark::DoNotOptimize(bytes.data());
        size += static_cast<std::int64_t>(bytes.size());
    }
    run.SetBytesProcessed(size);
}
BENCHMARK(WritePlayerState);

void ReadPlayerState(benchmark::State& run)
{
    const std::vector<std::uint8_t> bytes = engine::WriteMessage(MakeState());
    for (auto _ : run) {
        PlayerState state = engine::ReadMessage<PlayerState>(bytes);
        benchmark::DoNotOptimize(state);
    }
    run.SetBytesProcessed(static_cast<std::int64_t>(run.iterations() * bytes.size()));
}
BENCHMARK(ReadPlayerState);

}
