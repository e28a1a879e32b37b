/*
 * Measures how long design tables take to read and how long a single row takes to find. The first
 * two benchmarks prepare their files before the timed loop and parse them anew in each iteration.
 * The lookups share a fixture that publishes two large tables and makes its manager the current
 * handler, which the static Find() calls depend on.
 */
#include "engine/Files.h"
#include "engine/Global.h"
#include "gamedesign/manager/DataParserOptimized.h"
#include "gamedesign/manager/GDDMLoadInfoRegister.h"
#include "gamedesign/manager/GameDesignDataManager.h"
#include "gamedesign/manager/TableNames.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/GlobalRuleTable.h"
#include "gamedesign/tables/StringFilterTable.h"
#include "support/Folders.h"
#include "support/game/DesignContent.h"

#include <benchmark/benchmark.h>

#include <optional>
#include <string>

namespace {

using CorvexSDK::DataParserOptimized;

// The goal is 50 ms.
void ReadTheWholeContent(benchmark::State& state)
{
    const DesignContent content;
    const CorvexSDK::TableNames names;
    const std::filesystem::path tables = ContentFolder() / "tables";
    std::vector<std::string> files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(tables)) {
        if (!entry.is_regular_file())
            continue;
        // The path below the folder, without its extension and with forward slashes, serves as the
        // table's name for writing, parsing and finding the row type: "A/B.csv" becomes "A/B".
        files.push_back(entry.path().lexically_relative(tables).replace_extension().generic_string());
        content.WriteTable(files.back(), engine::ReadTextFile(entry.path()));
    }
    content.Publish();
    for (auto _ : state) {
        for (const std::string& file : files)
            benchmark::DoNotOptimize(DataParserOptimized::Parse(file, names.RowTypeOf(file)));
    }
    state.counters["files"] = static_cast<double>(files.size());
}
BENCHMARK(ReadTheWholeContent)->Unit(benchmark::kMillisecond)->UseRealTime();

// Worked off on all cores: the processor time of this thread is a part of what one core would need.
void ReadTenThousandRows(benchmark::State& state)
{
    const TemporaryDevice device;
    // The last three cells contain commas themselves, so they are quoted in the CSV.
    std::string csv = "ID,devName,stageSceneName,starMissionCondition,clearRewardID,gridCount\n";
    for (int id = 0; id < state.range(0); ++id)
        csv += std::to_string(id) + ",Stage,Scene,\"[30,1,7][60,2,8]\",\"[1,2]\",\"(10,20)\"\n";
    const auto& type = engine::RecordOf<DungeonTable>();
    DataParserOptimized::ParseFromBuffer("DungeonTable", csv, type, device.Folder());
    const std::vector<std::uint8_t> file = engine::ReadFile(device.Folder() / "DungeonTableBin.bytes");
    for (auto _ : state)
        benchmark::DoNotOptimize(DataParserOptimized::ParseFromBin(file, type));
    // Counts rows instead of passes, so the rates for 32 and 10000 rows can be compared directly.
    state.SetItemsProcessed(state.iterations() * state.range(0));
}
BENCHMARK(ReadTenThousandRows)->Arg(32)->Arg(10000)->Unit(benchmark::kMillisecond)->UseRealTime();

// The goal is some tens of nanoseconds.
class Lookups : public benchmark::Fixture
{
public:
    void SetUp(const benchmark::State&) override
    {
        std::string numbers = "ID\n";
        std::string texts = "ID,value\n";
        // The numeric IDs are the multiples of 7 from 0 to 69993, so they have gaps and do not
        // equal the row's position.
        for (int id = 0; id < 10000; ++id) {
            numbers += std::to_string(id * 7) + "\n";
            texts += "GLOBAL_RULE_" + std::to_string(id) + ",1\n";
        }
        // The library creates a fixture when its benchmark is registered, so the content waits in
        // an optional until SetUp() runs. A further SetUp() replaces the previous content.
        content.emplace();
        content->WriteTable("StringFilterTable", numbers);
        content->WriteTable("GlobalRuleTable/Rules", texts);
        // A table made of a folder has only the files that this list names, so Rules would not be
        // found without the entry.
        content->Write("builtin/CSV/CsvList.txt", "GlobalRuleTable/,Rules.csv\n");
        content->Publish();
        CorvexSDK::GDDMLoadInfoRegister tables;
        manager.Init(tables);
        CorvexSDK::IGameDesignHandler::Current() = &manager;
    }
    void TearDown(const benchmark::State&) override { engine::ResetGlobals(); }

    std::optional<DesignContent> content;
    CorvexSDK::GameDesignDataManager manager;
};

BENCHMARK_F(Lookups, ByNumber)(benchmark::State& state)
{
    std::int32_t id = 0;
    for (auto _ : state) {
        benchmark::DoNotOptimize(StringFilterTable::Find(id));
        // The step is 7 * 1237 = 8659 and wraps at 7 * 10000, so the ID stays a multiple of 7 and
        // is always present. 1237 shares no factor with 10000, so all 10000 IDs come up before one
        // repeats, in jumps rather than in sequence.
        id = (id + 7 * 1237) % 70000;
    }
}

BENCHMARK_F(Lookups, ByText)(benchmark::State& state)
{
    for (auto _ : state)
        benchmark::DoNotOptimize(GlobalRuleTable::Find("GLOBAL_RULE_777"));
}

}
