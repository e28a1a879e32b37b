/*
 * Measures the cost of a frame in a large scene and that of making and destroying objects from a
 * template. Both build their scene or template before the timed loop and drive the engine with a
 * manual clock, so that only the repeated work is counted.
 */
#include "engine/scene/ComponentRegister.h"
#include "engine/scene/SceneManager.h"
#include "support/ManualClock.h"

#include <benchmark/benchmark.h>

#include <limits>

using namespace engine;

namespace {

class Mover : public Component
{
public:
    std::string name;
    Ref<Transform> target;

private:
    void OnUpdate() override { GetTransform().SetLocalPosition({static_cast<float>(Time::Now()), 0, 0}); }
};
// Gives the type the name and members by which the template below can fill it from JSON.
ENGINE_RECORD(Mover);
ENGINE_DESCRIBE(Mover, "Mover")
{
    record.Base<Component>();
    ENGINE_MEMBERS(name, target);
}

Task<> WaitForever()
{
    // An endless wait, so the tasks are still pending in every measured frame.
    co_await Seconds(std::numeric_limits<double>::infinity());
}

// 10,000 objects in groups of ten, 1,000 of them moving, and 1,000 waiting tasks.
void Frame(benchmark::State& state)
{
    ManualClock clock;
    for (int group = 0; group < 1000; ++group) {
        SceneObject& parent = SceneObject::Create("Group");
        parent.AddComponent<Mover>();
        for (int child = 0; child < 9; ++child)
            SceneObject::Create("Child", &parent);
        WaitForever().Forget();
    }
    // The first frame also starts the new components, which must not be counted.
    clock.RunFrame();
    for (auto _ : state)
        clock.RunFrame();
}
BENCHMARK(Frame)->Unit(benchmark::kMicrosecond);

// A template of 50 objects with a component each, made and destroyed.
void Instantiate(benchmark::State& state)
{
    ManualClock clock;
    // The template names its component by text, so the type has to be registered before.
    ComponentRegister::Add<Mover>();
    std::string children;
    for (int child = 0; child < 49; ++child) {
        // A comma before every child but the first keeps the JSON list valid.
        children += child == 0 ? "" : ",";
        children += R"({"name": "Child", "components": [{"Mover": {"name": "x", "target": "Child"}}]})";
    }
    const Template authored(R"({"children": [)" + children + "]}", "Fifty");
    for (auto _ : state) {
        // Destroyed at once, so the scene does not grow from one round to the next.
        authored.Instantiate().DestroyNow();
        clock.RunFrame();
    }
}
BENCHMARK(Instantiate)->Unit(benchmark::kMicrosecond);

}
