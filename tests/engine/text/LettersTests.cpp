#include "engine/text/Letters.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(Letters, StayWithNumbersAndWhiteSpaceOfAnyScript)
{
    EXPECT_EQ(KeepLettersAndNumbers("A b!-3\t½"), "A b3\t½");
    EXPECT_EQ(KeepLettersAndNumbers("푸른_용😀𠮷!"), "푸른용𠮷");
    EXPECT_EQ(KeepLettersAndNumbers("नमस्ते"), "नमसत"); // combining marks are no letters
    EXPECT_EQ(KeepLettersAndNumbers("\xC3"), "");
}

}
}
