#include "battle/flow/CrowdedBattle.h"
#include "engine/physics/BulletCrowd.h"
#include "support/game/battle/ShippedBattle.h"

#include <benchmark/benchmark.h>
#include <malloc.h>

#include <ctime>

namespace {

using benchmark::Counter;

constexpr int MeasuredSteps = 1200;

int ShotsAmong(int monsters)
{
    return monsters * 5 / 3;
}

double ProcessorMicroseconds()
{
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e6 + static_cast<double>(time.tv_nsec) / 1e3;
}

// Whole steps without drawing. "rules" is the microseconds of the logic's part: no clocks, physics, effects or firing.
void MeasureSteps(benchmark::State& state, int monsters, int shots)
{
    CrowdedBattle crowd(monsters, shots);
    double rules = 0;
    const auto begins = crowd.battle.Hud().stepBegins.Subscribe([&] { rules -= ProcessorMicroseconds(); });
    const auto ends = crowd.battle.Hud().stepEnds.Subscribe([&] { rules += ProcessorMicroseconds(); });
    crowd.hits = 0;
    for (auto _ : state)
        crowd.FireAndStep();
    state.counters["rules"] = Counter(rules, Counter::kAvgIterations);
    state.counters["hits"] = Counter(crowd.hits, Counter::kAvgIterations);
    state.counters["shots"] = static_cast<double>(crowd.battle.Logic().ProjectileList.size());
}

void Step(benchmark::State& state)
{
    const int monsters = static_cast<int>(state.range(0));
    MeasureSteps(state, monsters, ShotsAmong(monsters));
}
BENCHMARK(Step)->Arg(100)->Arg(300)->Arg(1000)->Iterations(MeasuredSteps)->Unit(benchmark::kMicrosecond);

void StepWithoutShots(benchmark::State& state)
{
    MeasureSteps(state, static_cast<int>(state.range(0)), 0);
}
BENCHMARK(StepWithoutShots)->Arg(300)->Iterations(MeasuredSteps)->Unit(benchmark::kMicrosecond);

// The same crowd, and queries where the battle's shots are in one of its steps.
void BulletAlone(benchmark::State& state)
{
    const int monsters = static_cast<int>(state.range(0));
    const CrowdedBattle ours(monsters, ShotsAmong(monsters));
    std::vector<engine::Vector3> shots;
    for (const ProjectileBase* shot : ours.battle.Logic().ProjectileList)
        shots.push_back(shot->Position() - ours.battle.Player().MC().Position());
    BulletCrowd crowd(monsters);
    for (int settling = 0; settling < 200; ++settling)
        crowd.Step({}, 0);
    for (auto _ : state)
        benchmark::DoNotOptimize(crowd.Step(shots, CrowdedBattle::ShotRadius));
}
BENCHMARK(BulletAlone)->Arg(300)->Unit(benchmark::kMicrosecond);

// The first of the program's stages as the first battle of a process, until its hero is there.
void LoadStage(benchmark::State& state)
{
    ShippedBattle battle;
    for (auto _ : state) {
        state.PauseTiming();
        battle.RestartProcess();
        battle.StartLobby();
        battle.Leave();
        state.ResumeTiming();
        battle.Begin({});
        battle.RunUntil([&] { return battle.Logic().FindPlayer() != nullptr; });
    }
}
BENCHMARK(LoadStage)->Iterations(5)->Unit(benchmark::kMillisecond);

// The same stage with five seeds in turn in one process. "growth" is the bytes of the heap that are in use after the
// last battle, less those after the fifth. It includes what malloc keeps for re-use, unless
// GLIBC_TUNABLES=glibc.malloc.tcache_count=0 is set.
void Battles(benchmark::State& state)
{
    ShippedBattle battle;
    int played = 0;
    std::size_t afterFive = 0;
    for (auto _ : state) {
        battle.Play({.seed = played++ % 5 + 1});
        battle.master.reports.clear();
        if (played == 5)
            afterFive = mallinfo2().uordblks;
    }
    const auto atEnd = static_cast<double>(mallinfo2().uordblks);
    state.counters["heap"] = atEnd;
    state.counters["growth"] = atEnd - static_cast<double>(afterFive);
}
BENCHMARK(Battles)->Iterations(50)->Unit(benchmark::kMillisecond);

}
