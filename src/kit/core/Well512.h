#pragma once

#include <array>
#include <cstdint>
#include <utility>

namespace CorvexSDK {

// The game's random generator, WELL512a. The same seed gives the same draws everywhere, so battles draw from one that
// they seed themselves. Seed 0 gives zeros for ever.
//
// A draw takes one step, NextUInt64 takes two; an empty range of whole numbers takes none.
class Well512
{
public:
    // The process's own, seeded from the clock: for seeds, and for choices that nobody repeats.
    static Well512& Random();
    static Well512 WithRandomSeed();

    explicit Well512(std::int32_t seed = 0) { SetSeed(seed); }

    void SetSeed(std::int32_t seed);
    std::int32_t GetSeed() const { return m_savedSeed; }

    // From min to max - 1; max when both are equal.
    std::int32_t Next(std::int32_t min, std::int32_t max);
    // From min to max, which comes up rarely.
    float Next(float min, float max);
    double Next(double min, double max);
    // From below under the nominal value to above over it.
    float NextAround(float nominal, float below, float above) { return Next(nominal - below, nominal + above); }
    // From 0 up to, but never 1.
    double NextDouble();
    // From min to max - 1; min when the range is empty. Named apart, so that no two sizes pick it by accident.
    std::uint64_t NextUInt64(std::uint64_t min, std::uint64_t max);
    bool TrueOrFalse();
    template <class List>
    void Shuffle(List& list)
    {
        for (auto count = static_cast<std::int32_t>(list.size()); count > 1; --count)
            std::swap(list[Next(0, count)], list[count - 1]);
    }

private:
    std::uint32_t NextWord();

    std::array<std::uint32_t, 16> m_state{};
    std::uint32_t m_index = 0;
    std::int32_t m_savedSeed = 0;
};

}
