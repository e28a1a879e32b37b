/*
 * Checks the parser that splits text with color, size, b and br tags into styled runs, and the
 * helpers that strip or escape those tags.
 */
#include "engine/text/RichText.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(RichText, TagsStyleTheirText)
{
    const Color red{1, 0, 0, 1};
    const Color half{0, 1, 0, 128 / 255.0f};
    const std::vector<RichTextRun> expected = {
        {"a"}, {"b", red}, {"c", half, 20.0f}, {"d\n", half, 20.0f, true}, {"e", red, 20.0f, true}, {"f", {}, 20.0f},
    };
    // A closing tag ends the innermost tag of its own kind, even out of order: the first </color>
    // brings back red while size and bold go on. The size is left open and lasts to the end.
    EXPECT_EQ(ParseRichText("a<color=#FF0000>b<color=#00ff0080><size=20>c<b>d<br></color>e</b></color>f"), expected);
}

TEST(RichText, WhatIsNoTagShowsAsTyped)
{
    for (const std::string_view text : {"1 < 2 > 1", "<", "<color=red>", "<color=#12345>", "<color=#12345G>",
                                        "<size=-1>", "<size=big>", "<i>", "<>", "<color=#FF0000"}) {
        const std::vector<RichTextRun> expected = {{std::string(text)}};
        EXPECT_EQ(ParseRichText(text), expected);
    }
    // Closing tags with nothing to close vanish and leave no empty run.
    EXPECT_TRUE(ParseRichText("</b></color></size>").empty());
    EXPECT_EQ(PlainText("<<b>x</b> <u>y<br>z"), "<x <u>y\nz");
    const std::vector<RichTextRun> escaped = {{"<size=90><<br>x</b>"}};
    EXPECT_EQ(ParseRichText(EscapeTags(escaped.front().text)), escaped);
}

}
}
