/*
 * Turns enumeration values into names and back at run time, for a type described by its size and
 * sign. The constructor parses the text of the enumerator list once and builds two sorted lists of
 * indices, by name and by value, for the binary searches of the lookups. Read and Write carry a
 * value between raw memory and a 64-bit integer, and TryParse joins lookup and writing.
 */
#include "engine/Enumeration.h"

#include "engine/Error.h"
#include "engine/text/Pieces.h"

#include <algorithm>
#include <charconv>
#include <cstring>

namespace engine {

namespace {

std::optional<std::int64_t> ParseNumber(std::string_view text)
{
    std::int64_t value = 0;
    int base = 10;
    // from_chars accepts neither 0x nor a plus sign, so they are taken off first.
    if (text.starts_with("0x")) {
        text.remove_prefix(2);
        base = 16;
    } else if (text.starts_with('+')) {
        text.remove_prefix(1);
    }
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value, base);
    // The whole text must be used up: 12a fails, as do empty text and numbers beyond the signed
    // 64-bit range.
    return error == std::errc() && end == text.data() + text.size() ? std::optional(value) : std::nullopt;
}

}

EnumerationType::EnumerationType(std::string_view name, std::size_t size, bool isSigned, std::string_view declaration)
    : m_name(name), m_size(size), m_isSigned(isSigned)
{
    // An enumerator without a value follows the one before, as in C++: A = 4, B, C = A gives 4, 5
    // and 4.
    std::int64_t next = 0;
    ForEachPiece(declaration, ',', [&](std::string_view piece) {
        if (Trim(piece).empty()) // behind a last comma
            return;
        const std::size_t equals = piece.find('=');
        if (equals != std::string_view::npos) {
            const std::string_view text = Trim(piece.substr(equals + 1));
            std::optional<std::int64_t> value = ParseNumber(text);
            for (const Enumerator& earlier : m_enumerators) {
                if (earlier.name == text)
                    value = earlier.value;
            }
            if (!value)
                throw Error(std::string(name) +
                            ": the value of an enumerator must be a number or an earlier name: " + std::string(piece));
            next = *value;
        }
        m_enumerators.push_back({Trim(piece.substr(0, equals)), next++});
    });

    m_byName.resize(m_enumerators.size());
    for (std::uint32_t index = 0; index < m_byName.size(); ++index)
        m_byName[index] = index;
    m_byValue = m_byName;
    std::ranges::sort(m_byName, {}, [this](std::uint32_t index) { return m_enumerators[index].name; });
    // Stable, so that of several names with one value the first declared comes first, and NameOf
    // finds that one.
    std::ranges::stable_sort(m_byValue, {}, [this](std::uint32_t index) { return m_enumerators[index].value; });
}

EnumerationType::~EnumerationType() = default;

std::optional<std::string_view> EnumerationType::NameOf(std::int64_t value) const
{
    const auto valueAt = [this](std::uint32_t index) { return m_enumerators[index].value; };
    const auto found = std::ranges::lower_bound(m_byValue, value, {}, valueAt);
    if (found == m_byValue.end() || valueAt(*found) != value)
        return std::nullopt;
    return m_enumerators[*found].name;
}

std::string EnumerationType::TextOf(std::int64_t value) const
{
    const std::optional<std::string_view> name = NameOf(value);
    // ValueOf accepts this decimal form again, so a value without a name survives the way through
    // text.
    return name ? std::string(*name) : std::to_string(value);
}

std::optional<std::int64_t> EnumerationType::ValueOf(std::string_view text) const
{
    const bool isSingle = text.find(',') == std::string_view::npos; // "1,000" is neither a number nor flags
    std::optional<std::int64_t> result = 0;
    ForEachPiece(text, ',', [&](std::string_view piece) {
        piece = Trim(piece);
        const auto nameAt = [this](std::uint32_t index) { return m_enumerators[index].name; };
        const auto found = std::ranges::lower_bound(m_byName, piece, {}, nameAt);
        std::optional<std::int64_t> value;
        if (found != m_byName.end() && nameAt(*found) == piece)
            value = m_enumerators[*found].value;
        else if (isSingle)
            value = ParseNumber(piece);
        // Names are joined by a bitwise or: values 1 and 2 give 3. One unknown piece empties the
        // result, and it stays empty for the pieces that follow.
        result = result && value ? std::optional(*result | *value) : std::nullopt;
    });
    return result;
}

std::int64_t EnumerationType::Read(const void* value) const
{
    std::uint64_t bits = 0;
    std::memcpy(&bits, value, m_size); // little-endian, as everything we run on
    // Shifting left and back copies the sign bit down: the byte 0xFE is read as -2 when signed and
    // as 254 when not.
    const int unused = 64 - static_cast<int>(m_size) * 8;
    return m_isSigned ? static_cast<std::int64_t>(bits << unused) >> unused : static_cast<std::int64_t>(bits);
}

bool EnumerationType::Write(void* value, std::int64_t number) const
{
    const int bits = static_cast<int>(m_size) * 8;
    // A signed byte takes -128 to 127, an unsigned one 0 to 255. At 64 bits the check is skipped:
    // the number fills the value exactly, and a shift by 64 would be undefined.
    if (bits < 64) {
        const std::int64_t smallest = m_isSigned ? -(std::int64_t{1} << (bits - 1)) : 0;
        const std::int64_t largest = (std::int64_t{1} << (m_isSigned ? bits - 1 : bits)) - 1;
        if (number < smallest || number > largest)
            return false;
    }
    std::memcpy(value, &number, m_size);
    return true;
}

// On failure the target keeps its old value.
bool EnumerationType::TryParse(std::string_view text, void* value) const
{
    const std::optional<std::int64_t> number = ValueOf(text);
    return number && Write(value, *number);
}

}
