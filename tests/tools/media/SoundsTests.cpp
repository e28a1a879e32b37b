#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/audio/AudioClip.h"
#include "media/Sounds.h"
#include "media/Sox.h"
#include "support/Folders.h"
#include "support/TemporaryDevice.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <cmath>
#include <cstring>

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

std::vector<float> Decode(const std::filesystem::path& sound)
{
    const TemporaryDevice device;
    const std::filesystem::path raw = device.Folder() / "sound.f32";
    media::RunSox({sound, raw});
    const engine::Bytes bytes = engine::ReadFile(raw);
    std::vector<float> samples(bytes.size() / sizeof(float));
    std::memcpy(samples.data(), bytes.data(), samples.size() * sizeof(float));
    return samples;
}

// sox makes a constant of some slides, which nobody hears, and which takes the room of what sounds beside it.
TEST(Sounds, TheProgramsOwnSwingAndLeaveRoomForOthers)
{
    int count = 0;
    for (const auto& file : std::filesystem::directory_iterator(ContentFolder() / "generated/sounds")) {
        if (file.path().extension() != ".ogg")
            continue;
        ++count;
        double sum = 0;
        double squares = 0;
        double peak = 0;
        const std::vector<float> samples = Decode(file.path());
        for (const double sample : samples) {
            sum += sample;
            squares += sample * sample;
            peak = std::max(peak, std::abs(sample));
        }
        const auto length = static_cast<double>(samples.size());
        EXPECT_LE(std::abs(sum / length), 0.2 * std::sqrt(squares / length)) << file.path() << " hardly swings";
        EXPECT_LE(peak, 0.6) << file.path() << " is too loud";
    }
    EXPECT_GT(count, 0);
}

}
