/*
 * Turns text into lists of numbers, either one flat list or one list for each bracketed group.
 * ParseWithHeader collects the characters of a group and hands them to Parse, which keeps empty
 * pieces as 0 there.
 */
#include "user/convert/ParseConvert.h"

#include "engine/text/NumberText.h"
#include "engine/text/Pieces.h"

#include <string>

namespace Tarnwick::ParseConvert {
namespace {

std::int32_t ParseNumber(std::string_view text)
{
    text = engine::Trim(text);
    // One plus is dropped, so "+5" is read as "5". "+-5" keeps its plus, or it would turn into -5.
    if (text.starts_with('+') && !text.starts_with("+-"))
        text.remove_prefix(1);
    std::int32_t number = 0;
    return engine::ParseNumber(text, engine::EValueKind::Int32, &number) ? number : 0;
}

}

std::vector<std::int32_t> Parse(std::string_view text, char separator, ESplitOption option)
{
    std::vector<std::int32_t> numbers;
    engine::ForEachPiece(text, separator, [&](std::string_view piece) {
        if (option == ESplitOption::KeepEmpty || !piece.empty())
            numbers.push_back(ParseNumber(piece));
    });
    return numbers;
}

std::vector<std::vector<std::int32_t>> ParseWithHeader(std::string_view text, HeaderData header, char separator)
{
    std::vector<std::vector<std::int32_t>> groups;
    std::string group;
    bool isInGroup = false;
    for (const char character : text) {
        // The opening character is tested first, so the two must differ for a group to close.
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
