/*
 * Works on CSV tables as plain text, in place: rows are cut at line breaks, cells changed or rows
 * appended, and the text put together again. MergeVariant is the main path. It first sends each
 * filled cell of a modify row through UpdateCell, then appends the add rows with AppendRow, as
 * MergeMasterAndSub does for a whole second table. Apart from that stand the number parsers, which
 * share ParseNumbers, the translation between column and member names, and EraseComment, which
 * relies on QuotedLength to step over quoted texts.
 */
#include "gamedesign/manager/ParserUtil.h"

#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/formats/Csv.h"
#include "engine/text/Pieces.h"

#include <algorithm>
#include <cctype>
#include <vector>

namespace CorvexSDK {

namespace {

// Copies each piece into a string of its own, so the result stays valid when the source text is
// changed or replaced.
std::vector<std::string> Split(std::string_view text, char separator)
{
    std::vector<std::string> pieces;
    engine::ForEachPiece(text, separator, [&pieces](std::string_view piece) { pieces.emplace_back(piece); });
    return pieces;
}

// Needs at least one piece, since the first is taken without a check. Separators go only between
// pieces: "a", "b" and ',' give "a,b".
std::string Join(const std::vector<std::string>& pieces, char separator)
{
    std::string text = pieces.front();
    for (std::size_t index = 1; index < pieces.size(); ++index)
        (text += separator) += pieces[index];
    return text;
}

// By the first cell, in any case.
bool Does(std::string_view cell, ParserUtil::VarientMode mode)
{
    const std::string_view word = mode == ParserUtil::VarientMode::Add ? "add" : "modify";
    // Only the cell is lowered, as the words are lower case already. The letter is taken as
    // unsigned because tolower is undefined for negative values other than EOF.
    return std::ranges::equal(cell, word, {}, [](unsigned char letter) { return std::tolower(letter); });
}

void AppendRow(std::string& table, std::string_view row)
{
    // Adds a line break only where one is missing: an empty table gets no blank first line, and
    // one that ends with a break no blank line between.
    if (!table.empty() && !table.ends_with('\n'))
        table += '\n';
    table += row;
}

template <class Record>
Record ParseNumbers(std::string_view text, std::size_t count)
{
    // Counts commas before anything is read: "(1,2,3)" has two, so it passes for 3, while an empty
    // text counts as one number and throws.
    if (std::ranges::count(text, ',') + 1 != static_cast<std::ptrdiff_t>(count))
        throw engine::Error("\"" + std::string(text) + "\" has not " + std::to_string(count) + " numbers");
    Record record;
    engine::ReadCsvCell(text, engine::ValueTypeOf<Record>(), &record);
    return record;
}

// The length of the quoted text at the front, 0 when there is none. Plain ones end on their line and know escapes;
// after an @ only the quote itself counts.
std::size_t QuotedLength(std::string_view text)
{
    const bool isVerbatim = text.starts_with("@\"");
    if (!isVerbatim && !text.starts_with('"'))
        return 0;
    for (std::size_t at = isVerbatim ? 2 : 1; at < text.size(); ++at) {
        if (text[at] == '"')
            return at + 1;
        if (!isVerbatim && text[at] == '\n')
            return 0;
        // Skips the escaped character, so an escaped quote does not end the text: "a\"b" has the
        // length 6, not 4.
        if (!isVerbatim && text[at] == '\\')
            ++at;
    }
    return 0;
}

}

bool ParserUtil::HasField(const engine::RecordType& type, std::string_view column)
{
    // The column is turned into a member name first, so both sides are compared in the form that
    // the record uses.
    return type.Find(engine::CsvMemberName(column)) != nullptr;
}

std::string ParserUtil::RevertPropertyName(std::string_view member)
{
    std::string column(member);
    // Only the first letter changes: "rewardID" becomes "RewardID". An empty name stays empty.
    if (!column.empty())
        column[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(column[0])));
    return column;
}

engine::Vector3 ParserUtil::ParseVector3(std::string_view text)
{
    return ParseNumbers<engine::Vector3>(text, 3);
}

engine::Color ParserUtil::ParseColor(std::string_view text)
{
    return ParseNumbers<engine::Color>(text, 4);
}

bool ParserUtil::MergeMasterAndSub(std::string& master, std::string_view sub)
{
    const std::size_t headerEnd = sub.find('\n');
    // Without a line break there is nothing but a header, and the master stays untouched.
    if (headerEnd == std::string_view::npos)
        return false;
    AppendRow(master, sub.substr(headerEnd + 1));
    return true;
}

void ParserUtil::MergeVariant(std::string& master, std::string_view variant)
{
    std::vector<std::string> rows = Split(variant, '\n');
    rows.erase(rows.begin()); // the header
    // All modify rows are done before the first add row, so a variant cannot modify the rows that
    // it adds itself, whatever their order.
    for (const std::string& row : rows) {
        const std::vector<std::string_view> cells = engine::SplitCsvLine(row);
        if (cells.size() <= 2 || !Does(cells[0], VarientMode::Modify))
            continue;
        // A copy, split anew for each modify row. The cell views below point into it and not into
        // the master, which UpdateCell replaces. The row numbers stay right meanwhile, because
        // changing a cell adds no row.
        const std::vector<std::string> masterRows = Split(master, '\n');
        // Starts at 1 to pass over the master's header, and does not stop at the first match, so
        // every row with the ID is changed.
        for (std::size_t index = 1; index < masterRows.size(); ++index) {
            const std::vector<std::string_view> masterCells = engine::SplitCsvLine(masterRows[index]);
            if (masterCells.empty() || masterCells[0] != cells[1])
                continue;
            // The variant has the mode in front, so its column 2 is the master's column 1. With
            // "modify,7,,30" the empty cell leaves column 1 alone and 30 goes into column 2. The
            // ID in column 0 is never written.
            for (std::size_t column = 2; column < cells.size(); ++column) {
                if (!cells[column].empty())
                    UpdateCell(master, index, column - 1, cells[column]);
            }
        }
    }
    for (const std::string& row : rows) {
        const std::size_t comma = row.find(',');
        // Everything after the first comma is appended as it stands: "add,9,50" gives the row
        // "9,50".
        if (comma != std::string::npos && Does(engine::SplitCsvLine(row)[0], VarientMode::Add))
            AppendRow(master, std::string_view(row).substr(comma + 1));
    }
}

void ParserUtil::UpdateCell(std::string& text, std::size_t row, std::size_t column, std::string_view value)
{
    std::vector<std::string> rows = Split(text, '\n');
    // A missing row or column is logged and leaves the text as it was, since the text is only
    // assigned at the end.
    if (row >= rows.size()) {
        engine::Log::Error("row " + std::to_string(row) + " not exist");
        return;
    }
    std::vector<std::string> cells = Split(rows[row], ',');
    if (column >= cells.size()) {
        engine::Log::Error("col " + std::to_string(column) + " not exist");
        return;
    }
    cells[column] = value;
    rows[row] = Join(cells, ',');
    text = Join(rows, '\n');
}

std::string ParserUtil::EraseComment(std::string_view text)
{
    std::string result;
    while (!text.empty()) {
        // A quoted text is taken in one step, so "a//b" in quotes keeps its slashes. At least one
        // character goes each time, which lets the loop end even at a quote that is never closed.
        std::size_t length = std::max<std::size_t>(QuotedLength(text), 1);
        if (text.starts_with("//")) {
            // Takes the line break along and writes one back. A comment on the last line has none
            // to find, so the rest of the text goes, and a break is still written.
            length = std::min(text.find('\n'), text.size() - 1) + 1;
            result += '\n';
        } else if (text.starts_with("/*") && text.find("*/", 2) != std::string_view::npos) {
            length = text.find("*/", 2) + 2;
        } else {
            result += text.substr(0, length);
        }
        text.remove_prefix(length);
    }
    return result;
}

}
