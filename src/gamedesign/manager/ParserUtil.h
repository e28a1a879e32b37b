#pragma once

#include "engine/Math.h"
#include "engine/Record.h"

#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>

namespace CorvexSDK {

// Text tools for the authors of CSV tables.
class ParserUtil
{
public:
    // What a row of a variant does.
    enum class VarientMode : std::int32_t
    {
        Add,
        Modify
    };

    // Whether the record has a member for a column of this name.
    static bool HasField(const engine::RecordType& type, std::string_view column);
    // The column name of a member: its first letter becomes a capital.
    static std::string RevertPropertyName(std::string_view member);

    // "(1,2,3)" and "(1,0.5,0,1)", the brackets may be missing. They throw Error for another count of numbers.
    static engine::Vector3 ParseVector3(std::string_view text);
    static engine::Color ParseColor(std::string_view text);

    // Appends the rows of a second table with the same columns. False when it has none.
    static bool MergeMasterAndSub(std::string& master, std::string_view sub);
    // Changes the master as the variant's rows say: "modify,ID,…" replaces cells of the rows with that ID where the
    // variant has any, "add,…" appends a row. The variant's columns are the master's, moved by one.
    static void MergeVariant(std::string& master, std::string_view variant);
    // Counts rows and columns from 0 and knows no quotes. A cell that does not exist is an error line.
    static void UpdateCell(std::string& text, std::size_t row, std::size_t column, std::string_view value);

    // Without /* block comments */, and with a line break in the place of each line comment; texts in quotes stay.
    static std::string EraseComment(std::string_view text);
};

}
