/*
 * Describes the stored records, including one that is reached through its base.
 */
#include "support/StoredRecord.h"

namespace samples {

ENGINE_DESCRIBE(Cost, "Cost")
{
    ENGINE_MEMBERS(ID, Level);
}

ENGINE_DESCRIBE(Ticket, "Ticket")
{
    // Links Ticket to GoldTicket, as Stored keeps both behind pointers to Ticket.
    record.Derived<GoldTicket>();
    ENGINE_MEMBERS(count);
}

ENGINE_DESCRIBE(GoldTicket, "GoldTicket")
{
    record.Base<Ticket>();
    ENGINE_MEMBERS(owner);
}

ENGINE_DESCRIBE(Stored, "Stored")
{
    ENGINE_MEMBERS(position, time, seen, note, board, groups, names, tickets, prices, costs, places, flags, price,
                   children);
    // Names "_cache" without binding the member cache.
    record.NullMember<std::vector<std::string>>("_cache");
}

}
