#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

// Number lists in the text columns of design tables.
namespace Tarnwick::ParseConvert {

enum class ESplitOption : std::uint8_t
{
    KeepEmpty, // an empty piece is a 0
    DropEmpty
};

// The characters around a group.
struct HeaderData
{
    char top;
    char bottom;
};

// "1,,3" gives 1, 0, 3 or 1, 3. What is no number reads as 0.
std::vector<std::int32_t> Parse(std::string_view text, char separator, ESplitOption option = ESplitOption::KeepEmpty);
// "[1,2][3]" gives (1, 2) and (3). Empty and unclosed groups and what stands outside of groups are passed over.
std::vector<std::vector<std::int32_t>> ParseWithHeader(std::string_view text, HeaderData header, char separator);

}
