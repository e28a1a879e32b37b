/*
 * Checks that UTF-8 text is measured in UTF-16 units and cut between whole characters.
 */
#include "engine/text/Utf16.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(Utf16, CountsAndCutsWholeCharacters)
{
    const std::string text = "aé한😀b"; // 1, 1, 1, 2 and 1 units
    EXPECT_EQ(Utf16Length(text), 6u);
    EXPECT_EQ(Utf16Cut(text, 0), "");
    EXPECT_EQ(Utf16Cut(text, 2), "aé");
    // The emoji needs units 4 and 5, so a limit of 4 leaves it out whole.
    EXPECT_EQ(Utf16Cut(text, 4), "aé한");
    EXPECT_EQ(Utf16Cut(text, 5), "aé한😀");
    EXPECT_EQ(Utf16Cut(text, 100), text);
}

}
}
