/*
 * Converts between CSV text and records, led by the record's type description. For reading,
 * SplitCsv makes rows of unescaped cells, and ReadCsvRecord matches them to members by the header
 * and lets ReadCsvCell parse each by its kind, calling itself for elements and nested members. For
 * writing, CellText is the counterpart of ReadCsvCell, and JoinCsvLine adds the quotes. The cell
 * format cannot express every value, so WriteCsvRecord reads its own cells back and throws when
 * the result differs.
 */
#include "engine/formats/Csv.h"

#include "engine/DateTime.h"
#include "engine/Error.h"
#include "engine/Math.h"
#include "engine/formats/Json.h"
#include "engine/text/DateTimeText.h"
#include "engine/text/Decimal.h"
#include "engine/text/NumberText.h"
#include "engine/text/Pieces.h"

#include <algorithm>

namespace engine {

namespace {

// A backslash and an n, two characters. A text that holds these two itself would come back with a
// line feed, which the comparison in WriteCsvRecord finds.
constexpr std::string_view LineBreak = "\\n"; // how a text writes its line feeds

std::vector<std::string_view> Split(std::string_view text, char separator)
{
    std::vector<std::string_view> pieces;
    ForEachPiece(text, separator, [&pieces](std::string_view piece) { pieces.push_back(piece); });
    return pieces;
}

// Goes on behind each replaced place, so what was put in is not searched again. The text to find
// must not be empty, or the loop would not advance.
std::string Replace(std::string_view text, std::string_view from, std::string_view to)
{
    std::string result;
    for (std::size_t found = text.find(from); found != std::string_view::npos; found = text.find(from)) {
        result.append(text.substr(0, found)).append(to);
        text.remove_prefix(found + from.size());
    }
    return result.append(text);
}

bool IsLineEnd(char character)
{
    return character == '\r' || character == '\n';
}

// The place of the closing quote of a cell that begins with a quote; none when the cell does not close.
std::size_t FindClosingQuote(std::string_view line)
{
    // In "a""b",c the quote at 2 is doubled, so both are passed over, and the one at 5 closes the
    // cell.
    for (std::size_t at = 1; at < line.size(); ++at) {
        if (line[at] != '"')
            continue;
        const bool doubled = at + 1 < line.size() && line[at + 1] == '"';
        if (!doubled)
            return at;
        ++at;
    }
    return std::string_view::npos;
}

// Takes the next cell, its quotes and its comma from the line.
std::string_view TakeCell(std::string_view& line)
{
    std::string_view cell;
    std::size_t end = 0;
    // A cell whose quote does not close is read as a plain one, with the quote as part of its
    // text.
    const std::size_t quote = line.starts_with('"') ? FindClosingQuote(line) : std::string_view::npos;
    if (quote != std::string_view::npos) {
        cell = line.substr(1, quote - 1);
        end = quote + 1;
    } else {
        end = std::min(line.find_first_of(",\r\n"), line.size());
        cell = line.substr(0, end);
    }
    // An empty cell before a line end stands for that line end.
    if (end < line.size() && (line[end] == ',' || (end == 0 && IsLineEnd(line[end]))))
        ++end;
    // At least one character goes each time, which ends the loop in SplitCsvLine. The line a,b
    // with a carriage return behind it gives a, b and an empty cell for the line end.
    line.remove_prefix(end);
    return cell;
}

bool IsVector(const RecordType& type)
{
    // Types are told apart by the address of their description, not by name.
    return &type == &RecordOf<Vector2>() || &type == &RecordOf<Vector2Int>() || &type == &RecordOf<Vector3>() ||
           &type == &RecordOf<Color>();
}

void ReadMembers(std::span<const std::string_view> pieces, const RecordType& type, void* record)
{
    const std::span<const Member> members = type.Members();
    // The shorter side decides: members without a piece keep their value, and surplus pieces are
    // ignored.
    for (std::size_t index = 0; index < std::min(pieces.size(), members.size()); ++index)
        ReadCsvCell(pieces[index], *members[index].type, members[index].In(record));
}

void ReadVector(std::string_view text, const RecordType& type, void* vector)
{
    const std::vector<std::string_view> pieces = Split(Trim(text, "()"), ',');
    // What the cell leaves out is the vector's own default, not that of the member it stands in.
    type.Destroy(vector);
    type.Construct(vector);
    if (pieces.size() < 2 && &type == &RecordOf<Vector3>())
        return; // stays zero
    // A Color may leave out its last member and a Vector3 its third; they keep their defaults.
    if (pieces.size() < (&type == &RecordOf<Color>() ? 3 : 2))
        throw Error("too few numbers");
    ReadMembers(pieces, type, vector);
}

void ReadNested(std::string_view text, const RecordType& type, void* record)
{
    text = Trim(text);
    // The brackets are optional, since ForEachElement has already taken them from a record that
    // stands in a list.
    if (text.starts_with('['))
        text.remove_prefix(1);
    if (text.ends_with(']'))
        text.remove_suffix(1);
    const std::vector<std::string_view> pieces = Split(text, ',');
    if (pieces.size() < type.Members().size())
        throw Error("too few values");
    ReadMembers(pieces, type, record);
}

template <class Read>
void ForEachElement(std::string_view text, Read read)
{
    // "[1],[2]" splits into "[1", ",[2" and an empty rest. The rest is no element and is dropped,
    // and the leading signs are cut off, which leaves 1 and 2. Text without a closing bracket thus
    // gives no elements.
    std::vector<std::string_view> pieces = Split(Trim(text), ']');
    pieces.pop_back();
    for (const std::string_view piece : pieces)
        read(piece.substr(std::min(piece.find_first_not_of(",[ "), piece.size())));
}

bool ParseBool(std::string_view text)
{
    std::string lower(text);
    // Changes ASCII letters alone, so the result does not depend on the locale.
    std::ranges::transform(lower, lower.begin(),
                           [](char letter) { return letter >= 'A' && letter <= 'Z' ? letter - 'A' + 'a' : letter; });
    if (lower != "true" && lower != "false")
        throw Error("neither True nor False");
    return lower == "true";
}

// The value must really be a T, since the cast does not check it; ReadCsvCell ensures that by the
// kind.
template <class T>
void Store(void* value, const std::optional<T>& parsed, const char* complaint)
{
    if (!parsed)
        throw Error(complaint);
    *static_cast<T*>(value) = *parsed;
}

std::string CellText(const ValueType& type, const void* value);

std::string JoinedMembers(const RecordType& type, const void* record)
{
    std::string text;
    for (const Member& member : type.Members()) {
        if (&member != type.Members().data())
            text += ',';
        text += CellText(*member.type, member.In(record));
    }
    return text;
}

std::string CellText(const ValueType& type, const void* value)
{
    std::string text;
    // Lists are written without commas between elements, as [1][2]; ForEachElement reads both
    // forms.
    const auto appendElement = [&text](const ValueType& element, const void* content) {
        text.append("[").append(CellText(element, content)).append("]");
    };
    switch (type.kind) {
    case EValueKind::Bool:
        return *static_cast<const bool*>(value) ? "True" : "False";
    case EValueKind::Decimal:
        return static_cast<const Decimal*>(value)->ToString();
    case EValueKind::Text:
        return Replace(*static_cast<const std::string*>(value), "\n", LineBreak);
    case EValueKind::Asset:
        return static_cast<const AssetReference*>(value)->address;
    case EValueKind::DateTime:
        return ToText(*static_cast<const DateTime*>(value), EDateTimeForm::Seconds);
    case EValueKind::TimeSpan:
        return ToText(*static_cast<const TimeSpan*>(value));
    case EValueKind::Enumeration:
        return type.enumeration().TextOf(type.enumeration().Read(value));
    case EValueKind::Record:
        text = JoinedMembers(type.record(), value);
        return IsVector(type.record()) ? "(" + text + ")" : text;
    case EValueKind::Optional:
        // An empty optional gives an empty cell, which ReadCsvRecord skips, so the member keeps
        // its default.
        if (const void* content = type.optional->get(value))
            text = CellText(*type.element, content);
        return text;
    case EValueKind::Bytes:
        for (const std::uint8_t& byte : *static_cast<const std::vector<std::uint8_t>*>(value))
            appendElement(ValueTypeOf<std::uint8_t>(), &byte);
        return text;
    case EValueKind::List:
        for (std::size_t index = 0; index < type.list->size(value); ++index)
            appendElement(*type.element, type.list->at(value, index));
        return text;
    case EValueKind::Set:
        type.map->forEach(value, [&](const void* key, const void*) { appendElement(*type.key, key); });
        return text;
    case EValueKind::Map:
    case EValueKind::Owned:
    case EValueKind::Node:
        return text; // no cell can hold them; the check of the whole record finds those that are not empty
    default:
        AppendNumber(text, type.kind, value);
        return text;
    }
}

// A record that lives as long as this object.
class SpareRecord
{
public:
    explicit SpareRecord(const RecordType& type) : m_type(type), m_record(::operator new(type.Size()))
    {
        type.Construct(m_record);
    }
    ~SpareRecord()
    {
        m_type.Destroy(m_record);
        ::operator delete(m_record);
    }
    // A copy would destroy and free the same memory a second time.
    SpareRecord(const SpareRecord&) = delete;
    SpareRecord& operator=(const SpareRecord&) = delete;

    // Constant for the object, not for the record: callers fill the record through this pointer.
    void* Get() const { return m_record; }

private:
    const RecordType& m_type;
    void* m_record;
};

}

// The cells are views into the line and still hold doubled quotes; SplitCsv copies them and undoes
// the doubling.
std::vector<std::string_view> SplitCsvLine(std::string_view line)
{
    std::vector<std::string_view> cells;
    while (!line.empty())
        cells.push_back(TakeCell(line));
    return cells;
}

std::vector<CsvRow> SplitCsv(std::string_view text)
{
    // Left in place, it would become part of the first column's name.
    if (text.starts_with("\xEF\xBB\xBF")) // a byte order mark
        text.remove_prefix(3);
    std::vector<CsvRow> rows;
    // Lines are cut before quotes are looked at, so a quoted cell cannot span two lines. That is
    // why texts write their line feeds as LineBreak.
    for (const std::string_view line : Split(text, '\n')) {
        const std::vector<std::string_view> cells = SplitCsvLine(line);
        // A line with an empty first cell is skipped whole, even if later cells are filled.
        if (cells.empty() || cells.front().empty())
            continue;
        CsvRow& row = rows.emplace_back();
        for (const std::string_view cell : cells)
            row.push_back(Replace(cell, "\"\"", "\""));
    }
    return rows;
}

std::string CsvMemberName(std::string_view column)
{
    if (column.size() < 2)
        throw Error("a column name needs two characters");
    std::string name(column);
    // Lowers the first letter when a small one follows: MaxCount becomes maxCount, while ID stays
    // as it is.
    if (name[1] >= 'a' && name[0] >= 'A' && name[0] <= 'Z')
        name[0] = static_cast<char>(name[0] - 'A' + 'a');
    return name;
}

void ReadCsvCell(std::string_view cell, const ValueType& type, void* value)
{
    const std::string_view trimmed = Trim(cell);
    switch (type.kind) {
    case EValueKind::Bool:
        *static_cast<bool*>(value) = ParseBool(trimmed);
        return;
    case EValueKind::Decimal:
        return Store(value, Decimal::Parse(trimmed), "not a number");
    // Takes the cell untrimmed, because spaces at its ends belong to the text.
    case EValueKind::Text:
        *static_cast<std::string*>(value) = Replace(cell, LineBreak, "\n");
        return;
    case EValueKind::Asset:
        static_cast<AssetReference*>(value)->address = cell;
        return;
    case EValueKind::DateTime:
        return Store(value, ParseDateTime(cell, EDateTimeForm::Seconds), "not a time like 2024-05-01 09:30:00");
    case EValueKind::TimeSpan:
        return Store(value, ParseTimeSpan(trimmed), "not a time span like 1.02:03:04");
    case EValueKind::Enumeration:
        if (!type.enumeration().TryParse(cell, value))
            throw Error("no value of " + std::string(type.enumeration().Name()));
        return;
    case EValueKind::Record:
        return IsVector(type.record()) ? ReadVector(cell, type.record(), value)
                                       : ReadNested(cell, type.record(), value);
    case EValueKind::Optional:
        // The content is created before it is read, so a bad cell leaves the optional filled;
        // ReadCsvRecord keeps that away from the real record.
        return ReadCsvCell(cell, *type.element, type.optional->create(value));
    case EValueKind::Bytes: {
        auto& bytes = *static_cast<std::vector<std::uint8_t>*>(value);
        // The cell replaces the old content, defaults included, rather than adding to it. Lists
        // and sets are emptied first for the same reason.
        bytes.clear();
        return ForEachElement(cell, [&bytes](std::string_view element) {
            ReadCsvCell(element, ValueTypeOf<std::uint8_t>(), &bytes.emplace_back());
        });
    }
    case EValueKind::List:
        type.list->reset(value, 0);
        return ForEachElement(
            cell, [&](std::string_view element) { ReadCsvCell(element, *type.element, type.list->append(value)); });
    case EValueKind::Set:
        type.map->reset(value);
        return ForEachElement(cell, [&](std::string_view element) {
            type.map->add(value, [&](void* key, void*) { ReadCsvCell(element, *type.key, key); });
        });
    case EValueKind::Map:
    case EValueKind::Owned:
    case EValueKind::Node:
        throw Error("a cell cannot hold a value of this kind");
    default:
        // A leading plus is taken off here, so +5 reads as 5.
        if (!ParseNumber(trimmed.substr(trimmed.starts_with('+') ? 1 : 0), type.kind, value))
            throw Error("not a number, not whole or out of range");
    }
}

void ReadCsvRecord(std::span<const std::string> header, std::span<const std::string> cells, const RecordType& type,
                   void* record, FunctionRef<void(const CsvProblem&)> report)
{
    // A bad cell may leave half a value, so each is tried in a spare record first.
    const SpareRecord spare(type);
    // A row may be shorter than the header; the members left over keep what the record held
    // before, as they do for an empty cell.
    for (std::size_t column = 0; column < std::min(header.size(), cells.size()); ++column) {
        if (header[column].empty() || cells[column].empty())
            continue;
        // Declared outside the try so that a problem can name the column even when CsvMemberName
        // refuses it.
        std::string name = header[column];
        try {
            name = CsvMemberName(name);
            // A column that matches no member is passed over without a report.
            if (const Member* member = type.Find(name)) {
                // Throws before the real record is touched, so a bad cell leaves its member
                // unchanged and the next columns are still read.
                ReadCsvCell(cells[column], *member->type, member->In(spare.Get()));
                ReadCsvCell(cells[column], *member->type, member->In(record));
            }
        } catch (const Error& error) {
            report({error.what(), name, cells[column]});
        }
    }
}

CsvRow CsvHeader(const RecordType& type)
{
    CsvRow header;
    for (const Member& member : type.Members())
        header.emplace_back(member.name);
    return header;
}

CsvRow WriteCsvRecord(const RecordType& type, const void* record)
{
    CsvRow cells;
    for (const Member& member : type.Members())
        cells.push_back(CellText(*member.type, member.In(record)));

    // Cells are not escaped: brackets and commas in the texts of lists, among others, read as something else.
    const SpareRecord reread(type);
    // The report is called from the reader's catch block, so this throw is not caught there and
    // ends the writing at the first bad cell.
    ReadCsvRecord(CsvHeader(type), cells, type, reread.Get(), [&](const CsvProblem& problem) {
        throw Error(std::string(type.Name()) + "." + std::string(problem.member) +
                    " cannot be written as CSV: " + std::string(problem.message));
    });
    // JSON serves as the measure of equality for the whole record. An empty text whose default is
    // not empty, for instance, is skipped in reading, comes back as the default and is refused
    // here.
    const std::string wanted = WriteJson(type, record);
    if (WriteJson(type, reread.Get()) != wanted)
        throw Error("not every value can be written as CSV: " + wanted);
    return cells;
}

std::string JoinCsvLine(std::span<const std::string> cells)
{
    std::string line;
    for (const std::string& cell : cells) {
        if (&cell != cells.data())
            line += ',';
        // Plain cells go out as they are; a"b becomes "a""b", which TakeCell and SplitCsv turn
        // back.
        if (cell.find_first_of(",\"\r ") == std::string::npos)
            line += cell;
        else
            line.append("\"").append(Replace(cell, "\"", "\"\"")).append("\"");
    }
    // SplitCsv would skip a line without a first cell and cut one at a line feed, so neither may
    // be written.
    if (cells.empty() || cells.front().empty() || line.find('\n') != std::string::npos)
        throw Error("a CSV line needs a first cell and holds no line feed");
    return line;
}

}
