#pragma once

#include "server/Turn.h"

// Who the others are. Rivals are played by nobody: all about them follows from their number and the time, so none of it
// is kept. They grow a little each day.
namespace LocalServer::People {

inline constexpr std::int64_t FirstRival = 1'000'000'000; // no account gets there
inline constexpr std::int32_t RivalCount = 600;

constexpr bool IsRival(std::int64_t userID)
{
    return userID >= FirstRival;
}

// From 0 to choices - 1, always the same for the same person and purpose.
std::int32_t Pick(std::int64_t userID, std::int32_t purpose, std::int32_t choices);

// The player himself, a rival, or another player as he was seen last; none when there is nobody of that number.
std::optional<Person> Find(const Turn& turn, std::int64_t userID);
// Lets the others see the player as he is now.
void ShowOneself(Turn& turn);

std::int32_t DecorationOf(const Person& person, Tarnwick::EProfileItemSlotType slot);

}
