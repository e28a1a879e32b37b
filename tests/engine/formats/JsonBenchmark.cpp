/*
 * Measures how fast lists of polymorphic records are read from JSON and written to it.
 * MakeTimelines builds the same data for both benchmarks: timelines that own their events through
 * base class pointers. The descriptions tie the event classes together, and the type hints in the
 * text let the reader create the right one. Both benchmarks report their throughput in bytes of
 * JSON text, so their figures can be compared.
 */
#include "engine/Math.h"
#include "engine/formats/Json.h"

#include <benchmark/benchmark.h>

#include <random>

// Timelines of the shape that the game loads: records of a hundred classes in lists, told apart by type hints.
namespace {

struct TimelineEvent
{
    // Timeline deletes its events through pointers to this base, which needs a virtual destructor.
    virtual ~TimelineEvent() = default;
    float time = 0;
    bool disable = false;
    std::int32_t sortIndex = -1;
    std::string skillKey;
    std::uint8_t levelMin = 0;
    std::uint8_t levelMax = 5;
};
ENGINE_RECORD(TimelineEvent);

struct TimelineEffect : TimelineEvent
{
    float duration = 0;
    std::string templateName;
    std::int32_t boneType = 0;
    std::string realBoneName;
    std::int32_t attachType = 0;
    engine::Vector3 positionOffset;
    engine::Vector3 rotationOffset;
    float scale = 1;
};
ENGINE_RECORD(TimelineEffect);

struct TimelineSound : TimelineEvent
{
    float duration = 0;
    std::vector<std::string> audioClipName;
    std::int32_t repeatCount = 0;
};
ENGINE_RECORD(TimelineSound);

struct Timeline
{
    std::string ID;
    std::string animationName;
    float duration = 0;
    std::vector<std::unique_ptr<TimelineEvent>> eventDataArray;
};
ENGINE_RECORD(Timeline);

ENGINE_DESCRIBE(TimelineEvent, "Benchmark.Action.TimelineEvent")
{
    // Names the classes that may stand where a TimelineEvent is expected; each of them names this
    // one as its base in turn.
    record.Derived<TimelineEffect, TimelineSound>();
    ENGINE_MEMBERS(time, disable, sortIndex, skillKey, levelMin, levelMax);
}

ENGINE_DESCRIBE(TimelineEffect, "Benchmark.Action.TimelineEffect")
{
    record.Base<TimelineEvent>();
    ENGINE_MEMBERS(duration, templateName, boneType, realBoneName, attachType, positionOffset, rotationOffset, scale);
}

ENGINE_DESCRIBE(TimelineSound, "Benchmark.Action.TimelineSound")
{
    record.Base<TimelineEvent>();
    ENGINE_MEMBERS(duration, audioClipName, repeatCount);
}

ENGINE_DESCRIBE(Timeline, "Benchmark.Action.Timeline")
{
    ENGINE_MEMBERS(ID, animationName, duration, eventDataArray);
}

std::vector<Timeline> MakeTimelines(int count)
{
    // The fixed seed gives the same numbers in every run, so timings from different runs measure
    // the same text.
    std::mt19937 random(1);
    // The limit must be above zero, as it is the divisor. The remainder is used because the
    // results of the standard distributions differ between libraries, while those of mt19937 do
    // not.
    const auto number = [&random](int limit) { return static_cast<int>(random() % static_cast<unsigned>(limit)); };
    // Thousandths from 0 to 99.999, so the numbers have a few decimals to parse.
    const auto real = [&number] { return static_cast<float>(number(100000)) / 1000; };
    std::vector<Timeline> timelines;
    for (int index = 0; index < count; ++index) {
        Timeline& timeline = timelines.emplace_back();
        timeline.ID = "MonsterKnight_Skill" + std::to_string(index);
        timeline.animationName = "Skill_" + std::to_string(number(40));
        timeline.duration = real();
        for (int event = 0; event < 8; ++event) {
            // Events 3 and 7 are sounds and the other six are effects, so the reader has to switch
            // classes within a list.
            if (event % 4 == 3) {
                auto sound = std::make_unique<TimelineSound>();
                sound->time = real();
                sound->audioClipName = {"Sword_Swing_" + std::to_string(number(9)), "Sword_Hit"};
                timeline.eventDataArray.push_back(std::move(sound));
            } else {
                auto effect = std::make_unique<TimelineEffect>();
                effect->time = real();
                effect->duration = real();
                effect->templateName = "FX_Knight_Skill_Slash_" + std::to_string(number(90));
                // Braces evaluate their values from left to right, which keeps the order of the
                // random draws fixed.
                effect->positionOffset = {real(), -real(), 0};
                effect->rotationOffset = {0, real(), 0};
                timeline.eventDataArray.push_back(std::move(effect));
            }
        }
    }
    return timelines;
}

void ReadTimelines(benchmark::State& state)
{
    // Prepared outside the loop, so building and writing the 3000 timelines does not count towards
    // the reading time.
    const std::string text = engine::WriteJson(MakeTimelines(3000), engine::ETypeHints::On);
    for (auto _ : state)
        benchmark::DoNotOptimize(engine::ReadJson<std::vector<Timeline>>(text, engine::ETypeHints::On));
    state.SetBytesProcessed(state.iterations() * static_cast<std::int64_t>(text.size()));
    state.counters["MB"] = static_cast<double>(text.size()) / 1e6;
}
BENCHMARK(ReadTimelines)->Unit(benchmark::kMillisecond);

void WriteTimelines(benchmark::State& state)
{
    const std::vector<Timeline> timelines = MakeTimelines(3000);
    std::size_t size = 0;
    // Each pass writes the same timelines, so the size of the last text stands for all of them
    // when the total is computed.
    for (auto _ : state)
        size = engine::WriteJson(timelines, engine::ETypeHints::On).size();
    state.SetBytesProcessed(state.iterations() * static_cast<std::int64_t>(size));
}
BENCHMARK(WriteTimelines)->Unit(benchmark::kMillisecond);

}
