/*
 * Measures how fast one reader decodes the rows of a stage table into fresh records. The file is
 * read and split before the timed loop, so only decoding and the construction of the records
 * count.
 */
#include "engine/Files.h"
#include "engine/formats/Nrbf.h"
#include "support/Folders.h"
#include "support/game/SampleRows.h"

#include <benchmark/benchmark.h>

namespace {

// The goal is 300,000 rows a second on one core.
void ReadStageRows(benchmark::State& state)
{
    const std::vector<std::uint8_t> file = engine::ReadFile(TestDataFolder() / "rows/DungeonTableBin.bytes");
    const auto rows = samples::SplitRows(file);
    const engine::RecordType& type = engine::RecordOf<DungeonTable>();
    for (auto _ : state) {
        // Each pass starts with a new reader that then serves all rows, as when loading one file.
        engine::NrbfReader reader;
        for (const auto row : rows) {
            DungeonTable record;
            reader.Read(row, type, &record);
            // Without this the compiler could drop work whose result nobody uses.
            benchmark::DoNotOptimize(record);
        }
    }
    state.SetItemsProcessed(static_cast<std::int64_t>(state.iterations() * rows.size()));
}
BENCHMARK(ReadStageRows);

}
