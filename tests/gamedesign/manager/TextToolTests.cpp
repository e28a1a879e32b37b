/*
 * Checks the text helpers for tables and JSON by comparing whole output strings: reading names and
 * vectors, merging csv texts, erasing comments, indenting JSON and writing csv files. Most cases
 * need no set-up; the writer needs a temporary device for its file, and the indentation leaves
 * global state behind that its test resets.
 */
#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/Global.h"
#include "gamedesign/manager/Beautifier.h"
#include "gamedesign/manager/CSVWriter.h"
#include "gamedesign/manager/ParserUtil.h"
#include "gamedesign/tables/GuildLevelTable.h"
#include "support/TemporaryDevice.h"
#include "support/TestLog.h"

#include <gtest/gtest.h>

namespace {

using CorvexSDK::Beautifier;
using CorvexSDK::ParserUtil;

TEST(ParserUtil, NamesAndNumbers)
{
    EXPECT_TRUE(ParserUtil::HasField(engine::RecordOf<GuildLevelTable>(), "MaxMember"));
    // Names of fields are compared with regard to case, although the first letter of a column may
    // differ, as the next check shows.
    EXPECT_FALSE(ParserUtil::HasField(engine::RecordOf<GuildLevelTable>(), "MAXMember"));
    EXPECT_EQ(ParserUtil::RevertPropertyName("maxMember"), "MaxMember");
    EXPECT_EQ(ParserUtil::ParseVector3("(1,2.5,-3)"), (engine::Vector3{1, 2.5f, -3}));
    EXPECT_EQ(ParserUtil::ParseColor("1,0.5,0,0.25"), (engine::Color{1, 0.5f, 0, 0.25f}));
    EXPECT_THROW(ParserUtil::ParseVector3("(1,2)"), engine::Error);
}

TEST(ParserUtil, MergesTables)
{
    // The text ends without a line break, so the merge has to add one before the first new row.
    std::string master = "ID,name,count\n1,a,5\n2,b,6\n1,c,7";
    EXPECT_TRUE(ParserUtil::MergeMasterAndSub(master, "ID,name,count\n3,d,8\n"));
    EXPECT_FALSE(ParserUtil::MergeMasterAndSub(master, "ID,name,count"));
    // Modify changes both rows with ID 1, and its empty cell leaves the names a and c alone. The
    // short row for ID 2 keeps its count of 6. Case does not matter in the mode, while the blank
    // line and the unknown mode do nothing.
    ParserUtil::MergeVariant(master,
                             "mode,ID,name,count\nAdd,4,e,9\nModify,1,,50\nmodify,2,x\n\nother,3,y,0\nadd,5,f,1");
    EXPECT_EQ(master, "ID,name,count\n1,a,50\n2,x,6\n1,c,50\n3,d,8\n4,e,9\n5,f,1");
    const std::string before = master;
    // Both positions lie outside the table: its columns are 0 to 2. Such a call logs an error and
    // leaves the text as it was.
    ParserUtil::UpdateCell(master, 9, 0, "z");
    ParserUtil::UpdateCell(master, 1, 3, "z");
    EXPECT_EQ(master, before);
    EXPECT_FAULTS("row 9 not exist", "col 3 not exist");
}

TEST(ParserUtil, ErasesCommentsOutsideTexts)
{
    // A block comment takes its line break with it, a line comment leaves one. In the text that
    // starts with @ the backslash escapes nothing, so its second quote ends it and the last
    // comment is erased.
    EXPECT_EQ(ParserUtil::EraseComment("a /* b\n */c // d\ne \"// \\\" /*\" @\"\\\" / f //"),
              "a c \ne \"// \\\" /*\" @\"\\\" / f \n");
}

TEST(Beautifier, IndentsEachLevel)
{
    EXPECT_EQ(Beautifier::PrettyPrint(R"({"a": [1, 2], "b":"x, \": y"})"),
              "{\n   \"a\" : [\n      1,\n      2\n   ],\n   \"b\" : \"x, \\\": y\"\n}");
    EXPECT_EQ(Beautifier::PrettyPrint("[1]", "\t"), "[\n\t1\n]");
    // No indentation is given here, yet the tab of the call before is used again: the last one
    // given stays in force until the globals are reset.
    EXPECT_EQ(Beautifier::PrettyPrint("[1]"), "[\n\t1\n]");
    engine::ResetGlobals();
}

TEST(CSVWriter, WritesCellsAsTheyAre)
{
    const TemporaryDevice device;
    const std::vector<std::vector<std::string>> rows{{"a", "b \"c\""}, {}, {"1"}};
    CorvexSDK::Legacy::CSVWriter::WriteCSV("Result", rows);
    EXPECT_EQ(engine::ReadTextFile(device.DataFolder() / "Result.csv"), "a,b \"c\"\n\n1\n");
}

}
