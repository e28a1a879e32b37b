#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/audio/AudioClip.h"
#include "media/Sounds.h"
#include "support/TemporaryDevice.h"

#include <gmock/gmock.h>

namespace {

using testing::AllOf;
using testing::HasSubstr;
using testing::ThrowsMessage;

TEST(Sounds, HaveTheLengthsOfTheirSourcesAndAreMadeOnce)
{
    const TemporaryDevice device;
    device.WriteContent("sounds/A.json", R"({"sounds": {"Coin": "synth 0.1 sine B5 : synth 0.4 pinknoise"}})");
    device.WriteContent("music/Song.json", R"({"barSeconds": 0.5, "tracks": [
        {"tone": "synth {length} sine {note} vol 0.3", "bars": ["C4 - F#4", "- Bb3", "."]},
        {"tone": "synth 0.01 whitenoise vol 0.3", "bars": ["C4 C4 C4 C4 C4 C4 C4"]}]})");
    EXPECT_EQ(media::MakeSounds(device.ContentFolder()), 2);
    EXPECT_EQ(media::MakeSounds(device.ContentFolder()), 0);
    EXPECT_EQ(engine::MeasureSound(engine::ReadFile(device.ContentFolder() / "generated/music/Song.wav")), 1.5);

    engine::Bytes coin = engine::ReadFile(device.ContentFolder() / "generated/sounds/Coin.ogg");
    EXPECT_EQ(engine::MeasureSound(coin), 0.5);
    for (std::size_t size = 0; size < coin.size(); size += 97)
        EXPECT_THROW(engine::MeasureSound(engine::Bytes(coin.begin(), coin.begin() + size)), engine::Error);
    coin[100] ^= 1;
    EXPECT_THAT([&] { engine::MeasureSound(coin); }, ThrowsMessage<engine::Error>(HasSubstr("page at byte 58")));
}

TEST(Sounds, ABrokenSourceIsNamed)
{
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"sounds/A.json", R"({"sounds": {"Hum": "synth sine 50"}})", "Hum: it must begin with synth and a length"},
        {"sounds/A.json", R"({"sounds": {"Hum": "synth 1 sine : vol 1"}})", "Hum: it must begin"},
        {"sounds/A.json", R"({"sounds": {"Hum": "synth 1 kazoo"}})", "Hum: sox FAIL synth"},
        {"music/A.json", R"({"tracks": [{"tone": "synth 1 sine", "bars": ["C4", "C4 H4"]}]})",
         "track 1: bar 2: \"H4\""},
        {"music/A.json", R"({"tempo": 120})", "tempo"},
    };
    for (const auto& [file, source, message] : cases) {
        const TemporaryDevice device;
        device.WriteContent(file, source);
        EXPECT_THAT([&] { media::MakeSounds(device.ContentFolder()); },
                    ThrowsMessage<engine::Error>(AllOf(HasSubstr(file), HasSubstr(message))));
        EXPECT_FALSE(exists(device.ContentFolder() / "generated/sounds/Hum.ogg"));
    }
}

}
