#pragma once

#include "lobby/cheat/CheatLobby.h"

#include <optional>
#include <span>
#include <string_view>

namespace Tarnwick::UI {

struct LobbyCheatUIModel;

// What the four fields of the developers' panel say. A text that is no number reads as 0.
struct CheatFields
{
    CheatFields(std::string_view idText, std::string_view gradeText, std::string_view levelText,
                std::string_view stepText);

    std::int32_t id;
    std::int32_t grade;
    std::int32_t level; // for most commands the amount
    std::int64_t score; // the same field, in 64 bits
    bool hasID;
    bool hasLevel;
    std::optional<std::int32_t> step;
    std::optional<ECurrencyType> currency; // of the row with that ID
};

// A button of the panel.
struct CheatCommand
{
    std::string_view button; // the name of its object
    void (*run)(LobbyCheatUIModel& model, const CheatFields& in);
    bool (*needs)(const CheatFields& in) = nullptr; // else it is skipped
};

std::span<const CheatCommand> CheatCommands();

}
