#include "engine/Error.h"
#include "engine/net/HttpAddress.h"

#include <gmock/gmock.h>

namespace {

using engine::HttpAddress;

TEST(HttpAddress, TakesAbsoluteAddressesApart)
{
    const HttpAddress full = HttpAddress::Parse("https://user:word@Game.example:8443/a%20b/Message?x=1#top");
    EXPECT_TRUE(full.isSecure);
    EXPECT_EQ(full.host, "game.example");
    EXPECT_EQ(full.port, 8443);
    EXPECT_EQ(full.path, "/a%20b/Message");
    const HttpAddress bare = HttpAddress::Parse("http://[::1]");
    EXPECT_FALSE(bare.isSecure);
    EXPECT_EQ(bare.host, "::1");
    EXPECT_EQ(bare.port, 80);
    EXPECT_EQ(bare.path, "/");

    for (const char* const malformed :
         {"", "/Message", "game.example/Message", "https://", "https:///Message", "https:/a", "https://a b/",
          "https://a:port/", "https://a:99999/", "ftp://a/", "file:///a"})
        EXPECT_THROW(HttpAddress::Parse(malformed), engine::Error) << malformed;
}

TEST(HttpAddress, KnowsThisDeviceFromNamesThatLookLikeIt)
{
    for (const char* const host : {"127.0.0.1", "127.8.9.10", "127.1", "localhost", "LOCALHOST", "[::1]"})
        EXPECT_TRUE(HttpAddress::Parse("http://" + std::string(host) + "/").IsLoopback()) << host;
    for (const char* const host : {"127.0.0.1.evil.example", "localhost.evil.example", "evil.example#127.0.0.1",
                                   "127.0.0.1@evil.example", "128.0.0.1", "0.0.0.0", "[::2]"})
        EXPECT_FALSE(HttpAddress::Parse("http://" + std::string(host)).IsLoopback()) << host;
}

TEST(HttpAddress, MessagesHoldNoSecrets)
{
    EXPECT_EQ(engine::WithoutSecrets("https://user:word@a.example/path?token=1"), "https://a.example/path");
    EXPECT_EQ(engine::WithoutSecrets("https://a.example/path#token"), "https://a.example/path");
    EXPECT_EQ(engine::WithoutSecrets("user:word@nowhere"), "nowhere");
}

TEST(HttpAddress, EscapesAndUnescapes)
{
    const std::string text = "a-Z_0.9~ &=+/%\xC3\xBC";
    EXPECT_EQ(engine::EscapeUrl(text), "a-Z_0.9~%20%26%3D%2B%2F%25%C3%BC");
    EXPECT_EQ(engine::UnescapeUrl(engine::EscapeUrl(text)), text);
    EXPECT_EQ(engine::UnescapeUrl("%4a+%4%zz%-1%"), "J+%4%zz%-1%");
    EXPECT_EQ(engine::EncodeForm({{"a b", "1&2"}, {"c", ""}}), "a%20b=1%262&c=");
}

}
