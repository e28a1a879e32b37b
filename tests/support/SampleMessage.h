/*
 * Declares plain records whose members can be filled, written as a packet and read back. The
 * number beside each member is the one that the packet is expected to use, and it follows from the
 * name, not from the place in the struct.
 */
#pragma once

#include "engine/DateTime.h"
#include "engine/Record.h"

#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <vector>

// A message with members of all the kinds that packets use. Members are numbered in the order of their names.
namespace samples {

// Refused is negative, so tests also cover a signed enumeration value.
ENGINE_ENUM(EResult, std::int32_t, "EResult", Success = 0, Refused = -100);
ENGINE_ENUM(ESlot, std::uint8_t, "ESlot", None, Weapon);

// Sorted by name the members are Rank, Score, UserID, hence 1, 2 and 3.
struct Ranking
{
    std::int64_t UserID = 0; // 3
    std::int32_t Rank = 0;   // 1
    std::int64_t Score = 0;  // 2
};
ENGINE_RECORD(Ranking);

struct BossRanking : Ranking
{
    // A derived record counts its own members from 1 again, so this number also occurs in Ranking.
    std::string Nickname; // 1
};
ENGINE_RECORD(BossRanking);

struct Message
{
    // The record holds itself, so a message can nest to any depth; an empty vector ends it.
    std::vector<Message> Children;                    // 1
    EResult Code{};                                   // 2
    std::int32_t Count = 0;                           // 3
    std::vector<std::vector<std::uint8_t>> Envelopes; // 4
    bool Flag = false;                                // 5
    std::uint8_t Grade = 0;                           // 6
    std::int16_t Level = 0;                           // 7
    std::map<std::int32_t, std::string> Names;        // 8
    std::vector<std::int32_t> Numbers;                // 9
    std::optional<engine::DateTime> Seen;             // 10
    std::map<ESlot, std::int64_t> Slots;              // 11
    engine::DateTime Time;                            // 12
    std::int64_t Unique = 0;                          // 13
    std::shared_ptr<Ranking> Winner;                  // 14
    // Capitals sort before small letters, so first comes after Winner, and zBytes after words.
    std::unique_ptr<BossRanking> first;               // 15
    std::optional<std::int32_t> maybe;                // 16
    float ratio = 0;                                  // 17
    std::set<std::string> words;                      // 18
    std::vector<std::uint8_t> zBytes;                 // 19
    double zDouble = 0;                               // 20
    engine::TimeSpan zSpan;                           // 21
};
ENGINE_RECORD(Message);

}
