#pragma once

#include "engine/Math.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A piece of text in one style. A line feed in it starts a new line.
struct RichTextRun
{
    std::string text;
    std::optional<Color> color; // none: the label's own
    std::optional<float> size;  // none: the label's own
    bool isBold = false;

    friend bool operator==(const RichTextRun&, const RichTextRun&) = default;
};

// "#RRGGBB" or "#RRGGBBAA"; none for anything else.
std::optional<Color> ParseColor(std::string_view text);

// Tags: <color=#RRGGBB> or <color=#RRGGBBAA>, <size=n>, <b>, their closing tags, and <br>. They may overlap and stay
// open; what is no such tag is text.
std::vector<RichTextRun> ParseRichText(std::string_view text);

// What the runs show, without their styles.
std::string PlainText(std::string_view richText);

// For a part of a rich text that is not bold there: what looks like a tag shows as typed.
std::string EscapeTags(std::string_view text);

}
