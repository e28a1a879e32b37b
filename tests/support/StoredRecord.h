/*
 * Declares a record that nests optionals, lists, maps, sets and pointers in one another, so that
 * storing it and reading it back meets each combination. Stored also contains itself, and its
 * tickets may be of a derived type.
 */
#pragma once

#include "engine/DateTime.h"
#include "engine/Math.h"
#include "engine/Record.h"
#include "engine/text/Decimal.h"

#include <deque>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <vector>

// A record with members of all the kinds that the player's device keeps.
namespace samples {

// Shop skips to 8, so a value differs from its position in the list.
ENGINE_ENUM(EPlace, std::uint8_t, "EPlace", None, Shop = 8);

struct Cost
{
    std::int32_t ID = 0;
    std::int32_t Level = 0;
    bool operator==(const Cost&) const = default;
};
ENGINE_RECORD(Cost);

struct Ticket
{
    // Makes the type polymorphic, so a GoldTicket is known as such through a pointer to Ticket and
    // is destroyed whole.
    virtual ~Ticket() = default;
    std::int32_t count = 0;
};
ENGINE_RECORD(Ticket);

struct GoldTicket : Ticket
{
    std::string owner;
};
ENGINE_RECORD(GoldTicket);

struct Stored
{
    engine::Vector3 position;
    engine::DateTime time;
    std::optional<engine::DateTime> seen;
    std::optional<std::string> note;
    std::optional<std::vector<std::int32_t>> board;
    std::vector<std::vector<std::string>> groups;
    std::vector<std::optional<std::string>> names;
    std::vector<std::shared_ptr<Ticket>> tickets;
    std::map<std::string, std::vector<std::int64_t>> prices;
    std::map<EPlace, Cost> costs;
    std::set<std::int32_t> places;
    std::deque<bool> flags;
    engine::Decimal price;
    std::vector<Stored> children;
    // Not among the described members, so a test must not expect its content to be stored.
    std::vector<std::string> cache;
};
ENGINE_RECORD(Stored);

}
