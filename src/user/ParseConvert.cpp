/*
 * Reads whole numbers from text, either as one list or as a list per marked group. A piece that is
 * no number counts as 0 and does not stop the parsing.
 */
#include "user/ParseConvert.h"

#include "engine/text/NumberText.h"

#include <string>

namespace Tarnwick::ParseConvert {
namespace {

std::string_view Trim(std::string_view text)
{
    constexpr std::string_view blanks = " \t\r\n";
    const std::size_t begin = text.find_first_not_of(blanks);
    return begin != std::string_view::npos ? text.substr(begin, text.find_last_not_of(blanks) - begin + 1)
                                           : std::string_view();
}

std::int32_t ParseNumber(std::string_view text)
{
    std::int32_t number = 0;
    return engine::ParseNumber(Trim(text), engine::EValueKind::Int32, &number) ? number : 0;
}

}

// KeepEmpty turns "1,,3" into 1, 0, 3; otherwise the gap is skipped. A piece of blanks is not
// empty and gives 0 either way.
std::vector<std::int32_t> Parse(std::string_view text, char separator, ESplitOption option)
{
    std::vector<std::int32_t> numbers;
    while (true) {
        const std::size_t end = text.find(separator);
        const std::string_view piece = text.substr(0, end);
        if (option == ESplitOption::KeepEmpty || !piece.empty())
            numbers.push_back(ParseNumber(piece));
        if (end == std::string_view::npos)
            return numbers;
        text.remove_prefix(end + 1);
    }
}

// With square brackets as the header and a comma, "x[1,2][][3" gives the single group 1, 2:
// characters outside are ignored, and empty or unclosed groups add nothing.
std::vector<std::vector<std::int32_t>> ParseWithHeader(std::string_view text, HeaderData header, char separator)
{
    std::vector<std::vector<std::int32_t>> groups;
    std::string group;
    bool isInGroup = false;
    for (const char character : text) {
        if (character == header.top) {
            isInGroup = true;
        } else if (character == header.bottom) {
            if (!group.empty())
                groups.push_back(Parse(group, separator));
            group.clear();
            isInGroup = false;
        } else if (isInGroup) {
            group += character;
        }
    }
    return groups;
}

}
