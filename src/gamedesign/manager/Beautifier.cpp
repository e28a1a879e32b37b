#include "gamedesign/manager/Beautifier.h"

#include "engine/Global.h"

#include <algorithm>
#include <utility>

namespace CorvexSDK {

namespace {

struct Indentation
{
    std::string unit = "   ";
};
engine::Global<Indentation> g_indentation;

// The length of the text in quotes at the front.
std::size_t TextLength(std::string_view text)
{
    std::size_t at = 1;
    while (at < text.size() && text[at] != '"')
        at += text[at] == '\\' ? 2 : 1;
    return std::min(at + 1, text.size());
}

}

std::string Beautifier::PrettyPrint(std::string_view input, std::string spaces)
{
    g_indentation->unit = std::move(spaces);
    return PrettyPrint(input);
}

std::string Beautifier::PrettyPrint(std::string_view input)
{
    std::string output;
    int depth = 0;
    const auto breakLine = [&] {
        output += '\n';
        for (int level = 0; level < depth; ++level)
            output += g_indentation->unit;
    };
    while (!input.empty()) {
        std::size_t length = 1;
        switch (const char character = input.front()) {
        case '"':
            length = TextLength(input);
            output += input.substr(0, length);
            break;
        case '{':
        case '[':
            output += character;
            ++depth;
            breakLine();
            break;
        case '}':
        case ']':
            --depth;
            breakLine();
            output += character;
            break;
        case ',':
            output += character;
            breakLine();
            break;
        case ':':
            output += " : ";
            break;
        case ' ':
        case '\t':
        case '\r':
        case '\n':
            break;
        default:
            output += character;
        }
        input.remove_prefix(length);
    }
    return output;
}

}
