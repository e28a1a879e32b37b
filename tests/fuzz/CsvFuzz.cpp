/*
 * Splits the bytes into CSV rows and reads each one as a record under the headings of the first.
 * Then the cells must survive joining and splitting, and the record must be writable. Problems in
 * cells are ignored, and an Error ends only the work on its own row.
 */
#include "engine/DateTime.h"
#include "engine/Error.h"
#include "engine/Math.h"
#include "engine/formats/Csv.h"
#include "engine/text/Decimal.h"

#include <cstdlib>

namespace {

ENGINE_ENUM(ESide, std::int8_t, "Fuzz.ESide", Left, Right);

struct Pair
{
    std::int32_t count = 0;
    std::string name;
};
ENGINE_RECORD(Pair);

struct Row
{
    std::string ID;
    float weight = 0;
    bool isOpen = false;
    ESide side = ESide::Left;
    engine::DateTime time;
    engine::TimeSpan length;
    engine::Decimal price;
    engine::Vector3 place;
    engine::Color colour;
    std::vector<Pair> pairs;
    std::vector<std::uint8_t> bytes;
    std::optional<std::int64_t> large;
};
ENGINE_RECORD(Row);

ENGINE_DESCRIBE(Pair, "Pair")
{
    ENGINE_MEMBERS(count, name);
}

ENGINE_DESCRIBE(Row, "Row")
{
    ENGINE_MEMBERS(ID, weight, isOpen, side, time, length, price, place, colour, pairs, bytes, large);
}

}

// Cells that can be joined must split again into themselves.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    const std::vector<engine::CsvRow> rows = engine::SplitCsv({reinterpret_cast<const char*>(data), size});
    for (engine::CsvRow cells : rows) {
        Row row;
        engine::ReadCsvRecord(rows.front(), cells, engine::RecordOf<Row>(), &row, [](const engine::CsvProblem&) {});
        try {
            while (cells.back().empty())
                cells.pop_back();
            // The heading in front makes the joined cells row 1. Should that row be missing, at
            // throws std::out_of_range, which is not caught here and ends the run too.
            if (engine::SplitCsv("ID\n" + engine::JoinCsvLine(cells)).at(1) != cells)
                std::abort();
            // The result is not compared; writing only has to succeed or throw an Error.
            cells = engine::WriteCsvRecord(engine::RecordOf<Row>(), &row);
        } catch (const engine::Error&) {
            continue;
        }
    }
    return 0;
}
