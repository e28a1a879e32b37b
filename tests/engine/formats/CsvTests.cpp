/*
 * Runs the CSV code in both directions: text is split into cells, single cells are read into
 * members, and a whole record is written and read back. The macros describe Reward and Row to the
 * engine, and the reader finds its members through that description. ReadRow hands the reader one
 * column with one cell and gathers what it refuses as "member:cell", so a test can check both the
 * resulting value and the report.
 */
#include "engine/DateTime.h"
#include "engine/Error.h"
#include "engine/Math.h"
#include "engine/formats/Csv.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace {

using testing::ElementsAre;

ENGINE_ENUM(EStep, std::uint8_t, "Test.EStep", None = 0, Run, Jump = 4);

struct Reward
{
    std::int32_t item = 0;
    std::string label;
};
ENGINE_RECORD(Reward);

struct Row
{
    std::int32_t ID = 0;
    std::string title;
    bool isOpen = false;
    float maxHp = 0;
    EStep step = EStep::None;
    engine::DateTime start;
    engine::TimeSpan length;
    engine::Vector2 size;
    // Not zero, so that a test can tell a component that was set to 0 from one that was left
    // alone.
    engine::Vector3 place{7, 7, 7};
    engine::Color colour;
    Reward first;
    std::vector<Reward> rewards;
    std::vector<std::int16_t> counts;
    std::vector<std::string> names;
};
ENGINE_RECORD(Row);

ENGINE_DESCRIBE(Reward, "Test.Reward")
{
    ENGINE_MEMBERS(item, label);
}

ENGINE_DESCRIBE(Row, "Test.Row")
{
    ENGINE_MEMBERS(ID, title, isOpen, maxHp, step, start, length, size, place, colour, first, rewards, counts, names);
}

Row ReadRow(const std::string& column, const std::string& cell, std::vector<std::string>& problems)
{
    Row row;
    // If the 7 is still there after the read, the cell did not touch the list.
    row.counts = {7};
    const std::string header[] = {column};
    const std::string cells[] = {cell};
    engine::ReadCsvRecord(header, cells, engine::RecordOf<Row>(), &row, [&](const engine::CsvProblem& problem) {
        problems.push_back(std::string(problem.member) + ":" + std::string(problem.cell));
    });
    return row;
}

TEST(Csv, LinesSplitIntoCells)
{
    // A bare comma at the end opens no further cell, but a quoted empty text there does. Doubled
    // quotes stay doubled at this stage. A quote that is never closed counts as plain text, and so
    // does one inside a cell that began without it.
    const struct
    {
        std::string_view line;
        std::vector<std::string_view> cells;
    } cases[] = {
        {"a,,b", {"a", "", "b"}},
        {"a,", {"a"}},
        {"a\r", {"a", ""}},
        {",\r", {"", ""}},
        {R"("x,y",1)", {"x,y", "1"}},
        {R"("say ""hi""",1)", {R"(say ""hi"")", "1"}},
        {R"("",1)", {"", "1"}},
        {R"(a,"")", {"a", ""}},
        {R"("open,1)", {R"("open)", "1"}},
        {R"(a"b",1)", {R"(a"b")", "1"}},
        {"", {}},
    };
    for (const auto& [line, cells] : cases)
        EXPECT_EQ(engine::SplitCsvLine(line), cells) << line;

    // SplitCsv drops the byte order mark and the rows whose first cell is empty, such as ",note",
    // and turns doubled quotes into single ones. The header's empty third cell comes from the
    // carriage return, as with "a\r" above.
    EXPECT_THAT(engine::SplitCsv("\xEF\xBB\xBFID,Name\r\n\r\n,note\r\n1,\"a \"\"b\"\"\"\n\n"),
                ElementsAre(ElementsAre("ID", "Name", ""), ElementsAre("1", "a \"b\"")));
}

TEST(Csv, CellsBecomeMembers)
{
    std::vector<std::string> problems;
    // The capital M of the column still finds maxHp.
    EXPECT_EQ(ReadRow("MaxHp", " +1.5", problems).maxHp, 1.5f);
    EXPECT_EQ(ReadRow("ID", "-3", problems).ID, -3);
    EXPECT_EQ(ReadRow("title", "a\\nb ", problems).title, "a\nb ");
    EXPECT_TRUE(ReadRow("isOpen", "TRUE", problems).isOpen);
    // Listed names are combined as bits: Run is 1 and Jump is 4, which gives 5, a value without a
    // name of its own.
    EXPECT_EQ(ReadRow("step", "Run, Jump", problems).step, static_cast<EStep>(5));
    // Hour 24 is taken as midnight of the following day.
    EXPECT_EQ(ReadRow("start", "2024-05-01 24:00:00", problems).start, engine::DateTime(2024, 5, 2));
    EXPECT_EQ(ReadRow("length", "01:30:00", problems).length, engine::TimeSpan::FromMinutes(90));
    EXPECT_EQ(ReadRow("size", "(1,-2.5)", problems).size, (engine::Vector2{1, -2.5f}));
    // The missing third number becomes 0 and does not keep the 7 from Row. A lone number, as in
    // the next check, gives the zero vector without a report.
    EXPECT_EQ(ReadRow("place", "1, 2", problems).place, (engine::Vector3{1, 2, 0}));
    EXPECT_EQ(ReadRow("place", "5", problems).place, engine::Vector3());
    EXPECT_EQ(ReadRow("colour", "(1,0.5,0)", problems).colour, (engine::Color{1, 0.5f, 0, 1}));
    EXPECT_EQ(ReadRow("first", "[3,x]", problems).first.label, "x");
    EXPECT_EQ(ReadRow("rewards", "[1,a], [2,b]", problems).rewards.at(1).item, 2);
    // An empty cell keeps what the member held and is no problem.
    EXPECT_THAT(ReadRow("counts", "", problems).counts, ElementsAre(7));
    EXPECT_EQ(ReadRow("missing", "1", problems).ID, 0);
    EXPECT_THAT(problems, testing::IsEmpty());

    // A bad cell is reported and changes nothing.
    EXPECT_THAT(ReadRow("Counts", "[1][2,3]", problems).counts, ElementsAre(7));
    EXPECT_EQ(ReadRow("start", "2024-05-01", problems).start, engine::DateTime());
    // Names of enumeration values must match in case.
    EXPECT_EQ(ReadRow("step", "run", problems).step, EStep::None);
    EXPECT_EQ(ReadRow("first", "3", problems).first.item, 0);
    // Unlike a vector, a colour needs at least three numbers; just the fourth may be left out.
    ReadRow("colour", "(1,2)", problems);
    ReadRow("ID", "1.5", problems);
    ReadRow("x", "1", problems);
    EXPECT_THAT(problems, ElementsAre("counts:[1][2,3]", "start:2024-05-01", "step:run", "first:3", "colour:(1,2)",
                                      "ID:1.5", "x:1"));
}

TEST(Csv, RecordsReadBackAsWritten)
{
    // The title holds quotes, a comma and a line feed, which a cell can carry only when quoted.
    // The empty label and the empty name check that empty parts of a list are not dropped.
    Row row{5,
            " \"quoted\", two\nlines",
            true,
            0.1f,
            EStep::Jump,
            engine::DateTime(2024, 5, 1, 9, 30),
            {},
            {0.5f, 1},
            {1, 2, 3.5f},
            {},
            {3, ""},
            {{1, "a"}, {2, ""}},
            {},
            {"a", "", "b\"\""}};
    const engine::RecordType& type = engine::RecordOf<Row>();
    const std::string text = engine::JoinCsvLine(engine::CsvHeader(type)) + "\r\n" +
                             engine::JoinCsvLine(engine::WriteCsvRecord(type, &row)) + "\r\n";
    const std::vector<engine::CsvRow> rows = engine::SplitCsv(text);
    ASSERT_EQ(rows.size(), 2u);
    Row reread;
    engine::ReadCsvRecord(rows[0], rows[1], type, &reread,
                          [](const engine::CsvProblem& problem) { ADD_FAILURE() << problem.cell; });
    // These two are compared directly because the comparison of written forms below would miss a
    // loss that the writer causes on both sides.
    EXPECT_EQ(reread.title, row.title);
    EXPECT_EQ(reread.names, row.names);
    EXPECT_EQ(engine::WriteCsvRecord(type, &reread), engine::WriteCsvRecord(type, &row));

    // Text with a closing bracket is refused inside a list, so nothing is written that would read
    // back differently. A row with an empty first cell is refused as well, since SplitCsv would
    // drop it.
    row.names = {"a]b"};
    EXPECT_THROW(engine::WriteCsvRecord(type, &row), engine::Error);
    EXPECT_THROW(engine::JoinCsvLine(engine::CsvRow{"", "1"}), engine::Error);
}

}
