/*
 * Encodes byte strings to Base64 and decodes them again, then checks which irregular spellings the
 * decoder accepts or refuses.
 */
#include "engine/formats/Base64.h"

#include <gtest/gtest.h>

#include <numeric>

namespace {

using Bytes = std::vector<std::uint8_t>;

TEST(Base64, BothWays)
{
    const struct
    {
        std::string_view bytes;
        std::string_view text;
    } cases[] = {{"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"\xFB\xFF\xFE!", "+//+IQ=="}};
    for (const auto& [plain, text] : cases) {
        const Bytes bytes(plain.begin(), plain.end());
        EXPECT_EQ(engine::ToBase64(bytes), text);
        EXPECT_EQ(engine::FromBase64(text), bytes);
    }
    Bytes all(256);
    std::iota(all.begin(), all.end(), 0);
    EXPECT_EQ(engine::FromBase64(engine::ToBase64(all)), all);
    // Blanks and line breaks are skipped even in front of the padding, so this reads as "Zm8=".
    EXPECT_EQ(engine::FromBase64(" Zm\r\n8 =\t"), (Bytes{'f', 'o'}));
    // Padding must fill the last group of four exactly and may stand only at the very end.
    for (const std::string_view wrong : {"Z", "Zg", "Zg=", "Zg===", "Zm9v=", "Zm=8", "Zm9-", "=", "Zm9vZ", "Zm8=Zm8="})
        EXPECT_FALSE(engine::FromBase64(wrong)) << wrong;
}

}
