#pragma once

#include <string>
#include <string_view>

namespace CorvexSDK {

// Spreads JSON over indented lines.
class Beautifier
{
public:
    // Indents with three spaces, or with what was last given.
    static std::string PrettyPrint(std::string_view input);
    // From now on `spaces` stands for one level.
    static std::string PrettyPrint(std::string_view input, std::string spaces);
};

}
