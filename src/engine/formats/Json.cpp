/*
 * Turns JSON text into values described by ValueType and RecordType, and such values back into
 * JSON. Reading runs through a Scanner, which walks the text with a single cursor, while Reader
 * follows the type description and asks for the token that the type calls for; a mismatch throws
 * Error with line and column. Writer walks the same descriptions and appends to one string, in
 * forms that Reader takes back. JsonValue uses the Scanner alone, to check a text and hand out its
 * parts without a type. Names and texts coming from the Scanner may lie in a buffer it reuses, so
 * they have to be used or copied before the next text is read.
 */
#include "engine/formats/Json.h"

#include "engine/DateTime.h"
#include "engine/Error.h"
#include "engine/text/DateTimeText.h"
#include "engine/text/Decimal.h"
#include "engine/text/NumberText.h"
#include "engine/text/RichText.h"
#include "engine/text/Utf8.h"

#include <algorithm>
#include <array>
#include <charconv>

namespace engine {

namespace {

// Bounds the recursion, so that a text of endless brackets ends in an Error instead of a stack
// overflow. 64 open brackets pass, the 65th fails. A hinted object takes two levels, one for the
// wrapper and one for its content.
constexpr int DeepestNesting = 64;
constexpr std::string_view TypeKey = "__type__";
// Holds its own quotes because BeginsWithMember compares it with the raw text, before anything is
// unescaped. It must stay in step with TypeKey.
constexpr std::string_view QuotedTypeKey = "\"__type__\"";
constexpr std::string_view ValueKey = "__value__";
constexpr std::string_view EntryKey = "key";
constexpr std::string_view EntryValue = "value";

bool IsDigit(char character)
{
    return character >= '0' && character <= '9';
}

// Keys of these kinds are the member names of an object; maps with other keys are lists of entries.
bool IsNameKind(EValueKind kind)
{
    return kind == EValueKind::Text || kind == EValueKind::Enumeration || IsNumberKind(kind);
}

// The length of the well-formed UTF-8 sequence of two or more bytes at the start; 0 for anything else.
std::size_t SequenceLength(const char* at, const char* end)
{
    // Goes through unsigned char, since a plain char may be signed and the comparisons with 0xC2
    // and above would then fail.
    const auto byte = [at](std::size_t index) { return static_cast<unsigned char>(at[index]); };
    const unsigned char first = byte(0);
    // The first byte tells the length: E2 82 AC starts with E2, which is at least E0 but below F0,
    // so three bytes are expected. The caller guarantees one byte; the rest are read only after
    // the next check has found them present.
    const std::size_t length = first >= 0xF0 ? 4 : first >= 0xE0 ? 3 : 2;
    // 80 to BF are continuation bytes, and C0 and C1 could only begin overlong forms of ASCII;
    // above F4 lies nothing that Unicode has.
    if (first < 0xC2 || first > 0xF4 || static_cast<std::size_t>(end - at) < length)
        return 0;
    // Continuation bytes have the form 10xxxxxx. They are checked before the second byte is
    // compared below.
    for (std::size_t index = 1; index < length; ++index) {
        if ((byte(index) & 0xC0) != 0x80)
            return 0;
    }
    // The second byte decides the remaining cases: E0 80 would encode too small a number for three
    // bytes, ED A0 begins a surrogate, and F4 90 lies beyond U+10FFFF.
    const bool overlong = (first == 0xE0 && byte(1) < 0xA0) || (first == 0xF0 && byte(1) < 0x90);
    const bool surrogate = first == 0xED && byte(1) > 0x9F;
    const bool tooLarge = first == 0xF4 && byte(1) > 0x8F;
    return overlong || surrogate || tooLarge ? 0 : length;
}

// Characters that a text may hold as they are, without a closer look.
constexpr std::array<bool, 256> PlainCharacters = [] {
    // Starts as all false, so control characters and bytes from 0x80 on are not plain and reach
    // the checks in LongText.
    std::array<bool, 256> plain{};
    for (int character = 0x20; character < 0x80; ++character)
        plain[static_cast<std::size_t>(character)] = character != '"' && character != '\\';
    return plain;
}();

bool IsPlain(char character)
{
    return PlainCharacters[static_cast<unsigned char>(character)];
}

// Walks through a text, value by value.
class Scanner
{
public:
    // When the text is a part of a larger document, it must point into that document's memory:
    // Fail counts lines from the document's beginning to the cursor. Without a document the text
    // itself is the beginning.
    explicit Scanner(std::string_view text, std::string_view document = {})
        : m_begin(document.empty() ? text.data() : document.data()), m_at(text.data()), m_end(m_at + text.size())
    {
        TakeWord("\xEF\xBB\xBF"); // a byte order mark
    }

    [[noreturn]] void Fail(std::string_view message) const
    {
        const auto line = std::count(m_begin, m_at, '\n') + 1;
        const char* lineStart = m_at;
        while (lineStart != m_begin && lineStart[-1] != '\n')
            --lineStart;
        throw Error("JSON, line " + std::to_string(line) + ", column " + std::to_string(m_at - lineStart + 1) + ": " +
                    std::string(message));
    }

    // The next character that is no white space; 0 at the end.
    char Peek()
    {
        while (m_at != m_end && (*m_at == ' ' || *m_at == '\n' || *m_at == '\r' || *m_at == '\t'))
            ++m_at;
        return m_at != m_end ? *m_at : '\0';
    }

    bool Take(char character)
    {
        // Peek gives 0 both at the end and for a zero byte in the text, so the end is tested on
        // its own; otherwise Take('\0') would step past it.
        if (Peek() != character || m_at == m_end)
            return false;
        ++m_at;
        return true;
    }

    void Expect(char character)
    {
        if (!Take(character))
            Fail(std::string("expected ") + character);
    }

    // Compares characters only and does not look at what follows: of "trueish" it takes "true",
    // and the next Expect or ExpectEnd then stumbles over the rest. White space before the word is
    // gone even when the word is not found.
    bool TakeWord(std::string_view word)
    {
        Peek();
        if (!std::string_view(m_at, m_end).starts_with(word))
            return false;
        m_at += word.size();
        return true;
    }

    // Whether an object comes whose first name is this one, in quotes.
    bool BeginsWithMember(std::string_view quotedName)
    {
        // Only looks ahead: the cursor goes back in either case. Take and TakeWord leave the depth
        // and the text buffer alone, so the cursor is the whole state to restore.
        const char* start = m_at;
        const bool found = Take('{') && TakeWord(quotedName);
        m_at = start;
        return found;
    }

    void ExpectEnd()
    {
        // Both tests are needed, as a zero byte after the value looks like the end to Peek.
        if (Peek() != '\0' || m_at != m_end)
            Fail("unexpected text after the value");
    }

    // A text's content, valid until the next text is read.
    std::string_view Text()
    {
        Expect('"');
        const char* start = m_at;
        // The short way for texts of plain characters: the result points straight into the source
        // and nothing is copied. The first other character hands over to LongText, which goes on
        // from the cursor but gets the start as well.
        while (m_at != m_end && IsPlain(*m_at))
            ++m_at;
        if (m_at != m_end && *m_at == '"')
            return {start, m_at++};
        return LongText(start);
    }

    // The characters of a number.
    std::string_view Number()
    {
        // Checks the form only and converts nothing; range and wholeness are up to whoever parses
        // the result.
        Peek();
        const char* start = m_at;
        if (m_at != m_end && *m_at == '-')
            ++m_at;
        const char* whole = m_at;
        Digits();
        // Digits has found at least one digit by now, so there is a character to look at. "0" and
        // "-0.5" pass, "01" and "-01" fail.
        if (*whole == '0' && m_at - whole > 1)
            Fail("a number must not begin with 0");
        if (m_at != m_end && *m_at == '.') {
            ++m_at;
            Digits();
        }
        if (m_at != m_end && (*m_at == 'e' || *m_at == 'E')) {
            ++m_at;
            if (m_at != m_end && (*m_at == '+' || *m_at == '-'))
                ++m_at;
            Digits();
        }
        return {start, m_at};
    }

    // Calls visit(name) for each member; it must read the value, and loses the name with the next text it reads.
    template <class Visit>
    void ForEachMember(Visit visit)
    {
        // The bracket pair is tested for emptiness first, so that after a comma another member is
        // required: "{}" passes, while "{\"a\":1,}" fails in Text.
        Enter('{');
        if (!Take('}')) {
            do {
                const std::string_view name = Text();
                Expect(':');
                visit(name);
            } while (Take(','));
            Expect('}');
        }
        Leave();
    }

    // Calls visit() for each element; it must read the value.
    template <class Visit>
    void ForEachElement(Visit visit)
    {
        Enter('[');
        if (!Take(']')) {
            do {
                visit();
            } while (Take(','));
            Expect(']');
        }
        Leave();
    }

    void Enter(char bracket)
    {
        // Expect comes first, so a wrong character is reported as such and not as a depth problem.
        // Leave has to follow on the normal way out; after a failure the count no longer matters,
        // because the exception ends the reading.
        Expect(bracket);
        if (++m_depth > DeepestNesting)
            Fail("nested too deeply");
    }

    void Leave() { --m_depth; }

    // Reads a value that nobody wants.
    void Skip()
    {
        // Recursion runs through ForEachMember and ForEachElement, so skipped values obey the same
        // nesting limit and the same syntax checks as wanted ones.
        switch (Peek()) {
        case '{':
            return ForEachMember([this](std::string_view) { Skip(); });
        case '[':
            return ForEachElement([this] { Skip(); });
        case '"':
            Text();
            return;
        default:
            if (!TakeWord("true") && !TakeWord("false") && !TakeWord("null"))
                Number();
        }
    }

    // The text of a value, which may be of any kind.
    std::string_view SkippedText()
    {
        // Moves past white space before the start is noted, so the returned piece begins with the
        // value itself. It is the raw source, with quotes and escapes still in it.
        Peek();
        const char* start = m_at;
        Skip();
        return {start, m_at};
    }

private:
    const char* m_begin;
    const char* m_at;
    // Initialised from m_at, so it must stay declared after it.
    const char* m_end;
    int m_depth = 0;
    // Holds the last text that had escapes; views returned by LongText may point into it.
    std::string m_text;

    void Digits()
    {
        const char* start = m_at;
        while (m_at != m_end && IsDigit(*m_at))
            ++m_at;
        if (m_at == start)
            Fail("expected a value");
    }

    // A text with something that needs a closer look, from its start.
    std::string_view LongText(const char* start)
    {
        // Stays false for texts whose only peculiarity is multi-byte characters; these are still
        // returned as a view of the source. The buffer comes into use with the first escape.
        bool copied = false;
        while (m_at != m_end && *m_at != '"') {
            if (IsPlain(*m_at)) {
                ++m_at;
            } else if (*m_at == '\\') {
                if (!copied)
                    m_text.clear();
                copied = true;
                // Copies the run since the last escape, then lets Escape append the decoded
                // character and starts the next run behind it. For a\tb the buffer receives "a",
                // then a tab, and "b" follows as the last run after the loop.
                m_text.append(start, m_at);
                Escape();
                start = m_at;
            } else {
                // Bytes below 0x80 that arrive here are control characters, as quotes and
                // backslashes were dealt with above; length 0 makes them fail together with
                // malformed UTF-8.
                const std::size_t length = static_cast<unsigned char>(*m_at) < 0x80 ? 0 : SequenceLength(m_at, m_end);
                if (length == 0)
                    Fail("a text holds a control character or is not UTF-8");
                m_at += length;
            }
        }
        if (m_at == m_end)
            Fail("a text does not end");
        const std::string_view last(start, m_at++);
        return copied ? std::string_view(m_text.append(last)) : last;
    }

    void Escape()
    {
        // The two strings run in parallel: the position of a letter in the first is the position
        // of its character in the second. Additions must go to the same place in both.
        constexpr std::string_view names = "\"\\/bfnrt";
        constexpr std::string_view characters = "\"\\/\b\f\n\r\t";
        ++m_at;
        // A backslash as the very last character is left to LongText, which finds the cursor at
        // the end and reports that the text does not end.
        if (m_at == m_end)
            return;
        const char name = *m_at++;
        if (name != 'u') {
            const std::size_t index = names.find(name);
            if (index == std::string_view::npos)
                Fail("unknown escape");
            m_text += characters[index];
            return;
        }
        std::uint32_t character = Hexadecimal();
        // Characters beyond U+FFFF come as two escapes. For D83D and DE00 the sum is 0x10000 +
        // (0x3D << 10) + 0x200 = 0x1F600. A second half that does not fit gives 0xD800, which the
        // check below turns into a failure; a lone second half ends there too.
        if (character >= 0xD800 && character < 0xDC00 && std::string_view(m_at, m_end).starts_with("\\u")) {
            m_at += 2;
            const std::uint32_t low = Hexadecimal();
            character =
                low >= 0xDC00 && low < 0xE000 ? 0x10000 + ((character - 0xD800) << 10) + (low - 0xDC00) : 0xD800;
        }
        if (character >= 0xD800 && character < 0xE000)
            Fail("half a surrogate pair");
        AppendCharacter(m_text, character);
    }

    std::uint32_t Hexadecimal()
    {
        std::uint32_t value = 0;
        // Looks at no more than four characters and not past the end. from_chars may stop earlier,
        // at "12g4" after two, hence the comparison of its end with the full four.
        const char* last = m_at + std::min<std::ptrdiff_t>(4, m_end - m_at);
        const auto [end, error] = std::from_chars(m_at, last, value, 16);
        if (error != std::errc() || end != m_at + 4)
            Fail("expected four hexadecimal digits");
        m_at += 4;
        return value;
    }
};

// Fills values by the type description, recursing through ReadValue. Destinations must already be
// constructed, because they are assigned to and not created. A failure throws midway and leaves
// what was read so far in place.
class Reader
{
public:
    Reader(std::string_view text, const JsonReading& reading) : m_scanner(text, reading.document), m_reading(reading) {}

    void Read(const ValueType& type, void* value)
    {
        ReadValue(type, value);
        m_scanner.ExpectEnd();
    }

    void Read(const RecordType& type, void* record)
    {
        ReadRecord(type, record);
        m_scanner.ExpectEnd();
    }

private:
    Scanner m_scanner;
    // A reference, so the settings must outlive the Reader.
    const JsonReading& m_reading;

    void ReadValue(const ValueType& type, void* value)
    {
        // Numbers, and the kinds in the first switch, go before the test for null and therefore
        // reject it.
        if (IsNumberKind(type.kind))
            return StoreNumber(m_scanner.Number(), type.kind, value);
        switch (type.kind) {
        case EValueKind::Bool:
            *static_cast<bool*>(value) = m_scanner.TakeWord("true");
            if (!*static_cast<bool*>(value) && !m_scanner.TakeWord("false"))
                m_scanner.Fail("expected true or false");
            return;
        case EValueKind::Decimal:
            return Store<Decimal>(value, Decimal::Parse(m_scanner.Number()));
        case EValueKind::Enumeration:
            return ReadEnumeration(type.enumeration(), value);
        case EValueKind::DateTime:
            return Store<DateTime>(value, ParseDateTime(m_scanner.Text(), EDateTimeForm::Iso8601));
        case EValueKind::TimeSpan:
            return Store<TimeSpan>(value, ParseTimeSpan(m_scanner.Text()));
        default:
            break;
        }
        // What can be absent can be null.
        const bool isNull = m_scanner.TakeWord("null");
        // The kinds from here on accept null, with different effects: texts, bytes, lists, sets
        // and maps become empty, owned and optional values are reset, and a plain record keeps
        // what it holds.
        switch (type.kind) {
        case EValueKind::Text:
            ReadText(isNull, *static_cast<std::string*>(value));
            return;
        case EValueKind::Asset:
            ReadText(isNull, static_cast<AssetReference*>(value)->address);
            return;
        case EValueKind::Node:
            return ReadNode(isNull, type, value);
        case EValueKind::Bytes:
            return ReadBytes(isNull, *static_cast<std::vector<std::uint8_t>*>(value));
        case EValueKind::Record:
            if (!isNull)
                ReadRecord(type.record(), value);
            return;
        case EValueKind::Owned:
            if (isNull)
                type.owned->reset(value);
            else
                ReadOwned(type, value);
            return;
        case EValueKind::Optional:
            if (isNull)
                type.optional->reset(value);
            else
                ReadValue(*type.element, type.optional->create(value));
            return;
        case EValueKind::List:
            // Emptied even before null is considered, so a list that had elements is replaced and
            // not added to. The same holds for sets and maps below.
            type.list->reset(value, 0);
            if (!isNull)
                m_scanner.ForEachElement([&] { ReadValue(*type.element, type.list->append(value)); });
            return;
        case EValueKind::Set:
            type.map->reset(value);
            if (!isNull)
                m_scanner.ForEachElement(
                    [&] { type.map->add(value, [&](void* key, void*) { ReadValue(*type.key, key); }); });
            return;
        case EValueKind::Map:
            type.map->reset(value);
            if (!isNull)
                ReadMap(type, value);
            return;
        default:
            return;
        }
    }

    void StoreNumber(std::string_view text, EValueKind kind, void* value)
    {
        if (!ParseNumber(text, kind, value))
            m_scanner.Fail(std::string(text) + " is out of range or not whole");
    }

    template <class T>
    void Store(void* value, const std::optional<T>& read)
    {
        if (!read)
            m_scanner.Fail("the value cannot be read");
        *static_cast<T*>(value) = *read;
    }

    void ReadText(bool isNull, std::string& text)
    {
        // The text is copied here, as the Scanner's view may not last beyond the next text.
        if (isNull)
            text.clear();
        else
            text = m_scanner.Text();
    }

    void ReadBytes(bool isNull, std::vector<std::uint8_t>& bytes)
    {
        // Bytes are an ordinary list of numbers from 0 to 255, such as [1,255]; 256 fails in
        // StoreNumber.
        bytes.clear();
        if (!isNull)
            m_scanner.ForEachElement(
                [&] { StoreNumber(m_scanner.Number(), EValueKind::UInt8, &bytes.emplace_back()); });
    }

    void ReadNode(bool isNull, const ValueType& type, void* reference)
    {
        // Any reference other than null is a text whose meaning is known only to the bindNode
        // callback; without one, reading fails rather than dropping the reference.
        if (isNull)
            type.node->set(reference, nullptr);
        else if (m_reading.bindNode)
            m_reading.bindNode(m_scanner.Text(), type, reference);
        else
            m_scanner.Fail("scene objects cannot be referred to here");
    }

    void ReadEnumeration(const EnumerationType& type, void* value)
    {
        // Takes both forms: a quoted name, or a number, which is what Writer produces for values.
        // The number is read as 64 bits first, and Write then decides whether the enumeration can
        // hold it.
        if (m_scanner.Peek() == '"')
            return StoreEnumeration(type, value, m_scanner.Text());
        std::int64_t number = 0;
        StoreNumber(m_scanner.Number(), EValueKind::Int64, &number);
        if (!type.Write(value, number))
            m_scanner.Fail(std::to_string(number) + " does not fit " + std::string(type.Name()));
    }

    void StoreEnumeration(const EnumerationType& type, void* value, std::string_view text)
    {
        if (!type.TryParse(text, value))
            m_scanner.Fail(std::string(type.Name()) + " has no " + std::string(text));
    }

    // The member that usually comes next is tried first.
    const Member* FindMember(const RecordType& type, std::string_view name, std::size_t& next)
    {
        // With members a, b, c and a text naming a and c, a is found at once and next becomes 1; c
        // is not b, so Find looks it up and next becomes 3. An unknown name leaves next alone, so
        // the guess still holds for the name after it. Find has to return an element of Members(),
        // or the subtraction would be meaningless.
        const std::span<const Member> members = type.Members();
        const Member* found = next < members.size() && members[next].name == name && !members[next].hidden
                                  ? &members[next]
                                  : type.Find(name);
        if (found != nullptr)
            next = static_cast<std::size_t>(found - members.data()) + 1;
        return found;
    }

    void ReadMembers(const RecordType& type, void* record)
    {
        // Members may come in any order, and those that the text leaves out keep their values. A
        // name that occurs twice is read twice into the same member.
        std::size_t next = 0;
        m_scanner.ForEachMember([&](std::string_view name) {
            if (const Member* member = FindMember(type, name, next)) {
                ReadValue(*member->type, member->In(record));
            } else {
                // Reported before the value is skipped, since skipping may read texts and
                // overwrite the name.
                if (m_reading.unknownMember)
                    m_reading.unknownMember(type, name);
                m_scanner.Skip();
            }
        });
    }

    bool AtTypeHint() { return m_reading.hints == ETypeHints::On && m_scanner.BeginsWithMember(QuotedTypeKey); }

    // Calls read(concrete) in the place of the hinted object.
    template <class Read>
    void ReadHinted(const RecordType& declared, Read read)
    {
        // Goes through the wrapper by hand, because the order is fixed: the type has to be known
        // before its value can be read. AtTypeHint must have returned true, so the first text is
        // known to be the type key and is dropped.
        m_scanner.Enter('{');
        m_scanner.Text();
        m_scanner.Expect(':');
        // The name is looked up, and used for the message, before the next call of Text
        // invalidates it. From "Class, Library" the part before the comma, "Class", is looked up;
        // without a comma it is the whole name.
        const std::string_view name = m_scanner.Text();
        // Some authoring tools put their library behind the class: "Class, Library".
        const RecordType* concrete = declared.FindConcrete(name.substr(0, name.find(',')));
        if (concrete == nullptr)
            m_scanner.Fail(std::string(name) + " is no known class of " + std::string(declared.Name()));
        if (!m_scanner.Take(',') || m_scanner.Text() != ValueKey)
            m_scanner.Fail("a type hint must be followed by __value__");
        m_scanner.Expect(':');
        read(*concrete);
        if (!m_scanner.Take('}'))
            m_scanner.Fail("a type hint has a third member");
        m_scanner.Leave();
    }

    void ReadListedMembers(const RecordType& type, void* record)
    {
        // Elements go to the members by position, and the span shrinks by one each time. Fewer
        // elements than members leave the rest untouched; more are an error. Hidden members take
        // up a position as well.
        std::span<const Member> members = type.Members();
        m_scanner.ForEachElement([&] {
            if (members.empty())
                m_scanner.Fail(std::string(type.Name()) + " has no more members");
            ReadValue(*members.front().type, members.front().In(record));
            members = members.subspan(1);
        });
    }

    void ReadRecord(const RecordType& type, void* record)
    {
        // The short forms are told apart by their first character, before the object forms. The
        // class is recognised by the address of its description.
        if (m_reading.takesShortForms && m_scanner.Peek() == '[')
            return ReadListedMembers(type, record);
        if (m_reading.takesShortForms && m_scanner.Peek() == '"' && &type == &RecordOf<Color>())
            return Store<Color>(record, ParseColor(m_scanner.Text()));
        if (!AtTypeHint())
            return ReadMembers(type, record);
        ReadHinted(type, [&](const RecordType& concrete) {
            // The record lies inside its owner with room for exactly its declared class, so a hint
            // may confirm that class but not name another one.
            if (&concrete != &type)
                m_scanner.Fail(std::string(concrete.Name()) + " cannot stand here");
            if (!m_scanner.TakeWord("null"))
                ReadMembers(type, record);
        });
    }

    void ReadOwned(const ValueType& type, void* pointer)
    {
        // Shared by both ways: with a hint it gets the named class, without one the declared
        // class. An abstract class is refused before create is called, and null may also stand
        // inside the hint, as its __value__.
        const auto read = [&](const RecordType& concrete) {
            if (concrete.IsAbstract())
                m_scanner.Fail(std::string(concrete.Name()) + " needs a type hint");
            if (m_scanner.TakeWord("null"))
                type.owned->reset(pointer);
            else
                ReadMembers(concrete, type.owned->create(pointer, concrete));
        };
        if (AtTypeHint())
            ReadHinted(type.record(), read);
        else
            read(type.record());
    }

    void ReadMap(const ValueType& type, void* map)
    {
        // Two forms, matching those of WriteMap: {"a":1} when the key can be a member name,
        // otherwise [{"key":...,"value":...}].
        if (IsNameKind(type.key->kind)) {
            m_scanner.ForEachMember([&](std::string_view name) {
                type.map->add(map, [&](void* key, void* value) {
                    // The key must be stored first; reading the value may overwrite the name.
                    ReadKey(*type.key, key, name);
                    ReadValue(*type.element, value);
                });
            });
            return;
        }
        m_scanner.ForEachElement([&] {
            type.map->add(map, [&](void* key, void* value) {
                // Key and value may come in either order, and other members of an entry are passed
                // over.
                m_scanner.ForEachMember([&](std::string_view name) {
                    if (name == EntryKey)
                        ReadValue(*type.key, key);
                    else if (name == EntryValue)
                        ReadValue(*type.element, value);
                    else
                        m_scanner.Skip();
                });
            });
        });
    }

    void ReadKey(const ValueType& type, void* key, std::string_view name)
    {
        if (type.kind == EValueKind::Text)
            *static_cast<std::string*>(key) = name;
        else if (type.kind == EValueKind::Enumeration)
            StoreEnumeration(type.enumeration(), key, name);
        else
            StoreNumber(name, type.kind, key);
    }
};

// Appends everything to one string, without white space. The methods mirror those of Reader, so a
// change to one form needs its counterpart there.
class Writer
{
public:
    explicit Writer(ETypeHints hints) : m_hints(hints) {}

    std::string Take() { return std::move(m_text); }

    void WriteValue(const ValueType& type, const void* value)
    {
        switch (type.kind) {
        case EValueKind::Bool:
            m_text += *static_cast<const bool*>(value) ? "true" : "false";
            return;
        case EValueKind::Decimal:
            m_text += static_cast<const Decimal*>(value)->ToString();
            return;
        case EValueKind::Text:
            return WriteText(*static_cast<const std::string*>(value));
        case EValueKind::Bytes: {
            const auto& bytes = *static_cast<const std::vector<std::uint8_t>*>(value);
            return WriteList(bytes.size(),
                             [&](std::size_t index) { AppendNumber(m_text, EValueKind::UInt8, &bytes[index]); });
        }
        case EValueKind::DateTime:
            return WriteText(ToText(*static_cast<const DateTime*>(value), EDateTimeForm::Iso8601));
        case EValueKind::TimeSpan:
            return WriteText(ToText(*static_cast<const TimeSpan*>(value)));
        case EValueKind::Enumeration:
            // Written as a number, unlike enumeration keys of maps, which are written by name.
            // Reader accepts both.
            m_text += std::to_string(type.enumeration().Read(value));
            return;
        case EValueKind::Record:
            return WriteMembers(type.record().Members(), value);
        case EValueKind::Owned:
            return WriteOwned(type, value);
        case EValueKind::Optional: {
            const void* content = type.optional->get(value);
            return content != nullptr ? WriteValue(*type.element, content) : WriteNull();
        }
        case EValueKind::List:
            return WriteList(type.list->size(value),
                             [&](std::size_t index) { WriteValue(*type.element, type.list->at(value, index)); });
        case EValueKind::Set:
            return WriteEntries(type, value, '[', ']',
                                [&](const void* key, const void*) { WriteValue(*type.key, key); });
        case EValueKind::Map:
            return WriteMap(type, value);
        case EValueKind::Asset:
            return WriteText(static_cast<const AssetReference*>(value)->address);
        case EValueKind::Node:
            // Only the absence of a reference has a form here; throwing keeps an existing one from
            // being lost silently.
            if (type.node->get(value) != nullptr)
                throw Error("JSON: a reference to a scene object cannot be written");
            return WriteNull();
        default:
            return AppendNumber(m_text, type.kind, value);
        }
    }

    void WriteMembers(std::span<const Member> members, const void* record)
    {
        m_text += '{';
        bool first = true;
        // The comma depends on what was written and not on the index, so hidden members at the
        // front leave no stray comma.
        for (const Member& member : members) {
            if (member.hidden)
                continue;
            Separate(first);
            WriteName(member.name);
            WriteValue(*member.type, member.In(record));
        }
        m_text += '}';
    }

private:
    std::string m_text;
    ETypeHints m_hints;

    void WriteNull() { m_text += "null"; }

    void WriteText(std::string_view text)
    {
        m_text += '"';
        while (!text.empty()) {
            // Finds the next character that JSON does not allow as it is and copies the run before
            // it in one go. Bytes from 0x80 on pass through unchanged; the cast keeps them from
            // counting as negative and thus as control characters.
            const auto special = std::ranges::find_if(text, [](char character) {
                return static_cast<unsigned char>(character) < 0x20 || character == '"' || character == '\\';
            });
            m_text.append(text.begin(), special);
            text.remove_prefix(static_cast<std::size_t>(special - text.begin()));
            if (!text.empty()) {
                WriteEscape(text.front());
                text.remove_prefix(1);
            }
        }
        m_text += '"';
    }

    void WriteEscape(char character)
    {
        constexpr std::string_view digits = "0123456789abcdef";
        m_text += '\\';
        if (character == '"' || character == '\\') {
            m_text += character;
        } else {
            m_text += "u00";
            m_text += digits[static_cast<std::size_t>(character >> 4)];
            m_text += digits[static_cast<std::size_t>(character & 15)];
        }
    }

    void WriteName(std::string_view name)
    {
        WriteText(name);
        m_text += ':';
    }

    void Separate(bool& first)
    {
        if (!first)
            m_text += ',';
        first = false;
    }

    template <class Write>
    void WriteList(std::size_t size, Write write)
    {
        m_text += '[';
        for (std::size_t index = 0; index < size; ++index) {
            if (index != 0)
                m_text += ',';
            write(index);
        }
        m_text += ']';
    }

    template <class Write>
    void WriteEntries(const ValueType& type, const void* map, char opening, char closing, Write write)
    {
        m_text += opening;
        bool first = true;
        type.map->forEach(map, [&](const void* key, const void* value) {
            Separate(first);
            write(key, value);
        });
        m_text += closing;
    }

    void WriteMap(const ValueType& type, const void* map)
    {
        if (IsNameKind(type.key->kind)) {
            return WriteEntries(type, map, '{', '}', [&](const void* key, const void* value) {
                WriteKey(*type.key, key);
                WriteValue(*type.element, value);
            });
        }
        WriteEntries(type, map, '[', ']', [&](const void* key, const void* value) {
            m_text += '{';
            WriteName(EntryKey);
            WriteValue(*type.key, key);
            m_text += ',';
            WriteName(EntryValue);
            WriteValue(*type.element, value);
            m_text += '}';
        });
    }

    void WriteKey(const ValueType& type, const void* key)
    {
        if (type.kind == EValueKind::Text)
            return WriteName(*static_cast<const std::string*>(key));
        if (type.kind == EValueKind::Enumeration)
            return WriteName(type.enumeration().TextOf(type.enumeration().Read(key)));
        // A JSON name must be a text, so a number is put in quotes: 5 becomes "5": and ReadKey
        // parses it from there.
        m_text += '"';
        WriteValue(type, key);
        m_text += "\":";
    }

    void WriteOwned(const ValueType& type, const void* pointer)
    {
        const RecordType* concrete = nullptr;
        // get also sets concrete to the description of the object's actual class, which stays null
        // when that class is not listed.
        const void* object = type.owned->get(pointer, concrete);
        if (object == nullptr)
            return WriteNull();
        const RecordType& declared = type.record();
        if (concrete == nullptr)
            throw Error("JSON: an object of a class that is no listed one of " + std::string(declared.Name()));
        // Members that a derived class adds are left out, because a reader without hints creates
        // the declared class and would not know them.
        if (m_hints == ETypeHints::Off) // the declared class's members come first
            return WriteMembers(std::span(concrete->Members()).first(declared.Members().size()), object);
        // Without derived classes the declared type already tells the reader what to create, so
        // the wrapper is spared.
        if (!declared.HasDerived())
            return WriteMembers(concrete->Members(), object);
        m_text += '{';
        WriteName(TypeKey);
        WriteText(concrete->Name());
        m_text += ',';
        WriteName(ValueKey);
        WriteMembers(concrete->Members(), object);
        m_text += '}';
    }
};

}

void ReadJson(std::string_view text, const ValueType& type, void* value, ETypeHints hints)
{
    // The temporary settings last until the end of this full expression, which covers the call of
    // Read; a Reader kept in a variable would be left with a dangling reference.
    Reader(text, {hints}).Read(type, value);
}

void ReadJson(std::string_view text, const RecordType& type, void* record, const JsonReading& reading)
{
    Reader(text, reading).Read(type, record);
}

void ReadJson(std::string_view text, const ValueType& type, void* value, const JsonReading& reading)
{
    Reader(text, reading).Read(type, value);
}

std::string WriteJson(const ValueType& type, const void* value, ETypeHints hints)
{
    Writer writer(hints);
    writer.WriteValue(type, value);
    return writer.Take();
}

std::string WriteJson(const RecordType& type, const void* record, ETypeHints hints)
{
    Writer writer(hints);
    writer.WriteMembers(type.Members(), record);
    return writer.Take();
}

JsonValue::JsonValue(std::string_view text)
{
    // Goes through the whole text once, so syntax errors come to light here and not while
    // visiting.
    Scanner scanner(text);
    m_text = scanner.SkippedText();
    scanner.ExpectEnd();
}

void JsonValue::ForEachMember(FunctionRef<void(std::string_view name, JsonValue value)> visit) const
{
    // A value of another kind has no members: nothing is visited and nothing thrown.
    if (!IsObject())
        return;
    Scanner scanner(m_text);
    scanner.ForEachMember([&](std::string_view name) {
        // Copied because SkippedText reads the texts within the value and may overwrite the name
        // before visit sees it. The copy lives only as long as the call, so visit must not keep
        // the view.
        const std::string kept(name);
        visit(kept, JsonValue(scanner.SkippedText(), Checked()));
    });
}

void JsonValue::ForEachElement(FunctionRef<void(JsonValue value)> visit) const
{
    if (!IsList())
        return;
    Scanner scanner(m_text);
    // SkippedText has just gone over the element, hence Checked. Visiting deeper levels scans
    // their text again, each time from the start of that part.
    scanner.ForEachElement([&] { visit(JsonValue(scanner.SkippedText(), Checked())); });
}

}
