#include "engine/audio/AudioClip.h"

#include "engine/Error.h"

#include <array>
#include <numeric>

namespace engine {

namespace {

// A part of the file that knows where it lies. Reading past its end is an Error.
struct Piece
{
    std::span<const std::uint8_t> bytes;
    std::size_t place = 0;

    void Check(bool isRight, const char* fault) const
    {
        if (!isRight)
            throw Error(std::string(fault) + " at byte " + std::to_string(place));
    }
    Piece Take(std::size_t count)
    {
        Check(count <= bytes.size(), "the sound is cut short");
        const Piece taken{bytes.first(count), place};
        bytes = bytes.subspan(count);
        place += count;
        return taken;
    }
    // Lowest byte first.
    std::uint64_t TakeNumber(std::size_t size)
    {
        const Piece taken = Take(size);
        return std::accumulate(taken.bytes.rbegin(), taken.bytes.rend(), std::uint64_t{0},
                               [](std::uint64_t high, std::uint8_t low) { return high << 8 | low; });
    }
    bool StartsWith(std::string_view text) const
    {
        return std::string_view(reinterpret_cast<const char*>(bytes.data()), bytes.size()).starts_with(text);
    }
};

double MeasureWave(Piece file)
{
    file.Take(8);
    file.Check(file.StartsWith("WAVE"), "no WAVE form");
    file.Take(4);
    std::uint64_t bytesPerSecond = 0;
    while (true) {
        const Piece name = file.Take(4);
        Piece chunk = file.Take(file.TakeNumber(4));
        if (name.StartsWith("data")) {
            name.Check(bytesPerSecond > 0, "samples without a format");
            return static_cast<double>(chunk.bytes.size()) / static_cast<double>(bytesPerSecond);
        }
        file.Take(chunk.bytes.size() % 2);
        if (name.StartsWith("fmt ")) {
            chunk.Take(8); // coding, channels, samples per second
            bytesPerSecond = chunk.TakeNumber(4);
        }
    }
}

// Of an Ogg page, whose own four bytes of it count as zero.
std::uint32_t ChecksumOf(std::span<const std::uint8_t> page)
{
    static constexpr auto table = [] {
        std::array<std::uint32_t, 256> remainders{};
        for (std::uint32_t byte = 0; byte < remainders.size(); ++byte) {
            remainders[byte] = byte << 24;
            for (int bit = 0; bit < 8; ++bit)
                remainders[byte] = remainders[byte] << 1 ^ (remainders[byte] >> 31) * 0x04C11DB7;
        }
        return remainders;
    }();
    constexpr std::size_t OwnPlace = 22;
    std::uint32_t sum = 0;
    for (std::size_t index = 0; index < page.size(); ++index)
        sum = sum << 8 ^ table[sum >> 24 ^ (index >= OwnPlace && index < OwnPlace + 4 ? 0 : page[index])];
    return sum;
}

struct OggPage
{
    bool isLast;
    std::uint64_t samplesSoFar;
    Piece content;
};

OggPage TakeOggPage(Piece& file)
{
    constexpr std::uint64_t LastPageFlag = 4;
    const Piece begin = file;
    begin.Check(file.Take(5).StartsWith("OggS"), "no Ogg page");
    const std::uint64_t flags = file.TakeNumber(1);
    const std::uint64_t samples = file.TakeNumber(8);
    file.Take(8); // numbers of the stream and the page
    const std::uint64_t checksum = file.TakeNumber(4);
    const Piece sizes = file.Take(file.TakeNumber(1));
    const Piece content = file.Take(std::accumulate(sizes.bytes.begin(), sizes.bytes.end(), std::size_t{0}));
    begin.Check(ChecksumOf(begin.bytes.first(file.place - begin.place)) == checksum, "a damaged Ogg page");
    return {(flags & LastPageFlag) != 0, samples, content};
}

double MeasureVorbis(Piece file)
{
    OggPage page = TakeOggPage(file);
    Piece header = page.content;
    header.Check(header.StartsWith("\1vorbis"), "no Vorbis header");
    header.Take(12); // that mark, version, channels
    const std::uint64_t samplesPerSecond = header.TakeNumber(4);
    header.Check(samplesPerSecond > 0, "no rate of samples");
    while (!page.isLast)
        page = TakeOggPage(file);
    return static_cast<double>(page.samplesSoFar) / static_cast<double>(samplesPerSecond);
}

}

double MeasureSound(std::span<const std::uint8_t> file)
{
    const Piece whole{file};
    whole.Check(whole.StartsWith("RIFF") || whole.StartsWith("OggS"), "neither WAVE nor Ogg");
    return whole.StartsWith("RIFF") ? MeasureWave(whole) : MeasureVorbis(whole);
}

ENGINE_LOAD_ASSET(AudioClip, "sound")
{
    const double length = MeasureSound(file.bytes);
    return std::make_shared<AudioClip>(std::string(file.address), length, std::move(file.bytes));
}

}
