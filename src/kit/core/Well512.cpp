/*
 * Steps a ring of sixteen 32-bit words: each step rewrites two of them and moves the index back by
 * one. The public draws map the resulting words to a range, so the number and order of earlier
 * draws decide what comes next.
 */
#include "kit/core/Well512.h"

#include "engine/Clock.h"
#include "engine/Global.h"

#include <limits>

namespace CorvexSDK {

namespace {

constexpr double WordToUnit = 1.0 / 4294967296.0;

// Seed 0 would give zeros.
Well512 FromAnySeed(std::int32_t seed)
{
    return Well512(seed != 0 ? seed : 1);
}

struct SharedGenerator
{
    // The cast keeps the low 32 bits of the ticks, the part that changes fastest.
    Well512 generator = FromAnySeed(static_cast<std::int32_t>(engine::Clock::ToLocal(engine::Clock::UtcNow()).Ticks()));
};

}

Well512& Well512::Random()
{
    static engine::Global<SharedGenerator> random;
    return random->generator;
}

Well512 Well512::WithRandomSeed()
{
    return FromAnySeed(Random().Next(0, std::numeric_limits<std::int32_t>::max()));
}

void Well512::SetSeed(std::int32_t seed)
{
    m_index = 0;
    m_savedSeed = seed;
    auto word = static_cast<std::uint32_t>(seed);
    for (std::uint32_t shift = 0; shift < m_state.size(); ++shift) {
        m_state[shift] = word;
        // Seed 1 fills the state with 1, 3, 13 and so on: 1 + 1 = 2 gives 2 ^ 1 = 3, then 3 + 6 =
        // 9 gives 9 ^ 4 = 13.
        const std::uint32_t sum = word + (word << shift);
        word = sum ^ (sum >> 1);
    }
}

std::uint32_t Well512::NextWord()
{
    std::uint32_t a = m_state[m_index];
    std::uint32_t c = m_state[(m_index + 13) & 15];
    const std::uint32_t b = a ^ c ^ (a << 16) ^ (c << 15);
    c = m_state[(m_index + 9) & 15];
    c ^= c >> 11;
    const std::uint32_t mixed = b ^ c;
    m_state[m_index] = mixed;
    const std::uint32_t d = mixed ^ ((mixed << 5) & 0xDA442D20u);
    // Adding 15 modulo 16 steps back by one, so 0 is followed by 15.
    m_index = (m_index + 15) & 15;
    a = m_state[m_index];
    m_state[m_index] = a ^ b ^ d ^ (a << 2) ^ (b << 18) ^ (c << 28);
    return m_state[m_index];
}

std::int32_t Well512::Next(std::int32_t min, std::int32_t max)
{
    // Unsigned arithmetic keeps wide and negative ranges from overflowing: for -2 to 3 the span is
    // 5, and the word 7 gives -2 + 2 = 0.
    const std::uint32_t span = static_cast<std::uint32_t>(max) - static_cast<std::uint32_t>(min);
    if (span == 0)
        return max;
    return static_cast<std::int32_t>(static_cast<std::uint32_t>(min) + NextWord() % span);
}

float Well512::Next(float min, float max)
{
    // Narrowing to float rounds the topmost values to exactly 1, which is how max can come up.
    const auto unit = static_cast<float>(NextDouble());
    return (max - min) * unit + min;
}

double Well512::Next(double min, double max)
{
    return (max - min) * NextDouble() + min;
}

double Well512::NextDouble()
{
    return NextWord() * WordToUnit;
}

std::uint64_t Well512::NextUInt64(std::uint64_t min, std::uint64_t max)
{
    if (max <= min)
        return min;
    const std::uint64_t high = NextWord();
    const std::uint64_t low = NextWord();
    return min + (high << 32 | low) % (max - min);
}

bool Well512::TrueOrFalse()
{
    return (NextWord() & 1) == 0;
}

}
