/*
 * Defines the row of ticket items on top of the shared item part.
 */
#pragma once

#include "gamedesign/tables/ItemTable.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace Tarnwick {

ENGINE_ENUM(ETicketType, std::int32_t, "Tarnwick.ETicketType", GachaTicket);

}

// Tickets.
struct ItemTicketTable : ItemTable
{
    GAME_DESIGN_LOOKUPS(ItemTicketTable);

    static constexpr std::string_view ConstructionOrder = "ID name itemType subType icon description grade";

    // GachaTicket is the sole kind and has the value zero, so it is also the default.
    Tarnwick::ETicketType subType{};
    std::string description;
    std::int32_t grade = 0;
};
ENGINE_RECORD(ItemTicketTable);
