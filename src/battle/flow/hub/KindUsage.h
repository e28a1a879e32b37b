#pragma once

#include "engine/Event.h"

#include <cstdint>

// Says which kinds of authored behaviour take effect, for tools that look for content that no battle reaches.
namespace KindUsage {

enum class EFamily : std::uint8_t
{
    Event,     // of a timeline, art or design: it starts
    Function,  // it runs
    Module,    // of a passive: it starts
    Condition, // of a passive: it is met
};

// With the number that the kind has in its family's enumeration.
engine::Event<EFamily, std::int32_t>& Used();

template <class Kind>
void Note(EFamily family, Kind kind)
{
    Used().Raise(family, static_cast<std::int32_t>(kind));
}

}
