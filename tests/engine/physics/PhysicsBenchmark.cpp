/*
 * Times one physics step together with the overlap queries of many shots, for the engine and for
 * Bullet. Both benchmarks hand Measure a step that returns its number of hits; Measure first runs
 * it untimed until the crowd has settled and then times it. The hits for each iteration are
 * reported as a counter, which shows whether the runs being compared found similar amounts.
 */
#include "engine/physics/Arena.h"
#include "engine/physics/BulletCrowd.h"

#include <benchmark/benchmark.h>

using namespace engine;

// One step of N monsters that crowd round the hero, and the overlap queries of 5/3 N shots among them.

namespace {

constexpr int SettlingSteps = 200;
constexpr float HalfWidth = 25;
constexpr float ShotRadius = 0.3f;

std::vector<Vector3> ShotsAmong(int monsters)
{
    std::vector<Vector3> shots;
    // Multiplies before dividing: 100 monsters give 500 / 3 = 166 shots, where 5 / 3 alone would
    // round to 1.
    for (int shot = 0; shot < monsters * 5 / 3; ++shot)
        shots.push_back(Arena::OnSpiral(shot, 0.4f).WithY(1));
    return shots;
}

// The step answers how many hits it found.
template <class Step>
void Measure(benchmark::State& state, Step step)
{
    for (int settling = 0; settling < SettlingSteps; ++settling)
        step();
    std::size_t hits = 0;
    for (auto _ : state)
        hits += step();
    state.counters["hits"] = benchmark::Counter(static_cast<double>(hits), benchmark::Counter::kAvgIterations);
}

float ClosestCentres(const Crowd& crowd)
{
    // Stays infinite when the crowd has fewer than two monsters.
    float closest = INFINITY;
    for (const RigidBody* first : crowd.monsters) {
        for (const RigidBody* second : crowd.monsters) {
            if (first != second)
                closest =
                    std::min(closest, Distance(first->GetTransform().Position(), second->GetTransform().Position()));
        }
    }
    return closest;
}

// A crowd that presses gets denser as it grows. One that sways to and fro keeps its density.
void Ours(benchmark::State& state, bool presses)
{
    const int count = static_cast<int>(state.range(0));
    // Has to come before the crowd, whose objects look up the layers that it loads.
    const Arena arena;
    const Crowd crowd(count, HalfWidth);
    const std::vector<Vector3> shots = ShotsAmong(count);
    const std::uint32_t mask = Layers::Mask("MonsterHit");
    // Holds the colliders of one query, so a shot counts 50 hits at most.
    std::array<Collider*, 50> room;
    float side = 1000;
    Measure(state, [&] {
        // Changes sign at each step, so the goal is at x = -1000 first and 1000 next. It is so far
        // away that the monsters walk almost in parallel and do not close up.
        side = -side;
        crowd.WalkTowards({presses ? 0 : side, 0, 0});
        arena.Step();
        std::size_t hits = 0;
        for (const Vector3 shot : shots)
            hits += Physics::OverlapSphere(shot, ShotRadius, mask, room).size();
        return hits;
    });
    // Compares each monster with each other one, which is slow, but runs after the timed loop has
    // ended.
    state.counters["closest"] = ClosestCentres(crowd);
}
BENCHMARK_CAPTURE(Ours, Pressing, true)->Arg(100)->Arg(300)->Arg(1000)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Ours, Swaying, false)->Arg(100)->Arg(300)->Arg(1000)->Unit(benchmark::kMicrosecond);

void Bullet(benchmark::State& state)
{
    const int count = static_cast<int>(state.range(0));
    BulletCrowd crowd(count);
    const std::vector<Vector3> shots = ShotsAmong(count);
    Measure(state, [&] { return crowd.Step(shots, ShotRadius); });
}
BENCHMARK(Bullet)->Arg(300)->Unit(benchmark::kMicrosecond);

}
