/*
 * Splits tagged text into runs of one style, and offers the plain text and the escaping that fit
 * the same rules. The parser goes from bracket to bracket: TakeTag changes the current style, and
 * Append adds text in the style that holds at that moment. Colors and sizes each have a stack and
 * bold has a counter, so tags of different sorts may overlap without disturbing each other.
 */
#include "engine/text/RichText.h"

#include <charconv>
#include <cmath>
#include <cstdint>
#include <utility>

namespace engine {

std::optional<Color> ParseColor(std::string_view text)
{
    if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9))
        return std::nullopt;
    // With the length checked, from_chars must still use up every digit, which refuses signs and
    // other letters.
    text.remove_prefix(1);
    std::uint32_t bits = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), bits, 16);
    if (error != std::errc() || end != text.data() + text.size())
        return std::nullopt;
    // Six digits get full alpha: #FF8000 becomes FF8000FF, which gives red 1, green about 0.5,
    // blue 0 and alpha 1.
    if (text.size() == 6)
        bits = bits << 8 | 0xFF;
    const auto channel = [bits](int shift) { return static_cast<float>(bits >> shift & 0xFF) / 255; };
    return Color{channel(24), channel(16), channel(8), channel(0)};
}

namespace {

std::optional<float> ParseSize(std::string_view text)
{
    float size = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), size);
    // Zero, negative and infinite sizes are refused, and so is a number with something behind it,
    // such as 12px.
    const bool isSize = error == std::errc() && end == text.data() + text.size() && std::isfinite(size) && size > 0;
    return isSize ? std::optional(size) : std::nullopt;
}

class RichTextParser
{
public:
    std::vector<RichTextRun> Parse(std::string_view text)
    {
        while (!text.empty()) {
            const std::size_t open = text.find('<');
            Append(text.substr(0, open));
            if (open == std::string_view::npos)
                break;
            text.remove_prefix(open);
            // The search stops at another opening bracket too. In "1 < 2 <b>x" the first bracket
            // is therefore text, and the second still begins a tag.
            const std::size_t close = text.find_first_of("<>", 1);
            if (close != std::string_view::npos && text[close] == '>' && TakeTag(text.substr(1, close - 1))) {
                text.remove_prefix(close + 1);
            } else {
                // Only the bracket is taken as text; what follows it is searched again.
                Append(text.substr(0, 1));
                text.remove_prefix(1);
            }
        }
        return std::move(m_runs);
    }

private:
    void Append(std::string_view text)
    {
        if (text.empty())
            return;
        RichTextRun run;
        if (!m_colors.empty())
            run.color = m_colors.back();
        if (!m_sizes.empty())
            run.size = m_sizes.back();
        run.isBold = m_boldCount > 0;
        // Text joins the last run when the style is equal, so tags without effect and brackets
        // kept as text do not split a run.
        const bool isSameStyle = !m_runs.empty() && m_runs.back().color == run.color &&
                                 m_runs.back().size == run.size && m_runs.back().isBold == run.isBold;
        if (!isSameStyle)
            m_runs.push_back(std::move(run));
        m_runs.back().text += text;
    }

    // False for what is no tag. A closing tag without its opening one does nothing.
    bool TakeTag(std::string_view tag)
    {
        constexpr std::string_view ColorTag = "color=";
        constexpr std::string_view SizeTag = "size=";
        if (tag == "br") {
            Append("\n");
        } else if (tag == "b") {
            ++m_boldCount;
        } else if (tag == "/b") {
            // Counting lets bold tags nest: text stays bold until the last open one is closed. The
            // count never falls below 0, or a stray closing tag would cancel a later opening one.
            m_boldCount -= m_boldCount > 0 ? 1 : 0;
        } else if (tag == "/color") {
            Close(m_colors);
        } else if (tag == "/size") {
            Close(m_sizes);
        } else if (tag.starts_with(ColorTag)) {
            // A value that cannot be read makes the whole tag plain text and leaves the style as
            // it was.
            return Open(m_colors, ParseColor(tag.substr(ColorTag.size())));
        } else if (tag.starts_with(SizeTag)) {
            return Open(m_sizes, ParseSize(tag.substr(SizeTag.size())));
        } else {
            return false;
        }
        return true;
    }

    template <class Value>
    static bool Open(std::vector<Value>& values, const std::optional<Value>& value)
    {
        if (value)
            values.push_back(*value);
        return value.has_value();
    }

    template <class Value>
    static void Close(std::vector<Value>& values)
    {
        if (!values.empty())
            values.pop_back();
    }

    std::vector<RichTextRun> m_runs;
    std::vector<Color> m_colors;
    std::vector<float> m_sizes;
    int m_boldCount = 0;
};

}

std::vector<RichTextRun> ParseRichText(std::string_view text)
{
    return RichTextParser().Parse(text);
}

std::string PlainText(std::string_view richText)
{
    std::string text;
    // Going through the parser keeps this equal to what is shown: br becomes a line feed, and
    // unknown tags stay.
    for (const RichTextRun& run : ParseRichText(richText))
        text += run.text;
    return text;
}

// A closing tag after each bracket keeps it from opening another one, and does nothing else.
std::string EscapeTags(std::string_view text)
{
    std::string escaped;
    // "<b>" becomes "<</b>b>": the first bracket meets another one and is text, the closing tag
    // vanishes, and "b>" is text.
    for (const char letter : text) {
        escaped += letter;
        if (letter == '<')
            escaped += "</b>";
    }
    return escaped;
}

}
