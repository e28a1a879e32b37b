/*
 * Checks three helpers for UTF-8 text of mixed scripts: filtering out symbols, stepping from one
 * visible letter to the next, and ordering runs for display from left to right. Results are byte
 * offsets or text that must not split a character.
 */
#include "engine/text/Letters.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(Letters, StayWithNumbersAndWhiteSpaceOfAnyScript)
{
    EXPECT_EQ(KeepLettersAndNumbers("A b!-3\t½"), "A b3\t½");
    EXPECT_EQ(KeepLettersAndNumbers("푸른_용😀𠮷!"), "푸른용𠮷");
    EXPECT_EQ(KeepLettersAndNumbers("नमस्ते, दुनिया!"), "नमस्ते दुनिया");
    // The last accent belongs to the removed exclamation mark and must not slip onto the a.
    EXPECT_EQ(KeepLettersAndNumbers("\u0301a❤\uFE0F!\u0301"), "a") << "a mark without its letter";
    EXPECT_EQ(KeepLettersAndNumbers("\xC3"), "");
}

TEST(Letters, AreFoundWhole)
{
    const std::string_view text = "aé😀नक्षत्रि"; // the last two are joined from several
    // These are byte offsets: the letters take 1, 2, 4, 3, 9 and 12 bytes.
    const std::vector<std::size_t> begins{0, 1, 3, 7, 10, 19, 31};
    for (std::size_t index = 1; index < begins.size(); ++index)
        EXPECT_EQ(NextLetter(text, begins[index - 1]), begins[index]);
}

TEST(Letters, NumbersStayWholeAmongWordsFromRightToLeft)
{
    const auto runs = [](std::string_view text) {
        std::string joined;
        // Runs come in display order, but the text inside a run keeps its stored order. The line
        // as a whole runs left to right, even if it starts with a right-to-left word.
        for (const TextRun& run : RunsFromLeft(text))
            joined += std::string(text.substr(run.begin, run.end - run.begin)) + '|';
        return joined;
    };
    EXPECT_EQ(runs("Hi, שלום 7 שלום! Hi"), "Hi, | שלום|7|שלום |! Hi|");
    EXPECT_EQ(runs("7 محمد2024"), "7 |2024|محمد|");
    EXPECT_EQ(runs("محمد 12:30, ٢٫٥ a"), "٢٫٥|, |12:30|محمد | a|");
    EXPECT_EQ(runs(""), "");
}

}
}
